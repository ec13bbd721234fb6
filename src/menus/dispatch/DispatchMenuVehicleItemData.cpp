/*
 * Holds one vehicle's place and values in a pooled row, and keeps its card in step with them.
 * Values are stored here first and then pushed to the card if there is one, so an entry out of
 * sight shows them when it is next lent a card. Each use of Card() checks for null. The entry
 * passes itself on with shared_from_this, so it must be owned by a shared pointer.
 */
#include "menus/dispatch/DispatchMenuVehicleItemData.h"

#include "config/vehicles/ConfigStaticVehicle.h"
#include "menus/dispatch/DispatchMenuBase.h"
#include "menus/dispatch/DispatchMenuPoolHandler.h"
#include "menus/dispatch/DispatchMenuVehicleItem.h"
#include "platform/tween/Tweens.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

CDispatchMenuVehicleItemData::CDispatchMenuVehicleItemData(const CConfigStaticVehicleItem& row,
                                                           CDispatchMenuPoolHandler& list, CDispatchMenuBaseBase& menu)
    : VehicleSeverData(row), DispatchMenuPoolHandler(list), ParentMenu(menu) {}

void CDispatchMenuVehicleItemData::Set(IUiSimplePoolObject* view) {
    CUiSimplePooledScrollRectData::Set(view);
    if (Card()) {
        Card()->Set(shared_from_this());
    }
}

// Only x counts. With a width of 350, an entry at x 100 spans -75 to 275 and is visible for a
// range from 200 to 900, but not for one that starts at exactly 275.
bool CDispatchMenuVehicleItemData::ShouldBeVisible(Vec3 min, Vec3 max) const {
    constexpr float HalfWidth = CDispatchMenuPoolHandler::DefaultItemWidth / 2;
    return Position.x - HalfWidth < max.x && min.x < Position.x + HalfWidth;
}

EVehicleId CDispatchMenuVehicleItemData::VehicleId() const {
    return VehicleSeverData.VehicleId;
}

EVehicleState CDispatchMenuVehicleItemData::VehicleState() const {
    return VehicleDecorator ? VehicleDecorator->State : EVehicleState::None;
}

CDispatchMenuVehicleItem* CDispatchMenuVehicleItemData::Card() const {
    return dynamic_cast<CDispatchMenuVehicleItem*>(ActualObject.Get());
}

void CDispatchMenuVehicleItemData::UpdateData(EMaterialId material, const std::string& contractId,
                                              std::int64_t travelTime,
                                              std::shared_ptr<CPlayerDataVehicleDecorator> vehicle, bool isRelevant) {
    Material = material;
    ContractId = contractId;
    TravelTime = travelTime;
    VehicleDecorator = std::move(vehicle);
    IsRelevant = isRelevant;
    if (Card()) {
        Card()->Set(shared_from_this());
    }
}

// Stops any earlier move first, so two tweens never set the position at once. A slide takes half a
// second.
void CDispatchMenuVehicleItemData::MoveTo(Vec3 target, bool animate) {
    move.Kill();
    delayedPositionUpdate.Kill();
    // Marked as placed before the branches, so a first placement never slides in from the default
    // position, while later ones may.
    const bool isNew = !std::exchange(isPlaced, true);
    if (DoStateSpecificAnimation && Card()) {
        delayedPositionUpdate = tweens::DelayedCall(*this, 0.3f, Bind(this, [this, target] {
            DoStateSpecificAnimation = false;
            SetPosition(target);
        }));
    } else if (animate && !isNew && Position != target) {
        move = tweens::Value(*this, Position, target, 0.5f, Bind(this, [this](Vec3 step) { SetPosition(step); }));
    } else {
        DoStateSpecificAnimation = false;
        SetPosition(target);
    }
}

// Both tweens are stopped so that the entry stays put while its card fades. The callback holds a
// shared pointer, which keeps the entry alive until Destroy has run.
void CDispatchMenuVehicleItemData::ReturnAfterFade() {
    move.Kill();
    delayedPositionUpdate.Kill();
    if (CDispatchMenuVehicleItem* card = Card()) {
        card->OnDestroyAnimated(Bind(card, [self = shared_from_this()] { self->Destroy(); }));
    }
}

} // namespace tramvik
