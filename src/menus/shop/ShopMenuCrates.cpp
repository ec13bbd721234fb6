/*
 * Draws the shop's crate tiles and starts their openings. A press on a button loads the crate
 * opening mode with a claim action, and the purchase happens when that action runs, not at the
 * press. The claim first changes the local player data, then reports to analytics and the server,
 * whose answer brings the remote values and the rewards. The screw box has its own claim request
 * and a state that moves from free to video to cooldown, while the other boxes go through
 * RequestServerProduct and the purchase call they share with the rest of the shop.
 */
#include "menus/shop/ShopMenuCrates.h"

#include "art/kit/Kit.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/Product.h"
#include "crate/GameModeDataCrateOpening.h"
#include "crate/menus/PityGatchaDisplay.h"
#include "engine/localisation/Tr.h"
#include "game/assets/Looks.h"
#include "game/audio/AudioController.h"
#include "game/modes/GameMode.h"
#include "game/modes/GameModeManager.h"
#include "game/requests/ServerHits.h"
#include "game/root/BaseGame.h"
#include "game/root/BaseGameShortcut.h"
#include "game/root/MiscLocalSave.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dailyrewards/PlayerDataPityGatchaManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/rewards/PeriodicRewardHits.h"
#include "protocol/shop/PlayerDataShopSortimentDto.h"
#include "protocol/state/ModifiedDataDto.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/prices/UiPriceDisplay.h"
#include "ui/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

// A currency without a case of its own is reported as Free, so a new paid currency needs a case
// here to show up rightly in analytics.
EShopVehiclePaymentType GetPaymentType(ECurrency currency) {
    switch (currency) {
    case ECurrency::HardCurrency:
        return EShopVehiclePaymentType::HardCurrency;
    case ECurrency::SoftKey:
        return EShopVehiclePaymentType::SoftKey;
    case ECurrency::HardKey:
        return EShopVehiclePaymentType::HardKey;
    default:
        return EShopVehiclePaymentType::Free;
    }
}

} // namespace

// The look comes from the product's first reward, and at(0) throws if the product has none. With a
// region, its name is the description. Without one, the text key is built from the crate's enum
// name, for instance "ShopMenu.Vehicles.ScrewBox.Description" for the screw box.
void CShopMenuCrateBase::SetCrateVisual(EProductId product, ERegion region) {
    const ERewardId crate = InternalProduct(product).rewards.at(0);
    visual->SetSprite(SpriteOf(crate));
    title->SetText(NameOf(crate));
    description->SetText(region != ERegion::None ? NameOf(region)
                                                 : Tr(Format("ShopMenu.Vehicles.{0}.Description", EnumName(crate))));
}

// Only the product is fixed here. The region arrives when the action is called, as the player may
// choose it after pressing the button.
Action<ERegion> CShopMenuCrateBase::ClaimActionOf(EProductId product) {
    return Bind(this, [this, product](ERegion region) { RequestServerProduct(product, region); });
}

// Spends the price and adjusts the counters locally before the request goes out, so the rest of
// the game sees the new balance without waiting for the server.
void CShopMenuCrateBase::RequestServerProduct(EProductId productId, ERegion region) {
    const CProductInternalStore& product = InternalProduct(productId);
    const ECurrency currency = product.price.Id;
    facade->Currency->SpendCurrency(product.price);
    // Only boxes paid with keys count here. The local count goes up by one at once, and the answer
    // handled in SendPurchase later supplies the server's count.
    if (currency == ECurrency::SoftKey || currency == ECurrency::HardKey) {
        facade->Progress->SetAllCratesOpenedByKeyCount(facade->Progress->AllCratesOpenedByKeyCount() + 1,
                                                       EPlayerDataType::Local);
    }
    // Restarts the notification clock for soft keys alone, as a box bought with hard keys leaves
    // it untouched.
    if (currency == ECurrency::SoftKey) {
        CBaseGame::Instance().MiscLocalSave[ELocalSave::LastBoxNotificationTime].Value = CBaseGameShortcut::EpochTime();
    }
    CAnalytics::BuyShopVehiclesCrate(product.rewards.at(0), GetPaymentType(currency), region, product.price.Value);
    SendPurchase(productId, region);
}

void CShopMenuScrewBox::SetAppearance() {
    // Must come before the state is read, or the button could be drawn for a cooldown that has
    // already run out.
    facade->Store->RefreshScrewBoxCooldown();
    SetCrateVisual(EProductId::ScrewBox, ERegion::None);
    auto& face = buyButton->Get<kit::ButtonFace>();
    const EScrewBoxState state = facade->Store->ScrewBoxState();
    // With a video due, the role depends on whether any crate opening ad remains, while icon and
    // caption depend on whether the player owns a skip token. The two are independent of each
    // other.
    if (state == EScrewBoxState::ForAd) {
        const bool hasToken = facade->Currency->GetCurrencyAmount(ECurrency::SkipItToken) > 0;
        face.SetRole(facade->Ads->AnyAdRemains(EAdType::CrateOpening, true) ? kit::Role::Special
                                                                            : kit::Role::Unavailable);
        face.SetIcon(hasToken ? SpriteOf(ECurrency::SkipItToken) : IconSprite("🎬"));
        face.SetCaption(Tr(hasToken ? "CAdButton.Skip" : "CAdButton.Watch"));
    } else {
        const bool isFree = state == EScrewBoxState::Free;
        face.SetRole(isFree ? kit::Role::Confirm : kit::Role::Unavailable);
        // Clears the picture that an earlier refresh may have left from the video state, as the
        // same button serves all states.
        face.SetIcon({});
        // During the cooldown the caption is the time left. It is computed once per refresh and
        // doesn't count down by itself.
        face.SetCaption(isFree ? Tr("Generic.Free") : TimeUntil(facade->Store->NextAvailableScrewBoxTime().LocalValue));
    }
    SetMarker(!ShouldBeLocked() && facade->Store->ScrewBoxAvailable(), EUiMarkerType::Critical);
}

// Reads the state anew instead of trusting the last drawn button, since the state can change
// between a refresh and the press.
void CShopMenuScrewBox::OnButton() {
    const ERegion region = facade->Progress->HighestUnlockedRegion();
    const EScrewBoxState state = facade->Store->ScrewBoxState();
    if (state == EScrewBoxState::Free) {
        // Queues two openings, so the player can go on from the free box to the one for a video
        // without returning to the shop. Each has its own claim, because the free one leads to the
        // video state and the second to the cooldown.
        std::vector<CCrateOpeningRequest> crates{{ERewardId::ScrewBox, {}, Claim(false), false},
                                                 {ERewardId::ScrewBox, {}, Claim(true), true}};
        gameModeManager->LoadGameMode(EGameMode::CrateOpening,
                                      std::make_shared<CGameModeDataCrateOpening>(region, std::move(crates), false));
    } else if (state != EScrewBoxState::ForAd) {
        CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.Vehicles.ScrewBox.NotReady");
        // A box at rest answers with a tooltip and the failure sound, and loads no mode.
        CAudioController::Instance().PlayClipOnFailedButtonClick();
    } else if (facade->Ads->AnyAdRemains(EAdType::CrateOpening, true)) {
        // The free box has been used by now, so a single opening with an empty price and the video
        // claim is enough.
        gameModeManager->LoadGameMode(
            EGameMode::CrateOpening, std::make_shared<CGameModeDataCrateOpening>(ERewardId::ScrewBox, region,
                                                                                 SCurrency{}, Claim(true), true, true));
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("Ads.Depleted");
    }
}

// Updates the box before reporting to analytics. The price is reported as 0 in both cases, and the
// payment type tells a video from a free box.
Action<ERegion> CShopMenuScrewBox::Claim(bool forAd) {
    return Bind(this, [this, forAd](ERegion region) {
        UpdateServerScrewBox(forAd);
        CAnalytics::BuyShopVehiclesCrate(ERewardId::ScrewBox,
                                         forAd ? EShopVehiclePaymentType::RewardedVideo : EShopVehiclePaymentType::Free,
                                         region, 0);
    });
}

void CShopMenuScrewBox::UpdateServerScrewBox(bool adSeen) {
    // Only the video claim starts the wait. If it runs at second 5000 with a delay of 600, the box
    // is next available at 5600 by local reckoning. The free claim leaves the time alone, as the
    // video box may follow at once.
    if (adSeen) {
        facade->Store->NextAvailableScrewBoxTime().LocalValue =
            CBaseGameShortcut::EpochTime() + CConfigStaticRewards::DelayBetweenScrewBoxesInSecs;
    }
    // Sets the state the server is expected to confirm: free leads to ForAd, video to OnCooldown.
    // This lets the next refresh show the right button before the answer is in.
    facade->Store->UpdateScrewBoxState(adSeen ? EScrewBoxState::OnCooldown : EScrewBoxState::ForAd,
                                       EPlayerDataType::Local);

    // The server's time replaces both the local and the remote value, which corrects any drift in
    // the estimate made above.
    const auto onResponse = [this](CClaimScrewBoxResponse& response) {
        facade->Store->NextAvailableScrewBoxTime().UpdateValue(response.ScrewBoxData->NextAvailableTime,
                                                               EPlayerDataType::All);
        facade->Store->UpdateScrewBoxState(response.ScrewBoxData->State, EPlayerDataType::Remote);
        // Challenge changes are optional in the answer, so they are applied only when present.
        if (response.ModifiedTasksComplement) {
            facade->Challenges->Update(response.ModifiedTasksComplement->ActiveChallenges, EPlayerDataType::Remote);
        }
        facade->QueuedRewards->HandlePurchase(response, true);
    };
    // The request doesn't say whether a video was seen. It is the same for both claims, and the
    // answer tells which state the box is now in.
    CServerHitsExtensions::SendHit(CClaimScrewBoxRequest(EProductId::ScrewBox), Bind(this, onResponse));
}

void CShopMenuScrewBoxBig::SetAppearance() {
    SetCrateVisual(EProductId::AdvancedScrewBox, ERegion::None);
    buyButton->Get<CPriceButton>().PriceDisplay().SetPrice(InternalProduct(EProductId::AdvancedScrewBox).price);
}

// Takes no money here. The price travels with the data, and it is spent by the claim action in
// RequestServerProduct.
void CShopMenuScrewBoxBig::Buy() {
    constexpr EProductId Product = EProductId::AdvancedScrewBox;
    const auto data = std::make_shared<CGameModeDataCrateOpening>(
        ERewardId::AdvancedScrewBox, facade->Progress->HighestUnlockedRegion(), InternalProduct(Product).price,
        ClaimActionOf(Product), false);
    gameModeManager->LoadGameMode(EGameMode::CrateOpening, data->SetMultiSpin(Product));
}

bool CShopMenuVehicleBox::ShouldBeVisible() const {
    return facade->Progress->HasReached(box.showLevel);
}

// The check for None comes first, because a box without a key product has no price to look up.
bool CShopMenuVehicleBox::HasEnoughKeys() const {
    return box.productIdKeys != EProductId::None &&
           facade->Currency->HaveCurrency(InternalProduct(box.productIdKeys).price);
}

void CShopMenuVehicleBox::SetAppearance() {
    const ERewardId crate = InternalProduct(box.productIdHard).rewards.at(0);
    // A special item box and crates whose region varies get no region, so SetCrateVisual falls
    // back to their own description.
    const bool hasRegion =
        crate != ERewardId::SpecialItemBox && !CConfigStaticRewards::IsRewardWithVariableRegion(crate);
    SetCrateVisual(box.productIdHard, hasRegion ? facade->Progress->HighestUnlockedRegion() : ERegion::None);
    // The crate must be set before IsKnown is asked, as the answer decides whether the display is
    // shown for this very crate.
    pityGatchaDisplay->Set(crate);
    pityGatchaDisplay->Object().SetActive(pityGatchaDisplay->IsKnown());

    const bool withKeys = HasEnoughKeys();
    buyButton->Get<kit::ButtonFace>().SetRole(withKeys ? kit::Role::Confirm : kit::Role::Spend);
    buyButton->Get<CPriceButton>().PriceDisplay().SetPrice(
        InternalProduct(withKeys ? box.productIdKeys : box.productIdHard).price);
    // Runs after SetCrateVisual and replaces the description it wrote. If a box costs 10 keys and
    // the player has 4, the button shows the hard price and this text names the 10 keys.
    if (!withKeys && box.productIdKeys != EProductId::None) {
        description->SetText(
            Tr("ShopMenu.Vehicles.VehicleBox.AlternativePrice", InternalProduct(box.productIdKeys).price.Value));
    }
    // Enough keys alone aren't enough for a marker: the tile must be unlocked and the tutorial
    // must have reached TrainClaimed, so new players aren't drawn here early.
    SetMarker(withKeys && !ShouldBeLocked() && facade->Progress->TutorialState() >= ETutorialState::TrainClaimed,
              EUiMarkerType::Info);
}

void CShopMenuVehicleBox::Buy() {
    // Listeners are told first, before the product is chosen and the mode is loaded.
    OnBuy.Invoke();
    // Uses the same test as SetAppearance, so keys go first whenever they cover the price.
    const CProductInternalStore& product = InternalProduct(HasEnoughKeys() ? box.productIdKeys : box.productIdHard);
    const ERewardId crate = product.rewards.at(0);
    const ERegion highest = facade->Progress->HighestUnlockedRegion();
    // While the opening tutorial for the second region can still start, the wheel begins in
    // Region1 even if a higher region is unlocked.
    const ERegion region = facade->Progress->CanStartRegion2OpeningTutorial() ? ERegion::Region1 : highest;
    const auto data =
        std::make_shared<CGameModeDataCrateOpening>(crate, region, product.price, ClaimActionOf(product.id), false);
    data->SetMultiSpin(product.id);
    // When keys pay for this opening, the wheel also gets the hard currency product with its own
    // price and claim, so a further box can be bought once the keys run out. That offer uses the
    // highest region, not the one picked for the tutorial.
    if (product.id == box.productIdKeys) {
        data->SetHardCurrencyRequest(
            {{crate, InternalProduct(box.productIdHard).price, ClaimActionOf(box.productIdHard)},
             box.productIdHard,
             highest});
    }
    gameModeManager->LoadGameMode(EGameMode::CrateOpening, data);
}

} // namespace tramvik
