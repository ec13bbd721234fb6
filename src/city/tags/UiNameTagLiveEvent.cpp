/*
 * Names the live event and counts down to its start, then to its end. Spawning sets the icon and
 * name; after that UpdateElement asks CountdownText for new text whenever the clock's second
 * differs from shownTime, and the times are read afresh from the events manager at each rewrite.
 */
#include "city/tags/UiNameTagLiveEvent.h"

#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/Image.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/tags/UiNameTagText.h"

namespace tramvik {

void CUiNameTagLiveEvent::OnNameTagSpawned(const CNameTagDataBase& data) {
    // Without an active event the icon is left as it was.
    if (Facade().LiveEvents->IsEventActive()) {
        icon->SetSprite(CResources::Instance().LiveEvents[Facade().LiveEvents->ActiveLiveEvent()].NameTagIcon());
    }
    OnLanguageChanged();
    CUiNameTagBaseText::OnNameTagSpawned(data);
}

void CUiNameTagLiveEvent::OnLanguageChanged() {
    if (Facade().LiveEvents->IsEventActive()) {
        SetNameTagText(NameOf(Facade().LiveEvents->ActiveLiveEvent()));
    }
    // Forces a rewrite at the next UpdateElement, so the countdown changes language even within
    // the same second.
    shownTime = 0;
}

void CUiNameTagLiveEvent::UpdateElement() {
    CUiNameTagBaseText::UpdateElement();
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    if (std::exchange(shownTime, now) != now) {
        timeText->SetText(CountdownText(now));
    }
}

std::string CUiNameTagLiveEvent::CountdownText(std::int64_t now) const {
    const auto until = [now](std::int64_t time) {
        return CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(time - now);
    };
    const CPlayerDataLiveEventsManager& events = *Facade().LiveEvents;
    // With unlock at 1000 and lock at 5000, time 900 gives 100 seconds to the start, 1000 gives
    // 4000 to the end, and 5000 gives the finished text.
    if (events.EventUnlockTime() > now) {
        return Tr("LiveEvent.Button.StartsIn") + "\n" + until(events.EventUnlockTime());
    }
    return events.EventLockTime() > now ? until(events.EventLockTime()) : Tr("General.Finished");
}

void CUiNameTagLiveEvent::OnButtonClick() {
    PlaySound(EAudioSound::ButtonDefault);
    CityTags().MenuManagerGlobal->OpenLiveEventMenu(true);
}

} // namespace tramvik
