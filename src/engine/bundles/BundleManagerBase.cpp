/*
 * Keeps ordinary and scene bundles in two registries by id and takes them through loading, asset
 * lookup and unloading. DoInit has to fill the registries first, since the other methods find
 * bundles there. LoadBundles turns ids into loaders and starts a routine that only downloads; the
 * caller then unpacks through the request, which puts the contents into the shared CBundleInfo
 * that Load and LoadAsync read. Assets found there can go into one of two caches, which are asked
 * before the bundle. With bundles switched off, registered bundles count as loaded and cached, and
 * asset loads give only what a cache holds.
 */
#include "engine/bundles/BundleManagerBase.h"

#include "engine/bundles/BundleRequest.h"
#include "engine/config/ConfigKalvex.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "platform/base/Log.h"

#include <algorithm>

namespace tramvik {
namespace {

bool AreBundlesSwitchedOn() {
    return CConfigKalvex::Instance().UseBundles;
}

// Offline mode overrides the delivery type, so a Remote bundle is then read from its local copy
// too. GetRequest, DownloadOrPrepareBundleAsync and IsBundleCached have to agree on this answer,
// or a bundle with a local loader could be counted as a download.
bool ComesFromLocalCopy(const CAssetBundleBase& bundle) {
    return CConfigKalvex::Instance().BundleOfflineMode || bundle.DeliveryType() == EBundleType::Local;
}

std::shared_ptr<CLoadingBundleBase> GetRequest(const std::shared_ptr<CBundleInfo>& info) {
    const CAssetBundleBase& bundle = *info->KalvexBundle;
    if (ComesFromLocalCopy(bundle)) {
        return std::make_shared<CLoadingBundleLocal>(info);
    }
    // Reached only when the bundle is not read locally, so offline mode hides an undefined type.
    // The exception leaves LoadBundles before its routine has started.
    if (!IsDefined(bundle.DeliveryType())) {
        throw Exception(Format("Bundle {0} has the unknown delivery type {1}", bundle.Filename, bundle.DeliveryType()));
    }
    return std::make_shared<CLoadingBundleWeb>(info);
}

/// The store's asset-delivery service does not exist here. The bundle must still end, or its request never would.
void LoadFromPad(CLoadingBundleBase& loader) {
    constexpr std::string_view Reason = "Asset delivery is not available";
    Log::Error(Reason);
    loader.SetResult(EBundleLoadResult::NetworkError, Reason);
}

Routine DownloadOrPrepareBundleAsync(std::shared_ptr<CLoadingBundleBase> loader) {
    const CAssetBundleBase& bundle = loader->KalvexBundle();
    // A PlayDelivery bundle arrives here with a web loader. With AllowBundlePAD off it is
    // downloaded like a Remote one; with it on, StartDownload is not called and the loader's web
    // request stays null.
    if (!ComesFromLocalCopy(bundle) && bundle.DeliveryType() == EBundleType::PlayDelivery &&
        CConfigKalvex::Instance().AllowBundlePAD) {
        LoadFromPad(*loader);
        co_return;
    }
    loader->StartDownload();
    co_await loader->UpdateDownload();
}

} // namespace

void CBundleManagerBase::DoInit() {
    for (const auto& bundle : bundles) {
        // The element type lets a scene bundle through, because CSceneAssetBundleBase derives from
        // CAssetBundleBase. GetScenesInBundle would not find it in this registry.
        if (dynamic_cast<const CSceneAssetBundleBase*>(bundle.get())) {
            Log::Error(Format("The scene bundle {0} is listed among the ordinary bundles and is left out",
                              GetBundleName(bundle->Id())));
        } else {
            bundlesDb.Add(bundle->Id(), std::make_shared<CBundleInfo>(bundle));
        }
    }
    for (const auto& bundle : sceneBundles) {
        sceneBundlesDb.Add(bundle->Id(), std::make_shared<CBundleInfo>(bundle));
    }
}

std::shared_ptr<CBundleRequest> CBundleManagerBase::LoadBundles(const std::vector<int>& ids,
                                                                bool simultaneousDownload) {
    ClearOldBundles();
    auto request = std::make_shared<CBundleRequest>(*this);
    // True for an empty list, for ids that are all loaded, and whenever bundles are switched off.
    // The empty request is not processing, has not failed and reports a progress of 1, so callers
    // need no special case for it.
    if (AreBundlesLoaded(ids)) {
        return request;
    }
    for (const BundleInfoPtr& info : WithDependencies(ids)) {
        if (info->IsLoaded()) {
            continue;
        }
        // The same loader object can stand in both lists, so download and load progress follow the
        // same work. Local copies count as cached and do not appear among the downloads.
        request->BundlesToLoad.push_back(GetRequest(info));
        if (!IsBundleCached(info->KalvexBundle->Id())) {
            request->BundlesToDownload.push_back(request->BundlesToLoad.back());
        }
    }
    StartRoutine(DoLoadBundles(request, simultaneousDownload));
    return request;
}

// The request is taken by value so that the coroutine keeps it alive when the caller drops it; the
// lambda below refers to that copy.
Routine CBundleManagerBase::DoLoadBundles(std::shared_ptr<CBundleRequest> request, bool simultaneousDownload) {
    for (const auto& loader : request->BundlesToLoad) {
        // Started together, the downloads run side by side and the index reaches the number of
        // loaders before they have ended. One at a time, the index counts the downloads that have
        // ended, failed ones included.
        if (simultaneousDownload) {
            StartRoutine(DownloadOrPrepareBundleAsync(loader));
        } else {
            co_await DownloadOrPrepareBundleAsync(loader);
        }
        ++request->CurrentDownloadIndex;
    }
    // This wait ends as soon as one bundle fails, not only when all are downloaded. Abort then
    // reaches the web loaders that are still at work.
    co_await WaitWhile([&] { return request->IsProcessing(); });
    if (request->Failed()) {
        request->Abort();
    }
}

void CBundleManagerBase::Unload(int id) {
    if (const BundleInfoPtr info = GetBundleInfo(id)) {
        // Loaders share this CBundleInfo, so they see the bundle as gone too, and a later
        // LoadBundles makes a new loader for it.
        info->Bundle.reset();
    }
}

Asset CBundleManagerBase::SAssetKind::FirstIn(const AssetList& assets, bool withSubassets) const {
    // Without subassets only the first entry is considered: for a texture followed by its sprite,
    // a request for the sprite comes back empty. The check for an empty list keeps `begin() + 1`
    // from stepping past the end.
    const auto end = withSubassets || assets.empty() ? assets.end() : assets.begin() + 1;
    const auto found = std::find_if(assets.begin(), end, matches);
    return found == end ? Asset() : *found;
}

Asset CBundleManagerBase::Load(const SBundleLink& link, SAssetKind kind, EBundleCacheType cache, bool loadSubassets) {
    if (Asset cached = GetObjectFromCache(link, kind, cache)) {
        return cached;
    }
    // Looked up before the switch is tested, so an unregistered id is logged even when bundles are
    // off.
    const BundleInfoPtr info = GetBundleInfo(link.BundleId);
    if (!AreBundlesSwitchedOn()) {
        return {};
    }
    const std::string& name = link.Object.FileName;
    if (!info || !info->IsLoaded()) {
        Log::Error(Format("{0} is not loaded: its bundle {1} is not there", name, GetBundleName(link.BundleId)));
        return {};
    }
    const Asset asset = kind.FirstIn(info->Bundle->Load(name), loadSubassets);
    if (!asset) {
        Log::Error(Format("There is no {0} of type {1} in bundle {2}", name, TypeName(*kind.type),
                          GetBundleName(link.BundleId)));
    }
    AddToCache(link, asset, cache);
    return asset;
}

void CBundleManagerBase::LoadAsync(const SBundleLink& link, SAssetKind kind, EBundleCacheType cache, bool loadSubassets,
                                   Action<const Asset&> onLoaded) {
    if (const Asset cached = GetObjectFromCache(link, kind, cache); cached || !AreBundlesSwitchedOn()) {
        onLoaded(cached);
        return;
    }
    const BundleInfoPtr info = GetBundleInfo(link.BundleId);
    if (!info || !info->IsLoaded()) {
        Log::Error(Format("{0} is not loaded: its bundle {1} is not there", link.Object.FileName,
                          GetBundleName(link.BundleId)));
        // The callback runs on failure too, with an empty asset, so a caller that waits for it is
        // not left hanging.
        onLoaded({});
        return;
    }
    // The link and the options are captured by value, because the caller's reference and this
    // call's locals may be gone when the loading ends.
    const auto finish = [this, link, kind, cache, loadSubassets, onLoaded](const AssetList& assets) {
        const Asset asset = kind.FirstIn(assets, loadSubassets);
        if (!asset) {
            Log::Error(Format("There is no {0} of type {1} in bundle {2}", link.Object.FileName, TypeName(*kind.type),
                              GetBundleName(link.BundleId)));
        }
        AddToCache(link, asset, cache);
        onLoaded(asset);
    };
    info->Bundle->LoadAsync(link.Object.FileName, Bind(this, finish));
}

Asset CBundleManagerBase::GetObjectFromCache(const SBundleLink& link, SAssetKind kind, EBundleCacheType cache) {
    const ObjectCache* objects = CacheOf(cache);
    if (!objects) {
        return {};
    }
    const auto found = objects->find({link.BundleId, link.Object.FileName});
    // One name can have cached objects of several types, in the order in which they were first
    // loaded. The position therefore says nothing about the main asset, and the whole list is
    // searched whatever the caller chose for subassets.
    return found == objects->end() ? Asset() : kind.FirstIn(found->second, true);
}

void CBundleManagerBase::AddToCache(const SBundleLink& link, const Asset& asset, EBundleCacheType cache) {
    ObjectCache* objects = CacheOf(cache);
    // A failed lookup is not remembered, so the next call for the same link asks the bundle again.
    if (!objects || !asset) {
        return;
    }
    // Two LoadAsync calls for one link can both miss the cache and both end here; the check keeps
    // the second from adding the same asset again.
    if (AssetList& cached = (*objects)[{link.BundleId, link.Object.FileName}]; !Contains(cached, asset)) {
        cached.push_back(asset);
    }
}

CBundleManagerBase::ObjectCache* CBundleManagerBase::CacheOf(EBundleCacheType cache) {
    switch (cache) {
    case EBundleCacheType::Persistent:
        return &persistentCache;
    case EBundleCacheType::TemporaryCache:
        return &temporaryCache;
    default:
        return nullptr;
    }
}

void CBundleManagerBase::ClearCache(EBundleCacheType cache) {
    if (ObjectCache* objects = CacheOf(cache)) {
        objects->clear();
    }
}

void CBundleManagerBase::UnloadUnusedAssets() {
    for (const BundleInfoPtr& info : AllBundles()) {
        if (info->IsLoaded()) {
            info->Bundle->ReleaseUnused();
        }
    }
}

void CBundleManagerBase::ClearOldBundles() {
    for (const BundleInfoPtr& info : AllBundles()) {
        // Caught for each bundle, so that one failure neither stops the clearing of the others nor
        // keeps LoadBundles from going on.
        try {
            BundleCache::ClearOtherVersions(info->KalvexBundle->Version());
        } catch (const BundleError& error) {
            Log::Warning(error.what());
        }
    }
}

bool CBundleManagerBase::IsBundleCached(int id) const {
    const BundleInfoPtr info = GetBundleInfo(id);
    if (!info) {
        return false;
    }
    try {
        return !AreBundlesSwitchedOn() || ComesFromLocalCopy(*info->KalvexBundle) ||
               BundleCache::Contains(info->KalvexBundle->Version());
    } catch (const BundleError& error) {
        // A cache that cannot be queried counts as a miss, so LoadBundles lists the bundle as a
        // download.
        Log::Warning(error.what());
        return false;
    }
}

bool CBundleManagerBase::AreBundlesCached(const std::vector<int>& ids) const {
    return std::ranges::all_of(ids, [this](int id) { return IsBundleCached(id); });
}

bool CBundleManagerBase::IsBundleLoaded(int id) const {
    if (!AreBundlesSwitchedOn()) {
        return true;
    }
    const BundleInfoPtr info = GetBundleInfo(id);
    return info && info->IsLoaded();
}

bool CBundleManagerBase::AreBundlesLoaded(const std::vector<int>& ids) const {
    return std::ranges::all_of(ids, [this](int id) { return IsBundleLoaded(id); });
}

std::string CBundleManagerBase::GetBundleSceneName(int id) const {
    // GetScenesInBundle is silent about an unknown id; the call to GetBundleInfo is what logs it.
    const std::vector<std::string> scenes = GetBundleInfo(id) ? GetScenesInBundle(id) : std::vector<std::string>();
    return scenes.empty() ? "" : scenes.front();
}

std::vector<std::string> CBundleManagerBase::GetScenesInBundle(int id) const {
    const BundleInfoPtr info = sceneBundlesDb.GetOr(id);
    // The cast holds because DoInit fills sceneBundlesDb from `sceneBundles` alone.
    return info ? static_cast<const CSceneAssetBundleBase&>(*info->KalvexBundle).ContainingScenes
                : std::vector<std::string>();
}

std::int64_t CBundleManagerBase::GetBundleSize(const std::vector<int>& ids) const {
    std::int64_t size = 0;
    for (const BundleInfoPtr& info : WithDependencies(ids)) {
        size += info->KalvexBundle->SizeInKb;
    }
    return size;
}

float CBundleManagerBase::GetBundleSizeExceptLoadedInMb(const std::vector<int>& ids) const {
    float size = 0;
    for (const BundleInfoPtr& info : WithDependencies(ids)) {
        // With 5.0 MB cached and 2.5 and 1.2 MB not cached, the sum is 3.7. The sizes are rounded
        // before they are added.
        size += IsBundleCached(info->KalvexBundle->Id()) ? 0 : info->KalvexBundle->CachedSizeInMb();
    }
    return size;
}

std::vector<int> CBundleManagerBase::GetLoadedBundleIds() const {
    std::vector<int> ids;
    for (const BundleInfoPtr& info : AllBundles()) {
        // One id may stand in both registries, and is listed once.
        if (info->IsLoaded() && !Contains(ids, info->KalvexBundle->Id())) {
            ids.push_back(info->KalvexBundle->Id());
        }
    }
    return ids;
}

std::vector<int> CBundleManagerBase::GetAllBundleIds() const {
    std::vector<int> ids;
    for (const BundleInfoPtr& info : AllBundles()) {
        ids.push_back(info->KalvexBundle->Id());
    }
    return ids;
}

std::string CBundleManagerBase::GetBundleName(int id) const {
    return ToString(id);
}

void CBundleManagerBase::SendAnalytics(const std::string& eventName, const CAnalyticsEventData& eventData) const {
    // The bridge is optional; until SetAnalyticsBridge is called, events are dropped.
    if (analytics) {
        analytics->SendData(eventName, eventData, true);
    }
}

CBundleManagerBase::BundleInfoPtr CBundleManagerBase::GetBundleInfo(int id) const {
    // An id that stands in both registries resolves to the ordinary bundle.
    BundleInfoPtr info = bundlesDb.GetOr(id, sceneBundlesDb.GetOr(id));
    if (!info) {
        Log::Error(Format("There is no bundle {0}", GetBundleName(id)));
    }
    return info;
}

std::vector<CBundleManagerBase::BundleInfoPtr> CBundleManagerBase::WithDependencies(const std::vector<int>& ids) const {
    std::vector<BundleInfoPtr> infos;
    const auto collect = [&](int id) {
        BundleInfoPtr info = GetBundleInfo(id);
        if (info && !Contains(infos, info)) {
            infos.push_back(info);
        }
        // Returned even when it was already in the list, so that an id first met as a dependency
        // still has its own dependencies collected. If 3 needs 7 and 7 needs 9, the ids {3, 7}
        // give 3, 7, 9, while {3} alone gives 3, 7.
        return info;
    };
    for (const int id : ids) {
        if (const BundleInfoPtr info = collect(id)) {
            for (const CAssetBundleBase* dependency : info->KalvexBundle->Dependencies) {
                if (dependency) {
                    collect(dependency->Id());
                }
            }
        }
    }
    return infos;
}

std::vector<CBundleManagerBase::BundleInfoPtr> CBundleManagerBase::AllBundles() const {
    std::vector<BundleInfoPtr> infos = bundlesDb.Values();
    for (const auto& [id, info] : sceneBundlesDb) {
        infos.push_back(info);
    }
    return infos;
}

} // namespace tramvik
