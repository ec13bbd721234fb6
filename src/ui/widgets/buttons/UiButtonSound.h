#pragma once

#include "platform/canvas/events/PointerEvent.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// Clicks when its object is pressed.
class CUiButtonSound final : public Component, public IPointerDownHandler {
public:
    explicit CUiButtonSound(bool isTab = false) : useTabButtonSound(isTab) {}

    void OnPointerDown(PointerEvent& event) override;

private:
    bool useTabButtonSound;
};

} // namespace tramvik
