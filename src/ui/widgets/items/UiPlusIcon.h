#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/scene/Routine.h"

namespace tramvik {

class CAbTestingAdjustableImage;
class GameObject;

/// A green plus that says "get more". All of them pulse on the same beat. It starts hidden.
class CUiPlusIcon final : public UiComponent {
public:
    static CUiPlusIcon& Build(GameObject& root, float size);
    /// For a plus that takes part in the test of the "get more" buttons.
    CAbTestingAdjustableImage& AddAbTestVariants();

    void SetActive(bool isActive, float pulseStartDelay = 0);

private:
    void OnEnable() override;
    void OnDisable() override { StopPulsing(); }

    void StopPulsing();
    Routine DoPulseTimer();

    RoutineHandle pulseRoutine;
    float startDelay = 0;
};

} // namespace tramvik
