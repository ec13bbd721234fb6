#include "playerdata/currencies/PlayerDataCurrencies.h"

namespace tramvik {

CPlayerDataCurrencies::CPlayerDataCurrencies(const std::vector<SCurrency>& balances) {
    for (const SCurrency& balance : balances) {
        AddUnique(Currencies.Collection, balance.Id, CDataInt(balance.Value));
    }
    Currencies.ServerItemsCount = Currencies.Count();
}

} // namespace tramvik
