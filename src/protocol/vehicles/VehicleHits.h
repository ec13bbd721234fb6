/*
 * Defines the messages for upgrading, repairing, evolving and following vehicles, and for starting
 * and claiming merges of evolution items. Each request names its response type as a template
 * argument, and each message has its own `EHit` value. The member lists at the end of the types
 * name the fields that are added to those of the base. Upgrades alone can be merged into one
 * request.
 */
#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/hits/MultiHitRequest.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/vehicles/PlayerDataEvolutionMergeDto.h"
#include "protocol/vehicles/VehiclesDto.h"

#include <vector>

namespace tramvik {

// Only declared here, so code that reads the contents of `ModifiedRegionData` must include the
// full definition.
struct CPlayerRegionDataDto;

/// The upgrades of one vehicle bought in one step.
struct CHitVehicleUpgradeRecord {
    EVehicleId VehicleId{};
    int UpgradeCounts = 0;

    TRAMVIK_MEMBERS(VehicleId, UpgradeCounts)
};

/// The answer to `CHitVehicleUpgradeRequest`.
struct CHitVehicleUpgradeResponse final : CHitResponse<EHit::VehicleUpgradeResponse> {
    std::vector<CHitVehicleUpgradeRecord> Records;
    // Can be null, apart from the records, so test it before reading.
    Nullable<CModifiedDataDto> Currencies;
    int AllVehicleUpgradesCount = 0;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Records, Currencies, AllVehicleUpgradesCount)
};

/// Upgrades vehicles; one vehicle may appear several times.
struct CHitVehicleUpgradeRequest final : CMultiHitRequest<EHit::VehicleUpgradeRequest, CHitVehicleUpgradeResponse, 2> {
    // Declaring another constructor suppresses the implicit default one, so it is asked for
    // explicitly here and in the requests below.
    CHitVehicleUpgradeRequest() = default;
    // The braces make a list of exactly one record. Further ones come through `MergeHits` or by
    // filling `Records` directly.
    explicit CHitVehicleUpgradeRequest(const CHitVehicleUpgradeRecord& record) : Records{record} {}

    // Passes `Records` as the list to extend with those of the later request. Counts are not
    // summed by vehicle here, so one vehicle can end up with several records.
    void MergeHits(const CHitRequestBase& later) override { Append(&CHitVehicleUpgradeRequest::Records, later); }

    std::vector<CHitVehicleUpgradeRecord> Records;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, Records)
};

/// The answer to `CHitRepairVehicleRequest`.
struct CHitRepairVehicleResponse final : CHitResponse<EHit::RepairVehicleResponse> {
    Nullable<CModifiedDataDto> ModifiedDataDto;
    // The vehicle's own record, which the answer to an evolution does not carry. Each of the three
    // parts can be null independently of the others.
    Nullable<CVehicleItemDto> VehicleData;
    Nullable<CPlayerRegionDataDto> ModifiedRegionData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedDataDto, VehicleData, ModifiedRegionData)
};

/// Restores a vehicle's reliability.
struct CHitRepairVehicleRequest final : CHitRequest<EHit::RepairVehicleRequest, CHitRepairVehicleResponse> {
    CHitRepairVehicleRequest() = default;
    // Explicit, so that a bare vehicle ID is not silently turned into a request.
    explicit CHitRepairVehicleRequest(EVehicleId id) : Id(id) {}

    EVehicleId Id{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Id)
};

/// The answer to `CHitEvolveVehicleRequest`.
struct CHitEvolveVehicleResponse final : CHitResponse<EHit::EvolveVehicleResponse> {
    // The only payload beyond the base: no vehicle record comes with it.
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Gives a vehicle its next star.
struct CHitEvolveVehicleRequest final : CHitRequest<EHit::EvolveVehicleRequest, CHitEvolveVehicleResponse> {
    CHitEvolveVehicleRequest() = default;
    explicit CHitEvolveVehicleRequest(EVehicleId vehicleId) : VehicleId(vehicleId) {}

    EVehicleId VehicleId{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, VehicleId)
};

/// The answer to `CHitVehicleFollowRequest`.
struct CHitVehicleFollowResponse final : CHitResponse<EHit::VehicleFollowResponse> {
    EVehicleId vehicle{}; ///< Lower case on the wire.

    // The list takes the member's own name, so respelling `vehicle` to match the request would
    // change the message.
    TRAMVIK_MEMBERS_AFTER(CHitResponse, vehicle)
};

/// Asks to be shown offers of a vehicle.
struct CHitVehicleFollowRequest final
    : CHitRequest<EHit::VehicleFollowRequest, CHitVehicleFollowResponse, EConsistencyCheck::Off> {
    // This is the one request here that passes `EConsistencyCheck::Off`; the others leave that
    // argument at its default.
    CHitVehicleFollowRequest() = default;
    explicit CHitVehicleFollowRequest(EVehicleId vehicle) : Vehicle(vehicle) {}

    EVehicleId Vehicle{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Vehicle)
};

/// The answer to `CHitStartEvolutionItemMergeRequest`.
struct CHitStartEvolutionItemMergeResponse final : CHitResponse<EHit::StartEvolutionItemMergeResponse> {
    Nullable<CModifiedDataDto> ModifiedData;
    // Holds a list of merges rather than the one just started. The claim's answer uses the same
    // type, so both can be handled alike.
    Nullable<CPlayerDataEvolutionMergeDto> RunningMerges;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData, RunningMerges)
};

/// Starts a merge in a workshop.
struct CHitStartEvolutionItemMergeRequest final
    : CHitRequest<EHit::StartEvolutionItemMergeRequest, CHitStartEvolutionItemMergeResponse> {
    CHitStartEvolutionItemMergeRequest() = default;
    // The building comes first. The enum type of the second argument keeps the two from being
    // swapped unnoticed.
    CHitStartEvolutionItemMergeRequest(int buildingId, EMaterialId materialToMerge)
        : BuildingId(buildingId), MaterialToMerge(materialToMerge) {}

    int BuildingId = 0;
    EMaterialId MaterialToMerge{}; ///< The item that it produces.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, BuildingId, MaterialToMerge)
};

/// The answer to `CHitClaimEvolutionItemMergeRequest`.
struct CHitClaimEvolutionItemMergeResponse final : CHitResponse<EHit::ClaimEvolutionItemMergeResponse> {
    Nullable<CModifiedDataDto> ModifiedData;
    Nullable<CPlayerDataEvolutionMergeDto> RunningMerges;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData, RunningMerges)
};

/// Claims a workshop's merge, paying to finish it early if `IsSpeedup`.
struct CHitClaimEvolutionItemMergeRequest final
    : CHitRequest<EHit::ClaimEvolutionItemMergeRequest, CHitClaimEvolutionItemMergeResponse> {
    CHitClaimEvolutionItemMergeRequest() = default;
    // `int` and `bool` convert to each other implicitly, so swapped arguments would still compile.
    CHitClaimEvolutionItemMergeRequest(int buildingId, bool isSpeedup) : BuildingId(buildingId), IsSpeedup(isSpeedup) {}

    // No material is sent with a claim, so the building alone has to identify the merge.
    int BuildingId = 0;
    bool IsSpeedup = false;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, BuildingId, IsSpeedup)
};

} // namespace tramvik
