#pragma once

#include "engine/pools/SimplePool.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CanvasGroup;

/// An arrow that is put by an element once, and stays there.
class CTutorialArrow final : public UiComponent, public ISimplePoolable {
public:
    struct SArrowData {
        /// From the middle of the target.
        Vec2 Offset{0};
        /// One that is not turned points down.
        float Rotation = 0;
    };

    static CTutorialArrow& Build(GameObject& root);

    void ShowAt(RectTransform& target, const SArrowData& data, float delay);
    void Enable() override {}
    void Disable(Action<> onComplete) override;

private:
    Routine Appear(Ref<RectTransform> target, SArrowData data, float delay);

    Ref<CanvasGroup> canvasGroup;
};

/// The arrows of one menu, which go under its object: a box that fills the menu and lays nothing out.
class CTutorialArrowPool final : public Component {
public:
    /// Only the first call counts.
    void Init(int initialCount);
    CTutorialArrow& ShowAt(RectTransform& target, const CTutorialArrow::SArrowData& data, float delay);
    void Return(CTutorialArrow& arrow) { pool->Return(arrow); }

private:
    std::optional<CSimplePool<CTutorialArrow>> pool;
};

} // namespace tramvik
