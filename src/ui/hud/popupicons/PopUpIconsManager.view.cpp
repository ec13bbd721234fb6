/*
 * Lays out the pop-up icons on a layer of their own, at the bottom corners inside the safe area.
 * Each icon gets a hidden likeness of a main menu button, the id of that button and a visual on
 * which particles land. Build leaves the menu and city references empty; Construct supplies them.
 */
#include "ui/hud/popupicons/PopUpIconsManager.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/scenes/CanvasOrder.h"
#include "platform/base/Format.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/hud/mainmenu/HudScale.h"
#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/safearea/UiSafeArea.h"

namespace tramvik {

CPopUpIconsManager& CPopUpIconsManager::Build(GameObject& root) {
    constexpr float Margin = theme::GapLarge;
    constexpr float TilePitch = 160;
    auto& manager = root.Add<CPopUpIconsManager>();
    MakeScreenLayer(root, canvasOrder::Toasts);
    // The icons are for show, so taps pass through to whatever lies below.
    root.Add<CanvasGroup>().SetBlocksRaycasts(false);
    const auto safeArea = kit::Node(root).Box("SafeArea").Fill();
    safeArea.Add<CUiSafeArea>();
    const auto buttons = safeArea.Box("Buttons").Fill();
    buttons.Add<CHudScale>();

    const auto add = [&](EPopUpIconType type, Vec2 corner, Vec2 offset) {
        manager.icons[type] =
            buttons.Part<CPopUpIcon>(Format("{0}PopUp", type), type).Size(144, 148).At(corner, offset);
    };
    // Offsets count in tile pitches from the margin, which leaves the corner place free: screws
    // stand 160 further in than the margin and dispatchers 320. The buildings mirror this from the
    // right edge with a negative offset.
    add(EPopUpIconType::Screws, anchor::BottomLeft, {Margin + TilePitch, Margin});
    add(EPopUpIconType::Dispatchers, anchor::BottomLeft, {Margin + 2 * TilePitch, Margin});
    add(EPopUpIconType::Buildings, anchor::BottomRight, {-Margin - TilePitch, Margin});
    return manager;
}

CPopUpIcon& CPopUpIcon::Build(GameObject& root, EPopUpIconType type) {
    auto& popUp = root.Add<CPopUpIcon>();
    // Hiding applies to this child and not to the root, so the component's own object stays active
    // for its routines while nothing is shown.
    const auto icon = kit::Node(root).Box("Icon").Fill().Hidden();
    const auto tile = type == EPopUpIconType::Screws ? kit::HudTile(icon, "Tile", "🚚", "MainMenu.Vehicles")
                      : type == EPopUpIconType::Dispatchers
                          ? kit::HudTile(icon, "Tile", "🧑‍✈️", "MainMenu.Dispatchers")
                          : kit::HudTile(icon, "Tile", "🏗️", "MainMenu.Build");
    popUp.icon = icon;
    popUp.likeness = tile.At(anchor::Center).Add<CanvasGroup>();
    popUp.original = type == EPopUpIconType::Screws        ? EMainMenuButton::Vehicles
                     : type == EPopUpIconType::Dispatchers ? EMainMenuButton::Dispatchers
                                                           : EMainMenuButton::Buildings;
    if (type == EPopUpIconType::Screws) {
        // The counter hangs on the icon and not on the tile, so it stays visible when LateUpdate
        // makes the likeness transparent. The building visual sits on the tile itself, which is
        // thus the target of its picture.
        popUp.valueVisual = icon.Part<CPopUpIconValueVisualScrew>("Screws").At(anchor::Top, {0, 76});
    } else {
        popUp.valueVisual = tile.Add<CPopUpIconValueVisualBuilding>();
    }
    return popUp;
}

CPopUpIconValueVisualScrew& CPopUpIconValueVisualScrew::Build(GameObject& root) {
    auto& visual = root.Add<CPopUpIconValueVisualScrew>();
    const auto pill = kit::Pill(root, "Counter");
    visual.icon = pill["Icon"];
    visual.text = pill["Text"];
    return visual;
}

} // namespace tramvik
