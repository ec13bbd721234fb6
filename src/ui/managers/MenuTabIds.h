/*
 * Numbers the tabs of three menus. No tab is -1 in the shop but 999 in the other two.
 */
#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

TRAMVIK_ENUM(ELeagueMenuTab, int, Tiers = 0, Shop = 1, Leaderboard = 2, Rewards = 3, None = 999)
TRAMVIK_ENUM(EBuildingsMenuTab, int, Basic = 0, Economy = 1, Support = 2, Inventory = 3, None = 999)
TRAMVIK_ENUM(EShopMenuTab, int, None = -1, BestOffer = 0, Dispatchers = 1, Vehicles = 2, DollarsAndCoins = 3, SkipIts = 4)

} // namespace tramvik
