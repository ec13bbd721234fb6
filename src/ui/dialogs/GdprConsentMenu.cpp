#include "ui/dialogs/GdprConsentMenu.h"

#include "engine/localisation/Tr.h"
#include "platform/base/Log.h"
#include "services/outside/ServiceSettings.h"
#include "ui/widgets/texts/TextWithHyperlinks.h"

namespace tramvik {

void CGdprConsentMenu::MenuOpenStart() {
    const auto& settings = CServiceSettings::Instance();
    contentText->SetText(Tr("Menu.GdprConsent.Content", settings.PrivacyStatementUrl, settings.TermsOfServiceUrl));
    CMenuBase::MenuOpenStart();
}

void CGdprConsentMenu::Confirm() {
    RunGuarded(std::exchange(onConfirm, {}));
    QueuCloseThisMenu();
}

} // namespace tramvik
