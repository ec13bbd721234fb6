#include "ui/hud/tray/TrayIconLuckyWheel.h"

#include "config/daily/ConfigStaticLuckyWheel.h"
#include "engine/math/Math.h"
#include "platform/scene/Time.h"
#include "platform/tween/EndlessTweens.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheelManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

void CTrayIconLuckyWheel::Construct(CMenuManagerGlobal& globalMenus, CMainMenu& menu,
                                    CPlayerDataLuckyWheelManager& luckyWheel, CPlayerDataProgressManager& progress) {
    menuManager = globalMenus;
    mainMenu = menu;
    luckyWheelManager = luckyWheel;
    progressManager = progress;
}

void CTrayIconLuckyWheel::Init() {
    CTrayIconBase::Init();
    luckyWheelManager->OnExecutedSpinsChange += Bind(this, &CTrayIconLuckyWheel::Refresh);
    luckyWheelManager->OnLuckyWheelGenerated += Bind(this, &CTrayIconLuckyWheel::Refresh);
    progressManager->OnLevelChanged += Bind(this, &CTrayIconLuckyWheel::Refresh);
}

bool CTrayIconLuckyWheel::ShouldBeVisible() const {
    return CMenuRegistration::Exists(EGlobalMenuId::LuckyWheel) && !luckyWheelManager->AllDailySpinsExecuted() &&
           progressManager->HasReached(CConfigStaticLuckyWheel::UnlockLevel);
}

int CTrayIconLuckyWheel::MarkerValue() const {
    return ShouldBeVisible() ? luckyWheelManager->MaxDailySpins() - luckyWheelManager->ExecutedSpins() : 0;
}

void CTrayIconLuckyWheel::Refresh() {
    CTrayIconBase::Refresh();
    const EUiMarkerType type = luckyWheelManager->ExecutedSpins() == 0 ? EUiMarkerType::Critical : EUiMarkerType::Info;
    marker.Recycle();
    marker.Set(*mainMenu->MarkerManager, Bind(this, &CTrayIconLuckyWheel::MarkerValue), type,
               EUiMarkerTextType::Number);
    SetState(EWheelState::Waiting);
}

void CTrayIconLuckyWheel::SetState(EWheelState newState) {
    state = newState;
    stateTime = 0;
}

void CTrayIconLuckyWheel::FixedUpdate() {
    if (tweens::IsResting(Object())) {
        return;
    }
    stateTime += Time::FixedDelta;
    if (state == EWheelState::Waiting) {
        if (const float angle = arrowRoot->LocalEulerAngles().z; std::min(angle, 360 - angle) > 0.2f) {
            arrowRoot->SetLocalEulerAngles({0, 0, CMath::LerpAngle(angle, 0, Time::FixedDelta)});
        }
        if (stateTime > waitingDuration) {
            SetState(EWheelState::Rotating);
        }
    } else if (state == EWheelState::Rotating) {
        const float t = CMath::Clamp01(stateTime / rotationDuration);
        wheelRoot->Rotate({0, 0, -wheelSpeed * rotationCurve.Evaluate(t)});
        arrowRoot->Rotate({0, 0, (1 - t) * std::sin(3 * Time::SinceLoad()) * 0.8f});
        if (t >= 1) {
            SetState(EWheelState::Waiting);
        }
    }
}

void CTrayIconLuckyWheel::OnButtonClick() {
    menuManager->OpenLuckyWheel();
}

} // namespace tramvik
