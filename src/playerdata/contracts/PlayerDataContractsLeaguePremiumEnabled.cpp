/*
 * Passes on two events, the enabling of a league pass and the loading of new user data, to those
 * who listen to the contracts manager, going through the premium league contracts held. It changes
 * no contract itself; it announces that the answers of IsUnlocked and CanBeVisible may have
 * changed.
 */
#include "playerdata/contracts/PlayerDataContractsLeaguePremiumEnabled.h"

#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"

namespace tramvik {

CPlayerDataContractsLeaguePremiumEnabled::CPlayerDataContractsLeaguePremiumEnabled(CPlayerDataManagerFacade& managers)
    : facade(managers) {}

void CPlayerDataContractsLeaguePremiumEnabled::SubscribeToEvents() {
    using Self = CPlayerDataContractsLeaguePremiumEnabled;
    facade->League->OnPremiumPassEnabledChange.AddListener(Bind(this, &Self::OnPremiumLeaguePassEnabled));
    facade->RefreshUser->OnNewDataLoaded.AddListener(Bind(this, &Self::NotifyPremiumLeagueContracts));
}

CPlayerDataContractsLeaguePremiumEnabled::Contracts
CPlayerDataContractsLeaguePremiumEnabled::GetPremiumLeagueContracts() const {
    Contracts premium = facade->Contracts->GetContractsByType(EContractType::League);
    // GetContractsByType returns a copy, so erasing here leaves the manager's own list whole.
    std::erase_if(premium, [](const auto& contract) { return !contract->LeaguePremium.IsLeaguePremium(); });
    return premium;
}

// The plain pass leaves an unstarted premium contract locked and hides it, while the extra one
// opens it. Losing a pass announces nothing here.
void CPlayerDataContractsLeaguePremiumEnabled::OnPremiumLeaguePassEnabled(bool isEnabled, bool isExtra) {
    if (!isEnabled) {
        return;
    }
    for (const auto& contract : GetPremiumLeagueContracts()) {
        if (!isExtra) {
            facade->Contracts->OnPremiumLeagueContractChange.Invoke(
                *contract, EPremiumContractChangeState::BuyNonExtraPremiumPass);
        } else if (!contract->Contract->HasReceivedGoods()) {
            // A begun one has been open all the while.
            facade->Contracts->NotifyContractIsAvailable(*contract);
        }
    }
}

void CPlayerDataContractsLeaguePremiumEnabled::NotifyPremiumLeagueContracts() {
    // Those that came with the day were taken in while the last pass was still in force.
    for (const auto& contract : GetPremiumLeagueContracts()) {
        // Sent for every premium contract, whatever the pass, so that listeners ask again.
        facade->Contracts->OnPremiumLeagueContractChange.Invoke(*contract, EPremiumContractChangeState::UserRefresh);
    }
}

} // namespace tramvik
