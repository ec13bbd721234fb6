#include "art/buildings/BuildingFamilies.h"
#include "art/buildings/BuildingLot.h"
#include "platform/base/Numeric.h"

namespace tramvik::buildings {

using namespace palette;

void House(BuildingLot& lot) {
    lot.Garden();
    const Vec2 size(lot.Grown(1.4f, lot.width - 1.4f), lot.Grown(1.25f, 1.55f));
    const Vec3 eaves = lot.Block({0, 0, 0.15f}, size, lot.Count(2, 4), Facade::Windows);
    const Vec3 ridge = eaves + Vec3(0, 0.7f, 0);
    if (lot.style % 3 == 0) {
        lot.HipRoof(eaves, size, 0.7f);
    } else {
        lot.GableRoof(eaves, size, 0.7f, lot.style % 3 == 1);
    }
    lot.mesh.Box(eaves + Vec3(size.x * 0.25f, 0.2f, 0.1f), {0.2f, 0.6f, 0.2f}, Brick);
    lot.Door({0, 0, 0.15f - size.y / 2});
    if (lot.stage >= 2) {
        const Vec3 porch(0, 0.52f, -size.y / 2);
        lot.mesh.Pyramid(porch, {0.9f, 0.25f, 0.6f}, lot.accent);
        lot.mesh.Mirrored([&] { lot.mesh.Cylinder({0.36f, 0, porch.z - 0.22f}, 0.04f, porch.y, White, 4); });
    }
    lot.Emblem(ridge - Vec3(0, 0.2f, 0), 0.8f);
}

void Villa(BuildingLot& lot) {
    lot.Garden();
    props::Pond(lot.mesh, {lot.width / 2 - 1.1f, BuildingLot::Ground, -0.85f}, 0.36f);
    Vec3 top(-0.2f, 0, 0.25f);
    for (int level = 0; level < lot.Count(1, 4); ++level) {
        const Vec2 size(lot.width - 1.7f - 0.2f * static_cast<float>(level), 1.4f);
        top = lot.Block(top + Vec3(level % 2 == 0 ? 0.15f : -0.3f, 0, 0), size, level == 0 ? 2 : 1, Facade::Bands);
        lot.mesh.Box(top, {size.x + 0.3f, 0.08f, size.y + 0.3f}, lot.accent);
        top.y += 0.08f;
    }
    lot.mesh.Taper(top, {0.9f, 0.18f, 0.7f}, {0.9f, 0.05f}, Navy, {0, 0.3f});
    lot.Door({0, 0, -0.45f});
}

void Apartments(BuildingLot& lot) {
    lot.Plaza();
    const int wings = lot.width >= 5 ? 3 : 2;
    const Vec2 size((lot.width - 0.7f) / static_cast<float>(wings) - 0.08f, lot.depth - 1.1f);
    const Vec3 end((lot.width - 0.7f - size.x) / 2, 0, 0);
    int wing = 0;
    lot.mesh.Row(wings, -end, end, [&] {
        const bool isTall = wing++ == 1;
        const Color color = isTall ? lot.wall : Color::Lerp(lot.wall, wing == 1 ? White : Sand, 0.45f);
        const int storeys = lot.Count(3, 7) + (isTall ? 1 : 0);
        const Vec3 eaves = lot.Block({0, 0, 0.25f}, size, storeys, Facade::Windows, color);
        const Vec3 roof = lot.style % 3 == 1 ? lot.GableRoof(eaves, size, 0.5f, false) : lot.FlatRoof(eaves, size);
        if (lot.style % 3 == 2) {
            const Vec3 balcony(0, BuildingLot::Storey, 0.15f - size.y / 2);
            lot.mesh.Row(storeys - 2, balcony + Vec3(0, BuildingLot::Storey, 0),
                         {0, eaves.y - BuildingLot::Storey, balcony.z},
                         [&] { lot.mesh.Box({}, {size.x * 0.6f, 0.14f, 0.2f}, White); });
        }
        lot.Awning({0, 0.05f, 0.25f - size.y / 2}, size.x - 0.2f);
        if (isTall) {
            lot.Emblem(roof);
        }
    });
}

void Hotel(BuildingLot& lot) {
    lot.Plaza();
    const Vec2 size(lot.width - 1.3f, lot.depth * 0.42f);
    const int storeys = lot.Count(4, 10);
    const Vec2 podium(lot.width - 0.7f, lot.depth - 1.1f);
    const Vec3 terrace =
        lot.FlatRoof(lot.Block({0, 0, 0.2f}, podium, 1, Facade::Bands, White), podium) + Vec3(0, 0, 0.3f);
    lot.Awning({0, 0, 0.2f - podium.y / 2}, 1.2f);
    lot.Emblem(lot.FlatRoof(lot.Block(terrace, size, storeys, Facade::Windows), size));
    for (int storey = 1; storey < storeys; ++storey) {
        lot.mesh.Box(terrace + Vec3(0, BuildingLot::Storey * static_cast<float>(storey), 0),
                     {size.x * 0.6f, 0.12f, size.y + 0.3f}, lot.accent);
    }
}

void Skyscraper(BuildingLot& lot) {
    lot.Plaza();
    const Vec2 podium(lot.width - 0.8f, lot.depth - 1);
    Vec2 size = glm::min(podium - 0.3f, 2.3f);
    Vec3 top = lot.FlatRoof(lot.Block({0, 0, 0.2f}, podium, 1, Facade::Bands, White), podium);
    lot.Awning({0, 0, 0.2f - podium.y / 2}, 1);
    top = lot.Block(top, size, lot.Count(6, 11), Facade::Curtain);
    if (lot.stage >= 2) {
        size *= 0.72f;
        top = lot.Block(top, size, lot.stage - 1, Facade::Curtain);
    }
    top = lot.FlatRoof(top, size);
    lot.emblem == Emblem::None ? lot.Spire(top, 1) : lot.Emblem(top);
}

void SetbackTower(BuildingLot& lot) {
    lot.Plaza();
    Vec2 size(lot.width - 1, lot.depth - 1);
    Vec3 top(0, 0, 0.2f);
    lot.Door({0, 0, 0.2f - size.y / 2}, 0.5f);
    for (const int storeys : {2, lot.Count(3, 8), lot.Count(1, 3), 1}) {
        top = lot.Block(top, size, storeys, lot.style % 3 == 2 ? Facade::Bands : Facade::Windows);
        lot.mesh.Box(top, {size.x + 0.08f, 0.06f, size.y + 0.08f}, lot.style % 3 == 0 ? lot.accent : White);
        size = glm::min(size * 0.74f, Vec2(2.2f));
    }
    if (lot.style % 3 == 1) {
        lot.mesh.Dome(top, size.x * 0.6f, 0.6f, lot.accent, 8);
    } else {
        lot.mesh.Pyramid(top, {size.x, 0.5f, size.y}, lot.accent);
    }
    lot.emblem == Emblem::None ? lot.Spire(top, lot.Grown(1, 2)) : lot.Emblem(top);
}

void RoundTower(BuildingLot& lot) {
    lot.Plaza();
    const float radius = std::min(lot.width, lot.depth) / 2 - 0.55f;
    const Vec3 top = lot.RoundTower({0, 0, 0.1f}, radius, radius * 0.7f, lot.Count(6, 14), 10, 0.15f);
    lot.mesh.Dome(top, radius * 0.62f, 0.4f, Leaf);
    lot.Emblem(top + Vec3(0, 0.3f, 0));
}

void Office(BuildingLot& lot) {
    lot.Plaza();
    const Vec2 size(lot.width * 0.48f, lot.depth - 1.3f);
    const Vec2 wing(lot.width - size.x - 0.75f, size.y - 0.5f);
    const Vec3 base(lot.width / 2 - 0.35f - size.x / 2, 0, 0.25f);
    lot.Emblem(lot.FlatRoof(lot.Block(base, size, lot.Count(3, 8), Facade::Bands), size));
    lot.FlatRoof(
        lot.Block({base.x - (size.x + wing.x) / 2, 0, 0.4f}, wing, lot.Count(2, 5), Facade::Curtain, lot.accent), wing);
    lot.Awning(base - Vec3(0, 0, size.y / 2), 0.9f);
}

void Shop(BuildingLot& lot) {
    lot.Plaza();
    const Vec2 size(lot.width - lot.Grown(1.2f, 0.7f), lot.depth - 1.4f);
    const Vec3 top = lot.Block({0, 0, 0.35f}, size, lot.Count(2, 5), Facade::Windows);
    lot.mesh.Box(top - Vec3(0, 0.05f, 0), {size.x + 0.12f, 0.2f, size.y + 0.12f}, lot.accent);
    lot.Emblem(lot.FlatRoof(top + Vec3(0, 0.1f, 0), size - 0.2f), 1.3f);
    lot.Awning({0, 0.05f, 0.35f - size.y / 2}, size.x - 0.2f);
}

void Civic(BuildingLot& lot) {
    lot.Garden();
    const Vec2 size(lot.width - 1.3f, lot.depth - 1.7f);
    const int storeys = lot.Count(2, 4);
    const Vec3 ridge = lot.HipRoof(lot.Block({0, 0, 0.3f}, size, storeys, Facade::Windows), size, 0.4f);
    const Vec3 porch = lot.Colonnade({0, 0, 0.05f - size.y / 2}, size.x * 0.55f,
                                     BuildingLot::Storey * static_cast<float>(storeys) - 0.15f, 4);
    lot.mesh.Taper(porch + Vec3(0, 0, 0.15f), {size.x * 0.62f, 0.38f, 0.9f}, {0, 0.9f}, White);
    lot.Door({0, 0.1f, 0.3f - size.y / 2});
    Vec3 top = ridge - Vec3(0, 0.15f, 0);
    if (lot.stage >= 3 && lot.emblem != Emblem::Clock) {
        lot.mesh.Cylinder(top - Vec3(0, 0.1f, 0), 0.45f, 0.45f, White);
        lot.mesh.Dome(top + Vec3(0, 0.35f, 0), 0.48f, 0.5f, lot.stage == 5 ? Gold : lot.accent);
        top.y += 0.8f;
    }
    lot.Emblem(top);
}

void Church(BuildingLot& lot) {
    lot.Garden();
    const Vec2 nave(lot.width - 1.9f, 1.3f);
    const Vec3 eaves = lot.Block({0.4f, 0, 0.2f}, nave, lot.Count(2, 3), Facade::Windows);
    lot.mesh.Gable(eaves, {nave.x + 0.1f, 0.7f, nave.y + 0.2f}, lot.accent);
    const Vec3 belfry = lot.Block({0.1f - nave.x / 2, 0, 0.2f}, Vec2(0.8f), lot.Count(4, 7), Facade::Blank);
    lot.Clocks(belfry - Vec3(0, 0.4f, 0), 0.8f);
    lot.mesh.Pyramid(belfry, {0.95f, lot.Grown(1, 1.6f), 0.95f}, lot.accent);
    lot.Door({belfry.x, 0, -0.2f});
}

void Station(BuildingLot& lot) {
    lot.Pave(Concrete);
    const Vec2 size(lot.width - 1.7f, lot.depth - 1.6f);
    const Vec3 base(0.5f, 0, 0.5f);
    lot.Emblem(
        lot.FlatRoof(lot.Block(lot.Block(base, size, 2, Facade::Blank), size, lot.Count(1, 4), Facade::Windows), size));
    lot.GarageDoors(base - Vec3(0, 0, size.y / 2), size.x, ToInt(size.x / 0.75f));
    lot.HipRoof(lot.Block({-size.x / 2, 0, 0.5f}, Vec2(1), lot.Count(4, 8), Facade::Windows, White), Vec2(1), 0.45f);
    lot.mesh.Row(lot.Count(1, 3), {-0.4f, 0, 0}, {1.2f, 0, 0},
                 [&] { props::Car(lot.mesh, {0, BuildingLot::Ground, 0.6f - lot.depth / 2}, 0.75f, lot.accent); });
}

void Park(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Patch({0, BuildingLot::Ground + 0.025f, 0}, {lot.width - 0.3f, 0.35f}, Sand);
    if (lot.stage == 0) {
        props::Pond(lot.mesh, {0, BuildingLot::Ground, 0}, 0.55f);
    } else {
        props::Fountain(lot.mesh, {0, BuildingLot::Ground, 0}, lot.Grown(0.5f, 0.7f));
    }
    lot.mesh.Mirrored([&] {
        props::Tree(lot.mesh, {lot.width * 0.24f, 0, 0.75f}, lot.Grown(0.9f, 1.4f));
        props::Bush(lot.mesh, {lot.width * 0.24f, 0, -0.6f}, 0.22f, lot.accent);
        props::Lamp(lot.mesh, {lot.width * 0.34f, 0, -0.3f}, 0.6f);
    });
    lot.Emblem({0, 0, lot.depth / 2 - 0.7f});
}

void Fort(BuildingLot& lot) {
    lot.Pave(Sand);
    const Vec2 half(lot.width / 2 - 0.55f, lot.depth / 2 - 0.55f);
    lot.mesh.Around(2, [&] {
        lot.mesh.Box({0, 0, half.y}, {half.x * 2, 0.75f, 0.22f}, lot.wall);
        lot.mesh.Box({half.x, 0, 0}, {0.22f, 0.75f, half.y * 2}, lot.wall);
        lot.mesh.Mirrored([&] {
            lot.HipRoof(lot.Block({half.x, 0, half.y}, Vec2(0.55f), lot.Count(2, 4), Facade::Windows), Vec2(0.55f),
                        0.35f);
        });
    });
    lot.GarageDoors({0, 0, -half.y - 0.11f}, 0.9f, 1);
    lot.Emblem(lot.FlatRoof(lot.Block({}, half, lot.Count(2, 6), Facade::Windows), half));
}

void Dome(BuildingLot& lot) {
    lot.Plaza();
    const float radius = std::min(lot.width, lot.depth) / 2 - lot.Grown(0.7f, 0.4f);
    const Vec3 drum = lot.RoundTower({0, 0, 0.1f}, radius, radius, lot.Count(1, 3), 12);
    lot.mesh.Dome(drum, radius, radius * 0.85f, White, 12);
    lot.Door({0, 0, 0.1f - radius}, 0.5f);
    lot.Emblem(drum + Vec3(0, radius * 0.8f, 0));
}

void CarPark(BuildingLot& lot) {
    lot.Plaza();
    const Vec3 deck(lot.width - 0.8f, 0.12f, lot.depth - 1.1f);
    Vec3 at(0, 0, 0.2f);
    for (int level = lot.Count(2, 6); level >= 0; --level, at.y += 0.5f) {
        lot.mesh.Box(at, deck, level % 2 == 0 ? lot.wall : lot.accent);
        lot.mesh.Row(4, at - Vec3(1.1f, 0, 0), at + Vec3(1.1f, 0, 0), [&] {
            props::Car(lot.mesh, {0, 0.12f, 0.5f - deck.z / 2}, 0.7f, level % 2 == 0 ? Red : Yellow);
            if (level > 0) {
                lot.mesh.Box({0.36f, 0, 0.4f}, {0.1f, 0.5f, deck.z - 0.9f}, Grey);
            }
        });
    }
}

void Monument(BuildingLot& lot) {
    lot.Garden();
    lot.mesh.Box({}, {2, 0.2f, 1.8f}, Stone);
    lot.mesh.Box({}, {1.5f, 0.38f, 1.3f}, Stone);
    const float height = lot.Grown(0.9f, 2);
    lot.mesh.Taper({}, {1, height, 0.9f}, {0.7f, 0.6f}, lot.wall);
    lot.Emblem({0, height, 0}, 1.5f);
}

void Stadium(BuildingLot& lot) {
    lot.Pave();
    lot.mesh.Patch({0, 0.08f, 0}, {lot.width * 0.55f, lot.depth * 0.55f}, lot.accent);
    const auto oval = lot.mesh.Stretched({}, {lot.width / 2 - 0.25f, 1, lot.depth / 2 - 0.2f});
    const int tiers = lot.Count(2, 4);
    const float height = 0.42f * static_cast<float>(tiers);
    lot.mesh.Around(18, [&] {
        lot.mesh.Taper({0, 0, -0.77f}, {0.35f, height, 0.44f}, {0.35f, 0.08f}, lot.wall, {0, -0.18f});
        lot.mesh.Row(tiers, {0, 0.1f, -1}, {0, height - 0.33f, -1}, [&] { lot.mesh.Panel({}, {0.16f, 0.26f}, Brown); });
    });
}

void Village(BuildingLot& lot) {
    lot.Pave(Asphalt);
    const std::array<BuildingLook, 4> looks{{{House, Cream, lot.accent},
                                             {Apartments, lot.wall, lot.accent},
                                             {Skyscraper, Glass, lot.accent},
                                             {Civic, Stone, Slate, Emblem::Clock}}};
    const std::array<Vec2, 4> corners{{{-1, -1}, {-1, 1}, {1, 1}, {1, -1}}};
    for (std::size_t i = 0; i < looks.size(); ++i) {
        const auto quarter = lot.mesh.At({corners[i].x * lot.width / 4, 0.06f, corners[i].y * lot.depth / 4}, 0, 0.75f);
        lot.mesh.Append(*BuildingModels::Generate(looks[i], {4, 3.4f}, 2).mesh);
    }
}

} // namespace tramvik::buildings
