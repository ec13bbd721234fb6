#pragma once

#include "platform/animation/Curve.h"
#include "ui/hud/tray/TrayIconBase.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataLuckyWheelManager;
class CPlayerDataProgressManager;

/// A little wheel that spins now and then, with the spins that are left today.
class CTrayIconLuckyWheel final : public CTrayIconBase {
public:
    static CTrayIconLuckyWheel& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus, CMainMenu& menu, CPlayerDataLuckyWheelManager& luckyWheel,
                   CPlayerDataProgressManager& progress);
    void Init() override;
    void Refresh() override;
    void SetActive(bool active) override { SetEnabled(active); }
    bool ShouldBeVisible() const override;

private:
    enum class EWheelState { None, Waiting, Rotating };

    void FixedUpdate() override;
    void OnButtonClick() override;
    int MarkerValue() const;
    void SetState(EWheelState newState);

    Ref<Transform> wheelRoot;
    Ref<Transform> arrowRoot;
    CUiMarkerWrapper marker;
    Curve rotationCurve{{0, 0}, {0.15f, 1}, {1, 0}};
    float waitingDuration = 5;
    float rotationDuration = 3;
    /// Degrees in a fixed step.
    float wheelSpeed = 12;

    Ref<CMenuManagerGlobal> menuManager;
    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataLuckyWheelManager> luckyWheelManager;
    Ref<CPlayerDataProgressManager> progressManager;
    EWheelState state = EWheelState::None;
    float stateTime = 0;
};

} // namespace tramvik
