/*
 * Plays a short film of a vehicle on a separate set, then hands the camera back and tells the
 * caller. InitData dresses the set and starts Play, which borrows the camera behind a black screen
 * and runs the vehicle's shots in turn. Play, Skip and Abort all end in Finish, which undoes the
 * set-up. Construct must come before InitData, and `isRunning` and `cameraParent` tell how much
 * there is to undo.
 */
#include "crate/showcase/CrateOpeningShowcaseManager.h"

#include "art/models/MeshBuilder.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Resources.h"
#include "core/assets/ids/VehicleShowcaseAnimation.h"
#include "core/camera/CameraController.h"
#include "core/graphics/PlanarReflections.h"
#include "core/graphics/PostProcessControllerTramvik.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateStage.h"
#include "crate/showcase/UiCrateOpeningShowcase.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/VehicleId.h"
#include "services/analytics/Analytics.h"

namespace tramvik {
namespace {

constexpr float BlackScreenDuration = CUiCrateOpeningShowcase::FadeDuration;
// Extra time in the dark before the camera moves, on top of the fade itself.
constexpr float SyncDelay = 0.2f;
constexpr float ShowcaseShotLength = 2;
constexpr float ShowcaseVehicleLength = 9.5f;

/// The camera looks at the vehicle, which faces it at yaw 0.
struct ShowcaseShot {
    // Its name is also the name of the animator state, so a shot listed for a vehicle needs a row
    // in the table below.
    EVehicleShowcaseAnimation id;
    /// Pitch, yaw and distance.
    Vec3 from;
    Vec3 to;
};

using Shot = EVehicleShowcaseAnimation;

// clang-format off
constexpr ShowcaseShot ShowcaseShots[] = {
    {Shot::ZoomIn,                  {8,  30,  34}, {5,  38,  18}},
    {Shot::TopView,                 {60, 70,  24}, {42, 105, 21}},
    {Shot::Rotation,                {14, -110, 21}, {10, -30, 19}},
    {Shot::Front_LeftToRight,       {5,  35,  17}, {5,  -35, 17}},
    {Shot::LeftView,                {6,  -105, 19}, {6,  -72, 19}},
    {Shot::RightView,               {6,  105, 19}, {6,  72,  19}},
    {Shot::Front_TopToBottom,       {45, 15,  20}, {3,  15,  17}},
    {Shot::Rotation2,               {22, 150, 22}, {8,  40,  19}},
    {Shot::TopView_Small,           {60, 70,  18}, {42, 105, 16}},
    {Shot::Front_LeftToRight_Small, {5,  35,  13}, {5,  -35, 13}},
    {Shot::LeftView_Small,          {6,  -105, 15}, {6,  -72, 15}},
    {Shot::LeftView_Zoom,           {7,  -70, 25}, {4,  -60, 14}},
    {Shot::RightView_Small,         {6,  105, 15}, {6,  72,  15}},
    {Shot::RightView_Zoom,          {7,  70,  25}, {4,  60,  14}},
};
// clang-format on

AnimationClip ShowcaseClip(const ShowcaseShot& shot) {
    AnimationClip clip(EnumName(shot.id), ShowcaseShotLength);
    // The pivot takes pitch and yaw while the camera root slides along the pivot's z, so the
    // camera circles the vehicle. ZoomIn goes from pitch 8, yaw 30 and z -34 to pitch 5, yaw 38
    // and z -18. The paths start at the object with the animator and must match the child names
    // given in Build.
    clip.Rotation("Pivot",
                  {{0, {shot.from.x, shot.from.y, 0}}, {ShowcaseShotLength, {shot.to.x, shot.to.y, 0}, Ease::OutSine}});
    clip.Position("Pivot/CameraRoot", Axes::Z, {{0, -shot.from.z}, {ShowcaseShotLength, -shot.to.z, Ease::OutSine}});
    return clip;
}

/// Upright beams all round the set, far enough out to stay behind the camera.
MeshPtr BuildRingOfBeams() {
    const MeshPtr beam = crateStage::BuildBeam(0.35f, 1.3f, 16, 0.8f);
    MeshBuilder mesh;
    // The farthest shot starts 34 from the pivot; the beams stand at 38 and widen to 1.3, so they
    // come no nearer than about 36.7.
    mesh.Around(28, [&] {
        const auto place = mesh.At({0, 0, 38});
        mesh.Append(*beam);
    });
    return mesh.Build();
}

} // namespace

CCrateOpeningShowcaseManager& CCrateOpeningShowcaseManager::Build(GameObject& root) {
    auto& showcase = root.Add<CCrateOpeningShowcaseManager>();
    GameObject& set = root.CreateChild("Set");
    // Well away from the wheels' stage.
    set.GetTransform().SetLocalPosition({300, 0, 0});
    showcase.set = set;
    // White is a neutral start; InitData tints the sky and the lights by rarity through the
    // renderers' own properties.
    showcase.skyBoxRenderer = crateStage::AddFloorAndSky(set, Color::White);
    showcase.lights = {
        crateStage::AddMesh(set, "Beams", BuildRingOfBeams(), crateStage::GlowMaterial()),
        crateStage::AddGlow(set, "Pool", crateStage::BuildPoolOfLight(0.01f, 5.6f, 15, 0.45f), {0, 0.02f, 0}),
        crateStage::AddGlow(set, "Ring", crateStage::BuildPoolOfLight(5.45f, 5.6f, 5.75f, 1), {0, 0.03f, 0})};
    crateStage::AddMotes(set, {20, 6, 20});
    GameObject& pivot = set.CreateChild("Pivot");
    pivot.GetTransform().SetLocalPosition({0, 1.5f, 0});
    showcase.cameraRoot = pivot.CreateChild("CameraRoot");
    showcase.animator = set.Add<Animator>();
    for (const ShowcaseShot& shot : ShowcaseShots) {
        showcase.animator->AddState(ShowcaseClip(shot));
    }
    // The set stays off between showcases; InitData turns it on and Finish turns it off.
    set.SetActive(false);
    return showcase;
}

void CCrateOpeningShowcaseManager::Construct(CCrateOpeningManager& crates, CCameraController& camera,
                                             CUiCrateOpeningShowcase& screen) {
    manager = crates;
    cameraController = camera;
    showcaseScreen = screen;
}

void CCrateOpeningShowcaseManager::InitData(EVehicleId vehicle, Action<> onComplete) {
    // A showcase still running is cut short first, and its caller is not told.
    Abort();
    // With no shots to play, `onComplete` runs at once, before this call returns, and neither set
    // nor camera is touched.
    if (CResources::Instance().Vehicles[vehicle].showcaseAnimations.empty()) {
        onComplete();
        return;
    }
    isRunning = true;
    completeAction = std::move(onComplete);
    set->SetActive(true);
    const ERarity rarity = CConfigStatic::Vehicles().RequireVehicle(vehicle).Rarity;
    const CConfigRarity& colors = CResources::Instance().Rarity[rarity];
    skyBoxRenderer->properties.SetColor("_TintColor", colors.rarityColorSkyBox);
    for (const Ref<MeshRenderer>& light : lights) {
        light->properties.SetColor("_TintColor", colors.rarityColor);
    }
    showcaseObject = crateStage::AddShowpiece(*set, vehicle, ShowcaseVehicleLength);
    // The model faces along z and the camera at yaw 0 sits on the -z side, so a half turn makes
    // them face each other.
    showcaseObject->GetTransform().SetLocalRotation(Euler({0, 180, 0}));
    StartRoutine(Play(vehicle));
}

void CCrateOpeningShowcaseManager::StopVehicleShowcase() {
    // A request that comes while the screen is processing is dropped, not kept for later.
    if (isRunning && !showcaseScreen->IsProcessing()) {
        // Play has to stop before Skip starts, or both would run on to Finish.
        StopAllRoutines();
        CAnalytics::SkipVehicleShowcase(true);
        StartRoutine(Skip());
    }
}

void CCrateOpeningShowcaseManager::Abort() {
    if (isRunning) {
        StopAllRoutines();
        // Cleared before Finish, which would otherwise report an aborted showcase as complete.
        // There is no fade and no analytics event on this path.
        completeAction = nullptr;
        Finish();
    }
}

Routine CCrateOpeningShowcaseManager::Play(EVehicleId vehicle) {
    showcaseScreen->UpdateBlackScreen(true);
    co_await WaitSeconds(BlackScreenDuration + SyncDelay);

    GameObject& camera = cameraController->CameraTransform->Object();
    // Remembered for Finish, where an empty value means that the camera has not been moved yet.
    cameraParent = camera.Parent();
    // Keeping the local pose lets the camera take on the place and the motion of the camera root.
    camera.SetParent(*cameraRoot, KeepPose::Local);
    cameraController->postProcessController->PlanarReflections->SetReflectionPoint(&set->GetTransform());
    showcaseScreen->InitData(vehicle);

    for (const EVehicleShowcaseAnimation shot : CResources::Instance().Vehicles[vehicle].showcaseAnimations) {
        animator->Play(EnumName(shot), 0, 0);
        // Gives the new shot a frame to take its pose before the black lifts.
        co_await WaitFrame();
        showcaseScreen->UpdateBlackScreen(false);
        // The two waits add up to the clip's 2 seconds, so the screen is fully black again about
        // when the shot ends. Three shots take about 6 seconds after the opening fade.
        co_await WaitSeconds(ShowcaseShotLength - BlackScreenDuration);
        showcaseScreen->UpdateBlackScreen(true);
        co_await WaitSeconds(BlackScreenDuration);
    }
    CAnalytics::SkipVehicleShowcase(false);
    // The screen is still black here, which hides the camera's way back; Finish lifts it.
    Finish();
}

Routine CCrateOpeningShowcaseManager::Skip() {
    showcaseScreen->UpdateBlackScreen(true);
    co_await WaitSeconds(BlackScreenDuration);
    Finish();
}

void CCrateOpeningShowcaseManager::Finish() {
    // The camera must leave before the set is switched off, since it hangs below the set and would
    // go off with it. When the showcase ends during the opening fade, there is nothing to move
    // back.
    if (const auto parent = std::exchange(cameraParent, nullptr)) {
        cameraController->CameraTransform->Object().SetParent(*parent, KeepPose::Local);
    }
    manager->RefreshReflectionData();
    showcaseObject->Destroy();
    set->SetActive(false);
    showcaseScreen->ReleaseVehicleCanvas();
    showcaseScreen->UpdateBlackScreen(false);
    // Reset before the callback, which may start another showcase: InitData would otherwise find
    // this one running and abort it.
    isRunning = false;
    // The member is emptied first and then the old action is called, so an action stored by a new
    // InitData inside the callback is not wiped.
    std::exchange(completeAction, nullptr)();
}

} // namespace tramvik
