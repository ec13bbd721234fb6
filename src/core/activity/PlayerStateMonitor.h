#pragma once

#include "platform/base/Ref.h"

namespace tramvik {

class CAdsManagerFacade;
class CCameraEffectController;
class CMainMenu;

/// Tells whether an automatic pop-up would interrupt anything.
class CPlayerStateMonitor final : public Trackable {
public:
    void Construct(CAdsManagerFacade& ads, CCameraEffectController& cameraEffects, CMainMenu& menu);

    bool IsPlayerFree() const;

private:
    Ref<CAdsManagerFacade> adsManager;
    Ref<CCameraEffectController> cameraEffectController;
    Ref<CMainMenu> mainMenu;
};

} // namespace tramvik
