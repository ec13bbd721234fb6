#include "art/models/Loads.h"

#include "art/models/Props.h"
#include "platform/base/Numeric.h"

#include <algorithm>
#include <array>

namespace tramvik {
namespace {

using namespace palette;

/// Draws in the unit cube, stretched to `size`. False for a load that must keep its proportions.
bool AddStretchedLoad(MeshBuilder& mesh, Load load, Vec3 size, Color color) {
    const auto frame = mesh.Stretched({}, size);
    switch (load) {
    case Load::Box:
        mesh.Box({}, {1, 1, 1}, White);
        mesh.Box({0, 0.35f, 0}, {1.02f, 0.25f, 0.9f}, color);
        return true;
    case Load::Canvas:
        mesh.Box({}, {1, 0.3f, 1}, color);
        mesh.Tube({{-0.49f, 0.55f, 0.48f, 0.45f}, {0.49f, 0.55f, 0.48f, 0.45f}}, Sand);
        return true;
    case Load::Tank:
        mesh.Tube({{-0.5f, 0.45f, 0.25f, 0.22f},
                   {-0.44f, 0.45f, 0.48f, 0.45f},
                   {0.44f, 0.45f, 0.48f, 0.45f},
                   {0.5f, 0.45f, 0.25f, 0.22f}},
                  Chrome, 12);
        mesh.Tube({{-0.14f, 0.45f, 0.5f, 0.47f}, {0.14f, 0.45f, 0.5f, 0.47f}}, color, 12);
        mesh.Box({0, 0.9f, 0}, {0.3f, 0.1f, 0.1f}, Slate);
        return true;
    case Load::Tipper:
        mesh.Taper({}, {0.8f, 0.65f, 0.85f}, {1.05f, 1}, color);
        props::Heap(mesh, {0, 0.64f, 0}, {0.9f, 0.4f, 0.9f}, Soil);
        return true;
    case Load::Mixer:
        mesh.Tube({{-0.5f, 0.75f, 0.18f, 0.17f},
                   {-0.05f, 0.58f, 0.5f, 0.47f},
                   {0.25f, 0.5f, 0.5f, 0.47f},
                   {0.48f, 0.45f, 0.28f, 0.26f}},
                  White, 10);
        mesh.Tube({{0, 0.57f, 0.52f, 0.49f}, {0.2f, 0.51f, 0.52f, 0.49f}}, color, 10);
        mesh.Box({0, 0, -0.4f}, {0.4f, 0.6f, 0.1f}, Slate);
        return true;
    case Load::Heap:
        props::Heap(mesh, {}, {1, 0.6f, 1}, color);
        return true;
    case Load::Logs:
        props::Logs(mesh, {}, {1, 0.7f, 1});
        return true;
    case Load::Ladder:
        mesh.Box({}, {1, 0.65f, 1}, color);
        mesh.Row(3, {0, 0.12f, -0.3f}, {0, 0.12f, 0.3f}, [&] { mesh.Box({}, {1.02f, 0.4f, 0.22f}, Chrome); });
        mesh.Mirrored([&] { mesh.Rod({0.2f, 0.72f, -0.45f}, {0.2f, 1.15f, 0.75f}, 0.04f, White); });
        mesh.Row(8, {0, 0.72f, -0.42f}, {0, 1.12f, 0.72f}, [&] { mesh.Box({}, {0.4f, 0.03f, 0.03f}, White); });
        return true;
    case Load::Rocket:
        mesh.Tube({{-0.5f, 0.5f, 0.25f, 0.25f}, {-0.3f, 0.5f, 0.38f, 0.38f}, {0.2f, 0.5f, 0.38f, 0.38f}}, White);
        mesh.Tube({{0.2f, 0.5f, 0.38f, 0.38f}, {0.38f, 0.5f, 0.26f, 0.26f}, {0.52f, 0.5f, 0, 0}}, Red);
        mesh.Profile({{-0.52f, -0.05f}, {-0.2f, 0.5f}, {-0.52f, 1.2f}}, 0.06f, Red);
        mesh.Slab({{-0.7f, -0.52f}, {0, -0.15f}, {0.7f, -0.52f}}, 0.47f, 0.06f, Red);
        return true;
    default:
        return false;
    }
}

/// One piece of a load that comes in pieces, about 1 wide.
void AddLoadPiece(MeshBuilder& mesh, Load load, Color color, int index) {
    constexpr std::array assorted{Red, Blue, Orange, Green, White, Teal, Yellow};
    const Color own = assorted[index % assorted.size()];
    switch (load) {
    case Load::Containers:
        mesh.Row(2, {-0.25f, 0, 0}, {0.25f, 0, 0}, [&] {
            for (int level = 0; level < 2; ++level) {
                props::Container(mesh, {0, 0.32f * static_cast<float>(level), 0}, {0.47f, 0.32f, 0.95f},
                                 assorted[index++ * 3 % assorted.size()]);
            }
        });
        break;
    case Load::Crates:
        props::Crate(mesh, {}, index % 2 == 0 ? 0.8f : 0.66f, color);
        break;
    case Load::Barrels:
        mesh.Around(4, [&] { props::Barrel(mesh, {0.24f, 0, 0.24f}, 0.6f, color); });
        break;
    case Load::Gifts:
        props::Crate(mesh, {}, 0.8f, own);
        mesh.Ball({0, 0.88f, 0}, 0.16f, Gold, 5);
        break;
    case Load::Pumpkin:
        mesh.Ball({0, 0.44f, 0}, 0.5f, Orange);
        mesh.Cylinder({0, 0.88f, 0}, 0.07f, 0.2f, Needle, 5);
        break;
    case Load::Cannon:
        mesh.Lathe({}, {{0.42f, 0}, {0.3f, 0.4f}}, color.Shaded(0.85f), 6);
        mesh.Rod({0, 0.25f, 0}, {0, 0.65f, 0.85f}, 0.07f, Charcoal, 6);
        break;
    case Load::Radar:
        mesh.Cylinder({}, 0.2f, 0.4f, Grey, 6);
        mesh.Ball({0, 0.65f, 0}, 0.36f, White);
        break;
    case Load::Palms:
        mesh.Cylinder({}, 0.45f, 0.06f, Sand);
        props::Palm(mesh, {}, index % 2 == 0 ? 1.2f : 0.9f);
        break;
    default:
        break;
    }
}

void AddDeckCrane(MeshBuilder& mesh, Vec3 size) {
    const Vec3 tip(0, size.y * 1.7f, size.z * 0.45f);
    const float foot = -size.z * 0.28f;
    mesh.Box({0, 0, foot}, {size.x * 0.7f, size.y * 0.55f, size.z * 0.3f}, Yellow);
    mesh.Rod({0, size.y * 0.4f, foot}, tip, size.x * 0.13f, Yellow);
    mesh.Rod(tip, {0, size.y * 0.9f, tip.z}, size.x * 0.025f, Charcoal);
    mesh.Ball({0, size.y * 0.9f, tip.z}, size.x * 0.1f, Red, 5);
}

} // namespace

void AddLoad(MeshBuilder& mesh, Load load, Vec3 at, Vec3 size, Color color) {
    const auto frame = mesh.At(at);
    if (load == Load::Crane) {
        AddDeckCrane(mesh, size);
    } else if (!AddStretchedLoad(mesh, load, size, color)) {
        const int count = std::max(1, RoundHalfEvenToInt(size.z / size.x - 0.2f));
        const float end = (size.z - size.x) / 2;
        int index = 0;
        mesh.Row(count, {0, 0, -end}, {0, 0, end}, [&] {
            const auto sized = mesh.At({}, 0, size.x);
            AddLoadPiece(mesh, load, color, 4 * index++ + count);
        });
    }
}

} // namespace tramvik
