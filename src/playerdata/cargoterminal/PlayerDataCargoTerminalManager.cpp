#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"

#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/CargoTerminalSlotDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminal.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/facade/SendAndSync.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/logistics/CargoTerminalHits.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

CPlayerDataCargoTerminalManager::CPlayerDataCargoTerminalManager(std::shared_ptr<CPlayerDataCargoTerminal> part)
    : CPlayerDataManagerBase(std::move(part)),
      assignedVehicles(std::make_unique<CPlayerDataCargoTerminalAssignedVehicles>(*data)) {}

CPlayerDataCargoTerminalManager::~CPlayerDataCargoTerminalManager() = default;

void CPlayerDataCargoTerminalManager::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler) {
    facade = managers;
    modifiedDataHandler = handler;
}

void CPlayerDataCargoTerminalManager::Initialize() {
    Decorators = std::make_unique<CPlayerDataCargoTerminalMaterialDecorators>(data, *facade);
    std::vector<EMaterialId> rawMaterials;
    for (const CConfigStaticMaterialItem* material : CConfigStatic::Materials().GetAllMaterialsByRegion()) {
        if (material->Raw && material->Region <= facade->Progress->LastRegionSeen()) {
            rawMaterials.push_back(material->MaterialId);
        }
    }
    PrepareMaterials(rawMaterials);
    SeenMaterials = std::make_unique<CPlayerDataCargoTerminalSeenMaterials>(*facade);
}

void CPlayerDataCargoTerminalManager::Dispose() {
    if (SeenMaterials) {
        SeenMaterials->Dispose();
    }
}

void CPlayerDataCargoTerminalManager::PrepareMaterials(const std::vector<EMaterialId>& cargoMaterials) {
    for (const EMaterialId material : cargoMaterials) {
        Decorators->GetOrCreateDecorator(material);
    }
}

bool CPlayerDataCargoTerminalManager::IsUnlocked() const {
    return facade->Progress->HasReached(CConfigStaticCargoTerminal::UnlockLevel);
}

bool CPlayerDataCargoTerminalManager::IsMaterialClaimReady(EMaterialId material) const {
    return Decorators->GetOrCreateDecorator(material).IsClaimReady();
}

bool CPlayerDataCargoTerminalManager::IsVehicleAssignedToCargoMaterial(EVehicleId vehicle) const {
    return assignedVehicles->Contains(vehicle);
}

int CPlayerDataCargoTerminalManager::GetAssignedVehiclesCount() const {
    int count = 0;
    for (const auto& material : Decorators->GetDecorators()) {
        count += material->AssignedVehiclesCount();
    }
    return count;
}

int CPlayerDataCargoTerminalManager::GetAssignedVehiclesCountForMaterial(EMaterialId material) const {
    return Decorators->GetOrCreateDecorator(material).AssignedVehiclesCount();
}

EVehicleId CPlayerDataCargoTerminalManager::GetInSlotVehicle(SCargoMaterialSlot slot) const {
    const bool exists = slot.SlotIndex < Decorators->GetOrCreateDecorator(slot.MaterialId).SlotsCount();
    return exists ? GetInSlotDecorator(slot).VehicleId() : EVehicleId::None;
}

CCargoTerminalSlotDecorator& CPlayerDataCargoTerminalManager::GetInSlotDecorator(SCargoMaterialSlot slot) const {
    return *Decorators->GetOrCreateDecorator(slot.MaterialId).GetSlot(slot.SlotIndex);
}

SCurrency CPlayerDataCargoTerminalManager::GetSlotUnlockPriceFromServerData(SCargoMaterialSlot slot) const {
    return GetInSlotDecorator(slot).UnlockPrice();
}

bool CPlayerDataCargoTerminalManager::HaveCurrencyToBuySlot(SCargoMaterialSlot slot) const {
    return facade->Currency->HaveCurrency(GetSlotUnlockPriceFromServerData(slot));
}

bool CPlayerDataCargoTerminalManager::CanAssignVehicle(SCargoMaterialSlot slot) const {
    const CCargoTerminalSlotDecorator& place = GetInSlotDecorator(slot);
    const auto vehicle = facade->Vehicles->GetVehicle(slot.VehicleId);
    if (place.IsVehicleAssigned()) {
        CDebug::LogError(Format("{0} is not parked: another vehicle stands in that slot", slot.VehicleId));
    } else if (!place.IsAvailable()) {
        CDebug::LogError(Format("{0} is not parked: the player has yet to buy slot {1} of {2}", slot.VehicleId,
                                slot.SlotIndex, slot.MaterialId));
    } else if (IsVehicleAssignedToCargoMaterial(slot.VehicleId)) {
        CDebug::LogError(Format("{0} is not parked: it stands in the cargo terminal already", slot.VehicleId));
    } else if (!vehicle->IsAvailable()) {
        CDebug::LogError(Format("A vehicle is not parked, since it is busy or broken: {0}", vehicle->Data->ToString()));
    } else {
        return true;
    }
    return false;
}

void CPlayerDataCargoTerminalManager::Park(SCargoMaterialSlot slot) {
    facade->Vehicles->GetVehicle(slot.VehicleId)->SetStateOnCargoTerminalVehicleProcessed(true);
    GetInSlotDecorator(slot).Data->SetVehicle(slot.VehicleId);
    assignedVehicles->TryAddAssignedVehicle(slot.VehicleId);
}

bool CPlayerDataCargoTerminalManager::HasRoomForWaitingLoad(EMaterialId material) const {
    return !HasWaitingLoad(material) ||
           facade->Materials->HaveSpaceForMaterial(Decorators->GetDecorator(material).MaterialAmountForClaim());
}

bool CPlayerDataCargoTerminalManager::HasWaitingLoad(EMaterialId material) const {
    return IsMaterialClaimReady(material) && GetAssignedVehiclesCountForMaterial(material) > 0;
}

void CPlayerDataCargoTerminalManager::CollectWaitingLoad(EMaterialId material) {
    if (HasWaitingLoad(material) && HasRoomForWaitingLoad(material)) {
        RequestClaimMaterial(material);
    }
}

void CPlayerDataCargoTerminalManager::RequestAssignVehicle(SCargoMaterialSlot slot) {
    if (!CanAssignVehicle(slot)) {
        return;
    }
    CollectWaitingLoad(slot.MaterialId);
    Park(slot);
    Decorators->GetDecorator(slot.MaterialId).Data->SetLastClaimTime(CBaseGameShortcut::EpochTime());

    const auto onAssigned = [this, slot](CHitAssignCargoVehicleResponse& response) {
        CAnalytics::CargoTerminalVehicleAssign(slot.MaterialId, slot.SlotIndex, slot.VehicleId);
        modifiedDataHandler->SyncData(response.ModifiedData);
    };
    CServerHitsExtensions::SendHit(CHitAssignCargoVehicleRequest(slot.VehicleId, slot.MaterialId, slot.SlotIndex),
                                   Bind(this, onAssigned));
}

void CPlayerDataCargoTerminalManager::AssignNewVehicleTutorialOnly() {
    const auto& gift = CConfigStaticCargoTerminal::TutorialVehicleOnly;
    if (!facade->Vehicles->ContainsVehicle(gift.Vehicle)) {
        facade->Vehicles->AddNewVehicleCargoTerminalTutorial(gift);
        Park({gift.CargoTerminalMaterialId, gift.Vehicle, gift.CargoTerminalSlotIndex});
    }
}

void CPlayerDataCargoTerminalManager::RequestUnassignVehicle(SCargoMaterialSlot slot, RectTransform* particlesSource) {
    const EVehicleId vehicle = GetInSlotVehicle(slot);
    if (vehicle == EVehicleId::None) {
        CDebug::LogError(Format("No vehicle leaves slot {1} of {0}, which is empty", slot.MaterialId, slot.SlotIndex));
        return;
    }
    const SCurrency price = CConfigStatic::CargoTerminal().UnAssignVehiclePrice;
    if (!facade->Currency->HaveCurrency(price)) {
        CDebug::LogError(Format("The vehicle stays in its slot: the player cannot pay {0}", price));
        return;
    }
    CollectWaitingLoad(slot.MaterialId);
    facade->Currency->SpendCurrency(price, particlesSource);
    facade->Vehicles->GetVehicle(vehicle)->SetStateOnCargoTerminalVehicleProcessed(false);
    GetInSlotDecorator(slot).Data->SetVehicle(EVehicleId::None);
    assignedVehicles->RemoveAssignedVehicle(vehicle);

    const auto onUnassigned = [this, slot, vehicle](CHitAssignCargoVehicleResponse& response) {
        CAnalytics::CargoTerminalVehicleUnassign(slot.MaterialId, slot.SlotIndex, vehicle);
        modifiedDataHandler->SyncData(response.ModifiedData);
    };
    CServerHitsExtensions::SendHit(CHitAssignCargoVehicleRequest(EVehicleId::None, slot.MaterialId, slot.SlotIndex),
                                   Bind(this, onUnassigned));
}

void CPlayerDataCargoTerminalManager::RequestBuyCargoSlot(SCargoMaterialSlot slot, RectTransform* buyButtonTransform) {
    const SCurrency price = GetSlotUnlockPriceFromServerData(slot);
    if (!facade->Currency->HaveCurrency(price)) {
        CDebug::LogError(Format("The slot is not bought: the player cannot pay {0}", price));
        return;
    }
    GetInSlotDecorator(slot).Data->SetSlotAvailable();
    facade->Currency->SpendCurrency(price, buyButtonTransform);

    const auto onBought = [this, slot](CHitBuyCargoSlotResponse& response) {
        CAnalytics::CargoTerminalUnlockSlot(slot.MaterialId, slot.SlotIndex);
        modifiedDataHandler->SyncData(response.ModifiedData);
    };
    CServerHitsExtensions::SendHit(CHitBuyCargoSlotRequest(slot.MaterialId, slot.SlotIndex), Bind(this, onBought));
}

void CPlayerDataCargoTerminalManager::RequestClaimMaterial(EMaterialId material, RectTransform* particlesSource) {
    CCargoTerminalMaterialDecorator& row = Decorators->GetOrCreateDecorator(material);
    if (!row.IsClaimReady()) {
        CDebug::LogError(
            Format("{0} stays in the cargo terminal: it can be claimed at {1}", material, row.NextClaimTime()));
        return;
    }
    const int amount = row.MaterialAmountForClaim();
    if (!facade->Materials->HaveSpaceForMaterial(amount)) {
        CDebug::LogError(
            Format("{0} stays in the cargo terminal: the warehouse has no room for {1}", material, amount));
        return;
    }
    facade->Materials->AddMaterial(material, amount, particlesSource);
    row.Data->SetLastClaimTime(CBaseGameShortcut::EpochTime());
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::CollectCargoTerminalMaterial, 1);

    const auto onClaimed = [this, material, amount,
                            vehicles = row.AssignedVehiclesCount()](CHitClaimCargoMaterialResponse& response) {
        modifiedDataHandler->SyncData(response.ModifiedData);
        CAnalytics::CargoTerminalCollect(material, amount, vehicles);
    };
    CServerHitsExtensions::SendHit(CHitClaimCargoMaterialRequest(material), Bind(this, onClaimed));
}

void CPlayerDataCargoTerminalManager::RequestMaterialSpeedup(EMaterialId material, RectTransform* particlesSource) {
    CCargoTerminalMaterialDecorator& row = Decorators->GetOrCreateDecorator(material);
    const SCurrency price = row.SpeedupPrice();
    if (!facade->Currency->HaveCurrency(price)) {
        CDebug::LogError(Format("The cargo is not sped up: the player cannot pay {0}", price));
        return;
    }
    facade->Currency->SpendCurrency(price, particlesSource);
    row.Data->ResetLastClaimTime();
    SendAndSync(*modifiedDataHandler, CHitSpeedupCargoMaterialRequest(material));
}

} // namespace tramvik
