/*
 * Declares two independent components that react to finished story contracts, one with the game's
 * own menu and one with the store's prompt. In both, Construct supplies the managers, Initialize
 * subscribes to contracts and Dispose ends the subscription. CRateUsTrigger also carries state
 * from the tap on the Rate button to the later check of the time away.
 */
#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"
#include "playerdata/contracts/ContractObservers.h"
#include "protocol/ids/StoryContract.h"

namespace tramvik {

class CMenuManagerGlobal;
class CMenuStartupQueue;
class CPlayerDataContractsManager;
class CPlayerDataProgressManager;

/// Asks for a rating at chosen points of the story, until the player has left for the store.
class CRateUsTrigger final : public Component, public Initializable, public Disposable, public IContractFinished {
public:
    void Construct(CPlayerDataProgressManager& progress, CPlayerDataContractsManager& contracts,
                   CMenuStartupQueue& queue, CMenuManagerGlobal& globalMenus);
    void Initialize() override;
    void Dispose() override;
    void OnContractFinished(CPlayerDataContractDecorator& contract) override;
    // Expects that a contract has asked for a rating. Otherwise it logs an error and records no
    // click.
    void OnRateUsButtonClicked();

private:
    void OnAppFocus(bool focused) override;
    void OnWindowFocus(bool focused);
    void TryEnqueueMenu();
    void CheckTimeAway();

    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CPlayerDataContractsManager> contractsManager;
    Ref<CMenuStartupQueue> startupQueue;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    // The contract that last asked for a rating. It returns to its default value once the button
    // is tapped.
    EStoryContract storyContractTrigger{};
    // Set by the tap, and cleared when CheckTimeAway counts the visit to the store.
    bool hasClicked = false;
    // Epoch time of the tap, with meaning only while hasClicked is true.
    std::int64_t clickTime = 0;
    // Replaced or cancelled at each change of window focus, so no more than one check is pending.
    Tween checkWhileAway;
};

/// Runs the store's own review prompt at other points of the story.
class CNativeRateUsTrigger final : public Component, public Initializable, public Disposable, public IContractFinished {
public:
    void Construct(CPlayerDataContractsManager& contracts, CMenuStartupQueue& queue,
                   CPlayerDataProgressManager& progress);
    void Initialize() override;
    void Dispose() override;
    void OnContractFinished(CPlayerDataContractDecorator& contract) override;

private:
    void TryShow();
    // Takes the ticket that a successful review request returned.
    void LaunchReview(const std::string& ticket);
    void Report() const;

    Ref<CPlayerDataContractsManager> contractsManager;
    Ref<CMenuStartupQueue> startupQueue;
    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    EStoryContract storyContractTrigger{};
};

} // namespace tramvik
