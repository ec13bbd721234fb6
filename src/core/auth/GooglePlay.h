#pragma once

#include "core/auth/ProviderLogin.h"

namespace tramvik {

/// The platform's games sign-in.
class CGooglePlay final : public CProviderLogin {
public:
    CGooglePlay();

    EStoreId StoreId() const override;
    ELoginService Type() const override { return ELoginService::GooglePlay; }
    std::string NickName() const override;
    /// A sign-in that brings no token is undone, and fails.
    std::shared_ptr<CServiceOperationResult> Login() override;
};

} // namespace tramvik
