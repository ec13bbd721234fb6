#pragma once

#include "platform/json/Members.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace tramvik {

/// One line that the client logged.
struct CErrorMessage {
    std::string Error;
    std::int64_t ClientTime = 0;

    std::string ToString() const;

    TRAMVIK_MEMBERS(Error, ClientTime)
};

/// The client's newest errors and warnings, which travel with every request.
struct CErrorMessages {
    int ErrorsCount = 0; ///< Distinct errors logged so far.
    std::optional<std::vector<CErrorMessage>> Errors;
    std::optional<std::vector<CErrorMessage>> Warnings;

    TRAMVIK_MEMBERS(ErrorsCount, Errors, Warnings)
};

} // namespace tramvik
