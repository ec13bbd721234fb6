/*
 * Culls, groups, sorts and draws the collected items. FormGroups drops what is out of view and
 * gathers items that agree in state; Draw then sorts the members of each group and the groups
 * themselves, and passes them to DrawRun, or to DrawPieces if the geometry is split. Redraw
 * repeats all this for each area with a narrowed view. Groups hold pointers into `items`, so the
 * list must not change while a draw is under way.
 */
#include "platform/render/DrawList.h"

#include "platform/render/Frame.h"
#include "platform/render/GeometryBuffer.h"
#include "platform/render/Graphics.h"

#include <glm/ext/matrix_transform.hpp>

#include <algorithm>
#include <tuple>

namespace tramvik {
namespace {

// The distance is negated so that far items sort first: 9 and 4 become -9 and -4. The address only
// settles full ties, in favour of the item added earlier.
auto DrawOrderOf(const DrawList::Item& item) {
    // Revisions, unlike places in the list, are the same from frame to frame.
    return std::tuple(item.queue, item.layer, -item.distance, item.depth, item.drawable.geometry->Revision(), &item);
}

bool SharesState(const DrawList::Item& first, const DrawList::Item& next) {
    // Poses need not be equal, only both present or both absent, because DrawRun makes instances
    // of the former and joins the index ranges of the latter.
    return first.drawable.geometry == next.drawable.geometry && first.material == next.material &&
           first.properties == next.properties && !first.drawable.objectToWorld == !next.drawable.objectToWorld &&
           first.queue == next.queue && first.layer == next.layer && first.distance == next.distance;
}

bool IsMirrored(const Mat4& pose) {
    // An odd number of flipped axes gives a negative determinant: scale (-1, 1, 1) yields -1, but
    // (-1, -1, 1) yields 1 and does not count.
    return glm::determinant(glm::mat3(pose)) < 0;
}

/// Stretches clip space so that an area of the picture fills the view.
Mat4 PartOfView(const Rect& area, Vec2 size) {
    // For the left half of a target 800 wide, the scale is 2 and the center -0.5, so x = -1 stays
    // at -1 and x = 0 moves to 1.
    const Vec2 scale = size / area.Size();
    const Vec2 center = area.Center() / size * 2.f - 1.f;
    return glm::translate(glm::scale(Mat4(1.f), Vec3(scale, 1)), Vec3(-center, 0));
}

} // namespace

void DrawList::Redraw(std::span<const Rect> areas, const std::optional<Color>& background, const Mat4& viewProjection) {
    const Vec2 size = graphics::TargetSize();
    for (const Rect& area : areas) {
        frame::LimitTo(area.Size() == size ? std::nullopt : std::optional(area));
        graphics::Clear(background);
        // The narrowed matrix serves only to cull. It is not set as the view projection; LimitTo
        // is what confines the pixels.
        Draw(PartOfView(area, size) * viewProjection);
    }
    frame::LimitTo(std::nullopt);
}

void DrawList::Draw(const Mat4& viewProjection) {
    FormGroups(viewProjection);
    // Groups past `groupCount` are left from earlier calls and may point to items that are gone,
    // so they must not be read.
    const std::span formed = std::span(groups).first(groupCount);
    for (Group& group : formed) {
        // DrawRun can join only ranges that follow each other in the list, hence the first index
        // leads.
        std::ranges::sort(group.members, [](const Item* a, const Item* b) {
            return std::tie(a->drawable.firstIndex, a->depth, a) < std::tie(b->drawable.firstIndex, b->depth, b);
        });
    }
    std::ranges::sort(formed, {}, [](const Group& group) { return DrawOrderOf(*group.head); });
    for (const Group& group : formed) {
        if (!group.head->drawable.pieces.empty()) {
            for (const Item* item : group.members) {
                DrawPieces(*item, viewProjection);
            }
            continue;
        }
        // DrawRun takes at least the first member each time, so this ends.
        for (Members rest = group.members; !rest.empty();) {
            rest = DrawRun(rest);
        }
    }
}

void DrawList::FormGroups(const Mat4& viewProjection) {
    const Frustum view(viewProjection);
    groupCount = 0;
    for (const Item& item : items) {
        if (!view.Intersects(item.drawable.worldBounds)) {
            continue;
        }
        const auto end = groups.begin() + static_cast<std::ptrdiff_t>(groupCount);
        auto group =
            std::find_if(groups.begin(), end, [&](const Group& known) { return SharesState(*known.head, item); });
        if (group == end) {
            // Growing may move the groups, so the iterator is found anew afterwards.
            groups.resize(std::max(groups.size(), ++groupCount));
            group = groups.begin() + static_cast<std::ptrdiff_t>(groupCount - 1);
            group->members.clear();
        }
        // The test for emptiness comes first because the head of a reused group may be a stale
        // pointer.
        if (group->members.empty() || item.depth < group->head->depth) {
            group->head = &item;
        }
        group->members.push_back(&item);
    }
}

DrawList::Members DrawList::DrawRun(Members members) {
    const Item& head = *members.front();
    const bool mirrored = head.drawable.objectToWorld && IsMirrored(*head.drawable.objectToWorld);
    DrawCommand command{.geometry = head.drawable.geometry,
                        .material = head.material,
                        .firstIndex = head.drawable.firstIndex,
                        .indexCount = 0,
                        .properties = head.properties};
    instances.clear();
    for (; !members.empty(); members = members.subspan(1)) {
        const Drawable& drawable = members.front()->drawable;
        if (drawable.objectToWorld) {
            // Mirroring reverses the winding of triangles, so one call holds only one kind; the
            // first member of the other kind starts the next run.
            if (IsMirrored(*drawable.objectToWorld) != mirrored) {
                break;
            }
            instances.push_back(*drawable.objectToWorld);
            command.indexCount = drawable.indexCount;
        } else {
            // After a range of 30 indices from 0, one that starts at 30 extends the call, while
            // one that starts at 60 ends it.
            if (drawable.firstIndex != command.firstIndex + command.indexCount) {
                break;
            }
            command.indexCount += drawable.indexCount;
        }
    }
    command.instances = instances;
    graphics::Draw(command);
    return members;
}

void DrawList::DrawPieces(const Item& item, const Mat4& viewProjection) {
    const Drawable& drawable = item.drawable;
    // With the pose multiplied in, the frustum is in the geometry's own space, like the bounds of
    // the pieces. An item with pieces must therefore have a pose.
    const Frustum view(viewProjection * *drawable.objectToWorld);
    DrawCommand command{.geometry = drawable.geometry,
                        .material = item.material,
                        .indexCount = 0,
                        .objectToWorld = *drawable.objectToWorld,
                        .properties = item.properties};
    for (const GeometryPiece& piece : drawable.pieces) {
        if (!view.Intersects(piece.bounds)) {
            continue;
        }
        // A culled piece leaves a gap, so what was gathered is drawn and a new range begins. If
        // nothing was gathered, the count is 0 and graphics::Draw returns at once.
        if (piece.firstIndex != command.firstIndex + command.indexCount) {
            graphics::Draw(command);
            command.firstIndex = piece.firstIndex;
            command.indexCount = 0;
        }
        command.indexCount += piece.indexCount;
    }
    graphics::Draw(command);
}

} // namespace tramvik
