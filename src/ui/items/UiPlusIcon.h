#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/scene/Routine.h"

namespace tramvik {

class GameObject;

/// A green plus that says "get more". All of them pulse on the same beat. It starts hidden.
class CUiPlusIcon final : public UiComponent {
public:
    static CUiPlusIcon& Build(GameObject& root, float size);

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
