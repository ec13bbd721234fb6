#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CanvasParticles;

/// A shower of stars from one point.
class CVehicleDetailBurst final : public UiComponent {
public:
    static CVehicleDetailBurst& Build(GameObject& root, float reach);

    void Play(const RectTransform& from);
    void Stop();

private:
    Ref<CanvasParticles> particles;
};

} // namespace tramvik
