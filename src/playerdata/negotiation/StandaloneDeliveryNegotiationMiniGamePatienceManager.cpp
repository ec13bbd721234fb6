/*
 * Regains patience over time on the client, ahead of the server's own count, and spends it.
 * Recovery gathers the capacity, the period and the boosters' end times, and TryGenerateNew turns
 * them and the time since the last regeneration into points. The regained counter remembers how
 * many points the server's copy may still lack, which FollowServer uses to tell a late answer from
 * a real difference. Construct must run before a booster becomes active, because the handler needs
 * the facade.
 */
#include "playerdata/negotiation/StandaloneDeliveryNegotiationMiniGamePatienceManager.h"

#include <algorithm>

#include "config/minigames/ConfigStaticMiniGameDeliveryNegotiation.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "services/store/InAppPurchases.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

using PatienceManager = CStandaloneDeliveryNegotiationMiniGamePatienceManager;

PatienceManager::CStandaloneDeliveryNegotiationMiniGamePatienceManager(CBaseStandaloneMiniGame& game,
                                                                       std::int64_t lastRegenerationTime)
    : LastPatienceRegenerationTime(lastRegenerationTime), parentManager(game) {
    game.OnBoosterActive += Bind(this, &PatienceManager::OnBoosterActivated);
}

void PatienceManager::Construct(CPlayerDataManagerFacade& playerDataManagerFacade, CMainMenu& menu) {
    facade = playerDataManagerFacade;
    mainMenu = menu;
}

void PatienceManager::Dispose() {
    parentManager->OnBoosterActive -= Bind(this, &PatienceManager::OnBoosterActivated);
}

int PatienceManager::GetCount() const {
    return facade->Currency->GetCurrencyAmount(CurrencyType);
}

// The premium bonus is part of the base capacity: were the maximum 5 and the bonus 2, it would be
// 7. Boosters go into separate fields with their finish times, because they can end in the middle
// of the time being counted.
SPatienceRecovery PatienceManager::Recovery() const {
    constexpr SDeliveryNegotiationPatience Patience = CConfigStaticMiniGameDeliveryNegotiation::Patience;
    const CPlayerDataStandaloneMiniGamePassManager& pass = facade->StandaloneMiniGames->Pass;
    const int passBonus = pass.IsPremiumWithBonusEnabled() ? pass.GetPassConfig().PremiumExtraPatiencePoints : 0;
    SPatienceRecovery recovery{.Capacity = Patience.MaxPoints + passBonus,
                               .Period = Patience.RegenerationTimeInSecs,
                               .SeasonEnd = facade->StandaloneMiniGames->EndTime()};
    if (const auto capacity = parentManager->TryGetBooster<CPlayerDataStandaloneMiniGameBonusCapacityBooster>(
            EStandaloneMiniGameBooster::Capacity)) {
        recovery.BonusCapacity = capacity->CapacityBonus;
        recovery.BonusCapacityEnd = capacity->FinishTime();
    }
    if (const auto recharge = parentManager->TryGetBooster<CPlayerDataStandaloneMiniGameFasterRechargeBooster>(
            EStandaloneMiniGameBooster::Recharge)) {
        recovery.FasterPeriod = recharge->OverrideRechargeTimeInSeconds;
        recovery.FasterPeriodEnd = recharge->FinishTime();
    }
    return recovery;
}

// Depends on the moment of the call, so the result can drop when a capacity booster ends.
int PatienceManager::GetMaxCapacity() const {
    return Recovery().CapacityAt(CInAppPurchases::GrantTime());
}

std::int64_t PatienceManager::GetRegenerationTime() const {
    const SPatienceRecovery recovery = Recovery();
    // At the finish time itself the normal period already applies.
    return CInAppPurchases::GrantTime() < recovery.FasterPeriodEnd ? recovery.FasterPeriod : recovery.Period;
}

// Not clamped: the result is negative once the target time has passed.
std::int64_t PatienceManager::GetRemainingTimeToGenerateNext() const {
    return NextTargetTimeGeneration() - CInAppPurchases::GrantTime();
}

void PatienceManager::TryGenerateNew() {
    const int points = Recovery().Regain(LastPatienceRegenerationTime, CInAppPurchases::GrantTime(), GetCount());
    if (points > 0) {
        // Equal copies rise together, so 3 and 3 become 4 and 4. If they differ already, as when a
        // spent point is unconfirmed, only the shown one rises: 2 and 3 become 3 and 3.
        const auto [shown, stored] = facade->Currency->GetCurrency(CurrencyType);
        // The server counts them too, but tells of them only now and then.
        facade->Currency->SetCurrencyAmount(CurrencyType, shown + points,
                                            shown == stored ? EPlayerDataType::All : EPlayerDataType::Local);
        facade->Currency->OnChange.Invoke();
        regained += points;
        OnNewGenerated.Invoke();
    }
}

// Regains what is due first, so the comparison uses the current amount. With 2 regained, 5 shown
// and 4 stored, the gap of 1 is explained and the stored copy becomes 5. A gap of 3 is more than
// regeneration accounts for and is left alone.
void PatienceManager::FollowServer() {
    TryGenerateNew();
    const auto [shown, stored] = facade->Currency->GetCurrency(CurrencyType);
    // An answer that is still on its way may be from before the latest points came back.
    if (shown == stored && !CServerHits::Client().IsBusy()) {
        regained = 0;
    } else if (shown > stored && shown - stored <= regained) {
        facade->Currency->SetCurrencyAmount(CurrencyType, shown, EPlayerDataType::Remote);
    }
}

// Due points are added under the old stamp before fullness is judged. From full, the period starts
// at this spending; otherwise the time spent full would count toward the next point.
void PatienceManager::SpendPatience() {
    TryGenerateNew();
    if (IsFull()) {
        ResetRegenerationTime();
    }
    facade->Currency->SpendCurrency(CurrencyType, 1);
}

void PatienceManager::ResetRegenerationTime() {
    LastPatienceRegenerationTime = CInAppPurchases::GrantTime();
}

void PatienceManager::OpenBoostersMenu() {
    mainMenu->MenuManagerGlobal->OpenStandaloneMiniGameBoostersMenu();
}

CEvent<>& PatienceManager::OnCurrencyChanged() const {
    return facade->Currency->OnChange;
}

void PatienceManager::OnBoosterActivated(CPlayerDataStandaloneMiniGameBoosterBase& booster) {
    const bool isCapacity = booster.Type == EStandaloneMiniGameBooster::Capacity;
    // The restart comes before TryGenerateNew, so time that passed while patience was full earns
    // no points.
    if (isCapacity && IsFull()) {
        ResetRegenerationTime();
    }
    // Points that are due under the booster come at once. The server's answer includes them.
    TryGenerateNew();
    // Raised last, so listeners already see the points that were just regained.
    if (isCapacity) {
        OnCapacityBoosterActivated.Invoke();
    }
}

} // namespace tramvik
