#include "menus/liveevent/minigame/MiniGameStaticContext.h"

#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"

namespace tramvik {

namespace {

const CConfigStaticLiveEventMiniGameBase& MiniGameOf(const CPlayerDataLiveEventsManager& liveEvents) {
    if (!liveEvents.HasMiniGame()) {
        throw Exception("The running event has no mini-game");
    }
    return *liveEvents.CurrentEventConfig()->MiniGame;
}

} // namespace

CMiniGameStaticContext::CMiniGameStaticContext(const CPlayerDataLiveEventsManager& liveEvents)
    : MiniGame(MiniGameOf(liveEvents)), Rewards(MiniGame.Rewards) {}

} // namespace tramvik
