#include "art/models/Props.h"

#include "platform/base/Numeric.h"

#include <algorithm>

namespace tramvik::props {
namespace {

using namespace palette;

/// A turn that depends on the place, so that neighbours do not look stamped out.
float YawAt(Vec3 at) {
    return at.x * 371 + at.z * 733;
}

} // namespace

void Tree(MeshBuilder& mesh, Vec3 at, float height, Color leaves) {
    const auto frame = mesh.At(at, YawAt(at), height);
    mesh.Cylinder({}, 0.06f, 0.4f, Brown, 4);
    mesh.Lathe({0, 0.3f, 0}, {{0.14f, 0}, {0.34f, 0.22f}, {0.27f, 0.54f}, {0, 0.7f}}, leaves, 6);
}

void Pine(MeshBuilder& mesh, Vec3 at, float height, Color needles) {
    const auto frame = mesh.At(at, YawAt(at), height);
    mesh.Cylinder({}, 0.05f, 0.2f, Brown, 4);
    mesh.Cone({0, 0.15f, 0}, 0.3f, 0.6f, needles, 6);
    mesh.Cone({0, 0.48f, 0}, 0.21f, 0.52f, needles.Shaded(1.1f), 6);
}

void Palm(MeshBuilder& mesh, Vec3 at, float height) {
    const auto frame = mesh.At(at, YawAt(at), height);
    mesh.Rod({}, {0.1f, 0.9f, 0}, 0.045f, Wood);
    const auto crown = mesh.At({0.1f, 0.9f, 0});
    mesh.Around(6, [&] {
        const auto drooping = mesh.Turned({0, 0.05f, 0}, {1, 0, 0}, 22);
        mesh.Face({{0, 0, 0}, {-0.1f, 0, 0.22f}, {0, 0, 0.48f}, {0.1f, 0, 0.22f}}, Leaf);
    });
}

void Cactus(MeshBuilder& mesh, Vec3 at, float height) {
    const auto frame = mesh.At(at, YawAt(at), height);
    mesh.Lathe({}, {{0.11f, 0}, {0.11f, 0.9f}, {0, 1}}, Green, 6);
    mesh.Rod({-0.27f, 0.42f, 0}, {0.27f, 0.42f, 0}, 0.07f, Green);
    mesh.Cylinder({-0.27f, 0.37f, 0}, 0.075f, 0.3f, Green, 5);
    mesh.Cylinder({0.27f, 0.37f, 0}, 0.075f, 0.42f, Green, 5);
}

void Bush(MeshBuilder& mesh, Vec3 at, float radius, Color leaves) {
    const auto frame = mesh.At(at, YawAt(at), radius);
    mesh.Lathe({}, {{0.8f, 0}, {1, 0.6f}, {0.5f, 1.25f}}, leaves, 5);
}

void Rock(MeshBuilder& mesh, Vec3 at, float radius, Color color) {
    const auto frame = mesh.At(at, YawAt(at), radius);
    mesh.Lathe({}, {{1, 0}, {0.85f, 0.55f}, {0.35f, 1}}, color, 5);
    mesh.Lathe({0.75f, 0, 0.4f}, {{0.55f, 0}, {0.25f, 0.5f}}, color.Shaded(0.9f), 5);
}

void Cloud(MeshBuilder& mesh, Vec3 centre, float radius, Color color) {
    const auto turned = mesh.At(centre, YawAt(centre), radius);
    const auto flattened = mesh.Stretched({}, {1, 0.7f, 1});
    mesh.Ball({}, 0.6f, color, 7);
    mesh.Ball({0.58f, -0.12f, 0.1f}, 0.42f, color, 6);
    mesh.Ball({-0.55f, -0.15f, -0.1f}, 0.45f, color, 6);
    mesh.Ball({0.05f, -0.18f, 0.5f}, 0.38f, color, 6);
}

void Pond(MeshBuilder& mesh, Vec3 at, float radius) {
    mesh.Cylinder(at, radius, radius * 0.1f, White, 12);
    mesh.Cylinder(at, radius * 0.86f, radius * 0.13f, Water, 12);
}

void Fountain(MeshBuilder& mesh, Vec3 at, float radius) {
    Pond(mesh, at, radius);
    const auto frame = mesh.At(at, 0, radius);
    mesh.Lathe({}, {{0.15f, 0}, {0.1f, 0.45f}, {0.42f, 0.62f}}, White, 8);
    mesh.Lathe({0, 0.62f, 0}, {{0.34f, 0}, {0.08f, 0.12f}, {0.14f, 0.5f}, {0, 0.62f}}, Sky, 6);
}

void Fence(MeshBuilder& mesh, Vec3 from, Vec3 to, float height, Color color) {
    const Vec3 up(0, height, 0);
    mesh.Rod(from + up * 0.75f, to + up * 0.75f, height * 0.1f, color);
    mesh.Row(2 + ToInt(glm::distance(from, to) / height / 2.5f), from, to,
             [&] { mesh.Cylinder({}, height * 0.12f, height, color, 4); });
}

void Lamp(MeshBuilder& mesh, Vec3 at, float height) {
    const auto frame = mesh.At(at, 0, height);
    mesh.Cylinder({}, 0.03f, 0.88f, Slate, 4);
    mesh.Cylinder({0, 0.86f, 0}, 0.09f, 0.14f, Paint::Glow(palette::Lamp), 4);
}

void Flag(MeshBuilder& mesh, Vec3 at, float height, Color color) {
    Flagpole(mesh, at, height);
    FlagCloth(mesh, at, height, color);
}

void Flagpole(MeshBuilder& mesh, Vec3 at, float height) {
    mesh.Cylinder(at, 0.025f * height, height, White, 4);
}

void FlagCloth(MeshBuilder& mesh, Vec3 at, float height, Color color) {
    const auto frame = mesh.At(at, 0, height);
    mesh.Box({0.2f, 0.72f, 0}, {0.38f, 0.25f, 0.02f}, color);
}

void Car(MeshBuilder& mesh, Vec3 at, float length, Paint paint) {
    const auto frame = mesh.At(at, 0, length);
    mesh.Box({0, 0.06f, 0}, {0.44f, 0.16f, 1}, paint);
    mesh.Taper({0, 0.22f, -0.06f}, {0.42f, 0.14f, 0.6f}, {0.36f, 0.38f}, DarkGlass);
    mesh.Box({0, 0.36f, -0.06f}, {0.37f, 0.02f, 0.39f}, paint);
    mesh.Row(2, {0, 0.1f, -0.3f}, {0, 0.1f, 0.3f},
             [&] { mesh.Rod({-0.24f, 0, 0}, {0.24f, 0, 0}, 0.11f, Charcoal, 6); });
}

void Lorry(MeshBuilder& mesh, Vec3 at, float length, Color cab, Color box) {
    const auto frame = mesh.At(at, 0, length);
    mesh.Box({0, 0.02f, 0}, {0.3f, 0.1f, 0.9f}, Charcoal);
    mesh.Box({0, 0.1f, 0.14f}, {0.34f, 0.32f, 0.72f}, box);
    mesh.Box({0, 0.08f, -0.37f}, {0.32f, 0.28f, 0.26f}, cab);
    mesh.Box({0, 0.22f, -0.42f}, {0.33f, 0.1f, 0.17f}, DarkGlass);
}

void Container(MeshBuilder& mesh, Vec3 at, Vec3 size, Color color) {
    const auto frame = mesh.Stretched(at, size);
    mesh.Box({}, {0.94f, 0.97f, 0.98f}, color);
    mesh.Row(3, {0, 0, -0.47f}, {0, 0, 0.47f}, [&] { mesh.Box({}, {1, 1, 0.06f}, color.Shaded(0.85f)); });
}

void Crate(MeshBuilder& mesh, Vec3 at, float size, Color color) {
    const auto frame = mesh.At(at, 0, size);
    mesh.Box({}, {0.94f, 0.97f, 0.94f}, color);
    mesh.Box({}, {0.2f, 1, 1}, color.Shaded(0.78f));
    mesh.Box({}, {1, 0.99f, 0.2f}, color.Shaded(0.78f));
}

void Barrel(MeshBuilder& mesh, Vec3 at, float height, Color color) {
    const auto frame = mesh.At(at, 0, height);
    mesh.Cylinder({}, 0.36f, 1, color, 8);
    mesh.Cylinder({0, 0.4f, 0}, 0.38f, 0.2f, White, 8);
}

void Heap(MeshBuilder& mesh, Vec3 at, Vec3 size, Color color) {
    const auto frame = mesh.Stretched(at, size);
    mesh.Taper({}, {1, 0.45f, 1}, {0.6f, 0.8f}, color);
    mesh.Cone({0, 0.2f, 0.17f}, 0.36f, 0.8f, color.Shaded(1.1f), 5);
    mesh.Cone({0.03f, 0.2f, -0.2f}, 0.33f, 0.65f, color.Shaded(0.92f), 6);
}

void Logs(MeshBuilder& mesh, Vec3 at, Vec3 size, Color color) {
    const auto frame = mesh.Stretched(at, size);
    for (const Vec2& log :
         {Vec2(-0.33f, 0.27f), Vec2(0, 0.27f), Vec2(0.33f, 0.27f), Vec2(-0.17f, 0.73f), Vec2(0.17f, 0.73f)}) {
        const auto place = mesh.At({log.x, 0, 0});
        mesh.Tube({{-0.48f, log.y, 0.16f, 0.27f}, {0.48f, log.y, 0.16f, 0.27f}}, color, 6);
        mesh.Tube({{-0.5f, log.y, 0.12f, 0.2f}, {0.5f, log.y, 0.12f, 0.2f}}, Sand, 6);
    }
}

void Chimney(MeshBuilder& mesh, Vec3 at, float radius, float height) {
    const auto frame = mesh.Stretched(at, {radius, height, radius});
    mesh.Lathe({}, {{1, 0}, {0.66f, 0.98f}}, Concrete, 8);
    mesh.Lathe({}, {{0.8f, 0.7f}, {0.78f, 0.78f}}, Red, 8);
    mesh.Lathe({}, {{0.75f, 0.86f}, {0.72f, 0.94f}}, Red, 8);
    mesh.Cylinder({0, 0.97f, 0}, 0.52f, 0.03f, Charcoal, 8);
}

void Tank(MeshBuilder& mesh, Vec3 at, float radius, float height, Color band) {
    mesh.Lathe(at, {{radius, 0}, {radius, height}, {0, height + radius * 0.35f}}, White, 12);
    mesh.Cylinder(at + Vec3(0, height * 0.6f, 0), radius * 1.03f, height * 0.18f, band, 12);
}

void Lattice(MeshBuilder& mesh, Vec3 at, float width, float topWidth, float height, Color color) {
    const int bays = std::clamp(ToInt(1.6f * height / (width + topWidth)), 2, 7);
    const float thickness = (width + topWidth) * 0.035f + height * 0.004f;
    const auto corner = [&](int bay, float side) {
        const float t = static_cast<float>(bay) / static_cast<float>(bays);
        const float half = std::lerp(width, topWidth, t) / 2;
        return Vec3(side * half, t * height, half);
    };
    const auto frame = mesh.At(at);
    mesh.Around(4, [&] {
        mesh.Rod(corner(0, 1), corner(bays, 1), thickness * 1.4f, color);
        for (int bay = 0; bay < bays; ++bay) {
            const float side = bay % 2 == 0 ? 1 : -1;
            mesh.Rod(corner(bay, side), corner(bay + 1, -side), thickness, color, 3);
        }
    });
}

void Crane(MeshBuilder& mesh, Vec3 at, float height, float reach, Color color) {
    const float mast = height * 0.08f;
    const float jib = height * 0.82f;
    const auto frame = mesh.At(at);
    mesh.Box({}, {mast * 2, mast * 0.5f, mast * 2}, Concrete);
    Lattice(mesh, {}, mast, mast, jib, color);
    mesh.Pyramid({0, jib, 0}, {mast, height - jib, mast}, color);
    mesh.Box({reach * 0.32f, jib, 0}, {reach * 1.36f, mast * 0.45f, mast * 0.6f}, color);
    mesh.Box({-reach * 0.3f, jib - mast * 0.7f, 0}, {reach * 0.16f, mast, mast}, Slate);
    mesh.Box({mast * 0.7f, jib - mast, 0}, Vec3(mast * 0.95f), Glass);
    for (const float end : {-0.33f, 0.8f}) {
        mesh.Rod({0, height, 0}, {reach * end, jib + mast * 0.4f, 0}, mast * 0.08f, Slate, 3);
    }
    mesh.Rod({reach * 0.75f, jib, 0}, {reach * 0.75f, jib * 0.6f, 0}, mast * 0.08f, Charcoal, 3);
    Crate(mesh, {reach * 0.75f, jib * 0.6f - mast, 0}, mast);
}

void Scaffold(MeshBuilder& mesh, Vec3 at, Vec3 size) {
    const int decks = std::clamp(ToInt(size.y / 0.6f), 1, 8);
    for (int side = 0; side < 4; ++side) {
        const float length = side % 2 == 0 ? size.x : size.z;
        const float out = (side % 2 == 0 ? size.z : size.x) / 2;
        const auto frame = mesh.At(at, 90.0f * static_cast<float>(side));
        mesh.Row(2 + ToInt(length), {-length / 2, 0, out}, {length / 2, 0, out},
                 [&] { mesh.Cylinder({}, 0.035f, size.y, Orange, 4); });
        mesh.Row(decks, {0, size.y / static_cast<float>(decks + 1), out - 0.08f}, {0, size.y * 0.92f, out - 0.08f},
                 [&] { mesh.Box({}, {length, 0.04f, 0.18f}, Wood); });
    }
}

} // namespace tramvik::props
