#include "city/buildings/CityBuildingBase.h"
#include "config/ConfigStatic.h"
#include "config/bonuses/ConfigStaticAds.h"
#include "config/buildings/CityBuildingType.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/ConfigStaticMerging.h"
#include "core/modes/GameMode.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "journeys/shop/OfferShop.h"
#include "navigation/GoToController.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/ChallengeId.h"
#include "protocol/ids/StoryProgressionTaskId.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "ui/goto/GoToPasses.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/goto/GoToRequests.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>
#include <span>

namespace tramvik {

namespace {

using std::make_shared;
using LeagueFlag = CGoToLeague::EGoToFlag;

/// Leaves the player videos of that kind only.
void LeaveOnly(sandbox::SPlayer& player, EAdType kept) {
    player.state.RemainingAds.clear();
    for (const EAdType type : CConfigStatic::Ads().AllAdTypes()) {
        player.state.RemainingAds.push_back({type, type == kept ? 5 : 0, 0});
    }
}

CFactoryItemDto LongJob() {
    constexpr int Seconds = 3'000;
    const CConfigStaticFactoryItem& factory = CConfigStatic::Factories().GetFirst();
    const std::int64_t now = JourneyOptions().date.UnixSeconds();
    return {.Factory = factory.Id,
            .QueueSlots = 1,
            .MaterialsInQueue = {{"batch", Seconds, factory.FactoryMaterials.front().Id}},
            .StartTime = now,
            .CompletionTime = now + Seconds};
}

/// At level 75, with something to double in each pass, and short of every special part.
JourneyOptions AdWatcher() {
    return {.preset = ELikeABossPreset::PlayerLevel75,
            .event = ELiveEvent::GoldRush,
            .arrange = [](sandbox::SPlayer& player) {
                player.state.Materials.clear();
                player.state.Progress.RegionData = {{ERegion::Region1, 50}};
                player.state.Vehicles.Vehicles.front().Reliability = 0;
                player.state.Factories = {LongJob()};
                player.state.League->LeaguePass->LeaguePoints = 50'000;
                Give(player, {ECurrency::TransportToken, 5'000});
                Give(player, {ECurrency::EventToken, 5'000});
                SellOffers(player, "Path", EDynamicOfferType::TreasureJourney,
                           {{.Currencies = {SomeKeys}},
                            {.Currencies = {SomeKeys}, .Price = {.IsObtainableByWatchingAd = true}},
                            {.Currencies = {SomeKeys}, .Price = OfferForMoney}});
            }};
}

/// It has a place of its own above the cards.
constexpr EChallengeId WholeDay = EChallengeId::CompleteAnyDailyChallenge;

/// How a go-to shows what it has found.
enum class Hint { Arrow, None };

struct SChallengeGoal {
    EChallengeId id;
    /// What it leads to, or what it says instead.
    std::string goal;
    Hint hint = Hint::Arrow;
};

/// Puts them in place of all other challenges of that type, but the one for the whole day.
void Deal(Journey& game, EChallengeType type, std::span<const SChallengeGoal> goals) {
    Rearrange(game, [&](sandbox::SPlayer& player) {
        std::vector<CChallengeDto>& held = player.state.Challenges.ActiveChallenges;
        std::erase_if(held, [type](const auto& each) { return each.Type == type && each.Id != WholeDay; });
        for (const SChallengeGoal& each : goals) {
            if (each.id != WholeDay) {
                held.push_back({.Id = each.id,
                                .Type = type,
                                .Guid = Format("{0}{1}", type, each.id),
                                .TargetProgressPoints = 1,
                                .Rewards = {{ECurrency::TransportToken, 80}}});
            }
        }
    });
}

void GoBackToMap(Journey& game) {
    constexpr int MostMenus = 4;
    constexpr float ClosingSeconds = 1.5f;
    for (int menu = 0; menu < MostMenus && !IsOnMap(game); ++menu) {
        game.Press(Key::Escape);
        game.Wait(ClosingSeconds);
    }
}

/// Taps the go-to of each card, from both maps, and goes on playing there.
void FollowCards(Journey& game, EChallengeType type, const std::vector<SChallengeGoal>& goals) {
    constexpr std::size_t CardsInSight = 4;
    for (std::size_t first = 0; first < goals.size(); first += CardsInSight) {
        const auto dealt = std::span(goals).subspan(first, std::min(CardsInSight, goals.size() - first));
        Deal(game, type, dealt);
        for (const EGameMode start : {EGameMode::City, EGameMode::World}) {
            for (const auto& [id, goal, hint] : dealt) {
                SCOPED_TRACE(Format("{0} from the {1}", id, start));
                if (game.Mode() != start) {
                    game.Enter(start);
                }
                if (type == EChallengeType::Daily) {
                    game.Tap("PassChallenges");
                } else {
                    game.Tap("LiveEventHud");
                    game.Tap("Tabs/Challenges");
                }
                game.Tap(id == WholeDay ? "Special/GoTo" : EnumName(id) + "/GoTo");
                game.WaitUntil([&] { return game.Sees(goal) && (hint == Hint::None || ArrowPointsAt(game, goal)); },
                               goal);
                GoBackToMap(game);
                game.Wait(1);
                EXPECT_TRUE(IsOnMap(game));
                EXPECT_EQ(DeafPartOfMap(game), "");
            }
        }
    }
}

void Close(Journey& game) {
    game.Get<CMenuManagerGlobal>().CloseAllMenus();
    game.Get<CMenuManagerCity>().CloseAllMenus();
    game.Wait(1);
}

} // namespace

TEST(GoToGoals, AVideoIsFoundWhereverThereIsOne) {
    using enum EAdType;
    const std::pair<EAdType, SGameMenuId> cases[] = {
        {CityHallClaim, ECityMenuId::BuildingDetail},
        {TradeCenter, ECityMenuId::TradeCenter},
        {BuySpecialItemCityExpansions, ECityMenuId::BuyLand},
        {BuySpecialItemBuildingsUpgrade, ECityMenuId::BuildingDetail},
        {BuySpecialItemVehicleRepair, EGlobalMenuId::VehicleRepair},
        {BuySpecialItemWarehouseIncrease, EGlobalMenuId::WarehouseUpgrade},
        {CrateOpening, EGlobalMenuId::Shop},
        {LuckyWheel, EGlobalMenuId::LuckyWheel},
        {TreasureJourney, EGlobalMenuId::Shop},
        {DispatcherJacob, EGlobalMenuId::Shop},
        {FactorySpeedup, ECityMenuId::Factories},
        {LeaguePassDoubleReward, EGlobalMenuId::League},
        {TransportPassDoubleReward, EGlobalMenuId::TransportPass},
        {LiveEventPassDoubleReward, EGlobalMenuId::LiveEvent},
    };
    Journey game(AdWatcher());
    for (const auto& [type, menu] : cases) {
        Rearrange(game, [type](sandbox::SPlayer& player) { LeaveOnly(player, type); });
        Navigate(game, make_shared<CGoToAnyAd>(EGoToSource::GetMore));
        game.Shot(Format("goto-video-{0}", type));
        EXPECT_TRUE(IsShown(game, menu)) << EnumName(type);
        EXPECT_TRUE(game.Sees("HintArrow")) << EnumName(type);
    }
}

TEST(GoToGoals, APassShowsItsOwnVideosToWhoeverAsksInIt) {
    using enum EAdType;
    Journey game(AdWatcher());
    const std::vector<SChallengeGoal> watch{{EChallengeId::WatchAd, ""}};
    Deal(game, EChallengeType::Daily, watch);
    Deal(game, EChallengeType::Event, watch);
    for (const auto& [type, menu] : {std::pair(TransportPassDoubleReward, EGlobalMenuId::TransportPass),
                                     std::pair(LiveEventPassDoubleReward, EGlobalMenuId::LiveEvent)}) {
        Rearrange(game, [type](sandbox::SPlayer& player) { LeaveOnly(player, type); });
        game.Tap(type == TransportPassDoubleReward ? "PassChallenges" : "LiveEventHud");
        if (type == LiveEventPassDoubleReward) {
            game.Tap("Tabs/Challenges");
        }
        game.Tap("WatchAd/GoTo");
        game.WaitFor("HintArrow");
        EXPECT_TRUE(IsShown(game, menu)) << EnumName(type);
    }
}

TEST(GoToGoals, NoVideoIsPromisedWhereThereIsNoneToWatch) {
    using enum EAdType;
    struct SCase {
        const char* reason;
        EAdType left;
        void (*arrange)(sandbox::SPlayer& player);
    };
    const SCase cases[] = {
        {"All have been watched", None, [](auto&) {}},
        {"The trade center is sold out", TradeCenter,
         [](auto& player) {
             for (auto* offers : {&player.state.TradeCenter.Offers, &player.state.TradeCenter.TradeOffers}) {
                 std::erase_if(*offers, [](const CTradeCenterOfferDto& offer) { return !offer.Price.ForAd; });
                 std::ranges::for_each(*offers, [](auto& offer) { offer.RemainingPurchasesCount = 0; });
             }
         }},
        {"All land is the player's", BuySpecialItemCityExpansions,
         [](auto& player) {
             const auto lands = EnumValues<ELandForSale>();
             player.state.OwnedLandForSale.assign(lands.begin() + 1, lands.end());
         }},
        {"The journey goes on for money", TreasureJourney,
         [](auto& player) {
             for (CPlayerDataDynamicOffersSetDto& set : player.state.DynamicOffers.OffersSets) {
                 for (CPlayerDataDynamicOfferDto& step : set.Offers) {
                     step.RemainingBuysCount = step.Price.Payment() == EOfferPayment::RealMoney ? 1 : 0;
                 }
             }
         }},
        {"The league counts its results", LeaguePassDoubleReward,
         [](auto& player) { player.state.League->LeagueEndTime = player.account.lastActionTime + 60; }},
    };
    Journey game(AdWatcher());
    for (const auto& [reason, left, arrange] : cases) {
        Rearrange(game, [&](sandbox::SPlayer& player) {
            LeaveOnly(player, left);
            arrange(player);
        });
        Navigate(game, make_shared<CGoToAnyAd>(EGoToSource::GetMore));
        EXPECT_TRUE(game.Sees(Tr("GoTo.WatchAnyAd.NotAvailable"))) << reason;
    }
}

TEST(GoToGoals, WhatCanBeSpedUpIsFoundFromEitherMap) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const auto request = make_shared<CGoToAnySpeedUp>(EGoToSource::GetMore);
    Navigate(game, request);
    EXPECT_TRUE(game.Sees(Tr("GoTo.AnySpeedup")));

    const auto fleet = game.Managers().Vehicles->GetAllVehicles();
    game.Managers().Vehicles->SendVehicleForMaterial(fleet.at(0)->Data->Id, EMaterialId::Coal);
    game.Enter(EGameMode::World);
    Navigate(game, request);
    game.Shot("goto-speedup-trip");
    EXPECT_EQ(game.Mode(), EGameMode::World);
    EXPECT_TRUE(ArrowPointsAt(game, "DispatcherRow/SpeedUp"));
    Close(game);

    Rearrange(game, [](sandbox::SPlayer& player) { player.state.Factories = {LongJob()}; });
    game.Enter(EGameMode::World);
    Navigate(game, request);
    game.Shot("goto-speedup-factory");
    EXPECT_TRUE(IsShown(game, ECityMenuId::Factories));
    EXPECT_TRUE(game.Sees("HintArrow#2"));

    const int home = game.Managers().City->GetBuildingNotInStash(ECityBuildingType::Economy, false)->Uid();
    Rearrange(game, [home](sandbox::SPlayer& player) {
        player.state.Factories.clear();
        std::ranges::find(player.state.City.Buildings, home, &CPlayerDataBuildingDto::BuildingId)->UpgradeCompleteTime =
            CBaseGameShortcut::EpochTime() + 3'000;
    });
    game.Enter(EGameMode::World);
    Navigate(game, request);
    game.Shot("goto-speedup-building");
    EXPECT_TRUE(IsShown(game, ECityMenuId::BuildingDetail));
    EXPECT_TRUE(ArrowPointsAt(game, "UpgradePage/SpeedUp"));
    Close(game);

    PassTime(game, 3'000);
    Navigate(game, request);
    EXPECT_TRUE(game.Sees(Tr("GoTo.AnySpeedup"))) << "The house is done, and the vehicle has arrived";
}

TEST(GoToGoals, AnUpgradeIsFoundInAHouseThatStandsAtARoad) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      auto& buildings = player.state.City.Buildings;
                      auto house = *std::ranges::find(buildings, ECityBuildingId::ClassicTownhouse,
                                                      &CPlayerDataBuildingDto::CityBuildingId);
                      for (CPlayerDataBuildingDto& building : buildings) {
                          const auto& row = CConfigStatic::CityBuildings().RequireBuilding(building.CityBuildingId);
                          const bool isHomeOrPark =
                              row.Type == ECityBuildingType::Economy || row.Type == ECityBuildingType::Support;
                          building.Level = isHomeOrPark ? std::max(building.Level, 2) : building.Level;
                      }
                      house.Level = 1;
                      house.IsConnectedToHighway = false;
                      house.BuildingId = 4711;
                      house.Position2D = {6, -19};
                      buildings.push_back(house);
                      house.BuildingId = 4712;
                      house.Position2D = {};
                      house.IsInStash = true;
                      buildings.push_back(house);
                      // Each of them could be upgraded but for its place.
                      Give(player, {ECurrency::SoftCurrency, 1'000'000});
                      for (const auto* material : CConfigStatic::Materials().GetAllMaterialsByRegion()) {
                          const bool isUnlocked = material->UnlockLevel <= player.state.Progress.Level;
                          Give(player, {material->MaterialId, isUnlocked ? 200 : 0});
                      }
                  }});
    const std::vector<SChallengeGoal> upgrade{{EChallengeId::UpgradeAnyEconomyOrSupportBuilding, "BuildingDetail"}};
    Deal(game, EChallengeType::Daily, upgrade);
    game.Tap("PassChallenges");
    game.Tap(EnumName(upgrade[0].id) + "/GoTo");
    game.WaitUntil([&] { return IsShown(game, ECityMenuId::BuildingDetail); }, "the house");
}

TEST(GoToGoals, TheLeagueOpensAtItsShopAndAtItsPass) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      player.state.League->LeaguePass->LeaguePoints = 50'000;
                      Give(player, {ECurrency::LeagueCoin, 10'000});
                  }});
    const std::pair<std::shared_ptr<CGoToLeague>, SGameMenuId> cases[] = {
        {make_shared<CGoToLeague>(LeagueFlag::ShopAllItems), EGlobalMenuId::League},
        {make_shared<CGoToLeague>(EMaterialId::TruckWheel1), EGlobalMenuId::League},
        {make_shared<CGoToLeague>(LeagueFlag::ExtraPremiumPass, EShowBuyEventPassTypeSource::Contracts),
         EGlobalMenuId::LeaguePassBuyPremium},
        {make_shared<CGoToLeague>(LeagueFlag::FreeDoubleReward), EGlobalMenuId::League},
        {make_shared<CGoToLeague>(std::vector<ERewardId>()), EGlobalMenuId::League},
    };
    for (const EGameMode start : {EGameMode::City, EGameMode::World}) {
        game.Enter(start);
        for (const auto& [request, menu] : cases) {
            Navigate(game, request);
            game.Shot(Format("goto-league-{0}-{1}", start, request->GoTo));
            EXPECT_TRUE(IsShown(game, menu)) << request->GetData();
            const bool isForShop =
                request->GoTo == LeagueFlag::ShopAllItems || request->GoTo == LeagueFlag::ShopEvolutionItems;
            EXPECT_TRUE(isForShop || game.Sees("HintArrow")) << request->GetData();
            Close(game);
        }
    }
    const CPlayerDataLeagueManager& league = *game.Managers().League;
    for (const std::int64_t closed : {league.LeagueLockTime() + 1, league.LeagueEndTime() + 2}) {
        PassTimeUntil(game, closed);
        Close(game);
        Navigate(game, cases[0].first);
        EXPECT_TRUE(game.Sees(Tr("ContractsMenu.Item.Collect.LeagueEnds")));
    }
}

TEST(GoToGoals, EveryChallengeCardLeadsToItsGoalAndBack) {
    using enum EChallengeId;
    const std::vector<SChallengeGoal> goals = {
        {CompleteAnyContract, "StoryContracts/GoTo"},
        {UpgradeAnyVehicle, "VehiclesMenu/Action"},
        {ClaimNewLevel, "StoryContracts/GoTo"},
        {WatchAd, "CityHallPage/ClaimCoins"},
        {IncreasePopulation, "UpgradePage/Upgrade"},
        {CompleteAllDailyChallenges, "TransportPass/CompleteAllDailyChallenges"},
        {ClaimNewVehicle, "Shop/VehicleBox"},
        {CompleteCasualContract, "CasualContracts/GoTo"},
        {ClaimTransportPassReward, "TransportPass/Tier1"},
        {ClaimOfferFromTradeCenter, "TradeCenter/Buy_CommonScrew"},
        {UseAnySpeedup, "FactoryMenu/SpeedUp"},
        {UpgradeWarehouse, "WarehouseUpgrade/Ways"},
        {RemoveWasteDump, "WasteTag"},
        {OpenVehicleCrate, "Shop/VehicleBox"},
        {CompleteAnyDailyChallenge, "TransportPass/UpgradeAnyEconomyOrSupportBuilding"},
        {UpgradeAnyEconomyOrSupportBuilding, "UpgradePage/Upgrade"},
        {ClaimMaterialMail, "CityHallPage/ClaimMail"},
        {ClaimCityHallCoinsReward, "CityHallPage/ClaimCoins"},
        {SpinWholeLuckyWheel, "LuckyWheel/Spin"},
        {ClearHiddenOffer, "OffersSegment/Cover"},
        {CompleteVipContract, "VipContracts/GoTo"},
        {SpinOneLuckyWheel, "LuckyWheel/Spin"},
        {DispatchHyperloop, "Hyperloop/Slot"},
        {EvolveVehicle, "VehiclesMenu/Action"},
        {MergeEvolutionItem, "WorkshopPage/Merge"},
        {DiscardContract, "CasualContracts/MainAction"},
        {CompleteLeagueContract, "LeagueContracts/GoTo"},
        {OpenBasicVehicleBox, Tr("GoTo.NotImplemented"), Hint::None},
        {OpenAnyBoxOfScrews, "ScrewBox/Buy"},
        {OpenWasteContainer, "WasteTag"},
        {SpendSilverKeys, "Shop/VehicleBox"},
        {GetTwoStarEvolutionItem, "WorkshopPage/TruckWheel1"},
        {BuyLeagueItem, "League/ShopPage", Hint::None},
        {CompleteEventChallenges, "LiveEvent/ChallengesPage"},
        {CollectCargoTerminalMaterial, "CargoTerminal/Coal", Hint::None},
    };
    ASSERT_EQ(goals.size(), EnumValues<EChallengeId>().size() - 1);
    Journey game({.preset = ELikeABossPreset::PlayerLevel75,
                  .event = ELiveEvent::GoldRush,
                  .arrange = [](sandbox::SPlayer& player) { player.state.Factories = {LongJob()}; }});
    FollowCards(game, EChallengeType::Daily, goals);
    FollowCards(game, EChallengeType::Event,
                {{CompleteAllDailyChallenges, "TransportPass/BuyLeagueItem"},
                 {OpenVehicleCrate, "Shop/VehicleBox"},
                 {UpgradeWarehouse, "WarehouseUpgrade/Ways"},
                 {CompleteEventChallenges, "LiveEvent/ChallengesPage"}});
}

TEST(GoToGoals, StoryTasksLeadToWhereTheyAreDone) {
    using enum EStoryProgressionTaskId;
    const std::tuple<EStoryProgressionTaskId, EStoryProgressionTaskId, SGameMenuId> cases[] = {
        {Region1_4, Region1_2, ECityMenuId::Buildings},
        {Region1_9, Region1_5, EGlobalMenuId::TransportPass},
        {Region2_10, Region2_18, EGlobalMenuId::League},
    };
    Journey game(ELikeABossPreset::PlayerLevel50);
    for (const auto& [completed, task, menu] : cases) {
        Rearrange(game, [&](sandbox::SPlayer& player) {
            player.state.StoryProgression = {.HighestCompletedStoryProgressionTaskId = completed,
                                             .ActiveTasks = {{task, 0}}};
        });
        for (const EGameMode start : {EGameMode::City, EGameMode::World}) {
            game.Enter(start);
            game.Tap("StoryHud");
            game.Tap(EnumName(task) + "/GoTo");
            game.Wait(4);
            EXPECT_TRUE(IsShown(game, menu)) << EnumName(start) << ' ' << EnumName(task);
            Close(game);
        }
    }
}

TEST(GoToGoals, NothingLeadsIntoAFeatureBeforeItsLevel) {
    Journey game(ELikeABossPreset::PlayerLevel7);
    Navigate(game, std::make_shared<CGoToTransportPass>()->SetBuyPremium());
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::TransportPass));
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::TransportPassBuyPremium));
    Navigate(game, std::make_shared<CGotoCargoTerminalForClaimMaterialMenu>());
    EXPECT_FALSE(IsShown(game, ECityMenuId::CargoTerminalMaterials));
    Navigate(game, std::make_shared<CGoToHeadquarters>());
    EXPECT_FALSE(IsShown(game, ECityMenuId::BuildingDetail));
}

TEST(GoToGoals, TheLuckyWheelWaitsForItsLevel) {
    Journey game(ELikeABossPreset::PlayerLevel3);
    Navigate(game,
             std::make_shared<CGoToChallenges>(EGoToSource::SeasonalPassChallenges, EChallengeId::SpinOneLuckyWheel));
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::LuckyWheel));
}

TEST(GoToGoals, TheCityHallLeadsToPremiumAndAMissingPartToTheLeaguesShop) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel75,
                  .arrange = [](sandbox::SPlayer& player) { player.state.Materials.clear(); }});
    const auto tapBuilding = [&game](ECityBuildingId id) {
        const int uid = game.Managers().City->GetBuilding(id)->Uid();
        TapBuilding(game, uid);
    };
    tapBuilding(ECityBuildingId::CityHall);
    game.Tap("TransportPass/Info");
    game.Tap("TooltipWithGoTo/GoTo");
    game.Wait(4);
    game.Shot("goto-city-hall-pass");
    EXPECT_TRUE(IsShown(game, EGlobalMenuId::TransportPass));
    Close(game);

    const std::vector<EMaterialId> parts = CConfigStatic::Merging().AllEvolutionItems();
    const auto part = std::ranges::find_if(
        parts, [&](EMaterialId item) { return game.Managers().League->IsEvolutionItemInShop(item); });
    ASSERT_NE(part, parts.end());
    tapBuilding(ECityBuildingId::Workshop);
    game.Tap("Shelf/" + EnumName(*part));
    game.Tap("Merging/Slot3");
    game.Wait(1);
    game.Shot("need-more-league");
    game.Tap("NeedMore/Shop/Go");
    game.Wait(4);
    game.Shot("goto-need-more-league");
    EXPECT_TRUE(IsShown(game, EGlobalMenuId::League));
}

TEST(GoToGoals, TheLeaguesTutorialTakesOverFromARequest) {
    Journey game(
        {.preset = ELikeABossPreset::Test_PlayerLevel30, .tutorials = true, .arrange = [](sandbox::SPlayer& player) {
             player.state.Progress.TutorialStates.TutorialStateLeagues = ETutorialStateLeagues::None;
         }});
    game.Get<CGoToController>().DoAction(make_shared<CGoToLeague>(LeagueFlag::ShopAllItems));
    game.WaitFor("CommentatorLeft");
    game.Shot("goto-league-tutorial");
    EXPECT_TRUE(IsShown(game, EGlobalMenuId::League));
}

} // namespace tramvik
