#pragma once

#include "config/ConfigStatic.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

/// Between its unlock and its lock.
bool IsEventRunning(const CTurn& turn);

/// Every reward of its mini-game is won, so its tools are of no more use.
bool IsMiniGameComplete(const CTurn& turn);

/// What the crates of `event` hold. They can be opened after its end too.
std::vector<EVehicleId> EventVehicles(const CTurn& turn, ELiveEvent event);

/// The mini-game of the player's event; null unless it is a `T`.
template <class T> const T* FindMiniGame(const CTurn& turn) {
    const ELiveEvent event = turn.state.LiveEvents.LiveEventId;
    return event == ELiveEvent::None ? nullptr : CConfigStatic::LiveEvents().GetEventMiniGameConfig<T>(event);
}

/// What is won in it can be claimed for as long as the player is in the event, also when the clock has gone back to
/// before the unlock.
template <class T> const T& RequireMiniGameToClaim(const CTurn& turn) {
    const T* game = FindMiniGame<T>(turn);
    Require(game, "the event has no such mini-game");
    return *game;
}

/// It can be played from the unlock for as long as the player is in the event.
template <class T> const T& RequireMiniGame(const CTurn& turn) {
    const T& game = RequireMiniGameToClaim<T>(turn);
    Require(turn.Time() >= turn.state.LiveEvents.EventUnlockTime, "that mini-game does not run");
    return game;
}

} // namespace tramvik::sandbox
