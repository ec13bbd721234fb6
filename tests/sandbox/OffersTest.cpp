/*
 * Composes the sandbox shop's offers for players of various levels and checks that they are good
 * bargains, honestly labelled and fit for the player's progress. Most tests copy the player out of
 * a connected server and pass the copy to ForEachSet, which composes offers over several days and
 * hands each set to a callback that collects or checks it. The test of lost goods plays through
 * the client and server instead, since it depends on what happens when an offer expires.
 */
#include <gtest/gtest.h>

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/QuickOfferTrigger.h"
#include "protocol/values/ServerData.h"
#include "sandbox/player/Player.h"
#include "sandbox/player/Records.h"
#include "sandbox/player/SpecialItems.h"
#include "sandbox/server/Turn.h"
#include "sandbox/shop/OfferCatalogue.h"
#include "sandbox/shop/OfferWorth.h"
#include "sandbox/shop/RealMoney.h"
#include "support/sandbox/WireClient.h"

#include <map>
#include <set>

namespace tramvik {

namespace {

using Offer = CPlayerDataDynamicOfferDto;
using OfferSet = CPlayerDataDynamicOffersSetDto;

/// The sets of nine days, in which each kind comes once.
void ForEachSet(sandbox::SPlayer& player, std::int64_t now, const std::function<void(const OfferSet&)>& look) {
    for (int day = 0; day < 9; day += 3) {
        const sandbox::CTurn turn(player, now + day * CServerData::SecondsPerDay, {});
        std::ranges::for_each(sandbox::ComposeOffers(turn, true), look);
        look(sandbox::ComposeQuickOffer(turn, EQuickOfferTrigger::InstantPowerPackEpic));
        look(sandbox::ComposeQuickOffer(turn, EQuickOfferTrigger::InstantPowerPackLegendary));
        for (const CContractItemDto& contract : player.state.Contracts.Contracts) {
            std::ranges::for_each(sandbox::ComposeOffersFor(turn, contract), look);
        }
    }
}

/// How many times as much the offer claims to have cost before.
float StruckPriceRatio(const SClientDynamicOfferPrice& price) {
    if (price.FakePriceId != EInAppPrice::None) {
        return static_cast<float>(sandbox::DollarsOf(price.FakePriceId)) /
               static_cast<float>(sandbox::DollarsOf(price.PriceId));
    }
    return price.FakeInGameCurrencyPrice.Value == 0 ? 0
                                                    : static_cast<float>(price.FakeInGameCurrencyPrice.Value) /
                                                          static_cast<float>(price.InGameCurrencyPrice.Value);
}

} // namespace

TEST(SandboxOffers, GoodsAreWorthTheirPriceInTheShop) {
    // Amounts are chosen large enough for small rates to show: 100 soft keys come to 40 and 100
    // hard keys to 200, so one is worth 0.4 and the other 2. The dispatcher's time is in seconds,
    // here seven days. The tolerance of 1 leaves room for rounding.
    const struct {
        Offer offer;
        float worth;
    } cases[] = {
        {{.Currencies = {{ECurrency::SoftCurrency, 1000}, {ECurrency::HardCurrency, 5}}}, 65},
        {{.Currencies = {{ECurrency::SoftKey, 100}}}, 40},
        {{.Currencies = {{ECurrency::HardKey, 100}}}, 200},
        {{.Currencies = {{ECurrency::CommonScrew, 160}}}, 50},
        {{.Materials = {{EMaterialId::PlaneEngine1, 3}}}, 30},
        {{.Rewards = {ERewardId::PremiumVehicleBox, ERewardId::VehicleBox}}, 190},
        {{.Dispatchers = {{EDispatcher::Caroline, 7 * 24 * 3600}}}, 120},
        {{.Buildings = {ECityBuildingId::ToyStore}}, 300},
    };
    for (const auto& [offer, worth] : cases) {
        EXPECT_NEAR(sandbox::WorthInCash(offer, ERegion::Region1), worth, 1);
    }
    // Cash for money is not proportional: five times the 240 of Usd3 would be 1200, but Usd15
    // brings 1700. Worth must therefore be looked up for each price and not scaled from another.
    EXPECT_EQ(sandbox::CashFor(EInAppPrice::Usd3), 240);
    EXPECT_EQ(sandbox::CashFor(EInAppPrice::Usd5), 500);
    EXPECT_EQ(sandbox::CashFor(EInAppPrice::Usd15), 1700);
}

TEST(SandboxOffers, EachBeatsTheShopAndItsStickerIsTrue) {
    using enum ELikeABossPreset;
    for (const ELikeABossPreset preset : {PlayerLevel7, PlayerLevel14, PlayerLevel19, PlayerLevel50, PlayerLevel100,
                                          PlayerLevel150, PlayerLevel200, PlayerLevel300, PlayerLevel650}) {
        // Each preset gets its own folder and server, so nothing carries over from the one before.
        // The folder is declared first and thus outlives the server that uses it.
        const TemporaryFolder folder;
        sandbox::CSandbox server({.dataFolder = folder.Path(), .develop = true, .event = ELiveEvent::Halloween});
        WireClient(server).Connect(preset);
        sandbox::SPlayer player = server.Player();
        const ERegion region = player.state.Progress.HighestUnlockedRegion;
        std::set<std::string> compared;
        ForEachSet(player, server.Clock().Now(), [&](const OfferSet& set) {
            for (const Offer& offer : set.Offers) {
                const float bargain = sandbox::BargainOf(set, offer, region);
                // A bargain of 0 gives nothing to compare, and promotions are not held to these
                // rules. Both are left out of the count at the end too.
                if (bargain == 0 || sandbox::IsPromotion(set.OfferType)) {
                    continue;
                }
                compared.insert(offer.AnalyticsId);
                const std::string name = Format("{0} for {1}", offer.AnalyticsId, preset);
                EXPECT_GT(bargain, 1) << name;
                if (offer.FrontendBonusValue > 1) {
                    // The sticker may be off by a tenth of the true bargain: for goods worth twice
                    // their price it may say from 1.8 to 2.2. The struck price has the same leeway
                    // upwards only, as claiming too little does no harm.
                    EXPECT_NEAR(offer.FrontendBonusValue / bargain, 1, 0.1) << name;
                }
                EXPECT_LT(StruckPriceRatio(offer.Price), bargain * 1.1f) << name;
            }
        });
        // Guards against a test that passes because nearly everything was skipped: at least 20
        // different offers must have been compared for each preset.
        EXPECT_GE(compared.size(), 20) << Format("{0}", preset);
    }
}

TEST(SandboxOffers, MoneyBuysMorePatienceThanTheCashThatItCouldBuy) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    sandbox::SPlayer player = rig.server.Player();
    std::map<std::string, Offer> sold;
    ForEachSet(player, rig.client.Now(), [&](const OfferSet& set) {
        const Offer& offer = set.Offers.front();
        if (sandbox::FindBy(offer.Currencies, &SCurrency::Id, ECurrency::DeliveryNegotiationPatience)) {
            sold[offer.AnalyticsId] = offer;
        }
    });
    // A missing offer would be created empty here, with a price of 0, and the next line stops the
    // test then. The reference stays valid while the loop looks up other names, since a map does
    // not move its elements.
    const Offer& forCash = sold["PatienceCash"];
    ASSERT_GT(forCash.Price.InGameCurrencyPrice.Value, 0);
    for (const char* name : {"PatienceFirst", "PatienceLarge"}) {
        const Offer& offer = sold[name];
        // Compares patience per cash by multiplying crosswise, which avoids rounding in a
        // division. If 10 cost 100 cash, and 30 cost money that would buy 240 cash, then 30 * 100
        // = 3000 beats 10 * 240 = 2400.
        EXPECT_GT(offer.Currencies.front().Value * forCash.Price.InGameCurrencyPrice.Value,
                  forCash.Currencies.front().Value * sandbox::CashFor(offer.Price.PriceId))
            << name;
    }
}

TEST(SandboxOffers, NobodyIsSoldWhatTheyAreNotYetShown) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel15);
    sandbox::SPlayer player = rig.server.Player();
    const auto sellsHiddenGoods = [&](int level) {
        // Both levels are set together, so that the player has reached the level and seen it.
        // Materials and hard keys must be absent at 17 and on sale at 18, which pins the threshold
        // to exactly one level.
        player.state.Progress.Level = player.state.Progress.LastSeenLevel = level;
        bool found = false;
        ForEachSet(player, rig.client.Now(), [&](const OfferSet& set) {
            for (const Offer& offer : set.Offers) {
                found |=
                    !offer.Materials.empty() || sandbox::FindBy(offer.Currencies, &SCurrency::Id, ECurrency::HardKey);
            }
        });
        return found;
    };
    EXPECT_FALSE(sellsHiddenGoods(17));
    EXPECT_TRUE(sellsHiddenGoods(18));
}

TEST(SandboxOffers, WhatOnlyOffersBringIsOfferedFirstAndAllOfIt) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    sandbox::SPlayer player = rig.server.Player();
    std::set<EVehicleId> vehicles;
    std::set<ECityBuildingId> buildings;
    // Each pass composes the same nine days anew, 1200 turns in all, so that the sets fill up with
    // everything that can be offered. The exact sizes below work both ways: a missing item makes a
    // set too small, one that can be had elsewhere makes it too large.
    for (int i = 0; i < 400; ++i) {
        ForEachSet(player, rig.client.Now(), [&](const OfferSet& set) {
            const Offer& offer = set.Offers.front();
            if (offer.AnalyticsId == "Vehicle") {
                vehicles.insert(offer.Vehicles.front());
            } else if (offer.AnalyticsId == "Landmark") {
                buildings.insert(offer.Buildings.front());
            }
        });
    }
    EXPECT_EQ(vehicles.size(), 29);
    EXPECT_EQ(buildings.size(), 16);

    // Then come those that there are other ways to.
    for (const EVehicleId vehicle : vehicles) {
        player.state.Vehicles.Vehicles.push_back({.Id = vehicle});
    }
    for (const ECityBuildingId building : buildings) {
        player.state.City.Buildings.push_back({.CityBuildingId = building});
    }
    int others = 0;
    ForEachSet(player, rig.client.Now(), [&](const OfferSet& set) {
        const Offer& offer = set.Offers.front();
        others += offer.AnalyticsId == "Vehicle" && !vehicles.contains(offer.Vehicles.front());
        others += offer.AnalyticsId == "Landmark" && !buildings.contains(offer.Buildings.front());
    });
    // One vehicle and one landmark, as each kind comes once in the nine days. Both must be new,
    // now that the player owns all those found before.
    EXPECT_EQ(others, 2);
}

TEST(SandboxOffers, WhatCameFreeWithAPurchaseIsNotLostWithTheOffer) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    const auto cashAfterTheEnd = [&](int buysLeftOfTheFirst) {
        // Points into the state declared below it, which is why that lives outside the loop and is
        // not replaced once the set has been found. It remains the client's copy; the server's own
        // set is looked up again in Arrange.
        const OfferSet* held = nullptr;
        CTransportUserInfoDto state;
        while (!held) {
            rig.client.Wait(CServerData::SecondsPerDay);
            state = rig.client.Connect();
            held = sandbox::FindBy(state.DynamicOffers.OffersSets, &OfferSet::OfferType, EDynamicOfferType::OnePlusOne);
        }
        rig.server.Arrange([&](sandbox::SPlayer& player) {
            auto& sets = player.state.DynamicOffers.OffersSets;
            sandbox::FindBy(sets, &OfferSet::OfferType, EDynamicOfferType::OnePlusOne)
                ->Offers.front()
                .RemainingBuysCount = buysLeftOfTheFirst;
        });
        // Taken after the waiting and connecting above, so that whatever those days brought in is
        // not counted as part of the offer.
        const int before = rig.Balance(ECurrency::HardCurrency);
        rig.server.Clock().Set(held->Offers.front().ExpirationTime);
        rig.client.Connect();
        rig.client.Connect();
        return rig.Balance(ECurrency::HardCurrency) - before;
    };
    EXPECT_EQ(cashAfterTheEnd(1), 0);
    EXPECT_GE(cashAfterTheEnd(0), 300);
}

TEST(SandboxOffers, PartsForVehiclesComeWithOneStar) {
    // Draws are repeated because a single one could easily miss a rare item with too many stars.
    // Special items may have one star at most, ordinary ones none.
    for (int i = 0; i < 500; ++i) {
        EXPECT_LE(CConfigStatic::Merging().GetStarsCount(sandbox::DrawSpecialItem(50)), 1);
        EXPECT_EQ(CConfigStatic::Merging().GetStarsCount(sandbox::DrawOrdinaryItem()), 0);
    }
}

} // namespace tramvik
