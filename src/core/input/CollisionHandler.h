#pragma once

namespace tramvik {

/// Answers taps on its object's collider, which must be on the layer `Building` or `Vehicle`.
class ICollisionHandler {
public:
    virtual ~ICollisionHandler() = default;

    virtual void OnPointerClick() = 0;
    virtual void OnPointerHold() {}
};

} // namespace tramvik
