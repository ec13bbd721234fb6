#include "menus/popupoffers/PopUpOfferMenuBase.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "engine/menus/transitions/MenuStrategyScaleBlend.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

kit::Node CPopUpOfferMenuBase::BuildPanel(Vec2 size) {
    constexpr float RaysSize = 1900;
    const auto screen = kit::Node(Object()).Fill();
    kit::Rays(screen, RaysSize, theme::White.WithAlpha(0.3f)).Add<CTweener>(tweenAssets::SwingIn());
    const auto panel = screen.Box("Panel").Size(size).At(anchor::Center);
    menuHolder = panel;
    AddStrategy(CMenuStrategyScaleBlend()).closeAnim.duration = 0.25f;
    shouldFreezeRenderer = true;
    closeMenuOnBackgroundClick = true;
    menuOpenSound.alwaysPlaySound = false;
    return panel;
}

void CPopUpOfferMenuBase::AddCloseButton(kit::Node panel) {
    const auto close = kit::CloseButton(panel).At(anchor::TopRight, {24, 24});
    OnTap(close, Bind(this, &CPopUpOfferMenuBase::OnButtonClose));
}

} // namespace tramvik
