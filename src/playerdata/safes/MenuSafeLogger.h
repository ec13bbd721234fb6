#pragma once

#include "platform/base/Exception.h"

#include <string>
#include <string_view>

namespace tramvik {

class CSafeGridRandom;

/// Words the errors of the safes game. With the random state, the grid that failed can be laid out again.
struct CMenuSafeLogger {
    static std::string FormatErrorMessage(std::string_view message, const CSafeGridRandom* random = nullptr);
    static void LogError(std::string_view message, const CSafeGridRandom* random = nullptr);
    static Exception GetException(std::string_view message, const CSafeGridRandom& random);
};

} // namespace tramvik
