#include "app/GameHost.h"
#include "art/kit/Kit.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/buildings/CityBuildingPackageManager.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "core/modes/GameMode.h"
#include "engine/localisation/Tr.h"
#include "journeys/contracts/ContractSteps.h"
#include "menus/needmore/NeedMoreResourcesMenu.h"
#include "menus/warehouse/WarehousePopulationLimit.h"
#include "platform/canvas/Image.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "protocol/ids/TutorialState.h"
#include "sandbox/web/WebHost.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"
#include "support/platform/DoubleTap.h"
#include "ui/goto/GoToData.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(WarehouseJourney, DestroyedMaterialStaysGoneAfterRestart) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, SMaterial{EMaterialId::Coal, 919}); }});

    game.Tap("WarehouseHud");
    game.WaitFor("Warehouse/Coal");
    EXPECT_TRUE(game.Sees("LockedChip")) << "The locks spring open when the tabs are first seen";
    game.Tap("SpecialTab");
    game.Wait(2);
    game.Shot("warehouse-special");
    game.Tap("EvolutionTab");
    game.Tap("MaterialsTab");
    game.Shot("warehouse");
    game.Tap("Warehouse/Coal/Trash");
    game.Tap("Destroy10");
    game.Wait(0.5f);
    game.Shot("destroy-material");
    game.Settle();
    game.Restart();

    EXPECT_EQ(game.Stock(EMaterialId::Coal), 909);
}

TEST(WarehouseJourney, ASecondTapOnABinThrowsNothingAwayUnseen) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    const int stored = game.Stock(EMaterialId::CrudeOil);
    game.Tap("WarehouseHud");
    game.Wait(1);
    const Vec2 bin = game.MiddleOf("Warehouse/CrudeOil/Trash");
    game.Tap(bin);
    EXPECT_FALSE(TapAgain(game, 0.6f));
    EXPECT_EQ(game.Stock(EMaterialId::CrudeOil), stored);
    game.Tap(bin);
    EXPECT_LT(game.Stock(EMaterialId::CrudeOil), stored) << "a button has come up there";
}

TEST(WarehouseJourney, AnUpgradeSurvivesARestart) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    const int level = game.Managers().Profile->WarehouseLevel();
    const auto& next = *CConfigStatic::Profile().GetWarehouseLevelInfo(level + 1);
    Rearrange(game, [&](sandbox::SPlayer& player) {
        Give(player, SCurrency{ECurrency::SoftCurrency, next.Price});
        for (const SMaterial& material : next.MaterialsNeeded) {
            Give(player, material);
        }
    });

    game.Tap("WarehouseHud");
    game.Tap("Warehouse/Upgrade");
    game.Wait(1);
    game.Shot("warehouse-upgrade");
    game.Tap("WarehouseUpgrade/Confirm");
    game.Wait(4);
    game.Settle();
    game.Restart();

    EXPECT_EQ(game.Managers().Profile->WarehouseLevel(), level + 1);
}

TEST(WarehouseJourney, OnlyTheLargestButtonTakesASmallerRest) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Materials.clear();
                      Give(player, SMaterial{EMaterialId::Coal, 9});
                  }});
    game.Tap("WarehouseHud");
    game.Tap("Warehouse/Coal/Trash");
    game.Tap("Destroy10");
    EXPECT_EQ(game.Stock(EMaterialId::Coal), 9);
    EXPECT_EQ(game.Text("Destroy100/Caption"), "-9");
    game.Tap("Destroy100");
    game.Wait(1.7f);
    EXPECT_TRUE(game.Sees("Recycler/Particle/Icon"));
    EXPECT_EQ(game.Stock(EMaterialId::Coal), 0);
    ReconnectAndCompare(game);
}

TEST(WarehouseJourney, CanBeClearedBeforeTheMainTutorialEnds) {
    Journey game(
        {.preset = ELikeABossPreset::PlayerLevel19, .tutorials = true, .arrange = [](sandbox::SPlayer& player) {
             player.state.Progress.TutorialStates.TutorialStateGlobal = ETutorialState::TrainClaimed;
             Give(player, SMaterial{EMaterialId::Coal, 50});
         }});
    SilenceTutorials(game);
    game.Tap("WarehouseHud");
    game.Tap("Warehouse/Coal/Trash");
    game.Tap("Destroy10");
    game.Settle();
    EXPECT_EQ(game.Stock(EMaterialId::Coal), 40);
}

TEST(WarehouseJourney, TheLargestWarehouseOnlyListsItsBonuses) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel300, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Profile.WarehouseLevel = CConfigStatic::Profile().WarehouseLevels() - 1;
                      player.state.TransportPass.Data->PremiumWithBonusEnabled = true;
                  }});
    const int level = game.Managers().Profile->WarehouseLevel();
    Navigate(game, std::make_shared<CGoToWarehouse>()->SetShowUpgradeMenu(/*pointAtAdButtons=*/false));
    EXPECT_FALSE(game.Sees("HintArrow")) << "There is no next step";
    game.Tap("WarehouseUpgrade/Confirm");
    EXPECT_TRUE(game.Sees("EmptySpace"));
    EXPECT_EQ(game.Managers().Profile->WarehouseLevel(), level);
    EXPECT_EQ(game.Find("WarehouseUpgrade/Confirm").Get<kit::ButtonFace>().GetRole(), kit::Role::Unavailable);

    game.Tap("CapacityPanel/Bonus");
    game.WaitFor(Tr("WarehouseMenu.Upgrade.PopupList.TransportPassBonus"));
    game.Shot("warehouse-largest");
    game.Press(Key::Escape);
    game.Wait(0.5f);
    EXPECT_FALSE(game.Sees(Tr("WarehouseMenu.Upgrade.PopupList.TransportPassBonus")));
    EXPECT_TRUE(game.CanTap("CapacityPanel/Bonus"));
}

TEST(WarehouseJourney, ALockedTabSaysWhenItOpens) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Tap("WarehouseHud");
    game.Tap("EvolutionTab");
    game.WaitFor(Tr("ShopMenu.TabLockedTooltip", 34));
    EXPECT_TRUE(game.Sees("Warehouse/Coal"));
    EXPECT_EQ(game.Text("EvolutionTab/LockedChip/Text"), "Level 34");
    game.Shot("warehouse-young");
}

TEST(WarehouseJourney, AnEmptiedCardSinksAndATabKeepsItsPlace) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Materials.clear();
                      Give(player, SMaterial{EMaterialId::IronOre, 30});
                      Give(player, SMaterial{EMaterialId::Coal, 20});
                  }});
    const auto isOreFirst = [&] { return game.MiddleOf("Warehouse/IronOre").x < game.MiddleOf("Warehouse/Coal").x; };
    game.Get<CMenuManagerGlobal>().OpenWarehouseMenu(true);
    game.Wait(1);
    game.Shot("warehouse-pulse");
    EXPECT_TRUE(isOreFirst());

    game.Tap("Warehouse/IronOre/Trash");
    game.Tap("Destroy25");
    game.Tap("DestroyMaterial/Close");
    game.Wait(1);
    EXPECT_FALSE(isOreFirst());
    EXPECT_TRUE(game.Text("Warehouse/Fullness/Text").starts_with("25/"));

    const Vec2 top = game.MiddleOf("Warehouse/Coal");
    game.Drag(top + Vec2(0, 150), top + Vec2(0, 90));
    game.Wait(1);
    const float scrolled = game.MiddleOf("Warehouse/Coal").y;
    ASSERT_LT(scrolled, top.y - 20);
    game.Tap("EvolutionTab");
    game.Wait(3);
    game.Shot("warehouse-evolution");
    game.Tap("MaterialsTab");
    game.Wait(1);
    EXPECT_NEAR(game.MiddleOf("Warehouse/Coal").y, scrolled, 1);
}

TEST(WarehouseJourney, ATaskToThrowMaterialsAwayPointsAtThoseAndNotAtTheSpecialItemsSeenLast) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Tap("WarehouseHud");
    game.Tap("SpecialTab");
    game.Tap("Warehouse/Close");
    game.Wait(1);
    Navigate(game, std::make_shared<CGoToWarehouse>()->SetPulseDestroyButtons());
    EXPECT_TRUE(game.Sees("Warehouse/Coal"));
    EXPECT_TRUE(ArrowPointsAt(game, "Trash"));
}

TEST(WarehousePopulationLimit, WarnsOnlyWhileThePopulationIsShort) {
    Driver game(
        [](GameObject& screen) { kit::Node(screen).Part<CWarehousePopulationLimit>("Limit").At(anchor::Center); });
    auto& limit = game.Find("Limit").Get<CWarehousePopulationLimit>();

    limit.Set(299, 300);
    game.Shot("population-limit");
    EXPECT_TRUE(game.Sees("Insufficient"));
    limit.Set(300, 300);
    EXPECT_FALSE(game.Sees("Insufficient"));
    EXPECT_EQ(CWarehousePopulationLimit::ColorToHex({1, 0.5f, 0.04f, 0.5f}), "#ff7f0a");
}

TEST(ProductionMenusJourney, ThePlusSignsFollowTheirAbTest) {
    for (const auto& [variant, color] : {std::pair("3", theme::Confirm), std::pair("1", theme::Navigate)}) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel50, .beforeStart = [&](CGameHost& host) {
                          host.Sandbox().Web().SetRemoteValue("abtest_uximprovement_clickbuttons", variant);
                      }});
        const auto colorOf = [&](const char* plus) {
            game.WaitFor(plus);
            return game.Find(plus).Get<Image>().GetShape()->top;
        };
        game.Enter(EGameMode::World);
        EXPECT_EQ(colorOf("MaterialBar/Coal/Plus"), color);
        game.Tap("WarehouseHud");
        EXPECT_EQ(colorOf("Warehouse/Coal/Plus"), color);
        game.Shot(Format("plus-variant-{0}", variant));
    }
}

TEST(NeedMoreJourney, TheCargoTerminalsLoadIsClaimedOnTheSpot) {
    constexpr int CommonSlot = 4;
    Journey game({.preset = ELikeABossPreset::PlayerLevel75,
                  .arrange = [](sandbox::SPlayer& player) { player.state.Materials.clear(); }});
    auto& terminal = *game.Managers().CargoTerminal;
    const auto vehicles = terminal.Decorators->GetDecorator(EMaterialId::Coal).GetSlotAvailableVehicles(CommonSlot);
    const SCargoMaterialSlot slot(EMaterialId::Coal, vehicles.at(0)->Data->Id, CommonSlot);
    terminal.RequestBuyCargoSlot(slot);
    terminal.RequestAssignVehicle(slot);

    game.Get<CMenuManagerGlobal>().OpenNeedMoreResources(EMaterialId::Coal, 1, CGoToSource("Test"), {}, 1);
    game.Tap("NeedMore/SpeedUp");
    game.Shot("need-more-cargo");
    game.Tap("ConfirmPrice");
    game.Wait(1);
    game.Tap(game.MiddleOf("NeedMore/Claim"));
    game.Wait(2);
    EXPECT_GT(game.Stock(EMaterialId::Coal), 0);
    EXPECT_FALSE(game.Sees("NeedMore/Wanted"));
}

TEST(NeedMoreJourney, MailIsOnlySoldBeforeTheCityHallCollectsIt) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Get<CMenuManagerGlobal>().OpenNeedMoreResources(EMaterialId::Mail, 30, CGoToSource("Test"), {}, 30);
    game.WaitFor("NeedMore/Pay");
    game.Shot("need-more-mail");
    EXPECT_FALSE(game.Sees(Tr("NeedMoreResources.Mail")));
}

TEST(NeedMoreJourney, MailThatRipensWhileTheMapIsShownIsCollectedThere) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                  .arrange = [](sandbox::SPlayer& player) { player.state.Materials.clear(); }});
    game.Get<CCityBuildingManager>().PackageManager->TryClaimPackagesInCity(nullptr);
    game.Settle();
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, SMaterial{EMaterialId::Mail, 0}); });
    game.Tap("WorldHud");
    game.WaitUntilInGame(EGameMode::World);
    PassTime(game, CConfigStaticCityBuildings::PackageWaitingDuration + 60);

    game.Tap("ContractsHud");
    game.Tap("VipTab");
    game.Tap("GetMaterial#1");
    game.Wait(1);
    game.Shot("need-more-mail-map");
    game.Tap("NeedMore/ClaimMail");
    game.Settle();
    EXPECT_GT(game.Stock(EMaterialId::Mail), 0);
}

TEST(NeedMoreJourney, AHalfDeliveredContractMissesOnlyWhatItStillNeeds) {
    constexpr int CommonSlot = 4;
    constexpr int StillNeeded = 3000;
    Journey game({.preset = ELikeABossPreset::PlayerLevel75, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Materials.clear();
                      CContractItemDto& contract = contractSteps::KeepOneContract(player, EContractType::Casual);
                      contract.MaterialToTransport = EMaterialId::Coal;
                      contract.InitialMaterialAmount = 2 * StillNeeded;
                      contract.RemainingMaterialAmount = StillNeeded;
                  }});
    auto& terminal = *game.Managers().CargoTerminal;
    const auto vehicles = terminal.Decorators->GetDecorator(EMaterialId::Coal).GetSlotAvailableVehicles(CommonSlot);
    const SCargoMaterialSlot slot(EMaterialId::Coal, vehicles.at(0)->Data->Id, CommonSlot);
    terminal.RequestBuyCargoSlot(slot);
    terminal.RequestAssignVehicle(slot);

    contractSteps::OpenCasualContracts(game);
    game.Tap("ContractCard#1/GoTo");
    game.Tap("GetMore/Action");
    EXPECT_EQ(game.Text("NeedMore/Missing"), Format("x{0}", StillNeeded));
    game.Tap("NeedMore/SpeedUp");
    game.Tap("ConfirmPrice");
    game.Wait(1);
    game.Tap(game.MiddleOf("NeedMore/Claim"));
    game.Wait(2);
    EXPECT_GT(game.Stock(EMaterialId::Coal), 0);
    EXPECT_EQ(game.Text("NeedMore/Missing"), Format("x{0}", StillNeeded - game.Stock(EMaterialId::Coal)));
}

TEST(NeedMoreJourney, TheShopSaysFromWhenItSellsABoxThatItDoesNotShow) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = [](sandbox::SPlayer& player) {
                      // The next level takes special items.
                      player.state.Profile.WarehouseLevel = 5;
                  }});
    game.Tap("WarehouseHud");
    game.Tap("Warehouse/Upgrade");
    game.Tap("WarehouseUpgrade/Requirement3/GoTo");
    game.Tap("NeedMore/Shop/Go");
    game.WaitFor("Parts Box: from level 18.");
    game.Shot("shop-without-parts-box");
    EXPECT_FALSE(game.Sees("SpecialItemBox"));
}

TEST(NeedMoreJourney, PayWorksOnceTheCashHasCome) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      Give(player, SMaterial{EMaterialId::Coal, 0});
                      Give(player, SCurrency{ECurrency::HardCurrency, 0});
                  }});
    auto& menus = game.Get<CMenuManagerGlobal>();
    menus.OpenNeedMoreResources(EMaterialId::Coal, 30, CGoToSource("Test"), {}, 30);
    game.Tap("NeedMore/Pay");
    game.Wait(1);
    ASSERT_EQ(menus.OpenedMenus().size(), 2u);

    game.Server().Arrange([](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::HardCurrency, 500}); });
    game.Managers().Currency->SetCurrencyAmount(ECurrency::HardCurrency, 500, EPlayerDataType::All);
    game.Press(Key::Escape);
    game.Tap("NeedMore/Pay");
    EXPECT_EQ(game.Stock(EMaterialId::Coal), 30);
}

TEST(NeedMoreJourney, PayBuysOnlyWhatIsStillMissingAtThePriceShown) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Materials.clear();
                      Give(player, SCurrency{ECurrency::HardCurrency, 500});
                  }});
    auto& materials = *game.Managers().Materials;
    const auto gain = [&](EMaterialId material, int amount) {
        materials.RequestBuyMaterialForHc(material, amount, nullptr, false, true, nullptr);
        game.Settle();
    };
    const auto askFor = [&](int missing) {
        game.Get<CMenuManagerGlobal>().OpenNeedMoreResources(EMaterialId::Coal, missing, CGoToSource("Test"), {},
                                                             game.Stock(EMaterialId::Coal) + missing);
        game.Wait(1);
    };
    askFor(90);
    const std::string firstPrice = game.Text("NeedMore/Pay/Price");
    gain(EMaterialId::IronOre, 90);
    EXPECT_EQ(game.Text("NeedMore/Missing"), "x90");
    materials.AddMaterial(EMaterialId::Coal, 70);
    materials.AddMaterial(EMaterialId::Coal, -70);
    EXPECT_EQ(game.Text("NeedMore/Missing"), "x90");
    gain(EMaterialId::Coal, 70);
    EXPECT_EQ(game.Text("NeedMore/Missing"), "x20");
    const std::string price = game.Text("NeedMore/Pay/Price");
    EXPECT_NE(price, firstPrice);
    game.Shot("need-more");

    const int cash = game.Balance(ECurrency::HardCurrency);
    game.Tap("NeedMore/Pay");
    EXPECT_EQ(game.Stock(EMaterialId::Coal), 90);
    EXPECT_EQ(Format("{0}", cash - game.Balance(ECurrency::HardCurrency)), price);

    game.Wait(1);
    askFor(5);
    gain(EMaterialId::Coal, 8);
    EXPECT_FALSE(game.Sees("NeedMore/Missing") || game.Sees("NeedMore/Pay"));
}

TEST(NeedMoreJourney, TheCargoTerminalSaysWhatItWaitsFor) {
    Journey game(ELikeABossPreset::PlayerLevel65);
    auto& menus = game.Get<CMenuManagerGlobal>();
    menus.OpenNeedMoreResources(EMaterialId::CrudeOil, 3, CGoToSource("Test"), {}, 3);
    game.WaitFor(Tr("General.UnlockLevel", 90));
    game.Shot("need-more-locked");

    menus.OpenNeedMoreResources(EMaterialId::Steel, 3, CGoToSource("Test"), {}, 3);
    game.WaitFor("NeedMore/Produce");
    EXPECT_FALSE(game.Sees("NeedMore/CargoTerminal"));
    game.Shot("need-more-factory");
}

TEST(NeedMoreJourney, TheWayToAFactoryHoldsInputUntilItHasOpened) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    auto& menus = game.Get<CMenuManagerGlobal>();
    menus.OpenNeedMoreResources(EMaterialId::Bearings, 3, CGoToSource("Test"), {}, 3);
    game.Wait(1);

    menus.GetExistingMenu<CNeedMoreResourcesMenu>(EGlobalMenuId::NeedMoreResources)
        ->OnGoToFactory(EFactoryBuildingId::ForgeFactory);
    game.Wait(0.5f);
    EXPECT_FALSE(game.CanTap("WarehouseHud"));

    game.WaitUntil([&] { return game.CanTap("Recipes/Bearings/Make"); }, "the recipe, selected");
    EXPECT_FALSE(menus.IsActive());
    game.Shot("factory-highlight");
    game.Tap("FactoryMenu/Close");
    game.Tap("FactoryTag/Content");
    game.WaitFor("Recipes");
}

TEST(NeedMoreJourney, OffersTheSourcesOfEachKindOfMaterial) {
    Journey game(ELikeABossPreset::PlayerLevel300);
    const std::pair<EMaterialId, const char*> cases[] = {
        {EMaterialId::Mail, "NeedMore/ClaimMail"},
        {EMaterialId::Coal, "NeedMore/CargoTerminal"},
        {EMaterialId::TruckWheel1, "NeedMore/SpecialSource"},
        {EMaterialId::TruckWheel2, "NeedMore/Producer"},
    };
    for (const auto& [material, source] : cases) {
        game.Get<CMenuManagerGlobal>().OpenNeedMoreResources(material, 3, CGoToSource("Test"), {}, 3);
        game.Wait(1);
        game.Shot(Format("need-more-{0}", material));
        EXPECT_TRUE(game.Sees(source)) << source;
        game.Tap("NeedMore/Close");
        game.Wait(1);
    }
}

TEST(NeedMoreJourney, EachSourceOfAnItemLeadsThere) {
    Journey game(ELikeABossPreset::PlayerLevel75);
    const auto firstOf = [](ESpecialItemType type) {
        const auto& rows = CConfigStatic::Materials().GetAllMaterialsByRegion();
        return (*std::ranges::find(rows, type, &CConfigStaticMaterialItem::SpecialItemType))->MaterialId;
    };
    const std::pair<EMaterialId, const char*> cases[] = {
        {firstOf(ESpecialItemType::BuildingUpgrade), "Shop/Go"},
        {firstOf(ESpecialItemType::BuildingUpgrade), "SpecialSource/Go"},
        {firstOf(ESpecialItemType::WarehouseIncreaseItem), "SpecialSource/Go"},
        {EMaterialId::Coal, "CargoTerminal/Assign"},
    };
    auto& menus = game.Get<CMenuManagerGlobal>();
    for (const auto& [material, button] : cases) {
        SCOPED_TRACE(Format("{0} {1}", material, button));
        menus.OpenNeedMoreResources(material, 3, CGoToSource("Test"), {}, 3);
        game.Tap(Format("NeedMore/{0}", button));
        game.Wait(4);
        EXPECT_FALSE(menus.IsMenuActive(EGlobalMenuId::NeedMoreResources));
        menus.CloseAllMenus();
        game.Wait(1);
    }
}

TEST(ProductionMenusJourney, FitNarrowAndWideScreens) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel300,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, SMaterial{EMaterialId::Coal, 9000}); }});
    for (const int width : {960, 1680}) {
        game.Resize({width, 720});
        const auto look = [&](const char* tapped, const char* menu) {
            game.Tap(tapped);
            game.Wait(1);
            game.Shot(Format("{0}-{1}", menu, width));
        };
        look("WarehouseHud", "warehouse");
        look("Warehouse/Coal/Trash", "destroy");
        game.Tap("DestroyMaterial/Close");
        look("Warehouse/Coal/Material", "need-more");
        game.Tap("NeedMore/Close");
        look("Warehouse/Upgrade", "upgrade");
        game.Tap("WarehouseUpgrade/Close");
        game.Tap("Warehouse/Close");
    }
}

TEST(NeedMoreJourney, ARawMaterialLeadsIntoTheWorld) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Get<CMenuManagerGlobal>().OpenNeedMoreResources(EMaterialId::Coal, 30, CGoToSource("Test"), {}, 30);

    game.Tap("NeedMore/Producer/Go");
    game.Wait(5);

    EXPECT_EQ(game.Mode(), EGameMode::World);
}

TEST(MaterialBarJourney, FliesToABuildingAndReturnsToTheCity) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Enter(EGameMode::World);
    game.Wait(2);
    game.Shot("material-bar");

    game.Tap("MaterialBar/Coal");
    game.Wait(3);
    EXPECT_EQ(game.Get<CMenuManagerWorld>().MaterialTargetId,
              CConfigStatic::WorldBuildings().GetBuildingByMaterial(EMaterialId::Coal)->Id);
    game.Get<CMenuManagerWorld>().ProcessEscape();

    game.Tap("BackToCity");
    game.Wait(5);

    EXPECT_EQ(game.Mode(), EGameMode::City);
}

TEST(MaterialBarJourney, KeepsItsMaterialsWhenItIsOpenedOverItself) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.WaitFor("MaterialBar/Coal");

    game.Get<CMenuManagerWorld>().OpenMenu<CMenuBase>(EWorldMenuId::Materials);
    game.Wait(3);

    EXPECT_TRUE(game.CanTap("MaterialBar/Coal"));
}

TEST(MaterialBarJourney, LeavesTheMapFreeAfterTheWorldIsEnteredAgain) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    ASSERT_EQ(game.Mode(), EGameMode::World);

    game.Enter(EGameMode::World);
    game.Wait(3);

    EXPECT_TRUE(game.Sees("BackToCity"));
    EXPECT_FALSE(game.Get<CMenuManagerWorld>().IsPointerInteractionBlocked());
}

} // namespace tramvik
