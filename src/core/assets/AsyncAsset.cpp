/*
 * Shows a bundled asset by way of the shared pool, with an optional placeholder while its template
 * loads. If the pool lacks the asset, DoLoad requests the template; OnTemplateLoaded then adds the
 * pool and runs DoLoad again, which now gets an instance. Init must come before DoLoad, since it
 * supplies the pool.
 */
#include "core/assets/AsyncAsset.h"

#include "core/assets/AssetsPool.h"
#include "core/assets/BundleLinkExtensions.h"
#include "platform/particles/ParticleSystem.h"

namespace tramvik {

void CAsyncAssetPlaceholder::Init() {
    Object().SetActive(false);
}

void CAsyncAssetPlaceholder::SetActive(bool state) {
    // A hide that is still waiting would otherwise switch off a placeholder that has been shown
    // again.
    StopRoutine(hiding);
    if (state) {
        Object().SetActive(true);
        for (const auto& emitter : particles) {
            emitter->Play(ParticleScope::Alone);
        }
    } else if (disableDelay > 0 && Object().IsActiveInHierarchy()) {
        hiding = StartRoutine(HideAfterDelay());
    } else {
        Object().SetActive(false);
    }
}

Routine CAsyncAssetPlaceholder::HideAfterDelay() {
    for (const auto& emitter : particles) {
        emitter->Stop(ParticleScope::Alone);
    }
    co_await WaitSeconds(disableDelay);
    Object().SetActive(false);
}

void CAsyncAsset::Init(CAssetsPool& assetsPool) {
    pool = assetsPool;
    if (placeholderGraphics) {
        placeholderGraphics->Init();
    }
}

void CAsyncAsset::DoLoad(Action<GameObject&> onComplete) {
    onCompleteLoadAction = std::move(onComplete);
    // The current object goes back first, so loading the same asset again can reuse it.
    ReturnObject();
    if (GameObject* instance = pool->Get(AssetPath())) {
        Show(*instance);
        return;
    }
    ShowPlaceholder(true);
    CBundleLinkExtensions::LoadItemFromBundleManagerAsync<GameObject>(bundleLink, EBundleCacheType::None,
                                                                      Bind(this, &CAsyncAsset::OnTemplateLoaded));
}

// The object goes back under the path of the present link, so bundleLink must not change while an
// object is shown.
void CAsyncAsset::ReturnObject() {
    if (currentObject && pool) {
        pool->Return(AssetPath(), *currentObject);
    }
    currentObject.Reset();
}

// After a miss the placeholder stays up and the callback does not run.
void CAsyncAsset::OnTemplateLoaded(const AnyTemplate& loaded) {
    // The bundle manager has logged a miss; asking again would never end.
    if (loaded && pool) {
        pool->AddNewPool(AssetPath(), loaded);
        DoLoad(onCompleteLoadAction);
    }
}

void CAsyncAsset::Show(GameObject& instance) {
    ShowPlaceholder(false);
    currentObject = instance;
    instance.SetParent(Object(), KeepPose::Local);
    Transform& pose = instance.GetTransform();
    // A pooled instance may still carry the pose of its last use.
    pose.SetLocalRotation({1, 0, 0, 0});
    pose.SetLocalPosition(Vec3(0));
    pose.SetLocalScale(1);
    // The member is emptied before the call, so the callback runs once and may itself start a new
    // load.
    std::exchange(onCompleteLoadAction, {})(Object());
}

void CAsyncAsset::ShowPlaceholder(bool state) {
    if (placeholderGraphics) {
        placeholderGraphics->SetActive(state);
    }
}

} // namespace tramvik
