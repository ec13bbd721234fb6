/*
 * Signs in through the games provider and accepts only a sign-in that brings a token.
 */
#include "core/auth/GooglePlay.h"

#include "services/outside/Outside.h"
#include "services/outside/SignInServices.h"

namespace tramvik {

CGooglePlay::CGooglePlay() : CProviderLogin(Outside().gamesSignIn) {}

EStoreId CGooglePlay::StoreId() const {
    // Fixed, where the default would depend on the platform.
    return EStoreId::Google;
}

std::string CGooglePlay::NickName() const {
    return provider->DisplayName();
}

std::shared_ptr<CServiceOperationResult> CGooglePlay::Login() {
    return SignIn([](ISignInService& service, bool answer) {
        const bool isUsable = service.IsAuthenticated() && !service.Token().empty();
        if (answer && !isUsable) {
            // If it stayed signed in, the next SignIn would report success at once, still without
            // a token.
            service.SignOut();
        }
        return answer && isUsable;
    });
}

} // namespace tramvik
