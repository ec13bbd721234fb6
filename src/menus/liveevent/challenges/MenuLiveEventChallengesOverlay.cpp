#include "menus/liveevent/challenges/MenuLiveEventChallengesOverlay.h"

#include "art/kit/Kit.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "menus/liveevent/EventWindow.h"
#include "menus/liveevent/challenges/LiveEventMenuLastOffer.h"
#include "menus/liveevent/track/MenuMiniGameRewards.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/buttons/RewardEyeButton.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/liveevents/LiveEventGraphicsSwapper.h"

namespace tramvik {

CMenuLiveEventChallengesOverlay& CMenuLiveEventChallengesOverlay::Build(GameObject& root) {
    auto& overlay = root.Add<CMenuLiveEventChallengesOverlay>();
    const auto panel = kit::Node(root).Solid().Row(theme::GapHuge).Align(anchor::Center);
    panel.Paint({.corners = Corners::Bottom(theme::WindowCorner)});
    panel.Add<CLiveEventColorSwapper>(EventPanelLightness).obeyUnlockTime = false;
    overlay.lastOffer = panel.Part<CLiveEventMenuLastOffer>("LastOffer");

    const auto facts = panel.Column("Facts", theme::GapLarge).Width(520).Align(anchor::Center);
    overlay.eventInfoText = facts.Label("When", theme::Title.Wrapped());
    const auto prize = kit::Card(facts, "MainReward").Hug().Align(anchor::Center);
    prize.Label("Caption", theme::Caption, "LiveEvent.Challenges.MainReward");
    overlay.mainReward = prize.Part<CRewardTile>("Reward", CRewardTile::SStyle{.iconSize = 130});
    overlay.eyeButton = prize.Part<CRewardEyeButton>("Eye").At(anchor::BottomRight, {-theme::Gap, theme::Gap});

    const auto rewards =
        kit::Button(facts, "MiniGameRewards", kit::Role::Special, "LiveEvent.Challenges.SeeRewards").Width(420);
    overlay.safeRewardsButton =
        OnTap(rewards, Bind(&overlay, &CMenuLiveEventChallengesOverlay::OpenMiniGameSafeRewards));
    return overlay;
}

void CMenuLiveEventChallengesOverlay::Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& menus) {
    facade = managers;
    menuManager = menus;
}

void CMenuLiveEventChallengesOverlay::UpdateEventOverlay() {
    const CPlayerDataLiveEventsManager& events = *facade->LiveEvents;
    const bool isPending = events.IsPendingUnlock();
    const bool isShown = isPending || events.IsLocked();
    if (isShown && !Object().IsActiveSelf()) {
        Repaint();
    }
    Object().SetActive(isShown);
    if (isShown) {
        const std::int64_t time = isPending ? events.EventUnlockTime() : events.EventEndTime();
        eventInfoText->SetText(
            Tr(isPending ? "EventChallenges.EventLocked" : "EventChallenges.EventEnded",
               CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(time - CBaseGameShortcut::EpochTime())));
    }
}

void CMenuLiveEventChallengesOverlay::Repaint() {
    lastOffer->RefreshShop();
    safeRewardsButton->SetActive(facade->LiveEvents->HasMiniGame());
    const ERewardId reward = facade->LiveEvents->GetMainPremiumReward();
    const bool hasPreview = CanPreviewReward(reward);
    mainReward->GetTransform().Parent()->Object().SetActive(hasPreview);
    if (hasPreview) {
        mainReward->Show({reward, facade->Progress->HighestUnlockedRegion()});
    }
    eyeButton->Set(reward, EPreviewSource::LiveEventChallengesLock);
}

void CMenuLiveEventChallengesOverlay::DisableEventEndedOverlay() {
    Object().SetActive(false);
}

void CMenuLiveEventChallengesOverlay::OpenMiniGameSafeRewards() {
    menuManager->GetMenu<CMenuMiniGameRewards>(EGlobalMenuId::LiveEventMiniGameRewards)
        ->PrepareParade(CMenuMiniGameRewards::EParade::FromChallenges);
    menuManager->OpenLiveEventMiniGameRewardsMenu();
}

} // namespace tramvik
