#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Ref.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class ScrollRect;

/// Moves the track to a distance from its start.
class CMiniGameRewardsContentScrolling {
public:
    static constexpr float UsualDuration = 0.2f;

    explicit CMiniGameRewardsContentScrolling(ScrollRect& view) : scrollRect(view) {}

    /// Only as far as the track reaches. It calls back at once when there is nothing to move.
    void ScrollTo(float position, Action<> onComplete = {}, float duration = UsualDuration);
    void StopScrollMovement();
    bool IsMovementActive() const { return movementTween.IsActive(); }

private:
    Ref<ScrollRect> scrollRect;
    Tween movementTween;
};

} // namespace tramvik
