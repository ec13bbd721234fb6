#include "menus/contracts/ContractsMenu.h"

#include "config/materials/SpecialItemType.h"
#include "engine/logging/Debug.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/contracts/ContractsMenuTabContentPoolHandler.h"
#include "platform/canvas/RectTransform.h"
#include "platform/di/Container.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/lists/UiPooledLayout.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

void CContractsMenu::Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus,
                               CTutorialHighlight& highlight, Container& container) {
    facade = managers;
    menuManagerGlobal = globalMenus;
    tutorialHighlight = highlight;
    diContainer = container;
}

CMenuBase& CContractsMenu::Init(CMenuManagerBase& menuManager) {
    CTabMenuBase::Init(menuManager);
    const auto sharedPool = std::make_shared<std::vector<CUiPooledLayoutBase::CPoolItem>>();
    for (const auto& pool : pools) {
        pool->Init(*this, sharedPool, *diContainer);
    }
    // After the tabs, so that their slots are up to date when the menu hears of a change.
    facade->Contracts->SubscribeForContractsChange(*this);
    return *this;
}

bool CContractsMenu::CanBeClosedByEscape() const {
    return CTabMenuBase::CanBeClosedByEscape() && !tutorialHighlight->IsActive() &&
           !menuManagerGlobal->IsMenuActive(EGlobalMenuId::TutorialCommentatorRight);
}

void CContractsMenu::MenuOpenStart() {
    for (const auto& pool : pools) {
        pool->OnMenuOpenStart();
    }
    CTabMenuBase::MenuOpenStart();
}

void CContractsMenu::MenuOpenEnd() {
    Set(true);
    CTabMenuBase::MenuOpenEnd();
    for (const auto& [type, action] : std::exchange(actionsOnOpened, {})) {
        if (auto* pool = GetPoolHandler(type)) {
            action(*pool);
        }
    }
}

void CContractsMenu::MenuCloseStart() {
    for (const auto& pool : pools) {
        pool->OnMenuCloseStart();
    }
    CTabMenuBase::MenuCloseStart();
}

void CContractsMenu::MenuCloseEnd() {
    for (const auto& pool : pools) {
        pool->DeactivatePool();
    }
    CTabMenuBase::MenuCloseEnd();
    RequestContractsAsSeen();
}

void CContractsMenu::OnTabsSwitched(int fromIndex, int toIndex) {
    if (!IsActive()) {
        return;
    }
    if (fromIndex != NoTab) {
        pools.at(static_cast<size_t>(fromIndex))->DeactivatePool();
    }
    if (MenuState() != EMenuState::Opening) {
        Set(true);
    }
    CTabMenuBase::OnTabsSwitched(fromIndex, toIndex);
    RequestContractsAsSeen();
}

bool CContractsMenu::IsMenuOpenedOrClosing() const {
    return MenuState() == EMenuState::Opened || MenuState() == EMenuState::Closing;
}

void CContractsMenu::OnContractAdded(const std::string& contractId, const std::string& replacedContractId) {
    if (IsMenuOpenedOrClosing()) {
        NewAddedContract = facade->Contracts->GetContract(contractId);
        Set(true, nullptr, replacedContractId);
        NewAddedContract = nullptr;
    }
}

void CContractsMenu::OnContractRemoved(CPlayerDataContractDecorator& contract) {
    if (IsMenuOpenedOrClosing()) {
        Set(false, &contract);
    }
}

void CContractsMenu::OnContractMaterialChanged(const std::string&, int) {
    if (IsMenuOpenedOrClosing()) {
        Set(false);
    }
}

void CContractsMenu::Set(bool doAnimation, const CPlayerDataContractDecorator* removedContract,
                         const std::string& replacedContractId) {
    CContractsMenuTabContentPoolHandler& pool = *pools.at(static_cast<size_t>(CurrentActiveTab()));
    if (removedContract && !pool.HoldsContractType(removedContract->Type())) {
        return;
    }
    DoAnimation = doAnimation && !removedContract && replacedContractId.empty();
    pool.UpdateItems(removedContract, replacedContractId);
    if (std::exchange(showBeginningOfContracts, false) || IsAnyContractReadyForCollect(pool.TabContentContractType())) {
        pool.MoveToTheStartOfContracts();
    }
    pool.SetActive(true);
    pool.AddComingSoon(DoAnimation);
    DoAnimation = false;
}

void CContractsMenu::RequestContractsAsSeen() {
    std::vector<std::string> ids(seenContracts.begin(), seenContracts.end());
    seenContracts.Clear();
    if (!ids.empty() && facade && facade->Contracts) {
        facade->Contracts->RequestSetContractAsSeen(ids);
    }
}

void CContractsMenu::SetTabToShowBeginningOfContracts() {
    if (MenuState() == EMenuState::Opened) {
        pools.at(static_cast<size_t>(CurrentActiveTab()))->MoveToTheStartOfContracts();
    } else {
        showBeginningOfContracts = true;
    }
}

bool CContractsMenu::IsAnyContractReadyForCollect(EContractType contractType) const {
    return facade->Contracts->IsAnyContract(
        contractType, [](const CPlayerDataContractDecorator& contract) { return contract.IsAllMaterialDispatched; });
}

CContractsMenuTabContentPoolHandler* CContractsMenu::GetPoolHandler(EContractType type) const {
    for (const auto& pool : pools) {
        if (pool->HoldsContractType(type)) {
            return pool.Get();
        }
    }
    CDebug::LogError(Format("The contracts menu has no tab for contracts of type {0}", type));
    return nullptr;
}

RectTransform* CContractsMenu::GetContractTransform(EStoryContract contractId) const {
    return pools.front()->GetContractById(contractId);
}

void CContractsMenu::PointAtContracts(EContractType contractType, EPointAtTarget pointAtTarget, ERegion region) {
    OnMenuOpened(contractType, Bind(this, [=](CContractsMenuTabContentPoolHandler& pool) {
                     pool.PointArrowsAtContracts(pointAtTarget, region, ESpecialItemType::None);
                 }));
}

void CContractsMenu::PointAtContracts(EContractType contractType, ESpecialItemType specialItemType) {
    OnMenuOpened(contractType, Bind(this, [=](CContractsMenuTabContentPoolHandler& pool) {
                     pool.PointArrowsAtContracts(EPointAtTarget::GoTo, ERegion::None, specialItemType);
                 }));
}

void CContractsMenu::DoPulseContract(const std::string& contractId, EContractType type) {
    OnMenuOpened(type,
                 Bind(this, [=](CContractsMenuTabContentPoolHandler& pool) { pool.PulseContract(contractId, true); }));
}

void CContractsMenu::DoPulseDiscard(EContractType contractType) {
    OnMenuOpened(contractType, Bind(this, [](CContractsMenuTabContentPoolHandler& pool) { pool.PulseDiscard(); }));
}

void CContractsMenu::OnMenuOpened(EContractType type, PoolAction action) {
    if (MenuState() != EMenuState::Opened) {
        actionsOnOpened.emplace_back(type, std::move(action));
    } else if (auto* pool = GetPoolHandler(type)) {
        action(*pool);
    }
}

} // namespace tramvik
