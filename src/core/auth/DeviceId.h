/*
 * Provides an identity that is usable at once, with no sign-in and no stored token.
 */
#pragma once

#include "core/auth/AuthorizationService.h"

namespace tramvik {

/// Identifies a fresh installation by its device.
class CDeviceId final : public IAuthorizationService {
public:
    ELoginService Type() const override { return ELoginService::DeviceId; }
    bool IsValid() const override { return true; }
    // A device is not an account, so it never counts as linked.
    bool IsAuthorizedByAnyService() const override { return false; }
    bool IsAuthenticated() const override { return true; }
    std::string UserId() const override;
};

} // namespace tramvik
