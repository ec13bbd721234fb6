#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Enum.h"

namespace tramvik {

/// The platform's request for permission to track. Only iOS has one; elsewhere the status is never determined.
class CATTRequest {
public:
    TRAMVIK_NESTED_ENUM(AuthorizationTrackingStatus, int, NOT_DETERMINED = 0, RESTRICTED = 1, DENIED = 2, AUTHORIZED = 3)

    static AuthorizationTrackingStatus Status() { return AuthorizationTrackingStatus::NOT_DETERMINED; }
    static void TryShowRequest(const Action<AuthorizationTrackingStatus>& onComplete) { onComplete(Status()); }
};

/// The step of start-up that asks for permission to track, after explaining why.
class CAttCommand {
public:
    static void Run(Action<> onComplete);
    static void ShowAtt(Action<> onComplete);
};

} // namespace tramvik
