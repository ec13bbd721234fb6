/*
 * Draws one day's card and switches it between three looks: to come, next to collect and finished.
 * Build only creates the parts; Set fills in the reward and puts the card back to the plain look,
 * and SetFinished or SetToBeCollected then changes it from there, at once or animated.
 */
#include "menus/welcomerewards/WelcomeRewardsMenuItem.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/daily/ConfigStaticDailyRewards.h"
#include "engine/localisation/Tr.h"
#include "menus/welcomerewards/WelcomeRewardsMenuPreview.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/texts/UiTextValueUnderWrapper.h"

namespace tramvik {

CWelcomeRewardsMenuItem& CWelcomeRewardsMenuItem::Build(GameObject& root) {
    constexpr float IconSize = 104;
    constexpr float FootHeight = 60;
    auto& item = root.Add<CWelcomeRewardsMenuItem>();
    // Docked at the bottom, so that a change in height moves the upper edge and the cards keep a
    // common base line.
    const auto card = kit::Card(root, "Card").Dock(anchor::Bottom, Height).Pad(0);
    item.rootRectTransform = card;
    item.outlineHolder = kit::Rim(card, "Outline", theme::Spend);
    item.dayText = CUiText(card.Label("Day", theme::Strong).Dock(anchor::Top, 52));
    item.rewardImage = card.Icon("Icon", IconSize).At(anchor::Center, {0, 8});
    const auto foot = card.Box("Foot").Dock(anchor::Bottom, FootHeight, {theme::GapSmall, theme::GapSmall, 0, 4});
    item.rewardValue = foot.Part<CUiTextValueUnderWrapper>("Amount").Hug().At(anchor::Center);
    item.rewardNameText = foot.Label("Name", theme::SmallStrong.Wrapped()).Fill();
    // Covers the whole card with a veil and a tick. Both sit in one group, so a single alpha value
    // shows or hides the finished look.
    const auto done = card.Box("Done").Fill().Paint(theme::Veil, theme::CardCorner);
    done.Icon("Tick", theme::IconLarge, "✅").At(anchor::Center, {0, 8});
    item.rewardDoneCg = done.Add<CanvasGroup>();
    return item;
}

void CWelcomeRewardsMenuItem::Set(int day, ERegion region) {
    const ERewardId reward = CConfigStatic::DailyRewards().GetDailyReward(day);
    const SRewardLook look(reward, region);
    dayText.SetValue(Tr("WelcomeRewards.Day", day + 1));
    dayText.ResetColor();
    rewardImage->SetSprite(look.picture);
    // Amount and name share the foot of the card: a reward with an amount of 500 shows the number,
    // one with 0 shows its name instead.
    rewardValue->Object().SetActive(look.amount > 0);
    rewardValue->SetValue(look.amount);
    rewardNameText->Object().SetActive(look.amount == 0);
    rewardNameText->SetText(NameOfWelcomeReward(reward));
    rewardDoneCg->SetAlpha(0);
    outlineHolder->SetActive(false);
    TweenItemSize(Height, false);
}

void CWelcomeRewardsMenuItem::SetFinished(bool animate) {
    constexpr float FadeDuration = 0.5f;
    if (animate) {
        tweens::Fade(*rewardDoneCg, 1, FadeDuration);
    } else {
        rewardDoneCg->SetAlpha(1);
    }
    // The card may have been the next one to collect until now, so its outline, colour and extra
    // height are taken back.
    outlineHolder->SetActive(false);
    dayText.ResetColor();
    TweenItemSize(Height, animate);
}

void CWelcomeRewardsMenuItem::SetToBeCollected(bool animate) {
    outlineHolder->SetActive(true);
    dayText.SetColor(theme::Spend);
    TweenItemSize(Height + HeightIncrease, animate);
}

void CWelcomeRewardsMenuItem::TweenItemSize(float height, bool animate) {
    // Ends a size change that is still running, which would otherwise go on pulling the card
    // towards its old height.
    tweens::Kill(*rootRectTransform);
    if (animate) {
        tweens::SizeY(*rootRectTransform, height, 0.5f);
    } else {
        rootRectTransform->SetHeight(height);
    }
}

} // namespace tramvik
