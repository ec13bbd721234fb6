/*
 * Declares the component that offers the weekend menu after loading. Initialize and Dispose form a
 * pair around one subscription, and the work in between runs from Enqueue through IsAvailable to
 * PopUp.
 */
#pragma once

#include "core/modes/GameMode.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CGameModeManager;
class CMenuManagerGlobal;
class CMenuStartupQueue;
class CPlayerDataProgressManager;
class CPlayerDataWeekendMiniEventManager;

/// Lets the weekend's menu pop up once the event has started, at most every fourth day.
class CWeekendMiniEventTrigger final : public Component, public Initializable, public Disposable {
public:
    void Construct(CMenuStartupQueue& queue, CMenuManagerGlobal& menus, CGameModeManager& modes,
                   CPlayerDataProgressManager& progress, CPlayerDataWeekendMiniEventManager& weekendEvents);
    void Initialize() override;
    void Dispose() override;

private:
    void Enqueue();
    // Covers the event and the time since the last pop-up; the player's progress and the queue are
    // checked in Enqueue.
    bool IsAvailable() const;
    void PopUp();

    Ref<CMenuStartupQueue> startupQueue;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CPlayerDataWeekendMiniEventManager> weekendMiniEventManager;
};

} // namespace tramvik
