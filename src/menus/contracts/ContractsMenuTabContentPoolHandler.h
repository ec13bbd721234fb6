#pragma once

#include "config/materials/SpecialItemType.h"
#include "menus/contracts/ContractsMenuItem.h"
#include "menus/contracts/ContractsMenuTabContentReplacementManager.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "ui/widgets/lists/UiPooledLayout.h"

namespace tramvik {

class CContractsMenu;
class CContractsMenuComingSoon;
class CHintArrowController;
class CPlayerDataContractDecorator;
class CPlayerDataManagerFacade;
class Container;
class GameObject;
class Label;
class RectTransform;
struct CContractDataPrototype;

/// The row of cards of one tab: which it holds and in what order, and the pointers at them.
class CContractsMenuTabContentPoolHandler final : public CUiPooledLayout<CContractsMenuItem::CItemData> {
public:
    enum class EPointAtTarget { None, GoTo, Discard, Contract, Collect };

    /// Adds the row to a tab's page.
    static CContractsMenuTabContentPoolHandler& Build(GameObject& page, EContractType type, Label& countText);

    void Construct(CPlayerDataManagerFacade& managers, CHintArrowController& arrows);
    void Init(CContractsMenu& menu, const PoolList& sharedPool, Container& container);
    // For every tab, shown or not, because each keeps the count on its button.
    void OnMenuOpenStart();
    void OnMenuCloseStart();

    EContractType TabContentContractType() const { return tabContentContractType; }
    bool HoldsContractType(EContractType type) const { return type == tabContentContractType; }
    int GetMaxNonStoryContractsCount(ERegion region) const;
    RectTransform* GetContractById(EStoryContract id) const;

    /// Sorts once for each showing of the tab; after that the cards keep their places.
    void UpdateItems(const CPlayerDataContractDecorator* removedContract = nullptr,
                     const std::string& replacedContractId = {});
    void AddComingSoon(bool doAnimation);
    void DeactivatePool();
    void MoveToTheStartOfContracts();

    void PointArrowsAtContracts(EPointAtTarget target, ERegion region, ESpecialItemType rewardItemType);
    void PulseContract(const std::string& contractId, bool includeLockedContracts);
    void PulseDiscard();

    Ref<CContractsMenu> ContractsMenu;

private:
    using CItemData = CContractsMenuItem::CItemData;

    struct SPointingFilter {
        bool includeLockedContracts = false;
        ERegion region = ERegion::None;
        ESpecialItemType rewardItemType = ESpecialItemType::None;
    };

    Items MakeCards();
    void SetDelayedAnimations(const Items& cards);
    bool IsLeagueContractHidden() const;
    void ShowStoryOutlook(int cardCount);
    void SetContentWidth(int bonusItems);
    void SetNumberOfContractsOnTabButton();
    void OnContractsChange(CPlayerDataContractDecorator& changed, const CContractDataPrototype&);
    void UpdateExtraPremiumContracts(CPlayerDataContractDecorator& contract, EPremiumContractChangeState changeState);

    static bool CanPointAtContract(const CItemData& card, const SPointingFilter& filter);
    /// `None` when the card has nothing of the kind to point at.
    EPointAtTarget AdjustTarget(const CItemData& card, EPointAtTarget target) const;
    std::string GetContractToScrollTo(EPointAtTarget target, const SPointingFilter& filter) const;
    int GetContractIndex(const std::string& contractId) const;
    std::shared_ptr<CItemData> GetActiveContract(const std::string& contractId);
    void ScrollToContract(const std::string& contractId, Action<> onComplete);
    /// False when there was no card to point at.
    bool PointAtVisibleCards(EPointAtTarget target, const SPointingFilter& filter);
    void PointAt(const CContractsMenuItem& card, EPointAtTarget target);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CHintArrowController> hintArrowController;
    Ref<Label> tabButtonSumOfContractsText;
    Ref<CContractsMenuComingSoon> comingSoon;
    /// Fills the room that a short row of story contracts leaves.
    Ref<RectTransform> storyOutlook;
    std::optional<CContractsMenuTabContentReplacementManager> replacementManager;
    EContractType tabContentContractType = EContractType::None;
    float totalAnimationDelay = 0;
    bool sortingBlocked = false;
};

} // namespace tramvik
