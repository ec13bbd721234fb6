/*
 * Tests the Driver, through which other tests operate a built screen, and the line-based scripts
 * that steer it. Each test hands the Driver a function or a Stage that sets up the scene, then
 * looks objects up, taps or waits, and checks the answer or the reported error. Where a fault is
 * wanted, an ExpectedErrors with part of its message is set up before the Driver.
 */
#include "support/platform/Driver.h"

#include "art/kit/Kit.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/Exception.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "support/ExpectedErrors.h"
#include "support/art/KitShowcase.h"
#include "support/platform/DriveScript.h"

#include <gmock/gmock.h>
#include <sstream>

namespace tramvik {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

TEST(Driver, FindsByPathByOrdinalAndByText) {
    Driver game(&BuildKitShowcase);
    game.Tap("Contracts");

    // A slash leads from an object to something beneath it and #n picks the nth match, so
    // Currency#2/Text is the text under the second Currency.
    EXPECT_EQ(game.Text("Timber/Action"), "Collect");
    EXPECT_EQ(game.Text("Action#3"), "Speed up 3");
    EXPECT_EQ(game.Text("Currency#2/Text"), "126");
    EXPECT_TRUE(game.Sees("18 / 24"));
    EXPECT_TRUE(game.CanTap("Coal/Go to site"));
    EXPECT_FALSE(game.Sees("Coal/Collect"));
}

TEST(Driver, SaysWhyATapFails) {
    Driver game(&BuildKitShowcase);
    game.Tap("Controls");

    const std::pair<const char*, const char*> cases[] = {
        {"Unreachable", "covered by"}, {"Disabled", "it is disabled"}, {"Item29", "not on screen"}};
    // Each target exists but cannot be tapped, and the exception has to give the cause.
    for (const auto& [name, reason] : cases) {
        EXPECT_THAT([&] { game.Tap(name); }, ThrowsMessage<Exception>(HasSubstr(reason)));
    }
}

TEST(Driver, AwaitsTheStandstillOfWhatMoves) {
    Driver game([](GameObject& screen) { kit::Button(kit::Node(screen), "Buy", kit::Role::Spend); });
    GameObject& button = game.Find("Buy");
    tweens::LocalMoveX(button.GetTransform(), 300, 0.5f);
    // Returns true once the half-second move is over, which is why x can be compared with its end
    // value at once.
    EXPECT_TRUE(game.AwaitStandstill(button));
    EXPECT_FLOAT_EQ(button.GetTransform().LocalPosition().x, 300);

    // The button is destroyed while the Driver waits for it, and the wait must end with false
    // instead of going on.
    tweens::DelayedCall(button, 0, Unowned([&button] { button.Destroy(); }));
    EXPECT_FALSE(game.AwaitStandstill(button));
}

TEST(Driver, TapsNoCardInPlaceOfItsButtonThatHasLeftTheScreen) {
    Driver game([](GameObject& screen) {
        // The Buy button lies inside a card that is a button too, so once Buy has moved away, a
        // tap at its old place would press the card. The false below is what tells a caller not to
        // tap.
        kit::Button(kit::Button(kit::Node(screen), "Card", kit::Role::Confirm).Fill(), "Buy", kit::Role::Spend);
    });
    GameObject& button = game.Find("Buy");
    EXPECT_TRUE(game.AwaitStandstill(button));
    tweens::LocalMoveX(button.GetTransform(), -5000, 0.5f);
    EXPECT_FALSE(game.AwaitStandstill(button));
}

TEST(Driver, FailsOnFaultyLabels) {
    const std::pair<const char*, const char*> cases[] = {
        {"Far too long for the box that it is in", "overflows its box"},
        {"Shop.Title", "shows a text key"},
        {"\U0010FFFD", "no font draws"},
    };
    for (const auto& [text, fault] : cases) {
        // Declared before the Driver, so it is there while the Driver is built and is destroyed
        // after it. The label is faulty from the start, and no further call on the Driver is
        // needed.
        const ExpectedErrors errors{fault};
        const Driver game(
            [&](GameObject& screen) { kit::Node(screen).Label("Label", theme::Body, kit::Literal(text)).Width(200); });
    }
}

TEST(Driver, FailsOnAKeyWithoutText) {
    const ExpectedErrors errors{"no text for the key No.Such.Key"};
    const Driver game([](GameObject& screen) { kit::Node(screen).Label("Label", theme::Body, "No.Such.Key"); });
}

TEST(Driver, FailsWhenInputIsLeftLocked) {
    // A stage that never unlocks input, so waiting for it can only end in the error named below.
    struct LockedStage final : Stage {
        void Start() override {}
        bool IsInputLocked() const override { return true; }
    };
    const ExpectedErrors errors{"input to be unlocked"};
    const Driver game(std::make_unique<LockedStage>());
}

TEST(DriveScript, RunsEveryLineAndReportsTheOnesThatFail) {
    Driver game(&BuildKitShowcase);
    const DateTime start = DeviceClock::UtcNow();
    std::ostringstream output;
    // Runs one script on the shared game. The output is collected over all runs, so later checks
    // also see earlier text.
    const auto run = [&](const std::string& script) {
        std::istringstream input(script);
        return RunDriveScript(game, input, output);
    };

    // The blank line and the # note are passed over. Both spaces in "Red  Linez" must survive, and
    // backspace removes only the z.
    EXPECT_TRUE(run("tap Controls\n\n# a note\ntap Name\ntype Red  Linez\nkey backspace\nskip 3600\nlist"));
    EXPECT_THAT(output.str(), HasSubstr("text  \"Red  Line\""));
    EXPECT_THAT(output.str(), HasSubstr("tap   Sign#2 ["));
    // The skip moves the device clock by 3600 seconds without the test waiting that long.
    EXPECT_GE((DeviceClock::UtcNow() - start).TotalSeconds(), 3600);

    // The word "three" makes the drag fail and the result false, yet restart still runs, which is
    // why ControlsMenu is gone afterwards.
    EXPECT_FALSE(run("drag 1 2 three 4\nrestart"));
    EXPECT_THAT(output.str(), HasSubstr("FAILED drag"));
    EXPECT_FALSE(game.Sees("ControlsMenu"));
}

} // namespace
} // namespace tramvik
