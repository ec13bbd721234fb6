/*
 * Shows the hyperloop's state and counts down to its expiry time. UpdateData picks the look for
 * the state, stores the expiry and fades the time panel in or out; UpdateElement then rewrites the
 * text when the number of remaining seconds changes, and fades the panel out once none are left.
 * Both share expirationTime, where 0 means there is nothing to count.
 */
#include "city/tags/UiNameTagHyperloop.h"

#include "art/theme/Theme.h"
#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/tags/UiNameTagText.h"

namespace tramvik {

void CUiNameTagHyperloop::OnLanguageChanged() {
    SetNameTagText(Tr("Generic.Hyperloop"));
}

void CUiNameTagHyperloop::OnNameTagSpawned(const CNameTagDataBase& data) {
    OnLanguageChanged();
    CUiNameTagBaseText::OnNameTagSpawned(data);
}

void CUiNameTagHyperloop::UpdateData(const CNameTagDataBase& data) {
    if (const auto* hyperloop = data.As<CNameTagDataHyperloop>()) {
        for (const auto& [state, look] : states) {
            look->SetActive(state == hyperloop->State);
        }
        // An expiry that has already passed counts as none, so the panel isn't faded in for it.
        expirationTime = hyperloop->ExpirationTime > CBaseGameShortcut::EpochTime() ? hyperloop->ExpirationTime : 0;
        // ShowTimePanel blanks the text, so the remembered seconds are dropped with it. With 90
        // seconds left before and after an update, the text would otherwise stay blank until 89.
        requiredTime = 0;
        ShowTimePanel(expirationTime != 0);
        const bool isWaitReduced = hyperloop->WeekendEventBonus == EWeekendEventBonus::ReducedHyperloop;
        // The panel is dark.
        const Color reduced = theme::Lighter(CResources::Instance().ConfigColors.WeekendMiniEventValue.color, 0.5f);
        timeText->SetTextColor(isWaitReduced ? reduced : theme::White);
        bonusLabel->SetActive(hyperloop->State == ENameTagHyperLoopState::Package &&
                              Facade().Hyperloop->CurrentRewardContainsBonusCurrency());
    }
    CUiNameTagBaseText::UpdateData(data);
}

void CUiNameTagHyperloop::UpdateElement() {
    CUiNameTagBaseText::UpdateElement();
    if (expirationTime == 0) {
        return;
    }
    const std::int64_t seconds = expirationTime - CBaseGameShortcut::EpochTime();
    if (seconds <= 0) {
        // Clearing the expiry makes later calls return early, so the fade-out starts just once.
        expirationTime = 0;
        ShowTimePanel(false);
    } else if (std::exchange(requiredTime, seconds) != seconds) {
        timeText->SetText(CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(seconds));
    }
}

void CUiNameTagHyperloop::ShowTimePanel(bool state) {
    timeTween.Kill();
    timeText->SetText("");
    timeTween = tweens::Fade(*timeCanvasGroup, state ? 1 : 0, 0.4f);
}

void CUiNameTagHyperloop::OnNameTagReleased() {
    CUiNameTagBaseText::OnNameTagReleased();
    // A fade still running would go on changing the alpha after it is set to 0 here.
    timeTween.Kill();
    timeCanvasGroup->SetAlpha(0);
}

void CUiNameTagHyperloop::OnButtonClick() {
    PlaySound(EAudioSound::ButtonDefault);
    CityTags().MenuManagerCity->OpenHyperloopMenu();
}

} // namespace tramvik
