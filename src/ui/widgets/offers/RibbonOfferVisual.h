#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/RibbonOfferType.h"

namespace tramvik {

class GameObject;
class Image;
class Label;

/// A ribbon across an offer's card that says what is good about it.
class CRibbonOfferVisual final : public UiComponent {
public:
    static CRibbonOfferVisual& Build(GameObject& root);

    /// `None` takes it away.
    void Repaint(ERibbonOfferType type);

private:
    Ref<GameObject> ribbon;
    Ref<Image> face;
    Ref<Label> text;
};

} // namespace tramvik
