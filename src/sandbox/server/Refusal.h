#pragma once

#include "platform/base/Format.h"
#include "protocol/ids/ErrorState.h"

#include <stdexcept>

namespace tramvik::sandbox {

/// Thrown to turn a request down. Whatever the request has changed so far is dropped.
class CRefusal final : public std::runtime_error {
public:
    explicit CRefusal(const std::string& reason, EErrorState error = EErrorState::InternalHitError)
        : std::runtime_error(reason), error(error) {}

    const EErrorState error;
};

/// Refuses the request unless `condition` holds. The reason is a `Format` text, and must hold no token.
template <class... Args> void Require(bool condition, std::string_view reason, const Args&... args) {
    if (!condition) {
        throw CRefusal(Format(reason, args...));
    }
}

} // namespace tramvik::sandbox
