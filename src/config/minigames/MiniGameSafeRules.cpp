/*
 * Tells what the items and boxes of a safe are like, from two tables and from the order of the
 * enum values. A box's durability counts up with its hits, and the tests of its state and the step
 * to the next one all measure it against the last stage in the table.
 */
#include "config/minigames/MiniGameSafeRules.h"

#include "config/TableLookup.h"

namespace tramvik::safes {

namespace {

struct SItemFootprint {
    EMiniGameSafeItem Item;
    SGrid2 Size;
};

struct SBoxStrength {
    EMiniGameSafeBoxType Type;
    EMiniGameSafeBoxDurability LastStage;
};

// clang-format off
constexpr SItemFootprint ItemSizes[] = {
    {EMiniGameSafeItem::SmallKeyBronze, {1, 2}},
    {EMiniGameSafeItem::SmallKeyGold,   {1, 2}},
    {EMiniGameSafeItem::BigKeyBrass,    {1, 3}},
    {EMiniGameSafeItem::BigKeySilver,   {1, 3}},
    {EMiniGameSafeItem::SmallWheel,     {2, 2}},
    {EMiniGameSafeItem::BigWheel,       {2, 3}},
    {EMiniGameSafeItem::Bomb,           {1, 1}},
    {EMiniGameSafeItem::ReinforcedBox,  {1, 1}},
    {EMiniGameSafeItem::GoldenBox,      {1, 1}},
    {EMiniGameSafeItem::Reward,         {1, 1}},
};

// A wooden box has no stage after `Intact`, so its first hit destroys it.
constexpr SBoxStrength BoxStrengths[] = {
    {EMiniGameSafeBoxType::Wooden,     EMiniGameSafeBoxDurability::Intact},
    {EMiniGameSafeBoxType::Reinforced, EMiniGameSafeBoxDurability::Stage01},
    {EMiniGameSafeBoxType::Golden,     EMiniGameSafeBoxDurability::Stage01},
};
// clang-format on

} // namespace

bool IsKey(EMiniGameSafeItem item) {
    // A range over the enum values: keys and wheels must stay together between these two ends,
    // with nothing else among them.
    return item >= EMiniGameSafeItem::SmallKeyBronze && item <= EMiniGameSafeItem::BigWheel;
}

bool IsSpecialItem(EMiniGameSafeItem item) {
    return item != EMiniGameSafeItem::None && !IsKey(item);
}

SGrid2 ItemSize(EMiniGameSafeItem item) {
    return RequireRow(ItemSizes, &SItemFootprint::Item, item).Size;
}

int ToIndex(EMiniGameSafeItemPart part) {
    return static_cast<int>(part) - 1;
}

EMiniGameSafeBoxDurability MaxDurability(EMiniGameSafeBoxType type) {
    return RequireRow(BoxStrengths, &SBoxStrength::Type, type).LastStage;
}

bool IsAboutToBeDestroyed(SMiniGameSafeBox box) {
    return box.Durability == MaxDurability(box.Type);
}

bool IsDestroyed(SMiniGameSafeBox box) {
    return box.Durability > MaxDurability(box.Type);
}

SMiniGameSafeBox GetNext(SMiniGameSafeBox box) {
    // An intact wooden box is at its last stage already and goes straight to `Destroyed`, while an
    // intact reinforced one moves up by one value first. A destroyed box stays destroyed.
    if (box.Durability >= MaxDurability(box.Type)) {
        return {box.Type, EMiniGameSafeBoxDurability::Destroyed};
    }
    return {box.Type, static_cast<EMiniGameSafeBoxDurability>(static_cast<int>(box.Durability) + 1)};
}

} // namespace tramvik::safes
