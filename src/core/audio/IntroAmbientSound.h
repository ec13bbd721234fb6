#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class CGameModeManager;
class IAudioSourceHandler;

/// Greets the player with the sound of the city or the world when the loading screen has gone.
class CIntroAmbientSound final : public Component {
public:
    void Construct(CGameModeManager& modes);

private:
    void Start() override;
    void OnLoadingStart();
    void OnLoadingDone();
    void StopSound();

    Ref<CGameModeManager> gameModeManager;
    Ref<IAudioSourceHandler> introGameModeSound;
};

} // namespace tramvik
