/*
 * Declares the requests that claim or spend something in the city, each beside the response type
 * that answers it. A request names its response as a template argument, so the pair is fixed at
 * compile time. Every response here can carry a `CModifiedDataDto`, though the field is called
 * `Currencies`, `ModifiedDataDto` or `ModifiedData` depending on the message. Some responses add
 * the building, dump or container that the request touched. Mail collection is the exception in
 * shape: its request holds a list of records and can take in the records of a later request.
 */
#pragma once

#include "protocol/city/DailyBuildingsDto.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/city/WasteDto.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/hits/MultiHitRequest.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/LandForSale.h"
#include "protocol/state/ModifiedBuildingRecord.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

/// The answer to `CHitCityHallClaimRequest`.
struct CHitCityHallClaimResponse final : CHitResponse<EHit::CityHallClaimResponse> {
    Nullable<CModifiedDataDto> Currencies;
    Nullable<CCityHallDto> CityHallDto;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Currencies, CityHallDto)
};

/// Claims the city hall's coins, or the advert bonus on the last claim.
struct CHitCityHallClaimRequest final : CHitRequest<EHit::CityHallClaimRequest, CHitCityHallClaimResponse> {
    // Declared because the constructor below suppresses the implicit one. The decoder starts from
    // an empty message and fills its fields from JSON afterwards, which is why every field also
    // has a default value.
    CHitCityHallClaimRequest() = default;
    CHitCityHallClaimRequest(int population, int coinReward, std::int64_t claimTime, bool adSeen)
        : Population(population), CoinReward(coinReward), ClaimTime(claimTime), AdSeen(adSeen) {}

    int Population = 0;
    int CoinReward = 0;
    std::int64_t ClaimTime = 0;
    // Tells the two uses of this request apart: false for the coins, true for the advert bonus on
    // the last claim. `CCityHallDto::SeriesAd` says whether that bonus is still open.
    bool AdSeen = false;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Population, CoinReward, ClaimTime, AdSeen)
};

/// The answer to `CHitBuyFreeLandRequest`.
struct CHitBuyFreeLandResponse final : CHitResponse<EHit::BuyFreeLandResponse> {
    Nullable<CModifiedDataDto> Currencies;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Currencies)
};

/// Buys a plot of land.
struct CHitBuyFreeLandRequest final : CHitRequest<EHit::BuyFreeLandRequest, CHitBuyFreeLandResponse> {
    CHitBuyFreeLandRequest() = default;
    // Explicit, so that a bare `ELandForSale` does not turn into a purchase request by implicit
    // conversion.
    explicit CHitBuyFreeLandRequest(ELandForSale landId) : LandId(landId) {}

    ELandForSale LandId{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, LandId)
};

/// The answer to `CHitRevealDailyBuildingRequest`.
struct CHitRevealDailyBuildingResponse final : CHitResponse<EHit::RevealDailyBuildingResponse> {
    // A whole offer, not a difference: its `DealRevealed` and `RemainingCount` travel together
    // with its `Guid`.
    Nullable<CDailyBuildingDto> ModifiedBuilding;
    Nullable<CModifiedDataDto> ModifiedDataDto;
    int AllClearedSpecialOffers = 0;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedBuilding, ModifiedDataDto, AllClearedSpecialOffers)
};

/// Reveals a daily building offer.
struct CHitRevealDailyBuildingRequest final
    : CHitRequest<EHit::RevealDailyBuildingRequest, CHitRevealDailyBuildingResponse> {
    CHitRevealDailyBuildingRequest() = default;
    // Takes the text by value and moves it into the field, so a caller that passes a temporary
    // pays for no copy.
    explicit CHitRevealDailyBuildingRequest(std::string dealGuid) : DealGuid(std::move(dealGuid)) {}

    // Names the offer by a text, not by a position in the day's list as the waste dump request
    // does.
    std::string DealGuid;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, DealGuid)
};

/// The answer to `CHitClaimWasteDumpRequest`.
struct CHitClaimWasteDumpResponse final : CHitResponse<EHit::ClaimLWasteDumpResponse> {
    Nullable<CWasteDumpDto> ModifiedDump;
    Nullable<CModifiedDataDto> ModifiedDataDto;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedDump, ModifiedDataDto)
};

/// Clears the first open waste dump.
struct CHitClaimWasteDumpRequest final : CHitRequest<EHit::ClaimWasteDumpRequest, CHitClaimWasteDumpResponse> {
    CHitClaimWasteDumpRequest() = default;
    explicit CHitClaimWasteDumpRequest(int wasteDumpIndex) : WasteDumpIndex(wasteDumpIndex) {}

    int WasteDumpIndex = 0; ///< Its position in the list.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, WasteDumpIndex)
};

/// The answer to `CHitClaimWasteContainerRequest`.
struct CHitClaimWasteContainerResponse final : CHitResponse<EHit::ClaimWasteContainerResponse> {
    // A skip closes a container just as a claim does, since `CWasteContainerDto::ClaimTime` stays
    // 0 only until one of the two happens. A non-zero time here therefore does not tell which it
    // was.
    Nullable<CWasteContainerDto> ModifiedContainer;
    Nullable<CWasteContainerDto> NewContainer; ///< Null after the day's last one.
    Nullable<CModifiedDataDto> ModifiedDataDto;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedContainer, NewContainer, ModifiedDataDto)
};

/// Claims or skips the current waste container.
struct CHitClaimWasteContainerRequest final
    : CHitRequest<EHit::ClaimWasteContainerRequest, CHitClaimWasteContainerResponse> {
    CHitClaimWasteContainerRequest() = default;
    CHitClaimWasteContainerRequest(int containerIndex, bool isSkipped)
        : ContainerIndex(containerIndex), IsSkipped(isSkipped) {}

    int ContainerIndex = 0;
    // Both outcomes use this one message; with the default of false it is a claim.
    bool IsSkipped = false;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, ContainerIndex, IsSkipped)
};

/// The answer to `CHitContainerMenuOpenRequest`.
struct CHitContainerMenuOpenResponse final : CHitResponse<EHit::ContainerMenuOpenResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Records that the waste-container menu was opened, which a challenge counts.
struct CHitContainerMenuOpenRequest final
    : CHitRequest<EHit::ContainerMenuOpenRequest, CHitContainerMenuOpenResponse, EConsistencyCheck::Off> {};

/// The mail collected from one building.
struct CHitClaimPostalPackagesRecord {
    int PackageCount = 0;
    int BuildingUid = 0;
    // Kept for each record and not once for the request, so that collections made at different
    // moments keep their own times after they are merged.
    std::int64_t ClientTime = 0;

    // The record has no base class, so it uses the plain macro and not the one that first names a
    // base whose members come before its own.
    TRAMVIK_MEMBERS(PackageCount, BuildingUid, ClientTime)
};

/// The answer to `CHitClaimPostalPackagesRequest`.
struct CHitClaimPostalPackagesResponse final : CHitResponse<EHit::ClaimPostalPackagesResponse> {
    Nullable<CModifiedDataDto> ModifiedData;
    // A list because one request may cover several buildings. It is empty, not null, when there is
    // nothing to report, unlike the nullable field above.
    std::vector<CModifiedBuildingRecord> ModifiedBuildings;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData, ModifiedBuildings)
};

/// Collects mail from buildings.
struct CHitClaimPostalPackagesRequest final
    : CMultiHitRequest<EHit::ClaimPostalPackagesRequest, CHitClaimPostalPackagesResponse, 2> {
    CHitClaimPostalPackagesRequest() = default;
    // Wraps the single record in a list of one, so a request for one building has the same form as
    // a merged one.
    explicit CHitClaimPostalPackagesRequest(const CHitClaimPostalPackagesRecord& record) : Records{record} {}
    explicit CHitClaimPostalPackagesRequest(std::vector<CHitClaimPostalPackagesRecord> records)
        : Records(std::move(records)) {}

    // `later` arrives as the common base type and is not cast here. `Append` gets a pointer to the
    // member and not the vector itself, which lets the helper reach `Records` in a request of this
    // class whichever object it is handed.
    void MergeHits(const CHitRequestBase& later) override { Append(&CHitClaimPostalPackagesRequest::Records, later); }

    std::vector<CHitClaimPostalPackagesRecord> Records;

    // Names `CMultiHitRequest` as the base, because that is the direct parent here and not
    // `CHitRequest` as in the other requests.
    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, Records)
};

/// The answer to `CHitClaimBonusMailRequest`.
struct CHitClaimBonusMailResponse final : CHitResponse<EHit::ClaimBonusMailResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Claims the bonus mail for an advert.
struct CHitClaimBonusMailRequest final : CHitRequest<EHit::ClaimBonusMailRequest, CHitClaimBonusMailResponse> {};

} // namespace tramvik
