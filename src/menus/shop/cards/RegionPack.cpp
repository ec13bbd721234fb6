/*
 * Shows whichever region pack the store offers at the moment. The store gives an index and a guid;
 * the index picks the region and its colors, the guid finds the offer with the crate and
 * currencies. Both are asked for again on each Set, so the same card can move on to the next pack
 * after a purchase. A negative index means that there is no pack.
 */
#include "menus/shop/cards/RegionPack.h"

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/assets/Resources.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/SpecialOfferOverlay.h"
#include "menus/shop/rewards/CratePreview.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/shop/rewards/OfferGoods.h"
#include "menus/shop/rewards/OfferRewardVisuals.h"
#include "menus/shop/tiles/MultiplierStickers.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

namespace {

ERegion RegionOfPack(int index) {
    // Indices start at 0, so 0 is Region1 and 2 is the region two values after it. This needs the
    // region values to follow each other without gaps.
    return static_cast<ERegion>(ToUnderlying(ERegion::Region1) + index);
}

} // namespace

bool CShopMenuRegionPack::IsOffered(const ISpecialOffersShop& shop) {
    std::string unused;
    // The store also writes the guid of the pack, which does not matter for this question.
    return shop.StoreManager().GetRegionPackIndex(unused) >= 0;
}

void CShopMenuRegionPack::Construct(CGameModeManager& gameModes) {
    gameModeManager = gameModes;
}

void CShopMenuRegionPack::Init(ISpecialOffersShop& shop) {
    // Called for the guid it writes, not for the index, so that the card has its offer before the
    // base class is set up.
    shop.StoreManager().GetRegionPackIndex(guid);
    CShopMenuSpecialOfferForMoneyItem::Init(shop);
}

void CShopMenuRegionPack::SetActive(bool state) {
    CShopMenuSpecialOfferForMoneyItem::SetActive(state);
    // The pack may have changed while the card was inactive, so it is filled anew each time it
    // becomes active.
    if (state) {
        Set(false);
    }
}

bool CShopMenuRegionPack::ShouldBeVisible() const {
    return IsOffered(*parentMenu);
}

void CShopMenuRegionPack::Set(bool animate) {
    // This refreshes guid as well, and the overlay, the base class and the offer lookup below all
    // depend on the new value.
    const int index = StoreManager().GetRegionPackIndex(guid);
    // Without a pack the card keeps its last look, and the base class is not updated either.
    if (index < 0) {
        return;
    }
    overlay->Init(guid);
    CShopMenuSpecialOfferForMoneyItem::Set(animate);
    const auto offer = StoreManager().GetDynamicOffer(guid);
    ShowRegion(RegionOfPack(index));
    ShowRewards(*offer);
    valueSticker->Set(offer->FrontendBonusValue);
}

void CShopMenuRegionPack::ShowRegion(ERegion region) {
    const CConfigRegion& look = CResources::Instance().Regions[region];
    face->SetColors(look.packColor2, look.packColor1);
    // The same in every language.
    face->SetTitle(Format("REGION {0}", ToUnderlying(region)));
    regionImage->SetSprite(look.NameTagBackground());
}

void CShopMenuRegionPack::ShowRewards(const CDataDynamicOffer& offer) {
    // Emptied first, or an offer without an accepted crate would leave the crate of the previous
    // pack on show.
    crateVisual->Set(ERewardId::None, ERegion::None, 0);
    for (const auto& [crate, count] : shop::CountCrates(offer)) {
        if (shop::ExpectCrate(crate)) {
            // There is one place for crates, so a later accepted kind replaces an earlier one. A
            // single crate is passed as 0 and three as 3.
            crateVisual->Set(crate, offer.OverrideRegion, count > 1 ? count : 0);
        }
    }
    eyeButton->SetActive(true);
    const std::vector<SCurrency> currencies = StoreManager().CurrenciesOf(offer);
    shop::CheckRoom(offer, currencies.size(), currencyVisuals.size());
    // Each place is set, also the spare ones: with one currency and two places, the second is
    // hidden and gets an empty currency.
    for (size_t i = 0; i < currencyVisuals.size(); ++i) {
        currencyVisuals[i]->SetVisible(i < currencies.size());
        currencyVisuals[i]->Set(i < currencies.size() ? currencies[i] : SCurrency());
    }
}

void CShopMenuRegionPack::ExpectRewards() {
    facade->QueuedRewards->SetLastSource(CParticleSourcePositions(&GetRectTransform()));
}

SOfferGoods CShopMenuRegionPack::Goods() const {
    // Lists the currencies only; the crate has its own visual, which is animated when the response
    // arrives.
    return shop::GoodsAt(currencyVisuals);
}

void CShopMenuRegionPack::ValidatePurchaseResponseCallback(CValidatePurchaseResponse& response) {
    StayForCrate();
    // The preview button goes away before the claim animation starts, and the next successful Set
    // brings it back.
    eyeButton->SetActive(false);
    crateVisual->AnimateClaim(ClaimPause);
    CShopMenuSpecialOfferForMoneyItem::ValidatePurchaseResponseCallback(response);
}

void CShopMenuRegionPack::OnEye() {
    std::string unused;
    // The region comes from the index at the time of the tap, while the crate is the one on show.
    shop::PreviewCrate(*gameModeManager, EPreviewSource::SpecialOffersShop, crateVisual->RewardId(),
                       RegionOfPack(StoreManager().GetRegionPackIndex(unused)));
}

} // namespace tramvik
