#include "art/theme/Theme.h"
#include "city/landscape/CityLayout.h"
#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/modes/GameMode.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "engine/localisation/Tr.h"
#include "menus/cargoterminal/CurrencySourceMenus.h"
#include "navigation/GoToController.h"
#include "platform/base/Lists.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Shape.h"
#include "platform/canvas/controls/Button.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/LikeABossPreset.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TradeCenterTradeCategory.h"
#include "protocol/logistics/TradeCenterDto.h"
#include "protocol/values/CurrencyAmount.h"
#include "sandbox/services/AdStandIns.h"
#include "sandbox/services/ReportStandIns.h"
#include "sandbox/services/StandInServices.h"
#include "services/analytics/AnalyticsEnums.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/GameStage.h"
#include "support/app/Journey.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

using TradeFlag = CGoToTradeCenter::EGoToFlag;

JourneyOptions WithTradeCoins(int coins, std::function<void(sandbox::SPlayer&)> more = {}) {
    return {.preset = ELikeABossPreset::PlayerLevel55, .arrange = [coins, more](sandbox::SPlayer& player) {
                Give(player, {ECurrency::TradeCoin, coins});
                Give(player, SCurrency{ECurrency::SkipItToken, 0});
                if (more) {
                    more(player);
                }
            }};
}

CTradeCenterOfferDto DailyOffer(const char* name, CTradeCenterRewardDto reward, CTradeCenterPriceDto price) {
    CTradeCenterOfferDto offer{
        .Reward = reward, .Price = price, .RemainingPurchasesCount = 2, .Guid = name, .AnalyticsId = name};
    offer.BuyCategory = ETradeCenterBuyCategory::DailyOffer;
    return offer;
}

void GoToTradeCenter(Journey& game, ETradeOfferTabId tab, TradeFlag flag = TradeFlag::None) {
    game.Get<CGoToController>().DoAction(std::make_shared<CGoToTradeCenter>(flag, tab));
    game.WaitFor("TradeCenter/Tabs");
    game.Wait(1.5f);
}

void ScrollOffers(Journey& game, bool toTheEnd) {
    for (int i = 0; i < 3; ++i) {
        game.Drag({toTheEnd ? 1100 : 200, 255}, {toTheEnd ? 200 : 1100, 255});
    }
    game.Wait(1);
}

/// Its pulse keeps it from coming to rest.
void TapPulsing(Journey& game, std::string_view name) {
    game.Tap(game.MiddleOf(name));
}

int OffersReportedSeen(Journey& game) {
    return CountOf(game.Services().analytics->Events("ShowOfferTradeCenter"));
}

TEST(TradeCenterMenu, TheFreeOfferTurnsToItsPartnerASpecialOfferIsUncoveredAndATradeConfirmed) {
    Journey game(WithTradeCoins(
        11, [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SoftCurrency, 88'888'888}); }));
    GoToTradeCenter(game, ETradeOfferTabId::Shop);
    EXPECT_EQ(OffersReportedSeen(game), 7);
    game.Tap("TradeCenter/Close");
    game.Tap("TradeCenterTag/Content");
    game.Wait(1);
    game.Shot("trade-shop");
    EXPECT_EQ(OffersReportedSeen(game), 7);
    EXPECT_EQ(game.Text("ShopTab/Count"), "2");
    ScrollOffers(game, true);
    game.Shot("trade-daily");

    const int coins = game.Balance(ECurrency::SoftCurrency);
    const std::string shown = game.Text("DailyFree/Amount");
    TapPulsing(game, "DailyFree/Buy");
    // Once more while the card shrinks, faster than a finger could follow it.
    game.Find("DailyFree/Buy").Get<Button>().Click();
    game.WaitFor("DailyAd/Ad");
    const int gift = game.Balance(ECurrency::SoftCurrency) - coins;
    EXPECT_EQ(Format("x{0}", gift), shown);
    game.Wait(1);
    TapPulsing(game, "DailyAd/Ad");
    game.WaitUntil([&] { return game.Balance(ECurrency::SoftCurrency) == coins + 2 * gift; }, "the video's reward");

    game.Wait(1);
    const Vec2 cover = game.MiddleOf("Cover/Gift");
    game.Tap(cover);
    game.Tap(cover);
    game.Wait(1);
    EXPECT_EQ(game.Balance(ECurrency::TradeCoin), 12);
    EXPECT_FALSE(game.Sees("ShopTab/Count"));
    const std::string special = Format("{0}/Buy", game.Managers().TradeCenter->Offers().at(2)->AnalyticsId);
    game.Tap(special);
    game.Shot("trade-confirm");
    game.Tap("ConfirmPrice");
    EXPECT_EQ(game.Balance(ECurrency::TradeCoin), 0);

    game.Tap(special);
    game.WaitFor(Tr("Generic.NotEnoughTradeCoins"));
    game.Tap("GoTo");
    game.WaitFor("Sell_CommonScrew");
    game.Wait(1);
    game.Shot("trade-trades");
    game.Tap("Sell_CommonScrew/Trade");
    game.Tap(game.MiddleOf("TradeCenter/Refresh"));
    EXPECT_FALSE(game.Sees("ConfirmPrice"));
    game.Tap("Sell_CommonScrew/Trade");
    game.Wheel(-1);
    EXPECT_FALSE(game.Sees("ConfirmPrice")) << "it would follow its button out of the list";
    game.Tap("Sell_CommonScrew/Trade");
    game.Tap("ConfirmPrice");
    EXPECT_EQ(game.Balance(ECurrency::TradeCoin), 3);
    EXPECT_EQ(game.Text("Sell_CommonScrew/Remaining"), Tr("Generic.AvailableCount", 2));
    ReconnectAndCompare(game);
}

TEST(TradeCenterMenu, TheFreeTradeIsFollowedByVideosUntilTheyAreSoldOut) {
    Journey game(WithTradeCoins(0, [](sandbox::SPlayer& player) { player.state.TradeCenter.Offers.clear(); }));
    GoToTradeCenter(game, ETradeOfferTabId::Shop);
    EXPECT_TRUE(game.Sees("NoOffers"));
    GoToTradeCenter(game, ETradeOfferTabId::None, TradeFlag::AdOffer);
    EXPECT_TRUE(game.Sees("HintArrow"));
    EXPECT_TRUE(game.Sees("TradeTab/Count"));
    game.Shot("trade-free");

    TapPulsing(game, "TradeFree/Trade");
    EXPECT_FALSE(game.Sees("TradeTab/Count"));
    game.Wait(1);
    game.Services().ads->hasAds = false;
    TapPulsing(game, "TradeAd/Trade");
    game.WaitFor(Tr("Ads.NotReady"));
    EXPECT_EQ(game.Balance(ECurrency::TradeCoin), 2);
    game.Services().ads->hasAds = true;
    for (const int expected : {4, 6}) {
        game.Wait(1);
        TapPulsing(game, "TradeAd/Trade");
        game.WaitUntil([&] { return game.Balance(ECurrency::TradeCoin) == expected; }, "the video's reward");
    }
    game.WaitFor("TradeAd/SoldOut");
    game.Shot("trade-sold-out");
    ReconnectAndCompare(game);
}

TEST(TradeCenterMenu, ANewDayReplacesTheOffersOfTheHiddenTabToo) {
    Journey game(WithTradeCoins(0));
    GoToTradeCenter(game, ETradeOfferTabId::Trade);
    game.Tap("ShopTab");
    ScrollOffers(game, true);
    TapPulsing(game, "DailyFree/Buy");
    game.WaitFor("DailyAd");
    const std::string yesterday = game.Managers().TradeCenter->TradeOffers().front()->Guid;
    PassTimeUntil(game, CServerHits::Current().ServerTime->DayRefreshTime + 5);
    game.WaitUntil([&] { return game.Managers().TradeCenter->TradeOffers().front()->Guid != yesterday; },
                   "the new day");
    game.Wait(1);
    EXPECT_EQ(game.Text("ShopTab/Count"), "2");
    ScrollOffers(game, true);
    EXPECT_TRUE(game.Sees("DailyFree"));

    GoToTradeCenter(game, ETradeOfferTabId::Trade);
    game.Tap("Sell_CommonScrew/Trade");
    game.Tap("ConfirmPrice");
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(ECurrency::TradeCoin), 3);
}

TEST(TradeCenterMenu, ItsTagCountsTheOffersOfTheNewDay) {
    Journey game(WithTradeCoins(0));
    LookAt(game, cityLayout::TradeCenter);
    const std::string count = game.Text("TradeCenterTag/Marker/Count");
    GoToTradeCenter(game, ETradeOfferTabId::Shop);
    ScrollOffers(game, true);
    TapPulsing(game, "DailyFree/Buy");
    game.WaitFor("DailyAd");
    game.Tap("TradeCenter/Close");
    game.Wait(1);
    EXPECT_NE(game.Text("TradeCenterTag/Marker/Count"), count);

    const std::string yesterday = game.Managers().TradeCenter->TradeOffers().front()->Guid;
    PassTimeUntil(game, CServerHits::Current().ServerTime->DayRefreshTime + 5);
    game.WaitUntil([&] { return game.Managers().TradeCenter->TradeOffers().front()->Guid != yesterday; },
                   "the new day");
    game.Wait(1);
    EXPECT_EQ(game.Text("TradeCenterTag/Marker/Count"), count);
}

TEST(TradeCenterMenu, ATradeAsksForAndShowsWhatTheManagerChargesAndPays) {
    constexpr SCurrency listed{ECurrency::SoftCurrency, 100};
    constexpr SCurrency reward{ECurrency::LegendaryScrew, 100};
    const auto& regions = CConfigStatic::Regions();
    const int price = regions.GetModifiedSpendCurrency(listed, ERegion::Region2).Value;
    ASSERT_NE(price, regions.GetModifiedCurrency(listed, ERegion::Region2, true).Value);
    ASSERT_NE(regions.GetModifiedCurrency(reward, ERegion::Region2, false).Value,
              regions.GetModifiedCurrency(reward, ERegion::Region2, true).Value);
    JourneyOptions options = WithTradeCoins(0, [=](sandbox::SPlayer& player) {
        Give(player, {listed.Id, 2 * price - 1});
        player.state.TradeCenter.TradeOffers = {{.Reward = {.Currency = reward},
                                                 .Price = {.CurrencyPrice = listed},
                                                 .RemainingPurchasesCount = 5,
                                                 .Guid = "screws",
                                                 .AnalyticsId = "Screws"}};
        player.state.TradeCenter.TradeOffers[0].TradeCategory = ETradeCenterTradeCategory::Currencies;
    });
    options.preset = ELikeABossPreset::Test_PlayerLevel30;
    Journey game(options);
    ASSERT_EQ(game.Managers().Progress->LastRegionSeen(), ERegion::Region2);
    GoToTradeCenter(game, ETradeOfferTabId::Trade);
    const int screws = game.Balance(ECurrency::LegendaryScrew);
    EXPECT_EQ(game.Text("Goods/Price/Amount"), Format("x{0}", price));
    game.Tap("Foot/Trade");
    game.Tap("ConfirmPrice");
    EXPECT_EQ(game.Text("Goods/Reward/Amount"), Format("x{0}", game.Balance(ECurrency::LegendaryScrew) - screws));

    game.Tap("Foot/Trade");
    game.WaitFor(Tr("Generic.NotEnoughCurrency"));
    game.Managers().Currency->AddCurrencyAmount(listed.Id, 1);
    game.Tap("Foot/Trade");
    EXPECT_TRUE(game.Sees("ConfirmPrice"));
    game.Managers().Currency->AddCurrencyAmount(listed.Id, -1);
}

TEST(TradeCenterMenu, AnOfferThatCannotBePaidSaysWhatIsMissingAndAMaterialPaysToo) {
    constexpr SMaterial coal{EMaterialId::Coal, 30};
    constexpr int TooMany = 1'000'000;
    Journey game(WithTradeCoins(0, [=](sandbox::SPlayer& player) {
        Give(player, coal);
        const CTradeCenterRewardDto coin{.Currency = {ECurrency::TradeCoin, 1}};
        player.state.TradeCenter.Offers = {
            DailyOffer("ForCoal", coin, {.MaterialPrice = coal}),
            DailyOffer("ForScrews", coin, {.CurrencyPrice = {ECurrency::RareScrew, TooMany}}),
            DailyOffer("ForKeys", coin, {.CurrencyPrice = {ECurrency::SoftKey, TooMany}}),
            DailyOffer("ForCash", coin, {.CurrencyPrice = {ECurrency::HardCurrency, 5000}})};
    }));
    GoToTradeCenter(game, ETradeOfferTabId::Shop);
    game.Tap("ForCoal/Buy");
    game.Tap("ConfirmPrice");
    EXPECT_EQ(game.Stock(coal.Id), 0);
    EXPECT_EQ(game.Balance(ECurrency::TradeCoin), 1);

    for (const auto& [button, text] : {std::pair("ForCoal/Buy", "Generic.NotEnoughMaterial"),
                                       {"ForScrews/Buy", "Generic.NotEnoughScrews"},
                                       {"ForKeys/Buy", "Generic.NotEnoughKeys"}}) {
        game.Tap(button);
        game.WaitFor(Tr(text));
    }
    game.Shot("trade-too-dear");
    EXPECT_EQ(game.Find("ForKeys/Cost/Face").Get<Image>().GetShape()->bottom, theme::Disabled);
    game.Tap("ForCash/Buy");
    game.Wait(1);
    const auto& menus = game.Get<CMenuManagerGlobal>().OpenedMenus();
    ASSERT_FALSE(menus.empty());
    EXPECT_TRUE(IsCurrencySourceMenu(*menus.back()));
    ReconnectAndCompare(game);
}

TEST(TradeCenterMenu, TheShopShowsWhatItChargesAndPaysWhileTheNewestRegionIsUnseen) {
    Journey game(WithTradeCoins(0, [](sandbox::SPlayer& player) {
        player.state.TradeCenter.Offers = {DailyOffer("Screws", {.Currency = {ECurrency::CommonScrew, 10}},
                                                      {.CurrencyPrice = {ECurrency::SoftCurrency, 100}})};
    }));
    game.Managers().Progress->UpdateLastRegionSeen(ERegion::Region2, EPlayerDataType::All);
    GoToTradeCenter(game, ETradeOfferTabId::Shop);

    EXPECT_EQ(
        game.Text("Screws/Cost/Price"),
        Format(
            "{0}",
            CConfigStatic::Regions().GetModifiedSpendCurrency({ECurrency::SoftCurrency, 100}, ERegion::Region2).Value));
    EXPECT_EQ(
        game.Text("Screws/Amount"),
        Format(
            "x{0}",
            CConfigStatic::Regions().GetModifiedCurrency({ECurrency::CommonScrew, 10}, ERegion::Region2, false).Value));
}

TEST(TradeCenterMenu, ACardThatGoesBackToItsPoolTakesItsConfirmationWithIt) {
    Journey game(WithTradeCoins(0));
    GoToTradeCenter(game, ETradeOfferTabId::Trade);
    game.Tap("Sell_CommonScrew/Trade");
    game.WaitFor("ConfirmPrice");

    // The wheel scrolls without the press that would dismiss it.
    game.Wheel(-30);
    game.Wait(1);
    EXPECT_FALSE(game.Sees("Sell_CommonScrew"));
    game.Shot("trade-materials");
    game.Wheel(30);
    game.WaitFor("Sell_CommonScrew");
    EXPECT_FALSE(game.Sees("ConfirmPrice"));
}

TEST(TradeCenterMenu, AScrewBoxIsPointedAtAndBoughtInTheCrateScene) {
    Journey game(WithTradeCoins(50));
    GoToTradeCenter(game, ETradeOfferTabId::Shop, TradeFlag::AnyScrewBox);
    EXPECT_TRUE(game.Sees("HintArrow#2"));
    EXPECT_FALSE(game.Sees("HintArrow#3"));
    const RectTransform& lower = RectOf(game.Find("HintArrow#2"));
    for (int moment = 0; moment < 8; ++moment) {
        game.Wait(0.1f);
        EXPECT_GT(lower.LocalToScreen({0, lower.LocalRect().YMax()}).y, 0) << "It bounces off the screen";
    }
    game.Shot("trade-boxes");

    game.Tap("Buy_ScrewBox/Buy");
    game.WaitUntilInGame(EGameMode::CrateOpening);
    game.Tap("OpenCrate");
    game.Tap("ConfirmOpen");
    game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the reward");
    game.Tap("ClaimReward");
    game.WaitUntilInGame(EGameMode::City);
    EXPECT_EQ(game.Balance(ECurrency::TradeCoin), 30);
    GoToTradeCenter(game, ETradeOfferTabId::Shop, TradeFlag::AnyScrewBox);
    EXPECT_TRUE(game.Sees("Buy_ScrewBox/SoldOut"));
    ReconnectAndCompare(game);
}

TEST(TradeCenterMenu, CratesForVideosAreOpenedOneAfterAnotherUntilNoneIsLeft) {
    Journey game(WithTradeCoins(0, [](sandbox::SPlayer& player) {
        player.state.TradeCenter.Offers = {DailyOffer("Boxes", {.RewardId = ERewardId::ScrewBox}, {.ForAd = true})};
    }));
    GoToTradeCenter(game, ETradeOfferTabId::Shop);
    TapPulsing(game, "Boxes/Buy");
    game.WaitUntilInGame(EGameMode::CrateOpening);
    for (const int left : {1, 0}) {
        game.Tap("OpenCrate");
        game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the reward", 30);
        game.Tap("ClaimReward");
        EXPECT_EQ(game.Managers().TradeCenter->Offers().front()->RemainingPurchaseCount(), left);
    }
    game.WaitUntilInGame(EGameMode::City);
    ReconnectAndCompare(game);
}

} // namespace

} // namespace tramvik
