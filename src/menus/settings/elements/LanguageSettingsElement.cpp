#include "menus/settings/elements/LanguageSettingsElement.h"

#include "core/settings/SettingsData.h"
#include "ui/widgets/dropdowns/DropdownMenus.h"

namespace tramvik {

void CLanguageSettingsElement::Init() {
    currentValue = SettingsData().Others.Language();
    dropdown->Init();
    dropdown->SetSelectCallback(Bind(this, &CLanguageSettingsElement::ChangeElement));
}

void CLanguageSettingsElement::SetActive(bool state) {
    if (state) {
        dropdown->Enable(currentValue);
    } else {
        dropdown->Release();
    }
}

void CLanguageSettingsElement::Refresh() {
    currentValue = SettingsData().Others.Language();
    dropdown->Enable(currentValue);
}

void CLanguageSettingsElement::ChangeElement(ELanguage language) {
    if (language != currentValue) {
        currentValue = language;
        OnEdited();
        Refresh();
    }
}

void CLanguageSettingsElement::Apply(bool save) {
    SettingsData().Others.SetLanguage(currentValue);
    CSettingsElementBase::Apply(save);
}

} // namespace tramvik
