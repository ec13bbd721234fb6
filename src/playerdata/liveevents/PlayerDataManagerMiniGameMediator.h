#pragma once

#include <memory>

#include "config/minigames/ConfigStaticLiveEventMiniGameBase.h"
#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "protocol/ids/LiveEvent.h"

namespace tramvik {

class CModifiedDataHandler;
class CPlayerDataERewardsManager;
class CPlayerDataLiveEventsManagerMining;
class CPlayerDataLiveEventsManagerSafes;
class CPlayerDataLiveEventsMiniGame;
class CPlayerDataManagerFacade;

/// What the live-event menus ask of whichever mini-game runs.
class ILiveEventMiniGame {
public:
    virtual ~ILiveEventMiniGame() = default;

    /// False when another server has sent nothing of it.
    virtual bool HasState() const = 0;
    virtual bool IsMiniGameComplete() const = 0;
    /// The game is not complete, and the player holds its basic tool.
    virtual bool CanUseDefaultCurrency() const = 0;
    virtual int GetRewardsToClaim() const = 0;
};

/// Owns the managers of both mini-games, whatever the event, and holds what they need of the other managers.
class CPlayerDataManagerMiniGameMediator final : public Trackable {
public:
    CPlayerDataManagerMiniGameMediator(const std::shared_ptr<CPlayerDataLiveEventsMiniGame>& data,
                                       ELiveEvent activeLiveEvent);
    ~CPlayerDataManagerMiniGameMediator() override;

    void SetReferences(CPlayerDataManagerFacade& playerDataFacade, CPlayerDataERewardsManager& rewardsManager,
                       CModifiedDataHandler& modifiedDataHandler);
    void InitOnLiveEventActive();
    void Dispose();

    void SetActiveMiniGame(ELiveEvent activeLiveEvent);
    /// Null when the event has none.
    ILiveEventMiniGame* GetActiveMiniGame() const;
    bool CanUseMiniGameCurrencies() const;

    EMiniGame ActiveMiniGame = EMiniGame::None;
    const std::unique_ptr<CPlayerDataLiveEventsManagerSafes> Safes;
    const std::unique_ptr<CPlayerDataLiveEventsManagerMining> Mining;
    Ref<CPlayerDataManagerFacade> PlayerDataFacade;
    Ref<CPlayerDataERewardsManager> RewardsManager;
    Ref<CModifiedDataHandler> ModifiedDataHandler;
};

} // namespace tramvik
