/*
 * Checks the story contracts as a whole against planned figures, first per region and then over
 * the full story. Contracts are fetched as pointers into the static configuration, and a tally
 * turns one column of their tasks into a sorted map of value to count, from which the tests read
 * bounds, distinct values and quotas. The last two tests walk the contracts one at a time, to
 * check how coin pay develops and whether rows are consistent. A deliberate change of balance has
 * to be made in these tables too.
 */
#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticCustomers.h"
#include "config/story/ConfigStaticStoryContract.h"

#include <gmock/gmock.h>
#include <map>
#include <set>

namespace tramvik {
namespace {

/// What the designers have budgeted for the story of one region.
struct SRegionBudget {
    ERegion region;
    std::size_t contracts;
    int tasks;
    // Smallest and largest value over the region's tasks, both inclusive; the same holds for xp.
    std::pair<int, int> amounts;
    std::pair<int, int> xp;
    // Distinct amounts that single tasks pay, not a total. Tasks that pay nothing are left out, so
    // 0 must not be listed here or in the other two sets.
    std::set<int> softKeys;
    // Counts tasks that pay exactly 20 hard keys; a task with another amount would not be counted.
    int tasksWithHardKeys;
    // Follows the order of GetStoryCustomers(), so reordering the customers shifts these columns.
    // The entries of a row add up to its contracts, as in 19 + 9 + 4 + 7 = 39 for Region1.
    std::vector<int> contractsPerCustomer;
    std::set<int> travelTimes;
    std::set<int> softCurrency;
};

// clang-format off
const SRegionBudget regionBudgets[] = {
    // region, contracts, tasks, amounts, xp, soft keys, tasks with hard keys, contracts of each story customer,
    // travel times, soft currency
    {ERegion::Region1, 39, 94, {3, 150}, {0, 50}, {5, 10, 20, 25, 40}, 0, {19, 9, 4, 7, 0, 0, 0, 0},
     {6, 7, 8, 10, 14, 15, 16, 18, 20, 25, 30, 60, 180, 360, 3600}, {20, 25, 30, 40, 50}},
    {ERegion::Region2, 41, 163, {4, 300}, {10, 160}, {20, 25}, 0, {19, 3, 0, 5, 2, 4, 4, 4},
     {15, 20, 25, 30, 45, 60, 120, 3600}, {20, 25, 30, 40, 50, 60, 100}},
    {ERegion::Region3, 29, 158, {10, 1500}, {80, 700}, {10, 15, 20}, 0, {11, 3, 1, 6, 0, 3, 3, 2},
     {180, 3600}, {50, 60, 65, 70, 80}},
    {ERegion::Region4, 25, 127, {24, 2000}, {600, 3500}, {15}, 0, {7, 4, 2, 3, 0, 5, 3, 1},
     {180, 3600}, {500, 600, 700, 1000}},
    {ERegion::Region5, 24, 126, {40, 2000}, {1600, 23600}, {10, 15}, 0, {6, 6, 2, 4, 0, 1, 2, 3},
     {180, 3600}, {1500, 1750, 1800, 1900, 2000, 2100, 2250, 2500, 2800, 3000}},
    {ERegion::Region6, 23, 122, {40, 4000}, {2100, 84000}, {10, 15}, 0, {5, 3, 2, 4, 1, 3, 2, 3},
     {180, 3600}, {4000, 4500, 5000, 5500, 6000, 6500, 7000, 7500, 8000}},
    {ERegion::Region7, 23, 131, {40, 4000}, {14900, 159200}, {10, 15}, 3, {3, 3, 0, 8, 0, 4, 0, 5},
     {180, 3600}, {9000, 9500, 10000, 10500, 11000, 11500, 12000, 12500}},
    {ERegion::Region8, 23, 159, {20, 6000}, {25000, 300000}, {10, 15}, 15, {6, 6, 2, 3, 0, 1, 2, 3},
     {180, 3600}, {10000, 15000, 20000}},
    {ERegion::Region9, 23, 161, {30, 4000}, {46500, 868000}, {10, 15}, 12, {5, 4, 3, 3, 0, 4, 0, 4},
     {180, 3600}, {60, 12500, 17500, 22500}},
};
// clang-format on

int PayIn(const CConfigStaticStoryContractTaskItem& task, ECurrency currency) {
    // Takes the first entry in the currency and ignores a second one. A missing entry gives 0, so
    // callers cannot tell it from a reward of 0.
    const auto pay = std::ranges::find(task.Reward.Rewards, currency, &SCurrency::Id);
    return pay == task.Reward.Rewards.end() ? 0 : pay->Value;
}

/// The distinct values that the tasks of some contracts hold, and how often each occurs.
class CTaskTally {
public:
    // The column picks one value from a task, and the cast to int lets one map serve numbers,
    // enums and bools. A yes-or-no test therefore fills the keys 0 and 1, and Of(true) is the
    // number of tasks that pass.
    template <class TColumn>
    CTaskTally(const std::vector<const CConfigStaticStoryContractItem*>& contracts, TColumn column) {
        for (const auto* contract : contracts) {
            for (const auto& task : contract->Tasks) {
                ++counts[static_cast<int>(column(task))];
            }
        }
    }

    // Looking up a value that is not there inserts it with a count of 0, which is why this method
    // is not const. With the keys 0 and 5, Of(20) returns 0 but leaves a key 20 behind, and
    // Bounds() would then give {0, 20}. Read the bounds before asking for values that may be
    // absent.
    template <class TValue> int Of(TValue value) { return counts[static_cast<int>(value)]; }
    // Relies on the map being sorted by key, and needs at least one task, since begin() and
    // rbegin() of an empty map must not be dereferenced.
    std::pair<int, int> Bounds() const { return {counts.begin()->first, counts.rbegin()->first}; }

    std::set<int> NonZero() const {
        std::set<int> values;
        for (const auto& [value, count] : counts) {
            // The count is tested because Of() can leave keys with a count of 0, which no task
            // holds.
            if (value != 0 && count > 0) {
                values.insert(value);
            }
        }
        return values;
    }

private:
    std::map<int, int> counts;
};

CTaskTally TallyPay(const std::vector<const CConfigStaticStoryContractItem*>& contracts, ECurrency currency) {
    // The lambda refers to the currency parameter, which is enough because the constructor runs it
    // and does not keep it.
    return {contracts, [&](const auto& task) { return PayIn(task, currency); }};
}

std::vector<const CConfigStaticStoryContractItem*> WholeStory() {
    // INT_MAX takes the level limit out of play, so the list depends on the region limit alone.
    return CConfigStatic::StoryContracts().GetContractsUpToLevel(INT_MAX, ERegion::Region9);
}

TEST(StoryBalance, EachRegionKeepsItsBudget) {
    for (const SRegionBudget& budget : regionBudgets) {
        SCOPED_TRACE(EnumName(budget.region));
        const auto contracts = CConfigStatic::StoryContracts().GetContractsFromRegion(budget.region);
        const auto tally = [&](auto column) { return CTaskTally(contracts, column); };
        EXPECT_EQ(contracts.size(), budget.contracts);
        // A column that is true for each task puts them all under one key, whose count is the
        // number of tasks.
        EXPECT_EQ(tally([](const auto&) { return true; }).Of(true), budget.tasks);
        EXPECT_EQ(tally([](const auto& task) { return task.MaterialAmount; }).Bounds(), budget.amounts);
        EXPECT_EQ(tally([](const auto& task) { return task.Reward.Xp; }).Bounds(), budget.xp);
        EXPECT_EQ(tally([](const auto& task) { return task.TravelTime; }).NonZero(), budget.travelTimes);
        EXPECT_EQ(TallyPay(contracts, ECurrency::SoftCurrency).NonZero(), budget.softCurrency);
        EXPECT_EQ(TallyPay(contracts, ECurrency::SoftKey).NonZero(), budget.softKeys);
        EXPECT_EQ(TallyPay(contracts, ECurrency::HardKey).Of(20), budget.tasksWithHardKeys);

        std::vector<int> perCustomer;
        for (const ECustomer customer : CConfigStatic::Customers().GetStoryCustomers()) {
            perCustomer.push_back(
                static_cast<int>(std::ranges::count(contracts, customer, &CConfigStaticStoryContractItem::Customer)));
        }
        EXPECT_EQ(perCustomer, budget.contractsPerCustomer);
        // front() and the bounds above need a region with at least one contract and one task, so a
        // region without any cannot be given a budget row.
        EXPECT_EQ(contracts.front()->Customer, ECustomer::Foreman);

        const int limited = budget.tasks - tally([](const auto& task) { return task.RarityOnly; }).Of(ERarity::None);
        // The division drops the fraction. Of the 127 tasks in Region4, 41 limited ones give 4100
        // / 127 = 32 and pass, while 40 give 31 and fail; at the upper end 82 give 64 and pass,
        // while 83 give 65 and fail.
        const int percent = limited * 100 / budget.tasks;
        EXPECT_TRUE(budget.region == ERegion::Region1 ? limited == 0 : percent >= 32 && percent < 65) << percent;
    }
}

TEST(StoryBalance, TheWholeStoryKeepsItsQuotas) {
    const auto story = WholeStory();
    const auto tally = [&](auto column) { return CTaskTally(story, column); };
    const auto tasksThat = [&](auto test) { return tally(test).Of(true); };
    const auto paysCoins = [](const auto& task) { return PayIn(task, ECurrency::SoftCurrency) > 0; };
    const auto paysKeys = [](const auto& task) { return PayIn(task, ECurrency::SoftKey) > 0; };
    // Equals the sum of the contracts in the region budgets, so both have to change together.
    EXPECT_EQ(story.size(), 250u);

    using enum ERarity;
    // Not const, because Of() may insert a key.
    auto rarities = tally([](const auto& task) { return task.RarityOnly; });
    // Counts go by the exact value of RarityOnly, so a task marked Low2 is not counted again under
    // Common. The quotas add up to 562 tasks with a limit.
    constexpr std::pair<ERarity, int> rarityQuotas[] = {{Low2, 187}, {Top3, 131},     {Low3, 112},
                                                        {Top2, 110}, {Legendary, 17}, {All, 2},
                                                        {Common, 1}, {Uncommon, 1},   {Rare, 1}};
    for (const auto& [rarity, tasks] : rarityQuotas) {
        EXPECT_EQ(rarities.Of(rarity), tasks) << EnumName(rarity);
    }

    EXPECT_EQ(tally([](const auto& task) { return task.MaterialId; }).NonZero().size(), 66u);
    // Together with the next expectation this caps the task number at 8.
    EXPECT_EQ(tasksThat([](const auto& task) { return task.Task == 8; }), 37);
    EXPECT_EQ(tasksThat([](const auto& task) { return task.Task > 8; }), 0);
    EXPECT_EQ(tasksThat([](const auto& task) { return task.Reward.Xp == 0; }), 11);
    EXPECT_EQ(tasksThat([&](const auto& task) { return paysCoins(task) && paysKeys(task); }), 15);
    EXPECT_EQ(tasksThat([&](const auto& task) { return !paysCoins(task) && !paysKeys(task); }), 2);
    // Hard keys come only on top of soft keys, so the two tasks above that pay neither coins nor
    // soft keys pay no hard keys either.
    EXPECT_EQ(tasksThat([&](const auto& task) { return PayIn(task, ECurrency::HardKey) > 0 && !paysKeys(task); }), 0);
    EXPECT_EQ(tasksThat([](const auto& task) { return task.TravelTime == 360; }), 1);
    EXPECT_EQ(tasksThat([](const auto& task) { return task.NameTagHeight.has_value(); }), 625);
    // A task without a height counts as 0, which lies inside the range and so does not move either
    // bound.
    EXPECT_EQ(tally([](const auto& task) { return task.NameTagHeight.value_or(0); }).Bounds(), std::pair(-7, 53));

    const auto repeatsAMaterial = [](const auto* contract) {
        const CTaskTally materials({contract}, [](const auto& task) { return task.MaterialId; });
        // Fewer distinct materials than tasks means a repeat: coal, wood, coal gives 2 against 3.
        return materials.NonZero().size() < contract->Tasks.size();
    };
    EXPECT_EQ(std::ranges::count_if(story, repeatsAMaterial), 21);
}

TEST(StoryBalance, AContractPaysOneAmountThatNeverFallsInTheLaterRegions) {
    // These contracts are expected to pay exactly two different coin amounts; listing one that
    // pays a single amount fails as well.
    const std::set uneven{EStoryContract::Region1_WaterPollution2, EStoryContract::Region4_Spa,
                          EStoryContract::Region9_SegaBuilding};
    std::map<ERegion, int> highestSoFar;
    for (const auto* contract : WholeStory()) {
        SCOPED_TRACE(EnumName(contract->StoryContract));
        const std::set<int> amounts = TallyPay({contract}, ECurrency::SoftCurrency).NonZero();
        // A contract that pays no coins says nothing about the trend, and rbegin() below needs an
        // amount.
        if (amounts.empty()) {
            continue;
        }
        EXPECT_EQ(amounts.size(), uneven.contains(contract->StoryContract) ? 2u : 1u);
        if (contract->Region >= ERegion::Region4) {
            // Stores the new amount and compares the one it replaces, so each contract is checked
            // against the previous paying one of its region, in the order of the list. After 500,
            // a 600 passes as 500 <= 600, and a following 500 fails as 600 > 500. The first
            // contract of a region is compared with the 0 that the map creates.
            EXPECT_LE(std::exchange(highestSoFar[contract->Region], *amounts.rbegin()), *amounts.rbegin());
        }
    }
}

TEST(StoryBalance, RowsPassTheDesignerChecksAndShareNoPosition) {
    std::set<EContractPosition> positions;
    for (const auto* contract : WholeStory()) {
        // insert() reports false for a position that an earlier contract already took.
        EXPECT_TRUE(positions.insert(contract->Position).second);
        // The validators report a bad row through the error log and not through a result, so there
        // is nothing to expect here.
        CConfigStaticStoryContract::ValidateCustomerRegion(contract->StoryContract, contract->Region,
                                                           contract->Customer);
        CConfigStaticStoryContract::ValidateCameraEffects(*contract);
        std::ranges::for_each(contract->Tasks, &CConfigStaticStoryContractTaskItem::ValidateReward);
    }
}

} // namespace
} // namespace tramvik
