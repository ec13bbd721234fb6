#include "services/update/InAppUpdate.h"

#include "engine/app/Platform.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "services/outside/Outside.h"
#include "services/outside/StoreServices.h"

namespace tramvik {

namespace {

/// Where an answer of the store will be once it has come. It is shared, since the waiting routine may end first.
template <class T> using AwaitedAnswer = std::shared_ptr<std::optional<T>>;

AwaitedAnswer<SAppUpdateAnswer> RequestUpdateInfo(IAppUpdateService& store) {
    const auto answer = std::make_shared<std::optional<SAppUpdateAnswer>>();
    store.GetAppUpdateInfo(Unowned([answer](const SAppUpdateAnswer& given) { *answer = given; }));
    return answer;
}

AwaitedAnswer<EAppUpdateStatus> RequestUpdate(IAppUpdateService& store, EAppUpdateType type) {
    const auto status = std::make_shared<std::optional<EAppUpdateStatus>>();
    store.StartUpdate(type, Unowned([status](EAppUpdateStatus given) { *status = given; }));
    return status;
}

template <class T> auto WaitForAnswer(AwaitedAnswer<T> answer) {
    return WaitUntil([answer] { return answer->has_value(); });
}

} // namespace

void CInAppUpdate::Init() {
    if (CPlatform::IsAndroidDevice) {
        appUpdateManager = Outside().update;
    }
}

void CInAppUpdate::ForceDownloadNewVersion(Action<bool> onComplete, Action<> onStart, Action<> onEnd) {
    StartRoutine(UpdateImmediately(std::move(onComplete), std::move(onStart), std::move(onEnd)));
}

void CInAppUpdate::StartFlexibleUpdate(Action<bool> onComplete, Action<> onStart, Action<> onEnd) {
    FlexibleUpdateIsReadyToInstall = false;
    StartRoutine(UpdateFlexibly(std::move(onComplete), std::move(onStart), std::move(onEnd)));
}

void CInAppUpdate::TryFinishFlexibleUpdate() {
    appUpdateManager->CompleteUpdate();
}

Routine CInAppUpdate::UpdateImmediately(Action<bool> onComplete, Action<> onStart, Action<> onEnd) {
    onStart();
    const auto request = RequestUpdateInfo(*appUpdateManager);
    co_await WaitForAnswer(request);

    const auto [isSuccessful, info] = **request;
    if (!isSuccessful) {
        CDebug::LogError("The store did not say whether there is an update; the game goes on");
    } else if (!info) {
        CDebug::LogError("The store knows nothing of an update; the game goes on");
    } else if (info->Availability == EUpdateAvailability::UpdateAvailable ||
               info->Availability == EUpdateAvailability::DeveloperTriggeredUpdateInProgress) {
        const auto update = RequestUpdate(*appUpdateManager, EAppUpdateType::Immediate);
        onEnd();
        co_await WaitForAnswer(update);
    } else {
        CDebug::LogError(Format("The required update cannot be installed: it is {0}", info->Availability));
    }
    onComplete(false);
}

Routine CInAppUpdate::UpdateFlexibly(Action<bool> onComplete, Action<> onStart, Action<> onEnd) {
    onStart();
    const auto request = RequestUpdateInfo(*appUpdateManager);
    co_await WaitForAnswer(request);

    const bool isSuccessful = (*request)->IsSuccessful;
    const SAppUpdateInfo info = (*request)->Info.value_or(SAppUpdateInfo());
    if (!isSuccessful) {
        CDebug::LogConsole("The store did not say whether there is an update");
    } else if (info.Availability == EUpdateAvailability::DeveloperTriggeredUpdateInProgress) {
        ForceDownloadNewVersion(onComplete, onStart, onEnd);
        co_return;
    } else if (info.Availability == EUpdateAvailability::UpdateAvailable && !info.IsFlexibleAllowed) {
        CDebug::LogConsole("The update cannot be loaded while playing");
    } else if (info.Availability == EUpdateAvailability::UpdateAvailable) {
        const auto status = RequestUpdate(*appUpdateManager, EAppUpdateType::Flexible);
        co_await WaitForAnswer(status);
        if (*status == EAppUpdateStatus::Downloaded) {
            onEnd();
            FlexibleUpdateIsReadyToInstall = true;
            OnFlexibleUpdateReadyToInstall.Invoke();
            co_return;
        }
        CDebug::LogConsole(Format("The update was not loaded: {0}", *status));
    }
    onComplete(false);
}

void CInAppUpdate::OnDestroy() {
    OnFlexibleUpdateReadyToInstall.RemoveAllListeners();
}

} // namespace tramvik
