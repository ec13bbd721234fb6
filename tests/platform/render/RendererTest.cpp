/*
 * Draws whole scenes and compares pixels, draw calls and triangle counts. It covers culling,
 * blending, shadows, fog, shader properties, instancing, static batches and edge smoothing.
 * ColorAt and Capture draw a picture of the scene as it stands, and graphics::Stats then describes
 * that drawing, so statistics must be read before anything else is drawn. Tests of views at rest
 * use an offscreen display and a target texture instead, because there it matters which frames are
 * drawn by Step and what the texture keeps between them.
 */
#include "platform/render/Frame.h"
#include "platform/render/Graphics.h"
#include "platform/render/Mesh.h"
#include "platform/render/RenderSettings.h"
#include "platform/render/RenderTexture.h"
#include "support/platform/Studio.h"
#include "support/platform/ToyTown.h"

#include <numeric>

namespace tramvik {
namespace {

constexpr Color PureRed{1, 0, 0, 1};
constexpr Color PureGreen{0, 1, 0, 1};
constexpr Color PureBlue{0, 0, 1, 1};

TEST(Renderer, DrawsALitShadowedFoggedTownWithSmoke) {
    Studio studio({1280, 720});
    const ToyTown town(studio.camera, 3);
    Studio::Step();
    Studio::Keep(Display::Capture(), "town");

    EXPECT_TRUE(IsNear(studio.ColorAt({-13.5f, -0.05f, -8}), Color::Hex(0x8CC95E), 0.05f)) << "sunlit ground";
    EXPECT_GT(studio.ColorAt({-14, 7, 0}).r, 0.85f) << "smoke";
    EXPECT_LT(graphics::Stats().drawCalls, 20);

    // The fogged colour has to be taken before the fog is switched off. Ground this far away
    // should lose some blue without it.
    const Color distant = studio.ColorAt({20, 0, 14});
    RenderSettings::Current().fog.enabled = false;
    EXPECT_GT(distant.b, studio.ColorAt({20, 0, 14}).b + 0.03f) << "fog";
}

TEST(Renderer, LeavingOutBackFacesKeepsThePicture) {
    const Studio studio({320, 180});
    const ToyTown town(studio.camera, 1);
    // One negative scale turns the winding round, so that leaving out back faces by their winding
    // alone would drop the wrong side of this box.
    Studio::Box({0, 7, 0}, {-2, 1, 3}).GetTransform().SetEulerAngles({20, 30, 40});
    for (const Vec3& eye : {Vec3(-15, 20, -15), Vec3(1.5f, 2, 30), Vec3(0, 30, 0.1f)}) {
        studio.Aim(eye, Vec3(0));
        // The round before has left a view of its own on the camera, which would switch the
        // trimming off here as well.
        studio.camera.customView.reset();
        const Bitmap trimmed = Display::Capture();
        // A camera with a view of its own is given every triangle.
        studio.camera.customView = studio.camera.ViewMatrix();
        const Bitmap whole = Display::Capture();
        // Counts the bytes that differ: not_equal_to gives 1 for each unequal pair and plus adds
        // them up.
        const auto differing = std::inner_product(trimmed.Bytes().begin(), trimmed.Bytes().end(), whole.Bytes().begin(),
                                                  0, std::plus(), std::not_equal_to());
        EXPECT_LT(differing, 100) << "all but where two models touch";
    }
}

TEST(Renderer, NearerOpaqueWinsAndTransparentBlendsFromTheBack) {
    Studio studio;
    Studio::Box({2, 2, 0}, Vec3(1), Studio::Unlit(PureRed));
    Studio::Box({0, 0, 5}, {40, 40, 1}, Studio::Unlit(PureBlue));
    // The nearer, white pane is made first, so creation order would blend wrongly. From the back,
    // blue under half green is (0, 0.5, 0.5), and half white over that gives (0.5, 0.75, 0.75).
    // The other way round it would be (0.25, 0.75, 0.5).
    for (const auto& [depth, color] : {std::pair(-2.f, Color::White), std::pair(0.f, PureGreen)}) {
        const MaterialPtr glass = Studio::Unlit(color.WithAlpha(0.5f));
        glass->blend = Blend::Alpha;
        Studio::Box({0, 0, depth}, Vec3(1), glass);
    }
    EXPECT_TRUE(IsNear(Display::Capture().Pixel(101, 81).ToColor(), PureRed)) << "x runs right and y up";
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), {0.5f, 0.75f, 0.75f, 1}));
}

TEST(Renderer, ShadowsFollowCastersThatMoveHideAndComeBack) {
    Studio studio;
    studio.Aim({0, 12, -12}, Vec3(0));
    // The sun shines straight down, so each box shades the ground at its own x.
    Light& sun = Studio::Sun({90, 0, 0});
    Studio::Box({0, -0.5f, 0}, {40, 1, 40}).shadowCasting = ShadowCasting::Off;
    MeshRenderer& fixed = Studio::Box({-4, 4, 0}, Vec3(2));
    MeshRenderer& mover = Studio::Box({0, 4, 0}, Vec3(2));
    const auto shaded = [&](float x) { return studio.ColorAt({x, 0, 0}).r < 0.7f; };
    EXPECT_TRUE(shaded(-4) && shaded(0) && !shaded(4));
    // The height of 5 is the top face of the box whose centre is at 4 and whose size is 2.
    EXPECT_GT(studio.ColorAt({0, 5, 0}).r, 0.95f) << "a caster does not shade itself";
    const auto drawCalls = [&] {
        studio.camera.farClip += 1; // so that it draws all that it sees
        Display::Capture();
        return graphics::Stats().drawCalls;
    };
    // Counted while the casters have been at rest for several pictures; the last line of the test
    // compares against it.
    const int drawCallsBefore = drawCalls();

    mover.GetTransform().SetPosition({4, 4, 0});
    EXPECT_TRUE(shaded(-4) && !shaded(0) && shaded(4));
    mover.GetTransform().SetPosition({8, 4, 0});
    EXPECT_TRUE(shaded(-4) && !shaded(4) && shaded(8)) << "nothing stays behind where it passed";
    fixed.SetEnabled(false);
    EXPECT_FALSE(shaded(-4));
    fixed.SetEnabled(true);
    // The box itself is no longer drawn, but its shadow must return along with it.
    fixed.shadowCasting = ShadowCasting::ShadowsOnly;
    EXPECT_TRUE(shaded(-4));

    // Everything so far was near the origin. At 200 units away a shadow can only appear if the
    // shadow map is placed anew around the view.
    studio.Aim({200, 12, -12}, {200, 0, 0});
    Studio::Box({200, -0.5f, 0}, {40, 1, 40});
    Studio::Box({200, 4, 0}, Vec3(2));
    EXPECT_TRUE(shaded(200)) << "the map follows the camera";
    sun.castShadows = false;
    EXPECT_FALSE(shaded(200));

    studio.Aim({0, 12, -12}, Vec3(0));
    fixed.shadowCasting = ShadowCasting::On;
    mover.GetTransform().SetPosition({0, 4, 0});
    // The boxes stand as they did at the first count, but the sun now casts no shadows. Equal
    // counts therefore mean that the resting shadows added nothing to the first one.
    EXPECT_EQ(drawCalls(), drawCallsBefore) << "the shadows of what rests cost no draw call";
}

TEST(Renderer, MuchSceneryHasItsShadowsDrawnAnewOverSeveralFrames) {
    Studio studio;
    Display::Open({.mode = DisplayMode::Offscreen});
    studio.Aim({0, 12, -12}, Vec3(0));
    Studio::Sun({90, 0, 0});
    Studio::Box({0, -0.5f, 0}, {40, 1, 40}).shadowCasting = ShadowCasting::Off;
    // The cube's triangles are repeated 1500 times on the same vertices, which makes each mesh
    // costly to draw without changing its shape or its shadow.
    std::vector<std::uint32_t> manyTimesOver;
    for (int copy = 0; copy < 1500; ++copy) {
        std::ranges::copy(Mesh::Cube()->Indices(), std::back_inserter(manyTimesOver));
    }
    std::vector<MeshRenderer*> scenery;
    for (const float x : {-4.f, 0.f, 4.f, 8.f}) {
        scenery.push_back(&Studio::Box({x, 4, 0}));
        scenery.back()->SetMesh(Mesh::Create(Mesh::Cube()->Vertices(), manyTimesOver));
        // Keeps the heavy meshes out of the camera's own picture, so that the triangle count shows
        // how many were drawn for shadows.
        scenery.back()->shadowCasting = ShadowCasting::ShadowsOnly;
    }
    const RenderTexturePtr picture = studio.camera.targetTexture = RenderTexture::Create({160, 120, 24});
    // Reads the texture that Step has drawn. ColorAt would draw further pictures and disturb the
    // count of frames.
    const auto shaded = [&](float x) {
        const Int2 pixel(studio.camera.WorldToScreenPoint({x, 0, 0}));
        return picture->ReadPixels().Pixel(pixel.x, pixel.y).r < 180;
    };
    Studio::Step();
    ASSERT_TRUE(!shaded(-8) && shaded(-4) && shaded(0) && shaded(4) && shaded(8)) << "the first frame is complete";

    // Taking one caster away means the others' shadows have to be drawn again without it, while
    // the light box added next must cast its shadow at once.
    scenery.back()->SetEnabled(false);
    Studio::Box({-8, 4, 0});
    for (int frame = 0; frame < 3; ++frame) {
        Studio::Step();
        // A heavy mesh has a third as many triangles as indices, so half the number of indices is
        // one and a half meshes: a frame may draw one of them again, but not two.
        EXPECT_LT(graphics::Stats().triangles, std::ssize(manyTimesOver) / 2);
        EXPECT_TRUE(shaded(-8) && shaded(-4) && shaded(0) && shaded(4)) << "no shadow is missing meanwhile";
    }
    // The old shadow may linger while the work is spread out, but must be gone after the third
    // frame.
    EXPECT_FALSE(shaded(8));
}

TEST(Renderer, AViewAtRestDrawsOnlyWhatChangesAndMissesNothing) {
    const Studio studio({320, 180});
    Display::Open({.mode = DisplayMode::Offscreen, .size = {320, 180}});
    const ToyTown town(studio.camera, 3);
    MeshRenderer& balloon = Studio::Box({0, 9, 0}, Vec3(3));
    const RenderTexturePtr picture = studio.camera.targetTexture = RenderTexture::Create({320, 180, 24, 4});
    Studio::Step();
    const int allTriangles = graphics::Stats().triangles;

    // The changes add up: each starts from the scene that the one before it left, so their order
    // matters. Disabling the balloon, for example, takes away the shadow that was all that was
    // left of it.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"nothing", [] {}},
        {"a lorry drives", [&] { town.lorry->SetPosition({3, 0, -12}); }},
        {"a balloon flies", [&] { balloon.GetTransform().SetPosition({5, 9, -5}); }},
        {"it is painted", [&] { balloon.OwnMaterial().SetColor("_Color", PureRed); }},
        {"it is dyed alone", [&] { balloon.properties.SetColor("_TintColor", PureBlue); }},
        {"it leaves its shadow", [&] { balloon.shadowCasting = ShadowCasting::ShadowsOnly; }},
        {"it is gone", [&] { balloon.SetEnabled(false); }},
        {"the fog comes nearer", [] { RenderSettings::Current().fog.start /= 2; }},
    };
    for (const auto& [name, change] : changes) {
        // Lets the view come to rest again, so that the change is met by a picture that is being
        // kept rather than by one just drawn in full.
        Studio::Step(4);
        change();
        Studio::Step();
        const Bitmap kept = picture->ReadPixels();
        // Another view is drawn from nothing, and this one looks the same.
        studio.camera.farClip += 1;
        // Render draws the same moment once more, whereas another Step would move the smoke and
        // make the two pictures differ.
        studio.camera.Render();
        const Bitmap whole = picture->ReadPixels();
        const auto differing = std::inner_product(kept.Bytes().begin(), kept.Bytes().end(), whole.Bytes().begin(), 0,
                                                  std::plus(), std::not_equal_to());
        EXPECT_LT(differing, 20) << name;
    }
    Studio::Step(4);
    EXPECT_LT(graphics::Stats().triangles, allTriangles / 2) << "only the smoke moves";
}

TEST(Renderer, AViewAtRestForgetsWhatItKeptBeforeAGreatChange) {
    const Studio studio;
    Display::Open({.mode = DisplayMode::Offscreen, .size = {160, 120}});
    MeshRenderer& wall = Studio::Box(Vec3(0), Vec3(30, 30, 1), Studio::Unlit(PureRed));
    const RenderTexturePtr picture = studio.camera.targetTexture = RenderTexture::Create({160, 120, 24, 4});
    Studio::Step(4);
    // The change is shown first by the frame below, which doesn't update the kept picture. The
    // next Step must not take the wall for unchanged and bring back the red one.
    wall.OwnMaterial().SetColor("_Color", PureBlue);
    // A busy machine draws the change itself without multisampling, and so not where the view is kept.
    frame::Begin(frame::Mode::Draw, {.multisampling = false});
    studio.camera.Render();
    frame::End();
    Studio::Step();
    EXPECT_EQ(picture->ReadPixels().Pixel(80, 60).r, 0);
}

TEST(Renderer, ASparingCameraDrawsAViewAtRestHalfAsOften) {
    const Studio studio;
    Display::Open({.mode = DisplayMode::Offscreen, .size = {160, 120}});
    const MeshRenderer& balloon = Studio::Box(Vec3(0), Vec3(2), Studio::Unlit(Color::White));
    const RenderTexturePtr picture = studio.camera.targetTexture = RenderTexture::Create({160, 120, 24, 4});
    studio.camera.isSparing = true;
    Studio::Step(4);

    const auto picturesOf = [&](Transform& moved, Vec3 from, int framesASecond) {
        int drawn = 0;
        for (int frame = 1; frame <= 12; ++frame) {
            // Moves a little in every frame, and jumps back at the start of each run, so there is
            // something new to draw each time and a skipped frame is the camera's choice.
            moved.SetPosition(from + Vec3(0.1f * static_cast<float>(frame), 0, 0));
            // The revision changes when the texture is drawn into, which tells a skipped frame
            // from a drawn one even if both look alike.
            const std::uint64_t before = picture->Revision();
            Studio::Step(1, 1.f / static_cast<float>(framesASecond));
            drawn += picture->Revision() != before ? 1 : 0;
        }
        return drawn;
    };
    EXPECT_EQ(picturesOf(balloon.GetTransform(), Vec3(0), 60), 6);
    // Every third frame is drawn here, or 40 a second, where 60 frames a second gave every second
    // one, or 30.
    EXPECT_EQ(picturesOf(balloon.GetTransform(), Vec3(0), 120), 4);
    EXPECT_EQ(picturesOf(balloon.GetTransform(), Vec3(0), 101), 6) << "as a hasty frame of 100 a second";
    EXPECT_EQ(picturesOf(balloon.GetTransform(), Vec3(0), 45), 12)
        << "or less, as with the battery saver or on a slow machine";
    EXPECT_EQ(picturesOf(studio.camera.GetTransform(), {0, 0, -10}, 60), 12) << "it moves";
}

TEST(Renderer, AMovingCameraIsMultisampledOnceItRests) {
    const Studio studio;
    Display::Open({.mode = DisplayMode::Offscreen, .size = {160, 120}});
    // The tilt makes the edges cross pixels at an angle; upright edges could look the same with
    // and without multisampling.
    Studio::Box(Vec3(0), Vec3(4), Studio::Unlit(Color::White)).GetTransform().SetEulerAngles({0, 0, 20});
    const RenderTexturePtr picture = studio.camera.targetTexture = RenderTexture::Create({160, 120, 24, 4});
    Studio::Step();
    studio.camera.GetTransform().SetPosition({0.1f, 0, -10});
    Studio::Step();
    const Bitmap moving = picture->ReadPixels();
    Studio::Step(3);
    const Bitmap resting = picture->ReadPixels();
    // The camera stands in the same place in both pictures, so the difference is the smoothing
    // that comes once it rests.
    EXPECT_FALSE(std::ranges::equal(moving.Bytes(), resting.Bytes()));

    studio.camera.GetTransform().SetPosition({0, 0, -10});
    // A picture asked for by Render gets its full smoothing at once, even straight after a move,
    // as no later frame would improve it.
    studio.camera.Render();
    studio.camera.GetTransform().SetPosition({0.1f, 0, -10});
    studio.camera.Render();
    EXPECT_TRUE(std::ranges::equal(picture->ReadPixels().Bytes(), resting.Bytes())) << "a single picture";
}

TEST(Renderer, FogIsLinearInDepth) {
    Studio studio;
    const MeshRenderer& wall = Studio::Box({0, 0, 5.5f}, {9, 9, 1}, Studio::Unlit(PureRed));
    RenderSettings::Current().fog = {.enabled = true, .color = PureBlue, .start = 10, .end = 30};
    // The wall's front face is at z = 5 and the camera at z = -10, a depth of 15. That is (15 -
    // 10) / (30 - 10) = 0.25 of the way into the fog, so a quarter blue and three quarters red.
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), {0.75f, 0, 0.25f, 1}));
    wall.SharedMaterial()->SetKeyword("_NO_FOG", true);
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), PureRed));
}

TEST(Renderer, ABlockBeatsTheMaterialWhichBeatsTheGlobals) {
    Studio studio;
    const MaterialPtr shared = Material::Create("Unlit");
    MeshRenderer& left = Studio::Box({-2, 0, 0}, Vec3(1), shared);
    MeshRenderer& right = Studio::Box({2, 0, 0}, Vec3(1), shared);
    EXPECT_TRUE(IsNear(studio.ColorAt({2, 0, 0}), Color::White));
    PropertyBlock::Globals().SetColor("_Color", PureBlue);
    // Neither the material nor the block has set a colour yet, so the global one replaces the
    // shader's white.
    EXPECT_TRUE(IsNear(studio.ColorAt({2, 0, 0}), PureBlue));

    shared->SetColor("_Color", PureGreen);
    left.properties.SetColor("_Color", PureRed);
    EXPECT_TRUE(IsNear(studio.ColorAt({-2, 0, 0}), PureRed));
    EXPECT_TRUE(IsNear(studio.ColorAt({2, 0, 0}), PureGreen));
    // OwnMaterial gives this renderer a material apart from the shared one, which keeps its green
    // as checked below.
    right.OwnMaterial().SetColor("_Color", Color::White);
    EXPECT_TRUE(IsNear(studio.ColorAt({2, 0, 0}), Color::White));
    EXPECT_EQ(shared->GetColor("_Color"), PureGreen);
}

TEST(Renderer, ShaderFeaturesSwitch) {
    struct Case {
        const char* keyword;
        const char* property;
        float value;
        Color expected;
    };
    const Case cases[] = {
        {"_NO_FOG", "_DesaturationAmount", 1, {0.3f, 0.3f, 0.3f, 1}},
        {"_DISSOLVE", "_DissolveSlider", 0, PureRed},
        {"_DISSOLVE", "_DissolveSlider", 1, Color::Black},
        {"_REVEAL", "_RevealIntensity", 0, PureRed},
        {"_REVEAL", "_RevealIntensity", 1, Color::Black},
        {"_MIRROR", "_TintMul", 0.5f, {0.5f, 0, 0, 1}},
    };
    Studio studio;
    MeshRenderer& box = Studio::Box(Vec3(0));
    for (const Case& feature : cases) {
        box.SetSharedMaterial(Studio::Unlit(PureRed));
        box.SharedMaterial()->blend = Blend::Alpha;
        // The block would otherwise carry the keyword and value of the case before into this one.
        box.properties.Clear();
        box.properties.SetKeyword(feature.keyword, true);
        box.properties.SetFloat(feature.property, feature.value);
        EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), feature.expected)) << feature.property << " " << feature.value;
    }

    const MaterialPtr everything = Material::Create("Lit");
    for (const char* keyword : {"_DISSOLVE", "_INVERT", "_REVEAL", "_SCROLL", "_MIRROR", "_TEXTURED",
                                "_PLANAR_REFLECTIONS", "_WORLD_SHADOWS", "_SHADOWS", "_SOFT_SHADOWS"}) {
        everything->SetKeyword(keyword, true);
    }
    graphics::WarmUp(*everything);
    // Warming up a material with many features at once must leave the drawing state as it was, so
    // the box still looks as in the last case.
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), std::rbegin(cases)->expected));
}

TEST(Renderer, AModelInFrontIsSeenThroughOthersButNotThroughItself) {
    Studio studio;
    MeshRenderer& hidden = Studio::Box({0, 0, 5}, Vec3(1), Studio::Unlit(PureRed));
    MeshRenderer& itsBack = Studio::Box({0, 0, 8}, Vec3(1), Studio::Unlit(PureGreen));
    Studio::Box(Vec3(0), Vec3(3), Studio::Unlit(PureBlue));
    EXPECT_TRUE(IsNear(studio.ColorAt({0, 0, 5}), PureBlue));
    for (MeshRenderer* part : {&hidden, &itsBack}) {
        part->SharedMaterial()->SetKeyword("_IN_FRONT", true);
    }
    // Both marked boxes now show through the blue one, yet red still hides the green behind it. If
    // depth were just ignored for them, the order of drawing would decide.
    EXPECT_TRUE(IsNear(studio.ColorAt({0, 0, 5}), PureRed));
}

TEST(Renderer, VerticesTakePaintAndGlowAndTexturesDrift) {
    Studio studio;
    std::vector<Vertex> vertices(Mesh::Quad()->Vertices().begin(), Mesh::Quad()->Vertices().end());
    for (Vertex& vertex : vertices) {
        // Full paint and glow let the traffic colour and the emissive tint act on these vertices
        // at full strength.
        vertex.paint = vertex.glow = 255;
    }
    const MaterialPtr material = Studio::Unlit(Color::White);
    Studio::Box(Vec3(0), Vec3(8), material).SetMesh(Mesh::Create(vertices, Mesh::Quad()->Indices()));
    const Vec3 leftHalf(-2, 0, 0);

    material->SetColor("_TrafficColor", {1, 1, 0, 1});
    material->SetColor("_TintColor", {1, 0, 1, 1});
    // The two colours multiply: (1, 1, 0) times (1, 0, 1) leaves red alone.
    EXPECT_TRUE(IsNear(studio.ColorAt(leftHalf), PureRed));
    material->SetColor("_EmissiveTint", PureBlue);
    material->SetFloat("_EmissiveIntensity", 0.5f);
    // The glow is added on top, and blue at an intensity of 0.5 brings the blue channel to 0.5.
    EXPECT_TRUE(IsNear(studio.ColorAt(leftHalf), {1, 0, 0.5f, 1}));

    Bitmap halves(2, 1, Color32{0, 0, 0, 255});
    halves.SetPixel(0, 0, Color::White);
    material->SetTexture(PropertyId::MainTexture(), Texture::Create(halves, FilterMode::Point, WrapMode::Repeat));
    material->SetFloat("_ScrollX", 1);
    EXPECT_GT(studio.ColorAt(leftHalf).r, 0.9f);
    // The texture is white on its left and black on its right. Repeating as it drifts, it brings
    // the black half to where the white one was.
    Studio::Step(15);
    EXPECT_LT(studio.ColorAt(leftHalf).r, 0.1f);
}

TEST(Renderer, AMeshIsDrawnRightAloneAndInstancedByTurnsAndAfterARefill) {
    Studio studio;
    // An orthographic camera draws the mesh's own buffer, not a part of it.
    studio.camera.orthographic = true;
    const MaterialPtr red = Studio::Unlit(PureRed);
    const MeshPtr mesh = Mesh::Create(Mesh::Quad()->Vertices(), Mesh::Quad()->Indices());
    MeshRenderer& left = Studio::Box({-3, 0, 0}, Vec3(2), red);
    MeshRenderer& right = Studio::Box({3, 0, 0}, Vec3(2), red);
    left.SetMesh(mesh);
    right.SetMesh(mesh);
    const auto isRed = [&](float x, float y) { return studio.ColorAt({x, y, 0}).r > 0.9f; };

    // The two share mesh and material and can be drawn as instances. With one disabled the other
    // is drawn alone, and then both again, each time from the same mesh.
    EXPECT_TRUE(isRed(-3, 0) && isRed(3, 0));
    left.SetEnabled(false);
    EXPECT_TRUE(!isRed(-3, 0) && isRed(3, 0));
    left.SetEnabled(true);
    // The last three indices leave one triangle of the quad, its lower right half. Both renderers
    // must show the change, since they share the mesh.
    mesh->Set(mesh->Vertices(), Mesh::Quad()->Indices().last(3));
    EXPECT_TRUE(!isRed(-3.5f, 0.5f) && isRed(-2.5f, -0.5f) && isRed(3.5f, -0.5f));
}

TEST(Renderer, AMeshKeepsManyTrianglesInOnePlaceTogether) {
    std::vector<std::uint32_t> manyTimesOver;
    for (int copy = 0; copy < 1000; ++copy) {
        std::ranges::copy(Mesh::Quad()->Indices(), std::back_inserter(manyTimesOver));
    }
    for (int place = 0; place < 20; ++place) {
        std::vector<Vertex> vertices(Mesh::Quad()->Vertices().begin(), Mesh::Quad()->Vertices().end());
        for (Vertex& vertex : vertices) {
            // Shrinks the quad to a speck and moves it along all three axes, up to 19 * 0.7 =
            // 13.3. With 2000 triangles in one spot, position can't divide them into smaller
            // groups, and they must still be found from the front.
            vertex.position = vertex.position * 0.01f + static_cast<float>(place) * 0.7f;
        }
        const MeshPtr mesh = Mesh::Create(vertices, manyTimesOver);
        EXPECT_FALSE(mesh->PartFacing({0, 0, -5})->pieces.empty());
    }
}

TEST(Renderer, InstancesWhatIsInViewAndDrawsMirroredCopiesRightSideOut) {
    Studio studio;
    for (const float x : {5.f, 3.f, 100.f}) {
        Studio::Box({x, 0, 0});
    }
    const Color front = studio.ColorAt({3, 0, -0.5f});
    // The box at x = 100 is out of view. The other two share mesh and material and go into a
    // single draw.
    EXPECT_EQ(graphics::Stats().drawCalls, 1);
    EXPECT_EQ(graphics::Stats().visibleRenderers, 2);

    GameObject* mirrored[] = {&Studio::Box(Vec3(0), {-1, 1, 1}).Object()};
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), front));
    // Combining moves the mirrored transform into the vertices, so the winding has to be reversed
    // there too, or the inside of the box would show.
    MeshRenderer::CombineStatic(mirrored);
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), front));
}

TEST(Renderer, StaticBatchesKeepTheirMembersIndependent) {
    Studio studio;
    const MaterialPtr red = Studio::Unlit(PureRed);
    std::vector<GameObject*> objects;
    for (const float x : {-3.f, 0.f, 3.f}) {
        MeshRenderer& box = Studio::Box({x, 0, 0}, Vec3(1), red);
        // A mesh of its own for each box rules out instancing, so the single draw call below can
        // only come from the static batch.
        box.SetMesh(Mesh::Create(Mesh::Cube()->Vertices(), Mesh::Cube()->Indices()));
        objects.push_back(&box.Object());
    }
    MeshRenderer::CombineStatic(objects);
    EXPECT_TRUE(IsNear(studio.ColorAt({3, 0, 0}), PureRed));
    EXPECT_EQ(graphics::Stats().drawCalls, 1);

    objects[1]->DestroyNow();
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), Color::Black));
    // Moving a member must take it out of the batch at its old place and draw it at the new one,
    // while the first box stays batched.
    objects[2]->GetTransform().SetPosition({3, 3, 0});
    EXPECT_TRUE(IsNear(studio.ColorAt({3, 0, 0}), Color::Black));
    EXPECT_TRUE(IsNear(studio.ColorAt({3, 3, 0}), PureRed));
    EXPECT_TRUE(objects[0]->Get<MeshRenderer>().IsStaticallyBatched());
}

TEST(Renderer, QualityDecidesHowEdgesAreSmoothed) {
    Studio studio;
    Studio::Box(Vec3(0), Vec3(4), Studio::Unlit(Color::White)).GetTransform().SetEulerAngles({0, 0, 20});
    // With a white box on black, any byte between 0 and 255 belongs to a smoothed edge, so
    // counting them measures the smoothing.
    const auto isGrey = [](int byte) { return byte != 0 && byte != 255; };
    const auto greyPixels = [&] {
        const Bitmap picture = Display::Capture();
        return std::ranges::count_if(picture.Bytes(), isGrey);
    };
    const auto multisampled = greyPixels();
    EXPECT_GT(multisampled, 100);
    frame::Begin(frame::Mode::Draw, {.multisampling = false});
    studio.camera.Render();
    frame::End();
    const Bitmap filtered = frame::ScreenTexture()->ReadPixels();
    EXPECT_GT(std::ranges::count_if(filtered.Bytes(), isGrey), 100) << "the governor's edge filter";

    RenderSettings::Current().renderHeightCap = 30;
    // A picture drawn at 30 rows and stretched to full size blurs its edges over many more pixels.
    EXPECT_GT(greyPixels(), multisampled * 3);
    RenderSettings::Current().SetQualityLevel(0);
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), Color::White));
    RenderSettings::Current().renderHeightCap = 0;
    // The lowest quality without a height cap leaves hard edges and no grey at all.
    EXPECT_EQ(greyPixels(), 0);
    // The textures borrowed for the smaller and filtered pictures must have been given back by
    // now.
    EXPECT_EQ(RenderTexture::TemporaryCount(), 0);
}

} // namespace
} // namespace tramvik
