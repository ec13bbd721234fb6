#include "art/buildings/BuildingLot.h"

#include "platform/base/Numeric.h"

#include <algorithm>

namespace tramvik {
namespace {

using namespace palette;

constexpr int LastStage = 5;

/// Calls `draw` with the wall's length, in a frame where that wall faces -z just behind the origin.
void ForEachWall(MeshBuilder& mesh, Vec3 base, Vec2 size, FunctionRef<void(float length)> draw) {
    for (int side = 0; side < 4; ++side) {
        const Vec2 turned = side % 2 == 0 ? size : Vec2(size.y, size.x);
        const auto facing = mesh.At(base, 90.0f * static_cast<float>(side));
        const auto onWall = mesh.At({0, 0, -turned.y / 2 - 0.012f});
        draw(turned.x);
    }
}

} // namespace

BuildingLot::BuildingLot(const BuildingLook& look, Vec2 footprint, int stage)
    : wall(look.wall), accent(look.accent), emblem(look.emblem), style(look.style), stage(stage), width(footprint.x),
      depth(footprint.y) {}

float BuildingLot::Grown(float first, float last) const {
    return std::lerp(first, last, static_cast<float>(stage) / LastStage);
}

int BuildingLot::Count(int first, int last) const {
    return RoundHalfEvenToInt(Grown(static_cast<float>(first), static_cast<float>(last)));
}

void BuildingLot::Pave(Color cover) {
    mesh.Box({}, {width - 0.04f, Ground, depth - 0.04f}, Pavement);
    if (cover != Pavement) {
        mesh.Patch({0, Ground + 0.01f, 0}, {width - 0.35f, depth - 0.35f}, cover);
    }
}

void BuildingLot::Garden() {
    Pave(Grass);
    mesh.Patch({0, Ground + 0.02f, -depth / 4}, {0.4f, depth / 2 - 0.1f}, Pavement);
    constexpr std::array<Vec2, 7> places{{{-1, -1}, {1, 1}, {1, -1}, {-1, 1}, {-0.55f, -1}, {0.55f, -1}, {0, 1}}};
    for (int i = 0; i < stage + 2; ++i) {
        const Vec3 at(places.at(i).x * (width / 2 - 0.36f), Ground, places.at(i).y * (depth / 2 - 0.36f));
        if (i == 4 || i == 5) {
            props::Bush(mesh, at, 0.17f, i == 4 ? Leaf : Pink);
        } else if (i % 2 == 1) {
            props::Pine(mesh, at, 1);
        } else {
            props::Tree(mesh, at, 0.85f, i == 2 ? Autumn : Leaf);
        }
    }
}

void BuildingLot::Plaza() {
    Pave();
    const float front = 0.27f - depth / 2;
    for (int i = 0; i <= stage; ++i) {
        const float x = (i % 2 == 0 ? -1 : 1) * (width / 2 - 0.28f - 0.42f * static_cast<float>(i / 2));
        if (i / 2 == 1) {
            props::Lamp(mesh, {x, Ground, front}, 0.55f);
        } else if (i / 2 == 2) {
            props::Bush(mesh, {x, Ground, front}, 0.14f);
        } else {
            props::Tree(mesh, {x, Ground, front}, 0.7f);
        }
    }
}

Vec3 BuildingLot::Block(Vec3 base, Vec2 size, int storeys, Facade facade, Color color) {
    const float height = Storey * static_cast<float>(storeys);
    const Vec3 topStorey(0, height - Storey, 0);
    mesh.Box(base, {size.x, height, size.y}, color);
    if (facade == Facade::Curtain) {
        mesh.Row(storeys, base, base + topStorey,
                 [&] { mesh.Box({0, Storey - 0.08f, 0}, {size.x + 0.06f, 0.09f, size.y + 0.06f}, White); });
    } else if (facade != Facade::Blank) {
        const Paint glass = color.r + color.g + color.b < 1.1f ? Paint::Glow(Lamp) : Paint(DarkGlass);
        constexpr float sill = 0.12f;
        ForEachWall(mesh, base, size, [&](float length) {
            const int columns = facade == Facade::Bands ? 1 : std::max(1, ToInt(length / 0.4f));
            const Vec3 end((length - length / static_cast<float>(columns)) * 0.47f, 0, 0);
            const Vec2 pane(facade == Facade::Bands ? length - 0.2f : 0.19f, 0.23f);
            if (columns == 1) {
                mesh.Row(storeys, {}, topStorey, [&] { mesh.Panel({0, sill, 0}, pane, glass); });
                return;
            }
            // A pane for each column, with a strip of wall across them all between two storeys, takes far fewer
            // triangles than one for each window.
            mesh.Row(columns, -end, end, [&] { mesh.Panel({0, sill, 0}, {pane.x, topStorey.y + pane.y}, glass); });
            const Vec3 lintel(0, sill + pane.y, -0.006f);
            const Vec2 strip(2 * end.x + pane.x + 0.01f, Storey - pane.y);
            if (storeys > 1) {
                mesh.Row(storeys - 1, {}, topStorey - Vec3(0, Storey, 0), [&] { mesh.Panel(lintel, strip, color); });
            }
        });
    }
    return base + Vec3(0, height, 0);
}

Vec3 BuildingLot::FlatRoof(Vec3 base, Vec2 size) {
    const Vec3 top = base + Vec3(0, 0.09f, 0);
    mesh.Box(base, {size.x + 0.1f, 0.08f, size.y + 0.1f}, White);
    mesh.Patch(top, size - 0.1f, Grey);
    mesh.Box(top + Vec3(size.x * 0.27f, 0, size.y * 0.22f), {0.32f, 0.16f, 0.28f}, Concrete);
    return top;
}

Vec3 BuildingLot::HipRoof(Vec3 base, Vec2 size, float height) {
    const float shorter = std::min(size.x, size.y);
    mesh.Taper(base, {size.x + 0.24f, height, size.y + 0.24f}, size - shorter, accent);
    return base + Vec3(0, height, 0);
}

Vec3 BuildingLot::GableRoof(Vec3 base, Vec2 size, float height, bool ridgeAlongX) {
    const auto frame = mesh.At(base, ridgeAlongX ? 0 : 90);
    const Vec2 turned = ridgeAlongX ? size : Vec2(size.y, size.x);
    mesh.Gable({}, {turned.x + 0.1f, height, turned.y + 0.2f}, accent);
    mesh.Gable({}, {turned.x + 0.14f, height * 0.78f, turned.y * 0.82f}, White);
    return base + Vec3(0, height, 0);
}

Vec3 BuildingLot::RoundTower(Vec3 base, float radius, float topRadius, int storeys, int sides, float bulge) {
    const auto radiusAt = [&](int storey) {
        const float t = static_cast<float>(storey) / static_cast<float>(storeys);
        return std::lerp(radius, topRadius, t) + bulge * 4 * t * (1 - t);
    };
    for (int storey = 0; storey < storeys; ++storey, base.y += Storey) {
        mesh.Lathe(base, {{radiusAt(storey), 0}, {radiusAt(storey + 1), Storey - 0.02f}}, wall, sides);
        mesh.Cylinder(base + Vec3(0, Storey - 0.08f, 0), radiusAt(storey + 1) + 0.04f, 0.08f, accent, sides);
    }
    return base;
}

Vec3 BuildingLot::Colonnade(Vec3 base, float length, float height, int columns) {
    const Vec3 end(length / 2 - 0.12f, 0, 0);
    mesh.Box(base, {length + 0.1f, 0.1f, 0.6f}, Stone);
    mesh.Row(columns, base - end, base + end, [&] { mesh.Cylinder({}, 0.05f + height * 0.03f, height, White, 6); });
    mesh.Box(base + Vec3(0, height, 0), {length + 0.1f, 0.14f, 0.55f}, White);
    return base + Vec3(0, height + 0.14f, 0);
}

void BuildingLot::Door(Vec3 at, float doorWidth) {
    mesh.Box(at, {doorWidth + 0.1f, 0.44f, 0.06f}, White);
    mesh.Box(at, {doorWidth, 0.38f, 0.09f}, Brown);
}

void BuildingLot::Awning(Vec3 at, float length) {
    const int stripes = 2 * ToInt(length / 0.5f) + 1;
    const float stripe = length / static_cast<float>(stripes);
    mesh.Box(at, {length - 0.1f, 0.4f, 0.06f}, Glass);
    for (int i = 0; i < stripes; ++i) {
        const float x = (static_cast<float>(i) + 0.5f) * stripe - length / 2;
        mesh.Taper(at + Vec3(x, 0.38f, -0.16f), {stripe, 0.16f, 0.32f}, {stripe, 0.02f}, i % 2 == 0 ? accent : White,
                   {0, 0.15f});
    }
}

void BuildingLot::GarageDoors(Vec3 at, float length, int count) {
    const float bay = length / static_cast<float>(count);
    const Vec3 end((length - bay) / 2, 0, 0);
    mesh.Row(count, at - end, at + end, [&] {
        mesh.Box({}, {bay * 0.86f, 0.68f, 0.06f}, White);
        mesh.Box({}, {bay * 0.72f, 0.6f, 0.09f}, accent);
    });
}

void BuildingLot::Shed(Vec3 base, Vec2 size, float height) {
    mesh.Box(base, {size.x, height, size.y}, wall);
    mesh.Gable(base + Vec3(0, height, 0), {size.x + 0.14f, size.y * 0.2f, size.y + 0.2f}, accent);
    GarageDoors(base - Vec3(0, 0, size.y / 2), size.x, std::max(1, ToInt(size.x / 0.9f)));
}

void BuildingLot::ContainerStack(Vec3 first, Vec3 last, int count) {
    constexpr std::array colors{Orange, Blue, Red, Green, Yellow};
    std::size_t index = 0;
    mesh.Row(count, first, last, [&] {
        props::Container(mesh, {}, {0.36f, 0.36f, 0.85f}, colors[index++ % colors.size()]);
        if (index % 2 == 0) {
            props::Container(mesh, {0, 0.36f, 0}, {0.36f, 0.36f, 0.85f}, colors[(index + 2) % colors.size()]);
        }
    });
}

Vec3 BuildingLot::Hall(Vec3 base, Vec2 size, int storeys, Color color) {
    const Vec3 eaves = Block(Block(base, size, 2, Facade::Blank, color), size, storeys, Facade::Bands, color);
    mesh.Box(eaves, {size.x + 0.12f, 0.16f, size.y + 0.12f}, accent);
    const Vec3 roof = eaves + Vec3(0, 0.17f, 0);
    mesh.Patch(roof, size - 0.1f, Concrete);
    const Vec3 end(size.x / 2 - 0.7f, 0, 0);
    mesh.Row(ToInt(size.x / 1.1f), roof - end, roof + end, [&] {
        mesh.Taper({}, {0.55f, 0.16f, size.y * 0.55f}, {0, size.y * 0.55f}, Glass);
        mesh.Cylinder({0, 0, size.y * 0.39f}, 0.1f, 0.2f, Grey, 6);
    });
    return roof;
}

void BuildingLot::Vent(Vec3 at, float height) {
    mesh.Cylinder(at, 0.16f, height, Chrome, 8);
    mesh.Cylinder(at + Vec3(0, height - 0.3f, 0), 0.18f, 0.14f, accent, 8);
    smoke.push_back(at + Vec3(0, height, 0));
}

void BuildingLot::Clocks(Vec3 centre, float towerWidth) {
    const auto frame = mesh.At(centre, 0, towerWidth);
    mesh.Around(4, [&] {
        mesh.Rod({0, 0, -0.4f}, {0, 0, -0.54f}, 0.38f, Paint::Glow(White), 12);
        mesh.Panel({0, 0, -0.56f}, {0.06f, 0.3f}, Charcoal);
        mesh.Panel({0.09f, -0.03f, -0.56f}, {0.22f, 0.06f}, Charcoal);
    });
}

void BuildingLot::Spire(Vec3 base, float height) {
    mesh.Lathe(base, {{0.14f, 0}, {0.05f, height * 0.25f}}, White, 5);
    mesh.Lathe(base, {{0.05f, 0}, {0.015f, height}}, Red, 4);
}

void BuildingLot::Chimney(Vec3 at, float radius, float height) {
    props::Chimney(mesh, at, radius, height);
    smoke.push_back(at + Vec3(0, height, 0));
}

void BuildingLot::Moving(MovingPart::Motion motion, FunctionRef<void(MeshBuilder&)> draw) {
    const Vec3 at(mesh.Pose()[3]);
    MeshBuilder part;
    const MeshBuilder::Frame frame(part, glm::translate(Mat4(1), -at) * mesh.Pose());
    draw(part);
    moving.push_back({motion, at, part.Build()});
}

void BuildingLot::Emblem(Vec3 at, float size) {
    using enum tramvik::Emblem;
    const auto frame = mesh.At(at, 0, size * Grown(0.8f, 1.1f));
    const auto upright = [&](int arms, FunctionRef<void()> drawArm) {
        mesh.Cylinder({}, 0.05f, 0.4f, Slate, 4);
        const auto raised = mesh.Turned({0, 0.62f, 0}, {1, 0, 0}, -90);
        mesh.Around(arms, drawArm);
    };
    switch (emblem) {
    case None:
        return;
    case Cross:
        return upright(4, [&] { mesh.Box({0, -0.08f, 0.2f}, {0.28f, 0.16f, 0.44f}, Green); });
    case Star:
        return upright(
            5, [&] { mesh.Slab({{-0.15f, 0.1f}, {0, 0.48f}, {0.15f, 0.1f}, {0, -0.05f}}, -0.06f, 0.12f, Gold); });
    case Ring:
        return upright(10, [&] { mesh.Rod({-0.15f, 0, 0.34f}, {0.15f, 0, 0.34f}, 0.16f, accent, 6); });
    case Clover:
        return upright(3, [&] { mesh.Cylinder({0, -0.05f, 0.2f}, 0.21f, 0.1f, Green, 8); });
    case Clock:
        mesh.Box({}, {0.55f, 0.75f, 0.55f}, wall);
        Clocks({0, 0.45f, 0}, 0.55f);
        return mesh.Pyramid({0, 0.75f, 0}, {0.7f, 0.45f, 0.7f}, accent);
    case Flag:
        props::Flagpole(mesh, {}, 1);
        return Moving(MovingPart::Motion::Flutters, [&](MeshBuilder& part) { props::FlagCloth(part, {}, 1, accent); });
    case Mast:
        props::Lattice(mesh, {}, 0.45f, 0.1f, 1.3f, Red);
        return Spire({0, 1.3f, 0}, 0.6f);
    case Radar:
        return AddLoad(mesh, Load::Radar, {}, Vec3(1), accent);
    case Gift:
        return AddLoad(mesh, Load::Gifts, {}, Vec3(0.85f), accent);
    case Pumpkin:
        return AddLoad(mesh, Load::Pumpkin, {}, Vec3(0.85f), accent);
    case Cannon:
        return AddLoad(mesh, Load::Cannon, {}, Vec3(0.9f), accent);
    case Crate:
        return props::Crate(mesh, {}, 0.6f);
    case Barrel:
        return props::Barrel(mesh, {}, 0.75f, accent);
    case Palm:
        return props::Palm(mesh, {}, 1);
    case Crane:
        return props::Crane(mesh, {}, 1.6f, 0.9f);
    case Car: {
        const auto sideways = mesh.At({}, 70);
        return props::Car(mesh, {}, 1.2f, accent);
    }
    case Rocket: {
        const auto standing = mesh.Turned({0, 0.9f, 0.25f}, {1, 0, 0}, -90);
        return AddLoad(mesh, Load::Rocket, {}, {0.5f, 0.5f, 1.8f}, accent);
    }
    }
}

} // namespace tramvik
