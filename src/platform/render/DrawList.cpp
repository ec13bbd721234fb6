#include "platform/render/DrawList.h"

#include "platform/render/GeometryBuffer.h"
#include "platform/render/Graphics.h"

#include <algorithm>
#include <tuple>

namespace tramvik {
namespace {

auto DrawOrderOf(const DrawList::Item* item) {
    // Revisions, unlike addresses, are the same from run to run.
    return std::tuple(item->queue, item->layer, -item->distance, item->drawable.geometry->Revision(), item->material,
                      item->properties != nullptr, item->drawable.firstIndex, item->depth, item);
}

bool SharesState(const DrawList::Item& first, const DrawList::Item& next) {
    return first.drawable.geometry == next.drawable.geometry && first.material == next.material &&
           first.properties == next.properties && !first.drawable.objectToWorld == !next.drawable.objectToWorld;
}

bool IsMirrored(const Mat4& pose) {
    return glm::determinant(glm::mat3(pose)) < 0;
}

} // namespace

void DrawList::Draw() {
    order.clear();
    for (const Item& item : items) {
        order.push_back(&item);
    }
    std::ranges::sort(order, {}, DrawOrderOf);
    for (auto next = order.cbegin(); next != order.cend();) {
        next = DrawRun(next);
    }
}

DrawList::Order::const_iterator DrawList::DrawRun(Order::const_iterator first) {
    const Item& head = **first;
    DrawCommand command{.geometry = head.drawable.geometry,
                        .material = head.material,
                        .firstIndex = head.drawable.firstIndex,
                        .indexCount = 0,
                        .properties = head.properties};
    instances.clear();
    auto next = first;
    for (; next != order.cend() && SharesState(head, **next); ++next) {
        const Drawable& drawable = (*next)->drawable;
        if (drawable.objectToWorld) {
            if (IsMirrored(*drawable.objectToWorld) != IsMirrored(*head.drawable.objectToWorld)) {
                break;
            }
            instances.push_back(*drawable.objectToWorld);
            command.indexCount = drawable.indexCount;
        } else {
            if (drawable.firstIndex != command.firstIndex + command.indexCount) {
                break;
            }
            command.indexCount += drawable.indexCount;
        }
    }
    command.instances = instances;
    graphics::Draw(command);
    return next;
}

} // namespace tramvik
