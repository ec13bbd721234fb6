/*
 * Forwards links to the one game bundle manager, so callers need not fetch it themselves.
 */
#pragma once

#include "core/assets/BundleManager.h"

namespace tramvik {

/// Loads what a link names through the game's bundle manager. A miss is logged and gives nothing.
class CBundleLinkExtensions {
public:
    // Caches persistently by default, while the asynchronous form makes the caller choose.
    template <class T>
    static Loaded<T> LoadItemFromBundleManager(const SBundleLink& link,
                                               EBundleCacheType cacheType = EBundleCacheType::Persistent,
                                               bool loadSubAssets = false) {
        return CBundleManager::Instance().LoadItem<T>(link, cacheType, loadSubAssets);
    }

    // The callback comes last but one here, yet straight after the link in LoadItemAsync.
    template <class T>
    static void LoadItemFromBundleManagerAsync(const SBundleLink& link, EBundleCacheType cacheType,
                                               Action<Loaded<T>> onLoaded, bool loadSubAssets = false) {
        CBundleManager::Instance().LoadItemAsync<T>(link, std::move(onLoaded), cacheType, loadSubAssets);
    }

    // Looks only at the link's bundle, not at whether the object that it names exists.
    static bool IsBundleLoaded(const SBundleLink& link) {
        return CBundleManager::Instance().IsBundleLoaded(link.BundleId);
    }
};

} // namespace tramvik
