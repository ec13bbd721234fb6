#pragma once

#include "menus/contracts/ContractsMenuItem.h"
#include "playerdata/contracts/ContractObservers.h"

namespace tramvik {

class CContractsMenuTabContentPoolHandler;
class CPlayerDataContractDecorator;
class CPlayerDataManagerFacade;

/// The slots of one tab. A removed contract leaves a placeholder, so that its replacement takes the same place.
class CContractsMenuTabContentReplacementManager final : public Trackable,
                                                         public IContractAdded,
                                                         public IContractRemoved {
public:
    struct CContractPositionData {
        /// While pending, the contract that left the slot.
        std::string ContractId;
        bool PendingReplacement = false;
        /// The next card made for the slot slides in.
        bool ReplacingNonStoryContract = false;
    };

    CContractsMenuTabContentReplacementManager(CContractsMenuTabContentPoolHandler& owner,
                                               CPlayerDataManagerFacade& managers);

    // While the tab is shown the menu passes the changes on, and these two do nothing.
    void OnContractAdded(const std::string& contractId, const std::string& replacedContractId) override;
    void OnContractRemoved(CPlayerDataContractDecorator& contract) override;

    void UpdateOnRemoveOrAddContract(const CPlayerDataContractDecorator* removed,
                                     const CPlayerDataContractDecorator* added, const std::string& replacedContractId);
    void OnContractAddedInternal(const CPlayerDataContractDecorator& contract, const std::string& replacedContractId);
    void OnContractRemovedInternal(const CPlayerDataContractDecorator& contract);
    /// Takes the order of the cards.
    void UpdateContractPositions(const std::vector<std::shared_ptr<CContractsMenuItem::CItemData>>& menuContracts);

    std::vector<CContractPositionData> ContractsPositions;

private:
    bool NeedsPlaceholder(const CPlayerDataContractDecorator& removed) const;
    CContractPositionData* FindPosition(const std::string& contractId);
    void AddNewContractPosition(CContractPositionData position);
    void TryRemoveContractPosition(const std::string& contractId);
    void OnLeagueReset(const std::vector<std::shared_ptr<CPlayerDataContractDecorator>>& removedLeagueContracts);

    Ref<CContractsMenuTabContentPoolHandler> poolHandler;
    Ref<CPlayerDataManagerFacade> facade;
};

} // namespace tramvik
