#include "art/sites/SiteStarts.h"

#include "art/models/Ways.h"
#include "art/sites/SiteFamilies.h"
#include "art/sites/SiteParts.h"

namespace tramvik::buildings {

using namespace palette;

namespace {

constexpr Color Sludge = Color::Hex(0x7A6A3A);
constexpr Color Soot = Color::Hex(0x40403F);

/// Draws the first places of a list, fewer at each later stage.
template <std::size_t Count>
void ForRemaining(const BuildingLot& lot, const Vec4 (&places)[Count], FunctionRef<void(Vec3, float)> draw) {
    const int left = lot.Count(static_cast<int>(Count), 1);
    for (int i = 0; i < left; ++i) {
        draw(Vec3(places[i]), places[i].w);
    }
}

void AddSign(BuildingLot& lot, Vec3 at) {
    const auto frame = lot.mesh.At(at, 20);
    lot.mesh.Mirrored([&] { lot.mesh.Cylinder({0.5f, 0, 0}, 0.05f, 1.3f, Wood, 4); });
    lot.mesh.Box({0, 0.55f, -0.03f}, {1.5f, 0.75f, 0.06f}, White);
    lot.mesh.Panel({0, 0.62f, -0.07f}, {1.36f, 0.4f}, lot.accent);
    lot.mesh.Panel({-0.3f, 1.08f, -0.07f}, {0.7f, 0.1f}, Charcoal);
    lot.mesh.Panel({-0.25f, 0.68f, -0.08f}, {0.6f, 0.26f}, lot.wall);
}

void AddDigger(MeshBuilder& mesh, Vec3 at, float yaw, Color color = Yellow) {
    const auto frame = mesh.At(at, yaw, 1.1f);
    mesh.Mirrored([&] { mesh.Box({0.24f, 0, 0}, {0.16f, 0.2f, 0.8f}, Charcoal); });
    mesh.Box({0, 0.22f, 0.1f}, {0.5f, 0.3f, 0.6f}, color);
    mesh.Box({-0.1f, 0.5f, -0.02f}, {0.28f, 0.28f, 0.32f}, Glass);
    mesh.Rod({0.14f, 0.4f, -0.2f}, {0.14f, 0.95f, -0.75f}, 0.06f, color);
    mesh.Rod({0.14f, 0.95f, -0.75f}, {0.14f, 0.3f, -1.15f}, 0.05f, color);
    mesh.Taper({0.14f, 0.1f, -1.1f}, {0.24f, 0.22f, 0.14f}, {0.3f, 0.26f}, Slate);
}

void AddBarrier(MeshBuilder& mesh, Vec3 at, float yaw = 0) {
    const auto frame = mesh.At(at, yaw);
    mesh.Mirrored([&] { mesh.Cylinder({0.42f, 0, 0}, 0.04f, 0.42f, Slate, 4); });
    mesh.Box({0, 0.24f, 0}, {1, 0.17f, 0.05f}, White);
    mesh.Row(3, {-0.34f, 0.24f, 0}, {0.34f, 0.24f, 0}, [&] { mesh.Box({}, {0.17f, 0.175f, 0.06f}, Red); });
    mesh.Ball({0.42f, 0.47f, 0}, 0.06f, Paint::Glow(Orange), 5);
}

void AddDeadTree(MeshBuilder& mesh, Vec3 at, float height) {
    const auto frame = mesh.At(at, at.x * 211, height);
    mesh.Rod({}, {0.04f, 0.7f, 0}, 0.05f, Brown);
    mesh.Rod({0.02f, 0.4f, 0}, {0.3f, 0.85f, 0.1f}, 0.03f, Brown);
    mesh.Rod({0.03f, 0.55f, 0}, {-0.25f, 0.95f, -0.05f}, 0.03f, Brown);
    mesh.Rod({0.04f, 0.65f, 0}, {0.08f, 1.05f, 0.1f}, 0.03f, Brown);
}

/// A yard of bare soil with tyre tracks, a heap and a digger.
void AddSoil(BuildingLot& lot, Color soil = Soil) {
    AddGround(lot, soil);
    lot.mesh.Row(2, {-0.3f, 0.035f, -2.1f}, {0.1f, 0.035f, -2.1f},
                 [&] { lot.mesh.Patch({}, {0.12f, 1.6f}, soil.Shaded(0.85f)); });
}

void AddFlames(MeshBuilder& mesh, Vec3 at, float size) {
    const auto frame = mesh.At(at, at.x * 77, size);
    mesh.Cone({}, 0.34f, 0.95f, Paint::Glow(Orange), 5);
    mesh.Cone({0.24f, 0, 0.1f}, 0.22f, 0.6f, Paint::Glow(Yellow), 5);
    mesh.Cone({-0.2f, 0, -0.12f}, 0.2f, 0.7f, Paint::Glow(Red), 5);
}

void AddBankQuays(BuildingLot& lot) {
    lot.mesh.Mirrored([&] { lot.mesh.Box({WayEnd, Riverbed, 0}, {0.9f, 0.02f - Riverbed, 1.4f}, Stone); });
}

} // namespace

void BlockedWay(BuildingLot& lot) {
    AddWay(lot);
    props::Heap(lot.mesh, {0, 0, 1.9f}, {4.4f, 2.4f, 1.8f}, Stone);
    props::Heap(lot.mesh, {0.1f, 0, 0.8f}, {3, 1.2f, 2.2f}, Rock);
    constexpr Vec4 boulders[] = {{0.4f, 0, -0.1f, 0.8f},  {-0.7f, 0, 0, 0.65f},  {1.5f, 0, 0.1f, 0.5f},
                                 {-1.5f, 0, 0.2f, 0.45f}, {0, 0.6f, 0.7f, 0.6f}, {-0.1f, 0, -0.8f, 0.36f},
                                 {0.9f, 0, -0.9f, 0.3f}};
    ForRemaining(lot, boulders,
                 [&](Vec3 at, float radius) { props::Rock(lot.mesh, at, radius, radius > 0.6f ? Rock : Stone); });
    props::Logs(lot.mesh, {-1.3f, 0.4f, 0.9f}, {1.2f, 0.4f, 0.4f});
    lot.mesh.Mirrored([&] {
        AddBarrier(lot.mesh, {2.3f, 0, 0}, 90);
        props::Pine(lot.mesh, {2.8f, 0, 1.9f}, 1.7f);
    });
    AddDigger(lot.mesh, {-2.4f, 0, -1.3f}, 200);
}

void WornWay(BuildingLot& lot) {
    AddWay(lot);
    constexpr Vec4 holes[] = {{0.2f, 0.05f, 0.1f, 0.36f},
                              {-1.2f, 0.05f, -0.2f, 0.3f},
                              {1.5f, 0.05f, 0.2f, 0.26f},
                              {-0.5f, 0.05f, 0.3f, 0.2f}};
    ForRemaining(lot, holes, [&](Vec3 at, float radius) {
        lot.mesh.Cylinder(at - Vec3(0, 0.05f, 0), radius, 0.06f, Soil, 7);
        lot.mesh.Cylinder(at - Vec3(0, 0.05f, 0), radius * 0.65f, 0.075f, Sludge, 6);
    });
    lot.mesh.Mirrored([&] { AddBarrier(lot.mesh, {2.1f, 0, 0}, 90); });
    AddSoil(lot);
    props::Heap(lot.mesh, {1.9f, 0, 1.7f}, {1.5f, 0.8f, 1.1f}, Stone);
    props::Heap(lot.mesh, {-0.2f, 0, 1.9f}, {1.2f, 0.6f, 1}, Asphalt);
    AddDigger(lot.mesh, {-2, 0, 1.7f}, 150);
    AddSign(lot, {-2.2f, 0, -1.6f});
}

void OpenWay(BuildingLot& lot) {
    AddWay(lot);
    props::Tree(lot.mesh, {-2.4f, 0, 1.6f}, 1.5f);
    props::Tree(lot.mesh, {0.6f, 0, 2.1f}, 1.7f);
    props::Pine(lot.mesh, {2, 0, 1.4f}, 1.6f);
    props::Rock(lot.mesh, {-0.7f, 0, 1.7f}, 0.4f);
    props::Bush(lot.mesh, {1, 0, -1.3f}, 0.3f);
}

void OpenRoadToHill(BuildingLot& lot) {
    AddWay(lot, {0, 0, -2.6f}, {0, 0, HillFootZ});
    props::Rock(lot.mesh, {-1.4f, 0, -0.9f}, 0.7f);
    props::Rock(lot.mesh, {1.6f, 0, -0.7f}, 0.9f, Stone);
}

void EmptyBeach(BuildingLot& lot) {
    AddQuay(lot, Sand);
    lot.mesh.Mirrored([&] { props::Palm(lot.mesh, {2.7f, 0, 2}, 1.9f); });
}

void FallenBridge(BuildingLot& lot) {
    AddBankQuays(lot);
    const auto stump = [&](float side) {
        const auto frame = lot.mesh.At({1.75f * side, -0.16f, 0}, side > 0 ? 0 : 180);
        lot.mesh.Box({0.2f, 0, 0}, {1.3f, 0.17f, WayWidth + 0.3f}, Concrete);
        lot.mesh.Patch({0.25f, 0.2f, 0}, {1.1f, WayWidth * 0.9f}, IsRailway(lot) ? Soil : Asphalt);
        lot.mesh.Row(3, {-0.5f, 0.05f, -0.35f}, {-0.5f, 0.05f, 0.35f},
                     [&] { lot.mesh.Rod({}, {-0.3f, 0.06f, 0}, 0.02f, Brown); });
    };
    stump(1);
    stump(-1);
    if (lot.stage < 2) {
        const auto span = lot.mesh.Turned({-0.25f, -0.5f, 0}, {0, 0.2f, 1}, 24);
        lot.mesh.Box({0, 0, 0}, {2, 0.16f, WayWidth + 0.2f}, Concrete);
        lot.mesh.Patch({0, 0.18f, 0}, {1.9f, WayWidth * 0.9f}, IsRailway(lot) ? Soil : Asphalt);
        lot.mesh.Row(2, {0, 0.1f, -0.62f}, {0, 0.1f, 0.62f}, [&] {
            lot.mesh.Rod({-0.9f, 0.45f, 0}, {0.7f, 0.5f, 0}, 0.05f, lot.wall);
            lot.mesh.Row(3, {-0.8f, 0, 0}, {0.7f, 0, 0}, [&] { lot.mesh.Rod({}, {0.1f, 0.5f, 0}, 0.04f, lot.wall); });
        });
    }
    lot.mesh.Row(2, {1.2f, 0, -0.62f}, {1.2f, 0, 0.62f}, [&] {
        lot.mesh.Rod({0, 0, 0}, {0.15f, 1.5f, 0}, 0.09f, lot.wall);
        lot.mesh.Rod({0.15f, 1.5f, 0}, {1.6f, 0.05f, 0}, 0.04f, lot.wall);
    });
    lot.mesh.Mirrored([&] { AddBarrier(lot.mesh, {2.4f, 0.02f, 0}, 90); });
    AddSign(lot, {2.8f, 0, -1.7f});
    props::Logs(lot.mesh, {-2.8f, 0, 1.5f}, {0.9f, 0.4f, 1.3f}, lot.wall);
}

void BridgeStumps(BuildingLot& lot) {
    AddBankQuays(lot);
    lot.mesh.Mirrored([&] {
        lot.mesh.Taper({1.3f, Riverbed, 0}, {0.5f, 0.95f, 1.4f}, {0.36f, 1.2f}, Concrete);
        lot.mesh.Row(4, {1.3f, -0.05f, -0.45f}, {1.3f, -0.05f, 0.45f},
                     [&] { lot.mesh.Rod({}, {0, 0.4f, 0}, 0.02f, Brown); });
        AddBarrier(lot.mesh, {2.3f, 0.02f, 0}, 90);
    });
    // A barge with the first girders.
    {
        const auto barge = lot.mesh.At({0, WaterLevel - 0.1f, -1.3f}, 80);
        lot.mesh.Box({}, {1, 0.28f, 2}, Slate);
        lot.mesh.Box({0, 0.28f, 0.3f}, {0.7f, 0.2f, 1.1f}, lot.wall);
        props::Crane(lot.mesh, {0, 0.28f, -0.7f}, 2.2f, 1.3f);
    }
    AddSign(lot, {2.8f, 0, -1.5f});
}

void FouledWater(BuildingLot& lot) {
    const float film = WaterLevel + 0.03f;
    const int left = lot.Count(5, 1);
    constexpr Vec4 slicks[] = {
        {0, 0, 0.2f, 1.5f}, {0.2f, 0, -1.9f, 1.4f}, {-0.1f, 0, 2, 1.3f}, {0.7f, 0, -0.9f, 1}, {-0.7f, 0, 1.1f, 1}};
    for (int i = 0; i < left; ++i) {
        lot.mesh.Cylinder({slicks[i].x, film - 0.03f, slicks[i].z}, slicks[i].w, 0.03f + 0.004f * static_cast<float>(i),
                          i % 2 ? Sludge.Shaded(1.12f) : Sludge, 9);
    }
    lot.mesh.Mirrored([&] {
        AddDeadTree(lot.mesh, {2.8f, 0, 1.7f}, 1.6f);
        lot.mesh.Box({2.9f, 0, 0}, {1.2f, 0.9f, 1.1f}, lot.accent == Green ? Grey : Slate);
        lot.mesh.Rod({2.5f, 0.25f, 0}, {1.5f, 0.05f, 0}, 0.24f, Grey, 8);
        lot.mesh.Rod({1.5f, 0.05f, 0}, {1.25f, WaterLevel, 0}, 0.17f, Sludge, 6);
    });
    constexpr Vec4 litter[] = {{-0.5f, 0, -0.6f, 0.5f},
                               {0.6f, 0, 0.5f, 0.4f},
                               {0.3f, 0, -2, 0.5f},
                               {-0.3f, 0, 1.6f, 0.4f},
                               {0.8f, 0, 1.8f, 0.45f}};
    ForRemaining(lot, litter, [&](Vec3 at, float size) {
        const auto floating = lot.mesh.Turned(at + Vec3(0, film + 0.1f, 0), {1, 0, 0.4f}, 75);
        props::Barrel(lot.mesh, {}, size, size > 0.42f ? Red : Yellow);
    });
    AddSign(lot, {2.7f, 0, -2});
}

void Derailment(BuildingLot& lot) {
    AddWay(lot, {-WayEnd, 0, 0}, {-0.7f, 0, 0});
    AddWay(lot, {0.9f, 0, 0}, {WayEnd, 0, 0});
    props::Heap(lot.mesh, {0, 0, 0}, {1.7f, 0.25f, 1.1f}, Soil);
    lot.mesh.Rod({-0.8f, 0.04f, 0.1f}, {0.4f, 0.5f, 0.5f}, 0.03f, Charcoal);
    lot.mesh.Rod({-0.8f, 0.04f, -0.1f}, {0.5f, 0.1f, -0.7f}, 0.03f, Charcoal);
    const int left = lot.Count(4, 1);
    const auto wagon = [&](Vec3 at, float yaw, float roll, Color color) {
        const auto place = lot.mesh.At(at, yaw);
        const auto rolled = lot.mesh.Turned({}, {0, 0, 1}, roll);
        const auto scaled = lot.mesh.At({}, 0, 0.2f);
        lot.mesh.Append(*VehicleModels::Wagon(color == Blue ? 3 : 2).whole);
    };
    {
        const auto rolled = lot.mesh.Turned({0.9f, 0.15f, -1}, {1, 0, 0.5f}, 18);
        AddVehicle(lot, {.family = VehicleFamily::Diesel, .color = lot.wall}, {}, 125, 0.22f);
    }
    if (left > 1) {
        wagon({-0.9f, 0.3f, -0.9f}, 60, 80, Blue);
    }
    if (left > 2) {
        wagon({-2, 0.1f, 0.5f}, 110, 12, Red);
    }
    if (left > 3) {
        props::Heap(lot.mesh, {-1, 0, -1.8f}, {1.4f, 0.5f, 1}, Charcoal);
        wagon({-0.6f, 0.35f, 1.4f}, 20, 95, Red);
    }
    lot.smoke.push_back({1, 0.9f, -1});
    props::Crane(lot.mesh, {2.6f, 0, 1.6f}, 3.2f, -2.4f);
    lot.mesh.Mirrored([&] { AddBarrier(lot.mesh, {2.4f, 0, -0.7f}, 60); });
}

void Pileup(BuildingLot& lot) {
    // On the road that winds round the hill.
    AddWay(lot, {0, 0, -2.6f}, {0, 0, HillFootZ});
    const int left = lot.Count(4, 1);
    {
        const auto rolled = lot.mesh.Turned({0.3f, 0.3f, -1}, {0.3f, 0, 1}, 82);
        AddVehicle(lot, {.family = VehicleFamily::CabOver, .color = Blue, .load = Load::Box}, {}, 70, 0.24f);
    }
    if (left > 1) {
        props::Car(lot.mesh, {-0.7f, 0.03f, -1.9f}, 0.8f, Red);
    }
    if (left > 2) {
        const auto skidded = lot.mesh.At({0.5f, 0.03f, -2.1f}, 125);
        props::Car(lot.mesh, {}, 0.8f, Yellow);
    }
    if (left > 3) {
        for (const float x : {-1.5f, -1.1f, 1.3f}) {
            props::Crate(lot.mesh, {x, 0, -0.9f - 0.3f * x}, 0.34f);
        }
    }
    props::Rock(lot.mesh, {-1.4f, 0, -0.9f}, 0.7f);
    props::Rock(lot.mesh, {1.6f, 0, -0.7f}, 0.9f, Stone);
    lot.smoke.push_back({0.9f, 0.6f, -1.1f});
    AddBarrier(lot.mesh, {0, 0, -2.8f});
    AddVehicle(lot, {.family = VehicleFamily::Bonnet, .color = Red, .load = Load::Siren}, {2, 0, -1.8f}, -60, 0.2f);
}

void BurningRig(BuildingLot& lot) {
    constexpr float DeckY = 1.15f;
    lot.mesh.Around(4, [&] { lot.mesh.Cylinder({1.6f, WaterLevel - 0.6f, 1.6f}, 0.3f, 2.2f, Soot); });
    lot.mesh.Cylinder({0.8f, WaterLevel, -1.8f}, 1.3f, 0.03f, Soot, 9);
    AddVehicle(lot, {.family = VehicleFamily::Tug, .color = Red}, {-3, WaterLevel, -2.2f}, 40, 0.13f);

    const auto tilted = lot.mesh.Turned({0, DeckY, 0}, {1, 0, 0.6f}, 7);
    lot.mesh.Box({}, {4.2f, 0.3f, 4}, Slate);
    lot.mesh.Box({-1.1f, 0.3f, -1}, {1.6f, 0.7f, 1.4f}, Soot);
    lot.mesh.Taper({-1.4f, 1, -1}, {0.9f, 0.5f, 1.3f}, {0.3f, 1}, Soot.Shaded(1.2f), {-0.2f, 0});
    constexpr Vec4 fires[] = {
        {0.7f, 0.3f, 0.3f, 1.5f}, {-0.9f, 1, -1, 1.1f}, {1.4f, 0.3f, -1.1f, 0.9f}, {-1.3f, 0.3f, 1.2f, 0.8f}};
    ForRemaining(lot, fires, [&](Vec3 at, float size) {
        AddFlames(lot.mesh, at, size);
        lot.smoke.push_back(at + Vec3(0, DeckY + 0.5f + 0.6f * size, 0));
    });
    const auto fallen = lot.mesh.Turned({0.6f, 0.3f, 0.8f}, {1, 0, 0}, 50);
    props::Lattice(lot.mesh, {}, 1.1f, 0.3f, 2.6f, Maroon);
}

void BurstReactor(BuildingLot& lot) {
    lot.Pave(Concrete);
    const auto tower = [&](Vec3 at) {
        lot.mesh.Lathe(at, {{1.15f, 0}, {0.75f, 1.6f}, {0.7f, 2.2f}, {0.82f, 2.9f}, {0.7f, 2.9f}, {0.6f, 2.3f}}, White,
                       14);
        lot.mesh.Lathe(at, {{0.765f, 2.5f}, {0.81f, 2.78f}}, Red, 14);
    };
    tower({-1.9f, 0, 1.3f});
    lot.smoke.push_back({-1.9f, 2.9f, 1.3f});
    // The reactor has lost its dome.
    lot.mesh.Lathe({1.2f, 0, 0.7f}, {{1.3f, 0}, {1.3f, 1}, {1.1f, 1.35f}, {0.85f, 1.1f}, {0.6f, 0.7f}}, Concrete, 9);
    lot.mesh.Cylinder({1.2f, 0, 0.7f}, 0.85f, 0.9f, Paint::Glow(Lime), 9);
    lot.mesh.Lathe({1.2f, 0, 0.7f}, {{1.32f, 0.45f}, {1.32f, 0.65f}}, Yellow, 9);
    {
        const auto shard = lot.mesh.Turned({2.5f, 0.1f, -0.8f}, {1, 0, 0.6f}, 40);
        lot.mesh.Dome({}, 0.8f, 0.5f, White, 7);
    }
    lot.smoke.push_back({1.2f, 1.3f, 0.7f});
    constexpr Vec4 pools[] = {{0.3f, 0, -1.2f, 0.75f},
                              {1.9f, 0, -1.6f, 0.55f},
                              {-1.1f, 0, -1.9f, 0.5f},
                              {-0.4f, 0, -0.4f, 0.4f},
                              {2.7f, 0, -2.1f, 0.4f}};
    ForRemaining(lot, pools, [&](Vec3 at, float radius) {
        lot.mesh.Cylinder(at, radius, BuildingLot::Ground + 0.04f, Paint::Glow(Lime), 9);
        props::Barrel(lot.mesh, at + Vec3(radius * 0.5f, 0.05f, 0.1f), 0.5f, Yellow);
    });
    lot.mesh.Mirrored([&] { AddBarrier(lot.mesh, {1.6f, 0.05f, -2.7f}); });
    AddBarrier(lot.mesh, {0, 0.05f, -2.7f});
}

void Rockslide(BuildingLot& lot) {
    Tunnel(lot);
    const auto foot = lot.mesh.At({0, 0, HillFootZ});
    constexpr Vec4 boulders[] = {{0.1f, 0, -0.7f, 0.8f},     {-0.9f, 0, -1, 0.6f},   {0.8f, 0, -1.3f, 0.6f},
                                 {-0.2f, 0.5f, -0.4f, 0.6f}, {0.2f, 0, -1.4f, 0.4f}, {-1.5f, 0, -1.1f, 0.4f},
                                 {1.6f, 0, -0.9f, 0.45f}};
    ForRemaining(lot, boulders,
                 [&](Vec3 at, float radius) { props::Rock(lot.mesh, at, radius, radius > 0.5f ? Rock : Stone); });
    props::Heap(lot.mesh, {0, 0, -0.3f}, {2.6f, 1.4f, 1.3f}, Stone);
    AddBarrier(lot.mesh, {0, 0, -1.75f});
    AddDigger(lot.mesh, {2, 0, -1.2f}, 40);
}

void Spill(BuildingLot& lot) {
    lot.Pave(Concrete);
    props::Tank(lot.mesh, {-2.2f, 0, 1.4f}, 0.8f, 1.6f, lot.accent);
    {
        const auto tipped = lot.mesh.Turned({0, 0.8f, 1.5f}, {0, 0, 1}, 78);
        props::Tank(lot.mesh, {}, 0.8f, 1.6f, lot.accent);
    }
    props::Lattice(lot.mesh, {2.5f, 0, 1.6f}, 0.8f, 0.5f, 2.2f, Grey);
    lot.mesh.Rod({-2.2f, 1.2f, 1}, {2.5f, 1.6f, 1.4f}, 0.08f, Red);
    constexpr Vec4 pools[] = {{-0.8f, 0, 0.1f, 1.3f},
                              {0.6f, 0, -0.9f, 1},
                              {-1.6f, 0, -1.5f, 0.7f},
                              {1.9f, 0, 0.2f, 0.6f},
                              {1.6f, 0, -2.1f, 0.5f}};
    ForRemaining(lot, pools, [&](Vec3 at, float radius) {
        const Color fluid = radius > 0.9f ? Lime : Purple;
        lot.mesh.Cylinder(at, radius, 0.09f + 0.01f * radius, fluid, 10);
        props::Barrel(lot.mesh, at + Vec3(0.2f, 0.05f, 0.2f), 0.45f, Yellow);
    });
    lot.smoke.push_back({-0.8f, 0.4f, 0.1f});
    lot.mesh.Mirrored([&] { AddBarrier(lot.mesh, {1.5f, 0.05f, -2.7f}); });
    AddVehicle(lot, {.family = VehicleFamily::Bonnet, .color = Red, .load = Load::Siren}, {2.7f, 0.05f, -1}, 200, 0.2f);
}

void Dump(BuildingLot& lot) {
    AddGround(lot, Soil.Shaded(0.8f));
    constexpr Vec4 heaps[] = {{0, 0, 0.3f, 1.7f},
                              {-1.7f, 0, 1.2f, 1.2f},
                              {1.8f, 0, 1.1f, 1.3f},
                              {1.6f, 0, -1.3f, 1},
                              {-1.6f, 0, -1.2f, 1.1f}};
    ForRemaining(lot, heaps, [&](Vec3 at, float size) {
        props::Heap(lot.mesh, at, {1.7f * size, 0.9f * size, 1.4f * size}, size > 1.2f ? Olive : Grey);
        props::Crate(lot.mesh, at + Vec3(0.5f * size, 0.3f * size, -0.3f), 0.4f, Red);
        props::Barrel(lot.mesh, at + Vec3(-0.6f * size, 0.2f, -0.5f * size), 0.5f, Blue);
        const auto tipped = lot.mesh.Turned(at + Vec3(0.1f, 0.62f * size, 0.1f), {1, 0, 0.5f}, 25);
        props::Car(lot.mesh, {}, 0.7f * size, size > 1.15f ? Terracotta : Teal);
    });
    lot.mesh.Mirrored([&] { AddDeadTree(lot.mesh, {2.9f, 0, 2.2f}, 1.5f); });
    AddSign(lot, {-2.6f, 0, -2});
    lot.smoke.push_back({0, 1.5f, 0.3f});
}

void StrandedWhale(BuildingLot& lot) {
    AddQuay(lot, Sand);
    {
        const auto lying = lot.mesh.Turned({0.2f, 0.42f, -0.6f}, {0, 1, 0}, 62);
        const auto sized = lot.mesh.At({}, 0, 1.25f);
        AddWhale(lot.mesh, lot.wall);
    }
    lot.mesh.Mirrored([&] {
        props::Palm(lot.mesh, {2.7f, 0, 2}, 1.9f);
        props::Barrel(lot.mesh, {1.9f, 0, -1.9f}, 0.45f, Blue);
    });
    if (lot.stage > 0) {
        // A trench lets the sea in to it.
        lot.mesh.Cylinder({0.2f, 0, -0.6f}, 1.35f, 0.065f, Water, 12);
        lot.mesh.Box({0.2f, -0.3f, -1.4f}, {0.9f, 0.365f, 0.9f}, Water);
    }
    // People keep it wet until help comes.
    for (const Vec3& at : {Vec3(-1.5f, 0, -1.5f), Vec3(1.4f, 0, 0.5f), Vec3(-0.7f, 0, 0.8f)}) {
        lot.mesh.Cylinder(at, 0.1f, 0.32f, at.x < -1 ? Red : at.x < 0 ? Yellow : Green, 5);
        lot.mesh.Ball(at + Vec3(0, 0.4f, 0), 0.09f, Cream, 5);
    }
    AddVehicle(lot, {.family = VehicleFamily::CabOver, .color = Blue, .load = Load::Crane}, {2.1f, 0.03f, 1}, -70,
               0.2f);
}

void Ruin(BuildingLot& lot) {
    AddGround(lot, Scrub);
    const Color old = Color::Lerp(lot.wall, Rock, 0.45f);
    const auto wallOf = [&](Vec3 at, float yaw, float length, float height) {
        const auto frame = lot.mesh.At(at, yaw);
        lot.mesh.Box({-length / 4, 0, 0}, {length / 2, height, 0.24f}, old);
        lot.mesh.Taper({length / 4, 0, 0}, {length / 2, height, 0.24f}, {0.05f, 0.24f}, old.Shaded(0.93f),
                       {-length / 4, 0});
        lot.mesh.Box({-length / 3, height * 0.35f, 0}, {0.3f, 0.4f, 0.26f}, Charcoal);
    };
    wallOf({0, 0, 1.5f}, 180, 3.6f, 1.7f);
    wallOf({-1.8f, 0, 0.3f}, 90, 2.4f, 1.3f);
    wallOf({1.8f, 0, 0.4f}, -90, 2, 0.9f);
    wallOf({-0.9f, 0, -1}, 0, 1.8f, 0.7f);
    for (const Vec4& stone : {Vec4(0.6f, 0, -0.7f, 0.4f), Vec4(1.3f, 0, -1.6f, 0.3f), Vec4(-0.3f, 0, 0.4f, 0.45f),
                              Vec4(2.5f, 0, -1.1f, 0.35f)}) {
        props::Rock(lot.mesh, stone, stone.w, old);
    }
    lot.mesh.Cylinder({0.5f, 0, 0.5f}, 0.18f, 1.1f, old, 7);
    props::Bush(lot.mesh, {-1.2f, 0, 0.8f}, 0.4f);
    props::Bush(lot.mesh, {1.3f, 0, 1.1f}, 0.3f);
    props::Tree(lot.mesh, {-2.8f, 0, 1.8f}, 1.7f);
    props::Tree(lot.mesh, {2.8f, 0, 2}, 1.4f);
    AddSign(lot, {-2.4f, 0, -2});
}

void RuinedMill(BuildingLot& lot) {
    AddGround(lot, Scrub);
    lot.mesh.Lathe({}, {{1.1f, 0}, {0.8f, 1.9f}}, Color::Lerp(lot.wall, Rock, 0.4f), 8);
    lot.mesh.Taper({0.1f, 1.9f, 0}, {1.3f, 0.4f, 1.2f}, {0.3f, 0.2f}, Brown, {0.3f, 0});
    const auto sail = [&](Vec3 at, float yaw, float pitch) {
        const auto place = lot.mesh.At(at, yaw);
        const auto leaning = lot.mesh.Turned({}, {1, 0, 0}, pitch);
        lot.mesh.Box({0, 0, 0.9f}, {0.09f, 0.08f, 2}, Brown);
        lot.mesh.Row(4, {0.25f, 0, 0.4f}, {0.25f, 0, 1.7f}, [&] { lot.mesh.Box({}, {0.4f, 0.04f, 0.06f}, Wood); });
    };
    sail({-1.6f, 0.05f, -1.9f}, 70, 0);
    sail({0.9f, 0.05f, -1.9f}, 150, -10);
    sail({0.2f, 1.9f, -1.1f}, 180, 70);
    props::Bush(lot.mesh, {1.5f, 0, 0.4f}, 0.4f);
    props::Bush(lot.mesh, {-1.4f, 0, 0.9f}, 0.5f);
    AddDeadTree(lot.mesh, {2.6f, 0, 1.7f}, 1.7f);
    AddSign(lot, {2.5f, 0, -1.9f});
}

void CropCircles(BuildingLot& lot) {
    AddGround(lot, Gold);
    lot.mesh.Row(11, {-3, 0.02f, 0}, {3, 0.02f, 0}, [&] { lot.mesh.Box({}, {0.3f, 0.12f, 4.7f}, Gold.Shaded(1.08f)); });
    const auto ring = [&](Vec3 at, float radius) {
        lot.mesh.Cylinder(at, radius, 0.17f, Soil.Shaded(1.15f), 18);
        lot.mesh.Cylinder(at, radius * 0.72f, 0.19f, Gold, 16);
        lot.mesh.Cylinder(at, radius * 0.4f, 0.21f, Soil.Shaded(1.15f), 12);
    };
    ring({0, 0, 0}, 1.5f);
    ring({2.2f, 0, 1.2f}, 0.6f);
    ring({-2.2f, 0, -1.2f}, 0.6f);
    ring({2, 0, -1.4f}, 0.42f);
    ring({-2, 0, 1.4f}, 0.42f);
    lot.mesh.Row(2, {-1.7f, 0.17f, -0.9f}, {1.7f, 0.17f, 0.9f},
                 [&] { lot.mesh.Patch({}, {0.7f, 0.16f}, Soil.Shaded(1.15f)); });
}

void Gusher(BuildingLot& lot) {
    AddGround(lot, Soil);
    props::Lattice(lot.mesh, {}, 1.5f, 0.35f, 2.9f, Wood);
    lot.mesh.Rod({}, {0, 3.9f, 0}, 0.16f, Charcoal, 7);
    lot.mesh.Around(7, [&] {
        lot.mesh.Rod({0, 3.7f, 0}, {0, 4, 0.6f}, 0.12f, Charcoal, 5);
        lot.mesh.Rod({0, 4, 0.6f}, {0, 3.2f, 1.15f}, 0.08f, Charcoal, 5);
        lot.mesh.Ball({0, 2.7f, 1.35f}, 0.11f, Charcoal, 5);
    });
    for (const Vec4& pool :
         {Vec4(0, 0, 0, 1.6f), Vec4(1.5f, 0, -1, 0.7f), Vec4(-1.4f, 0, -1.2f, 0.6f), Vec4(-1.2f, 0, 1.5f, 0.5f)}) {
        lot.mesh.Cylinder(Vec3(pool), pool.w, 0.05f, Charcoal, 11);
    }
    lot.mesh.Row(4, {1.6f, 0, 1.7f}, {2.9f, 0, 1.4f}, [&] { props::Barrel(lot.mesh, {}, 0.55f, lot.accent); });
    AddSign(lot, {-2.4f, 0, -1.9f});
}

void Outcrop(BuildingLot& lot) {
    AddGround(lot, Soil);
    for (const Vec4& rock : {Vec4(0.3f, 0, 0.9f, 1.2f), Vec4(-1.3f, 0, 0.6f, 0.8f), Vec4(1.7f, 0, 0.2f, 0.7f),
                             Vec4(-0.2f, 0, -0.6f, 0.5f)}) {
        props::Rock(lot.mesh, rock, rock.w, Color::Lerp(Rock, lot.accent, 0.25f));
        const auto frame = lot.mesh.At(rock, rock.x * 140, rock.w);
        // What is worth digging for shows in the rock.
        lot.mesh.Row(3, {-0.4f, 0.5f, -0.55f}, {0.45f, 0.75f, -0.4f}, [&] { lot.mesh.Ball({}, 0.19f, lot.accent, 5); });
        lot.mesh.Ball({0.2f, 1, 0}, 0.2f, lot.accent, 5);
    }
    AddDigger(lot.mesh, {-2.2f, 0, -1.1f}, 240);
    props::Heap(lot.mesh, {1.7f, 0, -1.6f}, {1.5f, 0.7f, 1.2f}, lot.accent);
    AddSign(lot, {2.7f, 0, 1.9f});
}

void BrinePools(BuildingLot& lot) {
    AddGround(lot, Cream);
    constexpr Vec4 pools[] = {{-1.6f, 0, 1.1f, 1.1f},
                              {0.9f, 0, 1.3f, 1.2f},
                              {-0.6f, 0, -1, 1.3f},
                              {2, 0, -0.7f, 0.9f},
                              {-2.4f, 0, -0.9f, 0.6f}};
    for (const Vec4& pool : pools) {
        // Salt has dried round the edges.
        lot.mesh.Cylinder(Vec3(pool), pool.w, 0.05f, White, 9);
        lot.mesh.Cylinder(Vec3(pool), pool.w * 0.85f, 0.065f, pool.w > 1 ? lot.accent : Teal, 9);
        lot.mesh.Cylinder(Vec3(pool), pool.w * 0.5f, 0.075f, pool.w > 1 ? Teal : Sky, 8);
    }
    lot.mesh.Row(3, {2.4f, 0, 1.9f}, {2.9f, 0, 0.9f}, [&] { lot.mesh.Pyramid({}, {0.7f, 0.4f, 0.6f}, White); });
    AddPerson(lot.mesh, {-0.2f, 0, 0.2f}, Orange);
    AddSign(lot, {2.3f, 0, -2});
}

void GiftBox(BuildingLot& lot) {
    lot.Pave(Grass);
    lot.mesh.Box({0, 0, 0.3f}, {2.8f, 2, 2.8f}, lot.accent);
    lot.mesh.Box({0, 2, 0.3f}, {3.1f, 0.45f, 3.1f}, lot.accent.Shaded(1.12f));
    lot.mesh.Box({0, 0, 0.3f}, {0.5f, 2.47f, 3.13f}, Yellow);
    lot.mesh.Box({0, 0, 0.3f}, {3.13f, 2.47f, 0.5f}, Yellow);
    lot.mesh.Mirrored([&] {
        lot.mesh.Rod({0, 2.5f, 0.3f}, {0.8f, 3.1f, 0.3f}, 0.2f, Yellow, 6);
        lot.mesh.Rod({0.8f, 3.1f, 0.3f}, {0.9f, 2.6f, 0.3f}, 0.16f, Yellow, 6);
        props::Flag(lot.mesh, {2.6f, 0, -1.8f}, 1.8f, Blue);
        props::Tree(lot.mesh, {2.7f, 0, 2}, 1.4f);
    });
}

void OpenHill(BuildingLot& lot) {
    const auto mouth = lot.mesh.At({IsRailway(lot) ? TrackMouthX : 0, 0, HillFootZ});
    AddSpurOfHill(lot, 4.4f);
    lot.mesh.Rod({0, 0.6f, 0.15f}, {0, 0.8f, 0.9f}, 0.75f, Charcoal, 7);
    lot.mesh.Mirrored([&] { lot.mesh.Rod({0.65f, 0, 0.1f}, {0.6f, 1.5f, 0.1f}, 0.09f, Wood); });
    lot.mesh.Rod({-0.8f, 1.45f, 0.1f}, {0.8f, 1.45f, 0.1f}, 0.1f, Wood);
    props::Heap(lot.mesh, {-1.5f, 0, -0.7f}, {1.6f, 0.9f, 1.2f}, Rock);
    for (const Vec4& boulder : {Vec4(1.2f, 0, -0.4f, 0.5f), Vec4(-0.6f, 0, -1, 0.35f), Vec4(1.9f, 0, -0.9f, 0.4f)}) {
        props::Rock(lot.mesh, boulder, boulder.w, Stone);
    }
    AddDigger(lot.mesh, {0.3f, 0, -1}, 190);
    AddSign(lot, {2.5f, 0, -1.2f});
}

void LowWalls(BuildingLot& lot) {
    AddSoil(lot);
    lot.mesh.Box({0.2f, 0, 0.6f}, {4.4f, 0.08f, 2.8f}, Concrete);
    const Color brick = lot.wall == White || lot.wall == Cream ? Brick : lot.wall;
    const auto wallOf = [&](Vec3 at, Vec2 size, float height) { lot.mesh.Box(at, {size.x, height, size.y}, brick); };
    wallOf({0.2f, 0.08f, 1.9f}, {4.2f, 0.18f}, 0.8f);
    wallOf({-1.8f, 0.08f, 0.6f}, {0.18f, 2.5f}, 0.6f);
    wallOf({2.2f, 0.08f, 1.1f}, {0.18f, 1.5f}, 0.45f);
    // A gap is left for the door.
    wallOf({-1.2f, 0.08f, -0.6f}, {1.4f, 0.18f}, 0.5f);
    wallOf({1.5f, 0.08f, -0.6f}, {1.2f, 0.18f}, 0.25f);
    lot.mesh.Row(3, {0.2f, 0.08f, 0.8f}, {1.4f, 0.08f, 0.8f}, [&] { lot.mesh.Box({}, {0.34f, 0.28f, 0.5f}, brick); });
    lot.mesh.Row(4, {-1.9f, 0, 2.15f}, {2.2f, 0, 2.15f}, [&] { lot.mesh.Cylinder({}, 0.035f, 1.4f, Orange, 4); });
    lot.mesh.Box({0.15f, 0.9f, 2.15f}, {4.3f, 0.05f, 0.3f}, Wood);
    AddPerson(lot.mesh, {0.9f, 0.95f, 2.15f}, Yellow);
    AddPerson(lot.mesh, {-0.6f, 0.08f, 0.1f}, Orange);
    AddVehicle(lot, {.family = VehicleFamily::CabOver, .color = lot.accent, .load = Load::Mixer}, {0.4f, 0.03f, -1.6f},
               80, 0.2f);
    AddSign(lot, {2.5f, 0, -1.9f});
}

void PiledGround(BuildingLot& lot) {
    AddSoil(lot);
    lot.mesh.Row(3, {0, 0, -0.6f}, {0, 0, 1.8f}, [&] {
        lot.mesh.Row(5, {-1.2f, 0, 0}, {2.6f, 0, 0}, [&] {
            lot.mesh.Cylinder({}, 0.15f, 0.4f, Concrete, 7);
            lot.mesh.Rod({0, 0.4f, 0}, {0, 0.62f, 0}, 0.03f, Brown, 3);
        });
    });
    lot.mesh.Box({0.1f, 0.3f, 1.2f}, {2.9f, 0.12f, 1.4f}, Concrete);
    // The rig that drives them in.
    {
        const auto rig = lot.mesh.At({-2.3f, 0, 0.6f}, 20);
        lot.mesh.Mirrored([&] { lot.mesh.Box({0.34f, 0, 0}, {0.22f, 0.22f, 1.1f}, Charcoal); });
        lot.mesh.Box({0, 0.22f, 0.15f}, {0.7f, 0.45f, 0.8f}, Yellow);
        lot.mesh.Box({-0.15f, 0.67f, 0}, {0.35f, 0.3f, 0.4f}, Glass);
        props::Lattice(lot.mesh, {0.1f, 0.1f, -0.6f}, 0.3f, 0.24f, 3, Red);
        lot.mesh.Cylinder({0.1f, 0.1f, -0.85f}, 0.11f, 1.9f, Slate, 7);
        lot.mesh.Box({0.1f, 2, -0.85f}, {0.3f, 0.45f, 0.3f}, Yellow);
    }
    lot.mesh.Row(4, {0.6f, 0, -1.8f}, {1.8f, 0, -1.8f},
                 [&] { lot.mesh.Rod({0, 0.13f, -0.7f}, {0, 0.13f, 0.5f}, 0.13f, lot.accent, 7); });
    props::Container(lot.mesh, {2.8f, 0, -0.4f}, {0.6f, 0.5f, 1.2f}, lot.wall);
    AddSign(lot, {-1.1f, 0, -2.2f});
}

void SteelFrame(BuildingLot& lot) {
    AddSoil(lot);
    lot.mesh.Patch({0.2f, 0.045f, 0.4f}, {4.4f, 3}, Concrete);
    for (int floor = 0; floor < 2; ++floor) {
        const auto storey = lot.mesh.At({0.2f, 0.9f * static_cast<float>(floor), 0.4f});
        const float reach = floor == 0 ? 2.1f : 0.9f;
        lot.mesh.Row(2, {0, 0, -1.3f}, {0, 0, 1.3f}, [&] {
            lot.mesh.Row(floor == 0 ? 4 : 2, {-2.1f, 0, 0}, {reach * 2 - 2.1f, 0, 0},
                         [&] { lot.mesh.Box({}, {0.12f, 0.9f, 0.12f}, Red); });
            lot.mesh.Box({reach - 2.1f, 0.84f, 0}, {reach * 2 + 0.12f, 0.1f, 0.12f}, Red);
        });
        lot.mesh.Row(floor == 0 ? 4 : 2, {-2.1f, 0.84f, 0}, {reach * 2 - 2.1f, 0.84f, 0},
                     [&] { lot.mesh.Box({}, {0.12f, 0.1f, 2.6f}, Red); });
    }
    lot.mesh.Box({1.2f, 0.94f, 0.4f}, {1.8f, 0.08f, 2.4f}, lot.wall);
    props::Crane(lot.mesh, {-2.7f, 0, 1.9f}, 3.9f, 2.6f);
    lot.mesh.Row(3, {1.3f, 0, -1.9f}, {2.7f, 0, -1.9f}, [&] { lot.mesh.Box({}, {0.4f, 0.3f, 0.6f}, lot.accent); });
    AddSign(lot, {-1.2f, 0, -2.2f});
}

void Survey(BuildingLot& lot) {
    AddGround(lot, Scrub);
    lot.mesh.Around(4, [&] { props::Flag(lot.mesh, {2.6f, 0, 2.2f}, 0.8f, Red); });
    lot.mesh.Pyramid({-1.3f, 0, 1.1f}, {1.6f, 1.2f, 1.4f}, lot.accent);
    lot.mesh.Panel({-1.3f, 0, 0.5f}, {0.35f, 0.55f}, Charcoal);
    lot.mesh.Around(3, [&] { lot.mesh.Rod({0.6f, 0, -0.5f}, {0.5f, 0.7f, -0.6f}, 0.03f, Wood, 3); });
    lot.mesh.Box({1.2f, 0, 1.1f}, {1.3f, 0.35f, 0.8f}, Wood);
    lot.mesh.Patch({1.2f, 0.36f, 1.1f}, {1.1f, 0.6f}, Sky);
    AddPerson(lot.mesh, {0.4f, 0, 0.9f}, Orange);
    AddPerson(lot.mesh, {-0.3f, 0, -0.9f}, Yellow);
    props::Heap(lot.mesh, {1.8f, 0, -1.3f}, {1.4f, 0.7f, 1.1f}, Stone);
    AddDigger(lot.mesh, {0.3f, 0, -1.8f}, 250);
    AddSign(lot, {-2, 0, -1.9f});
}

void Camouflage(BuildingLot& lot) {
    AddGround(lot, Scrub);
    // Whatever it is, it lies under a net.
    lot.mesh.Taper({0.2f, 0, 0.5f}, {4.4f, 1.1f, 3}, {2.6f, 1.4f}, Olive);
    for (const Vec4& patch :
         {Vec4(-0.9f, 0, -0.3f, 0.6f), Vec4(1.4f, 0, 0, 0.5f), Vec4(0.2f, 0, 1.1f, 0.7f), Vec4(-1.3f, 0, 1.3f, 0.5f)}) {
        lot.mesh.Lathe(Vec3(patch), {{patch.w, 0.5f}, {patch.w * 0.6f, 1.17f}},
                       patch.w > 0.55f ? Soil : Leaf.Shaded(0.75f), 6);
    }
    lot.mesh.Around(4, [&] { lot.mesh.Rod({2.4f, 0.5f, 1.8f}, {2.9f, 0, 2.2f}, 0.03f, Wood, 3); });
    lot.mesh.Around(2, [&] { props::Fence(lot.mesh, {-3.2f, 0, 2.7f}, {3.2f, 0, 2.7f}, 0.45f, Slate); });
    AddVehicle(lot, {.family = VehicleFamily::Bonnet, .color = Olive, .load = Load::Canvas}, {-2.2f, 0.03f, -1.8f}, 70,
               0.2f);
    AddBarrier(lot.mesh, {0.6f, 0, -2.3f});
}

void QuayWall(BuildingLot& lot) {
    AddSoil(lot);
    lot.mesh.Box({-1.2f, -1, 0.7f}, {4.4f, 1.06f, 4.6f}, Stone);
    lot.mesh.Patch({-1.2f, 0.07f, 0.7f}, {4.2f, 4.4f}, Concrete);
    lot.mesh.Row(5, {1.4f, -0.9f, -1.5f}, {3.2f, -0.9f, -1.5f}, [&] { lot.mesh.Cylinder({}, 0.16f, 1.5f, Brown, 6); });
    lot.mesh.Row(3, {-2.8f, 0.07f, 2.2f}, {-1.2f, 0.07f, 2.2f},
                 [&] { lot.mesh.Box({}, {0.6f, 0.35f, 0.9f}, lot.accent); });
    lot.mesh.Row(4, {-2.8f, 0.07f, 0.4f}, {-0.2f, 0.07f, 0.4f}, [&] { lot.mesh.Box({}, {0.12f, 0.6f, 0.12f}, Brown); });
    props::Heap(lot.mesh, {2.2f, 0, 1.7f}, {1.6f, 0.8f, 1.3f}, Sand);
    AddDigger(lot.mesh, {1.9f, 0, 0.2f}, 200);
    AddDigger(lot.mesh, {-1, 0.07f, 1.3f}, 110, Orange);
    {
        const auto edge = lot.mesh.At({-2, 0.06f, -1});
        AddSign(lot, {});
    }
    const auto barge = lot.mesh.At({1.6f, WaterLevel - 0.1f, -2.8f}, 90);
    lot.mesh.Box({}, {1, 0.28f, 2.2f}, Slate);
    props::Crane(lot.mesh, {0, 0.28f, -0.7f}, 2.6f, -1.5f);
    lot.mesh.Box({0, 0.28f, 0.5f}, {0.6f, 0.2f, 0.9f}, lot.wall);
}

void BareCliff(BuildingLot& lot) {
    const auto foot = lot.mesh.At({0, 0, HillFootZ});
    lot.mesh.Taper({0, -0.2f, 2}, {7.4f, 3.8f, 3.6f}, {5.2f, 1.6f}, lot.wall, {0, 0.8f});
    lot.mesh.Row(3, {0, 0.8f, 0.05f}, {0, 2.6f, 0.5f}, [&] { lot.mesh.Box({}, {5.6f, 0.07f, 0.5f}, Wood); });
    lot.mesh.Row(7, {-2.7f, 0, -0.1f}, {2.7f, 0, -0.1f}, [&] { lot.mesh.Rod({}, {0, 3.2f, 0.5f}, 0.04f, Orange); });
    AddPerson(lot.mesh, {-1, 0.87f, -0.05f}, Orange);
    AddPerson(lot.mesh, {1.2f, 1.77f, 0.2f}, Yellow);
    props::Heap(lot.mesh, {1.5f, 0, -0.9f}, {1.8f, 0.9f, 1.2f}, lot.wall);
    AddDigger(lot.mesh, {-0.6f, 0, -1.1f}, 200);
    AddSign(lot, {-2.4f, 0, -1.2f});
}

void BareSlope(BuildingLot& lot) {
    const auto foot = lot.mesh.At({0, 0, HillFootZ});
    lot.mesh.Taper({0, -0.2f, 1.7f}, {5.6f, 3.8f, 3}, {3.2f, 0.9f}, Scrub, {0, 1});
    for (const Vec3& at :
         {Vec3(-1.5f, 0.6f, 0.5f), Vec3(0.9f, 0.9f, 0.7f), Vec3(-0.3f, 1.7f, 1.2f), Vec3(1.2f, 2.2f, 1.6f)}) {
        props::Pine(lot.mesh, at, 1.2f);
    }
    lot.mesh.Row(3, {-1.9f, 0, -0.5f}, {1.5f, 0, -0.5f},
                 [&] { lot.mesh.Lathe({}, {{0.24f, 0}, {0.17f, 0.25f}}, Brown, 7); });
    props::Logs(lot.mesh, {1.7f, 0, -1.1f}, {1, 0.6f, 1.5f});
    lot.mesh.Row(3, {-2.4f, 0, -1.1f}, {-1, 0, -1.1f}, [&] { lot.mesh.Box({}, {0.34f, 0.34f, 0.34f}, lot.accent); });
    AddSign(lot, {0.3f, 0, -1.3f});
}

void Footings(BuildingLot& lot) {
    AddSoil(lot);
    constexpr Vec2 Plan{4.4f, 3};
    const auto pit = lot.mesh.At({0.2f, 0, 0.4f});
    lot.mesh.Patch({0, 0.04f, 0}, Plan, Soil.Shaded(0.72f));
    lot.mesh.Around(2, [&] {
        lot.mesh.Box({0, 0, Plan.y / 2}, {Plan.x, 0.2f, 0.22f}, Concrete);
        lot.mesh.Box({Plan.x / 2, 0, 0}, {0.22f, 0.2f, Plan.y}, Concrete);
    });
    lot.mesh.Box({-0.6f, 0, 0}, {0.2f, 0.18f, Plan.y}, Concrete);
    lot.mesh.Row(2, {0, 0.2f, -Plan.y / 2}, {0, 0.2f, Plan.y / 2}, [&] {
        lot.mesh.Row(5, {-Plan.x / 2, 0, 0}, {Plan.x / 2, 0, 0}, [&] {
            lot.mesh.Mirrored([&] { lot.mesh.Rod({0.05f, 0, 0}, {0.05f, 0.5f, 0}, 0.018f, Brown, 3); });
        });
    });
    // The first materials, in the colours of what is to come.
    props::Container(lot.mesh, {1.5f, 0.04f, 0.9f}, {0.6f, 0.5f, 1.1f}, lot.accent);
    lot.mesh.Row(3, {0.3f, 0.04f, -0.7f}, {1.5f, 0.04f, -0.7f},
                 [&] { lot.mesh.Box({}, {0.4f, 0.3f, 0.6f}, lot.wall); });
    AddDigger(lot.mesh, {-2.6f, 0, -1.4f}, 215);
    props::Heap(lot.mesh, {2.5f, 0, -2}, {1.2f, 0.6f, 1}, Sand);
    AddSign(lot, {-0.8f, 0, -2.3f});
}

void PeggedStreets(BuildingLot& lot) {
    AddSoil(lot);
    lot.mesh.Patch({0, 0.05f, 0.1f}, {6, 0.6f}, Sand);
    lot.mesh.Patch({-0.2f, 0.05f, 0}, {0.6f, 4.8f}, Sand);
    for (const Vec3& plot : {Vec3(-1.9f, 0, 1.5f), Vec3(1.6f, 0, 1.5f), Vec3(-1.9f, 0, -1.3f), Vec3(1.6f, 0, -1.3f)}) {
        const auto frame = lot.mesh.At(plot);
        lot.mesh.Around(4, [&] { lot.mesh.Cylinder({0.8f, 0, 0.7f}, 0.035f, 0.35f, Red, 4); });
        lot.mesh.Row(2, {0, 0.3f, -0.7f}, {0, 0.3f, 0.7f},
                     [&] { lot.mesh.Rod({-0.8f, 0, 0}, {0.8f, 0, 0}, 0.012f, White, 3); });
    }
    // One family has already come, with a tent.
    lot.mesh.Gable({1.6f, 0, 1.5f}, {1, 0.8f, 0.9f}, lot.accent);
    lot.mesh.Box({-1.9f, 0, 1.5f}, {1.2f, 0.4f, 0.9f}, lot.wall);
    lot.mesh.Row(4, {-2.4f, 0.4f, 1.1f}, {-1.4f, 0.4f, 1.1f}, [&] { lot.mesh.Cylinder({}, 0.04f, 0.5f, Wood, 4); });
    props::Logs(lot.mesh, {-1.8f, 0, -1.3f}, {1.2f, 0.45f, 0.8f}, Wood);
    AddSign(lot, {1.5f, 0, -1.4f});
}

void Fallow(BuildingLot& lot) {
    AddGround(lot, Scrub);
    lot.mesh.Row(5, {0, 0, -1.9f}, {0, 0, 0.3f}, [&] { lot.mesh.Gable({}, {5.8f, 0.12f, 0.35f}, Soil); });
    for (const Vec4& stone : {Vec4(-1.9f, 0, 1.6f, 0.35f), Vec4(0.9f, 0, 1.3f, 0.25f)}) {
        props::Rock(lot.mesh, stone, stone.w, Stone);
    }
    AddVehicle(lot,
               {.family = VehicleFamily::Vintage, .color = lot.wall == White ? Green : lot.wall, .load = Load::Plough},
               {1.4f, 0.1f, -0.8f}, -90, 0.22f);
    lot.mesh.Row(3, {-0.7f, 0, 2}, {0.8f, 0, 2}, [&] { lot.mesh.Box({}, {0.5f, 0.35f, 0.5f}, lot.accent); });
    props::Tree(lot.mesh, {-2.7f, 0, 2.2f}, 1.5f);
    AddSign(lot, {2.5f, 0, 1.9f});
}

void Clearing(BuildingLot& lot) {
    AddGround(lot, Scrub);
    for (const Vec3& stump :
         {Vec3(-1.5f, 0, 1), Vec3(0.4f, 0, 1.6f), Vec3(1.8f, 0, 0.2f), Vec3(-0.4f, 0, -0.4f), Vec3(-2.3f, 0, -0.9f)}) {
        lot.mesh.Lathe(stump, {{0.24f, 0}, {0.17f, 0.25f}}, Brown, 7);
        lot.mesh.Cylinder(stump + Vec3(0, 0.24f, 0), 0.15f, 0.02f, Sand, 7);
    }
    props::Logs(lot.mesh, {1.2f, 0, -1.4f}, {1, 0.6f, 1.7f});
    props::Tree(lot.mesh, {-2.8f, 0, 2.2f}, 1.7f);
    props::Pine(lot.mesh, {2.8f, 0, 2.1f}, 1.9f);
    props::Pine(lot.mesh, {1.9f, 0, 2.3f}, 1.5f);
    lot.mesh.Gable({-1, 0, -1.7f}, {1.1f, 0.8f, 0.9f}, lot.accent);
    AddSign(lot, {2.5f, 0, -1.8f});
}

void BarePlinth(BuildingLot& lot) {
    lot.Pave(Grass);
    lot.mesh.Lathe({}, {{1.8f, 0}, {1.7f, 0.3f}}, Stone, 8);
    lot.mesh.Row(3, {-0.7f, 0.3f, 0}, {0.8f, 0.3f, 0.3f}, [&] { lot.mesh.Box({}, {0.55f, 0.5f, 0.7f}, lot.wall); });
    lot.mesh.Around(4, [&] { props::Bush(lot.mesh, {2.4f, 0, 1.9f}, 0.25f); });
    props::Crane(lot.mesh, {-2.6f, 0, 1.4f}, 3.2f, 2.4f);
    lot.mesh.Box({2.2f, 0, -1.6f}, {1, 0.5f, 0.8f}, lot.accent);
    AddSign(lot, {-1.6f, 0, -2.2f});
}

void DryBasin(BuildingLot& lot) {
    AddGround(lot, Scrub);
    lot.mesh.Cylinder({0.3f, 0, 0.1f}, 2.2f, 0.05f, Soil.Shaded(0.85f), 12);
    lot.mesh.Cylinder({0.3f, 0, 0.1f}, 1.6f, 0.065f, Sludge, 11);
    lot.mesh.Cylinder({0.6f, 0, 0.2f}, 0.7f, 0.08f, Sludge.Shaded(1.25f), 9);
    {
        const auto wreck = lot.mesh.Turned({-0.4f, 0.15f, -0.4f}, {0, 0, 1}, 25);
        lot.mesh.Slab({{-0.25f, -0.6f}, {0.25f, -0.6f}, {0.28f, 0.2f}, {0, 0.8f}, {-0.28f, 0.2f}}, 0, 0.25f, Brown);
    }
    lot.mesh.Row(3, {0.9f, 0, 0.9f}, {1.7f, 0, -0.6f}, [&] { props::Barrel(lot.mesh, {}, 0.42f, Terracotta); });
    AddDeadTree(lot.mesh, {-2.7f, 0, 1.6f}, 1.8f);
    AddDeadTree(lot.mesh, {2.9f, 0, 1.9f}, 1.5f);
    AddDeadTree(lot.mesh, {-2.4f, 0, -1.7f}, 1.2f);
    AddSign(lot, {2.5f, 0, -2});
}

void Slipway(BuildingLot& lot) {
    AddQuay(lot);
    lot.mesh.Profile({{-2.9f, -0.7f}, {2.4f, 0.06f}, {2.4f, 0.28f}, {-2.9f, -0.5f}}, 1.8f, Concrete.Shaded(0.85f));
    // A keel with its first ribs.
    const auto sloped = lot.mesh.Turned({0, 0.35f, 0.6f}, {1, 0, 0}, -7);
    lot.mesh.Box({}, {0.2f, 0.2f, 3.8f}, Maroon);
    lot.mesh.Row(6, {0, 0.1f, -1.6f}, {0, 0.1f, 1.6f}, [&] {
        lot.mesh.Mirrored([&] {
            lot.mesh.Rod({}, {0.55f, 0.3f, 0}, 0.05f, lot.accent);
            lot.mesh.Rod({0.55f, 0.3f, 0}, {0.7f, 0.95f, 0}, 0.05f, lot.accent);
        });
    });
    props::Crane(lot.mesh, {-2.4f, 0, 1.2f}, 3.6f, 2.4f);
    lot.mesh.Row(3, {1.9f, 0.1f, 0.6f}, {1.9f, 0.1f, 2.2f}, [&] { lot.mesh.Box({}, {1.3f, 0.14f, 0.5f}, Slate); });
    AddSign(lot, {2.4f, 0, -0.6f});
}

void Pontoon(BuildingLot& lot) {
    const auto afloat = lot.mesh.At({0, WaterLevel, 0});
    lot.mesh.Around(4, [&] {
        lot.mesh.Cylinder({1.6f, -0.5f, 1.6f}, 0.3f, 1, lot.accent);
        lot.mesh.Cylinder({2.9f, -0.1f, 0}, 0.18f, 0.3f, Red, 7);
        lot.mesh.Cone({2.9f, 0.2f, 0}, 0.12f, 0.3f, Paint::Glow(Yellow), 5);
    });
    lot.mesh.Box({0, -0.1f, 0}, {2.3f, 0.35f, 1.7f}, Slate);
    props::Crane(lot.mesh, {-0.6f, 0.25f, 0}, 3.1f, 2);
    lot.mesh.Row(2, {0.3f, 0.25f, -0.4f}, {0.3f, 0.25f, 0.4f},
                 [&] { lot.mesh.Box({}, {0.9f, 0.25f, 0.4f}, lot.wall); });
    AddVehicle(lot, {.family = VehicleFamily::Tug, .color = lot.accent}, {-2.2f, 0, -2.1f}, 60, 0.13f);
}

} // namespace tramvik::buildings
