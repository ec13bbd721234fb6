#include "menus/contracts/WeekendEventVisuals.h"

#include "core/assets/Resources.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/ids/WeekendEventBonus.h"

namespace tramvik {

void CWeekendEventVisuals::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents) {
    miniEventManager = weekendEvents;
}

void CWeekendEventVisuals::SetActive() {
    for (const SBonusGraphics& bonus : bonuses) {
        for (const Ref<GameObject>& graphic : bonus.Graphics) {
            graphic->SetActive(miniEventManager->IsEventWithBoostActive(bonus.Id));
        }
    }
}

void CWeekendEventVisuals::SetEnableDiscardButtonCanvasGroup(bool state) {
    if (discardButtonCg) {
        discardButtonCg->SetShown(state);
    }
}

void CWeekendEventVisuals::SetText(std::string_view value) {
    if (text) {
        text->SetText(value);
    }
}

CWeekendEventColorBasedText::CWeekendEventColorBasedText(Label& shown, EWeekendEventBonus id,
                                                         CPlayerDataWeekendMiniEventManager& weekendEvents)
    : text(shown), bonus(id), miniEventManager(weekendEvents) {}

bool CWeekendEventColorBasedText::TrySetDuration() const {
    const auto seconds =
        bonus == EWeekendEventBonus::FasterMailDelivery ? miniEventManager->GetEventBonus<int>(bonus) : std::nullopt;
    if (seconds) {
        text->SetText(CKalvexTimeSpanTramvik::GetDurationNoTrailingZeros(*seconds));
    }
    return seconds.has_value();
}

bool CWeekendEventColorBasedText::TrySetColor() const {
    const bool isActive = miniEventManager->IsEventWithBoostActive(bonus);
    if (isActive) {
        text->SetColor(CResources::Instance().ConfigColors.WeekendMiniEventValue);
    }
    return isActive;
}

} // namespace tramvik
