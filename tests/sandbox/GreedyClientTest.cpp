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
#include "sandbox/player/Records.h"
#include "sandbox/vehicles/Fleet.h"
#include "support/sandbox/WireClient.h"

namespace tramvik::sandbox {
namespace {

template <class Request> bool IsServed(SandboxRig& rig, Request request) {
    return rig.client.Try(std::move(request))->Error == EErrorState::Ok;
}

/// The shortest trip for material.
struct ShortTrip {
    explicit ShortTrip(CSandbox& server) {
        server.Arrange([this](SPlayer& player) {
            player.state.Materials.clear();
            vehicle = std::ranges::find_if(player.state.Vehicles.Vehicles, [](const CVehicleItemDto& each) {
                          return CanServe(each, ERegion::Region1, ETransportType::Road, ERarity::None);
                      })->Id;
        });
        const CConfigStaticWorldBuildingItem* nearest = nullptr;
        for (const CConfigStaticWorldBuildingItem& site : CConfigStatic::WorldBuildings().GetAllBuildings()) {
            if (site.Region == ERegion::Region1 && site.GeneratedMaterial != EMaterialId::None &&
                HasAnyFlag(site.AcceptedTransport, ETransportType::Road) &&
                (!nearest || site.TravelTime < nearest->TravelTime)) {
                nearest = &site;
            }
        }
        target = nearest->Id;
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
    ASSERT_LT(trip.seconds, 76);
    int loads = 0;
    for (int i = 0; i < 10; ++i) {
        rig.client.clockError = -38;
        IsServed(rig, trip.Begin(rig.client.Now() - 38));
        rig.client.clockError = 38;
        loads += IsServed(rig, trip.End(rig.client.Now() + 38)) ? 1 : 0;
    }
    EXPECT_GE(loads, 1) << "a clock may be set right";
    EXPECT_LE(loads, 2);
}

TEST(GreedyClient, IsNotTakenForOneWhoseClockIsSetRightOrWhoseLineWasDown) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel19);
    for (const int error : {39, 0, -39, 0, 39}) {
        rig.client.clockError = error;
        rig.client.Send(CHitGetUserInfoComplementRequest());
    }

    // All that was done in the last ten minutes arrives at once.
    const ShortTrip trip(rig.server);
    rig.client.Wait(700);
    for (int secondsAgo = 600; secondsAgo >= trip.seconds; secondsAgo -= trip.seconds) {
        rig.client.clockError = -secondsAgo;
        rig.client.Send(trip.Begin(rig.client.Now() - secondsAgo));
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
        rig.server.Clock().Advance(-CServerData::SecondsPerDay);
        // It has waited for others of its kind.
        rig.client.clockError = -5;
        rig.client.Send(CHitGetUserInfoComplementRequest());
    }
}

TEST(GreedyClient, IsPaidByTheCityHallOnceInFourHours) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel19);
    rig.client.Wait(CConfigStaticCityHall::AdRefresh);
    const auto claim = [&] { return IsServed(rig, CHitCityHallClaimRequest(0, 2, rig.client.Now(), false)); };
    EXPECT_TRUE(claim());
    EXPECT_FALSE(claim());
    rig.client.Wait(CConfigStaticCityHall::AdRefresh);
    EXPECT_TRUE(claim());
}

TEST(GreedyClient, OpensOnlyTheBoxesThatItsToolsReach) {
    using Cell = CSafesMiniGameCellDataDto;
    constexpr SCurrency Hammer{ECurrency::MiniGameSafesHammer, 1};
    constexpr SCurrency Drill{ECurrency::MiniGameSafesDrill, 1};
    constexpr int Tier = 4;
    SandboxRig rig(ELiveEvent::Halloween);
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    int seed = 0;
    rig.server.Arrange([&](SPlayer& player) {
        for (CSafesMiniGameTierDto& safe : player.state.LiveEvents.SafesMiniGame->Tiers) {
            safe.IsCompleted = safe.TierId < Tier;
            seed = safe.TierId == Tier ? safe.Seed : seed;
        }
    });
    rig.SetBalance(ECurrency::MiniGameSafesHammer, 100);
    rig.SetBalance(ECurrency::MiniGameSafesDrill, 100);

    const auto* safes =
        CConfigStatic::LiveEvents().GetEventMiniGameConfig<CConfigStaticLiveEventMiniGameSafes>(ELiveEvent::Halloween);
    CMenuSafeGridGenerator grid;
    ASSERT_TRUE(grid.Generate(safes->GetSafe(Tier), seed));
    std::vector<Cell> wooden;
    std::vector<Cell> reinforced;
    for (int x = 0; x < 7; ++x) {
        for (int y = 0; y < 4; ++y) {
            Cell cell{.Tier = Tier, .PosX = x, .PosY = y};
            cell.SafeBox = {EMiniGameSafeBoxType::Wooden, EMiniGameSafeBoxDurability::Destroyed};
            for (const CKeySector& sector : grid.Sectors()) {
                if (const SSectorBox* special = sector.GetSpecialBoxAtPosition({x, y})) {
                    cell.SafeBox.Type = special->Type;
                }
            }
            (cell.SafeBox.Type == EMiniGameSafeBoxType::Wooden ? wooden : reinforced).push_back(cell);
        }
    }
    const auto discover = [&](std::vector<Cell> cells, std::vector<SCurrency> tools) {
        CHitDiscoverSafesMiniGameCellRequest request;
        request.Records = std::move(cells);
        request.UsedBoosters = std::move(tools);
        return IsServed(rig, request);
    };

    EXPECT_FALSE(discover({wooden[0], wooden[1]}, {Hammer}));
    EXPECT_TRUE(discover({wooden[0], wooden[1]}, {{Hammer.Id, 2}}));
    EXPECT_FALSE(discover({wooden[1]}, {Hammer})) << "it is open";
    EXPECT_FALSE(discover({reinforced[0]}, {Hammer})) << "it takes two hits";
    Cell asWood = reinforced[0];
    asWood.SafeBox.Type = EMiniGameSafeBoxType::Wooden;
    EXPECT_FALSE(discover({asWood}, {Hammer}));
    Cell cracked = reinforced[0];
    cracked.SafeBox.Durability = EMiniGameSafeBoxDurability::Stage01;
    EXPECT_TRUE(discover({cracked, reinforced[0]}, {{Hammer.Id, 2}}));
    EXPECT_FALSE(discover({reinforced[1], wooden[2], wooden[3], wooden[4], wooden[5]}, {Drill}));
    EXPECT_TRUE(discover({reinforced[1], wooden[2], wooden[3], wooden[4]}, {Drill}));

    Cell bomb = wooden[5];
    bomb.Item = EMiniGameSafeItem::Bomb;
    bomb.Part = EMiniGameSafeItemPart::Part1;
    ASSERT_TRUE(discover({bomb}, {Hammer}));
    EXPECT_FALSE(IsServed(rig, CHitUseSafeBombRequest({bomb, wooden.back()}))) << "it lies too far away";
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
    const auto find = [&](EMiningCellType type) {
        return std::ranges::find_if(board, [&](const auto& cell) { return cell.Type == type && !cell.IsDungeon; })
            ->Position;
    };
    // A seed without gold in the clay.
    int noGold = 0;
    while (Random(noGold).NextDouble() <= CConfigStaticMiningGoldGeneratorValues::GetProbablyGenerateGold(16)) {
        ++noGold;
    }
    const auto dig = [&](EMiningCellType type, SInt2 position, ECurrency tool, int left = 0) {
        return Dig{.Type = type,
                   .UsedCurrency = tool,
                   .Position = position,
                   .BiomeIndex = Biome,
                   .GenerationGoldSeed = noGold,
                   .Durability = left};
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
    rig.SetBalance(Dynamite, 1);
    EXPECT_TRUE(isDug({dig(EMiningCellType::ExplosionGas, gas, ECurrency::None)})) << "it is lit, not blown up";

    for (const SMiningCellLayout& far : board) {
        const SInt2 step = far.Position - clay;
        if (far.Type == EMiningCellType::Clay && !far.IsDungeon && std::abs(step.x) + std::abs(step.y) > 1) {
            EXPECT_FALSE(isDug({dig(EMiningCellType::Clay, clay, Dynamite),
                                dig(EMiningCellType::Clay, far.Position, ECurrency::None)}));
            break;
        }
    }
    EXPECT_TRUE(isDug({dig(EMiningCellType::Clay, clay, Dynamite)}));
}

} // namespace
} // namespace tramvik::sandbox
