#include "navigation/handlers/GoToHandlerContracts.h"

#include "core/assets/Looks.h"
#include "menus/contracts/ContractsMenu.h"
#include "navigation/GoToController.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

using ContractsFlag = CGoToContracts::ESpecialFlag;

/// The first of the types besides the story's that passes; `None` when none does.
EContractType FirstSideContractType(FunctionRef<bool(EContractType)> passes) {
    for (const EContractType type : {EContractType::Casual, EContractType::Vip, EContractType::League}) {
        if (passes(type)) {
            return type;
        }
    }
    return EContractType::None;
}

} // namespace

void CGoToHandlerContracts::Process(const RequestPtr& request) {
    if (!TryProcessSpecificContract(*request)) {
        return;
    }
    if (request->Has(ContractsFlag::PulseDiscard)) {
        ProcessDiscard();
    } else if (request->Has(ContractsFlag::CompleteAnyContract)) {
        ProcessAnyContract(*request);
    } else if (request->ContractType == EContractType::Casual && request->Region != ERegion::None &&
               !Player().Contracts->IsContractOfTypeByRegionAvailable(EContractType::Casual, request->Region)) {
        const ERegion highest = Player().Progress->HighestUnlockedRegion();
        Refuse("GoTo.Contracts.CasualActualRegion", ToUnderlying(highest), NameOf(highest));
    } else {
        ProcessType(*request, request->ContractType);
    }
    if (request->Has(ContractsFlag::ShowXpRequiredForNextLevel)) {
        ExecuteRoutine(ShowRequiredXp());
    }
}

bool CGoToHandlerContracts::TryProcessSpecificContract(CGoToContracts& request) {
    const auto assumeType = [&request](EContractType type) {
        if (request.ContractType == EContractType::None) {
            request.ContractType = type;
        }
    };
    if (!request.ContractId.empty()) {
        if (const auto contract = Player().Contracts->GetContract(request.ContractId, true)) {
            assumeType(contract->Type());
            Menu().DoPulseContract(request.ContractId, request.ContractType);
        }
    } else if (request.StoryContract != EStoryContract::None) {
        const auto contract = Player().Contracts->GetStoryContract(request.StoryContract);
        if (!contract) {
            Refuse("GoTo.Contracts.MissingStoryContract");
            return false;
        }
        assumeType(EContractType::Story);
        Menu().DoPulseContract(contract->Id(), EContractType::Story);
    } else if (request.ItemType != ESpecialItemType::None) {
        assumeType(EContractType::Vip);
        Menu().PointAtContracts(request.ContractType, request.ItemType);
    } else if (request.Has(ContractsFlag::PulseSpecific)) {
        Refuse("ContractsMenu.Item.ComingSoon.Info");
        return false;
    }
    return true;
}

void CGoToHandlerContracts::ProcessDiscard() {
    const EContractType type = FirstSideContractType(
        [this](EContractType each) { return Player().Contracts->IsAnyContractOfTypeReadyToBeDiscarded(each); });
    if (type == EContractType::None) {
        Refuse("ContractsMenu.Discard");
        return;
    }
    OpenContractsMenu(type);
    Menu().DoPulseDiscard(type);
    InvokeOnCompleteAction();
}

void CGoToHandlerContracts::ProcessAnyContract(const CGoToContracts& request) {
    const CPlayerDataContractsManager& contracts = *Player().Contracts;
    const EContractType type =
        contracts.IsAnyStoryContractUnlocked()
            ? EContractType::Story
            : FirstSideContractType([&](EContractType each) { return contracts.GetContractsByTypeCount(each) > 0; });
    if (type == EContractType::None) {
        Refuse("ContractsMenu.NoContractsToComplete");
    } else {
        ProcessType(request, type);
    }
}

void CGoToHandlerContracts::ProcessType(const CGoToContracts& request, EContractType type) {
    OpenContractsMenu(type);
    if (type != EContractType::None && !request.Has(ContractsFlag::PulseSpecific)) {
        Menu().PointAtContracts(type, CContractsMenu::EPointAtTarget::GoTo, request.Region);
    }
    InvokeOnCompleteAction();
}

void CGoToHandlerContracts::OpenContractsMenu(EContractType type) {
    const bool wasOpened = Menu().MenuState() == EMenuState::Opened;
    if (Menu().IsActive()) {
        GlobalMenus().CloseAllMenusExcept(EGlobalMenuId::Contracts);
    } else {
        GlobalMenus().CloseAllMenus();
    }
    if (IsGameModeActive(EGameMode::City)) {
        CityMenus().CloseAllMenus();
    }
    GlobalMenus().OpenContractsMenu(type, !wasOpened);
}

Routine CGoToHandlerContracts::ShowRequiredXp() {
    co_await WaitForOpening(EGlobalMenuId::Contracts);
    if (Menu().IsActive()) {
        ShowTooltip(Tr("GoTo.RequiredXp", Player().Progress->GetRemainingXpForNextLevel()));
    }
}

CContractsMenu& CGoToHandlerContracts::Menu() const {
    return *Ref(GlobalMenus().GetMenu<CContractsMenu>(EGlobalMenuId::Contracts));
}

} // namespace tramvik
