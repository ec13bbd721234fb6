#include "core/modes/GameModeControllerBase.h"

#include "core/audio/AudioBackgroundMusic.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "engine/batching/StaticBatcher.h"
#include "platform/base/Format.h"
#include "services/crash/FirebaseCrashlytics.h"

namespace tramvik {

void CGameModeControllerBase::Construct(CGameModeManager& manager, CAudioBackgroundMusic& music) {
    GameModeManager = manager;
    backgroundMusic = music;
}

void CGameModeControllerBase::Initialize() {
    GameModeManager->ConnectController(*this);
    CBaseGame::Instance().SceneManager->OnLoadingDone += Bind(this, &CGameModeControllerBase::OnFirstLoadingDone);
}

void CGameModeControllerBase::OnFirstLoadingDone() {
    CBaseGame::Instance().SceneManager->OnLoadingDone -= Bind(this, &CGameModeControllerBase::OnFirstLoadingDone);
    Object().GetOrAdd<CStaticBatcherScene>().Init();
}

void CGameModeControllerBase::Release() {
    if (GameModeManager) {
        GameModeManager->ReleaseController(this);
    }
}

void CGameModeControllerBase::OnGameModeEnabled(const GameModeDataPtr&) {
    isActive = true;
    backgroundMusic->TryPlayBackgroundMusic();
}

void CGameModeControllerBase::OnGameModeDisabled() {
    isActive = false;
}

void CGameModeControllerBase::LogInitialization(std::string_view step) const {
    CFirebaseCrashlytics::Log(Format("[GameModeController] {0} - {1}", GameMode(), step));
}

} // namespace tramvik
