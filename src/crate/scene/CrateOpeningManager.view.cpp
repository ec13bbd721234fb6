/*
 * Builds the fixed scenery of the crate scene in code and hangs it under one root object. Build
 * adds the manager with its two speed curves, then floor, light, arches and beams, then a child
 * object for each of three wheel kinds, and last the canvas points that the manager keeps. The
 * helpers share no state and work through the root they are given.
 */
#include "crate/scene/CrateOpeningManager.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "crate/podium/CrateOpeningPodiumBase.h"
#include "crate/podium/CrateOpeningPodiumVehicle.h"
#include "crate/scene/CrateStage.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "crate/wheel/CrateOpeningWheelScrew.h"
#include "crate/wheel/CrateOpeningWheelSpecialItem.h"
#include "crate/wheel/CrateOpeningWheelVehicle.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/Light.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"

namespace tramvik {
namespace {

void AddStageLight(GameObject& root) {
    GameObject& lamp = root.CreateChild("Light");
    lamp.Add<Light>();
    lamp.GetTransform().SetLocalRotation(Euler({48, 28, 0}));
}

/// Lit arches round the back of the stage.
void AddStageArches(GameObject& root) {
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    // Nine arches, from yaw -48 to 48 in steps of 12, stand 22 from the origin. `place` holds the
    // turn for one pass of the loop, so it must stay a named variable although nothing reads it.
    for (float yaw = -48; yaw <= 48; yaw += 12) {
        const auto place = mesh.At({}, yaw);
        mesh.Box({0, 0, 22}, {1.7f, 0.6f, 1.4f}, palette::Slate);
        mesh.Box({0, 0.6f, 22}, {1.4f, 0.15f, 1.1f}, palette::Gold);
        mesh.Box({0, 0, 22}, {1.1f, 16, 0.8f}, palette::Navy);
        mesh.Row(10, {0, 1.5f, 21.55f}, {0, 11, 21.55f}, [&] { mesh.Ball({}, 0.16f, Paint::Glow(palette::Lamp), 5); });
    }
    MeshRenderer& pillars = crateStage::AddMesh(root, "Pillars", mesh.Build());
    pillars.shadowCasting = ShadowCasting::Off;
    pillars.properties.SetFloat("_EmissiveIntensity", 0.5f);
}

void AddSearchlights(GameObject& root) {
    constexpr float sweepSeconds = 9;
    const MeshPtr beam = crateStage::BuildBeam(0.15f, 2.2f, 15, 0.5f);
    GameObject& lights = root.CreateChild("Searchlights");
    AnimationClip sweep("Sweep", sweepSeconds);
    for (const auto& [x, tilt] : {std::pair(-15.0f, -32.0f), {-6.5f, 22.0f}, {6.5f, -22.0f}, {15.0f, 32.0f}}) {
        const std::string name = Format("Beam{0}", x);
        crateStage::AddGlow(lights, name, beam, {x, 0, 22 - std::abs(x) * 0.5f}, palette::Sky);
        // The track finds its beam by name, so it must use the same string as the child made
        // above. The beam at x = -15 turns from -32 to 16 degrees and back in 9 seconds; the first
        // and last keys agree, so the loop has no jump.
        sweep.Rotation(name, Axes::Z, {{0, tilt}, {sweepSeconds / 2, -tilt / 2}, {sweepSeconds, tilt}});
    }
    lights.Add<Animator>().AddState(sweep.Loop());
}

} // namespace

CCrateOpeningManager& CCrateOpeningManager::Build(GameObject& root) {
    auto& manager = root.Add<CCrateOpeningManager>();
    manager.CurveStartAnimation = Curve{{0, 0.6f}, {1, 1}};
    // This factor follows the spin's progress, so a 0 before the end would stall the spin there.
    // At 350 degrees a second the last value leaves 350 * 0.02 = 7.
    manager.CurveEndAnimation = Curve{{0, 1}, {0.55f, 1}, {0.85f, 0.5f}, {0.97f, 0.16f}, {1, 0.02f}};

    crateStage::AddFloorAndSky(root, palette::Blue.Shaded(0.8f));
    AddStageLight(root);
    AddStageArches(root);
    AddSearchlights(root);
    crateStage::AddMotes(root, {26, 7, 14});
    crateStage::AddGlow(root, "Pool", crateStage::BuildPoolOfLight(2, 5.3f, 11, 0.55f), {0, 0.02f, 0}, palette::Blue);
    CCrateOpeningWheelBase::Build<CCrateOpeningWheelVehicle, CCrateOpeningPodiumVehicle>(
        root.CreateChild("VehicleWheel"));
    CCrateOpeningWheelBase::Build<CCrateOpeningWheelScrew, CCrateOpeningPodiumBase>(root.CreateChild("ScrewWheel"));
    CCrateOpeningWheelBase::Build<CCrateOpeningWheelSpecialItem, CCrateOpeningPodiumBase>(
        root.CreateChild("SpecialItemWheel"));

    Canvas& overlay = Canvas::Create("RewardSources", &root);
    // Nine points, 110 apart, run from -440 to 440, with place 0 in the middle.
    for (int place = -4; place <= 4; ++place) {
        manager.currencySources.push_back(RectTransform::Create("Source", overlay.Object())
                                              .Place({0.5f, 0.6f}, {110.0f * static_cast<float>(place), 0}, Vec2(64)));
    }
    return manager;
}

} // namespace tramvik
