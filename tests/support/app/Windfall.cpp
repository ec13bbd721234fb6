/*
 * Alters a sandbox player at random, to bring tests into states that ordinary play would take long
 * to reach. GiveWindfall hands out money and tools and then, as the dice fall, changes materials,
 * contracts, vehicles, rewards and mini-games, and now and then goes to an extreme.
 * RestoreFirstTimes works on its own and resets the lessons that its caller's function picks. The
 * helpers write straight into the player's state or go through a turn made for that player. All
 * dice come from the Random passed in, so adding or moving a draw changes what every later draw
 * decides.
 */
#include "support/app/Windfall.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"
#include "protocol/city/RoadString.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/city/CityMap.h"
#include "sandbox/player/Records.h"
#include "sandbox/progress/Levels.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "sandbox/warehouse/Warehouse.h"
#include "support/app/Economy.h"

namespace tramvik {

namespace {

/// Crates and vehicles of several kinds, up to three of them.
void QueueRewards(sandbox::CTurn& turn, Random& random) {
    using enum ERewardId;
    static constexpr ERewardId Spun[] = {ScrewBox, AdvancedScrewBox, SpecialItemBox, AdvancedVehicleBox};
    // Next leaves its upper bound out, so this gives one, two or three rounds.
    for (int left = random.Next(1, 4); left > 0; --left) {
        switch (random.Next(4)) {
        case 0:
            sandbox::Queue(turn, {.reward = Spun[random.Next(CountOf(Spun))],
                                  .region = turn.Region(),
                                  .product = EProductId::SpecialOffer_SmartGuyOffer});
            break;
        case 1:
            sandbox::Queue(turn, {.reward = VehicleBox, .region = turn.Region()});
            break;
        case 2:
            sandbox::QueueVehicle(turn, random.Next(2) == 0 ? EVehicleId::Petercar351 : EVehicleId::LX4Heavy,
                                  ERegion::Region1);
            break;
        default:
            // The same box as in case 1, but with no region set.
            sandbox::Queue(turn, {.reward = VehicleBox});
        }
    }
}

void GiveMoneyAndTools(sandbox::SPlayer& player, Random& random) {
    // One time in three just 5 is given instead of 20'000, so that not every player ends up rich.
    // The soft currency below has its own draw, so a player may get much of one and little of the
    // other.
    Give(player, {ECurrency::HardCurrency, random.Next(3) == 0 ? 5 : 20'000});
    Give(player, {ECurrency::SoftCurrency, random.Next(3) == 0 ? 50 : 5'000'000});
    Give(player, {ECurrency::SoftKey, random.Next(200)});
    Give(player, {ECurrency::HardKey, random.Next(200)});
    for (const ECurrency tool :
         {ECurrency::EventToken, ECurrency::MiniGameSafesHammer, ECurrency::MiniGameSafesLightning,
          ECurrency::MiniGameSafesBomb, ECurrency::MiniGameSafesDrill, ECurrency::MiniGameMiningPickaxe,
          ECurrency::MiniGameMiningDynamite, ECurrency::MiniGameMiningDrill}) {
        // The draw may be 0, which leaves a tool as scarce as it was. Pickaxes go up to 299 and
        // the other tools up to 59.
        Give(player, {tool, random.Next(tool == ECurrency::MiniGameMiningPickaxe ? 300 : 60)});
    }
}

/// Some lack little, and some stories are at their last task.
void BringContractsForward(sandbox::SPlayer& player, Random& random) {
    for (CContractItemDto& contract : player.state.Contracts.Contracts) {
        // It would be finished before the vehicle gets there.
        if (sandbox::FindBy(player.state.Dispatchers, &CDispatcherItemDto::ContractId, contract.Id)) {
            continue;
        }
        if (random.Next(3) == 0) {
            // Lowers the amount but doesn't raise it: 50 left become 2, and 1 left stays 1. The 30
            // pieces given next are enough to deliver that.
            contract.RemainingMaterialAmount = std::min(contract.RemainingMaterialAmount, 2);
            Give(player, {contract.MaterialToTransport, 30});
        }
        const EStoryContract story = contract.ContractStoryContext.Story;
        // This draw doesn't depend on the one above. If both hit the same contract, the 0 set here
        // replaces the amount set there.
        if (story != EStoryContract::None && random.Next(4) == 0) {
            contract.ContractStoryContext.ActualTask =
                CConfigStatic::StoryContracts().GetStoryContract(story)->GetLastTask();
            contract.RemainingMaterialAmount = 0;
        }
    }
}

void TakeEverything(sandbox::SPlayer& player) {
    for (SCurrency& balance : player.state.Currencies) {
        // The entries are emptied and not removed, so code that looks up a currency still finds
        // it.
        balance.Value = 0;
    }
    for (CMaterialItemDto& stock : player.state.Materials) {
        stock.Amount = 0;
    }
}

/// With coal, as far as a few pieces.
void FillWarehouse(sandbox::CTurn& turn, int room) {
    int stored = 0;
    for (const CMaterialItemDto& stock : turn.state.Materials) {
        stored += stock.Amount;
    }
    CMaterialItemDto& coal = sandbox::FindOrAdd(turn.state.Materials, &CMaterialItemDto::Id, EMaterialId::Coal);
    // Coal is part of what is stored, so its own amount is added back. With a capacity of 100, 60
    // stored of which 20 are coal, and room for 10, coal becomes 20 + 100 - 60 - 10 = 50 and the
    // total 90. If the other materials alone take up more than that, coal stops at 0.
    coal.Amount = std::max(0, coal.Amount + sandbox::WarehouseCapacity(turn) - stored - room);
}

/// All land is bought, and whatever is free is paved.
void FillCity(sandbox::CTurn& turn) {
    CPlayerDataCityDto& city = turn.state.City;
    std::vector<ELandForSale>& plots = turn.state.OwnedLandForSale;
    // The list is built anew from the config, so a plot that was already owned doesn't appear
    // twice.
    plots.clear();
    for (const CConfigStaticLandForSaleItem& plot : CConfigStatic::LandForSale().GetAll()) {
        plots.push_back(plot.Id);
    }
    // Has to come after the purchase, because the cells that can be built on depend on the plots
    // in the list.
    sandbox::CCellSet roads = sandbox::BuildableCells(plots);
    for (const SInt2 cell : sandbox::BuiltCells(city).Members()) {
        roads.Set(cell, false);
    }
    // The old roads are added after the built cells have been taken out, so none of them is lost,
    // whichever cells counted as built.
    roads.Add(ParseRoadString(city.RoadsString));
    city.RoadsString = ToRoadString(roads.Members());
}

void PerfectFleet(sandbox::CTurn& turn) {
    for (CVehicleItemDto& vehicle : turn.state.Vehicles.Vehicles) {
        if (vehicle.IsOwned) {
            vehicle.CurrentCapacity = CConfigStatic::Vehicles().GetMaxCapacity(vehicle.Id);
            vehicle.StarsCount = CConfigStaticMerging::MaxStarsCount;
        }
    }
}

void FinishBuildings(sandbox::CTurn& turn) {
    for (CPlayerDataBuildingDto& building : turn.state.City.Buildings) {
        // A building with an upgrade under way is left alone. At its highest level it would still
        // have a completion pending that had nowhere to go.
        if (building.UpgradeCompleteTime == sandbox::NoUpgrade) {
            building.Level = sandbox::KindOf(building).MaxLevel();
        }
    }
}

/// Into the extra tiers of every pass.
void FillPasses(sandbox::SPlayer& player, Random& random) {
    constexpr int AllOrdinaryTiers = 9'000;
    for (const ECurrency points : {ECurrency::TransportToken, ECurrency::EventToken}) {
        // Gives 9'000 to 10'999 points.
        Give(player, {points, AllOrdinaryTiers + random.Next(2'000)});
    }
    Give(player, {ECurrency::StandaloneMiniGameToken, 100});
    // The league and its pass may both be absent. Where they exist the points are set to a fixed
    // value, so this step makes no draw.
    if (player.state.League && player.state.League->LeaguePass) {
        player.state.League->LeaguePass->LeaguePoints = AllOrdinaryTiers;
    }
}

/// To any of its safes, and half the time to the last.
void SkipSafes(std::vector<CSafesMiniGameTierDto>& safes, Random& random) {
    // The second draw may also come out as the full count, so the last safe is reached in somewhat
    // more than half of the cases.
    const int reached = random.Next(2) == 0 ? CountOf(safes) : random.Next(1, CountOf(safes) + 1);
    for (CSafesMiniGameTierDto& safe : safes) {
        // The comparison is strict: with 5 reached, the ids below 5 are completed and safe 5 is
        // the one to play. What was completed or claimed before stays so.
        safe.IsCompleted = safe.IsCompleted || safe.TierId < reached;
        // A safe can be claimed only if it is completed. About one in four of those stays
        // unclaimed, so that there is a reward left to take.
        safe.IsClaimed = safe.IsClaimed || (safe.IsCompleted && random.Next(4) > 0);
    }
}

/// To any depth, half the time above a hall of gold, and a few pieces short of any reward.
void SkipFloors(sandbox::SPlayer& player, Random& random) {
    constexpr int LastTier = 25;
    constexpr int MostBiomes = 40;
    constexpr int MissingGold = 10;
    const CConfigStaticLiveEventMiniGameMining config({});
    CMiningMiniGameDto& mine = *player.state.LiveEvents.MiningMiniGame;
    // This is a reference, so the steps below move the player's own record, and the biome made
    // from it later gets the same index.
    int& top = player.events.lowestActiveBiome;
    // Leads down but not back up: a player at 50 stays there, while one at 5 may land anywhere
    // from 5 to 39.
    top = std::max(top, random.Next(MostBiomes));
    const bool seeksHall = random.Next(2) == 0;
    // Stops when the next biome down has the gold, so the hall lies right below the new top. This
    // may go past the 39 drawn above, and it relies on the config having such a biome further
    // down.
    while (seeksHall && !config.BiomesWrapper.GetBiome(top + 1).HasGoldReward) {
        ++top;
    }
    mine.Biomes = {{.Index = top, .GenerationSeed = random.Next(1, 1'000'000)}};
    mine.CurrentTier = random.Next(2) == 0 ? LastTier : random.Next(1, LastTier + 1);
    const int capacity = config.Tiers.GetCapacityForTier(mine.CurrentTier);
    // A tier whose capacity isn't above 0 counts with the constant for endless gold. A capacity of
    // 300 leaves the player at 290, ten pieces short.
    mine.CountGold = (capacity > 0 ? capacity : CConfigStaticMiningTiers::InfinityGoldCapacity) - MissingGold;
    mine.RewardTiers.clear();
    // The current tier itself is still being played, so it gets no entry: tier 4 lists 1, 2 and 3
    // as completed, and tier 1 leaves the list empty.
    for (int tier = 1; tier < mine.CurrentTier; ++tier) {
        mine.RewardTiers.push_back({.Tier = tier, .IsCompleted = true, .IsClaimed = random.Next(4) > 0});
    }
}

/// Unless its lesson is ahead, which begins at the top.
void BringMiniGameForward(sandbox::SPlayer& player, Random& random) {
    const CTutorialStatesDto& lessons = player.state.Progress.TutorialStates;
    CPlayerDataLiveEventsDto& event = player.state.LiveEvents;
    if (event.SafesMiniGame && lessons.TutorialStateSafes == ETutorialStateSafes::Done) {
        SkipSafes(event.SafesMiniGame->Tiers, random);
    }
    // SkipFloors uses the mining data without looking whether it exists, so this test has to come
    // before the call.
    if (event.MiningMiniGame && lessons.TutorialStateMining == ETutorialStateMining::Done) {
        SkipFloors(player, random);
    }
}

/// Where hardly any play at random would get: nothing is left to buy, to build, to win or to spend.
void GoToExtremes(sandbox::CTurn& turn, Random& random) {
    switch (random.Next(6)) {
    case 0:
        TakeEverything(turn.player);
        break;
    case 1:
        // Leaves room for 0, 10 or 20 pieces.
        FillWarehouse(turn, random.Next(3) * 10);
        break;
    case 2:
        FillCity(turn);
        break;
    case 3:
        PerfectFleet(turn);
        break;
    case 4:
        FillPasses(turn.player, random);
        break;
    default:
        FinishBuildings(turn);
        break;
    }
}

} // namespace

void GiveWindfall(sandbox::SPlayer& player, std::int64_t now, Random& random) {
    sandbox::CTurn turn(player, now, {.develop = true});
    GiveMoneyAndTools(player, random);
    // Nobody gets far without the story that opens the city, where lessons wait.
    const bool isBeginner =
        !Contains(player.state.StoryContracts.CompletedContracts, EStoryContract::Region1_NuclearPlantAccident);
    // Skipped while the player has a level they haven't seen yet, so that several windfalls in a
    // row don't pile up levels.
    if (!isBeginner && turn.Level() == turn.SeenLevel()) {
        sandbox::GiveXp(turn, CConfigStatic::Profile().GetXpNeededForNextLevel(turn.Level()));
    }
    // A stock of 40 becomes 10 or 60, and for a beginner always 60. The division drops the rest,
    // so 3 pieces or fewer may become none.
    for (CMaterialItemDto& stock : player.state.Materials) {
        // The first lessons need what they gave.
        stock.Amount = random.Next(2) == 0 && !isBeginner ? stock.Amount / 4 : stock.Amount + 20;
    }
    // Comes after the stocks have been changed; otherwise the material given for a contract could
    // be cut to a quarter right away.
    BringContractsForward(player, random);
    for (CVehicleItemDto& vehicle : player.state.Vehicles.Vehicles) {
        // The draw comes last, so it is made only for owned vehicles above level 30. About one in
        // thirty of these loses all its reliability.
        if (vehicle.IsOwned && turn.Level() > 30 && random.Next(30) == 0) {
            vehicle.Reliability = 0;
        }
    }
    if (random.Next(3) == 0) {
        QueueRewards(turn, random);
    }
    // Until its event begins a mini-game is shut.
    if (random.Next(2) == 0 && now >= player.state.LiveEvents.EventUnlockTime) {
        BringMiniGameForward(player, random);
    }
    // Comes last, because the extremes have to outlast the rest. Gifts handed out after
    // TakeEverything, for instance, would fill the empty pockets again.
    if (!isBeginner && random.Next(4) == 0) {
        GoToExtremes(turn, random);
    }
}

void RestoreFirstTimes(sandbox::SPlayer& player, FunctionRef<bool()> isChosen) {
    /// These lessons come so early that nobody has them ahead later on.
    constexpr int LastLevelOfBeginners = 12;
    const int level = player.state.Progress.Level;
    CTutorialStatesDto& lessons = player.state.Progress.TutorialStates;
    // Whether a lesson is possible is tested first, so isChosen isn't called for one that the
    // level rules out. A caller that draws a random number in it uses none up for such a lesson.
    const auto restore = [&](auto& lesson, bool isPossible = true) {
        if (isPossible && isChosen()) {
            lesson = {};
        }
    };
    restore(lessons.TutorialStateStateVehicle, level < LastLevelOfBeginners);
    restore(lessons.TutorialStateTransportPass, level < LastLevelOfBeginners);
    restore(lessons.TutorialStateCityBuilding, level < LastLevelOfBeginners);
    restore(lessons.TutorialStateLeagues);
    restore(lessons.TutorialStateSafes);
    restore(lessons.TutorialStateMining);
    restore(lessons.TutorialStateDeliveryNegotiation);
    // From the unlock level on this lesson is left as it is, much like the early ones above with
    // their own limit.
    restore(lessons.TutorialStateCargoTerminal, level < CConfigStaticCargoTerminal::UnlockLevel);
    if (isChosen()) {
        // Replaces the whole record, so a field that isn't named here goes back to its default.
        player.state.DailyRewards = {.ClaimedDay = -1, .LastAvailableClaimDay = 1};
    }
}

} // namespace tramvik
