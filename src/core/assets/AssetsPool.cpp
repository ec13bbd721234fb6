/*
 * Keeps one queue of idle instances and one template for each asset path. AddNewPool must come
 * first: without a pool, Get gives null and Return ignores the instance. Clearing empties the
 * queue but keeps the template, so Get can still make new instances.
 */
#include "core/assets/AssetsPool.h"

#include "platform/scene/Time.h"

namespace tramvik {

GameObject* CAssetsPool::Get(const std::string& assetPath) {
    const auto found = pool.find(assetPath);
    if (found == pool.end()) {
        return nullptr;
    }
    CAssetPoolResource& resource = found->second;
    resource.LastUseTime = Time::Now();
    while (!resource.items.empty()) {
        const Ref<GameObject> idle = resource.items.front();
        resource.items.pop_front();
        // An idle instance dies with the scene that it was left in.
        if (idle) {
            return idle.Get();
        }
    }
    // The pool keeps no reference to an instance that it hands out; it knows it again only after
    // Return.
    return &resource.source.InstantiateObject();
}

void CAssetsPool::Return(const std::string& assetPath, GameObject& asset) {
    if (const auto found = pool.find(assetPath); found != pool.end()) {
        found->second.items.emplace_back(asset);
        found->second.LastUseTime = Time::Now();
    }
}

void CAssetsPool::AddNewPool(const std::string& assetPath, AnyTemplate source) {
    pool.try_emplace(assetPath, CAssetPoolResource{.source = std::move(source), .LastUseTime = Time::Now()});
}

void CAssetsPool::TryClearOldAssets() {
    for (auto& [name, resource] : pool) {
        // A pool last used at 100 is emptied by the first call after 400.
        if (Time::Now() > resource.LastUseTime + UnusedSecondsBeforeClearing) {
            resource.items.clear();
        }
    }
}

} // namespace tramvik
