#pragma once

#include "platform/canvas/controls/Selectable.h"
#include "platform/text/LineEditor.h"

namespace tramvik {

class Graphic;
class Label;

/// One line that the player types into. It has the focus from a tap on it until Enter, Escape or a tap elsewhere.
class TextField final : public Selectable, public IDragHandler {
public:
    /// The label slides inside its parent, which should mask it. The caret and the highlight are its siblings.
    void SetParts(Label& textLabel, Graphic& caretBar, Graphic& selectionHighlight, Label* placeholderLabel);

    std::string Text() const { return editor.Text(); }
    /// Neither goes through the filter or the limit.
    void SetText(std::string_view text);
    void SetTextWithoutNotify(std::string_view text);
    void SetFilter(CharacterFilter filter) { editor.filter = std::move(filter); }
    void SetCharacterLimit(int limit) { editor.characterLimit = limit; }

    void Focus();
    void Unfocus();

    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnSelect() override;
    void OnDeselect() override;

    Signal<const std::string&> OnValueChanged;
    /// Enter was pressed; `OnDeselected` follows. After Escape it does too, with the text from before.
    Signal<const std::string&> OnSubmit;
    Signal<const std::string&> OnDeselected;

private:
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;

    void SetFocused(bool value);
    void ReadKeys();
    void ReadShortcuts();
    void MoveCaretTo(Vec2 screenPoint, bool selecting);
    void Show();
    void PlaceOver(Graphic& mark, float left, float width) const;

    LineEditor editor;
    std::string textBefore;
    Ref<Label> label;
    Ref<Label> placeholder;
    Ref<Graphic> caret;
    Ref<Graphic> highlight;
    /// How far the text has slid to the left.
    float slide = 0;
    float caretMovedAt = 0;
    bool focused = false;
};

} // namespace tramvik
