#pragma once

#include <vector>

#include "platform/base/OrderedMap.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "protocol/account/CustomPlayerDataDto.h"
#include "protocol/ids/CustomPlayerData.h"

namespace tramvik {

/// One flag or counter; a key uses one of the two.
class CCustomPlayerDataValue final : public IPlayerData {
public:
    explicit CCustomPlayerDataValue(const CCustomPlayerDataValueDto& dto)
        : BoolValue(dto.BoolValue), IntValue(dto.IntValue) {}

    CDataBool BoolValue;
    CDataInt IntValue;

    TRAMVIK_PLAYER_DATA(BoolValue, IntValue)
};

/// The seen markers and small counters that the client keeps on the server.
class CPlayerDataCustomFlags final : public IPlayerData {
public:
    explicit CPlayerDataCustomFlags(const std::vector<CCustomPlayerDataDto>& records);

    CDataCollectionCounted<OrderedMap<ECustomPlayerData, CCustomPlayerDataValue>> Data;

    TRAMVIK_PLAYER_DATA(Data)
};

} // namespace tramvik
