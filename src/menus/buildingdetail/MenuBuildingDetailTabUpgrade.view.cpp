#include "menus/buildingdetail/MenuBuildingDetailTabUpgrade.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "menus/weekend/UiWeekendMiniBoost.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/text/Label.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/guidance/GoToButton.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

CMenuBuildingDetailTabUpgradeRewardRow& CMenuBuildingDetailTabUpgradeRewardRow::Build(GameObject& root) {
    auto& reward = root.Add<CMenuBuildingDetailTabUpgradeRewardRow>();
    const auto row = kit::Node(root).Row(theme::GapSmall).Pad(12, 0).Height(68).Paint(theme::Panel, theme::InsetCorner);
    reward.icon = row.Icon("Icon", 48);
    const auto words = row.Column("Words", 0).Align(anchor::Left).Grow();
    reward.label = words.Label("Name", theme::SmallStrong.Left().Wrapped());
    reward.incomePerHour = words.Label("Period", theme::Caption.Left());
    reward.currentRewardText = row.Label("Now", theme::Heading);
    reward.arrowIcon = row.Icon("Arrow", 28, Symbol::Right).Tint(theme::SoftInk);
    reward.nextLevelRewardText = row.Label("Then", theme::Heading.Colored(theme::Confirm));
    return reward;
}

CMenuBuildingDetailTabUpgrade& CMenuBuildingDetailTabUpgrade::Build(GameObject& root) {
    constexpr int MostRequirements = 8;
    auto& tab = root.Add<CMenuBuildingDetailTabUpgrade>();
    const auto page = kit::Node(root).Row(theme::GapLarge);
    tab.BuildSummary(kit::Card(page, "Summary").Grow(3));

    const auto card = kit::Card(page, "Needs").Grow(5);
    tab.requirementsTitle = card.Label("Title", theme::Heading.Left());
    const auto list = kit::ScrollList(card, "Requirements", AxisY, theme::GapSmall);
    for (int i = 1; i <= MostRequirements; ++i) {
        tab.requirementRows.push_back(
            list.content.Part<CMenuBuildingDetailRequirementsRow>(Format("Requirement{0}", i)).Hidden());
    }
    const auto done = list.view.Column("FullyUpgraded", theme::Gap).Fill().Align(anchor::Center);
    done.Icon("Icon", theme::IconHuge, "🏆");
    tab.fullyUpgradedText = done.Label("Text", theme::Heading);
    tab.fullyUpgradedGraphics = done;
    tab.BuildActions(card.Row("Actions", theme::Gap));
    return tab;
}

void CMenuBuildingDetailTabUpgrade::BuildSummary(kit::Node column) {
    constexpr int MostRewards = 4;
    column.Column(12).Pad(theme::GapLarge);
    const auto growth = kit::CardArt(column, theme::Sky, 244).Row(0).Align(anchor::Center);
    buildingIconBase = growth.Icon("First", 160);
    arrowIcon = growth.Icon("Arrow", 48, Symbol::Right).Tint(theme::Navigate);
    buildingIconFinal = growth.Icon("Last", 240);

    const auto levels = column.Row("Levels", theme::Gap);
    fillLine = kit::ProgressBar(levels, "Progress", theme::Navigate).Grow();
    maxLevel = levels.Label("Max", theme::SmallStrong);
    for (int i = 1; i <= MostRewards; ++i) {
        rewardRows.push_back(column.Part<CMenuBuildingDetailTabUpgradeRewardRow>(Format("Reward{0}", i)).Hidden());
    }
    buildingsPermitBonus =
        column.Part<CUiWeekendMiniBoostValue>("WeekendBonus", EWeekendEventBonus::HigherBuildingsInConstructionLimit,
                                              "BuildingDetail.Tab.Upgrade.WeekendBuilders");
}

void CMenuBuildingDetailTabUpgrade::BuildActions(kit::Node row) {
    using Tab = CMenuBuildingDetailTabUpgrade;
    const auto speedup = row.Part<CPriceButton>("SpeedUp", kit::Role::Spend, kit::Words("Generic.SpeedUp")).Grow();
    speedupButton = OnTap(speedup, Bind(this, &Tab::OnSpeedup));
    hardCurrencyConfirm = speedup.Part<CUiHardCurrencyConfirmOverlay>("Confirmation");

    const auto upgrade = kit::Button(row, "Upgrade", kit::Role::Confirm, "BuildingDetail.Tab.Upgrade").Grow();
    upgradeButton = OnTap(upgrade, Bind(this, &Tab::OnUpgrade));
    upgrade.Add<DeliberateTaps>();
    const auto time = kit::Chip(upgrade, "Duration", theme::HudPill);
    time.Icon("Clock", theme::IconSmall, "⏱️");
    upgradeDuration = time.Label("Time", theme::OnColor(theme::Strong));
    weekendMiniEventTextColor =
        time.Add<CUiWeekendMiniBoostTextColor>(EWeekendEventBonus::FasterBuildingUpgrade, upgradeDuration);

    const auto running = row.Column("Running", 4).Align(anchor::Center).Grow();
    running.Label("Caption", theme::Caption, "BuildingDetail.Tab.Upgrade.Running");
    const auto bar = kit::ProgressBar(running, "Countdown", theme::Confirm, 44);
    countdownWrapper = running;
    fillBar = CUiSlider(bar);
    countdown = CUiText(bar["Text"]);

    claimUpgradeButton = OnTap(kit::Button(row, "Claim", kit::Role::Confirm, "BuildingDetail.Tab.Upgrade.Claim").Grow(),
                               Bind(this, &Tab::OnClaim));

    const auto limit =
        row.Row("BuilderLimit", theme::Gap).Pad(theme::Gap, 12).Grow().Paint(theme::Sand, theme::ButtonCorner);
    limit.Icon("Icon", theme::IconMedium, "👷");
    maxBuilderLimitText = limit.Label("Text", theme::SmallStrong.Left().Wrapped()).Grow();
    builderGoTo = limit.Part<CGoToButton>("GoTo");
    maxBuilderLimitGraphics = limit;
}

} // namespace tramvik
