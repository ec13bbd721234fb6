#include "sandbox/presets/Presets.h"

#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticCasualContract.h"
#include "config/contracts/ConfigStaticContracts.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/contracts/ConfigStaticVipContract.h"
#include "config/daily/ConfigStaticDailyRewards.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "engine/math/Math.h"
#include "protocol/account/ConnectionDataDto.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/contracts/ContractBoard.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/presets/CityPlanner.h"
#include "sandbox/progress/Tutorials.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"
#include "sandbox/warehouse/Warehouse.h"

#include <charconv>

namespace tramvik::sandbox {

namespace {

constexpr int BossBalance = 1'000'000;
constexpr int CityTutorialLevel = 12;
constexpr int LevelsPerContractAtAPosition = 3;
/// The share of a region's vehicles that a player owns on entering it, and on leaving it.
constexpr float FirstFleetShare = 0.05f;
constexpr float LastFleetShare = 0.7f;
/// The share of the warehouse that goods fill.
constexpr float StockShare = 0.4f;

int LevelOfPreset(std::string_view name) {
    std::string_view digits = name;
    for (const std::string_view prefix : {"Test_", "PlayerLevel"}) {
        digits.remove_prefix(digits.starts_with(prefix) ? prefix.size() : 0);
    }
    int level = 0;
    const auto parsed = std::from_chars(digits.begin(), digits.end(), level);
    Require(name.find("PlayerLevel") != std::string_view::npos && parsed.ptr == digits.end() && level >= 1 &&
                level <= CConfigStaticProfile::MAX_LEVEL,
            "no preset {0}", name);
    return level;
}

void FinishStory(CTurn& turn, const CConfigStaticStoryContractItem& story) {
    turn.state.StoryContracts.CompletedContracts.push_back(story.StoryContract);
    turn.state.Contracts.CompletedContractsCount += story.GetLastTask();
    const EVehicleId gift = story.FinalReward ? story.FinalReward->VehicleId : EVehicleId::None;
    if (gift != EVehicleId::None && !FindVehicle(turn, gift)) {
        AddVehicle(turn, gift, story.Region);
    }
}

/// Plays every story but those that opened last. Of these it plays as many as the levels since then take, and leaves
/// one.
void FinishStories(CTurn& turn) {
    auto stories = CConfigStatic::StoryContracts().GetContractsUpToLevel(turn.Level(), turn.Region());
    const int latest = std::ranges::max(stories, {}, &CConfigStaticStoryContractItem::GetUnlockLevel)->GetUnlockLevel();
    std::erase_if(stories, [&](const auto* story) {
        const bool earlier = story->GetUnlockLevel() < latest;
        if (earlier) {
            FinishStory(turn, *story);
        }
        return earlier;
    });

    int xp = 0;
    for (int level = latest; level < turn.Level(); ++level) {
        xp += CConfigStatic::Profile().GetXpNeededForNextLevel(level);
    }
    while (xp > 0 && stories.size() > 1) {
        const auto next =
            std::ranges::find_if(stories, [&](const auto* story) { return IsStoryOpen(turn, story->StoryContract); });
        FinishStory(turn, **next);
        for (const CConfigStaticStoryContractTaskItem& task : (*next)->Tasks) {
            xp -= task.Reward.Xp;
        }
        stories.erase(next);
    }
}

/// Gives each position a history, so that its contracts are as large as the player's.
void AgeContractPositions(CTurn& turn) {
    for (const auto& region : CConfigStatic::Regions().GetRegionUpToRegion(turn.Region())) {
        const int done = (turn.Level() - region.RequiredPlayerLevel) / LevelsPerContractAtAPosition;
        for (const auto* position : CConfigStatic::ContractsPositions().GetAllContractPositions(region.Region)) {
            const EContractPosition id = position->Position;
            if (CConfigStatic::CasualContracts().PositionConfigs.Contains(id)) {
                turn.player.contracts.casualDone[id] = done;
            } else if (CConfigStatic::VipContracts().PositionConfigs.Contains(id)) {
                turn.player.contracts.vipDone[id] = done;
            }
        }
    }
}

void FinishStoryTasks(CTurn& turn) {
    const CConfigStaticStoryProgression& chain = CConfigStatic::StoryProgression();
    CStoryProgressionDto& story = turn.state.StoryProgression;
    story = {};
    for (const auto* task = chain.GetNextTask(EStoryProgressionTaskId::None); task;) {
        const auto* next = chain.GetTask(task->NextTaskTaskId);
        if (!next || task->OpenLevel >= turn.Level() || next->OpenLevel > turn.Level() ||
            next->Region > turn.Region()) {
            break;
        }
        story.HighestCompletedStoryProgressionTaskId = task->TaskId;
        task = next;
    }
}

/// Tasks ahead that have counted all along know of the fleet, the plots and the stories that the player has.
void CreditStoryTasks(CTurn& turn) {
    using enum EStoryProgressionRequirement;
    const auto& fleet = turn.state.Vehicles.Vehicles;
    const std::pair<EStoryProgressionRequirement, int> done[] = {
        {UpgradeAnyVehicle, turn.state.Progress.AllVehicleUpgradesCount},
        {UpgradeVehicleToMaxLevel, static_cast<int>(std::ranges::count_if(fleet, IsFullyUpgraded))},
        {BuyFreeLand, CountOf(turn.state.OwnedLandForSale)},
        {CompleteStoryContract, CountOf(turn.state.StoryContracts.CompletedContracts)},
    };
    const CConfigStaticStoryProgression& chain = CConfigStatic::StoryProgression();
    CStoryProgressionDto& story = turn.state.StoryProgression;
    const auto* current = chain.GetNextTask(story.HighestCompletedStoryProgressionTaskId);
    if (!current) {
        return;
    }
    for (const auto& [requirement, amount] : done) {
        for (const auto* task : chain.GetCompletableTasksWithRequirement(current->TaskId, requirement)) {
            FindOrAdd(story.ActiveTasks, &CStoryProgressionTaskDto::Id, task->TaskId).Progress =
                std::min(amount, task->Requirement.Count);
        }
    }
}

bool IsUnwonStoryGift(const CTurn& turn, EVehicleId vehicle) {
    return !FindVehicle(turn, vehicle) &&
           std::ranges::any_of(CConfigStatic::StoryContracts().GetAllFinalRewards(),
                               [&](const auto* reward) { return reward->VehicleId == vehicle; });
}

/// Of each transport type the commonest models and the rarest one, so that any contract finds a vehicle.
void CollectVehicles(CTurn& turn, ERegion region, float passed) {
    const CConfigStaticVehicle& table = CConfigStatic::Vehicles();
    const float share = CMath::Lerp(FirstFleetShare, LastFleetShare, passed);
    for (const auto type : {ETransportType::Road, ETransportType::Rail, ETransportType::Sea, ETransportType::Air}) {
        std::vector<EVehicleId> models = table.GetVehicles(region, type, false);
        std::erase_if(models, [&](EVehicleId id) { return IsUnwonStoryGift(turn, id); });
        std::ranges::stable_sort(models, {}, [&](EVehicleId id) { return table.RequireVehicle(id).Rarity; });
        for (int i = 0; i < CountOf(models); ++i) {
            const bool rarest =
                i == CountOf(models) - 1 && turn.Level() >= CConfigStaticContracts::UnlockLevelCasualContracts;
            if ((rarest || static_cast<float>(i) < share * static_cast<float>(models.size() - 1)) &&
                !FindVehicle(turn, models[i])) {
                AddVehicle(turn, models[i], region);
            }
        }
    }
    const auto* firstCrates = CConfigStatic::Rewards().PredefinedTypesToDropFromFirstCratesInRegion.Find(region);
    turn.player.rewards.vehicleCratesOpened[region] = firstCrates ? CountOf(firstCrates->TransportTypes) + 1 : 0;
}

void GrowFleet(CTurn& turn) {
    const CConfigStaticRegions& regions = CConfigStatic::Regions();
    const auto passedOf = [&](ERegion region) {
        return region < turn.Region() ? 1 : CMath::Clamp01(regions.GetRegionFresh(region, turn.Level()));
    };
    for (const ERegion region : regions.GetPlayerAvailableRegions(turn.Level())) {
        CollectVehicles(turn, region, passedOf(region));
    }

    int place = 0;
    for (CVehicleItemDto& vehicle : turn.state.Vehicles.Vehicles) {
        constexpr float Effort[] = {1.0f, 0.5f, 0.8f, 0.3f};
        const int steps = CConfigStatic::Vehicles().GetMaxCapacity(vehicle.Id) - vehicle.CurrentCapacity;
        const float share = Effort[place++ % CountOf(Effort)] * passedOf(RegionOf(vehicle));
        const int upgrades = CMath::FloorToInt(static_cast<float>(steps) * share);
        vehicle.CurrentCapacity += upgrades;
        vehicle.Reliability = 1;
        turn.state.Progress.AllVehicleUpgradesCount += upgrades;
    }
    turn.state.Progress.AllCratesOpenedByKeyCount = CountOf(turn.state.Vehicles.Vehicles);
}

void GrowWarehouse(CTurn& turn) {
    const CConfigStaticProfile& profile = CConfigStatic::Profile();
    const int population = Population(turn.state.City);
    int& level = turn.state.Profile.WarehouseLevel;
    while (level < turn.Level() / 2 && level + 2 < profile.WarehouseLevels() &&
           profile.GetWarehouseLevelInfo(level + 2) &&
           profile.GetWarehouseLevelInfo(level + 2)->PopulationNeeded <= population) {
        ++level;
    }
}

void StockUp(CTurn& turn) {
    const int level = turn.Level();
    turn.state.Materials.clear();
    std::vector<EMaterialId> goods = ObtainableMaterials(turn, EObtainingDifficultyMaterial::All);
    if (level >= CityTutorialLevel) {
        goods.push_back(EMaterialId::Mail);
    }
    for (const EMaterialId material : goods) {
        const float amount =
            static_cast<float>(WarehouseCapacity(turn)) * StockShare / static_cast<float>(goods.size());
        turn.state.Materials.push_back({material, std::max(1, CMath::FloorToInt(amount))});
    }
    for (const EMaterialId item : CConfigStatic::Materials().GetSpecialItems()) {
        const bool evolution = CConfigStatic::Merging().IsEvolutionItem(item);
        if (evolution ? level >= CConfigStaticVehicleEvolution::MinEvolutionLevel &&
                            Contains(CConfigStaticMerging::OneStarEvolutionItems, item)
                      : level >= CConfigStaticRegions::Region2OpenLevel) {
            turn.state.Materials.push_back({item, CConfigStaticMerging::ItemsRequiredToMerge + level / 100});
        }
    }

    // clang-format off
    const SCurrency balances[] = {
        {ECurrency::SoftCurrency,   200 * level + 10 * level * level},
        {ECurrency::HardCurrency,   100 + 10 * level},
        {ECurrency::SoftKey,        100 + 4 * level},
        {ECurrency::HardKey,        2 * level},
        {ECurrency::CommonScrew,    60 * level},
        {ECurrency::UncommonScrew,  40 * level},
        {ECurrency::RareScrew,      25 * level},
        {ECurrency::EpicScrew,      15 * level},
        {ECurrency::LegendaryScrew, 10 * level},
        {ECurrency::TradeCoin,      level},
    };
    // clang-format on
    for (const SCurrency& balance : balances) {
        FindOrAdd(turn.state.Currencies, &SCurrency::Id, balance.Id) = balance;
    }
}

/// All but the latest dispatcher that is for sale, who is left to be hired.
void HireStaff(CTurn& turn) {
    std::vector<CConfigStaticDispatcher> forSale = CConfigStatic::Dispatchers().GetAllDispatchers();
    std::erase_if(forSale, [&](const CConfigStaticDispatcher& row) {
        return row.type != EDispatcherType::Permanent || row.unlockLevel == 0 || row.unlockLevel > turn.Level();
    });
    std::ranges::sort(forSale, {}, &CConfigStaticDispatcher::unlockLevel);
    for (int i = 0; i + 1 < CountOf(forSale); ++i) {
        HireDispatcher(turn, forSale[i].id, ForGood);
    }
}

void SkipWelcomeWeek(CTurn& turn) {
    constexpr int LongAgo = 1;
    turn.state.DailyRewards = {CConfigStatic::DailyRewards().GetRewardsCount() - 1, LongAgo};
}

void GrowToLevel(CTurn& turn, int level) {
    SkipTutorials(turn, ESkipTutorial::All);
    CPlayerDataProgressDto& progress = turn.state.Progress;
    progress.Level = progress.LastSeenLevel = level;
    progress.HighestUnlockedRegion = progress.LastRegionSeen = progress.LastCrateRegion =
        CConfigStatic::Regions().GetMaxRegion(level);
    if (level == 1) {
        return;
    }
    FinishStories(turn);
    SkipWelcomeWeek(turn);
    AgeContractPositions(turn);
    GrowFleet(turn);
    HireStaff(turn);
    PlanCity(turn);
    GrowWarehouse(turn);
    StockUp(turn);
    FinishStoryTasks(turn);
    CreditStoryTasks(turn);
}

} // namespace

void ApplyPresets(CTurn& turn, const CConnectionDataDto& connection) {
    if (const std::string preset = connection.GetPreset().value_or(""); !preset.empty()) {
        GrowToLevel(turn, LevelOfPreset(preset));
    }
    if (connection.LikeABoss) {
        for (const ECurrency currency : {ECurrency::SoftCurrency, ECurrency::HardCurrency}) {
            FindOrAdd(turn.state.Currencies, &SCurrency::Id, currency).Value = BossBalance;
        }
    }
    if (connection.LikeABossAllVehicles) {
        for (const EVehicleId vehicle : CConfigStatic::Vehicles().GetVehicles(false)) {
            if (!FindVehicle(turn, vehicle)) {
                AddVehicle(turn, vehicle, ERegion::None);
            }
        }
    }
}

} // namespace tramvik::sandbox
