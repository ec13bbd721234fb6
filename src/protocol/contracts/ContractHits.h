#pragma once

#include "protocol/ads/RemainingAdDto.h"
#include "protocol/contracts/ContractsDto.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/hits/MultiHitRequest.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/QuickOfferTrigger.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace tramvik {

struct CPlayerDataProgressDto;

/// The answer to `CHitCollectContractRequest`.
struct CHitCollectContractResponse final : CHitResponse<EHit::CollectContractResponse, CHitPurchaseResponseBase> {
    CContractItemsDto NewContracts;
    Nullable<CPlayerDataProgressDto> PlayerProgress;
    int CompletedStoryContractsCount = 0;
    int CompletedContractsCount = 0;
    std::string ModifiedContractId; ///< Whose place the first new contract takes.

    TRAMVIK_MEMBERS_AFTER(CHitResponse, NewContracts, PlayerProgress, CompletedStoryContractsCount,
                          CompletedContractsCount, ModifiedContractId)
};

/// Collects the rewards of a fulfilled contract.
struct CHitCollectContractRequest final
    : CHitRequest<EHit::CollectContractRequest, CHitCollectContractResponse, EConsistencyCheck::Off> {
    CHitCollectContractRequest() = default;
    CHitCollectContractRequest(std::string contractId, std::optional<std::string> newContractId)
        : ContractId(std::move(contractId)), NewContractId(std::move(newContractId)) {}

    std::string ContractId;
    std::optional<std::string> NewContractId; ///< The id that the client gave the story's next task, if there is one.

    TRAMVIK_MEMBERS_AFTER(CHitRequest, ContractId, NewContractId)
};

/// The answer to `CHitContractsSeenRequest`.
struct CHitContractsSeenResponse final : CHitResponse<EHit::NewContractSeeResponse> {
    std::vector<std::string> Contracts;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Contracts)
};

/// Marks contracts as seen.
struct CHitContractsSeenRequest final
    : CMultiHitRequest<EHit::NewContractSeeRequest, CHitContractsSeenResponse, 3, EConsistencyCheck::Off> {
    CHitContractsSeenRequest() = default;
    explicit CHitContractsSeenRequest(std::vector<std::string> seenContracts)
        : SeenContracts(std::move(seenContracts)) {}

    void MergeHits(const CHitRequestBase& later) override { Append(&CHitContractsSeenRequest::SeenContracts, later); }

    std::vector<std::string> SeenContracts;

    TRAMVIK_MEMBERS_AFTER(CMultiHitRequest, SeenContracts)
};

/// The answer to `CHitContractsSeenIntroRequest`.
struct CHitContractsSeenIntroResponse final : CHitResponse<EHit::ContractSeenIntroResponse> {
    std::vector<std::string> Contracts;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Contracts)
};

/// Marks the introductions of contracts as seen.
struct CHitContractsSeenIntroRequest final
    : CHitRequest<EHit::ContractSeenIntroRequest, CHitContractsSeenIntroResponse, EConsistencyCheck::Off> {
    CHitContractsSeenIntroRequest() = default;
    explicit CHitContractsSeenIntroRequest(std::vector<std::string> contracts) : Contracts(std::move(contracts)) {}

    std::vector<std::string> Contracts;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Contracts)
};

/// The answer to `CHitDiscardContractRequest`.
struct CHitDiscardContractResponse final : CHitResponse<EHit::DiscardContractResponse> {
    CModifiedContracts NewContracts;
    Nullable<CModifiedDataDto> ModifiedDataDto;
    std::string DiscardedContractId;
    std::int64_t NextDiscardTime = 0;
    EContractType SkippedContractType{};

    TRAMVIK_MEMBERS_AFTER(CHitResponse, NewContracts, ModifiedDataDto, DiscardedContractId, NextDiscardTime,
                          SkippedContractType)
};

/// Discards a contract: for an advert, for hard currency, or with neither for free.
struct CHitDiscardContractRequest final : CHitRequest<EHit::DiscardContractRequest, CHitDiscardContractResponse> {
    CHitDiscardContractRequest() = default;
    CHitDiscardContractRequest(std::string contractId, bool useAd, bool useHardCurrency)
        : ContractId(std::move(contractId)), UseAd(useAd), UseHardCurrency(useHardCurrency) {}

    std::string ContractId;
    bool UseAd = false;
    bool UseHardCurrency = false;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, ContractId, UseAd, UseHardCurrency)
};

/// The answer to `CHitGetContractQuickOfferRequest`.
struct CHitGetContractQuickOfferResponse final : CHitResponse<EHit::GetContractQuickOfferResponse> {
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData)
};

/// Asks for an offer that helps with a contract which no vehicle can serve.
struct CHitGetContractQuickOfferRequest final
    : CHitRequest<EHit::GetContractQuickOfferRequest, CHitGetContractQuickOfferResponse, EConsistencyCheck::Off> {
    CHitGetContractQuickOfferRequest() = default;
    CHitGetContractQuickOfferRequest(EQuickOfferTrigger trigger, std::string contractId)
        : Trigger(trigger), ContractId(std::move(contractId)) {}

    EQuickOfferTrigger Trigger{};
    std::string ContractId;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Trigger, ContractId)
};

/// The answer to a request that this client never sends.
struct CHitActivateContractResponse final : CHitResponse<EHit::ActivateContractResponse> {
    CModifiedContracts ModifiedContracts;
    std::vector<CRemainingAdDto> RemainingAdsComplement;
    Nullable<CModifiedDataDto> ModifiedData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedContracts, RemainingAdsComplement, ModifiedData)
};

} // namespace tramvik
