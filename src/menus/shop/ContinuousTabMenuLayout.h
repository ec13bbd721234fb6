#pragma once

#include "art/kit/Node.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class ScrollRect;

/// A strip of segments that scrolls sideways. A segment whose object is inactive takes no part.
class CContinuousTabMenuLayout final : public UiComponent {
public:
    static CContinuousTabMenuLayout& Build(GameObject& root);

    /// For views: the next segment, a row.
    kit::Node AddSegment(std::string name);
    GameObject& Segment(int index) const { return segments.at(static_cast<size_t>(index))->Object(); }

    /// The one under a point that goes from a quarter of the view to three quarters as the strip scrolls.
    int GetCurrentSegment() const;
    /// Brings a segment, or a tile of one, to the left of the view. A later scroll replaces it.
    void ScrollTo(GameObject& target);
    void LockManualScroll();
    void UnlockManualScroll();

private:
    float LeftEdgeOf(const RectTransform& rect) const;
    float ScrollRange() const;

    Ref<ScrollRect> scrollRect;
    std::vector<Ref<RectTransform>> segments;
    Tween scrollTween;
};

} // namespace tramvik
