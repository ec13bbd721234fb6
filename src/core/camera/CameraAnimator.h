#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class Animator;

/// Plays the camera's flights into the city and the world.
class CCameraAnimator final : public Component {
public:
    static constexpr std::string_view OpeningCity = "OpeningCity";
    static constexpr std::string_view OpeningWorld = "OpeningWorld";

    void Init();
    /// Plays it from its start, even when it was the last one played.
    void SetState(std::string_view state, float transitionDuration);
    /// Jumps to its end.
    void Release(std::string_view state);

private:
    Ref<Animator> animator;
};

} // namespace tramvik
