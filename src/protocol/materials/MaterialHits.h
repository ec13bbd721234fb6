/*
 * Carries the warehouse upgrade and the ways to gain or throw away material. Upgrades and special
 * items are single requests, while destroying and buying are multi-hit requests that hold a list
 * of records and grow through `MergeHits`. The two merge differently: destroying hands its list to
 * the shared `Append`, but buying adds the amount onto a record that matches. Both of these
 * answers list the affected materials as `CMaterialItemDto` entries beside the general modified
 * data.
 */
#pragma once

#include "protocol/ads/RemainingAdDto.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/hits/MultiHitRequest.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/materials/MaterialItemDto.h"

#include <vector>

namespace tramvik {

/// The answer to `CHitWarehouseUpgradeRequest`.
struct CHitWarehouseUpgradeResponse final : CHitResponse<EHit::WarehouseUpgradeResponse> {
    // Despite the name this is the general `CModifiedDataDto`, not a plain list of currencies.
    Nullable<CModifiedDataDto> Currencies;
    int NewLevel = 0;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Currencies, NewLevel)
};

/// Raises the warehouse's level.
struct CHitWarehouseUpgradeRequest final : CHitRequest<EHit::WarehouseUpgradeRequest, CHitWarehouseUpgradeResponse> {
    CHitWarehouseUpgradeRequest() = default;
    explicit CHitWarehouseUpgradeRequest(int upgradeCounts) : UpgradeCounts(upgradeCounts) {}

    // Stays 0 in a request built by default, so it has to be set before the request means
    // anything.
    int UpgradeCounts = 0;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, UpgradeCounts)
};

/// One lot of material thrown away.
struct CDestroyMaterialRecord {
    EMaterialId Material{};
    int Amount = 0;

    TRAMVIK_MEMBERS(Material, Amount)
};

/// The answer to `CHitDestroyMaterialRequest`.
struct CHitDestroyMaterialResponse final : CHitResponse<EHit::DestroyMaterialResponse> {
    std::vector<CMaterialItemDto> ModifiedMaterials;
    Nullable<CModifiedDataDto> ModifiedDataDto;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedMaterials, ModifiedDataDto)
};

/// Throws material away.
struct CHitDestroyMaterialRequest final
    : CMultiHitRequest<EHit::DestroyMaterialRequest, CHitDestroyMaterialResponse, 4> {
    CHitDestroyMaterialRequest() = default;
    explicit CHitDestroyMaterialRequest(const CDestroyMaterialRecord& record) : Records{record} {}

    // Does no search by material of its own, unlike `CHitBuyMaterialRequest`; the joining is left
    // to `Append`.
    void MergeHits(const CHitRequestBase& later) override { Append(&CHitDestroyMaterialRequest::Records, later); }

    std::vector<CDestroyMaterialRecord> Records;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, Records)
};

/// One lot of material bought.
struct CHitBuyMaterialRecord {
    // The constructor of `CHitBuyMaterialRequest` fills this record by position, so these four
    // fields have to keep their order.
    EMaterialId Material{};
    // Can cover several purchases, since merging adds later amounts here.
    int BuyAmount = 0;
    // Forms the merge key together with `Material`, so lots of one material bought for an advert
    // and for hard currency stay in separate records.
    EAdType AdType{}; ///< `None` when paid with hard currency.
    bool IsDirectPurchase = false;

    TRAMVIK_MEMBERS(Material, BuyAmount, AdType, IsDirectPurchase)
};

/// The answer to `CHitBuyMaterialRequest`.
struct CHitBuyMaterialResponse final : CHitResponse<EHit::BuyMaterialResponse> {
    Nullable<CModifiedDataDto> Currencies;
    std::vector<CMaterialItemDto> ModifiedMaterials;
    std::vector<CRemainingAdDto> RemainingAdsComplement;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Currencies, ModifiedMaterials, RemainingAdsComplement)
};

/// Buys material. Merging sums the records of one material and advert.
struct CHitBuyMaterialRequest final : CMultiHitRequest<EHit::BuyMaterialRequest, CHitBuyMaterialResponse, 2> {
    CHitBuyMaterialRequest() = default;
    // `buyCount` ends up as the `BuyAmount` of the first record.
    CHitBuyMaterialRequest(EMaterialId material, int buyCount, EAdType adType, bool isDirectPurchase);

    // Expects another `CHitBuyMaterialRequest` and throws `std::bad_cast` for any other type.
    void MergeHits(const CHitRequestBase& later) override;

    std::vector<CHitBuyMaterialRecord> Records;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, Records)
};

/// The answer to `CHitBuySpecialItemForAdRequest`.
struct CHitBuySpecialItemForAdResponse final : CHitResponse<EHit::BuySpecialItemForAdResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Takes a special item for an advert.
struct CHitBuySpecialItemForAdRequest final
    : CHitRequest<EHit::BuySpecialItemForAdRequest, CHitBuySpecialItemForAdResponse> {
    CHitBuySpecialItemForAdRequest() = default;
    // Takes no amount, and as a plain `CHitRequest` it has no record list to merge into.
    CHitBuySpecialItemForAdRequest(EMaterialId materialId, EAdType adType) : MaterialId(materialId), AdType(adType) {}

    EMaterialId MaterialId{};
    EAdType AdType{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, MaterialId, AdType)
};

} // namespace tramvik
