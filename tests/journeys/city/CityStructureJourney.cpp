#include "city/factories/FactoryBuildingController.h"
#include "city/factories/IndustrialZoneController.h"
#include "city/landscape/CityLayout.h"
#include "city/structures/DronePortController.h"
#include "city/structures/HyperloopController.h"
#include "city/structures/LiveEventBuildingMediator.h"
#include "city/structures/PromoCityBuildingManager.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/profile/ConfigStaticProfile.h"
#include "core/assets/Looks.h"
#include "core/modes/GameMode.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewardsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "protocol/city/PromoDataDto.h"
#include "protocol/ids/LikeABossPreset.h"
#include "protocol/ids/MaterialId.h"
#include "sandbox/player/Player.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "ui/tags/UiNameTagBase.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// The first object of that name in a structure, shown or not.
GameObject& PartOf(Component& structure, std::string_view name) {
    const auto parts = structure.Object().FindAllInChildren<Transform>(Inactive::Include);
    const auto found = std::ranges::find_if(parts, [&](Transform* part) { return part->Object().Name() == name; });
    return Ref(found == parts.end() ? nullptr : *found)->Object();
}

TEST(CityStructures, EachBuildingSiteSaysWhenItOpens) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel14,
                  .arrange = [](sandbox::SPlayer& player) { player.state.DailyRewards = {}; }});
    const auto factory = EFactoryBuildingId::HighTechFactory;
    const int factoryLevel = CConfigStatic::Factories().GetFactory(factory)->UnlockLevel;
    const std::pair<Vec3, std::string> sites[] = {
        {game.Get<CIndustrialZoneController>().GetFactoryPosition(factory),
         Tr("Factory.UnlocksAt", NameOf(factory), factoryLevel)},
        {cityLayout::TradeCenter, Tr("Factory.UnlocksAt", Tr("Generic.TradeCenter"), 20)},
        {cityLayout::CargoTerminal, Tr("Generic.UnlockAt", 70)},
        {cityLayout::Hyperloop, Tr("Generic.UnlockAt", 18)},
        {cityLayout::DronePort, Tr("DronePort.Locked", 15)},
    };
    for (const auto& [place, text] : sites) {
        TapInScene(game, place);
        EXPECT_TRUE(game.Sees(text)) << text;
    }
}

TEST(CityStructures, ASiteBecomesItsStructureAsTheLevelThatOpensItIsClaimed) {
    const int forgeLevel = CConfigStatic::Factories().GetFactory(EFactoryBuildingId::ForgeFactory)->UnlockLevel;
    struct SCase {
        ELikeABossPreset preset;
        int level;
        Vec3 place;
        const char* tag;
    };
    for (const SCase& opening :
         {SCase{ELikeABossPreset::PlayerLevel10, forgeLevel, cityLayout::FactoryView, "FactoryTag#2"},
          SCase{ELikeABossPreset::PlayerLevel15, 18, cityLayout::Hyperloop, "HyperloopTag"},
          SCase{ELikeABossPreset::PlayerLevel19, 20, cityLayout::TradeCenter, "TradeCenterTag"},
          SCase{ELikeABossPreset::PlayerLevel65, 70, cityLayout::CargoTerminal, "CargoTerminalTag"}}) {
        Journey game({.preset = opening.preset, .arrange = [&](sandbox::SPlayer& player) {
                          player.state.Progress.Level = player.state.Progress.LastSeenLevel = opening.level - 1;
                          auto& contract = *std::ranges::find(player.state.Contracts.Contracts, EContractType::Casual,
                                                              &CContractItemDto::Type);
                          contract.RemainingMaterialAmount = 0;
                          contract.Rewards = {.Xp =
                                                  CConfigStatic::Profile().GetXpNeededForNextLevel(opening.level - 1)};
                      }});
        game.Enter(EGameMode::City);
        LookAt(game, opening.place);
        EXPECT_FALSE(game.Sees(opening.tag)) << opening.tag;

        for (const auto& contract : game.Managers().Contracts->GetContractsByType(EContractType::Casual)) {
            if (contract->AllMaterialTransported()) {
                game.Managers().Contracts->RequestCollectContractRewards(contract->Id(), {});
            }
        }
        game.Tap("NewLevel/Claim");
        game.WaitFor(opening.tag);
    }
}

TEST(CityStructures, AFactorySmokesWhileItProducesAndTheCityIsShown) {
    constexpr auto id = EFactoryBuildingId::SmeltFactory;
    Journey game(ELikeABossPreset::PlayerLevel100);
    CIndustrialZoneController& zone = game.Get<CIndustrialZoneController>();
    const auto smokes = [&] {
        return PartOf(zone, EnumName(id)).FindInChildren<ParticleSystem>(Inactive::Include)->IsEmitting();
    };
    LookAt(game, zone.GetFactoryPosition(id));
    EXPECT_FALSE(smokes());

    CPlayerDataFactoriesManager& factories = *game.Managers().Factories;
    factories.RequestFactoryMakeMaterial(factories.GetOrAddFactory(id), EMaterialId::Steel);
    game.Wait(3);
    game.Shot("city-factories");
    EXPECT_TRUE(smokes());
    game.Enter(EGameMode::World);
    EXPECT_FALSE(smokes());
    game.Enter(EGameMode::City);
    EXPECT_TRUE(smokes());

    PassTime(game, factories.GetOrAddFactory(id).RemainingTime() + 1);
    game.Wait(2);
    EXPECT_FALSE(smokes());
}

TEST(CityStructures, TheDroneSetsItsParcelDownLeavesAndIsBackTheNextDay) {
    Journey game(ELikeABossPreset::PlayerLevel100);
    CDronePortController& port = game.Get<CDronePortController>();
    const GameObject& drone = PartOf(port, "Drone");
    LookAt(game, port.BuildingPosition());
    game.Shot("city-trade-quarter");
    EXPECT_TRUE(drone.IsActiveSelf());

    port.ClaimDailyReward(nullptr);
    game.Wait(2);
    EXPECT_FALSE(PartOf(port, "Parcel").IsActiveSelf());
    game.Wait(4.5f);
    EXPECT_FALSE(drone.IsActiveSelf());

    game.Settle();
    PassTime(game, 86400);
    game.WaitUntil([&] { return PartOf(game.Get<CDronePortController>(), "Parcel").IsActiveInHierarchy(); },
                   "the drone");
}

TEST(CityStructures, TheHyperloopsPodArrivesAndLeavesAndIsWhereItShouldBeAfterATrip) {
    Journey game(ELikeABossPreset::PlayerLevel100);
    CHyperloopController& station = game.Get<CHyperloopController>();
    CPlayerDataHyperloopManager& hyperloop = *game.Managers().Hyperloop;
    const auto isPodIn = [&] { return PartOf(station, "Pod").GetTransform().LocalPosition().x < 1; };
    const auto call = [&] {
        hyperloop.RequestActivateHyperloop(false);
        game.Settle();
        station.AnimationController->SetState(EHyperloopAnimationState::Arrive);
        game.Wait(2.5f);
    };
    LookAt(game, station.BuildingPosition());
    EXPECT_FALSE(isPodIn());

    call();
    game.Shot("city-harbour");
    EXPECT_TRUE(isPodIn());
    game.Enter(EGameMode::World);
    game.Enter(EGameMode::City);
    EXPECT_TRUE(isPodIn());

    hyperloop.RequestFinishHyperloop({}, false);
    game.WaitUntil([&] { return !isPodIn(); }, "the pod's departure", 5);

    PassTimeUntil(game, hyperloop.NextAvailableTime() + 1);
    call();
    EXPECT_TRUE(isPodIn());
    game.Enter(EGameMode::World);
    hyperloop.RequestFinishHyperloop({}, false);
    game.Enter(EGameMode::City);
    EXPECT_FALSE(isPodIn());
}

TEST(CityStructures, TagsStayAwayFromTheRoadToolThoughTheirStructuresChangeMeanwhile) {
    Journey game(ELikeABossPreset::PlayerLevel100);
    const auto hyperloopTag = [&] { return game.Get<CHyperloopController>().GetTransformOfNameTag(); };
    LookAt(game, cityLayout::EventBuilding);
    const auto& eventTag = game.Find("LiveEventTag").Get<CUiNameTagBase>();
    game.Tap("BuildHud");
    game.Tap("Buildings/Roads");
    game.WaitFor("RoadMenu/Undo");

    game.Managers().Hyperloop->RequestActivateHyperloop(false);
    game.Managers().LiveEvents->OnChange.Invoke();
    game.Settle();
    EXPECT_EQ(hyperloopTag(), nullptr);
    EXPECT_FALSE(eventTag.IsActive());

    game.Tap("RoadMenu/Cancel");
    game.Tap("Buildings/Close");
    EXPECT_TRUE(eventTag.IsActive());
    EXPECT_NE(hyperloopTag(), nullptr);
}

TEST(CityStructures, TheBillboardLeadsToTheOfferOfThePromotionThatRunsNow) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const auto tapBillboard = [&] { TapInScene(game, cityLayout::Promotion + Vec3(0, 1, 0)); };
    const auto leaveShopLater = [&] {
        PassTime(game, 100);
        game.Press(Key::Escape);
        game.Wait(1.5f);
    };

    // The one that the server has booked, and then one of the same kind for the offerwall.
    Rearrange(game, [&](sandbox::SPlayer& player) {
        auto& promos = player.state.Promo->City->Promos;
        promos.at(0).EndTime = now + 100;
        promos.push_back({promos[0].Id, now + 100, now + 200, "OfferWallShopOffer"});
    });
    LookAt(game, cityLayout::Promotion);
    game.Shot("city-promotion");
    tapBillboard();
    game.WaitFor("Shop");
    game.Wait(2);
    game.Shot("city-promotion-offer");
    EXPECT_FALSE(game.Sees("Offerwall/Buy"));

    leaveShopLater();
    tapBillboard();
    game.WaitFor("Shop");
    game.Wait(2);
    game.Shot("city-promotion-offerwall");
    EXPECT_TRUE(game.Sees("Offerwall/Buy"));

    leaveShopLater();
    EXPECT_EQ(game.Get<CPromoCityBuildingManager>().GetTransformOfNameTag(), nullptr);
}

TEST(CityStructures, TheEventsTentStandsUntilTheEventIsOver) {
    Journey game(ELikeABossPreset::PlayerLevel100);
    const auto tent = [&] {
        return game.Get<CLiveEventBuildingMediator>().Object().FindInChildren<CLiveEventBuilding>();
    };
    const Ref<CLiveEventBuilding> first = tent();
    ASSERT_TRUE(first);

    const std::int64_t left = game.Managers().LiveEvents->EventEndTime() - CBaseGameShortcut::EpochTime();
    PassTime(game, left + 1);
    game.Enter(EGameMode::World);
    game.Enter(EGameMode::City);
    EXPECT_EQ(tent() != nullptr,
              game.Managers().LiveEvents->IsEventActive() && !game.Managers().LiveEvents->IsExpired());
    EXPECT_FALSE(first);
}

} // namespace

} // namespace tramvik
