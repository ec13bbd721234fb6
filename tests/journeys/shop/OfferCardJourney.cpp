#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/ConfigDebug.h"
#include "core/assets/Looks.h"
#include "core/modes/GameMode.h"
#include "crate/scene/CrateOpeningManager.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/Tweener.h"
#include "journeys/shop/OfferShop.h"
#include "platform/scene/GameObject.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataCityPromosManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/city/PromoDataDto.h"
#include "protocol/ids/CityPromotion.h"
#include "protocol/ids/Rarity.h"
#include "sandbox/Sandbox.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "sandbox/services/ReportStandIns.h"
#include "sandbox/services/StandInServices.h"
#include "sandbox/services/StoreStandIns.h"
#include "services/store/InAppPurchases.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "support/platform/DoubleTap.h"
#include "ui/managers/MenuIds.h"

#include <gtest/gtest.h>

#include <limits>

namespace tramvik {

namespace {

using Kind = EDynamicOfferType;

TEST(OfferCardJourney, AHiddenOfferIsFoundAndRevealedForAGift) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Hidden", Kind::Normal, {{.Currencies = {SomeKeys}, .Price = OfferForMoney}});
        player.state.StoreSortiment.SpecialOffers->ClearedOffers.clear();
    }));
    EXPECT_TRUE(game.Sees("ShopHud/2")) << "The offer, and the free screw box";
    OpenShopAt(game, "DollarsAndCoinsTab");
    GoToInShop(game, std::make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::BestOffer,
                                                                   CGoToShop::ESpecialFlag::ClearHiddenOffer));
    game.Check();
    EXPECT_TRUE(ArrowPointsAt(game, "Hidden"));
    game.Shot("offer-hidden");

    const int cleared = game.Managers().Progress->AllClearedSpecialOffers();
    game.Tap("Hidden/Cover");
    game.Settle();
    EXPECT_FALSE(game.Sees("Hidden/Cover"));
    EXPECT_EQ(game.Server().Player().state.Progress.AllClearedSpecialOffers, cleared + 1);
    EXPECT_EQ(game.Services().analytics->Events("ShowShopSpecialOffer").size(), 1u);
    EXPECT_FALSE(game.Sees("BestOfferTab/1"));
    ReconnectAndCompare(game);
}

TEST(OfferCardJourney, AFreeOfferBeckonsOnceItsCoverIsLifted) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Hidden", Kind::Normal, {{.Currencies = {SomeKeys}}});
        player.state.StoreSortiment.SpecialOffers->ClearedOffers.clear();
    }));
    OpenShopAt(game, "BestOfferTab");
    const auto& pulse = game.Find("Hidden/Buy").Get<CTweener>();
    EXPECT_FALSE(pulse.IsTweening());
    game.Tap("Hidden/Cover");
    game.Settle();
    EXPECT_TRUE(pulse.IsTweening());
}

TEST(OfferCardJourney, OffersAreBoughtForCashForMoneyAndForNothing) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "ForCash", Kind::Normal,
                   {{.Currencies = {SomeKeys}, .Price = OfferForCash, .MaxBuysCount = 2}});
        SellOffers(player, "ForMoney", Kind::Normal, {{.Currencies = {SomeKeys}, .Price = OfferForMoney}});
        SellOffers(player, "Gift", Kind::Normal, {{.Currencies = {SomeKeys}}});
        SellOffers(player, "TooDear", Kind::Normal,
                   {{.Currencies = {SomeKeys}, .Price = {.InGameCurrencyPrice = {ECurrency::HardCurrency, 100'000}}}});
    }));
    const int keys = game.Balance(SomeKeys.Id);
    const int cash = game.Balance(ECurrency::HardCurrency);
    OpenShopAt(game, "BestOfferTab");
    game.Shot("offers-single");

    game.Tap("ForCash/Buy");
    TapAgain(game, 0.3f);
    game.Settle();
    EXPECT_EQ(game.Text("ForCash/BuysLeft/Text"), Tr("Generic.AvailableCount", 1));
    ScrollToCard(game, "ForMoney");
    CancelInStore(game, "ForMoney/Buy");
    PayInStore(game, "ForMoney/Buy");
    EXPECT_FALSE(game.Sees("ForMoney"));
    EXPECT_EQ(game.Services().analytics->Events("BuyShopSpecialOffer").size(), 2u);
    ScrollToCard(game, "Gift");
    game.Tap("Gift/Buy");
    game.Settle();
    game.Wait(1);
    EXPECT_FALSE(game.Sees("Gift"));
    game.Tap("TooDear/Buy");
    game.Wait(1);
    game.Shot("offer-too-dear");

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(SomeKeys.Id), keys + 3 * SomeKeys.Value);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash - 90);
}

TEST(OfferCardJourney, AGiftTakenAsTheShopClosesStillArrives) {
    Journey game(ShopWith(
        [](sandbox::SPlayer& player) { SellOffers(player, "Gift", Kind::Normal, {{.Currencies = {SomeKeys}}}); }));
    const int keys = game.Balance(SomeKeys.Id);
    OpenShopAt(game, "BestOfferTab");
    const Vec2 button = game.MiddleOf("Gift/Buy");
    game.Press(Key::Escape);
    game.Wait(0.08f);
    game.Tap(button);
    game.Wait(1);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(SomeKeys.Id), keys + SomeKeys.Value);
}

TEST(OfferCardJourney, EachKindLeavesTheShopWhenItsTimeIsUp) {
    constexpr std::int64_t Noon = 1'772'625'600;
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Lasting", Kind::Normal, {{.Currencies = {SomeKeys}, .Price = OfferForCash}});
        for (const Kind kind : {Kind::Normal, Kind::OnePlusOne, Kind::RegionPack1, Kind::SmartGuy, Kind::PickOneOffer,
                                Kind::TreasureJourney, Kind::ExclusiveScrewsOffer}) {
            const CPlayerDataDynamicOfferDto offer{
                .Currencies = {{ECurrency::RareScrew, 12}}, .Price = OfferForMoney, .MaxBuysCount = 1};
            for (auto& brief : SellOffers(player, EnumName(kind), kind, {offer, offer}).Offers) {
                brief.ExpirationTime = Noon + 600;
            }
        }
    }));
    OpenShopAt(game, "BestOfferTab");
    EXPECT_EQ(CardsInShop(game).size(), 8u);
    PassTime(game, 700);
    game.Wait(2);
    EXPECT_EQ(CardsInShop(game), std::vector<std::string>{"Lasting"});
    EXPECT_TRUE(game.CanTap("Lasting/Buy"));
}

TEST(OfferCardJourney, OffersThatLeaveDoNotMoveWhatThePlayerLooksAt) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Lasting", Kind::Normal, {{.Currencies = {SomeKeys}, .Price = OfferForCash}});
        SellOffers(player, "Brief", Kind::Normal, {{.Currencies = {SomeKeys}, .Price = OfferForCash}})
            .Offers.front()
            .ExpirationTime = JourneyOptions().date.UnixSeconds() + 600;
    }));
    OpenShopAt(game, "VehiclesTab");
    const float before = game.MiddleOf("VehicleBox/Buy").x;
    PassTime(game, 700);
    game.Wait(2);
    EXPECT_EQ(CardsInShop(game), std::vector<std::string>{"Lasting"});
    EXPECT_NEAR(game.MiddleOf("VehicleBox/Buy").x, before, 2);
    EXPECT_EQ(SelectedShopTab(game), EShopMenuTab::Vehicles);
}

TEST(OfferCardJourney, OneOfferOfASetIsBoughtAndTheOthersStay) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Choice", Kind::Normal,
                   {{.Currencies = {SomeKeys}, .Price = OfferForCash},
                    {.Currencies = {SomeKeys}, .Materials = {{EMaterialId::Coal, 5}}, .Price = OfferForMoney},
                    {.Currencies = {SomeKeys}}});
    }));
    OpenShopAt(game, "BestOfferTab");
    game.Shot("offers-multi");
    const int coal = game.Stock(EMaterialId::Coal);
    PayInStore(game, "Offer#2/Buy");
    game.Wait(1);
    game.Shot("offers-multi-bought");
    EXPECT_FALSE(game.Sees("Offer#3"));
    EXPECT_TRUE(game.CanTap("Offer#2/Buy"));
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Stock(EMaterialId::Coal), coal + 5);
}

TEST(OfferCardJourney, ABuildingArrivesInTheStashAndDispatchersAtWork) {
    constexpr std::int64_t Day = 86'400;
    const auto landmarks = CConfigStatic::DailyBuildings().GetBuildings(ECityBuildingType::Economy, ELiveEvent::None);
    Journey game(ShopWith([&](sandbox::SPlayer& player) {
        SellOffers(player, "House", Kind::BuildingOne,
                   {{.Buildings = {landmarks.back()->BuildingId}, .Price = OfferForMoney}});
        SellOffers(
            player, "Staff", Kind::Normal,
            {{.Dispatchers = {{EDispatcher::Caroline, Day}, {EDispatcher::Oliver, Day}}, .Price = OfferForCash}});
    }));
    const auto stashed = [&] { return game.Managers().City->UnseenStashedBuildings(); };
    const int before = stashed();
    OpenShopAt(game, "BestOfferTab");
    game.Shot("offers-building");
    PayInStore(game, "House/Buy");
    game.Wait(2);
    game.Tap("Staff/Buy");
    game.Settle();
    ReconnectAndCompare(game);
    EXPECT_EQ(stashed(), before + 1);
}

TEST(OfferCardJourney, ABuildingArrivesOnceThoughTheCardsChangeDuringItsPayment) {
    constexpr std::int64_t Noon = 1'772'625'600;
    const auto landmarks = CConfigStatic::DailyBuildings().GetBuildings(ECityBuildingType::Economy, ELiveEvent::None);
    Journey game(ShopWith([&](sandbox::SPlayer& player) {
        SellOffers(player, "House", Kind::BuildingOne,
                   {{.Buildings = {landmarks.back()->BuildingId}, .Price = OfferForMoney}});
        SellOffers(player, "Screws", Kind::ExclusiveScrewsOffer,
                   {{.Currencies = {{ECurrency::RareScrew, 12}}, .Price = OfferForMoney}})
            .Offers.front()
            .ExpirationTime = Noon + 300;
    }));
    const int before = game.Managers().City->UnseenStashedBuildings();
    OpenShopAt(game, "BestOfferTab");
    game.Tap("House/Buy");
    game.Skip(400);
    game.Wait(1);
    EXPECT_FALSE(game.Sees("ScrewsOffer"));
    game.Tap("SandboxStore/Confirm");
    game.Wait(2);
    EXPECT_EQ(game.Managers().City->UnseenStashedBuildings(), before + 1);
    ReconnectAndCompare(game);
}

TEST(OfferCardJourney, APremiumVehicleIsBoughtInItsShowcase) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Premium", Kind::VehiclePremium,
                   {{.Currencies = {SomeKeys}, .Vehicles = {EVehicleId::Concorde}, .Price = OfferForMoney}});
    }));
    const int keys = game.Balance(SomeKeys.Id);
    OpenShopAt(game, "BestOfferTab");
    game.Shot("offers-vehicle");
    game.Tap("ConcordeOffer/Buy");
    game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the showcase");
    game.Services().store->answerSeconds = 3;
    PayInStore(game, "ClaimReward");
    game.Press(Key::Escape);
    game.WaitFor(Tr("Shop.Payment.Pending"));
    game.WaitUntil([] { return !CInAppPurchases::IsPaying(); }, "the vehicle");
    game.Tap("ClaimReward");
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");
    game.WaitUntilInGame();
    EXPECT_FALSE(game.Sees("ConcordeOffer"));
    ReconnectAndCompare(game);
    EXPECT_TRUE(game.Managers().Vehicles->ContainsVehicle(EVehicleId::Concorde));
    EXPECT_EQ(game.Balance(SomeKeys.Id), keys + SomeKeys.Value);
}

TEST(OfferCardJourney, AVehicleIsNoLongerSoldOnceItIsWon) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Premium", Kind::VehiclePremium,
                   {{.Vehicles = {EVehicleId::Concorde}, .Price = OfferForMoney}});
        player.state.Promo.Ensure().City.Ensure().Promos = {
            {ECityPromotion::Generic, 0, std::numeric_limits<std::int64_t>::max(), "Premium"}};
        sandbox::CTurn turn(player, player.account.lastActionTime, {});
        sandbox::QueueVehicle(turn, EVehicleId::Concorde, ERegion::Region1);
    }));
    const auto hasBillboard = [&game] {
        return game.Managers().City->PromosManager->GetActiveCityPromo().PromoData.has_value();
    };
    EXPECT_TRUE(hasBillboard());
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    EXPECT_FALSE(hasBillboard());
    OpenShopAt(game, "BestOfferTab");
    EXPECT_FALSE(game.Sees("ConcordeOffer"));
    game.Restart();
    EXPECT_FALSE(game.Managers().Store->GetDynamicOffer("Premium"));
    EXPECT_TRUE(hasBillboard()) << "The next offer may have it";
}

TEST(OfferCardJourney, AnOrdinaryVehicleIsSoldForItsOwnRegionAlone) {
    const auto& models = CConfigStatic::Vehicles();
    const EVehicleId sold = models.GetVehicles(ERegion::Region1, ERarity::Legendary, false).front();
    Journey game(ShopWith([sold](sandbox::SPlayer& player) {
        std::erase_if(player.state.Vehicles.Vehicles, [sold](const auto& owned) { return owned.Id == sold; });
        SellOffers(player, "Vehicle", Kind::VehicleOne, {{.Vehicles = {sold}, .Price = OfferForMoney}});
    }));
    ASSERT_GT(game.Managers().Progress->HighestUnlockedRegion(), ERegion::Region1);
    OpenShopAt(game, "BestOfferTab");
    game.Tap("Vehicle/Buy");
    game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the showcase");
    game.Shot("offers-ordinary-vehicle");
    EXPECT_FALSE(game.Sees("Regions/Header"));
    EXPECT_TRUE(game.Sees(NameOf(ERegion::Region1)));

    PayInStore(game, "ClaimReward");
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.WaitUntilInGame();
    // Repairs are priced there.
    EXPECT_EQ(game.Managers().Vehicles->GetVehicle(sold)->Data->GetRegion(), ERegion::Region1);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().Vehicles->GetVehicle(sold)->Data->GetRegion(), ERegion::Region1);
}

TEST(OfferCardJourney, ABoughtCrateLeavesItsCardBeforeTheWheelTurns) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Pack", Kind::RegionPack1,
                   {{.Currencies = {SomeKeys}, .Rewards = {ERewardId::EpicVehicleBox}, .Price = OfferForMoney}});
        SellOffers(player, "Smart", Kind::SmartGuy,
                   {{.Currencies = {SomeKeys}, .Rewards = {ERewardId::EpicVehicleBox}, .Price = OfferForMoney}});
        SellOffers(player, "Screws", Kind::ExclusiveScrewsOffer,
                   {{.Currencies = {{ECurrency::RareScrew, 12}}, .Price = OfferForMoney}});
    }));
    OpenShopAt(game, "BestOfferTab");
    for (const std::string card : {"RegionPack", "SmartGuyOffer"}) {
        const float place = game.MiddleOf(card).x;
        PayInStore(game, card + "/Buy");
        game.Wait(0.6f);
        EXPECT_TRUE(game.Sees(card + "/Crate")) << "It swells and fades first";
        EXPECT_NEAR(game.MiddleOf(card).x, place, 1) << "The row closes only after that";
        EXPECT_NE(game.Mode(), EGameMode::CrateOpening);
        OpenBoughtCrate(game);
        game.Wait(1);
        EXPECT_FALSE(game.Sees(card));
    }
    PayInStore(game, "ScrewsOffer/Buy");
    game.Wait(1);
    EXPECT_TRUE(CardsInShop(game).empty());
    ReconnectAndCompare(game);
}

TEST(OfferCardJourney, ACrateComesForTheRegionsThatItsPreviewShows) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        const auto sell = [&](const std::string& name, Kind kind, ERegion region) {
            SellOffers(
                player, name, kind,
                {{.Rewards = {ERewardId::EpicVehicleBox}, .Price = OfferForMoney, .OverrideOfferRegion = region}});
        };
        sell("AnyRegion", Kind::Normal, ERegion::None);
        sell("OneRegion", Kind::Normal, ERegion::Region1);
        sell("Smart", Kind::SmartGuy, ERegion::None);
        player.state.Progress.LastCrateRegion = ERegion::Region1;
    }));
    const auto regionOnWheel = [&] {
        game.WaitFor("VehicleWheel/Reward");
        return std::pair(game.Get<CCrateOpeningManager>().CrateOpeningData()->Region, game.Sees("Regions/Header"));
    };
    for (const std::string card : {"AnyRegion", "OneRegion", "SmartGuyOffer"}) {
        SCOPED_TRACE(card);
        OpenShopAt(game, "BestOfferTab");
        game.Tap(card + "/Preview");
        const auto shown = regionOnWheel();
        game.Tap("LeaveCrates");
        game.WaitUntilInGame();

        OpenShopAt(game, "BestOfferTab");
        PayInStore(game, card + "/Buy");
        EXPECT_EQ(regionOnWheel(), shown);
        OpenBoughtCrate(game);
    }
    ReconnectAndCompare(game);
}

TEST(OfferCardJourney, APromotionLeadsToItsPass) {
    const std::pair<Kind, EGlobalMenuId> passes[] = {
        {Kind::SeasonPassPromotion, EGlobalMenuId::TransportPassBuyPremium},
        {Kind::LeaguePassPromotion, EGlobalMenuId::LeaguePassBuyPremium},
        {Kind::StandaloneMiniGamesPassPromotion, EGlobalMenuId::StandaloneMiniGamePassBuyPremium},
    };
    for (const auto& [promotion, menu] : passes) {
        JourneyOptions options = ShopWith([kind = promotion](sandbox::SPlayer& player) {
            SellOffers(player, "Pass", kind, {{.Currencies = {SomeKeys}}});
        });
        options.preset = ELikeABossPreset::PlayerLevel50;
        Journey game(options);
        CConfigDebug::Instance().SkipPopUpBuyMenus = false;
        OpenShopAt(game, "BestOfferTab");
        game.Tap(EnumName(promotion) + "/GoTo");
        game.Wait(3);
        game.Shot(Format("shop-promotion-{0}", promotion));
        EXPECT_TRUE(IsShown(game, menu)) << EnumName(promotion);
    }
}

TEST(OfferCardJourney, ANewDayBringsNewCardsToAnOpenShop) {
    Journey game(Shopper());
    OpenShopAt(game, "BestOfferTab");
    const Ref<GameObject> before = game.Find("StarterPack");
    const auto countdown = [&] { return game.Text("NewOffers/Text"); };
    const std::string first = countdown();
    game.Wait(2);
    EXPECT_NE(countdown(), first);
    PassTime(game, 24 * 3600);
    game.WaitUntil([&] { return !before; }, "the new day's data");
    game.WaitFor("StarterPack");
    EXPECT_EQ(countdown().substr(0, countdown().find('h')), first.substr(0, first.find('h')))
        << "The same hour, a day on";

    OpenShopAt(game, "DollarsAndCoinsTab");
    EXPECT_FALSE(game.Sees("NewOffers"));
}

TEST(OfferCardJourney, AfterANewDayTheOpenShopLooksAsIfJustOpened) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    OpenShopAt(game, "BestOfferTab");
    const Ref<GameObject> before = game.Find("StarterPack");
    PassTime(game, 3 * 24 * 3600);
    game.WaitUntil([&] { return !before; }, "the new day's data");
    game.Wait(3);
    const float place = game.MiddleOf("StarterPack").x;
    const std::string count = game.Text("BestOfferTab/Marker/Count");

    game.Tap("Shop/Close");
    OpenShopAt(game, "BestOfferTab");
    EXPECT_NEAR(game.MiddleOf("StarterPack").x, place, 2);
    EXPECT_EQ(game.Text("BestOfferTab/Marker/Count"), count);
}

TEST(OfferCardJourney, TheirTabOpensAtItsLevel) {
    Journey game(Shopper(ELikeABossPreset::PlayerLevel14));
    const auto setLevel = [&](int level) {
        Rearrange(game, [level](sandbox::SPlayer& player) {
            player.state.Progress.Level = player.state.Progress.LastSeenLevel = level;
        });
    };
    setLevel(5);
    OpenShopAt(game, "BestOfferTab");
    game.WaitFor(Tr("ShopMenu.TabLockedTooltip", 6));

    setLevel(6);
    OpenShopAt(game, "BestOfferTab");
    EXPECT_EQ(SelectedShopTab(game), EShopMenuTab::BestOffer);
}

} // namespace

} // namespace tramvik
