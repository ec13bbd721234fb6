/*
 * Turns typed keys and pointer presses into edits of a LineEditor, and shows the result through a
 * label, a caret and a highlight. Selection in the EventSystem leads to OnSelect and SetFocused;
 * while focused, Update reads the keys each frame until the field unselects itself. Text changes
 * end in Show, which copies the text to the label, slides it and places the marks over it. Show
 * does nothing until SetParts has supplied the parts, so that call has to come first.
 */
#include "platform/text/TextField.h"

#include "platform/canvas/events/EventSystem.h"
#include "platform/input/Input.h"
#include "platform/os/Clipboard.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "platform/text/TextLayout.h"

namespace tramvik {

namespace {
constexpr float CaretWidth = 3;
constexpr float CaretBlinkSeconds = 1.1f;
} // namespace

void TextField::SetParts(Label& textLabel, Graphic& caretBar, Graphic& selectionHighlight, Label* placeholderLabel) {
    label = textLabel;
    caret = caretBar;
    highlight = selectionHighlight;
    placeholder = placeholderLabel;

    // Caret positions count the editor's characters, so the label must show exactly these on one
    // line: no tags taken out, no wrapping, no dots and no shrinking.
    TextStyle style = label->Style().Left();
    style.richText = style.wrap = style.ellipsis = false;
    style.minSize = 0;
    label->SetStyle(style);
    Show();
}

void TextField::SetText(std::string_view text) {
    const bool changed = text != Text();
    SetTextWithoutNotify(text);
    if (changed) {
        OnValueChanged.Invoke(Text());
    }
}

void TextField::SetTextWithoutNotify(std::string_view text) {
    editor.SetText(text);
    Show();
}

void TextField::Focus() {
    EventSystem::SetSelected(&Object());
}

void TextField::Unfocus() {
    if (EventSystem::Selected() == &Object()) {
        EventSystem::SetSelected(nullptr);
    }
}

void TextField::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    MoveCaretTo(event.position, Input::IsHeld(Key::Shift));
}

void TextField::OnDrag(PointerEvent& event) {
    MoveCaretTo(event.position, true);
}

void TextField::OnSelect() {
    Selectable::OnSelect();
    SetFocused(AcceptsInput());
}

void TextField::OnDeselect() {
    Selectable::OnDeselect();
    // A field that was selected while it took no input never had the focus, so it reports no end
    // of editing.
    if (focused) {
        SetFocused(false);
        OnDeselected.Invoke(Text());
    }
}

void TextField::OnEnable() {
    Selectable::OnEnable();
    Show();
}

void TextField::OnDisable() {
    // The focus goes before the selection, so that an OnDeselect caused by Unfocus finds `focused`
    // false and does not invoke OnDeselected.
    SetFocused(false);
    Unfocus();
    Selectable::OnDisable();
}

void TextField::Update() {
    if (!focused) {
        return;
    }
    // Compared once after all keys are read, so several edits in one frame give a single
    // OnValueChanged.
    const std::string before = Text();
    const int caretBefore = editor.Caret();
    if (AcceptsInput()) {
        ReadKeys();
    }
    if (editor.Caret() != caretBefore) {
        caretMovedAt = Time::Unscaled();
    }
    Show();

    if (Text() != before) {
        OnValueChanged.Invoke(Text());
    }
    const bool withdrawn = Input::WentDown(Key::Escape);
    // Goes through SetText, so listeners hear of the restored text: after "abc" became "abcd",
    // Escape reports "abc" again. It comes before Enter, so OnSubmit would get the restored text
    // if both went down together.
    if (withdrawn) {
        SetText(textBefore);
    }
    const bool submitted = AcceptsInput() && Input::WentDown(Key::Enter);
    if (submitted) {
        OnSubmit.Invoke(Text());
    }
    if (submitted || withdrawn || !AcceptsInput()) {
        Unfocus();
    }
}

void TextField::SetFocused(bool value) {
    if (std::exchange(focused, value) == value) {
        return;
    }
    Input::SetTextEntryActive(focused);
    // Taken on every change of focus; the copy made on gaining it is what Escape restores.
    textBefore = Text();
    caretMovedAt = Time::Unscaled();
    Show();
}

void TextField::ReadKeys() {
    if (!Input::TypedText().empty()) {
        editor.Insert(Input::TypedText());
    }
    const bool selecting = Input::IsHeld(Key::Shift);
    // At most one of these keys acts per frame, and the shortcuts are read only when none of them
    // was typed.
    if (Input::WasTyped(Key::Backspace)) {
        editor.Erase(-1);
    } else if (Input::WasTyped(Key::Delete)) {
        editor.Erase(1);
    } else if (Input::WasTyped(Key::Left)) {
        editor.Step(-1, selecting);
    } else if (Input::WasTyped(Key::Right)) {
        editor.Step(1, selecting);
    } else if (Input::WasTyped(Key::Home)) {
        editor.MoveTo(0, selecting);
    } else if (Input::WasTyped(Key::End)) {
        editor.MoveTo(editor.Length(), selecting);
    } else if (Input::IsHeld(Key::Control)) {
        ReadShortcuts();
    }
}

void TextField::ReadShortcuts() {
    if (Input::WasTyped(Key::A)) {
        editor.SelectAll();
    } else if (Input::WasTyped(Key::V)) {
        editor.Insert(Clipboard::Text());
    } else if (editor.HasSelection() && (Input::WasTyped(Key::C) || Input::WasTyped(Key::X))) {
        Clipboard::SetText(editor.SelectedText());
        if (Input::WasTyped(Key::X)) {
            editor.Erase(1);
        }
    }
}

void TextField::MoveCaretTo(Vec2 screenPoint, bool selecting) {
    if (const std::optional<Vec2> point = label->GetRectTransform().ScreenToLocal(screenPoint)) {
        editor.MoveTo(label->Arranged().CaretAt(*point), selecting);
        caretMovedAt = Time::Unscaled();
    }
}

void TextField::Show() {
    if (!label) {
        return;
    }
    label->SetText(Text());
    if (placeholder) {
        placeholder->SetEnabled(editor.Length() == 0);
    }

    RectTransform& line = label->GetRectTransform();
    line.Place(anchor::Left, {-slide, 0}, label->PreferredSize());
    const auto caretX = [this](int position) { return label->Arranged().CaretBox(position).x; };
    const float room = line.ParentRect()->Width() - CaretWidth;
    const float at = caretX(editor.Caret());
    // Moves the text just far enough to keep the caret in view and leaves no gap at the right
    // while text is hidden at the left. With room 100, width 250 and the caret at 180, a slide of
    // 0 becomes 80; if the text then shrinks to 120 with the caret at its end, it becomes 20.
    slide = std::min({std::max(slide, at - room), at, std::max(line.Width(), at) - room});
    slide = focused ? std::max(slide, 0.0f) : 0;
    line.SetAnchoredPosition({-slide, 0});

    // Counted from the last caret move, so the caret stays lit while it moves: 0.66 s on, then
    // 0.44 s off.
    const bool blinkOn = std::fmod(Time::Unscaled() - caretMovedAt, CaretBlinkSeconds) < CaretBlinkSeconds * 0.6f;
    caret->SetEnabled(focused && blinkOn && !editor.HasSelection());
    PlaceOver(*caret, at, CaretWidth);

    // In right-to-left text the selection's begin can lie to the right of its end, hence the
    // minimum and the absolute width.
    const float from = caretX(editor.SelectionBegin());
    const float to = caretX(editor.SelectionEnd());
    highlight->SetEnabled(focused && editor.HasSelection());
    PlaceOver(*highlight, std::min(from, to), std::abs(to - from));
}

void TextField::PlaceOver(Graphic& mark, float left, float width) const {
    mark.GetRectTransform().Place(anchor::Left, {left - slide, 0}, {width, label->GetRectTransform().Height()});
}

} // namespace tramvik
