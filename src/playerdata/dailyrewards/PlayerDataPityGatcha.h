#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/json/Nullable.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "protocol/ids/RewardId.h"
#include "protocol/rewards/PityGachaDto.h"

namespace tramvik {

/// For each crate, the draws left before a legendary result is sure.
class CPlayerDataPityGatcha final : public IPlayerData {
public:
    explicit CPlayerDataPityGatcha(const Nullable<CPityGachaDto>& dto) { Replace(dto); }

    const OrderedMap<ERewardId, int>& Records() const { return records; }
    /// Crates that the record does not name keep their count.
    void Replace(const Nullable<CPityGachaDto>& dto);

private:
    OrderedMap<ERewardId, int> records;
};

} // namespace tramvik
