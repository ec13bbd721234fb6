/*
 * Checks the casual, league and VIP contract tables and the rules that turn them into offers and
 * rewards. Table tests compare row counts, list order and links to story contracts, while reward
 * tests call the rule functions directly. Where a rule draws at random, the draw is repeated
 * through OutcomesOf and the set of distinct results is compared. Calls that should fall back come
 * after an ExpectedErrors object naming the messages they log.
 */
#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticCasualContract.h"
#include "config/contracts/ConfigStaticContracts.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/contracts/ConfigStaticLeagueContract.h"
#include "config/contracts/ConfigStaticVipContract.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>
#include <set>

namespace tramvik {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Difficulty = EObtainingDifficultyMaterial;

// Reduces the items to their enum numbers, keeping the order, so a test can compare a whole list
// with plain integers. The pointers must not be null.
std::vector<int> PositionNumbers(const std::vector<const CConfigStaticContractPositionItem*>& items) {
    std::vector<int> numbers;
    for (const auto* item : items) {
        numbers.push_back(ToUnderlying(item->Position));
    }
    return numbers;
}

// Counts the generation rows of all positions together, so a position with three rows adds three.
std::size_t CountGenerationRows(const CConfigStaticContractBase& table) {
    std::size_t rows = 0;
    for (const auto& [id, position] : table.PositionConfigs) {
        rows += position.ContractConfigs.size();
    }
    return rows;
}

/// Every distinct outcome of a random pick.
template <class TPick> auto OutcomesOf(TPick pick) {
    // The set is sorted, so expected lists must follow ascending value, and begin and rbegin give
    // the lowest and highest outcome.
    std::set<decltype(pick())> outcomes;
    // 500 draws make a missed outcome unlikely, not impossible: one with a chance of 1 in 100
    // stays unseen in about 0.7% of runs.
    for (int i = 0; i < 500; ++i) {
        outcomes.insert(pick());
    }
    return outcomes;
}

TEST(ContractPositions, ListsKeepTheirOrderAndLeaveOutThePremiumPosition) {
    const auto& positions = CConfigStatic::ContractsPositions();
    EXPECT_EQ(positions.GetContractPositionsCount(), 266);
    // The expected order 3, 2, 1 is the list's own order; sorting the result would break this
    // check.
    EXPECT_THAT(PositionNumbers(positions.GetContractsInRegion(ERegion::Region1, EContractType::Casual)),
                ElementsAre(3, 2, 1));
    EXPECT_THAT(PositionNumbers(positions.GetContractsUpToRegion(ERegion::Region2, EContractType::Vip)),
                ElementsAre(120, 901, 1903, 1901));
    EXPECT_THAT(positions.GetContractsUpToRegion(ERegion::None, EContractType::Story), IsEmpty());
    // Region2 does have a league position, the premium one looked up below. It is reachable by id
    // but left out of the region lists.
    EXPECT_THAT(positions.GetContractsInRegion(ERegion::Region2, EContractType::League), IsEmpty());

    EXPECT_EQ(positions.GetContractPosition(EContractPosition::Region2_LeaguePremiumPosition)->AcceptedTransport,
              ETransportType::Sea | ETransportType::Air);
    EXPECT_EQ(positions.GetContractPosition(EContractPosition::Region1_ChemicalPlantAccident), nullptr);
}

TEST(GeneratedContracts, RowsStandOnPositionsOfTheirKindThatAStoryContractOpens) {
    const auto& positions = CConfigStatic::ContractsPositions();
    const auto& casual = CConfigStatic::CasualContracts();
    const auto& vip = CConfigStatic::VipContracts();
    EXPECT_EQ(CountGenerationRows(casual), 46u);
    EXPECT_EQ(CountGenerationRows(CConfigStatic::LeagueContracts()), 66u);
    EXPECT_EQ(CountGenerationRows(vip), 86u);

    // Casual unlocks are keyed by region: each required story contract must belong to that region
    // and stand on a position that has casual rows.
    for (const auto& [region, requirement] : casual.ContractPositionUnlockRequirements) {
        for (const EStoryContract id : requirement.RequiredContracts) {
            const auto* story = CConfigStatic::StoryContracts().GetStoryContract(id);
            EXPECT_EQ(story->Region, region);
            EXPECT_TRUE(casual.PositionConfigs.Contains(story->Position)) << EnumName(id);
        }
    }
    // VIP unlocks are keyed by position instead, so this loop starts from the positions. Each one
    // needs a VIP entry and at least one required contract, and the first of these must be a story
    // contract of the same region.
    for (const auto* position : positions.GetContractsUpToRegion(ERegion::Region9, EContractType::Vip)) {
        EXPECT_TRUE(vip.PositionConfigs.Contains(position->Position));
        const EStoryContract opener =
            vip.ContractPositionUnlockRequirements.At(position->Position).RequiredContracts[0];
        EXPECT_EQ(CConfigStatic::StoryContracts().GetStoryContract(opener)->Region, position->Region);
    }
    EXPECT_EQ(vip.ContractsPerRegionUnlockRequirements.At(ERegion::Region7).size(), 4u);
    EXPECT_TRUE(CConfigStatic::LeagueContracts().IsPositionDefined(EContractPosition::Region2_LeaguePremiumPosition));
    EXPECT_FALSE(CConfigStatic::LeagueContracts().IsPositionDefined(EContractPosition::Region2_CasualTranshipmentHub));
}

TEST(GeneratedContracts, TiersAndCountsFallBackWithAnError) {
    const auto& casual = CConfigStatic::CasualContracts();
    // A level belongs to the tier whose range holds it: 14 is still in the tier that starts at 0,
    // and 15 begins the next. Level 500 still finds a tier.
    EXPECT_EQ(casual.GetContractDifficultyTier(14).PlayerLevelRange.min, 0);
    EXPECT_EQ(casual.GetContractDifficultyTier(15).PlayerLevelRange.min, 15);
    EXPECT_EQ(CConfigStatic::VipContracts().GetContractDifficultyTier(500).Difficulties[0].Id,
              EGeneratedContractType::MailSack);
    EXPECT_EQ(casual.GetMaxContractsCount(ERegion::Region1), 2);
    EXPECT_EQ(CConfigStatic::LeagueContracts().GetMaxContractsCount(ERegion::Region5, 27), 0);
    EXPECT_EQ(CConfigStatic::LeagueContracts().GetMaxContractsCount(ERegion::Region5, 28), 3);
    EXPECT_EQ(casual.GetGenerationChancesInRegion(ERegion::Region3).back().Chance, 0.34f);

    // From here on the arguments are invalid. The answers stay usable: the lowest tier for level
    // -1, a limit of 0, a list of nine chances and a neutral multiplier of 1.
    const ExpectedErrors errors{"player level -1", "no limit of contracts", "no chances for casual contracts",
                                "difficulty All"};
    EXPECT_EQ(casual.GetContractDifficultyTier(-1).PlayerLevelRange.min, 0);
    EXPECT_EQ(casual.GetMaxContractsCount(ERegion::None), 0);
    EXPECT_EQ(casual.GetGenerationChancesInRegion(ERegion::None).size(), 9u);
    EXPECT_EQ(casual.GetDifficultyMaterialMultiplier(Difficulty::All), 1.0f);
}

TEST(GeneratedContracts, SpeedupPriceGrowsWithTheLogarithmOfTheWait) {
    // 179 and 180 pin the step from 1 to 2. Higher up, equal ratios of time cost about equal
    // amounts: twice the wait, 43200 to 86400 seconds, adds 4, and seven times the wait, 86400 to
    // 604800, adds 12.
    constexpr std::pair<int, int> prices[] = {{0, 1},     {179, 1},    {180, 2},    {240, 4},
                                              {3600, 21}, {43200, 36}, {86400, 40}, {604800, 52}};
    for (const auto& [seconds, price] : prices) {
        EXPECT_EQ(CConfigStaticContracts::SpeedupPrice(seconds), price) << seconds;
    }
    EXPECT_EQ(CConfigStaticContracts::DiscardPrice(3600), 20);
}

TEST(GeneratedContracts, RarityDemandsTightenWithLevelAndRegionProgress) {
    using enum ERarity;
    const auto demands = [](float fresh, int level, EContractType type) {
        return OutcomesOf([&] { return CConfigStaticContractBase::GetSmartRarityData(fresh, level, type).Rarity; });
    };
    // The expected lists follow the enum's order, which is why Low2 stands between Uncommon and
    // Rare. A result of None alone means that no rarity is demanded.
    EXPECT_THAT(demands(0.9f, 20, EContractType::Vip), ElementsAre(None));
    EXPECT_THAT(demands(0.3f, 49, EContractType::Casual), ElementsAre(None));
    EXPECT_THAT(demands(0.3f, 50, EContractType::League), ElementsAre(None, Low2, Rare, Top2));
    EXPECT_THAT(demands(0.6f, 60, EContractType::Casual),
                ElementsAre(Common, Uncommon, Low2, Rare, Epic, Legendary, Top2));
    // At level 60 the same casual type loses Low2 and Top2 when the first argument rises from 0.6
    // to 0.8, so a lower value brings the group demands in.
    EXPECT_THAT(demands(0.8f, 60, EContractType::Casual), ElementsAre(Common, Uncommon, Rare, Epic, Legendary));
    EXPECT_THAT(demands(0.0f, 60, EContractType::Vip),
                ElementsAre(Common, Uncommon, Rare, Epic, Legendary, Top2, Top3));

    const auto* mail = CConfigStatic::Materials().GetMaterial(EMaterialId::Mail);
    // Returns the largest multiplier drawn. The value is copied out before the temporary set is
    // destroyed. The material may be null, as the last check shows.
    const auto highestMultiplier = [](int itemCount, const CConfigStaticMaterialItem* material) {
        return *OutcomesOf([&] {
                    return CConfigStaticContractBase::GetSmartRarityData(0, 60, EContractType::Vip, true, itemCount,
                                                                         material)
                        .MaterialMultiplier;
                }).rbegin();
    };
    EXPECT_FLOAT_EQ(highestMultiplier(2, mail), 2.0f);
    EXPECT_FLOAT_EQ(highestMultiplier(5, nullptr), 1.2f);
}

TEST(GeneratedContracts, CasualTokensFallWithEachContractOfTheDay) {
    constexpr std::tuple<Difficulty, int, int> cases[] = {{Difficulty::Raw, 0, 42},      {Difficulty::Raw, 1, 37},
                                                          {Difficulty::Easy, 0, 48},     {Difficulty::Hard, 0, 72},
                                                          {Difficulty::VeryHard, 0, 78}, {Difficulty::Medium, 10, 20}};
    // With nothing done today the tokens rise with difficulty, from 42 for Raw to 78 for VeryHard.
    // One finished contract takes Raw from 42 to 37.
    for (const auto& [difficulty, doneToday, tokens] : cases) {
        EXPECT_EQ(CConfigStaticCasualContract::GetContractReward(50, doneToday, difficulty).Tokens, tokens);
    }
    EXPECT_EQ(CConfigStaticCasualContract::GetContractReward(50, 0, Difficulty::Raw).Xp, 91);
}

TEST(GeneratedContracts, LeagueContractsPayCoinsAndThenKeys) {
    const auto reward = [](float leagueLevel, int doneToday) {
        return CConfigStaticLeagueContract::GetReward(leagueLevel, 50, ELeague::Gold3, doneToday, Difficulty::Medium);
    };
    // The currency switches between 4 and 5 contracts done: at 4 the reward is exactly 85 coins,
    // at 5 it is a random 3 to 6 keys.
    EXPECT_THAT(reward(2, 4).Currencies, ElementsAre(SCurrency{ECurrency::LeagueCoin, 85}));
    EXPECT_EQ(reward(2, 5).Currencies[0].Id, ECurrency::SoftKey);
    EXPECT_THAT(OutcomesOf([&] { return reward(2, 5).Currencies[0].Value; }), ElementsAre(3, 4, 5, 6));
    EXPECT_EQ(reward(2, 0).Xp, 78);
    EXPECT_EQ(reward(6, 0).Xp, 104);
    // A single draw is compared with an exact number, so these two difficulties must have one
    // fixed outcome each.
    EXPECT_EQ(CConfigStaticLeagueContract::GetRandomLeaguePoints(Difficulty::Raw), 35);
    EXPECT_EQ(CConfigStaticLeagueContract::GetRandomLeaguePoints(Difficulty::VeryHard), 65);
}

TEST(GeneratedContracts, VipContractsPayItemsOfTheAskedType) {
    using enum ESpecialItemType;
    const auto& vip = CConfigStatic::VipContracts();
    // Maps the first paid item back to its special type. at(0) throws if a reward holds no
    // material, so an empty reward fails the test instead of passing unnoticed.
    const auto paidTypes = [&](ESpecialItemType asked) {
        return OutcomesOf([&] {
            const EMaterialId item = vip.GetReward(ERegion::Region9, 100, asked).Materials.at(0).Id;
            return CConfigStatic::Materials().GetMaterial(item)->SpecialItemType;
        });
    };
    const auto paidAmounts = [&](ERegion region, ESpecialItemType asked) {
        return OutcomesOf([&] { return vip.GetReward(region, 100, asked).Materials.at(0).Value; });
    };
    EXPECT_THAT(paidTypes(Evolution), ElementsAre(Evolution));
    EXPECT_THAT(paidTypes(BuildingUpgrade), ElementsAre(BuildingUpgrade));
    // Asking for a warehouse item is the exception: the reward is then a repair or a building
    // upgrade item.
    EXPECT_THAT(paidTypes(WarehouseIncreaseItem), ElementsAre(VehicleRepairItem, BuildingUpgrade));
    EXPECT_THAT(paidAmounts(ERegion::Region9, Evolution), ElementsAre(1));
    EXPECT_THAT(paidAmounts(ERegion::Region2, BuildingUpgrade), ElementsAre(1));
    EXPECT_THAT(paidAmounts(ERegion::Region9, BuildingUpgrade), ElementsAre(1, 2, 3, 4));

    // None here is the special item type, brought in by the using enum above. Both ends of the
    // range, 120 and 179, must turn up among the 500 draws.
    const auto xp = OutcomesOf([&] { return vip.GetReward(ERegion::Region4, 100, None).Xp; });
    EXPECT_EQ(*xp.begin(), 120);
    EXPECT_EQ(*xp.rbegin(), 179);
    EXPECT_EQ(vip.GetReward(ERegion::Region1, 0, None).Xp, 10);
    EXPECT_THAT(OutcomesOf([&] { return vip.GetHardKeyCurrency()[0].Value; }), ElementsAre(10, 15, 20));
    EXPECT_EQ(vip.GetSoftCurrency(ERegion::Region3)[0].Value, 240);
}

TEST(GeneratedContracts, SpecialItemsAreNoneWhereTheRuleYieldsNoType) {
    const auto counts = [](int level) {
        return OutcomesOf([&] { return CConfigStaticVipContract::GetSpecialItems(level).size(); });
    };
    // Level 14 only has to yield an empty list at times, so other counts may appear too. At 15
    // there must be exactly one item on each draw, and at 900 none.
    EXPECT_TRUE(counts(14).contains(0));
    EXPECT_THAT(counts(15), ElementsAre(1));
    EXPECT_THAT(counts(900), ElementsAre(0));
}

} // namespace
} // namespace tramvik
