/*
 * Connects to the offerwall service and, once connected, requests content for a single placement.
 * A failed attempt is repeated after a pause, without limit, until one succeeds. Dismissing the
 * shown content requests the next, so the cycle continues without the caller.
 */
#include "services/offerwall/OfferWall.h"

#include "engine/app/Platform.h"
#include "services/outside/AdServices.h"
#include "services/outside/Outside.h"
#include "services/outside/ServiceSettings.h"

namespace tramvik {

namespace {

constexpr const char* OfferwallPlacement = "Offerwall";
constexpr float OfferwallRetrySeconds = 5;

} // namespace

void COfferWall::Init(const std::string& playerId) {
    if (initCalled || CPlatform::IsEditor) {
        return;
    }
    // Kept in a field because each retry reads it again in Connect.
    userId = playerId;
    initCalled = true;
    Outside().offerwall->SetPrivacy({.SubjectToGdpr = true, .UserConsent = true, .UsPrivacy = "1YYY"});
    Connect();
}

void COfferWall::Connect() {
    const CServiceSettings& settings = CServiceSettings::Instance();
    Outside().offerwall->Connect(CPlatform::IsIosPlatform ? settings.OfferwallKeyIos : settings.OfferwallKeyAndroid,
                                 {{"TJC_OPTION_USER_ID", userId}}, Bind(this, &COfferWall::OnConnectAnswered));
}

void COfferWall::OnConnectAnswered(bool succeeded) {
    isConnected = succeeded;
    if (succeeded) {
        RequestContent();
    } else {
        StartRoutine(ConnectLater());
    }
}

Routine COfferWall::ConnectLater() {
    co_await WaitSeconds(OfferwallRetrySeconds);
    Connect();
}

void COfferWall::RequestContent() {
    Outside().offerwall->RequestContent(OfferwallPlacement);
}

bool COfferWall::IsAvailable() const {
    // The flag is tested first, so the service is not asked about content before a connection has
    // succeeded. In the editor Init returns early, so this stays false.
    return isConnected && Outside().offerwall->IsContentReady(OfferwallPlacement);
}

void COfferWall::ShowOfferwall() {
    if (IsAvailable()) {
        Outside().offerwall->ShowContent(OfferwallPlacement, Bind(this, &COfferWall::RequestContent));
    }
}

} // namespace tramvik
