#include "menus/dailyrewards/DailyRewardsMenuReward.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/texts/UiTextValueUnderWrapper.h"

namespace tramvik {

namespace {

constexpr Vec2 IconPosition{0, 8};
constexpr Vec2 ValuePosition{0, 62};
// They make room for the claim button.
constexpr Vec2 IconPositionOffset{0, 15};
constexpr Vec2 TextPositionOffset{0, 36};

} // namespace

CDailyRewardsMenuReward& CDailyRewardsMenuReward::Build(GameObject& root, ERank rank) {
    const bool isFinest = rank == ERank::Finest;
    const float iconSize = isFinest ? 176 : 136;
    auto& reward = root.Add<CDailyRewardsMenuReward>();
    const auto card = kit::Card(root).Fill().Pad(0);
    reward.bg = CUiImage(card);
    reward.bgColor = isFinest ? theme::Sand : theme::Card;
    if (isFinest) {
        reward.shine = kit::Rays(card.Box("Shine").Fill(), 760, theme::White);
    }
    const auto special = card.Icon("Special", 0).Fill();
    special.Get<Image>().SetPreserveAspect(false);
    special.Hidden();
    reward.bgSpecial = special;
    card.Clip(theme::CardCorner);
    reward.outline = kit::Rim(card, "Outline", theme::Sand).Hidden();
    reward.rewardDay = CUiText(card.Label("Day", theme::Heading).Dock(anchor::Top, 64));
    reward.rewardIcon = card.Icon("Icon", iconSize).At(anchor::Center, IconPosition);
    const auto value = card.Part<CUiTextValueUnderWrapper>("Amount").Hug().At(anchor::Bottom, ValuePosition);
    reward.rewardValue = value;
    reward.valuePlace = value;
    const auto claimed = card.Box("Claimed").Fill().Paint(theme::Veil);
    claimed.Icon("Tick", theme::IconLarge, "✅").At(anchor::Center, IconPosition);
    reward.claimedGraphics = claimed.Add<CanvasGroup>();
    reward.claimButtonHolder = card.Box("ClaimPlace").Dock(anchor::Bottom, 92);
    return reward;
}

void CDailyRewardsMenuReward::Repaint(const CUiDailyRewardData& data) {
    rewardDay.SetValue(Tr("WelcomeRewards.Day", data.Day));
    rewardIcon->Object().Get<Image>().SetSprite(data.Icon);
    rewardValue->SetValue(data.Value);
    bgSpecial->SetSprite(data.BgSpecial);
    bgSpecial->Object().SetActive(data.BgSpecial != nullptr);
    tweens::Kill(*claimedGraphics);
    claimedGraphics->SetAlpha(data.IsClaimed ? 1 : 0);
    SetReadyToClaim(data.IsReadyToClaim);
}

void CDailyRewardsMenuReward::TweenClaimed() {
    SetReadyToClaim(false);
    tweens::Fade(*claimedGraphics, 1, 0.5f);
}

void CDailyRewardsMenuReward::SetReadyToClaim(bool isReady) {
    const float share = isReady ? 1 : 0;
    rewardIcon->SetAnchoredPosition(IconPosition + IconPositionOffset * share);
    valuePlace->SetAnchoredPosition(ValuePosition + TextPositionOffset * share);
    bg.SetColor(isReady ? theme::Confirm : bgColor);
    if (shine) {
        // The day is white then, too.
        shine->SetAlpha(isReady ? 0.3f : 0.8f);
    }
    // A special day's backdrop is as pale as a card.
    rewardDay.SetColor(isReady && !bgSpecial->Object().IsActiveSelf() ? theme::White : rewardDay.DefaultColor());
    outline->SetActive(isReady);
}

} // namespace tramvik
