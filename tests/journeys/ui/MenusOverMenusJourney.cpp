#include "config/city/ConfigStaticCityHall.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "core/camera/CameraController.h"
#include "core/graphics/PostProcessControllerTramvik.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/LandForSale.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"
#include "ui/hud/levelup/LevelUpLocker.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

CMenuManagerGlobal& GlobalMenus(Journey& game) {
    return game.Get<CMenuManagerGlobal>();
}

bool CanTapStatusBar(const Journey& game) {
    return game.CanTap("WarehouseHud") || game.CanTap("ShopHud") || game.CanTap("CoinsHud");
}

TEST(MenusOverMenus, ALevelUpCoversTheStatusBarAndComesBackUntilItIsClaimed) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    Rearrange(game, [](sandbox::SPlayer& player) { player.state.Progress.Level = 20; });
    if (GlobalMenus(game).LevelUpLocker.LevelSeen) {
        GlobalMenus(game).LevelUpLocker.TryOpenLevelUpMenu(20);
    }
    game.WaitFor("NewLevel/Claim");
    game.Wait(1);
    EXPECT_FALSE(CanTapStatusBar(game));
    game.Shot("level-up-over-bar");

    // As a go-to does on its way to another place.
    GlobalMenus(game).KillAllMenus();
    game.Tap("NewLevel/Claim");
    game.WaitUntil([&] { return CanTapStatusBar(game); }, "the bar");
    game.Settle();
    EXPECT_EQ(game.Managers().Progress->LastSeenLevel(), 20);
}

TEST(MenusOverMenus, ANewLevelIsSeenBeforeTheWindowsThatOpenByThemselves) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                  .date = {2026, 3, 7, 12},
                  .popups = true,
                  .arrange = [](sandbox::SPlayer& player) {
                      constexpr int Month = 30 * 86'400;
                      ++player.state.Progress.Level;
                      player.state.OfferWall.Rewards = {{2500, 1.5f, "Tasks"}};
                      player.state.Profile.PremiumSupport = CPremiumSupportEligibilityDto{
                          .IsEligible = true, .EndTime = player.account.lastActionTime + Month};
                  }});
    std::set<std::string> windows{"OfferwallClaim/Claim", "PopUpOffer/Close", "PremiumSupport/Ok", "Weekend/Close"};
    const auto shown = [&] { return std::ranges::find_if(windows, [&](const auto& way) { return game.Sees(way); }); };
    game.WaitUntil([&] { return shown() != windows.end() || game.CanTap("NewLevel/Claim"); }, "the new level");
    EXPECT_EQ(shown(), windows.end()) << *shown();
    game.Tap("NewLevel/Claim");
    for (; !windows.empty(); game.Wait(1)) {
        game.WaitUntil([&] { return shown() != windows.end(); }, *windows.begin());
        const auto way = shown();
        game.Tap(*way);
        windows.erase(way);
    }
}

TEST(MenusOverMenus, ALevelThatLoadsTheGameAnewTakesNoWindowWithIt) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .popups = true, .arrange = [](sandbox::SPlayer& player) {
                      ++player.state.Progress.Level;
                  }});
    game.ServerPace().answerSeconds = 1;
    game.Tap("NewLevel/Claim");
    game.Wait(2);
    game.WaitUntilInGame();
    game.WaitFor("PopUpOffer/Close");
}

TEST(MenusOverMenus, ADescriptionCoversTheStatusBar) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.WaitUntil([&] { return CanTapStatusBar(game); }, "the bar");
    GlobalMenus(game).OpenDescriptionMenu(EMenuDescriptionId::VehicleRepair);
    game.Wait(3);
    EXPECT_FALSE(CanTapStatusBar(game));
}

TEST(MenusOverMenus, WhatADialogNeedsIsReadAgainOnceTheWarehouseHasClosed) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      Give(player, SCurrency{ECurrency::SoftCurrency, 1'000'000});
                      for (const auto material :
                           {EMaterialId::BuildingPlans, EMaterialId::TotalStation, EMaterialId::RoadBarricade}) {
                          Give(player, SMaterial{material, 8});
                      }
                  }});
    LookAt(game, {-15, 0, -15});
    game.Tap(OnScreen(game, {-15, 0, -15}));
    game.WaitFor("BuyLand/Confirm");
    game.Tap("WarehouseHud");
    game.Tap("SpecialTab");
    game.Tap("Warehouse/BuildingPlans/Trash");
    game.Tap("Destroy100");
    game.Tap("DestroyMaterial/Close");
    game.Tap("Warehouse/Close");
    game.Tap("BuyLand/Confirm");
    game.Settle();

    EXPECT_EQ(game.Server().Refusals(), std::vector<std::string>());
    EXPECT_TRUE(game.Sees("BuyLand/Confirm"));
}

TEST(MenusOverMenus, TheExchangeFollowsWhatIsEarnedOverIt) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      Give(player, SCurrency{ECurrency::HardCurrency, 1'000});
                  }});
    const auto earnOverIt = [&](int coins) {
        GlobalMenus(game).OpenWarehouseMenu();
        game.WaitFor("Warehouse/Close");
        game.Managers().Currency->DoHcToScCurrencyExchange(coins);
        game.Tap("Warehouse/Close");
        game.Wait(1);
    };
    game.WaitUntil([&] { return CanTapStatusBar(game); }, "the bar");
    GlobalMenus(game).OpenCurrencyExchangeMenu(ECurrency::SoftCurrency, game.Balance(ECurrency::SoftCurrency) + 500);
    game.WaitFor("CurrencyExchange/Close");
    earnOverIt(200);
    EXPECT_EQ(game.Text("Missing/Amount"), "x300");
    earnOverIt(300);
    EXPECT_FALSE(game.Sees("CurrencyExchange"));
}

TEST(MenusOverMenus, TheShopTakesTheWholeWarehouseAway) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, SMaterial{EMaterialId::Coal, 100}); }});
    game.Tap("WarehouseHud");
    game.Tap("Warehouse/Coal/Trash");
    game.WaitFor("Destroy10");
    game.Tap("ShopHud");
    game.Wait(1);
    game.Tap("Shop/Close");
    game.Wait(1);

    EXPECT_FALSE(GlobalMenus(game).IsActive());
}

TEST(MenusOverMenus, AWindowThatStaysOpenInTheCityHidesNothingOnTheWorldMap) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    // The house opens its window once the camera is there.
    TapBuilding(game, game.Managers().City->GetBuilding(ECityBuildingId::CityHall)->Uid());
    game.Get<CMenuManagerGlobal>().OpenContractsMenu();
    game.Wait(2);
    game.Tap("ContractCard/GoTo");
    game.WaitUntilInGame(EGameMode::World);
    game.Tap("DispatchForContract/Close");
    game.Wait(2);
    game.Shot("world-after-city-window");
    EXPECT_TRUE(game.CanTap("ContractsHud"));
    game.Tap("BackToCity");
    game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the city");
    game.Wait(2);
    game.Shot("city-window-again");
    game.Press(Key::Escape);
    game.Wait(2);
    EXPECT_TRUE(game.CanTap("ContractsHud"));
}

TEST(MenusOverMenus, AMapIsFreeAgainWhateverEndsTheWindowOverIt) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const std::vector<std::pair<const char*, Action<>>> ends = {
        {"a menu that was to follow refuses", Unowned([&] { GlobalMenus(game).OpenPremiumSupportMenu(); })},
        {"it is killed", Unowned([&] { GlobalMenus(game).KillAllMenus(); })},
        {"it is killed on the way to another", Unowned([&] {
             GlobalMenus(game).OpenAnnouncementsMenu();
             GlobalMenus(game).KillAllMenus();
         })},
    };
    for (const auto& [what, end] : ends) {
        game.Tap("ContractsHud");
        game.Wait(1);
        end();
        game.Wait(1);
        EXPECT_EQ(DeafPartOfMap(game), "") << what;
        EXPECT_FALSE(game.Get<CCameraController>().postProcessController->IsRendererFreezed()) << what;
    }
}

TEST(MenusOverMenus, TaxesAreCollectedAgainWithoutTheVideo) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SkipItToken, 0}); }});
    PassTime(game, CConfigStaticCityHall::AdRefresh + 60);
    game.Get<CMenuManagerCity>().OpenCityHallMenu();
    game.Wait(1);
    PassTime(game, 3600);
    const int atFirst = game.Balance(ECurrency::SoftCurrency);
    const std::string offered = game.Text("ClaimCoins");
    game.Tap("ClaimCoins");
    EXPECT_THAT(offered, testing::HasSubstr(std::to_string(game.Balance(ECurrency::SoftCurrency) - atFirst)));
    game.Tap("ExtraCoins");
    game.Tap("SandboxAd/Close");
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("ExtraCoins"));

    PassTime(game, CConfigStaticCityHall::AdRefresh + 60);
    const int before = game.Balance(ECurrency::SoftCurrency);
    game.Tap("ClaimCoins");
    const int collected = game.Balance(ECurrency::SoftCurrency) - before;
    EXPECT_GT(collected, 0);

    // A video that is watched late leaves what has accrued since.
    PassTime(game, CConfigStaticCityHall::AdRefresh - 600);
    game.Tap("ExtraCoins");
    game.WaitFor("NoCoins");
    PassTime(game, CConfigStaticCityHall::AdRefresh + 60);
    const int again = game.Balance(ECurrency::SoftCurrency);
    game.Tap("ClaimCoins");
    EXPECT_GT(game.Balance(ECurrency::SoftCurrency) - again, collected * 3 / 2);
    ReconnectAndCompare(game);
}

} // namespace
} // namespace tramvik
