#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "config/game/ConfigStaticGame.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "core/assets/Looks.h"
#include "core/modes/GameMode.h"
#include "core/root/BaseGameShortcut.h"
#include "crate/scene/CrateOpeningManager.h"
#include "engine/localisation/Tr.h"
#include "journeys/shop/Shopping.h"
#include "menus/shop/ShopMenu.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "protocol/city/PromoDataDto.h"
#include "protocol/ids/AdType.h"
#include "protocol/shop/PlayerDataShopSortimentDto.h"
#include "sandbox/Sandbox.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/server/Turn.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

using ShopFlag = CGoToShop::ESpecialFlag;

CGoToShop::Ptr ToBoxes(ShopFlag flag) {
    return std::make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::Vehicles, flag);
}

/// The boxes that have an arrow on their button.
std::vector<std::string> PointedBoxes(Journey& game) {
    std::vector<std::string> boxes{"ScrewBox",           "BigScrewBox",    "VehicleBox",
                                   "AdvancedVehicleBox", "SpecialItemBox", "PremiumVehicleBox"};
    std::erase_if(boxes, [&](const std::string& box) {
        return !game.CanTap(box + "/Buy") || !ArrowPointsAt(game, box + "/Buy");
    });
    return boxes;
}

TEST(ShopGoToJourney, EachRequestPointsAtItsBoxes) {
    Journey game(Shopper(ELikeABossPreset::PlayerLevel50,
                         [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SoftKey, 150}); }));
    const std::pair<CGoToShop::Ptr, std::vector<std::string>> cases[] = {
        {ToBoxes(ShopFlag::None), {"VehicleBox", "AdvancedVehicleBox"}},
        {ToBoxes(ShopFlag::SpecialItemBox), {"SpecialItemBox"}},
        {ToBoxes(ShopFlag::ShowFreeScrewsBox), {"ScrewBox"}},
        {ToBoxes(ShopFlag::ShowBigScrewBox), {"BigScrewBox"}},
        {ToBoxes(ShopFlag::ShowAvailableScrewBoxes), {"ScrewBox", "BigScrewBox"}},
        {ToBoxes(ShopFlag::ShowAnyBoxOfScrews), {"ScrewBox"}},
        {ToBoxes(ShopFlag::ShowBasicVehicleBoxes)->SetMustHaveCurrency(), {"VehicleBox"}},
        {ToBoxes(ShopFlag::ShowAllVehicleBoxes), {"VehicleBox", "AdvancedVehicleBox", "PremiumVehicleBox"}},
    };
    for (const auto& [request, boxes] : cases) {
        GoToInShop(game, request);
        EXPECT_EQ(PointedBoxes(game), boxes) << request->GetData();
        game.Tap("Shop/Close");
        game.Wait(1);
    }
}

TEST(ShopGoToJourney, TheMissingVehiclesOfARegionAreSoughtInItsOwnCrates) {
    Journey game(Shopper(ELikeABossPreset::PlayerLevel50, [](sandbox::SPlayer& player) {
        std::erase_if(player.state.Vehicles.Vehicles,
                      [](const CVehicleItemDto& vehicle) { return vehicle.Id == EVehicleId::PereMarquette1225; });
        Give(player, SCurrency{ECurrency::SoftKey, 1000});
    }));
    game.Tap("VehiclesHud");
    game.Tap("VehiclesMenu/Region1");
    game.Wait(1);
    for (int tries = 0; tries < 8 && !game.CanTap("CrateOffer/GoToShop"); ++tries) {
        game.Drag({1000, 400}, {300, 400});
        game.Wait(1);
    }
    game.Tap("CrateOffer/GoToShop");
    game.Tap("VehicleBox/Buy");
    game.WaitFor("OpenCrate");
    game.Wait(1);
    game.Shot("crate-of-region-1");
    EXPECT_EQ(game.Get<CCrateOpeningManager>().CrateOpeningData()->Region, ERegion::Region1);
}

TEST(ShopGoToJourney, TheTabOfWhatWasAskedForIsLitUp) {
    Journey game(Shopper(ELikeABossPreset::PlayerLevel50));
    const std::pair<const char*, EShopMenuTab> cases[] = {
        {"CoinsHud/Plus", EShopMenuTab::DollarsAndCoins},
        {"GoldKeysHud", EShopMenuTab::Vehicles},
    };
    for (const auto& [button, tab] : cases) {
        game.Tap(button);
        game.Wait(2);
        EXPECT_EQ(game.Find("Shop").Get<CShopMenu>().CurrentActiveButton(), static_cast<int>(tab)) << button;
        game.Tap("Shop/Close");
        game.Wait(1);
    }
}

TEST(ShopGoToJourney, TheWantedTilesComeIntoViewOnTheNarrowestAndTheWidestScreen) {
    Journey game(Shopper(ELikeABossPreset::PlayerLevel50));
    const auto to = [] { return std::make_shared<CGoToShop>(); };
    const std::pair<CGoToShop::Ptr, std::vector<std::string>> cases[] = {
        {to()->SetGoToShopCurrency(ECurrency::SoftCurrency), {"SmallSilverPack/Buy", "BigSilverPack/Buy"}},
        {to()->SetGoToDispatchers({EDispatcher::Oliver}), {"TemporaryPack/Buy"}},
        {to()->SetGoToShopCurrency(ECurrency::HardCurrency), {"MicroGoldPack/Buy", "NormalGoldPack/Buy"}},
        {to()->SetGoToDispatchers({EDispatcher::Jacob}), {"DispatcherForAd/Buy"}},
        {to()->SetGoToSpecial(EShopMenuTab::DollarsAndCoins, ShopFlag::Offerwall), {"Offerwall/Buy"}},
        {ToBoxes(ShopFlag::ShowBasicVehicleBoxes), {"VehicleBox/Buy", "AdvancedVehicleBox/Buy"}},
        {ToBoxes(ShopFlag::SpecialItemBox), {"SpecialItemBox/Buy"}},
    };
    for (const int width : {960, 1680}) {
        game.Resize({width, 720});
        for (const auto& [request, buttons] : cases) {
            GoToInShop(game, request);
            for (const std::string& button : buttons) {
                EXPECT_TRUE(game.CanTap(button)) << button << " at " << width;
            }
        }
    }
}

TEST(ShopGoToJourney, ARestingScrewBoxLeadsToTheTradeCentreIfThatSellsOne) {
    Journey game(Shopper(ELikeABossPreset::PlayerLevel50, [](sandbox::SPlayer& player) {
        Give(player, SCurrency{ECurrency::TradeCoin, 100'000});
        player.state.StoreSortiment.ScrewBox = CStoreScrewBoxDto{EScrewBoxState::OnCooldown, 4'000'000'000};
    }));
    ASSERT_TRUE(game.Managers().TradeCenter->IsAnyScrewBoxCanBuy());
    GoToInShop(game, ToBoxes(ShopFlag::ShowAnyBoxOfScrews));
    game.Wait(2);
    EXPECT_FALSE(ShopOf(game).IsActive());
    EXPECT_TRUE(game.Sees("TradeCenter"));
}

TEST(ShopGoToJourney, WithoutKeysOrAFreeBoxThePlayerIsToldOrLedToTheBigOne) {
    Journey game(Shopper(ELikeABossPreset::PlayerLevel14, [](sandbox::SPlayer& player) {
        Give(player, SCurrency{ECurrency::SoftKey, 99});
        player.state.StoreSortiment.ScrewBox = CStoreScrewBoxDto{EScrewBoxState::OnCooldown, 4'000'000'000};
        // The pass may hold such a box, too.
        player.state.TransportPass.Data->FreeItems.front().IsFreeRewardClaimed = true;
    }));
    GoToInShop(game, ToBoxes(ShopFlag::ShowBasicVehicleBoxes)->SetMustHaveCurrency());
    EXPECT_TRUE(game.Sees(Tr("Generic.NotEnoughKeys")));
    EXPECT_FALSE(ShopOf(game).IsActive());

    ASSERT_FALSE(game.Managers().TradeCenter->IsAnyScrewBoxCanBuy());
    GoToInShop(game, ToBoxes(ShopFlag::ShowAnyBoxOfScrews));
    game.Wait(3);
    EXPECT_EQ(PointedBoxes(game), std::vector<std::string>{"BigScrewBox"});
}

TEST(ShopGoToJourney, AScrewBoxThatHasRestedOutOfSightCountsAsFree) {
    Journey game(Shopper(ELikeABossPreset::PlayerLevel14));
    const auto letItRest = [&] {
        Rearrange(game, [end = CBaseGameShortcut::EpochTime() + 60](sandbox::SPlayer& player) {
            player.state.StoreSortiment.ScrewBox = CStoreScrewBoxDto{EScrewBoxState::OnCooldown, end};
        });
        PassTime(game, 61);
    };

    letItRest();
    GoToInShop(game, ToBoxes(ShopFlag::ShowAnyBoxOfScrews));
    EXPECT_EQ(PointedBoxes(game), std::vector<std::string>{"ScrewBox"});

    letItRest();
    EXPECT_EQ(game.Managers().Store->CratesMarkerValue(), 1);
    game.Tap("ShopHud");
    game.Wait(1);
    EXPECT_TRUE(game.Sees("VehiclesTab/1"));
}

TEST(ShopGoToJourney, TheKeysOnTheHudLeadToTheirBoxes) {
    Journey game(Shopper(ELikeABossPreset::PlayerLevel50));

    game.Tap("KeysHud");
    game.Wait(2);
    EXPECT_EQ(PointedBoxes(game), (std::vector<std::string>{"VehicleBox", "AdvancedVehicleBox"}));

    game.Tap("GoldKeysHud");
    game.Wait(2);
    EXPECT_EQ(PointedBoxes(game), std::vector<std::string>{"SpecialItemBox"});
}

TEST(ShopGoToJourney, ARequestAtTheWheelLeadsBackAndOnToTheTile) {
    Journey game(Shopper());
    OpenShopAt(game, "VehiclesTab");
    game.Tap("VehicleBox/Buy");
    game.WaitFor("OpenCrate");
    GoToInShop(game, std::make_shared<CGoToShop>()->SetGoToShopCurrency(ECurrency::SoftCurrency));
    game.WaitUntilInGame();
    game.Wait(2);
    EXPECT_EQ(game.Mode(), EGameMode::City);
    EXPECT_TRUE(game.CanTap("SmallSilverPack/Buy"));
}

TEST(ShopGoToJourney, HirePointsAtAllWhomTheDispatchersMenuOffers) {
    Journey game(Shopper(ELikeABossPreset::PlayerLevel50, [&](sandbox::SPlayer& player) {
        Give(player, SCurrency{ECurrency::SkipItToken, 0});
        player.state.RemainingAds = {{EAdType::DispatcherJacob, 1, 4'000'000'000}};
        sandbox::CTurn turn(player, player.account.lastActionTime, {});
        for (const CConfigStaticDispatcher& row : CConfigStatic::Dispatchers().GetAllDispatchers()) {
            if (row.type == EDispatcherType::Permanent && !sandbox::OwnsDispatcher(turn, row.id)) {
                sandbox::HireDispatcher(turn, row.id, sandbox::ForGood);
            }
        }
    }));
    game.Tap("DispatchersHud");
    game.Tap("Hire");
    game.Wait(2);
    game.Shot("shop-hire");
    for (const char* dispatcher : {"HireCaroline", "HireMaurice", "HireOliver"}) {
        EXPECT_TRUE(ArrowPointsAt(game, Format("{0}/BuyShort", dispatcher))) << dispatcher;
    }
    game.Tap("HireOliver/BuyShort");
    game.WaitFor(Tr("DispatchersMenu.BuyRequiredFirst", NameOf(EDispatcher::Caroline)));
}

TEST(ShopGoToJourney, TheOfferwallOpensAtItsLevel) {
    const auto beAt = [](int level) {
        return [level](sandbox::SPlayer& player) {
            player.state.Progress.Level = player.state.Progress.LastSeenLevel = level;
        };
    };
    Journey game(Shopper(ELikeABossPreset::PlayerLevel15, beAt(CConfigStaticGame::OfferwallUnlockLevel - 1)));
    OpenShopAt(game, "DollarsAndCoinsTab");
    EXPECT_FALSE(game.Sees("Offerwall"));
    Rearrange(game, beAt(CConfigStaticGame::OfferwallUnlockLevel));
    OpenShopAt(game, "DollarsAndCoinsTab");
    EXPECT_TRUE(game.Sees("Offerwall"));
}

TEST(ShopGoToJourney, TheOfferwallIsPointedAtAndOpened) {
    Journey game(Shopper(ELikeABossPreset::PlayerLevel50, [](sandbox::SPlayer& player) {
        const std::int64_t noon = 1'772'625'600;
        player.state.Promo.Ensure().OfferWall = COfferWallDataDto{COfferWallPromoDto{noon - 60, noon + 7200, 2}, true};
    }));
    GoToInShop(game, std::make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::DollarsAndCoins, ShopFlag::Offerwall));
    game.WaitUntil([&] { return ArrowPointsAt(game, "Offerwall/Buy"); }, "the arrow, once its tile is still");
    EXPECT_TRUE(game.Sees("Offerwall/Bonus"));
    game.Shot("shop-offerwall");
    game.Tap("Offerwall/Buy");
    game.Tap("SandboxOfferwall/Close");
}

TEST(ShopGoToJourney, WithNoOfferLeftToRevealABuildingIsPointedAt) {
    const auto landmarks = CConfigStatic::DailyBuildings().GetBuildings(ECityBuildingType::Economy, ELiveEvent::None);
    Journey game(Shopper(ELikeABossPreset::PlayerLevel50, [&](sandbox::SPlayer& player) {
        player.state.DynamicOffers.OffersSets.clear();
        CDailyBuildingDto daily;
        daily.Guid = "landmark";
        daily.BuildingId = landmarks.back()->BuildingId;
        daily.RemainingCount = 1;
        player.state.DailyBuildings.DailyBuildings = {daily};
    }));
    game.Enter(EGameMode::World);
    OpenShopAt(game, "VehiclesTab");
    GoToInShop(game, ToBoxes(ShopFlag::ClearHiddenOffer));
    game.WaitUntilInGame();
    game.Wait(1.5f);
    game.Shot("shop-hidden-building");
    EXPECT_TRUE(ArrowPointsAt(game, "Cover"));
}

} // namespace

} // namespace tramvik
