#include "playerdata/negotiation/StandaloneDeliveryNegotiationMiniGamePatienceManager.h"

#include <algorithm>

#include "config/minigames/ConfigStaticMiniGameDeliveryNegotiation.h"
#include "core/root/BaseGameShortcut.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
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

int PatienceManager::GetMaxCapacity() const {
    int capacity = CConfigStaticMiniGameDeliveryNegotiation::Patience.MaxPoints;
    const auto booster = parentManager->TryGetBooster<CPlayerDataStandaloneMiniGameBonusCapacityBooster>(
        EStandaloneMiniGameBooster::Capacity);
    if (booster && booster->IsActive()) {
        capacity += booster->CapacityBonus;
    }
    const CPlayerDataStandaloneMiniGamePassManager& pass = facade->StandaloneMiniGames->Pass;
    return capacity + (pass.IsPremiumWithBonusEnabled() ? pass.GetPassConfig().PremiumExtraPatiencePoints : 0);
}

std::int64_t PatienceManager::GetRegenerationTime() const {
    const auto booster = parentManager->TryGetBooster<CPlayerDataStandaloneMiniGameFasterRechargeBooster>(
        EStandaloneMiniGameBooster::Recharge);
    return booster && booster->IsActive() ? booster->OverrideRechargeTimeInSeconds
                                          : CConfigStaticMiniGameDeliveryNegotiation::Patience.RegenerationTimeInSecs;
}

std::int64_t PatienceManager::GetRemainingTimeToGenerateNext() const {
    return NextTargetTimeGeneration() - CBaseGameShortcut::EpochTime();
}

void PatienceManager::TryGenerateNew() {
    if (!facade->StandaloneMiniGames->HasTimeLeft()) {
        return;
    }
    const int points =
        SDeliveryNegotiationPatience::Regain(LastPatienceRegenerationTime, CBaseGameShortcut::EpochTime(),
                                             GetRegenerationTime(), GetMaxCapacity() - GetCount());
    if (points > 0) {
        const auto [shown, stored] = facade->Currency->GetCurrency(CurrencyType);
        facade->Currency->AddCurrencyAmount(CurrencyType, points);
        if (shown == stored) {
            // The server counts them too, but tells of them only now and then.
            facade->Currency->SetCurrencyAmount(CurrencyType, stored + points, EPlayerDataType::Remote);
        }
        regained += points;
        OnNewGenerated.Invoke();
    }
}

void PatienceManager::FollowServer() {
    TryGenerateNew();
    const auto [shown, stored] = facade->Currency->GetCurrency(CurrencyType);
    if (shown == stored) {
        regained = 0;
    } else if (shown > stored && shown - stored <= regained) {
        facade->Currency->SetCurrencyAmount(CurrencyType, shown, EPlayerDataType::Remote);
    }
}

void PatienceManager::SpendPatience() {
    if (IsFull()) {
        ResetRegenerationTime();
    }
    facade->Currency->SpendCurrency(CurrencyType, 1);
}

void PatienceManager::ResetRegenerationTime() {
    LastPatienceRegenerationTime = CBaseGameShortcut::EpochTime();
}

void PatienceManager::OpenBoostersMenu() {
    mainMenu->MenuManagerGlobal->OpenStandaloneMiniGameBoostersMenu();
}

CEvent<>& PatienceManager::OnCurrencyChanged() const {
    return facade->Currency->OnChange;
}

void PatienceManager::OnBoosterActivated(CPlayerDataStandaloneMiniGameBoosterBase& booster) {
    if (booster.Type != EStandaloneMiniGameBooster::Capacity) {
        return;
    }
    if (IsFull()) {
        ResetRegenerationTime();
    }
    OnCapacityBoosterActivated.Invoke();
}

} // namespace tramvik
