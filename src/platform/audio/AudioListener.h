#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

/// The ear that spatial sounds are heard from. Of several, the one enabled last counts; with none, spatial sounds are
/// silent and the others still play.
class AudioListener final : public Component {
public:
    static AudioListener* Current();

    /// Holds every sound where it is.
    static void SetPaused(bool paused);
    static bool IsPaused();

private:
    void OnEnable() override;
    void OnDisable() override;
};

} // namespace tramvik
