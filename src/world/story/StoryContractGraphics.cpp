#include "world/story/StoryContractGraphics.h"

#include "core/assets/BundleManager.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/semaphores/TrafficSemaphoreGraphics.h"
#include "world/regions/BuildingManagerWorld.h"
#include "world/regions/BuildingMaterial.h"
#include "world/story/StoryContractController.h"
#include "world/story/WorldContractsBatcher.h"

namespace tramvik {

namespace {

constexpr float PopOvershoot = 1.2f;
constexpr float PopSeconds = 0.3f;
constexpr float PopSettleSeconds = 0.1f;

void SwitchIfThere(const Ref<GameObject>& object, bool state) {
    if (object) {
        object->SetActive(state);
    }
}

void DestroyIfThere(Ref<GameObject>& object) {
    if (object) {
        std::exchange(object, {})->Destroy();
    }
}

} // namespace

AnyTemplate LoadSiteTemplate(const SBundleLink& link) {
    return link.IsAssigned() ? CBundleManager::Instance().LoadItem<GameObject>(link, EBundleCacheType::None)
                             : AnyTemplate();
}

CPreloadedTask::CPreloadedTask(CStoryContractController& owner, CWorldContractLevelData level)
    : site(owner), data(std::move(level)) {}

void CPreloadedTask::Preload(bool async, bool doBake) {
    const int order = ++preloadOrderId;
    PreloadedLevel = site->GetAssetPreloadedByLowerTask(data.levelTemplate.Object.FileName, Task());
    if (PreloadedLevel) {
        LoadAnimationAsync({}, doBake);
    } else if (async) {
        const auto onLevel = [this, order, doBake](AnyTemplate level) {
            if (order == preloadOrderId) {
                LoadAnimationAsync(level, doBake);
            }
        };
        CBundleManager::Instance().LoadItemAsync<GameObject>(data.levelTemplate, Bind(this, onLevel));
    } else {
        const AnyTemplate level = LoadSiteTemplate(data.levelTemplate);
        if (!level) {
            CDebug::LogError(
                Format("The bundle of {0} does not hold its building, which is not shown", site->Object().Name()));
        }
        OnAssetPreloaded(level, LoadSiteTemplate(data.animation), doBake);
    }
}

void CPreloadedTask::LoadAnimationAsync(const AnyTemplate& level, bool doBake) {
    if (!data.animation.IsAssigned()) {
        OnAssetPreloaded(level, {}, doBake);
        return;
    }
    const auto onAnimation = [this, order = preloadOrderId, level, doBake](AnyTemplate animation) {
        if (order == preloadOrderId) {
            OnAssetPreloaded(level, animation, doBake);
        }
    };
    CBundleManager::Instance().LoadItemAsync<GameObject>(data.animation, Bind(this, onAnimation));
}

void CPreloadedTask::OnAssetPreloaded(const AnyTemplate& level, const AnyTemplate& animation, bool doBake) {
    if (level) {
        PreloadedLevel = site->PlaceGraphics(level);
        if (auto* material = PreloadedLevel->Find<CBuildingMaterial>()) {
            site->BuildingManager->RegisterBuildingMaterial(*material);
        }
        for (auto* bridge : PreloadedLevel->FindAllInChildren<CTrafficSemaphoreGraphics>(Inactive::Include)) {
            site->TrafficManager->InjectTrafficComponent(*bridge);
        }
        if (!site->AddObjectsToBake(*PreloadedLevel)) {
            CDebug::LogError(Format("{0} has no objects to combine, so it draws slowly", PreloadedLevel->Name()));
        }
    }
    if (animation) {
        PreloadedAnimation = site->PlaceGraphics(animation);
    }
    if (doBake) {
        site->DoBake();
    }
}

void CPreloadedTask::Enable() {
    ++preloadOrderId;
    if (!PreloadedLevel) {
        Preload(false, true);
    }
    SwitchIfThere(PreloadedLevel, true);
}

void CPreloadedTask::Disable() {
    ++preloadOrderId;
    SwitchIfThere(PreloadedLevel, false);
}

void CPreloadedTask::Dispose() {
    ++preloadOrderId;
    if (PreloadedLevel && !site->GetAssetPreloadedByHigherTask(PreloadedLevel->Name(), Task())) {
        DestroyIfThere(PreloadedLevel);
    }
    DestroyIfThere(PreloadedAnimation);
}

bool CPreloadedTask::IsActive() const {
    return PreloadedLevel && PreloadedLevel->IsActiveSelf();
}

CPreloadedGraphics::CPreloadedGraphics(CStoryContractController& owner, SBundleLink link)
    : controller(owner), bundleLink(std::move(link)) {}

void CPreloadedGraphics::TryPreload(bool async) {
    if ((async && isLoading) || Instance || !bundleLink.IsAssigned()) {
        return;
    }
    isLoading = true;
    if (async) {
        CBundleManager::Instance().LoadItemAsync<GameObject>(
            bundleLink, Bind(this, [this](AnyTemplate loaded) { OnComplete(loaded); }));
    } else {
        OnComplete(LoadSiteTemplate(bundleLink));
    }
}

void CPreloadedGraphics::OnComplete(const AnyTemplate& loaded) {
    if (std::exchange(isLoading, false) && loaded) {
        Instance = controller->PlaceGraphics(loaded);
    }
}

void CPreloadedGraphics::Show() {
    TryPreload(false);
    SwitchIfThere(Instance, true);
}

void CPreloadedGraphics::Hide() {
    isLoading = false;
    SwitchIfThere(Instance, false);
}

void CPreloadedGraphics::Destroy() {
    isLoading = false;
    DestroyIfThere(Instance);
}

CDepoGraphics::CDepoGraphics(CStoryContractController& owner, SBundleLink link)
    : storyContractController(owner), bundleLink(std::move(link)) {}

void CDepoGraphics::TryCreateGraphics(bool async) {
    if (StaticGraphics || async) {
        return;
    }
    StaticGraphics = storyContractController->TryCreateStandaloneGraphics(bundleLink);
    if (StaticGraphics) {
        AnimGraphicsWrapper = storyContractController->PlaceGraphics(AnyTemplate::Of(*StaticGraphics));
    }
}

bool CDepoGraphics::SetVisible(bool state) {
    if (state == isVisible) {
        return false;
    }
    TryCreateGraphics(false);
    TryKillTweens();
    isVisible = state && StaticGraphics;
    return static_cast<bool>(StaticGraphics);
}

void CDepoGraphics::ShowInstant() {
    if (SetVisible(true)) {
        AnimGraphicsWrapper->SetActive(false);
        StaticGraphics->SetActive(true);
    }
}

void CDepoGraphics::Show() {
    if (!SetVisible(true)) {
        return;
    }
    StaticGraphics->SetActive(false);
    AnimGraphicsWrapper->SetActive(true);
    for (MeshRenderer* part : AnimGraphicsWrapper->FindAllInChildren<MeshRenderer>(Inactive::Include)) {
        Transform& pose = part->GetTransform();
        pose.SetLocalScale(Vec3(0));
        pops.push_back(tweens::Sequence(*this)
                           .Append(tweens::Scale(pose, PopOvershoot, PopSeconds))
                           .Append(tweens::Scale(pose, 1, PopSettleSeconds)));
    }
    pops.push_back(tweens::DelayedCall(*this, PopSeconds + PopSettleSeconds, Bind(this, &CDepoGraphics::Bake)));
}

void CDepoGraphics::Hide() {
    constexpr float LingerSeconds = 3;
    if (!SetVisible(false)) {
        return;
    }
    StaticGraphics->SetActive(false);
    AnimGraphicsWrapper->SetActive(true);
    for (MeshRenderer* part : AnimGraphicsWrapper->FindAllInChildren<MeshRenderer>(Inactive::Include)) {
        pops.push_back(tweens::Sequence(*this)
                           .AppendInterval(LingerSeconds)
                           .Append(tweens::Scale(part->GetTransform(), PopOvershoot, PopSettleSeconds))
                           .Append(tweens::Scale(part->GetTransform(), 0, PopSeconds)));
    }
    pops.push_back(tweens::DelayedCall(*this, LingerSeconds + PopSettleSeconds + PopSeconds,
                                       Bind(this, [this] { SwitchIfThere(AnimGraphicsWrapper, false); })));
}

void CDepoGraphics::Bake() {
    AnimGraphicsWrapper->SetActive(false);
    StaticGraphics->SetActive(true);
    storyContractController->DoBake();
}

void CDepoGraphics::Destroy() {
    TryKillTweens();
    isVisible = false;
    DestroyIfThere(StaticGraphics);
    DestroyIfThere(AnimGraphicsWrapper);
}

void CDepoGraphics::TryKillTweens() {
    for (Tween& pop : std::exchange(pops, {})) {
        pop.Kill();
    }
}

} // namespace tramvik
