#include "menus/shop/dispatchers/DispatcherPermanentShopItem.h"

#include "config/ConfigStatic.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "menus/shop/tiles/ShopCashButton.h"
#include "menus/shop/tiles/ShopMoneyButton.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

template <class TProduct> EProductId CDispatcherPermanentShopItemBase::ProductOfKind() const {
    for (const CProductBase* product : CConfigStatic::StoreSortiment().DispatcherToProduct(id)) {
        if (product->As<TProduct>()) {
            return product->id;
        }
    }
    return EProductId::None;
}

void CDispatcherPermanentShopItemBase::Init() {
    id = shop::NextPermanent(*facade);
}

void CDispatcherPermanentShopItemBase::SetActive(bool state) {
    CDispatcherShopItemBase::SetActive(state);
    SetMarker();
}

bool CDispatcherPermanentShopItemBase::SetVisible(bool animate, bool delay) {
    return isTurningOver ? ShouldBeVisible() : FadeToVisibility(animate, delay);
}

void CDispatcherPermanentShopItemBase::Set(bool animate) {
    SetMarker();
    if (isTurningOver) {
        return;
    }
    if (!animate || id == shop::NextPermanent(*facade)) {
        SetAppearance();
        return;
    }
    isTurningOver = true;
    SetBackground(TakeCelebration());
    Fade(false, true, false, Bind(this, [this] {
             isTurningOver = false;
             if (ShouldBeVisible()) {
                 SetAppearance();
                 Fade(true, true, false);
             }
         }));
}

bool CDispatcherPermanentShopItemBase::Sells(EDispatcher dispatcher) const {
    return dispatcher == shop::NextPermanent(*facade);
}

void CDispatcherPermanentShopItemBase::SetAppearance() {
    id = shop::NextPermanent(*facade);
    SetBackground(false);
    ShowDispatcher(id);
    ShowOffer();
}

void CDispatcherPermanentShopItemBase::SetMarker() {
    const int value = isActive && shop::HasLevelForNextPermanent(*facade) ? 1 : 0;
    availableMarker.Set(*mainMenu->MarkerManager, value, EUiMarkerType::Info, EUiMarkerTextType::ExclamationMark);
}

void CDispatcherPermanentShopItem::Construct(CPulseController& pulses) {
    pulseController = pulses;
}

void CDispatcherPermanentShopItem::SetActive(bool state) {
    CDispatcherPermanentShopItemBase::SetActive(state);
    buyButton->SetActive(state);
}

bool CDispatcherPermanentShopItem::ShouldBeVisible() const {
    return shop::NextPermanent(*facade) != EDispatcher::None;
}

RectTransform& CDispatcherPermanentShopItem::GetBuyButtonRectTransform() const {
    return buyButton->GetRectTransform();
}

void CDispatcherPermanentShopItem::ShowOffer() {
    requiredLevel = shop::UnlockLevelOf(id);
    productId = ProductOfKind<CProductInternalStore>();
    const bool isLocked = !facade->Progress->HasReached(requiredLevel);
    levelLock->SetActive(isLocked);
    levelLockText->SetText(Tr("Generic.NeedLevel", requiredLevel));
    buyButton->SetLocked(isLocked);
    buyButton->SetProduct(productId);
}

void CDispatcherPermanentShopItem::OnBuyButton() {
    if (!facade->Progress->HasReached(requiredLevel)) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NeedLevel", requiredLevel);
        pulseController->Pulse(EPulseTarget::Level);
        CAudioController::Instance().PlayClipOnFailedButtonClick();
    } else if (IsShown()) {
        // Hiring makes the tile move on to the next one.
        buyButton->Buy(Bind(this, [this, hired = id] { FlyIn(hired, *visual); }));
    }
}

bool CDispatcherPermanentShopPack::ShouldBeVisible() const {
    return shop::HasLevelForNextPermanent(*facade);
}

RectTransform& CDispatcherPermanentShopPack::GetBuyButtonRectTransform() const {
    return buyButton->GetRectTransform();
}

void CDispatcherPermanentShopPack::ShowOffer() {
    productId = ProductOfKind<CProductStore>();
    const SCurrency bonus = shop::CurrencyRewardOf(productId, *facade);
    currencyRewardIcon->SetSprite(SpriteOf(bonus.Id));
    currencyRewardText->SetText(Format("{0}", bonus.Value));
    buyButton->SetProduct(productId);
}

void CDispatcherPermanentShopPack::OnBuyButton() {
    if (IsShown()) {
        const auto celebrate = [this, hired = id] {
            boughtIt = true;
            FlyIn(hired, *visual);
        };
        buyButton->Buy(Bind(this, celebrate), &currencyRewardText->GetRectTransform());
    }
}

} // namespace tramvik
