#include "engine/localisation/TextTranslation.h"

#include "engine/localisation/Tr.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"

namespace tramvik {

CTextTranslation& CTextTranslation::Show(Label& label, std::string key) {
    auto* existing = label.Object().Find<CTextTranslation>();
    CTextTranslation& translated = existing ? *existing : label.Object().Add<CTextTranslation>(key);
    translated.shownText.reset();
    translated.SetKey(std::move(key));
    translated.SetText(Tr(translated.Key()));
    return translated;
}

void CTextTranslation::SetText(const std::string& text) {
    Label* label = Object().Find<Label>();
    if (!label || text.empty()) {
        return;
    }
    const bool takenOver = shownText && shownKey == Key() && label->Text() != *shownText;
    if (takenOver) {
        return;
    }
    shownKey = Key();
    shownText = capitalize ? RichText::Capitals(text) : text;
    label->SetText(*shownText);
}

} // namespace tramvik
