#include "config/minigames/safes/SafeGridGeometry.h"
#include "engine/localisation/Tr.h"
#include "platform/base/Lists.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"
#include "sandbox/player/Player.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

JourneyOptions WithTools(int hammers, std::function<void(sandbox::SPlayer&)> arrange = {}) {
    return {.preset = ELikeABossPreset::PlayerLevel50,
            .event = ELiveEvent::Halloween,
            .arrange = [hammers, arrange = std::move(arrange)](sandbox::SPlayer& player) {
                Give(player, {ECurrency::MiniGameSafesHammer, hammers});
                if (arrange) {
                    arrange(player);
                }
            }};
}

CPlayerDataLiveEventsManagerSafes& SafesOf(Journey& game) {
    return *game.Managers().LiveEvents->MiniGameMediator.Safes;
}

void OpenSafes(Journey& game) {
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/MiniGame");
    game.Wait(1);
}

std::string BoxAt(SInt2 cell) {
    return Format("Box {0}", cell);
}

/// Breaks one box after the other until the safe is open.
void CrackSafe(Journey& game) {
    const int tier = SafesOf(game).ActiveTier->Tier;
    const SInt2 size = CSafeGridExtensions::ToInt2(SafesOf(game).GetServerConfig()->GetSafe(tier).Size);
    for (int i = 0; i < size.x * size.y && SafesOf(game).ActiveTier->Tier == tier; ++i) {
        const SInt2 cell{i % size.x, i / size.x};
        while (!SafesOf(game).GetSafe(tier)->IsCellDestroyed(cell) && SafesOf(game).ActiveTier->Tier == tier) {
            game.Tap(BoxAt(cell));
        }
    }
}

} // namespace

TEST(Safes, HammersFindTheKeysAndTheNextSafeComes) {
    Journey game(WithTools(30));
    OpenSafes(game);
    game.Shot("safes-first");
    game.Tap(BoxAt({0, 0}));
    game.Wait(0.1f);
    game.Shot("safes-first-hit");
    CrackSafe(game);
    game.Wait(1.2f);
    game.SavePicture("/tmp/flight.png");
    game.WaitFor("Box 3 3");
    game.Wait(3);
    game.Shot("safes-second");
}

} // namespace tramvik
