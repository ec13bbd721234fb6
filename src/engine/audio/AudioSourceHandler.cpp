/*
 * Takes the listeners off the event before calling them, so each is called for one stop only.
 */
#include "engine/audio/AudioSourceHandler.h"

#include "platform/base/Log.h"

namespace tramvik {

void IAudioSourceHandler::RaiseStoppedPlaying() {
    const auto listeners = std::exchange(OnStoppedPlaying, CEvent<IAudioSourceHandler&>());
    RunGuarded([&] { listeners.Invoke(*this); });
}

} // namespace tramvik
