/*
 * Passes the queries on to the outside provider and turns its callback into a result that can be
 * awaited.
 */
#include "core/auth/ProviderLogin.h"

#include "services/outside/SignInServices.h"

namespace tramvik {

bool CProviderLogin::IsAuthenticated() const {
    return provider->IsAuthenticated();
}

std::string CProviderLogin::UserId() const {
    return provider->UserId();
}

std::string CProviderLogin::Token() const {
    return provider->Token();
}

void CProviderLogin::Logout() {
    if (IsAuthenticated()) {
        provider->SignOut();
    }
}

std::shared_ptr<CServiceOperationResult> CProviderLogin::SignIn(bool (*judge)(ISignInService&, bool)) {
    // The call is virtual, so a subclass can add its own test, as CAppleLogin does.
    if (IsAuthenticated()) {
        return CServiceOperationResult::Finished(true);
    }
    const auto result = std::make_shared<CServiceOperationResult>();
    // The callback shares ownership of the result, but it only refers to the provider, which has
    // to outlive the answer.
    provider->SignIn(Unowned([result, judge, &service = *provider](bool answer) {
        result->SetIsSuccess(judge(service, answer));
        result->SetDone();
    }));
    return result;
}

} // namespace tramvik
