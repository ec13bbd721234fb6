/*
 * Plays clients that claim more than they are due against the sandbox server, along with honest
 * ones that could look alike, and checks which requests are answered with Ok. A test builds a
 * SandboxRig, connects with a preset and, where it needs to, arranges the player on the server
 * before the requests that matter. Requests whose outcome is judged go through IsServed. The safe
 * and mining tests rebuild the board from the seed in the player's state, so they know what is
 * hidden and can send records that contradict it. Served requests change the board, so the order
 * of expectations within those tests matters.
 */
#include "config/ConfigStatic.h"
#include "config/city/ConfigStaticCityHall.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "config/minigames/MiningBiomeLayout.h"
#include "config/minigames/safes/MenuSafeGridGenerator.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "platform/base/Random.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/contracts/DispatchHits.h"
#include "protocol/minigames/MiningHits.h"
#include "protocol/minigames/SafesHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/player/Records.h"
#include "sandbox/vehicles/Fleet.h"
#include "support/sandbox/WireClient.h"

namespace tramvik::sandbox {
namespace {

// Reduces the answer to served or refused, so a refusal is an ordinary result that a test can
// expect. The request is taken by value and moved on, which lets callers pass temporaries or keep
// their own copy for another try.
template <class Request> bool IsServed(SandboxRig& rig, Request request) {
    return rig.client.Try(std::move(request))->Error == EErrorState::Ok;
}

/// The shortest trip for material.
struct ShortTrip {
    explicit ShortTrip(CSandbox& server) {
        // Materials are emptied first, so that goods the preset already holds cannot get in the
        // way of a load. The search result is used unchecked: the preset must own a vehicle that
        // can serve Region1 by road.
        server.Arrange([this](SPlayer& player) {
            player.state.Materials.clear();
            vehicle = std::ranges::find_if(player.state.Vehicles.Vehicles, [](const CVehicleItemDto& each) {
                          return CanServe(each, ERegion::Region1, ETransportType::Road, ERarity::None);
                      })->Id;
        });
        const CConfigStaticWorldBuildingItem* nearest = nullptr;
        for (const CConfigStaticWorldBuildingItem& site : CConfigStatic::WorldBuildings().GetAllBuildings()) {
            // A site counts only if it lies in the same region and takes the same transport as the
            // vehicle chosen above. The comparison is strict, so of two equally near sites the
            // first one listed stays.
            if (site.Region == ERegion::Region1 && site.GeneratedMaterial != EMaterialId::None &&
                HasAnyFlag(site.AcceptedTransport, ETransportType::Road) &&
                (!nearest || site.TravelTime < nearest->TravelTime)) {
                nearest = &site;
            }
        }
        target = nearest->Id;
        // The site's travel time is not yet the trip's length; the configuration works that out
        // for this vehicle, and the tests space their stamps by the result.
        seconds = CConfigStatic::Vehicles().GetTravelTime(nearest->TravelTime, vehicle);
    }

    CHitGoForMaterialRequest Begin(std::int64_t time) const {
        return CHitGoForMaterialRequest({vehicle, target, EDispatcher::Peter, time});
    }
    CHitDispatcherCollectMaterialRequest End(std::int64_t time) const {
        return CHitDispatcherCollectMaterialRequest({EDispatcher::Peter, time});
    }

    EVehicleId vehicle{};
    EWorldBuildingId target{};
    int seconds = 0;
};

TEST(GreedyClient, FetchesNothingInNoTimeByMovingItsClock) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel19);
    const ShortTrip trip(rig.server);
    // The stamps below lie 38 seconds before and 38 seconds after the present, 76 in all. Only a
    // trip shorter than that looks finished by its stamps, though hardly any time has passed
    // between the two requests.
    ASSERT_LT(trip.seconds, 76);
    int loads = 0;
    for (int i = 0; i < 10; ++i) {
        // The error and the stamp are shifted by the same amount, so the client's clock and the
        // time in its request agree with each other. The jump shows only between one request and
        // the next.
        rig.client.clockError = -38;
        IsServed(rig, trip.Begin(rig.client.Now() - 38));
        rig.client.clockError = 38;
        loads += IsServed(rig, trip.End(rig.client.Now() + 38)) ? 1 : 0;
    }
    EXPECT_GE(loads, 1) << "a clock may be set right";
    // Ten rounds are tried, and one or two loads may come of them. The lower bound keeps a single
    // correction of the clock possible, the upper one stops its repetition from paying.
    EXPECT_LE(loads, 2);
}

TEST(GreedyClient, IsNotTakenForOneWhoseClockIsSetRightOrWhoseLineWasDown) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel19);
    // Each step moves the clock by 39 seconds, one way or the other, and so more than the 38 on
    // either side used by the greedy client above. Here no trip gains by it.
    for (const int error : {39, 0, -39, 0, 39}) {
        rig.client.clockError = error;
        rig.client.Send(CHitGetUserInfoComplementRequest());
    }

    // All that was done in the last ten minutes arrives at once.
    const ShortTrip trip(rig.server);
    // The wait is longer than the 600 seconds that are reported afterwards, so the oldest stamp
    // still lies later than the requests sent above.
    rig.client.Wait(700);
    // Each trip starts at the moment the one before it ended. With a trip of 60 seconds the starts
    // lie 600, 540 and so on down to 60 seconds back, and the last end is stamped with the
    // present. Stopping when less than a trip remains keeps any end from being stamped in the
    // future.
    for (int secondsAgo = 600; secondsAgo >= trip.seconds; secondsAgo -= trip.seconds) {
        rig.client.clockError = -secondsAgo;
        rig.client.Send(trip.Begin(rig.client.Now() - secondsAgo));
        // Keeps the error equal to the shift of the stamp in the next line: after a start at -600
        // and a trip of 60 seconds both stand at -540, where the next round begins.
        rig.client.clockError += trip.seconds;
        rig.client.Send(trip.End(rig.client.Now() - secondsAgo + trip.seconds));
    }
}

TEST(GreedyClient, IsNotTakenForOneWhoPlaysOnWhileTheDevicesClockIsSetBack) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel19);
    for (int i = 0; i < 4; ++i) {
        rig.client.clockError = 0;
        rig.client.Send(CHitGetUserInfoComplementRequest());
        // It is the server's clock that goes back a whole day, four times in all, while the
        // client's error stays at 0 or -5. The pair of requests around it therefore sees time run
        // backwards without the client having moved its own clock much.
        rig.server.Clock().Advance(-CServerData::SecondsPerDay);
        // It has waited for others of its kind.
        rig.client.clockError = -5;
        rig.client.Send(CHitGetUserInfoComplementRequest());
    }
}

TEST(GreedyClient, IsPaidByTheCityHallOnceInFourHours) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel19);
    // The first wait makes a claim due. The second claim follows at once and must fail, and only
    // another full AdRefresh makes the next one good.
    rig.client.Wait(CConfigStaticCityHall::AdRefresh);
    const auto claim = [&] { return IsServed(rig, CHitCityHallClaimRequest(0, 2, rig.client.Now(), false)); };
    EXPECT_TRUE(claim());
    EXPECT_FALSE(claim());
    rig.client.Wait(CConfigStaticCityHall::AdRefresh);
    EXPECT_TRUE(claim());
}

/// The fourth safe, with a bomb and hammers among what its wooden boxes hide.
class GreedySafecracker : public testing::Test {
protected:
    using Cell = CSafesMiniGameCellDataDto;
    static constexpr SCurrency Hammer{ECurrency::MiniGameSafesHammer, 1};
    static constexpr SCurrency Drill{ECurrency::MiniGameSafesDrill, 1};

    GreedySafecracker() {
        constexpr int Tier = 4;
        constexpr int Seed = 2;
        rig.client.Connect(ELikeABossPreset::PlayerLevel50);
        rig.server.Arrange([](SPlayer& player) {
            for (CSafesMiniGameTierDto& safe : player.state.LiveEvents.SafesMiniGame->Tiers) {
                // Safes 1 to 3 count as completed, which leaves the fourth as the one to play. All
                // of them get the same seed, the one the grid below is generated from.
                safe.IsCompleted = safe.TierId < Tier;
                safe.Seed = Seed;
            }
        });
        // The grid has 7 by 4, or 28, boxes, so 100 of each tool outlast every test here, and a
        // refusal cannot come from an empty purse.
        rig.SetBalance(Hammer.Id, 100);
        rig.SetBalance(Drill.Id, 100);

        const auto* safes = CConfigStatic::LiveEvents().GetEventMiniGameConfig<CConfigStaticLiveEventMiniGameSafes>(
            ELiveEvent::Halloween);
        CMenuSafeGridGenerator grid;
        grid.Generate(safes->GetSafe(Tier), Seed);
        // Columns form the outer loop, so both lists are ordered by PosX: the front lies furthest
        // to the left and the back furthest to the right. The bomb test relies on this to choose a
        // distant box.
        for (int x = 0; x < 7; ++x) {
            for (int y = 0; y < 4; ++y) {
                // The record describes the box after the hit, with its true type but already
                // destroyed, as a client reports a box that it has opened.
                const SMiniGameSafeBox box{grid.BoxTypeAt({x, y}), EMiniGameSafeBoxDurability::Destroyed};
                const CSafeTierItem hidden = grid.SpecialItemAt({x, y}).Item;
                (box.Type == EMiniGameSafeBoxType::Wooden ? wooden : reinforced)
                    .push_back({.Tier = Tier,
                                .PosX = x,
                                .PosY = y,
                                .Item = hidden.Id,
                                .RewardId = hidden.Reward,
                                .SafeBox = box});
            }
        }
    }

    bool IsDiscovered(std::vector<Cell> cells, std::vector<SCurrency> tools) {
        CHitDiscoverSafesMiniGameCellRequest request;
        request.Records = std::move(cells);
        request.UsedBoosters = std::move(tools);
        return IsServed(rig, request);
    }

    // The event must be the one whose safes the constructor looks up, or the grid worked out there
    // would not match the one being played.
    SandboxRig rig{ELiveEvent::Halloween};
    /// Broken, with what lies under them.
    std::vector<Cell> wooden;
    std::vector<Cell> reinforced;
};

// Walks through one safe, where each success leaves boxes open for the lines after it. Refused
// requests must change nothing, since several of their boxes are opened right afterwards with the
// proper tools.
TEST_F(GreedySafecracker, OpensOnlyTheBoxesThatItsToolsReach) {
    EXPECT_FALSE(IsDiscovered({wooden[0], wooden[1]}, {Hammer}));
    EXPECT_TRUE(IsDiscovered({wooden[0], wooden[1]}, {{Hammer.Id, 2}}));
    EXPECT_FALSE(IsDiscovered({wooden[1]}, {Hammer})) << "it is open";
    EXPECT_FALSE(IsDiscovered({reinforced[0]}, {Hammer})) << "it takes two hits";
    Cell asWood = reinforced[0];
    asWood.SafeBox.Type = EMiniGameSafeBoxType::Wooden;
    EXPECT_FALSE(IsDiscovered({asWood}, {Hammer}));
    // A reinforced box takes two records in one request: first cracked, showing neither item nor
    // reward, then destroyed with its contents. Two hammers pay for the two.
    Cell cracked = reinforced[0];
    cracked.SafeBox.Durability = EMiniGameSafeBoxDurability::Stage01;
    cracked.Item = EMiniGameSafeItem::None;
    cracked.RewardId = ERewardId::None;
    EXPECT_TRUE(IsDiscovered({cracked, reinforced[0]}, {{Hammer.Id, 2}}));
    // One drill accounts for four boxes, and breaks a reinforced one without the cracked stage,
    // but a fifth box is too many.
    EXPECT_FALSE(IsDiscovered({reinforced[1], wooden[2], wooden[3], wooden[4], wooden[5]}, {Drill}));
    EXPECT_TRUE(IsDiscovered({reinforced[1], wooden[2], wooden[3], wooden[4]}, {Drill}));

    const Cell* bomb = FindBy(wooden, &Cell::Item, EMiniGameSafeItem::Bomb);
    ASSERT_TRUE(bomb);
    // The result is left unchecked because the bomb may be among the wooden boxes opened above, in
    // which case a second opening is refused. Either way its box is open before the bomb is used.
    IsDiscovered({*bomb}, {Hammer});
    // Takes the wooden box at the opposite end of the column order: for a bomb in column 1 the
    // last of the list, for one in column 5 the first.
    const Cell& far = bomb->PosX < 4 ? wooden.back() : wooden.front();
    EXPECT_FALSE(IsServed(rig, CHitUseSafeBombRequest({*bomb, far}))) << "it lies too far away";
}

TEST_F(GreedySafecracker, FindsOnlyWhatTheGridHides) {
    std::set<ERewardId> found;
    for (const Cell& box : wooden) {
        Cell asHammers = box;
        asHammers.Item = EMiniGameSafeItem::Reward;
        asHammers.RewardId = ERewardId::MiniGameSafesHammerBigRewarded;
        EXPECT_TRUE(IsDiscovered({asHammers}, {Hammer})) << "an older client trusts its luck";
        // Tiers count from 1 but the list from 0, so safe 4 is found at index 3. The box just
        // opened is the last one in its cells.
        const Cell stored = rig.State().LiveEvents.SafesMiniGame->Tiers.at(box.Tier - 1).Cells.back();
        EXPECT_EQ(stored.Item, box.Item);
        EXPECT_EQ(stored.RewardId, box.RewardId);
        // The claim repeats the invented reward, yet it is served only where the grid really hides
        // one.
        EXPECT_EQ(IsServed(rig, CHitClaimSafeCellRewardRequest(asHammers)), box.RewardId != ERewardId::None);
        found.insert(stored.RewardId);
    }
    // Makes sure that the invented reward was the true one for at least one box, so that the loop
    // has met a right guess too.
    EXPECT_TRUE(found.contains(ERewardId::MiniGameSafesHammerBigRewarded));
}

TEST(GreedyClient, DigsOnlyWhereItsToolsReach) {
    using Dig = CHitClaimMiningSlotRecord;
    constexpr auto Pickaxe = ECurrency::MiniGameMiningPickaxe;
    constexpr auto Dynamite = ECurrency::MiniGameMiningDynamite;
    constexpr int Biome = 2;
    SandboxRig rig(ELiveEvent::BigRigs);
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    int seed = 0;
    rig.server.Arrange(
        [&](SPlayer& player) { seed = player.state.LiveEvents.MiningMiniGame->Biomes.at(Biome).GenerationSeed; });
    rig.SetBalance(Pickaxe, 100);

    const CConfigStaticMiningBiomesWrapper biomes;
    const std::vector<SMiningCellLayout> board = CMiningBiomeLayout::Generate(biomes.GetBiome(Biome), Biome, seed);
    // The first number drawn from a cell's seed decides whether it holds gold, so the same seed
    // gives the same answer each time. The 16 must match the one used for the amount of gold
    // further down.
    const auto hasGold = [](const SMiningCellLayout& cell) {
        return Random(cell.ContentSeed).NextDouble() <=
               CConfigStaticMiningGoldGeneratorValues::GetProbablyGenerateGold(16);
    };
    // Cells with gold or in a dungeon are passed over, so that the digs below differ only in type,
    // tool and durability. The result is used unchecked: the board must have such a cell of each
    // type asked for.
    const auto find = [&](EMiningCellType type) {
        return std::ranges::find_if(
                   board, [&](const auto& cell) { return cell.Type == type && !cell.IsDungeon && !hasGold(cell); })
            ->Position;
    };
    // What is left is 0 by default, a cell dug out completely; a rock's first hit leaves 1.
    const auto dig = [&](EMiningCellType type, SInt2 position, ECurrency tool, int left = 0) {
        return Dig{.Type = type, .UsedCurrency = tool, .Position = position, .BiomeIndex = Biome, .Durability = left};
    };
    const auto isDug = [&](std::vector<Dig> digs) {
        return IsServed(rig, CHitClaimMiningSlotRequest(std::move(digs), 0, 1));
    };

    const SInt2 clay = find(EMiningCellType::Clay);
    const SInt2 rock = find(EMiningCellType::Rock);
    const SInt2 gas = find(EMiningCellType::ExplosionGas);
    EXPECT_FALSE(isDug({dig(EMiningCellType::Clay, clay, ECurrency::None)}));
    EXPECT_FALSE(isDug({dig(EMiningCellType::GoldenVein, clay, Pickaxe)}));
    EXPECT_FALSE(isDug({dig(EMiningCellType::Rock, rock, Pickaxe)})) << "it takes two hits";
    EXPECT_TRUE(isDug({dig(EMiningCellType::Rock, rock, Pickaxe, 1), dig(EMiningCellType::Rock, rock, Pickaxe)}));
    EXPECT_FALSE(isDug({dig(EMiningCellType::ExplosionGas, gas, ECurrency::None)}));
    // Nothing but this balance changes between the refusal and the success, and the record still
    // names no currency: the gas needs dynamite at hand. The lucky dig at the end names the same
    // dynamite.
    rig.SetBalance(Dynamite, 1);
    EXPECT_TRUE(isDug({dig(EMiningCellType::ExplosionGas, gas, ECurrency::None)})) << "it is lit, not blown up";

    for (const SMiningCellLayout& far : board) {
        const SInt2 step = far.Position - clay;
        if (far.Type == EMiningCellType::Clay && !far.IsDungeon && !hasGold(far) &&
            std::abs(step.x) + std::abs(step.y) > 1) {
            EXPECT_FALSE(isDug({dig(EMiningCellType::Clay, clay, Dynamite),
                                dig(EMiningCellType::Clay, far.Position, ECurrency::None)}));
            break;
        }
    }

    Dig lucky = dig(EMiningCellType::Clay, clay, Dynamite);
    // Tries seeds until one promises gold, then claims that gold for a clay cell chosen because it
    // has none. The dig itself must be served, while the gold count stays put and the video reward
    // is refused.
    while (!hasGold({.ContentSeed = lucky.GenerationGoldSeed})) {
        ++lucky.GenerationGoldSeed;
    }
    lucky.CountAddedGold = CConfigStaticMiningGoldGeneratorValues::GetCountGeneratedGold(16);
    lucky.GeneratedVideoRewardId = ERewardId::TransportPassHardKeySmall;
    const auto gold = [&] { return rig.State().LiveEvents.MiningMiniGame->CountGold; };
    const int before = gold();
    EXPECT_TRUE(isDug({lucky})) << "an older client trusts its luck";
    EXPECT_EQ(gold(), before);
    EXPECT_FALSE(IsServed(rig, CHitClaimMiningCellVideoRewardRequest(Biome, clay)));
}

} // namespace
} // namespace tramvik::sandbox
