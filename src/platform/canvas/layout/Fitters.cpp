#include "platform/canvas/layout/Fitters.h"

#include "platform/canvas/layout/Layout.h"

#include <algorithm>

namespace tramvik {

void SizeFitter::SetMode(Axis axis, FitMode mode) {
    modes[axis] = mode;
    Layout::MarkDirty(GetRectTransform());
}

void SizeFitter::Fit(Axis axis) {
    if (modes[axis] != FitMode::Unconstrained) {
        const LayoutSize wish = Layout::Measure(GetRectTransform(), axis);
        GetRectTransform().DriveSize(axis, modes[axis] == FitMode::Min ? wish.min : wish.preferred);
    }
}

void SizeFitter::OnEnable() {
    Layout::MarkDirty(GetRectTransform());
}

void AspectRatioFitter::Fit(Axis axis) {
    RectTransform& rect = GetRectTransform();
    if (!(ratio > 0)) {
        return;
    }
    if (mode == AspectMode::FitInParent || mode == AspectMode::EnvelopeParent) {
        FitToParent();
    } else if (mode == AspectMode::WidthControlsHeight && axis == AxisY) {
        rect.DriveSize(AxisY, rect.Width() / ratio);
    } else if (mode == AspectMode::HeightControlsWidth && axis == AxisX) {
        rect.SetWidth(rect.Height() * ratio);
    }
}

void AspectRatioFitter::FitToParent() {
    RectTransform& rect = GetRectTransform();
    const RectTransform* parent = rect.ParentRect();
    if (!parent) {
        return;
    }
    const float widthOfFullHeight = parent->Height() * ratio;
    const float width = mode == AspectMode::FitInParent ? std::min(parent->Width(), widthOfFullHeight)
                                                        : std::max(parent->Width(), widthOfFullHeight);
    // Stretched anchors pass every resize of the parent on to this rectangle, which asks for a new fit.
    rect.SetAnchors(anchor::BottomLeft, anchor::TopRight);
    rect.SetAnchoredPosition({0, 0});
    rect.SetSize({width, width / ratio});
}

void AspectRatioFitter::OnEnable() {
    Layout::MarkDirty(GetRectTransform());
}

} // namespace tramvik
