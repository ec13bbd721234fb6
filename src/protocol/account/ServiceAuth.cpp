/*
 * Picks the identifying string of the selected sign-in service, provided that service's own record
 * is present.
 */
#include "protocol/account/ServiceAuth.h"

namespace tramvik {

std::optional<std::string> CServiceAuth::GetToken() const {
    if (LoginService == ELoginService::GooglePlay && GoogleData) {
        return GoogleData->Token;
    }
    // Apple's record holds no token, so the player id serves instead.
    if (LoginService == ELoginService::AppleLogin && AppleData) {
        return AppleData->PlayerId;
    }
    if (LoginService == ELoginService::FaceBook && FacebookData) {
        return FacebookData->Token;
    }
    return std::nullopt;
}

} // namespace tramvik
