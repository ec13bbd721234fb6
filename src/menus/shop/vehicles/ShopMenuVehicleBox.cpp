/*
 * Offers a vehicle box for keys or for the price of productIdHard, depending on what the player
 * holds. SetAppearance draws what belongs to the crate and then calls OnCurrencyChange, which
 * redraws just the price, so a currency event need not repaint the tile. Buy makes the same choice
 * again at the tap and loads the wheel with the action that claims the product. A productIdKeys of
 * None turns off everything about keys.
 */
#include "menus/shop/vehicles/ShopMenuVehicleBox.h"

#include "art/kit/Faces.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/assets/Looks.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/root/MiscLocalSave.h"
#include "crate/menus/PityGatchaDisplay.h"
#include "engine/events/Follow.h"
#include "engine/localisation/Tr.h"
#include "menus/shop/tiles/ShopLockCover.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "protocol/ids/TutorialState.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CShopMenuVehicleBox::SetActive(bool state) {
    // Below its level the tile counts as inactive even when its segment is in view, so it neither
    // draws itself nor follows the currencies. The object's own visibility goes by the level
    // alone.
    const bool isShown = state && IsVisible();
    Object().SetActive(IsVisible());
    CShopMenuCrateBase::SetActive(isShown);
    Follow(isShown, Bind(this, &CShopMenuVehicleBox::OnCurrencyChange), facade->Currency->OnChange);
    pityGatchaDisplay->SetActive(isShown);
    SetKeysMarker();
}

void CShopMenuVehicleBox::AnimateFadeIn(int index) {
    if (IsVisible()) {
        CShopMenuCrateBase::AnimateFadeIn(index);
    }
}

bool CShopMenuVehicleBox::IsVisible() const {
    return facade->Progress->HasReached(box.showLevel);
}

bool CShopMenuVehicleBox::HasEnoughKeys() const {
    // The test for None keeps InternalProduct from being asked for a product that the box does not
    // have.
    return box.productIdKeys != EProductId::None &&
           facade->Currency->HaveCurrency(shop::InternalProduct(box.productIdKeys).price);
}

bool CShopMenuVehicleBox::TakesOnlyKeys() const {
    // Says nothing of how many keys there are; callers combine it with HasEnoughKeys. The states
    // are compared by their order, so a new one has to stand on the right side of TrainClaimed.
    return box.productIdKeys != EProductId::None && facade->Progress->TutorialState() < ETutorialState::TrainClaimed;
}

void CShopMenuVehicleBox::SetAppearance() {
    const ERewardId crate = shop::InternalProduct(box.productIdHard).rewards.at(0);
    // A SpecialItemBox, or a crate whose region can vary, is drawn without a region.
    const bool hasRegion =
        crate != ERewardId::SpecialItemBox && !CConfigStaticRewards::IsRewardWithVariableRegion(crate);
    SetCrateVisual(crate, hasRegion ? facade->Progress->HighestUnlockedRegion() : ERegion::None);

    pityGatchaDisplay->Set(crate);
    // Exactly one of the pity display and the description is shown. IsKnown answers for the crate
    // that Set was just given, so it is asked afterwards.
    pityGatchaDisplay->Object().SetActive(pityGatchaDisplay->IsKnown());
    description->Object().SetActive(!pityGatchaDisplay->IsKnown());
    description->SetText(Tr(Format("ShopMenu.Vehicles.{0}.Description", crate)));
    OnCurrencyChange();
    lock->SetLocked();
}

void CShopMenuVehicleBox::OnCurrencyChange() {
    const bool hasKeys = HasEnoughKeys();
    // Say the box costs 5 keys. With 5 the button is Confirm and shows the keys. With 3 it is
    // Spend, shows the price of productIdHard and names the 5 keys as the alternative. With 3
    // before TrainClaimed it is Unavailable, still shows the keys and names no alternative.
    const bool forKeys = hasKeys || TakesOnlyKeys();
    buyButton->Get<kit::ButtonFace>().SetRole(hasKeys   ? kit::Role::Confirm
                                              : forKeys ? kit::Role::Unavailable
                                                        : kit::Role::Spend);
    price->SetPrice(shop::InternalProduct(forKeys ? box.productIdKeys : box.productIdHard).price);

    const bool lacksKeys = !forKeys && box.productIdKeys != EProductId::None;
    alternativePrice->SetActive(lacksKeys);
    if (lacksKeys) {
        const SCurrency keys = shop::InternalProduct(box.productIdKeys).price;
        alternativePriceIcon->SetSprite(SpriteOf(keys.Id));
        alternativePriceText->SetText(Tr("ShopMenu.Vehicles.VehicleBox.AlternativePrice", keys.Value));
    }
    SetKeysMarker();
}

void CShopMenuVehicleBox::SetKeysMarker() {
    const bool isPastTutorial = facade->Progress->TutorialState() >= ETutorialState::TrainClaimed;
    const int value = isActive && !IsWaitingToFadeIn() && isPastTutorial && HasEnoughKeys() ? 1 : 0;
    keysMarker.Set(*mainMenu->MarkerManager, value, EUiMarkerType::Info, EUiMarkerTextType::ExclamationMark);
}

void CShopMenuVehicleBox::Buy() {
    // The same case in which the button is painted Unavailable. It returns before OnBuy, so
    // listeners hear only of taps that go on to the wheel.
    if (TakesOnlyKeys() && !HasEnoughKeys()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NotEnoughKeys");
        return;
    }
    OnBuy.Invoke();
    const CProductInternalStore& product =
        shop::InternalProduct(HasEnoughKeys() ? box.productIdKeys : box.productIdHard);
    // The time is noted when the wheel runs the claim, so a tap alone does not move it, and only
    // for a price in SoftKey.
    const auto claim = [isForSilverKeys = product.price.Id == ECurrency::SoftKey,
                        request = ClaimActionOf(product.id)](ERegion spunFor) {
        if (isForSilverKeys) {
            CBaseGame::Instance().MiscLocalSave[ELocalSave::LastBoxNotificationTime].Value =
                CBaseGameShortcut::EpochTime();
        }
        request(spunFor);
    };

    const ERewardId crate = product.rewards.at(0);
    const ERegion highest = facade->Progress->HighestUnlockedRegion();
    // While that tutorial can start, the box is opened for Region1 however far the player has got.
    // The request below is still given the highest region.
    const ERegion region = facade->Progress->CanStartRegion2OpeningTutorial() ? ERegion::Region1 : highest;
    const auto data = std::make_shared<CGameModeDataCrateOpening>(crate, region, product.price,
                                                                  Action<ERegion>(Bind(this, claim)), false);
    data->SetMultiSpin(product.id);
    // An opening for keys also carries the offer of productIdHard, so the wheel has a second way
    // to be paid. That offer uses the bare action, without the note of the time. A box already
    // bought through productIdHard needs no such extra.
    if (product.id == box.productIdKeys) {
        data->SetHardCurrencyRequest(
            {{crate, shop::InternalProduct(box.productIdHard).price, ClaimActionOf(box.productIdHard)},
             box.productIdHard,
             highest});
    }
    gameModeManager->LoadGameMode(EGameMode::CrateOpening, data);
}

} // namespace tramvik
