#include "menus/settings/SettingsMenu.h"

#include "engine/menus/MenuManagerBase.h"
#include "menus/settings/account/MenuSettingsServiceLoginButton.h"
#include "menus/settings/elements/LanguageSettingsElement.h"
#include "platform/os/Clipboard.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CSettingsMenu::Construct(CPlayerDataProfileManager& profile) {
    playerDataProfileManager = profile;
}

CMenuBase& CSettingsMenu::Init(CMenuManagerBase& menuManager) {
    for (const auto& element : elements) {
        element->Init();
    }
    playerId->SetText(playerDataProfileManager->PlayerId());
    CTabMenuBase::Init(menuManager);
    serviceButton->Init();
    return *this;
}

void CSettingsMenu::MenuOpenStart() {
    SetElementsActive(true);
    for (const auto& element : elements) {
        element->Refresh();
    }
    CTabMenuBase::MenuOpenStart();
}

void CSettingsMenu::MenuCloseStart() {
    ApplyAll();
    CTabMenuBase::MenuCloseStart();
    SetElementsActive(false);
}

void CSettingsMenu::SetElementsActive(bool state) {
    for (const auto& element : elements) {
        if (auto* language = dynamic_cast<CLanguageSettingsElement*>(element.Get())) {
            language->SetActive(state);
        }
    }
}

void CSettingsMenu::ApplyAll() {
    for (const auto& element : elements) {
        element->Apply(element == elements.back());
    }
}

void CSettingsMenu::CopyID() {
    const std::string& id = playerDataProfileManager->PlayerId();
    Clipboard::SetText(id);
    CUiSimpleTooltip::Shared().ShowLocalized("SettingsMenu.Main.CopyIdTooltip", RichText::Escape(id));
}

} // namespace tramvik
