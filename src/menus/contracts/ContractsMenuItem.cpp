#include "menus/contracts/ContractsMenuItem.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/game/ConfigStaticGame.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/story/StoryContractItem.h"
#include "core/assets/ConfigDebug.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigColors.h"
#include "core/assets/ids/ImageSize.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/events/Follow.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "engine/tweens/Tweener.h"
#include "menus/contracts/ContractsMenu.h"
#include "menus/contracts/ContractsMenuItemLocked.h"
#include "menus/contracts/ContractsMenuItemMaterial.h"
#include "menus/contracts/ContractsMenuItemRewardsPool.h"
#include "menus/contracts/ContractsMenuRewardList.h"
#include "menus/contracts/ContractsMenuTabContentPoolHandler.h"
#include "menus/contracts/WeekendEventVisuals.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Routine.h"
#include "platform/text/Label.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/WorldBuildingId.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/items/UiRegionIcon.h"
#include "ui/widgets/items/VehicleTransportIconsContent.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

namespace {

std::string ContractInfoLine(std::string_view key, const std::string& value, bool isInsufficient = false) {
    const CConfigColors& colors = CResources::Instance().ConfigColors;
    const SColor valueColor = isInsufficient ? colors.InsufficientAmount : colors.ContractValueText;
    return Format("<color=#{0}>{1}</color>: <color=#{2}>{3}</color>", colors.ContractInfoText.Code(), Tr(key),
                  valueColor.Code(), value);
}

} // namespace

void CContractsMenuItem::Construct(CPlayerDataManagerFacade& managers, CGameModeManager& modes,
                                   CMenuManagerGlobal& globalMenus) {
    facade = managers;
    gameModeManager = modes;
    menuManagerGlobal = globalMenus;
}

void CContractsMenuItem::Init() {
    const auto* menu = Object().FindInParents<CMenuBase>(Inactive::Include);
    rewards->Init(*menu->Object().FindInChildren<CContractsMenuRewardList>(Inactive::Include));
    material->Init(*this);
    debugLabel->Object().SetActive(CConfigDebug::Instance().EnableDesignInfo);
}

void CContractsMenuItem::OnRecycle() {
    DoCleanup();
    if (itemData) {
        itemData->AssignedMenuItem.Reset();
        itemData = nullptr;
    }
}

void CContractsMenuItem::Set(const std::shared_ptr<CItemData>& data) {
    if (itemData && itemData->ContractId != data->ContractId) {
        OnRecycle();
    }
    itemData = data;
    data->AssignedMenuItem = *this;
    if (IsContractMenuItem()) {
        TryDropIn();
        activeContract->Object().SetActive(!data->IsWaitingForActivation);
        waitingOverlay->SetActive(data->IsWaitingForActivation);
        if (std::exchange(data->ReplacingNonStoryContract, false)) {
            ActivateContract();
        }
    }
    const CPlayerDataContractDecorator* contract = ContractData();
    if (!contract) {
        return;
    }
    SetHeader();
    material->SetMaterialData();
    SetTextUnderMaterial();
    SwitchFinalReward(false, false);
    rewards->SetRewards(contract->Type(), contract->Contract->Rewards);
    SetDebugLabel();
    SubscribeToEvents();
    if (IsContractMenuItem()) {
        weekendEventVisuals->SetActive();
        lockOverlay->Repaint(data, contract->IsUnlocked());
        SetNewContractLabel();
        SetBottomButtons();
        if (data->PoolHandler->ContractsMenu->DoAnimation) {
            TryPulseDeleteButton(0.25f);
        }
    }
}

void CContractsMenuItem::DoCleanup() {
    UnsubscribeFromEvents();
    StopRoutine(countdown);
    material->Cleanup();
    if (!IsContractMenuItem()) {
        return;
    }
    activation.Kill();
    EndActivation();
    StopNewContractLabel();
    SwitchFinalReward(false, false);
    dropIn.Complete();
    pulse.Complete();
    deleteButtonPulse.Complete();
    startPulse = false;
    lockOverlay->Hide();
    collectButtonTweener->Stop();
    confirmOverlay->DisableImmediately();
    if (std::exchange(setAsSeen, false) && itemData->PoolHandler) {
        itemData->PoolHandler->ContractsMenu->RequestContractAsSeenOnMenuClose(itemData->ContractId);
    }
}

RectTransform& CContractsMenuItem::MaterialImageRT() const {
    return material->MaterialIcon();
}

bool CContractsMenuItem::IsFinished() const {
    return facade->Contracts->IsContractFullyTransported(*ContractData());
}

const CConfigStaticStoryContractFinalReward* CContractsMenuItem::ShownFinalReward() const {
    if (ContractData()->Type() != EContractType::Story) {
        return nullptr;
    }
    const auto* reward = CConfigStatic::StoryContracts().GetFinalReward(ContractData()->Story.Id());
    const bool isSecret = reward && reward->WorldBuilding != EWorldBuildingId::None &&
                          reward->IsWorldBuildingUnlockedButNotShownAsFinalReward;
    return isSecret ? nullptr : reward;
}

void CContractsMenuItem::SetHeader() {
    const CPlayerDataContractDecorator& contract = *ContractData();
    customerBg->SetColor(CResources::Instance().ConfigColors.GetContractColors(contract.Type()).CustomerBg);
    customerImage->SetSprite(SpriteOf(contract.Customer(), EImageSize::L_or_Xl));
    finalRewardMarker->SetActive(ShownFinalReward() != nullptr);
    storyProgress->SetActive(contract.Type() == EContractType::Story);
    if (contract.Type() == EContractType::Story) {
        const int tasks =
            RequireRow(CConfigStatic::StoryContracts().GetStoryContract(contract.Story.Id()), contract.Story.Id())
                .GetLastTask();
        storyProgressText->SetText(CValueFormatter::ToStringProgress(contract.Story.Task(), tasks));
    }
    transportIcons->Repaint(
        RequireRow(CConfigStatic::ContractsPositions().GetContractPosition(contract.ContractPosition()),
                   contract.ContractPosition())
            .AcceptedTransport);
    regionIcon->SetRegionNumber(ToUnderlying(contract.Region()));
    constexpr auto& sorted = CConfigStaticGame::AllRaritiesSorted;
    CUiRarityIconWithBg::ShowEach(rarityIcons, contract.Rarity(), std::vector(sorted.rbegin(), sorted.rend()));
}

void CContractsMenuItem::SetDebugLabel() {
    const auto& info = ContractData()->Contract->DebugInfo;
    debugLabel->SetText(!info ? std::string()
                              : Format("Level: {0} \nFreshness: {1} \nType: {2} \nMat. multiplier: {3}",
                                       info->CasualContractLevel, info->CasualContractMaterialDifficultyMod,
                                       info->CasualContractDifficultyType, info->MaterialMultiplier));
}

void CContractsMenuItem::SetFinished(bool isProgressBarDone) {
    const CContractColors& colors = CResources::Instance().ConfigColors.GetContractColors(ContractData()->Type());
    rewardsBg->SetColor(IsFinished() ? colors.Finished : colors.InProgress);
    finishedRim->SetActive(IsFinished());
    material->SetDuration(isProgressBarDone);
}

void CContractsMenuItem::SetAvailableText() {
    const int stock = facade->Materials->GetAmount(ContractData()->MaterialToTransport());
    availableText->SetText(
        ContractInfoLine("ContractsMenu.Item.Available", CValueFormatter::ToStringIntFormat(stock), stock < 1));
}

void CContractsMenuItem::SetTextUnderMaterial() {
    SetAvailableText();
    StopRoutine(countdown);
    const bool isMaterialLeft = ContractData()->RemainingMaterialAmount() > 0;
    if (isMaterialLeft) {
        const int vehicles = facade->Vehicles->GetUsableVehiclesFor(*ContractData(), false);
        secondLineText->SetText(ContractInfoLine("ContractsMenu.Item.SuitableVehicles", std::to_string(vehicles)));
    }
    infoGroup->SetActive(isMaterialLeft);
    finishedText->Object().SetActive(!isMaterialLeft);
    TryStartCountdown();
}

void CContractsMenuItem::TryStartCountdown() {
    if (IsFinished()) {
        SetFinished(true);
        return;
    }
    const auto dispatcher = facade->Contracts->GetLongestActiveDispatcherForContract(itemData->ContractId);
    if (ContractData()->AllMaterialTransported() && dispatcher && Object().IsActiveInHierarchy()) {
        countdown = StartRoutine(CountDown(dispatcher->CompletionTime()));
    }
}

Routine CContractsMenuItem::CountDown(std::int64_t completionTime) {
    infoGroup->SetActive(true);
    finishedText->Object().SetActive(false);
    while (CBaseGameShortcut::EpochTime() < completionTime) {
        const SKalvexTimeSpan left(completionTime - CBaseGameShortcut::EpochTime(),
                                   SKalvexTimeSpan::DefaultFormatTwoParts());
        secondLineText->SetText(ContractInfoLine("ContractsMenu.Item.FinishedWhen", left.GetTime()));
        if (speedupButton && speedupButton->Object().IsActiveInHierarchy()) {
            speedupButton->SetPrice(ECurrency::HardCurrency, SpeedupPrice());
        }
        co_await WaitSeconds(0.2f);
    }
    infoGroup->SetActive(false);
    finishedText->Object().SetActive(true);
}

void CContractsMenuItem::SubscribeToEvents() {
    if (std::exchange(isSubscribedToEvents, true)) {
        return;
    }
    facade->Materials->OnMaterialChanged.AddListener(Bind(this, &CContractsMenuItem::OnWarehouseChanged));
    facade->Contracts->SubscribeForContractsChange(*this);
    facade->Dispatchers->OnChange.AddListener(Bind(this, &CContractsMenuItem::OnDispatcherChanged));
    if (IsContractMenuItem()) {
        facade->Contracts->OnPremiumLeagueContractChange.AddListener(
            Bind(this, &CContractsMenuItem::OnPremiumLeagueContractChanged));
        Follow(true, Bind(this, &CContractsMenuItem::SetBottomButtons), facade->League->OnLeagueLocks,
               facade->League->OnLeagueEnds, facade->League->OnLeagueEndTimeChanged);
    }
}

void CContractsMenuItem::UnsubscribeFromEvents() {
    if (!std::exchange(isSubscribedToEvents, false)) {
        return;
    }
    facade->Materials->OnMaterialChanged.RemoveListener(Bind(this, &CContractsMenuItem::OnWarehouseChanged));
    facade->Contracts->UnsubscribeFromContractsChange(*this);
    facade->Dispatchers->OnChange.RemoveListener(Bind(this, &CContractsMenuItem::OnDispatcherChanged));
    facade->Contracts->OnPremiumLeagueContractChange.RemoveListener(
        Bind(this, &CContractsMenuItem::OnPremiumLeagueContractChanged));
    Follow(false, Bind(this, &CContractsMenuItem::SetBottomButtons), facade->League->OnLeagueLocks,
           facade->League->OnLeagueEnds, facade->League->OnLeagueEndTimeChanged);
}

void CContractsMenuItem::OnWarehouseChanged() {
    if (ContractData()) {
        SetAvailableText();
        material->SetMissing();
    }
}

void CContractsMenuItem::OnDispatcherChanged() {
    if (!ContractData()) {
        return;
    }
    SetTextUnderMaterial();
    if (IsContractMenuItem()) {
        SetBottomButtons();
        if (isFinalRewardShown) {
            SwitchFinalReward(false, true);
        }
    }
}

void CContractsMenuItem::OnPremiumLeagueContractChanged(CPlayerDataContractDecorator& changed,
                                                        EPremiumContractChangeState) {
    if (&changed == ContractData() && !changed.LeaguePremium.IsUnlocked()) {
        lockOverlay->Repaint(itemData, false);
    }
}

void CContractsMenuItem::OnContractMaterialChanged(const std::string& contractId, int) {
    if (ContractData() && contractId == itemData->ContractId) {
        material->DoAnimateMaterialProgress();
    }
}

void CContractsMenuItem::OnContractRemoved(CPlayerDataContractDecorator& contract) {
    if (&contract == ContractData()) {
        DoCleanup();
    }
}

void CContractsMenuItem::OnContractUnlocked(const std::string& contractId) {
    if (IsContractMenuItem() && ContractData() && contractId == itemData->ContractId) {
        lockOverlay->Repaint(itemData, ContractData()->Story.IsUnlocked);
        material->SetMissing();
    }
}

} // namespace tramvik
