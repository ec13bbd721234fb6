/*
 * Runs the cargo terminal, where vehicles parked in a material's slots yield that material after a
 * cooldown. The request handlers enter through OpenBay, which checks the level, pairs the
 * configured rules with the player's state and opens the free slots. The slots of a material share
 * one clock, LastReloadStartTime: parking a vehicle or claiming restarts it, and a speedup sets it
 * back to zero. What a claim gives depends on the capacity of the vehicles parked at that moment.
 */
#include "sandbox/logistics/CargoTerminal.h"

#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "protocol/logistics/CargoTerminalHits.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"
#include "sandbox/warehouse/Warehouse.h"

namespace tramvik::sandbox {

namespace {

/// One material of the terminal: its rules, and the player's state.
struct SCargoBay {
    // Both members refer to data held elsewhere, so a bay is for use within a turn. A const bay
    // still lets its state be changed.
    const CConfigStaticCargoTerminalMaterial& rules;
    CCargoTerminalMaterialDto& state;

    // Null means that the slot has not been opened, whether or not the rules know its index.
    CCargoTerminalSlotDto* FindSlot(int index) const {
        return FindBy(state.Slots, &CCargoTerminalSlotDto::Index, index);
    }
    // A start of 0 with a cooldown of 3600 s gives 3600, which a present-day clock has long
    // passed. A speedup relies on this.
    std::int64_t ReadyTime() const { return state.LastReloadStartTime + rules.CooldownInSecs; }
};

SCargoBay OpenBay(CTurn& turn, EMaterialId material) {
    const auto& rules = RequireBy(CConfigStatic::CargoTerminal().Materials(),
                                  &CConfigStaticCargoTerminalMaterial::MaterialId, material, "cargo");
    // The higher level decides: with 20 for the terminal and 25 for the material, the player needs
    // 25.
    turn.RequireLevel(std::max(CConfigStaticCargoTerminal::UnlockLevel, rules.UnlockLevel));
    const SCargoBay bay{
        rules, FindOrAdd(turn.state.CargoTerminal.Materials, &CCargoTerminalMaterialDto::MaterialId, material)};
    for (int index = 0; index < rules.MaxSlots(); ++index) {
        // A slot without a price counts as open from the start. This runs on each call, so free
        // slots added to the rules later also appear, and existing ones keep their vehicle.
        if (rules.GetSlot(index).UnlockPrice.Id == ECurrency::None) {
            FindOrAdd(bay.state.Slots, &CCargoTerminalSlotDto::Index, index);
        }
    }
    return bay;
}

void AssignCargoVehicle(CTurn& turn, const CHitAssignCargoVehicleRequest& request,
                        CHitAssignCargoVehicleResponse& response) {
    const SCargoBay bay = OpenBay(turn, request.MaterialId);
    auto& slot = RequireBy(bay.state.Slots, &CCargoTerminalSlotDto::Index, request.SlotIndex, "open slot");
    // No vehicle in the request means that the slot is to be cleared, which has its price.
    if (request.VehicleId == EVehicleId::None) {
        // Comes before the payment, so that nothing is charged for a slot that is already empty.
        Require(slot.VehicleId != EVehicleId::None, "the slot is empty");
        const auto& tutorial = CConfigStaticCargoTerminal::TutorialVehicleOnly;
        // Just this pairing is barred: the tutorial's vehicle may be taken out of another
        // material's slot.
        Require(slot.VehicleId != tutorial.Vehicle || request.MaterialId != tutorial.CargoTerminalMaterialId,
                "{0} stays", slot.VehicleId);
        turn.Spend(CConfigStatic::CargoTerminal().UnAssignVehiclePrice, ESpendCurrencySource::CargoTerminalUnassign);
    } else {
        // Vehicles are not swapped in one step. The slot has to be cleared first, at the price
        // above.
        Require(slot.VehicleId == EVehicleId::None, "the slot holds {0}", slot.VehicleId);
        const CVehicleItemDto& vehicle = RequireVehicle(turn, request.VehicleId);
        const auto& rules = bay.rules.GetSlot(slot.Index);
        Require(CanServe(vehicle, bay.rules.MaterialRegion, rules.SuitableVehicleTypes, rules.Rarity),
                "{0} does not suit the slot", vehicle.Id);
        RequireAvailable(turn, vehicle);
        // Restarts the wait for the whole material, so a vehicle parked shortly before a claim
        // cannot add to it at once. Clearing a slot leaves the clock alone.
        bay.state.LastReloadStartTime = turn.Time();
    }
    slot.VehicleId = request.VehicleId;
    response.ModifiedData = turn.Changes();
}

void BuyCargoSlot(CTurn& turn, const CHitBuyCargoSlotRequest& request, CHitBuyCargoSlotResponse& response) {
    const SCargoBay bay = OpenBay(turn, request.MaterialId);
    const int index = request.SlotIndex;
    // The range is checked before the index is used to read the rules. Free slots are refused as
    // well, because OpenBay has opened them by now.
    Require(index >= 0 && index < bay.rules.MaxSlots() && !bay.FindSlot(index), "slot {0} is not for sale", index);
    turn.Spend(CConfigStatic::Regions().GetModifiedSpendCurrency(bay.rules.GetSlot(index).UnlockPrice,
                                                                 turn.state.Progress.LastRegionSeen),
               ESpendCurrencySource::CargoTerminalSlotUnlock);
    // Slots are listed in the order in which they were opened, so look them up by Index and not by
    // position.
    bay.state.Slots.push_back({.Index = index});
    response.ModifiedData = turn.Changes();
}

void ClaimCargo(CTurn& turn, const CHitClaimCargoMaterialRequest& request, CHitClaimCargoMaterialResponse& response) {
    const SCargoBay bay = OpenBay(turn, request.MaterialId);
    Require(turn.Time() >= bay.ReadyTime(), "{0} is still reloading", request.MaterialId);
    int capacity = 0;
    for (const CCargoTerminalSlotDto& slot : bay.state.Slots) {
        capacity += slot.VehicleId == EVehicleId::None ? 0 : CapacityOf(RequireVehicle(turn, slot.VehicleId));
    }
    // The ratio is a percentage, applied to the sum so that rounding down happens once. At 50
    // percent, two vehicles of 25 give 50 * 50 / 100 = 25, where rounding for each would give 24.
    const int amount = capacity * CConfigStaticCargoTerminal::VehicleCapacityRatio / 100;
    // Checked before the clock restarts, so cargo refused for lack of space can be claimed later.
    RequireSpace(turn, amount);
    turn.Give({request.MaterialId, amount}, ESpendMaterialSource::CargoTerminal);
    bay.state.LastReloadStartTime = turn.Time();
    turn.Count(EChallengeId::CollectCargoTerminalMaterial);
    response.ModifiedData = turn.Changes();
}

void SpeedUpCargo(CTurn& turn, const CHitSpeedupCargoMaterialRequest& request,
                  CHitSpeedupCargoMaterialResponse& response) {
    const SCargoBay bay = OpenBay(turn, request.MaterialId);
    const auto empty = std::ranges::count(bay.state.Slots, EVehicleId::None, &CCargoTerminalSlotDto::VehicleId);
    turn.Spend(
        CConfigStaticCargoTerminal::GetMaterialSpeedupPrice(std::max<std::int64_t>(0, bay.ReadyTime() - turn.Time()),
                                                            CountOf(bay.state.Slots) - static_cast<int>(empty)),
        ESpendCurrencySource::CargoTerminalSpeedup);
    // Ends the wait but gives nothing: the cargo takes a claim of its own.
    bay.state.LastReloadStartTime = 0;
    response.ModifiedData = turn.Changes();
}

void ServeCargoTerminal(CRouter& router) {
    router.On(AssignCargoVehicle);
    router.On(BuyCargoSlot);
    router.On(ClaimCargo);
    router.On(SpeedUpCargo);
}

const FeatureRegistration cargoTerminal({.name = "cargo terminal", .serve = ServeCargoTerminal});

} // namespace

// Looks through the slots of all materials. It expects a real vehicle, since None is what an empty
// slot holds.
bool IsParked(const CTurn& turn, EVehicleId vehicle) {
    return std::ranges::any_of(turn.state.CargoTerminal.Materials, [&](const CCargoTerminalMaterialDto& bay) {
        return FindBy(bay.Slots, &CCargoTerminalSlotDto::VehicleId, vehicle) != nullptr;
    });
}

void ParkTutorialVehicle(CTurn& turn) {
    const auto& tutorial = CConfigStaticCargoTerminal::TutorialVehicleOnly;
    // Having the vehicle means that there is nothing left to do, so a repeated call neither adds a
    // second one nor parks it again.
    if (FindVehicle(turn, tutorial.Vehicle)) {
        return;
    }
    turn.state.Vehicles.Vehicles.push_back(
        {.Id = tutorial.Vehicle,
         .CurrentCapacity = CConfigStatic::Vehicles().GetMaxCapacity(tutorial.Vehicle),
         .IsOwned = true,
         .Reliability = 1,
         .OverrideRegion = tutorial.VehicleRegion});
    // The slot is used without a null check, so it must be one of the free ones that OpenBay
    // opens. The player must also have the level that OpenBay requires.
    OpenBay(turn, tutorial.CargoTerminalMaterialId).FindSlot(tutorial.CargoTerminalSlotIndex)->VehicleId =
        tutorial.Vehicle;
}

} // namespace tramvik::sandbox
