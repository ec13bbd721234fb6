#include "menus/dispatch/DispatchForContractMenu.h"

#include "art/kit/Node.h"
#include "core/camera/Movement.h"
#include "engine/logging/Debug.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/contracts/ContractsMenuItem.h"
#include "menus/contracts/ContractsMenuRewardList.h"
#include "menus/dispatch/DispatchForContractStateMessenger.h"
#include "menus/dispatch/DispatchMenuAdButton.h"
#include "menus/dispatch/DispatchMenuBase.h"
#include "menus/dispatch/DispatchMenuPlayerHints.h"
#include "menus/dispatch/DispatchMenuPoolHandler.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/QuickOfferTrigger.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/VehicleId.h"
#include "ui/hud/statusbar/WarehouseMaterialDetail.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

namespace {

const CMenuRegistration dispatchForContractRegistration(
    EWorldMenuId::DispatchForContract,
    Template<CDispatchForContractMenu>("DispatchForContract", &CDispatchForContractMenu::Build),
    CMenuRegistration::AlwaysPreloadMenu);

} // namespace

CDispatchForContractMenu& CDispatchForContractMenu::Build(GameObject& root) {
    auto& menu = root.Add<CDispatchForContractMenu>();
    menu.contractMenuItem =
        kit::Node(menu.BuildFrame(root)).Part<CContractsMenuItem>("Contract", CContractsMenuItem::EPlace::DispatchMenu);
    kit::Node(root).Part<CContractsMenuRewardList>("RewardList");
    return menu;
}

CMenuBase& CDispatchForContractMenu::Init(CMenuManagerBase& menuManager) {
    poolHandler->RegisterContractItem(*contractMenuItem);
    contractMenuItem->Init();
    stateMessenger->OnClaim = Bind(this, &CDispatchForContractMenu::OnContractComplete);
    facade->Contracts->OnPremiumLeagueContractChange.AddListener(
        Bind(this, &CDispatchForContractMenu::OnPremiumLeagueContractChanged));
    facade->Contracts->SubscribeForContractsChange(*this);
    return CDispatchMenuBaseBase::Init(menuManager);
}

const std::string& CDispatchForContractMenu::TargetId() const {
    return MenuManagerWorld->ContractTargetId;
}

std::string CDispatchForContractMenu::ActualContractId() const {
    return contractMenuItem->ContractData() ? contractMenuItem->ContractData()->Id() : std::string();
}

EStoryContract CDispatchForContractMenu::ActualStoryContractId() const {
    return contractMenuItem->ContractData() ? contractMenuItem->ContractData()->Story.Id() : EStoryContract::None;
}

RectTransform& CDispatchForContractMenu::GetMoreMaterialsButton() const {
    return poolHandler->GetMoreButton().GetRectTransform();
}

RectTransform& CDispatchForContractMenu::MaterialForContractRect() const {
    return contractMenuItem->MaterialImageRT();
}

void CDispatchForContractMenu::SetMenuData(EVehicleId changedVehicle, bool updateMaterialFromWarehouse) {
    const auto contract = facade->Contracts->GetContract(TargetId(), true);
    if (!contract) {
        if (!isContractGone) {
            CDebug::LogError("The dispatch menu stays as it is, since there is no contract " + TargetId());
        }
        return;
    }
    contractMenuItem->Set(std::make_shared<CContractsMenuItem::CItemData>(contract));
    if (updateMaterialFromWarehouse) {
        WarehouseDetail().UpdateShownMaterial(contract->MaterialToTransport(), false);
    }
    const bool materialFullyTransported = facade->Contracts->IsContractFullyTransported(*contract);
    if (materialFullyTransported) {
        poolHandler->ShowVehicles(false);
        tutorialAnalytics.ProcessContract(contract.get());
    } else {
        poolHandler->Set(*contract, changedVehicle);
    }
    stateMessenger->Set(contract, materialFullyTransported);
    TryShowPlayerHint(*contract, materialFullyTransported);
}

void CDispatchForContractMenu::TryShowPlayerHint(const CPlayerDataContractDecorator& contract,
                                                 bool materialFullyTransported) {
    if (stateMessenger->IsDevazVisibleAboveMenu() || materialFullyTransported) {
        playerHints->Hide();
    } else if (facade->Contracts->GetMaterialMissingForContract(contract.Id()) == 0) {
        playerHints->SetPlayerHasToWaitForVehiclesInContract();
    } else if (facade->Dispatchers->IsEveryoneBusy()) {
        playerHints->SetPlayerHasNoFreeDispatcher();
    } else if (facade->Materials->HaveMaterial(contract.MaterialToTransport(), 1)) {
        playerHints->SetPlayerHasToSentMaterialForContract(contract.MaterialToTransport());
    } else {
        playerHints->SetPlayerHasNotEnoughMaterial(contract.MaterialToTransport());
    }
}

void CDispatchForContractMenu::ShowMaterialFromWarehouse() {
    if (const CPlayerDataContractDecorator* contract = contractMenuItem->ContractData()) {
        WarehouseDetail().ShowSpecificMaterial(contract->MaterialToTransport(), false);
    }
}

bool CDispatchForContractMenu::CanRefreshActiveMenuOnWorldReEntered() const {
    return facade->Contracts->HasContract(TargetId());
}

void CDispatchForContractMenu::MenuOpenEnd() {
    CDispatchMenuBaseBase::MenuOpenEnd();
    TrySendQuickOfferTrigger();
    if (MenuManagerGlobal->IsMenuActive(EGlobalMenuId::Contracts)) {
        OpenMaterialMenu();
    }
}

void CDispatchForContractMenu::MenuCloseStart() {
    CDispatchMenuBaseBase::MenuCloseStart();
    contractMenuItem->DoCleanup();
}

void CDispatchForContractMenu::MenuCloseEnd() {
    contractMenuItem->OnRecycle();
    isContractGone = false;
    CDispatchMenuBaseBase::MenuCloseEnd();
}

void CDispatchForContractMenu::OnContractComplete() {
    const auto contract = facade->Contracts->GetContract(TargetId(), true);
    if (!contract) {
        return;
    }
    EVehicleId vehicle{};
    const bool presentsVehicle = contract->Type() == EContractType::Story &&
                                 facade->Contracts->IsLastStoryTask(*contract) &&
                                 facade->Contracts->HasStoryFinalVehicleReward(*contract, vehicle);
    isContractGone = true;
    if (!contractMenuItem->RequestCollectContractReward()) {
        isContractGone = false;
    } else if (presentsVehicle) {
        MenuManagerWorld->KillAllMenus();
        Movement->ReturnToCachedZoom();
    } else {
        OpenMaterialMenu();
    }
}

void CDispatchForContractMenu::TrySendQuickOfferTrigger() {
    const CPlayerDataContractDecorator* contract = contractMenuItem->ContractData();
    if (!contract || (contract->Rarity() & ERarity::Legendary) == ERarity::None || contract->AllMaterialTransported() ||
        facade->Vehicles->GetUsableVehiclesFor(*contract, true) > 0) {
        return;
    }
    facade->Store->RequestQuickOffer(EQuickOfferTrigger::CantCompleteContractByLegendary, contract->Id());
}

void CDispatchForContractMenu::OnPremiumLeagueContractChanged(CPlayerDataContractDecorator& contract,
                                                              EPremiumContractChangeState) {
    if (IsActive() && contract.Id() == TargetId() && !contract.LeaguePremium.IsUnlocked()) {
        Leave();
    }
}

void CDispatchForContractMenu::OnContractRemoved(CPlayerDataContractDecorator& contract) {
    // On a map that is put away, the return to it finds out.
    if (IsActive() && Object().IsActiveInHierarchy() && contract.Id() == TargetId() &&
        !std::exchange(isContractGone, true)) {
        Leave();
    }
}

void CDispatchForContractMenu::Leave() {
    QueuCloseThisMenu();
    Movement->ReturnToCachedZoom();
    MenuManagerWorld->OpenMaterialMenu();
}

} // namespace tramvik
