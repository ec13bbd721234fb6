/*
 * Builds the reward tiles and the window they stand in, and fixes the places they can take. The
 * window hangs on a lift of no size of its own, so moving that single node carries the window and
 * all its contents. Each AddPlace call appends a place to both position lists, so an index means
 * the same place in the row in either list.
 */
#include "menus/hyperloop/HyperloopMenuRewards.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "ui/widgets/effects/MultiImage.h"

namespace tramvik {

CHyperloopMenuRewardsTemplate& CHyperloopMenuRewardsTemplate::Build(GameObject& root) {
    constexpr float TileSize = 156;
    const auto tileSprite = [](Color color) {
        return MakeSprite({.corners = theme::ButtonCorner, .top = theme::Lighter(color, 0.45f), .bottom = color});
    };
    auto& slot = root.Add<CHyperloopMenuRewardsTemplate>();
    const auto tile = kit::Node(root).Size(TileSize, TileSize).At(anchor::Center).Paint(theme::White);
    slot.rewardBgMi = root.Add<CMultiImage>(std::vector{tileSprite(theme::Sky), tileSprite(theme::Sand)});
    slot.glowObject = kit::Rays(tile, TileSize, theme::White);
    slot.materialImage = tile.Icon("Icon", 108).At(anchor::Center, {0, 10});
    slot.questionMarkSprite = IconSprite({.emoji = "❓", .tint = theme::Navigate});
    slot.materialValue = tile.Label("Amount", theme::OnScene(theme::Heading)).Dock(anchor::Bottom, 44, Padding::All(4));

    const auto bonus = kit::Badge(tile, "Bonus", theme::Special, "HyperloopMenu.Bonus").At(anchor::Top, {0, 18});
    slot.bonusGraphics = bonus;
    slot.bonusGraphicsAnimation = bonus.Add<CTweener>(tweenAssets::Pulse(), false);
    return slot;
}

CHyperloopMenuRewards& CHyperloopMenuRewards::Build(GameObject& root, RectTransform& safeArea) {
    constexpr float WindowHeight = 236;
    auto& rewards = root.Add<CHyperloopMenuRewards>();
    rewards.safeAreaRectTransform = safeArea;
    // The offset is measured from the bottom edge. The window is 236 high, so its top starts a
    // further GapHuge below that edge and nothing of it shows until the lift rises.
    rewards.initialRewardsAnchoredPos = {0, -WindowHeight - theme::GapHuge};
    const auto lift =
        kit::Node(root).Fill().Box("Lift").Size(0, 0).At(anchor::BottomLeft, rewards.initialRewardsAnchoredPos);
    rewards.rewardsGraphicsRectTransform = lift;

    const auto window = lift.Box("Window").Size(MinRewardsViewWidth, WindowHeight).At(anchor::BottomLeft);
    window.Paint({.corners = Corners::Top(theme::CardCorner), .shadowColor = theme::Shadow, .shadowBlur = 16});
    window.Label("Title", theme::Strong.Left(), "HyperloopMenu.Rewards")
        .Dock(anchor::Top, 56, {.left = theme::GapLarge, .right = theme::GapLarge});
    rewards.windowRectTransform = window;
    return rewards;
}

void CHyperloopMenuRewards::AddPlace() {
    // Three materials and the bonus.
    constexpr float UsualPlaces = MaxTemplates + 1;
    // The left edge follows from how many places the list already holds, so repeated calls fill
    // the row from left to right. At the usual width of 220 the places start at 24, 244, 464 and
    // so on.
    const auto add = [this](std::vector<Ref<RectTransform>>& places, float width) {
        const float left = WindowPadding / 2 + width * static_cast<float>(places.size());
        places.push_back(
            kit::Node(windowRectTransform->Object()).Box("Place").Size(width, 188).At(anchor::BottomLeft, {left, 0}));
    };
    add(rewardsPositionsManager.normalPositions, TemplateWidth);
    // Four places share the smallest window: (770 - 48) / 4 = 180.5 each. They start at 24, 204.5,
    // 385 and 565.5 and end at 746, which leaves 24 free on the right as on the left.
    add(rewardsPositionsManager.extraPositions, (MinRewardsViewWidth - WindowPadding) / UsualPlaces);
}

} // namespace tramvik
