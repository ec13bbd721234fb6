/*
 * Tests a text field by typing, pressing keys and tapping through a Driver. The fixture builds one
 * field, records its submit and leave events as strings, and gives it the focus, so each test
 * starts ready to type. Tests then compare the text, the clipboard, the event order or whether
 * text entry is still active.
 */
#include "platform/text/TextField.h"

#include "art/kit/Kit.h"
#include "platform/os/Clipboard.h"
#include "support/platform/Driver.h"
#include "support/platform/ScreenReader.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

class TextFieldTest : public testing::Test {
protected:
    TextFieldTest() {
        field->OnSubmit.AddListener(Unowned([this](const std::string& text) { events.push_back("submit " + text); }));
        field->OnDeselected.AddListener(
            Unowned([this](const std::string& text) { events.push_back("leave " + text); }));
        game.Tap("Field");
    }

    // Keeps the modifier down for the whole key press and releases it afterwards, so it cannot
    // affect later keys.
    void PressWith(Key modifier, Key key) {
        Input::PushKey(modifier, true);
        game.Press(key);
        Input::PushKey(modifier, false);
    }

    // The order of these members matters: the game must exist before field looks into it, and
    // events outlives both because the listeners write to it.
    std::vector<std::string> events;
    Driver game{[](GameObject& screen) { kit::TextField(screen, "Field", kit::Literal("Your name")).Width(400); }};
    Ref<TextField> field = game.Find("Field").Get<TextField>();
};

TEST_F(TextFieldTest, EditsWholeSymbolsAndShowsTagsAsTyped) {
    EXPECT_TRUE(game.Sees("Your name"));
    // The scientist is several code points joined into one symbol. Left steps over the z, one
    // Backspace must remove the whole symbol, and the tag stays visible as plain text.
    game.Type("<b>é🧑‍🔬z");
    game.Press(Key::Left);
    game.Press(Key::Backspace);
    game.Type("-");

    EXPECT_EQ(game.Text("Field"), "<b>é-z");

    // The caret stands before the z, so the selection runs from there to the start and the cut
    // leaves only the z.
    PressWith(Key::Shift, Key::Home);
    PressWith(Key::Control, Key::X);
    EXPECT_EQ(field->Text(), "z");
    EXPECT_EQ(Clipboard::Text(), "<b>é-");
}

TEST_F(TextFieldTest, PastedTextGoesThroughTheFilterAndTheLimit) {
    field->SetCharacterLimit(4);
    // Returning 0 drops a character. The filter drops spaces but not line breaks, so the field has
    // to remove those itself, and the limit of 4 counts what is left: ABCD.
    field->SetFilter([](const std::string&, int, char32_t typed) -> char32_t {
        return typed == ' ' ? 0 : std::toupper(static_cast<int>(typed));
    });
    Clipboard::SetText("a b\ncdef");

    PressWith(Key::Control, Key::V);

    EXPECT_EQ(field->Text(), "ABCD");
}

TEST_F(TextFieldTest, EnterSubmitsAndATapElsewhereOnlyLeaves) {
    game.Type("a");
    game.Press(Key::Enter);
    EXPECT_FALSE(Input::IsTextEntryActive());
    game.Tap("Field");
    game.Type("b");
    game.Tap(Vec2(5, 5));

    // Enter submits and then leaves, while the tap outside adds only a leave.
    EXPECT_THAT(events, testing::ElementsAre("submit a", "leave a", "leave ab"));
}

TEST_F(TextFieldTest, EscapeTakesBackWhatWasTyped) {
    field->SetText("old");
    // Leaving makes "old" the text that Escape returns to, so the second leave reports "old" and
    // not "older".
    game.Tap(Vec2(5, 5));
    game.Tap("Field");
    game.Type("er");
    game.Press(Key::Escape);
    EXPECT_FALSE(Input::IsTextEntryActive());
    EXPECT_THAT(events, testing::ElementsAre("leave old", "leave old"));
}

TEST_F(TextFieldTest, KeepsTheCaretInViewAndGivesUpTheKeyboardWhenHidden) {
    // Far wider than the field's 400, and the trailing spaces must move the caret too.
    game.Type(std::string(60, 'w') + "   ");
    EXPECT_TRUE(game.Sees("Caret"));
    game.Press(Key::Home);
    EXPECT_TRUE(game.Sees("Caret"));

    field->Object().SetActive(false);
    EXPECT_FALSE(Input::IsTextEntryActive());
}

} // namespace
} // namespace tramvik
