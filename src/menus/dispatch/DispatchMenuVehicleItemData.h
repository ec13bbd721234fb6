#pragma once

#include "platform/tween/Tween.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class CDispatchMenuBaseBase;
class CDispatchMenuPoolHandler;
class CDispatchMenuVehicleItem;
class CPlayerDataVehicleDecorator;
class IUiSimplePoolObject;
struct CConfigStaticVehicleItem;

/// One entry of a dispatch menu's row. It is lent a card while it is in sight.
class CDispatchMenuVehicleItemData final : public CUiSimplePooledScrollRectData,
                                           public Trackable,
                                           public std::enable_shared_from_this<CDispatchMenuVehicleItemData> {
public:
    CDispatchMenuVehicleItemData(const CConfigStaticVehicleItem& row, CDispatchMenuPoolHandler& list,
                                 CDispatchMenuBaseBase& menu);

    void Set(IUiSimplePoolObject* view) override;
    bool ShouldBeVisible(Vec3 min, Vec3 max) const override;

    EVehicleId VehicleId() const;
    /// `None` for a vehicle that the player does not own.
    EVehicleState VehicleState() const;
    CDispatchMenuVehicleItem* Card() const;

    /// Shows the new values on its card.
    void UpdateData(EMaterialId material, const std::string& contractId, std::int64_t travelTime,
                    std::shared_ptr<CPlayerDataVehicleDecorator> vehicle, bool isRelevant);
    /// An entry whose state has just changed jumps there once its card has shrunk away.
    void MoveTo(Vec3 target, bool animate);
    bool IsMoving() const { return move.IsActive(); }
    void ReturnAfterFade();

    EMaterialId Material = EMaterialId::None;
    /// Empty when material is fetched.
    std::string ContractId;
    std::int64_t TravelTime = 0;
    /// Its card grows in instead of just showing the new state.
    bool DoStateSpecificAnimation = false;
    /// The vehicle can be sent on this task, or is on it.
    bool IsRelevant = false;
    /// Null for a vehicle that the player does not own.
    std::shared_ptr<CPlayerDataVehicleDecorator> VehicleDecorator;
    const CConfigStaticVehicleItem& VehicleSeverData;
    const Ref<CDispatchMenuPoolHandler> DispatchMenuPoolHandler;
    const Ref<CDispatchMenuBaseBase> ParentMenu;

private:
    Tween move;
    Tween delayedPositionUpdate;
    bool isPlaced = false;
};

} // namespace tramvik
