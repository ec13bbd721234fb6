#pragma once

#include "engine/bundles/BundleLink.h"
#include "platform/base/Callback.h"
#include "platform/scene/Component.h"

namespace tramvik {

class AnyTemplate;
class CAssetsPool;
class ParticleSystem;

/// What shows while an asset is on its way.
class CAsyncAssetPlaceholder final : public Component {
public:
    void Init();
    void SetActive(bool state);

    std::vector<Ref<ParticleSystem>> particles;
    /// Seconds that the last particles get to die out.
    float disableDelay = 0;

private:
    Routine HideAfterDelay();

    RoutineHandle hiding;
};

/// Shows a template from a bundle as its child, as soon as that has been loaded.
class CAsyncAsset final : public Component, public IIHaveBundleLinks {
public:
    explicit CAsyncAsset(SBundleLink link = {}) : bundleLink(std::move(link)) {}

    void Init(CAssetsPool& assetsPool);
    /// `onComplete` gets this component's own object.
    void DoLoad(Action<GameObject&> onComplete = {});
    /// Only forgets the callback: the asset is still shown when it arrives.
    void CancelLoad() { onCompleteLoadAction = {}; }
    void ReturnObject();

    const std::string& AssetPath() const { return bundleLink.Object.FileName; }
    std::vector<SBundleLink> GetBundleLinks() const override { return {bundleLink}; }

    SBundleLink bundleLink;
    Ref<CAsyncAssetPlaceholder> placeholderGraphics;

private:
    void OnTemplateLoaded(const AnyTemplate& loaded);
    void Show(GameObject& instance);
    void ShowPlaceholder(bool state);

    Ref<CAssetsPool> pool;
    Ref<GameObject> currentObject;
    Action<GameObject&> onCompleteLoadAction;
};

} // namespace tramvik
