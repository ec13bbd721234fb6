/*
 * Builds the strip's horizontal scroll area under the layout's root. New segments get a box inside
 * the scrolled content, docked to its left, so that their place is an offset from that edge.
 */
#include "menus/shop/strip/ContinuousTabMenuLayout.h"

#include "art/kit/Kit.h"
#include "platform/canvas/controls/ScrollRect.h"

namespace tramvik {

CContinuousTabMenuLayout& CContinuousTabMenuLayout::Build(GameObject& root) {
    auto& layout = root.Add<CContinuousTabMenuLayout>();
    layout.segmentSpacing = theme::GapHuge;
    const auto strip = kit::ScrollArea(kit::Node(root).Column(0), "Strip", AxisX).view;
    layout.scrollRect = strip;
    RectTransform& scrollbar = strip["Scrollbar"].GetRectTransform();
    // Only the width changes, by one segment gap for each side.
    scrollbar.SetSizeDelta({-2 * layout.segmentSpacing, scrollbar.SizeDelta().y});
    return layout;
}

kit::Node CContinuousTabMenuLayout::AddSegmentRoot(std::string name) {
    return kit::Node(scrollRect->Content()->Object()).Box(std::move(name)).Dock(anchor::Left, 0);
}

} // namespace tramvik
