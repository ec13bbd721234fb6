/*
 * Takes contracts and vehicle trips through their whole life, from sending a vehicle to collecting
 * the reward, and compares what the client shows with the sandbox server. The helpers build on
 * each other: Deliver picks vehicles through VehicleFor, fills an empty stock through Fetch and
 * lets trips end through WaitForTrip. ShrinkContract makes a contract small enough to finish, or
 * large enough to keep several vehicles busy. ContractDiary records the contract events in order.
 * Some tests settle the requests at once, while others hold back time or answers to show what the
 * client does before the server has replied.
 */
#include <algorithm>
#include <gtest/gtest.h>

#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/Lists.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/DispatcherErrorState.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"
#include "protocol/contracts/ContractsDto.h"
#include "protocol/ids/Hit.h"
#include "sandbox/Sandbox.h"
#include "sandbox/services/ReportStandIns.h"
#include "sandbox/services/StandInServices.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

namespace {

// What the vehicle and dispatcher calls return on success; any other value names the reason for a
// refusal.
constexpr auto TripOk = EDispatcherErrorState::EverythingOk;
constexpr EVehicleId StarterTruck = EVehicleId::Petercar351;
constexpr EVehicleId StarterTrain = EVehicleId::PereMarquette1225;

/// Writes down what it hears.
struct ContractDiary final : Trackable,
                             IContractAdded,
                             IContractFinished,
                             IContractFullyTransported,
                             IContractUnlocked,
                             IContractIsAvailable {
    void OnContractAdded(const std::string& id, const std::string& replaced) override {
        lines.push_back("added " + id + " for " + replaced);
    }
    void OnContractFinished(CPlayerDataContractDecorator& contract) override {
        lines.push_back("finished " + contract.Id());
    }
    void OnContractFullyTransported(const std::string& id) override { lines.push_back("arrived " + id); }
    void OnContractUnlocked(const std::string& id) override { lines.push_back("unlocked " + id); }
    void OnContractIsAvailable(const std::string& id) override { lines.push_back("available " + id); }

    std::vector<std::string> lines;
};

// Lets the full length of the trip pass, not what remains of it, so the trip is over even if part
// of it had already gone by. The vehicle has to be on a trip, since the times come from its
// assigned dispatcher.
void WaitForTrip(Journey& game, EVehicleId vehicle) {
    const auto dispatcher = game.Managers().Vehicles->GetVehicle(vehicle)->AssignedDispatcher;
    PassTime(game, dispatcher->CompletionTime() - dispatcher->StartTime());
}

// Sends the vehicle out empty and brings a load back into the warehouse. The material counts as
// stock only after CollectMaterial, and that needs the trip to be over.
void Fetch(Journey& game, EVehicleId vehicle, EMaterialId material) {
    ASSERT_EQ(game.Managers().Vehicles->SendVehicleForMaterial(vehicle, material), TripOk);
    WaitForTrip(game, vehicle);
    ASSERT_EQ(game.Managers().Dispatchers->CollectMaterial(
                  *game.Managers().Vehicles->GetVehicle(vehicle)->AssignedDispatcher),
              TripOk);
}

EVehicleId VehicleFor(Journey& game, const CPlayerDataContractDecorator& contract) {
    const auto* site = CConfigStatic::ContractsPositions().GetContractPosition(contract.ContractPosition());
    const CPlayerDataVehiclesManager& fleet = *game.Managers().Vehicles;
    // Gives a free vehicle that suits the region, transport and rarity of the contract's site, so
    // the fleet has to hold at least one. A vehicle on the road is not free, so calling this again
    // after sending one out yields another.
    return FindItem(fleet.GetVehiclesByState(EVehicleState::Free),
                    [&](const CPlayerDataVehicleDecorator& vehicle) {
                        // A contract without a rarity is open to all vehicles, which is what
                        // ShrinkContract makes use of.
                        return vehicle.IsAvailable() &&
                               fleet.IsUsableVehicle(&vehicle, vehicle.StaticVehicleCfg(), site->Region,
                                                     site->AcceptedTransport, contract.Rarity() == ERarity::None,
                                                     contract.Rarity());
                    })
        ->Data->Id;
}

/// Fetches what is not in stock.
void Deliver(Journey& game, CPlayerDataContractDecorator& contract) {
    // One turn is one trip. The stock is refilled only at zero, so a smaller rest is shipped as it
    // is: with 50 to bring and room for 20 on the vehicle, it takes three trips.
    while (!contract.AllMaterialTransported()) {
        if (game.Stock(contract.MaterialToTransport()) == 0) {
            // A failed assertion inside Fetch leaves Fetch alone. The wrapper makes this function
            // return too, instead of sending a vehicle with nothing to load.
            ASSERT_NO_FATAL_FAILURE(Fetch(game, StarterTruck, contract.MaterialToTransport()));
        }
        const EVehicleId vehicle = VehicleFor(game, contract);
        ASSERT_EQ(
            game.Managers().Vehicles->SendVehicleWithMaterial(vehicle, contract.MaterialToTransport(), contract.Id()),
            TripOk);
        WaitForTrip(game, vehicle);
    }
}

/// Cuts the first contract of the type down to `amount`, which is then in stock, and opens it to every rarity.
std::string ShrinkContract(Journey& game, EContractType type, int amount) {
    // The contract is found on the client but altered on the server. Callers get its id and look
    // the contract up again, rather than keep an object from before the change.
    const std::string id = game.Managers().Contracts->GetContractsByType(type).at(0)->Id();
    Rearrange(game, [id, amount](sandbox::SPlayer& player) {
        CContractItemDto& contract = *std::ranges::find(player.state.Contracts.Contracts, id, &CContractItemDto::Id);
        // Both amounts are set, so that the contract looks untouched and not partly delivered.
        contract.InitialMaterialAmount = contract.RemainingMaterialAmount = amount;
        contract.Rarity = ERarity::None;
        Give(player, {contract.MaterialToTransport, amount});
    });
    return id;
}

} // namespace

// Plays the first two story contracts from a new game and follows what each of them opens.
TEST(ContractJourney, TheFirstStoryOpensTheCoalMineAndTheNextStory) {
    Journey game;
    CPlayerDataContractsManager& contracts = *game.Managers().Contracts;
    const auto road = contracts.GetStoryContract(EStoryContract::Region1_RoadClosed);
    ContractDiary diary;
    contracts.SubscribeForContractsChange(diary);
    EXPECT_EQ(contracts.GetDependentContract(EStoryContract::Region1_IronOreMineFix), road);
    EXPECT_TRUE(game.Managers().Materials->IsWorldBuildingLocked(EWorldBuildingId::CoalMine));
    {
        // The error is expected within this block alone, so one raised later in the test still
        // counts.
        const ExpectedErrors early{"A contract pays nothing before it is finished"};
        EXPECT_FALSE(contracts.RequestCollectContractRewards(road->Id(), {}));
    }

    // The list is passed by reference and comes back without the ids that match no contract:
    // "unknown" has to be gone afterwards.
    std::vector<std::string> seen{road->Id(), "unknown"};
    contracts.RequestSetContractAsSeen(seen);
    contracts.SetContractIntroAsSeen(road->Id(), EPlayerDataType::Local);
    EXPECT_EQ(seen, std::vector{road->Id()});
    Deliver(game, *road);
    ASSERT_TRUE(contracts.RequestCollectContractRewards(road->Id(), {}));

    // The refused claim left no line, and the arrival is reported before the finish. Nothing has
    // been settled since the claim, so what the server adds does not show up yet.
    EXPECT_EQ(diary.lines, (std::vector{"arrived " + road->Id(), "finished " + road->Id()}));
    EXPECT_FALSE(game.Managers().Materials->IsWorldBuildingLocked(EWorldBuildingId::CoalMine));
    // The share that one finished story contract adds to the region. After the second it has to be
    // twice as large, so each of the two weighs the same.
    const float completeness = contracts.RegionCompleteness.GetRegionCompleteness(ERegion::Region1);
    EXPECT_GT(completeness, 0);

    game.Settle();
    const auto next = contracts.GetStoryContract(EStoryContract::Region1_BuildingInfrastructure01);
    const auto purifier = contracts.GetStoryContract(EStoryContract::Region1_CoalForWaterPurifier);
    // The contract is already held but locked; finishing the one before it opens it.
    EXPECT_FALSE(purifier->IsUnlocked());
    Deliver(game, *next);
    // The delivery wrote lines of its own, and these would spoil the comparison after the claim.
    diary.lines.clear();
    ASSERT_TRUE(contracts.RequestCollectContractRewards(next->Id(), {}));
    // The unlocking is heard before the finish, so a listener that reacts to the finish already
    // finds the next contract open.
    EXPECT_EQ(diary.lines, (std::vector{"unlocked " + purifier->Id(), "finished " + next->Id()}));
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().Contracts->TotalNumberOfContractsFinished(), 2);
    // One event for each contract that was paid out; the refused early claim must not be reported.
    EXPECT_EQ(game.Services().analytics->Events("StoryContractFinish").size(), 2u);
    EXPECT_FLOAT_EQ(game.Managers().Contracts->RegionCompleteness.GetRegionCompleteness(ERegion::Region1),
                    2 * completeness);
}

TEST(ContractJourney, AStorysNextTaskIsThereAtOnceAndTheServerKeepsItsId) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    // Looks for a story with a further task after the present one, because the last task has no
    // successor to show.
    const auto hasMoreTasks = [&](const CPlayerDataContractDecorator& held) {
        return held.IsUnlocked() && !game.Managers().Contracts->IsLastStoryTask(held);
    };
    const EStoryContract story =
        FindItem(game.Managers().Contracts->GetContractsByType(EContractType::Story), hasMoreTasks)->Story.Id();
    // Sets the remaining amount to zero on the server, which makes the task ready to be claimed
    // without any trips.
    Rearrange(game, [story](sandbox::SPlayer& player) {
        for (CContractItemDto& contract : player.state.Contracts.Contracts) {
            if (contract.ContractStoryContext.Story == story) {
                contract.RemainingMaterialAmount = 0;
            }
        }
    });
    CPlayerDataContractsManager& contracts = *game.Managers().Contracts;
    const auto first = contracts.GetStoryContract(story);
    ContractDiary diary;
    contracts.SubscribeForContractsChange(diary);

    ASSERT_TRUE(contracts.RequestCollectContractRewards(first->Id(), {}));
    // Read before anything is settled, so the next task has to come from the client itself and not
    // from the answer.
    const auto second = contracts.GetStoryContract(story);
    EXPECT_EQ(second->Story.Task(), first->Story.Task() + 1);
    game.Settle();
    // The id was taken before the server replied. If the server had given the task an id of its
    // own, this line and the lookup after the reconnect would differ.
    EXPECT_EQ(diary.lines, (std::vector{"finished " + first->Id(), "added " + second->Id() + " for " + first->Id()}));

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().Contracts->GetStoryContract(story)->Id(), second->Id());
}

TEST(ContractJourney, AStorysFinalVehicleJoinsTheFleet) {
    constexpr auto gift = EStoryContract::Region1_GiftFromForeman;
    Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = [](sandbox::SPlayer& player) {
                      const CConfigStaticStoryContract& stories = CConfigStatic::StoryContracts();
                      const auto& story = *stories.GetStoryContract(gift);
                      // The preset may have this story behind it and own the plane already. Both
                      // are removed, as otherwise the fleet would contain the plane whether or not
                      // the claim had handed it over.
                      std::erase(player.state.StoryContracts.CompletedContracts, story.StoryContract);
                      std::erase_if(player.state.Vehicles.Vehicles,
                                    [](const auto& owned) { return owned.Id == EVehicleId::DakotaDC3; });
                      // Enters the story at its last task, the one that gives the vehicle, under
                      // an id chosen here. With nothing left to bring, it can be claimed straight
                      // away.
                      player.state.Contracts.Contracts.push_back(
                          stories.GenerateStoryContract("gift", story, story.GetLastTask()).ToContract());
                      player.state.Contracts.Contracts.back().RemainingMaterialAmount = 0;
                  }});

    ASSERT_TRUE(game.Managers().Contracts->RequestCollectContractRewards("gift", {}));
    game.WaitFor("ClaimReward");
    game.Tap("ClaimReward");
    // The claim leads into the crate scene, and the test goes on only after the game has left it.
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");
    game.Settle();

    EXPECT_TRUE(game.Managers().Vehicles->ContainsVehicle(EVehicleId::DakotaDC3));
    ReconnectAndCompare(game);
}

TEST(ContractJourney, ExperienceIsBoostedAsItWasWhenTheContractArrived) {
    // The default date of a journey is the moment its clock starts from, so the event's times are
    // laid around that and not around the real time.
    const std::int64_t now = JourneyOptions().date.UnixSeconds();
    // Two windows with opposite timing. After the 700 seconds below, the first event has begun at
    // 600, while the second, which was running from the start, has ended at 600. Each time the
    // state of the event at the start differs from that at the claim.
    for (const auto& [start, end] : {std::pair(now + 600, now + 900'000), std::pair(now - 60, now + 600)}) {
        Journey game({.preset = ELikeABossPreset::Test_PlayerLevel35, .arrange = [&](sandbox::SPlayer& player) {
                          player.state.WeekendMiniEvent = {.EventId = EWeekendEventId::LeveUpEvent,
                                                           .UnlockTime = now - 60,
                                                           .StartTime = start,
                                                           .EndTime = end,
                                                           .ActiveBonuses = {EWeekendEventBonus::MoreXp}};
                      }});
        const std::string id = ShrinkContract(game, EContractType::Casual, 3);
        PassTime(game, 700);

        Deliver(game, *game.Managers().Contracts->GetContract(id));
        ASSERT_TRUE(game.Managers().Contracts->RequestCollectContractRewards(id, {}));

        game.Settle();
        // No figure is written down: the client's own sum has to match the server's, which fails
        // as soon as one of them boosts the experience and the other does not.
        EXPECT_EQ(game.Managers().Progress->Xp(), game.Server().Player().state.Progress.Xp);
    }
}

TEST(ContractJourney, WeekendBonusesAreAppliedAsTheServerAppliesThem) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel35, .arrange = [](sandbox::SPlayer& player) {
                      using enum EWeekendEventBonus;
                      const std::int64_t now = JourneyOptions().date.UnixSeconds();
                      player.state.WeekendMiniEvent = {
                          .EventId = EWeekendEventId::LeveUpEvent,
                          .UnlockTime = now - 60,
                          .StartTime = now - 60,
                          .EndTime = now + 36'000,
                          .ActiveBonuses = {MoreXp, BonusMailRewards, FasterDiscard, FasterMailDelivery}};
                  }});
    game.Tap("ContractsHud");
    game.Tap("CasualTab");
    game.Wait(1);
    game.Shot("weekend-contracts");
    game.Press(Key::Escape);

    const std::string id = ShrinkContract(game, EContractType::Vip, 3);
    CPlayerDataContractsManager& contracts = *game.Managers().Contracts;
    // Copied before the claim, since a finished contract is replaced and its rewards go with it.
    const SMaterial reward = contracts.GetContract(id)->Contract->Rewards.RewardMaterials.at(0);
    // The stock, the contract's own reward and one unit more from the event: with 10 in stock and
    // a reward of 5, there have to be 16.
    const int expected = game.Stock(reward.Id) + reward.Value + 1;

    Deliver(game, *contracts.GetContract(id));
    ASSERT_TRUE(contracts.RequestCollectContractRewards(id, {}));
    contracts.RequestContractSkip(contracts.GetContractsByType(EContractType::Casual).at(0)->Id(), false, false);

    EXPECT_EQ(game.Stock(reward.Id), expected);
    // The event shortens the wait for the next free discard to 600 seconds; without it, the
    // discard test below finds 43,200.
    EXPECT_NEAR(contracts.GetRemainingTimeUntilFreeDiscard(), 600, 1);
    ReconnectAndCompare(game);
}

// Two claims overlap, and the late answer to the first must not undo what the second has already
// counted.
TEST(ContractJourney, ADumpThatIsClearedMeanwhileStaysCounted) {
    Journey game(ELikeABossPreset::Test_PlayerLevel35);
    const std::string id = ShrinkContract(game, EContractType::Casual, 3);
    CPlayerDataManagerFacade& managers = game.Managers();
    Deliver(game, *managers.Contracts->GetContract(id));
    const int cleared = managers.Progress->ClaimedWasteDumpsCount();

    // Answers take five seconds from here on, so the dump is claimed while the contract's claim is
    // still unanswered. Settling in between would take away the overlap that the test is about.
    game.ServerPace().answerSeconds = 5;
    ASSERT_TRUE(managers.Contracts->RequestCollectContractRewards(id, {}));
    ASSERT_TRUE(managers.WasteDumps->RequestClaimReward(nullptr));
    game.Settle();
    EXPECT_EQ(managers.Progress->ClaimedWasteDumpsCount(), cleared + 1);
}

TEST(ContractJourney, GeneratedContractsPayAndAreReplaced) {
    Journey game(ELikeABossPreset::Test_PlayerLevel35);
    for (const EContractType type : {EContractType::Casual, EContractType::Vip}) {
        const std::string id = ShrinkContract(game, type, 3);
        // Looked up in each round, as the reconnect at the end of the round before may have
        // replaced the managers.
        CPlayerDataContractsManager& contracts = *game.Managers().Contracts;
        const int held = contracts.GetContractsByTypeCount(type);

        Deliver(game, *contracts.GetContract(id));
        ASSERT_TRUE(contracts.RequestCollectContractRewards(id, {}));
        game.Settle();

        EXPECT_FALSE(contracts.HasContract(id));
        // A generated contract gives its place to a new one, so the old id is gone while the
        // number held stays the same.
        EXPECT_EQ(contracts.GetContractsByTypeCount(type), held);
        ReconnectAndCompare(game);
    }
}

TEST(ContractJourney, DiscardsAreFreeOnceThenCostHardCurrency) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, {ECurrency::HardCurrency, 39}); }});
    // Tries to discard the first casual contract and tells whether it is gone. The number of
    // contracts has to stay the same in both cases: a discarded one is replaced, a refused one
    // stays.
    const auto discard = [&](bool forHardCurrency) {
        CPlayerDataContractsManager& contracts = *game.Managers().Contracts;
        const auto before = contracts.GetContractsByType(EContractType::Casual);
        contracts.RequestContractSkip(before.at(0)->Id(), false, forHardCurrency);
        game.Settle();
        EXPECT_EQ(contracts.GetContractsByTypeCount(EContractType::Casual), CountOf(before));
        return !contracts.HasContract(before[0]->Id());
    };

    ASSERT_TRUE(game.Managers().Contracts->IsNextDiscardFree());
    EXPECT_TRUE(discard(false));
    ReconnectAndCompare(game);
    // The free discard starts a wait of 43,200 seconds, which is twelve hours. The tolerance
    // leaves room for the time the reconnect takes.
    EXPECT_NEAR(game.Managers().Contracts->GetRemainingTimeUntilFreeDiscard(), 43'200, 30);

    EXPECT_TRUE(discard(true));
    // The paid discard takes 20 of the 39, and the remaining 19 do not cover another. The refused
    // one must not cost anything either.
    EXPECT_FALSE(discard(true));
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 19);
    ReconnectAndCompare(game);
}

TEST(ContractJourney, SpeedingUpAContractBringsAllItsVehiclesInWithOneRequest) {
    Journey game(ELikeABossPreset::Test_PlayerLevel35);
    // Large enough that two loads do not complete it, so the contract is still there to compare at
    // the end.
    const std::string id = ShrinkContract(game, EContractType::Casual, 200);
    CPlayerDataManagerFacade& managers = game.Managers();
    const auto contract = managers.Contracts->GetContract(id);
    // Nothing is settled between the two departures, which lets them travel to the server in a
    // single request, as counted below.
    for (int trip = 0; trip < 2; ++trip) {
        ASSERT_EQ(managers.Vehicles->SendVehicleWithMaterial(VehicleFor(game, *contract),
                                                             contract->MaterialToTransport(), id),
                  TripOk);
    }
    // The price has to be read while the vehicles are on the road, since it depends on the trips
    // that are still to be shortened.
    const int expected = game.Balance(ECurrency::HardCurrency) - managers.Dispatchers->GetSpeedupPrice(id);

    ASSERT_EQ(managers.Dispatchers->SpeedUpContract(id, nullptr), TripOk);
    game.Settle();

    EXPECT_FALSE(managers.Dispatchers->IsAnyoneBusy());
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), expected);
    EXPECT_EQ(std::ranges::count(game.Server().Received(), EHit::GoForContractRequest), 1);
    EXPECT_EQ(std::ranges::count(game.Server().Received(), EHit::DispatcherSpeedupRequest), 1);
    ReconnectAndCompare(game);
    // With no vehicle under way, what is missing for the contract equals what remains to be
    // delivered. A load counted twice or lost would set the two apart.
    EXPECT_EQ(game.Managers().Contracts->GetMaterialMissingForContract(id), contract->RemainingMaterialAmount());
}

TEST(ContractJourney, SpeedUpsOfAContractInOneSecondCountOnceHoweverTheyTravel) {
    Journey game(ELikeABossPreset::Test_PlayerLevel35);
    const std::string id = ShrinkContract(game, EContractType::Casual, 200);
    Rearrange(game, [](sandbox::SPlayer& player) {
        // The target of 5 lies above the three speed-ups, so a count of 3 would show up as such
        // and not be hidden by a finished challenge.
        player.state.Challenges.ActiveChallenges = {{.Id = EChallengeId::UseAnySpeedup,
                                                     .Type = EChallengeType::Daily,
                                                     .Guid = "Hurry",
                                                     .TargetProgressPoints = 5}};
    });
    CPlayerDataManagerFacade& managers = game.Managers();
    const auto contract = managers.Contracts->GetContract(id);
    for (int trip = 0; trip < 3; ++trip) {
        managers.Vehicles->SendVehicleWithMaterial(VehicleFor(game, *contract), contract->MaterialToTransport(), id);
    }
    const auto trips = managers.Dispatchers->GetDispatchersAssignedTo(id);
    ASSERT_EQ(trips.size(), 3u);
    ASSERT_EQ(managers.Dispatchers->SpeedUp(*trips[0], nullptr, nullptr, {}), TripOk);
    // Sends the first speed-up off by itself, while the next two share a request. This gives two
    // requests for three speed-ups, all within the same second.
    CServerHits::Current().TryExecuteMultiHit();
    ASSERT_EQ(managers.Dispatchers->SpeedUp(*trips[1], nullptr, nullptr, {}), TripOk);
    ASSERT_EQ(managers.Dispatchers->SpeedUp(*trips[2], nullptr, nullptr, {}), TripOk);
    game.Settle();
    EXPECT_EQ(std::ranges::count(game.Server().Received(), EHit::DispatcherSpeedupRequest), 2);
    // The challenge counts one step for that second, no matter how the speed-ups were split
    // between the requests.
    EXPECT_EQ(game.Server().Player().state.Challenges.ActiveChallenges.at(0).ProgressPoints, 1);
}

TEST(ContractJourney, ALeagueClaimSwapsTheLeaguesContractsAndTheirTimers) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    CPlayerDataContractsManager& contracts = *game.Managers().Contracts;
    // Makes a contract that opens 60 seconds from now, so that its timer is running when the next
    // claim arrives.
    const auto waiting = [](const char* id, EContractType type) {
        return CContractItemDto{.Id = id,
                                .Type = type,
                                .RemainingMaterialAmount = 1,
                                .UnlockTime = CBaseGameShortcut::EpochTime() + 60,
                                .ContractPosition = EContractPosition::Region2_LeaguePremiumPosition};
    };
    ContractDiary diary;
    contracts.SubscribeForContractsChange(diary);

    // The first claim brings a contract whose timer has started; the second has to put another in
    // its place and drop that timer as well.
    contracts.OnLeagueClaim({.Contracts = {waiting("old", EContractType::League)}});
    contracts.OnLeagueClaim(
        {.Contracts = {waiting("new", EContractType::League), waiting("other", EContractType::Casual)}});
    EXPECT_FALSE(contracts.IsContractAvailable("new"));
    PassTime(game, 60);

    EXPECT_TRUE(contracts.IsContractAvailable("new"));
    // The casual contract in the second claim leaves no line, as a league claim takes over league
    // contracts alone. There is no "available old" either, although its time has come too.
    EXPECT_EQ(diary.lines, (std::vector<std::string>{"added old for ", "added new for ", "available new"}));
}

TEST(DispatchJourney, AVehicleIsNotShownOnceTheLeagueTookItsContract) {
    Journey game(ELikeABossPreset::Test_PlayerLevel30);
    game.Enter(EGameMode::World);
    const auto contract = game.Managers().Contracts->GetContractsByType(EContractType::League).at(0);
    const EVehicleId id = VehicleFor(game, *contract);
    ASSERT_EQ(game.Managers().Vehicles->SendVehicleWithMaterial(id, contract->MaterialToTransport(), contract->Id()),
              TripOk);
    game.Settle();
    auto& traffic = game.Get<CTrafficManager>();
    // Makes sure that the vehicle was shown to begin with, or the last check would hold without
    // proving anything.
    ASSERT_TRUE(traffic.GetVehicle(id)->IsActive());

    // A claim without contracts takes away the one the vehicle is driving for. Asking the traffic
    // to show the vehicle again then has to hide it.
    game.Managers().Contracts->OnLeagueClaim({});
    traffic.DispatchVehicle(id, {});

    EXPECT_FALSE(traffic.GetVehicle(id)->IsActive());
}

TEST(DispatchJourney, ADeliveryMayEndBeforeItsAnswerArrives) {
    Journey game;
    const auto road = game.Managers().Contracts->GetStoryContract(EStoryContract::Region1_RoadClosed);
    ASSERT_EQ(game.Managers().Vehicles->SendVehicleWithMaterial(VehicleFor(game, *road), road->MaterialToTransport(),
                                                                road->Id()),
              TripOk);
    // Stays at -1 if the listener is not called at all, which keeps that case apart from a heard
    // count of 0.
    int heardBusy = -1;
    ContractDiary listener;
    const auto& dispatchers = game.Managers().Dispatchers;
    // The count is taken inside the callback, because that is the moment at which a display would
    // read it. The diary merely serves as the object that the listener is bound to.
    dispatchers->OnChange.AddListener(Bind(&listener, [&] { heardBusy = dispatchers->BusyDispatchersCount(); }));

    // The device slept: its clock is ahead, while the trip's timer still runs.
    DeviceClock::Advance(20);
    game.Skip(5);
    game.Settle();

    EXPECT_TRUE(game.Managers().Contracts->IsContractFullyTransported(*road));
    EXPECT_EQ(heardBusy, 0) << "The dispatchers' tile still counts the trip.";
    ReconnectAndCompare(game);
}

TEST(DispatchJourney, ALoadSurvivesAReconnectAndWaitsForRoomInTheWarehouse) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const int load = game.Managers().Vehicles->GetVehicle(StarterTruck)->GetCurrentCapacity();
    ASSERT_EQ(game.Managers().Vehicles->SendVehicleForMaterial(StarterTruck, EMaterialId::IronOre), TripOk);
    // The truck is already on its way for ore, so a second order for it is refused and the first
    // one stands.
    EXPECT_EQ(game.Managers().Vehicles->SendVehicleForMaterial(StarterTruck, EMaterialId::Coal),
              EDispatcherErrorState::VehicleIsAlreadyUsed);
    const int ore = game.Stock(EMaterialId::IronOre);
    // Looked up at each use, so that it also holds after the warehouse has been rearranged.
    const auto driver = [&] { return game.Managers().Dispatchers->GetDispatcherAssignedTo(StarterTruck, true); };

    // Leaves room for one unit less than the load: a truck with 20 finds 19 places. Both the
    // speed-up and the collection have to be refused for that, and the speed-up must not cost
    // anything.
    FillWarehouse(game, load - 1);
    EXPECT_EQ(game.Managers().Vehicles->GetVehicleState(StarterTruck), EVehicleState::InProgress);
    const int gold = game.Balance(ECurrency::HardCurrency);
    EXPECT_EQ(game.Managers().Dispatchers->SpeedUp(*driver(), nullptr, nullptr, {}),
              EDispatcherErrorState::WarehouseFull);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), gold);
    WaitForTrip(game, StarterTruck);
    EXPECT_EQ(game.Managers().Dispatchers->CollectMaterial(*driver()), EDispatcherErrorState::WarehouseFull);

    // Now the room is exactly the size of the load, which has to be enough.
    FillWarehouse(game, load);
    EXPECT_EQ(game.Managers().Vehicles->GetVehicleState(StarterTruck), EVehicleState::Collect);
    // The load counts as incoming while it waits on the truck, and collecting it moves the same
    // amount into the stock without changing the sum.
    EXPECT_EQ(game.Managers().Materials->GetOwnedOrIncomingMaterialValue(EMaterialId::IronOre), ore + load);
    EXPECT_EQ(game.Managers().Dispatchers->CollectMaterial(*driver()), TripOk);
    EXPECT_EQ(game.Stock(EMaterialId::IronOre), ore + load);
    EXPECT_TRUE(game.Managers().Vehicles->GetVehicle(StarterTruck)->IsAvailable());
    ReconnectAndCompare(game);
}

TEST(DispatchJourney, ATemporaryDispatcherFinishesTheTripAndLeaves) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      // She is the one dispatcher of the player and leaves an hour after the
                      // journey's start, so a second vehicle finds nobody to drive it.
                      player.state.Dispatchers = {
                          {.Id = EDispatcher::Caroline, .ExpirationTime = JourneyOptions().date.UnixSeconds() + 3600}};
                  }});
    CPlayerDataManagerFacade& managers = game.Managers();
    const auto caroline = managers.Dispatchers->GetDispatcher(EDispatcher::Caroline);
    ASSERT_EQ(managers.Vehicles->SendVehicleForMaterial(StarterTruck, EMaterialId::Coal), TripOk);
    EXPECT_EQ(managers.Vehicles->SendVehicleForMaterial(StarterTrain, EMaterialId::Coal),
              EDispatcherErrorState::NotEnoughDispatchers);
    EXPECT_EQ(managers.Dispatchers->SpeedUp(*caroline, nullptr, nullptr, EDispatcherSpeedupSource::DispatchMenu),
              TripOk);

    game.Settle();
    // The trip starts three seconds before her time is up, and four seconds later she is one
    // second past it. She has to stay as long as the trip is running.
    PassTimeUntil(game, caroline->ExpirationTime() - 3);
    ASSERT_EQ(managers.Vehicles->SendVehicleForMaterial(StarterTruck, EMaterialId::Coal), TripOk);
    PassTime(game, 4);
    EXPECT_TRUE(managers.Dispatchers->OwnsDispatcher(EDispatcher::Caroline));
    WaitForTrip(game, StarterTruck);

    EXPECT_FALSE(managers.Dispatchers->OwnsDispatcher(EDispatcher::Caroline));
    // The trip is over and she is no longer owned, but the load that waits to be collected still
    // keeps her in the total.
    EXPECT_EQ(managers.Dispatchers->TotalDispatchersCount(), 1) << "Her load must not take another's place";

    // Collecting the load lets her go for good: the total falls to 0, and with no dispatcher left
    // the truck cannot be sent again.
    EXPECT_EQ(managers.Dispatchers->CollectMaterial(*caroline), TripOk);
    EXPECT_EQ(managers.Dispatchers->TotalDispatchersCount(), 0);
    EXPECT_EQ(managers.Vehicles->SendVehicleForMaterial(StarterTruck, EMaterialId::Coal),
              EDispatcherErrorState::NotEnoughDispatchers);
    // She is not offered again herself; what comes next is the permanent dispatcher who is for
    // sale.
    EXPECT_EQ(managers.Dispatchers->GetNextDispatchers(),
              std::vector{managers.Dispatchers->NextDispatcherForSale(EDispatcherType::Permanent)});
    ReconnectAndCompare(game);
}

} // namespace tramvik
