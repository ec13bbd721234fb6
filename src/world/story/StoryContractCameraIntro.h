#pragma once

#include "art/sounds/AudioSound.h"
#include "config/story/CameraEffectData.h"
#include "core/input/InputLock.h"
#include "platform/base/Callback.h"
#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CCameraEffectController;
class CFogController;
class CGameModeManager;
class CInputController;
class CMainMenu;
class CMenuManagerGlobal;
class CMenuManagerWorld;
class CMovement;
class CStoryContractController;
class CUiNameTagManagerWorld;
class IAudioSourceHandler;

enum class EGameMode : int;
enum class EInputKeyState : int;

/// The short film that opens or closes a story: a series of shots round its site, which three taps skip.
class CStoryContractCameraIntro final : public Component {
public:
    struct CPositionData {
        ECameraEffectPosition CameraPosition = ECameraEffectPosition::None;
        Ref<Transform> CameraTransform;
    };

    static constexpr int InputSkipCount = 3;

    void Construct(CCameraEffectController& cameraEffects, CMenuManagerGlobal& globalMenus, CMovement& cameraMovement,
                   CUiNameTagManagerWorld& nameTags, CMenuManagerWorld& worldMenus, CInputController& input,
                   CFogController& fog, CMainMenu& menu, CGameModeManager& modes);
    void Init(CStoryContractController& site);

    /// A forced one starts without the fade.
    void PlayIntro(Action<> onComplete, bool force);
    /// After a story that gives a vehicle, it waits until the player is back from seeing that.
    void PlayOutro(Action<> onComplete);
    void StopIntro();

    std::vector<CPositionData> positionData;
    EAudioSound sound = EAudioSound::None;

private:
    enum class EFilm { None, Intro, Outro };

    void Play(EFilm kind, bool force);
    Routine StartIntro(bool force);
    void Release();
    void LockInput();
    void UnlockInput();
    /// Whoever was skipping the film taps on for a while, which would close the menu that it has opened.
    void UnlockInputAfterTaps(float waited = 0);
    void ClearStage();
    void RestoreStage();
    void Complete();
    void OnClick(EInputKeyState state);
    void OnGameModeChanged(EGameMode mode);

    Ref<CCameraEffectController> cameraEffectController;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CMovement> movement;
    Ref<CUiNameTagManagerWorld> nameTagManager;
    Ref<CMenuManagerWorld> menuManagerWorld;
    Ref<CInputController> inputController;
    Ref<CFogController> fogController;
    Ref<CMainMenu> mainMenu;
    Ref<CGameModeManager> gameModeManager;

    Ref<CStoryContractController> controller;
    OrderedMap<ECameraEffectPosition, Ref<Transform>> cameraPositions;
    EFilm playing = EFilm::None;
    RoutineHandle introRoutine;
    Action<> completeAction;
    Ref<IAudioSourceHandler> audioHandler;
    int inputCounter = 0;
    float lastTapTime = 0;
    /// An outro is owed.
    bool outroCancelled = false;
    bool isStageCleared = false;
    CInputLock hideLock{"CameraIntro"};
    CInputLock inputLock{"CameraIntro"};
};

} // namespace tramvik
