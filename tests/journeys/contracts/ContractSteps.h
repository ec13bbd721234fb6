#pragma once

#include "core/modes/GameMode.h"
#include "core/modes/GameModeData.h"
#include "menus/contracts/ContractsMenu.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"

/// Players and steps that the journeys through the contracts and dispatch menus share.
namespace tramvik::contractSteps {

inline constexpr EVehicleId FirstTruck = EVehicleId::Petercar351;
inline constexpr EVehicleId FirstTrain = EVehicleId::PereMarquette1225;
inline constexpr int Hour = 3600;

/// At level 19, with cash, and with casual contracts that any vehicle finishes in one trip from stock.
inline JourneyOptions WithSmallContracts() {
    return {.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                Give(player, SCurrency{ECurrency::HardCurrency, 500});
                for (CContractItemDto& contract : player.state.Contracts.Contracts) {
                    if (contract.Type == EContractType::Casual) {
                        contract.InitialMaterialAmount = contract.RemainingMaterialAmount = 3;
                        contract.Rarity = ERarity::None;
                        Give(player, {contract.MaterialToTransport, 5});
                    }
                }
            }};
}

inline std::vector<std::string> CasualRow(Journey& game) {
    auto* menu = game.Get<CMenuManagerGlobal>().GetMenu<CContractsMenu>(EGlobalMenuId::Contracts);
    std::vector<std::string> ids;
    for (const auto& card : menu->GetPoolHandler(EContractType::Casual)->Data) {
        ids.push_back(card->ContractId);
    }
    return ids;
}

inline void OpenCasualContracts(Journey& game) {
    game.Tap("ContractsHud");
    game.Tap("CasualTab");
    game.Wait(1);
}

inline void OpenCoalMine(Journey& game) {
    game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetMaterial(EMaterialId::Coal));
    game.WaitFor("DispatchForMaterial/VehicleCard");
    game.Wait(1);
}

inline std::int64_t StartOfJourney() {
    return JourneyOptions().date.UnixSeconds();
}

/// Leaves the server's player with only the first contract of that type, and returns it.
inline CContractItemDto& KeepOneContract(sandbox::SPlayer& player, EContractType type) {
    auto& contracts = player.state.Contracts.Contracts;
    const auto isCandidate = [&](const CContractItemDto& contract) {
        return contract.Type == type && contract.Tag != EContractTag::LeaguePremium;
    };
    const std::string kept = std::ranges::find_if(contracts, isCandidate)->Id;
    std::erase_if(contracts, [&](const CContractItemDto& other) { return other.Type == type && other.Id != kept; });
    return *std::ranges::find(contracts, kept, &CContractItemDto::Id);
}

inline void KeepVehicles(sandbox::SPlayer& player, const std::vector<EVehicleId>& kept) {
    std::erase_if(player.state.Vehicles.Vehicles,
                  [&](const CVehicleItemDto& vehicle) { return !Contains(kept, vehicle.Id); });
}

} // namespace tramvik::contractSteps
