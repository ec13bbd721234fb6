/*
 * Signs in through the social provider, which is taken from Outside at construction.
 */
#include "core/auth/FacebookLogin.h"

#include "services/outside/Outside.h"
#include "services/outside/SignInServices.h"

namespace tramvik {

CFacebookLogin::CFacebookLogin() : CProviderLogin(Outside().socialSignIn) {}

std::shared_ptr<CServiceOperationResult> CFacebookLogin::Login() {
    // The answer itself is ignored; the provider's state decides.
    return SignIn([](ISignInService& service, bool) { return service.IsAuthenticated(); });
}

} // namespace tramvik
