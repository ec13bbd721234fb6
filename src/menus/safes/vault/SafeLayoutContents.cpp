#include "menus/safes/vault/SafeLayoutContents.h"

#include "art/kit/Kit.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameSafes.h"
#include "menus/safes/vault/MenuSafeLockSlot.h"
#include "platform/base/Lists.h"

namespace tramvik {

using Slot = ESafePositionElement;
using Layout = ESafeContentLayoutType;

namespace {

/// A row of locks on a safe's door.
struct SSlotRow {
    Layout Type;
    Slot Kind;
    int Count;
    /// The room for each, and the longer side of what lies in it.
    Vec2 Cell;
    float Length;
};

// clang-format off
constexpr SSlotRow SlotRows[] = {
    // from the top of the door down
    {Layout::SmallSafeSingle,  Slot::Wheel,    1, {190, 190}, 180},
    {Layout::SmallSafeSingle,  Slot::SmallKey, 1, {200, 116}, 180},

    {Layout::SmallSafeLayout,  Slot::Wheel,    1, {166, 166}, 156},
    {Layout::SmallSafeLayout,  Slot::SmallKey, 2, {146, 86},  130},
    {Layout::SmallSafeLayout,  Slot::SmallKey, 2, {146, 86},  130},

    {Layout::NormalSafeLayout, Slot::Wheel,    1, {124, 124}, 116},
    {Layout::NormalSafeLayout, Slot::SmallKey, 2, {132, 72},  114},
    {Layout::NormalSafeLayout, Slot::BigKey,   1, {196, 70},  180},
    {Layout::NormalSafeLayout, Slot::BigKey,   1, {196, 70},  180},

    {Layout::LargeSafeLayout,  Slot::Wheel,    2, {100, 112}, 106},
    {Layout::LargeSafeLayout,  Slot::SmallKey, 3, {92, 92},   80},
    {Layout::LargeSafeLayout,  Slot::BigKey,   2, {146, 60},  132},
    {Layout::LargeSafeLayout,  Slot::BigKey,   1, {146, 60},  132},

    {Layout::GroupSmallKeys,   Slot::Wheel,    2, {130, 130}, 122},
    {Layout::GroupSmallKeys,   Slot::SmallKey, 3, {68, 108},  94},
    {Layout::GroupSmallKeys,   Slot::SmallKey, 3, {68, 108},  94},
};

// clang-format on

int CountSlots(std::span<const CSafeTierItem> items, Slot kind) {
    return static_cast<int>(std::ranges::count(
        items, kind, [](const CSafeTierItem& item) { return CSafeLayoutContent::GetPositionByItem(item.Id); }));
}

} // namespace

Layout CSafeContentLayoutRulesProvider::GetLayoutType(std::span<const CSafeTierItem> items) {
    const int smallKeys = CountSlots(items, Slot::SmallKey);
    const int bigKeys = CountSlots(items, Slot::BigKey);
    const int wheels = CountSlots(items, Slot::Wheel);
    if (smallKeys == 1 && wheels == 1) {
        return Layout::SmallSafeSingle;
    }
    if (smallKeys > 4 && wheels >= 1) {
        return Layout::GroupSmallKeys;
    }
    if (bigKeys == 0) {
        return Layout::SmallSafeLayout;
    }
    return bigKeys <= 2 && smallKeys <= 2 ? Layout::NormalSafeLayout : Layout::LargeSafeLayout;
}

Slot CSafeLayoutContent::GetPositionByItem(EMiniGameSafeItem item) {
    switch (item) {
    case EMiniGameSafeItem::SmallKeyBronze:
    case EMiniGameSafeItem::SmallKeyGold:
        return Slot::SmallKey;
    case EMiniGameSafeItem::BigKeyBrass:
    case EMiniGameSafeItem::BigKeySilver:
        return Slot::BigKey;
    case EMiniGameSafeItem::SmallWheel:
    case EMiniGameSafeItem::BigWheel:
        return Slot::Wheel;
    default:
        return Slot::None;
    }
}

CSafeLayoutContent& CSafeLayoutContent::Build(GameObject& root, Layout type) {
    auto& content = root.Add<CSafeLayoutContent>();
    content.safeContentType = type;
    content.BuildSlots(root);
    content.Reset();
    return content;
}

void CSafeLayoutContent::BuildSlots(GameObject& root) {
    const kit::Node door = kit::Node(root).Column(theme::GapSmall).Align(anchor::Center);
    for (const SSlotRow& line : SlotRows) {
        if (line.Type != safeContentType) {
            continue;
        }
        const kit::Node row = door.Box("Row", kit::Stretch::None).Row(theme::GapSmall).Align(anchor::Center);
        for (int i = 0; i < line.Count; ++i) {
            elements.push_back(row.Part<CMenuSafeLockSlot>("Lock", line.Kind, line.Length).Size(line.Cell));
        }
    }
    constexpr Slot Order[] = {Slot::SmallKey, Slot::BigKey, Slot::Wheel};
    std::ranges::stable_sort(elements, {}, [&](const auto& slot) { return IndexOf(Order, slot->Id()); });
}

void CSafeLayoutContent::Show(std::span<const CSafeTierItem> items) {
    for (const CSafeTierItem& item : items) {
        const auto slot = std::ranges::find_if(elements, [&](const auto& element) {
            return !element->IsUsed() && element->Id() == GetPositionByItem(item.Id);
        });
        (*slot)->Use(item.Id);
    }
    RotateSmallKeys();
    Object().SetActive(true);
}

void CSafeLayoutContent::RotateSmallKeys() const {
    if (safeContentType == Layout::SmallSafeLayout) {
        return;
    }
    std::vector<CMenuSafeLockSlot*> smallKeys = GetUsedSlots();
    std::erase_if(smallKeys, [](const auto* slot) { return slot->Id() != Slot::SmallKey; });
    if (smallKeys.size() == 3) {
        smallKeys[1]->SetRotation(-90);
    } else if (smallKeys.size() > 3) {
        std::ranges::for_each(smallKeys, [](auto* slot) { slot->SetRotation(-90); });
    }
}

void CSafeLayoutContent::Reset() {
    Object().SetActive(false);
    for (const Ref<CMenuSafeLockSlot>& slot : elements) {
        slot->Hide();
    }
}

std::vector<CMenuSafeLockSlot*> CSafeLayoutContent::GetUsedSlots() const {
    std::vector<CMenuSafeLockSlot*> used;
    for (const Ref<CMenuSafeLockSlot>& slot : elements) {
        if (slot->IsUsed()) {
            used.push_back(slot.Get());
        }
    }
    return used;
}

} // namespace tramvik
