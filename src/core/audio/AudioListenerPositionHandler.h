#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class CCameraEffectController;
class CGameModeManager;

/// On the game camera. Over a map it hangs the listener above the point that is looked at, at the camera's height.
class CAudioListenerPositionHandler final : public Component {
public:
    void Construct(CGameModeManager& modes, CCameraEffectController& effects);

    Ref<Transform> listenerHolder;

private:
    void Update() override;

    Ref<CGameModeManager> gameModeManager;
    Ref<CCameraEffectController> cameraEffectController;
};

} // namespace tramvik
