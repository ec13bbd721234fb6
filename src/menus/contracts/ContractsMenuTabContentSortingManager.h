#pragma once

#include "menus/contracts/ContractsMenuItem.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/StoryContract.h"

namespace tramvik {

class CPlayerDataContractDecorator;
class CPlayerDataContractsManager;

/// Puts the cards that the player can act on first. Placeholders keep their places.
class CContractsMenuTabContentSortingManager {
public:
    using Card = CContractsMenuItem::CItemData;
    using Cards = std::vector<std::shared_ptr<Card>>;

    explicit CContractsMenuTabContentSortingManager(const CPlayerDataContractsManager& manager) : contracts(manager) {}

    Cards Sort(EContractType tabContractType, Cards cards) const;

private:
    /// Not a strict weak order: a prerequisite ranks only against the story that waits for it.
    int CompareStoryContracts(const Card& x, const Card& y) const;
    int CompareNonStoryContracts(const Card& x, const Card& y) const;
    bool IsDependentOnStoryContract(const CPlayerDataContractDecorator& contract, EStoryContract prerequisite) const;

    const CPlayerDataContractsManager& contracts;
};

} // namespace tramvik
