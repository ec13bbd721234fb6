#pragma once

#include "ui/widgets/lists/UiPooledLayout.h"

namespace tramvik {

class CContractsMenuItem;
class CContractsMenuTabContentPoolHandler;
class CPlayerDataContractDecorator;

/// What one contract card shows.
struct CContractsMenuItemData final : CUiPoolData {
    /// Without a pool handler, for the dispatch menu.
    explicit CContractsMenuItemData(std::shared_ptr<CPlayerDataContractDecorator> contract,
                                    CContractsMenuTabContentPoolHandler* poolHandler = nullptr, int unlockLevel = -1);
    /// A placeholder, which waits for the replacement of a removed contract.
    CContractsMenuItemData(std::string discardedContractId, CContractsMenuTabContentPoolHandler& poolHandler);

    std::string ContractId;
    int UnlockLevel = -1;
    bool IsWaitingForActivation = false;
    float AnimationDelay = 0;
    /// It has just taken a removed contract's slot, and slides in once.
    bool ReplacingNonStoryContract = false;
    Ref<CContractsMenuTabContentPoolHandler> PoolHandler;
    Ref<CContractsMenuItem> AssignedMenuItem;
    /// Null for a placeholder.
    std::shared_ptr<CPlayerDataContractDecorator> ContractDecorator;
};

} // namespace tramvik
