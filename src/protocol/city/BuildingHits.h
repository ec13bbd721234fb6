/*
 * Defines the messages that change the city: placing, moving, stashing and upgrading buildings,
 * marking building types as seen, and changing roads. Each request names its response type as a
 * template argument, and most responses return a nullable record of modified data. The daily claim
 * extends the ordinary build message on both sides, so a change to the build pair reaches it too.
 * An upgrade takes separate messages to start, to speed up and to claim, tied together by the
 * building's guid.
 */
#pragma once

#include "protocol/city/DailyBuildingsDto.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/BuildingRotation.h"
#include "protocol/ids/CityBuildingVariant.h"
#include "protocol/ids/Hit.h"
#include "protocol/values/Int2.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

// Giving the underlying type here makes the enum complete, so it can be held by value and in
// vectors without its full definition. The type must match that definition, or the program will
// not compile where both are seen.
enum class ECityBuildingId : int;

/// The answer to `CBuildBuildingRequest`.
struct CBuildBuildingResponse : CHitResponse<EHit::BuildBuildingResponse> {
    // Inherited by the daily claim's response, which is why this struct is not final.
    Nullable<CModifiedDataDto> ModifiedData;
    int NewBuildingsCount = 0;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData, NewBuildingsCount)
};

/// Places a new building.
struct CBuildBuildingRequest : CHitRequest<EHit::BuildBuildingRequest, CBuildBuildingResponse> {
    // Declaring the constructor below removes the implicit default one, so it is asked for
    // explicitly. Here it leaves `Guid` at 0 until the fields are filled.
    CBuildBuildingRequest() = default;
    CBuildBuildingRequest(SInt2 position, EBuildingRotation rotation, ECityBuildingId id, ECityBuildingVariant variant,
                          int guid)
        : Position(position), Rotation(rotation), Id(id), Variant(variant), Guid(guid) {}

    SInt2 Position;
    // The empty braces start the enum at value 0; without them a default-built request would hold
    // an indeterminate value.
    EBuildingRotation Rotation{};
    ECityBuildingId Id{};
    ECityBuildingVariant Variant{};
    int Guid = 0; ///< The new building's own id.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Position, Rotation, Id, Variant, Guid)
};

/// The answer to `CHitClaimDailyBuildingRequest`.
struct CHitClaimDailyBuildingResponse final : CHitResponse<EHit::ClaimDailyBuildingResponse, CBuildBuildingResponse> {
    Nullable<CDailyBuildingDto> ModifiedBuilding;

    // Lists only the field added here; `ModifiedData` and `NewBuildingsCount` belong to the build
    // response, which is the base.
    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedBuilding)
};

/// Places a building bought from a daily offer.
struct CHitClaimDailyBuildingRequest final
    : CHitRequest<EHit::ClaimDailyBuildingRequest, CHitClaimDailyBuildingResponse, EConsistencyCheck::On,
                  CBuildBuildingRequest> {
    // The consistency check is spelled out as On above only because template arguments are
    // positional: the base request that follows it cannot be given without it.
    CHitClaimDailyBuildingRequest() = default;
    CHitClaimDailyBuildingRequest(std::string dealGuid, SInt2 position, EBuildingRotation rotation, ECityBuildingId id,
                                  ECityBuildingVariant variant, int guid)
        : DealGuid(std::move(dealGuid)) {
        // These fields belong to `CBuildBuildingRequest`, and a constructor's initialiser list can
        // name only its own members and direct bases. They therefore start at their defaults and
        // are assigned here. A field added to the build request needs a line here too, or a daily
        // claim will send its default.
        Position = position;
        Rotation = rotation;
        Id = id;
        Variant = variant;
        Guid = guid;
    }

    // Identifies the daily offer as text, while the inherited `Guid` is the number of the building
    // being placed.
    std::string DealGuid;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, DealGuid)
};

/// The answer to `CMoveBuildingRequest`.
struct CMoveBuildingResponse final : CHitResponse<EHit::MoveBuildingResponse> {
    Nullable<CModifiedDataDto> ModifiedDataDto;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedDataDto)
};

/// Moves a placed building.
struct CMoveBuildingRequest final : CHitRequest<EHit::MoveBuildingRequest, CMoveBuildingResponse> {
    CMoveBuildingRequest() = default;
    // `buildingId` is the number of one placed building, not an `ECityBuildingId`. Position and
    // rotation are sent together, so a move that only turns the building still has to pass its
    // position.
    CMoveBuildingRequest(int buildingId, SInt2 position, EBuildingRotation rotation)
        : BuildingId(buildingId), Position(position), Rotation(rotation) {}

    int BuildingId = 0;
    SInt2 Position;
    EBuildingRotation Rotation{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, BuildingId, Position, Rotation)
};

/// The answer to `CMoveBuildingToStashRequest`.
struct CMoveBuildingToStashResponse final : CHitResponse<EHit::MoveBuildingToStashResponse> {
    Nullable<CModifiedDataDto> ModifiedDataDto;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedDataDto)
};

/// Puts a building into the stash.
struct CMoveBuildingToStashRequest final
    : CHitRequest<EHit::MoveBuildingToStashRequest, CMoveBuildingToStashResponse, EConsistencyCheck::Off> {
    CMoveBuildingToStashRequest() = default;
    explicit CMoveBuildingToStashRequest(int guid) : Guid(guid) {}

    // Enough on its own, since a stashed building needs no position or rotation; the request that
    // takes it out again supplies both.
    int Guid = 0;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Guid)
};

/// The answer to `CMoveBuildingFromStashRequest`.
struct CMoveBuildingFromStashResponse final : CHitResponse<EHit::MoveBuildingFromStashResponse> {
    Nullable<CModifiedDataDto> ModifiedDataDto;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedDataDto)
};

/// Places a building from the stash.
struct CMoveBuildingFromStashRequest final
    : CHitRequest<EHit::MoveBuildingFromStashRequest, CMoveBuildingFromStashResponse> {
    CMoveBuildingFromStashRequest() = default;
    // The guid comes last here, as in the build request, although it is declared first.
    // Initialisation follows the declaration order, so the list keeps to that.
    CMoveBuildingFromStashRequest(SInt2 position, EBuildingRotation rotation, int guid)
        : Guid(guid), Position(position), Rotation(rotation) {}

    int Guid = 0;
    SInt2 Position;
    EBuildingRotation Rotation{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Guid, Position, Rotation)
};

/// The answer to `CSetBuildingTypeSeenRequest`.
struct CSetBuildingTypeSeenResponse final : CHitResponse<EHit::SetBuildingTypeSeenResponse> {
    std::vector<ECityBuildingId> SeenBuildings;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, SeenBuildings)
};

/// Marks a type of building as seen.
struct CSetBuildingTypeSeenRequest final : CHitRequest<EHit::SetBuildingTypeSeenRequest, CSetBuildingTypeSeenResponse> {
    CSetBuildingTypeSeenRequest() = default;
    // Takes a type of building, unlike `CMoveBuildingRequest`, whose `BuildingId` is the number of
    // a single building.
    explicit CSetBuildingTypeSeenRequest(ECityBuildingId buildingId) : BuildingId(buildingId) {}

    ECityBuildingId BuildingId{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, BuildingId)
};

/// The answer to `CHitCityRoadsChangeRequest`.
struct CHitCityRoadsChangeResponse final : CHitResponse<EHit::CityRoadsChangeResponse> {
    std::string Roads; ///< Every road of the city.
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Roads, ModifiedData)
};

/// Removes and builds roads. Both members are road strings (RoadString.h).
struct CHitCityRoadsChangeRequest final : CHitRequest<EHit::CityRoadsChangeRequest, CHitCityRoadsChangeResponse> {
    CHitCityRoadsChangeRequest() = default;
    // Both arguments are strings, so swapping them still compiles and would remove the roads meant
    // to be built. The roads to remove come first.
    CHitCityRoadsChangeRequest(std::string roadsToRemove, std::string roadsToBuild)
        : RoadsToRemove(std::move(roadsToRemove)), RoadsToBuild(std::move(roadsToBuild)) {}

    std::string RoadsToRemove;
    std::string RoadsToBuild;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, RoadsToRemove, RoadsToBuild)
};

/// The answer to `CUpgradeBuildingRequest`.
struct CUpgradeBuildingResponse final : CHitResponse<EHit::UpgradeBuildingResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Starts a building's upgrade.
struct CUpgradeBuildingRequest final : CHitRequest<EHit::UpgradeBuildingRequest, CUpgradeBuildingResponse> {
    CUpgradeBuildingRequest() = default;
    // Keep the order: int and bool convert to each other silently, so (true, 7) would mean
    // building 1 with a quick upgrade instead of building 7.
    CUpgradeBuildingRequest(int buildingGuid, bool isQuickUpgrade)
        : BuildingGuid(buildingGuid), IsQuickUpgrade(isQuickUpgrade) {}

    int BuildingGuid = 0;
    bool IsQuickUpgrade = false; ///< Paid to take no time.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, BuildingGuid, IsQuickUpgrade)
};

/// The answer to `CSpeedupUpgradeBuildingRequest`.
struct CSpeedupUpgradeBuildingResponse final : CHitResponse<EHit::SpeedupUpgradeBuildingResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Finishes a running upgrade for hard currency.
struct CSpeedupUpgradeBuildingRequest final
    : CHitRequest<EHit::SpeedupUpgradeBuildingRequest, CSpeedupUpgradeBuildingResponse> {
    CSpeedupUpgradeBuildingRequest() = default;
    CSpeedupUpgradeBuildingRequest(int buildingGuid, std::int64_t clintTime)
        : BuildingGuid(buildingGuid), ClintTime(clintTime) {}

    int BuildingGuid = 0;
    // The spelling is part of the key, so renaming the member would change the message.
    std::int64_t ClintTime = 0; ///< When the player sped it up (a key apart from `ClientTime`).

    TRAMVIK_MEMBERS_AFTER(CHitRequest, BuildingGuid, ClintTime)
};

/// The answer to `CHitClaimBuildingUpgradeRequest`.
struct CHitClaimBuildingUpgradeResponse final : CHitResponse<EHit::ClaimBuildingUpgradeResponse> {
    // Called `ModifiedDataDto` here but `ModifiedData` in the other two upgrade responses, so code
    // that handles all three cannot rely on one member name.
    Nullable<CModifiedDataDto> ModifiedDataDto;
    int AllBuildingUpgradesCount = 0;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedDataDto, AllBuildingUpgradesCount)
};

/// Claims a finished upgrade.
struct CHitClaimBuildingUpgradeRequest final
    : CHitRequest<EHit::ClaimBuildingUpgradeRequest, CHitClaimBuildingUpgradeResponse> {
    CHitClaimBuildingUpgradeRequest() = default;
    // Being explicit, it stops a plain int from turning into a claim request by accident.
    explicit CHitClaimBuildingUpgradeRequest(int buildingGuid) : BuildingGuid(buildingGuid) {}

    int BuildingGuid = 0;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, BuildingGuid)
};

} // namespace tramvik
