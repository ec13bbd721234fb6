/*
 * Decides when to ask for a rating, which happens after certain story contracts are finished.
 * CRateUsTrigger queues the game's own menu, records a tap on its button, and counts the player as
 * having rated once enough time has passed since that tap. CNativeRateUsTrigger queues the store's
 * review flow, which first hands out a ticket and then shows the dialog. Both go through the
 * startup queue with CanShowPopups as the condition, and both keep the contract that set them off,
 * to name their analytics events.
 */
#include "menus/settings/rating/RateUsTrigger.h"

#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticMenuTriggers.h"
#include "core/assets/ConfigDebug.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "platform/scene/Application.h"
#include "platform/tween/Tweens.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/Analytics.h"
#include "services/outside/Outside.h"
#include "services/outside/StoreServices.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuStartupQueue.h"

namespace tramvik {

namespace {

/// How long the player must be away to have been in the store.
constexpr int MinOutOfAppTime = 4;

} // namespace

void CRateUsTrigger::Construct(CPlayerDataProgressManager& progress, CPlayerDataContractsManager& contracts,
                               CMenuStartupQueue& queue, CMenuManagerGlobal& globalMenus) {
    progressManager = progress;
    contractsManager = contracts;
    startupQueue = queue;
    menuManagerGlobal = globalMenus;
}

void CRateUsTrigger::Initialize() {
    // Contracts matter only while the rating is still open. The focus listener below is added in
    // either case.
    if (!CConfigDebug::Instance().SkipRateUsMenu && !progressManager->RateUsSeen()) {
        contractsManager->SubscribeForContractsChange(*this);
    }
    // Whoever rates in a browser leaves the window, but the game goes on.
    Application::OnWindowFocus().AddListener(Bind(this, &CRateUsTrigger::OnWindowFocus));
}

void CRateUsTrigger::Dispose() {
    // This also runs when Initialize never subscribed or CheckTimeAway has already unsubscribed,
    // so the manager must accept a removal that finds nothing.
    contractsManager->UnsubscribeFromContractsChange(*this);
}

void CRateUsTrigger::OnContractFinished(CPlayerDataContractDecorator& contract) {
    const EStoryContract story = contract.Story.Id();
    const int variant = CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::RateUsAB)->IntValue;
    // RateUsSeen is asked again because it can change after Initialize. The remote variant decides
    // which contracts lead to the menu.
    if (!progressManager->RateUsSeen() && contractsManager->IsStoryContractFinished(story) &&
        CConfigStatic::MenuTriggers().IsReadyToTriggerABVariant(story, EMenuTriggers::RateUs, variant)) {
        // Set before queueing, because the queued action reads this member when it runs. If
        // another contract qualifies meanwhile, the menu opens with the later one.
        storyContractTrigger = story;
        TryEnqueueMenu();
    }
}

void CRateUsTrigger::TryEnqueueMenu() {
    // The menu may already be open, be waiting in the menu manager, or still be waiting in the
    // startup queue. Checking both places prevents a second request.
    if (progressManager->CanShowPopups() && !menuManagerGlobal->IsMenuActiveOrInQueue(EGlobalMenuId::RateUs) &&
        !startupQueue->IsActionOfTypeQueued(EStartupActionType::RateUs)) {
        // CanShowPopups is handed over as well as checked above, because the answer may change
        // while the action waits.
        startupQueue->AddDelayedAction({EStartupActionType::RateUs,
                                        Bind(this, [this] { menuManagerGlobal->OpenRateUsMenu(storyContractTrigger); }),
                                        Bind(&*progressManager, &CPlayerDataProgressManager::CanShowPopups)});
    }
}

void CRateUsTrigger::OnRateUsButtonClicked() {
    if (storyContractTrigger == EStoryContract{}) {
        CDebug::LogError("The rating button was tapped while no contract asked for a rating");
        return;
    }
    CAnalytics::RateUsYes(Format("{0}_RateUs", storyContractTrigger));
    // Clearing the contract means that a second tap for the same request ends in the error above
    // and leaves clickTime alone.
    storyContractTrigger = {};
    hasClicked = true;
    clickTime = CBaseGameShortcut::EpochTime();
}

// Losing and gaining focus are handled alike, since only the time since the click counts.
void CRateUsTrigger::OnAppFocus(bool /*focused*/) {
    CheckTimeAway();
}

void CRateUsTrigger::OnWindowFocus(bool focused) {
    // The check comes before the pending one is killed, so a return after a long enough absence is
    // counted at once.
    CheckTimeAway();
    checkWhileAway.Kill();
    if (!focused) {
        // Whoever stays away for long finds the game reloaded, and their click forgotten.
        checkWhileAway = tweens::DelayedCall(*this, MinOutOfAppTime + 1, Bind(this, &CRateUsTrigger::CheckTimeAway));
    }
}

void CRateUsTrigger::CheckTimeAway() {
    // Time is measured from the click, not from the loss of focus. The comparison is strict: for a
    // click at 100, a check at 104 fails and one at 105 passes. That is why the delayed check
    // waits one second more than the minimum.
    if (hasClicked && !progressManager->RateUsSeen() && CBaseGameShortcut::EpochTime() - clickTime > MinOutOfAppTime) {
        hasClicked = false;
        progressManager->RequestRateUs();
        // Once a rating has been requested, further contracts need no attention.
        contractsManager->UnsubscribeFromContractsChange(*this);
    }
}

void CNativeRateUsTrigger::Construct(CPlayerDataContractsManager& contracts, CMenuStartupQueue& queue,
                                     CPlayerDataProgressManager& progress) {
    contractsManager = contracts;
    startupQueue = queue;
    playerDataProgressManager = progress;
}

void CNativeRateUsTrigger::Initialize() {
    contractsManager->SubscribeForContractsChange(*this);
}

void CNativeRateUsTrigger::Dispose() {
    contractsManager->UnsubscribeFromContractsChange(*this);
}

// Unlike CRateUsTrigger, this does not ask RateUsSeen, so a click in the game's own menu does not
// stop the store's prompt.
void CNativeRateUsTrigger::OnContractFinished(CPlayerDataContractDecorator& contract) {
    const EStoryContract story = contract.Story.Id();
    if (!contractsManager->IsStoryContractFinished(story) ||
        !CConfigStatic::MenuTriggers().IsReadyToTrigger(story, EMenuTriggers::NativeRateUs)) {
        return;
    }
    // Kept until Report, which runs only after the store has answered.
    storyContractTrigger = story;
    if (playerDataProgressManager->CanShowPopups() &&
        !startupQueue->IsActionOfTypeQueued(EStartupActionType::NativeRateUs)) {
        startupQueue->AddDelayedAction({EStartupActionType::NativeRateUs, Bind(this, &CNativeRateUsTrigger::TryShow),
                                        Bind(&*playerDataProgressManager, &CPlayerDataProgressManager::CanShowPopups)});
    }
}

// The first of two steps: the ticket received here is what LaunchReview needs. A failed request
// ends the flow, but is still reported.
void CNativeRateUsTrigger::TryShow() {
    Outside().review->RequestReviewFlow(Bind(this, [this](EReviewErrorCode error, const std::string& ticket) {
        if (error == EReviewErrorCode::NoError) {
            LaunchReview(ticket);
        } else {
            CDebug::LogError(EnumName(error));
            Report();
        }
    }));
}

void CNativeRateUsTrigger::LaunchReview(const std::string& ticket) {
    Outside().review->LaunchReviewFlow(ticket, Bind(this, [this](EReviewErrorCode error) {
                                           if (error != EReviewErrorCode::NoError) {
                                               CDebug::LogError(
                                                   Format("The store's review dialog was not shown: {0}", error));
                                           }
                                           // Reported after success and failure alike, so the
                                           // event counts attempts and not ratings.
                                           Report();
                                       }));
}

void CNativeRateUsTrigger::Report() const {
    CAnalytics::ShowRateUs(Format("{0}_NativeRateUs", storyContractTrigger));
}

} // namespace tramvik
