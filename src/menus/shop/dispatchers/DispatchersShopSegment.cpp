#include "menus/shop/dispatchers/DispatchersShopSegment.h"

#include "engine/events/Follow.h"
#include "menus/shop/dispatchers/DispatcherShopItemBase.h"
#include "menus/shop/strip/ContinuousTabMenuLayout.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"

namespace tramvik {

void CDispatchersShopSegment::Construct(CPlayerDataDispatchersManager& dispatchers) {
    dispatchersManager = dispatchers;
}

void CDispatchersShopSegment::Init() {
    for (const Ref<CDispatcherShopItemBase>& item : items) {
        item->Init();
    }
}

void CDispatchersShopSegment::SetVisible() {
    SetActive(true);
    UpdateLayout(false);
}

void CDispatchersShopSegment::SetInvisible() {
    SetActive(false);
}

void CDispatchersShopSegment::SetActive(bool state) {
    isActive = state;
    Object().SetActive(state);
    for (const Ref<CDispatcherShopItemBase>& item : items) {
        item->SetActive(state);
    }
    Follow(state, Bind(&ParentLayout(), &CContinuousTabMenuLayout::AnimateUpdateSegments),
           dispatchersManager->OnChange);
}

void CDispatchersShopSegment::UpdateLayout(bool animate) {
    const bool shifts = WillLayoutShift();
    int count = 0;
    float next = 0;
    for (const Ref<CDispatcherShopItemBase>& item : items) {
        if (!item->SetVisible(animate, shifts)) {
            continue;
        }
        item->SetPlacement(count++, next, animate);
        if (isActive) {
            item->Set(animate);
        }
        next += item->GetWidth() + spacing;
    }
    SetWidth(next - spacing, animate);
}

bool CDispatchersShopSegment::WillLayoutShift() const {
    int place = 0;
    for (const Ref<CDispatcherShopItemBase>& item : items) {
        if (item->PositionIndex() != place) {
            return true;
        }
        place += item->ShouldBeVisible() ? 1 : 0;
    }
    return false;
}

void CDispatchersShopSegment::PulseDispatchers(std::span<const EDispatcher> dispatchers) {
    std::vector<int> pulsing;
    int shown = 0;
    for (const Ref<CDispatcherShopItemBase>& item : items) {
        shown += item->ShouldBeVisible() ? 1 : 0;
        if (item->DoPulseIfInCollection(dispatchers)) {
            pulsing.push_back(item->PositionIndex());
        }
    }
    if (pulsing.empty()) {
        return;
    }
    if (pulsing.front() == 0) {
        ScrollHere();
        return;
    }
    // A single tile comes to rest in the second place; the more there are, the further left the first one goes.
    const float tilesBefore = static_cast<float>(pulsing.front()) + static_cast<float>(CountOf(pulsing) - 4) / 3;
    ScrollHere(tilesBefore / static_cast<float>(shown));
}

} // namespace tramvik
