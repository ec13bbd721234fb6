#pragma once

#include "platform/base/Callback.h"

#include <memory>

namespace tramvik {

/// Calls a callback once, as soon as a level reaches a threshold: during construction if it already has.
class CLevelReachedSingleInvoke {
public:
    /// Stops waiting, as destroying it does.
    void OnDestroy() { subscription.reset(); }

protected:
    template <class Event>
    CLevelReachedSingleInvoke(Event& levelChanged, int level, int threshold, Action<> onReached) {
        if (level >= threshold) {
            onReached();
            return;
        }
        subscription = std::make_unique<Trackable>();
        Trackable* owner = subscription.get();
        levelChanged.AddListener(Bind(owner, [owner, threshold, onReached](int reached) {
            if (reached >= threshold) {
                owner->EndLifetime();
                onReached();
            }
        }));
    }

private:
    /// Owns the listener, which leaves the event when this goes.
    std::unique_ptr<Trackable> subscription;
};

/// Waits for the level whose level-up the player has claimed.
class COnLevelSeenReachedSingleInvoke final : public CLevelReachedSingleInvoke {
public:
    template <class ProgressManager>
    COnLevelSeenReachedSingleInvoke(ProgressManager& progress, int threshold, Action<> onPlayerLevelSeen)
        : CLevelReachedSingleInvoke(progress.OnSeenLevelChanged, progress.LastSeenLevel(), threshold,
                                    std::move(onPlayerLevelSeen)) {}
};

/// Waits for the player's current level.
class COnLevelChangeReachedSingleInvoke final : public CLevelReachedSingleInvoke {
public:
    template <class ProgressManager>
    COnLevelChangeReachedSingleInvoke(ProgressManager& progress, int threshold, Action<> onPlayerLevelReached)
        : CLevelReachedSingleInvoke(progress.OnLevelChanged, progress.Level(), threshold,
                                    std::move(onPlayerLevelReached)) {}
};

} // namespace tramvik
