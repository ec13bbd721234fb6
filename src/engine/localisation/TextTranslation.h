#pragma once

#include "engine/localisation/TextTranslationBase.h"

#include <optional>

namespace tramvik {

class Label;

/// Keeps the label on its object translated, until other code gives that label a text of its own.
class CTextTranslation : public CTextTranslationBase {
public:
    explicit CTextTranslation(std::string key = {}) : CTextTranslationBase(std::move(key)) {}

    /// Gives a label this component and the key's text at once, even while the label is hidden.
    static CTextTranslation& Show(Label& label, std::string key);

protected:
    void SetText(const std::string& text) override;

private:
    /// What was last put in the label, and for which key.
    std::optional<std::string> shownText;
    std::string shownKey;
};

} // namespace tramvik
