/*
 * Settles whether ads may be personalised. Ask answers at once if the consent status already
 * allows it; otherwise it updates the status and shows the form only if consent is then required.
 * Each path ends in one call of onAnswer.
 */
#include "services/ads/AdConsent.h"

#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "services/outside/AdServices.h"
#include "services/outside/Outside.h"

namespace tramvik {

namespace {

bool IsConsentGiven(EConsentStatus status) {
    return status == EConsentStatus::NotRequired || status == EConsentStatus::Obtained;
}

bool LogConsentError(const std::optional<SConsentError>& error) {
    if (error) {
        CDebug::LogError(Format("The consent to ads could not be asked for: {0} {1}", error->Code, error->Message));
    }
    return error.has_value();
}

void ShowConsentForm(IConsentService& service, const Action<bool>& onAnswer) {
    service.ShowFormIfRequired(Unowned([&service, onAnswer](const std::optional<SConsentError>& error) {
        // Only Obtained counts here, since the form was shown because consent was required.
        onAnswer(!LogConsentError(error) && service.Status() == EConsentStatus::Obtained);
    }));
}

} // namespace

void CAdConsent::Ask(Action<bool> onAnswer) {
    IConsentService& service = *Outside().consent;
    if (IsConsentGiven(service.Status())) {
        onAnswer(true);
        return;
    }
    // The status is read again inside the callback, as the update may have changed it.
    service.Update(false, Unowned([&service, onAnswer](const std::optional<SConsentError>& error) {
                       if (LogConsentError(error)) {
                           onAnswer(false);
                       } else if (service.Status() == EConsentStatus::Required) {
                           ShowConsentForm(service, onAnswer);
                       } else {
                           // NotRequired and Obtained mean yes; a status that is still undecided
                           // means no.
                           onAnswer(IsConsentGiven(service.Status()));
                       }
                   }));
}

} // namespace tramvik
