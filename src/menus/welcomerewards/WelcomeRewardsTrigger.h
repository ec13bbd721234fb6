#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"
#include "playerdata/contracts/ContractObservers.h"

namespace tramvik {

class CGameModeManager;
class CMenuManagerGlobal;
class CMenuStartupQueue;
class CPlayerDataContractsManager;
class CPlayerDataProgressManager;
class CPlayerDataWelcomeRewardsManager;

/// Opens the welcome rewards on every day on which one waits, from the story that unlocks them.
class CWelcomeRewardsTrigger final : public Component,
                                     public Initializable,
                                     public Disposable,
                                     public IContractFinished {
public:
    void Construct(CMenuManagerGlobal& menus, CMenuStartupQueue& queue, CPlayerDataProgressManager& progress,
                   CPlayerDataContractsManager& contracts, CPlayerDataWelcomeRewardsManager& welcome,
                   CGameModeManager& modes);
    void Initialize() override;
    void Dispose() override;
    void OnContractFinished(CPlayerDataContractDecorator& contract) override;

private:
    void OnAppPause(bool paused) override;
    void DelayedEnqueue();
    void TryEnqueueMenuStart();
    bool IsAvailable() const;

    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CMenuStartupQueue> startupQueue;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CPlayerDataContractsManager> contractsManager;
    Ref<CPlayerDataWelcomeRewardsManager> welcomeRewardsManager;
    Ref<CGameModeManager> gameModeManager;
    Tween delayedEnqueue;
};

} // namespace tramvik
