#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Enum.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CMainMenu;
class CMenuManagerGlobal;
class CMenuManagerTramvik;
class CPlayerDataProgressManager;
class CTutorialHighlight;
class CPlayerStateMonitor;

// clang-format off
TRAMVIK_ENUM(EStartupActionType, int,
    None = 0,
    WelcomeRewards = 1,
    RateUs = 2,
    SaveProgress = 3,
    NativeRateUs = 4,
    InstallFlexibleUpdate = 5,
    OpenSpecialPack = 6,
    OfferWall = 7,
    WeekendMiniEvent = 8,
    PermitNotifications = 9,
    PremiumSupportActivated = 10)
// clang-format on

enum class StartupActionId : std::uint64_t { None };

/// An automatic pop-up that waits for its turn. It is dropped when the owner of its action dies.
struct CStartupAction {
    /// Without `isAvailable` it can always run; without `isValid` it is always wanted.
    CStartupAction(EStartupActionType type, tramvik::Action<> action, Callback<bool()> isAvailable, int priority = 1,
                   Callback<bool()> isValid = {});

    EStartupActionType Type;
    tramvik::Action<> Action;
    Callback<bool()> IsAvailable;
    Callback<bool()> IsValid;
    /// The smallest runs first.
    int Priority;
    StartupActionId Guid;
};

/// Shows the automatic pop-ups, one at a time and only while the player is not busy.
class CMenuStartupQueue final : public Component, public Initializable, public Tickable, public Disposable {
public:
    static constexpr float QuietSeconds = 2;

    void Construct(CPlayerDataProgressManager& progress, CPlayerStateMonitor& monitor, CTutorialHighlight& highlight,
                   CMainMenu& menu, CMenuManagerGlobal& globalMenus);
    void Initialize() override;
    void Tick() override;
    void Dispose() override;

    void AddMenuManager(CMenuManagerTramvik& manager);
    void RemoveMenuManager(CMenuManagerTramvik& manager);

    /// Waits for a quiet moment: no touch, no menu and no other pop-up of late.
    void AddDelayedAction(CStartupAction action, float delay = QuietSeconds);
    /// Waits only for the screen to be free. What has a type is a window, which also lets a new level be seen first;
    /// lessons and rewards do not.
    void AddImmediateAction(CStartupAction action);
    void DiscardAction(StartupActionId guid);
    /// An action counts as queued while it runs.
    bool IsActionOfTypeQueued(EStartupActionType type) const;
    /// Only the delayed actions.
    void Clear() { delayedActionsQueue.clear(); }
    /// Only ever postpones.
    void SetTriggerTime(float delay);

    bool HasAnyInput() const;
    bool IsAnyFullscreenMenuOpened() const;

private:
    bool IsHeldBack() const;
    bool CanRunDelayedActions() const;
    bool HasUnseenLevel() const;
    bool CanRun(const CStartupAction& action) const;
    /// Runs the first that can run. False if none can.
    bool ProcessActions(std::vector<CStartupAction>& actions);

    std::vector<Ref<CMenuManagerTramvik>> menuManagers;
    std::vector<CStartupAction> delayedActionsQueue;
    std::vector<CStartupAction> immediateActionsQueue;
    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<CPlayerStateMonitor> playerStateMonitor;
    Ref<CTutorialHighlight> tutorialHighlight;
    Ref<CMainMenu> mainMenu;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    float nextTriggerTime = 0;
    bool isInitialized = false;
    bool isProcessing = false;
};

} // namespace tramvik
