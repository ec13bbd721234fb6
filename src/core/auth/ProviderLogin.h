#pragma once

#include "core/auth/AuthorizationService.h"
#include "platform/json/Nullable.h"

namespace tramvik {

class ISignInService;

/// What the services that sign in with an outside identity provider share.
class CProviderLogin : public IAuthorizationService {
public:
    bool IsValid() const override { return IsAuthenticated() && !Token().empty(); }
    bool IsAuthorizedByAnyService() const override { return true; }
    bool IsAuthenticated() const override;
    std::string UserId() const override;
    std::string Token() const override;
    void Logout() override;

protected:
    explicit CProviderLogin(Nullable<ISignInService> service) : provider(std::move(service)) {}

    /// Asks the player, unless already signed in. `judge` turns the provider's answer into the result.
    std::shared_ptr<CServiceOperationResult> SignIn(bool (*judge)(ISignInService& provider, bool answer));

    Nullable<ISignInService> provider;
};

} // namespace tramvik
