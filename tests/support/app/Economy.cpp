#include "support/app/Economy.h"

#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "core/root/BaseGameShortcut.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/dailyrewards/PlayerDataPityGatchaManager.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "sandbox/Sandbox.h"
#include "sandbox/player/Records.h"
#include "services/ads/AdsManagerFacade.h"

#include <algorithm>

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// By crate.
Amounts SpinsToLegendary(const Journey& game) {
    Amounts spins;
    for (const ERewardId crate : EnumValues<ERewardId>()) {
        if (const std::optional<int> count = game.Managers().PityGatcha->TryGetRewardCount(crate)) {
            spins[EnumName(crate)] = *count;
        }
    }
    return spins;
}

/// What the consistency walk passes by, so that only another connection shows where the client was wrong.
Amounts Unwatched(const Journey& game) {
    const CPlayerDataManagerFacade& managers = game.Managers();
    Amounts amounts;
    const ILeaderboardDataProvider* boards[] = {&*managers.LiveEvents, &*managers.WeekendMiniEvents,
                                                &managers.StandaloneMiniGames->Leaderboard};
    for (const ILeaderboardDataProvider* board : boards) {
        const auto me = board->GetPlayer(managers.Profile->PublicUid());
        amounts["points in " + TypeName(typeid(*board))] = me ? me->Tokens : -1;
    }
    const CPlayerDataStoryProgressionManager& story = *managers.StoryProgression;
    for (const auto* task = CConfigStatic::StoryProgression().GetTask(story.GetCurrentActiveTask()); task;
         task = CConfigStatic::StoryProgression().GetTask(task->NextTaskTaskId)) {
        amounts[EnumName(task->TaskId)] =
            std::min(story.GetCurrentProgress(task->TaskId), story.GetRequirementValue(task->TaskId));
    }
    for (const EVehicleId vehicle : managers.Vehicles->AllVehicles.Keys()) {
        amounts["cargo of " + EnumName(vehicle)] =
            ToUnderlying(managers.CargoTerminal->Decorators->GetMaterialByAssignedVehicle(vehicle));
    }
    for (const auto& [id, factory] : managers.Factories->Factories) {
        const CFactoryDataPrototype line = factory->GetPrototype();
        amounts["units in " + EnumName(id)] = CountOf(line.MaterialsInQueue) + CountOf(line.MaterialsInFinalState);
    }
    return amounts;
}

Amounts WhatIsShown(const Journey& game) {
    Amounts all = Possessions(game);
    all.merge(SpinsToLegendary(game));
    all.merge(Unwatched(game));
    return all;
}

} // namespace

Amounts Possessions(const Journey& game) {
    Amounts amounts;
    for (const ECurrency currency : EnumValues<ECurrency>()) {
        amounts[EnumName(currency)] += game.Balance(currency);
    }
    for (const EMaterialId material : EnumValues<EMaterialId>()) {
        amounts[EnumName(material)] += game.Stock(material);
    }
    return amounts;
}

void Give(sandbox::SPlayer& player, SCurrency balance) {
    sandbox::FindOrAdd(player.state.Currencies, &SCurrency::Id, balance.Id).Value = balance.Value;
}

void Give(sandbox::SPlayer& player, SMaterial stock) {
    sandbox::FindOrAdd(player.state.Materials, &CMaterialItemDto::Id, stock.Id).Amount = stock.Value;
}

void Rearrange(Journey& game, std::function<void(sandbox::SPlayer&)> change) {
    game.Settle();
    game.Server().Arrange(std::move(change));
    game.Reconnect();
}

void FillWarehouse(Journey& game, int spaceLeft) {
    const CPlayerDataMaterialsManager& warehouse = *game.Managers().Materials;
    const int coal = game.Stock(EMaterialId::Coal) + warehouse.WarehouseMaxCapacity() -
                     warehouse.GetTotalMaterialsAmount() - spaceLeft;
    Rearrange(game, [coal](sandbox::SPlayer& player) { Give(player, {EMaterialId::Coal, coal}); });
}

void PassTime(Journey& game, std::int64_t seconds) {
    game.Settle();
    game.Skip(static_cast<double>(seconds));
    game.Wait(0.2f);
    game.Settle();
}

void PassTimeUntil(Journey& game, std::int64_t time) {
    PassTime(game, time - CBaseGameShortcut::EpochTime());
}

void SpendSkipItIfHeld(Journey& game) {
    if (game.Balance(ECurrency::SkipItToken) > 0) {
        game.Get<CAdsManagerFacade>().TryPlayAd(EAdUnit::Rewarded, Unowned([] {}), {}, ERewardedVideoSource::None);
    }
}

void ReconnectAndCompare(Journey& game) {
    game.Settle();
    ASSERT_EQ(game.Server().Refusals(), std::vector<std::string>());
    Amounts before = WhatIsShown(game);
    game.Reconnect();
    for (const auto& [name, amount] : WhatIsShown(game)) {
        EXPECT_EQ(amount, before[name]) << name;
    }
}

} // namespace tramvik
