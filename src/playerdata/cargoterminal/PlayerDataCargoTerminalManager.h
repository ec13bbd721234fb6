#pragma once

#include "playerdata/cargoterminal/CargoMaterialSlot.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalMaterialDecorators.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalSeenMaterials.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "protocol/values/CurrencyAmount.h"
#include <memory>
#include <vector>

namespace tramvik {

class CCargoTerminalSlotDecorator;
class CModifiedDataHandler;
class CPlayerDataCargoTerminalAssignedVehicles;
class RectTransform;

/// The cargo terminal, where parked vehicles bring in raw material by themselves. Refusals are logged.
class CPlayerDataCargoTerminalManager final : public CPlayerDataManagerBase<CPlayerDataCargoTerminal>,
                                              public Disposable {
public:
    explicit CPlayerDataCargoTerminalManager(std::shared_ptr<CPlayerDataCargoTerminal> part);
    ~CPlayerDataCargoTerminalManager() override;

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler);
    void Initialize() override;
    void Dispose() override;
    void PrepareMaterials(const std::vector<EMaterialId>& cargoMaterials);

    bool IsUnlocked() const;
    bool IsMaterialClaimReady(EMaterialId material) const;
    bool IsVehicleAssignedToCargoMaterial(EVehicleId vehicle) const;
    int GetAssignedVehiclesCount() const;
    int GetAssignedVehiclesCountForMaterial(EMaterialId material) const;
    EVehicleId GetInSlotVehicle(SCargoMaterialSlot slot) const;
    CCargoTerminalSlotDecorator& GetInSlotDecorator(SCargoMaterialSlot slot) const;
    SCurrency GetSlotUnlockPriceFromServerData(SCargoMaterialSlot slot) const;
    bool HaveCurrencyToBuySlot(SCargoMaterialSlot slot) const;

    /// False when a load stands ready that the warehouse cannot take.
    bool HasRoomForWaitingLoad(EMaterialId material) const;
    /// Restarts the material's cooldown. As when a vehicle is taken back, a load that stands ready is collected first.
    void RequestAssignVehicle(SCargoMaterialSlot slot);
    void RequestUnassignVehicle(SCargoMaterialSlot slot, RectTransform* particlesSource = nullptr);
    void RequestBuyCargoSlot(SCargoMaterialSlot slot, RectTransform* buyButtonTransform = nullptr);
    void RequestClaimMaterial(EMaterialId material, RectTransform* particlesSource = nullptr);
    void RequestMaterialSpeedup(EMaterialId material, RectTransform* particlesSource = nullptr);
    /// The server does the same when it hears of the lesson.
    void AssignNewVehicleTutorialOnly();

    std::unique_ptr<CPlayerDataCargoTerminalMaterialDecorators> Decorators;
    std::unique_ptr<CPlayerDataCargoTerminalSeenMaterials> SeenMaterials;

private:
    bool CanAssignVehicle(SCargoMaterialSlot slot) const;
    bool HasWaitingLoad(EMaterialId material) const;
    void CollectWaitingLoad(EMaterialId material);
    void Park(SCargoMaterialSlot slot);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    std::unique_ptr<CPlayerDataCargoTerminalAssignedVehicles> assignedVehicles;
};

} // namespace tramvik
