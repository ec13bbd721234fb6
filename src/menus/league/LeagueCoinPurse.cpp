#include "menus/league/LeagueCoinPurse.h"

#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"

namespace tramvik {

bool HasLeagueCoinsToSpend(const CPlayerDataManagerFacade& managers) {
    constexpr int MuchInLowLeagues = 1000;
    constexpr int Much = 2000;
    const bool isLowLeague = managers.League->CurrentLeague() < ELeague::Silver1;
    return managers.Currency->GetCurrencyAmount(ECurrency::LeagueCoin) > (isLowLeague ? MuchInLowLeagues : Much);
}

} // namespace tramvik
