/*
 * Renders small scenes through a camera's post-process stack and judges the pixels that come out.
 * The fixture ties together a studio with a camera, one shared stack and a controller on the
 * camera's object; a test adds modules to the stack and reads colours or whole pictures back. Some
 * tests go round the rendering and call a module's Apply themselves. After each test the camera is
 * destroyed and no temporary render texture may be left.
 */
#include "engine/flare/PostProcessFlare.h"
#include "engine/postprocess/PostProcessBloom.h"
#include "engine/postprocess/PostProcessColorGrade.h"
#include "engine/postprocess/PostProcessComposer.h"
#include "engine/postprocess/PostProcessController.h"
#include "engine/postprocess/PostProcessFakeDoF.h"
#include "engine/postprocess/RenderInput.h"
#include "platform/render/Screen.h"
#include "platform/scene/Collider.h"
#include "support/ExpectedErrors.h"
#include "support/platform/Studio.h"
#include "support/platform/ToyTown.h"

namespace tramvik {
namespace {

// The size is read from Screen at each call, so the input follows a test that resizes the window
// after the stack was built.
class CWholeScreenInput final : public CRenderInputBase {
    SRenderImageConfig GetConfig() const override { return {4, Screen::Width(), Screen::Height(), 24}; }
};

class PostProcess : public testing::Test {
protected:
    // The members below are built first, in the order of their declaration: the studio has to come
    // before the controller, which is added to the object of the studio's camera.
    PostProcess() {
        controller.defaultPostProcessStack = stack;
        controller.Init();
    }

    // A test may end while a module still holds a texture, as the blur test does. Destroying the
    // camera's object takes the controller with it, and that has to give such textures back even
    // though the fixture still owns the stack at this point.
    void TearDown() override {
        studio.camera.Object().DestroyNow();
        EXPECT_EQ(RenderTexture::TemporaryCount(), 0);
    }

    CPostProcessFlare& AddFlare() {
        auto& flare = stack->Add<CPostProcessFlare>();
        flare.Atlas = CPostProcessFlareAtlas::CreateDefault();
        flare.Setup = CPostProcessFlareSetup::CreateSun(studio.camera.fieldOfView, studio.camera.nearClip);
        return flare;
    }

    Studio studio{{640, 360}};
    std::shared_ptr<CPostProcessStack> stack =
        std::make_shared<CPostProcessStack>(std::make_shared<CWholeScreenInput>());
    CPostProcessController& controller = studio.camera.Object().Add<CPostProcessController>();
};

// Compares byte for byte with no tolerance, so it suits only two captures of an unchanged scene.
// Pictures of different byte length count as different.
bool SamePicture(const Bitmap& first, const Bitmap& second) {
    return std::ranges::equal(first.Bytes(), second.Bytes());
}

TEST_F(PostProcess, EachEffectChangesTheTownAndLeavesNoTraceWhenSwitchedOff) {
    Screen::SetSize({1280, 720});
    const ToyTown town(studio.camera, 3);
    // The reference picture has to be taken with the controller off; every later comparison is
    // made against it.
    controller.SetEnabled(false);
    const Bitmap plain = Display::Capture();
    controller.SetEnabled(true);

    const auto check = [&](const std::string& name) {
        const Bitmap picture = Display::Capture();
        Studio::Keep(picture, name);
        EXPECT_FALSE(SamePicture(picture, plain)) << name;
        EXPECT_EQ(RenderTexture::TemporaryCount(), 0) << name;
        // Modules stay in the stack once added and are merely switched off here. The next check
        // therefore sees the effect of the newly added modules alone, and the picture has to
        // return exactly to the plain one.
        stack->IterateStack([](CPostProcessBase& module) { module.isEnabled = false; });
        EXPECT_TRUE(SamePicture(Display::Capture(), plain)) << name;
    };
    stack->Add<CPostProcessBloom>();
    check("bloom");
    // Depth of field needs two modules: this one makes the blurred picture and the next one uses
    // it, so the blur goes in first.
    stack->Add<CPostProcessBlurForDoF>().downsampleIterations = 3;
    stack->Add<CPostProcessFakeDoF>();
    check("depth-of-field");
    stack->Add<CPostProcessColorGradeSimple>().settings = {.saturation = 1.3f, .contrast = 1.1f};
    check("simple-grading");
    stack->Add<CPostProcessColorGradeLUT>().lutTexture =
        CPostProcessColorGradeLUT::PaintLut([](Color color) { return color * Color{1.1f, 0.9f, 0.7f, 1}; });
    check("table-grading");
}

TEST_F(PostProcess, GradingsGiveTheExactColoursAndChain) {
    struct Case {
        CSimpyColorGradeSettings settings;
        Color expected;
    };
    // Worked on the background (0.25, 0.5, 0.75). Without saturation the grey is 0.443 and not the
    // plain mean 0.5, so the channels are weighted unequally. Contrast 2 doubles the distance from
    // 0.5: 0.25 becomes 0 and 0.75 becomes 1. Brightness 1.2 adds 0.2 to each channel. The red
    // offset comes before the contrast: 0.25 + 0.125 = 0.375, which contrast turns into 0.25;
    // added afterwards it would give 0.125.
    const Case cases[] = {
        {{.saturation = 0}, {0.443f, 0.443f, 0.443f, 1}},
        {{.contrast = 2}, {0, 0.5f, 1, 1}},
        {{.brightness = 1.2f}, {0.45f, 0.7f, 0.95f, 1}},
        {{.contrast = 2, .ROffset = 0.125f}, {0.25f, 0.5f, 1, 1}},
    };
    studio.camera.backgroundColor = {0.25f, 0.5f, 0.75f, 1};
    auto& simple = stack->Add<CPostProcessColorGradeSimple>();
    for (const Case& test : cases) {
        simple.settings = test.settings;
        EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), test.expected, 0.01f));
    }
    // The simple grading still has the settings of the last case, so the table receives (0.25,
    // 0.5, 1). Moving the channels to blue, red, green gives (1, 0.25, 0.5), which shows that the
    // second module works on the output of the first.
    stack->Add<CPostProcessColorGradeLUT>().lutTexture =
        CPostProcessColorGradeLUT::PaintLut([](Color color) { return Color{color.b, color.r, color.g, 1}; });
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), {1, 0.25f, 0.5f, 1}, 0.01f));
}

TEST_F(PostProcess, OnlyWhatIsBrightBlooms) {
    // The boxes cover x from -5 to -3 and from 3 to 5, so the points at -2.8 and 2.8 lie 0.2
    // outside their inner edges. Light there can only come from bloom, and the box shaded to 0.6
    // must give none with either kind of knee.
    Studio::Box({-4, 0, 0}, {2, 2, 0.01f}, Studio::Unlit(Color::White));
    Studio::Box({4, 0, 0}, {2, 2, 0.01f}, Studio::Unlit(Color::White.Shaded(0.6f)));
    auto& bloom = stack->Add<CPostProcessBloom>();
    for (const bool useSoftKnee : {true, false}) {
        bloom.softKnee.useSoftKnee = useSoftKnee;
        EXPECT_GT(studio.ColorAt({-2.8f, 0, 0}).r, 0.1f);
        EXPECT_TRUE(IsNear(studio.ColorAt({2.8f, 0, 0}), Color::Black));
    }
}

TEST_F(PostProcess, DepthOfFieldSoftensTheEdgesInPlace) {
    // The band covers x from -0.1 to 0.1, which leaves the point at 0.25 black until something
    // blurs the edge.
    Studio::Box({0, 0, 0}, {0.2f, 20, 0.01f}, Studio::Unlit(Color::White));
    Studio::Box({5, -5, 0}, {4, 1, 0.01f}, Studio::Unlit(Color::White));
    auto& depthOfField = stack->Add<CPostProcessFakeDoF>();
    EXPECT_TRUE(IsNear(studio.ColorAt({0.25f, -5.5f, 0}), Color::Black)) << "no blur in the stack";

    // The blur has to run before the module that uses its result, and that module is already in
    // the stack, so it is inserted at the front.
    stack->postProcesses.insert(stack->postProcesses.begin(), std::make_shared<CPostProcessBlurForDoF>());
    EXPECT_GT(studio.ColorAt({0.25f, -5.5f, 0}).r, 0.05f);
    // At the same distance from the band, but at the middle height of the picture, the edge stays
    // sharp: without a mask of its own the effect depends on the place in the picture.
    EXPECT_TRUE(IsNear(studio.ColorAt({0.25f, 0, 0}), Color::Black));
    // With the white mask the middle of the wide box must still be bright, so the blurred picture
    // has to line up with the sharp one.
    depthOfField.dofMask = Texture::White();
    EXPECT_GT(studio.ColorAt({5, -5, 0}).r, 0.6f) << "the blurred band is not stretched";
}

TEST_F(PostProcess, BlurWorksOnAtMost720Lines) {
    struct Case {
        Int2 input;
        float downsample;
        int iterations;
        Int2 expected;
    };
    // The limit of 720 lines is applied before the factor: 1920x1080 becomes 1280x720, and 0.5
    // then gives 640x360, where the other order would give 960x540. A factor of 3 does not enlarge
    // the input, and the 16 iterations on 64x32 do not change the size of the result.
    const Case cases[] = {
        {{1920, 1080}, 1, 4, {1280, 720}}, {{1280, 600}, 1, 1, {1280, 600}}, {{1920, 1080}, 0.5f, 2, {640, 360}},
        {{640, 360}, 3, 2, {640, 360}},    {{64, 32}, 1, 16, {64, 32}},
    };
    Display::Close();
    auto& blur = stack->Add<CPostProcessBlur>();
    stack->Init();
    for (const Case& test : cases) {
        blur.initialDownsample = test.downsample;
        blur.downsampleIterations = test.iterations;
        // Null means that the blur passes on no picture of its own; its result is fetched through
        // BlurredTexture.
        EXPECT_EQ(blur.Apply(RenderTexture::Create({test.input.x, test.input.y})), nullptr);
        EXPECT_EQ(blur.BlurredTexture()->Size(), test.expected);
        // Exactly one texture stays in use, so each Apply has to give back the result of the case
        // before.
        EXPECT_EQ(RenderTexture::TemporaryCount(), 1);
    }
}

TEST_F(PostProcess, ACustomRenderSkipsTheStackAndRestoresTheCamera) {
    const Color red{1, 0, 0, 1};
    Studio::Box(Vec3(0), Vec3(4), Studio::Unlit(red)).Object().SetLayer(Layer::Vehicle);
    // This box shares the axis of the red one but is not on the Vehicle layer, so it must not show
    // up in the target.
    Studio::Box({0, 0, -5}, Vec3(4), Studio::Unlit(Color::White));
    // With the stack applied, red would come out grey. The white background below serves the same
    // end: the corner of the target has to be black instead.
    stack->Add<CPostProcessColorGradeSimple>().settings.saturation = 0;
    studio.camera.backgroundColor = Color::White;

    const RenderTexturePtr target = RenderTexture::Create({32, 32, 24});
    controller.CustomRender(Layer::Vehicle, target);
    EXPECT_TRUE(IsNear(target->ReadPixels().Pixel(16, 16).ToColor(), red));
    EXPECT_TRUE(IsNear(target->ReadPixels().Pixel(0, 0).ToColor(), Color::Black));
    EXPECT_EQ(studio.camera.cullingMask, LayerMask::All());
    EXPECT_EQ(studio.camera.backgroundColor, Color::White);
    EXPECT_EQ(studio.camera.targetTexture, nullptr);
}

TEST_F(PostProcess, StacksSwitchAndCanComposeIntoATextureAfterAnotherCamera) {
    auto composer = std::make_shared<CPostProcessComposerToRenderTexture>();
    composer->SetTargetTextureDescriptor({20, 10});
    controller.SetPostProcessStack(std::make_shared<CPostProcessStack>(std::make_shared<CRenderInput>(), composer));
    // The camera no longer renders by itself; the renderer on the other camera's object drives the
    // controller instead.
    controller.SetCameraActive(false);
    studio.camera.backgroundColor = {0, 1, 0, 1};
    GameObject& first = GameObject::Create("First");
    first.Add<Camera>().backgroundColor = Color::White;
    first.Add<CRenderer>().PostProcessController = controller;

    Studio::Step(3);
    // The screen keeps the white of the first camera, while the green of this one goes only into
    // the composer's texture.
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), Color::White));
    EXPECT_EQ(composer->Output()->ReadPixels().Pixel(5, 5), Color32(0, 255, 0));
    // The composer's output is the one texture in use, and three frames have not added to it.
    EXPECT_EQ(RenderTexture::TemporaryCount(), 1);

    // Without the composing stack the green picture reaches the screen again and covers the white.
    controller.SetPostProcessStack(nullptr);
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), {0, 1, 0, 1}));
}

TEST_F(PostProcess, TheFlareFadesInAtTheSunAndOutWhenItIsHiddenOrBehind) {
    studio.camera.backgroundColor = Color::Hex(0x2F5F9F);
    Light& light = Studio::Sun({15, 205, 0});
    const Vec3 eye = studio.camera.GetTransform().Position();
    // The light shines along its forward direction, so the sun appears at a point the opposite way
    // from the eye.
    const Vec3 sun = eye - light.GetTransform().Forward() * 100.f;
    AddFlare().Setup.CollisionMask = Layer::Default;
    Studio::Step(40);
    Studio::Keep(Display::Capture(), "flare");
    // The background's red is 0x2F, about 0.18, so a value above 0.9 has to come from the flare.
    EXPECT_GT(studio.ColorAt(sun).r, 0.9f);

    GameObject& wall = GameObject::Create("Wall");
    // The wall is a collider without any renderer, halfway between eye and sun. It hides no pixels
    // itself, so the plain background at the sun means that the flare has faded.
    wall.Add<BoxCollider>(glm::mix(eye, sun, 0.5f), Vec3(5));
    Studio::Step(40);
    EXPECT_TRUE(IsNear(studio.ColorAt(sun), studio.camera.backgroundColor));

    wall.DestroyNow();
    light.GetTransform().SetEulerAngles({0, 0, 0});
    Studio::Step(40);
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), studio.camera.backgroundColor));
}

TEST_F(PostProcess, TheFlareGrowsTowardsTheEdgeAndReportsWhatIsMissing) {
    // The centre of the picture is (0.5, 0.5). With the same factor of 9, a point on the edge is
    // scaled five times as much as the centre.
    EXPECT_FLOAT_EQ(CPostProcessFlare::ComputeVariableScale({0.5f, 0.5f}, 9), 2);
    EXPECT_FLOAT_EQ(CPostProcessFlare::ComputeVariableScale({0.7f, 1}, 9), 10);

    const ExpectedErrors errors{"has no sprite 9", "has no camera"};
    CPostProcessFlare& flare = AddFlare();
    flare.Setup.Elements.push_back({.Type = EPostProcessFlareType::AlphaBlended, .Index = 9});
    stack->Init();
    // Apply is called directly, without the controller's camera, which brings the second expected
    // error; the element with index 9 brings the first.
    flare.Apply(RenderTexture::Create({4, 4}));
}

} // namespace
} // namespace tramvik
