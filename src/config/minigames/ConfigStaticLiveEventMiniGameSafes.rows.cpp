/*
 * Spells out the twenty safes as one table, a row per tier, from a grid of 3 by 4 up to 14 by 4.
 * SafeKeys and SafeBoxes turn the short counts in a row into the lists that CConfigStaticSafe
 * holds, while the special items come from three weighted tables that several safes share. A row
 * owns its keys and boxes but only views its special items. What a row leaves out takes the
 * default value of the struct's member.
 */
#include "config/minigames/ConfigStaticLiveEventMiniGameSafes.h"

namespace tramvik {

namespace {

// Repeats a key as often as its count says, so the list has one entry per key to find, not one per
// kind: {bronze, 4} and {smallWheel, 1} give five entries. Their reward stays None.
std::vector<CSafeTierItem> SafeKeys(std::initializer_list<std::pair<EMiniGameSafeItem, int>> counts) {
    std::vector<CSafeTierItem> keys;
    for (const auto& [key, count] : counts) {
        keys.insert(keys.end(), count, {key});
    }
    return keys;
}

// A kind with amount 0 is dropped, so the list holds no empty entries: (0, 1) leaves just the
// golden boxes, and (0, 0) gives an empty list.
std::vector<SMiniGameSafeBoxesPerTier> SafeBoxes(int reinforced, int golden) {
    std::vector<SMiniGameSafeBoxesPerTier> boxes{{EMiniGameSafeBoxType::Reinforced, reinforced},
                                                 {EMiniGameSafeBoxType::Golden, golden}};
    std::erase_if(boxes, [](const auto& kind) { return kind.Amount == 0; });
    return boxes;
}

} // namespace

// The item tables must stay static, because the returned rows keep spans into them, which would
// dangle if the arrays ended with the call.
std::vector<CConfigStaticSafe> CConfigStaticLiveEventMiniGameSafes::MakeRows() {
    using enum ERewardId;
    using Item = EMiniGameSafeItem;
    constexpr Item bronze = Item::SmallKeyBronze;
    constexpr Item gold = Item::SmallKeyGold;
    constexpr Item brass = Item::BigKeyBrass;
    constexpr Item silver = Item::BigKeySilver;
    constexpr Item smallWheel = Item::SmallWheel;
    constexpr Item bigWheel = Item::BigWheel;

    // clang-format off
    static constexpr CSafeTierItemWeighted earlyItems[] = {
        // item, weight
        {{Item::Bomb},                                     20},
        {{Item::Reward, MiniGameSafesScrewsCommonBig},     20},
        {{Item::Reward, MiniGameSafesHardCurrency},        10},
        {{Item::Reward, MiniGameSafesScrewsEpicBig},       10},
        {{Item::Reward, MiniGameSafesHammerBigRewarded},   10},
        {{Item::Reward, MiniGameSafesHammerSmallRewarded}, 30},
    };
    // Weights are relative to the sum of their own table. Here that is 140, against 100 in
    // earlyItems, so a bomb at 30 has a share of about 21 percent, and changing one weight shifts
    // the share of every other entry.
    static constexpr CSafeTierItemWeighted middleItems[] = {
        {{Item::Bomb},                                     30},
        {{Item::Reward, MiniGameSafesScrewsCommon},        20},
        {{Item::Reward, MiniGameSafesScrewsUncommon},      20},
        {{Item::Reward, MiniGameSafesScrewsRare},          10},
        {{Item::Reward, MiniGameSafesHardCurrency},        10},
        {{Item::Reward, MiniGameSafesScrewsEpic},          10},
        {{Item::Reward, MiniGameSafesHammerSmallRewarded}, 30},
        {{Item::Reward, MiniGameSafesHammerBigRewarded},   10},
    };
    // The sum is 135, so the bomb's unchanged 30 comes to about 22 percent.
    static constexpr CSafeTierItemWeighted lateItems[] = {
        {{Item::Bomb},                                     30},
        {{Item::Reward, MiniGameSafesScrewsCommon},        30},
        {{Item::Reward, MiniGameSafesScrewsUncommon},      20},
        {{Item::Reward, MiniGameSafesScrewsRare},          10},
        {{Item::Reward, MiniGameSafesHardCurrency},        10},
        {{Item::Reward, MiniGameSafesScrewsEpic},          10},
        {{Item::Reward, MiniGameSafesHammerSmallRewarded}, 20},
        {{Item::Reward, MiniGameSafesHammerBigRewarded},    5},
    };
    // Keys and special boxes have to fit the grid: the fourth safe has 7 * 4 = 28 cells, of which
    // 5 + 3 get special boxes and 20 stay wooden, with five keys to hide. The first safe has no
    // special items and a miss chance fixed at 0. From the fifth row on, the miss chance is left
    // out and becomes 30, 50, 20. The third row needs its golden box, since SpecialRewardIn3rdTier
    // lies under it.
    return {
        // grid, keys with their counts, special items, boxes (reinforced, golden), miss chance
        {{ 3, 4}, SafeKeys({{bronze, 1}, {smallWheel, 1}}),             {},          SafeBoxes( 0, 0), {0, 0, 0}},
        {{ 4, 4}, SafeKeys({{bronze, 2}, {smallWheel, 1}}),             earlyItems,  SafeBoxes( 0, 0), {30, 50, 20}},
        {{ 5, 4}, SafeKeys({{bronze, 4}, {smallWheel, 1}}),             earlyItems,  SafeBoxes( 0, 1), {30, 50, 20}},
        {{ 7, 4}, SafeKeys({{bronze, 4}, {smallWheel, 1}}),             earlyItems,  SafeBoxes( 5, 3), {80, 10, 10}},
        {{ 9, 4}, SafeKeys({{bronze, 4}, {smallWheel, 1}}),             middleItems, SafeBoxes( 6, 3)},
        {{10, 4}, SafeKeys({{bronze, 2}, {brass, 1}, {smallWheel, 1}}), middleItems, SafeBoxes( 7, 4)},
        {{10, 4}, SafeKeys({{bronze, 2}, {brass, 1}, {smallWheel, 1}}), middleItems, SafeBoxes( 8, 4)},
        {{11, 4}, SafeKeys({{bronze, 2}, {brass, 2}, {smallWheel, 1}}), middleItems, SafeBoxes( 8, 4)},
        {{11, 4}, SafeKeys({{bronze, 2}, {brass, 2}, {smallWheel, 1}}), middleItems, SafeBoxes( 8, 5)},
        {{12, 4}, SafeKeys({{bronze, 2}, {brass, 3}, {smallWheel, 1}}), middleItems, SafeBoxes(12, 6)},
        {{12, 4}, SafeKeys({{bronze, 2}, {brass, 3}, {smallWheel, 1}}), lateItems,   SafeBoxes(12, 6)},
        {{12, 4}, SafeKeys({{bronze, 3}, {gold, 3}, {smallWheel, 2}}),  lateItems,   SafeBoxes(14, 6)},
        {{13, 4}, SafeKeys({{gold, 2}, {silver, 3}, {smallWheel, 2}}),  lateItems,   SafeBoxes(14, 7)},
        {{13, 4}, SafeKeys({{gold, 2}, {silver, 3}, {smallWheel, 2}}),  lateItems,   SafeBoxes(14, 7)},
        {{13, 4}, SafeKeys({{gold, 2}, {silver, 3}, {bigWheel, 1}}),    lateItems,   SafeBoxes(15, 7)},
        {{13, 4}, SafeKeys({{gold, 2}, {silver, 3}, {bigWheel, 1}}),    lateItems,   SafeBoxes(15, 8)},
        {{13, 4}, SafeKeys({{gold, 3}, {silver, 3}, {bigWheel, 1}}),    lateItems,   SafeBoxes(15, 8)},
        {{14, 4}, SafeKeys({{gold, 3}, {silver, 3}, {bigWheel, 1}}),    lateItems,   SafeBoxes(16, 8)},
        {{14, 4}, SafeKeys({{gold, 3}, {silver, 3}, {bigWheel, 2}}),    lateItems,   SafeBoxes(16, 8)},
        {{14, 4}, SafeKeys({{gold, 3}, {silver, 3}, {bigWheel, 2}}),    lateItems,   SafeBoxes(16, 8)},
    };
    // clang-format on
}

} // namespace tramvik
