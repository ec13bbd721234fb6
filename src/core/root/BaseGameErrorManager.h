#pragma once

#include "platform/base/Callback.h"
#include "protocol/ids/ErrorState.h"

#include <string>

namespace tramvik {

/// The system dialogs. Each replaces the one that is open, so the latest error wins.
class CBaseGameErrorManager final : public Trackable {
public:
    /// The button restarts the game; for most states `ownAction` can take its place.
    void ShowError(EErrorState state, Action<> ownAction = {});
    void ShowError(const std::string& rawText);
    void ShowErrorLocalized(const std::string& key);
    void ShowLoadGameError();
    /// The game cannot start with what the server sent. Offers the earlier save, if there is one.
    void ShowStartError();

    void ShowAccountDeletionDialog(Action<> onRestore, Action<> onCancel, std::int64_t secondsLeft,
                                   bool showBackground);
    void ShowBanDialog();
    void ShowBadGameVersionDialog(std::int64_t serverStartTime, std::int64_t serverCurrentTime);
    void ShowInactivityDialog();
    void ShowFlexibleUpdateDialog();
    void ShowLowDiskSpaceDialog(int missingMegabytes, Action<> onRetry);

    static void RestartGame();
};

} // namespace tramvik
