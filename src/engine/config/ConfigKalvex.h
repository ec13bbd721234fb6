#pragma once

#include "engine/singletons/AssetSingleton.h"

namespace tramvik {

/// The engine's switches.
struct CConfigKalvex final : CAssetSingleton<CConfigKalvex> {
    bool UseBundles = true;
    /// Every bundle comes from its local copy.
    bool BundleOfflineMode = true;
    /// Bundles may come by the store's asset delivery.
    bool AllowBundlePAD = true;
    /// Extra console lines.
    bool EnableLogs = false;
};

} // namespace tramvik
