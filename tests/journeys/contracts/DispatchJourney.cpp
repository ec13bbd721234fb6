#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "core/input/InputLock.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGameShortcut.h"
#include "crate/scene/CrateOpeningManager.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "journeys/contracts/ContractSteps.h"
#include "menus/dispatch/DispatchForMaterialMenu.h"
#include "navigation/arrows/TutorialSmartArrow.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/WorldBuildingId.h"
#include "sandbox/Sandbox.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "support/app/Steps.h"
#include "support/platform/DoubleTap.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/goto/GoToShop.h"
#include "world/regions/JumpToWorldController.h"

#include <gtest/gtest.h>

namespace tramvik {

using namespace contractSteps;

namespace {

/// One casual contract for 30 coal, and the first truck, which carries 12.
JourneyOptions WithACoalContract(int stock, ERarity rarity = ERarity::None,
                                 const std::vector<EVehicleId>& vehicles = {FirstTruck}) {
    return {.preset = ELikeABossPreset::PlayerLevel19, .arrange = [=](sandbox::SPlayer& player) {
                CContractItemDto& contract = KeepOneContract(player, EContractType::Casual);
                contract.MaterialToTransport = EMaterialId::Coal;
                contract.InitialMaterialAmount = contract.RemainingMaterialAmount = 30;
                contract.Rarity = rarity;
                KeepVehicles(player, vehicles);
                Give(player, {EMaterialId::Coal, stock});
            }};
}

/// The player's crates hold vehicles of the second region.
JourneyOptions WithALegendaryContractInTheFirstRegion() {
    JourneyOptions options = WithACoalContract(30, ERarity::Legendary);
    options.arrange = [arrange = options.arrange](sandbox::SPlayer& player) {
        arrange(player);
        CContractItemDto& contract = KeepOneContract(player, EContractType::Casual);
        contract.ContractPosition = EContractPosition::Region1_CasualBusinessPark;
        contract.Region = ERegion::Region1;
    };
    return options;
}

/// The tutorial wants two coal for the iron mine's repair, there is none, and no list of materials yet.
JourneyOptions InTheLessonAboutCoal() {
    return {.preset = ELikeABossPreset::PlayerLevel19, .tutorials = true, .arrange = [](sandbox::SPlayer& player) {
                Give(player, {EMaterialId::Coal, 0});
                player.state.Progress.TutorialStates.TutorialStateGlobal = ETutorialState::TrainClaimed;
                CContractItemDto& contract = KeepOneContract(player, EContractType::Story);
                contract.ContractStoryContext = {EStoryContract::Region1_IronOreMineFix, 1};
                contract.InitialMaterialAmount = contract.RemainingMaterialAmount = 2;
                std::erase(player.state.StoryContracts.CompletedContracts,
                           EStoryContract::Region1_BuildingInfrastructure02);
            }};
}

void OpenTheCasualContract(Journey& game) {
    OpenCasualContracts(game);
    game.Tap("ContractCard#1/GoTo");
    game.WaitFor("DispatchForContract/Contract");
    game.Wait(1);
}

} // namespace

TEST(Dispatch, TheInfoOfAVehicleThatIsNotOwnedShowsIt) {
    Journey game(WithACoalContract(5));
    OpenTheCasualContract(game);
    game.Tap("VehicleInfo#2");
    game.WaitUntil([&] { return game.Get<CMenuManagerGlobal>().IsMenuActive(EGlobalMenuId::VehicleDetail); },
                   "the vehicle");
}

TEST(Dispatch, APartLoadWarnsAndAPressElsewhereTakesTheQuestionBack) {
    Journey game(WithACoalContract(5));
    OpenTheCasualContract(game);
    EXPECT_TRUE(game.Sees("-5"));
    game.Tap("VehicleCard/Send");
    game.WaitFor("NotFull/Bubble");
    game.Shot("dispatch-not-full");

    game.Tap(game.MiddleOf("DispatchForContract/Hint"));
    game.Wait(1);
    EXPECT_FALSE(game.Sees("ConfirmSend"));
    EXPECT_FALSE(game.Sees("NotFull/Bubble"));

    const Vec2 onCard = game.MiddleOf(NameOf(FirstTruck));
    game.Tap(onCard);
    game.Tap(onCard);
    game.Wait(0.5f);
    game.Shot("dispatch-sent");
    EXPECT_EQ(game.Text("Contract/Bar/Text"), "5 / 30");
    ReconnectAndCompare(game);
}

TEST(Dispatch, MissingMaterialIsBoughtFromTheRowAndCanBeSentAtOnce) {
    Journey game(WithACoalContract(0));
    OpenTheCasualContract(game);
    game.Tap("VehicleCard/Send");
    game.WaitFor(Tr("Generic.NotEnoughMaterial"));
    game.Shot("dispatch-no-material");
    EXPECT_EQ(game.Text("Hint/Text"), Tr("DispatchMenu.PlayerHints.NotEnoughMaterial", NameOf(EMaterialId::Coal)));

    game.Tap("GetMore/Action");
    game.Tap("NeedMore/Pay");
    const auto shownStock = [&] { return game.Text("MaterialDetail/Stock/Text"); };
    game.WaitUntil([&] { return !shownStock().empty(); }, "the sheet to be uncovered");
    for (int tenths = 0; tenths < 15; ++tenths) {
        game.Wait(0.1f);
        EXPECT_EQ(shownStock(), "30");
    }
    EXPECT_EQ(game.Stock(EMaterialId::Coal), 30);
    EXPECT_FALSE(game.Sees("DispatchForContract/GetMore"));
    EXPECT_TRUE(game.Sees("-12"));
    EXPECT_EQ(game.Text("Hint/Text"), Tr("DispatchMenu.PlayerHints.GoForContract", NameOf(EMaterialId::Coal)));
}

TEST(Dispatch, LoadsThatWaitAreCollectedBeforeTheShopOffersAnotherVehicle) {
    Journey game(WithACoalContract(30));
    game.Managers().Vehicles->SendVehicleForMaterial(FirstTruck, EMaterialId::IronOre);
    OpenTheCasualContract(game);
    EXPECT_EQ(game.Text("GetMore/Title"), Tr("DispatchMenu.GetVehicles"));

    game.Skip(Hour);
    game.Wait(1);
    EXPECT_TRUE(game.Sees(Tr("DispatchForContractMenu.VehiclesCurrentlyNotAvailable")));
    game.Shot("dispatch-loads-waiting");
    EXPECT_FALSE(game.Sees("DispatchForContract/GetMore"));
    game.Tap("ToDispatchers");
    game.Tap("DispatcherRow/Collect");
    game.Settle();
    EXPECT_GT(game.Stock(EMaterialId::IronOre), 0);
}

TEST(Dispatch, TheAdvisorCountsDownToAVehicleThatSuits) {
    for (const int dispatchers : {3, 2}) {
        SCOPED_TRACE(dispatchers);
        JourneyOptions options = WithACoalContract(30, ERarity::None, {FirstTruck, FirstTrain});
        options.arrange = [arrange = options.arrange, dispatchers](sandbox::SPlayer& player) {
            arrange(player);
            player.state.Dispatchers.resize(dispatchers);
        };
        Journey game(options);
        CPlayerDataVehiclesManager& vehicles = *game.Managers().Vehicles;
        vehicles.SendVehicleForMaterial(FirstTrain, EMaterialId::Coal);
        PassTime(game, 5);
        vehicles.SendVehicleForMaterial(FirstTruck, EMaterialId::Coal);
        const auto returns = [&](EVehicleId id) {
            return vehicles.GetVehicle(id)->AssignedDispatcher->CompletionTime();
        };
        ASSERT_LT(returns(FirstTrain), returns(FirstTruck));
        OpenTheCasualContract(game);
        game.Shot("dispatch-next-return");
        const SKalvexTimeSpan left(returns(FirstTruck) - CBaseGameShortcut::EpochTime(),
                                   SKalvexTimeSpan::DefaultFormatTwoParts());
        EXPECT_EQ(game.Text("Advisor/NextFree"),
                  Tr("DispatchForContractMenu.NextAvailableDispatcherTime", left.GetTime()));
    }
}

TEST(Dispatch, TheCardForMoreMaterialGoesOnceThatHasCome) {
    Journey game(WithACoalContract(20));
    game.Managers().Vehicles->SendVehicleForMaterial(FirstTruck, EMaterialId::Coal);
    game.Skip(Hour);
    OpenTheCasualContract(game);
    EXPECT_TRUE(game.Sees("DispatchForContract/GetMore"));
    game.Tap("VehicleCard/Collect");
    game.Wait(1);
    game.Shot("dispatch-material-has-come");
    EXPECT_FALSE(game.Sees("DispatchForContract/GetMore"));
}

TEST(Dispatch, ATripThatEndsInTheSecondOfAClaimLeavesTheButton) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      KeepOneContract(player, EContractType::Casual).RemainingMaterialAmount = 0;
                  }});
    CPlayerDataDispatchersManager& dispatchers = *game.Managers().Dispatchers;
    const auto contract = game.Managers().Contracts->GetContractsByType(EContractType::Casual).front();
    game.Enter(EGameMode::World,
               std::make_shared<CGameModeDataWorld>()->SetContract(contract->Id(), contract->ContractPosition()));
    game.WaitFor("Claim");
    game.Wait(2);

    // Begun late in a second, it is over by the clock for most of another before its timer says so.
    const auto now = [] { return CBaseGameShortcut::EpochTime(); };
    game.WaitUntil([&, second = now()] { return now() > second; }, "the next second");
    game.Wait(0.8f);
    game.Managers().Vehicles->SendVehicleForMaterial(FirstTruck, EMaterialId::Coal);
    const auto trip = dispatchers.GetBusyDispatchers().front();
    game.WaitUntil([&] { return now() >= trip->CompletionTime(); }, "the vehicle's arrival");
    ASSERT_EQ(dispatchers.BusyDispatchersCount(), 1);
    game.Tap("Claim");
    game.Wait(3);
    game.Shot("dispatchers-after-claim");
    EXPECT_EQ(dispatchers.DispatchersToCollectCount(), 1);
    EXPECT_FALSE(game.Sees("DispatchersHud/NextArrival"));
}

TEST(Dispatch, AVehicleThatComesHomeTakesTheFirstPlaceAndNotTheChoice) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const auto busy = [&] { return game.Managers().Dispatchers->BusyDispatchersCount(); };
    OpenCoalMine(game);
    game.Tap("VehicleCard/Send");
    for (int tap = 0; tap < 5; ++tap) {
        TapAgain(game);
    }
    game.Wait(1);
    EXPECT_EQ(busy(), 1) << "Fast taps went on to the next vehicle";

    game.Tap("VehicleCard/Send");
    const Vec2 place = game.MiddleOf("VehicleCard/ConfirmSend");
    game.Skip(Hour);
    game.WaitFor("VehicleCard/Collect");
    const Vec2 slidingBy = game.MiddleOf("VehicleCard/ConfirmSend");
    EXPECT_GT(slidingBy.x, place.x);
    game.Tap(slidingBy);
    EXPECT_EQ(busy(), 0) << "The tap may have been meant for another card";

    game.Wait(1);
    EXPECT_LT(game.MiddleOf("VehicleCard/Collect").x, game.MiddleOf("VehicleCard/ConfirmSend").x);
    game.Tap("VehicleCard/ConfirmSend");
    EXPECT_EQ(busy(), 1);
    game.Wait(1);
    game.Shot("dispatch-sorted-anew");
}

TEST(Dispatch, AFactoryInTheCityLeadsBackToTheContractWithoutTheMapsButtons) {
    JourneyOptions options = WithACoalContract(0);
    options.arrange = [arrange = options.arrange](sandbox::SPlayer& player) {
        arrange(player);
        KeepOneContract(player, EContractType::Casual).MaterialToTransport = EMaterialId::Steel;
        Give(player, {EMaterialId::Steel, 0});
    };
    Journey game(options);
    OpenTheCasualContract(game);
    EXPECT_FALSE(game.CanTap("SettingsHud"));

    game.Tap("GetMore/Action");
    game.Tap("NeedMore/Producer/Go");
    game.Tap("FactoryMenu/Close");
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("SettingsHud"));

    // The contract's sheet is asleep on the map, and hides nothing here.
    EXPECT_TRUE(game.CanTap("LuckyWheelTrayIcon"));
    game.Tap("KeysHud");
    game.Tap("VehicleBox/Buy");
    game.WaitFor("LeaveCrates");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("LuckyWheelTrayIcon"));
    game.Tap("LeaveCrates");
    game.Tap("Shop/Close");

    OpenTheCasualContract(game);
    EXPECT_FALSE(game.CanTap("SettingsHud"));
    game.Press(Key::Escape);
    game.Wait(2);
    EXPECT_TRUE(game.CanTap("SettingsHud"));
}

TEST(Dispatch, TheCityHasItsButtonsAlthoughASheetSleepsOnTheMap) {
    Journey game(WithACoalContract(0));
    game.Enter(EGameMode::World);
    game.Wait(2);
    game.Get<CMenuManagerWorld>().OpenDispatchForMaterialMenu(EWorldBuildingId::CoalMine);
    game.Wait(0.2f);
    Navigate(game, std::make_shared<CGoToCityHall>());
    game.Wait(2);
    ASSERT_EQ(game.Mode(), EGameMode::City);
    game.Press(Key::Escape);
    game.Wait(2);
    EXPECT_TRUE(game.CanTap("Contracts"));
    EXPECT_TRUE(game.CanTap("Vehicles"));
}

TEST(Dispatch, ALegendaryContractWithoutAVehicleAsksForOneOfferAndLeadsToItsRegionsCrates) {
    Journey game(WithALegendaryContractInTheFirstRegion());
    OpenTheCasualContract(game);
    game.Settle();
    game.WaitFor(Tr("DispatchForContractMenu.VehicleTypeNotFound"));
    game.Shot("dispatch-no-vehicle");
    EXPECT_EQ(std::ranges::count(game.Server().Received(), EHit::GetContractQuickOfferRequest), 1);

    game.Tap("AboutRarity");
    game.Wait(5);
    game.Press(Key::Escape);
    game.Tap("GetMore/Action");
    game.Tap("Shop/VehicleBox/Buy");
    game.WaitFor("OpenCrate");
    EXPECT_EQ(game.Get<CCrateOpeningManager>().CrateOpeningData()->Region, ERegion::Region1);
}

TEST(Dispatch, TheOfferForALegendaryContractHoldsAVehicleThatCanServeIt) {
    JourneyOptions options = WithALegendaryContractInTheFirstRegion();
    options.popups = true;
    Journey game(options);
    CloseOffers(game);
    OpenTheCasualContract(game);
    game.Press(Key::Escape);
    game.WaitFor("PopUpOffer/Buy");
    game.Wait(1);
    game.Shot("offer-for-contract");
    game.Tap("PopUpOffer/Buy");
    PayInStore(game, "ClaimReward");
    OpenAllThatWaits(game);
    const auto contract = game.Managers().Contracts->GetContractsByType(EContractType::Casual).front();
    EXPECT_EQ(game.Managers().Vehicles->GetUsableVehiclesFor(*contract, true), 1);
}

TEST(Dispatch, NoOfferAnswersALegendaryContractThatIsDeliveredOrWhoseVehicleIsOnlyBusy) {
    for (const int remaining : {0, 30}) {
        JourneyOptions options = WithACoalContract(30, ERarity::All);
        options.arrange = [remaining, arrange = options.arrange](sandbox::SPlayer& player) {
            arrange(player);
            KeepOneContract(player, EContractType::Casual).RemainingMaterialAmount = remaining;
            player.state.Dispatchers.resize(1);
        };
        Journey game(options);
        const auto contract = game.Managers().Contracts->GetContractsByType(EContractType::Casual).front();
        game.Managers().Vehicles->SendVehicleForMaterial(FirstTruck, EMaterialId::IronOre);
        game.Enter(EGameMode::World,
                   std::make_shared<CGameModeDataWorld>()->SetContract(contract->Id(), contract->ContractPosition()));
        game.WaitFor("DispatchForContract/Contract");
        game.Wait(2);
        game.Settle();
        EXPECT_EQ(std::ranges::count(game.Server().Received(), EHit::GetContractQuickOfferRequest), 0) << remaining;
    }
}

TEST(Dispatch, AVehicleThatIsUpgradedFromItsCardCarriesMoreAtOnce) {
    Journey game(WithACoalContract(30));
    OpenTheCasualContract(game);
    game.Tap("Upgrade");
    game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("MaterialDetail/Stock/Text"));
    game.Press(Key::Escape);
    game.Tap("VehiclesMenu/Close");
    game.Wait(2);
    EXPECT_TRUE(game.Sees("-13"));
    EXPECT_EQ(game.Text("MaterialDetail/Stock/Text"), "30");
}

TEST(Dispatch, BackWhileAVehiclesPageOpensClosesNothingUnderIt) {
    Journey game(WithACoalContract(30));
    OpenTheCasualContract(game);
    for (const float moment : {0.15f, 0.3f}) {
        game.Tap("Upgrade");
        game.Wait(moment);
        game.Press(Key::Escape);
        game.Wait(1);
        EXPECT_TRUE(game.Sees("VehicleDetail/Next")) << moment;
        game.Tap("VehiclesMenu/Close");
        game.Tap("VehiclesMenu/Close");
        game.Wait(1);
        EXPECT_TRUE(game.CanTap("DispatchForContract/Close")) << moment;
    }
}

TEST(Dispatch, HiringFromTheRowBringsTheVehiclesBack) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Dispatchers.resize(1);
                      Give(player, SCurrency{ECurrency::HardCurrency, 5000});
                  }});
    game.Managers().Vehicles->SendVehicleForMaterial(FirstTrain, EMaterialId::IronOre);
    game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetMaterial(EMaterialId::Coal));
    game.Tap("GetMore/Action");
    game.Tap("PermanentDispatcher/Buy");
    game.Tap("ConfirmPrice");
    game.Wait(3);
    // It was still pulsing when it turned over to the next dispatcher.
    EXPECT_EQ(game.Find("PermanentDispatcher").GetTransform().LocalScale().x, 1);
    game.Tap("Shop/Close");
    game.Wait(1);
    EXPECT_TRUE(game.Sees("VehicleCard/Send"));
    EXPECT_FALSE(game.Sees("Advisor/Message"));
}

TEST(Dispatch, AVehicleWhoseHubIsAtItsLimitLeadsToTheHub) {
    Journey game(WithACoalContract(0));
    game.Managers().Vehicles->GetVehicle(FirstTruck)->SetDispatchState(false);
    OpenCoalMine(game);
    game.WaitFor("VehicleCard/Unavailable");
    game.Shot("dispatch-low-building");
    game.Tap("VehicleCard/GoTo");
    game.WaitUntilInGame(EGameMode::City);
    game.WaitFor(NameOf(ECityBuildingId::TransferStation));
}

TEST(Dispatch, AHubThatIsAsLargeAsItGetsAsksForNoUpgrade) {
    JourneyOptions options = WithACoalContract(0);
    options.arrange = [arrange = options.arrange](sandbox::SPlayer& player) {
        arrange(player);
        std::ranges::find(player.state.City.Buildings, ECityBuildingId::TransferStation,
                          &CPlayerDataBuildingDto::CityBuildingId)
            ->Level = CConfigStatic::CityBuildings().RequireBuilding(ECityBuildingId::TransferStation).MaxLevel();
    };
    Journey game(options);
    game.Managers().Vehicles->GetVehicle(FirstTruck)->SetDispatchState(false);
    OpenCoalMine(game);
    game.WaitFor(Tr("DispatchMenu.HubIsFull", NameOf(ECityBuildingId::TransferStation)));
    game.Shot("dispatch-full-hub");
    EXPECT_FALSE(game.Sees("VehicleCard/GoTo"));
    EXPECT_TRUE(game.Sees(Tr("DispatchMenu.WaitForReturn")));
}

TEST(Dispatch, AVehicleInTheCargoTerminalSaysSo) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel75, .arrange = [](sandbox::SPlayer& player) {
                      KeepVehicles(player, {FirstTruck});
                      Give(player, {ECurrency::HardCurrency, 500});
                  }});
    constexpr int CommonCoalSlot = 4;
    const SCargoMaterialSlot slot(EMaterialId::Coal, FirstTruck, CommonCoalSlot);
    game.Managers().CargoTerminal->RequestBuyCargoSlot(slot);
    game.Managers().CargoTerminal->RequestAssignVehicle(slot);
    OpenCoalMine(game);
    game.Tap(game.MiddleOf("VehicleCard/CargoTerminal"));
    game.WaitFor(Tr("DispatchMenu.Vehicle.CargoTerminalAssigned"));
    game.Shot("dispatch-cargo-terminal");
}

TEST(Dispatch, AnEscapeBlockerKeepsThePlayerInTheMenu) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    OpenCoalMine(game);
    auto* menu = game.Get<CMenuManagerWorld>().GetMenu<CDispatchForMaterialMenu>(EWorldMenuId::DispatchForMaterial);
    const Vec2 onMap{game.MiddleOf("DispatchForMaterial/Close").x, game.MiddleOf("DispatchForMaterial/Building").y};
    std::optional<CInputLock> tutorial("Tutorial");
    menu->AddEscapeBlocker(*tutorial);
    game.Tap(onMap);
    game.Hold(onMap, 0.5f);
    game.Press(Key::Escape);
    game.Tap("Dialog/Negative");
    game.Wait(1);
    EXPECT_TRUE(IsShown(game, EWorldMenuId::DispatchForMaterial));

    tutorial.reset();
    game.Tap(onMap);
    game.Wait(1);
    EXPECT_FALSE(IsShown(game, EWorldMenuId::DispatchForMaterial));
    EXPECT_TRUE(IsShown(game, EWorldMenuId::Materials));
}

TEST(Dispatch, TheTutorialHoldsThePlayerAtTheMineUntilEnoughCoalIsOnItsWay) {
    Journey game(InTheLessonAboutCoal());
    game.Enter(EGameMode::World);
    SilenceTutorials(game);
    game.Get<CMenuManagerWorld>().OpenDispatchForMaterialMenu(EWorldBuildingId::CoalMine);
    game.Tap("DispatchForMaterial/Close");
    game.Press(Key::Escape);
    game.Tap("Dialog/Negative");
    EXPECT_TRUE(IsShown(game, EWorldMenuId::DispatchForMaterial));

    game.Tap("VehicleCard/Send");
    game.Tap("ConfirmSend");
    game.Tap("DispatchForMaterial/Close");
    game.Wait(1);
    EXPECT_FALSE(IsShown(game, EWorldMenuId::DispatchForMaterial));
}

TEST(Dispatch, TheLessonsArrowLeadsOnlyToACustomerWhoLetsThePlayerIn) {
    for (const bool fetches : {false, true}) {
        JourneyOptions options = InTheLessonAboutCoal();
        options.arrange = [arrange = options.arrange](sandbox::SPlayer& player) {
            arrange(player);
            Give(player, {EMaterialId::Coal, 4});
            std::erase(player.state.StoryContracts.CompletedContracts, EStoryContract::Region1_IronOreMineFix);
            CContractItemDto& contract = KeepOneContract(player, EContractType::Story);
            contract.InitialMaterialAmount = contract.RemainingMaterialAmount = 100;
            contract.ContractPosition = EContractPosition::Region1_IronOreMine;
            contract.TravelTime = Hour;
        };
        Journey game(options);
        const auto contract = [&] {
            return game.Managers().Contracts->GetStoryContract(EStoryContract::Region1_IronOreMineFix);
        };
        CPlayerDataVehiclesManager& vehicles = *game.Managers().Vehicles;
        fetches ? vehicles.SendVehicleForMaterial(FirstTruck, EMaterialId::Coal)
                : vehicles.SendVehicleWithMaterial(FirstTruck, EMaterialId::Coal, contract()->Id());
        game.Restart();
        game.Enter(EGameMode::World);
        game.Wait(3);
        game.Shot(Format("lesson-too-little-coal-{0}", fetches));
        EXPECT_EQ(game.Get<CJumpToWorldController>().CanOpenContractInTutorial(*contract()), fetches);
        EXPECT_EQ(game.Get<CTutorialSmartArrowWorld>().IsActive(), fetches);
        if (fetches) {
            game.Tap("TutorialArrow/Arrow");
            game.Tap("StoryContractTag/Content");
            game.WaitFor("DispatchForContract/GetMore");
            game.Wait(2);
            EXPECT_FALSE(game.Sees("CommentatorRight")) << "She explains again how to fetch coal";
        }
    }
}

TEST(Dispatch, AContractOverAMineThatStaysOpenGivesTheMapsButtonsBack) {
    Journey game(InTheLessonAboutCoal());
    game.Enter(EGameMode::World);
    SilenceTutorials(game);
    game.Tap("ContractsHud");
    game.Tap("ContractCard/GetMaterial");
    game.Tap("NeedMore/Producer/Go");
    // The mine's sheet has not hidden it yet.
    game.Tap("ContractsHud");
    game.Tap("ContractCard/GoTo");
    game.WaitFor("DispatchForContract/Contract");
    ASSERT_TRUE(IsShown(game, EWorldMenuId::DispatchForMaterial));

    game.Tap("GetMore/Action");
    game.Tap("NeedMore/Producer/Go");
    game.Wait(1);
    game.Tap("DispatchForMaterial/VehicleCard/Send");
    game.Tap("ConfirmSend");
    game.Tap("DispatchForMaterial/Close");
    game.Wait(2);
    EXPECT_EQ(DeafPartOfMap(game), "");
}

TEST(Dispatch, ACrateOnTheWayFromAContractToItsMineGivesTheMapBack) {
    Journey game(WithACoalContract(0));
    game.Server().Arrange([](sandbox::SPlayer& player) {
        sandbox::CTurn turn(player, player.account.lastActionTime, {});
        sandbox::Queue(turn, {.reward = ERewardId::VehicleBox});
    });
    OpenTheCasualContract(game);
    game.ServerPace().answerSeconds = 10;
    game.Managers().QueuedRewards->RequestClaimPromoCode("tramvik", {{ECurrency::HardCurrency, 50}}, nullptr, {});
    game.Tap("GetMore/Action");
    game.Tap("NeedMore/Producer/Go");
    game.ServerPace().answerSeconds = 0;
    game.ServerPace().Hurry();

    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.WaitUntilInGame();
    game.Wait(2);
    for (int tries = 0; tries < 4 && !IsOnMap(game); ++tries) {
        game.Press(Key::Escape);
        game.Wait(1.5f);
    }
    EXPECT_EQ(DeafPartOfMap(game), "");
}

TEST(Dispatch, TheFirstRegionsRowStaysInPlaceUntilTheTutorialIsDone) {
    for (const ETutorialState state : {ETutorialState::MaterialToIronOrePassed, ETutorialState::Done}) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [=](sandbox::SPlayer& player) {
                          player.state.Progress.TutorialStates.TutorialStateGlobal = state;
                      }});
        game.Enter(EGameMode::World);
        game.Get<CMenuManagerWorld>().OpenDispatchForMaterialMenu(EWorldBuildingId::CoalMine);
        game.WaitFor("VehicleCard");
        game.Wait(1);
        game.Shot(Format("dispatch-row-{0}", state));
        const RectTransform& cards = RectOf(game.Find("Vehicles/Content"));
        const float before = cards.AnchoredPosition().x;
        game.Drag({900, 560}, {500, 560});
        EXPECT_EQ(cards.AnchoredPosition().x < before - 100, state == ETutorialState::Done) << EnumName(state);
    }
}

TEST(Dispatch, ADeliveryLeavesTheListOfTripsOnArrivalAndAFullWarehouseKeepsALoadInIt) {
    Journey game(WithSmallContracts());
    FillWarehouse(game, 0);
    const auto contract = game.Managers().Contracts->GetContractsByType(EContractType::Casual).at(0);
    game.Managers().Vehicles->SendVehicleForMaterial(FirstTrain, EMaterialId::IronOre);
    game.Managers().Vehicles->SendVehicleWithMaterial(FirstTruck, contract->MaterialToTransport(), contract->Id());
    game.Tap("DispatchersHud");
    PassTime(game, Hour / 6);
    game.Tap("DispatcherRow/Collect");
    game.WaitFor(Tr("Generic.WarehouseFull"));
    game.Shot("dispatchers-delivery");

    PassTime(game, Hour);
    game.Wait(1);
    EXPECT_FALSE(game.Sees(NameOf(FirstTruck)));
    EXPECT_TRUE(game.CanTap("DispatcherRow/Collect"));
    ReconnectAndCompare(game);
}

TEST(Dispatch, FastTapsCollectLoadAfterLoadFromTheListOfTrips) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    CPlayerDataManagerFacade& managers = game.Managers();
    for (const auto& vehicle : managers.Vehicles->GetAllVehicles()) {
        const bool goesForCoal = vehicle->StaticVehicleCfg().Type != ETransportType::Air;
        if (vehicle->VehicleRegion() == ERegion::Region1 && goesForCoal && !managers.Dispatchers->IsEveryoneBusy()) {
            managers.Vehicles->SendVehicleForMaterial(vehicle->StaticVehicleCfg().VehicleId, EMaterialId::Coal);
        }
    }
    ASSERT_GE(managers.Dispatchers->BusyDispatchersCount(), 3);
    game.Skip(Hour);
    game.Tap("DispatchersHud");
    game.Wait(1);
    game.Tap("DispatcherRow/Collect#1");
    for (int tap = 0; tap < 8; ++tap) {
        TapAgain(game);
    }
    EXPECT_EQ(managers.Dispatchers->DispatchersToCollectCount(), 0);
}

TEST(Dispatch, ADeliveryStaysOverThoughTheAnswerToItsDispatchersHireIsLate) {
    JourneyOptions options = WithACoalContract(30);
    options.arrange = [arrange = options.arrange](sandbox::SPlayer& player) {
        arrange(player);
        player.state.Dispatchers = {{.Id = EDispatcher::Caroline, .ExpirationTime = StartOfJourney() + 24 * Hour}};
        Give(player, {ECurrency::HardCurrency, 5000});
    };
    Journey game(options);
    OpenTheCasualContract(game);
    game.Tap("VehicleCard/Send");
    game.Tap("ConfirmSend");
    game.Settle();
    ASSERT_TRUE(game.Managers().Dispatchers->IsAnyVehicleGoingForContract());

    Navigate(game, std::make_shared<CGoToShop>()->SetGoToDispatchers({EDispatcher::Caroline}));
    game.ServerPace().answerSeconds = 15;
    game.Tap("HireCaroline/BuyShort");
    game.Tap("ConfirmPrice");
    game.Skip(Hour);
    game.Settle();
    EXPECT_FALSE(game.Managers().Dispatchers->IsAnyoneBusy());
    ReconnectAndCompare(game);
}

TEST(Dispatch, TheListOfTripsScrollsAndCollectsWhatIsOutOfSight) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel300,
                  .arrange = [](sandbox::SPlayer& player) { player.state.Materials.clear(); }});
    game.Tap("DispatchersHud");
    game.Shot("dispatchers-empty");
    for (const auto& vehicle : game.Managers().Vehicles->GetAllVehicles()) {
        if (!game.Managers().Dispatchers->IsEveryoneBusy() && vehicle->VehicleRegion() == ERegion::Region1 &&
            vehicle->StaticVehicleCfg().Type != ETransportType::Air) {
            game.Managers().Vehicles->SendVehicleForMaterial(vehicle->StaticVehicleCfg().VehicleId, EMaterialId::Coal);
        }
    }
    ASSERT_GT(game.Managers().Dispatchers->BusyDispatchersCount(), 4);
    PassTime(game, Hour / 6);
    game.Shot("dispatchers-many");
    game.Tap("CollectAll");
    game.Wait(2);
    EXPECT_EQ(game.Managers().Dispatchers->DispatchersToCollectCount(), 0);
    EXPECT_FALSE(game.Get<CMenuManagerGlobal>().IsMenuActive(EGlobalMenuId::Dispatchers));
    ReconnectAndCompare(game);
}

TEST(Dispatch, AFollowedVehicleIsInspectedAndTheWorldComesBack) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Enter(EGameMode::World);
    game.Managers().Vehicles->SendVehicleForMaterial(FirstTruck, EMaterialId::Coal);
    game.Get<CMenuManagerGlobal>().OpenFollowVehicle(FirstTruck);
    game.Tap("Inspect");
    game.WaitUntilInGame(EGameMode::VehicleLive);
    game.Press(Key::Escape);
    game.WaitUntilInGame(EGameMode::World);
    game.Tap("ContractsHud");
}

TEST(Dispatch, AVehicleOnOfferCountsToTheNextOffers) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Enter(EGameMode::World);
    for (const auto& set : game.Managers().Store->DynamicOffers()) {
        for (const auto& offer : set->Offers) {
            if (!offer->Vehicles.empty()) {
                // Whenever its own offer ends.
                offer->ExpirationTime -= Hour;
                game.Get<CMenuManagerGlobal>().OpenFollowVehicle(offer->Vehicles.front());
                game.Wait(2);
                game.Shot("follow-offer");
                const std::int64_t midnight = CServerHits::Current().ServerTime->DayRefreshTime;
                EXPECT_EQ(game.Text("FollowVehicle/Offer/Time"),
                          SKalvexTimeSpan(midnight - CBaseGameShortcut::EpochTime()).GetTime());
                return;
            }
        }
    }
    FAIL() << "no offer has a vehicle";
}

TEST(Dispatch, AGoToOutOfACloseUpDoesNotHideTheMapsButtonsForGood) {
    Journey game(WithACoalContract(5));
    OpenTheCasualContract(game);
    game.Tap("VehicleInfo#1");
    game.Tap("VehicleDetail/LiveView");
    game.WaitUntilInGame(EGameMode::VehicleLive);
    Navigate(game, std::make_shared<CGoToShop>());
    game.WaitUntilInGame(EGameMode::World);
    game.Wait(2);
    for (int tries = 0; tries < 4 && !IsOnMap(game); ++tries) {
        game.Press(Key::Escape);
        game.Wait(1.5f);
    }
    game.Tap("ContractsHud");
}

TEST(Dispatch, AMaterialInTheContinentsMenuLeadsToItsSiteUnlessTheStoryLocksIt) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Get<CMenuManagerGlobal>().OpenContinentsMenu();
    game.Tap("Continent#1/Region#1/Material#3");
    game.Shot("continents-locked-material");
    EXPECT_EQ(game.Mode(), EGameMode::City);
    game.Tap("Continent#1/Region#2/Material#3");
    game.WaitFor("Chemical Works: from level 49. The Chemical Plant in your city makes Chemicals from level 20.");

    game.Tap("Continent#1/Region#1/Material#1");
    game.WaitFor("DispatchForMaterial/VehicleCard");
    EXPECT_EQ(game.Text("Building/Material/Text"), "Coal");
}

} // namespace tramvik
