#include "engine/localisation/TextTranslationBase.h"

#include "engine/localisation/Translation.h"
#include "engine/logging/Logger.h"

namespace tramvik {

void CTextTranslationBase::SetKey(std::string value) {
    key = std::move(value);
    if (translation && IsActiveAndEnabled()) {
        OnLanguageChanged(*translation);
    }
}

void CTextTranslationBase::OnLanguageChanged(CTranslation& trans) {
    if (key.empty()) {
        CEngineDebug::LogError(Object().Name() + " has no localisation key", this);
    }
    if (const std::string text = trans.GetText(key); !text.empty()) {
        SetText(text);
    }
}

void CTextTranslationBase::Awake() {
    translation = CTranslation::TryInstance();
}

void CTextTranslationBase::OnEnable() {
    if (translation) {
        translation->OnLanguageChanged.AddListener(Bind(this, &CTextTranslationBase::OnLanguageChanged));
        OnLanguageChanged(*translation);
    }
}

void CTextTranslationBase::Start() {
    if (translation) {
        OnLanguageChanged(*translation);
    }
}

void CTextTranslationBase::OnDisable() {
    if (translation) {
        translation->OnLanguageChanged.RemoveListener(Bind(this, &CTextTranslationBase::OnLanguageChanged));
    }
}

} // namespace tramvik
