/*
 * Draws the furniture of the world map as shared meshes: plants, built-up and wild plots, a
 * builders' camp, rocks, a cloud, a boat and a balloon. The public methods mostly hand a drawing
 * function to `KeptScenery`, which runs it when its key is first asked for and afterwards returns
 * the stored mesh. Several plot drawings take their plants from the same store, so one request can
 * lead to others while it is still being drawn. The store is a static map without a lock. Nothing
 * is removed from it, so a returned reference stays good while the program runs.
 */
#include "world/map/WorldScenery.h"

#include "art/buildings/BuildingFamilies.h"
#include "art/buildings/BuildingModels.h"
#include "art/models/Props.h"
#include "platform/base/FunctionRef.h"
#include "world/map/RegionLooks.h"
#include "world/map/WorldTerrain.h"

#include <map>
#include <tuple>

namespace tramvik {

namespace {

using namespace palette;

// The order counts: `KeptScenery` drops the undersides of whatever stands before `SailingBoat`,
// and keeps them for that one and what follows. A new kind that is seen from below belongs at the
// end.
enum class EScenery { Plant, WildPlot, SparePlot, PlayerCity, Rockfall, SailingBoat, Balloon };

// Flat layers are lifted by multiples of this, since surfaces in one plane flicker through each
// other. In a block the pavement lies at 0.06, the street at 0.12 and its white dashes at 0.18.
constexpr float PavingHeight = 0.06f;

// The key has to name whatever the drawing depends on, because `draw` is not run again for a key
// that has its mesh.
const MeshPtr& KeptScenery(EScenery what, ERegion region, int kind, FunctionRef<void(MeshBuilder&)> draw) {
    static std::map<std::tuple<EScenery, ERegion, int>, MeshPtr> kept;
    // A new key puts a null pointer here, which is filled below. `draw` may call this function for
    // other keys meanwhile, as a grove does for its plants: inserting into a `std::map` leaves
    // references to its entries valid. If `draw` throws, the entry stays null and the next call
    // tries again.
    MeshPtr& mesh = kept[{what, region, kind}];
    if (!mesh) {
        MeshBuilder builder(what < EScenery::SailingBoat ? MeshBuilder::Undersides::Drop
                                                         : MeshBuilder::Undersides::Keep);
        draw(builder);
        mesh = builder.Build();
    }
    return mesh;
}

void DrawPlant(MeshBuilder& mesh, const SPlantLook& plant) {
    switch (plant.kind) {
    case EPlant::Broadleaf:
        return props::Tree(mesh, {}, 0.9f, plant.color);
    case EPlant::Pine:
        return props::Pine(mesh, {}, 1.1f, plant.color);
    case EPlant::Palm:
        // Palms and cactuses are drawn without `plant.color`, so a colour given for them changes
        // nothing.
        return props::Palm(mesh, {}, 1);
    case EPlant::Cactus:
        return props::Cactus(mesh, {}, 0.7f);
    case EPlant::Bush:
        return props::Bush(mesh, {}, 0.24f, plant.color);
    case EPlant::Boulder:
        return props::Rock(mesh, {}, 0.28f, plant.color);
    }
}

/// Two rows of three buildings, with a street between them.
void DrawBlock(MeshBuilder& mesh, std::span<const BuildingLook, 6> looks, int stage) {
    constexpr float LotScale = 2.7f;
    mesh.Patch({0, PavingHeight, 0}, {27, 20.5f}, Pavement);
    mesh.Patch({0, 2 * PavingHeight, 0}, {27, 2.6f}, Asphalt);
    mesh.Row(7, {-11.5f, 0, 0}, {11.5f, 0, 0}, [&] { mesh.Patch({0, 3 * PavingHeight, 0}, {1.5f, 0.2f}, White); });
    for (int i = 0; i < 6; ++i) {
        // The remainder gives the place in the row and the comparison the side of the street: lot
        // 4 has 4 % 3 - 1 = 0 and z = 5.8, the middle of the northern row.
        const auto lot =
            mesh.At({8.7f * static_cast<float>(i % 3 - 1), PavingHeight, i < 3 ? -5.8f : 5.8f}, 0, LotScale);
        // Neighbours in a row get different stages: a `stage` of 1 deals 1, 2, 0 to the southern
        // row and the same to the northern one.
        mesh.Append(*BuildingModels::Generate(looks[static_cast<size_t>(i)], {3, 3}, (stage + i) % 3).mesh);
    }
}

void DrawTown(MeshBuilder& mesh, const SRegionLook& look, int kind) {
    using namespace buildings;
    // There must be six entries, as `DrawBlock` takes a span of that fixed size, and their order
    // is that of the lots. Kind 0 has a shop and apartments where kind 1 has a second house and a
    // church; the kind also shifts the stages.
    const BuildingLook looks[] = {{House, look.walls, look.roofs},
                                  {kind == 0 ? Shop : House, White, look.roofs},
                                  {House, Yellow, Navy},
                                  {House, Sky, look.roofs},
                                  {kind == 0 ? Apartments : Church, look.walls, look.roofs},
                                  {House, look.walls, Terracotta}};
    DrawBlock(mesh, looks, kind);
}

void DrawDowntown(MeshBuilder& mesh, const SRegionLook& look) {
    using namespace buildings;
    const BuildingLook looks[] = {{House, look.walls, look.roofs}, {Shop, White, Red},    {Apartments, Yellow, Blue},
                                  {Apartments, Brick, Green},      {Office, White, Teal}, {Skyscraper, Glass, White}};
    DrawBlock(mesh, looks, 0);
}

void DrawFields(MeshBuilder& mesh, const SRegionLook& look, int kind) {
    mesh.Patch({0, PavingHeight, 0}, {26, 19}, Soil);
    // Kind 1 is the same farm turned by half a circle, which brings the barn and the silo from the
    // north-east to the south-west. The soil looks the same either way and is laid before the
    // turn.
    const auto turned = mesh.At({}, 180.0f * static_cast<float>(kind));
    mesh.Row(8, {-5.5f, 0, -7.9f}, {-5.5f, 0, 7.9f}, [&] { mesh.Gable({}, {13.5f, 0.7f, 1.8f}, look.crops[0]); });
    mesh.Row(5, {3.2f, 0, -3.4f}, {11.6f, 0, -3.4f},
             [&] { mesh.Taper({}, {1.6f, 0.6f, 10.6f}, {0.4f, 10.2f}, look.crops[1]); });
    mesh.Box({6, 0, 5.8f}, {5.4f, 2.6f, 4}, Red);
    mesh.Gable({6, 2.6f, 5.8f}, {6, 1.8f, 4.6f}, White);
    mesh.Cylinder({10.6f, 0, 6}, 1.3f, 4.6f, Chrome, 8);
    mesh.Dome({10.6f, 4.6f, 6}, 1.3f, 1, Grey, 8);
}

void AddPlant(MeshBuilder& mesh, ERegion region, int which, Vec3 at, float height) {
    // The turn comes from the place, so that plants differ and yet stand alike on every run; x =
    // -7 gives -350 degrees. The kept plant is a unit high, which makes the scale its height.
    const auto planted = mesh.At(at, 50 * at.x, height);
    mesh.Append(*WorldScenery::Plant(region, which));
}

void DrawGrove(MeshBuilder& mesh, ERegion region, int kind) {
    for (int i = 0; i < 12; ++i) {
        const float dice = WorldTerrain::Scatter(i, kind);
        // A grid of four by three, in which each plant is shifted by less than 3.4. As the grid's
        // steps are 5.2 and 5.6, neighbours stay at least 1.8 apart along x or 2.2 along z. The
        // second throw swaps its arguments and adds 9, so that z doesn't follow x.
        const Vec3 at{static_cast<float>(i % 4) * 5.2f - 9.5f + 3.4f * dice, 0,
                      static_cast<float>(i / 4) * 5.6f - 7.2f + 3.4f * WorldTerrain::Scatter(kind + 9, i)};
        if ((i + kind) % 5 == 1) {
            props::Rock(mesh, at, 0.7f + dice, SRegionLook::Of(region).rock);
        } else {
            // The remainders 0 to 3 become plants 0, 0, 1 and 2, so the region's first plant is
            // favoured.
            AddPlant(mesh, region, std::max(0, (i + kind) % 4 - 1), at, 3.8f + 2.4f * dice);
        }
    }
}

void DrawCroft(MeshBuilder& mesh, ERegion region, bool keepsSheep) {
    const SRegionLook& look = SRegionLook::Of(region);
    mesh.Patch({0, 0.03f, 0}, {3, 14}, Stone);
    {
        // The block ends this shift and scale, so that the plants and the field after it are
        // placed in the plot's own axes.
        const auto yard = mesh.At({-5, 0, 2.5f}, 0, 2.4f);
        const BuildingLook house{buildings::House, keepsSheep ? look.walls : White, keepsSheep ? look.roofs : Navy};
        mesh.Append(*BuildingModels::Generate(house, {3, 3}, keepsSheep ? 0 : 1).mesh);
    }
    AddPlant(mesh, region, 1, {-7, 0, -4.5f}, 4.5f);
    AddPlant(mesh, region, 2, {-3.8f, 0, -5.5f}, 3.6f);

    // From here to the end of the function, places are counted from the field's middle. The field
    // covers x = 2.1 to 9.1 of the plot, clear of the path, which ends at 1.5.
    const auto field = mesh.At({5.6f, 0, 0});
    mesh.Patch({0, PavingHeight, 0}, {7, 13}, keepsSheep ? Lime : Soil);
    if (!keepsSheep) {
        mesh.Row(6, {0, 0, -5.2f}, {0, 0, 5.2f}, [&] { mesh.Gable({}, {6, 0.7f, 1.6f}, look.crops[0]); });
        return;
    }
    // Two sides are drawn and then repeated half a turn on, which closes the fence around the
    // field.
    mesh.Around(2, [&] {
        props::Fence(mesh, {-3.5f, 0, 6.5f}, {3.5f, 0, 6.5f}, 0.9f, Wood);
        props::Fence(mesh, {3.5f, 0, -6.5f}, {3.5f, 0, 6.5f}, 0.9f, Wood);
    });
    for (const Vec3& at : {Vec3(-1.5f, 0, -4), Vec3(1.4f, 0, -1.5f), Vec3(-0.8f, 0, 1.6f), Vec3(1.2f, 0, 4.2f)}) {
        const auto sheep = mesh.At(at, 70 * at.z);
        mesh.Box({0, 0.2f, 0}, {0.8f, 0.7f, 1.2f}, White);
        mesh.Box({0, 0.6f, 0.7f}, {0.4f, 0.4f, 0.45f}, Charcoal);
    }
}

void DrawOrchard(MeshBuilder& mesh, ERegion region) {
    mesh.Row(3, {0, 0, -5}, {0, 0, 5}, [&] {
        mesh.Patch({0, PavingHeight, 0}, {18, 2.6f}, Soil);
        // This runs inside the outer row, so its places are relative to one strip, and three
        // strips of five make fifteen trees. The region's second crop colour serves for the
        // leaves.
        mesh.Row(5, {-7.2f, 0, 0}, {7.2f, 0, 0},
                 [&] { props::Tree(mesh, {}, 3.4f, SRegionLook::Of(region).crops[1]); });
    });
}

void DrawCampSite(MeshBuilder& mesh, ERegion region) {
    props::Pond(mesh, {3.5f, 0, 1}, 4.6f);
    for (const auto& [at, color] : {std::pair(Vec3(-5, 0, -4), Orange), std::pair(Vec3(-6, 0, 1), Blue)}) {
        // Each tent's turn follows from its z: -48 degrees for the first and 12 for the second.
        const auto tent = mesh.At(at, 12 * at.z);
        mesh.Gable({}, {3, 1.9f, 2.6f}, color);
    }
    AddPlant(mesh, region, 0, {-6, 0, 6}, 5.5f);
    AddPlant(mesh, region, 0, {-2, 0, 7}, 4.5f);
    AddPlant(mesh, region, 2, {8.5f, 0, 6.5f}, 4.5f);
}

/// A ball that is shaded by its own colours, white on top and blue below, without the part that is never seen.
void AddPuff(std::vector<Vertex>& vertices, std::vector<std::uint32_t>& indices, Vec3 centre, float radius) {
    constexpr std::uint32_t Sides = 14;
    constexpr std::uint32_t Rings = 6;
    // In radians. The last of the six rings lies at 5 * 0.42 = 2.1, about 120 degrees from the
    // top, and the ball is left open below it.
    constexpr float RingAngle = 0.42f;
    constexpr Color Underside = Color::Hex(0xB9CFEA);
    // Several puffs share these vectors, so a puff's indices have to start from the vertices
    // already there.
    const auto first = static_cast<std::uint32_t>(vertices.size());
    for (std::uint32_t i = 0; i < Sides * Rings; ++i) {
        const float down = RingAngle * static_cast<float>(i / Sides);
        const float round = glm::two_pi<float>() * static_cast<float>(i % Sides) / Sides;
        const Vec3 normal{std::sin(down) * std::sin(round), std::cos(down), std::sin(down) * std::cos(round)};
        // The top comes to 1.1 and is cut to pure white; the lowest ring, where the normal's y is
        // about -0.5, gets 0.2 and is nearly the underside's colour.
        const float light = std::clamp(0.5f + 0.6f * normal.y, 0.0f, 1.0f);
        vertices.push_back({.position = centre + normal * radius,
                            .normal = normal,
                            .color = Color::Lerp(Underside, Color::White, light)});
        // The first ring is a single point at the top, repeated 14 times, and has no ring above it
        // to be joined to.
        if (i >= Sides) {
            const std::uint32_t here = first + i;
            // The last vertex of a ring is joined to its first: for i = 27 this is 27 - 13 + 0 =
            // 14.
            const std::uint32_t next = first + i - i % Sides + (i + 1) % Sides;
            indices.insert(indices.end(), {here - Sides, here, next, here - Sides, next, next - Sides});
        }
    }
}

} // namespace

const MeshPtr& WorldScenery::Plant(ERegion region, int which) {
    return KeptScenery(EScenery::Plant, region, which, [&](MeshBuilder& mesh) {
        const SRegionLook& look = SRegionLook::Of(region);
        // `ShorePlant` is a number beyond the region's own three plants and has to stay so, or it
        // would hide one of them.
        DrawPlant(mesh, which == ShorePlant ? look.shorePlant : look.plants.at(static_cast<size_t>(which)));
    });
}

const MeshPtr& WorldScenery::WildPlot(ERegion region, int kind) {
    return KeptScenery(EScenery::WildPlot, region, kind, [&](MeshBuilder& mesh) {
        // Kind 1 is a croft with sheep and kind 5 one with crops. Kinds 0, 3 and 6 are groves,
        // which differ because the kind goes into their dice.
        switch (kind) {
        case 1:
        case 5:
            return DrawCroft(mesh, region, kind == 1);
        case 2:
            return DrawOrchard(mesh, region);
        case 4:
            return DrawCampSite(mesh, region);
        default:
            return DrawGrove(mesh, region, kind);
        }
    });
}

const MeshPtr& WorldScenery::SparePlot(ERegion region, EPlotUse use, int kind) {
    // The function returns a reference, so its null pointer has to outlive the call.
    static const MeshPtr nothing;
    if (use != EPlotUse::Downtown && use != EPlotUse::Town && use != EPlotUse::Fields) {
        return nothing;
    }
    // Two numbers are set aside for each use, so that keys don't meet: a use numbered 3 has 6 and
    // 7. `kind` must not be negative, since -1 % 2 is -1 and falls among the keys of the use
    // before.
    return KeptScenery(EScenery::SparePlot, region, static_cast<int>(use) * 2 + kind % 2, [&](MeshBuilder& mesh) {
        const SRegionLook& look = SRegionLook::Of(region);
        if (use == EPlotUse::Downtown) {
            DrawDowntown(mesh, look);
        } else if (use == EPlotUse::Town) {
            DrawTown(mesh, look, kind % 2);
        } else {
            DrawFields(mesh, look, kind % 2);
        }
    });
}

const MeshPtr& WorldScenery::PlayerCity(ERegion region) {
    return KeptScenery(EScenery::PlayerCity, region, 0, [&](MeshBuilder& mesh) {
        using namespace buildings;
        const SRegionLook& look = SRegionLook::Of(region);
        const BuildingLook looks[] = {{Apartments, look.walls, look.roofs}, {Civic, Stone, look.roofs, Emblem::Clock},
                                      {House, White, look.roofs},           {Skyscraper, Teal, White},
                                      {SetbackTower, Glass, White},         {Hotel, Brick, Yellow}};
        DrawBlock(mesh, looks, 1);
    });
}

const std::vector<std::pair<MeshPtr, Vec3>>& WorldScenery::BuildersCamp() {
    // Each part is drawn around its own origin and handed out with its place, instead of being
    // merged into one mesh as the plots are.
    const auto part = [](Vec3 position, FunctionRef<void(MeshBuilder&)> draw) {
        MeshBuilder mesh(MeshBuilder::Undersides::Drop);
        draw(mesh);
        return std::pair(mesh.Build(), position);
    };
    static const std::vector parts{
        part({11.8f, 0, 4.4f}, [](MeshBuilder& mesh) { props::Container(mesh, {}, {2.2f, 2, 5}, Yellow); }),
        part({11.8f, 0, -3.1f}, [](MeshBuilder& mesh) { props::Logs(mesh, {}, {2, 1.2f, 3}); }),
        part({11.3f, 0, -6.4f}, [](MeshBuilder& mesh) {
            props::Crate(mesh, {}, 1.4f);
            props::Barrel(mesh, {1.5f, 0, -0.8f}, 1.3f, Blue);
        })};
    return parts;
}

const MeshPtr& WorldScenery::Rockfall() {
    return KeptScenery(EScenery::Rockfall, ERegion::None, 0, [](MeshBuilder& mesh) {
        // Across the mouth of a road's tunnel and of a track's.
        props::Rock(mesh, {-0.6f, 0, -4}, 2.2f);
        props::Rock(mesh, {6.6f, 0, -4.5f}, 2);
        props::Rock(mesh, {3, 0, -6.5f}, 1.3f);
    });
}

const MeshPtr& WorldScenery::Cloud() {
    static const MeshPtr cloud = [] {
        std::vector<Vertex> vertices;
        std::vector<std::uint32_t> indices;
        // The first three numbers are a puff's centre and the fourth its radius. The farthest
        // reach along x is 0.56 + 0.38 = 0.94, which keeps the cloud within its unit.
        for (const Vec4& puff :
             {Vec4(0, 0, 0, 0.52f), Vec4(0.56f, -0.12f, 0.1f, 0.38f), Vec4(-0.52f, -0.14f, -0.12f, 0.42f),
              Vec4(0.02f, -0.18f, 0.52f, 0.36f), Vec4(0.1f, -0.2f, -0.5f, 0.32f)}) {
            AddPuff(vertices, indices, Vec3(puff), puff.w);
        }
        return Mesh::Create(vertices, indices);
    }();
    return cloud;
}

const MeshPtr& WorldScenery::SailingBoat() {
    return KeptScenery(EScenery::SailingBoat, ERegion::None, 0, [](MeshBuilder& mesh) {
        mesh.Slab({{-0.8f, -2}, {0.8f, -2}, {0.9f, 0.6f}, {0, 2.5f}, {-0.9f, 0.6f}}, 0, 0.7f, Red);
        mesh.Cylinder({0, 0.7f, 0.4f}, 0.08f, 4.6f, Wood, 4);
        // The sails leave a gap from 0.3 to 0.6, in which the mast stands at 0.4.
        mesh.Profile({{0.3f, 1.1f}, {0.3f, 5.2f}, {-2, 1.1f}}, 0.08f, White);
        mesh.Profile({{0.6f, 1}, {2.3f, 1}, {0.6f, 4.4f}}, 0.08f, Cream);
    });
}

const MeshPtr& WorldScenery::Balloon() {
    return KeptScenery(EScenery::Balloon, ERegion::None, 0, [](MeshBuilder& mesh) {
        mesh.Box({}, {0.9f, 0.7f, 0.9f}, Wood);
        mesh.Around(4, [&] { mesh.Rod({0.4f, 0.7f, 0.4f}, {0.45f, 1.7f, 0.45f}, 0.04f, Brown); });
        // The envelope is stacked from pieces that have to meet in height and radius: this one
        // ends at 1.6 + 2.2 = 3.8 with a radius of 2.3, where the white band begins, and that ends
        // at 5 with 2.5, where the dome begins.
        mesh.Lathe({0, 1.6f, 0}, {{0.6f, 0}, {2.3f, 2.2f}}, Red);
        mesh.Lathe({0, 3.8f, 0}, {{2.3f, 0}, {2.5f, 1.2f}}, White);
        mesh.Dome({0, 5, 0}, 2.5f, 1.9f, Red);
    });
}

} // namespace tramvik
