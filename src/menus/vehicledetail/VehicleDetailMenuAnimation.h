#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CVehicleDetailBurst;

/// A spanner at work over the vehicle's picture.
class CVehicleDetailMenuAnimation final : public UiComponent {
public:
    static CVehicleDetailMenuAnimation& Build(GameObject& root);

    void PlayRepairAnim(Action<> onComplete);
    /// Ends it as if it had run out.
    void ForceStopAnimation() { repairAnim.Complete(); }
    void SpeedUp(float speed) { repairAnim.SetTimeScale(speed); }

private:
    Ref<RectTransform> spanner;
    Ref<CVehicleDetailBurst> sparks;
    Tween repairAnim;
};

} // namespace tramvik
