#pragma once

#include "engine/events/Event.h"
#include "platform/canvas/events/PointerEvent.h"

namespace tramvik {

/// Reports when the player takes hold of the scroll view on its object, by finger or by wheel.
class CScrollRectWithNotify final : public Component, public IDragHandler, public IScrollHandler {
public:
    void OnPotentialDrag(PointerEvent&) override { OnInitializeDrag.Invoke(); }
    void OnDrag(PointerEvent&) override {}
    void OnScroll(PointerEvent&) override { OnInitializeDrag.Invoke(); }

    CEvent<> OnInitializeDrag;
};

} // namespace tramvik
