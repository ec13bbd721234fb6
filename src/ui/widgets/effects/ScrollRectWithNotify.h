#pragma once

#include "engine/events/Event.h"
#include "platform/canvas/events/PointerEvent.h"

namespace tramvik {

/// Reports when a finger comes down on the scroll view on its object.
class CScrollRectWithNotify final : public Component, public IDragHandler {
public:
    void OnPotentialDrag(PointerEvent&) override { OnInitializeDrag.Invoke(); }
    void OnDrag(PointerEvent&) override {}

    CEvent<> OnInitializeDrag;
};

} // namespace tramvik
