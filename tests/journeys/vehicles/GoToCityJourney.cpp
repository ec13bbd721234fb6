#include "city/buildings/CityBuildingManager.h"
#include "city/buildings/CityBuildingPackageManager.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "core/modes/GameMode.h"
#include "engine/localisation/Tr.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "menus/factory/UiMenuFactory.h"
#include "navigation/GoToController.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/widgets/tabs/TabMenuBase.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr std::int64_t FarFuture = 2'000'000'000;

std::vector<CPlayerDataBuildingDto*> BuildingsOf(sandbox::SPlayer& player, ECityBuildingId id) {
    std::vector<CPlayerDataBuildingDto*> found;
    for (CPlayerDataBuildingDto& building : player.state.City.Buildings) {
        if (building.CityBuildingId == id) {
            found.push_back(&building);
        }
    }
    return found;
}

int ShownBuilding(Journey& game) {
    const auto& menu = *game.Get<CMenuManagerCity>().GetMenu<CMenuBuildingDetail>(ECityMenuId::BuildingDetail);
    return menu.IsActive() ? menu.DataConfig().Uid() : 0;
}

struct SWorkshopState {
    int level = 3;
    bool isUpgrading = false;
    EMaterialId merging = EMaterialId::None;
    bool isMergeReady = false;
};

/// Leaves the player two workshops, and returns their uids in the city's order.
std::array<int, 2> ArrangeWorkshops(Journey& game, const std::array<SWorkshopState, 2>& states) {
    const auto workshops = game.Managers().City->GetBuildingsById(ECityBuildingId::Workshop);
    const std::array uids{workshops.at(0)->Uid(), workshops.at(1)->Uid()};
    Rearrange(game, [&](sandbox::SPlayer& player) {
        auto& merges = player.state.EvolutionMerge.RunningMerges;
        merges.clear();
        for (size_t index = 0; index < states.size(); ++index) {
            const SWorkshopState& state = states[index];
            CPlayerDataBuildingDto& workshop =
                *std::ranges::find(player.state.City.Buildings, uids[index], &CPlayerDataBuildingDto::BuildingId);
            workshop.Level = state.level;
            workshop.UpgradeCompleteTime = state.isUpgrading ? FarFuture : -1;
            if (state.merging != EMaterialId::None) {
                merges.push_back({state.isMergeReady ? 1 : FarFuture, workshop.BuildingId, state.merging});
            }
        }
        std::erase_if(player.state.City.Buildings, [&](const CPlayerDataBuildingDto& building) {
            return building.CityBuildingId == ECityBuildingId::Workshop && !Contains(uids, building.BuildingId);
        });
    });
    return uids;
}

} // namespace

TEST(GoToCity, TheWorkshopThatServesBestIsOpened) {
    using enum EMaterialId;
    const struct {
        const char* why;
        std::array<SWorkshopState, 2> workshops;
        EMaterialId item;
        size_t chosen;
    } cases[] = {
        {"idle before higher", {{{.level = 5, .isUpgrading = true}, {}}}, None, 1},
        {"the higher level", {{{}, {.level = 4}}}, None, 1},
        {"a tie keeps the earlier", {}, None, 0},
        {"a finished merge before all", {{{.level = 5}, {.merging = TruckWheel2, .isMergeReady = true}}}, None, 1},
        {"not one busy with another item", {{{.level = 5, .merging = PlaneEngine2}, {}}}, TruckWheel1, 1},
    };
    Journey game(ELikeABossPreset::PlayerLevel75);
    for (const auto& each : cases) {
        const auto uids = ArrangeWorkshops(game, each.workshops);
        Navigate(game, std::make_shared<CGoToBuilding>()->SetGoToWorkshop(each.item));
        EXPECT_EQ(ShownBuilding(game), uids[each.chosen]) << each.why;
    }

    ArrangeWorkshops(game, {{{.isUpgrading = true}, {.isUpgrading = true}}});
    Navigate(game, std::make_shared<CGoToBuilding>()->SetGoToWorkshop(None));
    EXPECT_TRUE(game.Sees(Tr("BuildingDetail.Tab.Workshop.Merge.UpgradeInProgress")));
}

TEST(GoToCity, MailIsFetchedFromThePostOfficeThatHasItReady) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel300, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Factories = {{.Factory = EFactoryBuildingId::MailFactory2,
                                                 .QueueSlots = 1,
                                                 .MaterialsInFinalState = {{"parcel", 300, EMaterialId::MailPackage}},
                                                 .StartTime = -1,
                                                 .CompletionTime = -1}};
                  }});
    Navigate(game, std::make_shared<CGoToBuilding>()->SetGoToFactoryHighlightMaterial(EFactoryBuildingId::MailFactory,
                                                                                      EMaterialId::MailPackage));
    game.Shot("goto-mail");

    EXPECT_EQ(game.Get<CMenuManagerCity>().GetMenu<CUiMenuFactory>(ECityMenuId::Factories)->CurrentFactory.Get(),
              &game.Managers().Factories->GetOrAddFactory(EFactoryBuildingId::MailFactory2));
}

TEST(GoToCity, WhatIsNotInTheCityIsShownInTheCatalogue) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      std::erase_if(player.state.City.Buildings, [](const CPlayerDataBuildingDto& building) {
                          return building.CityBuildingId == ECityBuildingId::Workshop;
                      });
                      for (CPlayerDataBuildingDto* office : BuildingsOf(player, ECityBuildingId::BuildingOffice)) {
                          office->IsInStash = true;
                          office->IsConnectedToHighway = false;
                          office->Position2D = {};
                      }
                  }});
    game.Tap("StoryHud");
    Navigate(game, std::make_shared<CGoToBuilding>()->SetGoToWorkshop(EMaterialId::None));
    game.Shot("goto-catalogue");
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::StoryProgression));
    EXPECT_TRUE(IsShown(game, ECityMenuId::Buildings));

    Navigate(game, std::make_shared<CGoToBuilding>()->SetGoToBuilding(ECityBuildingId::BuildingOffice));
    game.Shot("goto-inventory");
    EXPECT_EQ(game.Get<CMenuManagerCity>().GetMenu<CTabMenuBase>(ECityMenuId::Buildings)->CurrentActiveTab(),
              ToUnderlying(EBuildingsMenuTab::Inventory));
}

TEST(GoToCity, AnUpgradeThatLacksSomethingIsPointedAtWhereTheRestIsFound) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19,
                  .arrange = [](sandbox::SPlayer& player) { player.state.Materials.clear(); }});
    Navigate(game, std::make_shared<CGoToBuilding>()->SetGoToBuilding(ECityBuildingId::Headquarters));
    game.Wait(1);
    game.Shot("goto-upgrade-lacking");
    EXPECT_TRUE(ArrowPointsAt(game, "Requirements/GoTo"));
    EXPECT_FALSE(ArrowPointsAt(game, "Actions/Upgrade"));
}

TEST(GoToCity, AFinishedUpgradeIsPointedAtAndARunningOneOpened) {
    int running = 0;
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [&](sandbox::SPlayer& player) {
                      auto& buildings = player.state.City.Buildings;
                      const auto home = std::ranges::find_if(buildings, [](const CPlayerDataBuildingDto& building) {
                          return CConfigStatic::CityBuildings().RequireBuilding(building.CityBuildingId).Type ==
                                 ECityBuildingType::Economy;
                      });
                      CPlayerDataBuildingDto& workshop = *BuildingsOf(player, ECityBuildingId::Workshop).at(0);
                      home->Level = workshop.Level = 1;
                      home->UpgradeCompleteTime = 1;
                      workshop.UpgradeCompleteTime = FarFuture;
                      running = workshop.BuildingId;

                      CPlayerDataBuildingDto stored = *home;
                      stored.BuildingId = 4712;
                      stored.UpgradeCompleteTime = FarFuture;
                      stored.IsInStash = true;
                      stored.Position2D = {};
                      buildings.push_back(stored);
                  }});
    Navigate(game, ToBuilding(CGoToBuilding::EBuildingFlag::EconomyOrSupportWithUpgrade));
    game.Shot("goto-finished-upgrade");
    EXPECT_TRUE(game.Sees("HintArrow"));
    EXPECT_EQ(ShownBuilding(game), 0);

    Navigate(game, ToBuilding(CGoToBuilding::EBuildingFlag::SpeedupBuildingUpgrade));
    game.Shot("goto-running-upgrade");
    EXPECT_EQ(ShownBuilding(game), running);
}

TEST(GoToCity, TheCityHallStaysShutForAPlayerWhoLeavesOnTheWay) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Wait(2);
    game.Get<CGoToController>().DoAction(std::make_shared<CGoToCityHall>());
    game.Tap(game.MiddleOf("World"));
    game.WaitUntilInGame(EGameMode::World);

    game.Enter(EGameMode::City);
    game.Wait(1);
    EXPECT_EQ(ShownBuilding(game), 0);
}

TEST(GoToCity, FromTheWorldWhatIsNotBuiltIsStillShownInTheCatalogue) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Enter(EGameMode::World);
    Navigate(game, std::make_shared<CGoToBuilding>()->SetGoToWorkshop(EMaterialId::None));
    EXPECT_TRUE(IsShown(game, ECityMenuId::Buildings));
}

TEST(GoToCity, MailIsPointedAtOnItsBuildingAndLaterInTheCityHall) {
    for (const auto& [preset, isInCityHall] :
         {std::pair(ELikeABossPreset::PlayerLevel19, false), std::pair(ELikeABossPreset::PlayerLevel50, true)}) {
        Journey game(preset);
        Navigate(game, ToBuilding(CGoToBuilding::EBuildingFlag::BuildingWithMail));
        game.WaitFor("HintArrow");
        EXPECT_EQ(IsShown(game, ECityMenuId::BuildingDetail), isInCityHall);
    }
}

TEST(GoToCity, MailIsNotPointedAtInAHouseThatIsBeingUpgraded) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const auto houseWithMail = [&game] {
        return game.Get<CCityBuildingManager>().PackageManager->GetBuildingWithAvailablePackage();
    };
    const int upgrading = houseWithMail();
    Rearrange(game, [upgrading](sandbox::SPlayer& player) {
        for (CPlayerDataBuildingDto& building : player.state.City.Buildings) {
            if (building.BuildingId == upgrading) {
                building.UpgradeCompleteTime = FarFuture;
            }
        }
    });
    Navigate(game, ToBuilding(CGoToBuilding::EBuildingFlag::BuildingWithMail));
    game.WaitFor("HintArrow");
    game.Shot("go-to-mail");
    EXPECT_NE(houseWithMail(), upgrading);
}

TEST(GoToCity, WithEveryPlotBoughtThePlayerIsToldSo) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      player.state.OwnedLandForSale.clear();
                      for (const CConfigStaticLandForSaleItem& land : CConfigStatic::LandForSale().GetAll()) {
                          player.state.OwnedLandForSale.push_back(land.Id);
                      }
                  }});
    Navigate(game, std::make_shared<CGoToBuyFreeLand>());
    EXPECT_TRUE(game.Sees(Tr("GoTo.NoLandForSale")));
}

} // namespace tramvik
