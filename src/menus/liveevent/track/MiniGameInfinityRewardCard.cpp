/*
 * Shows the whole run of rewards at the end of the track on one card, with a label for how many
 * remain. Repaint stores a copy of the data and the track, and a click reads both, so Repaint has
 * to come before the first click.
 */
#include "menus/liveevent/track/MiniGameInfinityRewardCard.h"

#include "art/kit/Kit.h"
#include "engine/localisation/Tr.h"
#include "menus/liveevent/track/MiniGameRewardsWrapper.h"
#include "platform/canvas/controls/ScrollRect.h"

namespace tramvik {

CMiniGameInfinityRewardCard& CMiniGameInfinityRewardCard::Build(GameObject& root) {
    auto& card = root.Add<CMiniGameInfinityRewardCard>();
    const auto face = card.BuildCard();
    const auto left = kit::Chip(face, "Remaining", theme::HudPill).Hug().At(anchor::Top, {0, 26});
    card.remainingRewardsText = left.Label("Text", theme::OnColor(theme::SmallStrong));
    return card;
}

void CMiniGameInfinityRewardCard::Repaint(const CMiniGameInfinityRewardCardData& data, CMiniGameRewardsWrapper& wrapper,
                                          CUiMarkerManager& markers) {
    cardData = data;
    track = wrapper;
    // The claim button follows this count and names it: 2 available out of 5 remaining give the
    // claim caption with "(x2)" and no tick. The card is over only when both counts are 0.
    const int available = data.CountAvailableRewards;
    Paint({.icon = data.RewardIcon,
           .value = data.Amount,
           .isSpecial = data.IsSpecial,
           .isReached = data.RemainingCountRewards == 0,
           .isTicked = data.RemainingCountRewards == 0,
           .isOver = data.RemainingCountRewards == 0 && available == 0,
           .claimableCount = available,
           .claimCaption = Format("{0} (x{1})", Tr("Generic.Claim"), available)},
          markers);
    remainingRewardsText->SetText(Tr("TransportPassMenu.ExtraRewards.RewardsLeft", data.RemainingCountRewards));
}

void CMiniGameInfinityRewardCard::OnClick() {
    track->DoActionOnButtonClick(cardData.Tier, cardData.CanBeClaimed, IconRect());
    // The card holds just a copy of the data, so it asks the track for a repaint after the click.
    track->RepaintInfinityReward();
}

} // namespace tramvik
