#pragma once

#include "core/modes/GameMode.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Template.h"
#include "ui/hud/toasts/UiToastBase.h"

#include <deque>
#include <map>

namespace tramvik {

class CCameraEffectController;
class CGameModeManager;
class CMenuBase;
class CMenuManagerCity;
class CMenuManagerTramvik;
class CUiToastSpawner;

/// Shows toasts one at a time, oldest first, and only while no menu covers the screen.
class CUiToastManager final : public Component, public Initializable {
public:
    static CUiToastManager& Build(GameObject& root);

    void Construct(CGameModeManager& modes, CCameraEffectController& cameraEffects);
    void Initialize() override;

    void SpawnToast(EToastType type, const CToastDataBase& data);
    /// Takes the one on screen down at once.
    void ReleaseToast();
    void ReleaseAllToasts();

    void RegisterMenuManager(CMenuManagerTramvik& menus);
    void UnregisterMenuManager(CMenuManagerTramvik& menus);
    bool IsSpawnEnabled() const { return !IsQueueBlocked(); }

    Ref<CGameModeManager> GameModeManager;
    /// Empty until the city has been loaded.
    Ref<CMenuManagerCity> MenuManagerCity;

private:
    struct CToastPool {
        Template<CUiToastBase> source;
        std::vector<Ref<CUiToastBase>> idle{};
    };

    void Update() override;
    bool IsQueueBlocked() const;
    void ProcessRequests();
    void MoveToSpawnPoint();
    void OnMenuClosed(CMenuBase& menu);

    std::map<EToastType, CToastPool> pools;
    std::map<EGameMode, Ref<RectTransform>> toastSpawns;
    std::deque<Ref<CUiToastBase>> requests;
    Ref<CUiToastBase> activeToast;
    std::vector<Ref<CMenuManagerTramvik>> menuManagers;
    Ref<CUiToastSpawner> toastSpawner;
    Ref<CCameraEffectController> cameraEffectController;
    bool isFactoryMenuClosed = false;
};

} // namespace tramvik
