#pragma once

#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CTransportPassRewardsContent;
class CUiLockAnim;
class GameObject;

/// The padlock on a premium reward. It springs open once after each purchase of premium.
class CTransportPassRewardPremiumLock final : public UiComponent {
public:
    static CTransportPassRewardPremiumLock& Build(GameObject& root, float size);

    void Set(const CTransportPassRewardsContent& track, Action<> onAnimationStart, Action<> onAnimationEnd);

private:
    Routine Open(Action<> onEnd);

    Ref<CUiLockAnim> unlockAnimation;
    RoutineHandle openRoutine;
};

} // namespace tramvik
