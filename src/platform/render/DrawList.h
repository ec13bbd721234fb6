#pragma once

#include "platform/base/Rect.h"
#include "platform/render/Renderer.h"

#include <optional>
#include <span>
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
        /// Among the rest, lower depths come first, so that what they hide is not shaded.
        float depth = 0;
    };

    void Clear() { items.clear(); }
    void Add(const Item& item) { items.push_back(item); }
    int Count() const { return static_cast<int>(items.size()); }
    bool IsEmpty() const { return items.empty(); }
    std::span<const Item> Items() const { return items; }
    /// Leaves out what lies outside the view.
    void Draw(const Mat4& viewProjection);
    /// Clears these areas of the target, given in whole pixels, and draws what shows there.
    void Redraw(std::span<const Rect> areas, const std::optional<Color>& background, const Mat4& viewProjection);

private:
    /// Items that differ only in their pose or their range, and so may share draw calls.
    struct Group {
        /// The nearest of them.
        const Item* head = nullptr;
        std::vector<const Item*> members;
    };

    using Members = std::span<const Item* const>;

    void FormGroups(const Mat4& viewProjection);
    /// Draws the first item together with those after it that can share its call; returns the rest.
    Members DrawRun(Members members);
    /// Draws a large item without its pieces that lie outside the view.
    static void DrawPieces(const Item& item, const Mat4& viewProjection);

    std::vector<Item> items;
    /// Kept beyond `groupCount` for the sake of their lists' memory.
    std::vector<Group> groups;
    std::size_t groupCount = 0;
    std::vector<Mat4> instances;
};

} // namespace tramvik
