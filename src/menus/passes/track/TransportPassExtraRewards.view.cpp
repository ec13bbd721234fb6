#include "menus/passes/track/TransportPassExtraRewards.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

CTransportPassExtraRewardVisual& CTransportPassExtraRewardVisual::Build(GameObject& root, float size) {
    auto& visual = root.Add<CTransportPassExtraRewardVisual>();
    const auto box = kit::Node(root).Size(size, size);
    visual.icon = box.Icon("Icon", size * 0.85f).At(anchor::Top);
    visual.rewardAmount = CUiText(box.Label("Amount", theme::OnScene(theme::Heading)).At(anchor::Bottom));
    return visual;
}

CTransportPassExtraRewards& CTransportPassExtraRewards::Build(GameObject& root) {
    auto& panel = root.Add<CTransportPassExtraRewards>();
    const auto card = kit::Card(root).Fill().Column(12).Pad(theme::Gap).Align(anchor::Top);
    const auto art = kit::CardArt(card, theme::Lilac, 240);
    panel.rewardVisual = art.Part<CTransportPassExtraRewardVisual>("Reward", 168.f).At(anchor::Center, {0, -14});
    panel.rewardsLeft = CUiText(kit::Badge(art, "RewardsLeft", theme::Ink).At(anchor::TopLeft, {14, -14})["Text"]);
    card.Label("Title", theme::Heading.Wrapped(), "TransportPassMenu.ExtraRewards.Title");

    const auto tokens = kit::Inset(card, "Tokens").Row(theme::GapSmall).Align(anchor::Center);
    panel.tokenIcon = tokens.Icon("Icon", theme::IconSmall);
    panel.requiredTokens = CUiText(tokens.Label("Amount", theme::Strong));

    card.Spacer();
    panel.lockedMark = card.Label("Locked", theme::Caption.Wrapped(), "TransportPassMenu.ExtraRewards.Locked");
    panel.completedMark = card.Icon("Completed", theme::IconLarge, "✅");
    panel.skipTierButton = card.Part<CPriceButton>("SkipExtraTier", kit::Role::Spend, "TransportPassMenu.SkipTier",
                                                   theme::SmallButtonHeight);
    const auto claim = kit::Button(card, "ClaimExtra", kit::Role::Confirm, "Generic.Claim");
    panel.claimButton = claim;
    panel.claimButtonTween = claim.Add<CTweener>(tweenAssets::WidePulse(), false);
    return panel;
}

} // namespace tramvik
