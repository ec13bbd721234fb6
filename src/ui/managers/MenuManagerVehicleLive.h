/*
 * Declares a menu manager that offers only a way back: it holds a button made in Build and the
 * mode manager that a click is passed on to.
 */
#pragma once

#include "engine/menus/MenuManagerBase.h"
#include "platform/di/Lifecycles.h"

namespace tramvik {

class Button;
class CGameModeManager;

/// The way back from a vehicle's close-up.
class CMenuManagerVehicleLive final : public CMenuManagerBase, public Disposable {
public:
    static CMenuManagerVehicleLive& Build(GameObject& root);

    void Construct(CGameModeManager& modes);
    void Init() override;
    void Dispose() override;

private:
    void BackToPreviousScene();

    Ref<Button> goBackToCity;
    Ref<CGameModeManager> gameModeManager;
};

} // namespace tramvik
