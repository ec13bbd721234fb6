/*
 * Fits rectangles and paddings to the screen's safe area. The base class compares the area with
 * the last one it applied, turns it into pixel insets for the honoured edges and hands them to
 * ApplySafeArea, where each subclass moves anchors, position, padding or size. Subclasses that
 * work in canvas units convert the insets first.
 */
#include "ui/widgets/safearea/UiSafeArea.h"

#include "art/theme/Theme.h"
#include "engine/rendering/Screen.h"
#include "platform/canvas/layout/GridLayout.h"
#include "ui/widgets/lists/UiPooledLayout.h"

namespace tramvik {

void CUiSafeAreaBase::Refresh() {
    // An upright screen does not store its area, so the change is still noticed once the screen is
    // wide again.
    if (CScreen::SafeArea() != lastSafeArea && CScreen::Width() >= CScreen::Height()) {
        ForceRefresh();
    }
}

void CUiSafeAreaBase::ForceRefresh() {
    lastSafeArea = CScreen::SafeArea();
    // What lies past the far edges: on a screen 2400 wide, an area from 100 to 2300 leaves 100 on
    // the right.
    const Vec2 beyond = Vec2(CScreen::Size()) - lastSafeArea.Max();
    ApplySafeArea({left ? lastSafeArea.x : 0, right ? beyond.x : 0, top ? beyond.y : 0, bottom ? lastSafeArea.y : 0});
}

Padding CUiSafeAreaBase::InCanvasUnits(const Padding& insets) const {
    // On a screen twice as high as the reference, 80 pixels become 40 units.
    const float units = theme::ReferenceResolution.y / static_cast<float>(CScreen::Height());
    return {insets.left * units, insets.right * units, insets.top * units, insets.bottom * units};
}

void CUiSafeArea::ApplySafeArea(const Padding& insets) {
    const Vec2 screen(CScreen::Size());
    RectTransform& panel = GetRectTransform();
    const Vec2 min = Vec2(insets.left, insets.bottom) / screen;
    const Vec2 max = Vec2(1) - Vec2(insets.right, insets.top) / screen;
    // An edge that is not honoured keeps the anchor it has.
    panel.SetAnchors({left ? min.x : panel.AnchorMin().x, bottom ? min.y : panel.AnchorMin().y},
                     {right ? max.x : panel.AnchorMax().x, top ? max.y : panel.AnchorMax().y});
    OnChange.Invoke();
}

void CUiSafeAreaCrateOpening::ApplySafeArea(const Padding& insets) {
    // Both sides get the sum: 100 on the left and 0 on the right become 100 and 100.
    CUiSafeArea::ApplySafeArea({insets.Total(AxisX), insets.Total(AxisX), insets.top, insets.bottom});
}

void CUiSafeAreaOffset::ApplySafeArea(const Padding& insets) {
    // Remembered once, so that later shifts start from the same place and do not add up.
    defaultAnchoredPosition = defaultAnchoredPosition.value_or(GetRectTransform().AnchoredPosition());
    const Padding shift = InCanvasUnits(insets);
    GetRectTransform().SetAnchoredPosition(*defaultAnchoredPosition +
                                           Vec2(shift.left - shift.right, shift.bottom - shift.top));
}

void CUiSafeAreaLayoutOffset::ResetDefaultPadding(const Padding& padding) {
    defaultPadding = padding;
    ForceRefresh();
}

void CUiSafeAreaLayoutOffset::ApplySafeArea(const Padding& insets) {
    auto* pooled = Object().Find<CUiPooledLayoutBase>();
    LayoutGroup& group = pooled ? pooled->GridGroup() : Object().Get<LayoutGroup>();
    // Read before the first change, so the insets are added to the original padding each time.
    defaultPadding = defaultPadding.value_or(group.GetPadding());
    const Padding added = InCanvasUnits(insets);
    group.SetPadding({defaultPadding->left + added.left, defaultPadding->right + added.right,
                      defaultPadding->top + added.top, defaultPadding->bottom + added.bottom});
    if (pooled) {
        pooled->ForceRefresh();
    }
    OnChange.Invoke();
}

void CUiSafeAreaFullScreenStretch::ApplySafeArea(const Padding& insets) {
    const Padding reach = InCanvasUnits(insets);
    // Negative insets push the edges outwards, past the parent's.
    GetRectTransform().Stretch({-reach.left, -reach.right, -reach.top, -reach.bottom});
}

} // namespace tramvik
