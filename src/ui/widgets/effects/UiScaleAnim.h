#pragma once

#include "platform/canvas/UiComponent.h"

#include <vector>

namespace tramvik {

/// Shrinks its object away and grows it back, at a steady rate from wherever it stands.
class CUiScaleAnim final : public UiComponent {
public:
    /// All that stand under one object, as one.
    class CUiScaleAnims {
    public:
        void Init(GameObject& parent);
        void ScaleDown() const;
        void ScaleUp() const;

    private:
        std::vector<Ref<CUiScaleAnim>> anims;
    };

    void ScaleDown(Action<> onComplete = {}) { ScaleTo(0, std::move(onComplete)); }
    void ScaleUp(Action<> onComplete = {}) { ScaleTo(1, std::move(onComplete)); }
    /// Down, and up again.
    void PingPong(Action<> onScaledDown);

    /// For the whole way.
    float duration = 0.15f;

private:
    void ScaleTo(float scale, Action<> onComplete);
};

} // namespace tramvik
