/*
 * Defines four batched factory requests with their records and answers: queueing a unit, finishing
 * it early, collecting it and buying queue slots. A request normally starts with one record and
 * may wait 3 seconds, counted from the first of its batch, while `MergeHits` folds in later
 * requests of its class. Three of them append records in order; the upgrade request sums them by
 * factory instead. A unit's guid links its records, from queueing through speed-up to collection.
 */
#pragma once

#include "protocol/ads/RemainingAdDto.h"
#include "protocol/factories/FactoryItemDto.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/hits/MultiHitRequest.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/MaterialId.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

/// One unit put into a factory's queue.
struct CFactoryMakeMaterialRecord {
    EFactoryBuildingId Factory{};
    EMaterialId MaterialToMake{};
    // Identifies the unit in later speed-up and collect records, so it must differ between units,
    // even of one material.
    std::string MaterialGuid;
    std::int64_t StartTime = 0;

    TRAMVIK_MEMBERS(Factory, MaterialToMake, MaterialGuid, StartTime)
};

/// The answer to `CHitFactoryMakeMaterialRequest`.
struct CHitFactoryMakeMaterialResponse final : CHitResponse<EHit::FactoryMakeMaterialResponse> {
    Nullable<CModifiedDataDto> ModifiedData;
    // Holds whole factories, each with its queue and its finished units, rather than single
    // changes.
    std::vector<CFactoryItemDto> ModifiedFactories;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData, ModifiedFactories)
};

/// Queues production.
struct CHitFactoryMakeMaterialRequest final
    : CMultiHitRequest<EHit::FactoryMakeMaterialRequest, CHitFactoryMakeMaterialResponse, 3, EConsistencyCheck::Off> {
    // Starts without records; `MergeHits` can still fill it.
    CHitFactoryMakeMaterialRequest() = default;
    explicit CHitFactoryMakeMaterialRequest(const CFactoryMakeMaterialRecord& record) : MakeMaterialRecords{record} {}

    void MergeHits(const CHitRequestBase& later) override {
        // `Append` copies the later list before pushing, keeps its order and drops no duplicates.
        // Another class makes its cast throw before this list changes.
        Append(&CHitFactoryMakeMaterialRequest::MakeMaterialRecords, later);
    }

    std::vector<CFactoryMakeMaterialRecord> MakeMaterialRecords;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, MakeMaterialRecords)
};

/// One unit finished early.
struct CHitFactorySpeedupRecord {
    EFactoryBuildingId Factory{};
    std::int64_t SpeedupClickTime = 0;
    // Tells the two ways of paying apart: true for an advert, false for hard currency.
    bool IsSpedUpByAd = false;
    std::string MaterialGuid;

    TRAMVIK_MEMBERS(Factory, SpeedupClickTime, IsSpedUpByAd, MaterialGuid)
};

/// The answer to `CHitFactorySpeedupRequest`.
struct CHitFactorySpeedupResponse final : CHitResponse<EHit::FactorySpeedupResponse> {
    Nullable<CModifiedDataDto> ModifiedData;
    std::vector<CRemainingAdDto> RemainingAdsComplement;
    std::vector<CFactoryItemDto> ModifiedFactories;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData, RemainingAdsComplement, ModifiedFactories)
};

/// Finishes production for hard currency or an advert.
struct CHitFactorySpeedupRequest final : CMultiHitRequest<EHit::FactorySpeedupRequest, CHitFactorySpeedupResponse, 3> {
    // Unlike queueing and collecting, this request leaves the consistency check on, so its effects
    // count as predictable by the client.
    CHitFactorySpeedupRequest() = default;
    explicit CHitFactorySpeedupRequest(const CHitFactorySpeedupRecord& record) : FactorySpeedupRecords{record} {}

    void MergeHits(const CHitRequestBase& later) override {
        // Each sped-up unit keeps its own record, because the guid, click time and advert flag
        // belong to that unit alone.
        Append(&CHitFactorySpeedupRequest::FactorySpeedupRecords, later);
    }

    std::vector<CHitFactorySpeedupRecord> FactorySpeedupRecords;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, FactorySpeedupRecords)
};

/// One finished unit collected.
struct CHitFactoryCollectRecord {
    EFactoryBuildingId Factory{};
    std::string ProcessGuid; ///< The unit's `MaterialGuid`.
    std::int64_t ClickTime = 0;

    TRAMVIK_MEMBERS(Factory, ProcessGuid, ClickTime)
};

/// The answer to `CHitFactoryCollectRequest`.
struct CHitFactoryCollectResponse final : CHitResponse<EHit::FactoryCollectResponse> {
    Nullable<CModifiedDataDto> ModifiedData;
    // Collected units are told apart from waiting ones by the `MaterialsInFinalState` list of each
    // factory.
    std::vector<CFactoryItemDto> ModifiedFactories;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData, ModifiedFactories)
};

/// Collects finished production.
struct CHitFactoryCollectRequest final
    : CMultiHitRequest<EHit::FactoryCollectRequest, CHitFactoryCollectResponse, 3, EConsistencyCheck::Off> {
    CHitFactoryCollectRequest() = default;
    explicit CHitFactoryCollectRequest(const CHitFactoryCollectRecord& record) : CollectMaterialRecords{record} {}

    void MergeHits(const CHitRequestBase& later) override {
        // Two units collected from one factory stay two records, since each has its own
        // `ProcessGuid`.
        Append(&CHitFactoryCollectRequest::CollectMaterialRecords, later);
    }

    std::vector<CHitFactoryCollectRecord> CollectMaterialRecords;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, CollectMaterialRecords)
};

/// The queue slots bought for one factory.
struct CFactoryUpgradeRecord {
    EFactoryBuildingId Factory{};
    // Counts the slots bought in this batch, not the factory's total, which is `QueueSlots` in
    // `CFactoryItemDto`.
    int NumberOfUpgrades = 0;
    std::int64_t ClickTime = 0; ///< Of the first click.

    // Leaves `ClickTime` alone, so a merged record keeps the time of its first click.
    void IncreaseUpgrades(int amount) { NumberOfUpgrades += amount; }

    TRAMVIK_MEMBERS(Factory, NumberOfUpgrades, ClickTime)
};

/// The answer to `CHitFactoryUpgradeRequest`.
struct CHitFactoryUpgradeResponse final : CHitResponse<EHit::FactoryUpgradeResponse> {
    Nullable<CModifiedDataDto> ModifiedData;
    std::vector<CFactoryItemDto> ModifiedFactories;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData, ModifiedFactories)
};

/// Buys queue slots. Merging sums the records of one factory.
struct CHitFactoryUpgradeRequest final : CMultiHitRequest<EHit::FactoryUpgradeRequest, CHitFactoryUpgradeResponse, 3> {
    CHitFactoryUpgradeRequest() = default;
    CHitFactoryUpgradeRequest(EFactoryBuildingId factory, int numberOfUpgrades, std::int64_t clickTime);

    // Does not use `Append`: that would leave several records for one factory.
    void MergeHits(const CHitRequestBase& later) override;

    // Holds at most one record per factory when filled through the constructor and `MergeHits`,
    // which looks a factory up before adding it.
    std::vector<CFactoryUpgradeRecord> FactoryUpgradeRecords;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, FactoryUpgradeRecords)
};

} // namespace tramvik
