/*
 * Builds the tile's objects and repaints its ground when the state of the reward changes. Build
 * stores the row and kind, which ShowBackground needs later to work out the shape again. The order
 * of creation matters, as later siblings are drawn over earlier ones: glow, ground with its
 * content, then star, eye and lock.
 */
#include "menus/passes/track/EventPassReward.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/passes/track/TransportPassRewardPremiumLock.h"
#include "menus/passes/track/TransportPassRewardVisual.h"
#include "menus/passes/track/TransportPassRewardsContent.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"
#include "ui/ads/AdCostIcon.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/buttons/RewardEyeButton.h"
#include "ui/widgets/effects/GraphicGroupShading.h"

namespace tramvik {

namespace {

constexpr Color Gold = theme::RarityColor(ERarity::Legendary);

/// A tile's ground: gold on the premium row, white on the free one, and pale until it can be claimed.
Shape TileShape(EPassTileRow row, EPassTileKind kind, bool isOpen) {
    // The row decides the colours and the kind only the border, 8 wide for a special tile and 4
    // for a normal one, so the two combine freely.
    const bool isPremium = row == EPassTileRow::Premium;
    Shape shape{.corners = theme::CardCorner,
                .top = isPremium ? theme::Lighter(theme::Sand, 0.75f) : theme::Card,
                .bottom = isPremium ? theme::Sand : theme::Lighter(theme::Sky, 0.6f),
                .borderWidth = kind == EPassTileKind::Special ? 8.f : 4.f,
                .borderColor = isPremium ? Gold : theme::Sky,
                .shadowColor = theme::Shadow,
                .shadowOffset = {0, -4},
                .shadowBlur = 10};
    // Each colour moves part of the way to Mist: the top by 45%, the bottom by 55%, the border by
    // half. Gold and sky borders thus stay apart on pale tiles.
    if (!isOpen) {
        shape.top = Color::Lerp(shape.top, theme::Mist, 0.45f);
        shape.bottom = Color::Lerp(shape.bottom, theme::Mist, 0.55f);
        shape.borderColor = Color::Lerp(shape.borderColor, theme::Mist, 0.5f);
    }
    return shape;
}

} // namespace

CEventPassReward& CEventPassReward::Build(GameObject& root, EPassTileRow row, EPassTileKind kind) {
    auto& tile = root.Add<CEventPassReward>();
    tile.tileRow = row;
    tile.tileKind = kind;
    const kit::Node box(root);
    // The negative padding lets the glow stick out by one Gap on each side, and its corner radius
    // grows by the same Gap to keep the curves parallel. It comes before the ground so that only
    // this rim shows.
    tile.readyGlow = box.Box("Glow")
                         .Fill(Padding::All(-theme::Gap))
                         .Paint({.corners = theme::CardCorner + theme::Gap,
                                 .top = theme::Confirm,
                                 .bottom = theme::Confirm,
                                 .softness = 24});
    // Ground and claim button share one action. A locked tile has no visible claim button, so its
    // tap lands on the ground, and the claims component then decides between a claim and a
    // preview.
    const Action<> claimOrPreview = Bind(&tile, &CEventPassReward::OnClaimButton);
    // Painted as open only until the first Set, when ShowBackground puts in the shape for the real
    // state.
    const auto ground = OnTap(box.Box("Tile").Fill().Paint(TileShape(row, kind, true)).Tappable(), claimOrPreview);
    tile.background = ground;
    auto& shading = ground.Add<CGraphicGroupShading>();
    shading.Add(ground.Get<Image>());

    const auto column = ground.Column(theme::GapSmall).Pad(theme::Gap - 4).Align(anchor::Center);
    const auto visual = column.Part<CTransportPassRewardVisual>("Reward");
    tile.rewardVisual = visual;
    // The visual gets the same group that already holds the ground's image, so tile and reward can
    // be shaded together.
    tile.rewardVisual->shadingGroup = shading;

    const auto buttons = column.Row("Buttons", theme::GapSmall);
    const auto claim = OnTap(kit::SmallButton(buttons, "Claim", kit::Role::Confirm, "Generic.Claim"), claimOrPreview);
    const auto twice = OnTap(kit::SmallButton(buttons, "ClaimDouble", kit::Role::Special, kit::Literal("x2")),
                             Bind(&tile, &CEventPassReward::OnClaimDouble));
    tile.claimButton = claim.Grow();
    tile.claimDoubleButton = twice.Grow();
    twice.Part<CAdCostIcon>("Ad");
    twice.Add<DeliberateTaps>();
    // ShowButtons starts and stops both tweens, and ShowHintArrow reads them to find the button
    // that waits.
    tile.claimButtonTween = claim.Add<CTweener>(tweenAssets::WidePulse(), false);
    tile.claimDoubleButtonTween = twice.Add<CTweener>(tweenAssets::Pulse(), false);

    if (kind == EPassTileKind::Special) {
        box.Icon("Star", theme::IconMedium, "🌟").At(anchor::TopLeft, {-10, 10});
    }
    tile.eye = box.Icon("Eye", theme::IconSmall, "🔍").At(anchor::Right, {-10, 26});
    // The lock stays unset on free tiles, which is why Set tests it before use.
    if (row == EPassTileRow::Premium) {
        tile.premiumLock =
            box.Part<CTransportPassRewardPremiumLock>("Lock", theme::IconMedium).At(anchor::TopRight, {8, 8});
    }
    return tile;
}

// Reads rewardData, so Set copies the record first. A claimable tile is bright and glows, a
// claimed one is bright without glow or eye, and a locked one is pale, with the eye if its reward
// has a preview. ClaimedFree is tested for tiles of both rows.
void CEventPassReward::ShowBackground() {
    const bool claimable = IsClaimable();
    background->SetShape(TileShape(tileRow, tileKind, claimable || rewardData.ClaimedFree));
    readyGlow->SetActive(claimable);
    eye->SetActive(!claimable && !rewardData.ClaimedFree && CanPreviewReward(rewardData.Reward));
}

} // namespace tramvik
