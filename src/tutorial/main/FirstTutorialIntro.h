#pragma once

#include "core/input/InputLock.h"
#include "platform/scene/Component.h"
#include "platform/scene/Geometry.h"

#include <vector>

namespace tramvik {

class CCameraEffectController;
class CGameModeControllerWorld;
class CMainMenu;
class CMenuManagerGlobal;
class CTutorialPlayedBeforeButtonController;
class ClipPlayer;

/// The flight over the coast and the town with which a new player's game begins.
class CFirstTutorialIntro final : public Component {
public:
    static CFirstTutorialIntro& Build(GameObject& root);

    void Construct(CGameModeControllerWorld& world, CMainMenu& menu, CMenuManagerGlobal& globalMenus,
                   CCameraEffectController& cameraEffects, CTutorialPlayedBeforeButtonController& playedBefore);
    /// Holds the whole screen until the camera has arrived over the first site.
    Routine Play();

private:
    struct SViewpoint {
        Vec3 eye;
        Vec3 target;
    };

    static std::vector<SViewpoint> PlanFlight();
    /// Puts the camera at this share of the way.
    void FlyTo(float share);

    std::vector<SViewpoint> flight;
    Ref<ClipPlayer> anim;
    Ref<Transform> animateCamPointHolder;
    Ref<CGameModeControllerWorld> gameModeControllerWorld;
    Ref<CMainMenu> mainMenu;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CCameraEffectController> cameraEffectController;
    Ref<CTutorialPlayedBeforeButtonController> playedBeforeButtonController;
};

} // namespace tramvik
