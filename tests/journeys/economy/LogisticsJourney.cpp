/*
 * Runs the hyperloop, cargo terminal, trade centre and waste features through whole cycles of
 * request, waiting and reward, using a simulated player and a clock the tests move. Requests go
 * through the client's managers, and Settle is called where a later step depends on the answer.
 * Tests that go on after a reconnect or a rearranged player fetch the manager again instead of
 * keeping a reference. Most end by reconnecting and comparing; one hyperloop test reads the
 * server's player directly instead.
 */
#include <gtest/gtest.h>

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/waste/ConfigStaticWasteContainer.h"
#include "config/waste/ConfigStaticWasteDump.h"
#include "core/root/BaseGameShortcut.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/cargoterminal/CargoMaterialSlot.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/hyperloop/PlayerDataHyperloop.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/waste/PlayerDataWasteContainers.h"
#include "playerdata/waste/PlayerDataWasteContainersManager.h"
#include "playerdata/waste/PlayerDataWasteDumps.h"
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"
#include "protocol/logistics/TradeCenterDto.h"
#include "sandbox/Sandbox.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"

namespace tramvik {

TEST(HyperloopJourney, ItIsLoadedDispatchedRushedBackAndLeftToExpire) {
    // Starts with an empty warehouse, so every required material has to be bought, and with enough
    // hard currency to pay for them.
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Materials.clear();
                      Give(player, {ECurrency::HardCurrency, 10'000});
                  }});
    // Fetches the manager on each call, so no reference is held across the reconnects below.
    const auto hyperloop = [&]() -> CPlayerDataHyperloopManager& { return *game.Managers().Hyperloop; };
    ASSERT_EQ(hyperloop().CurrentState(), EHyperloopState::ReadyToActivate);
    ASSERT_EQ(hyperloop().RequestActivateHyperloop(false), EHyperloopErrorState::EverythingOk);
    // The hyperloop stays 43,200 seconds (12 hours) and is then away for 7,200 (2 hours), 50,400
    // in all. The sum is taken right at activation, because the schedule counts from there.
    const std::int64_t nextArrival = CBaseGameShortcut::EpochTime() + 43'200 + 7'200;
    ReconnectAndCompare(game);

    // Loops over a copy of the requirements, since the requests in the body act on the same
    // hyperloop. Before each purchase something is still missing, so finishing is refused; only
    // after the last one does the state change to CanBeDispatched.
    for (const SMaterial& needed : std::vector(hyperloop().CurrentRequirements().RequiredMaterials)) {
        EXPECT_EQ(hyperloop().CurrentState(), EHyperloopState::CanBeLoaded);
        const ExpectedErrors notLoaded{"of the hyperloop stays open"};
        EXPECT_EQ(hyperloop().RequestFinishHyperloop({}, true), EHyperloopErrorState::NotEnoughMaterial);
        game.Managers().Materials->RequestBuyMaterialForHc(needed.Id, needed.Value, nullptr, false, true, nullptr);
    }
    ASSERT_EQ(hyperloop().CurrentState(), EHyperloopState::CanBeDispatched);
    ASSERT_EQ(hyperloop().RequestFinishHyperloop({}, true), EHyperloopErrorState::EverythingOk);
    ReconnectAndCompare(game);
    EXPECT_EQ(hyperloop().CurrentState(), EHyperloopState::Waiting);
    // Sending it off early does not bring the next arrival forward: it is still 14 hours after
    // activation.
    EXPECT_EQ(hyperloop().NextAvailableTime(), nextArrival);
    // While waiting, an ordinary activation is refused; passing true below calls the hyperloop in
    // ahead of time.
    EXPECT_EQ(hyperloop().RequestActivateHyperloop(false), EHyperloopErrorState::NotAvailable);

    // Read before the call, to show that the task announced for it is the one that arrives.
    const int called = hyperloop().RequirementsOfCall().TaskOrder;
    ASSERT_EQ(hyperloop().RequestActivateHyperloop(true), EHyperloopErrorState::EverythingOk);
    EXPECT_EQ(hyperloop().CurrentRequirements().TaskOrder, called);
    // Passing false ends the visit without the goods, so nothing needs to be loaded first.
    ASSERT_EQ(hyperloop().RequestFinishHyperloop({}, false), EHyperloopErrorState::EverythingOk);
    game.Settle();
    ASSERT_EQ(hyperloop().RequestActivateHyperloop(true), EHyperloopErrorState::EverythingOk);
    // Nobody finishes this visit. After 12 hours it expires into Waiting, and 2 hours later the
    // hyperloop can be activated again.
    PassTime(game, 43'200);
    EXPECT_EQ(hyperloop().CurrentState(), EHyperloopState::Waiting);
    PassTime(game, 7'200);
    ASSERT_EQ(hyperloop().CurrentState(), EHyperloopState::ReadyToActivate);
    hyperloop().RequestActivateHyperloop(false);
    game.Settle();

    // Copied by value, so that the task from before the reconnect can be compared with the one
    // loaded after it.
    const std::vector<SMaterial> task = hyperloop().CurrentRequirements().RequiredMaterials;
    ReconnectAndCompare(game);
    EXPECT_EQ(hyperloop().CurrentRequirements().RequiredMaterials, task);
    // Of the three visits that ended, only the dispatched one counts; the one given up and the
    // expired one do not.
    EXPECT_EQ(hyperloop().CompletedHyperloops(), 1);
}

TEST(HyperloopJourney, AfterASkipAndTheWholeWaitBothEndsHoldTheSameTask) {
    Journey game(ELikeABossPreset::Test_PlayerLevel30);
    CPlayerDataHyperloopManager& hyperloop = *game.Managers().Hyperloop;
    hyperloop.RequestActivateHyperloop(false);
    hyperloop.RequestFinishHyperloop({}, false);
    // The answer to the skip has to be in before the announced task is read, as that task is what
    // both sides are held to after the wait.
    game.Settle();
    const int announced = hyperloop.AnnouncedRequirements().TaskOrder;
    PassTime(game, 43'200 + 7'200);

    ASSERT_EQ(hyperloop.RequestActivateHyperloop(false), EHyperloopErrorState::EverythingOk);
    game.Settle();
    EXPECT_EQ(hyperloop.CurrentRequirements().TaskOrder, announced);

    // Compares with the server's own record, since the client agreeing with its earlier
    // announcement would not show that both hold the same task.
    EXPECT_EQ(hyperloop.CurrentRequirements().TaskOrder,
              game.Server().Player().state.Hyperloop.CurrentRequirement->TaskOrder);
}

TEST(HyperloopJourney, ClaimingLevel18UnlocksItAndTheFirstCallWaitsForTheAnswer) {
    // Level 18 is reached but 17 is the last level seen, so the hyperloop is still locked until
    // the level is claimed.
    Journey game({.preset = ELikeABossPreset::PlayerLevel15, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Progress.Level = 18;
                      player.state.Progress.LastSeenLevel = 17;
                  }});
    CPlayerDataHyperloopManager& hyperloop = *game.Managers().Hyperloop;
    EXPECT_EQ(hyperloop.CurrentState(), EHyperloopState::LockedBehindLevel);

    game.Managers().Progress->RequestClaimLevel(ERegion::Region2, 18);
    game.Settle();
    hyperloop.OnHyperloopUnlock();
    // The first activation is not applied ahead of the server's answer: the state stays
    // ReadyToActivate until Settle, and only then is the hyperloop in the city.
    hyperloop.RequestActivateHyperloop(false);
    EXPECT_EQ(hyperloop.CurrentState(), EHyperloopState::ReadyToActivate);
    game.Settle();

    EXPECT_TRUE(hyperloop.IsHyperloopInCity());
    EXPECT_EQ(CountOf(hyperloop.CurrentRequirements().RequiredMaterials), 3);
    ReconnectAndCompare(game);
}

TEST(CargoTerminalJourney, EverySlotCostsWhatItShows) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel300, .arrange = [](sandbox::SPlayer& player) {
                      Give(player, {ECurrency::SoftCurrency, 50'000'000});
                      Give(player, {ECurrency::HardCurrency, 100'000});
                  }});
    CPlayerDataCargoTerminalManager& terminal = *game.Managers().CargoTerminal;
    // Buys each coal slot that is not yet available, whatever the preset already owns. No vehicle
    // is needed to buy one, hence EVehicleId::None. The results are not checked one by one; a cost
    // that differed from the one shown should surface in the comparison at the end.
    for (int index = 0; index < terminal.Decorators->GetDecorator(EMaterialId::Coal).ServerCfg().MaxSlots(); ++index) {
        const SCargoMaterialSlot slot(EMaterialId::Coal, EVehicleId::None, index);
        if (!terminal.GetInSlotDecorator(slot).IsAvailable()) {
            terminal.RequestBuyCargoSlot(slot);
        }
    }
    ReconnectAndCompare(game);
}

TEST(CargoTerminalJourney, AParkedVehicleBringsCoalUntilItIsTakenBack) {
    Journey game(ELikeABossPreset::PlayerLevel75);
    const auto terminal = [&]() -> CPlayerDataCargoTerminalManager& { return *game.Managers().CargoTerminal; };
    const auto coalRow = [&]() -> CCargoTerminalMaterialDecorator& {
        return terminal().Decorators->GetDecorator(EMaterialId::Coal);
    };
    constexpr int commonSlot = 4;
    // Picks the first vehicle that this slot accepts, so the test does not depend on a particular
    // vehicle of the preset.
    const SCargoMaterialSlot slot(EMaterialId::Coal, coalRow().GetSlotAvailableVehicles(commonSlot).at(0)->Data->Id,
                                  commonSlot);
    {
        // The order matters. The first assignment is refused because the slot is not bought, the
        // second succeeds after the purchase, and the claim is refused because the coal is not due
        // yet.
        const ExpectedErrors refusals{"has yet to buy slot", "it can be claimed at"};
        terminal().RequestAssignVehicle(slot);
        terminal().RequestBuyCargoSlot(slot);
        terminal().RequestAssignVehicle(slot);
        terminal().RequestClaimMaterial(EMaterialId::Coal);
    }
    ASSERT_TRUE(terminal().SeenMaterials->IsMaterialReadyToBeSeen(EMaterialId::Coal));
    terminal().SeenMaterials->SetPlayerSeen(EMaterialId::Coal);
    ReconnectAndCompare(game);
    EXPECT_TRUE(terminal().SeenMaterials->HavePlayerSeen(EMaterialId::Coal));
    EXPECT_EQ(game.Managers().Vehicles->GetVehicleState(slot.VehicleId), EVehicleState::CargoTerminal);

    // Two claims are expected: one when the time is up and one after the speed-up. The amount is
    // read while the vehicle is still assigned.
    const int expected = game.Stock(EMaterialId::Coal) + 2 * coalRow().MaterialAmountForClaim();
    PassTimeUntil(game, coalRow().NextClaimTime());
    terminal().RequestClaimMaterial(EMaterialId::Coal);
    terminal().RequestMaterialSpeedup(EMaterialId::Coal);
    terminal().RequestClaimMaterial(EMaterialId::Coal);
    terminal().RequestUnassignVehicle(slot);

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Stock(EMaterialId::Coal), expected);
    EXPECT_EQ(game.Managers().Vehicles->GetVehicleState(slot.VehicleId), EVehicleState::Free);
    // Taking the vehicle back frees it, but the slot remains bought.
    EXPECT_TRUE(terminal().GetInSlotDecorator(slot).IsAvailable());
}

TEST(TradeCenterJourney, EveryOfferOfGoodsCanBeBought) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel55, .arrange = [](sandbox::SPlayer& player) {
                      // Gives the player the means for each offer according to its kind of price,
                      // currency or material. Offers with neither, such as those for an advert,
                      // need nothing.
                      for (const auto* offers :
                           {&player.state.TradeCenter.Offers, &player.state.TradeCenter.TradeOffers}) {
                          for (const CTradeCenterOfferDto& offer : *offers) {
                              if (offer.Price.CurrencyPrice.Id != ECurrency::None) {
                                  Give(player, {offer.Price.CurrencyPrice.Id, 1'000'000});
                              } else if (offer.Price.MaterialPrice.Id != EMaterialId::None) {
                                  Give(player, {offer.Price.MaterialPrice.Id, 1000});
                              }
                          }
                      }
                  }});
    CPlayerDataTradeCenterManager& market = *game.Managers().TradeCenter;
    for (const bool isTrade : {false, true}) {
        const auto offers = isTrade ? market.TradeOffers() : market.Offers();
        ASSERT_FALSE(offers.empty());
        for (const auto& offer : offers) {
            // Only offers without a RewardId are bought here. The remaining count is read before
            // the purchase, which must lower it by exactly one.
            if (const int left = offer->RemainingPurchaseCount(); offer->Reward.RewardId == ERewardId::None) {
                if (offer->Price.ForAd && !isTrade) {
                    // The shop tab leaves this to its advert button.
                    game.Managers().Ads->MarkUsed(EAdType::TradeCenter);
                }
                market.BuyOffer(*offer, nullptr, isTrade, ERegion::None);
                EXPECT_EQ(offer->RemainingPurchaseCount(), left - 1) << offer->AnalyticsId;
                // Ten minutes pass after an advert offer before the next purchase; other offers
                // follow at once.
                PassTime(game, offer->Price.ForAd ? 600 : 0);
            }
        }
    }
    ReconnectAndCompare(game);
}

TEST(TradeCenterJourney, TheRegionsPriceIsTestedNotTheListedOne) {
    constexpr SCurrency listed{ECurrency::SoftCurrency, 100};
    const SCurrency regional = CConfigStatic::Regions().GetModifiedSpendCurrency(listed, ERegion::Region3);
    // The two prices must differ, or the cases below could not tell which of them is tested.
    ASSERT_GT(regional.Value, listed.Value);
    Journey game(ELikeABossPreset::PlayerLevel55);

    // If the regional price were 120, a balance of 119 would cover the listed 100 and still buy
    // nothing, leaving 119, while 120 would buy the coal and leave 0.
    for (const auto& [coins, left] : {std::pair(regional.Value - 1, regional.Value - 1), {regional.Value, 0}}) {
        // The init-capture copies the structured binding into an ordinary variable, because
        // bindings cannot be captured directly before C++20.
        Rearrange(game, [listed, balance = coins](sandbox::SPlayer& player) {
            player.state.TradeCenter.Offers = {{.Reward = {.Material = {EMaterialId::Coal, 5}},
                                                .Price = {.CurrencyPrice = listed},
                                                .RemainingPurchasesCount = 1,
                                                .Guid = "coal"}};
            Give(player, {ECurrency::SoftCurrency, balance});
        });
        // Fetched inside the loop, after the player has been rearranged, so the offer bought is
        // the one just set up.
        CPlayerDataTradeCenterManager& market = *game.Managers().TradeCenter;
        market.BuyOffer(*market.Offers().at(0), nullptr, false, ERegion::None);
        EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), left);
    }
    ReconnectAndCompare(game);
}

TEST(WasteJourney, DumpsPayInOrderWithinTheHourlyLimitAndComeBackNextDay) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const auto dumps = [&]() -> CPlayerDataWasteDumpsManager& { return *game.Managers().WasteDumps; };
    for (int cleared = 0; cleared < 10; ++cleared) {
        ASSERT_TRUE(dumps().RequestClaimReward(nullptr));
    }
    ReconnectAndCompare(game);
    EXPECT_EQ(dumps().GetRewardsClaimed(), 10);
    // The limit is 12 an hour. Ten claims leave 2, less those already placed in the city; an hour
    // later all 12 are available again.
    EXPECT_EQ(dumps().GetRemainingWasteDumpsTimeDependent(), 2 - dumps().ActiveWasteDumps);
    PassTime(game, 3600);
    EXPECT_EQ(dumps().GetRemainingWasteDumpsTimeDependent(), 12);

    Rearrange(game, [](sandbox::SPlayer& player) {
        // Rewards are paid in order, so after ten claims the next one is at index 10. It is set to
        // 30 coal with room for only 29, and the refused claim must not advance the count.
        player.state.WasteDumps.Rewards.at(10).Reward = {.Material = EMaterialId::Coal, .RewardValue = 30};
    });
    FillWarehouse(game, 29);
    EXPECT_FALSE(dumps().RequestClaimReward(nullptr));
    EXPECT_EQ(dumps().GetRewardsClaimed(), 10);

    PassTime(game, 86'400);
    // The daily refresh need not be complete when the clock has moved, so the test waits for the
    // count to return to 0.
    game.WaitUntil([&] { return dumps().GetRewardsClaimed() == 0; }, "the day's refresh");
    EXPECT_EQ(dumps().FreeWasteDumps() + dumps().ActiveWasteDumps, CConfigStaticWasteDump::MaxWasteDumpsPerDay);
}

TEST(WasteJourney, ContainersAreOpenedOrSkippedUntilTheDayHasNoMore) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const auto containers = [&]() -> CPlayerDataWasteContainersManager& { return *game.Managers().WasteContainers; };
    // Those that the spawner has placed would stay unopened.
    containers().ContainersActive = 0;
    int handled = 0;
    // The bound of 50 stops the loop if the daily limit never takes effect. At 600 seconds a round
    // even that is 30,000 seconds, well short of a day.
    for (; containers().MeetsCriteriaToSpawnContainer() && handled < 50; ++handled) {
        containers().OnClaimRewardStart();
        // Passes true for every third container (handled 2, 5, 8 and so on), mixing both outcomes.
        // Either way the container counts towards the day, so the index must equal handled.
        containers().RequestClaimReward(handled % 3 == 2, nullptr, "Harbour");
        PassTime(game, 600);
    }
    EXPECT_GE(handled, CConfigStaticWasteContainer::MaxWasteContainersPerDay);
    ReconnectAndCompare(game);
    EXPECT_EQ(containers().ContainerIndexCurrent(), handled);
    // The last container was handled just 600 seconds ago, well within the hour.
    EXPECT_TRUE(containers().IsAnyContainerClaimedLastHour());

    PassTime(game, 86'400);
    game.WaitUntil([&] { return containers().ContainerIndexCurrent() == 0; }, "the day's refresh");
    EXPECT_TRUE(containers().MeetsCriteriaToSpawnContainer());
}

} // namespace tramvik
