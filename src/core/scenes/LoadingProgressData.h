#pragma once

#include <memory>
#include <string>
#include <vector>

namespace tramvik {

class CBundleRequest;
struct SceneOperation;

/// How far one scene's load or unload has come. It never goes back.
class CSceneLoadProgress {
public:
    float Progress() const;

    std::shared_ptr<const SceneOperation> LoadOperation;
    bool IsDone = false;

private:
    mutable float lastKnownProgress = 0;
};

/// The state of one load: written by whoever runs it, shown by the loading screen.
class CLoadingProgressData {
public:
    float SizeToDownloadInMb() const;
    /// Such as "12.5/40.0mb".
    std::string DownloadText() const;
    bool BundleDownloadProcessing() const;
    /// Each from 0 to 1.
    float BundleDownloadProgress() const;
    float BundleUnpackProgress() const;
    float SceneLoadProgress() const;
    bool AllScenesLoaded() const { return SceneLoadProgress() >= 1 && OnLoadingDoneFired; }

    std::shared_ptr<CBundleRequest> BundleLoadProgress;
    std::vector<CSceneLoadProgress> SceneLoadOperations;
    bool LoadProcessFailed = false;
    bool BundleDownloadSuccess = false;
    bool BundleUnpackSuccess = false;
    bool OnLoadingDoneFired = false;
};

} // namespace tramvik
