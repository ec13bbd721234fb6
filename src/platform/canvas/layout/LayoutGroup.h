#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

/// Places the active children of its object, anchoring them at its top left. They stay put while it is disabled.
class LayoutGroup : public UiComponent {
public:
    const Padding& GetPadding() const { return padding; }
    void SetPadding(const Padding& value) { Change(padding, value); }
    /// Where the children gather when they leave room: one of `anchor`'s points.
    Vec2 Alignment() const { return alignment; }
    void SetAlignment(Vec2 value) { Change(alignment, value); }

    virtual LayoutSize Measure(Axis axis) = 0;
    virtual void Arrange(Axis axis) = 0;

    static bool TakesPart(const RectTransform& child);
    /// Visits the children that take part.
    void ForEachChild(FunctionRef<void(RectTransform&)> visit) const;

protected:
    explicit LayoutGroup(Vec2 gatherAt) : alignment(gatherAt) {}

    /// The distance from the left or top edge at which a block of this length begins.
    float AlignedInset(Axis axis, float length) const;
    float InnerLength(Axis axis) const;
    void MarkDirty();

    template <class T> void Change(T& property, const T& value) {
        if (property != value) {
            property = value;
            MarkDirty();
        }
    }

private:
    void OnAttached() override { TakeSlot(&UiSlots::layoutGroup); }
    void OnEnable() override { MarkDirty(); }
    void OnDisable() override { MarkDirty(); }
    void OnChildrenChanged() override;

    Padding padding;
    Vec2 alignment;
};

} // namespace tramvik
