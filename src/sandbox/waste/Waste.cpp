/*
 * Draws the waste dumps and containers of a day and lets the player claim them one by one.
 * DrawWaste refills both lists on a new day; the handlers that ServeWaste registers then take the
 * entry whose ClaimTime is still 0, check that the request names it, and stamp it with the time.
 * Claimed entries stay in their list, so its length is the number drawn that day. The dumps are
 * all drawn up front, while a claimed container brings a new one until the daily limit is reached.
 */
#include "config/ConfigStatic.h"
#include "config/waste/ConfigStaticWasteContainer.h"
#include "config/waste/ConfigStaticWasteDump.h"
#include "protocol/city/CityRewardHits.h"
#include "sandbox/ads/AdAllowances.h"
#include "sandbox/player/Draws.h"
#include "sandbox/progress/StoryTasks.h"
#include "sandbox/server/Turn.h"
#include "sandbox/warehouse/Warehouse.h"

namespace tramvik::sandbox {

namespace {

/// A material that the player cannot obtain yet is drawn again.
void DrawDumps(CTurn& turn) {
    const std::vector<CWasteDumpRewardConfig>& rewards = CConfigStatic::WasteDump().GetRewards();
    // Looked up once for each difficulty, because the loop below may draw the same one many times.
    std::map<EObtainingDifficultyMaterial, std::vector<EMaterialId>> materials;
    for (const CWasteDumpRewardConfig& reward : rewards) {
        if (reward.CurrencyId == ECurrency::None && !materials.contains(reward.Material)) {
            materials[reward.Material] = ObtainableMaterials(turn, reward.Material);
        }
    }

    std::vector<CWasteDumpDto>& dumps = turn.state.WasteDumps.Rewards;
    dumps.clear();
    while (CountOf(dumps) < CConfigStaticWasteDump::MaxWasteDumpsPerDay) {
        const CWasteDumpRewardConfig reward = DrawOne(rewards);
        const bool isMaterial = reward.CurrencyId == ECurrency::None;
        // A reward whose difficulty has no obtainable goods adds nothing, and the next pass draws
        // from all rewards again, currencies included.
        if (!isMaterial || !materials[reward.Material].empty()) {
            const EMaterialId material = isMaterial ? DrawOne(materials[reward.Material]) : EMaterialId::None;
            // Index is the count before the append, so the dumps are numbered from 0 in the order
            // they must be cleared.
            dumps.push_back({.Index = CountOf(dumps),
                             .Reward = {reward.CurrencyId, material, reward.GetRewardValue(turn.Region())}});
        }
    }
}

// Settles both the preset and its final reward now. ClaimContainer only looks the two ids up, so
// the player cannot change the outcome by waiting.
CWasteContainerDto AddContainer(CTurn& turn) {
    // A player may reach the containers' level in the middle of a day.
    const int level = std::max(turn.Level(), CConfigStaticWasteContainer::RequiredPlayerLevel);
    // The level is never below the required one: with 10 required, a player at 7 gets the presets
    // of level 10, and one at 12 those of level 12.
    const auto& preset = *DrawOne(CConfigStatic::WasteContainer().GetAllRewardsByLevel(level));
    std::vector<CWasteContainerDto>& containers = turn.state.WasteContainers.Containers;
    return containers.emplace_back(CountOf(containers), preset.Id, preset.GetRandomReward().Id, 0);
}

void DrawWaste(CTurn& turn) {
    DrawDumps(turn);
    turn.state.WasteContainers.Containers.clear();
    for (int i = 0; i < CConfigStaticWasteContainer::MaxActiveWasteContainers; ++i) {
        AddContainer(turn);
    }
}

void ClearDump(CTurn& turn, const CHitClaimWasteDumpRequest& request, CHitClaimWasteDumpResponse& response) {
    turn.RequireLevel(CConfigStaticWasteDump::RequiredPlayerLevel);
    CWasteDumpDto* dump = FindBy(turn.state.WasteDumps.Rewards, &CWasteDumpDto::ClaimTime, 0);
    // The null check comes first, as there is no entry left once all dumps of the day are cleared.
    Require(dump && dump->Index == request.WasteDumpIndex, "dump {0} is not the next", request.WasteDumpIndex);
    const CWasteDumpRewardDto& reward = dump->Reward;
    if (reward.Material != EMaterialId::None) {
        // Checked before anything is given or stamped, so a dump that does not fit in the
        // warehouse stays the next one.
        RequireSpace(turn, reward.RewardValue);
        turn.Give({reward.Material, reward.RewardValue}, ESpendMaterialSource::ClaimWasteDumps);
    }
    turn.Give({reward.CurrencyId, reward.RewardValue}, ESpendCurrencySource::WasteDumps);
    dump->ClaimTime = turn.Time();
    ++turn.state.Progress.ClaimedWasteDumpsCount;
    turn.Count(EChallengeId::RemoveWasteDump);
    AdvanceStory(turn, EStoryProgressionRequirement::ClearWasteDumps);
    // Copied after the stamp, so that the answer carries the new ClaimTime.
    response.ModifiedDump = *dump;
    response.ModifiedDataDto = turn.Changes();
}

void ClaimContainer(CTurn& turn, const CHitClaimWasteContainerRequest& request,
                    CHitClaimWasteContainerResponse& response) {
    turn.RequireLevel(CConfigStaticWasteContainer::RequiredPlayerLevel);
    std::vector<CWasteContainerDto>& containers = turn.state.WasteContainers.Containers;
    CWasteContainerDto* container = FindBy(containers, &CWasteContainerDto::ClaimTime, 0);
    Require(container && container->ContainerIndex == request.ContainerIndex, "container {0} is not the next",
            request.ContainerIndex);
    // A skipped container needs no ad, gives nothing and is not counted, yet it is stamped and
    // replaced like a claimed one.
    if (!request.IsSkipped) {
        PayWithAd(turn, EAdType::ContainerReward);
        const auto& reward = *CConfigStatic::WasteContainer()
                                  .GetReward(container->ContainerRewardsId)
                                  ->GetReward(container->FinalRewardId);
        // The amount is worked out for the region at claiming, and the same number serves for the
        // material and the currency.
        const int amount = reward.GetRewardValue(turn.Region());
        turn.Give({reward.Material.Id, amount}, ESpendMaterialSource::ClaimWasteContainer);
        turn.Give({reward.Currency.Id, amount}, ESpendCurrencySource::WasteContainer);
        ++turn.state.Progress.ClaimedContainersCount;
    }
    container->ClaimTime = turn.Time();
    // Copy the entry before AddContainer: growing the vector may move its elements and leave
    // `container` dangling.
    response.ModifiedContainer = *container;
    // Counts claimed containers too. With limits of 3 active and 10 a day, claims one to seven
    // each add one; from the eighth on the open ones run out.
    if (CountOf(containers) < CConfigStaticWasteContainer::MaxWasteContainersPerDay) {
        response.NewContainer = AddContainer(turn);
    }
    response.ModifiedDataDto = turn.Changes();
}

void OpenContainerMenu(CTurn& turn, const CHitContainerMenuOpenRequest&, CHitContainerMenuOpenResponse& response) {
    turn.RequireLevel(CConfigStaticWasteContainer::RequiredPlayerLevel);
    turn.Count(EChallengeId::OpenWasteContainer);
    response.ModifiedData = turn.Changes();
}

void ServeWaste(CRouter& router) {
    router.On(ClearDump);
    router.On(ClaimContainer);
    router.On(OpenContainerMenu);
}

const FeatureRegistration waste({.name = "waste", .serve = ServeWaste, .onNewDay = DrawWaste});

} // namespace

} // namespace tramvik::sandbox
