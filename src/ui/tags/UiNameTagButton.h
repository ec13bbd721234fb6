#pragma once

#include "platform/canvas/events/PointerEvent.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CUiNameTagBase;
class Image;

/// Tells a tap on a tag from the start of a camera drag, and darkens the tag while it is pressed.
class CUiNameTagButton : public Component,
                         public IPointerDownHandler,
                         public IPointerUpHandler,
                         public IPointerHoverHandler {
public:
    /// As a share of the screen.
    static constexpr float PointerSqrMoveThreshold = 0.001f;
    static constexpr float HighlightFadeDuration = 0.3f;
    static constexpr int RefreshFrameThreshold = 10;

    void Init(CUiNameTagBase& owner) { nameTag = owner; }
    void OnNameTagSpawned() { FadeHighlights(false, 0); }

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerExit(PointerEvent&) override { FadeHighlights(false); }

    std::vector<Ref<Image>> highlights;

protected:
    virtual void OnButtonClick();

    Ref<CUiNameTagBase> nameTag;

private:
    void FadeHighlights(bool pressed, float seconds = HighlightFadeDuration);

    Vec2 pointerPosition{0};
    std::optional<int> refreshFrame;
};

} // namespace tramvik
