#include "world/story/StoryContractController.h"

#include "config/story/StoryContractItem.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "core/graphics/MaterialAnimator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/scene/GameObject.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "traffic/depots/TrafficDepot.h"
#include "traffic/manager/TrafficManager.h"
#include "ui/managers/MenuManagerWorld.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/BuildingManagerWorld.h"
#include "world/regions/ContinentController.h"
#include "world/regions/JumpToWorldController.h"
#include "world/story/StoryContractAnimation.h"
#include "world/story/StoryContractCameraIntro.h"
#include "world/story/WorldContractsBatcher.h"

namespace tramvik {

void CStoryContractController::Construct(CPlayerDataContractsManager& contracts, CGameModeControllerWorld& controller,
                                         CMenuManagerWorld& worldMenus, CWorldContractsBatcher& batcher,
                                         CPlayerDataProgressManager& progress, CCameraController& camera,
                                         CBuildingManagerWorld& buildings, CContinentController& continent,
                                         CMaterialAnimator& flyingMaterials, CTrafficManager& traffic) {
    TrafficManager = traffic;
    playerDataContractsManager = contracts;
    gameModeController = controller;
    menuManagerWorld = worldMenus;
    worldContractsBatcherManager = batcher;
    playerDataProgressManager = progress;
    CameraController = camera;
    BuildingManager = buildings;
    continentController = continent;
    materialAnimator = flyingMaterials;
}

void CStoryContractController::Init() {
    using Self = CStoryContractController;
    if (cameraIntro) {
        cameraIntro->Init(*this);
    }
    if (!IsFinished()) {
        playerDataContractsManager->OnContractChanged += Bind(this, &Self::OnContractsChanged);
        playerDataProgressManager->OnSeenLevelChanged += Bind(this, &Self::OnLevelChanged);
    }
    gameModeController->OnGameModeEnabledEarlyEvent += Bind(this, &Self::OnGameModeEnabled);
    gameModeController->OnGameModeDisabledEvent += Bind(this, &Self::DestroyUnusedGraphics);

    TryActivateFinalLevelGraphics(false, false);
    TryCreateBaseGraphics();
    RefreshCurrentTask(true);
    if (blockingContract) {
        blockingContract->OnIntroStart += Bind(this, &Self::OnBlockingContractIntroStart);
    }
}

void CStoryContractController::Dispose() {
    OnIntroStart.RemoveAllListeners();
    isDestroyed = true;
}

void CStoryContractController::OnEnable() {
    // Leaving the world has cut it short.
    if (taskIncreaseAnim) {
        FinishTaskIncreaseAnimation();
    }
}

EStoryContract CStoryContractController::ContractId() const {
    return config.StoryContract;
}

std::string CStoryContractController::StoryContractId() const {
    const auto held = playerDataContractsManager->GetStoryContract(ContractId());
    return held ? held->Id() : std::string();
}

bool CStoryContractController::IsFinished() const {
    return playerDataContractsManager->IsStoryContractFinished(ContractId());
}

int CStoryContractController::CurrentTask() const {
    return playerDataContractsManager->GetCurrentActiveTask(ContractId());
}

bool CStoryContractController::IntroStarted() const {
    return introStarted || IsFinished() || contractCompleted || currentDisplayedTaskId > 0;
}

bool CStoryContractController::HasSeenIntro() const {
    if (!cameraIntro || IsFinished() || std::max(CurrentTask(), currentDisplayedTaskId) > config.GetFirstTask()) {
        return true;
    }
    const auto held = playerDataContractsManager->GetStoryContract(ContractId());
    return held && held->SeenIntro();
}

bool CStoryContractController::IsFinalLevelGraphicsBlocked() const {
    return blockingContract && blockingContract->IntroStarted();
}

bool CStoryContractController::ShouldBePreloaded() const {
    constexpr int LevelsAhead = 2;
    if (IsFinalLevelGraphicsBlocked()) {
        return false;
    }
    if (IsFinished()) {
        return !finalTaskGraphicsInstance || !finalTaskGraphicsInstance->IsActive();
    }
    return config.GetUnlockLevel() < playerDataProgressManager->Level() + LevelsAhead || CurrentTask() > 0;
}

void CStoryContractController::OnContractsChanged(CPlayerDataContractDecorator& contract,
                                                  const CContractDataPrototype&) {
    const EStoryContract story = contract.Story.Id();
    if (story != ContractId() && !(blockingContract && story == blockingContract->ContractId())) {
        return;
    }
    RefreshCurrentTask(false);
    if (IsFinished() || currentDisplayedTaskId != CurrentTask()) {
        PlayMaterialAnimation();
    }
}

void CStoryContractController::RefreshCurrentTask(bool isInitialSet) {
    if (!isDestroyed) {
        PreloadGraphics(isInitialSet);
        UpdateTaskVisual(std::max(currentDisplayedTaskId, CurrentTask()), isInitialSet);
    }
}

void CStoryContractController::UpdateTaskVisual(int newTask, bool isInitialSet) {
    if (taskIncreaseAnim) {
        return;
    }
    if (finalTaskGraphicsInstance && IsFinalLevelGraphicsBlocked()) {
        finalTaskGraphicsInstance->Disable();
    }
    if (!ShouldBePreloaded()) {
        return;
    }
    UpdateDeposVisual(isInitialSet, newTask);

    const bool isUpToDate = currentDisplayedTaskId >= newTask && IsFinished() == contractCompleted;
    if (isUpToDate || (!HasSeenIntro() && introAnimation.IsAssigned())) {
        if (!isInitialSet) {
            DoBake();
        }
        return;
    }
    contractCompleted = IsFinished();
    currentDisplayedTaskId = newTask;
    if (newTask > 0) {
        HideBaseGraphics();
    }
    if (activeTaskVisual) {
        activeTaskVisual->Disable();
    }

    if (!isInitialSet && newTask > 0 && Object().IsActiveInHierarchy()) {
        StartTaskIncreaseAnimation();
        if (contractCompleted && cameraIntro) {
            cameraIntro->PlayOutro(Bind(this, &CStoryContractController::OpenMaterialMenu));
        }
    }
    if (!taskIncreaseAnim) {
        ShowDisplayedTask(isInitialSet);
    }
}

void CStoryContractController::StartTaskIncreaseAnimation() {
    if (activeTaskVisual) {
        taskIncreaseAnim = activeTaskVisual->PreloadedAnimation;
        if (taskIncreaseAnim && activeTaskVisual->AnimationStartSound() != EAudioSound::None) {
            PlaySound(activeTaskVisual->AnimationStartSound());
        }
    } else if (const AnyTemplate reveal = LoadSiteTemplate(firstTaskRevealAnimation)) {
        taskIncreaseAnim = PlaceGraphics(reveal);
    }
    if (taskIncreaseAnim) {
        StartRoutine(PlayTaskIncreaseAnimation());
    }
}

Routine CStoryContractController::PlayTaskIncreaseAnimation() {
    taskIncreaseAnim->SetActive(true);
    ClipPlayer& player = taskIncreaseAnim->Get<ClipPlayer>();
    player.Play();
    player.Sample();
    co_await WaitFor(&player);
    FinishTaskIncreaseAnimation();
}

void CStoryContractController::FinishTaskIncreaseAnimation() {
    std::exchange(taskIncreaseAnim, {})->SetActive(false);
    ShowDisplayedTask(false);
    // To catch up with what has changed meanwhile.
    RefreshCurrentTask(false);
}

void CStoryContractController::ShowDisplayedTask(bool isInitialSet) {
    if (contractCompleted) {
        TryActivateFinalLevelGraphics(!isInitialSet, true);
    } else {
        activeTaskVisual = GetPreloadedTask(currentDisplayedTaskId);
        if (activeTaskVisual) {
            activeTaskVisual->Enable();
        }
    }
    if (!isInitialSet) {
        DoBake();
    }
}

void CStoryContractController::UpdateDeposVisual(bool isInitialSet, int actualTaskId) {
    if (!depoGraphicsInstance) {
        return;
    }
    const auto held = playerDataContractsManager->GetStoryContract(ContractId());
    if (std::max(CurrentTask(), actualTaskId) < 1 || IsFinished()) {
        depoGraphicsInstance->Hide();
    } else if (held && held->Story.IsUnlocked && HasSeenIntro()) {
        isInitialSet ? depoGraphicsInstance->ShowInstant() : depoGraphicsInstance->Show();
    }
}

void CStoryContractController::TryActivateFinalLevelGraphics(bool doBake, bool playAnim) {
    if (!IsFinished()) {
        return;
    }
    TryPreloadFinalLevel(false, doBake);
    if (!finalTaskGraphicsInstance) {
        return;
    }
    finalTaskGraphicsInstance->Enable();
    if (const auto level = finalTaskGraphicsInstance->PreloadedLevel; level && playAnim) {
        if (auto* celebration = level->Find<CFinalContractAnimation>()) {
            celebration->PlaySpecialAnim();
        }
    }
}

void CStoryContractController::TryCreateBaseGraphics() {
    if (CurrentTask() < 1 || !HasSeenIntro()) {
        baseGraphicsInstance = TryCreateStandaloneGraphics(baseTemplate);
    }
    if (baseGraphicsInstance) {
        baseGraphicsInstance->SetActive(true);
    }
}

void CStoryContractController::HideBaseGraphics() {
    if (baseGraphicsInstance) {
        baseGraphicsInstance->SetActive(false);
    }
}

void CStoryContractController::PlayMaterialAnimation() {
    if (!config.HasMaterialAnimation || !Object().IsActiveInHierarchy()) {
        return;
    }
    for (const CTrafficDepot* depot : TrafficManager->GetMaterialDepots(config.Position)) {
        if (const EMaterialId material = depot->GetActiveMaterial(); material != EMaterialId::None) {
            materialAnimator->Spawn(material, depot->GetPosition(), GetTransform().Position());
        }
    }
}

void CStoryContractController::OnContractClicked(bool isClickedFromContractMenu, bool gameModeChanged) {
    if (HasSeenIntro()) {
        OpenContractMenu(isClickedFromContractMenu);
        return;
    }
    if (introAnimationInstance && introAnimation.IsAssigned()) {
        HideBaseGraphics();
        introAnimationInstance->Show();
    } else {
        RefreshCurrentTask(false);
    }
    introStarted = true;
    OnIntroStart.Invoke();
    cameraIntro->PlayIntro(Bind(this, [this, isClickedFromContractMenu] { OnIntroEnded(isClickedFromContractMenu); }),
                           gameModeChanged);
}

void CStoryContractController::OnIntroEnded(bool isClickedFromContractMenu) {
    if (!HasSeenIntro()) {
        playerDataContractsManager->SetContractIntroAsSeen(StoryContractId(), EPlayerDataType::Local);
    }
    RefreshCurrentTask(false);
    if (introAnimationInstance) {
        introAnimationInstance->Hide();
    }
    OpenContractMenu(isClickedFromContractMenu);
}

void CStoryContractController::OnIntroCutShort() {
    if (introAnimationInstance) {
        introAnimationInstance->Hide();
    }
    if (baseGraphicsInstance) {
        baseGraphicsInstance->SetActive(true);
    }
}

void CStoryContractController::OpenContractMenu(bool isClickedFromContractMenu) {
    gameModeController->jumpToWorldController->OpenContractMenu(StoryContractId(), isClickedFromContractMenu);
}

void CStoryContractController::OpenMaterialMenu() {
    menuManagerWorld->KillAllMenus();
    menuManagerWorld->OpenMaterialMenu();
}

} // namespace tramvik
