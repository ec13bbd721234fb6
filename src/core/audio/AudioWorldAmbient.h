#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class CCameraController;
class CGameModeManager;
class IAudioSourceHandler;

/// The sound of the countryside, which grows as the camera comes down.
class CAudioWorldAmbient final : public Component {
public:
    void Init(CCameraController& camera, CGameModeManager& modes);

private:
    void OnLoadingStart();
    void OnLoadingDone();

    Ref<CCameraController> cameraController;
    Ref<CGameModeManager> gameModeManager;
    Ref<IAudioSourceHandler> worldAmbientHandler;
};

} // namespace tramvik
