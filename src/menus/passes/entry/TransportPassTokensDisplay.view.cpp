#include "menus/passes/entry/TransportPassTokensDisplay.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Slider.h"
#include "ui/widgets/effects/ConstantHeightImage.h"
#include "ui/widgets/prices/CurrencyIcon.h"

namespace tramvik {

CTransportPassTokensDisplay& CTransportPassTokensDisplay::Build(GameObject& root) {
    auto& display = root.Add<CTransportPassTokensDisplay>();
    display.BuildParts({});
    display.icon->Object().Add<CCurrencyIcon>();
    return display;
}

void CTransportPassTokensDisplay::BuildParts(const Picture& tokens) {
    constexpr float BarWidth = 220;
    constexpr float GoalSize = 56;
    const kit::Node row(Object());
    row.Row(theme::GapSmall).Hug();
    row.Add<CanvasGroup>();
    icon = row.Icon("Icon", theme::IconMedium, tokens);
    const auto bar = kit::HudBar(row, "Progress").Width(BarWidth);
    slider = bar;
    text = bar["Text"];

    const auto goal = row.Box("Goal").Size(GoalSize, GoalSize);
    const auto tier = goal.Box("NextTier").Fill().Paint(theme::Spend, theme::InsetCorner);
    nextTierCG = tier.Add<CanvasGroup>();
    nextTierText = tier.Label("Tier", theme::OnColor(theme::Strong)).Fill();
    finishFlag = goal.Icon("Finish", GoalSize, "🏁").Fill().Add<CanvasGroup>();
    infinityReward = goal.Icon("NextExtraReward", GoalSize).At(anchor::Center).Add<CConstantHeightImage>();
}

} // namespace tramvik
