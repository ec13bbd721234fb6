/*
 * Plays through rewards that wait in a player's queue, from the server's state to the taps that
 * open and claim them. A test first arranges the player, then lets OpenAllThatWaits work through
 * the queue and compares its count with the rewards expected. Where timing matters, a slower
 * ServerPace keeps an answer on its way while the player goes on. Most tests end with
 * ReconnectAndCompare, so that a reward claimed in the game but not on the server, or the other
 * way round, does not go unnoticed.
 */
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "journeys/crate/EarlyUpgrade.h"
#include "journeys/shop/OfferShop.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/ids/LikeABossPreset.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/VehicleId.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "sandbox/services/StandInServices.h"
#include "sandbox/services/StoreStandIns.h"
#include "services/store/InAppPurchases.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

constexpr auto Truck = EVehicleId::Petercar351;

using Waiting = std::vector<std::variant<ERewardId, EVehicleId>>;

// Queues the vehicles in a first pass and the crates in a second, so vehicles come before crates
// wherever they stand in the list. The first pass runs backwards because each vehicle goes in
// front of the one before: for {Truck, OtherTruck}, OtherTruck is queued first and Truck then
// lands ahead of it, which restores the listed order.
void LetWait(sandbox::SPlayer& player, const Waiting& rewards) {
    sandbox::CTurn turn(player, player.account.lastActionTime, {});
    // A vehicle goes to the head of the queue.
    for (auto reward = rewards.rbegin(); reward != rewards.rend(); ++reward) {
        // get_if takes a pointer, and &*reward makes one from the reverse iterator.
        if (const auto* vehicle = std::get_if<EVehicleId>(&*reward)) {
            sandbox::QueueVehicle(turn, *vehicle, ERegion::Region1);
        }
    }
    for (const auto& reward : rewards) {
        if (const auto* crate = std::get_if<ERewardId>(&reward)) {
            // An offer's crates are spun; a vehicle crate without a product is not.
            const bool isSpun = *crate != ERewardId::VehicleBox;
            sandbox::Queue(
                turn, {*crate, {}, turn.Region(), isSpun ? EProductId::SpecialOffer_SmartGuyOffer : EProductId::None});
        }
    }
}

/// It is drawn when it is opened, in the region that the player chooses.
void LetACrateWait(sandbox::SPlayer& player) {
    sandbox::CTurn turn(player, player.account.lastActionTime, {});
    // Only the reward is named; unlike in LetWait, no region is fixed.
    sandbox::Queue(turn, {.reward = ERewardId::VehicleBox});
}

TEST(QueuedRewardsJourney, EachIsShownOnItsOwnWheelAndClaimedOnce) {
    constexpr auto OtherTruck = EVehicleId::LX4Heavy;
    // In the last queue the first Truck is new, and the second finds it already owned.
    const Waiting queues[] = {{ERewardId::ScrewBox, ERewardId::ScrewBox},
                              {ERewardId::ScrewBox, ERewardId::VehicleBox, ERewardId::SpecialItemBox},
                              {Truck, OtherTruck},
                              {Truck, Truck, ERewardId::ScrewBox}};
    Journey game(ELikeABossPreset::PlayerLevel19);
    for (const Waiting& queue : queues) {
        // The distance from the start of the array, so a failure names its queue as 0 to 3.
        SCOPED_TRACE(&queue - queues);
        Rearrange(game, [&](sandbox::SPlayer& player) {
            // All queues run in one game, so trucks won in an earlier round must go, or they would
            // no longer be new.
            std::erase_if(player.state.Vehicles.Vehicles,
                          [&](const auto& owned) { return owned.Id == Truck || owned.Id == OtherTruck; });
            LetWait(player, queue);
        });

        EXPECT_EQ(OpenAllThatWaits(game), static_cast<int>(queue.size()));

        game.WaitUntil([&] { return game.CanTap("ShopHud"); }, "the city");
        ReconnectAndCompare(game);
        game.Wait(2);
        // A reward still queued after the reconnect would have brought the crates back within
        // these two seconds.
        EXPECT_NE(game.Mode(), EGameMode::CrateOpening);
    }
}

TEST(QueuedRewardsJourney, AWeekendsBonusGoesOnTopOfTheScrewsForAnOwnedVehicle) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .date = {2026, 3, 28, 12}});
    // Without an active bonus the rest would pass and prove nothing, so the test stops here.
    ASSERT_TRUE(game.Managers().WeekendMiniEvents->GetEventBonus<float>(EWeekendEventBonus::MoreScrewsFromVehicles));
    // The Truck is not erased from the player here: the case needs a preset that owns it.
    Rearrange(game, [](sandbox::SPlayer& player) { LetWait(player, {Truck}); });
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.WaitUntilInGame();
    // No amount is checked by itself; a bonus reckoned differently by game and server shows up in
    // this comparison.
    ReconnectAndCompare(game);
}

TEST(QueuedRewardsJourney, AnEventsCratesOpenAlsoWhenTheNextEventHasBegun) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .date = {2026, 10, 16, 12}});
    ASSERT_EQ(game.Managers().LiveEvents->ActiveLiveEvent(), ELiveEvent::BigRigs);
    Rearrange(game, [](sandbox::SPlayer& player) {
        sandbox::CTurn turn(player, player.account.lastActionTime, {});
        for (const ERewardId crate : {ERewardId::BigRigsBox, ERewardId::VehicleBox}) {
            sandbox::Queue(turn, {.reward = crate});
        }
    });
    // The wheel has to be up under the first event before time moves on.
    game.WaitFor("VehicleWheel/Reward");
    // Three days in seconds, from 16 to 19 October.
    game.Skip(3 * 24 * 3600);
    game.Restart();
    EXPECT_EQ(game.Managers().LiveEvents->ActiveLiveEvent(), ELiveEvent::AmbulanceRush);
    game.WaitFor("VehicleWheel/Reward");
    game.Shot("crate-of-a-past-event");
    // Two crates were queued, but the one that yields a shard needs no claim and is left out of
    // the count.
    EXPECT_EQ(OpenAllThatWaits(game), 1) << "A shard claims itself";
    game.WaitUntilInGame();
    const auto& vehicles = CConfigStatic::Vehicles().GetVehicles(ELiveEvent::BigRigs);
    // Which vehicle the shard belongs to is left open, so one shard on any of the event's vehicles
    // will do.
    EXPECT_TRUE(std::ranges::any_of(
        vehicles, [&](EVehicleId id) { return game.Managers().Vehicles->GetVehicleShards(id) == 1; }));
    ReconnectAndCompare(game);
}

TEST(QueuedRewardsJourney, WhatWaitsAtAStartComesBeforeAnOffer) {
    // The crate is arranged before the first start, not by a later Rearrange, so that it meets the
    // offer at the start itself.
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .popups = true, .arrange = [](sandbox::SPlayer& player) {
                      LetWait(player, {ERewardId::ScrewBox});
                  }});
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.WaitUntilInGame();
    EXPECT_EQ(CloseOffers(game), 1);
}

TEST(QueuedRewardsJourney, ACrateWaitsUntilANewRegionHasOpened) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    Rearrange(game, [](sandbox::SPlayer& player) {
        // Sets the last seen region back, so that the game has a newer one to present first.
        player.state.Progress.LastRegionSeen = ERegion::Region1;
        LetWait(player, {ERewardId::ScrewBox});
    });
    game.WaitFor("NewRegion/Name");
    // As when a late payment is answered now.
    game.Managers().QueuedRewards->ProcessNext();
    game.Wait(1);
    // The push must not have opened the crate over the region's name; the count below shows that
    // it was only put off.
    EXPECT_EQ(game.Mode(), EGameMode::World);

    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.WaitUntil([&] { return game.CanTap("ShopHud"); }, "the map");
}

// One case of a request that is answered while another reward is on screen.
struct LateAnswer {
    const char* title;
    std::function<void(Journey&)> ask;
    // What OpenAllThatWaits must return. It also steers the setup: above 2, a dynamic reward is
    // arranged as well.
    int rewards;
};

TEST(QueuedRewardsJourney, AnAnswerToSomethingElseLeavesTheShownRewardAlone) {
    const LateAnswer Answers[] = {
        {"that repeats the reward",
         [](Journey& game) {
             game.Managers().QueuedRewards->RequestClaimPromoCode("tramvik", {{ECurrency::HardCurrency, 50}}, nullptr,
                                                                  {});
         },
         2},
        {"that brings one to come before it",
         [](Journey& game) { game.Managers().QueuedRewards->RequestDynamicReward("dynamic", ERegion::Region1); }, 3},
    };
    for (const LateAnswer& answer : Answers) {
        SCOPED_TRACE(answer.title);
        Journey game(ELikeABossPreset::PlayerLevel19);
        Rearrange(game, [&](sandbox::SPlayer& player) {
            std::erase_if(player.state.Vehicles.Vehicles, [](const auto& owned) { return owned.Id == Truck; });
            LetWait(player, {Truck, ERewardId::ScrewBox});
            if (answer.rewards > 2) {
                // The id "dynamic" is the one that the second case asks for. With the Truck and
                // the ScrewBox this makes three.
                player.state.QueuedReward.DynamicRewardsInQueue = {
                    {ERewardId::ScrewBox, EProductId::SpecialOffer_SmartGuyOffer, ERegion::Region1, "dynamic"}};
            }
        });
        game.Tap("SkipShowcase");
        game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the truck");

        // Slowed only now, when the truck can be claimed, so that the answer falls into the
        // claiming and not into the setup.
        game.ServerPace().answerSeconds = 4;
        answer.ask(game);
        EXPECT_EQ(OpenAllThatWaits(game), answer.rewards);

        game.WaitUntilInGame();
        EXPECT_TRUE(game.Managers().Vehicles->ContainsVehicle(Truck));
        ReconnectAndCompare(game);
    }
}

// The crate is already on its wheel when the promo code is sent, and can be opened while that
// answer is under way. Counted twice, it would give 2 instead of 1.
TEST(QueuedRewardsJourney, ACrateThatIsBeingOpenedIsNotOfferedAgain) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    Rearrange(game, LetACrateWait);
    game.WaitUntil([&] { return game.CanTap("OpenCrate"); }, "the wheel");

    game.ServerPace().answerSeconds = 4;
    game.Managers().QueuedRewards->RequestClaimPromoCode("tramvik", {{ECurrency::HardCurrency, 50}}, nullptr, {});
    EXPECT_EQ(OpenAllThatWaits(game), 1);

    game.WaitUntilInGame();
    ReconnectAndCompare(game);
}

TEST(QueuedRewardsJourney, ARewardThatComesOverAnotherIsNotAtTheMercyOfItsButtons) {
    for (const std::string button : {"LeaveCrates", "ClaimReward"}) {
        SCOPED_TRACE(button);
        const bool isPreview = button == "LeaveCrates";
        Journey game(ELikeABossPreset::PlayerLevel19);
        if (isPreview) {
            // A preview is entered directly and is not in the queue, which is why it does not
            // count below.
            game.Enter(EGameMode::CrateOpening,
                       std::make_shared<CGameModeDataCrateOpening>(Truck, ERegion::Region1, Action<ERegion>(), true)
                           ->SetShowcaseOnly(false));
        } else {
            Rearrange(game, [](sandbox::SPlayer& player) { LetWait(player, {Truck}); });
        }
        game.WaitUntil([&] { return game.CanTap(button); }, "the truck");

        // Changes the player on the server while the old reward is still on screen; the promo
        // code's answer then brings the news to the game.
        game.Server().Arrange(
            [&](sandbox::SPlayer& player) { isPreview ? LetACrateWait(player) : LetWait(player, {Truck}); });
        game.Managers().QueuedRewards->RequestClaimPromoCode("tramvik", {{ECurrency::HardCurrency, 50}}, nullptr, {});
        game.WaitUntil([&] { return game.Get<CCrateOpeningManager>().State() != ECrateOpeningState::Showcase; },
                       "the next reward");
        // A button left over from the reward before could otherwise act on the new one.
        EXPECT_FALSE(game.CanTap(button));

        // In the preview case only the crate waits; in the other, the first Truck is still
        // unclaimed and a second has joined it.
        EXPECT_EQ(OpenAllThatWaits(game), isPreview ? 1 : 2);
        game.WaitUntilInGame();
        ReconnectAndCompare(game);
    }
}

TEST(QueuedRewardsJourney, ACrateIsShownAlsoWhenAGoToLeadsOnInThatMoment) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Server().Arrange(LetACrateWait);
    game.Managers().QueuedRewards->RequestClaimPromoCode("tramvik", {{ECurrency::HardCurrency, 50}}, nullptr, {});
    auto& modes = game.Get<CGameModeManager>();
    game.WaitUntil([&] { return modes.IsLoading(); }, "the crates' scene");
    // Calls for the map while the crates' scene is still loading, so the crate has had no chance
    // to be opened. It must come again once the map is there.
    modes.LoadGameMode(EGameMode::World);
    game.WaitUntil([&] { return game.Mode() == EGameMode::World; }, "the map");
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.WaitUntilInGame();
    EXPECT_EQ(game.Mode(), EGameMode::World);
}

TEST(QueuedRewardsJourney, ALatePaymentsCrateIsNotTakenForOneOfAnotherRegion) {
    Journey game(Shopper(ELikeABossPreset::PlayerLevel50, [](sandbox::SPlayer& player) {
        // Clears the other offers, so that the one sold here is the only one in the sets.
        player.state.DynamicOffers.OffersSets.clear();
        SellOffers(player, "Smart", EDynamicOfferType::SmartGuy,
                   {{.Rewards = {ERewardId::PremiumVehicleBox}, .Price = OfferForMoney}});
    }));
    OpenShopAt(game, "BestOfferTab");
    // Keeps the payment open long enough to buy a second crate of the same kind in the shop, for
    // the first region.
    game.Services().store->answerSeconds = 10;
    PayInStore(game, "SmartGuyOffer/Buy");
    OpenShopAt(game, "VehiclesTab");
    game.Tap("PremiumVehicleBox/Buy");
    game.Tap("Regions/Header");
    game.Wait(0.5f);
    game.Tap("Regions/Element1");
    game.WaitUntil([&] { return game.CanTap("OpenCrate"); }, "the wheel of the first region");
    // If the payment were already through, the two crates would not overlap and the test would
    // show nothing.
    ASSERT_TRUE(CInAppPurchases::IsPaying());

    game.ServerPace().answerSeconds = 4;
    // Waits for the moment when the store has a payment open and the client is busy. The shop's
    // crate is then opened while that request is on its way.
    game.WaitUntil([&] { return !game.Services().store->OpenPayments().empty() && CServerHits::Client().IsBusy(); },
                   "the payment to reach the server");
    game.Tap("OpenCrate");
    game.Tap("ConfirmOpen");
    // The shop's crate and the offer's crate, each opened for itself.
    EXPECT_EQ(OpenAllThatWaits(game), 2);

    game.WaitUntilInGame();
    game.ServerPace().answerSeconds = 0;
    ReconnectAndCompare(game);
}

TEST(QueuedRewardsJourney, ANewVehicleKeepsTheUpgradesBoughtBeforeItsAnswer) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    Rearrange(game, [](sandbox::SPlayer& player) {
        // An owned Truck would be paid for in screws, and there would be no new vehicle to
        // upgrade.
        std::erase_if(player.state.Vehicles.Vehicles, [](const auto& owned) { return owned.Id == Truck; });
        LetWait(player, {Truck});
    });
    TakeAndUpgradeAtOnce(game, Truck);
}

TEST(QueuedRewardsJourney, AVehicleThatTenCratesBringFirstIsPaidForInScrews) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    Rearrange(game, [](sandbox::SPlayer& player) {
        std::erase_if(player.state.Vehicles.Vehicles, [](const auto& owned) { return owned.Id == Truck; });
        LetWait(player, {Truck});
        // The same Truck now waits twice, in the queue and among the vehicles of the ten crates.
        // Whichever is taken first makes it owned, so the other has to turn into screws.
        player.state.QueuedReward.MultiCrateReward = CMultiCrateRewardDto{
            .SourceReward = ERewardId::VehicleBox, .Region = ERegion::Region1, .Vehicles = {{Truck}}};
    });
    // Asks for the currency instead of naming it, and reads the balance before anything is
    // claimed.
    const ECurrency screws = game.Managers().QueuedRewards->GetCompensation(Truck, ERegion::Region1).at(0).Id;
    const int before = game.Balance(screws);

    game.Tap("SkipShowcase");
    game.Tap("ClaimReward");
    game.Tap("ClaimAll");
    EXPECT_EQ(OpenAllThatWaits(game), 1);

    game.WaitUntilInGame();
    // Checks only that the balance rose; the comparison after it holds game and server to the same
    // sum.
    EXPECT_GT(game.Balance(screws), before);
    ReconnectAndCompare(game);
}

TEST(QueuedRewardsJourney, AFingerTurnsTheRingAlsoOverTheShop) {
    Journey game(Shopper());
    OpenShopAt(game, "VehiclesTab");
    game.Tap("VehicleBox/Buy");
    game.WaitFor("OpenCrate");
    game.Wait(1);
    // Looks up the active wheel and its middle item anew on each call, as the ring moves between
    // the two readings.
    const auto middle = [&] { return game.Get<CCrateOpeningManager>().ActiveWheel()->MiddleItem()->Index; };
    const int before = middle();

    // A level drag of 600 to the right, which must lower the index in the middle. Since the ring's
    // own turning raises it, a lower index can only come from the finger.
    game.Drag({300, 230}, {900, 230});
    game.Wait(1);

    EXPECT_LT(middle(), before) << "By itself it turns the other way";
}

} // namespace
} // namespace tramvik
