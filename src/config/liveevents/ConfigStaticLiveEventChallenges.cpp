/*
 * Defines the standard challenges of live events as four tables, one for each category. A table
 * row names a kind of challenge and up to three targets, and a helper expands it into separate
 * challenges by difficulty. The result is built anew on each call, so every live event can shuffle
 * its own copy without affecting another.
 */
#include "config/liveevents/ConfigStaticLiveEventChallenges.h"

namespace tramvik {

namespace {

/// A kind of challenge with its target at each difficulty; 0 where it is not set at that difficulty.
struct SChallengeTargets {
    EChallengeId Id;
    int Easy;
    int Medium;
    int Hard;
};

// Expands rows in table order, and within a row from easy to hard. {OpenWasteContainer, 1, 2, 3}
// becomes three challenges, while {UpgradeAnyVehicle, 0, 2, 0} becomes a single medium one with
// target 2. The `completed` range is stored in the category as given.
CLiveEventChallengesCategory MakeChallengeCategory(SMinMax completed, std::initializer_list<SChallengeTargets> rows) {
    CLiveEventChallengesCategory category{completed, {}};
    const auto add = [&](EChallengeDifficulty difficulty, EChallengeId id, int target) {
        // Drops the zeros that mark an unset difficulty, so no challenge with a target of 0 enters
        // the category.
        if (target > 0) {
            category.Challenges.push_back({difficulty, id, SMinMax(target)});
        }
    };
    for (const SChallengeTargets& row : rows) {
        add(EChallengeDifficulty::Easy, row.Id, row.Easy);
        add(EChallengeDifficulty::Medium, row.Id, row.Medium);
        add(EChallengeDifficulty::Hard, row.Id, row.Hard);
    }
    return category;
}

} // namespace

// Rows with the same challenge are not merged; each adds its own entries. In the first table
// WatchAd has two rows, which yield an easy challenge with target 1 and a medium one with target
// 2. That table gives 8 challenges, one for each row, because each row there sets a single
// difficulty, while the 8 full rows of the second give 24. When adding a row, keep the targets in
// the order easy, medium, hard, since all three are plain integers and a swap would still compile.
std::vector<CLiveEventChallengesCategory> CConfigStaticLiveEventChallenges::MakeCategories() {
    using enum EChallengeId;

    // clang-format off
    return {
        // challenge, then its easy, medium and hard target
        MakeChallengeCategory(EasyLevels, {
            {WatchAd,                            1, 0, 0},
            {UpgradeAnyEconomyOrSupportBuilding, 1, 0, 0},
            {UpgradeAnyVehicle,                  0, 2, 0},
            {CompleteVipContract,                0, 1, 0},
            {CompleteLeagueContract,             0, 1, 0},
            {CompleteAnyContract,                0, 1, 0},
            {CompleteCasualContract,             0, 0, 1},
            {WatchAd,                            0, 2, 0},
        }),
        MakeChallengeCategory(MediumLevels, {
            {OpenWasteContainer,     1, 2, 3},
            {RemoveWasteDump,        2, 4, 5},
            {UpgradeAnyVehicle,      2, 4, 5},
            {WatchAd,                1, 3, 5},
            {CompleteAnyContract,    1, 2, 3},
            {CompleteVipContract,    1, 2, 3},
            {CompleteLeagueContract, 1, 2, 3},
            {CompleteCasualContract, 1, 2, 3},
        }),
        MakeChallengeCategory(HardLevels, {
            {OpenVehicleCrate,                   0, 1, 0},
            {MergeEvolutionItem,                 0, 1, 0},
            {OpenWasteContainer,                 1, 2, 3},
            {CompleteAnyContract,                2, 4, 6},
            {CompleteCasualContract,             1, 2, 3},
            {CompleteLeagueContract,             1, 2, 3},
            {CompleteVipContract,                1, 2, 3},
            {UpgradeAnyEconomyOrSupportBuilding, 2, 4, 6},
            {WatchAd,                            2, 4, 6},
        }),
        MakeChallengeCategory(VeryHardLevels, {
            {MergeEvolutionItem,                 0, 2, 0},
            {UpgradeAnyEconomyOrSupportBuilding, 0, 4, 0},
            {EvolveVehicle,                      0, 1, 0},
            {OpenVehicleCrate,                   0, 2, 0},
            {OpenAnyBoxOfScrews,                 0, 2, 0},
            {BuyLeagueItem,                      1, 0, 0},
            {CompleteCasualContract,             2, 4, 6},
            {WatchAd,                            2, 4, 6},
            {CompleteAnyContract,                2, 4, 6},
            {CompleteLeagueContract,             2, 4, 6},
            {CompleteVipContract,                2, 4, 6},
            {WatchAd,                            2, 4, 6},
        }),
    };
    // clang-format on
}

} // namespace tramvik
