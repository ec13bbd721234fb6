/*
 * Joins a tier's data to the pooled card that shows it. When the data gets a view, Set has the
 * card repaint, which also draws its road and enters it in the wave or takes it out; OnRecycle
 * undoes this. A click goes to the track first, then the state is read again and painted.
 * Construct must come before the first Repaint, which takes the markers from the main menu.
 */
#include "menus/liveevent/track/MiniGameRewardCard.h"

#include "art/kit/Kit.h"
#include "engine/localisation/Tr.h"
#include "menus/liveevent/track/MiniGameLineConnectRewardsManager.h"
#include "menus/liveevent/track/MiniGameRewardsAnimationsWaveController.h"
#include "menus/liveevent/track/MiniGameRewardsPlayerData.h"
#include "menus/liveevent/track/MiniGameRewardsWrapper.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "ui/hud/mainmenu/MainMenu.h"

namespace tramvik {

void CMiniGameRewardCardData::Set(IUiSimplePoolObject* view) {
    CUiSimplePooledScrollRectData::Set(view);
    // A null view or one of another type is left to the base class alone.
    if (auto* card = dynamic_cast<CMiniGameRewardCard*>(view)) {
        card->Repaint(*this);
    }
}

bool CMiniGameRewardCardData::ShouldBeVisible(Vec3 min, Vec3 max) const {
    constexpr float MarginLeft = 40;
    constexpr float MarginRight = 130;
    // Overlap test with margins: tier 1 at x 40 is visible while the view starts before 40 + 280 +
    // 130 = 450 and ends after 0. The road to the right of a card goes away with it.
    return min.x < Position.x + Width + MarginRight && Position.x - MarginLeft < max.x;
}

void CMiniGameRewardCardData::RefreshStatus() {
    const SMiniGameRewardsPlayerDataProvider state(Track->MiniGameMediator(), Tier);
    IsCompleted = state.IsCompleted;
    IsClaimed = state.IsClaimed;
    CanBeClaimed = state.CanBeClaimed;
}

CMiniGameRewardCard& CMiniGameRewardCard::Build(GameObject& root) {
    auto& card = root.Add<CMiniGameRewardCard>();
    const auto face = card.BuildCard();
    kit::Node(root).At(anchor::Left);
    const auto tier = face.Box("Tier").Size(64, 64).At(anchor::Top, {0, 32}).Paint(theme::HudPill, theme::Round);
    card.tierNumber = tier.Label("Number", theme::OnColor(theme::Strong)).Fill();
    return card;
}

void CMiniGameRewardCard::Construct(CMainMenu& menu) {
    mainMenu = menu;
}

void CMiniGameRewardCard::OnRecycle() {
    // Both calls take the tier from cardData, so the data must still be there when the card is
    // recycled.
    cardData->Track->Lines().HideLine(Tier());
    cardData->Track->Wave().UnRegisterReward(*this);
    StopAnimations();
}

void CMiniGameRewardCard::SetLocalPosition(Vec3 position) {
    GetRectTransform().SetAnchoredPosition(Vec2(position));
}

void CMiniGameRewardCard::Repaint(CMiniGameRewardCardData& data) {
    // Keeps the address, not a copy, so the data must outlive its view.
    cardData = &data;
    tierNumber->SetText(Format("{0}", data.Tier));
    Paint({.icon = data.RewardIcon,
           .value = data.RewardValue,
           .isSpecial = data.IsSpecial,
           .isReached = data.IsCompleted,
           .isTicked = data.IsClaimed,
           .isOver = data.IsClaimed,
           .claimableCount = data.CanBeClaimed ? 1 : 0,
           .claimCaption = Tr("Generic.Claim")},
          *mainMenu->MarkerManager);
    if (!data.IsLastReward) {
        data.Track->Lines().RenderLine({Vec2(data.Position), data.Tier});
    }
    // Checked on every repaint, so a vehicle leaves the wave as soon as its claim is painted.
    if (data.IsSpecial && !data.IsClaimed) {
        data.Track->Wave().RegisterReward(*this);
    } else {
        data.Track->Wave().UnRegisterReward(*this);
    }
}

void CMiniGameRewardCard::OnClick() {
    cardData->Track->DoActionOnButtonClick(cardData->Tier, cardData->CanBeClaimed, IconRect());
    // The track lets its views go when the click leads to another scene.
    if (cardData->ActualObject) {
        // Repaint draws from the data's flags, which still hold the state before the click.
        cardData->RefreshStatus();
        Repaint(*cardData);
    }
}

} // namespace tramvik
