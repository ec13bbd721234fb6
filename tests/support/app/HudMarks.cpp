/*
 * Compares the main menu's buttons with newly built copies, to find marks that the game has failed
 * to update. Each copy is paired with the button on show, given its dependencies, woken and
 * initialised from the present data. After a short wait MarksOn puts both into words, and any
 * difference is reported. The copies live on a bench under the menu, which is destroyed once they
 * have been compared.
 */
#include "support/app/HudMarks.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "menus/shop/ShopMainMenuButton.h"
#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "support/app/Journey.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/VariableUIElement.h"
#include "ui/hud/statusbar/WarehouseHUD.h"
#include "ui/hud/tray/TrayIconLuckyWheel.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

namespace {

/// A button of the player's, and the same as a restart would build it.
struct STwins {
    std::string name;
    Ref<GameObject> shown;
    Ref<GameObject> fresh;
};

// Only builds the pairs. The copies have no data until FindStaleMarks has injected, woken and
// initialised them, in that order.
std::vector<STwins> BuildTwins(const Journey& game, kit::Node bench) {
    const CMainMenu& menu = game.Get<CMainMenu>();
    std::vector<STwins> twins;
    for (const auto& [id, build] : CMainMenuButtonRegistration::Builders()) {
        GameObject& shown = menu.ButtonRect(id).Object();
        const auto* place = shown.FindInParents<CVariableUIElement>(Inactive::Include);
        if (!place->Object().IsActiveInHierarchy()) {
            continue; // Its tutorial is still ahead.
        }
        // The copy's place gets the same mode mask and the current mode, because MarksOn asks the
        // place whether the button is visible.
        const auto freshPlace = bench.Box("Place").Column();
        freshPlace.Add<CVariableUIElement>(place->gameModeMask).OnGameModeChange(game.Mode());
        // A child named "Icon" tells a tile from a plain column; the builder must be given the
        // same kind of frame as the original had.
        const bool isTile = shown.FindChild("Icon") != nullptr;
        const auto fresh =
            isTile ? kit::SmallHudTile(freshPlace, "Tile", "📋", kit::Literal("")) : freshPlace.Column("Tile", 0);
        build(fresh);
        twins.push_back({shown.Name(), shown, fresh.Object()});
    }
    const auto add = [&](auto& shown, kit::Node fresh) {
        twins.push_back({shown.Object().Name(), shown.Object(), fresh.Object()});
    };
    // These three are looked up directly and must exist below the menu, though they may be
    // inactive.
    add(*menu.Object().FindInChildren<CShopMainMenuButton>(Inactive::Include),
        kit::IconButton(bench, "Shop", kit::Role::Spend, "🛒", 80));
    add(*menu.Object().FindInChildren<CWarehouseHUD>(Inactive::Include), bench.Part<CWarehouseHUD>("Warehouse"));
    add(*menu.Object().FindInChildren<CTrayIconLuckyWheel>(Inactive::Include),
        bench.Part<CTrayIconLuckyWheel>("Wheel"));
    return twins;
}

// The shop is the last resort because its copy is a bare icon button, to which the component is
// added only here. Another kind of button needs a branch of its own, or it would be made a shop
// button.
void Init(const Journey& game, GameObject& fresh) {
    if (auto* tile = fresh.Find<IMainMenuButton>()) {
        tile->Init();
    } else if (auto* warehouse = fresh.Find<CWarehouseHUD>()) {
        warehouse->Init();
    } else if (auto* wheel = fresh.Find<CTrayIconLuckyWheel>()) {
        wheel->Init();
    } else {
        fresh.Add<CShopMainMenuButton>().Init(game.Get<CMenuManagerGlobal>(), game.Get<CMainMenu>(), game.Managers());
    }
}

} // namespace

std::string MarksOn(const GameObject& button) {
    const auto* place = button.FindInParents<CVariableUIElement>(Inactive::Include);
    if (!button.IsActiveSelf() || (place && !place->IsVisible())) {
        return "hidden";
    }
    std::vector<std::string> marks;
    for (const CUiMarker* marker : button.FindAllInChildren<CUiMarker>()) {
        const GameObject& dot = *marker->Object().FindChild("Dot");
        // Urgency is read from the dot's colour, so it depends on the theme's Danger being used
        // for urgent dots.
        const bool isUrgent = dot.Get<Image>().GetShape()->top == theme::Danger;
        marks.push_back(Format("{0}{1}", isUrgent ? "urgent " : "", dot.FindChild("Count")->Get<Label>().Text()));
    }
    // Sorted, so that the same marks found in another order give the same text: "2" and "urgent 1"
    // become "2 and urgent 1" either way.
    std::ranges::sort(marks);
    return marks.empty() ? "unmarked" : Join(" and ", marks);
}

std::string FindStaleMarks(Journey& game) {
    constexpr float Moment = 0.1f;
    CMainMenu& menu = game.Get<CMainMenu>();
    // Out of sight, but awake.
    const auto bench = kit::Node(menu.Object()).Box("FreshButtons").Hidden();
    bench.Add<CanvasGroup>().SetShown(false);
    // Kept to learn after the wait whether the bench still exists.
    const Ref<GameObject> benchObject = bench.Object();
    const std::vector<STwins> twins = BuildTwins(game, bench);
    // Injected before waking, so that the components have their dependencies when they first run.
    Container::Of(menu.Object().GetScene())->InjectTree(bench);
    bench.Object().SetActive(true);
    for (const STwins& each : twins) {
        Init(game, *each.fresh);
    }
    game.Wait(Moment);

    std::vector<std::string> stale;
    if (!benchObject) {
        return {}; // The game has loaded anew.
    }
    for (const auto& [name, shown, fresh] : twins) {
        // A shown button without a mark whose copy has an urgent 1 gives "... is unmarked, but
        // urgent 1 is due".
        if (const std::string is = MarksOn(*shown), due = MarksOn(*fresh); is != due) {
            stale.push_back(Format("{0} is {1}, but {2} is due", name, is, due));
        }
    }
    // If the bench stayed, the next call's search below the menu could come upon these copies
    // instead of the real buttons.
    benchObject->Destroy();
    return Join(", ", stale);
}

} // namespace tramvik
