/*
 * Covers the dispatcher, cargo terminal and hyperloop tables, along with the material, region and
 * vehicle rows they must agree with. Dispatcher and terminal tests read fixed rows and prices. The
 * hyperloop tests follow a longer path: a completed count selects a task, each requirement of the
 * task picks a material for the player level, and a shared set of banned ids prevents the same one
 * from being picked twice.
 */
#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "config/logistics/ConfigStaticHyperloop.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

using testing::ElementsAre;

TEST(Dispatchers, EveryIdHasARow) {
    const auto& dispatchers = CConfigStatic::Dispatchers();
    for (const EDispatcher id : EnumValues<EDispatcher>()) {
        EXPECT_EQ(dispatchers[id] != nullptr, id != EDispatcher::None) << EnumName(id);
    }
    // The order of the required dispatchers is part of the check.
    EXPECT_THAT(dispatchers.GetRequiredDispatchers(EDispatcher::Oliver),
                ElementsAre(EDispatcher::Maurice, EDispatcher::Caroline));
}

TEST(Dispatchers, SpeedupPriceIsLinearAndNeverBelowOne) {
    const auto& dispatchers = CConfigStatic::Dispatchers();
    // The second argument is the price of an hour. Ten minutes would come to less than 2 and are
    // charged as 2, while a day costs 220 and not 24 * 10 = 240.
    for (const auto [seconds, price] : {std::pair(0, 1), {600, 2}, {1800, 5}, {3600, 10}, {7200, 19}, {86400, 220}}) {
        EXPECT_EQ(dispatchers.DispatcherSpeedupPrice(seconds, 10), price) << seconds;
    }
    EXPECT_EQ(dispatchers.DispatcherSpeedupPrice(3600, 0), 1);
    // A price below zero is lifted to 1 as well, so a speedup is never free and never pays out.
    EXPECT_EQ(dispatchers.DispatcherSpeedupPrice(0, -500), 1);
}

TEST(CargoTerminal, OffersExactlyTheRawMaterials) {
    const auto& terminal = CConfigStatic::CargoTerminal();
    // The total guards against extra rows, the loop against missing ones or a region that differs
    // from the material table.
    EXPECT_EQ(terminal.Materials().size(), 25u);
    for (const auto* material : CConfigStatic::Materials().GetAllMaterialsByRegion()) {
        if (material->Raw) {
            EXPECT_EQ(terminal.GetMaterial(material->MaterialId).MaterialRegion, material->Region)
                << material->ToString();
        }
    }
    EXPECT_EQ(terminal.GetMaterial(EMaterialId::Tungsten).MaxSlots(), 1);
    // The same slot index serves different transport types depending on the material, so a slot
    // cannot be judged without its terminal row.
    EXPECT_EQ(terminal.GetMaterial(EMaterialId::Seafood).GetSlot(7).SuitableVehicleTypes, ETransportType::Rail);
    EXPECT_EQ(terminal.GetMaterial(EMaterialId::Wheat).GetSlot(7).SuitableVehicleTypes, ETransportType::Sea);
    EXPECT_EQ(terminal.GetMaterialSpeedupPrice(3600, 7), (SCurrency{ECurrency::HardCurrency, 22}));
}

// The tutorial names a vehicle, a material and a slot that live in separate tables. Editing any of
// them can break the fit: type and rarity must lie within the flags of the slot, and the slot must
// have no unlock price.
TEST(CargoTerminal, TheTutorialVehicleFitsItsOpenSlot) {
    constexpr auto tutorial = CConfigStaticCargoTerminal::TutorialVehicleOnly;
    const auto& vehicle = CConfigStatic::Vehicles().RequireVehicle(tutorial.Vehicle);
    const auto& slot = CConfigStatic::CargoTerminal()
                           .GetMaterial(tutorial.CargoTerminalMaterialId)
                           .GetSlot(tutorial.CargoTerminalSlotIndex);
    EXPECT_TRUE(HasFlag(slot.SuitableVehicleTypes, vehicle.Type));
    EXPECT_TRUE(HasFlag(slot.Rarity, vehicle.Rarity));
    EXPECT_EQ(slot.UnlockPrice.Id, ECurrency::None);
}

TEST(Hyperloop, TasksFollowTheCompletedCount) {
    const auto& hyperloop = CConfigStatic::Hyperloop();
    // The first range covers 0 to 3, and the last starts at 300. A count outside the ranges, even
    // -1, falls back to that last task.
    for (const auto [completed, from] : {std::pair(3, 0), {4, 4}, {299, 200}, {300, 300}, {10000, 300}, {-1, 300}}) {
        EXPECT_EQ(hyperloop.GetTask(completed).CompletedTasksRange.min, from) << completed;
    }

    EXPECT_FALSE(hyperloop.ShouldPlayerSeeQuestionMark(0, 1000));
    EXPECT_FALSE(hyperloop.ShouldPlayerSeeQuestionMark(1, 24));
    EXPECT_TRUE(hyperloop.ShouldPlayerSeeQuestionMark(1, 25));
    EXPECT_TRUE(hyperloop.ShouldPlayerSeeQuestionMark(2, 5));
    // The first argument is the index of a requirement. Index 3 lies past the three that a task
    // has, so the answer is false with an error.
    const ExpectedErrors errors{"A hyperloop task has no requirement"};
    EXPECT_FALSE(hyperloop.ShouldPlayerSeeQuestionMark(3, 1000));
}

TEST(Hyperloop, AsksForThreeDifferentMaterialsThatAreNoLongerFresh) {
    const auto& materials = CConfigStatic::Materials();
    for (const int level : {24, 60, 250, 699}) {
        // Steps of 4 land exactly on the range starts 0, 4, 200 and 300 that the previous test
        // names.
        for (int completed = 0; completed <= 300; completed += 4) {
            const CConfigStaticHyperloopTask& task = CConfigStatic::Hyperloop().GetTask(completed);
            const std::vector<SMaterial> required = task.GetRequiredMaterials(level);
            std::set<EMaterialId> distinct;
            for (size_t i = 0; i < required.size(); ++i) {
                // Freshness is measured against the length of the region, so it has to come from
                // the region of the material itself.
                const int span =
                    CConfigStatic::Regions().GetLevelsInRegion(materials.GetMaterial(required[i].Id)->Region);
                EXPECT_FALSE(materials.IsMaterialFresh(required[i].Id, span, level));
                // Results and requirements correspond by index, so the task must return its
                // materials in the order of its requirements.
                EXPECT_TRUE(task.Requirements[i].RequiredValue.Contains(required[i].Value));
                distinct.insert(required[i].Id);
            }
            EXPECT_EQ(distinct.size(), 3u);
        }
    }
}

TEST(Hyperloop, ARequirementStepsDownUntilNothingIsLeft) {
    const CConfigStaticHyperloopRequirement requirement{EObtainingDifficultyMaterial::Hard, {5, 5}};
    OrderedSet<EMaterialId> banned{EMaterialId::Coal};
    // The call adds its pick to banned, which is why the identical second call gives another
    // material. Coal is banned from the start, so after Steel and IronOre nothing is left at level
    // 9, and the third call returns an empty material.
    EXPECT_EQ(requirement.GetMaterial(banned, 9).Id, EMaterialId::Steel);
    EXPECT_EQ(requirement.GetMaterial(banned, 9).Id, EMaterialId::IronOre);

    const ExpectedErrors errors{"No material of difficulty Hard"};
    EXPECT_EQ(requirement.GetMaterial(banned, 9), SMaterial());
}

TEST(Hyperloop, SplitsItsRewardOverThreeSpecialItems) {
    // Sums the amounts by item first, because the reward may list one item more than once. The
    // multiset then forgets which items they were and sorts the amounts.
    const auto amountsAt = [](int level) {
        std::map<EMaterialId, int> byItem;
        for (const SMaterial& item : CConfigStatic::Hyperloop().GetSpecialItemsReward(level)) {
            byItem[item.Id] += item.Value;
        }
        std::multiset<int> amounts;
        for (const auto [item, amount] : byItem) {
            amounts.insert(amount);
        }
        return amounts;
    };
    // Repeated because the items may differ between calls while the split must not. At level 150
    // four pieces go to three items, so one of them gets two.
    for (int i = 0; i < 20; ++i) {
        EXPECT_THAT(amountsAt(50), ElementsAre(1, 1, 1));
        EXPECT_THAT(amountsAt(150), ElementsAre(1, 1, 2));
    }
    // An empty reward is a regular answer at level 17, whereas level 0 is reported as an error.
    EXPECT_TRUE(amountsAt(17).empty());
    const ExpectedErrors errors{"The hyperloop has no rewards for player level 0"};
    EXPECT_TRUE(amountsAt(0).empty());
}

} // namespace
} // namespace tramvik
