#include "ui/hud/mainmenu/MainMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/guidance/TutorialStateBasedItem.h"
#include "ui/hud/mainmenu/HudScale.h"
#include "ui/hud/mainmenu/MainMenuColumn.h"
#include "ui/hud/mainmenu/MenuUnderlay.h"
#include "ui/hud/mainmenu/TileName.h"
#include "ui/hud/mainmenu/VariableUIElement.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/hud/popupicons/PopUpIconsManager.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/hud/statusbar/StatusBar.h"
#include "ui/hud/tray/TrayIconBar.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/safearea/UiSafeArea.h"
#include "ui/widgets/tooltips/UiTooltipWithGoto.h"

#include <algorithm>

namespace tramvik {

namespace {

struct SMainMenuTile {
    EMainMenuButton id;
    const char* name;
    /// Without one, its feature fills an empty column.
    std::string_view picture;
    EGameMode modes = EGameMode::City | EGameMode::World;
    STutorialThresholds shownFrom{};
    /// For a plain tile, which needs no class of its own.
    std::optional<EGlobalMenuId> plainMenu{};
};

const SMainMenuTile& MainMenuTile(EMainMenuButton id) {
    using enum EMainMenuButton;
    constexpr EGameMode InCity = EGameMode::City;
    constexpr EGameMode InBoth = EGameMode::City | EGameMode::World;
    // clang-format off
    static const SMainMenuTile tiles[] = {
        // id                 name              picture modes   shown from                               plain menu
        {Dispatchers,         "Dispatchers",    "🧑‍✈️",   InBoth, {}},
        {Announcements,       "News",           "📰",   InBoth, {ETutorialState::Done}},
        {TransportPass,       "TransportPass",  "",     InBoth, {}},
        {Buildings,           "Build",          "🏗️",   InCity, {}},
        {League,              "League",         "🏆",   InBoth, {}},
        {LiveEvent,           "LiveEvent",      "🎪",   InBoth, {}},
        {WeekendMiniEvent,    "Weekend",        "🎉",   InBoth, {}},
        {StoryProgression,    "Story",          "📖",   InBoth, {}},
        {StandaloneMiniGames, "MiniGame",       "🤝",   InBoth, {}},
        {Contracts,           "Contracts",      "📋",   InBoth, {ETutorialState::FirstContractClaimed}},
        {Vehicles,            "Vehicles",       "🚚",   InBoth, {ETutorialState::TrainClaimed}},
        {World,               "World",          "🌍",   InCity, {}},
        {Settings,            "Settings",       "⚙️",   InBoth, {},                                     EGlobalMenuId::Settings},
    };
    // clang-format on
    return *std::ranges::find(tiles, id, &SMainMenuTile::id);
}

} // namespace

CMainMenu& CMainMenu::Build(GameObject& root) {
    using enum EMainMenuButton;
    constexpr float Margin = theme::GapLarge;
    constexpr float UnderStatusBar = 128;
    constexpr float OverBottomRow = Margin + theme::HudTile.y + theme::Gap;

    MakeScreenLayer(root, canvasOrder::MainMenu);
    auto& menu = root.Add<CMainMenu>();
    const kit::Node screen(root);
    const auto hud = screen.Box("Hud").Fill();
    menu.canvas = hud.Add<Canvas>();
    menu.mainMenuCg = hud.Add<CanvasGroup>();
    menu.ButtonsLayout = hud.Add<CMainMenuButtonsLayout>();
    const auto safeArea = hud.Box("SafeArea").Fill();
    safeArea.Add<CUiSafeArea>();
    const auto buttons = safeArea.Box("Buttons").Fill();
    buttons.Add<CHudScale>();

    const auto tiles = buttons.Box("Tiles").Fill();

    const auto addGroup = [&](EMainMenuButtons group, const char* name, Vec2 hideDirection) {
        const auto layer = (group == EMainMenuButtons::TopButtons ? buttons : tiles).Box(name).Fill();
        menu.ButtonsLayout->AddGroup(group, layer, hideDirection);
        return layer;
    };
    const auto addRow = [&](kit::Node row, std::initializer_list<EMainMenuButton> ids) {
        for (const EMainMenuButton id : ids) {
            menu.BuildButton(id, row, ETileSize::Large);
        }
    };
    const auto addColumn = [&](kit::Node place, std::initializer_list<EMainMenuButton> ids) -> CMainMenuColumn& {
        auto& column = place.Column(0).Add<CMainMenuColumn>(OverBottomRow);
        for (const EMainMenuButton id : ids) {
            menu.BuildButton(id, place, ETileSize::Small);
            column.AddTile(menu.ButtonRect(id).Object());
        }
        return *menu.columns.emplace_back(column);
    };

    const auto top = addGroup(EMainMenuButtons::TopButtons, "TopButtons", {0, 1});
    MakeScreenLayer(top, canvasOrder::StatusBar);
    menu.StatusBar = top.Part<CStatusBar>("StatusBar");
    menu.CurrenciesSidebar = screen.Part<CCurrenciesSidebar>("CurrenciesSidebar");
    menu.PopUpIconsManager = screen.Part<CPopUpIconsManager>("PopUpIcons");
    menu.ParticlesManager = screen.Part<CParticlesManager>("Particles");
    menu.FactoryParticlesManager = screen.Part<CParticlesManager>("FactoryParticles");

    const auto left = addGroup(EMainMenuButtons::LeftButtons, "LeftButtons", {-2, 0});
    addColumn(left.Box("Column").At(anchor::TopLeft, {Margin, -UnderStatusBar}),
              {StoryProgression, TransportPass, League, LiveEvent, WeekendMiniEvent, StandaloneMiniGames});

    const auto right = addGroup(EMainMenuButtons::RightButtons, "RightButtons", {1.5f, 0});
    auto& rightColumn =
        addColumn(right.Box("Column").At(anchor::TopRight, {-Margin, -UnderStatusBar}), {Settings, Announcements});

    const auto bottom = addGroup(EMainMenuButtons::BottomButtons, "BottomButtons", {0, -1});
    addRow(bottom.Row("Company", theme::Gap).At(anchor::BottomLeft, {Margin, Margin}),
           {Contracts, Vehicles, Dispatchers});
    addRow(bottom.Row("Places", theme::Gap).At(anchor::BottomRight, {-Margin, Margin}), {Buildings, World});

    const auto tray = addGroup(EMainMenuButtons::TrayIcons, "TrayIcons", {1.5f, 0}).Part<CTrayIconBar>("Tray");
    menu.ButtonsLayout->TrayIconBar = tray.At(anchor::TopRight, {-Margin, 0});
    rightColumn.SetFooter(tray);

    menu.MarkerManager = screen.Box("Markers").Fill().Hidden().Add<CUiMarkerManager>();
    menu.MenuUnderlay = screen.Part<CMenuUnderlay>("MenuUnderlay");
    menu.MenuUnderlay->FadeOutBehindMenus(tiles.Add<CanvasGroup>());
    menu.TooltipWithGoTo = screen.Part<CUiTooltipWithGoto>("TooltipWithGoTo");
    menu.InputBlocker = screen.Part<CUiInputBlocker>("InputBlocker");
    return menu;
}

void CMainMenu::BuildButton(EMainMenuButton id, GameObject& group, ETileSize size) {
    const SMainMenuTile& row = MainMenuTile(id);
    const bool isSmall = size == ETileSize::Small;
    constexpr float TileGap = 12;
    // The place follows the game mode and the tutorial; the tile in it is its feature's to show and hide.
    const auto place = kit::Node(group).Box(Format("{0}Place", row.name), kit::Stretch::None).Column(TileGap);
    place.Add<CVariableUIElement>(row.modes);
    place.Add<CTutorialStateBasedItemSetActive>(row.shownFrom);
    const std::string name = Format("{0}Hud", row.name);
    const std::string caption = Format("MainMenu.{0}", row.name);
    const auto tile = row.picture.empty() ? place.Column(name, TileGap)
                      : isSmall           ? kit::SmallHudTile(place, name, row.picture, caption)
                                          : kit::HudTile(place, name, row.picture, caption);
    if (!row.picture.empty()) {
        tile.Add<CUiButtonSound>();
    }
    if (isSmall) {
        // In a column the place holds the gap under its tile, so that a hidden tile leaves none.
        place.Box("End", kit::Stretch::None);
    }
    if (isSmall && !row.picture.empty()) {
        CTileName::AddTo(tile, caption);
    }
    buttons[id] = tile;

    const auto& builders = CMainMenuButtonRegistration::Builders();
    if (const auto builder = builders.find(id); builder != builders.end()) {
        builder->second(tile);
    } else if (id != EMainMenuButton::World && !(row.plainMenu && CMenuRegistration::Exists(*row.plainMenu))) {
        tile.Hidden();
    }
}

} // namespace tramvik
