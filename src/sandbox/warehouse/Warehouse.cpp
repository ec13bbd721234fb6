/*
 * Works out how much the warehouse holds and which materials the player is able to get. The
 * capacity adds the bonuses of passes and the league to the warehouse level's own figure, and
 * RequireSpace measures the stock against it. A material is obtainable as mail, from an opened
 * world site or from a factory; CanObtain and CanMake call each other to follow a recipe down to
 * its ingredients.
 */
#include "sandbox/warehouse/Warehouse.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/passes/ConfigStaticBattlePassBonus.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/passes/TransportPassDataDto.h"
#include "sandbox/contracts/ContractBoard.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

// A pass without the premium bonus adds nothing, and neither does a missing one.
int PassCapacity(const Nullable<CTransportPassDataDto>& pass, EBattlePassType type) {
    return pass && pass->PremiumWithBonusEnabled ? CConfigStaticBattlePassBonus::GetBonus(type) : 0;
}

// Goes through the factories open at the seen level, and the first one with a recipe for the
// material decides. A recipe without ingredients needs only its unlock level. The recursion ends
// only because recipes do not lead back to their own product; a circle in the config would never
// finish.
bool CanMake(const CTurn& turn, EMaterialId material) {
    const CConfigStaticFactories& factories = CConfigStatic::Factories();
    for (const EFactoryBuildingId factory : factories.GetFactoriesUpToLevel(turn.SeenLevel())) {
        const auto& recipes = factories.GetFactory(factory)->FactoryMaterials;
        if (const auto* recipe = FindBy(recipes, &CConfigStaticFactoryMaterial::Id, material)) {
            return recipe->UnlockLevel() <= turn.SeenLevel() &&
                   std::ranges::all_of(recipe->RequiredMaterials,
                                       [&](const auto& part) { return CanObtain(turn, part.Id); });
        }
    }
    return false;
}

} // namespace

// Computed anew on each call and stored nowhere, so a bonus counts just as long as its pass or
// league does. A level worth 100 with a transport pass bonus of 30 and a league reward of 20 holds
// 150.
int WarehouseCapacity(const CTurn& turn) {
    const CTransportUserInfoDto& state = turn.state;
    int capacity = RequireRow(CConfigStatic::Profile().GetWarehouseLevelInfo(state.Profile.WarehouseLevel),
                              state.Profile.WarehouseLevel)
                       .Capacity +
                   PassCapacity(state.TransportPass.Data, EBattlePassType::TransportPass) +
                   PassCapacity(state.LiveEvents.TransportPassData, EBattlePassType::EventPass) +
                   PassCapacity(state.StandaloneMiniGames.PassData, EBattlePassType::StandaloneMiniGamePass);
    if (state.League && state.League->CurrentLeague != ELeague::None) {
        capacity +=
            RequireRow(CConfigStatic::Leagues().GetLeague(state.League->CurrentLeague), state.League->CurrentLeague)
                .Reward.WarehouseCapacity;
    }
    // Separate from the test above, so the league pass counts even while the current league is
    // None.
    if (state.League && state.League->LeaguePass) {
        capacity += PassCapacity(state.League->LeaguePass->PassData, EBattlePassType::LeaguePass);
    }
    return capacity;
}

void RequireSpace(const CTurn& turn, int amount) {
    // Summed in 64 bits, so that large stocks cannot overflow on the way.
    std::int64_t total = amount;
    for (const CMaterialItemDto& material : turn.state.Materials) {
        total += material.Amount;
    }
    // A full warehouse is allowed: 95 in stock and 5 more fit into 100, but 6 do not. Adding
    // nothing passes even when the stock already exceeds the capacity.
    Require(amount == 0 || total <= WarehouseCapacity(turn), "{0} more do not fit into the warehouse", amount);
}

// A site opens with the story contract that has it as final reward. A site that no contract
// rewards stays closed.
bool IsSiteOpen(const CTurn& turn, EWorldBuildingId site) {
    for (const auto* reward : CConfigStatic::StoryContracts().GetAllFinalRewards()) {
        if (reward->WorldBuilding == site) {
            return IsStoryFinished(turn, reward->StoryContract);
        }
    }
    return false;
}

bool CanObtain(const CTurn& turn, EMaterialId material) {
    const auto* site = FindBy(CConfigStatic::WorldBuildings().GetAllBuildings(),
                              &CConfigStaticWorldBuildingItem::GeneratedMaterial, material);
    // Mail needs neither a site nor a factory. The recipes come last, since following them is the
    // longest search.
    return material == EMaterialId::Mail || (site && IsSiteOpen(turn, site->Id)) || CanMake(turn, material);
}

std::vector<EMaterialId> ObtainableMaterials(const CTurn& turn, EObtainingDifficultyMaterial difficulties) {
    std::vector<EMaterialId> materials;
    for (const auto* row : CConfigStatic::Materials().GetMaterialsByDifficulty(difficulties)) {
        // The level is compared first, which spares the recipe search for materials still locked.
        // The result keeps the order of the config rows and may be empty.
        if (row->UnlockLevel <= turn.SeenLevel() && CanObtain(turn, row->MaterialId)) {
            materials.push_back(row->MaterialId);
        }
    }
    return materials;
}

} // namespace tramvik::sandbox
