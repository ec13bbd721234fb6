/*
 * Carries dispatch actions in batches. A request starts with one record and takes in those of
 * later requests of its class through MergeHits, so several quick actions can travel as one
 * message. The time of an action is kept in its record, not in the request, so merging does not
 * lose it. The answer then covers the batch, not a single action.
 */
#pragma once

#include "protocol/contracts/DispatcherItemDto.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/hits/MultiHitRequest.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/ids/WorldBuildingId.h"
#include "protocol/vehicles/VehiclesDto.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

/// One vehicle sent to fetch material.
struct CGoForMaterialRecord {
    // The braces set 0, whether or not EVehicleId has a name for it.
    EVehicleId VehicleId{};
    EWorldBuildingId TargetBuilding{};
    EDispatcher Dispatcher{};
    // Two records merged into one request may differ here, so do not take one record's time for
    // the whole batch.
    std::int64_t SendTime = 0;

    TRAMVIK_MEMBERS(VehicleId, TargetBuilding, Dispatcher, SendTime)
};

/// The answer to `CHitGoForMaterialRequest`.
struct CHitGoForMaterialResponse final : CHitResponse<EHit::GoForMaterialResponse> {
    // One change set for the request, however many records it held; test for null before use.
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Sends vehicles to fetch material.
struct CHitGoForMaterialRequest final : CMultiHitRequest<EHit::GoForMaterialRequest, CHitGoForMaterialResponse, 3> {
    // Starts with no records, for the registry to create and FillHitFromJson to fill.
    CHitGoForMaterialRequest() = default;
    // The braces make a list of one element, which a later MergeHits extends.
    explicit CHitGoForMaterialRequest(const CGoForMaterialRecord& record) : GoForMaterialRecords{record} {}

    void MergeHits(const CHitRequestBase& later) override {
        // The other request must be of this same class, since the member pointer picks the list in
        // it. Records 1 and 2 merged with record 3 give 1, 2, 3.
        Append(&CHitGoForMaterialRequest::GoForMaterialRecords, later);
    }

    std::vector<CGoForMaterialRecord> GoForMaterialRecords;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, GoForMaterialRecords)
};

/// One vehicle sent to deliver to a contract.
struct CGoForContractRecord {
    // The destination is a string id here, where a fetch names its building by enum.
    std::string ContractId;
    EVehicleId VehicleId{};
    EDispatcher Dispatcher{};
    std::int64_t SendTime = 0;

    TRAMVIK_MEMBERS(ContractId, VehicleId, Dispatcher, SendTime)
};

/// The answer to `CHitGoForContractRequest`.
struct CHitGoForContractResponse final : CHitResponse<EHit::GoForContractResponse> {
    // Unlike ModifiedData, a list has no null state: nothing to report is simply an empty list.
    std::vector<CGoForContractDto> GoForContractItems;
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, GoForContractItems, ModifiedData)
};

/// Sends vehicles to deliver to contracts.
struct CHitGoForContractRequest final : CMultiHitRequest<EHit::GoForContractRequest, CHitGoForContractResponse, 3> {
    CHitGoForContractRequest() = default;
    // Explicit, so a bare record does not turn into a request unnoticed.
    explicit CHitGoForContractRequest(const CGoForContractRecord& record) : GoForContractRecords{record} {}

    void MergeHits(const CHitRequestBase& later) override {
        // The later request is const, so its records are copied and it stays whole.
        Append(&CHitGoForContractRequest::GoForContractRecords, later);
    }

    std::vector<CGoForContractRecord> GoForContractRecords;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, GoForContractRecords)
};

/// One dispatcher whose material was collected.
struct CHitDispatcherCollectRecord {
    // The dispatcher alone identifies what is collected: the record holds no vehicle or building.
    EDispatcher Dispatcher{};
    std::int64_t ClickTime = 0;

    TRAMVIK_MEMBERS(Dispatcher, ClickTime)
};

/// The answer to `CHitDispatcherCollectMaterialRequest`.
struct CHitDispatcherCollectMaterialResponse final : CHitResponse<EHit::DispatcherCollectResponse> {
    std::vector<CDispatcherItemDto> Dispatchers;
    Nullable<CModifiedDataDto> ModifiedData;
    std::vector<CVehicleItemDto> ModifiedVehicles;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Dispatchers, ModifiedData, ModifiedVehicles)
};

/// Collects the material that dispatchers have fetched.
struct CHitDispatcherCollectMaterialRequest final
    : CMultiHitRequest<EHit::DispatcherCollectRequest, CHitDispatcherCollectMaterialResponse, 4> {
    CHitDispatcherCollectMaterialRequest() = default;
    explicit CHitDispatcherCollectMaterialRequest(const CHitDispatcherCollectRecord& record) : Records{record} {}

    void MergeHits(const CHitRequestBase& later) override {
        // Each request here overrides this for itself, because its list has a name and a record
        // type of its own.
        Append(&CHitDispatcherCollectMaterialRequest::Records, later);
    }

    std::vector<CHitDispatcherCollectRecord> Records;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, Records)
};

/// One dispatcher who was sped up.
struct CHitDispatcherSpeedupRecord {
    EDispatcher Dispatcher{};
    // Belongs to one click, so two speed-ups merged into one request keep their own times.
    std::int64_t SpeedupClickTime = 0;

    TRAMVIK_MEMBERS(Dispatcher, SpeedupClickTime)
};

/// The answer to `CHitDispatcherSpeedupRequest`.
struct CHitDispatcherSpeedupResponse final : CHitResponse<EHit::DispatcherSpeedupResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Finishes dispatchers' jobs for hard currency.
struct CHitDispatcherSpeedupRequest final
    : CMultiHitRequest<EHit::DispatcherSpeedupRequest, CHitDispatcherSpeedupResponse, 4> {
    CHitDispatcherSpeedupRequest() = default;
    explicit CHitDispatcherSpeedupRequest(const CHitDispatcherSpeedupRecord& record) : SpeedupRecords{record} {}

    void MergeHits(const CHitRequestBase& later) override {
        Append(&CHitDispatcherSpeedupRequest::SpeedupRecords, later);
    }

    // One dispatcher per record: speeding up 3 dispatchers takes 3 records, which merging can
    // bring into one request.
    std::vector<CHitDispatcherSpeedupRecord> SpeedupRecords;

    // Names the list itself; the fields of its elements are listed in CHitDispatcherSpeedupRecord,
    // so a new one belongs there.
    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, SpeedupRecords)
};

} // namespace tramvik
