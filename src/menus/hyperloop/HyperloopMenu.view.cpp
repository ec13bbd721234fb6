/*
 * Builds the hyperloop window as a tree of nodes and hands the menu references to the parts that
 * it drives later. The static registration ties the city menu id to a template that calls Build,
 * so nothing else here has to create the menu. Build paints the station, then lays the sign, the
 * track row, the rewards and the doors over it in that order. It connects no player data: the
 * managers and controllers are parameters of Construct, and the scene is complete without them.
 */
#include "menus/hyperloop/HyperloopMenu.h"

#include "art/kit/Kit.h"
#include "menus/hyperloop/HyperloopMenuRequirements.h"
#include "menus/hyperloop/HyperloopMenuRewards.h"
#include "menus/hyperloop/HyperloopMenuScenery.h"
#include "menus/hyperloop/HyperloopMenuStateInformation.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/Graphic.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/safearea/UiSafeArea.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

namespace {

const CMenuRegistration hyperloopMenu(ECityMenuId::Hyperloop,
                                      Template<CHyperloopMenu>("Hyperloop", &CHyperloopMenu::Build));

// The width and height of the whole window; the station fills the body that the kit leaves inside
// it.
constexpr Vec2 HyperloopWindowSize{1760, 900};
// Used both for the painted floor and for the bottom inset of the track row, so that what stands
// on the track stays above the floor when this changes.
constexpr float StationFloorHeight = 268;

void PaintStation(kit::Node station) {
    station.Paint({.corners = theme::CardCorner, .top = theme::Sky, .bottom = theme::Lighter(theme::Sky, 0.8f)});
    const auto tube = station.Box("Tube").Dock(anchor::Top, 200, {.top = 150}).Paint(theme::White.WithAlpha(0.4f));
    // One loop draws both edges of the tube: a strip 10 high docked to its top, and another to its
    // bottom.
    for (const Vec2& side : {anchor::Top, anchor::Bottom}) {
        tube.Box("Rail").Dock(side, 10).Paint(theme::White.WithAlpha(0.7f));
    }

    const auto floor = station.Box("Floor").Dock(anchor::Bottom, StationFloorHeight);
    floor.Paint({.top = theme::Track, .bottom = theme::Disabled});
    floor.Box("Edge").Dock(anchor::Top, 12).Paint(theme::Sand);
    // The rewards hide each prop whole or not at all, however many they are.
    for (const auto& [picture, place] : {std::pair("🪴", Vec2(420, 90)),
                                         {"🧳", {650, 50}},
                                         {"🪴", {880, 90}},
                                         {"📦", {1330, 70}},
                                         {"📦", {1440, 30}}}) {
        floor.Icon("Prop", 130, picture).At(anchor::BottomLeft, place);
    }
}

kit::Node BuildCapsule(kit::Node parent) {
    const auto capsule = parent.Box("Capsule").Grow();
    capsule.Paint({.corners = Corners(48, 48, 170, 110),
                   .top = theme::White,
                   .bottom = theme::Panel,
                   .lipHeight = 18,
                   .lipColor = theme::Navigate,
                   .shadowColor = theme::Shadow,
                   .shadowOffset = {0, -8},
                   .shadowBlur = 20});
    capsule.Box("Windscreen")
        .Size(44, 132)
        .At(anchor::Right, {-14, -24})
        .Paint({.corners = Corners(12, 12, 44, 16), .top = theme::HeaderTop, .bottom = theme::Sky});
    return capsule;
}

} // namespace

CHyperloopMenu& CHyperloopMenu::Build(GameObject& root) {
    auto& menu = root.Add<CHyperloopMenu>();
    // Belongs to the root rather than to the window, so it covers the full area around the window
    // as well.
    menu.raycastBlocker = kit::Node(root).Box("Blocker").Fill().Solid();
    const auto window = kit::Window(root, "Generic.Hyperloop", HyperloopWindowSize);
    menu.UseWindow(window);
    menu.windowRaycaster = window.root.Add<GraphicRaycaster>();
    menu.completedHyperloopsText = window.extras.Label("DesignInfo", theme::OnColor(theme::Caption)).Hidden();
    menu.hintButton = window.extras.Part<CHintButton>("Help", ECustomPlayerData::HyperloopHintSeen);

    const auto station = window.body.Box("Station").Grow().Clip(theme::CardCorner);
    PaintStation(station);
    menu.menuTitle = station.Part<CHyperloopMenuTitle>("Sign");

    const auto track = station.Row("Track", theme::GapLarge);
    // The insets run left, right, top, bottom, as the last one is the floor's height plus a small
    // gap.
    track.Fill({theme::GapLarge, theme::GapLarge, theme::GapHuge, StationFloorHeight + theme::GapSmall});
    menu.businessMan = CHyperloopMenuBusinessMan::Build(track.Box("BusinessMan"));
    const auto capsule = BuildCapsule(track);
    // The windscreen takes the last 58 units of the capsule, 44 of width and 14 of inset, so a
    // right inset of 56 keeps the order just about clear of it.
    menu.requirements = capsule.Part<CHyperloopMenuRequirements>("Order").Fill({.right = 56});
    menu.requirementsTitle = capsule.Part<CHyperloopMenuRequirementsTitle>("OrderTitle").At(anchor::Top, {-20, 26});
    menu.stateInformation = CHyperloopMenuStateInformation::Build(track.Box("State"));

    // Holds nothing visible. The rewards get its rectangle to measure how much width the screen
    // really offers, which decides whether they use their narrow layout.
    const auto safeArea = kit::Node(root).Box("SafeArea").Fill();
    safeArea.Add<CUiSafeArea>();
    menu.rewards = station.Part<CHyperloopMenuRewards>("Rewards", safeArea.GetRectTransform());
    // Stays the last part added to the station, so that the doors can close over the sign, the
    // track and the rewards.
    menu.doorsAnimation = station.Part<CHyperloopDoorsAnimation>("Doors");
    return menu;
}

} // namespace tramvik
