/*
 * Follows gifts and offers from the moment they appear to the moment they are used up. The gift
 * tests claim login, welcome and wheel rewards, either directly or through the crate scene. The
 * store tests buy offers with game currency and with confirmed payments, walk through a chain of
 * deals, and feed the store sets that it has to drop, replace or add. Where something is claimed
 * or bought, a reconnect follows, and the managers are read again to see that it stays that way.
 */
#include <algorithm>
#include <gtest/gtest.h>

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "core/modes/GameMode.h"
#include "core/requests/ServerHits.h"
#include "platform/base/Lists.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewardsManager.h"
#include "playerdata/dailyrewards/PlayerDataWelcomeRewardsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheelManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/shop/ShopHits.h"
#include "sandbox/Sandbox.h"
#include "sandbox/player/Player.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"

namespace tramvik {

namespace {

// Builds a set with a single offer, whose guid serves as its analytics id as well. The offer
// expires one hour after the default journey date, so it suits journeys that keep that date. A
// gold amount of 0 makes an offer that the store rejects.
CPlayerDataDynamicOffersSetDto SetOf(const std::string& guid, EDynamicOfferType type = EDynamicOfferType::Normal,
                                     int gold = 5) {
    return {{{.OfferGuid = guid,
              .Currencies = {{ECurrency::HardCurrency, gold}},
              .Price = {.PriceId = EInAppPrice::Usd1},
              .AnalyticsId = guid,
              .ExpirationTime = JourneyOptions().date.UnixSeconds() + 3600,
              .HexColorForeground = "",
              .HexColorBackground = "",
              .RemainingBuysCount = 1}},
            EDynamicOfferPlacement::SpecialOffer,
            {},
            type};
}

} // namespace

TEST(GiftJourney, LoginWelcomeAndWheelComeAgainAfterMidnight) {
    // Index of the welcome reward that is a vehicle. Starting with it already claimed keeps the
    // crate scene out of this test, so the welcome claims below finish at once.
    constexpr int WelcomeVehicleDay = 1;
    Journey game({.preset = ELikeABossPreset::PlayerLevel19,
                  .date = {2026, 3, 4, 23},
                  .arrange = [](sandbox::SPlayer& player) { player.state.DailyRewards = {WelcomeVehicleDay, 1}; }});
    for (int day = 1; day <= 2; ++day) {
        // Fetched inside the loop because each round ends with a reconnect.
        CPlayerDataManagerFacade& managers = game.Managers();
        ASSERT_TRUE(managers.DailyRewards->IsUnlocked());
        ASSERT_FALSE(managers.DailyRewards->IsRewardClaimed());
        ASSERT_EQ(managers.LuckyWheel->ExecutedSpins(), 0);

        managers.DailyRewards->ClaimReward();
        EXPECT_EQ(managers.WelcomeRewards->ClaimReward(), EDailyRewardState::RewardClaimed);
        managers.LuckyWheel->ClaimReward(0, 1);
        // Spin 0 has just been claimed, so counting goes on from 1 until the manager reports that
        // no spin is left today.
        for (int spin = 1; !managers.LuckyWheel->AllDailySpinsExecuted(); ++spin) {
            SpendSkipItIfHeld(game);
            managers.LuckyWheel->ClaimReward(spin, 1);
        }

        ReconnectAndCompare(game);
        EXPECT_EQ(game.Managers().DailyRewards->ClaimedDay(), day);
        EXPECT_TRUE(game.Managers().DailyRewards->IsRewardClaimed());
        // The first round claims index 1 + 1 = 2 and the second 1 + 2 = 3.
        EXPECT_EQ(game.Managers().WelcomeRewards->ClaimedDayIndex(), WelcomeVehicleDay + day);
        EXPECT_TRUE(game.Managers().LuckyWheel->AllDailySpinsExecuted());
        // Moves on to the next claim time, when the assertions at the top of the loop expect
        // rewards and spins to be fresh again.
        PassTimeUntil(game, game.Managers().DailyRewards->TimeToClaimNextReward());
    }
}

TEST(GiftJourney, TheSecondWelcomeRewardIsAVehicleTakenInTheCrateScene) {
    // Index 0 is already claimed, so the next welcome reward is index 1, the vehicle.
    Journey game({.preset = ELikeABossPreset::PlayerLevel19,
                  .arrange = [](sandbox::SPlayer& player) { player.state.DailyRewards = {0, 1}; }});

    // The claim is not finished here: it waits for the player to take the vehicle in the crate
    // scene.
    ASSERT_EQ(game.Managers().WelcomeRewards->ClaimReward(), EDailyRewardState::WaitingForPlayerAction);
    game.WaitFor("ClaimReward");
    game.Tap("ClaimReward");
    // Leaving the crate scene marks the end of the claim. Reconnecting earlier would cut it off.
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");

    ReconnectAndCompare(game);
    EXPECT_TRUE(game.Managers().Vehicles->ContainsVehicle(EVehicleId::LNER4468Mallard));
    EXPECT_EQ(game.Managers().WelcomeRewards->ClaimedDayIndex(), 1);
}

TEST(StoreJourney, AnOfferIsBoughtOutForHardCurrency) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, {ECurrency::HardCurrency, 1000}); }});
    CPlayerDataManagerFacade& managers = game.Managers();
    // Picks an offer priced in game currency, which needs no confirmation in the sandbox store.
    // The result is dereferenced, so the preset has to hold such an offer.
    const auto offer = FindItem(managers.Store->DynamicOffers(), [](const CDataDynamicOfferSet& set) {
                           return set.First().Price.Payment() == EOfferPayment::InGameCurrency;
                       })->Current();

    // The count of remaining buys is read from the same offer object each time, so each purchase
    // is settled before the condition is tested again.
    while (offer->RemainingBuys > 0) {
        managers.Store->BuyOffer({.Offer = offer});
        game.Settle();
    }
    EXPECT_FALSE(managers.Store->GetDynamicOffer(offer->OfferGuid));

    ReconnectAndCompare(game);
    // Searches by analytics id and not by guid, so the offer would be noticed even if it had come
    // back under a new guid.
    EXPECT_FALSE(FindItem(game.Managers().Store->DynamicOffers(),
                          [&](const auto& set) { return set.First().AnalyticsId == offer->AnalyticsId; }));
}

TEST(StoreJourney, AChainIsTakenStepByStepPastItsPaidOne) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    CPlayerDataStoreManager& store = *game.Managers().Store;
    // The guid of the chain's first offer stands for the whole set in the calls below.
    const std::string guid =
        FindItem(store.DynamicOffers(), [](const auto& set) { return set.IsChain(); })->First().OfferGuid;
    EXPECT_EQ(store.ChainDealsMarkerValue(), 1);

    for (int index = 0; index < 5; ++index) {
        // Read before the claim, because the claim moves the chain on and the price of the step
        // would no longer be at hand.
        const auto step = store.GetCurrentDynamicOfferFromSet(guid);
        store.ClaimChainDeal(guid);
        // A step that costs real money opens the sandbox store and goes no further until it is
        // confirmed. The others are taken without it.
        if (step->Price.Payment() == EOfferPayment::RealMoney) {
            game.Tap("SandboxStore/Confirm");
        }
        game.WaitUntil([&] { return store.GetDynamicOfferClaimedIndex(guid) == index; }, "the step is taken");
    }

    ReconnectAndCompare(game);
    // Indices start at 0, so the fifth step taken leaves 4.
    EXPECT_EQ(game.Managers().Store->GetDynamicOfferClaimedIndex(guid), 4);
}

TEST(StoreJourney, EmptyAndInvalidSetsAreDroppedAndAKnownOneKeepsItsPlace) {
    // Set up before the journey, since the broken offer is already reported while the game loads.
    const ExpectedErrors faults{"Offer broken is left out: it holds 0 HardCurrency"};
    const CPlayerDataDynamicOffersSetDto empty{{}, EDynamicOfferPlacement::SpecialOffer, {}, EDynamicOfferType::Normal};
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [&](sandbox::SPlayer& player) {
                      // Of these four sets the empty one and the broken one are dropped, while a
                      // and b remain.
                      player.state.DynamicOffers.OffersSets = {empty, SetOf("broken", EDynamicOfferType::Normal, 0),
                                                               SetOf("a", EDynamicOfferType::SmartGuy),
                                                               SetOf("b", EDynamicOfferType::SmartGuy)};
                  }});
    CPlayerDataStoreManager& store = *game.Managers().Store;
    std::vector<int> arrivals;
    // Records the number of new sets with each change, so both the number of notifications and
    // their values can be checked.
    store.OnDynamicOffersChanged += Unowned([&](int added) { arrivals.push_back(added); });
    EXPECT_EQ(store.SpecialOffersMarkerValue(), 1) << "the two share a slot";

    // The empty set is dropped once more, a is replaced and c is new. The store therefore reports
    // one arrival and holds a, b and c.
    store.AddOrReplaceDynamicOffers({empty, SetOf("a", EDynamicOfferType::Normal, 7), SetOf("c")});

    EXPECT_EQ(arrivals, std::vector{1});
    EXPECT_EQ(store.DynamicOffers().size(), 3u);
    // The third place in the arranged list, kept although the set's type and gold have changed.
    EXPECT_EQ(store.GetDynamicOffer("a")->SortingOrder, 3);
    EXPECT_EQ(store.GetDynamicOffer("a")->Currencies.at(0).Value, 7);
    // As a Normal offer a no longer shares the slot with b, so the marker rises from 1 to 3.
    EXPECT_EQ(store.SpecialOffersMarkerValue(), 3);
}

TEST(StoreJourney, TheServersOffersAreValidAndTheirBundlesLoaded) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .event = ELiveEvent::Halloween});
    for (int turn = 0; turn < 3; ++turn) {
        // Equal sizes mean that the store has dropped none of the sets the server sent.
        EXPECT_EQ(game.Managers().Store->DynamicOffers().size(),
                  game.Server().Player().state.DynamicOffers.OffersSets.size());
        EXPECT_GT(game.Managers().Store->SpecialOffersMarkerValue(), 0);
        // Three days go by between rounds, so the check is repeated on the offers of a later date
        // and after a full restart.
        game.Skip(3 * 86'400);
        game.Restart();
    }
}

} // namespace tramvik
