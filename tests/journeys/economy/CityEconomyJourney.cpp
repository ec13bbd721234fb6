/*
 * Plays a city's economy from the client's side against a sandbox server: houses, a depot, a park,
 * the city hall, daily offers and the building menu. The tests act on the city manager that City()
 * looks up, let requests and time run through Settle, PassTime or Skip, and then read populations,
 * balances and stocks. Server state is prepared either by an arrange step before the game starts
 * or by Rearrange in the middle of it. What is checked after ReconnectAndCompare is looked up anew
 * through the game, so a test should not carry a manager or building across that call.
 */
#include <gtest/gtest.h>

#include "config/ConfigStatic.h"
#include "config/buildings/CityBuildingType.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "config/city/ConfigStaticCity.h"
#include "config/city/ConfigStaticCityHall.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "core/root/BaseGameShortcut.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/city/PlayerDataCityHallHandler.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/city/RoadString.h"
#include "protocol/values/ServerData.h"
#include "sandbox/Sandbox.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/server/Turn.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"

namespace tramvik {

namespace {

// Uids for buildings that the tests add themselves. They have to stay clear of the uids in the
// preset cities: the menu test expects 501 to belong to no building, and the challenge test counts
// upwards from it.
constexpr int HouseUid = 501;
constexpr int ParkUid = 502;
/// In the lot that the prepared cities leave vacant, one cell short of the road that ends at (11, -8).
constexpr SInt2 HouseCell{13, -10};
constexpr SInt2 ParkCell{16, -10};
// Lanes are lists of x;y pairs, all joined by semicolons. This one is the single cell (12, -8),
// next to the road's end at (11, -8).
const std::string LaneToHouse = "12;-8";
// Five cells, from (12, -7) to (16, -7). The first of them touches the cell of LaneToHouse, so the
// house's lane has to be laid before this one for the park to reach the road.
const std::string LaneToPark = "12;-7;13;-7;14;-7;15;-7;16;-7";

CPlayerDataCityManager& City(Journey& game) {
    return *game.Managers().City;
}

// The connection is taken from the caller and no road is laid here, so a caller that passes true
// should have sent the lane first. The building starts at level 1, which is why two upgrades bring
// the house of the first test to level 3.
void PlaceBuilding(Journey& game, ECityBuildingId id, int uid, SInt2 cell, bool isConnected) {
    City(game).RequestBuild(
        std::make_shared<CPlayerDataCityBuilding>(cell, EBuildingRotation::_0, id, ECityBuildingVariant::A, uid, 1,
                                                  std::nullopt, City(game).CurrentPlayerLevel(), false, isConnected));
}

/// No houses and no parks, but land, money and material for them.
JourneyOptions WithEmptyCity() {
    return {.preset = ELikeABossPreset::Test_PlayerLevel30, .arrange = [](sandbox::SPlayer& player) {
                // Takes out each economy and support building, so that the population and bonuses
                // a test measures come from what it builds itself.
                std::erase_if(player.state.City.Buildings, [](const CPlayerDataBuildingDto& building) {
                    const ECityBuildingType type =
                        CConfigStatic::CityBuildings().RequireBuilding(building.CityBuildingId).Type;
                    return type == ECityBuildingType::Economy || type == ECityBuildingType::Support;
                });
                // Resets the roads to those of the configuration. The lanes above are drawn to
                // join that network, whatever the preset had added to it.
                player.state.City.RoadsString = ToRoadString(CConfigStatic::City().GetRoads());
                for (CPlayerDataBuildingDto& building : player.state.City.Buildings) {
                    // What may be stashed goes into the stash to free the land. Connection and
                    // position are reset along with the flag, so that a stashed building neither
                    // counts as connected nor keeps its old cell.
                    if (CConfigStatic::CityBuildings().RequireBuilding(building.CityBuildingId).CanBeInStash) {
                        building.IsInStash = true;
                        building.IsConnectedToHighway = false;
                        building.Position2D = {};
                    }
                }
                for (const auto* material : CConfigStatic::Materials().GetAllMaterialsByRegion()) {
                    // Materials the player's level has not unlocked are set to 0 rather than
                    // skipped, because Give sets an amount instead of adding to it, and the preset
                    // may hold some already.
                    Give(player,
                         {material->MaterialId, material->UnlockLevel <= player.state.Progress.Level ? 200 : 0});
                }
            }};
}

void BuildConnectedHouse(Journey& game) {
    // The lane goes first, as the house is then placed with its connection already claimed.
    City(game).UpdateLocalRoads(LaneToHouse, "");
    PlaceBuilding(game, ECityBuildingId::ClassicTownhouse, HouseUid, HouseCell, true);
}

} // namespace

// Follows one house from an unconnected lot to level 3, once by waiting for the upgrade and once
// by speeding it up.
TEST(CityEconomyJourney, AHouseIsPlacedConnectedAndUpgraded) {
    Journey game(WithEmptyCity());
    const int population = City(game).Population;
    PlaceBuilding(game, ECityBuildingId::ClassicTownhouse, HouseUid, HouseCell, false);
    game.Settle();
    // Without a road the house brings no residents and cannot be upgraded.
    EXPECT_EQ(City(game).Population, population);
    EXPECT_FALSE(City(game).GetBuilding(HouseUid)->CanBeUpgraded());

    CPlayerDataCityBuilding& record = *City(game).GetBuilding(HouseUid)->Building;
    // The house is joined to the road after it was placed: its record is updated locally, its
    // bonuses are worked out from the changed record, and the lane is laid. The population then
    // has to rise by exactly the base value of the house.
    record.UpdateData(true, EPlayerDataType::Local);
    City(game).ProcessBuildingBonuses(record, CBaseGameShortcut::EpochTime());
    City(game).UpdateLocalRoads(LaneToHouse, "");
    EXPECT_EQ(City(game).Population, population + City(game).GetBuilding(HouseUid)->ServerCfg().BasePopulation());

    ASSERT_TRUE(City(game).UpgradeBuilding(HouseUid, false));
    // The first upgrade is still running, so a second one has to be refused.
    EXPECT_FALSE(City(game).UpgradeBuilding(HouseUid, false));
    ReconnectAndCompare(game);
    // One second more than the time for level 2, so that the upgrade is surely over. It then no
    // longer counts as running but still counts as upgrading until it is claimed.
    PassTime(game, City(game).GetUpgradeTime(ECityBuildingId::ClassicTownhouse, 2) + 1);
    EXPECT_EQ(City(game).GetCurrentlyRunningBuildingUpgrades(), 0);
    EXPECT_EQ(City(game).GetCurrentlyUpgradingBuildingsCount(), 1);
    City(game).ClaimBuildingUpgrade(HouseUid);
    // Claimed twice on purpose. If the second claim counted, the house would end at level 4
    // instead of the 3 that is checked below.
    City(game).ClaimBuildingUpgrade(HouseUid);

    ASSERT_TRUE(City(game).UpgradeBuilding(HouseUid, false));
    ASSERT_TRUE(City(game).SpeedupUpgradeBuilding(HouseUid));
    City(game).ClaimBuildingUpgrade(HouseUid);

    const int grown = City(game).Population;
    ReconnectAndCompare(game);
    EXPECT_EQ(City(game).GetBuilding(HouseUid)->Level(), 3);
    EXPECT_EQ(City(game).Population, grown);
}

// A building's population reward is its whole contribution at that level, not an addition to the
// level before, so an upgrade has to replace the old value.
TEST(CityEconomyJourney, ADepotBringsTheResidentsThatItPromises) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      for (CPlayerDataBuildingDto& building : player.state.City.Buildings) {
                          // Brings the city down to level 1, so that the station has an upgrade
                          // ahead. The headquarters alone stay at level 2.
                          building.Level = building.CityBuildingId == ECityBuildingId::Headquarters ? 2 : 1;
                      }
                  }});
    const auto station = City(game).GetBuilding(ECityBuildingId::TrainStation);
    // The station's present share is taken off, which leaves the residents of everything else. At
    // level 2 the station stands for 300, so with 1000 others the city must hold 1300, whatever
    // the station gave at level 1.
    const int others = City(game).Population - station->GetRewardValue(EBuildingReward::Population);
    EXPECT_GE(others, 1000);
    // With true the upgrade can be claimed at once; with false, as in the first test, its time has
    // to pass or be sped up.
    ASSERT_TRUE(City(game).UpgradeBuilding(station->Uid(), true));
    City(game).ClaimBuildingUpgrade(station->Uid());
    ReconnectAndCompare(game);
    EXPECT_EQ(City(game).Population, others + 300);
}

TEST(CityEconomyJourney, AHouseRushedToItsTopLevelPaysTheRewardOnce) {
    Journey game(WithEmptyCity());
    BuildConnectedHouse(game);
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, {ECurrency::HardCurrency, 100'000}); });
    // Each turn buys what the next level lacks, rushes the upgrade and claims it. Any refused step
    // ends the test through its assertion, so the loop cannot spin on a house that no longer
    // grows.
    while (!City(game).GetBuilding(HouseUid)->IsMaxedOut()) {
        ASSERT_TRUE(City(game).TryBuyMaterialForUpgrade(HouseUid));
        ASSERT_TRUE(City(game).UpgradeBuilding(HouseUid, true));
        City(game).ClaimBuildingUpgrade(HouseUid);
        game.Settle();
    }
    ReconnectAndCompare(game);
    // Read from the server's own state: however many levels were climbed, the reward for the top
    // level has to be counted a single time.
    EXPECT_EQ(game.Server().Player().state.City.ClaimedMaxBuildingLevelAchievedRewardsCount, 1);
}

TEST(CityEconomyJourney, OnlyACityWithNothingLeftToUpgradeIsAskedForNoUpgrades) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    // A full day passes before each look, so that the answer reflects challenges dealt after the
    // latest change to the city. It is true if at least one upgrade challenge is found.
    const auto isAskedTheNextDay = [&] {
        PassTime(game, CServerData::SecondsPerDay);
        CPlayerDataChallengesManager::Buffer challenges(10);
        game.Managers().Challenges->GetChallengesBy(EChallengeId::UpgradeAnyEconomyOrSupportBuilding, challenges);
        return challenges.begin() != challenges.end();
    };
    const auto finishBuildings = [](sandbox::SPlayer& player) {
        for (CPlayerDataBuildingDto& building : player.state.City.Buildings) {
            building.Level = sandbox::KindOf(building).MaxLevel();
        }
    };
    // Every standing building is at its top level here, yet the challenge may still be dealt,
    // because a new house could be built and then upgraded.
    Rearrange(game, finishBuildings);
    EXPECT_TRUE(isAskedTheNextDay()) << "though more houses can be built";

    Rearrange(game, [&](sandbox::SPlayer& player) {
        sandbox::CTurn turn(player, game.Server().Clock().Now(), {});
        std::vector<CPlayerDataBuildingDto>& buildings = player.state.City.Buildings;
        for (const auto& row : CConfigStatic::CityBuildingsLevel().GetAll()) {
            // Rows that are open from the start are treated as event buildings and none are added
            // for them. The others are filled up to the number allowed at the player's level.
            const bool isFromEvents = row.UnlockLevel() == CConfigStaticCityBuildingsLevel::FromTheStart;
            const int allowed =
                isFromEvents ? 0
                             : CConfigStatic::CityBuildingsLevel().GetBuildingCountOnLevel(row.Building, turn.Level());
            while (std::ranges::count(buildings, row.Building, &CPlayerDataBuildingDto::CityBuildingId) < allowed) {
                // The list grows with each building, so the new uids differ from one another: with
                // 40 buildings the next gets 541, then 542.
                buildings.push_back(sandbox::MakeBuilding(turn, row.Building, HouseUid + CountOf(buildings)));
            }
        }
        // Has to come after the filling, so that the buildings just added are brought to their top
        // level as well.
        finishBuildings(player);
    });
    EXPECT_FALSE(isAskedTheNextDay());
}

TEST(CityEconomyJourney, WhatAnUpgradeLacksIsBoughtWholeOrNotAtAll) {
    Journey game(WithEmptyCity());
    BuildConnectedHouse(game);
    // Leaves the player with nothing but the given hard currency. Without materials or soft
    // currency, the upgrade can become possible only if the purchase covers everything it lacks.
    const auto makePoor = [&](int gold) {
        Rearrange(game, [gold](sandbox::SPlayer& player) {
            player.state.Materials.clear();
            Give(player, {ECurrency::SoftCurrency, 0});
            Give(player, {ECurrency::HardCurrency, gold});
        });
    };
    makePoor(1000);
    ASSERT_TRUE(City(game).TryBuyMaterialForUpgrade(HouseUid));
    EXPECT_TRUE(City(game).CanUpgradeBuilding(HouseUid, false));
    // The price is measured rather than written down. The house is not upgraded in between, so the
    // second purchase asks for the same: if 940 are left of 1000, the price is 60 and the next try
    // gets 59.
    const int total = 1000 - game.Balance(ECurrency::HardCurrency);
    ReconnectAndCompare(game);

    makePoor(total - 1);
    const ExpectedErrors tooDear{"Not enough hard currency"};
    EXPECT_FALSE(City(game).TryBuyMaterialForUpgrade(HouseUid));
    // One coin short, the purchase has to leave no trace: the balance is untouched and not even a
    // part of the materials is handed over.
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), total - 1);
    EXPECT_EQ(game.Managers().Materials->GetTotalMaterialsAmount(), 0);
}

TEST(CityEconomyJourney, AParkBoostsItsNeighbourOnlyWhileItStandsConnected) {
    Journey game(WithEmptyCity());
    BuildConnectedHouse(game);
    City(game).UpdateLocalRoads(LaneToPark, "");
    // Settles first, so that a change just made to the park has reached the bonus of the house
    // before its strength is read.
    const auto strength = [&] {
        game.Settle();
        return City(game)
            .GetBuilding(HouseUid)
            ->Building->FindBonus(EBuildingReward::Population)
            ->EffectStrength.LocalValue;
    };

    PlaceBuilding(game, ECityBuildingId::SmallPark, ParkUid, ParkCell, true);
    // The reward is a percentage on top of the plain strength of 1: a park worth 10 gives 1.1.
    const double boosted =
        1 + City(game).GetBuilding(ParkUid)->GetRewardValue(EBuildingReward::BoostPopulation) / 100.0;
    ASSERT_GT(boosted, 1);
    EXPECT_DOUBLE_EQ(strength(), boosted);
    // Time passes with the boost on and, after the stashing, with it off, so that the final
    // comparison covers stretches of both kinds.
    PassTime(game, 5000);
    City(game).AddBuildingToStash(ParkUid);
    EXPECT_EQ(strength(), 1);
    PassTime(game, 5000);
    City(game).MoveBuildingFromStash(ParkUid, ParkCell, EBuildingRotation::_90, true);
    EXPECT_DOUBLE_EQ(strength(), boosted);
    // The park still stands in the city here but without a connection, which has to end the boost
    // just as stashing it does.
    City(game).MoveBuilding(ParkUid, {17, -20}, EBuildingRotation::_0, false);
    EXPECT_EQ(strength(), 1);
    ReconnectAndCompare(game);
}

TEST(CityEconomyJourney, MailAndCoinsAreClaimed) {
    Journey game(ELikeABossPreset::Test_PlayerLevel30);
    std::vector<int> uids;
    std::vector<int> counts;
    // Starts from the mail in stock plus what the claim through the ad brings; the waiting
    // packages are added in the loop.
    int expectedMail = game.Stock(EMaterialId::Mail) + CConfigStaticCityHall::GetBonusMailAmount(ERegion::Region2);
    for (const auto& building : City(game).BuildingsList) {
        if (const int waiting =
                building->Building->GetBonusTemporary(EBuildingReward::PostalPackage, CBaseGameShortcut::EpochTime());
            waiting > 0 && uids.size() < 3) {
            // The two lists run in parallel: each count belongs to the uid at the same index. At
            // most three buildings with waiting mail are taken.
            uids.push_back(building->Uid());
            counts.push_back(waiting);
            expectedMail += waiting;
        }
    }
    City(game).ClaimPackages(uids, counts);
    City(game).ClaimPackagesAd();
    EXPECT_EQ(game.Stock(EMaterialId::Mail), expectedMail);

    CPlayerDataCityHallHandler& hall = *City(game).CityHall;
    const int coins = game.Balance(ECurrency::SoftCurrency);
    const int waiting = hall.GetCityHallRewardApproximation();
    // The bonus is half of the amount in whole coins, so a waiting amount of 1 would pay nothing
    // and prove nothing. With 101 waiting, the two claims bring 101 and then 50.
    ASSERT_GT(waiting, 1);
    hall.ClaimCityHallCoins(false);
    ASSERT_TRUE(hall.SeriesAd());
    hall.ClaimCityHallCoins(true);
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), coins + waiting + waiting / 2);

    ReconnectAndCompare(game);
    EXPECT_FALSE(City(game).CityHall->SeriesAd());
    EXPECT_EQ(City(game)
                  .GetBuilding(uids.at(0))
                  ->Building->GetBonusTemporary(EBuildingReward::PostalPackage, CBaseGameShortcut::EpochTime()),
              0);
}

TEST(CityEconomyJourney, TheBonusLeavesAsManyCoinsInTheCityHallAsTheServerSays) {
    Journey game(ELikeABossPreset::Test_PlayerLevel30);
    // Played once with the server's own answer and once with an altered one, to show that the
    // client takes over the remaining coins from the answer instead of working them out alone.
    for (const bool serverTakesAll : {false, true}) {
        City(game).CityHall->ClaimCityHallCoins(false);
        game.Settle();
        // Three hours let the emptied hall fill up. More than 10 coins are needed below, so that a
        // full hall and an empty one stay apart despite the tolerance of 1.
        game.Skip(3 * 3600);
        const int waiting = City(game).CityHall->GetCityHallRewardApproximation();
        ASSERT_GT(waiting, 10);

        game.Server().InterceptAnswers([serverTakesAll](std::shared_ptr<CHitResponseBase>& answer) {
            if (auto* claimed = dynamic_cast<CHitCityHallClaimResponse*>(answer.get()); claimed && serverTakesAll) {
                claimed->CityHallDto->CurrentReward = 0;
            }
        });
        City(game).CityHall->ClaimCityHallCoins(true);
        game.Settle();
        // The bonus claim does not empty the hall by itself: unless the answer says 0, the waiting
        // coins are still there.
        EXPECT_NEAR(City(game).CityHall->GetCityHallRewardApproximation(), serverTakesAll ? 0 : waiting, 1);
        // Lets the ad's waiting time run out, so that the bonus can be claimed again in the second
        // round.
        game.Skip(CConfigStaticCityHall::AdRefresh + 1);
    }
}

TEST(CityEconomyJourney, ADailyOfferIsRevealedAndAKindIsSeenOnce) {
    const auto deal = [](sandbox::SPlayer& player) {
        // That of an event has no cover.
        player.state.DailyBuildings.DailyBuildings = {{"event", ECityBuildingId::CommandCenter, 1},
                                                      {"landmark", ECityBuildingId::EiffelTower, 1}};
    };
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30, .arrange = deal});
    const auto offer = City(game).DailyBuildings->GetDailyBuilding("landmark");
    // Despite its name the call returns the id of a building that is still covered, and None once
    // there is none left. The event's offer stands first in the list but is passed over.
    EXPECT_EQ(City(game).DailyBuildings->AllDailyBuildingsRevealed(), offer->Id);
    City(game).SetBuildingSeen(ECityBuildingId::Theatre);
    City(game).SetBuildingSeen(ECityBuildingId::Theatre);

    City(game).DailyBuildings->RevealDailyBuildingOffer(offer->Guid);

    ReconnectAndCompare(game);
    EXPECT_EQ(City(game).DailyBuildings->AllDailyBuildingsRevealed(), ECityBuildingId::None);
    EXPECT_TRUE(City(game).IsBuildingSeen(ECityBuildingId::Theatre));
}

TEST(CityEconomyJourney, TheMenusArrowsVisitEveryHouseAndComeBack) {
    Journey game(ELikeABossPreset::Test_PlayerLevel30);
    const auto first = City(game).GetBuilding(ECityBuildingId::ClassicTownhouse);
    int visited = 0;
    auto current = first;
    // Since GetPreviousBuilding has to undo each step, no two houses can share a successor. The
    // walk therefore cannot get caught in a circle that leaves out the first house.
    do {
        const auto next = City(game).GetNextBuilding(current->Uid());
        ASSERT_EQ(City(game).GetPreviousBuilding(next->Uid()), current);
        current = next;
        ++visited;
    } while (current != first);

    EXPECT_EQ(visited, City(game).GetBuildingCount(ECityBuildingType::Economy));
    // A uid that no building has gives no neighbour.
    EXPECT_FALSE(City(game).GetNextBuilding(HouseUid));
}

} // namespace tramvik
