/*
 * Assembles the three price buttons on a given object and wires their taps. Each Build adds the
 * component and its kit button, then calls UseButton, which creates the canvas group that
 * SetActive switches, so SetActive has to wait until Build is done.
 */
#include "menus/shop/offers/OfferPriceButtons.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "ui/ads/SkipItGraphics.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

void COfferBasePriceButton::UseButton() {
    OnTap(Object(), Bind(this, [this] {
              // The order matters, because IsOnSale dereferences the offer. OnClick can therefore
              // rely on Offer() being set, and on the offer having been on sale at the moment of
              // the tap.
              if (isActive && offer && IsOnSale()) {
                  OnClick();
              }
          }));
    canvasGroup = Object().Add<CanvasGroup>();
    canvasGroup->SetShown(false);
}

COfferHcPriceButton& COfferHcPriceButton::Build(GameObject& root) {
    auto& button = root.Add<COfferHcPriceButton>();
    button.priceDisplay = CPriceButton::Build(root, kit::Role::Spend).PriceDisplay();
    button.confirmOverlay = kit::Node(root).Part<CUiUniversalConfirmOverlay>("Confirmation");
    button.UseButton();
    return button;
}

COfferRealMoneyPriceButton& COfferRealMoneyPriceButton::Build(GameObject& root) {
    auto& button = root.Add<COfferRealMoneyPriceButton>();
    kit::MakeButton(root, kit::Role::Confirm);
    button.UseButton();
    return button;
}

COfferVideoPriceButton& COfferVideoPriceButton::Build(GameObject& root, ERewardedVideoSource source) {
    auto& button = root.Add<COfferVideoPriceButton>();
    button.videoSource = source;
    kit::MakeButton(root, kit::Role::Special).Part<CSkipItGraphics>("Video", theme::ButtonText);
    button.UseButton();
    root.Add<DeliberateTaps>();
    return button;
}

} // namespace tramvik
