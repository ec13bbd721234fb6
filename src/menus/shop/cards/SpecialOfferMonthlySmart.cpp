/*
 * Sells one offer of crates and currencies for money. Init looks the offer up by type and keeps
 * its guid, and from then on the card asks about that guid. Set spreads the crates and currencies
 * over a fixed number of places and hides the spare ones. Once the purchase is confirmed, the
 * crates play their claim animation before the base class finishes the work.
 */
#include "menus/shop/cards/SpecialOfferMonthlySmart.h"

#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/rewards/CratePreview.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/shop/rewards/OfferGoods.h"
#include "menus/shop/rewards/OfferRewardVisuals.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

bool CSpecialOfferMonthlySmart::IsOffered(const ISpecialOffersShop& shop) {
    // The store also writes the guid it found, which is needed in Init but not here.
    std::string unused;
    return shop.StoreManager().IsSpecialOfferAvailable(EDynamicOfferType::SmartGuy,
                                                       EDynamicOfferPlacement::SpecialOffer, unused);
}

void CSpecialOfferMonthlySmart::Construct(CGameModeManager& gameModes) {
    gameModeManager = gameModes;
}

void CSpecialOfferMonthlySmart::Init(ISpecialOffersShop& shop) {
    // The same question as in IsOffered, this time for the guid. The answer itself is not used,
    // since ShouldBeVisible asks again. It has to come before the base Init, so that guid is
    // already filled there.
    shop.StoreManager().IsSpecialOfferAvailable(EDynamicOfferType::SmartGuy, EDynamicOfferPlacement::SpecialOffer,
                                                guid);
    CShopMenuSpecialOfferForMoneyItem::Init(shop);
}

bool CSpecialOfferMonthlySmart::ShouldBeVisible() const {
    // Asks about the guid kept by Init and not about the type, so another offer of the same type
    // does not count.
    return StoreManager().IsSpecialOfferAvailable(guid, EDynamicOfferPlacement::SpecialOffer);
}

void CSpecialOfferMonthlySmart::Set(bool animate) {
    CShopMenuSpecialOfferForMoneyItem::Set(animate);
    if (const auto offer = StoreManager().GetDynamicOffer(guid)) {
        face->Set(*offer);
        ShowCrates(*offer);
        ShowCurrencies(*offer);
    }
}

void CSpecialOfferMonthlySmart::ShowCrates(const CDataDynamicOffer& offer) {
    // Crates of one kind share a place only when they follow each other.
    std::vector<std::pair<ERewardId, int>> runs;
    for (const ERewardId crate : offer.Rewards) {
        // Skipped before runs are compared, so a rejected crate between two equal ones does not
        // split them.
        if (!shop::ExpectCrate(crate)) {
            continue;
        }
        // The rewards A, A, B, A become the runs A 2, B 1 and A 1, and so take three places.
        if (runs.empty() || runs.back().first != crate) {
            runs.emplace_back(crate, 0);
        }
        ++runs.back().second;
    }
    shop::CheckRoom(offer, runs.size(), crates.size());
    for (size_t i = 0; i < crates.size(); ++i) {
        // Places beyond the last run get no crate and a count of 0, which hides both the visual
        // and its preview button below.
        const auto& [crate, count] = i < runs.size() ? runs[i] : std::pair(ERewardId::None, 0);
        crates[i].visual->Set(crate, ERegion::None, count);
        crates[i].visual->Object().SetActive(crate != ERewardId::None);
        crates[i].eyeButton->SetActive(crate != ERewardId::None);
    }
}

void CSpecialOfferMonthlySmart::ShowCurrencies(const CDataDynamicOffer& offer) {
    shop::CheckRoom(offer, offer.Currencies.size(), currencyVisuals.size());
    for (size_t i = 0; i < currencyVisuals.size(); ++i) {
        // A spare place gets an empty currency, so nothing from an earlier offer is left in it
        // when GoodsAt reads the places.
        const SCurrency shown = i < offer.Currencies.size() ? offer.Currencies[i] : SCurrency();
        currencyVisuals[i]->SetVisible(i < offer.Currencies.size());
        currencyVisuals[i]->Set(shown.Id, shown.Value, EImageSize::S_or_M, false);
    }
}

void CSpecialOfferMonthlySmart::ExpectRewards() {
    // Rewards queued next have the rectangle of this card as their source position.
    facade->QueuedRewards->SetLastSource(CParticleSourcePositions(&GetRectTransform()));
}

SOfferGoods CSpecialOfferMonthlySmart::Goods() const {
    return shop::GoodsAt(currencyVisuals);
}

void CSpecialOfferMonthlySmart::ValidatePurchaseResponseCallback(CValidatePurchaseResponse& response) {
    CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::SoftCurrency);
    StayForCrate();
    // Goes over all places, also the empty ones, and removes each preview button before its crate
    // is animated.
    for (const SCratePlace& crate : crates) {
        crate.eyeButton->SetActive(false);
        crate.visual->AnimateClaim(ClaimPause);
    }
    CShopMenuSpecialOfferForMoneyItem::ValidatePurchaseResponseCallback(response);
}

// The argument is the index of a place. An index outside the list, negative ones included, makes
// at throw.
void CSpecialOfferMonthlySmart::OnEye(int crate) {
    shop::PreviewCrate(*gameModeManager, EPreviewSource::SpecialOffersShop,
                       crates.at(static_cast<size_t>(crate)).visual->RewardId(),
                       facade->Progress->HighestUnlockedRegion());
}

} // namespace tramvik
