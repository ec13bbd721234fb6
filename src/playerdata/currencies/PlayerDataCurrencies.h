#pragma once

#include <vector>

#include "platform/base/OrderedMap.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "protocol/ids/Currency.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

/// The player's balances. A currency that is not listed counts as 0.
class CPlayerDataCurrencies final : public IPlayerData {
public:
    explicit CPlayerDataCurrencies(const std::vector<SCurrency>& balances);

    CDataCollectionCounted<OrderedMap<ECurrency, CDataInt>> Currencies;

    TRAMVIK_PLAYER_DATA(Currencies)
};

} // namespace tramvik
