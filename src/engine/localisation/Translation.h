#pragma once

#include "engine/events/Event.h"
#include "engine/localisation/Tr.h"
#include "engine/localisation/TranslationData.h"
#include "engine/singletons/Singleton.h"

#include <set>

namespace tramvik {

/// Looks texts up in the current language, with English for what that lacks. A miss gives an empty text.
class CTranslation final : public CSingleton<CTranslation> {
public:
    static constexpr CSingletonAttribute Attribute{.persistant = true};
    static constexpr std::string_view DefaultLanguage = "en";

    /// An empty code means the device's language. Nothing happens for the current one.
    void SetLanguage(std::string_view lang);
    /// Reloads and announces even the current language.
    void ChangeLanguage(std::string_view lang);
    /// Empty until a language has been set.
    const std::string& CurrentLanguage() const { return currentLanguage; }
    /// The supported language that suits the device best.
    const std::string& SystemLanguage() const { return systemLanguage; }
    /// The codes that have a table.
    static std::vector<std::string> GetSupportedLanguages();

    std::string GetText(std::string_view key) const;
    /// Fills in `{0}` and so on. The English table must have the key.
    template <class First, class... Args>
    std::string GetText(std::string_view key, const First& first, const Args&... args) const {
        const FormatArg list[] = {first, args...};
        return GetTextList(key, list);
    }
    std::string GetTextList(std::string_view key, std::span<const FormatArg> args) const;
    std::string GetTextDefaultLang(std::string_view key) const;
    std::string GetTextPrefix(std::string_view key, std::string_view prefixText) const;
    /// Asks the English table.
    bool KeyExists(std::string_view key) const;
    /// Of the current table, or of the English one before a language is set.
    std::vector<std::string> GetAllValues() const;

    /// The keys that were looked up in vain; a journey fails on any.
    const std::set<std::string>& MissingKeys() const { return missingKeys; }

    CEvent<CTranslation&> OnLanguageChanged{ExpectedListeners};

private:
    /// Every translated label on screen listens.
    static constexpr int ExpectedListeners = 1000;

    void Init() override;
    void OnDestroy() override;

    CTranslationData defaultTranslationData;
    /// Left empty for English.
    CTranslationData translationData;
    std::string currentLanguage;
    std::string systemLanguage;
    mutable std::set<std::string> missingKeys;
};

} // namespace tramvik
