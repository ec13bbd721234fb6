/*
 * Keeps the spin button in step with the wheel's state. Each time the menu starts waiting, the
 * button picks its look from the spins used so far, and once none are left a routine counts down
 * to the next day.
 */
#include "menus/luckywheel/MenuLuckyWheelSpinButton.h"

#include "art/kit/Kit.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "engine/tweens/Tweener.h"
#include "menus/luckywheel/MenuLuckyWheel.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "protocol/values/ServerData.h"

namespace tramvik {

void CMenuLuckyWheelSpinButton::Init(CMenuLuckyWheel& owner) {
    menu = owner;
}

void CMenuLuckyWheelSpinButton::ChangeState(ELuckyWheelState state) {
    using enum EMenuLuckyWheelButtonState;
    if (state == ELuckyWheelState::Waiting) {
        const bool isDepleted = menu->ExecutedSpins() == menu->MaxDailySpins();
        // Stopped first, so that waiting again never leaves two routines writing to the label.
        countdown.Stop();
        if (isDepleted) {
            countdown = StartRoutine(WaitCounter());
        }
        // With three spins a day, 0 used gives Free, 1 and 2 give Ad, and 3 gives Depleted.
        SetButtonState(isDepleted ? Depleted : menu->ExecutedSpins() < 1 ? Free : Ad);
        SetTweenState(!isDepleted);
    } else if (state == ELuckyWheelState::None || state == ELuckyWheelState::Starting) {
        SetTweenState(false);
    }
}

void CMenuLuckyWheelSpinButton::Release() {
    countdown.Stop();
    SetTweenState(false);
}

void CMenuLuckyWheelSpinButton::SetButtonState(EMenuLuckyWheelButtonState state) {
    using enum EMenuLuckyWheelButtonState;
    for (const auto& [id, look] : looks) {
        look->SetActive(id == state);
    }
    // Only a spin in the Ad state asks for deliberate taps.
    face->Object().Get<DeliberateTaps>().SetEnabled(state == Ad);
    face->SetRole(state == Depleted ? kit::Role::Unavailable : state == Ad ? kit::Role::Special : kit::Role::Confirm);
}

void CMenuLuckyWheelSpinButton::SetTweenState(bool isPulsing) {
    if (isPulsing) {
        tweener->Tween();
    } else {
        tweener->Stop();
    }
}

Routine CMenuLuckyWheelSpinButton::WaitCounter() {
    const CServerTime& clock = *CServerHits::Current().ServerTime;
    std::int64_t refresh = clock.DayRefreshTime;
    // The stored refresh may have passed already, and then the next one is a day later.
    if (refresh < clock.EpochTime) {
        refresh += CServerData::SecondsPerDay;
    }
    while (clock.EpochTime < refresh) {
        // Worked out from the server's clock on each pass, so waits that run long do not add up to
        // an error.
        const SKalvexTimeSpan left(refresh - clock.EpochTime, SKalvexTimeSpan::DefaultFormat());
        luckyWheelRefreshText->SetText(Tr("LuckyWheel.NextSpins", left.GetTime()));
        co_await WaitRealSeconds(1);
    }
}

} // namespace tramvik
