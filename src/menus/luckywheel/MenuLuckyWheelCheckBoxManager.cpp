/*
 * Shows how many of the day's spins are used, as a row of boxes with ticks. Init makes the boxes,
 * since their number comes from the menu, and from then on Refresh only switches ticks on and off.
 */
#include "menus/luckywheel/MenuLuckyWheelCheckBoxManager.h"

#include "art/kit/Kit.h"
#include "menus/luckywheel/MenuLuckyWheel.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"

namespace tramvik {

void CMenuLuckyWheelCheckBoxManager::Init(CMenuLuckyWheel& owner) {
    constexpr float BoxSize = 42;
    menu = owner;
    const kit::Node row(Object());
    // Counting from 1 is for the names; the ticks are indexed from 0. Boxes are appended, so a
    // second Init would lengthen the row.
    for (int i = 1; i <= menu->MaxDailySpins(); ++i) {
        const auto box = row.Box(Format("CheckBox_{0:00}", i), kit::Stretch::None).Size(BoxSize, BoxSize);
        box.Paint(theme::Track, theme::InsetCorner);
        const auto tick = box.Box("Tick").Fill().Paint(theme::Confirm, theme::InsetCorner);
        tick.Icon("Check", 32, Symbol::Check).At(anchor::Center);
        ticks.push_back(tick);
    }
    Refresh(0);
}

void CMenuLuckyWheelCheckBoxManager::ChangeState(ELuckyWheelState state) {
    if (state == ELuckyWheelState::Waiting || state == ELuckyWheelState::Starting) {
        Refresh(menu->ExecutedSpins());
    }
}

void CMenuLuckyWheelCheckBoxManager::Refresh(int spinCount) {
    // With a count of 2, ticks 0 and 1 are on and the rest are off.
    for (int i = 0; i < CountOf(ticks); ++i) {
        ticks[static_cast<size_t>(i)]->SetActive(i < spinCount);
    }
}

CMenuLuckyWheelCheckBoxManager& CMenuLuckyWheelCheckBoxManager::Build(GameObject& root) {
    kit::Node(root).Row(theme::GapSmall).Align(anchor::Center);
    return root.Add<CMenuLuckyWheelCheckBoxManager>();
}

} // namespace tramvik
