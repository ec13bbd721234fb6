#include <gtest/gtest.h>

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "engine/localisation/Tr.h"
#include "journeys/contracts/ContractSteps.h"
#include "platform/canvas/Image.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"

namespace tramvik {

using namespace contractSteps;

TEST(ContractCard, TheDailyLimitCountsDownAndLiftsByItself) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      KeepOneContract(player, EContractType::Casual).UnlockTime = StartOfJourney() + 90;
                  }});
    OpenCasualContracts(game);
    const std::string atFirst = game.Text("ContractCard/Locked/Duration");
    game.Shot("contracts-daily-limit");
    game.Wait(2);
    EXPECT_NE(game.Text("ContractCard/Locked/Duration"), atFirst);

    PassTime(game, 90);
    EXPECT_FALSE(game.Sees("ContractCard#1/Locked"));
    game.Tap("ContractCard#1/GoTo");
    game.WaitFor("DispatchForContract/VehicleCard");
}

TEST(ContractCard, ItsFlagsStandInTheSortedOrderFromTheLegendary) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      KeepOneContract(player, EContractType::Casual).Rarity = ERarity::Top3;
                  }});
    OpenCasualContracts(game);
    game.Shot("contracts-flags");
    int place = 0;
    for (const ERarity rarity : {ERarity::Legendary, ERarity::Rare, ERarity::Epic}) {
        const auto& flag = game.Find(Format("ContractCard/Rarities/Rarity#{0}", ++place)).Get<Image>();
        EXPECT_EQ(flag.GetShape()->bottom, theme::RarityColor(rarity)) << place;
    }
}

TEST(ContractCard, ThePremiumContractNamesItsSeasonFromTheSecondDay) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Tap("ContractsHud");
    game.Tap("LeagueTab");
    game.WaitFor("ContractCard#1/NewPass");

    Rearrange(game, [](sandbox::SPlayer& player) { player.state.League->LeaguePass->StartTime -= 25 * Hour; });
    game.Tap("ContractsHud");
    game.Tap("LeagueTab");
    game.WaitFor("ContractCard#1/Season");
    game.Shot("contracts-season");
    EXPECT_FALSE(game.Sees("NewPass"));
}

TEST(ContractCard, ThePremiumContractThatComesWithANewPassIsShown) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      player.state.League->LeaguePass->PassData->PremiumEnabled = true;
                      player.state.League->LeaguePass->ExpirationTime = StartOfJourney() + 12 * Hour;
                      std::erase_if(player.state.Contracts.Contracts, [](const CContractItemDto& contract) {
                          return contract.Tag == EContractTag::LeaguePremium;
                      });
                      player.contracts.premiumLeagueDoneToday = true;
                  }});
    PassTime(game, 12 * Hour + 5);
    game.Settle();
    game.Tap("ContractsHud");
    game.Tap("LeagueTab");
    game.WaitFor("ContractCard/NewPass");
}

TEST(ContractCard, ALeagueRewardCannotBeCollectedOnceTheLeagueLocks) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      KeepOneContract(player, EContractType::League).RemainingMaterialAmount = 0;
                      player.state.League->LeagueLockTime = StartOfJourney() + 60;
                      player.state.League->LeagueEndTime = StartOfJourney() + 360;
                  }});
    const std::string id = game.Managers().Contracts->GetContractsByType(EContractType::League).at(0)->Id();
    game.Tap("ContractsHud");
    game.Tap("LeagueTab");
    game.WaitFor("ContractCard/MainAction");
    PassTime(game, 60);
    game.Tap("ContractCard/MainAction");
    game.WaitFor(Tr("ContractsMenu.Item.Collect.LeagueEnds"));
    game.Shot("contracts-league-ends");

    game.Tap("Contracts/Close");
    const auto contract = game.Managers().Contracts->GetContract(id);
    game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetContract(id, contract->ContractPosition()));
    game.Tap("Claim");
    game.Settle();
    EXPECT_TRUE(game.Managers().Contracts->HasContract(id));
}

TEST(ContractCard, AWeekendShortensAllTripsAndMarksTheDiscardButton) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      using enum EWeekendEventBonus;
                      KeepOneContract(player, EContractType::Vip).TravelTime = 7 * Hour;
                      KeepOneContract(player, EContractType::Casual).TravelTime = 7 * Hour;
                      player.state.WeekendMiniEvent = {
                          .EventId = EWeekendEventId::LeveUpEvent,
                          .UnlockTime = StartOfJourney() - 60,
                          .StartTime = StartOfJourney() - 60,
                          .EndTime = StartOfJourney() + 10 * Hour,
                          .ActiveBonuses = {MoreXp, BonusMailRewards, FasterDiscard, FasterMailDelivery}};
                  }});
    game.Tap("ContractsHud");
    game.Tap("VipTab");
    game.Shot("contracts-weekend");
    EXPECT_EQ(game.Text("ContractCard#1/Duration/Text"), "2m");
    EXPECT_TRUE(game.Sees("ContractCard#1/WeekendBonus/Icon"));

    game.Tap("CasualTab");
    game.Wait(1);
    EXPECT_EQ(game.Text("ContractCard#1/Duration/Text"), "2m");
    game.Tap("ContractCard#1/GoTo");
    game.WaitFor("VehicleCard/TravelTime");
    EXPECT_EQ(game.Text("VehicleCard/TravelTime/Text").find('h'), std::string::npos);
}

TEST(ContractCard, ANewContractIsSeenOnlyAfterItHasBeenInSightForAWhile) {
    Journey game(WithSmallContracts());
    const auto isSeen = [](const CPlayerDataContractDecorator& contract) { return contract.SeenContract(); };
    game.Tap("ContractsHud");
    game.Tap("CasualTab");
    game.Tap("VipTab");
    game.Wait(3);
    game.Tap("Contracts/Close");
    game.Wait(1);
    game.Reconnect();

    EXPECT_FALSE(game.Managers().Contracts->IsAnyContract(EContractType::Casual, isSeen));
    EXPECT_TRUE(game.Managers().Contracts->IsAnyContract(EContractType::Vip, isSeen));
}

TEST(ContractCard, FinishedContractsComeFirstThenTheNearerAndTheLarger) {
    std::vector<std::string> ids;
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [&](sandbox::SPlayer& player) {
                      const std::vector<std::tuple<ERegion, int, int>> rows{{ERegion::Region2, 500, 500},
                                                                            {ERegion::Region1, 120, 80},
                                                                            {ERegion::Region1, 300, 300},
                                                                            {ERegion::Region2, 10, 0}};
                      for (CContractItemDto& contract : player.state.Contracts.Contracts) {
                          if (contract.Type == EContractType::Casual) {
                              std::tie(contract.Region, contract.InitialMaterialAmount,
                                       contract.RemainingMaterialAmount) = rows.at(ids.size());
                              ids.push_back(contract.Id);
                          }
                      }
                  }});
    OpenCasualContracts(game);
    game.Shot("contracts-sorted");
    EXPECT_EQ(CasualRow(game), (std::vector{ids.at(3), ids[2], ids[1], ids[0]}));
    EXPECT_EQ(game.Text("ContractCard#3/Bar/Text"), "40 / 120");
}

TEST(ContractCard, AStoryThatWaitsForAnotherFollowsItAndPointsAtIt) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      using enum EStoryContract;
                      CContractItemDto& waiting = KeepOneContract(player, EContractType::Story);
                      waiting.ContractStoryContext = {Region1_BuildingInfrastructure02, 1};
                      waiting.ContractPosition = EContractPosition::Region1_BuildingInfrastructure02Position;
                      CContractItemDto required = waiting;
                      required.Id = "required";
                      required.ContractStoryContext = {Region1_IronOreMineFix, 1};
                      required.ContractPosition = EContractPosition::Region1_IronOreMine;
                      player.state.Contracts.Contracts.push_back(required);
                      std::erase(player.state.StoryContracts.CompletedContracts, Region1_IronOreMineFix);
                      std::erase(player.state.StoryContracts.CompletedContracts, Region1_BuildingInfrastructure02);
                  }});
    game.Tap("ContractsHud");
    game.Wait(1);
    EXPECT_EQ(game.Text("ContractCard#2/Reason"), Tr("StoryContract.Locked"));
    game.Tap("ContractCard#2/Locked");
    game.WaitFor("HintArrow");
    game.Shot("contracts-waiting-story");
    EXPECT_TRUE(ArrowPointsAt(game, "ContractCard#1/GoTo"));
}

TEST(ContractCard, TheLastTaskOfAStoryPresentsItsVehicle) {
    constexpr EStoryContract Story = EStoryContract::Region1_GiftFromForeman;
    const EVehicleId prize = CConfigStatic::StoryContracts().GetFinalReward(Story)->VehicleId;
    const auto lastTask = [&](int remaining) {
        return [=](sandbox::SPlayer& player) {
            CContractItemDto& contract = KeepOneContract(player, EContractType::Story);
            const auto* story = CConfigStatic::StoryContracts().GetStoryContract(Story);
            contract.ContractStoryContext = {Story, story->GetLastTask()};
            contract.RemainingMaterialAmount = remaining;
            std::erase(player.state.StoryContracts.CompletedContracts, Story);
            KeepVehicles(player, {FirstTruck});
        };
    };
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = lastTask(1)});
    game.Tap("ContractsHud");
    game.Tap("Prize");
    game.Wait(1);
    game.Shot("contracts-prize-vehicle");

    Rearrange(game, lastTask(0));
    game.Tap("ContractsHud");
    game.Tap("MainAction");
    game.Tap("Claim");
    game.WaitUntil([&] { return game.Mode() == EGameMode::CrateOpening; }, "the showcase");
    game.Wait(10);
    game.Tap("ClaimReward");
    game.WaitUntilInGame(EGameMode::World);
    game.Settle();
    EXPECT_TRUE(game.Managers().Vehicles->ContainsVehicle(prize));
    game.WaitUntil([&] { return game.CanTap("ContractsHud"); }, "the end of the next story's intro");
}

TEST(ContractCard, TheBackKeyDuringAVideoDoesNotLoseTheDiscard) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Contracts.NextDiscardTime = StartOfJourney() + Hour;
                      Give(player, SCurrency{ECurrency::SkipItToken, 0});
                  }});
    OpenCasualContracts(game);
    const std::string id = CasualRow(game).front();
    game.Tap("ContractCard#1/MainAction");
    game.Tap("DiscardForAd");
    game.WaitFor("SandboxAd");
    game.Press(Key::Escape);
    game.WaitUntil([&] { return !game.Managers().Contracts->HasContract(id); }, "the discard");
    ReconnectAndCompare(game);
}

TEST(ContractCard, AWaitForAFreeDiscardRefusesPaymentAtItsEndAndThenIsFree) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Contracts.NextDiscardTime = StartOfJourney() + 100;
                  }});
    const int cash = game.Balance(ECurrency::HardCurrency);
    OpenCasualContracts(game);
    game.Tap("ContractCard#1/MainAction");
    game.WaitFor("DiscardForCash");
    game.Skip(static_cast<double>(game.Managers().Contracts->GetRemainingTimeUntilFreeDiscard() - 2));
    game.Tap("DiscardForCash");
    game.WaitFor(Tr("ConfirmHardCurrency.SpeedupTooLate"));
    game.Tap("ConfirmDiscard");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash);
    ReconnectAndCompare(game);
}

} // namespace tramvik
