#include "ui/hud/toasts/UiToastManager.h"

#include "core/camera/CameraEffectController.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "ui/hud/toasts/UiToastFactory.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

void CUiToastManager::Construct(CGameModeManager& modes, CCameraEffectController& cameraEffects) {
    GameModeManager = modes;
    cameraEffectController = cameraEffects;
}

void CUiToastManager::Initialize() {
    toastSpawner->Init(*this);
}

void CUiToastManager::RegisterMenuManager(CMenuManagerTramvik& menus) {
    menuManagers.emplace_back(menus);
    if (auto* cityMenus = dynamic_cast<CMenuManagerCity*>(&menus)) {
        MenuManagerCity = cityMenus;
        menus.OnMenuClosedCallback += Bind(this, &CUiToastManager::OnMenuClosed);
    }
}

void CUiToastManager::UnregisterMenuManager(CMenuManagerTramvik& menus) {
    std::erase(menuManagers, &menus);
    if (MenuManagerCity.Get() == &menus) {
        MenuManagerCity.Reset();
    }
}

void CUiToastManager::OnMenuClosed(CMenuBase& menu) {
    isFactoryMenuClosed |= CMenuTramvikBase::IsMenu(menu, ECityMenuId::Factories);
}

void CUiToastManager::SpawnToast(EToastType type, const CToastDataBase& data) {
    if (!pools.contains(type)) {
        return;
    }
    CToastPool& pool = pools.at(type);
    if (pool.idle.empty()) {
        pool.idle.emplace_back(pool.source.Instantiate(Object()))->Init(*this);
    }
    requests.push_back(pool.idle.back());
    pool.idle.pop_back();
    requests.back()->UpdateData(data);
    ProcessRequests();
}

void CUiToastManager::ProcessRequests() {
    while (!requests.empty() && requests.front()->IsOutdated()) {
        pools.at(requests.front()->Type()).idle.push_back(requests.front());
        requests.pop_front();
    }
    if (requests.empty() || activeToast || IsQueueBlocked()) {
        return;
    }
    activeToast = requests.front();
    requests.pop_front();
    MoveToSpawnPoint();
    activeToast->OnSpawned();
}

void CUiToastManager::MoveToSpawnPoint() {
    activeToast->SetPosition(toastSpawns.at(GameModeManager->ActiveGameMode())->Position());
}

void CUiToastManager::ReleaseToast() {
    if (const Ref<CUiToastBase> toast = std::exchange(activeToast, nullptr)) {
        toast->OnReleased();
        pools.at(toast->Type()).idle.push_back(toast);
        ProcessRequests();
    }
}

void CUiToastManager::ReleaseAllToasts() {
    while (activeToast) {
        ReleaseToast();
    }
}

void CUiToastManager::Update() {
    // Whoever has just been at the factories has seen what is finished. By now their menu no longer blocks the queue.
    if (std::exchange(isFactoryMenuClosed, false)) {
        ReleaseAllToasts();
    }
    if (activeToast && activeToast->IsOutdated()) {
        ReleaseToast();
    }
    ProcessRequests();
    if (!activeToast) {
        return;
    }
    const bool isBlocked = IsQueueBlocked();
    activeToast->Hide(isBlocked);
    if (!isBlocked) {
        MoveToSpawnPoint();
        activeToast->UpdateElement();
    }
}

bool CUiToastManager::IsQueueBlocked() const {
    const EGameMode mode = GameModeManager->ActiveGameMode();
    if (!toastSpawns.contains(mode) || cameraEffectController->IsActive() ||
        CBaseGame::Instance().LoadingScreen->IsActive()) {
        return true;
    }
    return std::ranges::any_of(menuManagers, [mode](const Ref<CMenuManagerTramvik>& menus) {
        if (menus->MenuSet() == EMenuSet::World) {
            return mode == EGameMode::World && !menus->IsMenuActive(EWorldMenuId::Materials);
        }
        return menus->IsActive();
    });
}

} // namespace tramvik
