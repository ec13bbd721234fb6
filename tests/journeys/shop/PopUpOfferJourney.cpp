#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "core/assets/ConfigDebug.h"
#include "core/assets/PersistentSpriteCache.h"
#include "core/modes/GameMode.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGame.h"
#include "engine/localisation/Tr.h"
#include "journeys/contracts/ContractSteps.h"
#include "journeys/shop/OfferShop.h"
#include "journeys/tutorial/Newcomer.h"
#include "platform/base/DeviceClock.h"
#include "platform/render/Sprite.h"
#include "platform/render/Texture.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheelManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/QuickOfferTrigger.h"
#include "protocol/ids/TutorialStateMining.h"
#include "sandbox/web/WebHost.h"
#include "support/app/Steps.h"
#include "support/platform/ScreenReader.h"
#include "ui/hud/tray/DynamicPopUpOfferTrayIcon.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

using PopUpKind = EDynamicOfferType;

constexpr int Day = 86'400;

void PopUp(sandbox::SPlayer& player, const std::string& name, PopUpKind kind,
           std::vector<CPlayerDataDynamicOfferDto> offers) {
    CPlayerDataDynamicOffersSetDto& offerSet = SellOffers(player, name, kind, std::move(offers));
    offerSet.Placement = EDynamicOfferPlacement::PopupOffer;
    offerSet.TrayIcon = EDynamicOfferTrayIcon::Normal;
    for (CPlayerDataDynamicOfferDto& offer : offerSet.Offers) {
        offer.PopUpInterval = Day;
    }
}

void PopUpKeys(sandbox::SPlayer& player, const std::string& name) {
    PopUp(player, name, PopUpKind::Normal, {{.Currencies = {SomeKeys}, .Price = OfferForCash}});
}

/// In which offers open by themselves.
JourneyOptions LivelyShopWith(const std::function<void(sandbox::SPlayer&)>& sell) {
    JourneyOptions options = ShopWith(sell);
    options.popups = true;
    return options;
}

/// Empty when the tray does not have it.
std::string IconOf(Journey& game, const std::string& offer) {
    for (int i = 1; game.Sees(Format("OfferTrayIcon#{0}", i)); ++i) {
        std::string icon = Format("OfferTrayIcon#{0}", i);
        if (game.Find(icon).Get<CDynamicPopUpOfferTrayIcon>().Guid() == offer) {
            return icon;
        }
    }
    return {};
}

void OpenPopUp(Journey& game, const std::string& offer) {
    game.Tap(IconOf(game, offer));
    game.Wait(1);
}

TEST(PopUpOffers, TheStarterPackComesWithLevelSixAndOnceADay) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel3, .popups = true, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Progress.Level = 6;
                      player.state.Progress.LastSeenLevel = 5;
                  }});
    constexpr auto Pack = "StarterPackMenu/Panel";
    game.Tap("NewLevel/Claim");
    game.WaitFor(Pack);
    game.Wait(1);
    game.Shot("popup-starter-pack");

    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_FALSE(game.Sees(Pack));
    game.Tap("OfferTrayIcon");
    game.WaitFor(Pack);
    game.Wait(1);
    game.Tap("StarterPackMenu/Close");
    game.Wait(1);

    game.Restart();
    game.WaitUntilInGame();
    game.Wait(4);
    EXPECT_FALSE(game.Sees(Pack));
    PassTime(game, Day);
    game.WaitFor(Pack);
    game.Wait(1);

    const int cash = game.Balance(ECurrency::HardCurrency);
    CancelInStore(game, "StarterPackMenu/Buy");
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash);
    PayInStore(game, "StarterPackMenu/Buy");
    game.Shot("popup-starter-pack-bought");
    OpenBoughtCrate(game);
    game.Wait(1);
    EXPECT_FALSE(game.Sees(Pack));
    EXPECT_FALSE(game.Sees("OfferTrayIcon"));
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash + 150);
    for (const EDispatcher hired : {EDispatcher::Caroline, EDispatcher::Maurice, EDispatcher::Oliver}) {
        EXPECT_TRUE(game.Managers().Dispatchers->OwnsDispatcher(hired));
    }
}

TEST(PopUpOffers, OneOpensAtAStartAndTheOthersWaitInTheTray) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .date = {2026, 12, 27, 12}, .popups = true});
    const auto closeAll = [&] {
        const int before = CloseOffers(game);
        if (game.Sees("Weekend/Close")) {
            game.Tap("Weekend/Close");
        }
        game.Wait(5);
        return before + CloseOffers(game);
    };
    EXPECT_EQ(closeAll(), 1);
    EXPECT_TRUE(game.Sees("OfferTrayIcon#3"));
    game.Shot("popup-tray");
    game.Restart();
    game.WaitUntilInGame();
    EXPECT_EQ(closeAll(), 0);
}

TEST(PopUpOffers, OneOpensAgainOnceAClockThatWasAheadIsRight) {
    Journey game(ShopWith([](sandbox::SPlayer& player) { PopUpKeys(player, "First"); }));
    OpenPopUp(game, "First");
    EXPECT_FALSE(game.Managers().Store->IsPopUpDue("First"));
    DeviceClock::Freeze(DeviceClock::UtcNow() - TimeSpan::FromDays(60));
    game.Restart();
    EXPECT_TRUE(game.Managers().Store->IsPopUpDue("First"));
}

TEST(PopUpOffers, OneWithAPictureWaitsForIt) {
    const std::string url = "http://pictures/sale:v2.png";
    Journey game(ShopWith([](sandbox::SPlayer& player) { PopUpKeys(player, "First"); }));
    const CPlayerDataStoreManager& store = *game.Managers().Store;
    store.GetDynamicOfferSet("First")->First().ImageUrl = url;
    EXPECT_FALSE(store.DynamicPopUpHasBackgroundImageReady("First"));
    const SpritePtr picture = Sprite::Create(Texture::Create(Bitmap(2, 2, Color32(255, 0, 0))));
    picture->name = CPersistentSpriteCache::SpriteNameOf(url);
    CBaseGame::Instance().PersistentSpriteCache->Save(picture);
    EXPECT_TRUE(store.DynamicPopUpHasBackgroundImageReady("First"));
}

TEST(PopUpOffers, TheTrayShowsThoseOfANewDayAtOnce) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    const auto icons = [&] {
        int count = 0;
        while (game.Sees(Format("OfferTrayIcon#{0}", count + 1))) {
            ++count;
        }
        return count;
    };
    PassTimeUntil(game, CServerHits::Current().ServerTime->DayRefreshTime);
    const int atMidnight = icons();
    game.Enter(EGameMode::World);
    game.Enter(EGameMode::City);
    EXPECT_GT(atMidnight, 1);
    EXPECT_EQ(atMidnight, icons());
}

TEST(PopUpOffers, OneThatFindsTheTrayFullTakesThePlaceOfTheUsedUpWheel) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        for (const char* offer : {"First", "Second", "Third"}) {
            PopUpKeys(player, offer);
        }
        Give(player, {ECurrency::SkipItToken, 1});
    }));
    const CPlayerDataLuckyWheelManager& wheel = *game.Managers().LuckyWheel;
    Rearrange(game, [lastSpin = wheel.MaxDailySpins() - 1](sandbox::SPlayer& player) {
        player.state.LuckyWheel.ExecutedSpins = lastSpin;
    });
    const auto contract = game.Managers().Contracts->GetContractsByType(EContractType::Casual).front();
    game.Managers().Store->RequestQuickOffer(EQuickOfferTrigger::CantCompleteContractByLegendary, contract->Id());
    game.Settle();
    EXPECT_TRUE(game.Sees("OfferTrayIcon#3"));
    EXPECT_FALSE(game.Sees("OfferTrayIcon#4"));

    game.Tap("LuckyWheelTrayIcon");
    game.Tap("Spin/Paid");
    game.WaitUntil([&] { return game.Managers().LuckyWheel->AllDailySpinsExecuted(); }, "the last spin");
    game.Tap("LuckyWheel/Close");
    game.Wait(1);
    EXPECT_TRUE(game.Sees("OfferTrayIcon#4"));
}

TEST(PopUpOffers, OneThatAnswersThePlayerDoesNotWait) {
    Journey game(LivelyShopWith([](sandbox::SPlayer& player) { PopUpKeys(player, "First"); }));
    EXPECT_EQ(CloseOffers(game), 1);
    const auto contract = game.Managers().Contracts->GetContractsByType(EContractType::Casual).front();
    game.Managers().Store->RequestQuickOffer(EQuickOfferTrigger::CantCompleteContractByLegendary, contract->Id());
    game.Settle();
    EXPECT_EQ(CloseOffers(game), 1);
}

TEST(PopUpOffers, ABuildingAndAVehicleArePreviewedAndBought) {
    Journey game(ShopWith([&](sandbox::SPlayer& player) {
        PopUp(player, "House", PopUpKind::Normal,
              {{.Currencies = {SomeKeys},
                .Buildings = {ECityBuildingId::SpookCentral},
                .Price = OfferForCash,
                .CustomLocalizedSubtitle = "Nobody lives there, they say"}});
        PopUp(player, "Wings", PopUpKind::Normal,
              {{.Currencies = {SomeKeys}, .Vehicles = {EVehicleId::Seaker}, .Price = OfferForMoney}});
    }));
    const int keys = game.Balance(SomeKeys.Id);
    const int stashed = game.Managers().City->UnseenStashedBuildings();
    OpenPopUp(game, "House");
    game.Shot("popup-building");
    EXPECT_FALSE(screen_reader::BoxOf(game.Find("PopUpOffer/Reward#1/Arrow"))
                     .Overlaps(screen_reader::BoxOf(game.Find("PopUpOffer/Subtitle"))));
    game.Tap("PopUpOffer/Reward#1/Preview");
    game.WaitUntilInGame(EGameMode::BuildingLive);
    game.Press(Key::Escape);
    game.WaitUntil([&] { return game.Mode() != EGameMode::BuildingLive; }, "the way back");
    game.WaitUntilInGame();
    game.Wait(1);
    game.Tap("PopUpOffer/Buy");
    game.Settle();
    game.Wait(1);
    EXPECT_FALSE(game.Sees("PopUpOffer/Panel"));
    EXPECT_EQ(IconOf(game, "House"), "");

    OpenPopUp(game, "Wings");
    game.Shot("popup-vehicle");
    game.Tap("PopUpOffer/Buy");
    game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the showcase");
    PayInStore(game, "ClaimReward");
    game.Tap("ClaimReward");
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");
    game.WaitUntilInGame();
    game.Wait(1);
    EXPECT_FALSE(game.Sees("PopUpOffer/Panel"));
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().City->UnseenStashedBuildings(), stashed + 1);
    EXPECT_TRUE(game.Managers().Vehicles->ContainsVehicle(EVehicleId::Seaker));
    EXPECT_EQ(game.Balance(SomeKeys.Id), keys + 2 * SomeKeys.Value);
}

TEST(PopUpOffers, AnAnnualEditionAlsoSaysHowManyAreLeft) {
    JourneyOptions options = ShopWith([](sandbox::SPlayer& player) {
        PopUp(player, "House", PopUpKind::Normal,
              {{.Currencies = {SomeKeys},
                .Buildings = {ECityBuildingId::SpookCentral},
                .Price = OfferForCash,
                .MaxBuysCount = 3}});
    });
    options.beforeStart = [](CGameHost& host) { host.Sandbox().Web().SetRemoteValue("abtest_popupoffer_visual", "1"); };
    Journey game(options);

    OpenPopUp(game, "House");

    game.Shot("popup-annual");
    EXPECT_TRUE(game.Sees(Tr("ShopMenu.SpecialOffers.AnnualEdition")));
    EXPECT_TRUE(game.Sees(Tr("Generic.AvailableCount", 3)));
}

TEST(PopUpOffers, ASetOfThreeIsBoughtOutOneByOne) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        PopUp(player, "Three", PopUpKind::Normal,
              {{.Currencies = {SomeKeys}, .Price = OfferForCash},
               {.Currencies = {SomeKeys}, .Rewards = {ERewardId::EpicVehicleBox}, .Price = OfferForMoney},
               {.Currencies = {SomeKeys}}});
        PopUp(player, "Two", PopUpKind::Normal,
              {{.Currencies = {SomeKeys}, .Price = OfferForCash}, {.Materials = {{EMaterialId::Coal, 5}}}});
        PopUp(player, "Dear", PopUpKind::Normal,
              {{.Currencies = {SomeKeys}, .Price = {.InGameCurrencyPrice = {ECurrency::HardCurrency, 100'000}}}});
    }));
    const int keys = game.Balance(SomeKeys.Id);
    const int cash = game.Balance(ECurrency::HardCurrency);
    OpenPopUp(game, "Three");
    game.Shot("popup-three");
    const Vec2 first = game.MiddleOf("PopUpOffer/Offer#1/Buy");
    game.Tap(first);
    game.Settle();
    game.Tap(first);
    game.Settle();
    PayInStore(game, "PopUpOffer/Offer#2/Buy");
    game.Shot("popup-three-bought");
    OpenBoughtCrate(game);
    game.Wait(1);
    EXPECT_FALSE(game.Sees("PopUpOffer/Panel")) << "It closes once the crate has left it";
    OpenPopUp(game, "Three");
    EXPECT_FALSE(game.CanTap("PopUpOffer/Offer#2/Preview")) << "its crate lies below the mark";
    game.Tap("PopUpOffer/Offer#3/Buy");
    game.Settle();
    game.Wait(1);
    game.Shot("popup-three-sold-out");
    EXPECT_TRUE(game.Sees("PopUpOffer/Offer#3/Bought"));
    game.Tap("PopUpOffer/Close");
    game.Wait(1);

    OpenPopUp(game, "Two");
    game.Shot("popup-two");
    EXPECT_FALSE(game.Sees("PopUpOffer/Offer#3"));
    game.Press(Key::Escape);
    game.Wait(1);
    OpenPopUp(game, "Dear");
    game.Tap("PopUpOffer/Buy");
    game.Wait(1);
    game.Shot("popup-too-dear");
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(SomeKeys.Id), keys + 3 * SomeKeys.Value);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash - 90);
}

TEST(PopUpOffers, AJourneyIsWalkedThereAndTheNextShowsItsOwnSteps) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        PopUp(player, "Path", PopUpKind::TreasureJourney,
              {{.Currencies = {SomeKeys}},
               {.Currencies = {SomeKeys}, .Price = OfferForMoney},
               {.Rewards = {ERewardId::EpicVehicleBox}}});
        PopUp(player, "Trail", PopUpKind::TreasureJourney,
              {{.Materials = {{EMaterialId::Coal, 3}}},
               {.Currencies = {SomeKeys}},
               {.Currencies = {SomeKeys}, .Price = OfferForMoney},
               {.Currencies = {SomeKeys}},
               {.Currencies = {SomeKeys}},
               {.Currencies = {SomeKeys}},
               {.Currencies = {SomeKeys}},
               {.Currencies = {SomeKeys}},
               {.Rewards = {ERewardId::EpicVehicleBox}}});
        PopUp(player, "Gifts", PopUpKind::InfinityOffer,
              {{.Currencies = {SomeKeys}}, {.Currencies = {SomeKeys}}, {.Currencies = {SomeKeys}}});
    }));
    const int keys = game.Balance(SomeKeys.Id);
    OpenPopUp(game, "Path");
    game.Shot("popup-journey");
    game.Tap("StandaloneOffer/Step#1/Claim");
    game.Settle();
    PayInStore(game, "StandaloneOffer/Step#2/Claim");
    game.Tap("StandaloneOffer/Step#3/Claim");
    game.Wait(0.3f);
    game.Shot("popup-journey-crate");
    OpenBoughtCrate(game);
    game.Wait(1);
    EXPECT_FALSE(game.Sees("StandaloneOffer/Panel"));
    EXPECT_EQ(game.Balance(SomeKeys.Id), keys + 2 * SomeKeys.Value);

    OpenPopUp(game, "Trail");
    game.Shot("popup-journey-next");
    EXPECT_TRUE(game.Sees("StandaloneOffer/Step#9"));
    game.Resize({960, 720});
    game.Shot("popup-journey-narrow");
    EXPECT_TRUE(game.CanTap("StandaloneOffer/Step#1/Claim"));
    game.Resize({1280, 720});
    game.Tap("StandaloneOffer/Close");
    game.Wait(1);
    OpenPopUp(game, "Gifts");
    game.Shot("popup-infinity");
    game.Tap("StandaloneOffer/Step#1/Claim");
    game.Settle();
    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_FALSE(game.Sees("StandaloneOffer/Panel"));
    ReconnectAndCompare(game);
}

TEST(PopUpOffers, AChoiceAndAPairPopUpToo) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        PopUp(player, "Pair", PopUpKind::OnePlusOne,
              {{.Currencies = {SomeKeys}, .Price = OfferForCash}, {.Currencies = {SomeKeys}}});
        PopUp(player, "Pick", PopUpKind::PickOneOffer,
              {{.Currencies = {SomeKeys}, .Price = OfferForMoney},
               {.Materials = {{EMaterialId::Coal, 5}}, .Price = OfferForMoney},
               {.Currencies = {{ECurrency::RareScrew, 12}}, .Price = OfferForMoney}});
        PopUp(player, "Goods", PopUpKind::Normal,
              {{.Currencies = {SomeKeys, {ECurrency::RareScrew, 12}, {ECurrency::SoftCurrency, 100}},
                .Materials = {{EMaterialId::Coal, 5}},
                .Price = {.PriceId = EInAppPrice::Usd5, .FakePriceId = EInAppPrice::Usd10},
                .FrontendBonusValue = 3}});
    }));
    OpenPopUp(game, "Pair");
    game.Shot("popup-one-plus-one");
    game.Tap("StandaloneOffer/Offer#1/Buy");
    game.Settle();
    game.Wait(1.5f);
    game.Tap("StandaloneOffer/Offer#2/Buy");
    game.Settle();
    game.Wait(1.5f);
    EXPECT_FALSE(game.Sees("StandaloneOffer/Panel"));
    OpenPopUp(game, "Pick");
    game.Shot("popup-pick-one");
    PayInStore(game, "StandaloneOffer/Offer#2/Buy");
    game.Wait(1.5f);
    EXPECT_FALSE(game.Sees("StandaloneOffer/Panel"));
    OpenPopUp(game, "Goods");
    game.Shot("popup-goods");
    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_FALSE(game.Sees("PopUpOffer/Panel"));
    ReconnectAndCompare(game);
}

TEST(PopUpOffers, WhatIsPaidForAsItsTimeRunsOutStillArrives) {
    constexpr std::int64_t Noon = 1'772'625'600;
    Journey game(LivelyShopWith([](sandbox::SPlayer& player) {
        PopUp(player, "Brief", PopUpKind::Normal,
              {{.Currencies = {SomeKeys}, .Rewards = {ERewardId::EpicVehicleBox}, .Price = OfferForMoney}});
        PopUp(player, "Next", PopUpKind::Normal, {{.Materials = {{EMaterialId::Coal, 5}}, .Price = OfferForMoney}});
        player.state.DynamicOffers.OffersSets.front().Offers.front().ExpirationTime = Noon + 600;
    }));
    const int keys = game.Balance(SomeKeys.Id);
    game.WaitFor("PopUpOffer/Panel");
    game.Tap("PopUpOffer/Buy");
    game.Skip(2 * 3600);
    game.Wait(6);
    EXPECT_FALSE(game.Sees("PopUpOffer/Panel")) << "The next one waits for the store";
    game.Tap("SandboxStore/Confirm");
    OpenBoughtCrate(game);
    game.WaitFor("PopUpOffer/Panel");
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(SomeKeys.Id), keys + SomeKeys.Value);
}

TEST(PopUpOffers, AVideoMayOutlastItsOfferButNotByHours) {
    constexpr std::int64_t Noon = 1'772'625'600;
    for (const int secondsAway : {120, 7200}) {
        Journey game(ShopWith([](sandbox::SPlayer& player) {
            PopUp(player, "Path", PopUpKind::TreasureJourney,
                  {{.Currencies = {SomeKeys}, .Price = {.IsObtainableByWatchingAd = true}},
                   {.Currencies = {SomeKeys}, .Price = OfferForMoney}});
            for (CPlayerDataDynamicOfferDto& step : player.state.DynamicOffers.OffersSets.front().Offers) {
                step.ExpirationTime = Noon + 60;
            }
        }));
        const int keys = game.Balance(SomeKeys.Id);
        OpenPopUp(game, "Path");
        game.Tap("StandaloneOffer/Step#1/Claim");
        game.WaitFor("SandboxAd");
        game.Skip(secondsAway);
        game.WaitUntil([&] { return !game.Sees("SandboxAd"); }, "the end of the video");
        game.Settle();
        game.Wait(1);
        EXPECT_FALSE(game.Sees("StandaloneOffer/Panel"));
        EXPECT_EQ(game.Balance(SomeKeys.Id), keys + (secondsAway < 600 ? SomeKeys.Value : 0));
    }
}

TEST(PopUpOffers, NothingOpensByItselfDuringATutorial) {
    JourneyOptions options = ShopWith([](sandbox::SPlayer& player) {
        PopUpKeys(player, "House");
        player.state.Progress.TutorialStates.TutorialStateTransportPass = ETutorialStateTransportPass::None;
    });
    options.popups = options.tutorials = true;
    Journey game(options);
    Newcomer player(game);
    player.ownWill = [] {};
    bool wasInterrupted = false;
    player.PlayUntil({"the end of the lesson", [&] {
                          wasInterrupted = wasInterrupted || (player.IsGuided() && game.Sees("PopUpOffer/Panel"));
                          return game.Managers().Progress->TutorialStateStateTransportPass() ==
                                     ETutorialStateTransportPass::Done &&
                                 !player.IsGuided();
                      }});
    EXPECT_FALSE(wasInterrupted);
    // It ends in two menus.
    for (int i = 0; i < 2; ++i) {
        EXPECT_FALSE(game.Sees("PopUpOffer/Panel"));
        game.Press(Key::Escape);
        game.Wait(1);
    }
    game.WaitFor("PopUpOffer/Panel");
}

TEST(PopUpOffers, ALessonThatWasLeftHoldsNoneBack) {
    JourneyOptions options = ShopWith([](sandbox::SPlayer& player) {
        PopUpKeys(player, "House");
        player.state.Progress.TutorialStates.TutorialStateMining = ETutorialStateMining::ClaimPickaxes;
    });
    options.preset = ELikeABossPreset::PlayerLevel50;
    options.event = ELiveEvent::BigRigs;
    options.tutorials = true;
    Journey game(options);
    game.Tap("LiveEventHud");
    game.Wait(3);
    EXPECT_TRUE(game.Managers().Progress->IsInTutorial());
    game.Restart();
    game.WaitUntilInGame();
    game.Wait(1);
    OpenPopUp(game, "House");
    EXPECT_TRUE(game.Sees("PopUpOffer/Panel"));
}

TEST(PopUpOffers, WhoeverIsBusyIsNotInterrupted) {
    constexpr int Hour = 3600;
    Journey game(LivelyShopWith([](sandbox::SPlayer& player) {
        PopUpKeys(player, "Keys");
        player.state.DynamicOffers.OffersSets.front().Offers.front().PopUpInterval = Hour;
    }));
    const std::vector<std::vector<std::string>> occupations{
        {"ShopHud"}, {"WarehouseHud"}, {"BuildHud", "Buildings/Roads"}};
    for (const std::vector<std::string>& taps : occupations) {
        game.WaitFor("PopUpOffer/Panel");
        game.Wait(1);
        game.Press(Key::Escape);
        game.Wait(1);
        for (const std::string& button : taps) {
            game.Tap(button);
        }
        game.Wait(1);
        game.Skip(Hour + 10);
        game.Wait(6);
        EXPECT_FALSE(game.Sees("PopUpOffer/Panel")) << taps.back();
        game.Press(Key::Escape);
    }
}

TEST(PopUpOffers, ThePreviewOfOneIsNotCoveredByTheNext) {
    const auto landmarks = CConfigStatic::DailyBuildings().GetBuildings(ECityBuildingType::Economy, ELiveEvent::None);
    Journey game(LivelyShopWith([&](sandbox::SPlayer& player) {
        PopUp(player, "House", PopUpKind::Normal,
              {{.Buildings = {landmarks.back()->BuildingId}, .Price = OfferForCash}});
        PopUpKeys(player, "Keys");
    }));
    game.WaitFor("PopUpOffer/Reward#1/Preview");
    game.Tap("PopUpOffer/Reward#1/Preview");
    game.WaitUntilInGame(EGameMode::BuildingLive);
    game.Wait(8);
    EXPECT_FALSE(game.Sees("PopUpOffer/Panel"));
    game.Press(Key::Escape);
    game.WaitUntil([&] { return game.Mode() != EGameMode::BuildingLive; }, "the way back");
    game.WaitUntilInGame();
    game.Wait(1);
    EXPECT_TRUE(game.Sees("PopUpOffer/Reward#1/Preview")) << "The house is still on offer";
}

TEST(PopUpOffers, PromotionsLeadToWhatTheyPromote) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        PopUp(player, "Tasks", PopUpKind::OfferwallPromotion, {{.Currencies = {SomeKeys}, .FrontendBonusValue = 2}});
        PopUp(player, "Pass", PopUpKind::SeasonPassPromotion, {{.Currencies = {SomeKeys}}});
    }));
    CConfigDebug::Instance().SkipPopUpBuyMenus = false;
    OpenPopUp(game, "Tasks");
    game.Shot("popup-offerwall");
    game.Tap("PopUpOffer/GoTo");
    game.Wait(3);
    EXPECT_TRUE(game.Sees("Offerwall/Buy"));
    game.Press(Key::Escape);
    game.Wait(1.5f);
    OpenPopUp(game, "Pass");
    game.Shot("popup-pass");
    game.Tap("PopUpOffer/GoTo");
    game.Wait(3);
    EXPECT_TRUE(IsShown(game, EGlobalMenuId::TransportPassBuyPremium));
    game.Shot("popup-pass-premium");
}

TEST(PopUpOffers, APassIsNoLongerPromotedOnceItIsBought) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        PopUp(player, "Pass", PopUpKind::SeasonPassPromotion, {{.Currencies = {SomeKeys}}});
    }));
    CConfigDebug::Instance().SkipPopUpBuyMenus = false;
    OpenPopUp(game, "Pass");
    game.Tap("PopUpOffer/GoTo");
    PayInStore(game, "PremiumWithBonus/Buy");
    game.Settle();
    const auto isPromoted = [&game] {
        return game.Managers().Store->GetFirstDynamicOfferByType(PopUpKind::SeasonPassPromotion) != nullptr;
    };
    EXPECT_FALSE(isPromoted());
    game.Restart();
    EXPECT_FALSE(isPromoted());
}

TEST(PopUpOffers, ALegendaryContractWithoutAVehicleBringsOneAndItsTimeRunsOut) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .popups = true, .arrange = [](sandbox::SPlayer& player) {
                      player.state.DynamicOffers.OffersSets.clear();
                      contractSteps::KeepOneContract(player, EContractType::Casual).Rarity = ERarity::Legendary;
                      contractSteps::KeepVehicles(player, {contractSteps::FirstTruck});
                  }});
    game.Wait(3);
    contractSteps::OpenCasualContracts(game);
    game.Tap("ContractCard#1/GoTo");
    game.WaitFor("DispatchForContract/Contract");
    game.Wait(3);
    EXPECT_FALSE(game.Sees("PopUpOffer/Panel")) << "Not over another menu";
    game.Press(Key::Escape);
    game.WaitFor("PopUpOffer/Panel");
    game.Wait(1);
    game.Shot("popup-quick-offer");
    PassTime(game, 2 * 3600);
    game.Wait(2);
    EXPECT_FALSE(game.Sees("PopUpOffer/Panel"));
    EXPECT_FALSE(game.Sees("OfferTrayIcon"));
}

TEST(PopUpOffers, EachKindHasItsTurnWithinSixWeeks) {
    constexpr int RotationDays = 3;
    Journey game(Shopper());
    std::set<std::string> seen;
    for (int turn = 0; turn < 12; ++turn) {
        for (int i = 1; game.Sees(Format("OfferTrayIcon#{0}", i)); ++i) {
            const std::string icon = Format("OfferTrayIcon#{0}", i);
            const auto offerSet =
                game.Managers().Store->GetDynamicOfferSet(game.Find(icon).Get<CDynamicPopUpOfferTrayIcon>().Guid());
            if (offerSet->Type != PopUpKind::OfferwallInstant && seen.insert(offerSet->First().OfferName).second) {
                game.Tap(icon);
                game.Wait(1);
                game.Shot("popup-turn-" + offerSet->First().OfferName);
                EXPECT_TRUE(game.CanTap("Close")) << offerSet->First().OfferName;
                game.Press(Key::Escape);
                game.Wait(1);
            }
        }
        game.Skip(RotationDays * Day);
        game.Reconnect();
        game.Wait(2);
        if (game.Mode() == EGameMode::CrateOpening) {
            // A season that is over owed something.
            OpenAllThatWaits(game);
        }
    }
    EXPECT_GE(seen.size(), 17u) << testing::PrintToString(seen);
}

} // namespace

} // namespace tramvik
