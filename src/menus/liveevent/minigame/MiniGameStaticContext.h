#pragma once

namespace tramvik {

class CConfigStaticLiveEventMiniGameBase;
class CConfigStaticMiniGameRewards;
class CPlayerDataLiveEventsManager;

/// The running event's mini-game and its reward track.
class CMiniGameStaticContext {
public:
    /// Throws for an event without a mini-game.
    explicit CMiniGameStaticContext(const CPlayerDataLiveEventsManager& liveEvents);

    const CConfigStaticLiveEventMiniGameBase& MiniGame;
    const CConfigStaticMiniGameRewards& Rewards;
};

} // namespace tramvik
