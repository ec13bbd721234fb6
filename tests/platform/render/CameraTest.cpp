/*
 * Renders small scenes through cameras and checks single pixels, so what is pinned down is the
 * picture and the order of calls. Enabled cameras are drawn as part of a frame, while a disabled
 * one draws just when Render or RenderWithoutPasses is called. Global render settings and global
 * shader properties are shared by the cameras, so a test that draws a reflection sets them around
 * that one draw.
 */
#include "platform/render/Frame.h"
#include "platform/render/Graphics.h"
#include "platform/render/RenderPass.h"
#include "platform/render/RenderSettings.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/Screen.h"
#include "support/platform/Studio.h"

namespace tramvik {
namespace {

TEST(Camera, ConvertsBetweenWorldScreenAndRays) {
    Camera& camera = GameObject::Create("Camera").Add<Camera>();
    camera.GetTransform().SetPositionAndRotation({3, 20, -8}, Euler(50, 30, 0));
    const Vec3 point(9, 1, 4);
    for (const bool orthographic : {false, true}) {
        camera.orthographic = orthographic;
        const Vec3 onScreen = camera.WorldToScreenPoint(point);
        const Ray ray = camera.ScreenPointToRay(Vec2(onScreen));
        // The ray is followed for the distance between its origin and the point, so this holds
        // only if its direction has unit length and it passes through the point, wherever the
        // origin lies.
        EXPECT_LT(glm::distance(ray.PointAt(glm::distance(ray.origin, point)), point), 0.001f);
    }
    // The loop leaves the camera orthographic. Five units up then falls on the top edge, y = 720,
    // the middle column is x = 640, and z keeps the distance of 7 straight ahead.
    const Vec3 ahead = camera.GetTransform().TransformPoint({0, 5, 7});
    EXPECT_LT(glm::distance(camera.WorldToScreenPoint(ahead), Vec3(640, 720, 7)), 0.01f);
}

TEST(Camera, StacksByDepthAndHonoursLayers) {
    Studio studio;
    const Color red{1, 0, 0, 1};
    Studio::Box(Vec3(0), Vec3(4), Studio::Unlit(Color::White));
    Studio::Box({0, 0, 10}, Vec3(1), Studio::Unlit(red)).Object().SetLayer(Layer::NameTag);
    Camera& over = GameObject::Create("Over").Add<Camera>();
    over.CopyFrom(studio.camera);
    // Clearing depth but not colour keeps the first camera's picture and lets the red box, which
    // lies behind the white one, be drawn over it.
    over.clearMode = ClearMode::DepthOnly;
    over.cullingMask = Layer::NameTag;
    over.depth = 1;
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), red));
    EXPECT_TRUE(IsNear(studio.ColorAt({1.5f, 0, -2}), Color::White));

    // The red box is about 20 units from the camera at z = -10, so a limit of 15 for its layer
    // drops it and the white box shows again.
    over.layerCullDistances[static_cast<std::size_t>(Layer::NameTag)] = 15;
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), Color::White));
    studio.camera.SetEnabled(false);
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), Color::Black)) << "nothing is left of the last frame";
}

TEST(Camera, RendersOnDemandIntoATextureWithCoverageInAlpha) {
    Studio studio;
    Studio::Box(Vec3(0), Vec3(4), Studio::Unlit({0, 1, 0, 1}));
    studio.camera.SetEnabled(false);
    studio.camera.backgroundColor = Color::Clear;
    studio.camera.targetTexture = RenderTexture::Create({32, 32, 24, 4});
    studio.camera.Render();
    const auto expectABoxOnClearGround = [&](const char* when) {
        const Bitmap picture = studio.camera.targetTexture->ReadPixels();
        EXPECT_EQ(picture.Pixel(16, 16), Color32(0, 255, 0, 255)) << when;
        EXPECT_EQ(picture.Pixel(1, 1).a, 0) << when;
    };
    expectABoxOnClearGround("multisampled");

    frame::Begin(frame::Mode::Draw, {.multisampling = false});
    studio.camera.Render();
    frame::End();
    expectABoxOnClearGround("with filtered edges, on a busy machine");
}

TEST(Camera, AnObliquePlaneClipsWhatIsBehindTheMirror) {
    Studio studio;
    Studio::Box({0, 0, 0}, {2, 6, 2}, Studio::Unlit(Color::White));
    studio.Aim({0, -3, -10}, Vec3(0));
    const Mat4 view = studio.camera.ViewMatrix();
    const Vec3 normal(view * Vec4(0, 1, 0, 0));
    // The plane goes in as a normal and an offset in view space. The normal has w = 0 and is only
    // rotated; view[3] is where the world origin lands, so the offset makes the plane pass through
    // it. The box reaches from y = -3 to 3 and loses its lower half.
    studio.camera.customProjection = studio.camera.ObliqueProjection({normal, -glm::dot(Vec3(view[3]), normal)});
    EXPECT_TRUE(IsNear(studio.ColorAt({0, 1.5f, -1}), Color::White));
    EXPECT_TRUE(IsNear(studio.ColorAt({0, -1.5f, -1}), Color::Black));
}

TEST(Camera, AMirrorFloorShowsWhatAReflectedCameraDrew) {
    const Studio studio;
    studio.Aim({0, 4, -10}, Vec3(0));
    const MeshRenderer& floor = Studio::Box({0, -0.5f, 0}, {20, 1, 20}, Studio::Unlit(Color::Black));
    floor.Object().SetLayer(Layer::Water);
    floor.SharedMaterial()->SetKeyword("_MIRROR", true);
    floor.SharedMaterial()->SetFloat("_Reflectivity", 1);
    Studio::Box({2, 2, 0});

    Camera& mirror = GameObject::Create("Mirror").Add<Camera>();
    mirror.SetEnabled(false);
    mirror.CopyFrom(studio.camera);
    // Leaves out the floor, which is on the Water layer and would otherwise be drawn into its own
    // reflection.
    mirror.cullingMask = Layer::Default;
    mirror.targetTexture = RenderTexture::Create({160, 120, 16});
    mirror.customView = studio.camera.ViewMatrix() * PoseMatrix(Vec3(0), Euler(0, 0, 0), {1, -1, 1});
    // A view scaled by -1 in y reverses the winding of triangles, so culling is turned round for
    // this draw and must be turned back before the next ordinary one.
    RenderSettings::Current().invertCulling = true;
    mirror.RenderWithoutPasses();
    RenderSettings::Current().invertCulling = false;
    PropertyBlock::Globals().SetTexture("_PlanarReflectionTexture", mirror.targetTexture);
    PropertyBlock::Globals().SetKeyword("_PLANAR_REFLECTIONS", true);
    EXPECT_TRUE(IsNear(studio.ColorAt({2, -2, -0.5f}), studio.ColorAt({2, 2, -0.5f})));
}

class RenderDiary final : public Component, public CameraHooks, public RenderPass {
public:
    void OnPreRender() override { entries += Camera::Current() ? "pre " : "no camera "; }
    void OnPostRender() override { entries += "post "; }
    void DrawAfterCamera(Camera&) override { entries += "after "; }
    void DrawOverlay() override { entries += "overlay"; }

    std::string entries;
};

TEST(Camera, HooksAndPassesRunInTheSameOrderWithAndWithoutDrawing) {
    GameObject& object = GameObject::Create("Camera");
    object.Add<Camera>();
    auto& diary = object.Add<RenderDiary>();
    Screen::SetSize({64, 48});
    Studio::Step();
    EXPECT_EQ(Display::Mode(), DisplayMode::Headless);
    // Taking the text out empties the diary, so the frame captured below is recorded by itself.
    EXPECT_EQ(std::exchange(diary.entries, ""), "pre post after overlay");

    EXPECT_EQ(Display::Capture().Width(), 64);
    EXPECT_EQ(diary.entries, "pre post after overlay");
    EXPECT_EQ(Camera::Current(), nullptr);
}

} // namespace
} // namespace tramvik
