#pragma once

#include "engine/analytics/AnalyticsSink.h"
#include "engine/bundles/BundleLink.h"
#include "platform/assets/Asset.h"
#include "platform/base/Callback.h"
#include "platform/base/OrderedMap.h"

#include <map>

namespace tramvik {

class CAssetBundleBase;
class CBundleRequest;
class CSceneAssetBundleBase;
struct CBundleInfo;

/// The registry of all bundles: it brings them into memory and loads assets out of them. An id that is not registered,
/// a bundle that is not loaded and an asset that is not there are logged as errors and give nothing.
class CBundleManagerBase : public Component {
public:
    /// Registers `bundles` and `sceneBundles`.
    void Init() { DoInit(); }

    /// Starts to download the bundles and their direct dependencies. The caller unpacks them through the request.
    std::shared_ptr<CBundleRequest> LoadBundles(const std::vector<int>& ids, bool simultaneousDownload = true);
    /// Loads are not counted. What was loaded from the bundle lasts while a cache or anybody else holds it.
    void Unload(int id);

    /// A template for a component class, else a shared pointer: `LoadItem<Sprite>(link, cache)` is a `SpritePtr`.
    template <class T> Loaded<T> LoadItem(const SBundleLink& link, EBundleCacheType cache, bool loadSubassets = false) {
        return Load(link, SAssetKind::Of<T>(), cache, loadSubassets).template As<T>();
    }
    /// `onLoaded` is called within this call for a cached object or a missing bundle, and otherwise in a later frame.
    template <class T>
    void LoadItemAsync(const SBundleLink& link, Action<Loaded<T>> onLoaded,
                       EBundleCacheType cache = EBundleCacheType::None, bool loadSubassets = false) {
        LoadAsync(link, SAssetKind::Of<T>(), cache, loadSubassets,
                  Unowned([onLoaded](const Asset& asset) { onLoaded(asset.As<T>()); }));
    }
    /// Builds the linked template and gives its root's component T, or the root itself for `GameObject`.
    template <class T>
    T* Instantiate(const SBundleLink& link, GameObject* parent, EBundleCacheType cache, bool loadSubassets = false);
    template <class T> T* Instantiate(const SBundleLink& link, EBundleCacheType cache, bool loadSubassets = false) {
        return Instantiate<T>(link, nullptr, cache, loadSubassets);
    }

    void ClearCache(EBundleCacheType cache);
    /// Frees the loaded objects that neither a cache nor anybody else holds.
    void UnloadUnusedAssets();
    /// Deletes every downloaded version of a bundle but the current one.
    void ClearOldBundles();

    /// Whether it can be loaded without the network.
    bool IsBundleCached(int id) const;
    bool AreBundlesCached(const std::vector<int>& ids) const;
    bool IsBundleLoaded(int id) const;
    bool AreBundlesLoaded(const std::vector<int>& ids) const;

    /// Both are empty for a bundle that holds no scenes.
    std::string GetBundleSceneName(int id) const;
    std::vector<std::string> GetScenesInBundle(int id) const;
    /// In kilobytes, with the direct dependencies, each bundle counted once.
    std::int64_t GetBundleSize(const std::vector<int>& ids) const;
    /// What `LoadBundles` would have to download.
    float GetBundleSizeExceptLoadedInMb(const std::vector<int>& ids) const;
    std::vector<int> GetLoadedBundleIds() const;
    std::vector<int> GetAllBundleIds() const;
    virtual std::string GetBundleName(int id) const;

    void SetAnalyticsBridge(IAnalyticsSink& bridge) { analytics = bridge; }
    void SendAnalytics(const std::string& eventName, const CAnalyticsEventData& eventData = {}) const;

    std::vector<std::shared_ptr<const CAssetBundleBase>> bundles;
    std::vector<std::shared_ptr<const CSceneAssetBundleBase>> sceneBundles;

protected:
    virtual void DoInit();

private:
    /// The class that a caller asks for, apart from its type.
    struct SAssetKind {
        template <class T> static SAssetKind Of() {
            return {&typeid(T), [](const Asset& asset) { return asset.Is<T>(); }};
        }
        Asset FirstIn(const AssetList& assets, bool withSubassets) const;

        const std::type_info* type;
        bool (*matches)(const Asset&);
    };

    using ObjectCache = std::map<std::pair<int, std::string>, AssetList>;
    using BundleInfoPtr = std::shared_ptr<CBundleInfo>;

    Asset Load(const SBundleLink& link, SAssetKind kind, EBundleCacheType cache, bool loadSubassets);
    void LoadAsync(const SBundleLink& link, SAssetKind kind, EBundleCacheType cache, bool loadSubassets,
                   Action<const Asset&> onLoaded);
    Asset GetObjectFromCache(const SBundleLink& link, SAssetKind kind, EBundleCacheType cache);
    void AddToCache(const SBundleLink& link, const Asset& asset, EBundleCacheType cache);
    ObjectCache* CacheOf(EBundleCacheType cache);

    BundleInfoPtr GetBundleInfo(int id) const;
    /// Each id followed by its direct dependencies, each bundle once.
    std::vector<BundleInfoPtr> WithDependencies(const std::vector<int>& ids) const;
    std::vector<BundleInfoPtr> AllBundles() const;
    Routine DoLoadBundles(std::shared_ptr<CBundleRequest> request, bool simultaneousDownload);

    OrderedMap<int, BundleInfoPtr> bundlesDb;
    OrderedMap<int, BundleInfoPtr> sceneBundlesDb;
    ObjectCache persistentCache;
    ObjectCache temporaryCache;
    Ref<IAnalyticsSink> analytics;
};

template <class T>
T* CBundleManagerBase::Instantiate(const SBundleLink& link, GameObject* parent, EBundleCacheType cache,
                                   bool loadSubassets) {
    const Loaded<T> builder = LoadItem<T>(link, cache, loadSubassets);
    if constexpr (std::is_same_v<T, GameObject>) {
        return builder ? &builder.InstantiateObject(parent) : nullptr;
    } else {
        return builder ? &builder.Instantiate(parent) : nullptr;
    }
}

} // namespace tramvik
