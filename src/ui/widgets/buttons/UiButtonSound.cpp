/*
 * Plays the tab or the default sound as soon as the pointer goes down, not on the completed click.
 */
#include "ui/widgets/buttons/UiButtonSound.h"

#include "art/sounds/AudioSound.h"
#include "core/audio/AudioController.h"
#include "platform/canvas/events/PointerEvent.h"

namespace tramvik {

void CUiButtonSound::OnPointerDown(PointerEvent&) {
    PlaySound(useTabButtonSound ? EAudioSound::TabChange : EAudioSound::ButtonDefault);
}

} // namespace tramvik
