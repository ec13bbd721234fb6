#pragma once

#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class Label;

/// Says that this version is too old, waits until the new one can be in the store, and then leads there.
class CNewUpdateMenu final : public CMenuTramvikBase {
public:
    static constexpr int MinElapsedTimeMinutes = 5;

    static CNewUpdateMenu& Build(GameObject& root);

    bool CanBeClosedByEscape() const override { return false; }
    void SetUpdateStatus(std::int64_t serverStartTime, std::int64_t serverCurrentTime);
    void SetGameFocus(bool focused);
    bool IsServerAvailable() const { return serverReadyTime < currentServerTime; }

private:
    void MenuOpenStart() override;
    void Update() override;
    void OnAppFocus(bool focused) override { SetGameFocus(focused); }
    void OnAppPause(bool paused) override { SetGameFocus(!paused); }
    void Repaint();
    void OnUpdateClicked();

    Ref<Label> updateStatusText;
    Ref<GameObject> updateButton;
    double serverReadyTime = 0;
    double currentServerTime = 0;
    /// When the game lost the focus, while it lacks it.
    std::optional<std::int64_t> lastSeenServerTime;
    bool canSendAnalytics = true;
};

} // namespace tramvik
