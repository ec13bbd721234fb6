/*
 * Draws canvases to an offscreen display and compares pixels with expected colours. The earlier
 * tests check how things look: order, shapes, fills, masks and materials. The later ones check
 * that repainting only what changed misses nothing, mostly by capturing the patched picture,
 * forcing a full repaint and comparing the two. Shoot asks for a picture that is up to date, while
 * tests about what a plain frame draws step frames and read the screen texture themselves.
 */
#include "platform/base/Random.h"
#include "platform/canvas/CanvasBatcher.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/CanvasPass.h"
#include "platform/canvas/Mask.h"
#include "platform/canvas/UiMaterials.h"
#include "platform/render/Camera.h"
#include "platform/render/Display.h"
#include "platform/render/Frame.h"
#include "platform/render/Graphics.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderSettings.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/Sprite.h"
#include "platform/render/Texture.h"
#include "support/AllocationCounter.h"
#include "support/platform/Studio.h"
#include "support/platform/UiTest.h"

#include <numeric>

namespace tramvik {

namespace {

class CanvasDrawing : public UiTest {
protected:
    static constexpr Color Red{1, 0, 0};
    static constexpr Color Green{0, 1, 0};
    static constexpr Color Blue{0, 0, 1};

    CanvasDrawing() : camera(Spawn<Camera>()) {
        Display::Open({.mode = DisplayMode::Offscreen, .size = ScreenSize});
        // Black stands for "nothing drawn here" in many of the expectations below.
        camera.backgroundColor = Color::Black;
    }

    static SpritePtr PlainSprite(Color color) { return Sprite::Create(Texture::Create(Bitmap(4, 4, Color32(color)))); }

    void Shoot() { picture = Display::Capture(); }

    // Pixels count from the lower left corner. A channel may be off by just under 0.02, about 5
    // steps of 255, and alpha is not compared.
    testing::AssertionResult Shows(int x, int y, Color expected) const {
        const Color actual = picture.Pixel(x, y).ToColor();
        const Color error = actual - expected;
        if (std::max({std::abs(error.r), std::abs(error.g), std::abs(error.b)}) < 0.02f) {
            return testing::AssertionSuccess();
        }
        return testing::AssertionFailure() << "it is " << actual.ToString();
    }

    Camera& camera;
    Bitmap picture;
};

} // namespace

TEST_F(CanvasDrawing, LaterSiblingsAndHigherOrdersCoverAndGroupsFade) {
    // This panel is the first sibling and would lie under the red one, but its own canvas with
    // order 2 lifts it above everything, including the canvas of order 1 below.
    Panel(screen, {0, 0, 20, 20}, Blue).Object().Add<Canvas>().SetSortingOrder(2);
    Panel(screen, {0, 0, 100, 100}, Red);
    GameObject& faded = Node(screen, {50, 0, 100, 100});
    faded.Add<CanvasGroup>().SetAlpha(0.5f);
    Panel(faded, {0, 0, 100, 100}, Green);
    Canvas& between = Canvas::Create("Between", nullptr, 1);
    // The size is in that canvas's own units. White has to cover pixel (30, 30) but leave (45, 70)
    // red, so 144 units span no more than about 70 pixels here.
    Panel(between.Object(), {0, 0, 144, 144}, Color::White);
    Shoot();

    EXPECT_TRUE(Shows(10, 10, Blue));
    EXPECT_TRUE(Shows(30, 30, Color::White));
    EXPECT_TRUE(Shows(45, 70, Red));
    // Green at half opacity over red leaves half of each.
    EXPECT_TRUE(Shows(70, 70, {0.5f, 0.5f, 0}));
}

TEST_F(CanvasDrawing, ShapesHaveCornersBordersLipsAndShadows) {
    // A white sheet lies behind the shape, since a black shadow would not show on the black
    // background.
    Panel(screen, {0, 0, 400, 300});
    Panel(screen, {100, 100, 200, 100})
        .SetShape({.corners = Corners::Top(40),
                   .top = Red,
                   .bottom = Red,
                   .borderWidth = 4,
                   .borderColor = Green,
                   .lipHeight = 10,
                   .lipColor = Blue,
                   .shadowColor = Color::Black,
                   .shadowOffset = {0, -30},
                   .shadowBlur = 21});
    Shoot();

    // The shape spans 100 to 300 across and 100 to 200 up. Pixel (103, 197) falls outside the
    // rounded corner, (101, 111) hits the left border just above the lip, which takes up 100 to
    // 110, and (200, 200) is the first row past the top edge.
    EXPECT_TRUE(Shows(200, 150, Red));
    EXPECT_TRUE(Shows(103, 197, Color::White));
    EXPECT_TRUE(Shows(101, 111, Green));
    EXPECT_TRUE(Shows(200, 200, Color::White));
    EXPECT_TRUE(Shows(200, 105, Blue));
    EXPECT_TRUE(Shows(200, 90, Color::Black));
    // The shadow is shifted down by 30, so its lower edge lies at 70. The blur is half dark there,
    // which over white gives about 128.
    EXPECT_NEAR(picture.Pixel(200, 70).r, 128, 16);
}

TEST_F(CanvasDrawing, FilledImagesShowOnlyTheirShare) {
    struct Case {
        FillMethod method;
        Int2 inside;
        Int2 outside;
    };
    // At 0.3 of 100 pixels a straight fill ends 30 from its starting side, so 25 is inside and 35
    // outside. The round fills start at the top and sweep 108 degrees. Clockwise, (90, 45) lies at
    // about 97 degrees and is inside, while (80, 30) lies at about 124 and is outside.
    const Case cases[] = {
        {FillMethod::FromLeft, {25, 50}, {35, 50}},   {FillMethod::FromRight, {75, 50}, {65, 50}},
        {FillMethod::FromBottom, {50, 25}, {50, 35}}, {FillMethod::FromTop, {50, 75}, {50, 65}},
        {FillMethod::Clockwise, {90, 45}, {80, 30}},  {FillMethod::CounterClockwise, {10, 45}, {20, 30}},
    };
    Image& image = Panel(screen, {0, 0, 100, 100});
    image.SetFillAmount(0.3f);
    // A textured sprite and a generated rounded one both have to be cut the same way.
    for (const SpritePtr& sprite : {PlainSprite(Color::White), MakeSprite({.corners = 20})}) {
        image.SetSprite(sprite);
        for (const Case& c : cases) {
            SCOPED_TRACE(static_cast<int>(c.method));
            image.SetFillMethod(c.method);
            Shoot();
            EXPECT_TRUE(Shows(c.inside.x, c.inside.y, Color::White));
            EXPECT_TRUE(Shows(c.outside.x, c.outside.y, Color::Black));
        }
    }
}

TEST_F(CanvasDrawing, ASlicedImageKeepsItsBorder) {
    Bitmap frame(12, 12, Color32(Red));
    frame.Paste(4, 4, Bitmap(4, 4, Color32(Green)));
    Image& image = Panel(screen, {0, 0, 200, 100});
    // Point filtering keeps red and green from blending, so the checks can sit right at the edge.
    // With borders of 4, the green middle stretches from 4 to 196 across and from 4 to 96 up.
    image.SetSprite(Sprite::Create(Texture::Create(frame, FilterMode::Point), {0, 0, 12, 12}, {4, 4, 4, 4}));
    image.SetType(ImageType::Sliced);
    Shoot();

    EXPECT_TRUE(Shows(3, 50, Red));
    EXPECT_TRUE(Shows(4, 50, Green));
    EXPECT_TRUE(Shows(195, 95, Green));
    EXPECT_TRUE(Shows(100, 96, Red));
}

TEST_F(CanvasDrawing, MasksNestAndEndWithTheirSubtree) {
    // A round mask holds a rectangular one, so red shows only where both allow it. Positions
    // inside the rectangle count from its own corner at (0, 100), which is why -100 leads back to
    // the bottom of the screen.
    Image& disc = Panel(screen, {0, 0, 200, 200});
    disc.SetShape({.corners = Corners::Round});
    disc.Object().Add<Mask>().showGraphic = false;
    GameObject& upperHalf = Node(disc.Object(), {0, 100, 400, 200});
    upperHalf.Add<RectMask>(30.f);
    Panel(upperHalf, {0, -100, 400, 300}, Red);
    // Lies outside both masks and shows only because it opts out of them.
    Panel(upperHalf, {300, -100, 20, 20}, Green).maskable = false;
    Panel(screen, {380, 0, 20, 20}, Blue);
    Shoot();

    EXPECT_TRUE(Shows(100, 150, Red));
    EXPECT_TRUE(Shows(100, 95, Color::Black));
    // Outside the disc, though within the rectangle.
    EXPECT_TRUE(Shows(190, 190, Color::Black));
    // Inside both masks, but so close to the rectangle's corner that its soft edge of 30 has faded
    // the red to almost nothing.
    EXPECT_TRUE(Shows(4, 102, Color::Black));
    EXPECT_TRUE(Shows(310, 10, Green));
    // Comes after the masked subtree, so neither mask may still be in force.
    EXPECT_TRUE(Shows(390, 10, Blue));
}

TEST_F(CanvasDrawing, MaterialsChangeTheLook) {
    Panel(screen, {0, 0, 20, 20}, Green).SetMaterial(uiMaterials::Grey());
    Panel(screen, {20, 0, 20, 20}, Green);
    // Lies on the green panel beneath it. Adding red to green gives yellow, where plain drawing
    // would give red.
    Panel(screen, {20, 0, 20, 20}, Red).SetMaterial(uiMaterials::Additive());
    const MaterialPtr shine = uiMaterials::CreateShine();
    Panel(screen, {60, 0, 100, 20}, Red).SetMaterial(shine);
    Shoot();
    EXPECT_TRUE(Shows(110, 10, Red));
    EXPECT_TRUE(Shows(10, 10, {0.59f, 0.59f, 0.59f}));
    EXPECT_TRUE(Shows(30, 10, {1, 1, 0}));

    // Only the material changes, not the image that uses it, and the canvas must still notice and
    // repaint.
    shine->SetFloat("_Shine", 0.5f);
    Shoot();
    EXPECT_TRUE(Shows(110, 10, {1, 0.55f, 0.55f}));
}

TEST_F(CanvasDrawing, ACanvasFillsItsCameraWhereverThatLooks) {
    canvas.UseCamera(camera);
    Panel(screen, {0, 0, 200, 300}, Red);
    Shoot();
    EXPECT_TRUE(Shows(195, 150, Red));
    EXPECT_TRUE(Shows(205, 150, Color::Black));

    // A second landmark near the opposite corner, so that the turned view is checked for size and
    // direction as well as for the red edge at 200.
    Panel(screen, {380, 280, 10, 10}, Blue);
    camera.GetTransform().SetPositionAndRotation({30, 5, 0}, Euler(20, 130, 0));
    Shoot();
    EXPECT_TRUE(Shows(195, 150, Red));
    EXPECT_TRUE(Shows(205, 150, Color::Black));
    EXPECT_TRUE(Shows(385, 285, Blue));
}

TEST_F(CanvasDrawing, ATextureThatChangesUnderAStillImageShows) {
    const SpritePtr sprite = PlainSprite(Red);
    Panel(screen, {0, 0, 20, 20}).SetSprite(sprite);
    auto& preview = Spawn<Camera>();
    // Draws before the main camera, so the canvas shows this frame's preview and not the last one.
    preview.depth = -1;
    preview.targetTexture = RenderTexture::Create({8, 8});
    Node(screen, {100, 0, 20, 20}).Add<RawImage>().SetTexture(preview.targetTexture);
    Shoot();

    // Paints into the texture while the image component stays untouched, so the change has to be
    // noticed through the texture itself.
    sprite->texture->Paint(Int2(0), Int2(4), [] { return Bitmap(4, 4, Color32(Green)); });
    preview.backgroundColor = Blue;
    Shoot();
    EXPECT_TRUE(Shows(10, 10, Green));
    EXPECT_TRUE(Shows(110, 10, Blue));

    // After the display is opened anew, the texture must show its latest pixels and not the red it
    // was created with.
    Display::Open({.mode = DisplayMode::Offscreen, .size = ScreenSize});
    Shoot();
    EXPECT_TRUE(Shows(10, 10, Green));
}

TEST_F(CanvasDrawing, RepaintingOnlyWhatChangedGivesTheSamePictureAsPaintingAll) {
    Random random(5);
    const auto unit = [&] { return static_cast<float>(random.NextDouble()); };
    // On a 400 by 300 screen this gives a scale of 5/7, which puts edges between pixels, where a
    // patched area is hardest to match.
    screen.Get<CanvasScaler>().referenceResolution = {560, 420};
    Canvas& second = Canvas::Create("Second");
    std::vector<GameObject*> nodes = {&screen, &second.Object()};
    for (int i = 0; i < 60; ++i) {
        // The choice widens as nodes are added: the first panel can only go under one of the two
        // canvases, the last under any of the first 16 nodes. The bound i / 4 + 2 stays within the
        // i + 2 nodes that exist by then.
        GameObject& parent = *nodes[random.Next(i / 4 + 2)];
        Image& image = Panel(parent, {unit() * 250, unit() * 150, 90, 60}, {unit(), unit(), unit(), 0.8f});
        image.SetShape({.corners = 15, .shadowColor = Color::Black, .shadowOffset = {0, -4}, .shadowBlur = 10});
        nodes.push_back(&image.Object());
    }
    nodes[3]->Add<RectMask>(8.f).padding = Padding::All(-100);
    nodes[6]->Add<Mask>();

    for (int round = 0; round < 60; ++round) {
        for (int change = 0; change < 3; ++change) {
            // Starts at 2 to leave the two canvas roots alone. With 60 panels the list holds 62
            // nodes.
            GameObject& node = *nodes[random.Next(2, 62)];
            switch (random.Next(5)) {
            case 0:
                node.SetActive(!node.IsActiveSelf());
                break;
            case 1:
                node.SetSiblingIndex(random.Next(4));
                break;
            case 2:
                node.GetOrAdd<CanvasGroup>().SetAlpha(unit());
                break;
            case 3:
                node.GetTransform().SetLocalEulerAngles({0, 0, unit() * 90});
                break;
            default:
                RectOf(node).SetAnchoredPosition({unit() * 250, unit() * 150});
            }
        }
        // Switches the second canvas off in rounds 7, 23, 39 and 55, and on again in the round
        // after each.
        second.SetEnabled(round % 16 != 7);
        // In every fourth round all direct children move at once, so that a large change is tried
        // as well as small ones.
        for (int child = 0; round % 4 == 0 && child < screen.ChildCount(); ++child) {
            RectOf(screen.Child(child)).SetAnchoredPosition({unit() * 250, unit() * 150});
        }
        // The patched picture has to be taken first. Dropping the layers then forces the next
        // capture to paint everything, and the two must agree.
        const Bitmap patched = Display::Capture();
        CanvasPass::Install().DropLayers();
        // Allows 2 steps per byte, as blending in a different grouping may round differently.
        const auto isClose = [](int a, int b) { return std::abs(a - b) <= 2; };
        ASSERT_TRUE(std::ranges::equal(patched.Bytes(), Display::Capture().Bytes(), isClose)) << "round " << round;
    }
}

TEST_F(CanvasDrawing, WhatASolidCardHidesIsNotPaintedAgain) {
    Panel(screen, {50, 50, 300, 200}).SetShape({.corners = 20});
    Image& badge = Panel(screen, {100, 100, 30, 30}, Red);
    const auto trianglesOfChange = [&] {
        StepFrames(2);
        // Halving always changes the alpha without reaching zero here, so each call causes one
        // small repaint. Only the triangles of the frame after the change are counted.
        badge.SetAlpha(badge.Alpha() / 2);
        StepFrames();
        return graphics::Stats().triangles;
    };
    const int alone = trianglesOfChange();
    Canvas& behind = Canvas::Create("Behind", nullptr, -1);
    for (GameObject* parent : {&screen, &behind.Object()}) {
        // Both green sheets go behind the card, one within its canvas and one in a canvas below.
        // The badge lies wholly inside the opaque card, so repainting it must not cost a single
        // triangle more than before.
        Panel(*parent, {0, 0, 400, 300}, Green).Object().SetSiblingIndex(0);
    }
    EXPECT_EQ(trianglesOfChange(), alone);
}

TEST_F(CanvasDrawing, WhatShowsPastACardIsPaintedAgain) {
    Panel(screen, {0, 0, 400, 300}, Green);
    GameObject& holder = Node(screen, {0, 0, 400, 300});
    GameObject& frame = Node(holder, {100, 100, 200, 100});
    Image& card = Panel(frame, {0, 0, 200, 100});
    card.SetShape({});
    Image& badge = Panel(screen, {0, 0, 6, 6}, Red);
    Image& disc = Panel(screen, {0, 0, 400, 300}, Blue);
    // Stays out of the picture until the last look turns it into a mask.
    disc.SetEnabled(false);

    // The looks build on one another in this order, so an entry such as "turned" or "faded" first
    // takes back what the one before it set. In each of them, something behind the card can show
    // through or past it.
    const std::pair<const char*, std::function<void()>> looks[] = {
        {"plain", [] {}},
        {"see-through", [&] { card.SetAlpha(0.5f); }},
        {"soft",
         [&] {
             card.SetAlpha(1);
             card.SetShape({.softness = 60});
         }},
        {"hollow", [&] { card.SetShape({.top = Color::Clear, .bottom = Color::Clear, .borderWidth = 30}); }},
        {"adding light",
         [&] {
             card.SetShape({});
             card.SetColor(Red);
             card.SetMaterial(uiMaterials::Additive());
         }},
        {"turned",
         [&] {
             card.SetMaterial({});
             frame.GetTransform().SetLocalEulerAngles({0, 0, 10});
         }},
        {"faded",
         [&] {
             frame.GetTransform().SetLocalEulerAngles({0, 0, 0});
             holder.Add<CanvasGroup>().SetAlpha(0.5f);
         }},
        {"clipped",
         [&] {
             holder.Get<CanvasGroup>().SetAlpha(1);
             frame.Add<RectMask>(50.f);
         }},
        {"round",
         [&] {
             frame.Get<RectMask>().SetEnabled(false);
             card.SetShape({.corners = 50});
         }},
        {"within a mask",
         [&] {
             disc.SetEnabled(true);
             disc.Object().Add<Mask>();
             Panel(disc.Object(), {90, 90, 220, 120}).SetShape({});
             // The first child is the card added just above. It ignores the mask, while the red
             // strip after it and the badge that moves in are cut by the disc.
             disc.Object().Child(0).Get<Image>().maskable = false;
             Panel(disc.Object(), {150, 0, 100, 300}, Red);
             badge.Object().SetParent(&disc.Object());
         }},
    };
    for (const auto& [name, change] : looks) {
        change();
        // Near one corner, on the lower edge, in the middle and near the opposite corner:
        // rounding, soft edges and clipping let different things show at each.
        for (const Vec2& place : {Vec2(104, 104), Vec2(200, 102), Vec2(200, 150), Vec2(290, 190)}) {
            RectOf(badge.Object()).SetAnchoredPosition(place);
            Shoot();
            // The first picture settles the badge in its new place, so the second has only this
            // colour change to patch. Here patched and full painting must match to the byte.
            badge.SetColor(badge.GetColor() == Red ? Blue : Red);
            Shoot();
            const Bitmap patched = picture;
            CanvasPass::Install().DropLayers();
            Shoot();
            EXPECT_TRUE(std::ranges::equal(patched.Bytes(), picture.Bytes())) << name << " at " << place.x;
        }
    }
}

TEST_F(CanvasDrawing, AStillScreenIsLeftAloneAndAChangeShowsAtOnce) {
    Image& panel = Panel(screen, {0, 0, 20, 20}, Red);
    // Lets the first drawing come to rest before the revision is noted. Four more frames must then
    // leave the screen texture undrawn.
    StepFrames(4);
    const std::uint64_t drawn = frame::ScreenTexture()->Revision();
    StepFrames(4);
    EXPECT_EQ(frame::ScreenTexture()->Revision(), drawn);

    panel.SetColor(Green);
    StepFrames();
    // Reads what the single frame left on screen, since a capture could bring the picture up to
    // date by itself.
    picture = frame::ScreenTexture()->ReadPixels();
    EXPECT_TRUE(Shows(10, 10, Green));
}

/// Has its camera draw into a texture and shows that, as post-processing does.
class ThroughTexture final : public Component, public CameraHooks {
public:
    void OnPreRender() override { Object().Get<Camera>().targetTexture = texture; }
    // The target is taken off again before the copy, so that the scene texture lands on the screen
    // and later drawing goes there too.
    void OnPostRender() override {
        Object().Get<Camera>().targetTexture = nullptr;
        graphics::Blit(texture, nullptr);
    }

    RenderTexturePtr texture;
};

TEST_F(CanvasDrawing, OverASceneAtRestOnlyChangesAreDrawnAndNoneIsMissed) {
    camera.Object().Add<ThroughTexture>().texture =
        RenderTexture::Create({ScreenSize.x, ScreenSize.y, 24, RenderSettings::Current().samples});
    camera.GetTransform().SetPosition({0, 0, -10});
    Studio::Box({-3, 0, 0}, Vec3(2), Studio::Unlit(Red));
    const MeshRenderer& runner = Studio::Box({2, 0, 0}, Vec3(1), Studio::Unlit(Blue));
    // Half transparent and in the path of the runner, so a move behind it needs the scene redrawn
    // first and the glass laid over it again.
    Image& glass = Panel(screen, {180, 100, 160, 100}, {0, 1, 0, 0.5f});
    Image& badge = Panel(screen, {10, 10, 30, 30});

    const std::pair<const char*, std::function<void()>> changes[] = {
        {"nothing", [] {}},
        {"something runs under glass", [&] { runner.GetTransform().SetPosition({3, 1, 0}); }},
        {"the glass is dyed", [&] { glass.SetColor({1, 1, 0, 0.5f}); }},
        {"a badge and the runner change",
         [&] {
             badge.SetColor(Red);
             runner.GetTransform().SetPosition({1, 0, 0});
         }},
        {"the glass is gone", [&] { glass.SetEnabled(false); }},
    };
    for (const auto& [name, change] : changes) {
        // Still frames come first, so that each change meets a scene at rest and a picture that
        // has been kept.
        StepFrames(4);
        change();
        StepFrames();
        Shoot();
        const Bitmap kept = picture;
        // Another view is drawn from nothing, and this one looks the same.
        camera.farClip += 1;
        Shoot();
        // Adds one for each byte that differs between the two pictures. Fewer than 20 in the whole
        // picture are let through.
        const auto differing = std::inner_product(kept.Bytes().begin(), kept.Bytes().end(), picture.Bytes().begin(), 0,
                                                  std::plus(), std::not_equal_to());
        EXPECT_LT(differing, 20) << name;
    }
}

/// Has a picture in place of what its camera sees.
class Poster final : public Component, public CameraHooks {
public:
    // Covers the whole screen each time the camera has drawn, so a kept picture stays valid only
    // while this texture does not change.
    void OnPostRender() override { graphics::CoverScreen(picture); }

    RenderTexturePtr picture;
};

TEST_F(CanvasDrawing, OverAStillPictureOnlyChangesAreDrawnAndNoneIsMissed) {
    camera.clearMode = ClearMode::Nothing;
    const RenderTexturePtr poster = camera.Object().Add<Poster>().picture =
        RenderTexture::Create({.width = 32, .height = 16});
    // Draws straight into a target, past the canvas. The area and the target are both reset
    // afterwards, or the frames that follow would be clipped or go to the wrong place.
    const auto paint = [](const RenderTexturePtr& target, Color color, std::optional<Rect> area = {}) {
        graphics::SetTarget(target);
        frame::LimitTo(area);
        graphics::Clear(color);
        frame::LimitTo({});
        graphics::SetTarget(nullptr);
    };
    const auto step = [&] {
        StepFrames();
        picture = frame::ScreenTexture()->ReadPixels();
    };
    paint(poster, Blue);
    Image& badge = Panel(screen, {10, 10, 30, 30}, Red);
    StepFrames(3);
    // Puts a mark on the screen texture that no canvas knows of. If the next frame repaints only
    // the badge, the mark survives, whereas a full repaint would cover it with the poster.
    paint(frame::ScreenTexture(), Color::White, Rect{100, 100, 9, 9});
    badge.SetColor(Green);
    step();
    EXPECT_TRUE(Shows(20, 20, Green));
    EXPECT_TRUE(Shows(104, 104, Color::White)) << "the rest is left alone";

    // Now the poster itself changes, so everything has to be drawn again and the mark must
    // disappear.
    paint(poster, Red);
    step();
    EXPECT_TRUE(Shows(20, 20, Green));
    EXPECT_TRUE(Shows(104, 104, Red));
}

TEST_F(CanvasDrawing, AHeldPictureLastsOneFrame) {
    const auto step = [&] {
        StepFrames();
        picture = frame::ScreenTexture()->ReadPixels();
    };
    Image& panel = Panel(screen, {0, 0, 20, 20});
    panel.SetColor(Red);
    step();

    panel.SetColor(Green);
    // The next frame shows the kept picture in spite of the new colour. The hold is used up by
    // that frame, so the one after it turns green without being asked.
    CanvasPass::HoldPicture();
    step();
    EXPECT_TRUE(Shows(10, 10, Red));
    step();
    EXPECT_TRUE(Shows(10, 10, Green));
    // The panel has changed lately, so the hold must not bring back the older red picture.
    CanvasPass::HoldPicture();
    step();
    EXPECT_TRUE(Shows(10, 10, Green)) << "what moves is drawn past the kept picture, and stays in view";

    panel.SetColor(Blue);
    CanvasPass::HoldPicture();
    Shoot();
    EXPECT_TRUE(Shows(10, 10, Blue)) << "a picture that is asked for is up to date";
    step();
}

TEST_F(CanvasDrawing, TexturesShareBatchesAndAnUnchangedCanvasCostsNothing) {
    const Color colors[] = {Red, Green, Blue, {1, 1, 0}, {0, 1, 1}};
    for (int i = 0; i < 5; ++i) {
        // Shapes and sprites alternate, and each sprite covers only the shape right beneath it.
        // All ten panels must still fit into two batches, although the sprites use five different
        // textures.
        Panel(screen, {20.f * i, 0, 20, 20}).SetShape({.corners = 4});
        Panel(screen, {20.f * i, 0, 20, 20}).SetSprite(PlainSprite(colors[i]));
    }
    Shoot();
    for (int i = 0; i < 5; ++i) {
        EXPECT_TRUE(Shows(20 * i + 10, 10, colors[i]));
    }
    CanvasBatcher& batcher = canvas.Batcher();
    EXPECT_EQ(batcher.BatchCount(), 2);

    const int rebuilds = batcher.RebuildCount();
    // Created right before the updates, so that it counts only what they allocate. An unchanged
    // canvas may neither allocate nor rebuild.
    const AllocationCounter allocations;
    Canvas::UpdateAll();
    batcher.Update(canvas);
    EXPECT_EQ(allocations.Count(), 0);
    EXPECT_EQ(batcher.RebuildCount(), rebuilds);

    // Child 1 is the red sprite. Moving it shows that the canvas still reacts after an update that
    // had nothing to do.
    RectOf(screen.Child(1)).SetAnchoredPosition({200, 0});
    Shoot();
    EXPECT_TRUE(Shows(210, 10, Red));
}

} // namespace tramvik
