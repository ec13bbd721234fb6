#include "menus/settings/account/PlatformLogin.h"

#include "core/auth/AuthToken.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"

namespace tramvik {

bool IsLinkedWith(ELoginService service) {
    const auto& authorization = CBaseGame::Instance().ServerHits->AuthService;
    return authorization && authorization->Type() == ELoginService::AuthToken && CAuthToken::IsLoggedByService(service);
}

} // namespace tramvik
