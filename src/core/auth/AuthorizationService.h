#pragma once

#include "platform/render/RenderFwd.h"
#include "protocol/ids/LoginService.h"

#include <memory>
#include <string>

namespace tramvik {

TRAMVIK_ENUM(EStoreId, int, None = 0, Google = 1, Apple = 2)

/// The outcome of a sign-in: `co_await WaitFor(result)`.
class CServiceOperationResult {
public:
    static std::shared_ptr<CServiceOperationResult> Finished(bool success);

    bool IsDone() const { return isDone; }
    bool IsSuccess() const { return isSuccess; }
    void SetIsSuccess(bool success) { isSuccess = success; }
    void SetDone() { isDone = true; }

private:
    bool isSuccess = false;
    bool isDone = false;
};

/// One way to tell the server who the player is. The defaults are those of a service that needs no sign-in.
class IAuthorizationService {
public:
    virtual ~IAuthorizationService() = default;

    virtual EStoreId StoreId() const;
    virtual ELoginService Type() const = 0;
    /// It holds a credential that can be used.
    virtual bool IsValid() const = 0;
    /// The account is linked with an identity provider.
    virtual bool IsAuthorizedByAnyService() const = 0;
    virtual bool IsAuthenticated() const = 0;
    virtual std::string UserId() const = 0;
    virtual std::string NickName() const { return {}; }
    /// A secret: never log it.
    virtual std::string Token() const { return {}; }

    virtual std::shared_ptr<CServiceOperationResult> Login() { return CServiceOperationResult::Finished(true); }
    virtual void Logout() {}
    virtual void CustomUpdate() {}

    int BundleId() const;
    virtual TexturePtr Avatar() const { return nullptr; }
    virtual std::string GetServiceShortName() const;
};

/// What the services share.
class CServiceBase {
public:
    /// "_di", "_gp" and so on. Throws for a value that is no service.
    static std::string GetServiceShortName(ELoginService service);
};

} // namespace tramvik
