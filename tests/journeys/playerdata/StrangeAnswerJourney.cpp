#include "core/root/BaseGame.h"
#include "engine/localisation/Tr.h"
#include "protocol/account/ConnectHits.h"
#include "sandbox/player/Player.h"
#include "support/ExpectedErrors.h"
#include "support/app/Journey.h"
#include "support/protocol/StrangeNumbers.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

/// From another version of the server, or another server.
TEST(StrangeAnswer, ToAConnectIsPlayedOnOrEndsInADialog) {
    // Outlives the game, whose last check finds no texts for the unknown ids.
    const ExpectedErrors errors{""};
    Journey game(ELikeABossPreset::PlayerLevel50);
    CTransportUserInfoDto state = game.Server().Player().state;
    for (const SStrangeCase& strange : StrangeCasesOf(state, {"Progress.HighestUnlockedRegion"})) {
        SCOPED_TRACE(Format("{0}... are {1}", strange.places.front(), strange.number));
        game.Server().InterceptAnswers([&strange](std::shared_ptr<CHitResponseBase>& answer) {
            if (const auto* connected = dynamic_cast<const CHitConnectResponse*>(answer.get())) {
                PutNumber(*connected->UserInfo, strange.places, strange.number);
            }
        });
        CBaseGameErrorManager::RestartGame();
        game.WaitUntil([] { return !GameStage::IsInGame(); }, "the start");

        const std::string tryAgain = Tr("Server.Dialog.Button.TryAgain");
        game.WaitUntil([&] { return GameStage::IsInGame() || game.Sees(tryAgain); }, "the game or a dialog");
        EXPECT_EQ(game.Sees(tryAgain), strange.places.size() == 1);
    }
    game.Server().InterceptAnswers({});
}

TEST(StrangeAnswer, WithoutTheEventsGameShowsTheRestOfTheEvent) {
    for (const ELiveEvent event : {ELiveEvent::Halloween, ELiveEvent::BigRigs}) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel50, .event = event});
        game.Server().InterceptAnswers([](std::shared_ptr<CHitResponseBase>& answer) {
            if (const auto* connected = dynamic_cast<const CHitConnectResponse*>(answer.get())) {
                CPlayerDataLiveEventsDto& events = connected->UserInfo->LiveEvents;
                EXPECT_TRUE(events.SafesMiniGame || events.MiningMiniGame);
                events.SafesMiniGame = nullptr;
                events.MiningMiniGame = nullptr;
            }
        });
        game.Restart();
        game.Tap("LiveEventHud");
        game.Tap("Challenges");
        EXPECT_FALSE(game.CanTap("MiniGame"));
        game.Server().InterceptAnswers({});
    }
}

} // namespace
} // namespace tramvik
