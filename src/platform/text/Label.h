#pragma once

#include "platform/canvas/Graphic.h"
#include "platform/text/TextStyle.h"

#include <memory>
#include <string>
#include <string_view>

namespace tramvik {

class TextLayout;

/// Text on a canvas, with the tags of `RichText`. Taps pass through it unless `raycastTarget` is set.
class Label final : public Graphic {
public:
    static constexpr int AllCharacters = -1;

    explicit Label(const TextStyle& look = {}, std::string_view markup = {});
    ~Label() override;

    const std::string& Text() const { return text; }
    /// Costs nothing when the text is the same. Put outside text through `RichText::Escape` first.
    void SetText(std::string_view markup);
    /// Without the tags.
    std::string PlainText() const;

    /// Its colour is the graphic's.
    TextStyle Style() const;
    void SetStyle(const TextStyle& look);
    /// The size that is drawn, after shrinking.
    float FontSize() const;
    void SetFontSize(float size);
    void SetAlignment(TextAlign horizontal, TextVerticalAlign vertical = TextVerticalAlign::Middle);
    void SetFont(const Font& font);

    /// Characters are code points, not counting tags. Hiding some moves none of the others.
    int CharacterCount() const;
    int VisibleCharacters() const { return visibleCharacters; }
    void SetVisibleCharacters(int count) { ChangeLook(visibleCharacters, count); }

    /// Unwrapped and unshrunk.
    float PreferredWidth() const;
    /// At the rectangle's present width.
    float PreferredHeight() const;
    Vec2 PreferredSize() const { return {PreferredWidth(), PreferredHeight()}; }

    /// The lines and the character boxes, in the rectangle's local space. Always up to date.
    const TextLayout& Arranged() const;
    int LineCount() const;
    bool Overflows() const;
    /// The id of the link under a screen point; null when there is none.
    const std::string* LinkAt(Vec2 screenPoint) const;

    std::optional<LayoutSize> Measure(Axis axis) override;

    Signal<> OnTextChanged;

private:
    void FillMesh(UiMesh& mesh) override;
    void OnRectResized() override;

    template <class T> void Restyle(T& property, const T& value);
    void Reshape();
    TextLayout& Shaped() const;
    bool IsVisible(int character) const;
    Color ColorOf(int character) const;
    void AddSilhouettes(UiMesh& mesh, Color tint, Vec2 offset, float softness) const;
    void AddFaces(UiMesh& mesh) const;
    void AddUnderlines(UiMesh& mesh) const;

    std::string text;
    TextStyle style;
    int visibleCharacters = AllCharacters;
    mutable std::unique_ptr<TextLayout> layout;
    mutable std::optional<Rect> arrangedIn;
};

} // namespace tramvik
