/*
 * Ties the engine's audio clip configuration to the EAudioSound ids.
 */
#pragma once

#include "art/sounds/AudioSound.h"
#include "engine/audio/ConfigAudioClipBase.h"

namespace tramvik {

struct CConfigAudioClip final : CConfigAudioClipBase<EAudioSound> {};

} // namespace tramvik
