#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/LoginService.h"

#include <string>
#include <vector>

namespace tramvik {

/// A sign-in with the platform's games service.
struct CGoogleLoginData {
    std::string Token;
    std::string Name;

    TRAMVIK_MEMBERS(Token, Name)
};

/// A sign-in with the social network.
struct CFacebookAuth {
    std::string UserId;
    std::string Token;

    TRAMVIK_MEMBERS(UserId, Token)
};

/// A sign-in with a saved authorisation token.
struct CAuthLoginData {
    std::string AuthToken;

    TRAMVIK_MEMBERS(AuthToken)
};

/// A sign-in with Apple.
struct CAppleAuth {
    std::string PlayerId;

    TRAMVIK_MEMBERS(PlayerId)
};

/// The credentials of one sign-in service; the records of the other services are null.
struct CServiceAuth {
    ELoginService LoginService{};
    Nullable<CGoogleLoginData> GoogleData;
    Nullable<CFacebookAuth> FacebookData;
    Nullable<CAuthLoginData> AuthData;
    Nullable<CAppleAuth> AppleData;

    /// What identifies the player at the service; nothing for the device id and for a saved token.
    std::optional<std::string> GetToken() const;

    TRAMVIK_MEMBERS(LoginService, GoogleData, FacebookData, AuthData, AppleData)
};

/// A sign-in service that is linked to the player.
struct CLoggedServiceDto {
    ELoginService Service{};
    std::string LoginToken;

    TRAMVIK_MEMBERS(Service, LoginToken)
};

/// The linked sign-in services, and the token to send at the next connect.
struct CLoggedServicesDto {
    std::vector<CLoggedServiceDto> Services;
    std::string AuthToken;

    TRAMVIK_MEMBERS(Services, AuthToken)
};

} // namespace tramvik
