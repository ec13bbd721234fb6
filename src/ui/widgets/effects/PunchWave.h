#pragma once

#include "engine/events/Event.h"
#include "platform/scene/Transform.h"
#include "platform/tween/Tween.h"

namespace tramvik {

/// Punches its targets one after another, again and again.
class CPunchWave final : public Component {
public:
    void Enable();
    void Disable();

    std::vector<Ref<Transform>> targets;
    float punchDuration = 0.4f;
    float punchStrength = 0.15f;
    float repeatDelayDuration = 2;
    CEvent<> OnAnimationComplete;

private:
    Tween sequence;
};

} // namespace tramvik
