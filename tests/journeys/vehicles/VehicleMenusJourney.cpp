#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "core/assets/Looks.h"
#include "core/modes/GameMode.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "menus/vehicledetail/VehicleDetailMenu.h"
#include "menus/vehicles/VehiclesMenu.h"
#include "navigation/GoToController.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/TutorialStateVehicleUpgrade.h"
#include "sandbox/Sandbox.h"
#include "sandbox/web/WebHost.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"
#include "support/platform/ScreenReader.h"
#include "ui/goto/GoToRequests.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr EVehicleId Lorry = EVehicleId::Petercar351;

/// A player whose first lorry has been changed.
JourneyOptions WithLorry(ELikeABossPreset preset, std::function<void(CVehicleItemDto&, sandbox::SPlayer&)> change) {
    return {.preset = preset, .arrange = [change](sandbox::SPlayer& player) {
                change(*std::ranges::find(player.state.Vehicles.Vehicles, Lorry, &CVehicleItemDto::Id), player);
            }};
}

const CPlayerDataVehicleDecorator& LorryOf(Journey& game) {
    return *game.Managers().Vehicles->GetVehicle(Lorry);
}

void OpenLorry(Journey& game) {
    game.Get<CGoToController>().DoAction(std::make_shared<CGoToVehicle>(Lorry));
    game.WaitFor("VehicleDetail/Next");
    game.Wait(1);
}

EVehicleId InspectedVehicle(Journey& game) {
    return game.Get<CMenuManagerGlobal>().GetMenu<CVehicleDetailMenu>(EGlobalMenuId::VehicleDetail)->InspectedVehicle();
}

} // namespace

TEST(VehicleMenus, ThreeQuickUpgradesLeaveAsOneRequest) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Tap("VehiclesHud");
    game.Wait(1.5f);
    game.Shot("vehicles");
    game.Tap("VehiclesMenu/Action#1");
    game.Wait(1);
    const EVehicleId vehicle = InspectedVehicle(game);
    const int before = game.Managers().Vehicles->GetVehicle(vehicle)->GetCurrentCapacity();

    for (int tap = 0; tap < 3; ++tap) {
        game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    }
    game.Wait(0.3f);
    game.Shot("vehicle-upgrading");
    game.Wait(3);
    game.Settle();

    EXPECT_EQ(std::ranges::count(game.Server().Received(), EHit::VehicleUpgradeRequest), 1);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().Vehicles->GetVehicle(vehicle)->GetCurrentCapacity(), before + 3);
}

TEST(VehicleMenus, AnUpgradeThatCannotBePaidLeadsToWhatIsMissing) {
    Journey game(WithLorry(ELikeABossPreset::PlayerLevel19, [](CVehicleItemDto& lorry, sandbox::SPlayer& player) {
        lorry.CurrentCapacity = 5;
        Give(player, SCurrency{ECurrency::CommonScrew, 0});
        Give(player, SCurrency{ECurrency::SoftCurrency, 0});
    }));
    OpenLorry(game);
    game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    EXPECT_TRUE(game.Get<CMenuManagerGlobal>().IsMenuActiveOrInQueue(EGlobalMenuId::CurrencyExchange));
    EXPECT_FALSE(game.Sees(Tr("Generic.NotEnoughScrews.GoTo")));

    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SoftCurrency, 1'000'000}); });
    OpenLorry(game);
    game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    game.WaitFor(Tr("Generic.NotEnoughScrews.GoTo"));
    EXPECT_EQ(LorryOf(game).GetCurrentCapacity(), 5);
}

TEST(VehicleMenus, TheLastUpgradeOpensEvolutionAndAStarIsBought) {
    const int maximum = CConfigStatic::Vehicles().GetMaxCapacity(Lorry);
    const EMaterialId part = CConfigStatic::VehicleEvolution().GetRequiredMaterial(ETransportType::Road, 1);
    Journey game(WithLorry(ELikeABossPreset::PlayerLevel50, [&](CVehicleItemDto& lorry, sandbox::SPlayer& player) {
        lorry.CurrentCapacity = maximum - 1;
        Give(player, SMaterial{part, 1});
    }));
    OpenLorry(game);
    EXPECT_TRUE(game.Sees("Evolution/Lock/Text"));

    game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    game.Tap("Evolution/MoreStars");
    game.Wait(1.2f);
    EXPECT_FALSE(game.CanTap("Evolution/Evolve")) << "only the next star can be bought";
    game.Shot("vehicle-evolution");
    game.Tap("Evolution/FewerStars");
    game.Tap("Evolution/Evolve");
    game.Wait(0.6f);
    game.Shot("vehicle-evolve-dialog");
    game.Tap("VehicleEvolution/Confirm");
    game.Wait(3);

    const int evolved = maximum + CConfigStatic::VehicleEvolution().GetCapacityBonus(1);
    EXPECT_EQ(game.Text("CapacityRow/Value"), Format("{0}", evolved));
    ReconnectAndCompare(game);
    EXPECT_EQ(LorryOf(game).StarsCount(), 1);
    EXPECT_EQ(game.Stock(part), 0);
}

TEST(VehicleMenus, APriceTestChangesTheShownPriceOfAMissingPartToo) {
    JourneyOptions options =
        WithLorry(ELikeABossPreset::PlayerLevel50, [&](CVehicleItemDto& lorry, sandbox::SPlayer& player) {
            lorry.CurrentCapacity = CConfigStatic::Vehicles().GetMaxCapacity(Lorry);
            player.state.Materials.clear();
            Give(player, SCurrency{ECurrency::HardCurrency, 100});
        });
    options.beforeStart = [](CGameHost& host) {
        host.Sandbox().Web().SetRemoteValue("abtest_buyspecialmaterialitem_price", "2");
    };
    Journey game(options);
    OpenLorry(game);
    game.Tap("Evolution/Evolve");
    EXPECT_EQ(game.Text("VehicleEvolution/Requirement2/Pay/Price"), "15");
    game.Tap("VehicleEvolution/Requirement2/Pay");
    game.Tap("VehicleEvolution/Requirement2/ConfirmPrice");
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 85);
    ReconnectAndCompare(game);
}

TEST(VehicleMenus, ABrokenVehicleIsRepairedAndLeavesItsTab) {
    Journey game(WithLorry(ELikeABossPreset::PlayerLevel19,
                           [](CVehicleItemDto& lorry, sandbox::SPlayer&) { lorry.Reliability = 0; }));
    game.Tap("VehiclesHud");
    game.Tap("BrokenTab");
    game.Wait(1);
    game.Shot("vehicles-broken");
    game.Tap("BrokenPage/Petercar351/Action");

    game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    game.WaitFor("Repair this vehicle first.");
    game.Tap("Reliability/Repair");
    game.Shot("vehicle-repair-dialog");
    game.Tap("VehicleRepair/Confirm");
    game.Wait(1.2f);
    game.Shot("vehicle-repairing");
    game.Wait(3);
    EXPECT_EQ(game.Text("Reliability/Bar/Text"), "100%");
    game.Tap("VehiclesMenu/Close");

    game.WaitFor("BrokenPage/Empty");
    EXPECT_FALSE(game.Sees("BrokenPage/Petercar351"));
    game.Tap("VehiclesMenu/Close");
    game.Tap("VehiclesHud");
    game.WaitFor("BrokenPage/Empty");
    ReconnectAndCompare(game);
    EXPECT_FALSE(LorryOf(game).IsBroken());
}

TEST(VehicleMenus, ARemoteValueSetsThePauseBetweenVideosForRepairParts) {
    JourneyOptions options =
        WithLorry(ELikeABossPreset::PlayerLevel50, [](CVehicleItemDto& lorry, sandbox::SPlayer& player) {
            lorry.Reliability = 0;
            // The first repairs ask for coins only.
            player.state.Progress.RegionData = {{.Region = ERegion::Region1, .VehicleRepairsCount = 5}};
            player.state.Materials.clear();
        });
    options.beforeStart = [](CGameHost& host) {
        host.Sandbox().Web().SetRemoteValue("abtest_repairitem_rewardedtime", "3");
    };
    Journey game(options);
    const auto pause = [&] {
        return game.Managers().Ads->Get(EAdType::BuySpecialItemVehicleRepair)->NextUseTime.LocalValue -
               CBaseGameShortcut::EpochTime();
    };
    OpenLorry(game);
    game.Tap("Reliability/Repair");
    WatchVideo(game, "VehicleRepair/Requirement2/Ad");
    EXPECT_NEAR(pause(), 600, 5);
    ReconnectAndCompare(game);
    EXPECT_NEAR(pause(), 600, 60);
}

TEST(VehicleMenus, AStorysVehicleComesToItsOwnRegionAndIsRepairedThere) {
    constexpr EVehicleId Ship = EVehicleId::LochFyne;
    JourneyOptions options = AtTheEndOf(EStoryContract::Region2_Shipbuilding, ELikeABossPreset::PlayerLevel50);
    options.arrange = [finishStory = options.arrange](sandbox::SPlayer& player) {
        finishStory(player);
        std::erase_if(player.state.Vehicles.Vehicles, [](const auto& owned) { return owned.Id == Ship; });
    };
    Journey game(options);
    ASSERT_GT(game.Managers().Progress->HighestUnlockedRegion(), ERegion::Region2);
    CollectFirstStory(game);
    game.WaitFor("ClaimReward");
    game.Wait(1);
    game.Shot("story-vehicle");
    EXPECT_TRUE(game.Sees(NameOf(ERegion::Region2)));
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.WaitUntilInGame();
    EXPECT_EQ(game.Managers().Vehicles->GetVehicle(Ship)->Data->GetRegion(), ERegion::Region2);
    ReconnectAndCompare(game);
}

TEST(VehicleMenus, UntilItsLessonTheListStandsStillAndEndsWithAWholeCard) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Progress.TutorialStates.TutorialStateStateVehicle =
                          ETutorialStateVehicleUpgrade::None;
                  }});
    game.Tap("VehiclesHud");
    game.Wait(2);
    game.Shot("vehicles-held-still");
    EXPECT_FALSE(game.Sees("Region1Page/Handle"));
    const Rect viewport = RectOf(game.Find("Region1Page/Viewport")).ScreenRect().Expanded(1);
    const std::vector<GameObject*> cards = screen_reader::FindVisible("Region1Page/Body");
    EXPECT_FALSE(cards.empty());
    for (GameObject* card : cards) {
        const Rect shown = RectOf(*card).ScreenRect();
        EXPECT_TRUE(viewport.Contains(shown.Min()) && viewport.Contains(shown.Max()));
    }
}

TEST(VehicleMenus, PagingWrapsThroughMissingVehiclesAndLockedTabsStayShut) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Tap("VehiclesHud");
    game.Tap("BrokenTab");
    game.WaitFor("Unlocks at level 15");
    game.Tap("VehiclesMenu/Action#1");
    game.Wait(1);
    const EVehicleId first = InspectedVehicle(game);

    game.Tap("VehicleDetail/Previous");
    game.Wait(1);
    game.Shot("vehicle-not-owned");
    EXPECT_FALSE(game.Managers().Vehicles->ContainsVehicle(InspectedVehicle(game)));
    EXPECT_FALSE(game.Sees("UpgradeArea/Upgrade"));

    game.Tap("VehicleDetail/Next");
    EXPECT_EQ(InspectedVehicle(game), first);
}

TEST(VehicleMenus, APageThatIsTurnedBackInMidSlideReturnsFromWhereItIs) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    OpenLorry(game);
    const RectTransform& page = RectOf(game.Find("VehicleDetail/Page"));

    game.Tap("VehicleDetail/Next");
    game.Tap(game.MiddleOf("VehicleDetail/Previous"));
    EXPECT_LT(page.AnchoredPosition().x, 0);
    EXPECT_GT(page.AnchoredPosition().x, -page.Width() * 0.75f);

    game.Wait(1);
    EXPECT_EQ(page.AnchoredPosition().x, 0);
    EXPECT_EQ(InspectedVehicle(game), Lorry);
    EXPECT_FALSE(game.Sees("VehicleDetail/Page#2"));
}

TEST(VehicleMenus, APageThatSlidesAwayTakesNoTaps) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Get<CGoToController>().DoAction(std::make_shared<CGoToVehicle>(EVehicleId::GA5Royal));
    game.WaitFor("VehicleDetail/Previous");
    game.Wait(1);
    game.Tap("VehicleDetail/Previous");
    game.Wait(0.1f);
    // Of the page that comes in, this is still out of sight.
    ASSERT_TRUE(game.Sees("VehicleDetail/Upgrade"));
    EXPECT_FALSE(game.CanTap("VehicleDetail/Upgrade")) << "it would upgrade the vehicle that comes in";
}

TEST(VehicleMenus, AVehicleThatIsNotListedKeepsItsPage) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    constexpr EVehicleId premium = EVehicleId::TaylorDrift;
    const ExpectedErrors errors{"its neighbours cannot be paged to", "There is no vehicle to page from"};
    game.Get<CMenuManagerGlobal>().GetMenu<CVehiclesMenu>(EGlobalMenuId::Vehicles)->ShowVehicleDetail(premium, false);

    game.Tap("VehicleDetail/Next");
    game.Wait(1);
    game.Shot("vehicle-premium");

    EXPECT_EQ(InspectedVehicle(game), premium);
}

TEST(VehicleMenus, APressHurriesARepairOnlyFromLevelSeventy) {
    for (const auto& [preset, isHurried] :
         {std::pair(ELikeABossPreset::PlayerLevel50, false), std::pair(ELikeABossPreset::PlayerLevel75, true)}) {
        Journey game(WithLorry(preset, [](CVehicleItemDto& lorry, sandbox::SPlayer&) { lorry.Reliability = 0; }));
        OpenLorry(game);
        game.Tap("Reliability/Repair");
        game.Shot("vehicle-repair-dialog");
        game.Tap("VehicleRepair/Confirm");
        game.Wait(0.5f);
        game.Tap(game.MiddleOf("VehicleDetail/Picture"));
        game.Wait(1.2f);

        EXPECT_EQ(game.Text("Reliability/Bar/Text") == "100%", isHurried);
        EXPECT_EQ(game.Sees("Repairing/Spanner"), !isHurried);
    }
}

TEST(VehicleMenus, TheFifthStarEndsTheEvolution) {
    Journey game(WithLorry(ELikeABossPreset::PlayerLevel75, [](CVehicleItemDto& lorry, sandbox::SPlayer& player) {
        lorry.CurrentCapacity = CConfigStatic::Vehicles().GetMaxCapacity(Lorry);
        lorry.StarsCount = 4;
        lorry.Reliability = 0.2567;
        Give(player, SMaterial{CConfigStatic::VehicleEvolution().GetRequiredMaterial(ETransportType::Road, 5), 1});
    }));
    OpenLorry(game);
    EXPECT_EQ(game.Text("Reliability/Bar/Text"), "25.67%");
    game.Tap("Evolution/Evolve");
    game.Tap("VehicleEvolution/Confirm");
    game.Wait(0.4f);
    game.Shot("vehicle-fully-evolved");

    EXPECT_EQ(game.Text("Information/Text"), "FULLY EVOLVED");
    for (const char* gone : {"Evolution/Evolve", "Evolution/MoreStars", "CapacityRow/Bonus", "Capacity/NextStep"}) {
        EXPECT_FALSE(game.Sees(gone)) << gone;
    }
}

TEST(VehicleMenus, AnEarlierRegionWithVehiclesMissingEndsInTheWayToItsCrate) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      std::erase_if(player.state.Vehicles.Vehicles,
                                    [](const auto& owned) { return owned.Id != Lorry; });
                  }});
    const auto scrollToEnd = [&] {
        for (int fling = 0; fling < 4; ++fling) {
            game.Fling({1100, 300}, {200, 300});
            game.Wait(1);
        }
    };
    game.Tap("VehiclesHud");
    game.Wait(1);
    scrollToEnd();
    EXPECT_FALSE(game.Sees("CrateOffer")) << "the newest region's crate is the usual one";

    game.Tap("Tabs/Region1");
    game.Wait(1);
    scrollToEnd();
    game.Shot("vehicles-crate-offer");
    game.Tap("CrateOffer/GoToShop");
    game.WaitFor("HintArrow");
    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("CrateOffer/GoToShop"));
}

TEST(VehicleMenus, BrokenVehiclesAreGroupedByRegionAndCounted) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      std::map<ERegion, int> toBreak{{ERegion::Region1, 3}, {ERegion::Region3, 1}};
                      for (CVehicleItemDto& vehicle : player.state.Vehicles.Vehicles) {
                          if (toBreak[CConfigStatic::Vehicles().RequireVehicle(vehicle.Id).Region]-- > 0) {
                              vehicle.Reliability = 0;
                          }
                      }
                      Give(player, SCurrency{ECurrency::SoftCurrency, 0});
                  }});
    EXPECT_EQ(game.Text("VehiclesHud/Count"), "4");
    game.Tap("VehiclesHud");
    game.Tap("BrokenTab");
    game.Wait(1);
    game.Shot("vehicles-broken-regions");

    EXPECT_EQ(game.Text("BrokenTab/Count"), "4");
    EXPECT_TRUE(game.Sees("Action#4"));
    EXPECT_FALSE(game.Sees("Region/Region 2"));
    EXPECT_LT(game.MiddleOf("Region/Region 1").x, game.MiddleOf("Region/Region 3").x);
}

TEST(VehicleMenus, FromTheWorldAMissingPartLeadsToTheWorkshopAndLeavesTheMenusSound) {
    Journey game(WithLorry(ELikeABossPreset::PlayerLevel50, [](CVehicleItemDto& lorry, sandbox::SPlayer& player) {
        lorry.CurrentCapacity = CConfigStatic::Vehicles().GetMaxCapacity(Lorry);
        lorry.StarsCount = 1;
        Give(player, SMaterial{EMaterialId::TruckWheel1, 3});
        Give(player, SMaterial{EMaterialId::TruckWheel2, 0});
    }));
    game.Enter(EGameMode::World);
    OpenLorry(game);
    game.Tap("Evolution/Evolve");
    game.Tap("Get");
    game.Tap("Go#1");
    game.WaitUntil([&] { return game.CanTap("Merging/Merge"); }, "the workshop");
    game.Press(Key::Escape);

    game.Tap("VehiclesHud");
    game.Tap("VehiclesMenu/Action#1");
    game.WaitFor("VehicleDetail/Next");
}

TEST(VehicleMenus, BeforeUpgradesAreTaughtOnlyTheirOwnButtonsCloseThem) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel3, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Progress.TutorialStates.TutorialStateStateVehicle =
                          ETutorialStateVehicleUpgrade::None;
                  }});
    game.Tap("VehiclesHud");
    game.WaitFor("VehiclesMenu/Action#1");
    game.Wait(1);
    game.Press(Key::Escape);
    game.Tap("VehiclesMenu/Action#1");
    game.WaitFor("VehicleDetail/Next");
    game.Wait(1);
    game.Press(Key::Escape);
    game.Tap("VehicleDetail/LiveView");
    game.Wait(1);
    EXPECT_TRUE(game.Sees("VehicleDetail/Next"));

    game.Tap("VehiclesMenu/Close");
    game.Tap("VehiclesMenu/Close");
    game.WaitUntil([&] { return game.CanTap("VehiclesHud"); }, "the map");
}

TEST(VehicleMenus, TheLiveViewReturnsToThePage) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    OpenLorry(game);
    game.Tap("VehicleDetail/LiveView");
    game.WaitUntil([&] { return game.Mode() == EGameMode::VehicleLive; }, "the mode VehicleLive");
    game.Wait(2);
    game.Shot("vehicle-live");
    EXPECT_FALSE(game.Sees("VehicleDetail/Next"));

    game.Press(Key::Escape);
    game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the mode City");
    game.Tap("VehicleDetail/Next");
}

TEST(VehicleMenus, EveryRegionAndManyScrewsFitTheNarrowestScreen) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel600, .arrange = [](sandbox::SPlayer& player) {
                      for (int held = 1'234'567; const ECurrency screw : CConfigStaticVehicle::Screws) {
                          Give(player, {screw, held});
                          held /= 2;
                      }
                  }});
    game.Resize({1440, 1080});
    game.Tap("VehiclesHud");
    game.Tap("Tabs/Region2");
    game.Wait(1.5f);
    game.Shot("vehicles-narrow");
    EXPECT_TRUE(game.CanTap("BrokenTab"));
    game.Tap("VehiclesMenu/Action#1");
    game.Wait(1);
    game.Shot("vehicle-narrow");
}

} // namespace tramvik
