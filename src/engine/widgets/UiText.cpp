/*
 * Writes strings, numbers and time spans to a label, remembering the source of the text to skip
 * repeats. The `SetValue` overloads compare with `value` and hand new content to `SetText`, which
 * updates `lastText`, `value` and the label together.
 */
#include "engine/widgets/UiText.h"

#include "engine/math/Numbers.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "platform/base/Color.h"
#include "platform/base/Ref.h"
#include "platform/base/Vector.h"
#include "platform/text/Label.h"
#include "platform/text/TextLayout.h"

namespace tramvik {

CUiText::CUiText(const Ref<Label>& wrapped) : text(wrapped) {
    Init();
}

void CUiText::Init() {
    InitColor(*text);
    lastText = text->Text();
    value = lastText.empty() ? std::nullopt : std::optional(STextValue{lastText, {}});
}

Label& CUiText::TextElement() const {
    return *text;
}

Vec2 CUiText::GetTextSize() const {
    // Measures `lastText` and not the label, so a text hidden by `SetActive(false)` still reports
    // its size.
    return TextLayout(lastText, text->Style()).Measure();
}

bool CUiText::SetValue(std::string_view string) {
    if (value && value->stringVal == string) {
        return false;
    }
    SetText({std::string(string), {}});
    return true;
}

bool CUiText::SetValue(int number) {
    if (value && value->intVal == number) {
        return false;
    }
    SetText({CNumbers::Get(number), number});
    return true;
}

void CUiText::SetValue(const SKalvexTimeSpan& span) {
    // Compares seconds before calling `GetTime`, so an unchanged span is not even formatted.
    if (!value || value->intVal != span.Seconds) {
        SetText({span.GetTime(), span.Seconds});
    }
}

void CUiText::Clear() {
    if (value) {
        // With no value left, the next `SetValue` writes even if it brings the same content.
        value.reset();
        text->SetText("");
    }
}

void CUiText::SetActive(bool state) {
    // `value` is untouched, so setting the same value while hidden writes nothing, but a different
    // one shows at once.
    text->SetText(state ? lastText : "");
}

void CUiText::SetAlpha(float alpha) {
    // Catches negatives too: -0.1 and 0.00003 both become 0.
    ChangeAlpha(alpha <= 5e-5f ? 0 : alpha);
}

void CUiText::SetText(STextValue source) {
    lastText = source.stringVal;
    value = std::move(source);
    text->SetText(lastText);
}

} // namespace tramvik
