/*
 * Builds the reward strip, a title over a sideways scrolling grid, and the cell that its layout
 * creates for an entry. Each Build fills the fields that the logic of its class works on.
 */
#include "menus/passes/buy/BuyTransportPassRewards.h"

#include "art/kit/Kit.h"
#include "ui/widgets/effects/ScrollRectWithNotify.h"

namespace tramvik {

CBuyTransportPassRewards& CBuyTransportPassRewards::Build(GameObject& root) {
    auto& rewards = root.Add<CBuyTransportPassRewards>();
    const kit::Node card(root);
    card.Column(theme::GapSmall).Pad(0, theme::Gap).Paint(theme::Card, theme::CardCorner);
    rewards.title = card.Label("Title", theme::SmallStrong.Colored(theme::SoftInk), "BuyPassMenu.AllRewards");
    const auto list = kit::ScrollArea(card, "Items", AxisX);
    // The cells touch, without spacing; the divider inside a cell is what separates it from the
    // next.
    list.content.Grid(CBuyTransportPassReward::Size, 0);
    kit::TuckScrollbar(list);
    rewards.dragNotifier = list.view.Add<CScrollRectWithNotify>();
    rewards.rewardsLayout = list.view.Add<CBuyTransportPassRewardsLayout>();
    rewards.rewardsLayout->pooledObjectTemplates = {
        Template<CBuyTransportPassReward>("Reward", &CBuyTransportPassReward::Build)};
    return rewards;
}

CBuyTransportPassReward& CBuyTransportPassReward::Build(GameObject& root) {
    constexpr float PictureArea = 140;
    auto& reward = root.Add<CBuyTransportPassReward>();
    const kit::Node cell(root);
    cell.Size(Size);
    // The picture area of 140 and the label of 48 leave 8 of the cell's 196 free between them.
    reward.image = cell.Box("Picture").Dock(anchor::Top, PictureArea).Icon("Icon", PictureArea).At(anchor::Center);
    reward.text = cell.Label("Amount", theme::Strong).Dock(anchor::Bottom, 48);
    // With 24 taken off at both ends, the line is 148 high.
    reward.divider = cell.Box("Divider").Paint(theme::Track).Dock(anchor::Right, 2, {.top = 24, .bottom = 24});
    return reward;
}

} // namespace tramvik
