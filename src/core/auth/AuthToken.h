#pragma once

#include "core/auth/AuthorizationService.h"

namespace tramvik {

struct CLoggedServicesDto;

/// Identifies the player by the token of the last connection, which the preferences keep with the linked services.
class CAuthToken final : public IAuthorizationService {
public:
    /// Empty when there is none.
    static std::string SavedToken();
    /// With `checkTokenValidity` the answer can confirm the links that this device knows, but add none.
    static void SetAuthToken(const CLoggedServicesDto& loggedServices, bool checkTokenValidity);
    static void ClearAuthToken();
    static bool IsLoggedByService(ELoginService service);

    ELoginService Type() const override { return ELoginService::AuthToken; }
    bool IsValid() const override { return !SavedToken().empty(); }
    bool IsAuthorizedByAnyService() const override;
    bool IsAuthenticated() const override { return IsValid(); }
    std::string UserId() const override;
    std::string Token() const override { return SavedToken(); }
    std::string GetServiceShortName() const override;
};

} // namespace tramvik
