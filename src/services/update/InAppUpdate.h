#pragma once

#include "engine/events/Event.h"
#include "platform/json/Nullable.h"
#include "platform/scene/Component.h"
#include "platform/scene/Routine.h"

namespace tramvik {

class IAppUpdateService;

/// Updates the game through the store. `onComplete` only ever hears of failure: success restarts the app.
class CInAppUpdate final : public Component {
public:
    void Init();
    /// The update that blocks the game.
    void ForceDownloadNewVersion(Action<bool> onComplete, Action<> onStart, Action<> onEnd);
    /// Downloads a newer version, if there is one, while the game goes on.
    void StartFlexibleUpdate(Action<bool> onComplete, Action<> onStart, Action<> onEnd);
    /// Installs what was downloaded.
    void TryFinishFlexibleUpdate();

    CEvent<> OnFlexibleUpdateReadyToInstall;
    bool FlexibleUpdateIsReadyToInstall = false;

private:
    void OnDestroy() override;

    Routine UpdateImmediately(Action<bool> onComplete, Action<> onStart, Action<> onEnd);
    Routine UpdateFlexibly(Action<bool> onComplete, Action<> onStart, Action<> onEnd);

    Nullable<IAppUpdateService> appUpdateManager;
};

} // namespace tramvik
