#include "art/city/CityModels.h"

#include "art/city/CityScenery.h"
#include "art/models/Props.h"
#include "platform/base/Numeric.h"
#include "platform/base/Random.h"
#include "platform/render/Mesh.h"
#include <map>

namespace tramvik::cityModels {

namespace {

using namespace palette;

constexpr float AsphaltWidth = 0.76f;
constexpr Vec3 PlotPropsPlace{-2.6f, 0, -2.6f};
constexpr float KerbWidth = (1 - AsphaltWidth) / 2;

MeshPtr Modelled(FunctionRef<void(MeshBuilder&)> draw) {
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    draw(mesh);
    return mesh.Build();
}

float Between(Random& random, float low, float high) {
    return std::lerp(low, high, static_cast<float>(random.NextDouble()));
}

/// The sides are -z, -x, +z and +x.
void AddRoadTile(MeshBuilder& mesh, RoadShape shape, std::array<bool, 4> isOpen) {
    constexpr float kerb = 0.5f - KerbWidth / 2;
    constexpr float top = 0.05f;
    mesh.Patch({0, 0.03f, 0}, {1, 1}, Asphalt);
    for (int side = 0; side < 4; ++side) {
        const auto frame = mesh.At({}, 90.0f * static_cast<float>(side));
        mesh.Patch({isOpen[side] ? -kerb : 0, top, -kerb}, {isOpen[side] ? KerbWidth : 1, KerbWidth}, Pavement);
        if (isOpen[side] && shape < RoadShape::Tee && !(shape == RoadShape::Zebra && side == 2)) {
            mesh.Patch({0, top, -0.25f}, {0.04f, 0.24f}, White);
        }
    }
    if (shape == RoadShape::Zebra) {
        mesh.Row(4, {-0.27f, top, 0.26f}, {0.27f, top, 0.26f}, [&] { mesh.Patch({}, {0.1f, 0.34f}, White); });
    } else if (shape == RoadShape::Drain) {
        mesh.Patch({0.31f, top, 0}, {0.1f, 0.18f}, Charcoal);
    }
}

void AddWheels(MeshBuilder& mesh, float x, float z) {
    constexpr float Radius = 0.042f;
    mesh.Mirrored([&] {
        for (const float axle : {-z, z}) {
            const float back = axle - Radius;
            const float front = axle + Radius;
            mesh.Face({{x, 0, back}, {x, 2 * Radius, back}, {x, 2 * Radius, front}, {x, 0, front}}, Charcoal);
        }
    });
}

/// Streets are full of them, so they are simpler than those of `props`. Their shade is painted on.
void AddParkedVehicle(MeshBuilder& mesh, int look) {
    constexpr Color paints[] = {Red, White, Blue, Yellow, Teal, Slate};
    constexpr int looksPerLorry = 5;
    const Color paint = paints[look % std::size(paints)];
    if (look % looksPerLorry == looksPerLorry - 1) {
        mesh.Patch({0, 0.01f, 0}, {0.29f, 0.8f}, Charcoal);
        mesh.Box({0, 0.05f, 0.1f}, {0.24f, 0.26f, 0.54f}, paint == White ? Orange : White);
        mesh.Box({0, 0.05f, -0.28f}, {0.23f, 0.2f, 0.18f}, paint);
        mesh.Panel({0, 0.14f, -0.375f}, {0.2f, 0.08f}, DarkGlass);
        AddWheels(mesh, 0.122f, 0.25f);
        return;
    }
    mesh.Patch({0, 0.01f, 0}, {0.27f, 0.56f}, Charcoal);
    mesh.Box({0, 0.03f, 0}, {0.22f, 0.09f, 0.52f}, paint);
    mesh.Taper({0, 0.12f, 0.03f}, {0.21f, 0.075f, 0.32f}, {0.18f, 0.2f}, DarkGlass);
    mesh.Patch({0, 0.197f, 0.03f}, {0.18f, 0.2f}, paint);
    AddWheels(mesh, 0.112f, 0.16f);
}

/// Stands out of a board that faces -z.
void AddAdvertised(MeshBuilder& mesh, Advert advert) {
    if (advert == Advert::Gift) {
        mesh.Box({0, -0.65f, 0}, {1.1f, 0.9f, 0.3f}, Red);
        mesh.Box({0, 0.15f, 0}, {1.25f, 0.24f, 0.36f}, Red);
        mesh.Box({0, -0.66f, 0}, {0.22f, 1.08f, 0.4f}, Gold);
        mesh.Mirrored([&] { mesh.Ball({0.2f, 0.55f, -0.05f}, 0.2f, Gold, 6); });
        return;
    }
    mesh.Row(3, {0.3f, 0.25f, 0}, {-0.3f, -0.25f, -0.2f}, [&] {
        if (advert == Advert::Coins) {
            mesh.Rod({}, {0, 0, -0.08f}, 0.5f, Gold, 12);
            mesh.Rod({}, {0, 0, -0.095f}, 0.36f, Yellow, 12);
        } else {
            mesh.Box({0, -0.35f, 0}, {1.3f, 0.7f, 0.06f}, Green);
            mesh.Rod({}, {0, 0, -0.05f}, 0.24f, Cream, 10);
        }
    });
}

/// A rounded heap of cloud, white on top and bluish beneath.
void AddPuff(std::vector<Vertex>& vertices, std::vector<std::uint32_t>& indices, Vec3 centre, float radius) {
    constexpr std::uint32_t sides = 12;
    constexpr Color shade = Color::Lerp(Snow, Sky, 0.42f);
    constexpr std::array<Vec2, 5> outline{{{0.85f, -0.3f}, {1, 0}, {0.85f, 0.34f}, {0.48f, 0.58f}, {0, 0.66f}}};
    const Vec3 toLight = glm::normalize(Vec3(-0.25f, 1, 0.35f));
    const auto first = static_cast<std::uint32_t>(vertices.size());
    for (const Vec2& ring : outline) {
        for (std::uint32_t side = 0; side < sides; ++side) {
            const float angle = 2 * Pi * static_cast<float>(side) / sides;
            const Vec3 offset(ring.x * std::cos(angle), ring.y, ring.x * std::sin(angle));
            const float light = glm::smoothstep(-0.25f, 0.85f, glm::dot(glm::normalize(offset), toLight));
            vertices.push_back(
                {.position = centre + offset * radius, .color = Color::Lerp(shade, Color::White, light)});
        }
    }
    for (std::uint32_t i = 0; i < sides * (outline.size() - 1); ++i) {
        const std::uint32_t here = first + i;
        const std::uint32_t next = first + i - i % sides + (i + 1) % sides;
        indices.insert(indices.end(), {here, here + sides, next + sides, next + sides, next, here});
    }
}

} // namespace

MeshPtr RoadTile(RoadShape shape) {
    constexpr std::array<std::array<bool, 4>, 8> openSides{{{},
                                                            {true},
                                                            {true, false, true},
                                                            {true, false, true},
                                                            {true, false, true},
                                                            {true, true},
                                                            {true, true, false, true},
                                                            {true, true, true, true}}};
    static std::map<RoadShape, MeshPtr> tiles;
    if (!tiles.contains(shape)) {
        tiles[shape] =
            Modelled([&](MeshBuilder& mesh) { AddRoadTile(mesh, shape, openSides.at(static_cast<int>(shape))); });
    }
    return tiles[shape];
}

MeshPtr RoadTileWithParked(int look) {
    constexpr float byTheKerb = 0.26f;
    // Every kind in every colour, on both sides.
    static std::array<MeshPtr, 60> tiles;
    MeshPtr& tile = tiles.at(static_cast<size_t>(look) % tiles.size());
    if (!tile) {
        tile = Modelled([&](MeshBuilder& mesh) {
            mesh.Append(*RoadTile(RoadShape::Straight));
            // On the right, whichever way it goes.
            const float side = SideOfParked(look);
            const auto frame = mesh.At({side * byTheKerb, 0.04f, 0}, side > 0 ? 180 : 0);
            AddParkedVehicle(mesh, look / 2);
        });
    }
    return tile;
}

float SideOfParked(int look) {
    return look % 2 == 0 ? 1 : -1;
}

MeshPtr StreetVehicle(int look) {
    static std::map<int, MeshPtr> vehicles;
    MeshPtr& vehicle = vehicles[look];
    if (!vehicle) {
        vehicle = Modelled([&](MeshBuilder& mesh) {
            const auto frame = mesh.At({0, 0.04f, 0}, 180);
            AddParkedVehicle(mesh, look);
        });
    }
    return vehicle;
}

MeshPtr Area(Vec2 size, Color color) {
    return Modelled([&](MeshBuilder& mesh) {
        mesh.Patch({0, 0.07f, 0}, size, color.WithAlpha(0.3f));
        for (const float side : {-0.5f, 0.5f}) {
            mesh.Patch({size.x * side, 0.08f, 0}, {0.12f, size.y + 0.12f}, color);
            mesh.Patch({0, 0.08f, size.y * side}, {size.x + 0.12f, 0.12f}, color);
        }
    });
}

MeshPtr GridPatch(int radius) {
    constexpr float Line = 0.05f;
    return Modelled([&](MeshBuilder& mesh) {
        for (int z = -radius; z <= radius; ++z) {
            for (int x = -radius; x <= radius; ++x) {
                const float alpha = 0.7f * (1 - glm::length(Vec2(x, z)) / static_cast<float>(radius));
                if (alpha <= 0) {
                    continue;
                }
                // One of the two shows on any ground, from snow to an event's dark grass.
                for (const auto& [color, shift] : {std::pair(White, 0.0f), std::pair(Navy, Line)}) {
                    mesh.Patch(Vec3(x, 0.06f, z + shift), {1, Line}, color.WithAlpha(alpha));
                    mesh.Patch(Vec3(x + shift, 0.06f, z), {Line, 1}, color.WithAlpha(alpha));
                }
            }
        }
    });
}

MeshPtr Squares(std::span<const Vec3> centers) {
    return Modelled([&](MeshBuilder& mesh) {
        for (const Vec3& center : centers) {
            mesh.Patch(center + Vec3(0, 0.06f, 0), Vec2(0.88f), Blue.WithAlpha(0.3f));
        }
    });
}

MeshPtr Glow(Color color) {
    return Modelled([&](MeshBuilder& mesh) { mesh.Box({}, Vec3(1), color.WithAlpha(color.a * 0.7f)); });
}

MeshPtr Arrow(Color color) {
    return Modelled([&](MeshBuilder& mesh) {
        mesh.Box({0, 0, 0.2f}, {0.4f, 0.12f, 0.4f}, color);
        mesh.Slab({{-0.5f, 0.4f}, {0, 1}, {0.5f, 0.4f}}, 0, 0.12f, color);
    });
}

MeshPtr TurnArrow(float side) {
    return Modelled([&](MeshBuilder& mesh) {
        mesh.Box({0, 0, -0.15f}, {0.2f, 0.06f, 0.5f}, Yellow);
        const auto bend = mesh.At({}, 90 * side, 0.5f);
        mesh.Append(*Arrow(Yellow));
    });
}

MeshPtr Pennant(Color color) {
    return Modelled([&](MeshBuilder& mesh) {
        mesh.Cylinder({}, 0.3f, 0.06f, color);
        const auto facingWest = mesh.At({}, 90);
        props::Flag(mesh, {}, 2, color);
    });
}

void AddWildTree(MeshBuilder& mesh, Vec3 at, Random& random) {
    const int kind = random.Next(10);
    const float height = Between(random, 1.4f, 2.4f);
    const float shade = Between(random, 0.9f, 1.1f);
    if (kind < 5) {
        props::Pine(mesh, at, height * 1.15f, Needle.Shaded(shade));
    } else {
        props::Tree(mesh, at, height, (kind < 9 ? Leaf : Autumn).Shaded(shade));
    }
}

MeshPtr PlotTrees(int look) {
    Random random(look + 1);
    return Modelled([&](MeshBuilder& mesh) {
        for (int tries = 0; tries < 20; ++tries) {
            const Vec3 at{Between(random, -4.3f, 4.3f), 0, Between(random, -4.3f, 4.3f)};
            if (glm::length(at) > 3 && glm::distance(at, PlotPropsPlace) > 1.6f) {
                AddWildTree(mesh, at, random);
            }
        }
    });
}

MeshPtr PlotProps(int look) {
    Random random(look + 20);
    return Modelled([&](MeshBuilder& mesh) {
        mesh.Around(4,
                    [&] { cityScenery::AddFlowers(mesh, {Between(random, -3, 3), 0, Between(random, 2, 4)}, random); });
        const auto frame = mesh.At(PlotPropsPlace, Between(random, 0, 360));
        props::Bush(mesh, {0.7f, 0, 0.3f}, 0.4f);
        props::Bush(mesh, {0.3f, 0, 0.8f}, 0.28f, look % 2 == 0 ? Lime : Needle);
        if (look % 3 == 0) {
            props::Logs(mesh, {-0.3f, 0, -0.2f}, {0.6f, 0.35f, 1});
        } else {
            props::Rock(mesh, {-0.5f, 0, -0.3f}, 0.4f);
        }
    });
}

MeshPtr PlotFair(Color theme) {
    return Modelled([&](MeshBuilder& mesh) {
        const auto frame = mesh.At(PlotPropsPlace);
        mesh.Cylinder({}, 0.75f, 0.6f, White, 8);
        mesh.Cone({0, 0.6f, 0}, 0.95f, 0.7f, theme);
        props::Flag(mesh, {0, 1.2f, 0}, 0.7f, Gold);
        std::size_t balloon = 0;
        mesh.Around(3, [&] {
            mesh.Cylinder({0, 0, 1.2f}, 0.012f, 1.3f, White, 3);
            mesh.Ball({0, 1.5f, 1.2f}, 0.22f, std::array{Red, Yellow, Sky}[balloon++], 6);
        });
    });
}

MeshPtr PlotCentre(int look) {
    Random random(look);
    return Modelled([&](MeshBuilder& mesh) {
        if (look % 3 == 0) {
            mesh.Cylinder({}, 2, 0.02f, Sand, 9);
            mesh.Cylinder({0.1f, 0, 0}, 1.65f, 0.04f, Water, 8);
            return;
        }
        props::Rock(mesh, {0.8f, 0, -0.9f}, look % 3 == 1 ? 0.7f : 0.35f);
        mesh.Around(3, [&] { AddWildTree(mesh, {0, 0, 1.2f}, random); });
    });
}

MeshPtr SaleSign() {
    constexpr float width = 1.9f;
    return Modelled([](MeshBuilder& mesh) {
        mesh.Cylinder({}, 0.5f, 0.12f, Concrete);
        mesh.Cylinder({}, 0.1f, 1.2f, Slate, 6);
        // Three faces, so that one shows however it is turned. Each has a house and a coin.
        mesh.Around(3, [&] {
            const auto face = mesh.At({0, 1.1f, -width * 0.29f});
            mesh.Box({}, {width, 1.25f, 0.06f}, White);
            mesh.Face({{-width / 2, 1.2f, 0}, {0, 1.75f, width * 0.29f}, {width / 2, 1.2f, 0}}, Yellow);
            mesh.Panel({0, 0.08f, -0.04f}, {width - 0.16f, 1.09f}, Sky);
            mesh.Panel({-0.4f, 0.22f, -0.06f}, {0.6f, 0.45f}, White);
            mesh.Panel({-0.4f, 0.22f, -0.08f}, {0.18f, 0.3f}, Brown);
            mesh.Face({{-0.8f, 0.65f, -0.07f}, {-0.4f, 1.05f, -0.07f}, {0, 0.65f, -0.07f}}, Red);
            mesh.Rod({0.45f, 0.62f, 0}, {0.45f, 0.62f, -0.07f}, 0.32f, Gold, 10);
            mesh.Rod({0.45f, 0.62f, 0}, {0.45f, 0.62f, -0.09f}, 0.21f, Yellow, 10);
        });
    });
}

MeshPtr ConstructionSite(Vec2 footprint, int look) {
    return Modelled([&](MeshBuilder& mesh) {
        const Vec2 half = footprint * 0.47f;
        const auto turned = mesh.At({}, look % 2 == 0 ? 0 : 180);
        mesh.Box({}, {footprint.x, 0.04f, footprint.y}, Color::Lerp(Soil, Sand, 0.55f));
        mesh.Mirrored([&] { mesh.Box({half.x, 0, 0}, {0.06f, 0.35f, half.y * 2}, Sky); });
        mesh.Mirrored([&] { mesh.Box({half.x * 0.6f, 0, -half.y}, {half.x * 0.8f, 0.35f, 0.06f}, Sky); });
        mesh.Box({0, 0, half.y}, {half.x * 2, 0.35f, 0.06f}, Sky);

        const Vec3 slab{half.x * 0.25f, 0, half.y * 0.25f};
        for (int storey = 0; storey <= look % 3; ++storey) {
            const auto floor = mesh.At(slab + Vec3(0, 0.7f * static_cast<float>(storey), 0));
            mesh.Box({}, {half.x, 0.14f, half.y}, Concrete);
            mesh.Mirrored([&] {
                mesh.Row(3, {half.x * 0.42f, 0, -half.y * 0.42f}, {half.x * 0.42f, 0, half.y * 0.42f},
                         [&] { mesh.Box({}, {0.14f, 0.7f, 0.14f}, Grey); });
            });
        }
        // Walls that are half way up.
        const float built = 0.7f * static_cast<float>(look % 3) + 0.45f;
        mesh.Box(slab + Vec3(0, 0, half.y * 0.46f), {half.x * 0.96f, built + 0.3f, 0.14f}, Brick);
        mesh.Box(slab + Vec3(half.x * 0.46f, 0, half.y * 0.1f), {0.14f, built, half.y * 0.7f}, Brick);
        if (look > 1) {
            props::Scaffold(mesh, slab, {half.x + 0.3f, built + 0.6f, half.y + 0.3f});
        }
        if (look % 3 == 0) {
            props::Heap(mesh, {-half.x * 0.6f, 0, half.y * 0.4f}, {1.4f, 0.9f, 1.8f}, Rock);
        } else {
            props::Crane(mesh, {-half.x * 0.6f, 0, half.y * 0.4f}, 3.6f, half.x);
        }
        props::Container(mesh, {-half.x * 0.7f, 0, -half.y * 0.5f}, {0.7f, 0.6f, 1.4f}, look % 2 == 0 ? Orange : Blue);
        props::Heap(mesh, {half.x * 0.6f, 0, -half.y * 0.62f}, {1.2f, 0.6f, 1}, Sand);
        props::Lorry(mesh, {-0.1f, 0.04f, -half.y * 0.62f}, 1.2f, Yellow, Orange);
        props::Logs(mesh, {half.x * 0.88f, 0, half.y * 0.3f}, {0.4f, 0.3f, 1.4f}, Terracotta);
        mesh.Mirrored([&] { mesh.Cone({half.x * 0.16f, 0.04f, -half.y}, 0.1f, 0.3f, Orange, 5); });
    });
}

MeshPtr RubbishHeap() {
    return Modelled([](MeshBuilder& mesh) {
        props::Heap(mesh, {}, {0.9f, 0.5f, 0.9f}, Color::Lerp(Olive, Brown, 0.5f));
        props::Barrel(mesh, {-0.38f, 0, -0.3f}, 0.32f, Red);
        props::Crate(mesh, {0.3f, 0.05f, -0.38f}, 0.24f);
        mesh.Ball({-0.42f, 0.13f, 0.2f}, 0.17f, Charcoal, 6);
        mesh.Ball({0, 0.12f, -0.48f}, 0.14f, Slate, 6);
        mesh.Rod({-0.2f, 0.25f, 0}, {0.2f, 0.62f, -0.15f}, 0.03f, Wood);
    });
}

MeshPtr Skip() {
    return Modelled([](MeshBuilder& mesh) {
        props::Container(mesh, {}, {0.55f, 0.55f, 1.1f}, Purple);
        mesh.Box({}, {0.6f, 0.58f, 0.14f}, Gold);
    });
}

MeshPtr DronePad() {
    return Modelled([](MeshBuilder& mesh) {
        mesh.Box({}, {6, 0.05f, 6}, Pavement);
        mesh.Lathe({}, {{1.6f, 0}, {1.9f, 0.5f}}, Slate, 12);
        mesh.Cylinder({}, 1.5f, 0.52f, Yellow, 12);
        mesh.Cylinder({}, 1.3f, 0.54f, Slate, 12);
        mesh.Mirrored([&] { mesh.Patch({0.4f, 0.56f, 0}, {0.2f, 1.2f}, White); });
        mesh.Patch({0, 0.56f, 0}, {0.8f, 0.2f}, White);
        mesh.Cylinder({2.1f, 0, 2.1f}, 0.4f, 2, White, 8);
        mesh.Lathe({2.1f, 2, 2.1f}, {{0.45f, 0}, {0.7f, 0.5f}}, Glass, 8);
        mesh.Cone({2.1f, 2.5f, 2.1f}, 0.8f, 0.35f, Orange);
        mesh.Row(3, {-2.4f, 0, 0.9f}, {-2.4f, 0, 2.3f}, [&] { props::Crate(mesh, {}, 0.5f); });
    });
}

MeshPtr Drone() {
    return Modelled([](MeshBuilder& mesh) {
        mesh.Taper({}, {0.7f, 0.25f, 0.7f}, {0.45f, 0.45f}, White);
        mesh.Around(4, [&] {
            mesh.Rod({0, 0.12f, 0}, {0.6f, 0.18f, 0.6f}, 0.05f, Charcoal);
            mesh.Cylinder({0.6f, 0.22f, 0.6f}, 0.36f, 0.04f, Orange, 8);
        });
    });
}

MeshPtr HyperloopStation(float tubeLength) {
    return Modelled([&](MeshBuilder& mesh) {
        mesh.Box({}, {8, 0.05f, 5}, Pavement);
        mesh.Box({0, 0, 0}, {7, HyperloopTubeHeight - 0.45f, 1.6f}, Concrete);
        mesh.Taper({-0.4f, 0, 1.6f}, {6, 2.2f, 1.5f}, {5.2f, 1.2f}, Glass);
        mesh.Box({-0.4f, 2.2f, 1.4f}, {5.8f, 0.16f, 1.9f}, White);
        mesh.Box({-0.4f, 1.1f, 1.6f}, {5.8f, 0.12f, 1.5f}, White);
        mesh.Row(4, {-2.5f, 0, -1.7f}, {0.5f, 0, -1.7f}, [&] { props::Container(mesh, {}, {0.6f, 0.5f, 1.1f}, Teal); });
        const auto eastwards = mesh.At({}, 90);
        mesh.Tube({{2.6f, HyperloopTubeHeight, 0.62f, 0.62f}, {tubeLength, HyperloopTubeHeight, 0.62f, 0.62f}}, White);
        mesh.Row(ToInt(tubeLength / 5), {0, 0, 2.7f}, {0, 0, tubeLength}, [&] {
            mesh.Tube({{-0.2f, HyperloopTubeHeight, 0.72f, 0.72f}, {0.2f, HyperloopTubeHeight, 0.72f, 0.72f}}, Teal);
            mesh.Box({0, -0.4f, 0}, {0.5f, HyperloopTubeHeight, 0.35f}, Concrete);
        });
    });
}

MeshPtr HyperloopPod() {
    return Modelled([](MeshBuilder& mesh) {
        const auto eastwards = mesh.At({}, 90);
        mesh.Tube({{-1.9f, 0, 0.15f, 0.15f}, {-1.3f, 0, 0.45f, 0.45f}, {1, 0, 0.45f, 0.45f}, {2, -0.15f, 0.1f, 0.1f}},
                  Chrome);
        mesh.Tube({{-1.1f, 0.1f, 0.48f, 0.16f}, {0.9f, 0.1f, 0.48f, 0.16f}}, Orange);
    });
}

MeshPtr Billboard(Advert advert) {
    return Modelled([&](MeshBuilder& mesh) {
        mesh.Box({}, {4, 0.05f, 4}, Pavement);
        mesh.Around(4, [&] { props::Bush(mesh, {1.6f, 0, 1.6f}, 0.26f); });
        const auto toCamera = mesh.At({}, 45);
        mesh.Mirrored([&] { mesh.Cylinder({1.1f, 0, 0}, 0.11f, 1.5f, Slate, 6); });
        mesh.Box({0, 1.4f, 0}, {3.8f, 2.2f, 0.2f}, White);
        mesh.Panel({0, 1.58f, -0.12f}, {3.5f, 1.84f}, std::array{Purple, Teal, Navy}.at(static_cast<int>(advert)));
        mesh.Row(7, {-1.65f, 3.58f, -0.08f}, {1.65f, 3.58f, -0.08f},
                 [&] { mesh.Ball({}, 0.09f, Paint::Glow(Lamp), 5); });
        mesh.Row(3, {1, 1.95f, -0.14f}, {1, 2.85f, -0.14f}, [&] { mesh.Panel({}, {1.1f, 0.2f}, White); });
        const auto onBoard = mesh.At({-0.7f, 2.5f, -0.15f});
        AddAdvertised(mesh, advert);
    });
}

MeshPtr FogBank(const Rect& area) {
    constexpr float spacing = 3.4f;
    Random random(1);
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    // From the far side, so that the near puffs are drawn over them while the fog clears.
    for (float z = area.Max().y; z > area.Min().y; z -= spacing) {
        for (float x = area.Max().x; x > area.Min().x; x -= spacing) {
            const Vec2 at(x + Between(random, -1.2f, 1.2f), z + Between(random, -1.2f, 1.2f));
            const Vec2 toEdges = glm::min(at - area.Min(), area.Max() - at);
            const float depth = glm::smoothstep(-1.0f, 9.0f, std::min(toEdges.x, toEdges.y));
            const float radius = Between(random, 2.5f, 3.4f) + depth;
            AddPuff(vertices, indices, {at.x, 0.8f + depth * Between(random, 1.8f, 3.8f), at.y}, radius);
        }
    }
    return Mesh::Create(vertices, indices);
}

MeshPtr SmogPuff() {
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    mesh.Dome({}, 0.3f, 0.34f, White, 7);
    mesh.Dome({0.29f, 0, 0.07f}, 0.2f, 0.2f, White, 6);
    mesh.Dome({-0.27f, 0, -0.06f}, 0.22f, 0.24f, White, 6);
    mesh.Dome({0.03f, 0, -0.25f}, 0.17f, 0.15f, White, 5);
    const MeshPtr plain = mesh.Build();

    const Vec3 toLight = glm::normalize(Vec3(-0.25f, 1, 0.35f));
    std::vector<Vertex> vertices(plain->Vertices().begin(), plain->Vertices().end());
    for (Vertex& vertex : vertices) {
        const float light = glm::smoothstep(-0.5f, 0.9f, glm::dot(Vec3(vertex.normal), toLight));
        vertex.color = Color::White.Shaded(std::lerp(0.76f, 1.0f, light));
    }
    return Mesh::Create(vertices, plain->Indices());
}

MeshPtr Blurred(const Mesh& wheel, Vec3 axis) {
    MeshBuilder mesh;
    for (const float degrees : {0.0f, 13.0f, 27.0f, 41.0f, 55.0f}) {
        const auto turned = mesh.Turned({}, axis, degrees);
        mesh.Append(wheel);
    }
    return mesh.Build();
}

} // namespace tramvik::cityModels
