/*
 * Draws real pictures and checks how the scene is frozen behind windows, reflected, fogged, lit
 * and circled. The first test watches the world's own hud, while the fixture replaces the map with
 * a few models on a layer of their own and a camera that stands still. The tests then compare
 * pixels, render counters and camera settings before and after a change. Several of them put the
 * change back and check that nothing of it remains.
 */
#include "art/kit/Kit.h"
#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "core/assets/Looks.h"
#include "core/camera/CameraController.h"
#include "core/camera/CameraMovementLive.h"
#include "core/camera/Movement.h"
#include "core/graphics/FogController.h"
#include "core/graphics/LightProbeManager.h"
#include "core/graphics/MaterialAnimator.h"
#include "core/graphics/PlanarReflections.h"
#include "core/graphics/PostProcessControllerTramvik.h"
#include "core/settings/SettingsData.h"
#include "engine/postprocess/PostProcessBlur.h"
#include "platform/render/Camera.h"
#include "platform/render/Display.h"
#include "platform/render/Frame.h"
#include "platform/render/Graphics.h"
#include "platform/render/Light.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderTexture.h"
#include "platform/tween/EndlessTweens.h"
#include "protocol/ids/CityBuildingId.h"
#include "support/app/Journey.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

namespace {

class CEmptyWindow final : public CMenuTramvikBase {
public:
    // Serves as the template for the menu registered in the fixture, so that a window can be
    // opened without the contents of a real one.
    static CEmptyWindow& Build(GameObject& root) {
        auto& menu = root.Add<CEmptyWindow>();
        menu.UseWindow(kit::Window(root, kit::Literal("Window"), {480, 320}));
        return menu;
    }
};

TEST(StillMenu, IsNotDrawnAgainAndTheHudMovesOnAfterwards) {
    Journey game(JourneyOptions{.preset = ELikeABossPreset::PlayerLevel50, .screen = {.drawing = true}});
    const GameObject& hud = game.Find("Hud");
    game.Tap("SettingsHud");
    game.Wait(2);
    Display::Open({.mode = DisplayMode::Offscreen});
    game.Wait(0.2f);
    // Forty looks, a tenth of a second apart, cover four seconds. A countdown changes about four
    // of them, while a menu drawn in each frame would change nearly all forty.
    int changes = 0;
    for (int i = 0; i < 40; ++i) {
        const std::uint64_t before = frame::ScreenTexture()->Revision();
        game.Wait(0.1f);
        changes += frame::ScreenTexture()->Revision() != before ? 1 : 0;
    }
    EXPECT_LT(changes, 10) << "a countdown may change each second";

    Display::Open({.mode = DisplayMode::Offscreen, .drawEveryFrame = false});
    game.Tap("Settings/Close");
    game.Wait(1);
    EXPECT_FALSE(tweens::IsResting(hud));

    game.Tap("SettingsHud");
    // The mode changes while the settings are still open, so the hud has to go on resting until
    // they are closed.
    game.Enter(EGameMode::World);
    EXPECT_TRUE(tweens::IsResting(hud));
    game.Tap("Settings/Close");
    game.Wait(1);
    EXPECT_FALSE(tweens::IsResting(hud)) << "the map's own menus answer for it now";
}

/// A few models on a floor, which the camera sees in place of the world map.
class SceneGraphics : public testing::Test {
protected:
    SceneGraphics() {
        game.Enter(EGameMode::World);
        game.Wait(2);
        camera = game.Get<CCameraController>();
        // The camera is placed by hand below, and an enabled movement would go on steering it.
        game.Get<CMovement>().SetEnabled(false);
        camera->rootTransform->SetPosition(Vec3(0));
        camera->holderTransform->SetLocalPosition({-22, 20, -22});
        camera->LookAtRoot();
        // Hides the world map, which is still loaded; several tests also compare with this mask to
        // see whether the scene is being drawn.
        camera->gameCamera->cullingMask = StageLayer;

        GameObject& stage = GameObject::Create("Stage");
        stage.SetLayer(StageLayer);
        MeshBuilder ground;
        ground.Patch({}, {400, 400}, palette::Grass);
        floor = AddModel(stage, ground.Build()).Get<MeshRenderer>();
        AddModel(stage, ECityBuildingId::ClassicTownhouse, 5).GetTransform().SetLocalPosition({-4, 0, 3});
        AddModel(stage, ECityBuildingId::ClassicApartments).GetTransform().SetLocalPosition({4, 0, -3});
        AddModel(stage, EVehicleId::Titanic, 6).GetTransform().SetLocalPosition({-2, 0, -3});
    }

    /// The sum of the differences between neighbouring pixels across the middle of the picture.
    static int Sharpness(const Bitmap& picture) {
        // The differences are squared, so hard edges outweigh soft ones: one step of 10 adds 100,
        // but ten steps of 1 add only 10. Blurring spreads an edge and so lowers the sum, even
        // though the colours at both ends stay the same.
        int sum = 0;
        // The middle third of the height, in every eighth row: for 720 rows these are 30, from 240
        // to 472. The columns end at three quarters, so x + 1 stays inside the picture.
        for (int y = picture.Height() / 3; y < picture.Height() * 2 / 3; y += 8) {
            for (int x = picture.Width() / 4; x < picture.Width() * 3 / 4; ++x) {
                const int step = picture.Pixel(x + 1, y).r - picture.Pixel(x, y).r;
                sum += step * step;
            }
        }
        return sum;
    }

    Bitmap Look(std::string_view name) {
        game.Shot(name);
        return Display::Capture();
    }

    static constexpr Layer StageLayer = Layer::PlanarReflection;

    // Declared before the game, so the window is registered when the game starts and outlives it
    // at the end.
    CMenuRegistration window{EGlobalMenuId::Shop, Template<CEmptyWindow>("Window", &CEmptyWindow::Build)};
    Journey game{JourneyOptions{.preset = ELikeABossPreset::PlayerLevel19, .screen = {.drawing = true}}};
    Ref<CCameraController> camera;
    Ref<MeshRenderer> floor;
};

TEST_F(SceneGraphics, TheFrozenFrameIsBlurredAndLeavesNothingBehind) {
    const int live = Sharpness(Look("scene-live"));
    const int texturesBefore = RenderTexture::TemporaryCount();

    camera->postProcessController->SetFreezeRenderer(true, true);
    const int frozen = Sharpness(Look("scene-frozen"));
    // An empty picture would also count as less sharp than the live one, so some detail has to be
    // left.
    EXPECT_GT(frozen, 0);
    EXPECT_LT(frozen, live / 10);
    // With an empty mask the camera draws no objects; what is seen is the frozen picture.
    EXPECT_EQ(camera->gameCamera->cullingMask, LayerMask());

    // Three changes without a frame between them. Were the mask saved again during a freeze, the
    // empty one would be restored here, and a texture taken twice would show up in the count.
    camera->postProcessController->SetFreezeRenderer(false, true);
    camera->postProcessController->SetFreezeRenderer(true, true);
    camera->postProcessController->SetFreezeRenderer(false, false);
    EXPECT_FALSE(camera->postProcessController->IsRendererFreezed());
    EXPECT_EQ(camera->gameCamera->cullingMask, StageLayer);
    EXPECT_EQ(RenderTexture::TemporaryCount(), texturesBefore);
}

TEST_F(SceneGraphics, FreezingTakesTheLastFrameUnlessTheViewHasChanged) {
    Display::Open({.mode = DisplayMode::Offscreen});
    const auto freezeDrawsTheScene = [&] {
        // The counter grows when renderers are drawn, so a rise across the call means that the
        // freeze rendered the scene anew and did not use the last frame.
        const int drawnBefore = graphics::Stats().visibleRenderers;
        camera->postProcessController->SetFreezeRenderer(true, false);
        const bool drawn = graphics::Stats().visibleRenderers > drawnBefore;
        // Whichever way the picture was obtained, the blur must have had something to work on.
        EXPECT_GT(Sharpness(camera->postProcessController->GetPostProcessModule<CPostProcessBlur>()
                                ->BlurredTexture()
                                ->ReadPixels()),
                  0);
        camera->postProcessController->SetFreezeRenderer(false, false);
        return drawn;
    };
    game.Wait(0.03f);
    EXPECT_FALSE(freezeDrawsTheScene());

    game.Wait(0.03f);
    // Moved after the last frame was drawn, so that frame no longer shows what the camera sees and
    // must not be used.
    camera->rootTransform->SetPosition({3, 0, 0});
    EXPECT_TRUE(freezeDrawsTheScene());
}

TEST_F(SceneGraphics, AWindowFreezesTheSceneUntilItCloses) {
    // The fixture registered the empty window under the shop's id, so this opens no real shop.
    game.Get<CMenuManagerGlobal>().OpenMenu<CEmptyWindow>(EGlobalMenuId::Shop);
    game.Shot("scene-behind-window");
    EXPECT_EQ(camera->gameCamera->cullingMask, LayerMask());

    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_FALSE(camera->postProcessController->IsRendererFreezed());
}

TEST_F(SceneGraphics, BehindAWindowNothingIsDrawnAgain) {
    Display::Open({.mode = DisplayMode::Offscreen});
    game.Get<CMenuManagerGlobal>().OpenMenu<CEmptyWindow>(EGlobalMenuId::Shop);
    // Leaves time for the window to finish opening; after that a frame should need no draw calls
    // at all.
    game.Wait(1);
    EXPECT_EQ(graphics::Stats().drawCalls, 0);
}

TEST_F(SceneGraphics, AMirrorFloorReflectsOnlyAtTheHigherQualities) {
    floor->OwnMaterial().SetKeyword("_MIRROR", true);
    floor->OwnMaterial().SetFloat("_Reflectivity", 0.6f);
    // Takes the same picture at a given quality and returns two floor pixels, so that the settings
    // can be compared by their results.
    const auto floorAt = [&](EQualitySettings quality) {
        CSettingsData::Instance().Video.SetQuality(quality);
        camera->postProcessController->PlanarReflections->SetActivePlanarReflection(true);
        const Bitmap picture = Look("scene-mirror-" + EnumName(quality));
        // The apartments stand at (4, 0, -3), and a mirror shows a point at height 2 as if it lay
        // at height -2. Projecting that point gives the floor pixel in which the image appears.
        const auto pixelAt = [&](Vec3 point) {
            const Int2 pixel = camera->gameCamera->WorldToScreenPoint(point);
            return picture.Pixel(pixel.x, pixel.y);
        };
        // Where the apartments' image lies, and open floor.
        return std::pair(pixelAt({4, -2, -3}), pixelAt({-8, 0, 0}));
    };

    const auto [plainNear, plainOpen] = floorAt(EQualitySettings::Medium);
    const auto [mirrorNear, mirrorOpen] = floorAt(EQualitySettings::High);
    // Without reflection the floor has one colour, so both pixels agree. With it, one shows the
    // building and the other does not.
    EXPECT_EQ(plainNear, plainOpen);
    EXPECT_NE(mirrorNear, mirrorOpen);
}

TEST_F(SceneGraphics, ABurstOfMaterialsFliesAndLandsInItsPool) {
    auto& animator = game.Get<CMaterialAnimator>();
    // Inactive objects are not counted here, so pieces that have landed drop out of the number
    // although they still exist.
    const auto flying = [&] { return animator.Object().FindAllInChildren<CMaterialGraphics>().size(); };
    animator.Spawn(EMaterialId::Coal, {-6, 0, 2}, {4, 0, -6});
    game.Wait(0.7f);
    EXPECT_EQ(flying(), 4u);
    game.Wait(2);
    EXPECT_EQ(flying(), 0u);

    // Start and end are the same, so this also covers a flight of no length.
    animator.Spawn(EMaterialId::Coal, Vec3(0), Vec3(0));
    game.Wait(2);
    // Now the inactive ones count as well. Without reuse, the second burst would add its own
    // pieces to those of the first.
    EXPECT_EQ(animator.Object().FindAllInChildren<CMaterialGraphics>(Inactive::Include).size(), 7u);
}

TEST_F(SceneGraphics, AnIntrosFogGoesWithoutATrace) {
    const Fog before = RenderSettings::Current().fog;
    const float farClip = camera->gameCamera->farClip;
    auto& fog = game.Get<CFogController>();
    fog.UpdateFog(20, 60);
    // A second update before the release: what is restored must be the state before the first one,
    // not the fog that the first one set.
    fog.UpdateFog(25, 50);
    EXPECT_EQ(camera->gameCamera->farClip, CCameraController::SkyBoxDistance);
    game.Shot("scene-fog");

    fog.Release();
    EXPECT_EQ(camera->gameCamera->farClip, farClip);
    EXPECT_EQ(RenderSettings::Current().fog.end, before.end);
    EXPECT_EQ(RenderSettings::Current().fog.enabled, before.enabled);
}

TEST_F(SceneGraphics, TheNearerProbeTintsTheSunMore) {
    auto& red = GameObject::Create("Red").Add<CLightProbe>(Color{1, 0, 0});
    auto& blue = GameObject::Create("Blue").Add<CLightProbe>(Color{0, 0, 1});
    red.GetTransform().SetPosition({10, 0, 0});
    // The squared distances from the origin, where the fixture put the camera's root, are 100 and
    // 300. Weights of 1/100 and 1/300 stand at 3 to 1, which gives the red 0.75 and the blue 0.25
    // expected below.
    blue.GetTransform().SetPosition({std::sqrt(300.0f), 0, 0});
    auto& probes = GameObject::Create("Probes").Add<CLightProbeManager>();
    probes.Construct(*camera);
    probes.worldLight = probes.Object().Add<Light>();
    // The farther probe is registered first, so the order of the list cannot be what favours the
    // red one.
    probes.RegisterProbes(EContinent::Continent1_America, {&blue, &red});
    probes.SetActiveContinent(EContinent::Continent1_America);

    // The light may take some time to reach its new tint, and the checks allow only 0.01.
    game.Wait(6);

    EXPECT_NEAR(probes.worldLight->color.r, 0.75f, 0.01f);
    EXPECT_NEAR(probes.worldLight->color.b, 0.25f, 0.01f);
}

TEST_F(SceneGraphics, TheOrbitCameraSpinsOnAndStaysAboveTheFloor) {
    auto& orbit = CCameraMovementLive::Build(GameObject::Create("Orbit"));
    orbit.Construct(*camera);
    camera->SetCameraForVehicleLive(orbit.ResetCameraMovement().holder);
    game.Shot("scene-orbit");
    const float yaw = orbit.rotationTransform->EulerAngles().y;

    game.Drag({500, 500}, {800, 200});
    game.Wait(3);
    // Taken after the spin has had three seconds to run out; the same place a second later shows
    // that the camera has come to rest.
    const Vec3 resting = camera->CameraTransform->Position();
    game.Wait(1);

    // DeltaAngle takes the short way round: from 350 to 10 degrees it gives 20, where a plain
    // difference would give 340.
    EXPECT_GT(std::abs(DeltaAngle(yaw, orbit.rotationTransform->EulerAngles().y)), 10);
    EXPECT_GT(resting.y, 0);
    EXPECT_LT(glm::distance(resting, camera->CameraTransform->Position()), 0.01f);
    // Takes the camera off the orbit again before the test ends.
    camera->ResetCameraFromVehicleLive();
}

} // namespace

} // namespace tramvik
