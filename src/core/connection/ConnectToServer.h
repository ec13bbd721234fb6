#pragma once

#include "platform/scene/Routine.h"
#include "protocol/ids/ErrorState.h"
#include "protocol/ids/PrivacyConsentStatus.h"
#include "protocol/transport/ServerConfig.h"

namespace tramvik {

class Component;
struct CHitConnectResponse;

/// One attempt to find the server, sign in and build the player's data. A failure has shown its dialog.
class CConnectToServer final : public Trackable {
public:
    Routine Connect(Ref<Component> host);
    bool WasSuccess() const { return isSuccess; }

private:
    Routine FindServer(Ref<Component> host);
    void OnConnected(CHitConnectResponse& answer);
    void OnFailed(EErrorState state);
    Routine WaitForPrivacyConsent();

    EPrivacyConsentStatus consent{};
    bool isAnswered = false;
    bool isSuccess = false;
};

} // namespace tramvik
