/*
 * Treats a set of loaders as one piece of work with a common state, error and progress. Nothing is
 * stored about the state: each question is answered from the loaders at that moment. The bundle
 * manager fills the lists and runs the downloads, after which the caller starts the unpacking
 * here.
 */
#include "engine/bundles/BundleRequest.h"

#include "platform/scene/Component.h"

#include <algorithm>

namespace tramvik {
namespace {

float SizeOfLoaders(const CBundleRequest::Loaders& loaders) {
    float size = 0;
    for (const auto& loader : loaders) {
        size += loader->KalvexBundle().CachedSizeInMb();
    }
    return size;
}

float ProgressOfLoaders(const CBundleRequest::Loaders& loaders, float (CLoadingBundleBase::*progress)() const) {
    float done = 0;
    for (const auto& loader : loaders) {
        // Weighted by size: 30 MB half done and 10 MB complete give (15 + 10) / 40 = 0.625.
        done += ((*loader).*progress)() * loader->KalvexBundle().CachedSizeInMb();
    }
    const float size = SizeOfLoaders(loaders);
    // A set with no loaders or no size counts as complete, which also avoids a division by zero.
    return size > 0 ? std::clamp(done / size, 0.0f, 1.0f) : 1;
}

/// Holds the loader, so that the unpacking goes on when the request is dropped.
Routine UnpackHeldBundle(std::shared_ptr<CLoadingBundleBase> loader) {
    co_await loader->UnpackBundle();
}

} // namespace

CBundleRequest::CBundleRequest(Component& bundleManager) : bundleManager(bundleManager) {}

Routine CBundleRequest::UnpackBundles() {
    for (const auto& loader : BundlesToLoad) {
        co_await UnpackHeldBundle(loader);
        if (Failed()) {
            co_return;
        }
    }
}

void CBundleRequest::UnpackBundlesNonBlocking() {
    for (const auto& loader : BundlesToLoad) {
        bundleManager->StartRoutine(UnpackHeldBundle(loader));
    }
}

void CBundleRequest::Abort() {
    for (const auto& loader : BundlesToLoad) {
        loader->Abort();
    }
}

bool CBundleRequest::IsProcessing() const {
    // One failure ends the processing for the whole set, even while other loaders are still
    // running.
    return !Failed() && std::ranges::any_of(BundlesToLoad, [](const auto& loader) {
        return loader->Result() == EBundleLoadResult::Running;
    });
}

EBundleLoadResult CBundleRequest::Error() const {
    // The first in list order, which need not be the first in time. `None` also covers a set that
    // is still running.
    for (const auto& loader : BundlesToLoad) {
        if (loader->Failed()) {
            return loader->Result();
        }
    }
    return EBundleLoadResult::None;
}

float CBundleRequest::SizeToDownloadInMb() const {
    return SizeOfLoaders(BundlesToDownload);
}

float CBundleRequest::TotalSizeInMb() const {
    return SizeOfLoaders(BundlesToLoad);
}

float CBundleRequest::DownloadProgress() const {
    return ProgressOfLoaders(BundlesToDownload, &CLoadingBundleBase::DownloadProgress);
}

float CBundleRequest::LoadProgress() const {
    return ProgressOfLoaders(BundlesToLoad, &CLoadingBundleBase::LoadProgress);
}

} // namespace tramvik
