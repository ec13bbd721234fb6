#include "world/story/StoryContractController.h"

#include "config/story/StoryContractItem.h"
#include "engine/logging/Debug.h"
#include "platform/scene/GameObject.h"
#include "world/regions/ContinentController.h"
#include "world/story/StoryContractAnimation.h"
#include "world/story/WorldContractsBatcher.h"

#include <ranges>

namespace tramvik {

GameObject& CStoryContractController::PlaceGraphics(const AnyTemplate& graphics) {
    GameObject& instance = graphics.PlaceObject(&Object());
    if (auto* events = instance.Find<CStoryContractAnimation>()) {
        events->Init(*this);
    }
    return instance;
}

GameObject* CStoryContractController::TryCreateStandaloneGraphics(const SBundleLink& link) {
    const AnyTemplate graphics = LoadSiteTemplate(link);
    if (!graphics) {
        return nullptr;
    }
    GameObject& instance = PlaceGraphics(graphics);
    if (!AddObjectsToBake(instance)) {
        CDebug::LogError(Format("{0} has no objects to combine, so it draws slowly", instance.Name()));
    }
    return &instance;
}

void CStoryContractController::PreloadGraphics(bool isInitialSet) {
    if (!ShouldBePreloaded()) {
        return;
    }
    if (!IsFinished()) {
        if (!depoGraphicsInstance) {
            depoGraphicsInstance = std::make_unique<CDepoGraphics>(*this, deposTemplate);
        }
        depoGraphicsInstance->TryCreateGraphics(!isInitialSet);
    }
    if (!HasSeenIntro()) {
        if (!introAnimationInstance) {
            introAnimationInstance = std::make_unique<CPreloadedGraphics>(*this, introAnimation);
        }
        introAnimationInstance->TryPreload(true);
    }
    PreloadTasks(CurrentTask(), isInitialSet);
}

void CStoryContractController::PreloadTasks(int task, bool isInitialPreload) {
    if (task == config.GetLastTask()) {
        TryPreloadFinalLevel(!isInitialPreload, !isInitialPreload);
        if (IsFinished()) {
            return;
        }
    }
    for (int ready = 0; ready < TaskVisualsToPreload && task > 0; ++ready, task = config.GetNextTask(task)) {
        if (!GetPreloadedTask(task)) {
            preloadedTasks.push_back(std::make_unique<CPreloadedTask>(*this, tasks.at(static_cast<size_t>(task) - 1)));
            preloadedTasks.back()->Preload(!isInitialPreload, !isInitialPreload);
        }
    }
}

void CStoryContractController::TryPreloadFinalLevel(bool async, bool doBake) {
    if (!finalTaskGraphicsInstance && !IsFinalLevelGraphicsBlocked()) {
        finalTaskGraphicsInstance = std::make_unique<CPreloadedTask>(*this, finalLevelTemplate);
        finalTaskGraphicsInstance->Preload(async, doBake);
    }
}

CPreloadedTask* CStoryContractController::GetPreloadedTask(int task) const {
    const auto holder = std::ranges::find(preloadedTasks, task, &CPreloadedTask::Task);
    return holder == preloadedTasks.end() ? nullptr : holder->get();
}

GameObject* CStoryContractController::GetAssetPreloadedByLowerTask(std::string_view assetName, int maxTaskId) const {
    for (const auto& holder : preloadedTasks | std::views::reverse) {
        if (holder->Task() < maxTaskId && holder->PreloadedLevel && holder->PreloadedLevel->Name() == assetName) {
            return holder->PreloadedLevel.Get();
        }
    }
    return baseGraphicsInstance && baseGraphicsInstance->Name() == assetName ? baseGraphicsInstance.Get() : nullptr;
}

GameObject* CStoryContractController::GetAssetPreloadedByHigherTask(std::string_view assetName, int maxTaskId) const {
    for (const auto& holder : preloadedTasks | std::views::reverse) {
        if (holder->Task() > maxTaskId && holder->PreloadedLevel && holder->PreloadedLevel->Name() == assetName) {
            return holder->PreloadedLevel.Get();
        }
    }
    return nullptr;
}

bool CStoryContractController::AddObjectsToBake(const GameObject& graphics) {
    const auto* tier = graphics.Find<CStoryContractTierGraphics>();
    if (tier) {
        worldContractsBatcherManager->AddObjects(continentController->Continent(), tier->ObjectsToBake, tier->Shadows,
                                                 tier->Roads, GetTransform().Position());
    }
    return tier != nullptr;
}

void CStoryContractController::DoBake() {
    const Vec3 position = GetTransform().Position();
    if (worldContractsBatcherManager->IsDirty(position)) {
        for (const auto* tier : Object().FindAllInChildren<CStoryContractTierGraphics>(Inactive::Include)) {
            tier->Reset();
        }
        worldContractsBatcherManager->Bake(continentController->Continent(), position);
    }
}

void CStoryContractController::DestroyUnusedGraphics() {
    if (taskIncreaseAnim) {
        return;
    }
    if (introAnimationInstance && HasSeenIntro()) {
        std::exchange(introAnimationInstance, {})->Destroy();
    }
    if (finalTaskGraphicsInstance && IsFinalLevelGraphicsBlocked()) {
        std::exchange(finalTaskGraphicsInstance, {})->Dispose();
    }
    if (IsFinished() && baseGraphicsInstance && !GetAssetPreloadedByHigherTask(baseGraphicsInstance->Name(), 0)) {
        std::exchange(baseGraphicsInstance, {})->Destroy();
    }
    if (IsFinished() && depoGraphicsInstance) {
        std::exchange(depoGraphicsInstance, {})->Destroy();
    }
    for (size_t i = preloadedTasks.size(); i-- > 0;) {
        if (IsFinished() || preloadedTasks[i]->Task() < CurrentTask()) {
            preloadedTasks[i]->Dispose();
            preloadedTasks.erase(preloadedTasks.begin() + static_cast<std::ptrdiff_t>(i));
        }
    }
}

} // namespace tramvik
