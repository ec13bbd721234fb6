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
#include "platform/canvas/Canvas.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/Light.h"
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
    for (float yaw = -48; yaw <= 48; yaw += 12) {
        const auto place = mesh.At({}, yaw);
        mesh.Box({0, 0, 22}, {1.1f, 16, 0.8f}, palette::Blue);
        mesh.Box({0, 0.4f, 21.55f}, {0.22f, 11, 0.1f}, palette::Sky);
    }
    crateStage::AddMesh(root, "Pillars", mesh.Build());
}

} // namespace

CCrateOpeningManager& CCrateOpeningManager::Build(GameObject& root) {
    auto& manager = root.Add<CCrateOpeningManager>();
    manager.CurveStartAnimation = Curve{{0, 0.6f}, {1, 1}};
    manager.CurveEndAnimation = Curve{{0, 1}, {0.55f, 1}, {0.85f, 0.5f}, {0.97f, 0.14f}, {1, 0.03f}};

    crateStage::AddFloorAndSky(root, palette::Blue);
    AddStageLight(root);
    AddStageArches(root);
    CCrateOpeningWheelBase::Build<CCrateOpeningWheelVehicle, CCrateOpeningPodiumVehicle>(
        root.CreateChild("VehicleWheel"));
    CCrateOpeningWheelBase::Build<CCrateOpeningWheelScrew, CCrateOpeningPodiumBase>(root.CreateChild("ScrewWheel"));
    CCrateOpeningWheelBase::Build<CCrateOpeningWheelSpecialItem, CCrateOpeningPodiumBase>(
        root.CreateChild("SpecialItemWheel"));

    Canvas& overlay = Canvas::Create("RewardSources", &root);
    for (int place = -4; place <= 4; ++place) {
        manager.currencySources.push_back(RectTransform::Create("Source", overlay.Object())
                                              .Place({0.5f, 0.6f}, {110.0f * static_cast<float>(place), 0}, Vec2(64)));
    }
    return manager;
}

} // namespace tramvik
