/*
 * Answers lookups on the safes of the mini-game, whose tiers count from 1, and sums up the keys
 * and special items each one holds.
 */
#include "config/minigames/ConfigStaticLiveEventMiniGameSafes.h"

#include "platform/base/Format.h"
#include "platform/base/Lists.h"

#include <algorithm>

namespace tramvik {

std::string CSafeTierItem::ToString() const {
    return Format("Id: {0}, Reward: {1}", Id, Reward);
}

int CConfigStaticSafe::KeyPartsCount() const {
    int parts = 0;
    for (const CSafeTierItem& key : Keys) {
        // A key counts as many parts as the cells it covers, so one of 2 by 1 adds two.
        parts += static_cast<int>(safes::ItemSize(key.Id).Area());
    }
    return parts;
}

std::vector<CSafeTierItem> CConfigStaticSafe::GetAllItems() const {
    // Works on a copy, with the keys ahead of the special items.
    std::vector<CSafeTierItem> items = Keys;
    items.insert(items.end(), SpecialItems.begin(), SpecialItems.end());
    return items;
}

CConfigStaticLiveEventMiniGameSafes::CConfigStaticLiveEventMiniGameSafes(std::vector<ERewardId> rewards)
    : CConfigStaticLiveEventMiniGameBase(EMiniGame::Safes, std::move(rewards)), tiers(MakeRows()) {}

const CConfigStaticSafe& CConfigStaticLiveEventMiniGameSafes::GetSafe(int tier) const {
    // An unknown tier yields the shared `noSafe`, so callers get a valid reference without a null
    // check.
    return tier >= 1 && tier <= CountOf(tiers) ? tiers[tier - 1] : noSafe;
}

int CConfigStaticLiveEventMiniGameSafes::GetMaxKeysCountAcrossAllSafes() const {
    int most = 0;
    for (const CConfigStaticSafe& safe : tiers) {
        most = std::max(most, CountOf(safe.Keys));
    }
    return most;
}

} // namespace tramvik
