/*
 * Builds the meshes and movements for barriers, a bascule bridge, a lift bridge and a bridge still
 * under construction. The fixed parts go into one mesh on the root, and the moving ones hang on
 * children whose names the animation clips use as paths, so names and paths must change together.
 * Each moving kind gets an animator with the states "Open" and "Close", seen from the blocked way:
 * for a bridge, "Close" is the movement that raises the deck. The bridges share the pier and
 * girder helpers, while the bridge works get no animator at all.
 */
#include "traffic/semaphores/TrafficSemaphoreGraphics.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Props.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "traffic/network/TrafficPlan.h"

namespace tramvik {

namespace {

constexpr float DeckHalfWidth = STrafficWay::RoadWidth / 2;
constexpr float DeckTop = 0.14f;
constexpr float BarrierSeconds = 0.5f;
constexpr float BridgeSeconds = 1.6f;
constexpr float LiftHeight = 7;
constexpr float BridgeSpan = 2 * CTrafficSemaphoreGraphics::BridgeReach;

/// Turned to face the middle from one of the two ends.
GameObject& AddCrossingEnd(GameObject& root, const char* name, float side, Vec3 position) {
    GameObject& end = root.CreateChild(name);
    // Multiplying x and z by the side puts the two ends opposite each other about the middle. With
    // z = -3.2, the near end lies at -3.2 and the far end, with side -1, at 3.2 and on the other
    // side of the way.
    end.GetTransform().SetLocalPosition(position * Vec3(side, 1, side));
    end.GetTransform().SetLocalEulerAngles({0, side > 0 ? 0 : 180, 0});
    return end;
}

/// Two hinged parts, "Near/Part" and "Far/Part", that turn between two angles.
void AnimateHinges(Animator& animator, Axes hinge, float open, float closed, float seconds) {
    const auto swing = [&](const char* name, float from, float to) {
        AnimationClip clip(name);
        // The part is turned and not the end that holds it, because the end already carries the
        // half turn that makes the far side face the middle.
        for (const char* path : {"Near/Part", "Far/Part"}) {
            clip.Rotation(path, hinge, {{0, from}, {seconds, to}});
        }
        animator.AddState(clip);
    };
    // Each movement starts at the angle where the other one stops, so a finished "Close" runs into
    // "Open" without a jump.
    swing("Open", closed, open);
    swing("Close", open, closed);
}

void AddBridgeGirders(MeshBuilder& mesh, float from, float to, float height, Color color) {
    // Bays are about three units long, and there are at least two. A bascule leaf of 10 gives 10 /
    // 3, cut to 3 bays of 3.33, and the lift deck of 20 gives 6 bays of the same length.
    const int bays = std::max(2, static_cast<int>((to - from) / 3));
    const float bay = (to - from) / static_cast<float>(bays);
    mesh.Mirrored([&] {
        const float x = DeckHalfWidth + 0.15f;
        // The top rod starts and ends half a bay inwards, where the first and last pairs of
        // diagonals have their peaks. For a leaf from 0 to 10 it runs from 1.67 to 8.33.
        mesh.Rod({x, height, from + bay / 2}, {x, height, to - bay / 2}, 0.16f, color);
        mesh.Box({x, -0.4f, (from + to) / 2}, {0.3f, 0.75f, to - from}, color);
        for (int index = 0; index < bays; ++index) {
            const float z = from + bay * static_cast<float>(index);
            mesh.Rod({x, 0.2f, z}, {x, height, z + bay / 2}, 0.12f, color);
            mesh.Rod({x, height, z + bay / 2}, {x, 0.2f, z + bay}, 0.12f, color);
        }
    });
}

void AddBridgePier(MeshBuilder& mesh, float z) {
    mesh.Box({0, -2.5f, z}, {DeckHalfWidth * 2 + 2.4f, 2.5f, 2.4f}, palette::Stone);
}

} // namespace

CTrafficSemaphoreGraphics& CTrafficSemaphoreGraphics::BuildBarriers(GameObject& root) {
    MeshBuilder posts(MeshBuilder::Undersides::Drop);
    // The posts and the arms both use this point, so moving it keeps each arm on its post.
    const Vec3 hinge{DeckHalfWidth + 0.5f, 0.8f, -BarrierReach};
    posts.Around(2, [&] {
        posts.Box({hinge.x, 0, hinge.z}, {0.55f, 1.1f, 0.5f}, palette::Slate);
        const auto sign = posts.At({hinge.x + 0.6f, 0, hinge.z - 0.3f});
        posts.Box({}, {0.12f, 2.4f, 0.12f}, palette::White);
        posts.Box({0, 1.3f, 0}, {0.9f, 0.4f, 0.2f}, palette::Charcoal);
        posts.Mirrored([&] {
            posts.Box({0.24f, 1.37f, 0}, {0.26f, 0.26f, 0.26f}, Paint::Glow(palette::Red));
            posts.Rod({-0.5f, 1.9f, 0}, {0.5f, 2.6f, 0}, 0.11f, palette::Red);
        });
    });
    root.Add<MeshRenderer>(posts.Build());

    MeshBuilder stripes;
    constexpr int Stripes = 5;
    for (int stripe = 0; stripe < Stripes; ++stripe) {
        // The stripes are 0.6 wide and centred at -0.5, -1.1 and so on to -2.9, so the arm runs
        // from -0.2 to -3.2, away from its hinge at the origin. Even stripes are red, which makes
        // both ends red.
        stripes.Box({-0.5f - 0.6f * static_cast<float>(stripe), -0.12f, 0}, {0.6f, 0.24f, 0.2f},
                    stripe % 2 ? palette::White : palette::Red);
    }
    const MeshPtr arm = stripes.Build();
    for (const auto& [name, side] : {std::pair{"Near", 1.f}, {"Far", -1.f}}) {
        AddCrossingEnd(root, name, side, hinge).CreateChild("Part").Add<MeshRenderer>(arm).shadowCasting =
            ShadowCasting::Off;
    }
    auto& graphics = root.Add<CTrafficSemaphoreGraphics>(root.Add<Animator>());
    // The arm is built lying level, so 0 is the closed angle and -80 lifts it almost upright.
    AnimateHinges(*graphics.animator, Axes::Z, -80, 0, BarrierSeconds);
    return graphics;
}

CTrafficSemaphoreGraphics& CTrafficSemaphoreGraphics::BuildBascule(GameObject& root) {
    const float length = BridgeReach;
    MeshBuilder towers(MeshBuilder::Undersides::Drop);
    towers.Around(2, [&] {
        const float z = length + 0.6f;
        AddBridgePier(towers, z);
        towers.Mirrored([&] {
            towers.Box({DeckHalfWidth + 0.9f, 0, z}, {1.2f, 2.8f, 1.4f}, palette::Cream);
            towers.Pyramid({DeckHalfWidth + 0.9f, 2.8f, z}, {1.6f, 1.1f, 1.8f}, palette::Red);
        });
    });
    root.Add<MeshRenderer>(towers.Build());

    MeshBuilder leaf;
    // The leaf begins at its hinge, z = 0, and reaches forward by its whole length. With the ends
    // placed at -10 and 10 and turned to face each other, the two leaves meet in the middle when
    // they are down.
    leaf.Box({0, -0.3f, length / 2}, {DeckHalfWidth * 2, 0.3f + DeckTop, length}, palette::Asphalt);
    // Three dashes at the middles of three equal parts: 1.67, 5 and 8.33 for a length of 10. They
    // lie slightly above the deck so that the two surfaces don't flicker through each other.
    leaf.Row(3, {0, DeckTop + 0.04f, length / 6}, {0, DeckTop + 0.04f, length * 5 / 6},
             [&] { leaf.Patch({}, {0.18f, 1.4f}, palette::White); });
    AddBridgeGirders(leaf, 0, length, 1, palette::Red);
    const MeshPtr leafMesh = leaf.Build();
    for (const auto& [name, side] : {std::pair{"Near", 1.f}, {"Far", -1.f}}) {
        AddCrossingEnd(root, name, side, {0, 0, -length}).CreateChild("Part").Add<MeshRenderer>(leafMesh);
    }
    auto& graphics = root.Add<CTrafficSemaphoreGraphics>(root.Add<Animator>());
    // Here the flat leaf is the open state, since the road is the blocked way, and closing tilts
    // it up to -70 degrees.
    AnimateHinges(*graphics.animator, Axes::X, 0, -70, BridgeSeconds);
    return graphics;
}

CTrafficSemaphoreGraphics& CTrafficSemaphoreGraphics::BuildLift(GameObject& root, ETrafficVehicleType carried) {
    const bool isRailway = carried == ETrafficVehicleType::Train;
    const Color steel = isRailway ? palette::Teal : palette::Blue;
    MeshBuilder towers(MeshBuilder::Undersides::Drop);
    towers.Around(2, [&] {
        const float z = BridgeReach + 0.5f;
        AddBridgePier(towers, z);
        towers.Mirrored([&] { towers.Box({DeckHalfWidth + 0.5f, 0, z}, {0.6f, LiftHeight + 1, 0.8f}, steel); });
        towers.Box({0, LiftHeight + 1, z}, {DeckHalfWidth * 2 + 2, 0.8f, 1.3f}, palette::White);
    });
    root.Add<MeshRenderer>(towers.Build());

    MeshBuilder deck;
    deck.Box({0, -0.3f, 0}, {DeckHalfWidth * 2, 0.3f + DeckTop, BridgeSpan},
             isRailway ? palette::Wood : palette::Asphalt);
    if (isRailway) {
        deck.Mirrored([&] {
            // Two rails, half a gauge to either side of the lane's middle; mirroring them gives
            // the track of the other lane.
            for (const float rail : {-STrafficWay::Gauge / 2, STrafficWay::Gauge / 2}) {
                deck.Patch({STrafficWay::LaneOffset + rail, DeckTop + 0.05f, 0}, {0.16f, BridgeSpan},
                           palette::Charcoal);
            }
        });
    } else {
        deck.Row(6, {0, DeckTop + 0.04f, -8.4f}, {0, DeckTop + 0.04f, 8.4f},
                 [&] { deck.Patch({}, {0.18f, 1.4f}, palette::White); });
    }
    AddBridgeGirders(deck, -BridgeReach, BridgeReach, 2.2f, steel);
    root.CreateChild("Part").Add<MeshRenderer>(deck.Build());

    auto& graphics = root.Add<CTrafficSemaphoreGraphics>(root.Add<Animator>());
    // The deck is a direct child at the root's origin, so the clip's heights are those above the
    // road: "Open" lowers it from 7 to 0, and "Close" raises it again.
    graphics.animator->AddState(AnimationClip("Open").Position("Part", Axes::Y, {{0, LiftHeight}, {BridgeSeconds, 0}}));
    graphics.animator->AddState(
        AnimationClip("Close").Position("Part", Axes::Y, {{0, 0}, {BridgeSeconds, LiftHeight}}));
    return graphics;
}

CTrafficSemaphoreGraphics& CTrafficSemaphoreGraphics::BuildInjected(GameObject& root, ETrafficInjectType bridge) {
    using enum ETrafficInjectType;
    // Whatever is neither of the two named bridges gets the railway lift, including None, so a new
    // kind of bridge needs its own case here.
    auto& graphics = bridge == Region_03_BasculeBridge   ? BuildBascule(root)
                     : bridge == Region_06_LiftingBridge ? BuildLift(root, ETrafficVehicleType::Truck)
                                                         : BuildLift(root, ETrafficVehicleType::Train);
    graphics.type = bridge;
    return graphics;
}

void CTrafficSemaphoreGraphics::BuildBridgeWorks(GameObject& root) {
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    mesh.Around(2, [&] {
        AddBridgePier(mesh, BridgeReach + 0.5f);
        mesh.Mirrored([&] {
            mesh.Box({DeckHalfWidth - 0.6f, -0.3f, BridgeReach - 1.2f}, {0.4f, 0.4f, 2.4f}, palette::Brick);
            mesh.Box({DeckHalfWidth - 0.4f, 0, BridgeReach + 1.8f}, {0.2f, 1.3f, 0.7f}, palette::Slate);
            mesh.Cone({1.2f, 0.1f, BridgeReach + 4}, 0.35f, 0.9f, palette::Orange, 5);
        });
        for (int stripe = -2; stripe <= 2; ++stripe) {
            // In C++, -1 % 2 is -1 and still counts as true, so stripes -1 and 1 are white while
            // -2, 0 and 2 are red.
            mesh.Box({static_cast<float>(stripe), 0.7f, BridgeReach + 1.8f}, {1, 0.6f, 0.25f},
                     stripe % 2 ? palette::White : palette::Red);
        }
    });
    props::Crate(mesh, {DeckHalfWidth + 1.4f, 0, -BridgeReach - 3.5f}, 1.3f);
    root.Add<MeshRenderer>(mesh.Build());
}

} // namespace tramvik
