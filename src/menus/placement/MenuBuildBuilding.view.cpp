/*
 * Registers the placement menu and builds its widgets: an information panel for editing, a hint
 * for viewing, a close button and the floating actions. Build stores the parts that change later
 * in the menu's fields, and the menu's other methods use these without checking them. The panels
 * begin out of sight, to be brought in by the menu's ChangeState.
 */
#include "menus/placement/MenuBuildBuilding.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/menus/transitions/MenuStrategyBlend.h"
#include "menus/buildings/BuildingItemStatRow.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/safearea/UiSafeArea.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

// Being at namespace scope, it is constructed during static initialisation and ties the menu's id
// to Build.
const CMenuRegistration buildBuildingMenu(ECityMenuId::BuildBuilding,
                                          Template<CMenuBuildBuilding>("Placement", &CMenuBuildBuilding::Build));

CMenuBuildBuilding& CMenuBuildBuilding::Build(GameObject& root) {
    constexpr float Margin = theme::GapLarge;
    auto& menu = root.Add<CMenuBuildBuilding>();
    root.Add<CanvasGroup>();
    menu.AddStrategy(CMenuStrategyBlend(CMenuStrategyBlend::QuickSpeed));
    // Panels and the close button go inside the safe area. The floating tab hangs from the full
    // screen node instead, and confines itself to the rectangle of its parent.
    const auto screen = kit::Node(root).Fill();
    const auto safe = screen.Box("SafeArea").Fill();
    safe.Add<CUiSafeArea>();

    // Position and visibility must agree with the panel's initial isActive of false: it waits at
    // HiddenY, inactive. The first matching state then slides it up from there.
    const auto addPanel = [&](const char* name, EBuildBuildingState state, Vec2 corner, float x) {
        const auto panel = kit::Card(safe, name).Row(theme::GapLarge).Pad(theme::GapLarge, theme::Gap);
        menu.statePanels.push_back(
            panel.At(corner, {x, CMenuBuildBuildingState::HiddenY}).Add<CMenuBuildBuildingState>(state));
        return panel.Hidden();
    };
    const auto info = addPanel("Info", EBuildBuildingState::Edit, anchor::BottomLeft, Margin);
    menu.infoPanel = info;
    menu.icon = info.Icon("Picture", theme::IconHuge);
    const auto facts = info.Column("Facts", theme::GapSmall).Align(anchor::Left).MinWidth(240);
    menu.label = facts.Label("Name", theme::Heading.Left());
    // These two rewards get a row. UpdateInfo ignores any other, so a new kind of reward has to be
    // added here to be seen.
    for (const EBuildingReward reward : {EBuildingReward::Population, EBuildingReward::PostalPackage}) {
        const auto row =
            kit::Amount(facts, Format("{0}", reward), SBuildingRewardVisual::Of(reward).picture).Align(anchor::Left);
        menu.rows[reward] = {row["Text"], row.Label("Bonus", theme::Strong.Colored(theme::Confirm))};
    }
    // The id is just a starting value, which ChangeState replaces to suit the building.
    menu.hintButton = info.Part<CHintButton>("Help", ECustomPlayerData::CityBuildingHintSeen);
    menu.hintButton->AddListener(Bind(&menu, &CMenuBuildBuilding::ShowHelp));

    const auto hint = addPanel("Hint", EBuildBuildingState::View, anchor::Bottom, 0);
    hint.Icon("Icon", theme::IconMedium, "👆");
    hint.Label("Text", theme::Strong, "BuildBuildingMenu.View");

    const auto close =
        kit::IconButton(safe, "Close", kit::Role::Danger, Symbol::Close, 96).At(anchor::TopRight, {-Margin, -Margin});
    // The wrapper remembers the button's role at this moment, so unblocking it later brings back
    // Danger.
    menu.buttonClose =
        CMenuBuildBuildingFloatingTabButton(OnTap(close, Bind(&menu, &CMenuBuildBuilding::OnButtonClose)));
    menu.floatingTab = screen.Part<CMenuBuildBuildingFloatingTab>("Actions", menu);
    return menu;
}

} // namespace tramvik
