/*
 * Turns experience into levels, and levels into rewards. GiveXp raises Level at once, but
 * currencies, materials, the region and the factories come only with a claim, which moves
 * LastSeenLevel one step towards Level. The two may therefore stand apart for as long as the
 * client leaves a level unclaimed. The router serves the requests, and a hook for the new day
 * queues a crate once the player stands in a later region than the one last recorded.
 */
#include "sandbox/progress/Levels.h"

#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "protocol/account/DevelopmentHits.h"
#include "protocol/profile/ProgressHits.h"
#include "sandbox/contracts/ContractBoard.h"
#include "sandbox/progress/StoryTasks.h"
#include "sandbox/progress/Tutorials.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

void GiveXp(CTurn& turn, int amount) {
    CPlayerDataProgressDto& progress = turn.state.Progress;
    const int needed = CConfigStatic::Profile().GetXpNeededForNextLevel(progress.Level);
    progress.Xp += amount;
    if (progress.Level >= CConfigStaticProfile::MAX_LEVEL) {
        // At the top level the bar stops one short of full: with 500 needed, 480 and a gift of 50
        // end at 499.
        progress.Xp = std::min(progress.Xp, needed - 1);
    } else if (amount > 0 && progress.Xp >= needed) {
        // The surplus is kept. With 100 needed, 90 held and 250 given, the player rises one level
        // with 240 left, and even if that would fill the next bar, it takes another positive gift
        // to rise again.
        ++progress.Level;
        progress.Xp -= needed;
    }
}

namespace {

constexpr int LargestFakeXp = 1'000'000;

void ClaimLevel(CTurn& turn, const CHitClaimLevelRequest&, CHitClaimLevelResponse& response) {
    CPlayerDataProgressDto& progress = turn.state.Progress;
    // With LastSeenLevel 4 and Level 6, two claims pass, for 5 and for 6, and a third is refused.
    Require(progress.LastSeenLevel < progress.Level, "no level waits");
    const int level = ++progress.LastSeenLevel;
    // A level without a reward row can still be claimed; the region and the hook below follow all
    // the same.
    if (const CConfigStaticLevelReward* reward = CConfigStatic::Profile().GetLevelReward(level)) {
        for (const SCurrency& currency : reward->Currencies) {
            turn.Give(currency, ESpendCurrencySource::LevelUp);
        }
        for (const CMaterialLevelReward& material : reward->Materials) {
            turn.Give({material.Id, material.Amount}, ESpendMaterialSource::LevelUp);
        }
    }
    progress.HighestUnlockedRegion = CConfigStatic::Regions().GetMaxRegion(level);
    FollowTutorial(turn, ETutorialState::SecondContractClaimed, ETutorialState::LevelClaimed);
    turn.Count(EChallengeId::ClaimNewLevel);

    // The hook may add contracts, so the ids are copied first; whatever is not among them
    // afterwards is new to the client.
    std::vector<std::string> heldContracts;
    for (const CContractItemDto& contract : turn.state.Contracts.Contracts) {
        heldContracts.push_back(contract.Id);
    }
    turn.Raise(&SFeature::onLevelClaimed);
    for (const CContractItemDto& contract : turn.state.Contracts.Contracts) {
        if (!Contains(heldContracts, contract.Id)) {
            response.NewContracts.Collection.push_back(contract);
        }
    }
    response.NewContracts.TotalCollectionLength = CountOf(turn.state.Contracts.Contracts);
    response.PlayerProgress = progress;
    response.Hyperloop = turn.state.Hyperloop;
    response.OpenedFactories = CConfigStatic::Factories().GetFactoriesOnLevel(level);
    response.ShopSortiment = turn.state.StoreSortiment;
    response.LeagueData = turn.state.League;
    if (turn.state.League) {
        response.NewLeagueShop = turn.state.LeagueShop;
    }
    // The exchange empties the update, so the offers travel in this response and do not stay
    // behind there.
    response.NewNewDynamicOffers = std::exchange(turn.update.NewDynamicOffers, {});
    response.Currencies = turn.Changes();
}

void SeeRegion(CTurn& turn, const CHitRegionSeenRequest& request, CHitRegionSeenResponse& response) {
    CPlayerDataProgressDto& progress = turn.state.Progress;
    progress.LastCrateRegion = turn.ChosenRegion(request.RegionSeen);
    // The crate region may go back to an earlier one, but the region seen only rises. Tasks that
    // ask for an opened region compare against it, so the review has to follow this line.
    response.RegionSeen = progress.LastRegionSeen = std::max(progress.LastRegionSeen, progress.LastCrateRegion);
    ReviewStoryTasks(turn);
    response.ModifiedData = turn.Changes();
}

void AddFakeXp(CTurn& turn, const CHitFakeAddXpRequest& request, CHitFakeAddXpResponse& response) {
    Require(turn.rules.develop, "free experience needs development mode");
    Require(request.Amount >= 0 && request.Amount <= LargestFakeXp, "{0} is no amount", request.Amount);
    GiveXp(turn, request.Amount);
    response.ProgressData = turn.state.Progress;
}

void ServeLevels(CRouter& router) {
    router.On(ClaimLevel);
    router.On(SeeRegion);
    router.On(AddFakeXp);
}

/// On the morning after a player has reached a region, a crate waits for them.
void WelcomeToRegion(CTurn& turn) {
    // The record is replaced on every run, so a region brings its crate once. Going from Region1
    // to Region3 between two runs brings one crate, and a record of None is only filled in.
    const ERegion earlier = std::exchange(turn.player.rewards.welcomedTo, turn.Region());
    if (earlier != ERegion::None && earlier < turn.Region()) {
        Queue(turn, {.reward = ERewardId::VehicleBox, .source = ESpendCurrencySource::LevelUp});
        AnnounceQueue(turn);
    }
}

const FeatureRegistration levels({.name = "levels", .serve = ServeLevels, .onNewDay = WelcomeToRegion});

} // namespace

} // namespace tramvik::sandbox
