/*
 * Builds the factory hall from plain boxes and icons and hands the moving or recoloured parts to
 * the scene's fields. Many parts are painted white here, since Dress gives them the colours and
 * pictures of the kind of factory later. Parts that move sit inside a fixed parent, because Pose
 * overwrites their own position or angle on each run.
 */
#include "menus/factory/FactoryProductionScene.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"

namespace tramvik {

CFactoryProductionScene& CFactoryProductionScene::Build(GameObject& root) {
    constexpr float FloorHeight = 132;
    constexpr int WindowCount = 6;
    constexpr int RollerCount = 14;
    // PoseBelt spaces the goods by their number, so more of them stand closer together and take
    // more beats to cross.
    constexpr int GoodsCount = 8;
    constexpr int PuffCount = 3;
    auto& scene = root.Add<CFactoryProductionScene>();
    const auto hall = kit::Node(root).Fill().Clip(theme::CardCorner);
    scene.wall = hall.Box("Wall").Fill().Paint(theme::White, theme::CardCorner);
    const auto windows = hall.Row("Windows", theme::GapHuge).Dock(anchor::Top, 100, {40, 40, 24, 0});
    for (int i = 0; i < WindowCount; ++i) {
        windows.Box("Window").Grow().Paint(theme::White.WithAlpha(0.4f), theme::InsetCorner);
    }
    hall.Box("Floor").Dock(anchor::Bottom, FloorHeight).Paint(theme::HeaderBottom, theme::CardCorner);
    // Lies over the top 32 of the floor, from 100 to 132, in the same colour but without rounded
    // corners, which gives the hall a straight floor edge.
    hall.Box("Skirting").Dock(anchor::Bottom, 32, {.bottom = FloorHeight - 32}).Paint(theme::HeaderBottom);
    for (const Vec2& corner : {anchor::BottomLeft, anchor::BottomRight}) {
        const auto shelf = hall.Box("Shelf").Size(170, 14).At(corner, {0, FloorHeight + 120}).Paint(theme::SoftInk);
        scene.props.push_back(shelf.Icon("Prop", 110).At(anchor::Bottom, {0, 8}));
    }

    const auto belt = hall.Box("Belt").Dock(anchor::Bottom, 40, {.bottom = FloorHeight}).Paint(theme::Ink);
    scene.belt = belt;
    const auto axles = belt.Row("Rollers", 0).Fill();
    for (int i = 0; i < RollerCount; ++i) {
        // The row lays out the axles and the icon turns within its axle, so the rotation does not
        // disturb the spacing.
        scene.rollers.push_back(axles.Box("Axle").Grow().Icon("Roller", 32, "⚙️"));
    }
    // No horizontal place is given here; PoseBelt sets it once a recipe runs.
    for (int i = 0; i < GoodsCount; ++i) {
        scene.goods.push_back(belt.Icon("Good", 64).At(anchor::Top));
    }

    const auto machine = hall.Box("Machine").Size(250, 210).At(anchor::Bottom, {0, FloorHeight});
    const auto chimney =
        machine.Box("Chimney").Size(52, 60).At(anchor::Top, {60, 36}).Paint(theme::SoftInk, theme::GapSmall);
    for (int i = 0; i < PuffCount; ++i) {
        scene.puffs.push_back(chimney.Icon("Puff", theme::IconMedium).At(anchor::Center));
    }
    scene.lamp = machine.Box("Lamp").Size(44, 52).At(anchor::Top, {-60, 28}).Paint(theme::White, theme::Round);
    scene.casing.push_back(
        machine.Box("Gantry").Size(520, 22).At(anchor::Top, {0, -12}).Paint(theme::White, theme::Round));
    // The order matters: Pose takes the first tool as the left one and the last as the right one.
    // At 205 from the middle, a mount of 80 spans 165 to 245, clear of the casing, which ends at
    // 125, and under the gantry, which ends at 260.
    for (const float x : {-205.f, 205.f}) {
        machine.Box("Rod").Size(10, 50).At(anchor::Top, {x, -34}).Paint(theme::SoftInk);
        // The mount holds the place and the tool sits at its centre, because PoseTool writes
        // offsets that start from zero.
        scene.tools.push_back(
            machine.Box("Mount").Size(80, 80).At(anchor::Top, {x, -36}).Icon("Tool", 80).At(anchor::Center));
    }
    scene.casing.push_back(machine.Box("Casing").Fill().Paint(theme::White, theme::CardCorner));
    scene.core =
        machine.Box("Hatch").Size(170, 140).At(anchor::Center).Paint(theme::Ink, theme::CardCorner).Icon("Core", 104);
    return scene;
}

} // namespace tramvik
