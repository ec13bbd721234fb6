#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CAdsManagerFacade;

/// Restarts the game once the player has been away for long. Disabled, it lets them be.
class CPlayerActivityChecker final : public Component, public Initializable, public Tickable {
public:
    static constexpr float MaxAllowedInactivityInSecs = 900;

    void Construct(CAdsManagerFacade& ads);
    void Initialize() override { UpdateCurrentActivityTime(); }
    void Tick() override;

    void UpdateCurrentActivityTime();

private:
    void OnAppPause(bool paused) override;
    void OnAppFocus(bool focused) override;

    void ValidateActivity();
    void Reload(const std::string& reason, bool showInactivityDialog);

    Ref<CAdsManagerFacade> adsManager;
    float lastActivityTime = 0;
    float lastAppFocusTime = 0;
};

} // namespace tramvik
