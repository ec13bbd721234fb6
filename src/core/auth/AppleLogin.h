/*
 * Adapts the shared provider login to a provider that can be absent. The queries test `provider`
 * before they pass to the base class, which would use it untested.
 */
#pragma once

#include "core/auth/ProviderLogin.h"
#include "platform/base/Callback.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// The sign-in of iOS devices. Elsewhere nobody is ever signed in, and `Login` fails.
class CAppleLogin final : public Component, public CProviderLogin {
public:
    // The provider stays null until Init, and on other platforms for good.
    CAppleLogin() : CProviderLogin(nullptr) {}

    void Init();
    // The answer comes before this call returns, despite the name.
    void IsAuthenticatedAsync(const Action<bool>& onAnswer) const { onAnswer(IsAuthenticated()); }

    EStoreId StoreId() const override;
    ELoginService Type() const override { return ELoginService::AppleLogin; }
    // The inherited IsValid calls this first, so without a provider it is false as well.
    bool IsAuthenticated() const override { return provider && CProviderLogin::IsAuthenticated(); }
    std::string UserId() const override { return provider ? CProviderLogin::UserId() : std::string(); }
    std::string Token() const override { return provider ? CProviderLogin::Token() : std::string(); }
    std::shared_ptr<CServiceOperationResult> Login() override;
};

} // namespace tramvik
