#include "menus/roads/BuildRoadMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/menus/StockMenuParts.h"
#include "engine/menus/transitions/MenuStrategyBlend.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/safearea/UiSafeArea.h"

namespace tramvik {

const CMenuRegistration buildRoadMenu(ECityMenuId::BuildRoads,
                                      Template<CBuildRoadMenu>("RoadMenu", &CBuildRoadMenu::Build));

CBuildRoadMenu& CBuildRoadMenu::Build(GameObject& root) {
    auto& menu = root.Add<CBuildRoadMenu>();
    root.Add<CanvasGroup>();
    menu.AddStrategy(CMenuStrategyBlend(CMenuStrategyBlend::QuickSpeed));
    const auto safe = kit::Node(root).Fill().Box("SafeArea").Fill();
    safe.Add<CUiSafeArea>();

    const auto hints = safe.Column("Hints", theme::Gap).At(anchor::Top, {0, -theme::GapLarge});
    const auto addHint = [&](const char* name, const kit::Words& words) {
        const auto hint = hints.Row(name, 0)
                              .Pad(theme::GapHuge, theme::Gap)
                              .Align(anchor::Center)
                              .Paint(theme::HudPill, theme::Round);
        hint.Label("Text", theme::OnColor(theme::Strong), words);
        return hint;
    };
    menu.labelInfo = addHint("Info", {})["Text"];
    menu.tutorialPanels[EBuilRoadTutorialState::Building] =
        addHint("DrawStep", "City.BuildRoadMenu.Tutorial.Building").Hidden();
    menu.tutorialPanels[EBuilRoadTutorialState::Done] =
        addHint("AcceptStep", "City.BuildRoadMenu.Tutorial.Done").Hidden();

    const auto bar =
        safe.Row("Tools", theme::Gap).Pad(theme::GapLarge, theme::Gap).At(anchor::Bottom, {0, theme::GapLarge});
    bar.Paint(theme::Panel, theme::WindowCorner).Solid();
    // The tutorial disables these, which the end of a transition would undo.
    const auto control = [](kit::Node button, const Action<>& action) {
        button.Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
        return OnTap(button, action);
    };
    for (const ERoadBuilderState state : {ERoadBuilderState::Building, ERoadBuilderState::Destroying}) {
        const auto tab = kit::Tab(bar, Format("{0}", state), Format("City.BuildRoadMenu.{0}", state));
        tab.Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
        tab.Get<Button>().OnClick.AddListener(Bind(&menu, [&menu, state] { menu.OnTabClick(state); }));
        menu.tabs.push_back({state, tab});
    }
    bar.Box("Gap").Width(theme::GapLarge);
    menu.undoButton = control(kit::Button(bar, "Undo", kit::Role::Navigate, "City.BuildRoadMenu.Undo"),
                              Bind(&menu, &CBuildRoadMenu::OnUndoButtonClick));
    menu.cancelButton = control(kit::IconButton(bar, "Cancel", kit::Role::Danger, Symbol::Close, theme::ButtonHeight),
                                Bind(&menu, [&menu] { menu.OnCancelButtonClick(); }));
    menu.acceptButton = control(kit::IconButton(bar, "Accept", kit::Role::Confirm, Symbol::Check, theme::ButtonHeight),
                                Bind(&menu, &CBuildRoadMenu::OnAcceptButtonClick));
    return menu;
}

} // namespace tramvik
