#pragma once

#include "engine/bundles/LoadingBundle.h"

namespace tramvik {

class Component;

/// A set of bundles on its way in. Wait while `IsProcessing`; then, unless it `Failed`, unpack.
class CBundleRequest final : public Trackable {
public:
    using Loaders = std::vector<std::shared_ptr<CLoadingBundleBase>>;

    /// Its routines run on `bundleManager`.
    explicit CBundleRequest(Component& bundleManager);

    /// One after the other, up to the first failure.
    Routine UnpackBundles();
    /// All at once; wait while `IsProcessing` again.
    void UnpackBundlesNonBlocking();
    void Abort();

    bool IsProcessing() const;
    bool Failed() const { return Error() != EBundleLoadResult::None; }
    /// The first failure among the bundles, or `None`.
    EBundleLoadResult Error() const;

    float SizeToDownloadInMb() const;
    float TotalSizeInMb() const;
    /// Both run from 0 to 1, weighted by size.
    float DownloadProgress() const;
    float LoadProgress() const;

    Loaders BundlesToLoad;
    /// Those of them that are not cached.
    Loaders BundlesToDownload;
    int CurrentDownloadIndex = 0;

private:
    Ref<Component> bundleManager;
};

} // namespace tramvik
