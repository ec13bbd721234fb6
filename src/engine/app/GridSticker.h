#pragma once

#include "platform/scene/Transform.h"

namespace tramvik {

/// Keeps its object at a fixed height over the centre of the ground cell that it is in.
class CGridSticker final : public Component {
public:
    float height = 0;
    Vec3 positionOffset{0.5f, 0, 0.5f};

private:
    void Update() override {
        const Vec3 snapped = glm::floor(GetTransform().Position()) + positionOffset;
        GetTransform().SetPosition({snapped.x, height, snapped.z});
    }
};

} // namespace tramvik
