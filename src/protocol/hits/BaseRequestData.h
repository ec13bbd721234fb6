#pragma once

#include "platform/json/Nullable.h"
#include "protocol/hits/ErrorMessages.h"
#include "protocol/ids/Platform.h"

namespace tramvik {

/// A clock in Unix seconds.
class ITimeProvider {
public:
    virtual ~ITimeProvider() = default;
    virtual std::int64_t GetTime() const = 0;
};

/// Tells which platform the client runs on.
class IPlatformProvider {
public:
    virtual ~IPlatformProvider() = default;
    virtual EPlatform GetPlatform() const = 0;
};

/// Makes the error report of a request; null while nothing was logged.
class IErrorMessageProvider {
public:
    virtual ~IErrorMessageProvider() = default;
    virtual Nullable<CErrorMessages> GetErrors() = 0;
};

/// The device's clock, as `CServerData` reads it.
class CServerTimeProvider final : public ITimeProvider {
public:
    std::int64_t GetTime() const override;
};

/// What every request picks up when it is made. Safe on any thread; providers run on the one that makes the request.
class CBaseRequestData {
public:
    static std::string Version();
    static void SetVersion(std::string version);

    /// Empty while there is none.
    static std::string Token();
    static void SetToken(std::string token);

    /// A `CServerTimeProvider` until another is set.
    static std::shared_ptr<ITimeProvider> TimeProvider();
    static void SetTimeProvider(std::shared_ptr<ITimeProvider> provider);

    static std::shared_ptr<IPlatformProvider> PlatformProvider();
    static void SetPlatformProvider(std::shared_ptr<IPlatformProvider> provider);

    static std::shared_ptr<IErrorMessageProvider> ErrorProvider();
    static void SetErrorsProvider(std::shared_ptr<IErrorMessageProvider> provider);
};

/// While it lives, requests made on this thread pick nothing up. A server that shares the client's process makes its
/// empty requests so, since the client's providers belong to the main thread.
class CBlankRequestScope {
public:
    CBlankRequestScope();
    ~CBlankRequestScope();
    CBlankRequestScope(const CBlankRequestScope&) = delete;
    CBlankRequestScope& operator=(const CBlankRequestScope&) = delete;

    static bool IsActive();
};

} // namespace tramvik
