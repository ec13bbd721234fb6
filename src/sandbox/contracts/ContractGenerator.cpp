#include "sandbox/contracts/ContractGenerator.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/contracts/ConfigStaticCasualContract.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/contracts/ConfigStaticLeagueContract.h"
#include "config/contracts/ConfigStaticVipContract.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/story/ConfigStaticCustomers.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "engine/math/Math.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/values/ServerData.h"
#include "sandbox/contracts/ContractBoard.h"
#include "sandbox/player/Draws.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"
#include "sandbox/warehouse/Warehouse.h"

namespace tramvik::sandbox {

namespace {

using Position = CConfigStaticContractPositionItem;
using GenerationRow = CConfigStaticSideContractData;

constexpr float EvolutionItemChance = 0.25f;
/// How much less likely a position is for each contract that stands there already.
constexpr float CrowdedPositionWeight = 0.001f;

const CConfigStaticContractBase& TableOf(EContractType type) {
    if (type == EContractType::Vip) {
        return CConfigStatic::VipContracts();
    }
    if (type == EContractType::League) {
        return CConfigStatic::LeagueContracts();
    }
    return CConfigStatic::CasualContracts();
}

int& DoneAt(CTurn& turn, EContractType type, EContractPosition position) {
    SContractBook& book = turn.player.contracts;
    return (type == EContractType::Vip      ? book.vipDone
            : type == EContractType::League ? book.leagueDone
                                            : book.casualDone)[position];
}

/// Once its site stands.
bool IsPositionOpen(const CTurn& turn, const Position& position) {
    if (const auto* vip = CConfigStatic::VipContracts().ContractPositionUnlockRequirements.Find(position.Position)) {
        return std::ranges::all_of(vip->RequiredContracts, [&](auto story) { return IsStoryFinished(turn, story); });
    }
    const auto* story = CConfigStatic::StoryContracts().GetStoryContractAt(position.Position);
    return story && IsStoryFinished(turn, story->StoryContract);
}

bool HasVehicleFor(const CTurn& turn, const Position& position, ERarity rarity) {
    return std::ranges::any_of(turn.state.Vehicles.Vehicles, [&](const CVehicleItemDto& vehicle) {
        return !IsBroken(vehicle) && CanServe(vehicle, position.Region, position.AcceptedTransport, rarity);
    });
}

const Position* DrawPosition(const CTurn& turn, EContractType type, EContractPosition avoided) {
    const auto& shares = CConfigStatic::CasualContracts().GetGenerationChancesInRegion(turn.Region());
    std::vector<std::pair<const Position*, float>> candidates;
    for (const auto& [id, rows] : TableOf(type).PositionConfigs) {
        const Position* position = CConfigStatic::ContractsPositions().GetContractPosition(id);
        const auto* share = FindBy(shares, &CChanceToGenerateInRegion::Region, position->Region);
        if (share && IsPositionOpen(turn, *position)) {
            const auto crowd =
                std::ranges::count(turn.state.Contracts.Contracts, id, &CContractItemDto::ContractPosition) +
                (id == avoided) + !HasVehicleFor(turn, *position, ERarity::None);
            candidates.emplace_back(position,
                                    share->Chance * std::pow(CrowdedPositionWeight, static_cast<float>(crowd)));
        }
    }
    return candidates.empty() ? nullptr : DrawWeighted(candidates, &decltype(candidates)::value_type::second).first;
}

/// The position's row of a kind for the number of contracts done there; its plain row when it lacks the kind.
const GenerationRow& RowAt(EContractType type, EContractPosition position, EGeneratedContractType kind, int done) {
    for (const GenerationRow& row : TableOf(type).PositionConfigs.At(position).ContractConfigs) {
        if (row.Type == kind && done >= row.LevelRange.min && (row.LevelRange.max < 0 || done < row.LevelRange.max)) {
            return row;
        }
    }
    return RowAt(type, position, EGeneratedContractType::Easy, done);
}

/// The amount climbs through the row's range over its iterations, give or take the imbalance.
int DrawAmount(const GenerationRow& row, int done, float multiplier) {
    const float climb = static_cast<float>(done - row.LevelRange.min) / static_cast<float>(row.DifficultyIterations);
    const float amount = CMath::Lerp(static_cast<float>(row.RequiredMaterialRange.min),
                                     static_cast<float>(row.RequiredMaterialRange.ValueMax()), climb);
    const float imbalance = 1 + SharedRandom::Range(-row.RandomMaterialDisbalanc, row.RandomMaterialDisbalanc);
    return std::max(1, CMath::RoundToInt(amount * imbalance * multiplier));
}

EMaterialId DrawMaterial(const CTurn& turn, const GenerationRow& row) {
    if (row.Material != EMaterialId::None) {
        return row.Material;
    }
    auto materials = ObtainableMaterials(turn, row.Materials);
    if (materials.empty()) {
        materials = ObtainableMaterials(turn, EObtainingDifficultyMaterial::All);
    }
    return materials.empty() ? EMaterialId::Coal : DrawOne(materials);
}

int TokensOf(const CContractItemDto& contract) {
    const SCurrency* tokens = FindBy(contract.Rewards.Rewards, &SCurrency::Id, ECurrency::TransportToken);
    return contract.Type == EContractType::Casual && tokens ? tokens->Value : 0;
}

/// What the day's casual contracts have given, and what those on the board still promise.
int TokensTakenToday(const CTurn& turn) {
    int tokens = turn.player.contracts.tokensToday;
    for (const CContractItemDto& contract : turn.state.Contracts.Contracts) {
        tokens += TokensOf(contract);
    }
    return tokens;
}

void AddCasualRewards(CTurn& turn, CContractItemDto& contract, EObtainingDifficultyMaterial difficulty) {
    using Table = CConfigStaticCasualContract;
    const SCasualContractReward reward =
        Table::GetContractReward(turn.Level(), turn.player.contracts.casualToday, difficulty);
    const int tokens = std::clamp(Table::MaxAvailableTokensGainPerDay - TokensTakenToday(turn), 0, reward.Tokens);
    contract.TravelTime = Table::CasualContractTravelTimeInSecs;
    contract.Rewards.Xp = reward.Xp;
    if (tokens > 0) {
        contract.Rewards.Rewards.push_back({ECurrency::TransportToken, tokens});
    }
    if (tokens < reward.Tokens) {
        contract.Rewards.Rewards.push_back(
            {ECurrency::SoftCurrency, Table::GetCompensationForMaxTokensReached(reward.Tokens - tokens)});
    }
}

void AddLeagueRewards(CTurn& turn, CContractItemDto& contract, EObtainingDifficultyMaterial difficulty, int done) {
    const SLeagueContractReward reward =
        CConfigStaticLeagueContract::GetReward(static_cast<float>(done), turn.Level(), turn.state.League->CurrentLeague,
                                               turn.player.contracts.leagueToday, difficulty);
    contract.TravelTime = CConfigStaticLeagueContract::ContractTravelTimeInSecs;
    contract.Rewards = {.Xp = reward.Xp, .LeaguePoints = reward.LeaguePoints, .Rewards = reward.Currencies};
}

/// True when the reward is an evolution item.
bool AddVipRewards(CTurn& turn, CContractItemDto& contract) {
    int& evolutionItems = turn.player.contracts.evolutionItemsToday;
    const bool evolution = turn.SeenLevel() >= CConfigStaticVehicleEvolution::MinEvolutionLevel &&
                           evolutionItems < CConfigStaticVipContract::MaxVipContractsWithEvolutionItemPerDay &&
                           DrawChance(EvolutionItemChance);
    evolutionItems += evolution;
    const SVipContractReward reward = CConfigStatic::VipContracts().GetReward(
        turn.Region(), turn.Level(), evolution ? ESpecialItemType::Evolution : ESpecialItemType::None);
    contract.TravelTime = evolution ? CConfigStaticVipContract::VipContractEvolutionItemTravelTimeInSecs
                                    : CConfigStaticVipContract::VipContractTravelTimeInSecs;
    contract.Rewards = {.Xp = reward.Xp, .Rewards = reward.Currencies, .Materials = reward.Materials};
    return evolution;
}

CContractItemDto GenerateAt(CTurn& turn, EContractType type, const Position& position) {
    const int done = DoneAt(turn, type, position.Position);
    const auto& kinds = TableOf(type).GetContractDifficultyTier(turn.SeenLevel()).Difficulties;
    const GenerationRow& row =
        RowAt(type, position.Position, DrawWeighted(kinds, &CConfigStaticContractDifficulty::Priority).Id, done);

    CContractItemDto contract;
    contract.Id = CServerData::GetUidShort();
    contract.Type = type;
    contract.Customer = DrawOne(CConfigStatic::Customers().GetNonStoryCustomers());
    contract.Region = position.Region;
    contract.ContractPosition = position.Position;
    contract.MaterialToTransport = DrawMaterial(turn, row);

    const CConfigStaticMaterialItem& material =
        RequireRow(CConfigStatic::Materials().GetMaterial(contract.MaterialToTransport), contract.MaterialToTransport);
    const EObtainingDifficultyMaterial difficulty = material.ObtainingDifficultyMaterial;
    bool evolution = false;
    float byMaterial = 1;
    if (type == EContractType::Vip) {
        evolution = AddVipRewards(turn, contract);
    } else {
        type == EContractType::League ? AddLeagueRewards(turn, contract, difficulty, done)
                                      : AddCasualRewards(turn, contract, difficulty);
        const int levels = CConfigStatic::Regions().GetLevelsInRegion(material.Region);
        byMaterial = levels == 0 ? 1
                                 : CConfigStatic::Materials().GetMaterialFreshnessAgainstPlayerLevel(
                                       material.MaterialId, levels, turn.SeenLevel());
    }

    CSmartRarityInfo demand = CConfigStaticContractBase::GetSmartRarityData(
        CConfigStatic::Regions().GetRegionFresh(position.Region, turn.SeenLevel()), turn.SeenLevel(), type, evolution,
        turn.player.contracts.evolutionItemsToday, &material);
    if (!HasVehicleFor(turn, position, demand.Rarity)) {
        demand = {.MaterialMultiplier = 1};
    }
    contract.Rarity = demand.Rarity;
    contract.InitialMaterialAmount = DrawAmount(row, done, demand.MaterialMultiplier * byMaterial);
    contract.RemainingMaterialAmount = contract.InitialMaterialAmount;
    if (turn.rules.develop) {
        contract.DebugInfo = CContractDebugInfoDto{done, byMaterial, demand.MaterialMultiplier, row.Type};
    }
    return contract;
}

} // namespace

std::optional<CContractItemDto> GenerateContract(CTurn& turn, EContractType type, EContractPosition avoided) {
    const Position* position = DrawPosition(turn, type, avoided);
    return position ? std::optional(GenerateAt(turn, type, *position)) : std::nullopt;
}

CContractItemDto GeneratePremiumLeagueContract(CTurn& turn) {
    CContractItemDto contract =
        GenerateAt(turn, EContractType::League, CConfigStaticContractsPositions::PremiumLeaguePosition);
    contract.Tag = EContractTag::LeaguePremium;
    return contract;
}

void BookGeneratedContract(CTurn& turn, const CContractItemDto& contract) {
    SContractBook& book = turn.player.contracts;
    ++DoneAt(turn, contract.Type, contract.ContractPosition);
    book.casualToday += contract.Type == EContractType::Casual;
    book.tokensToday += TokensOf(contract);
    book.leagueToday += contract.Type == EContractType::League;
    book.premiumLeagueDoneToday |= contract.Tag == EContractTag::LeaguePremium;
}

} // namespace tramvik::sandbox
