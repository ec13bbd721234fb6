#include "playerdata/passes/PlayerDataTransportPass.h"

#include "engine/logging/Debug.h"
#include "platform/base/Format.h"

namespace tramvik {

void CPlayerDataTransportPass::CTransportPassItem::Replace(const CTransportPassItemDto& dto) {
    Guid = dto.Guid;
    CanBeDoubled = dto.CanBeDoubled;
    IsClaimedFree = dto.IsFreeRewardClaimed;
    IsClaimedAd = dto.IsDoubleRewardClaimed;
    IsSpecial = dto.IsSpecialReward;
    ShowInCarousel = dto.ShowInCarousel;
    Rewards = dto.Rewards;
}

void CPlayerDataTransportPass::CTransportPassItem::SetClaimed(bool claimedViaAd) {
    IsClaimedFree = true;
    IsClaimedAd = IsClaimedAd || claimedViaAd;
}

auto CPlayerDataTransportPass::CTransportPassPrice::From(const Nullable<CBattlePassPriceDto>& dto)
    -> std::optional<CTransportPassPrice> {
    if (!dto) {
        return std::nullopt;
    }
    return CTransportPassPrice{dto->BasicPass, dto->ExtraPass, dto->AnalyticsIs};
}

CPlayerDataTransportPass::Row CPlayerDataTransportPass::MakeRow(const std::vector<CTransportPassItemDto>& records) {
    return Row(MakeItems<CTransportPassItem>(records));
}

void CPlayerDataTransportPass::Replace(const CTransportPassDto& dto) {
    if (!dto.Data && dto.SeasonId != 0) {
        CDebug::LogError(Format("The transport pass of season {0} came without its rewards", dto.SeasonId));
    }
    SeasonId = CDataInt(dto.SeasonId);
    SeasonEndTime = CDataLong(dto.SeasonEndTime);
    PassPreset = dto.PassPreset;
    FirstPremiumReward = dto.FirstPremiumReward;
    ReplacePassTrack(*this, dto.Data);
}

} // namespace tramvik
