#pragma once

#include "engine/widgets/UiGraphicBase.h"
#include "platform/base/Color.h"
#include "platform/base/Ref.h"
#include "platform/base/Vector.h"

namespace tramvik {

class Label;
struct SKalvexTimeSpan;

class CUiText : public CUiColoredGraphic {
public:
    CUiText() = default;
    /// For views: `menu.amount = CUiText(node)`. It is ready at once.
    explicit CUiText(const Ref<Label>& wrapped);

    /// Reads the label's state again.
    void Init();
    explicit operator bool() const { return static_cast<bool>(text); }

    Label& TextElement() const;
    /// What was last written; `Clear` and `SetActive` leave it.
    const std::string& Text() const { return lastText; }
    Vec2 GetTextSize() const;

    /// True when it wrote.
    bool SetValue(std::string_view string);
    bool SetValue(int number);
    /// A span of the seconds that are showing is not written again, whatever its format.
    void SetValue(const SKalvexTimeSpan& span);
    void Clear();
    /// Hides the text by emptying the label, and writes it back.
    void SetActive(bool state);

    void SetAlpha(float alpha);
    void ResetColor() { WriteColor(DefaultColor()); }

private:
    /// What the text was made from.
    struct STextValue {
        std::string stringVal;
        std::optional<std::int64_t> intVal;
    };

    void SetText(STextValue source);

    Ref<Label> text;
    std::string lastText;
    std::optional<STextValue> value;
};

} // namespace tramvik
