#include "engine/localisation/Translation.h"

#include "engine/localisation/DeviceLanguage.h"
#include "platform/base/Lists.h"
#include "platform/os/Device.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"

namespace tramvik {

std::string TrList(std::string_view key, std::span<const FormatArg> args) {
    const CTranslation* translation = CTranslation::TryInstance();
    if (!translation) {
        return {};
    }
    return args.empty() ? translation->GetText(key) : translation->GetTextList(key, args);
}

void CTranslation::SetLanguage(std::string_view lang) {
    if (!currentLanguage.empty() && currentLanguage == lang) {
        return;
    }
    translationData.Clear();
    ChangeLanguage(lang.empty() ? systemLanguage : lang);
}

void CTranslation::ChangeLanguage(std::string_view lang) {
    currentLanguage = lang;
    if (currentLanguage == DefaultLanguage) {
        translationData.Clear();
    } else {
        translationData.Load(currentLanguage);
    }
    OnLanguageChanged.Invoke(*this);
}

std::vector<std::string> CTranslation::GetSupportedLanguages() {
    constexpr std::string_view Extension = ".txt";
    const std::string folder = CTranslationData::Folder();
    std::vector<std::string> codes;
    for (std::string name : Files::List(folder)) {
        if (name.ends_with(Extension)) {
            name.resize(name.size() - Extension.size());
        } else if (!Files::FolderExists(Paths::Join(folder, name))) {
            continue;
        }
        if (!Contains(codes, name)) {
            codes.push_back(name);
        }
    }
    return codes;
}

std::string CTranslation::GetText(std::string_view key) const {
    std::string text = translationData.GetText(key);
    return text.empty() ? GetTextDefaultLang(key) : text;
}

std::string CTranslation::GetTextList(std::string_view key, std::span<const FormatArg> args) const {
    return KeyExists(key) ? FormatList(GetText(key), args) : GetTextDefaultLang(key);
}

std::string CTranslation::GetTextDefaultLang(std::string_view key) const {
    std::string text = defaultTranslationData.GetText(key);
    if (text.empty() && !key.empty() && !KeyExists(key)) {
        missingKeys.emplace(key);
    }
    return text;
}

std::string CTranslation::GetTextPrefix(std::string_view key, std::string_view prefixText) const {
    return std::string(prefixText) + GetText(key);
}

bool CTranslation::KeyExists(std::string_view key) const {
    return defaultTranslationData.KeyExists(key);
}

std::vector<std::string> CTranslation::GetAllValues() const {
    const bool english = currentLanguage.empty() || currentLanguage == DefaultLanguage;
    return (english ? defaultTranslationData : translationData).GetAllValues();
}

void CTranslation::Init() {
    systemLanguage = ChooseLanguage(Device::Locale(), GetSupportedLanguages());
    defaultTranslationData.Load(DefaultLanguage);
}

void CTranslation::OnDestroy() {
    OnLanguageChanged.RemoveAllListeners();
    CSingleton::OnDestroy();
}

} // namespace tramvik
