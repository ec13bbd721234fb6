#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class RectTransform;

/// The black bars above and below a cinematic shot.
class CUiCameraEffectNarrowScreen final : public Component, public Initializable {
public:
    static constexpr float AnimDuration = 0.75f;
    static constexpr float BarHeight = 100;

    static CUiCameraEffectNarrowScreen& Build(GameObject& root);

    void Initialize() override;
    void Show();
    void Hide();

private:
    void Slide(float outwards);

    Ref<RectTransform> topBlock;
    Ref<RectTransform> bottomBlock;
    Tween slide;
    bool isActive = false;
};

} // namespace tramvik
