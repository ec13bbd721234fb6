#pragma once

#include "engine/singletons/AssetSingleton.h"

#include <string>

namespace tramvik {

/// What this build calls itself.
struct CConfigVersion final : CAssetSingleton<CConfigVersion> {
    int BundleVersion() const { return androidBundleVersion; }
    std::string FullVersion() const { return version + " (" + std::to_string(androidBundleVersion) + ")"; }

    /// Sent with every request and used in bundle addresses.
    std::string version = "1.0.0";
    int androidBundleVersion = 1;
};

} // namespace tramvik
