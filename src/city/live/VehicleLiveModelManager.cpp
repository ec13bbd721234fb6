/*
 * Builds the surroundings of the vehicle view and puts the chosen vehicle into them. The vehicle
 * stays in place while copies of one stretch of scenery slide past it in a loop. The ground and
 * the wake don't move, which goes unnoticed because they look alike all along. What is drawn
 * depends on the scene: road, rails, sea or air. SpawnModel and DisposeModel swap the vehicle and
 * leave the surroundings alone.
 */
#include "city/live/VehicleLiveModelManager.h"

#include "art/city/CityModels.h"
#include "art/city/CityScenery.h"
#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/models/Props.h"
#include "city/landscape/CityLooks.h"
#include "city/live/VehicleModelController.h"
#include "core/assets/BundleLinkExtensions.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigVehicle.h"
#include "core/graphics/PostProcessFlareProviderTramvik.h"
#include "engine/logging/Debug.h"
#include "platform/animation/AnimatedProperty.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/animation/Ease.h"
#include "platform/base/Random.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"

namespace tramvik {

namespace {

/// The scenery repeats after this distance, which hides its jump back.
constexpr float SceneryPeriod = 80;
constexpr float ScenerySpeed = 14;
// Stretches start at -160, -80, 0, 80 and 160 and slide back by 80, so the range from -160 to 160
// is covered at all times.
constexpr int SceneryRepeats = 5;

void AddRoadside(MeshBuilder& mesh, ESceneId scene) {
    // Stops one gap short of the end, where the next stretch begins. Ten marks stand at 0, 8 and
    // so on up to 72, and the next one at 80 belongs to the following stretch.
    const auto along = [&](int count, FunctionRef<void()> draw) {
        mesh.Row(count, {}, {0, 0, SceneryPeriod * (1 - 1.0f / static_cast<float>(count))}, draw);
    };
    const Vec3 middle{0, 0, SceneryPeriod / 2};
    if (scene == ESceneId::VehicleLiveRoad) {
        // The layers lie a little above one another, as surfaces at the same height would flicker.
        mesh.Patch(middle + Vec3(0, -0.06f, 0), {15, SceneryPeriod}, palette::Pavement);
        mesh.Patch(middle + Vec3(0, -0.03f, 0), {13, SceneryPeriod}, palette::Asphalt);
        along(10, [&] { mesh.Mirrored([&] { mesh.Patch({2.8f, 0, 0}, {0.25f, 3.5f}, palette::White); }); });
    } else {
        mesh.Patch(middle + Vec3(0, -0.26f, 0), {5, SceneryPeriod}, palette::Stone);
        mesh.Mirrored(
            [&] { mesh.Box(middle + Vec3(0.85f, -0.16f, 0), {0.16f, 0.16f, SceneryPeriod}, palette::Slate); });
        along(50, [&] { mesh.Patch({0, -0.2f, 0}, {3, 0.5f}, palette::Brown); });
    }
}

/// Drawn at the vehicles' scale, which is several times the city's.
void AddSights(MeshBuilder& mesh, ESceneId scene) {
    // What is drawn while the returned frame lives is enlarged three times, positions included.
    // The fields at z = 7 and 20 thus end up at 21 and 60, still inside the stretch of 80.
    const auto enlarged = [&](Vec3 at) { return mesh.At(at, 0, 3); };
    if (scene == ESceneId::VehicleLiveSea) {
        for (const Vec3& at : {Vec3(-12, 0, 10), Vec3(12, 0, 50)}) {
            mesh.Lathe(at, {{0.6f, 0}, {0.5f, 0.35f}, {0.15f, 1.5f}}, at.x < 0 ? palette::Red : palette::Green, 8);
        }
        const auto frame = enlarged({});
        cityScenery::AddLighthouseIsle(mesh, {-12.5f, 0, 8});
        cityScenery::AddSailingBoat(mesh, {-8, 0, 20}, 20, palette::Red);
        cityScenery::AddSailingBoat(mesh, {10, 0, 4}, 200, palette::Yellow);
    } else if (scene != ESceneId::VehicleLiveAir) {
        // Just inside the bushes of BuildPassingScenery, which begin at 9 beside the road and at 4
        // beside the rails. Change them together.
        const float verge = scene == ESceneId::VehicleLiveRoad ? 8.3f : 3.6f;
        mesh.Mirrored(
            [&] { props::Fence(mesh, {verge, -0.3f, 0}, {verge, -0.3f, SceneryPeriod}, 0.9f, palette::Wood); });
        const auto frame = enlarged({0, -0.28f, 0});
        cityScenery::AddField(mesh, {-6.6f, 0, 7}, {5.5f, 12}, palette::Gold);
        cityScenery::AddField(mesh, {6.6f, 0, 20}, {5.5f, 11}, palette::Lime);
    }
}

MeshPtr BuildPassingScenery(ESceneId scene) {
    MeshBuilder mesh;
    // A fixed seed gives the same scenery every time. Adding or leaving out a draw shifts
    // everything after it.
    Random random(3);
    const auto draw = [&](int most) { return static_cast<float>(random.Next(most)); };
    for (int i = 0; i < 160; ++i) {
        const float side = i % 2 == 0 ? 1 : -1;
        // The braces matter: they guarantee that x is drawn before z, which parentheses wouldn't.
        const Vec3 at{side * draw(70), 0, draw(ToInt(SceneryPeriod))};
        if (scene == ESceneId::VehicleLiveSea) {
            mesh.Patch(at, {1 + draw(3), 0.15f}, palette::Sky.Shaded(1.15f));
        } else if (scene == ESceneId::VehicleLiveAir && i < 14) {
            // Only the first 14 rounds draw anything in the air. The clouds float 12 or more below
            // the vehicle, but above the water at -45.
            const float depth = 12 + draw(22);
            props::Cloud(mesh, at - axis::Up * depth, 7 + draw(7));
        } else if (scene != ESceneId::VehicleLiveAir && i % 4 < 2) {
            // Low, so that the camera passes over them.
            const Vec3 verge{at.x / 3 + side * (scene == ESceneId::VehicleLiveRoad ? 9 : 4), -0.3f, at.z};
            i % 5 == 0 ? props::Rock(mesh, verge, 0.7f) : props::Bush(mesh, verge, 0.5f + draw(6) / 10);
        } else if (scene != ESceneId::VehicleLiveAir) {
            // Trees stand at least 29 from the middle, behind most of the bushes. The frame has to
            // live until the tree is drawn.
            const auto grown = mesh.At(at + Vec3(side * 29, -0.3f, 0), 0, 5);
            cityModels::AddWildTree(mesh, {}, random);
        }
    }
    if (scene == ESceneId::VehicleLiveRoad || scene == ESceneId::VehicleLiveRails) {
        AddRoadside(mesh, scene);
    }
    AddSights(mesh, scene);
    return mesh.Build();
}

void AddWake(GameObject& root) {
    MeshBuilder wake;
    wake.Mirrored([&] {
        // Layers that add up towards the hull.
        for (const float reach : {1.0f, 0.7f, 0.45f, 0.25f}) {
            // The longest layer reaches back to z = -26 and the shortest to -6.5. Near the hull
            // all four overlap, and at 0.18 each they cover a little over half of what lies below.
            wake.Face({{0, 0.01f, 5.2f},
                       {1.6f + reach, 0.01f, 1},
                       {1.5f + 5 * reach, 0.01f, -26 * reach},
                       {0, 0.01f, -20 * reach}},
                      palette::Snow.WithAlpha(0.18f));
        }
    });
    cityLooks::AddFlat(root, "Wake", wake.Build(), cityLooks::Overlay());
}

/// Stretches of it pass for ever, so the vehicle seems to drive.
void AddPassingScenery(GameObject& root, ESceneId scene) {
    GameObject& passing = root.CreateChild("Scenery");
    // One mesh serves all the stretches, and they have to be alike: the jump back by a period
    // shows only if one differs from its neighbour.
    const MeshPtr stretch = BuildPassingScenery(scene);
    for (int i = 0; i < SceneryRepeats; ++i) {
        cityLooks::AddFlat(passing, "Stretch", stretch)
            .GetTransform()
            .SetLocalPosition({0, 0, SceneryPeriod * static_cast<float>(i - SceneryRepeats / 2)});
    }
    // A round takes 80 / 14, or about 5.7 seconds. The motion must be linear, since any easing
    // would show as a jerk at each repeat.
    passing.Add<ClipPlayer>()
        .Add(AnimationClip("Pass")
                 .Position("", Axes::Z, {{0, 0}, {SceneryPeriod / ScenerySpeed, -SceneryPeriod, Ease::Linear}})
                 .Loop())
        .SetPlaysAutomatically();
}

} // namespace

CVehicleLiveModelManager& CVehicleLiveModelManager::Build(GameObject& root, ESceneId scene) {
    const bool isAir = scene == ESceneId::VehicleLiveAir;
    // Both have water below and a sun flare. The other two have grass and neither.
    const bool isOpenSky = isAir || scene == ESceneId::VehicleLiveSea;
    constexpr float SunYaw = 240;
    cityLooks::AddDaylight(root, 45, 150).SetEulerAngles({45, SunYaw, 0});
    if (isOpenSky) {
        CPostProcessFlareProviderTramvik::Build(root, scene, SunYaw);
    }
    MeshBuilder ground;
    // Far below in the air, just under the wake at sea, and elsewhere deep enough for the road or
    // track bed to lie on top.
    ground.Patch({0,
                  isAir       ? -45
                  : isOpenSky ? -0.05f
                              : -0.3f,
                  0},
                 {600, 600}, isOpenSky ? palette::Water : palette::Grass);
    cityLooks::AddFlat(root, "Ground", ground.Build());

    if (scene == ESceneId::VehicleLiveSea) {
        AddWake(root);
    }
    AddPassingScenery(root, scene);
    return root.Add<CVehicleLiveModelManager>();
}

void CVehicleLiveModelManager::SpawnModel(EVehicleId id) {
    // Makes sure that there is only one vehicle at a time. If the new one can't be loaded, the
    // scene stays empty.
    DisposeModel();
    const CConfigVehicle& config = CResources::Instance().Vehicles[id];
    if (!config.menuModel.IsAssigned()) {
        CDebug::LogError(Format("Vehicle {0} has no menu model in its bundle", id));
    } else if (const auto model =
                   CBundleLinkExtensions::LoadItemFromBundleManager<CVehicleModelController>(config.menuModel)) {
        CVehicleModelController& rig = model.Instantiate(Object());
        rig.GetTransform().SetLocalScale(config.vehicleLiveScale);
        rig.GetTransform().SetLocalEulerAngles(config.vehicleLiveRotation);
        rig.Init(
            {.canRotateWheels = true, .particleType = EParticleType::SmokeAndFoamTrail, .useMotionBlurWheels = true});
        // Keeps the object rather than the controller, which DisposeModel fetches from it again.
        instantiatedVehicleModel = rig.Object();
    }
}

void CVehicleLiveModelManager::DisposeModel() {
    // Emptied first, so a second call finds nothing to do. The wheels are stopped while their
    // controller still exists.
    if (const auto model = std::exchange(instantiatedVehicleModel, nullptr)) {
        model->Get<CVehicleModelController>().StopWheels();
        model->Destroy();
    }
}

} // namespace tramvik
