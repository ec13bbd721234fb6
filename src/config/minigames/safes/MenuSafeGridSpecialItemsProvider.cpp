/*
 * Rolls whether a cell gets a special item, and then which one by weight. How many draws this
 * takes depends on the path: a certain item skips the first, and a failed chance or an empty list
 * skips the second.
 */
#include "config/minigames/safes/MenuSafeGridSpecialItemsProvider.h"

#include <algorithm>

#include "config/minigames/safes/SafeGridRandom.h"

namespace tramvik {

std::optional<CStaticCfgItemWrapper>
CMenuSafeGridSpecialItemsProvider::TryRollSpecialItem(const CConfigStaticSafe& safe, bool isCertain,
                                                      CSafeGridRandom& random) {
    // The chance is out of 99, and stored grids rely on it.
    if (!isCertain && random.Range(99) >= CConfigStaticLiveEventMiniGameSafes::ChanceToRollSpecialItem) {
        return std::nullopt;
    }
    const CSafeTierItemWeighted* item = GetRandomItem(safe.SpecialItems, random);
    return item ? std::optional(CStaticCfgItemWrapper{*item, SGrid2::One}) : std::nullopt;
}

const CSafeTierItemWeighted*
CMenuSafeGridSpecialItemsProvider::GetRandomItem(std::span<const CSafeTierItemWeighted> items,
                                                 CSafeGridRandom& random) {
    if (items.empty()) {
        return nullptr;
    }
    int total = 0;
    std::vector<const CSafeTierItemWeighted*> heaviestFirst;
    for (const CSafeTierItemWeighted& item : items) {
        total += item.Weight;
        heaviestFirst.push_back(&item);
    }
    std::ranges::stable_sort(heaviestFirst, std::greater(), &CSafeTierItemWeighted::Weight);
    // With weights 5, 3 and 2, a draw of 6 from 10 leaves 1 after the first item and -2 after the
    // second, which is chosen. An item of weight 0 cannot turn the rest negative, so it is never
    // picked.
    int left = random.Range(total);
    for (const CSafeTierItemWeighted* item : heaviestFirst) {
        left -= item->Weight;
        if (left < 0) {
            return item;
        }
    }
    return nullptr;
}

} // namespace tramvik
