/*
 * Answers whether a premium league contract is open or shown, and builds a contract's client state
 * around its shared item.
 */
#include "playerdata/contracts/PlayerDataContractDecorator.h"

#include "playerdata/league/PlayerDataLeagueManager.h"

namespace tramvik {

bool CContractLeaguePremium::IsUnlocked() const {
    // What was begun with the last pass can be finished.
    return !IsLeaguePremium() || leagueManager->IsExtraPremiumEnabled() || contractItem->HasReceivedGoods();
}

bool CContractLeaguePremium::CanBeVisible() const {
    return IsUnlocked() || !leagueManager->IsPremiumEnabled();
}

// Contract is declared first, so the other members can copy it and read the remaining amount; an
// item loaded with 0 left starts as dispatched.
CPlayerDataContractDecorator::CPlayerDataContractDecorator(std::shared_ptr<CContractItem> item, bool isStoryUnlocked,
                                                           Ref<CPlayerDataLeagueManager> leagueManager)
    : Contract(std::move(item)), Story(Contract, isStoryUnlocked), LeaguePremium(Contract, std::move(leagueManager)),
      IsAllMaterialDispatched(AllMaterialTransported()) {}

CContractDataPrototype CPlayerDataContractDecorator::GetPrototype() const {
    return {Id(), Type(), SeenContract(), ContractPosition(), Contract->ContractStoryContext.GetPrototype()};
}

} // namespace tramvik
