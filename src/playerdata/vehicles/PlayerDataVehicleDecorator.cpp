#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "engine/math/Math.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"

namespace tramvik {

namespace {
constexpr int WearDecimals = 4;
}

CPlayerDataVehicleDecorator::CPlayerDataVehicleDecorator(Ref<CPlayerDataVehiclesManager> manager,
                                                         std::shared_ptr<CVehicleItem> data, EVehicleState state)
    : Data(std::move(data)), AssignedDispatcher(CPlayerDataDispatcherDecorator::EmptyDispatcher()), State(state),
      vehiclesManager(std::move(manager)) {
    InitEvolutionState();
}

const CConfigStaticVehicleItem& CPlayerDataVehicleDecorator::StaticVehicleCfg() const {
    return CConfigStatic::Vehicles().RequireVehicle(Data->Id);
}

ERegion CPlayerDataVehicleDecorator::VehicleRegion() const {
    const CConfigStaticVehicleItem& row = StaticVehicleCfg();
    return row.IsPremium ? Data->OverrideRegion : row.Region;
}

bool CPlayerDataVehicleDecorator::IsAvailable() const {
    return CanDispatchVehiclesOfThisType && !IsBroken() &&
           AssignedDispatcher == CPlayerDataDispatcherDecorator::EmptyDispatcher();
}

int CPlayerDataVehicleDecorator::GetMaxCapacityFromStaticData(bool includeTotalEvolveBonus) const {
    const int bonus = includeTotalEvolveBonus ? CConfigStatic::VehicleEvolution().GetCapacityBonusTotal() : 0;
    return CConfigStatic::Vehicles().GetMaxCapacity(Data->Id) + bonus;
}

void CPlayerDataVehicleDecorator::InitOnDispatcherIsAssigned(
    std::shared_ptr<CPlayerDataDispatcherDecorator> dispatcher) {
    SetAssignedDispatcher(std::move(dispatcher));
    if (State == EVehicleState::Free) {
        State = EVehicleState::InProgress;
    }
}

void CPlayerDataVehicleDecorator::SetAssignedDispatcher(std::shared_ptr<CPlayerDataDispatcherDecorator> dispatcher) {
    AssignedDispatcher = dispatcher ? std::move(dispatcher) : CPlayerDataDispatcherDecorator::EmptyDispatcher();
}

void CPlayerDataVehicleDecorator::SetAssignedDispatcherEmpty() {
    AssignedDispatcher = CPlayerDataDispatcherDecorator::EmptyDispatcher();
}

void CPlayerDataVehicleDecorator::SetStateOnCargoTerminalVehicleProcessed(bool assigned) {
    State = assigned ? EVehicleState::CargoTerminal : EVehicleState::Free;
}

void CPlayerDataVehicleDecorator::TryIncreaseUseCount(int playerLevel) {
    if (playerLevel >= CConfigStaticVehicleReliability::VehicleReliabilityUnlockLevel) {
        ++Data->UseCount.LocalValue;
    }
}

void CPlayerDataVehicleDecorator::TryUpdateVehicleReliability(int playerLevel, bool isGoingForMaterial,
                                                              EContractType contractType, EPlayerDataType dataType) {
    if (playerLevel < CConfigStaticVehicleReliability::VehicleReliabilityUnlockLevel) {
        return;
    }
    const double wear = CConfigStatic::VehicleReliability().GetReliabilityDecreaseAmountPerTrip(
        VehicleRegion(), isGoingForMaterial, contractType);
    const double worn =
        CConfigStatic::VehicleEvolution().GetDecreasedReliability(Data->Reliability.LocalValue, StarsCount(), wear);
    Data->Reliability.UpdateValue(worn, dataType);
}

double CPlayerDataVehicleDecorator::GetDurabilityDecreaseAmount(ERegion region, bool isGoingForMaterial,
                                                                EContractType contractType) const {
    const double wear = CConfigStatic::VehicleReliability().GetReliabilityDecreaseAmountPerTrip(
        region, isGoingForMaterial, contractType);
    return CMath::Round(wear - wear * bonusDurabilityDecrease, WearDecimals);
}

bool CPlayerDataVehicleDecorator::HaveMissingRequirementsToRepair(bool specialItemsOnly) const {
    if (!IsBroken()) {
        return false;
    }
    const CPlayerDataManagerFacade& facade = vehiclesManager->Facade();
    const SVehicleRepairPrice price = vehiclesManager->GetRepairPrice(*this);
    for (const auto& [material, count] : price.Materials) {
        const bool counts = !specialItemsOnly || CConfigStatic::Materials().IsMaterialSpecialItemType(material);
        if (counts && !facade.Materials->HaveMaterial(material, count)) {
            return true;
        }
    }
    return !specialItemsOnly && !facade.Currency->HaveCurrency(price.StaticCurrencyPrice);
}

void CPlayerDataVehicleDecorator::RepairVehicle() {
    Data->Reliability.LocalValue = 1.0;
    ++vehiclesManager->Facade().Progress->GetRegionData(VehicleRegion()).VehicleRepairsCount.LocalValue;
}

void CPlayerDataVehicleDecorator::InitEvolutionState() {
    const CConfigStaticVehicleEvolution& evolution = CConfigStatic::VehicleEvolution();
    bonusCapacity = StarsCount() == 0 ? 0 : evolution.GetCapacityBonusRange(1, StarsCount());
    bonusDurabilityDecrease = evolution.GetTotalReliabilityBonus(StarsCount());
}

void CPlayerDataVehicleDecorator::TrySetReadyToEvolve(int playerLevel) {
    if (playerLevel < CConfigStaticVehicleEvolution::MinEvolutionLevel) {
        return;
    }
    EvolveUnlocked = EvolveUnlocked || Data->CurrentCapacity.LocalValue == GetMaxCapacityFromStaticData(false);
    if (EvolveUnlocked) {
        CanBeEvolved = StarsCount() < CConfigStaticMerging::MaxStarsCount;
    }
}

bool CPlayerDataVehicleDecorator::HaveAllRequirementsToEvolve() const {
    const CPlayerDataManagerFacade& facade = vehiclesManager->Facade();
    const CConfigStaticVehicleEvolution& evolution = CConfigStatic::VehicleEvolution();
    const int nextStar = std::min(StarsCount() + 1, CConfigStaticMerging::MaxStarsCount);
    const EMaterialId item = evolution.GetRequiredMaterial(Data->TransportType, nextStar);
    return facade.Materials->HaveMaterial(item, CConfigStaticVehicleEvolution::RequiredEvolveMaterialCount) &&
           facade.Currency->HaveCurrency({ECurrency::SoftCurrency, evolution.GetRequiredSoftCurrency(nextStar)});
}

void CPlayerDataVehicleDecorator::IncreaseStarCount() {
    const int star = ++Data->StarsCount.LocalValue;
    bonusCapacity += CConfigStatic::VehicleEvolution().GetCapacityBonus(star);
    bonusDurabilityDecrease += CConfigStatic::VehicleEvolution().GetReliabilityBonus(star);
}

} // namespace tramvik
