#include "menus/dispatch/DispatchForContractStateMessenger.h"

#include "art/kit/Faces.h"
#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/ImageSize.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "core/audio/AudioController.h"
#include "core/camera/Movement.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/events/Follow.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "engine/tweens/Tweener.h"
#include "menus/dispatch/DispatchMenuBase.h"
#include "platform/animation/Ease.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/TransportType.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/tooltips/HintButton.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

/// From the top of the sheet. With every dispatcher busy she steps down onto it.
constexpr float DevazRaisedY = -8;
constexpr float DevazLoweredY = -392;

} // namespace

void CDispatchForContractStateMessenger::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

void CDispatchForContractStateMessenger::Init(CDispatchMenuBaseBase& menu) {
    parentMenu = menu;
    rarityDescriptionButton->AddListener(
        Bind(this, &CDispatchForContractStateMessenger::OnRarityDescriptionButtonClick));
    Follow(true, Bind(this, &CDispatchForContractStateMessenger::SetClaimButton), facade->League->OnLeagueLocks,
           facade->League->OnLeagueEnds, facade->League->OnLeagueEndTimeChanged);
}

void CDispatchForContractStateMessenger::OnMenuCloseStart() {
    ShowDevaz(false);
    claimButtonTweener->Stop();
    activeContract = nullptr;
}

RectTransform& CDispatchForContractStateMessenger::ClaimButtonRT() const {
    return RectOf(*claimButton);
}

void CDispatchForContractStateMessenger::Set(std::shared_ptr<CPlayerDataContractDecorator> contract,
                                             bool materialFullyTransported) {
    region = contract->Region();
    rarity = contract->Rarity();
    acceptedTransport =
        RequireRow(CConfigStatic::ContractsPositions().GetContractPosition(contract->ContractPosition()),
                   contract->ContractPosition())
            .AcceptedTransport;
    activeContract = std::move(contract);
    ShowCustomer(materialFullyTransported);
    ShowDevaz(!materialFullyTransported && !IsAnyUnlockedVehicleVisibleInMenu());
}

void CDispatchForContractStateMessenger::Set(const CConfigStaticWorldBuildingItem& worldBuilding) {
    region = worldBuilding.Region;
    rarity = worldBuilding.Rarity;
    acceptedTransport = worldBuilding.AcceptedTransport;
    const bool canSend = !facade->Dispatchers->IsEveryoneBusy() && IsAnyVehicle(EVehicleState::Free, ERarity::None);
    ShowCustomer(false);
    ShowDevaz(!canSend && !IsAnyVehicle(EVehicleState::Collect, ERarity::None) &&
              !facade->Dispatchers->GetDispatcherAssignedTo(worldBuilding.Id));
}

bool CDispatchForContractStateMessenger::IsAnyVehicle(EVehicleState state, ERarity ofRarity) const {
    return facade->Vehicles->IsAnyVehicleInState(state, region, acceptedTransport, ofRarity);
}

bool CDispatchForContractStateMessenger::IsAnyUnlockedVehicleVisibleInMenu() const {
    return activeContract && (facade->Dispatchers->GetDispatcherAssignedTo(activeContract->Id()) ||
                              (!facade->Dispatchers->IsEveryoneBusy() && IsAnyVehicle(EVehicleState::Free, rarity)));
}

void CDispatchForContractStateMessenger::ShowDevaz(bool isWanted) {
    constexpr float Seconds = 0.25f;
    isDevazVisibleAboveMenu = shouldDispatchersButtonTween = false;
    const bool speaks = isWanted && PrepareDevaz();
    nextAvailableDispatcherTime = speaks && !shouldDispatchersButtonTween ? NextReturn() : std::nullopt;
    isDevazVisibleAboveMenu = isDevazVisibleAboveMenu && speaks;
    RectTransform& rect = devaz->GetRectTransform();
    if (speaks) {
        rect.SetAnchoredPosition({rect.AnchoredPosition().x, isDevazVisibleAboveMenu ? DevazRaisedY : DevazLoweredY});
        dispatcherReadyInText.SceneObject().SetActive(nextAvailableDispatcherTime.has_value());
        const bool explainsRarity = isDevazVisibleAboveMenu && rarity != ERarity::None;
        rarityDescriptionButton->Object().SetActive(explainsRarity);
        rarityDescriptionButton->SetActive(explainsRarity);
        Update();
    }
    SetTween(shouldDispatchersButtonTween);
    if (std::exchange(isDevazActive, speaks) == speaks) {
        return;
    }
    devazTween.Kill();
    devaz->SetBlocksRaycasts(speaks);
    devazTween = tweens::Sequence(*this)
                     .AppendInterval(speaks ? 0.2f : 0)
                     .Append(tweens::Fade(*devaz, speaks ? 1 : 0, Seconds))
                     .Join(tweens::Scale(rect, speaks ? 1 : 0.8f, Seconds).SetEase(Ease::OutBack));
}

bool CDispatchForContractStateMessenger::PrepareDevaz() {
    if (facade->Dispatchers->IsEveryoneBusy()) {
        infoMessageText->SetText(Tr("DispatchForContractMenu.DispatchersBusyMessage"));
        shouldDispatchersButtonTween = facade->Dispatchers->DispatchersToCollectCount() > 0;
        return true;
    }
    if (IsAnyVehicle(EVehicleState::Free, rarity)) {
        return false;
    }
    isDevazVisibleAboveMenu = true;
    if (!IsAnyVehicle(EVehicleState::Any, rarity)) {
        infoMessageText->SetText(Tr("DispatchForContractMenu.VehicleTypeNotFound"));
        return true;
    }
    infoMessageText->SetText(Tr("DispatchForContractMenu.VehiclesCurrentlyNotAvailable"));
    shouldDispatchersButtonTween = IsAnyVehicle(EVehicleState::Collect, rarity);
    return true;
}

std::optional<std::int64_t> CDispatchForContractStateMessenger::NextReturn() const {
    // A vehicle that suits and is at home waits for any dispatcher.
    const auto next = IsAnyVehicle(EVehicleState::Free, rarity)
                          ? facade->Dispatchers->GetDispatcherWithLowestTravelTime()
                          : facade->Dispatchers->GetDispatcherWithLowestTravelTime(acceptedTransport, region, rarity);
    return next ? std::optional(next->CompletionTime()) : std::nullopt;
}

void CDispatchForContractStateMessenger::Update() {
    if (!nextAvailableDispatcherTime) {
        return;
    }
    const std::int64_t seconds = *nextAvailableDispatcherTime - CBaseGameShortcut::EpochTime();
    if (std::exchange(shownSecondsLeft, seconds) != seconds) {
        const SKalvexTimeSpan left(seconds, SKalvexTimeSpan::DefaultFormatTwoParts());
        dispatcherReadyInText.SetValue(Tr("DispatchForContractMenu.NextAvailableDispatcherTime", left.GetTime()));
    }
}

void CDispatchForContractStateMessenger::SetTween(bool state) {
    goToDispatchersButton->Object().SetActive(state);
    CTweenerExtensions::TweenOrStopCarefully(*goToDispatchersButton, state);
}

void CDispatchForContractStateMessenger::ShowCustomer(bool isFinished) {
    const bool enters = isFinished && !customerMessageBubble->IsActiveInHierarchy();
    customerMessageBubble->SetActive(isFinished);
    if (isFinished) {
        portraitImage->SetSprite(SpriteOf(activeContract->Customer(), EImageSize::L_or_Xl));
        customerName->SetText(NameOf(activeContract->Customer()));
        SetClaimButton();
    }
    if (enters) {
        RectTransform& rect = RectOf(*customerMessageBubble);
        tweens::Kill(rect);
        rect.SetLocalScale(0.6f);
        tweens::Scale(rect, 1, 0.25f).SetEase(Ease::OutBack);
        PlaySound(EAudioSound::ContractFinished);
    }
}

std::string_view CDispatchForContractStateMessenger::HindranceToClaim() const {
    return activeContract && activeContract->Type() == EContractType::League ? facade->League->WhyClosed() : "";
}

void CDispatchForContractStateMessenger::SetClaimButton() {
    const std::string_view hindrance = HindranceToClaim();
    claimButton->SetRole(hindrance.empty() ? kit::Role::Confirm : kit::Role::Unavailable);
    const bool isSeasonOver = !hindrance.empty() && facade->League->IsSeasonOver();
    customerMessage->SetText(Tr(isSeasonOver ? hindrance : "DispatchForContractMenu.Thanks"));
    CTweenerExtensions::TweenOrStopCarefully(*claimButtonTweener, activeContract && hindrance.empty());
}

void CDispatchForContractStateMessenger::OnClaimButtonClick() {
    if (const std::string_view hindrance = HindranceToClaim(); !hindrance.empty()) {
        CUiSimpleTooltip::Shared().ShowLocalized(hindrance);
    } else {
        OnClaim();
    }
}

void CDispatchForContractStateMessenger::OnRarityDescriptionButtonClick() {
    parentMenu->MenuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::Rarity);
}

void CDispatchForContractStateMessenger::OpenDispatchersMenu() {
    CMenuManagerWorld& worldMenus = *parentMenu->MenuManagerWorld;
    parentMenu->Movement->ReturnToCachedZoom();
    if (worldMenus.HasMenu(EWorldMenuId::Materials) && facade->Progress->CanOpenMaterialMenuInTutorial()) {
        worldMenus.OpenMaterialMenu(Bind(this, [this](CMenuBase& menu) {
            menu.OnMenuOpenEnd.AddListener(Bind(this, &CDispatchForContractStateMessenger::OnMaterialMenuOpened));
        }));
    } else {
        worldMenus.OpenMaterialMenu();
        parentMenu->MenuManagerGlobal->OpenDispatchersMenu();
    }
}

void CDispatchForContractStateMessenger::OnMaterialMenuOpened(CMenuBase& menu) {
    menu.OnMenuOpenEnd.RemoveListener(Bind(this, &CDispatchForContractStateMessenger::OnMaterialMenuOpened));
    parentMenu->MenuManagerGlobal->OpenDispatchersMenu();
}

} // namespace tramvik
