#include "art/buildings/BuildingFamilies.h"
#include "art/buildings/BuildingLot.h"
#include "platform/base/Numeric.h"

namespace tramvik::buildings {

using namespace palette;

namespace {

/// A landmark keeps its shape as it grows, and gets taller.
MeshBuilder::Frame GrowUpward(BuildingLot& lot) {
    return lot.mesh.Stretched({}, {1, lot.Grown(0.62f, 1), 1});
}

void AddPinnacle(BuildingLot& lot, Vec3 at, float radius, float height) {
    lot.mesh.Lathe(at, {{radius, 0}, {radius * 0.85f, height * 0.55f}, {0.03f, height}}, lot.wall, 6);
    lot.mesh.Ball(at + Vec3(0, height, 0), radius * 0.35f, lot.accent, 5);
}

void AddNave(BuildingLot& lot, Vec2 size) {
    lot.mesh.Gable(lot.Block({0, 0, 0.1f}, size, 4, Facade::Windows), {size.x, 0.8f, size.y + 0.1f}, lot.accent);
    lot.Door({0, 0, 0.1f - size.y / 2}, 0.5f);
}

} // namespace

void TwistedTower(BuildingLot& lot) {
    lot.Plaza();
    const int storeys = lot.Count(10, 19);
    Vec3 top{};
    for (int storey = 0; storey < storeys; ++storey) {
        const float t = static_cast<float>(storey) / static_cast<float>(storeys);
        const auto turned = lot.mesh.At({}, 120 * t);
        top = lot.Block(top, Vec2(std::lerp(2, 1.15f, t)), 1, Facade::Curtain);
    }
    lot.mesh.Cone(top, 0.5f, 0.6f, lot.accent);
}

void FacetedTower(BuildingLot& lot) {
    lot.Plaza();
    const auto grown = GrowUpward(lot);
    lot.Block({}, Vec2(1.7f), 2, Facade::Bands, White);
    lot.mesh.Taper({0, 0.9f, 0}, {1.7f, 6.5f, 1.7f}, Vec2(0.85f), lot.wall);
    const auto turned = lot.mesh.At({}, 45);
    lot.mesh.Taper({0, 0.9f, 0}, {1.2f, 6.55f, 1.2f}, Vec2(1.2f), lot.accent);
    lot.Spire({0, 7.45f, 0}, 1.8f);
}

void WaveHall(BuildingLot& lot) {
    lot.Plaza();
    const Vec3 top = lot.Block(lot.Block({0, 0, 0.2f}, {4.2f, 1.9f}, 3, Facade::Windows, Brick), {4.2f, 1.9f},
                               lot.Count(2, 5), Facade::Curtain);
    float side = 1;
    lot.mesh.Row(4, top - Vec3(1.57f, 0, 0), top + Vec3(1.57f, 0, 0), [&] {
        side = -side;
        lot.mesh.Taper({}, {1.05f, 0.8f + 0.2f * side, 1.9f}, {0, 0.6f}, White, {-0.5f, 0.5f * side});
    });
}

void ClusterTower(BuildingLot& lot) {
    lot.Plaza();
    lot.mesh.Cylinder({}, 0.5f, lot.Grown(4.4f, 7.1f), White);
    lot.mesh.Around(4, [&] { lot.RoundTower({0.62f, 0.5f, 0.62f}, 0.66f, 0.66f, lot.Count(7, 13), 10); });
}

void DiscTower(BuildingLot& lot) {
    lot.Plaza();
    const float radius = lot.Grown(1.2f, 1.75f);
    const Vec3 centre(0, radius * 0.92f, 0.1f);
    lot.mesh.Rod(centre - Vec3(0, 0, 0.4f), centre + Vec3(0, 0, 0.4f), radius, lot.accent, 20);
    lot.mesh.Rod(centre - Vec3(0, 0, 0.5f), centre + Vec3(0, 0, 0.5f), radius * 0.9f, lot.wall, 20);
    for (const float level : {-0.6f, -0.3f, 0.0f, 0.3f, 0.6f}) {
        lot.mesh.Box(centre + Vec3(0, level * radius, 0), {2 * radius * std::sqrt(0.8f - level * level), 0.05f, 1.04f},
                     White);
    }
}

void NeedleTower(BuildingLot& lot) {
    lot.Plaza();
    const auto grown = GrowUpward(lot);
    int storeys = 4;
    for (const float out : {1.15f, 0.75f, 0.38f}) {
        lot.mesh.Around(3, [&] { lot.RoundTower({0, 0, out}, 0.36f, 0.36f, storeys++, 6); });
        storeys += 2;
    }
    lot.Spire(lot.RoundTower({}, 0.45f, 0.14f, 21, 6), 1.6f);
}

void LotusTower(BuildingLot& lot) {
    lot.Plaza();
    const auto grown = GrowUpward(lot);
    lot.mesh.Dome({}, 1.8f, 1.5f, lot.accent, 12);
    lot.mesh.Cylinder({}, 0.6f, 6.6f, lot.wall, 8);
    lot.mesh.Around(7,
                    [&] { lot.mesh.Profile({{0.3f, 1.2f}, {0.3f, 4.5f}, {1.7f, 6.6f}, {0.85f, 3}}, 0.45f, lot.wall); });
    lot.Spire({0, 6.6f, 0}, 1);
}

void SkyDeck(BuildingLot& lot) {
    lot.Plaza();
    Vec3 top{};
    lot.mesh.Row(3, {-1.5f, 0, 0.2f}, {1.5f, 0, 0.2f},
                 [&] { top = lot.Block({}, {1, 1.2f}, lot.Count(6, 12), Facade::Curtain); });
    lot.mesh.Taper({0, top.y, 0.2f}, {4.2f, 0.28f, 1}, {4.9f, 1.4f}, White);
    lot.mesh.Patch({0, top.y + 0.3f, -0.1f}, {3.4f, 0.4f}, Water);
    lot.mesh.Row(5, {-1.8f, top.y + 0.28f, 0.55f}, {1.8f, top.y + 0.28f, 0.55f},
                 [&] { props::Palm(lot.mesh, {}, 0.55f); });
}

void CrownTower(BuildingLot& lot) {
    lot.Plaza();
    Vec3 top = lot.Block(lot.Block({}, Vec2(2.6f), 3, Facade::Windows), Vec2(1.5f), lot.Count(5, 11), Facade::Windows);
    for (float radius = 0.85f; radius > 0.2f; radius -= 0.16f, top.y += 0.36f) {
        lot.mesh.Dome(top, radius, 0.7f, lot.accent, 4);
    }
    lot.Spire(top, 1.4f);
}

void SailTower(BuildingLot& lot) {
    lot.Pave(Water);
    const auto grown = GrowUpward(lot);
    const auto sideways = lot.mesh.At({}, -90);
    lot.mesh.Cylinder({}, 1.55f, 0.2f, Sand, 12);
    lot.mesh.Profile({{-1, 0}, {-1, 6.4f}, {0.3f, 5}, {1.15f, 3}, {1.2f, 1.3f}, {0.9f, 0}}, 1.1f, lot.wall);
    lot.mesh.Profile({{-1, 0}, {-1, 6.6f}, {0.45f, 5.1f}, {1.35f, 3}, {1.4f, 1.3f}, {1.05f, 0}}, 0.7f, White);
    lot.mesh.Box({0, 0, -1.05f}, {1.2f, 6.5f, 0.2f}, White);
    lot.mesh.Cylinder({0, 5, 0.9f}, 0.45f, 0.08f, lot.accent);
    lot.Spire({0, 6.5f, -1.05f}, 1.4f);
}

void ShardTower(BuildingLot& lot) {
    lot.Plaza();
    const auto grown = GrowUpward(lot);
    lot.mesh.Taper({}, {2.3f, 8.6f, 1.7f}, {0.1f, 0.2f}, lot.wall, {-0.12f, 0});
    lot.mesh.Taper({}, {1.6f, 8, 2.3f}, {0.25f, 0.1f}, lot.accent, {0.2f, 0});
    for (float y = 1; y < 7; y += 1) {
        lot.mesh.Box({0, y, 0}, {2.3f - y * 0.25f, 0.05f, 2.3f - y * 0.27f}, White);
    }
}

void SignalTower(BuildingLot& lot) {
    lot.Plaza();
    const Vec3 top = lot.RoundTower({}, 0.42f, 0.42f, lot.Count(6, 11), 10);
    lot.mesh.Row(3, top, top + Vec3(0, 0.8f, 0),
                 [&] { lot.mesh.Lathe({}, {{0.35f, 0}, {0.7f, 0.15f}, {0.7f, 0.3f}, {0.35f, 0.4f}}, lot.accent); });
    lot.Spire(top + Vec3(0, 1.2f, 0), 1.3f);
}

void BundledTower(BuildingLot& lot) {
    lot.Plaza();
    constexpr std::array heights{0.45f, 0.78f, 0.6f, 1.0f, 1.0f, 0.78f, 0.6f, 0.78f, 0.45f};
    for (int i = 0; i < 9; ++i) {
        const Vec3 top = lot.Block({0.8f * static_cast<float>(i % 3 - 1), 0, 0.8f * static_cast<float>(i / 3 - 1)},
                                   Vec2(0.8f), ToInt(heights.at(i) * lot.Grown(10, 17)), Facade::Bands);
        if (heights.at(i) == 1) {
            lot.Spire(top, 1.4f);
        }
    }
}

void TieredTower(BuildingLot& lot) {
    lot.Plaza();
    Vec3 top(0, 1.6f, 0);
    lot.mesh.Taper({}, {2.3f, top.y, 2.3f}, Vec2(1.4f), lot.wall);
    for (int tier = 0; tier < lot.Count(4, 8); ++tier, top.y += 0.75f) {
        lot.mesh.Taper(top, {1.3f, 0.68f, 1.3f}, Vec2(1.65f), lot.wall);
        lot.mesh.Box(top + Vec3(0, 0.68f, 0), {1.72f, 0.07f, 1.72f}, lot.accent);
    }
    lot.Spire(lot.Block(top, Vec2(0.6f), 1, Facade::Curtain), 1.3f);
}

void BulletTower(BuildingLot& lot) {
    lot.Plaza();
    lot.mesh.Dome(lot.RoundTower({}, 0.8f, 0.38f, lot.Count(7, 12), 12, 0.42f), 0.38f, 0.4f, DarkGlass, 12);
}

void GateHotel(BuildingLot& lot) {
    lot.Plaza();
    const int storeys = lot.Count(5, 9);
    lot.mesh.Mirrored([&] {
        lot.HipRoof(lot.Block({0.9f, 0, 0.2f}, {0.9f, 1.3f}, storeys, Facade::Windows), {0.9f, 1.3f}, 0.7f);
        lot.HipRoof(lot.Block({1.8f, 0, 0.2f}, {0.9f, 1.1f}, storeys - 2, Facade::Windows), {0.9f, 1.1f}, 0.45f);
    });
    lot.Block({0, BuildingLot::Storey * static_cast<float>(storeys - 2), 0.2f}, {0.9f, 1}, 2, Facade::Windows);
    props::Fountain(lot.mesh, {0, 0.05f, -0.7f}, 0.4f);
}

void WedgeBlock(BuildingLot& lot) {
    lot.Plaza();
    float y = 0;
    const auto storey = [&](float height, float scale, Color color) {
        const auto frame = lot.mesh.Stretched({0, 0, 0.15f}, {scale, 1, scale});
        lot.mesh.Slab({{-1.6f, -0.15f}, {-1.6f, 0.15f}, {1.5f, 0.95f}, {1.5f, -0.95f}}, y, height, color);
        y += height;
    };
    for (int i = 0; i < lot.Count(6, 12); ++i) {
        storey(0.26f, 1, lot.wall);
        storey(0.19f, 0.97f, DarkGlass);
    }
    storey(0.18f, 1.1f, lot.accent);
}

void BillboardTower(BuildingLot& lot) {
    lot.Plaza();
    const int storeys = lot.Count(7, 13);
    lot.Spire(lot.Block({0, 0, 0.3f}, {1.5f, 2}, storeys, Facade::Windows), 1);
    constexpr std::array neon{Red, Yellow, Sky, Pink, Lime, Orange};
    for (int i = 0; i < storeys / 2; ++i) {
        lot.mesh.Box({i % 2 == 0 ? -0.15f : 0.15f, 0.5f + 0.85f * static_cast<float>(i), -0.2f}, {1.65f, 0.7f, 1.2f},
                     Paint::Glow(neon.at(i)));
    }
}

void TwinTowers(BuildingLot& lot) {
    lot.Plaza();
    const int storeys = lot.Count(8, 15);
    lot.mesh.Mirrored([&] {
        lot.Spire(lot.RoundTower(lot.RoundTower({1.15f, 0, 0.1f}, 0.75f, 0.65f, storeys, 8), 0.55f, 0.15f, 3, 8), 1.1f);
    });
    lot.mesh.Box({0, 0.25f * static_cast<float>(storeys), 0.1f}, {1.2f, 0.25f, 0.3f}, White);
}

void TwinSails(BuildingLot& lot) {
    lot.Plaza();
    const float grown = lot.Grown(0.62f, 1);
    lot.mesh.Mirrored(
        [&] { lot.mesh.Taper({1.3f, 0, 0.1f}, {1.6f, 6.6f * grown, 1.4f}, {0.05f, 0.3f}, lot.wall, {-0.78f, 0}); });
    lot.mesh.Row(3, {0, 1.6f * grown, 0.1f}, {0, 4 * grown, 0.1f}, [&] {
        lot.mesh.Box({}, {1.2f, 0.1f, 0.2f}, White);
        const auto upright = lot.mesh.Turned({0, 0, -0.15f}, {1, 0, 0}, -90);
        lot.Moving(MovingPart::Motion::Spins, [](MeshBuilder& rotor) {
            rotor.Around(3, [&] { rotor.Box({0, 0, 0.22f}, {0.07f, 0.04f, 0.45f}, White); });
        });
    });
}

void LatticeTower(BuildingLot& lot) {
    lot.Garden();
    const auto grown = GrowUpward(lot);
    lot.mesh.Around(
        4, [&] { lot.mesh.Taper({0.85f, 0, 0.85f}, {0.42f, 1.3f, 0.42f}, Vec2(0.3f), lot.wall, Vec2(-0.36f)); });
    lot.mesh.Box({0, 1.25f, 0}, {1.5f, 0.16f, 1.5f}, lot.accent);
    props::Lattice(lot.mesh, {0, 1.4f, 0}, 1.2f, 0.6f, 1.4f, lot.wall);
    lot.mesh.Box({0, 2.8f, 0}, {0.85f, 0.13f, 0.85f}, lot.accent);
    props::Lattice(lot.mesh, {0, 2.9f, 0}, 0.55f, 0.14f, 3, lot.wall);
    lot.mesh.Box({0, 5.9f, 0}, {0.32f, 0.2f, 0.32f}, lot.accent);
    lot.Spire({0, 6.1f, 0}, 0.7f);
}

void Basilica(BuildingLot& lot) {
    lot.Garden();
    AddNave(lot, {3.2f, 2});
    const auto grown = GrowUpward(lot);
    lot.mesh.Around(2, [&] {
        lot.mesh.Mirrored([&] {
            AddPinnacle(lot, {0.45f, 0, 1.2f}, 0.3f, 5);
            AddPinnacle(lot, {1.1f, 0, 1.2f}, 0.3f, 4.3f);
        });
    });
    AddPinnacle(lot, {}, 0.55f, 6.6f);
}

void Cathedral(BuildingLot& lot) {
    lot.Garden();
    AddNave(lot, {3.4f, 1.3f});
    lot.mesh.Row(2, {-1.5f, 0, -0.42f}, {-1.5f, 0, 0.62f},
                 [&] { lot.FlatRoof(lot.Block({}, Vec2(0.8f), lot.Count(5, 8), Facade::Windows), Vec2(0.8f)); });
    lot.mesh.Rod({0.3f, 1.25f, -0.5f}, {0.3f, 1.25f, -0.62f}, 0.38f, Purple, 12);
    lot.mesh.Cone({0.5f, 2.3f, 0.1f}, 0.22f, lot.Grown(1, 2.2f), lot.accent, 6);
}

void SpiredCathedral(BuildingLot& lot) {
    lot.Plaza();
    AddNave(lot, {3.9f, 1.6f});
    const auto grown = GrowUpward(lot);
    lot.mesh.Row(2, {0, 0, -0.75f}, {0, 0, 0.95f},
                 [&] { lot.mesh.Row(6, {-1.95f, 0, 0}, {1.95f, 0, 0}, [&] { AddPinnacle(lot, {}, 0.14f, 3.4f); }); });
    AddPinnacle(lot, {0.4f, 2, 0.1f}, 0.32f, 3);
}

void LeaningTower(BuildingLot& lot) {
    lot.Garden();
    const auto leaning = lot.mesh.Turned({-0.15f, -0.05f, 0}, {0, 0, 1}, -6);
    const int storeys = lot.Count(4, 7);
    const float height = 0.52f * static_cast<float>(storeys);
    lot.mesh.Cylinder({}, 0.52f, height + 0.5f, lot.wall, 12);
    lot.mesh.Row(storeys + 1, {}, {0, height, 0}, [&] { lot.mesh.Cylinder({}, 0.76f, 0.1f, White, 12); });
    lot.mesh.Around(12, [&] { lot.mesh.Cylinder({0, 0, 0.68f}, 0.05f, height, White, 4); });
    lot.Emblem({0, height + 0.5f, 0}, 0.7f);
}

void FerrisWheel(BuildingLot& lot) {
    lot.Garden();
    const float radius = lot.Grown(1.3f, 2.1f);
    const Vec3 hub(0, radius + 0.4f, 0);
    lot.mesh.Around(2, [&] {
        lot.mesh.Mirrored([&] { lot.mesh.Rod({0.8f, 0, 0.6f}, hub + Vec3(0, 0, 0.15f), 0.07f, lot.accent); });
    });
    constexpr int cabins = 14;
    constexpr std::array colors{Red, Yellow, Blue, Green};
    const auto rim = [&](int i) {
        const float angle = 2 * Pi * static_cast<float>(i) / cabins;
        return radius * Vec3(std::sin(angle), std::cos(angle), 0);
    };
    const auto raised = lot.mesh.At(hub);
    lot.Moving(MovingPart::Motion::Turns, [&](MeshBuilder& wheel) {
        for (int i = 0; i < cabins; ++i) {
            wheel.Rod({}, rim(i), 0.025f, lot.wall);
            wheel.Rod(rim(i), rim(i + 1), 0.06f, lot.wall);
            wheel.Ball(rim(i), 0.19f, colors[i % colors.size()], 6);
        }
    });
}

void TriumphalArch(BuildingLot& lot) {
    lot.Plaza();
    const auto grown = GrowUpward(lot);
    lot.mesh.Mirrored([&] {
        lot.mesh.Box({0.9f, 0, 0}, {0.8f, 2.2f, 1.2f}, lot.wall);
        lot.mesh.Taper({0.5f, 1.6f, 0}, {0, 0.6f, 1.2f}, {0.8f, 1.2f}, lot.wall);
        lot.mesh.Box({0.9f, 0.5f, 0}, {0.45f, 0.9f, 1.3f}, lot.accent);
    });
    lot.mesh.Box({0, 2.2f, 0}, {2.6f, 0.75f, 1.2f}, lot.wall);
    lot.mesh.Row(2, {0, 2.2f, 0}, {0, 2.9f, 0}, [&] { lot.mesh.Box({}, {2.8f, 0.13f, 1.4f}, White); });
}

void ColumnGate(BuildingLot& lot) {
    lot.Plaza();
    Vec3 top{};
    lot.mesh.Row(2, {0, 0, -0.25f}, {0, 0, 0.45f}, [&] { top = lot.Colonnade({}, 3.8f, lot.Grown(1.2f, 2), 6); });
    lot.mesh.Box({0, top.y, 0.1f}, {3.9f, 0.3f, 1.3f}, lot.wall);
    lot.mesh.Box({0, top.y, 0.1f}, {1.5f, 0.55f, 1}, lot.wall);
    lot.Emblem({0, top.y + 0.55f, 0.1f});
}

void Temple(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Taper({}, {4, 0.3f, 2.3f}, {3.6f, 1.9f}, Stone);
    const float height = lot.Grown(0.9f, 1.5f);
    lot.mesh.Around(2, [&] { lot.Colonnade({0, 0.3f, 0.65f}, 3.4f, height, 9); });
    lot.mesh.Box({0, 0.3f, 0}, {2.9f, height + 0.5f, 1.05f}, lot.wall);
    lot.mesh.Box({0, height + 0.35f, 0}, {3.55f, 0.14f, 1.9f}, White);
}

void ClockTower(BuildingLot& lot) {
    lot.Plaza();
    const Vec3 top = lot.Block({}, Vec2(1), lot.Count(4, 9), Facade::Windows);
    lot.mesh.Box(top, {1.2f, 1.1f, 1.2f}, lot.wall.Shaded(1.08f));
    lot.Clocks(top + Vec3(0, 0.55f, 0), 1.2f);
    lot.mesh.Taper(top + Vec3(0, 1.1f, 0), {1.35f, 0.5f, 1.35f}, Vec2(0.6f), lot.accent);
    lot.mesh.Pyramid(top + Vec3(0, 1.6f, 0), {0.6f, 1.1f, 0.6f}, lot.accent);
    lot.Door({0, 0, -0.5f});
    lot.Emblem(top + Vec3(0, 2.3f, 0), 0.7f);
}

void Pagoda(BuildingLot& lot) {
    lot.Garden();
    Vec3 top{};
    float side = 1.25f;
    for (int tier = 0; tier < lot.Count(3, 6); ++tier, side -= 0.11f) {
        top = lot.Block(top, Vec2(side), 1, Facade::Windows);
        lot.mesh.Taper(top, {side + 0.75f, 0.27f, side + 0.75f}, Vec2(side - 0.15f), lot.accent);
        top.y += 0.27f;
    }
    lot.mesh.Lathe(top, {{0.25f, 0}, {0.07f, 0.2f}, {0.02f, 1}}, Gold, 6);
}

void PearlTower(BuildingLot& lot) {
    lot.Plaza();
    const float height = lot.Grown(3.4f, 5.4f);
    lot.mesh.Around(3, [&] {
        lot.mesh.Cylinder({0, 0, 0.22f}, 0.11f, height, lot.wall, 6);
        lot.mesh.Rod({0, 0, 1.05f}, {0, 1.4f, 0.2f}, 0.1f, lot.wall, 6);
    });
    lot.mesh.Ball({0, 1.7f, 0}, 0.72f, lot.accent, 12);
    lot.mesh.Ball({0, height, 0}, 0.52f, lot.accent, 12);
    lot.Spire({0, height + 0.4f, 0}, 1.6f);
}

void Obelisk(BuildingLot& lot) {
    lot.Garden();
    const float height = lot.Grown(3, 5.6f);
    lot.mesh.Cylinder({}, 0.8f, 0.12f, Stone, 12);
    lot.mesh.Taper({}, {0.7f, height, 0.7f}, Vec2(0.42f), lot.wall);
    lot.mesh.Pyramid({0, height, 0}, {0.42f, 0.5f, 0.42f}, lot.accent);
}

void MastTower(BuildingLot& lot) {
    lot.Pave(Water);
    const auto grown = GrowUpward(lot);
    lot.mesh.Cylinder({}, 1.15f, 0.15f, Pavement, 12);
    lot.mesh.Lathe({0.5f, 0, 0}, {{0.22f, 0}, {0.03f, 6}}, lot.wall, 6);
    lot.mesh.Row(2, {0, 0, -0.3f}, {0, 0, 0.3f}, [&] {
        lot.mesh.Rod({0.5f, 0.9f, 0}, {-0.8f, 2.8f, 0}, 0.07f, lot.wall);
        lot.mesh.Rod({-0.8f, 2.8f, 0}, {0.45f, 5, 0}, 0.07f, lot.wall);
    });
    for (float y = 2; y < 4.5f; y += 0.4f) {
        const float reach = 1.3f - std::abs(y - 2.8f) * 0.6f;
        lot.mesh.Box({0.5f - reach / 2, y, 0}, {reach, 0.12f, 0.6f}, lot.accent);
    }
}

void Sphinx(BuildingLot& lot) {
    lot.Pave(Cream);
    lot.mesh.Pyramid({1.3f, 0, 0.3f}, {2, lot.Grown(1, 1.9f), 2}, lot.wall);
    props::Palm(lot.mesh, {-2, 0, 1}, 1.1f);
    const auto lying = lot.mesh.At({-0.8f, 0, -0.2f}, 60, lot.Grown(0.8f, 1.05f));
    lot.mesh.Taper({0, 0, 0.25f}, {0.85f, 0.65f, 1.6f}, {0.6f, 1.4f}, lot.wall);
    lot.mesh.Mirrored([&] { lot.mesh.Box({0.28f, 0, -0.85f}, {0.24f, 0.22f, 0.8f}, lot.wall); });
    lot.mesh.Taper({0, 0.6f, -0.3f}, {0.95f, 0.8f, 0.4f}, {0.5f, 0.35f}, lot.accent);
    lot.mesh.Box({0, 0.75f, -0.45f}, {0.42f, 0.52f, 0.35f}, lot.wall);
}

void Dragon(BuildingLot& lot) {
    lot.Garden();
    const auto sized = lot.mesh.At({}, 0, lot.Grown(0.75f, 1));
    const auto spine = [](float t) {
        return Vec3(1.9f - 3.3f * t, 0.45f + 0.35f * std::sin(t * 14) + t * t * 1.2f, 0.4f * std::sin(t * 7));
    };
    for (float t = 0; t < 1; t += 0.04f) {
        const float radius = 0.1f + 0.18f * std::sqrt(t);
        lot.mesh.Ball(spine(t), radius, lot.wall, 6);
        lot.mesh.Cone(spine(t), radius * 0.5f, radius * 1.8f, lot.accent, 4);
    }
    const auto head = lot.mesh.At(spine(1), 90);
    lot.mesh.Taper({0, -0.15f, -0.25f}, {0.45f, 0.4f, 0.9f}, {0.4f, 0.45f}, lot.wall, {0, 0.18f});
    lot.mesh.Mirrored([&] {
        lot.mesh.Rod({0.12f, 0.2f, 0}, {0.3f, 0.7f, 0.35f}, 0.05f, lot.accent);
        lot.mesh.Ball({0.2f, 0.16f, -0.28f}, 0.08f, White, 5);
    });
}

void Portal(BuildingLot& lot) {
    lot.Plaza();
    const float radius = lot.Grown(0.9f, 1.5f);
    lot.mesh.Taper({}, {2.6f, 0.35f, 1.8f}, {1.8f, 0.8f}, lot.wall);
    const auto upright = lot.mesh.Turned({0, radius + 0.3f, 0}, {1, 0, 0}, -90);
    lot.mesh.Cylinder({}, radius, 0.05f, Paint::Glow(lot.accent), 14);
    lot.mesh.Around(14, [&] { lot.mesh.Box({0, -0.2f, radius}, {radius * 0.52f, 0.4f, 0.3f}, lot.wall); });
}

} // namespace tramvik::buildings
