#pragma once

#include "platform/base/Vector.h"

namespace tramvik {

class Camera;
class Transform;

/// A town of boxes with a sun, fog, a smoking chimney and a lorry, as the city camera would see it.
struct ToyTown {
    /// The town has `blocks` blocks along each side, with a forest around them.
    ToyTown(Camera& camera, int blocks);

    Transform* lorry = nullptr;
};

} // namespace tramvik
