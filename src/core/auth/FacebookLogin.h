/*
 * Adds a type and a login to the shared provider class, which does the rest.
 */
#pragma once

#include "core/auth/ProviderLogin.h"

namespace tramvik {

/// The social network's sign-in.
class CFacebookLogin final : public CProviderLogin {
public:
    CFacebookLogin();

    ELoginService Type() const override { return ELoginService::FaceBook; }
    std::shared_ptr<CServiceOperationResult> Login() override;
};

} // namespace tramvik
