#pragma once

#include "config/materials/SpecialItemType.h"
#include "menus/contracts/ContractsMenuTabContentPoolHandler.h"
#include "platform/base/OrderedSet.h"
#include "playerdata/contracts/ContractObservers.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

class CMenuBase;
class CMenuManagerBase;
class CMenuManagerGlobal;
class CPlayerDataContractDecorator;
class CPlayerDataManagerFacade;
class CTutorialHighlight;
class CUiTextEmptySpace;
class Container;
class GameObject;
class RectTransform;

/// Every contract that the player holds, as a row of cards for each type. Tab i shows the type i + 1.
class CContractsMenu final : public CTabMenuBase,
                             public IUnderlayMenu,
                             public IContractAdded,
                             public IContractRemoved,
                             public IContractMaterialChanged {
public:
    using EPointAtTarget = CContractsMenuTabContentPoolHandler::EPointAtTarget;

    static CContractsMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus, CTutorialHighlight& highlight,
                   Container& container);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;

    void SetTabToShowBeginningOfContracts();
    /// It is reported at the next change of tab, or when the menu has closed.
    void RequestContractAsSeenOnMenuClose(const std::string& seenContractId) { seenContracts.Add(seenContractId); }
    bool IsAnyContractReadyForCollect(EContractType contractType) const;
    CContractsMenuTabContentPoolHandler* GetPoolHandler(EContractType type) const;
    /// Null while the story's card is out of sight.
    RectTransform* GetContractTransform(EStoryContract contractId) const;

    // These wait until the menu is open.
    void PointAtContracts(EContractType contractType, EPointAtTarget pointAtTarget, ERegion region = ERegion::None);
    void PointAtContracts(EContractType contractType, ESpecialItemType specialItemType);
    void DoPulseContract(const std::string& contractId, EContractType type);
    void DoPulseDiscard(EContractType contractType);

    void OnContractAdded(const std::string& contractId, const std::string& replacedContractId) override;
    void OnContractRemoved(CPlayerDataContractDecorator& contract) override;
    void OnContractMaterialChanged(const std::string& contractId, int materialCarried) override;

    Ref<CUiTextEmptySpace> NoStoryContracts;
    Ref<CUiTextEmptySpace> AllStoriesFinished;
    // These two hold only during a rebuild.
    bool DoAnimation = false;
    std::shared_ptr<CPlayerDataContractDecorator> NewAddedContract;

private:
    using PoolAction = Action<CContractsMenuTabContentPoolHandler&>;

    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void OnTabsSwitched(int fromIndex, int toIndex) override;

    bool IsMenuOpenedOrClosing() const;
    void Set(bool doAnimation, const CPlayerDataContractDecorator* removedContract = nullptr,
             const std::string& replacedContractId = {});
    void RequestContractsAsSeen();
    void OnMenuOpened(EContractType type, PoolAction action);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CTutorialHighlight> tutorialHighlight;
    Ref<Container> diContainer;
    std::vector<Ref<CContractsMenuTabContentPoolHandler>> pools;
    std::vector<std::pair<EContractType, PoolAction>> actionsOnOpened;
    OrderedSet<std::string> seenContracts;
    bool showBeginningOfContracts = false;
};

} // namespace tramvik
