#include "core/modes/GameMode.h"
#include "engine/localisation/Tr.h"
#include "journeys/shop/Shopping.h"
#include "menus/shop/ShopMenu.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "menus/shop/vehicles/ShopMenuVehicleBox.h"
#include "menus/shop/vehicles/VehiclesShopSegment.h"
#include "platform/input/Input.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/CustomPlayerData.h"
#include "protocol/ids/Hit.h"
#include "sandbox/Sandbox.h"
#include "sandbox/services/ReportStandIns.h"
#include "sandbox/services/StandInServices.h"
#include "sandbox/services/StoreStandIns.h"
#include "sandbox/web/WebHost.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

using Preset = ELikeABossPreset;

void SpinAndClaim(Journey& game) {
    game.Tap("OpenCrate");
    game.WaitUntil(
        [&] {
            for (const char* next : {"ConfirmOpen", "SkipShowcase"}) {
                if (game.CanTap(next)) {
                    game.Tap(next);
                }
            }
            return game.CanTap("ClaimReward");
        },
        "the reward");
    game.Tap("ClaimReward");
}

void BuyForCash(Journey& game, const std::string& button) {
    game.Tap(button);
    game.Tap("ConfirmPrice");
    game.Wait(1.5f);
}

void ShowDispatcher(Journey& game, EDispatcher dispatcher) {
    GoToInShop(game, std::make_shared<CGoToShop>()->SetGoToDispatchers({dispatcher}));
}

bool HasSeen(Journey& game, ECustomPlayerData flag) {
    return game.Managers().CustomFlags->GetValueBool(flag);
}

void LevelUpTo(Journey& game, int level) {
    Rearrange(game, [level](sandbox::SPlayer& player) {
        player.state.Progress.Level = level;
        player.state.Progress.LastSeenLevel = level - 1;
    });
    game.Tap("NewLevel/Claim");
    game.Wait(2);
    if (game.Sees("ComingSoon/Content")) {
        game.Press(Key::Escape);
    }
}

TEST(ShopJourney, StorePricesFollowTheirCurrency) {
    EXPECT_EQ(CShopMenuItemBase::FormatStorePrice(4.99f, "USD"), "USD <nobr>4.99</nobr>");
    EXPECT_EQ(CShopMenuItemBase::FormatStorePrice(1234.5f, "EUR"), "<nobr>1 234,5</nobr> EUR");
    EXPECT_EQ(CShopMenuItemBase::FormatStorePrice(19, "CZK"), "<nobr>19</nobr> CZK");
    EXPECT_EQ(CShopMenuItemBase::FormatStorePrice(0.05f, "USD"), "USD <nobr>0.05</nobr>");
}

TEST(ShopJourney, TheTabsFollowTheScrollAndWhatIsOutOfViewSleeps) {
    Journey game(Shopper(Preset::PlayerLevel50));
    game.Tap("ShopHud");
    for (const Int2& size : {Int2(960, 720), Int2(1680, 720), Int2(1280, 720)}) {
        game.Resize(size);
        for (const EShopMenuTab tab : {EShopMenuTab::Vehicles, EShopMenuTab::DollarsAndCoins, EShopMenuTab::SkipIts,
                                       EShopMenuTab::Dispatchers}) {
            OpenShopAt(game, Format("{0}Tab", tab));
            EXPECT_EQ(SelectedShopTab(game), tab) << size.x;
        }
    }
    EXPECT_FALSE(dynamic_cast<Component&>(*ShopOf(game).Layout().Segments().back()).Object().IsActiveSelf());
    game.Shot("shop-dispatchers");

    game.Drag({1200, 320}, {100, 320});
    game.Drag({1200, 320}, {500, 320});
    game.Wait(1);
    EXPECT_EQ(SelectedShopTab(game), EShopMenuTab::Vehicles);
}

TEST(ShopJourney, ATutorialHoldsTheStripAndTheBackKey) {
    Journey game(Shopper());
    OpenShopAt(game, "DispatchersTab");
    const CInputLock tutorial("Tutorial");
    ShopOf(game).AddEscapeBlocker(tutorial);
    ShopOf(game).LockManualScroll();

    game.Press(Key::Escape);
    game.Drag({1200, 320}, {100, 320});
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("PermanentDispatcher/Buy"));
    OpenShopAt(game, "DollarsAndCoinsTab");
    EXPECT_EQ(SelectedShopTab(game), EShopMenuTab::DollarsAndCoins);
    EXPECT_TRUE(game.CanTap("SmallGoldPack/Buy"));

    ShopOf(game).RemoveEscapeBlocker(tutorial);
    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_FALSE(ShopOf(game).IsActive());
}

TEST(ShopJourney, ALockedTabOpensAtItsLevel) {
    Journey game(Shopper());
    OpenShopAt(game, "SkipItsTab");
    game.WaitFor(Tr("ShopMenu.TabLockedTooltip", 20));
    EXPECT_FALSE(HasSeen(game, ECustomPlayerData::SkipItsUnlockSeen));

    LevelUpTo(game, 20);
    game.Tap("ShopHud");
    game.Wait(3);
    EXPECT_TRUE(HasSeen(game, ECustomPlayerData::SkipItsUnlockSeen));
    EXPECT_FALSE(game.Sees(Tr("ShopMenu.TabLocked", 20)));
    OpenShopAt(game, "SkipItsTab");
    EXPECT_TRUE(game.CanTap("SmallSkipItTokensPack/Buy"));
}

TEST(ShopJourney, TheScrewBoxesOpenAtTheirLevel) {
    Journey game(Shopper(Preset::PlayerLevel3));
    OpenShopAt(game, "DispatchersTab");
    game.Shot("shop-beginner");
    OpenShopAt(game, "VehiclesTab");
    game.Shot("shop-locked-boxes");
    EXPECT_FALSE(game.Sees("AdvancedVehicleBox"));
    game.Tap("ScrewBox/Lock");
    game.WaitFor(Tr("ShopMenu.ItemLockedTooltip", 5));

    LevelUpTo(game, 5);
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SoftKey, 250}); });
    OpenShopAt(game, "VehiclesTab");
    game.Wait(3);
    EXPECT_TRUE(HasSeen(game, ECustomPlayerData::ScrewBoxUnlockSeen));
    EXPECT_FALSE(game.Sees("ScrewBox/Lock"));
    EXPECT_FALSE(game.Sees("BigScrewBox/Lock"));
    EXPECT_TRUE(game.Sees("AdvancedVehicleBox/Lock"));
    EXPECT_TRUE(game.Sees("VehicleBox/Buy/Marker"));
    EXPECT_TRUE(game.Sees("AdvancedVehicleBox/Buy/Marker"));
    EXPECT_FALSE(game.Sees("SpecialItemBox"));
    game.Shot("shop-level-5");
}

TEST(ShopJourney, ThePlusesLeadToCashForMoneyAndCoinsForCash) {
    Journey game(Shopper());
    const int cash = game.Balance(ECurrency::HardCurrency);
    const int coins = game.Balance(ECurrency::SoftCurrency);

    game.Tap("CashHud/Plus");
    game.Wait(3);
    game.Shot("shop-cash");
    CancelInStore(game, "TinyGoldPack/Buy");
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash);
    EXPECT_EQ(std::ranges::count(game.Server().Received(), EHit::ValidatePurchaseRequest), 0);

    PayInStore(game, "TinyGoldPack/Buy");
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash + 500);

    game.Tap("CoinsHud/Plus");
    game.Wait(3);
    BuyForCash(game, "NormalSilverPack/Buy");
    game.Shot("shop-coins");
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash);
    EXPECT_GT(game.Balance(ECurrency::SoftCurrency), coins);
}

TEST(ShopJourney, AShortageOfCashOffersTwoPacks) {
    Journey game({.preset = Preset::PlayerLevel19, .beforeStart = [](CGameHost& host) {
                      host.Sandbox().Web().SetRemoteValue("abtest_quickbuy_hardcurrency", "true");
                  }});
    const int cash = game.Balance(ECurrency::HardCurrency);
    game.Tap("CoinsHud/Plus");
    game.Wait(3);
    game.Tap("BigSilverPack/Buy");
    game.Wait(1);
    game.Shot("shop-missing-cash");
    PayInStore(game, "MissingDollars/TinyGoldPack/Buy");

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash + 500);
}

TEST(ShopJourney, RemoteValuesChangeTheFirstPacksAndDoubleTheTickets) {
    Journey game({.preset = Preset::PlayerLevel50, .beforeStart = [](CGameHost& host) {
                      host.Sandbox().Web().SetRemoteValue("abtest_shop_hardcurrency_nomicropack", "1");
                      host.Sandbox().Web().SetRemoteValue("abtest_shop_skipitsboost", "true");
                  }});
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, {ECurrency::SkipItToken, 2'000}); });
    OpenShopAt(game, "DollarsAndCoinsTab");
    EXPECT_TRUE(game.CanTap("TinyGoldPack/Buy"));
    EXPECT_FALSE(game.Sees("MicroGoldPack"));
    OpenShopAt(game, "SkipItsTab");
    PayInStore(game, "SmallSkipItTokensPack/Buy");
    game.WaitFor(Tr("ShopMenu.SkipIts.YourSkipIts", "2 020"));
    game.Shot("shop-skip-its");

    game.Server().Web().SetRemoteValue("abtest_shop_hardcurrency_nomicropack", "2");
    ReconnectAndCompare(game);
    OpenShopAt(game, "DollarsAndCoinsTab");
    EXPECT_TRUE(game.CanTap("MicroGoldPack2/Buy"));
}

TEST(ShopJourney, AStoreThatIsNotReadySaysSo) {
    Journey game(Shopper());
    game.Services().store->isReady = false;
    OpenShopAt(game, "DollarsAndCoinsTab");
    EXPECT_EQ(game.Text("SmallGoldPack/Buy/Caption"), Tr("Shop.InitializationFailed.Button"));
    game.Tap("SmallGoldPack/Buy");
    game.WaitFor(Tr("Shop.InitializationFailed.Tooltip"));
}

TEST(ShopJourney, ADispatcherIsPointedOutWhereNoRealMoneyIsNeeded) {
    Journey game(Shopper(Preset::PlayerLevel5));
    ShowDispatcher(game, game.Managers().Dispatchers->NextDispatcherForSale(EDispatcherType::Permanent));
    game.Shot("shop-dispatcher-hint");
    EXPECT_TRUE(ArrowPointsAt(game, "PermanentDispatcher/Buy"));
    EXPECT_FALSE(ArrowPointsAt(game, "PermanentPack/Buy"));
}

TEST(ShopJourney, DispatchersAreHiredForAVideoExtendedAndBoughtForGood) {
    constexpr std::int64_t Day = 86'400;
    Journey game(Shopper(Preset::PlayerLevel19,
                         [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SkipItToken, 0}); }));
    const auto dispatchers = [&] { return game.Managers().Dispatchers; };
    const EDispatcher next = dispatchers()->NextDispatcherForSale(EDispatcherType::Permanent);
    OpenShopAt(game, "DispatchersTab");

    DeclineVideo(game, "DispatcherForAd/Buy");
    EXPECT_FALSE(dispatchers()->OwnsDispatcher(EDispatcher::Jacob));
    game.Tap("DispatcherForAd/Buy");
    game.WaitUntil([&] { return dispatchers()->OwnsDispatcher(EDispatcher::Jacob); }, "the end of the video");
    game.WaitFor("DispatcherForAd/TimeLeft");

    const std::string shown = game.Text("PermanentDispatcher/Title");
    BuyForCash(game, "PermanentDispatcher/Buy");
    EXPECT_NE(game.Text("PermanentDispatcher/Title"), shown);
    game.Shot("shop-hired");
    game.Tap("PermanentDispatcher/Buy");
    EXPECT_FALSE(game.Sees("ConfirmPrice")) << "The next one asks for a higher level";

    ShowDispatcher(game, EDispatcher::Maurice);
    EXPECT_TRUE(ArrowPointsAt(game, "HireMaurice/BuyShort"));
    game.Tap("HireMaurice/BuyShort");
    EXPECT_FALSE(game.Sees("ConfirmPrice"));
    ShowDispatcher(game, EDispatcher::Caroline);
    BuyForCash(game, "HireCaroline/BuyShort");
    const auto firstEnd = dispatchers()->GetDispatcher(EDispatcher::Caroline)->ExpirationTime();
    EXPECT_EQ(game.Text("HireCaroline/LongDuration/Text"), "+7 days");
    game.Tap("HireCaroline/BuyLong");
    game.Shot("shop-extend");
    game.Tap("ConfirmPrice");

    ReconnectAndCompare(game);
    EXPECT_TRUE(dispatchers()->OwnsDispatcher(next));
    EXPECT_GE(dispatchers()->GetDispatcher(EDispatcher::Caroline)->ExpirationTime(), firstEnd + 7 * Day - 5);
}

TEST(ShopJourney, AnOpenShopNoticesThatADispatchersTimeIsUp) {
    Journey game(Shopper());
    OpenShopAt(game, "DispatchersTab");
    game.Tap("DispatcherForAd/Buy");
    game.WaitUntil([&] { return game.Sees("DispatcherForAd/TimeLeft"); }, "Jacob is at work");
    game.Settle();

    PassTime(game, 3601);
    game.Wait(2);
    EXPECT_FALSE(game.Sees("DispatcherForAd/TimeLeft"));
    EXPECT_TRUE(game.Sees("DispatcherForAd/Duration"));
}

TEST(ShopJourney, PacksOfDispatchersAreBoughtForMoneyUntilAllAreHired) {
    Journey game(Shopper(Preset::PlayerLevel50, [](sandbox::SPlayer& player) {
        player.state.Progress.Level = player.state.Progress.LastSeenLevel = shop::UnlockLevelOf(EDispatcher::Sanjeev);
    }));
    const auto dispatchers = [&] { return game.Managers().Dispatchers; };
    int expected = dispatchers()->TotalDispatchersCount() + 3;
    OpenShopAt(game, "DispatchersTab");
    PayInStore(game, "TemporaryPack/Buy");
    game.Wait(1.5f);
    EXPECT_FALSE(game.Sees("TemporaryPack/Buy"));
    for (; game.Sees("PermanentPack/Buy") && expected < 20; ++expected) {
        PayInStore(game, "PermanentPack/Buy");
        game.Wait(1.5f);
    }
    EXPECT_FALSE(game.Sees("PermanentDispatcher/Buy"));
    game.Shot("shop-all-hired");

    ReconnectAndCompare(game);
    EXPECT_EQ(dispatchers()->TotalDispatchersCount(), expected);
}

TEST(ShopJourney, AVehicleBoxIsOpenedWithKeysAndThenAsksForCash) {
    Journey game(Shopper(Preset::PlayerLevel19,
                         [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SoftKey, 199}); }));
    OpenShopAt(game, "VehiclesTab");
    ShopOf(game).Vehicles().VehicleBox().AnimateFadeIn(4);
    game.Wait(2);
    game.Shot("shop-vehicles");
    EXPECT_FALSE(game.Sees("VehicleBox/AlternativePrice"));
    EXPECT_TRUE(game.Sees("AdvancedVehicleBox/AlternativePrice"));
    game.Tap("VehicleBox/Buy");
    SpinAndClaim(game);
    game.Tap("LeaveCrates");
    game.WaitFor("VehicleBox/AlternativePrice");
    EXPECT_EQ(game.Services().analytics->Events("BuyShopVehiclesCrate").size(), 1u);

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(ECurrency::SoftKey), 99);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 5000);
}

TEST(ShopJourney, TheOtherBoxesAreOpenedForTheirPrices) {
    Journey game(Shopper(Preset::PlayerLevel19,
                         [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::HardKey, 100}); }));
    OpenShopAt(game, "VehiclesTab");
    for (const std::string box : {"BigScrewBox", "SpecialItemBox", "PremiumVehicleBox"}) {
        game.Tap(box + "/Buy");
        SpinAndClaim(game);
        game.Tap("LeaveCrates");
        game.WaitUntilInGame();
    }

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(ECurrency::HardKey), 0);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 5000 - 50 - 150);
}

TEST(ShopJourney, TheScrewBoxIsFreeThenForAVideoThenCountsDown) {
    Journey game(Shopper(Preset::PlayerLevel19,
                         [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SkipItToken, 0}); }));
    OpenShopAt(game, "VehiclesTab");
    game.Tap("ScrewBox/Buy");
    SpinAndClaim(game);
    game.Tap("LeaveCrates");
    game.WaitUntilInGame();
    EXPECT_EQ(game.Text("ScrewBox/Buy/Caption"), Tr("CAdButton.Watch"));

    game.Tap("ScrewBox/Buy");
    SpinAndClaim(game);
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");
    game.Tap("ScrewBox/Buy");
    game.WaitFor(Tr("ShopMenu.Vehicles.ScrewBox.NotReady"));
    game.Shot("shop-screw-box-rests");
    game.Settle();
    EXPECT_EQ(game.Server().Player().state.StoreSortiment.ScrewBox->State, EScrewBoxState::OnCooldown);

    PassTime(game, 3 * 3600 + 1);
    game.Wait(1);
    EXPECT_EQ(game.Text("ScrewBox/Buy/Caption"), Tr("Generic.Free"));
    game.Tap("ScrewBox/Buy");
    SpinAndClaim(game);
}

} // namespace

} // namespace tramvik
