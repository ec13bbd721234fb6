/*
 * Tests the kit's building blocks as a player meets them: their size, their reach for taps, their
 * colours and their cost at rest. Most tests build either the shared showcase or a tiny screen in
 * a Driver, act on objects by name, and then compare rectangles, clicks or shapes. Expected sizes
 * are worked out from the gaps, padding and theme values, so a change in the layout rules shows up
 * here as a number.
 */
#include "art/kit/Kit.h"

#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/render/Sprite.h"
#include "platform/render/Texture.h"
#include "platform/scene/Template.h"
#include "support/AllocationCounter.h"
#include "support/ExpectedErrors.h"
#include "support/art/KitShowcase.h"
#include "support/platform/Driver.h"
#include "support/platform/ScreenReader.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

using kit::Literal;
using kit::Node;

Vec2 SizeOf(Driver& game, std::string_view name) {
    return RectOf(game.Find(name)).Size();
}

TEST(Kit, EveryElementHoldsOnEveryScreenShape) {
    const std::pair<const char*, Int2> screens[] = {
        {"4x3", {1440, 1080}}, {"16x9", {1920, 1080}}, {"21x9", {2520, 1080}}};
    for (const auto& [shape, size] : screens) {
        Driver game(&BuildKitShowcase, {.size = size});
        game.Shot(Format("kit-hud-{0}", shape));
        // The first element is spelled out as std::pair because the braces after it have no type
        // of their own. Each picture is closed again at the end of the round, so that the next
        // tile can be reached.
        for (const auto& [tile, picture] :
             {std::pair{"Contracts", "contracts"}, {"Controls", "controls"}, {"Dialog", "dialog"}}) {
            game.Tap(tile);
            game.Shot(Format("kit-{0}-{1}", picture, shape));
            // The frame must leave some space at both sides, even on the narrow 4x3 screen.
            const Rect frame = RectOf(game.Find("Frame")).ScreenRect();
            EXPECT_GT(frame.x, 0);
            EXPECT_LT(frame.XMax(), size.x);
            game.Tap("Close");
        }
    }
}

TEST(Kit, TapsDoNotReachCoveredMaskedOrDisabledButtons) {
    Driver game(&BuildKitShowcase);
    // Measured before the menu opens, since afterwards the tile lies behind it. The taps below go
    // to points and not to names, because a tap by name throws when its target cannot be reached.
    const Vec2 tile = game.MiddleOf("Dialog");
    game.Tap("Controls");
    int clicks = 0;
    // Every button counts into one number, so a tap that lands on the wrong button is noticed as
    // well.
    for (Button* button : GameObject::FindAllAnywhere<Button>()) {
        button->OnClick.AddListener(Unowned([&clicks] { ++clicks; }));
    }
    const Rect list = screen_reader::BoxOf(game.Find("Items"));

    game.Tap(tile);
    game.Tap(game.MiddleOf("Unreachable"));
    game.Tap(game.MiddleOf("Disabled"));
    // This point lies 16 past the edge of the list, where rows cut off by its mask would be.
    game.Tap(Vec2(list.Center().x, list.YMax() + 16));
    EXPECT_EQ(clicks, 0);

    EXPECT_FALSE(game.Sees("Item29"));
    // The drag starts on the list and must scroll without clicking the row under the finger. Only
    // the tap on Item29 may raise the count, hence exactly 1.
    game.Drag(list.Center(), list.Center() - Vec2(0, 100));
    game.Wheel(-20);
    game.Tap("Item29");
    EXPECT_EQ(clicks, 1);
}

TEST(Kit, ControlsFollowTheFinger) {
    Driver game(&BuildKitShowcase);
    game.Tap("Controls");

    game.Tap("Sounds");
    // A tap by name hits the middle of the slider, which stands for the value 0.5.
    game.Tap("Volume");

    EXPECT_TRUE(game.Find("Sounds").Get<Toggle>().IsOn());
    EXPECT_NEAR(game.Find("Volume").Get<Slider>().Value(), 0.5f, 0.01f);
}

TEST(Kit, AMenuAtRestLaysOutNothingAndAllocatesNothing) {
    Driver game(&BuildKitShowcase);
    game.Tap("Controls");
    // The first second lets the opening settle; only the second one is measured.
    game.Wait(1);
    const std::uint64_t layouts = Layout::RebuildCount();
    const AllocationCounter allocations;

    game.Wait(1);

    // Read before anything else, so that the later check cannot add allocations of its own.
    EXPECT_EQ(allocations.Count(), 0);
    EXPECT_EQ(Layout::RebuildCount(), layouts);
}

TEST(Kit, NodesAreAsLargeAsTheirContentUnlessToldOtherwise) {
    Driver game([](GameObject& screen) {
        // Of the 500 in width, 20 of padding on either side leave 460 for the children.
        const Node column = Node(screen).Column("Column", 10).Width(500).Pad(20).At(anchor::Center);
        const Node row = column.Row("Row", 10);
        row.Icon("Icon", 40, "🚚");
        row.Label("One", theme::Body, Literal("a")).Grow();
        row.Label("Three", theme::Body, Literal("a longer text")).Grow(3);
        kit::Button(column, "Wide", kit::Role::Confirm);
        kit::Button(column, "Fixed", kit::Role::Confirm).Width(200);
        kit::Chip(column).Icon("Inner", 30, "🚚");
        column.Icon("Pinned", 300, "🚚").At(anchor::Top);
    });

    // The row has 460, less 40 for the icon and two gaps of 10, which leaves 400. Shared 1 to 3 by
    // Grow, that is 100 and 300, whatever the length of the texts.
    EXPECT_FLOAT_EQ(SizeOf(game, "One").x, 100);
    EXPECT_FLOAT_EQ(SizeOf(game, "Three").x, 300);
    EXPECT_EQ(SizeOf(game, "Wide"), Vec2(460, theme::ButtonHeight));
    EXPECT_EQ(SizeOf(game, "Fixed"), Vec2(200, theme::ButtonHeight));
    EXPECT_EQ(SizeOf(game, "Chip"), Vec2(62, 38));
    // The height is 40 of padding, a row of 40, two buttons, a chip of 38 and three gaps of 10.
    // The pinned icon, though 300 high, adds nothing because At takes it out of the column's flow.
    EXPECT_EQ(SizeOf(game, "Column"), Vec2(500, 40 + 40 + 2 * theme::ButtonHeight + 38 + 30));
}

TEST(Kit, TemplatesBringTheirSizeIntoAList) {
    const AnyTemplate row("Entry", [](GameObject& root) { kit::Card(root).Icon("Icon", 52, "🚚"); });
    Driver game([](GameObject& screen) { kit::ScrollList(Node(screen).Box("Box").Size(600, 900), "List"); });

    for (int i = 0; i < 3; ++i) {
        row.InstantiateObject(&game.Find("Content"));
    }

    EXPECT_EQ(SizeOf(game, "Entry#3/Card"), Vec2(600, 100));
    // Three cards of 100, a Gap between neighbours and a GapSmall at either end.
    EXPECT_EQ(SizeOf(game, "Content").y, 3 * 100 + 2 * theme::Gap + 2 * theme::GapSmall);
}

TEST(Kit, ADialogGrowsWithItsText) {
    Driver game(&BuildKitShowcase);
    game.Tap("Dialog");
    const float before = SizeOf(game, "Frame").y;

    auto& message = game.Find("Message").Get<Label>();
    message.SetText(message.Text() + "\nOne more line.");

    // One more line must raise the frame by exactly one line height, so nothing else in the dialog
    // may stretch or shrink.
    EXPECT_FLOAT_EQ(SizeOf(game, "Frame").y, before + theme::Body.size * theme::Body.lineHeight);
}

TEST(Kit, AButtonIsGreyOnlyWhenItIsItselfDisabled) {
    Driver game([](GameObject& screen) { kit::Button(screen, "Collect", kit::Role::Confirm); });
    // The short wait gives the face time to take on its new colour before it is read.
    const auto color = [&game] {
        game.Wait(0.1f);
        return game.Find("Face").Get<Image>().GetShape()->bottom;
    };

    // A disabled group blocks its buttons but must leave their colour alone; only the button's own
    // switch turns it grey.
    game.Find("Screen").Add<CanvasGroup>().SetInteractable(false);
    EXPECT_EQ(color(), theme::Confirm);
    game.Find("Collect").Get<Button>().SetInteractable(false);
    EXPECT_EQ(color(), theme::Disabled);
}

TEST(Kit, ATappableCardIsReachedThroughWhatItShows) {
    int clicks = 0;
    Driver game([&clicks](GameObject& screen) {
        const Node card = kit::Card(screen).Tappable().Width(300).At(anchor::Center);
        kit::ProgressBar(card, "Progress");
        card.Get<Button>().OnClick.AddListener(Unowned([&clicks] { ++clicks; }));
    });

    // The progress bar has no click handler of its own, so the tap has to pass to the card around
    // it.
    game.Tap("Progress");

    EXPECT_EQ(clicks, 1);
    // No scaling from the press may be left once the tap is over.
    EXPECT_EQ(game.Find("Card").GetTransform().LocalScale(), Vec3(1));
}

TEST(Icons, ArePaintedOnceAndAMissingEmojiIsAnError) {
    const IconRecipe red{.emoji = "🪨", .tint = theme::Danger};
    const SpritePtr sprite = IconSprite(red);
    const Vec2 middle = sprite->rect.Center();
    // The middle of the sprite's own rectangle is used, as that rectangle need not fill the
    // texture.
    const Color32 pixel = sprite->texture->ReadPixels().Pixel(static_cast<int>(middle.x), static_cast<int>(middle.y));

    EXPECT_GT(pixel.r, pixel.g + 40);
    // Equal recipes share one sprite, while another tint with the same emoji has to give a new
    // one.
    EXPECT_EQ(IconSprite(red), sprite);
    EXPECT_NE(IconSprite({.emoji = "🪨", .tint = theme::Confirm}), sprite);

    // An unknown emoji is reported, but a sprite still comes back, so callers need not handle
    // null.
    const ExpectedErrors errors{"no emoji picture"};
    EXPECT_TRUE(IconSprite("coal"));
}

} // namespace
} // namespace tramvik
