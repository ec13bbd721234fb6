#pragma once

#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"
#include "sandbox/player/Player.h"
#include "support/app/Journey.h"
#include "support/app/Promise.h"

#include <initializer_list>
#include <string>

namespace tramvik {

/// All balances and stocks, as the client has them.
Amounts Possessions(const Journey& game);
/// Sets a balance or a stock of the server's player.
void Give(sandbox::SPlayer& player, SCurrency balance);
void Give(sandbox::SPlayer& player, SMaterial stock);

/// Changes the server's player and connects again.
void Rearrange(Journey& game, std::function<void(sandbox::SPlayer&)> change);
/// Adds coal until the warehouse has exactly that much room left.
void FillWarehouse(Journey& game, int spaceLeft);
/// Sleeps, and lets the timers that ran out meanwhile fire.
void PassTime(Journey& game, std::int64_t seconds);
void PassTimeUntil(Journey& game, std::int64_t time);
/// Pays with a skip-it token if the player has one, as every advert button does.
void SpendSkipItIfHeld(Journey& game);
/// Connects again. Fails if the server refused a request, or if a balance, a stock, a crate's draws to the next
/// legendary, the player's points on a leaderboard or a task's progress are not what the client showed.
void ReconnectAndCompare(Journey& game);

} // namespace tramvik
