#include "core/screens/TitlePicture.h"

#include "art/buildings/BuildingFamilies.h"
#include "art/buildings/BuildingModels.h"
#include "art/kit/Kit.h"
#include "art/models/MeshBuilder.h"
#include "art/models/Props.h"
#include "art/pictures/Posters.h"
#include "art/vehicles/VehicleModels.h"
#include "core/screens/UiScaleImageToFullscreen.h"
#include "platform/render/Display.h"
#include "platform/text/Font.h"

namespace tramvik {

namespace {

constexpr Int2 IslandPixels{1280, 720};
constexpr Int2 CloudPixels{1024, 512};
constexpr float TitleVehicleScale = 0.42f;

void AddTitleBuilding(MeshBuilder& mesh, Vec2 at, const BuildingLook& look, Vec2 footprint, int stage) {
    const auto lot = mesh.At({at.x, 0.05f, at.y});
    mesh.Append(*BuildingModels::Generate(look, footprint, stage).mesh);
}

void AddTitleVehicle(MeshBuilder& mesh, Vec3 at, float yaw, const VehicleModel& model) {
    const auto pose = mesh.At(at, yaw, TitleVehicleScale);
    mesh.Append(*model.whole);
}

void AddTitleVehicle(MeshBuilder& mesh, Vec3 at, float yaw, VehicleFamily family, Color color) {
    AddTitleVehicle(mesh, at, yaw, VehicleModels::Generate({.family = family, .color = color}, 2));
}

void AddIslandGround(MeshBuilder& mesh) {
    mesh.Box({0, -2, -2.5f}, {32, 1.5f, 27}, palette::Water);
    mesh.Box({0, -0.6f, 0.4f}, {30.6f, 0.4f, 20.2f}, palette::Sand);
    mesh.Box({0, -0.3f, 0.6f}, {29.6f, 0.3f, 19}, palette::Grass);

    mesh.Patch({0, 0.03f, -3.6f}, {29.6f, 2.4f}, palette::Asphalt);
    mesh.Row(15, {-14, 0.06f, -3.6f}, {14, 0.06f, -3.6f}, [&] { mesh.Patch({}, {0.9f, 0.12f}, palette::White); });
    mesh.Row(40, {-14.4f, 0, -7}, {14.4f, 0, -7}, [&] { mesh.Box({}, {0.3f, 0.06f, 1.3f}, palette::Brown); });
    for (const float z : {-7.38f, -6.62f}) {
        mesh.Box({0, 0.06f, z}, {29.6f, 0.08f, 0.1f}, palette::Rock);
    }
    for (int i = 0; i < 7; ++i) {
        const float x = -13.2f + 4.4f * static_cast<float>(i);
        props::Pine(mesh, {x + 1.2f, 0, 9.2f}, 2.4f);
        props::Bush(mesh, {x, 0, -5.6f}, 0.45f);
    }
    for (const Vec2& at :
         {Vec2(13.6f, -1), Vec2(13.2f, 1.6f), Vec2(13.8f, 4.2f), Vec2(13.4f, 7), Vec2(-13.8f, -1.2f)}) {
        props::Tree(mesh, {at.x, 0, at.y}, 2.2f);
    }
}

MeshPtr BuildIsland() {
    MeshBuilder mesh;
    AddIslandGround(mesh);
    AddTitleBuilding(mesh, {-10.5f, 5}, {buildings::Works, palette::Brick, palette::Slate}, {7, 6}, 4);
    AddTitleBuilding(mesh, {-4.4f, 6}, {buildings::Apartments, palette::Cream, palette::Teal}, {4, 4}, 4);
    AddTitleBuilding(mesh, {0.2f, 6}, {buildings::Skyscraper, palette::Sky, palette::White}, {4, 4}, 2);
    AddTitleBuilding(mesh, {4.8f, 6}, {buildings::RoundTower, palette::White, palette::Teal}, {4, 4}, 1);
    AddTitleBuilding(mesh, {9.6f, 6}, {buildings::Hotel, palette::Sand, palette::Red}, {4, 4}, 2);
    AddTitleBuilding(mesh, {-9.6f, -0.3f}, {buildings::Yard, palette::Concrete, palette::Orange}, {5, 3}, 3);
    AddTitleBuilding(mesh, {-4.4f, 0.4f}, {buildings::Shop, palette::Yellow, palette::Red}, {4, 4}, 2);
    AddTitleBuilding(mesh, {0.2f, 0.4f}, {buildings::Park, palette::White, palette::Pink}, {4, 4}, 4);
    AddTitleBuilding(mesh, {4.8f, 0.4f}, {buildings::House, palette::Cream, palette::Red}, {4, 4}, 3);
    AddTitleBuilding(mesh, {9.6f, 0.4f}, {buildings::Villa, palette::White, palette::Navy}, {4, 4}, 3);

    AddTitleVehicle(mesh, {8, 0.14f, -7}, 90, VehicleFamily::Steam, palette::Red);
    for (int wagon = 1; wagon <= 3; ++wagon) {
        AddTitleVehicle(mesh, {7.3f - 3.6f * static_cast<float>(wagon), 0.14f, -7}, 90, VehicleModels::Wagon(wagon));
    }
    AddTitleVehicle(mesh, {-9, 0.05f, -4.2f}, 90, VehicleFamily::CabOver, palette::Yellow);
    AddTitleVehicle(mesh, {11, 0.05f, -3}, -90, VehicleFamily::Bus, palette::Blue);
    AddTitleVehicle(mesh, {-3, -0.5f, -12.8f}, 90, VehicleFamily::Freighter, palette::Red);
    AddTitleVehicle(mesh, {10, -0.5f, -13}, -70, VehicleFamily::Yacht, palette::White);
    AddTitleVehicle(mesh, {-15, 7.5f, -9}, 70, VehicleFamily::Airliner, palette::Blue);
    return mesh.Build();
}

MeshPtr BuildClouds() {
    MeshBuilder mesh;
    for (const Vec3& cloud : {Vec3(-44, 17, 4.5f), Vec3(-27, 22, 2.6f), Vec3(41, 19, 5), Vec3(46, -3, 3),
                              Vec3(-42, -12, 3.4f), Vec3(36, -20, 2.6f)}) {
        props::Cloud(mesh, {cloud.x, cloud.y, 0}, cloud.z);
    }
    return mesh.Build();
}

const SpritePtr& TitleIsland() {
    static const SpritePtr island = PaintScene(BuildIsland(), IslandPixels, {.yaw = -32, .pitch = 27});
    return island;
}

const SpritePtr& TitleClouds() {
    static const SpritePtr clouds = PaintScene(BuildClouds(), CloudPixels, {.yaw = 0, .pitch = 20});
    return clouds;
}

/// Painting takes a moment, which is wasted where nothing is drawn.
bool IsTitleSeen() {
    return Display::Mode() != DisplayMode::Headless;
}

} // namespace

void PrepareTitle() {
    TitleIsland();
    TitleClouds();
    Font::Default().Face(FontWeight::Bold);
    Font::Default().Face(FontWeight::ExtraBold);
    Font::EmojiFace();
}

void BuildTitleSky(kit::Node screen) {
    const auto sky =
        screen.Box("Sky")
            .Fill()
            .Paint(Shape{.top = theme::Lighter(theme::Navigate, 0.15f), .bottom = theme::Lighter(theme::Sky, 0.45f)})
            .Solid();
    if (IsTitleSeen()) {
        sky.Icon("Clouds", 0, TitleClouds()).At(anchor::Center).Add<CUiScaleImageToFullscreen>();
    }
}

kit::Node BuildTitlePicture(kit::Node screen) {
    const auto picture = screen.Box("TitlePicture").Fill();
    if (IsTitleSeen()) {
        picture.Icon("Island", 0, TitleIsland()).Size(Vec2(IslandPixels)).At(anchor::Center, {0, -20});
    }
    const TextStyle logo = theme::OnScene(theme::Type(136, FontWeight::ExtraBold, theme::White));
    picture.Label("Logo", logo, "Game.Title").Size(1000, 200).At(anchor::Top, {0, -16});
    return picture;
}

kit::Node BuildTitleFooter(kit::Node screen) {
    const auto footer = screen.Column("Footer", theme::GapSmall).Size(960, 108).At(anchor::Bottom, {0, 48});
    footer.Label("Status", theme::Heading);
    kit::ProgressBar(footer, "Progress", theme::Confirm, 44);
    return footer;
}

} // namespace tramvik
