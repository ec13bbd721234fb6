#pragma once

#include "crate/scene/CrateOpeningState.h"
#include "platform/scene/Component.h"

namespace tramvik {

class GameObject;

/// The arrow over the front of the ring, which each passing stand knocks aside.
class CCrateOpeningPointer final : public Component, public ICrateOpeningWheelComponent {
public:
    static CCrateOpeningPointer& Build(GameObject& root);

    void Init(CCrateOpeningWheelBase&) override {}
    void ChangeState(ECrateOpeningState state) override;
    void Release() override;

    /// `side` is -1 or 1.
    void Flick(int side);

private:
    void Update() override;

    bool isShown = false;
    float size = 0;
    /// In degrees.
    float tilt = 0;
};

} // namespace tramvik
