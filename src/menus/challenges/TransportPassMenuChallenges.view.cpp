#include "menus/challenges/TransportPassMenuChallenges.h"

#include "art/kit/Kit.h"
#include "art/pictures/Pictures.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/challenges/ChallengeBars.h"
#include "menus/challenges/ChallengeTimers.h"
#include "menus/challenges/DailyChallengeParticle.h"
#include "menus/challenges/TransportPassMenuChallengesDailyChallenge.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/controls/Slider.h"
#include "ui/guidance/GoToButton.h"
#include "ui/widgets/countdowns/UiLockAnim.h"

namespace tramvik {

CTransportPassMenuChallenges& CTransportPassMenuChallenges::Build(GameObject& root) {
    auto& tab = root.Add<CTransportPassMenuChallenges>();
    const auto page = kit::Node(root).Column(theme::GapSmall);
    tab.specialDailyChallenge =
        page.Box("SpecialPlace").Pad(theme::GapHuge, 0).Part<CTransportPassMenuChallengesDailyChallenge>("Special");
    // The cards begin under the special one.
    constexpr float Margin = theme::GapHuge - CTransportPassMenuChallengesItem::LeftPadding;
    const auto list = kit::ScrollArea(page.Box("Row").Pad(Margin, 0).Grow(), "Cards", AxisX);
    kit::TuckScrollbar(list);
    tab.scrollRect = list.view;
    tab.scrollRectContent = list.content;
    tab.dailyChallengeIncreaseParticle =
        page.Part<CTransportPassMenuChallengesDailyChallengeIncreaseParticle>("Points").Fill();
    return tab;
}

CTransportPassMenuChallengesItem& CTransportPassMenuChallengesItem::Build(GameObject& root) {
    constexpr float ArtHeight = 152;
    constexpr float FootHeight = 72;
    auto& item = root.Add<CTransportPassMenuChallengesItem>();
    const auto slot = kit::Node(root).Size(Size).At(anchor::Left);
    item.canvasGroup = slot.Add<CanvasGroup>();
    item.gotoArrowPoint = slot.Box("ArrowPoint").Size(2, 2).At(anchor::Center, {0, 40});
    const auto card = kit::Card(slot, "Card").Fill().Column(theme::GapSmall).Align(anchor::Top);
    item.centerContentWrapper = card;

    const auto art = kit::CardArt(card, theme::Sky, ArtHeight);
    item.bgImage = art;
    item.bgIcon = art.Icon("Icon", 116).At(anchor::Center);
    item.labelText = card.Label("Info", theme::Strong.Wrapped()).Grow();
    item.progressBar = card.Part<CTransportPassMenuChallengesItemProgressBar>("Progress");
    item.rewardsBar = card.Part<CTransportPassMenuChallengesItemRewardBar>("Reward");
    item.claimBar = card.Part<CTransportPassMenuChallengesItemClaimBar>("Foot").Height(FootHeight);
    item.lockAnim = card.Part<CTransportPassMenuChallengesLock>("Lock").Fill();
    return item;
}

CTransportPassMenuChallengesItemClaimBar& CTransportPassMenuChallengesItemClaimBar::Build(GameObject& root) {
    auto& bar = root.Add<CTransportPassMenuChallengesItemClaimBar>();
    bar.BuildParts(Bind(&bar, &CTransportPassMenuChallengesItemClaimBar::ClaimChallenge));
    return bar;
}

CTransportPassMenuChallengesItemProgressBar& CTransportPassMenuChallengesItemProgressBar::Build(GameObject& root) {
    auto& progress = root.Add<CTransportPassMenuChallengesItemProgressBar>();
    const auto bar = kit::ProgressBar(kit::Node(root).Column(0), "Bar");
    progress.slider = bar;
    progress.progressText = bar["Text"];
    return progress;
}

CTransportPassMenuChallengesItemRewardBar& CTransportPassMenuChallengesItemRewardBar::Build(GameObject& root) {
    auto& reward = root.Add<CTransportPassMenuChallengesItemRewardBar>();
    const auto amount =
        kit::Amount(kit::Node(root).Row(0).Align(anchor::Center), "Tokens", Pictures::Of(ECurrency::TransportToken));
    reward.rewardText = amount["Text"];
    return reward;
}

CTransportPassMenuChallengesLock& CTransportPassMenuChallengesLock::Build(GameObject& root) {
    constexpr float LockSize = 112;
    auto& lock = root.Add<CTransportPassMenuChallengesLock>();
    const auto cover = kit::Node(root).Box("Cover").Fill().Solid();
    cover.Paint(theme::Veil, theme::CardCorner);
    lock.cover = cover;
    lock.anim = cover.Part<CUiLockAnim>("Padlock", LockSize).At(anchor::Center);
    return lock;
}

CTransportPassMenuChallengesCountdown& CTransportPassMenuChallengesCountdown::Build(GameObject& root) {
    auto& countdown = root.Add<CTransportPassMenuChallengesCountdown>();
    const auto row = kit::Node(root).Row(theme::GapSmall).Hug();
    row.Icon("Icon", theme::IconSmall, "⏳");
    countdown.text = row.Label("Time", theme::SmallStrong);
    return countdown;
}

CTransportPassMenuChallengesDailyChallenge& CTransportPassMenuChallengesDailyChallenge::Build(GameObject& root) {
    constexpr float Height = 136;
    auto& special = root.Add<CTransportPassMenuChallengesDailyChallenge>();
    const auto card =
        kit::Node(root).Row(theme::GapLarge).Align(anchor::Left).Height(Height).Pad(theme::GapLarge, theme::Gap);
    card.Paint(theme::Card, theme::CardCorner);
    const auto logo = card.Icon("Logo", 96, "🎯");
    special.challengeLogo = logo;
    special.pointsIncreaseParticleTargetPoint = logo;

    const auto middle = card.Column("Middle", theme::GapSmall).Align(anchor::Left).Grow();
    const auto top = middle.Row("Top", theme::Gap).Align(anchor::Left);
    top.Label("Title", theme::Strong, "ChallengesMenu.Special.Title");
    top.Spacer();
    top.Icon("Clock", theme::IconSmall, "⏳");
    special.dailyChallengesCountdown = CUiText(top.Label("Countdown", theme::Caption));
    special.progressBar = middle.Part<CTransportPassMenuChallengesSpecialDailyChallengeProgress>("Progress");

    special.reward = card.Part<CTransportPassMenuChallengesSpecialDailyChallengeReward>("Reward");
    special.claimBar = card.Part<CTransportPassMenuChallengesSpecialDailyChallengeClaimBar>("ClaimBar");
    return special;
}

CTransportPassMenuChallengesSpecialDailyChallengeProgress&
CTransportPassMenuChallengesSpecialDailyChallengeProgress::Build(GameObject& root) {
    auto& progress = root.Add<CTransportPassMenuChallengesSpecialDailyChallengeProgress>();
    const auto bar = kit::ProgressBar(kit::Node(root).Column(0), "Bar");
    progress.slider = bar;
    progress.progressText = bar["Text"];
    return progress;
}

CTransportPassMenuChallengesSpecialDailyChallengeReward&
CTransportPassMenuChallengesSpecialDailyChallengeReward::Build(GameObject& root) {
    auto& reward = root.Add<CTransportPassMenuChallengesSpecialDailyChallengeReward>();
    const auto row = kit::Node(root).Row(theme::GapSmall).Align(anchor::Center).Pad(theme::Gap, theme::GapSmall).Hug();
    row.Paint(theme::Panel, theme::InsetCorner);
    reward.hardKeysImage = row.Icon("Keys", theme::IconMedium, Pictures::Of(ECurrency::HardKey));
    reward.softCurrencyImage = row.Icon("Coins", theme::IconMedium, Pictures::Of(ECurrency::SoftCurrency));
    reward.rewardValue = row.Label("Amount", theme::Heading);
    return reward;
}

CTransportPassMenuChallengesSpecialDailyChallengeClaimBar&
CTransportPassMenuChallengesSpecialDailyChallengeClaimBar::Build(GameObject& root) {
    constexpr float Width = 220;
    auto& bar = root.Add<CTransportPassMenuChallengesSpecialDailyChallengeClaimBar>();
    bar.BuildParts(Bind(&bar, &CTransportPassMenuChallengesSpecialDailyChallengeClaimBar::OnClaimButton));
    kit::Node(root).Width(Width);
    return bar;
}

CTransportPassMenuChallengesDailyChallengeParticle&
CTransportPassMenuChallengesDailyChallengeParticle::Build(GameObject& root) {
    constexpr float PointSize = 72;
    auto& particle = root.Add<CTransportPassMenuChallengesDailyChallengeParticle>();
    kit::Node(root).Size(PointSize, PointSize).At(anchor::Center).Icon("Icon", PointSize, "🎯");
    return particle;
}

CTransportPassMenuChallengesDailyChallengeIncreaseParticle&
CTransportPassMenuChallengesDailyChallengeIncreaseParticle::Build(GameObject& root) {
    auto& points = root.Add<CTransportPassMenuChallengesDailyChallengeIncreaseParticle>();
    points.popUpScaleCurve = {{0, 0}, {0.15f, 1.25f}, {0.25f, 1}, {1, 1}};
    points.popUpPositionCurve = {{0, 0}, {0.25f, 1}, {1, 1}};
    points.particleMovePositionCurve = {{0, 0}, {0.3f, 0.05f}, {1, 1}};
    points.particleScaleCurve = {{0, 1}, {0.6f, 1.2f}, {1, 0.5f}};
    return points;
}

} // namespace tramvik
