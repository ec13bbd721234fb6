/*
 * Drives two screw box tiles, one claimed for free or for an ad and one with a price. For the
 * first, events of the store, ads and currencies all end in SetAppearance, which reads the whole
 * state anew instead of tracking changes. A tap that goes through grants nothing by itself: it
 * loads the wheel with an action, and that action sends the claim to the store for the region it
 * is given. Init has to come before the first SetActive, since it gives the countdown its
 * callback.
 */
#include "menus/shop/vehicles/ShopMenuScrewBoxes.h"

#include "art/kit/Faces.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "engine/events/Follow.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/tiles/ShopLockCover.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/text/Label.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/ads/AdsManagerFacade.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CShopMenuScrewBox::Construct(CAdsManagerFacade& ads) {
    adsManager = ads;
}

void CShopMenuScrewBox::Init() {
    countdown->Init({}, {}, Bind(this, &CShopMenuScrewBox::SetAppearance));
    facade->Store->RefreshScrewBoxCooldown();
}

void CShopMenuScrewBox::SetActive(bool state) {
    CShopMenuCrateBase::SetActive(state);
    // Currencies are followed because the number of SkipItToken decides the icon and caption, and
    // the ads because running out of them greys the button.
    Follow(state, Bind(this, &CShopMenuScrewBox::SetAppearance), facade->Store->OnScrewBoxStateChanged,
           adsManager->OnAdReady, facade->Ads->OnAdsChange, facade->Currency->OnChange);
    // The base redraws only on activation, so what SetAppearance switched on is switched off here.
    // SetMarker reads isActive, which the base call above has already cleared, and so takes the
    // marker back.
    if (!state) {
        countdown->SetEnabled(false);
        btnTween->Stop();
        SetMarker();
    }
}

bool CShopMenuScrewBox::IsAvailable() const {
    return facade->Store->ScrewBoxAvailable();
}

bool CShopMenuScrewBox::AnyAdRemains() const {
    return facade->Ads->AnyAdRemains(EAdType::CrateOpening, true);
}

void CShopMenuScrewBox::SetAppearance() {
    // Comes first, since SetButton and SetMarker go by the state that this brings up to date.
    facade->Store->RefreshScrewBoxCooldown();
    SetCrateVisual(ERewardId::ScrewBox, ERegion::None);
    // Replaces the reward's name that SetCrateVisual has just put there, so it has to follow that
    // call.
    title->SetText(Tr("ShopMenu.Vehicles.ScrewBox"));
    SetButton();
    lock->SetLocked();
    SetMarker();
}

void CShopMenuScrewBox::SetButton() {
    const EScrewBoxState state = facade->Store->ScrewBoxState();
    const bool isForAd = state == EScrewBoxState::ForAd;
    const bool isResting = state == EScrewBoxState::OnCooldown;
    // Free gives Confirm, ForAd gives Special, and a resting box is grey. ForAd without an ad left
    // is grey too, but keeps its icon and caption, so the player still sees what the box would
    // take.
    const bool isGrey = isResting || (isForAd && !AnyAdRemains());
    // A single token is enough to turn "Watch" into "Skip".
    const bool asToken = facade->Currency->GetCurrencyAmount(ECurrency::SkipItToken) > 0;

    auto& face = buyButton->Get<kit::ButtonFace>();
    face.SetRole(isGrey ? kit::Role::Unavailable : isForAd ? kit::Role::Special : kit::Role::Confirm);
    if (isForAd) {
        face.SetIcon(asToken ? SpriteOf(ECurrency::SkipItToken) : IconSprite("🎬"));
        face.SetCaption(Tr(asToken ? "CAdButton.Skip" : "CAdButton.Watch"));
    } else {
        face.SetIcon(isResting ? Picture("⏱️") : Picture());
        face.SetCaption(Tr("Generic.Free"));
    }
    // The countdown sits on the caption's own node, so it runs only while the box rests and leaves
    // the caption alone in the other states.
    countdown->SetEnabled(isResting);
    if (isResting) {
        countdown->SetTargetTime(facade->Store->NextAvailableScrewBoxTime().LocalValue);
    }
    CTweenerExtensions::TweenOrStopCarefully(*btnTween, !isGrey && !ShouldBeLocked() && !IsWaitingToFadeIn());
}

void CShopMenuScrewBox::SetMarker() {
    // A 0 is passed on rather than skipped, so that a marker set earlier goes away as soon as one
    // of the conditions ends.
    const int value = isActive && !IsWaitingToFadeIn() && !ShouldBeLocked() && IsAvailable() ? 1 : 0;
    marker.Set(*mainMenu->MarkerManager, value, EUiMarkerType::Critical, EUiMarkerTextType::ExclamationMark);
}

void CShopMenuScrewBox::OnButton() {
    // Goes by the store's state at the tap and not by how the button was last painted. Whatever is
    // neither Free nor ForAd gets the tooltip.
    if (facade->Store->ScrewBoxState() == EScrewBoxState::Free) {
        ClaimFree();
    } else if (facade->Store->ScrewBoxState() == EScrewBoxState::ForAd) {
        ClaimForAd();
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.Vehicles.ScrewBox.NotReady");
        CAudioController::Instance().PlayClipOnFailedButtonClick();
    }
}

void CShopMenuScrewBox::ClaimFree() {
    // A free claim brings the spin for an ad along, so the player can go on to it from the wheel.
    // The last flag of each request matches the forAd of its action.
    std::vector<CCrateOpeningRequest> spins{{ERewardId::ScrewBox, {}, ClaimAction(false), false},
                                            {ERewardId::ScrewBox, {}, ClaimAction(true), true}};
    const ERegion region = facade->Progress->HighestUnlockedRegion();
    gameModeManager->LoadGameMode(EGameMode::CrateOpening,
                                  std::make_shared<CGameModeDataCrateOpening>(region, std::move(spins), false));
}

void CShopMenuScrewBox::ClaimForAd() {
    // A grey button can still be tapped, so this tells the player why nothing opens, before the
    // wheel is loaded.
    if (!AnyAdRemains()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Ads.Depleted");
        return;
    }
    const ERegion region = facade->Progress->HighestUnlockedRegion();
    // The price is an empty SCurrency, because the ad pays for this spin.
    gameModeManager->LoadGameMode(EGameMode::CrateOpening,
                                  std::make_shared<CGameModeDataCrateOpening>(ERewardId::ScrewBox, region, SCurrency{},
                                                                              ClaimAction(true), true, true));
}

Action<ERegion> CShopMenuScrewBox::ClaimAction(bool forAd) {
    CPlayerDataStoreManager& store = *facade->Store;
    // Whether it is for an ad is settled when the action is made, while the region comes from the
    // wheel when it runs.
    return Bind(&store, [&store, forAd](ERegion region) { store.UpdateServerScrewBox(forAd, region); });
}

void CShopMenuScrewBoxBig::SetActive(bool state) {
    CShopMenuCrateBase::SetActive(state);
    // After the base call, so that SetAppearance has given the button its price before it starts
    // to refresh.
    moneyButton->EnableRefresh(state);
}

void CShopMenuScrewBoxBig::SetAppearance() {
    const CProductInternalStore& product = shop::InternalProduct(EProductId::AdvancedScrewBox);
    SetCrateVisual(product.rewards.at(0), ERegion::None);
    moneyButton->PriceDisplay().SetPrice(product.price);
    lock->SetLocked();
}

void CShopMenuScrewBoxBig::Buy() {
    constexpr EProductId Product = EProductId::AdvancedScrewBox;
    // Nothing is spent at this point. The price travels to the wheel together with the action that
    // requests the product.
    const auto data = std::make_shared<CGameModeDataCrateOpening>(
        ERewardId::AdvancedScrewBox, facade->Progress->HighestUnlockedRegion(), shop::InternalProduct(Product).price,
        ClaimActionOf(Product), false);
    gameModeManager->LoadGameMode(EGameMode::CrateOpening, data->SetMultiSpin(Product));
}

} // namespace tramvik
