#include "core/scenes/LoadingProgressData.h"

#include "engine/bundles/BundleRequest.h"
#include "platform/scene/Scenes.h"

#include <algorithm>

namespace tramvik {

float CSceneLoadProgress::Progress() const {
    if (IsDone) {
        return 1;
    }
    lastKnownProgress = std::max(lastKnownProgress, LoadOperation ? LoadOperation->progress : 0);
    return lastKnownProgress;
}

float CLoadingProgressData::SizeToDownloadInMb() const {
    return BundleLoadProgress ? BundleLoadProgress->SizeToDownloadInMb() : 0;
}

bool CLoadingProgressData::BundleDownloadProcessing() const {
    return BundleDownloadProgress() < 1;
}

float CLoadingProgressData::BundleDownloadProgress() const {
    if (BundleDownloadSuccess) {
        return 1;
    }
    return BundleLoadProgress ? BundleLoadProgress->DownloadProgress() : 0;
}

float CLoadingProgressData::BundleUnpackProgress() const {
    if (BundleUnpackSuccess) {
        return 1;
    }
    return BundleLoadProgress ? BundleLoadProgress->LoadProgress() : 0;
}

float CLoadingProgressData::SceneLoadProgress() const {
    float sum = 0;
    for (const CSceneLoadProgress& operation : SceneLoadOperations) {
        sum += operation.Progress();
    }
    return SceneLoadOperations.empty() ? 0
                                       : std::clamp(sum / static_cast<float>(SceneLoadOperations.size()), 0.0f, 1.0f);
}

std::string CLoadingProgressData::DownloadText() const {
    return Format("{0:0.0}/{1:0.0}mb", BundleDownloadProgress() * SizeToDownloadInMb(), SizeToDownloadInMb());
}

} // namespace tramvik
