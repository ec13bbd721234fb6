/*
 * Pairs each cargo terminal action with its answer: a request names its response type as a
 * template argument, so the two always belong together. The requests name a material and, where
 * one slot is meant, its index. The four answers have the same shape, and whatever the action
 * changed comes back through `ModifiedData`.
 */
#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

/// The answer to `CHitAssignCargoVehicleRequest`.
struct CHitAssignCargoVehicleResponse final : CHitResponse<EHit::AssignCargoVehicleResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Puts a vehicle into a slot; `None` empties the slot.
struct CHitAssignCargoVehicleRequest final
    : CHitRequest<EHit::AssignCargoVehicleRequest, CHitAssignCargoVehicleResponse, EConsistencyCheck::Off> {
    // The constructor below suppresses the implicit default one, so it is asked for here. An
    // object built this way keeps the initializers of its fields until they are set.
    CHitAssignCargoVehicleRequest() = default;
    CHitAssignCargoVehicleRequest(EVehicleId vehicleId, EMaterialId materialId, int slotIndex)
        : VehicleId(vehicleId), MaterialId(materialId), SlotIndex(slotIndex) {}

    EVehicleId VehicleId{};
    EMaterialId MaterialId{};
    // Goes with `MaterialId`, because `CCargoTerminalMaterialDto` keeps a slot list for each
    // material.
    int SlotIndex = 0;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, VehicleId, MaterialId, SlotIndex)
};

/// The answer to `CHitClaimCargoMaterialRequest`.
struct CHitClaimCargoMaterialResponse final : CHitResponse<EHit::ClaimCargoMaterialResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Claims what a material's reload has brought in.
struct CHitClaimCargoMaterialRequest final
    : CHitRequest<EHit::ClaimCargoMaterialRequest, CHitClaimCargoMaterialResponse, EConsistencyCheck::Off> {
    CHitClaimCargoMaterialRequest() = default;
    // Explicit, so that a bare `EMaterialId` is not converted into a request by accident.
    explicit CHitClaimCargoMaterialRequest(EMaterialId materialId) : MaterialId(materialId) {}

    // The material is all that is sent; the request states no amount.
    EMaterialId MaterialId{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, MaterialId)
};

/// The answer to `CHitBuyCargoSlotRequest`.
struct CHitBuyCargoSlotResponse final : CHitResponse<EHit::BuyCargoSlotResponse> {
    // May be null, so a reader has to check it before use.
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Buys a vehicle slot.
struct CHitBuyCargoSlotRequest final
    : CHitRequest<EHit::BuyCargoSlotRequest, CHitBuyCargoSlotResponse, EConsistencyCheck::Off> {
    CHitBuyCargoSlotRequest() = default;
    // States which slot is wanted but no price.
    CHitBuyCargoSlotRequest(EMaterialId materialId, int slotIndex) : MaterialId(materialId), SlotIndex(slotIndex) {}

    EMaterialId MaterialId{};
    int SlotIndex = 0;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, MaterialId, SlotIndex)
};

/// The answer to `CHitSpeedupCargoMaterialRequest`.
struct CHitSpeedupCargoMaterialResponse final : CHitResponse<EHit::SpeedupCargoMaterialResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Pays to end a material's reload at once.
struct CHitSpeedupCargoMaterialRequest final
    : CHitRequest<EHit::SpeedupCargoMaterialRequest, CHitSpeedupCargoMaterialResponse, EConsistencyCheck::Off> {
    CHitSpeedupCargoMaterialRequest() = default;
    explicit CHitSpeedupCargoMaterialRequest(EMaterialId materialId) : MaterialId(materialId) {}

    // `LastReloadStartTime` of this material reads 0 after a speed-up.
    EMaterialId MaterialId{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, MaterialId)
};

} // namespace tramvik
