#pragma once

#include "engine/app/Platform.h"
#include "protocol/ids/LoginService.h"

namespace tramvik {

/// The sign-in that comes with the player's phone.
inline constexpr ELoginService PlatformLoginService =
    CPlatform::IsAndroidPlatform ? ELoginService::GooglePlay : ELoginService::AppleLogin;

constexpr bool IsOfOtherPlatform(ELoginService service) {
    return (service == ELoginService::AppleLogin && !CPlatform::IsIosPlatform) ||
           (service == ELoginService::GooglePlay && !CPlatform::IsAndroidPlatform);
}

/// Whether the player's account is linked with that service.
bool IsLinkedWith(ELoginService service);

} // namespace tramvik
