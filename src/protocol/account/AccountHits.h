#pragma once

#include "protocol/account/CustomPlayerDataDto.h"
#include "protocol/account/ServiceAuth.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/CustomPlayerData.h"
#include "protocol/ids/Hit.h"

#include <cstdint>
#include <string>

namespace tramvik {

/// The answer to `CHitServiceMigrationInfoRequest`.
struct CHitServiceMigrationInfoResponse final : CHitResponse<EHit::ServiceMigrationInfoResponse> {
    int ExistingPlayerLevel = 0; ///< 0 or less when nobody is linked.
    int ExistingPlayerSoftCurrency = 0;
    int ExistingPlayerHardCurrency = 0;
    std::int64_t TimeToDeleteAccount = 0; ///< Seconds. Above 0 that account awaits deletion.

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ExistingPlayerLevel, ExistingPlayerSoftCurrency, ExistingPlayerHardCurrency,
                          TimeToDeleteAccount)
};

/// Asks whether another player is already linked to a sign-in service.
struct CHitServiceMigrationInfoRequest final
    : CHitRequest<EHit::ServiceMigrationInfoRequest, CHitServiceMigrationInfoResponse> {
    CHitServiceMigrationInfoRequest() = default;
    CHitServiceMigrationInfoRequest(CServiceAuth serviceAuth, bool cancelAccountDeletion)
        : ServiceAuth(std::move(serviceAuth)), CancelAccountDeletion(cancelAccountDeletion) {}

    CServiceAuth ServiceAuth;
    bool CancelAccountDeletion = false;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, ServiceAuth, CancelAccountDeletion)
};

/// The answer to `CHitServiceMigrationRequest`.
struct CHitServiceMigrationResponse final : CHitResponse<EHit::ServiceMigrationResponse> {
    Nullable<CLoggedServicesDto> Services;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Services)
};

/// Links the player to a sign-in service, or continues as the player already linked to it.
struct CHitServiceMigrationRequest final : CHitRequest<EHit::ServiceMigrationRequest, CHitServiceMigrationResponse> {
    CHitServiceMigrationRequest() = default;
    CHitServiceMigrationRequest(std::string deviceId, bool useRemoteAccount, CServiceAuth serviceAuth)
        : DeviceId(std::move(deviceId)), UseRemoteAccount(useRemoteAccount), ServiceAuth(std::move(serviceAuth)) {}

    std::string DeviceId;
    bool UseRemoteAccount = false;
    CServiceAuth ServiceAuth;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, DeviceId, UseRemoteAccount, ServiceAuth)
};

/// The answer to `CHitDeleteAccountRequest`.
struct CHitDeleteAccountResponse final : CHitResponse<EHit::DeleteAccountResponse> {};

/// Schedules the deletion of the account.
struct CHitDeleteAccountRequest final
    : CHitRequest<EHit::DeleteAccountRequest, CHitDeleteAccountResponse, EConsistencyCheck::Off> {};

/// The answer to `CHitSetCustomPlayerDataRequest`.
struct CHitSetCustomPlayerDataResponse final : CHitResponse<EHit::SetCustomPlayerDataResponse> {
    ECustomPlayerData Id{};
    CCustomPlayerDataValueDto Data;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Id, Data)
};

/// Stores one of the player's custom flags or counters.
struct CHitSetCustomPlayerDataRequest final
    : CHitRequest<EHit::SetCustomPlayerDataRequest, CHitSetCustomPlayerDataResponse> {
    CHitSetCustomPlayerDataRequest() = default;
    CHitSetCustomPlayerDataRequest(ECustomPlayerData id, CCustomPlayerDataValueDto data) : Id(id), Data(data) {}

    ECustomPlayerData Id{};
    CCustomPlayerDataValueDto Data;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Id, Data)
};

/// The answer to `CHitSetRateUsSeenRequest`.
struct CHitSetRateUsSeenResponse final : CHitResponse<EHit::SetRateUsSeenResponse> {
    bool RateUsSeen = false;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, RateUsSeen)
};

/// Records that the player was asked to rate the game.
struct CHitSetRateUsSeenRequest final : CHitRequest<EHit::SetRateUsSeenRequest, CHitSetRateUsSeenResponse> {};

/// The answer to `CHitSetRateUsShownAtRequest`.
struct CHitSetRateUsShownAtResponse final : CHitResponse<EHit::SetRateUsShownAtResponse> {
    int ContractsCompletedWhileRateUsDisplayed = 0;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ContractsCompletedWhileRateUsDisplayed)
};

/// Records how many contracts were complete when the player was asked to rate the game.
struct CHitSetRateUsShownAtRequest final : CHitRequest<EHit::SetRateUsShownAtRequest, CHitSetRateUsShownAtResponse> {
    CHitSetRateUsShownAtRequest() = default;
    explicit CHitSetRateUsShownAtRequest(int contractsCompletedWhileRateUsDisplayed)
        : ContractsCompletedWhileRateUsDisplayed(contractsCompletedWhileRateUsDisplayed) {}

    int ContractsCompletedWhileRateUsDisplayed = 0;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, ContractsCompletedWhileRateUsDisplayed)
};

/// The answer to `CHitPremiumSupportPopupSeenRequest`.
struct CHitPremiumSupportPopupSeenResponse final : CHitResponse<EHit::PremiumSupportPopupSeenResponse> {};

/// Records that the player has seen the premium-support pop-up.
struct CHitPremiumSupportPopupSeenRequest final
    : CHitRequest<EHit::PremiumSupportPopupSeenRequest, CHitPremiumSupportPopupSeenResponse, EConsistencyCheck::Off> {};

} // namespace tramvik
