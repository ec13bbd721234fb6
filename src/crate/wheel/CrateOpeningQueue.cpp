/*
 * Keeps the strip as a vector and a window on it that starts at `first` and wraps round the end. A
 * step moves the window by one, hides the object that drops out and shows the one that comes in.
 */
#include "crate/wheel/CrateOpeningQueue.h"

#include "crate/wheel/CrateOpeningItem.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

// Replaces the list without destroying the old objects, so Release must come first. `Index` equals
// the place in the strip, which the spin distance relies on.
void CCrateOpeningQueue::AddItems(std::vector<CCrateOpeningItemBase> newItems) {
    items = std::move(newItems);
    first = 0;
    for (int index = 0; index < ItemCount(); ++index) {
        items[index].Index = index;
        items[index].Reward->SetActive(index < ActiveItemCount);
    }
}

void CCrateOpeningQueue::Release() {
    for (const CCrateOpeningItemBase& item : std::exchange(items, {})) {
        item.Reward->DestroyNow();
    }
}

const CCrateOpeningItemBase& CCrateOpeningQueue::UpdateLastActiveItem() {
    const int leaving = first;
    // With 20 items and `first` at 0, item 0 is hidden and item 12 shown.
    first = (first + 1) % ItemCount();
    return Exchange(leaving, leaving + ActiveItemCount);
}

const CCrateOpeningItemBase& CCrateOpeningQueue::UpdateFrontActiveItem() {
    first = (first + ItemCount() - 1) % ItemCount();
    return Exchange(first + ActiveItemCount, first);
}

const CCrateOpeningItemBase* CCrateOpeningQueue::GetItem(int id) const {
    const auto found = std::ranges::find(items, id, &CCrateOpeningItemBase::Id);
    return found == items.end() ? nullptr : &*found;
}

const CCrateOpeningItemBase& CCrateOpeningQueue::GetItemIndex(int index) const {
    // Accepts indices down to minus the item count. On an empty strip `at` throws.
    return items.at((index + ItemCount()) % std::max(1, ItemCount()));
}

const CCrateOpeningItemBase& CCrateOpeningQueue::Exchange(int leaving, int entering) const {
    // Hiding comes first: with exactly twelve items both indices wrap to the same item, which must
    // end up shown.
    GetItemIndex(leaving).Reward->SetActive(false);
    GetItemIndex(entering).Reward->SetActive(true);
    return GetItemIndex(entering);
}

} // namespace tramvik
