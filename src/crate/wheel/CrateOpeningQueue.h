#pragma once

#include "crate/wheel/CrateOpeningItem.h"

namespace tramvik {

/// A crate's items as an endless strip, of which twelve in a row are on the wheel.
class CCrateOpeningQueue {
public:
    static constexpr int ActiveItemCount = 12;
    /// The place among the active items that is in front of the camera.
    static constexpr int MiddlePlace = 5;

    /// At least `ActiveItemCount` of them.
    void AddItems(std::vector<CCrateOpeningItemBase> newItems);
    /// Destroys the items' objects.
    void Release();

    /// One step forward, or back. Each gives the item that comes onto the wheel.
    const CCrateOpeningItemBase& UpdateLastActiveItem();
    const CCrateOpeningItemBase& UpdateFrontActiveItem();

    const CCrateOpeningItemBase* MiddleItem() const {
        return items.empty() ? nullptr : &GetItemIndex(first + MiddlePlace);
    }
    const CCrateOpeningItemBase* GetItem(int id) const;
    /// The index wraps round.
    const CCrateOpeningItemBase& GetItemIndex(int index) const;
    std::span<const CCrateOpeningItemBase> Items() const { return items; }
    int ItemCount() const { return static_cast<int>(items.size()); }

private:
    const CCrateOpeningItemBase& Exchange(int leaving, int entering) const;

    std::vector<CCrateOpeningItemBase> items;
    int first = 0;
};

} // namespace tramvik
