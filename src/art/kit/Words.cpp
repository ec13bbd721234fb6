/*
 * Puts words into a label, handing keys to the translation and setting literals, and empty words,
 * just as they stand.
 */
#include "art/kit/Words.h"

#include "engine/localisation/TextTranslation.h"
#include "platform/text/Label.h"

namespace tramvik::kit {

void Words::ShowIn(Label& label) const {
    if (isKey && !IsEmpty()) {
        CTextTranslation::Show(label, value);
    } else {
        label.SetText(value);
    }
}

Words Literal(std::string_view text) {
    Words words{std::string(text)};
    words.isKey = false;
    return words;
}

} // namespace tramvik::kit
