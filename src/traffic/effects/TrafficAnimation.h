#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class AnimationClip;
class ClipPlayer;

/// A looping clip on a vehicle's model that runs with its speed, and stands still with it.
class CTrafficAnimation final : public Component {
public:
    static CTrafficAnimation& Build(GameObject& root, AnimationClip loop);

    void Spawn();
    void UpdateAnimation(float speedRatio);

private:
    /// Disabled, and stepped from here: a vehicle that is idle or out of view then costs nothing.
    Ref<ClipPlayer> anim;
};

} // namespace tramvik
