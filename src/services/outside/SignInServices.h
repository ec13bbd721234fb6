#pragma once

#include "platform/base/Callback.h"
#include "platform/base/OrderedMap.h"

#include <string>

namespace tramvik {

/// An identity provider. The texts are empty while nobody is signed in.
class ISignInService {
public:
    virtual ~ISignInService() = default;

    virtual bool IsAuthenticated() const = 0;
    virtual std::string UserId() const = 0;
    virtual std::string DisplayName() const = 0;
    /// Proves the identity to the game server. Keep it out of logs.
    virtual std::string Token() const = 0;
    /// Answers false when it failed or the player backed out.
    virtual void SignIn(Action<bool> onDone) = 0;
    virtual void SignOut() = 0;
};

/// The social network's app events.
class ISocialService {
public:
    virtual ~ISocialService() = default;

    /// May answer on any thread.
    virtual void Init(Action<> onDone) = 0;
    virtual bool IsInitialized() const = 0;
    virtual void ActivateApp() = 0;
    virtual void LogAppEvent(const std::string& name, float valueToSum,
                             const OrderedMap<std::string, std::string>& parameters) = 0;
};

} // namespace tramvik
