#pragma once

#include "platform/render/Renderer.h"

#include <vector>

namespace tramvik {

/// Collects drawables, then draws them in the right order and in as few calls as it can.
class DrawList {
public:
    struct Item {
        Drawable drawable;
        const Material* material = nullptr;
        const PropertyBlock* properties = nullptr;
        int queue = 0;
        /// Within a queue, lower layers come first; within a layer, greater distances.
        int layer = 0;
        float distance = 0;
        /// Among copies of one mesh, nearer ones come first, so that what they hide is not shaded.
        float depth = 0;
    };

    void Clear() { items.clear(); }
    void Add(const Item& item) { items.push_back(item); }
    int Count() const { return static_cast<int>(items.size()); }
    bool IsEmpty() const { return items.empty(); }
    void Draw();

private:
    using Order = std::vector<const Item*>;

    /// Draws the item at `first` together with those after it that can share its call; returns the next one.
    Order::const_iterator DrawRun(Order::const_iterator first);

    std::vector<Item> items;
    Order order;
    std::vector<Mat4> instances;
};

} // namespace tramvik
