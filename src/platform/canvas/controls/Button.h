#pragma once

#include "platform/canvas/controls/Selectable.h"

namespace tramvik {

class Image;

/// Raises `OnClick` when a graphic on or below its object is tapped.
class Button : public Selectable, public IPointerClickHandler {
public:
    /// Acts as a tap would, if the button accepts input.
    void Click();
    /// The target graphic if that is an image, else the image on the button's object; may be null.
    Image* GetImage() const;

    void OnPointerClick(PointerEvent& event) override;

    Signal<> OnClick;
};

} // namespace tramvik
