/*
 * Fills the task chain from a constant table, one row per task, when the config object is
 * constructed. Small helpers build the goals that need more than a kind and a count, and the
 * closing loop turns each row into a task, works out its region from its id and hands it to
 * AddItem. The order of the rows is the order in which players are led through the tasks, so
 * moving a row changes successors, indexes and what counts as completed. The ids inside a region
 * are deliberately free to be out of order.
 */
#include "config/story/ConfigStaticStoryProgression.h"

namespace tramvik {

// After this runs the chain is not empty, which GetNextTask relies on when it returns the front
// for None. A row may be inserted in the middle of its region's block: the later tasks just get a
// higher Index. A row may also be removed, since GetNextTask steps over ids without a task. Giving
// an existing id to a different goal is another matter, because a saved game that names the id
// would then mean the new goal.
CConfigStaticStoryProgression::CConfigStaticStoryProgression() {
    using enum EStoryProgressionRequirement;
    using Id = EStoryProgressionTaskId;
    using Goal = CStoryProgressionRequirement;

    // GetDispatcherTask finds a row by the Dispatcher set here, so a plain {BuyDispatcher, 1}
    // would not be found for its dispatcher. A second row for the same dispatcher would be hidden
    // behind the first.
    constexpr auto hire = [](EDispatcher dispatcher) {
        return Goal{.Requirement = BuyDispatcher, .Count = 1, .Dispatcher = dispatcher};
    };
    // Region is the region to be opened, not the one the task belongs to: Region1_100 asks for
    // Region2. GetRegionTask searches by this value, and it has no task for Region1 because no row
    // opens it.
    constexpr auto open = [](ERegion region) { return Goal{.Requirement = OpenRegion, .Count = 1, .Region = region}; };
    // The contract has no influence on the task's own region, which comes from the id alone. That
    // is why Region2_6 can ask for a contract named after Region1. GetStoryContractTask finds the
    // row by ContractId.
    constexpr auto finish = [](EStoryContract contract) {
        return Goal{.Requirement = CompleteConcreteStoryContract, .Count = 1, .ContractId = contract};
    };
    // Count is the number of buildings and TargetLevel the level they need, so upgradeDepots(4, 2)
    // asks for four vehicle buildings at level 2. The two arguments are both plain ints, and
    // swapping them would compile without complaint.
    constexpr auto upgradeDepots = [](int count, int level) {
        return Goal{.Requirement = UpgradeVehicleBuilding,
                    .Count = count,
                    .BuildingType = ECityBuildingType::Vehicle,
                    .TargetLevel = level};
    };
    // The threshold goes into TargetValue and Count stays 1, so reach(ReachPopulation, 2300) is
    // one step with a target of 2300, not 2300 steps. GainSilverCoins differs: its rows give the
    // amount as Count.
    constexpr auto reach = [](EStoryProgressionRequirement kind, int value) {
        return Goal{.Requirement = kind, .Count = 1, .TargetValue = value};
    };
    // Uses the same Region field as the open helper, but with another kind, and FindTask compares
    // the kind too, so GetRegionTask does not pick up these rows. CompleteCasualContract is the
    // separate kind for contracts without a set region.
    constexpr auto casualIn = [](ERegion region, int count) {
        return Goal{.Requirement = CompleteCasualContractInSpecificRegion, .Count = count, .Region = region};
    };
    // Count is the amount for this one factory: Region3_16 asks for 2 from MailFactory.
    constexpr auto produceIn = [](EFactoryBuildingId factory, int count) {
        return Goal{.Requirement = MakeMaterialInFactory, .Count = count, .FactoryId = factory};
    };

    constexpr auto coins = ERewardId::StoryProgressionSilverCoins;
    constexpr auto hardSmall = ERewardId::StoryProgressionHardCurrencySmall;
    constexpr auto hardNormal = ERewardId::StoryProgressionHardCurrencyNormal;
    constexpr auto hardKeys = ERewardId::StoryProgressionHardKeyNormal;
    // Given by the rows that open a region, which are also the last rows of their blocks.
    constexpr auto epicCrate = ERewardId::EpicVehicleBox;

    // A flat form of the task that holds only what has to be written by hand. The table is
    // constexpr, so the helpers above must stay constexpr as well, and every value in a row has to
    // be known at compile time. Rows are filled by position, so a new field in the middle would
    // shift the values of all rows.
    struct SRow {
        // Must be unique, because the position map keeps only the first task for an id. It also
        // decides the region, and the last row must hold the highest id, since GetNextTask stops
        // its search there.
        Id id;
        // A plain pair such as {ClearWasteDumps, 5} is the kind and the count. A kind that needs a
        // region, contract, dispatcher, factory or target goes through a helper, which names the
        // fields it sets.
        Goal requirement;
        // With true, GetCompletableTasksWithRequirement lists the task while an earlier one is
        // still current. With false it is listed only when it is the current task, so for
        // Region1_10 it leaves out coins gained during the tasks before it.
        bool canBeCompletedEarlier;
        // Does not rise steadily along the chain: Region1_5 has 8 and the next row 4, and
        // Region3_26 has 34 among rows with 50. The lookups of this class do not read it, so a
        // task they return may still have an open level above the player's.
        int openLevel;
        // One reward per row, which becomes a list with a single entry in the task.
        ERewardId reward;
    };
    // clang-format off
    static constexpr SRow rows[] = {
        // task, requirement, counts early, open level, reward
        {Id::Region1_3,   hire(EDispatcher::Kiara),                true,  4,  coins},
        {Id::Region1_1,   {ClearWasteDumps, 5},                    true,  5,  hardSmall},
        {Id::Region1_7,   {UpgradeAnyVehicle, 10},                 true,  4,  hardSmall},
        {Id::Region1_9,   {CompleteStoryContract, 8},              true,  4,  hardSmall},
        {Id::Region1_5,   {CompleteDailyChallenge, 2},             true,  8,  hardNormal},
        {Id::Region1_11,  {RemoveMaterial, 5},                     false, 4,  coins},
        {Id::Region1_4,   {CompleteCasualContract, 1},             true,  8,  hardSmall},
        {Id::Region1_2,   {BuyBaseEconomyBuilding, 1},             true,  12, coins},
        {Id::Region1_8,   {UpgradeAnyEconomyOrSupportBuilding, 5}, true,  12, coins},
        {Id::Region1_6,   {CompleteVipContract, 3},                true,  12, hardSmall},
        {Id::Region1_10,  {GainSilverCoins, 100},                  false, 4,  hardSmall},
        {Id::Region1_100, open(ERegion::Region2),                  true,  15, epicCrate},

        {Id::Region2_2,   {OpenVehicleBox, 2},                          false, 15, hardSmall},
        {Id::Region2_3,   upgradeDepots(4, 2),                          true,  15, hardSmall},
        {Id::Region2_4,   finish(EStoryContract::Region2_ParcelDepot),  true,  17, hardSmall},
        {Id::Region2_15,  hire(EDispatcher::TJ),                        true,  16, hardNormal},
        {Id::Region2_16,  {BuildConstructionOffice, 1},                 true,  15, hardSmall},
        {Id::Region2_5,   {OpenSpecialItemBox, 2},                      true,  18, hardSmall},
        {Id::Region2_17,  {OpenCrateFromPreviousRegion, 2},             true,  15, hardSmall},
        {Id::Region2_6,   finish(EStoryContract::Region1_SteelFactory), true,  18, hardNormal},
        {Id::Region2_7,   {DiscardContract, 1},                         true,  15, hardSmall},
        {Id::Region2_1,   {CompleteCasualContract, 2},                  false, 15, hardSmall},
        {Id::Region2_8,   {RemoveMaterial, 30},                         false, 15, hardSmall},
        {Id::Region2_10,  finish(EStoryContract::Region2_NPCCity),      true,  24, hardNormal},
        {Id::Region2_18,  {BuyItemFromLeagueShop, 1},                   true,  28, hardSmall},
        {Id::Region2_14,  {DispatchHyperloop, 3},                       true,  18, hardSmall},
        {Id::Region2_20,  {EvolveVehicle, 1},                           true,  34, hardSmall},
        {Id::Region2_9,   reach(ReachPopulation, 2300),                 true,  15, hardNormal},
        {Id::Region2_11,  reach(ReachWarehouseCapacity, 1200),          true,  15, hardSmall},
        {Id::Region2_21,  {MergeEvolutionItem, 3},                      true,  34, hardSmall},
        {Id::Region2_12,  {BuyFreeLand, 2},                             true,  15, hardSmall},
        {Id::Region2_100, open(ERegion::Region3),                       true,  50, epicCrate},

        {Id::Region3_1,   {OpenVehicleBox, 4},                              false, 50,  hardSmall},
        {Id::Region3_2,   upgradeDepots(4, 3),                              true,  50,  hardSmall},
        {Id::Region3_3,   finish(EStoryContract::Region3_Challet),          true,  50,  hardSmall},
        {Id::Region3_4,   {DiscardContract, 3},                             false, 50,  hardSmall},
        {Id::Region3_5,   {OpenSpecialItemBox, 1},                          false, 50,  hardSmall},
        {Id::Region3_6,   finish(EStoryContract::Region3_NpcCity),          true,  60,  hardSmall},
        {Id::Region3_26,  {EvolveVehicle, 4},                               true,  34,  hardSmall},
        {Id::Region3_7,   hire(EDispatcher::Emily),                         true,  52,  hardSmall},
        {Id::Region3_15,  {OpenCrateFromPreviousRegion, 10},                true,  50,  hardSmall},
        {Id::Region3_22,  {BuyItemFromLeagueShop, 5},                       false, 28,  hardSmall},
        {Id::Region3_27,  {MergeEvolutionItem, 2},                          false, 34,  hardSmall},
        {Id::Region3_8,   finish(EStoryContract::Region2_ChemicalsFactory), true,  50,  hardNormal},
        {Id::Region3_9,   {ClearWasteDumps, 250},                           true,  50,  hardSmall},
        {Id::Region3_24,  casualIn(ERegion::Region3, 4),                    false, 50,  hardSmall},
        {Id::Region3_14,  {DispatchHyperloop, 10},                          true,  18,  hardSmall},
        {Id::Region3_16,  produceIn(EFactoryBuildingId::MailFactory, 2),    true,  65,  hardSmall},
        {Id::Region3_10,  {BuyBaseEconomyBuilding, 28},                     true,  65,  hardSmall},
        {Id::Region3_19,  {OpenSpecialItemBox, 1},                          false, 50,  hardSmall},
        {Id::Region3_18,  {EvolveVehicle, 7},                               true,  34,  hardSmall},
        {Id::Region3_17,  {MergeEvolutionItem, 3},                          false, 34,  hardSmall},
        {Id::Region3_11,  {BuyFreeLand, 7},                                 true,  50,  hardSmall},
        {Id::Region3_12,  reach(ReachPopulation, 6000),                     true,  50,  hardKeys},
        {Id::Region3_21,  {GainSilverCoins, 10000},                         false, 50,  hardSmall},
        {Id::Region3_20,  {DiscardContract, 2},                             false, 50,  hardSmall},
        {Id::Region3_13,  reach(ReachWarehouseCapacity, 2000),              true,  50,  hardSmall},
        {Id::Region3_23,  {UpgradeVehicleToMaxLevel, 20},                   true,  50,  hardKeys},
        {Id::Region3_25,  {OpenVehicleBox, 1},                              true,  50,  hardSmall},
        {Id::Region3_100, open(ERegion::Region4),                           true,  100, epicCrate},

        {Id::Region4_1,   {OpenVehicleBox, 10},                       false, 100, hardSmall},
        {Id::Region4_2,   upgradeDepots(4, 4),                        true,  100, hardSmall},
        {Id::Region4_10,  {MergeEvolutionItem, 6},                    false, 100, hardSmall},
        {Id::Region4_11,  {EvolveVehicle, 3},                         false, 100, hardSmall},
        {Id::Region4_16,  casualIn(ERegion::Region4, 6),              false, 100, hardSmall},
        {Id::Region4_17,  {OpenVehicleBox, 1},                        true,  100, hardSmall},
        {Id::Region4_3,   finish(EStoryContract::Region4_NpcCity),    true,  105, hardSmall},
        {Id::Region4_12,  {DispatchHyperloop, 5},                     false, 100, hardSmall},
        {Id::Region4_4,   finish(EStoryContract::Region3_LumberMill), true,  100, hardNormal},
        {Id::Region4_14,  {BuyItemFromLeagueShop, 10},                false, 28,  hardSmall},
        {Id::Region4_5,   hire(EDispatcher::Sebastian),               true,  102, hardSmall},
        {Id::Region4_6,   {BuyBaseEconomyBuilding, 40},               true,  100, hardSmall},
        {Id::Region4_7,   {BuyFreeLand, 10},                          true,  100, hardSmall},
        {Id::Region4_8,   reach(ReachPopulation, 12000),              true,  100, hardKeys},
        {Id::Region4_13,  {GainSilverCoins, 50000},                   false, 100, hardSmall},
        {Id::Region4_9,   reach(ReachWarehouseCapacity, 3100),        true,  100, hardKeys},
        {Id::Region4_15,  {UpgradeVehicleToMaxLevel, 60},             true,  100, hardSmall},
        {Id::Region4_18,  {OpenVehicleBox, 1},                        true,  100, hardSmall},
        {Id::Region4_100, open(ERegion::Region5),                     true,  200, epicCrate},

        {Id::Region5_1,   {OpenVehicleBox, 15},                            false, 200, hardSmall},
        {Id::Region5_2,   upgradeDepots(4, 5),                             true,  200, hardSmall},
        {Id::Region5_3,   finish(EStoryContract::Region4_AluminumFactory), true,  200, hardNormal},
        {Id::Region5_16,  casualIn(ERegion::Region5, 8),                   false, 200, hardSmall},
        {Id::Region5_4,   finish(EStoryContract::Region5_NpcCity),         true,  200, hardSmall},
        {Id::Region5_5,   hire(EDispatcher::Luna),                         true,  202, hardSmall},
        {Id::Region5_6,   {OpenCrateFromPreviousRegion, 10},               false, 200, hardSmall},
        {Id::Region5_14,  {BuyItemFromLeagueShop, 10},                     false, 28,  hardSmall},
        {Id::Region5_8,   {EvolveVehicle, 5},                              false, 200, hardSmall},
        {Id::Region5_9,   {DispatchHyperloop, 5},                          false, 200, hardSmall},
        {Id::Region5_10,  {BuyFreeLand, 15},                               true,  200, hardKeys},
        {Id::Region5_11,  reach(ReachPopulation, 24000),                   true,  200, hardKeys},
        {Id::Region5_13,  {GainSilverCoins, 100000},                       false, 200, hardSmall},
        {Id::Region5_12,  reach(ReachWarehouseCapacity, 4000),             true,  200, hardKeys},
        {Id::Region5_15,  {UpgradeVehicleToMaxLevel, 85},                  true,  200, hardSmall},
        {Id::Region5_100, open(ERegion::Region6),                          true,  300, epicCrate},

        {Id::Region6_1,   {OpenVehicleBox, 15},                         false, 300, hardSmall},
        {Id::Region6_2,   finish(EStoryContract::Region5_GlassFactory), true,  300, hardNormal},
        {Id::Region6_3,   casualIn(ERegion::Region6, 10),               false, 300, hardSmall},
        {Id::Region6_4,   finish(EStoryContract::Region6_NPCCity),      true,  300, hardSmall},
        {Id::Region6_5,   {BuyItemFromLeagueShop, 15},                  false, 28,  hardSmall},
        {Id::Region6_8,   {OpenCrateFromPreviousRegion, 10},            false, 300, hardSmall},
        {Id::Region6_9,   {EvolveVehicle, 5},                           false, 300, hardSmall},
        {Id::Region6_10,  upgradeDepots(4, 6),                          true,  300, hardSmall},
        {Id::Region6_11,  {DispatchHyperloop, 5},                       false, 300, hardSmall},
        {Id::Region6_12,  {BuyFreeLand, 20},                            true,  300, hardKeys},
        {Id::Region6_13,  reach(ReachPopulation, 40000),                true,  300, hardKeys},
        {Id::Region6_14,  {GainSilverCoins, 200000},                    false, 300, hardSmall},
        {Id::Region6_15,  reach(ReachWarehouseCapacity, 5000),          true,  300, hardKeys},
        {Id::Region6_16,  {UpgradeVehicleToMaxLevel, 110},              true,  300, hardSmall},
        {Id::Region6_100, open(ERegion::Region7),                       true,  400, epicCrate},
    };
    // clang-format on

    constexpr int idsPerRegion = 100;
    // Has to run from first to last, because AddItem links each task to the one added just before
    // it. Region1_3 gets Index 1 and, once the second row is added, Region1_1 as its successor.
    // Region1_100 is the twelfth row, so Region2_2 gets Index 13.
    for (const SRow& row : rows) {
        // Each region owns a block of 100 ids. Subtracting 1 first keeps the last id of a block in
        // its region: 100 gives 99 / 100 + 1 = 1, while 101 gives 100 / 100 + 1 = 2. The regions
        // that result must never fall from one row to the next, or the binary search in
        // GetTasksForRegion breaks. Index and the successor are left out here because AddItem sets
        // them.
        AddItem({
            .TaskId = row.id,
            .Region = static_cast<ERegion>((static_cast<int>(row.id) - 1) / idsPerRegion + 1),
            .Requirement = row.requirement,
            .CanBeCompletedEarlier = row.canBeCompletedEarlier,
            .OpenLevel = row.openLevel,
            .Rewards = {row.reward},
        });
    }
}

} // namespace tramvik
