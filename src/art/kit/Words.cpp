#include "art/kit/Words.h"

#include "engine/localisation/Tr.h"
#include "platform/text/Label.h"

namespace tramvik::kit {

void Words::ShowIn(Label& label) const {
    // TODO(CTextTranslation): follow the language.
    label.SetText(isKey && !IsEmpty() ? Tr(value) : value);
}

Words Literal(std::string_view text) {
    Words words{std::string(text)};
    words.isKey = false;
    return words;
}

} // namespace tramvik::kit
