/*
 * Carries one bundle through download and unpacking, either from the web or from a local copy. A
 * loader starts as Running, becomes Downloaded and ends as Done or with a failure. StartDownload
 * comes before UpdateDownload, and UnpackBundle after both. The contents end up in the CBundleInfo
 * that all loaders of the same bundle share, so either kind checks whether another one was faster.
 */
#include "engine/bundles/LoadingBundle.h"

#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/os/Files.h"

namespace tramvik {

std::string CLoadingBundleBase::ToString() const {
    return Format("{0} DownloadProgress: {1}, LoadProgress: {2}, Result: {3}", KalvexBundle().Filename,
                  DownloadProgress(), LoadProgress(), result);
}

void CLoadingBundleBase::SetResult(EBundleLoadResult value, std::string_view reason) {
    // The first failure stays, so later steps may report progress without hiding the cause.
    if (failed) {
        return;
    }
    using enum EBundleLoadResult;
    result = value;
    // A value added to the enumeration counts as a failure unless it is listed here.
    failed = value != Running && value != Downloaded && value != Done;
    if (failed) {
        Log::Warning(Format("Bundle {0} load ended with {1} {2}", KalvexBundle().Id(), value, reason));
    }
}

void CLoadingBundleWeb::StartDownload() {
    SetResult(EBundleLoadResult::Running);
    webRequest = BundleLoad::FromWeb(KalvexBundle().DownloadPath(), KalvexBundle().Version());
}

Routine CLoadingBundleWeb::UpdateDownload() {
    // Needs the request that StartDownload creates.
    co_await WaitFor(webRequest.get());

    const BundleLoadResult outcome = webRequest->Result();
    if (outcome == BundleLoadResult::Success) {
        SetResult(EBundleLoadResult::Downloaded);
    } else if (outcome == BundleLoadResult::DataError) {
        SetResult(EBundleLoadResult::InvalidBundle);
        Log::Error(
            Format("Error when loading bundle from {0} e:'{1}'", KalvexBundle().DownloadPath(), webRequest->Error()));
    } else {
        SetResult(EBundleLoadResult::NetworkError);
        Log::Error(Format("Error when loading bundle from {0} e:'{1} | {2} | {3}'", KalvexBundle().DownloadPath(),
                          outcome == BundleLoadResult::ConnectionError, outcome == BundleLoadResult::ProtocolError,
                          webRequest->Error()));
    }
}

Routine CLoadingBundleWeb::UnpackBundle() {
    // The request is null when the download was never started. Without a bundle from elsewhere,
    // the result is then UnpackFailed, unless an earlier failure already stands.
    if (!IsBundleLoaded() && webRequest) {
        bundleInfo->Bundle = webRequest->TakeBundle();
    }
    SetResult(IsBundleLoaded() ? EBundleLoadResult::Done : EBundleLoadResult::UnpackFailed);
    co_return;
}

void CLoadingBundleWeb::Abort() {
    if (webRequest) {
        webRequest->Abort();
    }
}

CLoadingBundleLocal::CLoadingBundleLocal(std::shared_ptr<CBundleInfo> info) : CLoadingBundleBase(std::move(info)) {
    const std::string path = KalvexBundle().StreamingAssetsPath();
    if (!KalvexBundle().BuiltInCopy() && !Files::Exists(path)) {
        Log::Warning("FileDontExist " + path);
        // Set before any download starts. Since a failure is final, the Running and Downloaded
        // that follow change nothing, and the request fails.
        SetResult(EBundleLoadResult::FileDontExist);
    }
}

Routine CLoadingBundleLocal::UpdateDownload() {
    // There is nothing to fetch; the copy is read in UnpackBundle.
    SetResult(EBundleLoadResult::Downloaded);
    co_return;
}

Routine CLoadingBundleLocal::UnpackBundle() {
    // Replaces Downloaded, so that the request's IsProcessing holds again while the copy is being
    // read.
    SetResult(EBundleLoadResult::Running);
    if (!IsBundleLoaded()) {
        const CAssetBundleBase& bundle = KalvexBundle();
        std::optional<std::string> builtIn = bundle.BuiltInCopy();
        request = builtIn ? BundleLoad::FromMemory(std::move(*builtIn), bundle.Crc)
                          : BundleLoad::FromFile(bundle.StreamingAssetsPath(), bundle.Crc);
        co_await WaitFor(request);
    }
    // Asked again, because another request may have brought the bundle in meanwhile.
    if (!IsBundleLoaded()) {
        bundleInfo->Bundle = request->TakeBundle();
    }
    if (IsBundleLoaded()) {
        SetResult(EBundleLoadResult::Done);
    } else {
        SetResult(EBundleLoadResult::InvalidBundle, request->Error());
    }
}

float CLoadingBundleLocal::LoadProgress() const {
    // Covers a bundle that was already loaded, for which no request was made.
    if (Result() == EBundleLoadResult::Done) {
        return 1;
    }
    return request ? request->Progress() : 0;
}

} // namespace tramvik
