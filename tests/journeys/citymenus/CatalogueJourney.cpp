#include "city/builder/BuildingBuilder.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/land/LandForSaleField.h"
#include "city/land/LandForSaleManager.h"
#include "city/roads/RoadBuilder.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "engine/localisation/Tr.h"
#include "menus/buildings/BuildingsMenu.h"
#include "platform/base/Lists.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/scene/Collider.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataDailyBuildingsHandler.h"
#include "playerdata/city/PlayerDataOwnedLandForSaleManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"
#include "support/platform/DoubleTap.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

constexpr int CatalogueLevel = 19;

/// Without homes, so that there is room and every one that the level allows can be built.
JourneyOptions EmptyTown(int coins) {
    return {.preset = ELikeABossPreset::PlayerLevel19, .arrange = [coins](sandbox::SPlayer& player) {
                Give(player, SCurrency{ECurrency::SoftCurrency, coins});
                Give(player, SCurrency{ECurrency::HardCurrency, 5000});
                std::erase_if(player.state.City.Buildings, [](const auto& building) {
                    return CConfigStatic::CityBuildings().RequireBuilding(building.CityBuildingId).Type ==
                           ECityBuildingType::Economy;
                });
            }};
}

const CConfigStaticCityBuildingItem& FirstHome(bool locked) {
    return *std::ranges::find_if(CConfigStatic::CityBuildings().GetAllBuildings(), [&](const auto& building) {
        const int allowed = CConfigStatic::CityBuildingsLevel().GetBuildingCountOnLevel(building.Id, CatalogueLevel);
        return building.Type == ECityBuildingType::Economy && !building.IsPremium && building.Price.SoftCurrency > 0 &&
               (allowed == 0) == locked;
    });
}

/// Opens the catalogue with that home's card in sight, and returns the card's name.
std::string ShowCard(Journey& game, ECityBuildingId home) {
    game.Tap("BuildHud");
    game.Tap("EconomyTab");
    game.Get<CMenuManagerCity>().GetMenu<CBuildingsMenu>(ECityMenuId::Buildings)->PulseBuilding(home);
    game.Wait(3.5f);
    return Format("Economy/{0}", home);
}

void GiveForPlot(Journey& game, const CConfigStaticLandForSalePrice& price, int coins) {
    Rearrange(game, [&](sandbox::SPlayer& player) {
        Give(player, SCurrency{ECurrency::SoftCurrency, coins});
        for (const SMaterial& material : price.Materials) {
            Give(player, material);
        }
    });
}

TEST(CatalogueJourney, ABuildingIsChosenPlacedStashedAndPlacedAgain) {
    Journey game(EmptyTown(100000));
    const CConfigStaticCityBuildingItem& home = FirstHome(false);
    const std::string card = ShowCard(game, home.Id);
    game.Shot("catalogue");
    game.Tap(card + "/Buy");
    const auto place = [&] { return game.Get<CBuildingBuilder>().ActiveRequest().Building->GridPosition(); };
    const SInt2 freePlace = place();
    TapAgain(game);
    EXPECT_EQ(place(), freePlace) << "A double tap moves the house";
    game.Tap("Placement/Stash");
    EXPECT_TRUE(game.Sees(Tr("BuildBuildingMenu.StashError")));
    game.Tap("Placement/Rotate");
    game.Shot("placement");
    game.Tap("Placement/Accept");
    game.WaitFor("Placement/Hint");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), 100000 - home.Price.SoftCurrency);
    ASSERT_EQ(game.Managers().City->GetBuildingCount(home.Id), 1);

    game.Wait(1);
    const auto building = game.Managers().City->GetBuilding(home.Id);
    game.Get<CBuildingBuilder>().Edit(*game.Get<CCityBuildingManager>().GetBuilding(building->Uid()));
    game.Tap("Placement/Stash");
    game.Tap("Placement/Close");
    EXPECT_TRUE(building->IsInStash());

    game.Tap("BuildHud");
    game.Tap("InventoryTab");
    game.Wait(1);
    game.Shot("catalogue-inventory");
    game.Tap(Format("Inventory/{0}/Buy", home.Id));
    game.Tap("Placement/Accept");
    game.Wait(1);
    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_FALSE(building->IsInStash());
    EXPECT_FALSE(game.Get<CBuildingBuilder>().IsActive());
    ReconnectAndCompare(game);
}

TEST(CatalogueJourney, ALockedCardGivesItsLevelAndAnUnaffordableOneOffersTheExchange) {
    Journey game(EmptyTown(0));
    const ECityBuildingId locked = FirstHome(true).Id;
    game.Tap(ShowCard(game, locked));
    game.Shot("catalogue-locked");
    const int level = CConfigStatic::CityBuildingsLevel().GetNextLevelForBuilding(locked, CatalogueLevel);
    EXPECT_TRUE(game.Sees(Tr("ShopMenu.ItemLockedTooltip", level)));
    game.Tap("Buildings/Close");

    game.Tap(ShowCard(game, FirstHome(false).Id) + "/Buy");
    game.WaitFor("CurrencyExchange");
    EXPECT_FALSE(game.Get<CBuildingBuilder>().IsActive());
}

TEST(CatalogueJourney, ACardWithoutAButtonIsPointedAtWhereItSaysWhy) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Tap("BuildHud");
    game.Tap("BasicTab");
    game.Get<CMenuManagerCity>()
        .GetMenu<CBuildingsMenu>(ECityMenuId::Buildings)
        ->PulseBuilding(ECityBuildingId::Workshop);
    game.Wait(1);
    EXPECT_FALSE(game.CanTap("Basic/Workshop/Buy"));
    EXPECT_TRUE(ArrowPointsAt(game, "Basic/Workshop/MaxedOut"));
}

TEST(CatalogueJourney, ItReopensOnItsLastTab) {
    Journey game(EmptyTown(0));
    game.Tap("BuildHud");
    game.Tap("InventoryTab");
    game.Tap("Buildings/Close");
    game.Tap("BuildHud");
    game.WaitFor(Tr("BuildingsMenu.NoBuildings"));
}

TEST(CatalogueJourney, OnlyTheFirstBuildingIsFreeEvenWithoutItsLesson) {
    JourneyOptions options = EmptyTown(100000);
    options.tutorials = true;
    options.arrange = [arrange = options.arrange](sandbox::SPlayer& player) {
        arrange(player);
        player.state.Progress.TutorialStates.TutorialStateCityBuilding = ETutorialStateCityBuilding::RoadBuilded;
    };
    Journey game(std::move(options));
    SilenceTutorials(game);
    const CConfigStaticCityBuildingItem& home = FirstHome(false);
    for (const int price : {0, home.Price.SoftCurrency}) {
        const int coins = game.Balance(ECurrency::SoftCurrency);
        game.Tap(ShowCard(game, home.Id) + "/Buy");
        game.Tap("Placement/Accept");
        game.Wait(2);
        EXPECT_EQ(coins - game.Balance(ECurrency::SoftCurrency), price);
    }
    game.Tap("Placement/Close");
    ReconnectAndCompare(game);
}

TEST(CatalogueJourney, ADailyOfferIsRevealedPreviewedAndBought) {
    Journey game(EmptyTown(100000));
    const ECityBuildingId landmark =
        CConfigStatic::DailyBuildings().GetBuildings(ECityBuildingType::Economy, ELiveEvent::None).back()->BuildingId;
    Rearrange(game, [&](sandbox::SPlayer& player) {
        CDailyBuildingDto daily;
        daily.Guid = "landmark";
        daily.BuildingId = landmark;
        daily.RemainingCount = 1;
        player.state.DailyBuildings.DailyBuildings = {daily};
    });
    const auto offer = game.Managers().City->DailyBuildings->GetDailyBuilding("landmark");
    const int remaining = offer->RemainingCount;
    const std::string card = Format("Offers/{0}", offer->Id);

    game.Tap("BuildHud");
    game.Tap("EconomyTab");
    game.Wait(1);
    game.Shot("catalogue-hidden-offer");
    game.Tap(card + "/Cover");
    game.Settle();
    game.Wait(2);
    game.Shot("catalogue-offer");
    EXPECT_TRUE(offer->Revealed);

    game.Tap(card + "/Preview");
    game.WaitFor("BuildingLive/Back");
    game.Wait(1);
    game.Shot("building-live");
    game.Tap("BuildingLive/Back");
    game.Tap(card + "/Buy");
    game.Tap("Placement/Accept");
    game.Tap("Placement/Close");
    game.Settle();
    EXPECT_EQ(offer->RemainingCount, remaining - 1);
    EXPECT_EQ(game.Managers().City->GetBuildingCount(offer->Id), 1);
    ReconnectAndCompare(game);
}

TEST(CatalogueJourney, ABoughtOfferStaysSoldOutThoughTheAnswerToItsRevealIsLate) {
    Journey game(EmptyTown(100000));
    const ECityBuildingId landmark =
        CConfigStatic::DailyBuildings().GetBuildings(ECityBuildingType::Economy, ELiveEvent::None).back()->BuildingId;
    Rearrange(game, [&](sandbox::SPlayer& player) {
        player.state.DailyBuildings.DailyBuildings = {{"landmark", landmark, 1}};
    });
    const auto offer = game.Managers().City->DailyBuildings->GetDailyBuilding("landmark");
    const std::string card = Format("Offers/{0}", landmark);

    game.Tap("BuildHud");
    game.Tap("EconomyTab");
    game.ServerPace().answerSeconds = 12;
    game.Tap(card + "/Cover");
    game.Tap(card + "/Buy");
    game.Tap("Placement/Accept");
    for (int second = 0; second < 24; ++second) {
        EXPECT_EQ(offer->RemainingCount, 0);
        game.Wait(1);
    }
    game.ServerPace().answerSeconds = 0;
    game.Tap("Placement/Close");
    ReconnectAndCompare(game);
}

TEST(CatalogueJourney, AnEventsBuildingIsNeverCoveredAndSellsOut) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                  .event = ELiveEvent::Halloween,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::HardCurrency, 5000}); }});
    const ECityBuildingId building =
        CConfigStatic::DailyBuildings().GetBuildings(ECityBuildingType::Economy, ELiveEvent::Halloween)[0]->BuildingId;
    Rearrange(game, [&](sandbox::SPlayer& player) {
        player.state.DailyBuildings.DailyBuildings = {{"haunted", building, 1}};
    });
    const std::string card = Format("Offers/{0}", building);

    game.Tap("BuildHud");
    game.Tap("EconomyTab");
    game.Shot("catalogue-event-offer");
    const int price = std::stoi(game.Text(card + "/Buy/Price"));
    game.Tap(card + "/Buy");
    game.Tap("Placement/Accept");
    game.Tap("Placement/Close");
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 5000 - price);

    game.Tap("BuildHud");
    game.WaitFor(card + "/SoldOut");
    game.Shot("catalogue-sold-out");
    EXPECT_FALSE(game.Sees(card + "/EndsIn"));
    game.Tap(card + "/Preview");
    game.Wait(1);
    EXPECT_EQ(game.Mode(), EGameMode::City);
    ReconnectAndCompare(game);
}

TEST(CatalogueJourney, AnEventsBuildingStaysAsLongAsItsCardSays) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .event = ELiveEvent::Halloween});
    const auto openEconomy = [&game] {
        game.Tap("BuildHud");
        game.Tap("EconomyTab");
        game.Wait(1);
    };
    openEconomy();
    const auto isHome = [](const CPlayerDataCityDailyBuilding& offer) {
        return CConfigStatic::CityBuildings().RequireBuilding(offer.Id).Type == ECityBuildingType::Economy;
    };
    const std::string card =
        Format("Offers/{0}", FindItem(game.Managers().City->DailyBuildings->GetDailyBuildingOffers(), isHome)->Id);

    PassTime(game, 86400);
    game.Settle();
    game.Shot("catalogue-event-second-day");
    EXPECT_TRUE(game.CanTap(card + "/Buy"));
    game.Restart();
    openEconomy();
    EXPECT_TRUE(game.CanTap(card + "/Buy"));
}

TEST(CatalogueJourney, LandmarksAreOnOfferOnTheDayAfterAnEventThoughTheGameStaysOpen) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .event = ELiveEvent::Halloween});
    game.Tap("BuildHud");
    game.Tap("EconomyTab");
    PassTimeUntil(game, game.Managers().LiveEvents->EventEndTime());
    game.Settle();
    game.Wait(1);
    game.Shot("catalogue-after-event");
    EXPECT_TRUE(game.CanTap("Offers/Cover"));
}

TEST(CatalogueJourney, EveryCardCanBeScrolledToAndANewDayChangesTheOffersInPlace) {
    Journey game(ELikeABossPreset::PlayerLevel75);
    game.Tap("BuildHud");
    for (const std::string page : {"Basic", "Support", "Economy"}) {
        game.Tap(page + "Tab");
        game.Wait(2.5f);
        game.Shot("catalogue-" + page);
        ScrollRect& list = game.Find("Pages/" + page).Get<ScrollRect>();
        for (float position = 1; position > 0; position -= 0.125f) {
            list.SetNormalizedPosition(AxisX, position);
            game.Wait(0.1f);
            game.CheckScreen();
        }
        list.SetNormalizedPosition(AxisX, 0);
    }

    PassTime(game, 86400);
    game.Settle();
    const auto offers = game.Managers().City->DailyBuildings->GetDailyBuildingOffers();
    ASSERT_FALSE(offers.empty());
    EXPECT_TRUE(game.Sees(Format("Offers/{0}/Buy", offers.front()->Id)));
    ReconnectAndCompare(game);
}

TEST(CatalogueJourney, BeforeTheFirstRoadNothingIsForSaleAndAfterItAHomeIsFree) {
    const auto beginner = [](ETutorialStateCityBuilding state) {
        JourneyOptions options = EmptyTown(0);
        options.tutorials = true;
        options.arrange = [state, emptyTown = options.arrange](sandbox::SPlayer& player) {
            emptyTown(player);
            player.state.Progress.TutorialStates.TutorialStateCityBuilding = state;
        };
        return options;
    };
    {
        Journey game(beginner(ETutorialStateCityBuilding::Started));
        SilenceTutorials(game);
        game.Get<CMenuManagerCity>().OpenBuildingsMenu(EBuildingsMenuTab::Support);
        game.Wait(1);
        game.Shot("catalogue-before-road");
        game.Press(Key::Escape);
        EXPECT_TRUE(game.Sees("Pages/Basic"));
        EXPECT_FALSE(game.Sees("Basic/Buy"));
    }
    Journey game(beginner(ETutorialStateCityBuilding::RoadBuilded));
    SilenceTutorials(game);
    game.Tap("BuildHud");
    game.WaitFor(Tr("Generic.Free"));
    game.Wait(3);
    game.Tap(Format("Economy/{0}/Buy", FirstHome(false).Id));
    game.Tap("Placement/Accept");
    EXPECT_FALSE(game.Get<CBuildingBuilder>().IsActive());
    ReconnectAndCompare(game);
}

TEST(CatalogueJourney, TheRoadMenuLeadsBackToTheCatalogueHoweverItIsLeft) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const CRoadBuilder& builder = game.Get<CRoadBuilder>();
    game.Tap("BuildHud");
    game.Tap("Buildings/Roads");
    game.Tap("RoadMenu/Destroying");
    EXPECT_EQ(builder.State(), ERoadBuilderState::Destroying);
    game.Shot("roads");
    game.Press(Key::Escape);

    game.Tap("Buildings/Roads");
    game.Tap("RoadMenu/Undo");
    EXPECT_EQ(builder.State(), ERoadBuilderState::Building);
    game.Tap("RoadMenu/Accept");
    game.Tap("Buildings/Close");
    EXPECT_FALSE(builder.IsActive());
}

TEST(CatalogueJourney, ADoubleTapOnAPlotsSignDoesNotConfirmThePurchase) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const int owned = game.Managers().LandForSale->LandsCount();
    const CConfigStaticLandForSalePrice& price = *CConfigStatic::LandForSale().GetPrice(owned);
    GiveForPlot(game, price, price.SoftCurrency);
    CLandForSaleField& plot = *game.Get<CLandForSaleManager>().GetFirstFieldForSale();
    plot.OnPointerClick();
    game.WaitFor("BuyLand/Confirm");
    game.Wait(1);
    const Vec2 confirm = game.MiddleOf("BuyLand/Confirm");
    game.Tap("BuyLand/Close");
    game.Wait(1);

    const Vec3 sign = plot.Object().Find<Collider>()->WorldBounds().center;
    BringTo(game, sign, confirm);
    game.Tap(confirm);
    TapAgain(game, 0.35f);
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("BuyLand/Confirm"));
    EXPECT_EQ(game.Managers().LandForSale->LandsCount(), owned);
    game.Tap("BuyLand/Confirm");
    EXPECT_EQ(game.Managers().LandForSale->LandsCount(), owned + 1);
}

TEST(CatalogueJourney, APlotIsBoughtOnlyWithAllThatItCosts) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const int owned = game.Managers().LandForSale->LandsCount();
    const CConfigStaticLandForSalePrice& price = *CConfigStatic::LandForSale().GetPrice(owned);
    const auto tryToBuyWith = [&](int coins) {
        GiveForPlot(game, price, coins);
        game.Get<CLandForSaleManager>().GetFirstFieldForSale()->OnPointerClick();
        game.Tap("BuyLand/Confirm");
    };

    tryToBuyWith(price.SoftCurrency - 1);
    game.Shot("buy-land");
    EXPECT_EQ(game.Managers().LandForSale->LandsCount(), owned);
    game.Tap("BuyLand/Close");

    tryToBuyWith(price.SoftCurrency);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().LandForSale->LandsCount(), owned + 1);
    EXPECT_EQ(game.Stock(price.Materials[0].Id), 0);
}

} // namespace
} // namespace tramvik
