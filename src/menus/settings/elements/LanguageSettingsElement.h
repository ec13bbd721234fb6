#pragma once

#include "core/settings/Language.h"
#include "menus/settings/elements/SettingsElementBase.h"

namespace tramvik {

class CDropdownMenuLanguages;

/// The game's language.
class CLanguageSettingsElement final : public CSettingsElementBase {
public:
    static CLanguageSettingsElement& Build(GameObject& root);

    void Init() override;
    void Refresh() override;
    void Apply(bool save) override;
    /// The list takes input only while the menu is open.
    void SetActive(bool state);

private:
    void ChangeElement(ELanguage language);

    Ref<CDropdownMenuLanguages> dropdown;
    ELanguage currentValue = ELanguage::None;
};

} // namespace tramvik
