#include "art/kit/Rays.h"

#include "art/kit/Kit.h"

namespace tramvik::kit {

Node Rays(Node parent, float size, Color color) {
    constexpr int Count = 12;
    const Node burst = parent.Box("Rays").Size(size, size).At(anchor::Center);
    for (int i = 0; i < Count; ++i) {
        const Node ray = burst.Box("Ray").Size(size / 11, size / 2).At(anchor::Center);
        ray.Paint({.corners = size / 22, .top = color.WithAlpha(0), .bottom = color});
        ray.GetRectTransform().SetPivot(anchor::Bottom);
        ray.GetRectTransform().SetAnchoredPosition({0, 0});
        ray.GetRectTransform().SetLocalEulerAngles({0, 0, 360.0f * static_cast<float>(i) / Count});
    }
    return burst;
}

} // namespace tramvik::kit
