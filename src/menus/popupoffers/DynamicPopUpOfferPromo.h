#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/DynamicOfferType.h"

namespace tramvik {

class CDataDynamicOfferSet;
class CGoToController;
class COfferwallMultiplierSticker;
class CTweener;
class GameObject;
class Image;
class Label;

/// A pop-up that sells nothing, but leads to a pass or to the offerwall.
class CDynamicPopUpOfferPromo final : public UiComponent {
public:
    static CDynamicPopUpOfferPromo& Build(GameObject& root);
    static bool IsPromotion(EDynamicOfferType type);

    void Construct(CGoToController& controller);
    void Set(const Nullable<CDataDynamicOfferSet>& offerSet);
    void Disable();

private:
    void OnGoTo();

    Ref<CGoToController> goToController;
    Ref<Image> picture;
    Ref<Label> passText;
    Ref<CTweener> goToButtonTweener;
    Ref<COfferwallMultiplierSticker> offerwallMultiplierSticker;
    EDynamicOfferType promotion{};
};

} // namespace tramvik
