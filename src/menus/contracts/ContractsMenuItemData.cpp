#include "menus/contracts/ContractsMenuItemData.h"

#include "menus/contracts/ContractsMenuTabContentPoolHandler.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"

namespace tramvik {

CContractsMenuItemData::CContractsMenuItemData(std::shared_ptr<CPlayerDataContractDecorator> contract,
                                               CContractsMenuTabContentPoolHandler* poolHandler, int unlockLevel)
    : ContractId(contract->Id()), UnlockLevel(unlockLevel), PoolHandler(poolHandler),
      ContractDecorator(std::move(contract)) {}

CContractsMenuItemData::CContractsMenuItemData(std::string discardedContractId,
                                               CContractsMenuTabContentPoolHandler& poolHandler)
    : ContractId(std::move(discardedContractId)), IsWaitingForActivation(true), PoolHandler(poolHandler) {}

} // namespace tramvik
