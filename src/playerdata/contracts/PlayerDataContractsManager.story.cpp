/*
 * Answers questions about story contracts by joining three sources: the config row of a story, the
 * finished stories in the player's data and the story contracts now held. Stories form chains
 * through DependsOnContract, and a story opens once its level is reached and the one before it is
 * finished. A finished story is looked up in the data first, since it need not be held any more.
 * The two lookups for contract positions at the end are the ones that change the manager, as they
 * remember how far earlier calls got.
 */
#include "playerdata/contracts/PlayerDataContractsManager.h"

#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticCasualContract.h"
#include "config/contracts/ConfigStaticContractBase.h"
#include "config/contracts/ConfigStaticVipContract.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/story/StoryContractItem.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContracts.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"

namespace tramvik {

namespace {

/// How far up a chain of stories the player is pointed.
constexpr int MaxDependencySteps = 5;
// Counts the tasks after the current one: with a last task of 10, a story is about to complete
// from task 8 on.
constexpr int TasksLeftWhenAboutToComplete = 2;

// Throws for a story without a config row, so the callers use the result without a null check.
const CConfigStaticStoryContractItem& StoryRow(EStoryContract story) {
    const auto* row = CConfigStatic::StoryContracts().GetStoryContract(story);
    if (!row) {
        throw Exception(Format("No story contract {0}", story));
    }
    return *row;
}

// The two overloads let FindUnfinishedStory read both kinds of table: one maps a region straight
// to its stories, the other to a requirement that contains them.
const std::vector<EStoryContract>& RequiredStories(const std::vector<EStoryContract>& stories) {
    return stories;
}

const std::vector<EStoryContract>& RequiredStories(const CUnlockContractRequirement& requirement) {
    return requirement.RequiredContracts;
}

/// Moves `startRegion` up to the region of what it finds.
template <class Requirement>
EStoryContract FindUnfinishedStory(const CPlayerDataContracts& contracts,
                                   const OrderedMap<ERegion, Requirement>& requirements, ERegion& startRegion,
                                   ERegion regionCap) {
    for (const auto& [region, requirement] : requirements) {
        // Regions below the start had all their stories finished in an earlier call and are not
        // checked again.
        if (region < startRegion) {
            continue;
        }
        // Stopping here relies on the table listing its regions in ascending order.
        if (region > regionCap) {
            break;
        }
        for (const EStoryContract story : RequiredStories(requirement)) {
            if (!contracts.IsStoryContractFinished(story)) {
                // If the first region is done and the second has an unfinished story, the start
                // moves to the second and the next call begins there. When nothing is found the
                // start stays put, so a later call with a higher cap still checks every region
                // from it.
                startRegion = region;
                return story;
            }
        }
    }
    return EStoryContract::None;
}

} // namespace

// Works out whether the story may open now, looking at its direct dependency only. None counts as
// open and never reaches StoryRow, which needs a real story.
bool CPlayerDataContractsManager::ShouldBeUnlocked(EStoryContract story) const {
    if (story == EStoryContract::None) {
        return true;
    }
    const EStoryContract dependency = StoryRow(story).DependsOnContract;
    return !IsLockedBehindLevel(story) && (dependency == EStoryContract::None || IsStoryContractFinished(dependency));
}

bool CPlayerDataContractsManager::IsLockedBehindLevel(EStoryContract story) const {
    return !facade->Progress->HasReached(StoryRow(story).GetUnlockLevel());
}

bool CPlayerDataContractsManager::IsStoryContractFinished(EStoryContract story) const {
    return data->IsStoryContractFinished(story);
}

// Goes through the config instead of the held contracts, which is why stories that the player has
// not received are counted.
int CPlayerDataContractsManager::CountUnfinishedStories() const {
    return static_cast<int>(std::ranges::count_if(
        CConfigStatic::StoryContracts().GetContractsUpToLevel(CConfigStaticProfile::MAX_LEVEL, ERegion::Region9),
        [this](const auto* story) { return !IsStoryContractFinished(story->StoryContract); }));
}

Nullable<CPlayerDataContractDecorator> CPlayerDataContractsManager::GetStoryContract(EStoryContract story) const {
    return FindItem(contractsByType.At(EContractType::Story),
                    [&](const Contract& contract) { return contract.Story.Id() == story; });
}

int CPlayerDataContractsManager::GetCurrentActiveTask(EStoryContract story) const {
    if (IsStoryContractFinished(story)) {
        return StoryRow(story).GetLastTask();
    }
    const auto contract = GetStoryContract(story);
    return contract ? contract->Story.Task() : -1;
}

// With task 4 active this gives 3. A finished story whose last task is 10 gives 10, as nothing is
// subtracted, and a story neither held nor finished gives -2.
int CPlayerDataContractsManager::GetLastFinishedTask(EStoryContract story) const {
    return GetCurrentActiveTask(story) - (IsStoryContractFinished(story) ? 0 : 1);
}

// Needs a story contract, since the config row is looked up by its story;
// RequestCollectContractRewards checks the type first.
bool CPlayerDataContractsManager::IsLastStoryTask(const Contract& contract) const {
    return contract.Story.Task() == StoryRow(contract.Story.Id()).GetLastTask();
}

bool CPlayerDataContractsManager::IsStoryContractAboutToComplete(EStoryContract story) const {
    const auto contract = GetStoryContract(story);
    return IsStoryContractFinished(story) ||
           (contract && contract->Story.Task() >= StoryRow(story).GetLastTask() - TasksLeftWhenAboutToComplete);
}

// Says whether the story ends with a vehicle, whichever task the contract is at. The output is
// always written, with None when there is no vehicle, so an old value never survives the call.
bool CPlayerDataContractsManager::HasStoryFinalVehicleReward(const Contract& contract,
                                                             EVehicleId& vehicleReward) const {
    const bool isStory = contract.Story.Id() != EStoryContract::None;
    const auto* reward = isStory ? CConfigStatic::StoryContracts().GetFinalReward(contract.Story.Id()) : nullptr;
    vehicleReward = reward ? reward->VehicleId : EVehicleId::None;
    return vehicleReward != EVehicleId::None;
}

// Climbs the chain and returns the nearest held contract that may open now. If D depends on C and
// C on B, with both held and C waiting for B, asking for D gives B once B may open. The step limit
// also ends the loop should the config contain a circle.
Nullable<CPlayerDataContractDecorator> CPlayerDataContractsManager::GetDependentContract(EStoryContract story) const {
    Nullable<Contract> furthest;
    for (int step = 0; step < MaxDependencySteps; ++step) {
        story = StoryRow(story).DependsOnContract;
        if (story == EStoryContract::None) {
            break;
        }
        if (const auto held = GetStoryContract(story)) {
            if (ShouldBeUnlocked(story)) {
                return held;
            }
            // Overwritten on each step, so when no held contract may open, the one highest up the
            // chain is returned, or null if none is held.
            furthest = held;
        }
    }
    return furthest;
}

// Looks through held contracts only. Several can follow the same story, and None gives those that
// depend on no other.
std::vector<EStoryContract>
CPlayerDataContractsManager::GetNextStoryContracts(EStoryContract previousStoryContract) const {
    std::vector<EStoryContract> next;
    for (const auto& contract : contractsByType.At(EContractType::Story)) {
        if (StoryRow(contract->Story.Id()).DependsOnContract == previousStoryContract) {
            next.push_back(contract->Story.Id());
        }
    }
    return next;
}

// Reads the flag stored on the contract, not the conditions that ShouldBeUnlocked works out, so
// the two can differ until the contract is unlocked.
bool CPlayerDataContractsManager::IsAnyStoryContractUnlocked() const {
    return IsAnyContract(EContractType::Story, [](const Contract& contract) { return contract.Story.IsUnlocked; });
}

// Gives the first unfinished story, up to the region cap, that still blocks a position, or None.
// It keeps a start region apart from the VIP one because the two tables can be at different
// regions.
EStoryContract CPlayerDataContractsManager::GetStoryContractToUnlockCasualOrLeagueContractPosition(ERegion regionCap) {
    return FindUnfinishedStory(*data, CConfigStatic::CasualContracts().ContractPositionUnlockRequirements,
                               casualContractsPositionsStartRegion, regionCap);
}

EStoryContract CPlayerDataContractsManager::GetStoryContractToUnlockVipContractPosition(ERegion regionCap) {
    return FindUnfinishedStory(*data, CConfigStatic::VipContracts().ContractsPerRegionUnlockRequirements,
                               vipContractsPositionsStartRegion, regionCap);
}

} // namespace tramvik
