#include "playerdata/store/PlayerDataStoreSortiment.h"

namespace tramvik {

CDataSpecialOfferPack::CDataSpecialOfferPack(const CSpecialRewardPackDto& dto)
    : Id(dto.PackId), ClaimedIndex(dto.ClaimedIndex), LastClaimTime(dto.LastClaimTime),
      LastGenerationTime(dto.LastGenerationTime),
      TimeOfInactivityBeforePackGeneration(dto.TimeOfInactivityBeforePackGeneration), SortingOrder(dto.SortingOrder) {}

CPlayerDataStoreSortiment::CPlayerDataStoreSortiment(const CPlayerDataShopSortimentDto& sortiment,
                                                     const CPlayerDataDynamicOffersDto& offers)
    : SpecialOfferPacks(MakeItems<CDataSpecialOfferPack>(sortiment.SpecialRewardPacks)) {
    if (sortiment.ScrewBox) {
        ScrewBox.State.UpdateValue(sortiment.ScrewBox->State, EPlayerDataType::All);
        ScrewBox.NextAvailableTime.UpdateValue(sortiment.ScrewBox->NextAvailableTime, EPlayerDataType::All);
    }
    if (sortiment.SpecialOffers) {
        ReplaceSeenOffers(sortiment.SpecialOffers->ClearedOffers);
        ReplaceFollowedVehicles(sortiment.SpecialOffers->FollowedVehicles);
    }
    DynamicOffers.ServerItemsCount = static_cast<int>(offers.OffersSets.size());
    ReplaceDynamicOffers(offers);
}

void CPlayerDataStoreSortiment::ReplaceFollowedVehicles(const std::vector<EVehicleId>& followedVehicles) {
    FollowedVehicles.Clear();
    for (const EVehicleId vehicle : followedVehicles) {
        FollowedVehicles.Add(vehicle);
    }
}

void CPlayerDataStoreSortiment::ReplaceDynamicOffers(const CPlayerDataDynamicOffersDto& dynamicOffers) {
    DynamicOffers.Collection.clear();
    int order = 0;
    for (const CPlayerDataDynamicOffersSetDto& record : dynamicOffers.OffersSets) {
        auto set = std::make_shared<CDataDynamicOfferSet>(record, ++order);
        if (!set->Offers.empty() && set->Validate()) {
            DynamicOffers.Collection.push_back(std::move(set));
        }
    }
}

} // namespace tramvik
