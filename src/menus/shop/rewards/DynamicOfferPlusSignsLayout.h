#pragma once

#include "platform/canvas/UiComponent.h"

#include <span>
#include <vector>

namespace tramvik {

class GameObject;

/// The plus signs between the goods of an offer. All positions are in the world.
class CDynamicOfferPlusSignsLayout final : public UiComponent {
public:
    using Positions = std::vector<Vec3>;

    static CDynamicOfferPlusSignsLayout& Build(GameObject& root, float size);

    /// A sign half way between each position of a group and the next.
    void Set(std::span<const Positions> groups);
    /// A sign on each position.
    void Set(const Positions& positions);

private:
    void PlaceSign(Vec3 position);
    void HideAll();

    std::vector<Ref<GameObject>> pool;
    int currentPoolHead = 0;
    float signSize = 0;
};

} // namespace tramvik
