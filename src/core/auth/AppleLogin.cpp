/*
 * Signs in through the outside Apple service, which Init picks up on iOS devices only.
 */
#include "core/auth/AppleLogin.h"

#include "engine/app/Platform.h"
#include "engine/logging/Debug.h"
#include "services/outside/Outside.h"
#include "services/outside/SignInServices.h"

namespace tramvik {

void CAppleLogin::Init() {
    if (CPlatform::IsIosDevice) {
        provider = Outside().appleSignIn;
    }
}

EStoreId CAppleLogin::StoreId() const {
    return EStoreId::Apple;
}

std::shared_ptr<CServiceOperationResult> CAppleLogin::Login() {
    if (!provider) {
        CDebug::LogError("This sign-in is not implemented on this platform");
        // The result is already done, so a caller that awaits it gets the failure at once.
        return CServiceOperationResult::Finished(false);
    }
    // A positive answer counts only if the service also reports a signed-in player.
    return SignIn([](ISignInService& service, bool answer) { return answer && service.IsAuthenticated(); });
}

} // namespace tramvik
