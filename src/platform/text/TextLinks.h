#pragma once

#include "platform/base/Signal.h"
#include "platform/canvas/events/PointerEvent.h"
#include "platform/scene/Component.h"

#include <string>

namespace tramvik {

/// Makes the links of its object's label tappable. Taps on the rest of the text still pass through.
class TextLinks final : public Component, public IPointerClickHandler, public IRaycastFilter {
public:
    void OnPointerClick(PointerEvent& event) override;
    bool IsRaycastLocationValid(Vec2 screenPoint) override;

    /// With the link's id.
    Signal<const std::string&> OnLinkTapped;

private:
    void Awake() override;
};

} // namespace tramvik
