#pragma once

#include "platform/scene/Component.h"

#include <string>

namespace tramvik {

class CTranslation;

/// Keeps one text translated: looks its key up whenever it is shown or the language changes.
class CTextTranslationBase : public Component {
public:
    const std::string& Key() const { return key; }
    /// Shows the new text at once if the label is showing.
    void SetKey(std::string value);

    bool capitalize = false;

protected:
    explicit CTextTranslationBase(std::string key = {}) : key(std::move(key)) {}

    virtual void SetText(const std::string& text) = 0;
    /// Leaves the label as it is when the key has no text.
    virtual void OnLanguageChanged(CTranslation& trans);

    void Awake() override;
    void OnEnable() override;
    void Start() override;
    void OnDisable() override;

    Ref<CTranslation> translation;

private:
    std::string key;
};

} // namespace tramvik
