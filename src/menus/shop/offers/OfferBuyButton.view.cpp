#include "menus/shop/offers/OfferBuyButton.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

COfferBuyButton& COfferBuyButton::Build(GameObject& root, Action<> onClick, float height) {
    auto& button = root.Add<COfferBuyButton>();
    CPriceButton::Build(root, kit::Role::Confirm, {}, height).AddListener(onClick);
    root.Add<DeliberateTaps>();
    button.priceDisplay = kit::Node(root);
    button.pulse = root.Add<CTweener>(tweenAssets::WidePulse(), /*playsByItself*/ false);
    return button;
}

} // namespace tramvik
