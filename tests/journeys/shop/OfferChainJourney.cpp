#include "engine/localisation/Tr.h"
#include "journeys/shop/OfferShop.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

using ChainKind = EDynamicOfferType;

constexpr SClientDynamicOfferPrice ForVideo{.IsObtainableByWatchingAd = true};
constexpr SCurrency SomeCoins{ECurrency::SoftCurrency, 100};

TEST(OfferChainJourney, AJourneyIsWalkedToItsEnd) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Path", ChainKind::TreasureJourney,
                   {{.Currencies = {SomeKeys}},
                    {.Currencies = {SomeCoins}, .Price = ForVideo},
                    {.Materials = {{EMaterialId::Coal, 3}}, .Price = OfferForMoney},
                    {.Rewards = {ERewardId::AdvancedVehicleBox}}});
        Give(player, SCurrency{ECurrency::SkipItToken, 0});
    }));
    const int keys = game.Balance(SomeKeys.Id);
    const int coal = game.Stock(EMaterialId::Coal);
    OpenShopAt(game, "BestOfferTab");
    game.Tap("Step#2/Claim");
    game.WaitFor(Tr("TreasureJourney.NotReady"));
    game.Tap("Step#1/Claim");
    game.Settle();
    DeclineVideo(game, "Step#2/Claim");
    WatchVideo(game, "Step#2/Claim");
    CancelInStore(game, "Step#3/Claim");
    game.Shot("offers-journey");
    PayInStore(game, "Step#3/Claim");
    game.Tap("Step#4/Claim");
    OpenBoughtCrate(game);
    EXPECT_FALSE(game.Sees("TreasureJourney"));
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(SomeKeys.Id), keys + SomeKeys.Value);
    EXPECT_EQ(game.Stock(EMaterialId::Coal), coal + 3);
}

TEST(OfferChainJourney, AStepThatIsPaidForAtMidnightStillArrives) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Path", ChainKind::TreasureJourney,
                   {{.Currencies = {SomeKeys}, .Price = OfferForMoney}, {.Currencies = {SomeKeys}}});
    }));
    const int keys = game.Balance(SomeKeys.Id);
    OpenShopAt(game, "BestOfferTab");
    game.Tap("Step#1/Claim");
    game.Skip(13 * 3600);
    game.Wait(2);
    game.Tap("SandboxStore/Confirm");
    game.Wait(1);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(SomeKeys.Id), keys + SomeKeys.Value);
}

TEST(OfferChainJourney, AStepForAVideoSaysWhetherATokenWillBeTaken) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        const CPlayerDataDynamicOfferDto step{.Currencies = {SomeKeys}, .Price = ForVideo};
        SellOffers(player, "TreasureJourney", EDynamicOfferType::TreasureJourney, {step, step, step});
        Give(player, {ECurrency::SkipItToken, 0});
    }));
    OpenShopAt(game, "BestOfferTab");
    game.WaitFor(Tr("CAdButton.Watch"));
    game.Managers().Currency->AddCurrencyAmount({ECurrency::SkipItToken, 1});
    game.WaitFor(Tr("CAdButton.Skip"));
    game.Managers().Currency->SpendCurrency({ECurrency::SkipItToken, 1});
    game.WaitFor(Tr("CAdButton.Watch"));
}

TEST(OfferChainJourney, TheInfinityOfferSlidesOnAStepAtATime) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Gifts", ChainKind::InfinityOffer,
                   {{.Currencies = {SomeKeys}},
                    {.Currencies = {SomeCoins}},
                    {.Currencies = {SomeKeys}, .Price = OfferForMoney},
                    {.Materials = {{EMaterialId::Coal, 3}}},
                    {.Currencies = {SomeKeys}}});
    }));
    const int keys = game.Balance(SomeKeys.Id);
    OpenShopAt(game, "BestOfferTab");
    game.Shot("offers-infinity");
    const Vec2 first = game.MiddleOf("Step#1/Claim");
    game.Tap(first);
    game.Tap(first);
    game.Settle();
    EXPECT_EQ(game.Balance(SomeKeys.Id), keys + SomeKeys.Value) << "The second tap came during the slide";
    game.Wait(1.5f);
    game.Tap("Step#1/Claim");
    game.Settle();
    game.Wait(1.5f);
    PayInStore(game, "Step#1/Claim");
    for (int i = 0; i < 2; ++i) {
        game.Wait(1.5f);
        game.Tap("Step#1/Claim");
        game.Settle();
    }
    game.Wait(1);
    EXPECT_TRUE(CardsInShop(game).empty());
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(SomeKeys.Id), keys + 3 * SomeKeys.Value);
}

TEST(OfferChainJourney, OnePlusOneUnlocksItsFreeCard) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Pair", ChainKind::OnePlusOne,
                   {{.Currencies = {SomeKeys}, .Rewards = {ERewardId::EpicVehicleBox}, .Price = OfferForMoney},
                    {.Currencies = {SomeKeys}, .Rewards = {ERewardId::AdvancedVehicleBox}}});
    }));
    const int keys = game.Balance(SomeKeys.Id);
    OpenShopAt(game, "BestOfferTab");
    game.Tap("Offer#2/Buy");
    game.WaitFor(Tr("TreasureJourney.NotReady"));
    PayInStore(game, "Offer#1/Buy");
    OpenBoughtCrate(game);
    game.Shot("offers-one-plus-one");
    EXPECT_FALSE(game.CanTap("Offer#1/Preview")) << "its crate lies below the mark";
    EXPECT_TRUE(game.CanTap("Offer#2/Preview"));
    game.Tap("Offer#2/Buy");
    OpenBoughtCrate(game);
    EXPECT_TRUE(CardsInShop(game).empty());
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(SomeKeys.Id), keys + 2 * SomeKeys.Value);
}

TEST(OfferChainJourney, PickOneEndsWithOnePackOrWithAllThree) {
    for (const bool buysAll : {false, true}) {
        Journey game(ShopWith([](sandbox::SPlayer& player) {
            SellOffers(player, "Pick", ChainKind::PickOneOffer,
                       {{.Currencies = {SomeKeys}, .Price = OfferForMoney},
                        {.Currencies = {SomeCoins}, .Price = OfferForMoney},
                        {.Materials = {{EMaterialId::Coal, 3}}, .Price = OfferForMoney},
                        // Whatever a server lists here, the cards say what is bought.
                        {.Currencies = {{ECurrency::HardCurrency, 1}}, .Price = OfferForMoney}});
        }));
        const int keys = game.Balance(SomeKeys.Id);
        const int coal = game.Stock(EMaterialId::Coal);
        OpenShopAt(game, "BestOfferTab");
        PayInStore(game, buysAll ? "BuyAll" : "Offer#1/Buy");
        game.Wait(1);
        EXPECT_TRUE(CardsInShop(game).empty());
        ReconnectAndCompare(game);
        EXPECT_EQ(game.Balance(SomeKeys.Id), keys + SomeKeys.Value);
        EXPECT_EQ(game.Stock(EMaterialId::Coal), coal + (buysAll ? 3 : 0));
    }
}

} // namespace

} // namespace tramvik
