#include <algorithm>
#include <gtest/gtest.h>

#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContracts.h"
#include "config/contracts/ConfigStaticVipContract.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "core/assets/Looks.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeData.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "journeys/contracts/ContractSteps.h"
#include "menus/contracts/ContractsMenu.h"
#include "menus/dispatch/DispatchForContractMenu.h"
#include "menus/dispatch/DispatchForMaterialMenu.h"
#include "menus/dispatch/DispatchMenuVehicleItem.h"
#include "menus/dispatch/UiVehicleDurabilityDecreaseManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "support/app/Economy.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"

namespace tramvik {

using namespace contractSteps;

TEST(ContractMenus, LockedTabsExplainThemselvesAndAStoryCardLeadsToItsSite) {
    Journey game;
    game.Tap("ContractsHud");
    game.Tap("CasualTab");
    game.WaitFor("Casual contracts open at level 8.");
    game.Tap("LeagueTab");
    game.WaitFor("League contracts open at level 28.");
    game.Shot("contracts-story");

    game.Tap("ContractCard#1/GoTo");
    game.WaitFor("DispatchForContract/Send");
    game.Shot("dispatch-contract");

    EXPECT_EQ(game.Mode(), EGameMode::World);
    EXPECT_EQ(game.Get<CMenuManagerWorld>()
                  .GetMenu<CDispatchForContractMenu>(EWorldMenuId::DispatchForContract)
                  ->ActualStoryContractId(),
              EStoryContract::Region1_RoadClosed);
}

TEST(ContractMenus, MaterialIsFetchedAndAFullWarehouseRefusesIt) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      std::erase_if(player.state.Vehicles.Vehicles,
                                    [](const CVehicleItemDto& vehicle) { return vehicle.Id != FirstTruck; });
                  }});
    OpenCoalMine(game);
    game.Shot("dispatch-material");
    game.Tap("VehicleCard/Send");
    game.Shot("dispatch-confirm");
    EXPECT_FALSE(game.Managers().Dispatchers->IsAnyoneBusy());
    game.Tap("ConfirmSend");
    game.WaitFor("VehicleCard/Countdown");
    const std::string atFirst = game.Text("VehicleCard/Countdown/Text");
    game.Wait(2);
    EXPECT_NE(game.Text("VehicleCard/Countdown/Text"), atFirst);
    game.Shot("dispatch-under-way");

    const int load = game.Managers().Dispatchers->GetBusyDispatchers().at(0)->TransportedMaterialAmount();
    PassTime(game, 600);
    const int before = game.Stock(EMaterialId::Coal);
    game.Shot("dispatch-collect");
    game.Tap("VehicleCard/Collect");
    EXPECT_EQ(game.Stock(EMaterialId::Coal), before + load);

    game.Tap("VehicleCard/Send");
    game.Tap("ConfirmSend");
    game.Settle();
    FillWarehouse(game, 1);
    PassTime(game, 600);
    OpenCoalMine(game);
    game.Tap("VehicleCard/Collect");
    game.WaitFor("Your warehouse has no room for this. Open it to make some!");
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("VehicleCard/Collect"));
    ReconnectAndCompare(game);
}

TEST(ContractMenus, NoCashIsSoldToSpeedUpALoadForWhichTheWarehouseHasNoRoom) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      std::erase_if(player.state.Vehicles.Vehicles,
                                    [](const CVehicleItemDto& vehicle) { return vehicle.Id != FirstTruck; });
                      Give(player, SCurrency{ECurrency::HardCurrency, 0});
                  }});
    OpenCoalMine(game);
    game.Tap("VehicleCard/Send");
    game.Tap("ConfirmSend");
    game.Settle();
    FillWarehouse(game, 0);

    const auto refuses = [&game](const char* button) {
        game.Tap(button);
        game.WaitFor("Your warehouse has no room for this. Open it to make some!");
        EXPECT_FALSE(IsShown(game, EGlobalMenuId::CurrencyExchange)) << button;
        game.Wait(3);
    };
    OpenCoalMine(game);
    refuses("VehicleCard/SpeedUp");
    game.Tap("DispatchForMaterial/Close");
    game.Tap("DispatchersHud");
    refuses("DispatcherRow/SpeedUp");
}

TEST(ContractMenus, ADeliveryIsSpedUpAndClaimedAndANewCardTakesTheSlot) {
    Journey game(WithSmallContracts());
    OpenCasualContracts(game);
    game.Shot("contracts-casual");
    const std::vector<std::string> before = CasualRow(game);
    game.Tap("ContractCard#1/GoTo");
    game.Tap("VehicleCard/Send");
    game.Tap("ConfirmSend");
    game.Tap("VehicleCard/SpeedUp");
    game.Shot("dispatch-speed-up");
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 500);
    game.Tap("ConfirmPrice");
    EXPECT_LT(game.Balance(ECurrency::HardCurrency), 500);
    game.Shot("dispatch-claim");
    game.Tap("Claim");
    game.Settle();
    game.Wait(1);
    EXPECT_FALSE(IsShown(game, EWorldMenuId::DispatchForContract));

    OpenCasualContracts(game);
    EXPECT_EQ(CasualRow(game).size(), before.size());
    EXPECT_FALSE(Contains(CasualRow(game), before.front()));
    ReconnectAndCompare(game);
}

TEST(ContractMenus, ACardSpeedsItsContractUpAndCollectsIt) {
    Journey game(WithSmallContracts());
    game.Enter(EGameMode::World);
    OpenCasualContracts(game);
    const std::string id = CasualRow(game).front();
    game.Tap("ContractCard#1/GoTo");
    game.Tap("VehicleCard/Send");
    game.Tap("ConfirmSend");
    game.Tap("DispatchForContract/Close");
    OpenCasualContracts(game);
    game.Tap("ContractCard/SpeedUp");
    game.Shot("contracts-speed-up");
    const auto price = [&] { return std::stoi(game.Text("ConfirmPrice/Price")); };
    const int priceAtFirst = price();
    const auto trip = game.Managers().Dispatchers->GetDispatchersAssignedTo(id).front();
    game.Skip(static_cast<double>(trip->CompletionTime() - CBaseGameShortcut::EpochTime()) / 2);
    game.Wait(0.5f);
    const int cashLeft = game.Balance(ECurrency::HardCurrency) - price();
    EXPECT_LT(price(), priceAtFirst);
    game.Tap("ConfirmPrice");
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cashLeft);
    game.Shot("contracts-collect");
    game.Tap("ContractCard#1/MainAction");
    game.Settle();

    EXPECT_FALSE(game.Managers().Contracts->HasContract(id));
    EXPECT_TRUE(game.Managers().Contracts->HasContract(CasualRow(game).front()));
    ReconnectAndCompare(game);
}

TEST(ContractMenus, AContractIsDiscardedFreeForCashAndForAVideo) {
    Journey game(WithSmallContracts());
    OpenCasualContracts(game);
    for (const std::string choice : {"ConfirmDiscard", "DiscardForCash", "DiscardForAd"}) {
        SCOPED_TRACE(choice);
        std::vector<std::string> expected = CasualRow(game);
        const std::string discarded = expected.at(1);
        game.Tap("ContractCard#2/MainAction");
        game.Shot("skip-" + choice);
        game.Tap(choice);
        game.WaitUntil([&] { return !game.Managers().Contracts->HasContract(discarded); }, "the discard");
        game.Settle();
        game.Wait(1);

        expected[1] = CasualRow(game).at(1);
        EXPECT_EQ(CasualRow(game), expected);
        EXPECT_TRUE(game.Managers().Contracts->HasContract(expected[1]));
    }
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 500 - CConfigStaticContracts::DiscardContractPrice);
    ReconnectAndCompare(game);
}

TEST(ContractMenus, WhatADiscardedContractHasReceivedIsNamedFirst) {
    JourneyOptions options = WithSmallContracts();
    const auto arrange = options.arrange;
    options.arrange = [arrange](sandbox::SPlayer& player) {
        arrange(player);
        KeepOneContract(player, EContractType::Casual).RemainingMaterialAmount = 1;
    };
    Journey game(options);
    const auto begun = game.Managers().Contracts->GetContractsByType(EContractType::Casual).at(0);
    const std::string loss = Tr("ContractSkipMenu.DeliveredGoods", 2, NameOf(begun->MaterialToTransport()));
    OpenCasualContracts(game);
    game.Tap("ContractCard#1/MainAction");
    game.WaitFor(loss);
    game.Shot("skip-begun");
    game.Tap("ConfirmDiscard");
    game.Settle();
    game.Wait(1);
    game.Tap("ContractCard#1/MainAction");
    game.WaitFor("SkipMenu/DiscardForCash");
    EXPECT_FALSE(game.Sees("SkipMenu/Loss"));
}

TEST(ContractMenus, ARefusedSendBringsTheCardBack) {
    Journey game(WithSmallContracts());
    OpenCasualContracts(game);
    const EMaterialId material = game.Managers().Contracts->GetContract(CasualRow(game).front())->MaterialToTransport();
    game.Tap("ContractCard#1/GoTo");
    game.Tap("VehicleCard/Send");
    game.Settle();
    game.Managers().Materials->AddMaterial(material, -5);
    game.Tap("ConfirmSend");
    game.Managers().Materials->AddMaterial(material, 5);
    game.WaitFor("You do not have enough material.");
    game.Wait(1);

    auto* menu = game.Get<CMenuManagerWorld>().GetMenu<CDispatchForContractMenu>(EWorldMenuId::DispatchForContract);
    for (const auto& entry : menu->GetAllVehicleCells()) {
        EXPECT_TRUE(!entry->Card() || entry->Card()->GetTransform().LocalScale().x == 1);
    }
    EXPECT_FALSE(game.Managers().Dispatchers->IsAnyoneBusy());
}

TEST(ContractMenus, APlaceholderKeepsItsPlaceAndIsNotPointedAt) {
    Journey game(WithSmallContracts());
    OpenCasualContracts(game);
    const std::vector<std::string> before = CasualRow(game);
    auto* menu = game.Get<CMenuManagerGlobal>().GetMenu<CContractsMenu>(EGlobalMenuId::Contracts);

    game.Managers().Contracts->RequestContractSkip(before.front(), false, false);
    menu->DoPulseDiscard(EContractType::Casual);
    menu->DoPulseContract(before.front(), EContractType::Casual);
    menu->PointAtContracts(EContractType::Casual, CContractsMenu::EPointAtTarget::GoTo);

    EXPECT_EQ(CasualRow(game), before);
    EXPECT_TRUE(game.Sees("ContractCard#1/Waiting"));
    game.Wait(2);
    game.Shot("contracts-pointed-at");
}

TEST(ContractMenus, TheDailyContractOfTheLeaguesPassLeavesAPlaceholderOnlyIfAnotherComesToday) {
    for (const bool isFinished : {true, false}) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [&](sandbox::SPlayer& player) {
                          CTransportPassDataDto& pass = *player.state.League->LeaguePass->PassData;
                          pass.PremiumEnabled = pass.PremiumWithBonusEnabled = true;
                          CContractItemDto& contract = *std::ranges::find(
                              player.state.Contracts.Contracts, EContractTag::LeaguePremium, &CContractItemDto::Tag);
                          contract.RemainingMaterialAmount = isFinished ? 0 : contract.InitialMaterialAmount;
                      }});
        game.Tap("ContractsHud");
        game.Tap("LeagueTab");
        game.Wait(1);
        if (isFinished) {
            game.Tap("ContractCard#1/MainAction");
            game.Settle();
            game.Wait(2);
        } else {
            for (const auto& contract : game.Managers().Contracts->GetContractsByType(EContractType::League)) {
                if (contract->LeaguePremium.IsLeaguePremium()) {
                    game.Managers().Contracts->RequestContractSkip(contract->Id(), false, false);
                    break;
                }
            }
        }
        // Before the next frame brings the answer.
        EXPECT_EQ(game.Sees("Contracts/Waiting"), !isFinished);
        game.Shot(Format("contracts-league-daily-{0}", isFinished ? "done" : "discarded"));
        ReconnectAndCompare(game);
    }
}

TEST(ContractMenus, TheButtonCountsNoContractThatTheMenuHides) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      player.state.League->LeaguePass->PassData->PremiumEnabled = true;
                      for (CContractItemDto& contract : player.state.Contracts.Contracts) {
                          contract.SeenContract = contract.Tag != EContractTag::LeaguePremium;
                      }
                  }});
    EXPECT_FALSE(game.Sees("ContractsHud/Marker"));
}

TEST(ContractMenus, ASpecialItemListsWhatItMayBe) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Tap("ContractsHud");
    game.Tap("LeagueTab");
    game.Shot("contracts-league");
    game.Tap("VipTab");
    game.Wait(1);
    const SMinMax given = CConfigStatic::VipContracts().GetSpecialItemRewardRange(
        ESpecialItemType::VehicleRepairItem, game.Managers().Progress->HighestUnlockedRegion());
    int most = 0;
    for (int draw = 0; draw < 100; ++draw) {
        most = std::max(most, given.Value());
    }
    EXPECT_TRUE(game.Sees(Format("1 - {0}", most)));
    game.Tap("ContractCard#1/Reward#2/Icon");
    game.WaitFor("RewardList/Chance");
    game.Shot("contracts-reward-list");
    game.Wheel(-1);
    game.Wait(1);
    EXPECT_FALSE(game.Sees("RewardList/Chance")) << "the wheel closes the list as a tap does";
}

TEST(ContractMenus, AStoryCardTurnsOverToItsFinalReward) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      for (CContractItemDto& contract : player.state.Contracts.Contracts) {
                          if (contract.Type == EContractType::Story) {
                              contract.ContractStoryContext = {EStoryContract::Region1_SteelFactory, 1};
                              break;
                          }
                      }
                  }});
    game.Tap("ContractsHud");
    game.Tap("Prize");
    game.Wait(1);
    EXPECT_TRUE(game.Sees("FinalReward/Picture"));
    game.Shot("contracts-prize");
    game.Tap("Back");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("FinalReward/Picture"));
}

TEST(ContractMenus, AVehicleThatCannotBeSentSaysWhy) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      auto& fleet = player.state.Vehicles.Vehicles;
                      std::erase_if(fleet, [](const CVehicleItemDto& vehicle) {
                          return vehicle.Id != FirstTruck && vehicle.Id != FirstTrain;
                      });
                      std::ranges::find(fleet, FirstTrain, &CVehicleItemDto::Id)->Reliability = 0;
                  }});
    game.Managers().Vehicles->SendVehicleForMaterial(FirstTruck, EMaterialId::IronOre);
    game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetMaterial(EMaterialId::Coal));
    game.WaitFor("VehicleCard/Broken");
    game.Shot("dispatch-unavailable");

    EXPECT_FALSE(game.Sees("VehicleCard/Send"));
    game.Tap(game.MiddleOf("VehicleCard/OnTheRoad"));
    game.WaitFor("This vehicle is busy with another job.");
    game.Tap(game.MiddleOf("NotOwned#3"));
    game.WaitFor("You do not own this vehicle yet.");
}

TEST(ContractMenus, CollectAllEmptiesTheDispatchersList) {
    Journey game(WithSmallContracts());
    const int before = game.Stock(EMaterialId::Coal);
    int load = 0;
    for (const EVehicleId vehicle : {FirstTruck, FirstTrain}) {
        game.Managers().Vehicles->SendVehicleForMaterial(vehicle, EMaterialId::Coal);
        load += game.Managers().Vehicles->GetVehicle(vehicle)->GetCurrentCapacity();
    }
    game.Tap("DispatchersHud");
    game.Shot("dispatchers-under-way");
    EXPECT_FALSE(game.Sees("CollectAll"));
    PassTime(game, Hour / 6);
    game.Shot("dispatchers-arrived");
    game.Tap("CollectAll");
    game.Wait(1.5f);

    EXPECT_EQ(game.Stock(EMaterialId::Coal), before + load);
    EXPECT_FALSE(game.Get<CMenuManagerGlobal>().IsMenuActive(EGlobalMenuId::Dispatchers));

    game.Managers().Vehicles->SendVehicleForMaterial(FirstTruck, EMaterialId::Coal);
    game.Tap("DispatchersHud");
    game.Tap("DispatcherRow/SpeedUp");
    game.Shot("dispatchers-confirm");
    game.Tap("ConfirmPrice");
    game.Wait(1.5f);
    EXPECT_GT(game.Stock(EMaterialId::Coal), before + load);
    EXPECT_FALSE(game.Get<CMenuManagerGlobal>().IsMenuActive(EGlobalMenuId::Dispatchers));
    ReconnectAndCompare(game);
}

TEST(ContractMenus, OnlyATouchThatBeginsOnTheMapLeavesADispatchMenu) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    OpenCoalMine(game);
    const Vec2 onList = game.MiddleOf("VehicleCard/Header");
    const Vec2 onMap{game.MiddleOf("DispatchForMaterial/Close").x, game.MiddleOf("DispatchForMaterial/Building").y};
    game.Drag(onList, onMap);
    game.Wait(1);
    EXPECT_TRUE(IsShown(game, EWorldMenuId::DispatchForMaterial));

    game.Tap(onMap);
    game.Wait(1);
    EXPECT_FALSE(IsShown(game, EWorldMenuId::DispatchForMaterial));
}

TEST(ContractMenus, TheAdvisorCountsDownWhileEveryDispatcherIsBusy) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19,
                  .arrange = [](sandbox::SPlayer& player) { player.state.Dispatchers.resize(1); }});
    game.Managers().Vehicles->SendVehicleForMaterial(FirstTrain, EMaterialId::Coal);
    game.Tap("ContractsHud");
    game.Tap("ContractCard#1/GoTo");
    game.WaitFor("Advisor/Message");
    game.Shot("dispatch-advisor");
    PassTime(game, Hour / 6);
    game.Tap("ToDispatchers");
    game.WaitFor("DispatcherRow/Collect");
}

TEST(ContractMenus, AFollowedVehicleShowsItsOwnTripOrNone) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Enter(EGameMode::World);
    game.Managers().Vehicles->SendVehicleForMaterial(FirstTruck, EMaterialId::Coal);
    game.Get<CMenuManagerGlobal>().OpenFollowVehicle(FirstTruck);
    game.WaitFor("FollowVehicle/Load");
    game.Shot("follow");
    EXPECT_TRUE(game.Managers().Store->IsVehicleFollowed(FirstTruck));

    game.Get<CMenuManagerGlobal>().OpenFollowVehicle(FirstTrain);
    game.Wait(0.5f);
    EXPECT_EQ(game.Text("FollowVehicle/Header/Name"), NameOf(FirstTrain));
    EXPECT_FALSE(game.Sees("FollowVehicle/Load"));

    game.Tap(game.MiddleOf("FollowVehicle"));
    game.Wait(1);
    EXPECT_FALSE(game.Get<CMenuManagerGlobal>().IsMenuActive(EGlobalMenuId::FollowVehicle));
}

TEST(ContractMenus, ALockedRegionStaysInTheContinentsMenuAndAnOpenOneLeadsToTheWorld) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Get<CMenuManagerGlobal>().OpenContinentsMenu();
    game.Shot("continents");
    game.Tap("Continent#1/Region#3");
    game.Wait(1);
    EXPECT_EQ(game.Mode(), EGameMode::City);

    game.Tap("Continent#1/Region#2");
    game.WaitUntilInGame(EGameMode::World);
}

TEST(ContractMenus, WearIsWrittenWithADecimalComma) {
    EXPECT_EQ(CUiVehicleDurabilityDecreaseTemplate::TextOf(0.0125), "-1,25%");
    EXPECT_EQ(CUiVehicleDurabilityDecreaseTemplate::TextOf(0), "-0%");
}

} // namespace tramvik
