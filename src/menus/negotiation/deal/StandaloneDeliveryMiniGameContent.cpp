#include "menus/negotiation/deal/StandaloneDeliveryMiniGameContent.h"

#include "art/sounds/AudioSound.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "menus/negotiation/deal/AttemptMaterialAnimationManager.h"
#include "menus/negotiation/deal/DeliveryCurrencyField.h"
#include "menus/negotiation/deal/DeliveryGameplayViewer.h"
#include "menus/negotiation/deal/DeliveryMaterialScrollPanelCard.h"
#include "menus/negotiation/deal/DeliverySelectedMaterialCard.h"
#include "menus/negotiation/deal/DeliverySelectedMaterialsPanel.h"
#include "menus/negotiation/deal/DeliveryTierAdvisor.h"
#include "menus/negotiation/pass/StandaloneMiniGamePointsDisplay.h"
#include "platform/base/Lists.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/negotiation/PlayerDataStandaloneDeliveryNegotiationMiniGame.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/tooltips/HintButton.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CStandaloneDeliveryMiniGameContent::Construct(CMenuManagerGlobal& menus) {
    menuManagerGlobal = menus;
}

void CStandaloneDeliveryMiniGameContent::Init(CPlayerDataStandaloneMiniGamesManager& manager,
                                              CStandaloneMiniGamePointsDisplay& pointsDisplay) {
    CBaseStandaloneMiniGameContent::Init(manager, pointsDisplay);
    deliveryNegotiationMiniGame = *manager.DeliveryNegotiation();
    CPlayerDataStandaloneDeliveryNegotiationMiniGame& game = *deliveryNegotiationMiniGame;
    hintButton->AddListener(Bind(this, &CStandaloneDeliveryMiniGameContent::OpenHintMenu));
    currencyField->Init(game.PatienceManager);
    gameplayViewer->Init(*this, game);
    deliveryTierAdvisor->Init(game);
    selectedMaterialsPanel->Init(*this);
    isAwaitingTier = isValidateAnimationProcess = game.IsWaitingForTier();
    game.OnTierChanged += Bind(this, &CStandaloneDeliveryMiniGameContent::OnTierArrived);
}

void CStandaloneDeliveryMiniGameContent::SetActive(bool state) {
    CBaseStandaloneMiniGameContent::SetActive(state);
    hintButton->SetActive(state);
    currencyField->SetActive(state);
    deliveryTierAdvisor->SetActive(state);
    selectedMaterialsPanel->SetActive(state);
    if (state) {
        RepaintAvailableMaterials();
        return;
    }
    attemptMaterialAnimationManager->Complete();
    if (CDeliveryMaterialScrollPanel* row = gameplayViewer->TargetPanel()) {
        row->StopProgressAnimation();
    }
    gameplayViewer->FinishAnimations();
    selectedMaterialsPanel->FinishFading();
}

void CStandaloneDeliveryMiniGameContent::OnGameFinished() {
    currencyField->Refresh();
}

bool CStandaloneDeliveryMiniGameContent::TryAssignMaterialOnNextFreeSlot(CDeliverySelectedMaterialCard& source) {
    if (isValidateAnimationProcess) {
        return false;
    }
    if (!currencyField->IsEnoughPatience()) {
        currencyField->ProcessNotEnoughCurrency();
        return false;
    }
    CDeliveryMaterialScrollPanel& row = *gameplayViewer->TargetPanel();
    CDeliveryMaterialScrollPanelCard& slot = row.GetNextFreeSlot();
    const EMaterialId material = source.MaterialId();
    const auto& attempts = deliveryNegotiationMiniGame->AttemptTiersManager;
    if (attempts.CheckDuplicateMaterialOnSlotWithPreviousAttempts(slot.Index(), material)) {
        CUiSimpleTooltip::Shared().ShowLocalized("DeliveryNegotiation.WrongMaterial");
        return false;
    }
    PlaySound(EAudioSound::BuildLift);
    currencyField->SpendPatience();
    slot.SetMaterial(material);
    slot.SetVisibleIcon(false);
    attemptMaterialAnimationManager->PlayAnimation(material, source.MaterialRectTransform(),
                                                   slot.MaterialRectTransform(),
                                                   Bind(&slot, [&slot] { slot.SetVisibleIcon(true); }));
    const bool isComplete = row.IsAssignedAllSlots();
    if (isComplete) {
        ProcessCompleteTier();
    } else {
        gameplayViewer->RefreshViewFocus();
    }
    deliveryNegotiationMiniGame->RequestAssignMaterialToSlot(material, slot.Index(), CBaseGameShortcut::EpochTime(),
                                                             isComplete, &slot.MaterialRectTransform());
    return true;
}

void CStandaloneDeliveryMiniGameContent::ProcessCompleteTier() {
    // The tutorial explains what the colours mean.
    constexpr float TutorialSeconds = 6;
    isValidateAnimationProcess = true;
    lastSeenTier = deliveryNegotiationMiniGame->ActiveTier();
    gameplayViewer->TargetPanel()->ValidatePlatforms(deliveryNegotiationMiniGame->IsTutorialDone() ? 0
                                                                                                   : TutorialSeconds,
                                                     Bind(this, &CStandaloneDeliveryMiniGameContent::TryStartNextTier));
}

void CStandaloneDeliveryMiniGameContent::TryStartNextTier() {
    if (deliveryNegotiationMiniGame->ActiveTier() == lastSeenTier) {
        isValidateAnimationProcess = false;
        RepaintAvailableMaterials();
        gameplayViewer->ShowNextPanelItems(IsActive());
        return;
    }
    if (IsActive()) {
        PlaySound(EAudioSound::TrainHorn);
    }
    PointsDisplay->OnTierCompleted(IsActive());
    isAwaitingTier = deliveryNegotiationMiniGame->IsWaitingForTier();
    if (!isAwaitingTier) {
        StartNextTier();
    }
}

void CStandaloneDeliveryMiniGameContent::OnTierArrived() {
    if (std::exchange(isAwaitingTier, false)) {
        StartNextTier();
    }
}

void CStandaloneDeliveryMiniGameContent::StartNextTier() {
    const auto allowTaps = [this] { isValidateAnimationProcess = false; };
    const auto* finished = gameplayViewer->TargetPanel();
    const float slots = finished ? static_cast<float>(finished->ActiveCards().size()) : 0;
    gameplayViewer->SwitchToNextTier(IsActive() && finished);
    RepaintAvailableMaterials();
    if (IsActive()) {
        // The goods come once the last wagon has.
        selectedMaterialsPanel->FadeIn(0.15f * slots + 0.4f, Bind(this, allowTaps));
        deliveryTierAdvisor->RefreshWithAnimation(0.6f);
    } else {
        allowTaps();
        deliveryTierAdvisor->Refresh();
    }
}

void CStandaloneDeliveryMiniGameContent::ReturnAttemptMaterial(CDeliveryMaterialScrollPanelCard& slot) {
    const EMaterialId material = slot.SelectedMaterial();
    PlaySound(EAudioSound::PopDownObject);
    CDeliverySelectedMaterialCard& home = *selectedMaterialsPanel->GetSlot(material);
    attemptMaterialAnimationManager->PlayAnimation(material, slot.MaterialRectTransform(), home.MaterialRectTransform(),
                                                   Bind(&home, &CDeliverySelectedMaterialCard::ReturnMaterialToPanel));
    deliveryNegotiationMiniGame->RequestReturnMaterialFromSlot(material);
}

void CStandaloneDeliveryMiniGameContent::RepaintAvailableMaterials() {
    if (deliveryNegotiationMiniGame->IsWaitingForTier()) {
        return;
    }
    const auto available = deliveryNegotiationMiniGame->GetAvailableMaterials();
    std::vector<CDeliverySelectedMaterialsPanel::SPanelMaterialData> shelf;
    for (const auto& material : deliveryNegotiationMiniGame->GetAllMaterials()) {
        shelf.push_back({material->MaterialId, !Contains(available, material)});
    }
    std::ranges::sort(shelf, {}, &CDeliverySelectedMaterialsPanel::SPanelMaterialData::Material);
    selectedMaterialsPanel->Repaint(shelf);
}

void CStandaloneDeliveryMiniGameContent::OpenHintMenu() {
    menuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::MiniGame_DeliveryNegotiation);
}

RectTransform& CStandaloneDeliveryMiniGameContent::PatiencePointsRectTransform() const {
    return currencyField->GetRectTransform();
}

RectTransform& CStandaloneDeliveryMiniGameContent::ContractorRectTransform() const {
    return deliveryTierAdvisor->ContractorRectTransform();
}

RectTransform& CStandaloneDeliveryMiniGameContent::WrongOrdersHelperTransform() const {
    return gameplayViewer->TargetPanel()->SlotsAfterFirst();
}

} // namespace tramvik
