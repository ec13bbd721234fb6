#include "support/app/Economy.h"

#include "core/root/BaseGameShortcut.h"
#include "playerdata/dailyrewards/PlayerDataPityGatchaManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "sandbox/Sandbox.h"
#include "sandbox/player/Records.h"
#include "services/ads/AdsManagerFacade.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// By crate.
std::map<std::string, int> SpinsToLegendary(const Journey& game) {
    std::map<std::string, int> spins;
    for (const ERewardId crate : EnumValues<ERewardId>()) {
        if (const std::optional<int> count = game.Managers().PityGatcha->TryGetRewardCount(crate)) {
            spins[EnumName(crate)] = *count;
        }
    }
    return spins;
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
    const Amounts before = Possessions(game);
    const std::map<std::string, int> spinsBefore = SpinsToLegendary(game);
    game.Reconnect();
    for (const auto& [name, amount] : Possessions(game)) {
        EXPECT_EQ(amount, before.at(name)) << name;
    }
    EXPECT_EQ(SpinsToLegendary(game), spinsBefore);
}

} // namespace tramvik
