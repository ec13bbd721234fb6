#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"

#include <string>

namespace tramvik {

struct CPlayerDataProgressDto;

/// The answer to `CHitPlayerDeleteRequest`.
struct CHitPlayerDeleteResponse final : CHitResponse<EHit::PlayerDeleteResponse> {};

/// Resets the player before connecting.
struct CHitPlayerDeleteRequest final
    : CHitRequest<EHit::PlayerDeleteRequest, CHitPlayerDeleteResponse, EConsistencyCheck::Off, CHitRequestBase> {
    CHitPlayerDeleteRequest() = default;
    explicit CHitPlayerDeleteRequest(std::string deviceId) : DeviceId(std::move(deviceId)) {}

    std::string GetHitOwnerId() const override { return OwnerId(DeviceId); }

    std::string DeviceId;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, DeviceId)
};

/// The answer to `CHitValidateDbRequest`.
struct CHitValidateDbResponse final : CHitResponse<EHit::ValidateDbResponse> {
    bool IsSuccess = false;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, IsSuccess)
};

/// Asks the server to check its database.
struct CHitValidateDbRequest final
    : CHitRequest<EHit::ValidateDbRequest, CHitValidateDbResponse, EConsistencyCheck::On, CHitRequestBase> {
    std::string GetHitOwnerId() const override { return "ValidateDbRequest"; }
};

/// Makes the server answer with an error, to try the client's handling of it.
struct CHitInternalErrorRequest final
    : CHitRequest<EHit::ForceInternalError, CHitResponseBase, EConsistencyCheck::Off> {};

/// The answer to `CHitFakeAddXpRequest`.
struct CHitFakeAddXpResponse final : CHitResponse<EHit::FakeAddXpResponse> {
    Nullable<CPlayerDataProgressDto> ProgressData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ProgressData)
};

/// Adds experience for nothing.
struct CHitFakeAddXpRequest final : CHitRequest<EHit::FakeAddXpRequest, CHitFakeAddXpResponse> {
    CHitFakeAddXpRequest() = default;
    explicit CHitFakeAddXpRequest(int amount) : Amount(amount) {}

    int Amount = 0;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, Amount)
};

/// The answer to `CHitCreatePresetRequest`.
struct CHitCreatePresetResponse final : CHitResponse<EHit::CreatePresetResponse> {};

/// Saves the player's state as a preset that others can start from.
struct CHitCreatePresetRequest final
    : CHitRequest<EHit::CreatePresetRequest, CHitCreatePresetResponse, EConsistencyCheck::Off> {
    CHitCreatePresetRequest() = default;
    explicit CHitCreatePresetRequest(std::string presetId) : PresetId(std::move(presetId)) {}

    std::string PresetId;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, PresetId)
};

} // namespace tramvik
