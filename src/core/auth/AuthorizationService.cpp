/*
 * Holds the defaults that login services inherit, and the short codes from which their names are
 * built.
 */
#include "core/auth/AuthorizationService.h"

#include "engine/app/Platform.h"
#include "engine/config/ConfigVersion.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"

namespace tramvik {

// Serves logins that have nothing to wait for: the outcome is set before the result is marked
// done, so it is complete when a waiter sees it.
std::shared_ptr<CServiceOperationResult> CServiceOperationResult::Finished(bool success) {
    auto result = std::make_shared<CServiceOperationResult>();
    result->SetIsSuccess(success);
    result->SetDone();
    return result;
}

EStoreId IAuthorizationService::StoreId() const {
    // Every platform other than Android counts as Apple's store.
    return CPlatform::IsAndroidPlatform ? EStoreId::Google : EStoreId::Apple;
}

int IAuthorizationService::BundleId() const {
    // The same number is used for both stores.
    return CConfigVersion::Instance().androidBundleVersion;
}

std::string IAuthorizationService::GetServiceShortName() const {
    return CServiceBase::GetServiceShortName(Type());
}

std::string CServiceBase::GetServiceShortName(ELoginService service) {
    switch (service) {
    case ELoginService::DeviceId:
        return "_di";
    case ELoginService::GooglePlay:
        return "_gp";
    case ELoginService::AppleLogin:
        return "_ap";
    case ELoginService::AuthToken:
        return "_at";
    case ELoginService::FaceBook:
        return "_fb";
    }
    // A value outside the enumerators ends here, which is why CAuthToken drops unknown services
    // when it loads.
    throw Exception(Format("There is no login service {0}", service));
}

} // namespace tramvik
