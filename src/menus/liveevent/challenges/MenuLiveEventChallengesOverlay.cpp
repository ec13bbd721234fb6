#include "menus/liveevent/challenges/MenuLiveEventChallengesOverlay.h"

#include "art/kit/Kit.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "menus/liveevent/track/MenuMiniGameRewards.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/buttons/RewardEyeButton.h"
#include "ui/widgets/liveevents/LiveEventGraphicsSwapper.h"

namespace tramvik {

CMenuLiveEventChallengesOverlay& CMenuLiveEventChallengesOverlay::Build(GameObject& root) {
    auto& overlay = root.Add<CMenuLiveEventChallengesOverlay>();
    const auto panel = kit::Node(root).Paint(theme::Panel, theme::CardCorner).Solid();
    const auto column = panel.Column("Announcement", theme::GapLarge).Align(anchor::Center).Fill();
    const auto banner = column.Icon("Banner", 0).Size(640, 220).Clip(theme::CardCorner);
    banner.Add<CLiveEventBanner>(true);
    overlay.eventInfoText = column.Label("When", theme::Title);

    const auto buttons = column.Row("Buttons", theme::GapLarge).Align(anchor::Center);
    const auto rewards =
        kit::Button(buttons, "MiniGameRewards", kit::Role::Special, "LiveEvent.Challenges.SeeRewards").Width(420);
    overlay.safeRewardsButton =
        OnTap(rewards, Bind(&overlay, &CMenuLiveEventChallengesOverlay::OpenMiniGameSafeRewards));
    overlay.eyeButton = buttons.Part<CRewardEyeButton>("MainReward");
    // TODO(CShopMenuDynamicPackSingle): the event's last offer, `GetEventDynamicOffer`, in place of the banner.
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
    safeRewardsButton->SetActive(facade->LiveEvents->HasMiniGame());
    eyeButton->Set(facade->LiveEvents->GetMainPremiumReward(), EPreviewSource::LiveEventChallengesLock);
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
