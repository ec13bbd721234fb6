#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "engine/localisation/Tr.h"
#include "game/modes/GameMode.h"
#include "menus/shop/ShopMenu.h"
#include "menus/shop/ShopMenuItemBase.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/LikeABossPreset.h"
#include "sandbox/Sandbox.h"
#include "sandbox/web/WebHost.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "tutorial/goto/GoToController.h"
#include "tutorial/goto/GoToShop.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

JourneyOptions WellOffShopper() {
    return {.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                Give(player, SCurrency{ECurrency::SoftKey, 1000});
                Give(player, SCurrency{ECurrency::HardCurrency, 5000});
            }};
}

void OpenShopAt(Journey& game, const std::string& tab) {
    game.Tap("ShopHud");
    game.Tap(tab);
    game.Wait(2);
}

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

TEST(ShopJourney, StorePricesFollowTheirCurrency) {
    EXPECT_EQ(CShopMenuItemBase::FormatStorePrice(4.99f, "USD"), "USD <nobr>4.99</nobr>");
    EXPECT_EQ(CShopMenuItemBase::FormatStorePrice(1234.5f, "EUR"), "<nobr>1 234,5</nobr> EUR");
    EXPECT_EQ(CShopMenuItemBase::FormatStorePrice(19, "CZK"), "<nobr>19</nobr> CZK");
    EXPECT_EQ(CShopMenuItemBase::FormatStorePrice(0.05f, "USD"), "USD <nobr>0.05</nobr>");
}

TEST(ShopJourney, ThePlusesLeadToCashForMoneyAndCoinsForCash) {
    Journey game(WellOffShopper());
    const int cash = game.Balance(ECurrency::HardCurrency);
    const int coins = game.Balance(ECurrency::SoftCurrency);

    game.Tap("CashHud/Plus");
    game.Wait(2);
    game.Shot("shop-cash");
    game.Tap("TinyGoldPack/Buy");
    game.Tap("SandboxStore/Close");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash);

    game.Tap("TinyGoldPack/Buy");
    game.Tap("SandboxStore/Confirm");
    game.Wait(1);
    game.Settle();
    EXPECT_GT(game.Balance(ECurrency::HardCurrency), cash);

    game.Tap("CoinsHud/Plus");
    game.Wait(2);
    game.Tap("SmallSilverPack/Buy");
    game.Tap("ConfirmPrice");
    ReconnectAndCompare(game);
    EXPECT_GT(game.Balance(ECurrency::SoftCurrency), coins);
}

TEST(ShopJourney, DispatchersAreHiredForAVideoExtendedAndBoughtForGood) {
    Journey game(WellOffShopper());
    const auto dispatchers = [&] { return game.Managers().Dispatchers; };
    const EDispatcher next = dispatchers()->NextDispatcherForSale(EDispatcherType::Permanent);
    OpenShopAt(game, "DispatchersTab");
    game.Shot("shop-dispatchers");
    game.Tap("SkipItsTab");
    game.WaitFor(Tr("ShopMenu.TabLockedTooltip", 20));

    game.Tap("DispatcherForAd/Buy");
    game.WaitUntil([&] { return dispatchers()->OwnsDispatcher(EDispatcher::Jacob); }, "the end of the video");
    game.Tap("PermanentDispatcher/Buy");
    game.Tap("ConfirmPrice");

    game.Get<CGoToController>().DoAction(std::make_shared<CGoToShop>()->SetGoToDispatchers({EDispatcher::Caroline}));
    game.Wait(2);
    game.Tap("HireCaroline/BuyShort");
    game.Tap("ConfirmPrice");
    const auto firstEnd = dispatchers()->GetDispatcher(EDispatcher::Caroline)->ExpirationTime();
    game.Wait(1);
    game.Tap("HireCaroline/BuyLong");
    game.Shot("shop-extend");
    game.Tap("ConfirmPrice");

    ReconnectAndCompare(game);
    EXPECT_TRUE(dispatchers()->OwnsDispatcher(next));
    EXPECT_GE(dispatchers()->GetDispatcher(EDispatcher::Caroline)->ExpirationTime(), firstEnd + 7 * 86'400 - 5);
}

TEST(ShopJourney, PacksOfDispatchersAndSkipItsAreBoughtForMoney) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    const auto pay = [&](const std::string& button) {
        game.Tap(button);
        game.Tap("SandboxStore/Confirm");
        game.Wait(2);
        game.Settle();
    };
    const int dispatchers = game.Managers().Dispatchers->TotalDispatchersCount();
    const int tokens = game.Balance(ECurrency::SkipItToken);
    OpenShopAt(game, "DispatchersTab");
    pay("TemporaryPack/Buy");
    EXPECT_FALSE(game.Sees("TemporaryPack/Buy"));
    pay("PermanentPack/Buy");
    game.Tap("SkipItsTab");
    game.Wait(2);
    game.Shot("shop-skip-its");
    pay("SmallSkipItTokensPack/Buy");

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().Dispatchers->TotalDispatchersCount(), dispatchers + 4);
    EXPECT_GT(game.Balance(ECurrency::SkipItToken), tokens);
}

TEST(ShopJourney, AShortageOfCashOffersTwoPacks) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const int cash = game.Balance(ECurrency::HardCurrency);
    game.Server().Web().SetRemoteValue("abtest_quickbuy_hardcurrency", "true");
    game.Restart();
    game.Get<CMenuManagerGlobal>().OpenCurrencyExchangeMenu(ECurrency::HardCurrency, cash + 100);
    game.Wait(1);
    game.Shot("shop-missing-cash");
    game.Tap("MissingDollars/TinyGoldPack/Buy");
    game.Tap("SandboxStore/Confirm");
    game.Wait(1);

    ReconnectAndCompare(game);
    EXPECT_GT(game.Balance(ECurrency::HardCurrency), cash);
}

TEST(ShopJourney, TheTabsFollowADragAndABeginnerFindsLocks) {
    Journey game(ELikeABossPreset::PlayerLevel3);
    const auto isSelected = [&](EShopMenuTab tab) {
        auto& shop = *game.Get<CMenuManagerGlobal>().GetMenu<CShopMenu>(EGlobalMenuId::Shop);
        return shop.Object().FindAllInChildren<CTabButton>().at(static_cast<size_t>(tab))->IsActive();
    };
    OpenShopAt(game, "DispatchersTab");
    game.Shot("shop-beginner");
    EXPECT_TRUE(isSelected(EShopMenuTab::Dispatchers));
    game.Tap("ScrewBox/Lock");
    game.WaitFor(Tr("ShopMenu.ItemLockedTooltip", 5));

    game.Drag({1000, 320}, {200, 320});
    game.Wait(2);
    EXPECT_FALSE(isSelected(EShopMenuTab::Dispatchers));
}

TEST(ShopJourney, ASearchForAHiddenOfferLeavesAnOpenShopAtOnce) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    ASSERT_NE(game.Managers().City->DailyBuildings->AllDailyBuildingsRevealed(), ECityBuildingId::None);
    OpenShopAt(game, "VehiclesTab");
    game.Get<CGoToController>().DoAction(std::make_shared<CGoToShop>()->SetGoToSpecial(
        EShopMenuTab::BestOffer, CGoToShop::ESpecialFlag::ClearHiddenOffer));
    game.Tap("EconomyTab");
}

TEST(ShopJourney, AVehicleBoxIsOpenedWithKeys) {
    Journey game(WellOffShopper());
    OpenShopAt(game, "VehiclesTab");
    game.Shot("shop-vehicles");
    game.Tap("VehicleBox/Buy");
    SpinAndClaim(game);
    game.Tap("LeaveCrates");
    game.WaitFor("VehicleBox/Buy");

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(ECurrency::SoftKey), 900);
}

TEST(ShopJourney, TheScrewBoxIsFreeThenForAVideoThenRests) {
    Journey game(WellOffShopper());
    OpenShopAt(game, "VehiclesTab");
    game.Tap("ScrewBox/Buy");
    SpinAndClaim(game);
    EXPECT_EQ(game.Managers().Store->ScrewBoxState(), EScrewBoxState::ForAd);
    SpinAndClaim(game);
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");
    game.Tap("ScrewBox/Buy");
    game.WaitFor("The next box is not ready yet");

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().Store->ScrewBoxState(), EScrewBoxState::OnCooldown);
}

} // namespace
} // namespace tramvik
