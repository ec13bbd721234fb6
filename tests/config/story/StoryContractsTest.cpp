/*
 * Checks the lookups around story contracts with chosen rows: unlock levels, the step from a task
 * to a contract record, final rewards, customers and menu triggers. Most tests fetch a row from
 * the static configuration and compare single fields. Misses come in several forms, namely null,
 * -1, None or an exception, and the tests fix which lookup uses which. Errors that a lookup or
 * validator is meant to log are declared before the call.
 */
#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticCustomers.h"
#include "config/story/ConfigStaticMenuTriggers.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "platform/base/Exception.h"
#include "protocol/contracts/ContractsDto.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

using testing::ElementsAre;
using Story = EStoryContract;

const CConfigStaticStoryContractItem& StoryRow(EStoryContract id) {
    // Dereferences the lookup unchecked, so the id must have a row; use ContractExists() for one
    // that may not.
    return *CConfigStatic::StoryContracts().GetStoryContract(id);
}

TEST(StoryContracts, UnlockLevelFollowsTheChainOfDependencies) {
    EXPECT_EQ(StoryRow(Story::Region2_Shipbuilding).GetUnlockLevel(), 15);
    EXPECT_EQ(StoryRow(Story::Region1_NaturalistOrcinusOrca).GetUnlockLevel(), 7);
    EXPECT_EQ(StoryRow(Story::Region2_TopSecret).GetUnlockLevel(), 20);

    const auto open = CConfigStatic::StoryContracts().GetContractsUpToLevel(15, ERegion::Region2);
    // The list is not sorted by ascending region: a contract of Region2 comes first and one of
    // Region1 last. Callers that need an order must sort it themselves.
    EXPECT_EQ(open.front()->StoryContract, Story::Region2_CrudeOilField);
    EXPECT_EQ(open.back()->StoryContract, Story::Region1_GiantCentrifuge);
    EXPECT_EQ(CConfigStatic::StoryContracts().GetContractsUpToLevel(3, ERegion::Region1).size(), 11u);
}

TEST(StoryContracts, ATaskBecomesAContractRecord) {
    const auto& stories = CConfigStatic::StoryContracts();
    const auto& oilField = StoryRow(Story::Region2_CrudeOilField);
    // Tasks are numbered from 1, and 0 stands for the point before the first. This contract has
    // three, so asking for the one after 3 gives -1.
    EXPECT_EQ(oilField.GetNextTask(0), 1);
    EXPECT_EQ(oilField.GetNextTask(3), -1);

    // The caller supplies the record's id, and the contract row and task number supply the rest.
    // The generated template holds the accepted transport as combined flags, and ToContract() then
    // fills in the record.
    const CStoryContractTemplate task = stories.GenerateStoryContract("c1", oilField, 2);
    EXPECT_EQ(task.AccessibleBy, ETransportType::Sea | ETransportType::Air);
    const CContractItemDto contract = task.ToContract();
    EXPECT_EQ(contract.Id, "c1");
    EXPECT_EQ(contract.Region, ERegion::Region2);
    EXPECT_EQ(contract.MaterialToTransport, EMaterialId::IronOre);
    EXPECT_EQ(contract.RemainingMaterialAmount, 4);
    EXPECT_EQ(contract.TravelTime, 15);
    EXPECT_EQ(contract.Rewards.Xp, 25);
    EXPECT_THAT(contract.Rewards.Rewards, ElementsAre(SCurrency{ECurrency::SoftCurrency, 30}));
    EXPECT_EQ(contract.ContractStoryContext.ActualTask, 2);
    // A task number past the end throws, unlike GetNextTask(), which answers with -1.
    EXPECT_THROW(stories.GenerateStoryContract("c2", oilField, 4), Exception);
}

TEST(StoryContracts, FinalRewardsCamerasAndTheTutorialGate) {
    const auto& stories = CConfigStatic::StoryContracts();
    const auto rewards = stories.GetAllFinalRewards();
    // Must stop the test on a wrong size, because front() and back() below need a filled list.
    ASSERT_EQ(rewards.size(), 30u);
    EXPECT_EQ(rewards.front()->WorldBuilding, EWorldBuildingId::CoalMine);
    EXPECT_EQ(rewards.back()->WorldBuilding, EWorldBuildingId::TungstenFactory);
    EXPECT_EQ(stories.GetFinalReward(Story::Region1_GiftFromForeman)->VehicleId, EVehicleId::DakotaDC3);
    EXPECT_EQ(stories.GetStoryContractWithFinalRewardAsWorldBuilding(EWorldBuildingId::SteelFactory)->StoryContract,
              Story::Region1_SteelFactory);

    EXPECT_EQ(StoryRow(Story::Region7_ClayMine).CameraIntroEffects.at(0).TranslationKey,
              "CameraIntro.Region7.ClayQuarry");
    // An effect of Nothing still takes up an entry in the list, so it counts when effects are
    // addressed by index.
    EXPECT_EQ(StoryRow(Story::Region1_SpaceXRamp).CameraOutroEffects.at(1).Effect, ECameraEffect::Nothing);

    EXPECT_EQ(stories.GetTutorialStateShowingStoryTask(Story::Region1_CoalForWaterPurifier, 1),
              ETutorialState::MaterialClaimed);
    // A task number that the contract does not have gives None and not an error.
    EXPECT_EQ(stories.GetTutorialStateShowingStoryTask(Story::Region1_CoalForWaterPurifier, 99), ETutorialState::None);
}

TEST(StoryContracts, MissesAndBadRowsAreLogged) {
    const auto& stories = CConfigStatic::StoryContracts();
    EXPECT_FALSE(stories.ContractExists(Story::Region1_ChcemicalAccident));

    // The texts belong to the four calls below in order: a lookup of a missing contract, Bob
    // outside Region2, a default camera effect and a default task. The validators log and return
    // normally, so one bad row does not keep the others from being checked.
    const ExpectedErrors errors{"There is no story contract Region1_ChcemicalAccident",
                                "customer Bob, who only appears in Region2", "has no effect", "has no reward"};
    EXPECT_EQ(stories.GetFinalReward(Story::Region1_ChcemicalAccident), nullptr);
    stories.ValidateCustomerRegion(Story::Region1_MiniZoo, ERegion::Region1, ECustomer::Bob);
    stories.ValidateCameraEffects({.CameraOutroEffects = {CCameraEffectData()}});
    CConfigStaticStoryContractTaskItem().ValidateReward();
}

TEST(StoryContracts, CustomersAreStoryCharactersOrContractors) {
    using enum ECustomer;
    // The order is part of the contract, since the per-customer counts in the story budgets are
    // listed by it.
    EXPECT_THAT(CConfigStatic::Customers().GetStoryCustomers(),
                ElementsAre(Foreman, Naturalist, Scientist, Senator, AgentSmith, Bob, Merchant, Showman));
    EXPECT_EQ(CConfigStatic::Customers().GetNonStoryCustomers().size(), 7u);
    EXPECT_EQ(CConfigStatic::Customers().GetCustomer(None), nullptr);
}

TEST(StoryContracts, OnlyTheRateUsPromptDependsOnTheVariant) {
    using enum EMenuTriggers;
    const auto& triggers = CConfigStatic::MenuTriggers();
    // RateUs is ready for variant 1 but not for variant 3, nor when asked without a variant. The
    // other triggers below are ready or not without that distinction, NativeRateUs even for
    // variant 7.
    EXPECT_TRUE(triggers.IsReadyToTriggerABVariant(Story::Region2_CargoAirport, RateUs, 1));
    EXPECT_FALSE(triggers.IsReadyToTriggerABVariant(Story::Region2_CargoAirport, RateUs, 3));
    EXPECT_FALSE(triggers.IsReadyToTrigger(Story::Region2_CargoAirport, RateUs));
    EXPECT_TRUE(triggers.IsReadyToTrigger(Story::Region2_CargoAirport, PermitNotifications));
    EXPECT_TRUE(triggers.IsReadyToTriggerABVariant(Story::Region1_StatueOfLiberty, NativeRateUs, 7));
    EXPECT_FALSE(triggers.IsReadyToTrigger(Story::Region1_SteelFactory, SaveProgress));
}

} // namespace
} // namespace tramvik
