#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "engine/localisation/Tr.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "tutorial/goto/GoToData.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(WarehouseJourney, DestroyedMaterialStaysGoneAfterRestart) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, SMaterial{EMaterialId::Coal, 919}); }});

    game.Tap("WarehouseHud");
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

TEST(WarehouseJourney, TheLargestWarehouseOnlyListsItsBonuses) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel300, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Profile.WarehouseLevel = CConfigStatic::Profile().WarehouseLevels() - 1;
                      player.state.TransportPass.Data->PremiumWithBonusEnabled = true;
                  }});
    const int level = game.Managers().Profile->WarehouseLevel();
    game.Tap("WarehouseHud");
    game.Tap("Warehouse/Upgrade");
    game.Tap("WarehouseUpgrade/Confirm");
    EXPECT_TRUE(game.Sees("EmptySpace"));
    EXPECT_EQ(game.Managers().Profile->WarehouseLevel(), level);

    game.Tap("CapacityPanel/Bonus");
    game.WaitFor(Tr("WarehouseMenu.Upgrade.PopupList.TransportPassBonus"));
    game.Shot("warehouse-largest");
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

TEST(NeedMoreJourney, PayBuysOnlyWhatIsStillMissing) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      Give(player, SMaterial{EMaterialId::Coal, 0});
                      Give(player, SCurrency{ECurrency::HardCurrency, 500});
                  }});
    game.Get<CMenuManagerGlobal>().OpenNeedMoreResources(EMaterialId::Coal, 30, CGoToSource("Test"), {}, 30);
    game.Wait(1);
    game.Managers().Materials->RequestBuyMaterialForHc(EMaterialId::Coal, 10, nullptr, false, true, nullptr);
    game.Shot("need-more");

    game.Tap("NeedMore/Pay");

    EXPECT_EQ(game.Stock(EMaterialId::Coal), 30);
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

TEST(MaterialBarJourney, LeavesTheMapFreeAfterTheWorldIsEnteredAgain) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    ASSERT_EQ(game.Mode(), EGameMode::World);

    game.Enter(EGameMode::World);
    game.Wait(3);

    EXPECT_TRUE(game.Sees("BackToCity"));
    EXPECT_FALSE(game.Get<CMenuManagerWorld>().IsPointerInteractionBlocked());
}

} // namespace tramvik
