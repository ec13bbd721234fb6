/*
 * Exercises the lower parts of rendering: direct draws and blits, pooled render textures, bitmaps
 * and their PNG form, sprite atlases, the frame governor and the pacing of frames. The drawing
 * tests send work to a render texture and read it back, so they compare what the graphics device
 * holds with what was asked for. The governor and the pool keep state between calls, so the steps
 * within their tests build on each other and can't be reordered.
 */
#include "platform/render/Graphics.h"
#include "platform/base/Exception.h"
#include "platform/render/FrameGovernor.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/SpriteAtlas.h"
#include "platform/scene/Application.h"
#include "support/platform/Studio.h"

#include <thread>

namespace tramvik {
namespace {

TEST(Graphics, ScissorAndStencilLimitADraw) {
    const Studio studio;
    const RenderTexturePtr target = RenderTexture::Create({8, 8, 24});
    const MaterialPtr white = Studio::Unlit(Color::White);
    graphics::SetTarget(target);
    graphics::Clear(Color::Black);
    graphics::SetViewProjection(graphics::PixelProjection());
    DrawCommand fill{.geometry = &Mesh::Quad()->Geometry(),
                     .material = white.get(),
                     .objectToWorld = PoseMatrix({4, 4, 0}, Euler(0, 0, 0), Vec3(8))};
    // The mask raises the stencil from 0 to 1 in the left half without touching colour. The fill
    // is limited to the upper half and to stencil 1, so only the upper left quarter turns white.
    // The mask has to be drawn first.
    DrawCommand mask = fill;
    mask.scissor = Rect{0, 0, 4, 8};
    mask.stencil = {Stencil::Mode::Push, 0};
    mask.writeColor = false;
    graphics::Draw(mask);
    fill.scissor = Rect{0, 4, 8, 4};
    fill.stencil = {Stencil::Mode::Test, 1};
    graphics::Draw(fill);

    const Bitmap picture = target->ReadPixels();
    EXPECT_EQ(picture.Pixel(1, 6).r, 255);
    EXPECT_EQ(picture.Pixel(1, 1).r, 0);
    EXPECT_EQ(picture.Pixel(6, 6).r, 0);
}

TEST(Graphics, PaintReachesATextureThatIsAlreadyUploaded) {
    const Studio studio;
    const TexturePtr texture = Texture::Create(Bitmap(4, 4, Color::Black), FilterMode::Point);
    const RenderTexturePtr copy = RenderTexture::Create({4, 4});
    // This first blit puts the texture into use before it is painted, so the second one shows
    // whether later paint gets through to it.
    graphics::Blit(texture, copy);
    for (const Int2& corner : {Int2(1, 3), Int2(2, 1)}) {
        texture->Paint(corner, Int2(1), [] { return Bitmap(1, 1, Color::White); });
    }
    graphics::Blit(texture, copy);
    EXPECT_TRUE(std::ranges::equal(copy->ReadPixels().Bytes(), texture->ReadPixels().Bytes()));
}

TEST(Graphics, RefusesWhatWouldReadOutOfBounds) {
    const Vertex vertices[2];
    const std::uint32_t indices[] = {0, 1, 2};
    // Index 2 would need a third vertex, and there are two.
    EXPECT_THROW(Mesh::Create(vertices, indices), Exception);
    EXPECT_THROW(graphics::Draw({&Mesh::Quad()->Geometry(), Material::Default().get(), 0, 3, 6}), Exception);
    // A 2x2 patch at (3, 3) would reach to 5 in a texture 4 pixels wide.
    EXPECT_THROW(Texture::Create(Bitmap(4, 4))->Paint(Int2(3), Int2(2), [] { return Bitmap(2, 2); }), Exception);
    EXPECT_THROW(Material::Create("NoSuchShader"), Exception);
}

TEST(Graphics, TemporariesAreUsedAgainAndReleasedOnce) {
    RenderTexturePtr first = RenderTexture::GetTemporary({16, 16});
    // A second handle to the same texture, used to try releasing it twice and to recognise it when
    // the pool hands it out again.
    RenderTexturePtr alias = first;
    EXPECT_EQ(RenderTexture::TemporaryCount(), 1);
    RenderTexture::ReleaseTemporary(first);
    EXPECT_EQ(RenderTexture::TemporaryCount(), 0);
    EXPECT_THROW(RenderTexture::ReleaseTemporary(alias), Exception);
    EXPECT_NE(RenderTexture::GetTemporary({16, 8}), alias);
    EXPECT_EQ(RenderTexture::GetTemporary({16, 16}), alias);
}

TEST(Bitmap, SurvivesPngAndRejectsDamagedFiles) {
    Bitmap picture(3, 2, Color32(10, 20, 30, 40));
    picture.SetPixel(2, 0, {200, 0, 0, 255});
    std::vector<std::uint8_t> file = picture.EncodePng();
    EXPECT_TRUE(std::ranges::equal(Bitmap::Decode(file).value().Bytes(), picture.Bytes()));
    for (const std::size_t length : {std::size_t{0}, std::size_t{10}, file.size() / 2}) {
        EXPECT_FALSE(Bitmap::Decode(std::span(file).first(length))) << length;
    }
    // Byte 16 of a PNG is the highest byte of the width, after the 8-byte signature and the length
    // and type of the first chunk. The width becomes 0x7F000003, over two thousand million pixels.
    file[16] = 0x7F;
    EXPECT_FALSE(Bitmap::Decode(file)) << "an absurd width";
}

TEST(SpriteAtlas, KeepsPicturesApartAndGrowsByPages) {
    SpriteAtlas atlas(64);
    std::vector<SpritePtr> sprites;
    for (std::uint8_t index = 0; index < 10; ++index) {
        // The last picture is 100 wide and so too large for a page of 64. Each picture has its
        // index as its red value, which shows below whose pixels a rectangle holds.
        sprites.push_back(atlas.Add(Bitmap(index == 9 ? 100 : 20, 10 + index, Color32(index, 0, 0))));
    }
    EXPECT_EQ(sprites[0]->texture, sprites[1]->texture);
    EXPECT_GT(atlas.PageCount(), 1);
    for (std::size_t index = 0; index < sprites.size(); ++index) {
        const Bitmap page = sprites[index]->texture->ReadPixels();
        // Max lies just past the last pixel, hence the 1 taken off. Opposite corners are where a
        // neighbour placed too close would show.
        for (const Int2& corner : {Int2(sprites[index]->rect.Min()), Int2(sprites[index]->rect.Max()) - 1}) {
            EXPECT_EQ(page.Pixel(corner.x, corner.y), Color32(static_cast<std::uint8_t>(index), 0, 0));
        }
    }
}

TEST(SpriteAtlas, PicturesThatAreStillBeingPaintedShowInTheFirstDrawEvenWhenShrunk) {
    const Studio studio;
    SpriteAtlas atlas(128);
    const SpritePtr sprite = atlas.Add(Int2(56), [] {
        std::this_thread::sleep_for(std::chrono::milliseconds(30));
        return Bitmap(56, 56, Color32(255, 0, 0));
    });
    atlas.Add(Bitmap(56, 56, Color32(0, 0, 255)));
    const RenderTexturePtr eighth = RenderTexture::Create({16, 16});
    graphics::Blit(sprite->texture, eighth);

    const Bitmap shrunk = eighth->ReadPixels();
    // One pixel here stands for 8 of the page: column 6 covers 48 to 55 and column 9 covers 72 to
    // 79. Exact colours mean that neither the neighbour nor the unfinished picture has mixed in.
    EXPECT_EQ(shrunk.Pixel(6, 3), Color32(255, 0, 0));
    EXPECT_EQ(shrunk.Pixel(9, 3), Color32(0, 0, 255));
}

TEST(FrameGovernor, YieldsToSlowSpellsButNotToHitchesAndRecovers) {
    FrameGovernor governor;
    const auto run = [&](int frames, float seconds) {
        for (int frame = 0; frame < frames; ++frame) {
            governor.NoteFrame(seconds);
        }
    };
    // Each round is one second of hitches in two frames, then 30 frames at 0.025 s. Such isolated
    // frames must not cost any quality.
    for (int hitch = 0; hitch < 30; ++hitch) {
        run(2, 0.5f);
        run(30, 0.025f);
    }
    EXPECT_TRUE(governor.CurrentLimits().multisampling);
    // One second at 0.04 s is a slow spell and takes multisampling away. The 0.025 s that follow
    // are too slow to win it back, yet not slow enough to lower the height.
    run(25, 0.04f);
    run(1000, 0.025f);
    EXPECT_FALSE(governor.CurrentLimits().multisampling);
    EXPECT_EQ(governor.CurrentLimits().heightCap, 0);
    run(1000, 0.1f);
    EXPECT_EQ(governor.CurrentLimits().heightCap, 540);
    run(1000, 0.01f);
    EXPECT_TRUE(governor.CurrentLimits().multisampling);
}

TEST(Display, KeepsToTheTargetFrameRate) {
    Application::SetTargetFrameRate(100);
    // The first call only sets the start. The five after it should take 0.01 s each, 0.05 s in
    // all, less a small tolerance.
    Display::AwaitFrame();
    float seconds = 0;
    for (int frame = 0; frame < 5; ++frame) {
        seconds += Display::AwaitFrame();
    }
    EXPECT_GT(seconds, 0.049f);
}

} // namespace
} // namespace tramvik
