#pragma once

#include "engine/bundles/AssetBundleBase.h"
#include "platform/assets/BundleLoad.h"
#include "platform/scene/Routine.h"

namespace tramvik {

TRAMVIK_ENUM(EBundleLoadResult, int, None = 0, Running = 1, Downloaded = 2, Done = 3, NetworkError = 4,
             FileDontExist = 5, InvalidBundle = 6, Aborted = 7, UnpackFailed = 8)

/// A registered bundle: its description and, while it is loaded, its contents.
struct CBundleInfo {
    bool IsLoaded() const { return Bundle != nullptr; }

    std::shared_ptr<const CAssetBundleBase> KalvexBundle;
    BundlePtr Bundle;
};

/// The work of bringing one bundle into memory: first the download, then the unpacking.
class CLoadingBundleBase : public Trackable {
public:
    explicit CLoadingBundleBase(std::shared_ptr<CBundleInfo> info) : bundleInfo(std::move(info)) {}

    virtual void StartDownload() = 0;
    virtual Routine UpdateDownload() = 0;
    virtual Routine UnpackBundle() = 0;
    virtual void Abort() {}

    virtual float DownloadProgress() const = 0;
    virtual float LoadProgress() const = 0;

    const CAssetBundleBase& KalvexBundle() const { return *bundleInfo->KalvexBundle; }
    bool IsBundleLoaded() const { return bundleInfo->IsLoaded(); }
    EBundleLoadResult Result() const { return result; }
    bool Failed() const { return failed; }
    std::string ToString() const;

    /// A failure is logged, and is final.
    void SetResult(EBundleLoadResult value, std::string_view reason = {});

protected:
    std::shared_ptr<CBundleInfo> bundleInfo;

private:
    EBundleLoadResult result = EBundleLoadResult::Running;
    bool failed = false;
};

/// Loads a bundle from the download cache or the content server.
class CLoadingBundleWeb final : public CLoadingBundleBase {
public:
    using CLoadingBundleBase::CLoadingBundleBase;

    void StartDownload() override;
    Routine UpdateDownload() override;
    Routine UnpackBundle() override;
    void Abort() override;

    float DownloadProgress() const override { return webRequest ? webRequest->Progress() : 0; }
    float LoadProgress() const override { return Result() == EBundleLoadResult::Done ? 1 : 0; }

private:
    std::unique_ptr<BundleLoad> webRequest;
};

/// Loads the copy of a bundle that ships with the application.
class CLoadingBundleLocal final : public CLoadingBundleBase {
public:
    explicit CLoadingBundleLocal(std::shared_ptr<CBundleInfo> info);

    void StartDownload() override { SetResult(EBundleLoadResult::Running); }
    Routine UpdateDownload() override;
    Routine UnpackBundle() override;

    float DownloadProgress() const override { return 1; }
    float LoadProgress() const override;

private:
    std::shared_ptr<BundleLoad> request;
};

} // namespace tramvik
