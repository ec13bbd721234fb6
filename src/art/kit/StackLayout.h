#pragma once

#include "platform/canvas/layout/LayoutGroup.h"

namespace tramvik::kit {

/// Lays the children that it was given over one another, and is as large as the largest. Others are left alone.
class StackLayout final : public LayoutGroup {
public:
    StackLayout() : LayoutGroup(anchor::Center) {}

    void Include(RectTransform& child);

    LayoutSize Measure(Axis axis) override;
    void Arrange(Axis axis) override;

private:
    bool Stacks(const Ref<RectTransform>& child) const;

    std::vector<Ref<RectTransform>> children;
};

} // namespace tramvik::kit
