#include "world/story/StoryContractCameraIntro.h"

#include "config/story/StoryContractItem.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraEffectController.h"
#include "core/camera/Movement.h"
#include "core/graphics/FogController.h"
#include "core/modes/GameModeManager.h"
#include "engine/input/InputController.h"
#include "engine/logging/Debug.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "world/story/StoryContractController.h"

namespace tramvik {

namespace {

constexpr float FilmFadeSeconds = CCameraEffectController::BlackScreenDuration;
/// Lets a fade end before the next step.
constexpr float SyncDelay = 0.05f;

} // namespace

void CStoryContractCameraIntro::Construct(CCameraEffectController& cameraEffects, CMenuManagerGlobal& globalMenus,
                                          CMovement& cameraMovement, CUiNameTagManagerWorld& nameTags,
                                          CMenuManagerWorld& worldMenus, CInputController& input, CFogController& fog,
                                          CMainMenu& menu, CGameModeManager& modes) {
    cameraEffectController = cameraEffects;
    menuManagerGlobal = globalMenus;
    movement = cameraMovement;
    nameTagManager = nameTags;
    menuManagerWorld = worldMenus;
    inputController = input;
    fogController = fog;
    mainMenu = menu;
    gameModeManager = modes;
}

void CStoryContractCameraIntro::Init(CStoryContractController& site) {
    controller = site;
    inputController->AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CStoryContractCameraIntro::OnClick));
    gameModeManager->OnGameModeChange += Bind(this, &CStoryContractCameraIntro::OnGameModeChanged);
    for (const CPositionData& anchor : positionData) {
        if (!cameraPositions.TryAdd(anchor.CameraPosition, anchor.CameraTransform)) {
            CDebug::LogError(Format("Contract {0} has two cameras at {1}; the first is used", site.ContractId(),
                                    anchor.CameraPosition));
        }
    }
}

void CStoryContractCameraIntro::PlayIntro(Action<> onComplete, bool force) {
    Release();
    completeAction = std::move(onComplete);
    if (controller->Config().CameraIntroEffects.empty()) {
        Complete();
    } else {
        Play(EFilm::Intro, force);
    }
}

void CStoryContractCameraIntro::PlayOutro(Action<> onComplete) {
    const CConfigStaticStoryContractItem& story = controller->Config();
    if (story.CameraOutroEffects.empty()) {
        return;
    }
    Release();
    completeAction = std::move(onComplete);
    if (story.FinalReward && story.FinalReward->VehicleId != EVehicleId::None) {
        outroCancelled = true;
    } else {
        Play(EFilm::Outro, false);
    }
}

void CStoryContractCameraIntro::Play(EFilm kind, bool force) {
    playing = kind;
    inputCounter = 0;
    introRoutine = StartRoutine(StartIntro(force));
}

Routine CStoryContractCameraIntro::StartIntro(bool force) {
    const CConfigStaticStoryContractItem& story = controller->Config();
    const auto& shots = playing == EFilm::Intro ? story.CameraIntroEffects : story.CameraOutroEffects;
    // The black screen ignores a fade that is asked for during another.
    const auto isFading = [this] { return cameraEffectController->IsProcessing(); };
    LockInput();
    cameraEffectController->UpdateBlackScreen(true, {}, force);
    if (!force) {
        co_await WaitSeconds(FilmFadeSeconds + SyncDelay);
    }
    co_await WaitWhile(isFading);
    ClearStage();
    for (const CCameraEffectData& shot : shots) {
        cameraEffectController->PlayEffect(*cameraPositions.At(shot.Position), shot.Effect, shot.Duration, shot.Speed,
                                           shot.TranslationKey, &shot == &shots.back());
        co_await WaitSeconds(shot.Duration + 2 * FilmFadeSeconds + SyncDelay);
        co_await WaitWhile(isFading);
    }
    RestoreStage();
    cameraEffectController->UpdateBlackScreen(false);
    Complete();
    co_await WaitSeconds(FilmFadeSeconds);
    UnlockInputAfterTaps();
    audioHandler.Reset();
    playing = EFilm::None;
}

void CStoryContractCameraIntro::StopIntro() {
    StopRoutine(introRoutine);
    playing = EFilm::None;
    if (cameraEffectController->IsProcessing()) {
        tweens::DelayedCall(*this, SyncDelay, Bind(this, &CStoryContractCameraIntro::StopIntro));
        return;
    }
    const auto whenBlack = [this] {
        RestoreStage();
        if (!outroCancelled) {
            Complete();
        }
        if (const auto playingSound = std::exchange(audioHandler, {})) {
            playingSound->StopPlaying();
        }
        cameraEffectController->UpdateBlackScreen(false, Bind(this, [this] { UnlockInputAfterTaps(); }));
    };
    cameraEffectController->UpdateBlackScreen(true, Bind(this, whenBlack));
}

void CStoryContractCameraIntro::Release() {
    if (std::exchange(playing, EFilm::None) != EFilm::None) {
        StopRoutine(introRoutine);
        RestoreStage();
        UnlockInput();
    }
    completeAction = {};
}

void CStoryContractCameraIntro::LockInput() {
    nameTagManager->HideNameTags(true, hideLock);
    movement->AddInputLock(inputLock);
    mainMenu->InputBlocker->AddLock(inputLock);
    menuManagerGlobal->LevelUpLocker.Lock(ELevelUpLocker::ContractIntro);
}

void CStoryContractCameraIntro::UnlockInput() {
    movement->RemoveInputLock(inputLock);
    mainMenu->InputBlocker->RemoveLock(inputLock);
    menuManagerGlobal->LevelUpLocker.Unlock(ELevelUpLocker::ContractIntro);
}

void CStoryContractCameraIntro::UnlockInputAfterTaps(float waited) {
    // Of a skipped film, the two fades take as long.
    constexpr float CalmSeconds = 2 * FilmFadeSeconds;
    constexpr float LongestWait = 1.5f;
    const float left = lastTapTime + CalmSeconds - Time::Now();
    if (left <= 0 || waited >= LongestWait) {
        UnlockInput();
    } else {
        tweens::DelayedCall(*this, left, Bind(this, [this, sum = waited + left] { UnlockInputAfterTaps(sum); }));
    }
}

void CStoryContractCameraIntro::ClearStage() {
    isStageCleared = true;
    menuManagerWorld->KillAllMenus();
    menuManagerGlobal->KillAllMenus();
    mainMenu->ParticlesManager->SetParticlesVisible(false);
    menuManagerGlobal->HideAllButtons(true);
    mainMenu->HideButtonsAnim(true, *this);
    if (sound != EAudioSound::None) {
        audioHandler = PlaySound(sound);
        audioHandler->OnStoppedPlaying += Bind(this, [this](IAudioSourceHandler&) { audioHandler.Reset(); });
    }
    if (const auto& fog = controller->Config().CameraEffectFog) {
        fogController->UpdateFog(fog->StartDistance, fog->EndDistance);
    }
}

void CStoryContractCameraIntro::RestoreStage() {
    nameTagManager->HideNameTags(false, hideLock);
    if (std::exchange(isStageCleared, false)) {
        menuManagerGlobal->HideAllButtons(false);
        mainMenu->HideButtonsAnim(false, *this);
        mainMenu->ParticlesManager->SetParticlesVisible(true);
        cameraEffectController->Release(true);
        fogController->Release();
    }
}

void CStoryContractCameraIntro::Complete() {
    if (const Action<> action = std::exchange(completeAction, {})) {
        action();
    }
}

void CStoryContractCameraIntro::OnClick(EInputKeyState state) {
    lastTapTime = Time::Now();
    if (isStageCleared && state == EInputKeyState::Down && !cameraEffectController->IsProcessing() &&
        ++inputCounter >= InputSkipCount) {
        StopIntro();
    }
}

void CStoryContractCameraIntro::OnGameModeChanged(EGameMode mode) {
    if (playing != EFilm::None) {
        // An intro that was cut short owes nothing: it plays again at the next tap.
        outroCancelled = playing == EFilm::Outro;
        if (!outroCancelled) {
            completeAction = {};
            controller->OnIntroCutShort();
        }
        StopIntro();
    } else if (outroCancelled && mode == EGameMode::World && Object().IsActiveInHierarchy()) {
        outroCancelled = false;
        Play(EFilm::Outro, true);
    }
}

} // namespace tramvik
