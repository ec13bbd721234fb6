#pragma once

#include "core/input/InputLock.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CGameModeManager;
class CMainMenu;
class CMovement;
class CPlayerDataProgressManager;
class MeshRenderer;

/// The clouds that hide the town from a new player, until its tutorial starts.
class CCityFogController final : public Component {
public:
    static constexpr float RevealDuration = 4;

    void Construct(CPlayerDataProgressManager& progress, CGameModeManager& modes, CMovement& cameraMovement,
                   CMainMenu& menu);
    void Init();
    bool IsActive() const { return static_cast<bool>(clouds); }

private:
    void ProcessCityReveal();
    void SetRevealProgress(float share);
    void Release();

    Ref<MeshRenderer> clouds;
    Tween reveal;
    CInputLock inputLock{"FogController"};
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMovement> movement;
    Ref<CMainMenu> mainMenu;
};

} // namespace tramvik
