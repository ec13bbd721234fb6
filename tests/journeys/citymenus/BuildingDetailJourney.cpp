#include "art/theme/Theme.h"
#include "city/buildings/CityBuildingBase.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/city/ConfigStaticCityHall.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "navigation/GoToController.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/city/PlayerDataCityHallHandler.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionMergeDecorator.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"
#include "support/platform/DoubleTap.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

JourneyOptions Wealthy() {
    return {.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                Give(player, SCurrency{ECurrency::SoftCurrency, 500000});
                Give(player, SCurrency{ECurrency::HardCurrency, 5000});
                player.state.Materials.clear();
            }};
}

void OpenDetail(Journey& game, int uid) {
    game.Get<CMenuManagerCity>().OpenBuildingUpgradeMenu(uid, true);
    game.Wait(1.5f);
}

CMenuBuildingDetail& DetailMenu(Journey& game) {
    return *game.Get<CMenuManagerCity>().GetMenu<CMenuBuildingDetail>(ECityMenuId::BuildingDetail);
}

CPlayerDataBuildingDto& StoredBuilding(sandbox::SPlayer& player, int uid) {
    return *std::ranges::find(player.state.City.Buildings, uid, &CPlayerDataBuildingDto::BuildingId);
}

void StockUpFor(Journey& game, int uid) {
    const auto materials = CPlayerDataCityManager::GetUpgradeMaterials(*game.Managers().City->GetBuilding(uid));
    Rearrange(game, [&](sandbox::SPlayer& player) {
        for (const SMaterial& material : materials) {
            Give(player, material);
        }
    });
}

void Rename(Journey& game, std::string_view name) {
    game.Tap("EditName");
    for (int i = 0; i < 35; ++i) {
        game.Press(Key::Backspace);
    }
    game.Type(name);
    game.Press(Key::Enter);
}

void OpenWorkshop(Journey& game) {
    const int uid = game.Managers().City->GetBuilding(ECityBuildingId::Workshop)->Uid();
    game.Get<CMenuManagerCity>().OpenWorkshopMenu(uid, true);
}

TEST(BuildingDetailJourney, AnUpgradeShowsWhatIsMissingStartsIsSpedUpAndClaimed) {
    Journey game(Wealthy());
    const auto home = game.Managers().City->GetBuildingNotInStash(ECityBuildingType::Economy, false);
    const int uid = home->Uid();
    const int level = home->Level();
    OpenDetail(game, uid);
    game.Shot("upgrade-missing");
    game.Tap("UpgradePage/Actions/Upgrade");
    EXPECT_TRUE(game.Sees("Requirements/Missing"));
    EXPECT_TRUE(game.Sees(Tr("BuildingDetail.Requirements.NotCompleted")));

    StockUpFor(game, uid);
    OpenDetail(game, uid);
    EXPECT_FALSE(game.Sees("Requirements/Missing"));
    game.Tap("UpgradePage/Actions/Upgrade");
    OpenDetail(game, uid);
    game.Tap("UpgradePage/SpeedUp");
    game.Wait(0.5f);
    game.Shot("upgrade-running");
    game.Tap("SpeedUp/Confirmation/ConfirmPrice");
    EXPECT_LT(game.Balance(ECurrency::HardCurrency), 5000);
    OpenDetail(game, uid);
    game.Tap("UpgradePage/Claim");
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().City->GetBuilding(uid)->Level(), level + 1);
}

TEST(BuildingDetailJourney, WhatIsMissingIsBoughtFromItsRowAndTheUpgradeIsQuickerAtTheWeekend) {
    Journey game(Wealthy());
    const auto home = game.Managers().City->GetBuildingNotInStash(ECityBuildingType::Economy, false);
    const int uid = home->Uid();
    const size_t missing = CPlayerDataCityManager::GetUpgradeMaterials(*home).size();
    const int usualTime = game.Managers().City->GetUpgradeTime(home->Id(), home->Level() + 1);
    Rearrange(game, [now = CBaseGameShortcut::EpochTime()](sandbox::SPlayer& player) {
        player.state.WeekendMiniEvent = {.EventId = EWeekendEventId::CityEvent,
                                         .UnlockTime = now - 60,
                                         .StartTime = now - 60,
                                         .EndTime = now + 200'000,
                                         .ActiveBonuses = {EWeekendEventBonus::FasterBuildingUpgrade}};
    });
    OpenDetail(game, uid);
    for (size_t i = 0; i < missing; ++i) {
        game.Tap("Requirements/GoTo");
        game.Tap("NeedMore/Pay");
        game.Wait(2);
    }
    game.Shot("upgrade-weekend");
    EXPECT_EQ(game.Find("Upgrade/Duration/Time").Get<Label>().GetColor(), theme::Spend);
    game.Tap("UpgradePage/Actions/Upgrade");
    ReconnectAndCompare(game);
    EXPECT_LT(game.Managers().City->GetBuilding(uid)->BuildingUpgradeSecondsLeft(), usualTime * 0.9f);
}

TEST(BuildingDetailJourney, TheLastLevelIsBoughtAtOnceAndCelebrated) {
    Journey game(Wealthy());
    const auto home = game.Managers().City->GetBuildingNotInStash(ECityBuildingType::Economy, false);
    const int uid = home->Uid();
    Rearrange(game, [uid, top = home->ServerCfg().MaxLevel()](sandbox::SPlayer& player) {
        StoredBuilding(player, uid).Level = top - 1;
    });
    StockUpFor(game, uid);
    OpenDetail(game, uid);
    EXPECT_TRUE(game.Sees(Tr("Generic.QuickUpgrade")));
    const int price = std::stoi(game.Text("UpgradePage/SpeedUp/Price"));
    game.Tap("UpgradePage/SpeedUp");
    game.Tap("SpeedUp/Confirmation/ConfirmPrice");
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 5000 - price);

    OpenDetail(game, uid);
    EXPECT_FALSE(game.Sees("UpgradePage/SpeedUp"));
    EXPECT_TRUE(game.Sees(Tr("BuildingDetail.Requirements.LastUpgrade")));
    game.Tap("UpgradePage/Claim");
    game.WaitFor("BuildingComplete/Text");
    game.Wait(6);
    OpenDetail(game, uid);
    game.Shot("upgrade-top");
    EXPECT_TRUE(game.Sees(Tr("BuildingDetail.Requirements.FullyUpgraded")));
    EXPECT_FALSE(game.Sees("Summary/Then"));
    ReconnectAndCompare(game);
}

TEST(BuildingDetailJourney, WithEveryBuilderBusyTheButtonsWaitAndTheLastSecondsCannotBeBought) {
    Journey game(Wealthy());
    const auto homes = game.Managers().City->GetBuildingsById(ECityBuildingId::ClassicTownhouse);
    const size_t builders = static_cast<size_t>(game.Managers().City->GetMaxActiveBuilders());
    ASSERT_GT(homes.size(), builders);
    const std::int64_t done = CBaseGameShortcut::EpochTime() + 300;
    const int idle = homes.back()->Uid();
    const int busy = homes.front()->Uid();
    Rearrange(game, [&](sandbox::SPlayer& player) {
        for (size_t i = 0; i <= builders; ++i) {
            CPlayerDataBuildingDto& home = StoredBuilding(player, i < builders ? homes[i]->Uid() : idle);
            home.Level = 1;
            home.UpgradeCompleteTime = i < builders ? done : -1;
        }
    });
    OpenDetail(game, idle);
    game.Shot("upgrade-no-builder");
    EXPECT_TRUE(game.Sees(Tr("Buildings.MaxBuilderLimit", builders)));
    EXPECT_FALSE(game.Sees("UpgradePage/SpeedUp"));
    game.Tap("BuilderLimit/GoTo");
    game.WaitUntil([&] { return DetailMenu(game).DataConfig().Id() == ECityBuildingId::BuildingOffice; }, "the office");
    game.Wait(2);
    game.Shot("upgrade-office");
    EXPECT_TRUE(game.Sees(Tr("Buildings.MaxBuilderLimit", builders)));
    EXPECT_FALSE(game.Sees("BuilderLimit/GoTo"));
    game.Tap("BuildingDetail/Close");
    Navigate(game, ToBuilding(CGoToBuilding::EBuildingFlag::EconomyOrSupportWithUpgrade));
    EXPECT_TRUE(game.Sees(Tr("Buildings.MaxBuilderLimit", builders)));

    OpenDetail(game, busy);
    PassTimeUntil(game, done - 8);
    game.Tap("UpgradePage/SpeedUp");
    game.WaitFor("SpeedUp/Confirmation/ConfirmPrice");
    game.WaitUntil([&] { return !game.Sees("SpeedUp/Confirmation/ConfirmPrice"); }, "the offer to end");
    game.Tap(game.MiddleOf("UpgradePage/SpeedUp"));
    EXPECT_TRUE(game.Sees(Tr("ConfirmHardCurrency.SpeedupTooLate")));
    game.WaitFor("UpgradePage/Claim");
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 5000);
}

TEST(BuildingDetailJourney, WithoutABuildingOfficeTheWayToMoreBuildersLeadsToItsCard) {
    Journey game(ELikeABossPreset::PlayerLevel14);
    const auto homes = game.Managers().City->GetBuildingsById(ECityBuildingId::ClassicTownhouse);
    const int idle = homes.back()->Uid();
    Rearrange(game, [idle, done = CBaseGameShortcut::EpochTime() + 600](sandbox::SPlayer& player) {
        for (CPlayerDataBuildingDto& building : player.state.City.Buildings) {
            if (building.CityBuildingId == ECityBuildingId::ClassicTownhouse) {
                building.UpgradeCompleteTime = building.BuildingId == idle ? -1 : done;
            }
        }
    });
    TapBuilding(game, idle);
    game.Tap("BuilderLimit/GoTo");
    game.WaitFor("Basic/BuildingOffice");
    game.Wait(1);
    game.Shot("catalogue-office");
    EXPECT_TRUE(ArrowPointsAt(game, "BuildingOffice"));
}

TEST(BuildingDetailJourney, CashAndCoinsAreSoldOnlyForWhatCanStart) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Materials.clear();
                      Give(player, SMaterial{EMaterialId::TruckWheel1, 2});
                      Give(player, SCurrency{ECurrency::SoftCurrency, 0});
                      Give(player, SCurrency{ECurrency::HardCurrency, 0});
                  }});
    TapBuilding(game, game.Managers().City->GetBuilding(ECityBuildingId::BuildingOffice)->Uid());
    game.Tap("UpgradePage/SpeedUp");
    game.WaitFor(Tr("BuildingDetail.Requirements.NotCompleted"));
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::CurrencyExchange));

    OpenWorkshop(game);
    game.Tap("Shelf/TruckWheel1");
    game.Tap("Merging/Merge");
    game.WaitFor(Tr("Generic.NotEnoughMaterial"));
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::CurrencyExchange));
}

TEST(BuildingDetailJourney, TheRowOfTheCoinsSellsAllThatAreMissing) {
    Journey game(Wealthy());
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SoftCurrency, 60'000}); });
    OpenDetail(game, game.Managers().City->GetBuilding(ECityBuildingId::Seaport)->Uid());
    game.WaitFor("60 000 / 150 000");
    game.Tap("Requirements/GoTo");
    game.Tap("CurrencyExchange/Exchange");
    game.WaitFor("150 000 / 150 000");
    ReconnectAndCompare(game);
}

TEST(BuildingDetailJourney, ATappedBuildingRemembersItsTabAndHomesAreSteppedThrough) {
    Journey game(Wealthy());
    const auto open = [&](ECityBuildingId id) {
        const int uid = game.Managers().City->GetBuilding(id)->Uid();
        TapBuilding(game, uid);
        game.WaitFor("BuildingDetail/Close");
    };
    open(ECityBuildingId::Headquarters);
    EXPECT_TRUE(game.Sees("HeadquartersPage"));
    EXPECT_FALSE(game.Sees("BuildingDetail/Next"));
    game.Tap("UpgradeTab");
    game.Tap("BuildingDetail/Close");
    game.Wait(1);
    open(ECityBuildingId::Headquarters);
    EXPECT_TRUE(game.Sees("UpgradePage"));

    const int first = game.Managers().City->GetBuilding(ECityBuildingId::ClassicTownhouse)->Uid();
    OpenDetail(game, first);
    EXPECT_FALSE(game.Sees("UpgradeTab"));
    game.Tap("BuildingDetail/Next");
    EXPECT_EQ(DetailMenu(game).DataConfig().Uid(), game.Managers().City->GetNextBuilding(first)->Uid());
    game.Tap("BuildingDetail/Previous");
    EXPECT_EQ(DetailMenu(game).DataConfig().Uid(), first);
}

TEST(BuildingDetailJourney, EveryKindOfBuildingHasAMenuThatFitsTheNarrowestScreen) {
    Journey game(Wealthy());
    game.Resize({960, 720});
    for (const ECityBuildingId id : game.Managers().City->GetAllBuildingIds()) {
        game.Get<CMenuManagerCity>().OpenBuildingUpgradeMenu(game.Managers().City->GetBuilding(id)->Uid());
        game.Wait(0.8f);
        game.CheckScreen();
    }
    game.Get<CMenuManagerCity>().OpenBuildingComplete();
    game.Wait(2.5f);
    game.Shot("building-complete");
    game.Wait(4);
    EXPECT_FALSE(game.Get<CMenuManagerCity>().IsActive());
}

TEST(BuildingDetailJourney, CityHallCoinsAreClaimedWithTheExtraForAVideo) {
    Journey game(Wealthy());
    PassTime(game, CConfigStaticCityHall::AdRefresh + 60);
    game.Get<CMenuManagerCity>().OpenCityHallMenu();
    game.Wait(1);
    game.Shot("city-hall");
    const CPlayerDataCityHallHandler& hall = *game.Managers().City->CityHall;
    std::string total = game.Text("Total/Coins");
    std::erase(total, ' ');
    EXPECT_EQ(total, std::to_string(hall.GetCityHallMaxReward()));

    const int before = game.Balance(ECurrency::SoftCurrency);
    game.Tap("ClaimCoins");
    TapAgain(game, 0.35f);
    const int claimed = game.Balance(ECurrency::SoftCurrency) - before;
    ASSERT_GT(claimed, 0);
    EXPECT_TRUE(game.CanTap("ExtraCoins")) << "A double tap plays no video";
    game.Managers().Currency->AddCurrencyAmount({ECurrency::SkipItToken, 1});
    game.WaitFor(Tr("CAdButton.SkipIts"));
    game.Managers().Currency->SpendCurrency({ECurrency::SkipItToken, 1});
    game.WaitFor(Tr("Generic.Ads"));
    game.Tap("ExtraCoins");
    game.WaitFor("NoCoins");
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), before + claimed + claimed / 2);
    ReconnectAndCompare(game);
}

TEST(BuildingDetailJourney, TheOpenCityHallCountsNoPassThatHasEnded) {
    Journey game(Wealthy());
    Rearrange(game, [](sandbox::SPlayer& player) { player.state.TransportPass.Data->PremiumEnabled = true; });
    game.Enter(EGameMode::City);
    game.Get<CMenuManagerCity>().OpenCityHallMenu();
    game.Wait(1);
    const std::string before = game.Text("Total/Coins");
    game.Skip(static_cast<float>(game.Managers().TransportPass->SeasonEndTime() - CBaseGameShortcut::EpochTime() + 1));
    game.Wait(3);
    std::string total = game.Text("Total/Coins");
    EXPECT_NE(total, before);
    std::erase(total, ' ');
    EXPECT_EQ(total, std::to_string(game.Managers().City->CityHall->GetCityHallMaxReward()));
}

TEST(BuildingDetailJourney, TheCityHallSaysSoWhenPollutionLeavesNoCoins) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel300, .arrange = [](sandbox::SPlayer& player) {
                      for (CPlayerDataBuildingDto& building : player.state.City.Buildings) {
                          building.IsInStash |= building.CityBuildingId == ECityBuildingId::RecyclingCenter ||
                                                building.CityBuildingId == ECityBuildingId::RecyclingCenterPremium;
                      }
                  }});
    Rearrange(game, [](sandbox::SPlayer& player) {
        const std::int64_t now = CBaseGameShortcut::EpochTime();
        player.state.City.CityHall = {.LastClaimTime = now, .LastChangeTime = now, .LastReward = 1, .SeriesAd = true};
    });
    game.Enter(EGameMode::City);
    game.Get<CMenuManagerCity>().OpenCityHallMenu();
    game.Wait(1);
    EXPECT_FALSE(game.Sees("ExtraCoins")) << "A video would bring half a coin";
    EXPECT_TRUE(game.Sees("NoCoins/Time"));

    PassTime(game, CConfigStaticCityHall::AdRefresh + 60);
    game.Shot("city-hall-polluted");
    EXPECT_FALSE(game.Sees("ClaimCoins"));
    EXPECT_TRUE(game.Sees("NoCoins/Nothing"));
}

TEST(BuildingDetailJourney, TheCityHallCollectsAllMailAndThenOffersMoreForAVideo) {
    Journey game(Wealthy());
    PassTime(game, CConfigStaticCityBuildings::PackageWaitingDuration + 60);
    game.Get<CMenuManagerCity>().OpenCityHallMenu();
    game.Tap("ClaimMail");
    const int collected = game.Stock(EMaterialId::Mail);
    TapAgain(game, 0.35f);
    game.Wait(2);
    EXPECT_EQ(game.Stock(EMaterialId::Mail), collected) << "A double tap plays no video";
    EXPECT_GT(collected, 0);

    game.Tap("BonusMail");
    game.Shot("city-hall-bonus-mail");
    game.WaitUntil([&] { return game.Stock(EMaterialId::Mail) > collected; }, "the bonus mail");
    ReconnectAndCompare(game);
}

TEST(BuildingDetailJourney, OnlyABuildingThatStandsAtARoadIsTakenForOneThatLacksMaterial) {
    Journey game(Wealthy());
    const auto lacking = [&] { return game.Managers().City->GetBuildingWithMissingMaterial(true); };
    const int first = lacking()->Uid();
    Rearrange(game, [first](sandbox::SPlayer& player) { StoredBuilding(player, first).IsInStash = true; });
    EXPECT_TRUE(!lacking() || lacking()->Uid() != first);

    Rearrange(game, [](sandbox::SPlayer& player) {
        player.state.City.RoadsString.clear();
        // The hubs need no road.
        for (CPlayerDataBuildingDto& building : player.state.City.Buildings) {
            const auto& row = CConfigStatic::CityBuildings().RequireBuilding(building.CityBuildingId);
            building.Level = row.Type == ECityBuildingType::Vehicle ? row.MaxLevel() : building.Level;
        }
    });
    EXPECT_TRUE(!lacking() || lacking()->IsConnectedToHighway());
}

TEST(BuildingDetailJourney, AMissingSpecialItemIsGivenForAVideoOrForCash) {
    Journey game(Wealthy());
    const auto building = game.Managers().City->GetBuildingWithMissingMaterial(true);
    ASSERT_TRUE(building);
    game.Resize({960, 720});
    OpenDetail(game, building->Uid());
    if (game.Sees("UpgradeTab")) {
        game.Tap("UpgradeTab");
    }
    game.Wait(1);
    game.Shot("upgrade-special-item");
    const int before = game.Managers().Materials->GetTotalMaterialsAmount();
    game.Tap("Requirements/Ad");
    game.WaitUntil([&] { return game.Managers().Materials->GetTotalMaterialsAmount() == before + 1; }, "the item");
    game.Tap("Requirements/Pay");
    game.Shot("upgrade-special-item-cash");
    game.Tap("Requirements/ConfirmPrice");
    EXPECT_EQ(game.Managers().Materials->GetTotalMaterialsAmount(), before + 2);
    EXPECT_LT(game.Balance(ECurrency::HardCurrency), 5000);
    ReconnectAndCompare(game);
}

TEST(BuildingDetailJourney, ThreeItemsAreMergedIntoOne) {
    Journey game(Wealthy());
    Rearrange(game, [](sandbox::SPlayer& player) {
        Give(player, SMaterial{EMaterialId::TruckWheel1, 6});
        Give(player, SMaterial{EMaterialId::PlaneEngine1, 2});
    });
    OpenWorkshop(game);
    game.Wait(1);
    game.Shot("workshop");
    game.Tap("Merging/Merge");
    EXPECT_TRUE(game.Sees(Tr("Generic.NotEnoughMaterial")));

    game.Tap("Shelf/TruckWheel1");
    game.Tap("Merging/Merge");
    game.Tap("Merging/Merge");
    game.WaitFor("Shelf/Lock");
    game.Wait(3);
    game.Shot("workshop-merging");
    EXPECT_FALSE(game.CanTap("Shelf/PlaneEngine1"));

    PassTime(game, 130);
    game.Wait(1);
    game.Shot("workshop-finished");
    game.Tap(game.MiddleOf("Merging/Merge"));
    EXPECT_FALSE(TapAgain(game)) << "it would pay for the next merge";
    EXPECT_TRUE(game.CanTap("Shelf/PlaneEngine1"));
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Stock(EMaterialId::TruckWheel1), 3);
    EXPECT_EQ(game.Stock(EMaterialId::TruckWheel2), 1);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 5000);
}

TEST(BuildingDetailJourney, AMergeHoldsUpTheUpgradeAndIsSpedUpOnlyIntoAWarehouseWithRoom) {
    Journey game(Wealthy());
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, SMaterial{EMaterialId::TrainAxle3, 3}); });
    game.Get<CGoToController>().DoAction(std::make_shared<CGoToBuilding>()->SetGoToWorkshop(EMaterialId::TrainAxle3));
    game.WaitFor("HintArrow");
    game.Shot("workshop-guided");
    game.Tap("Merging/Merge");
    game.Tap("UpgradeTab");
    game.Tap("UpgradePage/SpeedUp");
    EXPECT_TRUE(game.Sees(Tr("BuildingDetail.Requirements.MergeIsRunning")));
    game.Tap("WorkshopTab");
    game.Wait(3);
    EXPECT_FALSE(game.Sees("Merging/Slot1"));

    FillWarehouse(game, 0);
    OpenWorkshop(game);
    game.Tap("Merging/Merge");
    EXPECT_TRUE(game.Sees(Tr("Generic.WarehouseFull")));

    Rearrange(game, [](sandbox::SPlayer& player) { player.state.Materials.clear(); });
    OpenWorkshop(game);
    game.Tap("Merging/Merge");
    const int price = std::stoi(game.Text("Merging/Merge/Price"));
    game.Tap("Merge/Confirmation/ConfirmPrice");
    EXPECT_EQ(game.Stock(EMaterialId::TrainAxle4), 1);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 5000 - price);
    game.Tap("Merging/Slot3");
    game.WaitFor("NeedMore");
    ReconnectAndCompare(game);
}

TEST(BuildingDetailJourney, AWorkshopsRingGoesOnAfterARestart) {
    Journey game(Wealthy());
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, SMaterial{EMaterialId::TruckWheel2, 3}); });
    const int uid = game.Managers().City->GetBuilding(ECityBuildingId::Workshop)->Uid();
    game.Managers().Evolution->RequestStartEvolutionItemMerge(uid, EMaterialId::TruckWheel2);
    PassTime(game, game.Managers().Evolution->GetRunningMerge(uid)->SecondsLeft() / 2);
    game.Restart();
    LookAt(game, Standing(game, uid).CenterPosition());
    EXPECT_NEAR(game.Find("WorkshopTag/Merge/Fill").Get<Image>().FillAmount(), 0.5f, 0.05f);
}

TEST(BuildingDetailJourney, EveryLineOfTheTaxesExplainsItself) {
    Journey game(Wealthy());
    game.Get<CMenuManagerCity>().OpenCityHallMenu();
    for (const std::string line : {"TaxRate", "Region", "Vehicle", "LeagueTaxRate", "Corporation", "Pollution"}) {
        game.Tap("Taxes/" + line + "/Info");
        game.CheckScreen();
    }
    game.Shot("city-hall-pollution");
    EXPECT_TRUE(game.Sees(Tr("CityHallMenu.Info.Pollution", "0.5%")));
}

TEST(BuildingDetailJourney, AnEmptyNameAndALogoThatIsNotConfirmedAreDroppedButTheLogosCountAsSeen) {
    Journey game(Wealthy());
    const CPlayerDataProfileManager& profile = *game.Managers().Profile;
    const std::string name = profile.CompanyName();
    const ECompanyIcon logo = profile.CompanyIcon();
    ASSERT_GT(profile.GetIconsNotSeenCount(), 0);
    game.Get<CMenuManagerCity>().OpenHeadquartersMenu();
    Rename(game, "");
    game.Tap("EditLogo");
    game.Tap("Graphics/Graphic#2");
    game.Tap("Graphics/Lock");
    game.Shot("company-logo-locked");
    game.Tap("CompanyVisuals/Close");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("EditLogo/Marker"));
    game.Tap("BuildingDetail/Close");
    game.Settle();

    EXPECT_EQ(profile.CompanyName(), name);
    EXPECT_EQ(profile.CompanyIcon(), logo);
    EXPECT_EQ(profile.GetIconsNotSeenCount(), 0);
}

TEST(BuildingDetailJourney, TheCompanysNameAndLogoSurviveARestart) {
    Journey game(Wealthy());
    const ECompanyIcon oldLogo = game.Managers().Profile->CompanyIcon();
    game.Get<CMenuManagerCity>().OpenHeadquartersMenu();
    Rename(game, "Žižkov Rail");
    game.Shot("headquarters");

    game.Tap("EditFrame");
    game.Wait(1);
    game.Shot("company-frames");
    game.Tap("CompanyVisuals/Close");
    game.Tap("EditLogo");
    game.Tap("Graphics/Graphic#2");
    game.Shot("company-logos");
    game.Tap("CompanyVisuals/Confirm");
    game.Tap("BuildingDetail/Close");
    game.Wait(1);
    const ECompanyIcon newLogo = game.Managers().Profile->CompanyIcon();
    game.Restart();

    EXPECT_NE(newLogo, oldLogo);
    EXPECT_EQ(game.Managers().Profile->CompanyIcon(), newLogo);
    EXPECT_EQ(game.Managers().Profile->CompanyName(), "Žižkov Rail");
}

TEST(BuildingDetailJourney, ANewCompanyNameIsKeptWhenTheGameIsClosedAtOnce) {
    Journey game(Wealthy());
    const std::string name = game.Managers().Profile->CompanyName();
    game.Get<CMenuManagerCity>().OpenHeadquartersMenu();
    game.Tap("EditName");
    game.Type("Half a na");
    game.Press(Key::Escape);
    game.Wait(0.5f);
    EXPECT_TRUE(game.Sees(name));

    Rename(game, "Night Freight");
    game.Restart();
    EXPECT_EQ(game.Managers().Profile->CompanyName(), "Night Freight");
}

TEST(BuildingDetailJourney, TheFirstLookAtTheCompanysFiguresCountsWhatItHasGainedInEarlierRuns) {
    Journey game(Wealthy());
    const int passes = game.Managers().Progress->CompletedTransportPasses();
    Rearrange(game, [](sandbox::SPlayer& player) { player.state.Progress.CompletedTransportPasses += 2; });
    game.Get<CMenuManagerCity>().OpenHeadquartersMenu();
    game.WaitFor("+2");
    game.Shot("headquarters-figures");
    game.Wait(3);
    EXPECT_EQ(game.Text("TransportPassesFinished/Value"), Format("{0}", passes + 2));
}

TEST(BuildingDetailJourney, TheCompanyTabStaysLockedBelowItsLevel) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Get<CMenuManagerCity>().OpenHeadquartersMenu();
    game.Tap("HeadquartersTab");
    EXPECT_TRUE(game.Sees(Tr("BuildingDetail.TabTooltip.LockedByLevel", 28)));
    game.Shot("headquarters-locked");
    EXPECT_EQ(game.Text("HeadquartersTab/OpensAt/Text"), "Level 28");
    EXPECT_FALSE(game.Sees("HeadquartersPage"));
}

} // namespace
} // namespace tramvik
