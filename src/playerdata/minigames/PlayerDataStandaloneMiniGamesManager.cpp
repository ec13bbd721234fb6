#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"

#include "core/root/BaseGameShortcut.h"
#include "platform/di/Container.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/negotiation/PlayerDataStandaloneDeliveryNegotiationMiniGame.h"

namespace tramvik {

CPlayerDataStandaloneMiniGamesManager::CPlayerDataStandaloneMiniGamesManager(
    std::shared_ptr<CPlayerDataStandaloneMiniGames> part)
    : CPlayerDataManagerBase(std::move(part)), Pass(*this, data->Pass), Leaderboard(data) {}

void CPlayerDataStandaloneMiniGamesManager::Construct(Container& container) {
    diContainer = container;
    container.Inject(Pass);
    container.Inject(Leaderboard);
}

void CPlayerDataStandaloneMiniGamesManager::Initialize() {
    if (!IsMiniGameActive()) {
        return;
    }
    if (data->DeliveryNegotiationMiniGame) {
        auto game =
            std::make_unique<CPlayerDataStandaloneDeliveryNegotiationMiniGame>(*data->DeliveryNegotiationMiniGame);
        diContainer->Inject(*game);
        CurrentMiniGame = std::move(game);
        CurrentMiniGame->Initialize();
    }
    Pass.Initialize();
    Leaderboard.Initialize();
}

void CPlayerDataStandaloneMiniGamesManager::Dispose() {
    if (CurrentMiniGame) {
        CurrentMiniGame->Dispose();
    }
    Pass.Dispose();
    Leaderboard.Dispose();
}

CPlayerDataStandaloneDeliveryNegotiationMiniGame* CPlayerDataStandaloneMiniGamesManager::DeliveryNegotiation() const {
    return dynamic_cast<CPlayerDataStandaloneDeliveryNegotiationMiniGame*>(CurrentMiniGame.get());
}

bool CPlayerDataStandaloneMiniGamesManager::HasTimeLeft() const {
    return EndTime() > CBaseGameShortcut::EpochTime();
}

bool CPlayerDataStandaloneMiniGamesManager::PassAfterDayTime() const {
    return AfterEndTime() > CBaseGameShortcut::EpochTime();
}

} // namespace tramvik
