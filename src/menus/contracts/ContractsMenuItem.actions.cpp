#include "menus/contracts/ContractsMenuItem.h"

#include "art/kit/Faces.h"
#include "art/sounds/AudioSound.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeData.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/Tweener.h"
#include "menus/contracts/ContractsMenuItemRewardsPool.h"
#include "menus/contracts/WeekendEventVisuals.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/DispatcherErrorState.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Currency.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/ContinentManager.h"
#include "world/regions/JumpToWorldController.h"

namespace tramvik {

RectTransform& CContractsMenuItem::MainActionButtonRT() const {
    return RectOf(*mainActionButton);
}

RectTransform& CContractsMenuItem::GoToButtonRectTransform() const {
    return viewButton->IsActiveInHierarchy() ? RectOf(*viewButton) : RectOf(*goToButton);
}

std::string_view CContractsMenuItem::HindranceToCollect() const {
    return ContractData()->Type() == EContractType::League ? facade->League->WhyClosed() : "";
}

CContractsMenuItem::EMainActionButtonState CContractsMenuItem::GetMainActionButtonState() const {
    using enum EMainActionButtonState;
    if (IsFinished()) {
        return Collect;
    }
    if (ContractData()->Type() == EContractType::Story) {
        return ShownFinalReward() ? FinalReward : None;
    }
    return facade->Dispatchers->GetDispatcherAssignedTo(itemData->ContractId) ? None : Skip;
}

void CContractsMenuItem::SetBottomButtons() {
    if (!ContractData()) {
        return;
    }
    SetMainActionButton(GetMainActionButtonState());
    const bool isAllDispatched = ContractData()->AllMaterialTransported();
    const bool canSpeedUp = isAllDispatched && mainButtonState == EMainActionButtonState::None;
    const bool isAlone = mainButtonState == EMainActionButtonState::None;
    goToButton->Object().SetActive(mainButtonState != EMainActionButtonState::Collect && !canSpeedUp);
    goToButton->SetCaption(Tr(isAlone           ? "ContractsMenu.Item.GoToSite"
                              : isAllDispatched ? "ContractsMenu.Item.View"
                                                : "ContractsMenu.Item.GoTo"));
    viewButton->SetActive(canSpeedUp);
    speedupButton->Object().SetActive(canSpeedUp);
    if (canSpeedUp) {
        speedupButton->SetPrice(ECurrency::HardCurrency, SpeedupPrice());
    }
}

void CContractsMenuItem::SetMainActionButton(EMainActionButtonState state) {
    using enum EMainActionButtonState;
    mainButtonState = state;
    mainActionButton->Object().SetActive(state != None);
    weekendEventVisuals->SetEnableDiscardButtonCanvasGroup(state == Skip);
    const std::string_view hindrance = HindranceToCollect();
    const bool canCollect = state == Collect && hindrance.empty();
    CTweenerExtensions::TweenOrStopCarefully(*collectButtonTweener, canCollect);
    switch (state) {
    case Collect:
        mainActionButton->SetRole(canCollect ? kit::Role::Confirm : kit::Role::Unavailable);
        mainActionButton->SetCaption(Tr("Generic.Collect"));
        finishedText->SetText(
            Tr(!canCollect && facade->League->IsSeasonOver() ? hindrance : "ContractsMenu.Item.Delivered"));
        break;
    case Skip:
        mainActionButton->SetRole(kit::Role::Danger);
        mainActionButton->SetCaption(Tr("ContractsMenu.Item.Discard"));
        break;
    default:
        mainActionButton->SetRole(kit::Role::Confirm);
        mainActionButton->SetCaption(Tr(state == Back ? "Generic.Back" : "ContractsMenu.Item.Prize"));
    }
}

void CContractsMenuItem::OnMainActionButtonClicked() {
    using enum EMainActionButtonState;
    if (!ContractData() || finalRewardFade.IsActive()) {
        return;
    }
    switch (mainButtonState) {
    case Collect:
        if (ContractData()->Type() == EContractType::Story) {
            GetPlayerToContractInWorld();
        } else if (const std::string_view hindrance = HindranceToCollect(); !hindrance.empty()) {
            CUiSimpleTooltip::Shared().ShowLocalized(hindrance);
        } else {
            RequestCollectContractReward();
        }
        break;
    case FinalReward:
        CAudioController::Instance().PlayClipOnButtonClick();
        SetMainActionButton(Back);
        FillFinalReward();
        SwitchFinalReward(true, true);
        break;
    case Back:
        CAudioController::Instance().PlayClipOnButtonClick();
        SetMainActionButton(FinalReward);
        SwitchFinalReward(false, true);
        break;
    case Skip:
        CAudioController::Instance().PlayClipOnButtonClick();
        menuManagerGlobal->OpenContractDiscardMenu(itemData->ContractId);
        break;
    case None:
        break;
    }
}

bool CContractsMenuItem::RequestCollectContractReward() {
    const bool isAccepted =
        facade->Contracts->RequestCollectContractRewards(itemData->ContractId, rewards->GetParticleSources());
    if (isAccepted) {
        CAudioController::Instance().PlayClipOnClaimContract();
    }
    return isAccepted;
}

int CContractsMenuItem::SpeedupPrice() const {
    return facade->Dispatchers->GetSpeedupPrice(itemData->ContractId);
}

void CContractsMenuItem::OnSpeedupButtonClicked() {
    if (menuManagerGlobal->EnsureCanPay({ECurrency::HardCurrency, SpeedupPrice()})) {
        confirmOverlay->Set(Bind(this, &CContractsMenuItem::SpeedUp), Bind(this, &CContractsMenuItem::SpeedupPrice));
    }
}

void CContractsMenuItem::SpeedUp() {
    if (facade->Dispatchers->SpeedUpContract(itemData->ContractId, &RectOf(*speedupButton)) ==
        EDispatcherErrorState::EverythingOk) {
        CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::HardCurrency);
        CAudioController::Instance().PlayClipOnSpeedUp();
    }
}

void CContractsMenuItem::OnCardClicked() {
    if (!ContractData()) {
        return;
    }
    if (mainButtonState == EMainActionButtonState::Collect) {
        OnMainActionButtonClicked();
    } else {
        GetPlayerToContractInWorld();
    }
}

void CContractsMenuItem::GetPlayerToContractInWorld() {
    // Closing the menu takes the card's data away.
    const auto contract = itemData->ContractDecorator;
    StopNewContractLabel();
    std::vector ids{contract->Id()};
    facade->Contracts->RequestSetContractAsSeen(ids);
    CAudioController::Instance().PlayClipOnButtonClick();

    const auto worldData =
        std::make_shared<CGameModeDataWorld>()->SetContract(contract->Id(), contract->ContractPosition());
    const auto* world = dynamic_cast<CGameModeControllerWorld*>(gameModeManager->ActiveGameModeController());
    if (world && world->ContinentManager->ActiveContinent() == worldData->Continent) {
        menuManagerGlobal->CloseAllMenus();
        PlaySound(EAudioSound::GoToButton);
        world->jumpToWorldController->OnContractMenuItemButtonClicked(contract->Id());
    } else {
        menuManagerGlobal->KillAllMenus();
        gameModeManager->LoadGameMode(EGameMode::World, worldData);
    }
}

} // namespace tramvik
