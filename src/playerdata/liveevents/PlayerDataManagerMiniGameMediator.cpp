#include "playerdata/liveevents/PlayerDataManagerMiniGameMediator.h"

#include "config/ConfigStatic.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsMiniGame.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"
#include "playerdata/rewards/PlayerDataERewardsManager.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"

namespace tramvik {

CPlayerDataManagerMiniGameMediator::CPlayerDataManagerMiniGameMediator(
    const std::shared_ptr<CPlayerDataLiveEventsMiniGame>& data, ELiveEvent activeLiveEvent)
    : Safes(std::make_unique<CPlayerDataLiveEventsManagerSafes>(data, *this)),
      Mining(std::make_unique<CPlayerDataLiveEventsManagerMining>(data->Mining, *this)) {
    SetActiveMiniGame(activeLiveEvent);
}

CPlayerDataManagerMiniGameMediator::~CPlayerDataManagerMiniGameMediator() = default;

void CPlayerDataManagerMiniGameMediator::SetReferences(CPlayerDataManagerFacade& playerDataFacade,
                                                       CPlayerDataERewardsManager& rewardsManager,
                                                       CModifiedDataHandler& modifiedDataHandler) {
    PlayerDataFacade = playerDataFacade;
    RewardsManager = rewardsManager;
    ModifiedDataHandler = modifiedDataHandler;
}

void CPlayerDataManagerMiniGameMediator::InitOnLiveEventActive() {
    if (ActiveMiniGame == EMiniGame::Mining) {
        Mining->Init();
    }
}

void CPlayerDataManagerMiniGameMediator::Dispose() {
    Safes->Cleanup();
    Mining->Cleanup();
}

void CPlayerDataManagerMiniGameMediator::SetActiveMiniGame(ELiveEvent activeLiveEvent) {
    const auto* config =
        activeLiveEvent == ELiveEvent::None
            ? nullptr
            : CConfigStatic::LiveEvents().GetEventMiniGameConfig<CConfigStaticLiveEventMiniGameBase>(activeLiveEvent);
    ActiveMiniGame = config ? config->Type : EMiniGame::None;
}

ILiveEventMiniGame* CPlayerDataManagerMiniGameMediator::GetActiveMiniGame() const {
    switch (ActiveMiniGame) {
    case EMiniGame::Safes:
        return Safes.get();
    case EMiniGame::Mining:
        return Mining.get();
    default:
        return nullptr;
    }
}

bool CPlayerDataManagerMiniGameMediator::CanUseMiniGameCurrencies() const {
    const ILiveEventMiniGame* game = GetActiveMiniGame();
    return PlayerDataFacade->LiveEvents->IsEventActive() && game && game->CanUseDefaultCurrency();
}

} // namespace tramvik
