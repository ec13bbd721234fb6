#pragma once

#include "platform/base/Signal.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// Passes a clip's numbered events on: `clip.Event(0.4f, &CAnimEvent::anim_OnEvent, 1)`.
class CAnimEvent final : public Component {
public:
    using CEngineAnimEvent = Signal<CAnimEvent&>;

    int CurretnEventId() const { return eventId; }

    void anim_OnEvent(int value) {
        eventId = value;
        actionEvent.Invoke(*this);
    }

    CEngineAnimEvent actionEvent;

private:
    int eventId = 0;
};

} // namespace tramvik
