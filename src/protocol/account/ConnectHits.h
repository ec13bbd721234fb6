#pragma once

#include "protocol/account/ConnectionDataDto.h"
#include "protocol/account/ServiceAuth.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"

#include <cstdint>
#include <optional>
#include <string>

namespace tramvik {

struct CTransportUserInfoComplement;
struct CTransportUserInfoDto;

/// The answer to `CHitConnectRequest`.
struct CHitConnectResponse final : CHitResponse<EHit::ServiceConnectResponse> {
    Nullable<CTransportUserInfoDto> UserInfo;
    std::int64_t TimeToDeleteAccount = 0; ///< Seconds. Above 0 the account awaits deletion and the rest is empty.
    std::string CommunicationToken;
    Nullable<CLoggedServicesDto> AuthTokenService;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, UserInfo, TimeToDeleteAccount, CommunicationToken, AuthTokenService)
};

/// Opens the game: signs the player in and asks for their whole state.
struct CHitConnectRequest final
    : CHitRequest<EHit::ServiceConnectRequest, CHitConnectResponse, EConsistencyCheck::Off, CHitRequestBase> {
    CHitConnectRequest() = default;
    CHitConnectRequest(CConnectionDataDto connectionData, std::string installerName,
                       std::optional<std::string> authToken, bool cancelAccountDeletion)
        : ConnectionData(std::move(connectionData)), InstallerName(std::move(installerName)),
          AuthToken(std::move(authToken)), CancelAccountDeletion(cancelAccountDeletion) {}

    std::string GetHitOwnerId() const override { return "CHitConnectRequest"; }

    CConnectionDataDto ConnectionData;
    std::string InstallerName;
    std::optional<std::string> AuthToken; ///< Saved from an earlier connection.
    bool CancelAccountDeletion = false;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, ConnectionData, InstallerName, AuthToken, CancelAccountDeletion)
};

/// The answer to `CRefreshTokenRequest`.
struct CRefreshTokenResponse final : CHitResponse<EHit::RefreshTokenResponse> {
    std::string CommunicationToken;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, CommunicationToken)
};

/// Exchanges the communication token for a new one.
struct CRefreshTokenRequest final
    : CHitRequest<EHit::RefreshTokenRequest, CRefreshTokenResponse, EConsistencyCheck::Off, CHitRequestBase> {
    CRefreshTokenRequest() = default;
    CRefreshTokenRequest(std::optional<std::string> authToken, std::string deviceId, std::string communicationToken)
        : DeviceId(std::move(deviceId)), AuthToken(std::move(authToken)),
          CommunicationToken(std::move(communicationToken)) {}

    std::string GetHitOwnerId() const override { return "CRefreshTokenRequest"; }

    std::string DeviceId;
    std::optional<std::string> AuthToken;
    std::string CommunicationToken;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, DeviceId, AuthToken, CommunicationToken)
};

/// The answer to `CHitGetUserInfoComplementRequest`.
struct CHitGetUserInfoComplementResponse final : CHitResponse<EHit::GetUserInfoComplementResponse> {
    Nullable<CTransportUserInfoComplement> Data;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Data)
};

/// Asks for the part of the state that changes when the server's day turns over.
struct CHitGetUserInfoComplementRequest final
    : CHitRequest<EHit::GetUserInfoComplementRequest, CHitGetUserInfoComplementResponse, EConsistencyCheck::Off> {};

/// The answer to `CHitAcceptPrivacyConsentRequest`.
struct CHitAcceptPrivacyConsentResponse final : CHitResponse<EHit::AcceptPrivacyConsentResponse> {};

/// Records that the player accepted the privacy terms.
struct CHitAcceptPrivacyConsentRequest final
    : CHitRequest<EHit::AcceptPrivacyConsentRequest, CHitAcceptPrivacyConsentResponse, EConsistencyCheck::Off> {};

/// The answer to any request of a banned player.
struct CHitBanResponse final : CHitResponse<EHit::BanResponse> {};

/// The answer to any request from a version that the server does not serve.
struct CHitBadGameVersionResponse final : CHitResponse<EHit::BadGameVersionResponse> {
    std::int64_t ServerStartTime = 0;
    std::int64_t CurrentServerTime = 0;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ServerStartTime, CurrentServerTime)
};

} // namespace tramvik
