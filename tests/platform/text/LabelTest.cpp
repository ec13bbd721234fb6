/*
 * Checks a label inside a running screen: the mesh it builds, the taps it takes and the pixels it
 * draws. Driver sets up the screen from a callback, after which a case finds the label by name and
 * works on it directly. The last case reads a captured picture, so it asks the driver for real
 * drawing.
 */
#include "platform/text/Label.h"

#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/render/Display.h"
#include "platform/scene/GameObject.h"
#include "platform/text/TextLayout.h"
#include "platform/text/TextLinks.h"
#include "support/platform/Driver.h"
#include "support/platform/ScreenReader.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

Label& AddTestLabel(GameObject& screen, const TextStyle& style, std::string_view text) {
    return RectTransform::Create("Label", screen).Stretch().Object().Add<Label>(style, text);
}

TEST(Label, DrawsOnlyItsVisibleCharactersAndFadesTaggedOnesToo) {
    Driver game([](GameObject& screen) { AddTestLabel(screen, {}, "a <color=#ff0000>bc</color>"); });
    auto& label = game.Find("Label").Get<Label>();
    const Vec3 firstCorner = label.GetMesh().Vertices().front().position;

    label.SetVisibleCharacters(3);
    label.SetAlpha(0.5f);

    // Three visible characters are "a", the space and "b". The space has no quad, which leaves two
    // quads of four corners.
    ASSERT_EQ(label.GetMesh().Vertices().size(), 2 * 4u);
    // Hiding characters must not move the ones that stay, so text can be revealed letter by letter
    // without shifting.
    EXPECT_EQ(label.GetMesh().Vertices().front().position, firstCorner);
    EXPECT_EQ(label.GetMesh().Vertices().back().color, (Color{1, 0, 0, 0.5f}));

    const std::uint64_t revision = label.MeshRevision();
    // Setting equal text must not rebuild the mesh. The copy has its own storage, so only the
    // content can be found equal.
    label.SetText(std::string(label.Text()));
    label.GetMesh();
    EXPECT_EQ(label.MeshRevision(), revision);
}

TEST(Label, OnlyItsLinksTakeTaps) {
    std::vector<std::string> taps;
    Driver game([&taps](GameObject& screen) {
        screen.Add<Image>();
        screen.Add<Button>().OnClick.AddListener(Unowned([&taps] { taps.push_back("behind"); }));
        auto& links = AddTestLabel(screen, {}, "Read <link=terms>this</link>").Object().Add<TextLinks>();
        links.OnLinkTapped.AddListener(Unowned([&taps](const std::string& id) { taps.push_back(id); }));
    });
    const auto& label = game.Find("Label").Get<Label>();

    // In "Read this", character 1 lies outside the link and 6 inside it. The first tap falls
    // through the label to the button; the second must reach the link alone.
    for (const int character : {1, 6}) {
        const Vec2 middle = label.Arranged().CharacterBox(character).Center();
        game.Tap(screen_reader::FlipY(label.GetRectTransform().LocalToScreen(middle)));
    }

    EXPECT_THAT(taps, testing::ElementsAre("behind", "terms"));
}

TEST(Label, AHugeLetterHasSharpEdgesAndItsOutline) {
    constexpr TextStyle Style = TextStyle{.size = 800}.Outlined(40, {1, 0, 0, 1});
    Driver game(
        [&](GameObject& screen) {
            screen.Add<Image>().SetColor(Color::Black);
            AddTestLabel(screen, Style, "l");
        },
        {.size = {480, 270}, .drawing = true});

    const Bitmap picture = Display::Capture();
    int ink = 0;
    int rim = 0;
    int blurred = 0;
    for (int x = 0; x < picture.Width(); ++x) {
        const Color32 pixel = picture.Pixel(x, picture.Height() / 2);
        // Green tells the white fill from the red outline, as red is full in both.
        ink += pixel.g > 245;
        rim += pixel.r > 245 && pixel.g < 10;
        blurred += (pixel.r >= 10 && pixel.r <= 245) || (pixel.g >= 10 && pixel.g <= 245);
    }
    EXPECT_GT(ink, 12);
    // The middle row crosses the outline on both sides of the stem, and 40 units of outline come
    // out as 10 pixels on each side.
    EXPECT_NEAR(rim, 2 * 10, 4);
    // The row has four edges: black to red, red to white, and the same back. Six blended pixels
    // allow little more than one for each.
    EXPECT_LE(blurred, 6);
}

} // namespace
} // namespace tramvik
