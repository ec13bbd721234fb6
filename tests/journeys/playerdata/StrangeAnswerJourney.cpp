/*
 * Alters the sandbox server's answers before the game reads them and checks that it still starts,
 * or stops at a dialog. Each test installs an interceptor that picks out one type of answer by
 * dynamic_cast and lets the others through, then makes the game connect again or lets a day pass.
 * The altered answers carry strange numbers, lack the event's mini games, or lack whole records
 * and lists. The interceptor is replaced by an empty one when a test is done with it.
 */
#include "core/root/BaseGame.h"
#include "engine/localisation/Tr.h"
#include "platform/base/Lists.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/state/TransportUserInfoComplement.h"
#include "protocol/values/ServerData.h"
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
    // A copy that only serves to find the cases; the numbers themselves are put into the answers.
    CTransportUserInfoDto state = game.Server().Player().state;
    for (const SStrangeCase& strange : StrangeCasesOf(state, {"Progress.HighestUnlockedRegion"})) {
        SCOPED_TRACE(Format("{0}... are {1}", strange.places.front(), strange.number));
        game.Server().InterceptAnswers([&strange](std::shared_ptr<CHitResponseBase>& answer) {
            // The const covers the response and not what UserInfo points to, so the state can be
            // changed in place and the game receives the same answer object.
            if (const auto* connected = dynamic_cast<const CHitConnectResponse*>(answer.get())) {
                PutNumber(*connected->UserInfo, strange.places, strange.number);
            }
        });
        CBaseGameErrorManager::RestartGame();
        // The old game has to be gone first, or the next wait would be met at once by the game
        // that is being restarted.
        game.WaitUntil([] { return !GameStage::IsInGame(); }, "the start");

        const std::string tryAgain = Tr("Server.Dialog.Button.TryAgain");
        game.WaitUntil([&] { return GameStage::IsInGame() || game.Sees(tryAgain); }, "the game or a dialog");
        // A case that touches a single place must end in the dialog, and one that touches several
        // must be played on. With three places, for example, the comparison is false and no dialog
        // may be seen.
        EXPECT_EQ(game.Sees(tryAgain), strange.places.size() == 1);
    }
    // The last interceptor refers to a case from the list the loop has just given up, so it has to
    // go before another answer arrives.
    game.Server().InterceptAnswers({});
}

TEST(StrangeAnswer, WithoutTheEventsGameShowsTheRestOfTheEvent) {
    for (const ELiveEvent event : {ELiveEvent::Halloween, ELiveEvent::BigRigs}) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel50, .event = event});
        game.Server().InterceptAnswers([](std::shared_ptr<CHitResponseBase>& answer) {
            if (const auto* connected = dynamic_cast<const CHitConnectResponse*>(answer.get())) {
                CPlayerDataLiveEventsDto& events = connected->UserInfo->LiveEvents;
                // Proves that there was a mini game to take away, since without one the missing
                // button below would say nothing. Which of the two fields is filled depends on the
                // event, so both are cleared.
                EXPECT_TRUE(events.SafesMiniGame || events.MiningMiniGame);
                events.SafesMiniGame = nullptr;
                events.MiningMiniGame = nullptr;
            }
        });
        // The interceptor acts on connect answers, so the game that is already running has to
        // connect once more to lose its mini game.
        game.Restart();
        game.Tap("LiveEventHud");
        game.Tap("Challenges");
        EXPECT_FALSE(game.CanTap("MiniGame"));
        game.Server().InterceptAnswers({});
    }
}

/// What a server may leave out, or has none of. The records of one row do not hide each other.
struct SScantConnect {
    // Names the row in the output of a failed check.
    std::string_view without;
    // A plain function pointer, which a lambda without captures converts to; this is what allows
    // the table to be constexpr.
    void (*leaveOut)(CTransportUserInfoDto& state);
};

// clang-format off
constexpr SScantConnect ScantConnects[] = {
    {"WeekendMiniEvent, Promo, League", [](auto& state) {
        state.WeekendMiniEvent = {};
        state.Promo = nullptr;
        state.League = nullptr;
    }},
    {"PityGacha, LeaguePass, Hyperloop, the live event's parts", [](auto& state) {
        state.PityGacha = {};
        // Reaches through League, which the row above sets to null. That works because an
        // interceptor applies one row to an answer, never two together.
        state.League->LeaguePass = nullptr;
        state.Hyperloop = {};
        state.LiveEvents.NextLiveEvent = nullptr;
        state.LiveEvents.Vehicles = nullptr;
        state.LiveEvents.TransportPassData = nullptr;
        state.LiveEvents.Leaderboard = nullptr;
    }},
    {"PurchasesInfo, InAppProducts, TradeCenter, the league's and the negotiation's parts", [](auto& state) {
        state.PurchasesInfo = {};
        state.InAppProducts = {};
        state.TradeCenter = {};
        // Needs LeaguePass to be present, so the pass and its PassData are left out in different
        // rows.
        state.League->LeaguePass->PassData = nullptr;
        state.League->FreeRewards = nullptr;
        state.League->Players.reset();
        state.StandaloneMiniGames.PassData = nullptr;
        state.StandaloneMiniGames.DeliveryNegotiation = nullptr;
        state.StandaloneMiniGames.Leaderboard = nullptr;
    }},
    {"StandaloneMiniGames, the offers, the rewards", [](auto& state) {
        state.StandaloneMiniGames = {};
        state.StoreSortiment.ScrewBox = nullptr;
        state.StoreSortiment.SpecialOffers = nullptr;
        state.QueuedReward = {};
        state.Challenges.DesignInfo = nullptr;
        state.Profile.PremiumSupport = nullptr;
    }},
    {"a new day", [](auto& state) { state.DayRefreshTime -= 2 * CServerData::SecondsPerDay; }},
};
// clang-format on

TEST(StrangeAnswer, WithoutWhatItMayLackStartsTheGame) {
    // One game goes through the whole table, so each row is met by a player who has already been
    // through the rows before it. The last row leaves nothing out but moves the refresh time back
    // by two days, 172800 seconds.
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .event = ELiveEvent::Halloween});
    for (const SScantConnect& scant : ScantConnects) {
        SCOPED_TRACE(scant.without);
        game.Server().InterceptAnswers([&scant](std::shared_ptr<CHitResponseBase>& answer) {
            if (const auto* connected = dynamic_cast<const CHitConnectResponse*>(answer.get())) {
                scant.leaveOut(*connected->UserInfo);
            }
        });
        game.Reconnect();
        game.Wait(3);
        game.Settle();
        EXPECT_TRUE(GameStage::IsInGame());
    }
    game.Server().InterceptAnswers({});
}

TEST(StrangeAnswer, WithoutWhatItMayLackBeginsANewDay) {
    using Day = CTransportUserInfoComplement;
    // One entry for each day that begins: the first day takes entry 0, the third entry 2.
    constexpr void (*ScantDays[])(Day&) = {
        [](Day& day) { day.LeaguePass = {}; },
        [](Day& day) {
            day.LeaguePass.PassData = nullptr;
            day.Challenges.DesignInfo = nullptr;
            day.TradeCenter = {};
            day.DayRefreshTime = 0;
        },
        [](Day& day) {
            // The loop empties lists wherever it finds them in the answer, those of the contracts
            // included. The contracts are therefore put aside and restored, and arrive as the
            // server sent them.
            const CContractsDto contracts = day.Contracts;
            for (const SStrangeCase& lists : EmptyListsAmong(NumberPlacesIn(day))) {
                PutNumber(day, lists.places, 0);
            }
            day.Contracts = contracts;
        },
    };
    // A Monday at noon, so the three days skipped below end on Thursday, within the same week.
    const DateTime monday(2026, 3, 2, 12);
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .event = ELiveEvent::Halloween, .date = monday});
    int daysBegun = 0;
    game.Server().InterceptAnswers([&](std::shared_ptr<CHitResponseBase>& answer) {
        if (const auto* refreshed = dynamic_cast<const CHitGetUserInfoComplementResponse*>(answer.get())) {
            // The entry is chosen before the count rises, so after the first answer daysBegun is
            // 1, the number the loop expects for its first day. A second answer on the same day
            // would show up there as a wrong count.
            ScantDays[daysBegun++](*refreshed->Data);
        }
    });
    for (int day = 1; day <= CountOf(ScantDays); ++day) {
        SCOPED_TRACE(day);
        game.Skip(CServerData::SecondsPerDay);
        game.Wait(5);
        game.Settle();
        EXPECT_EQ(daysBegun, day);
        EXPECT_TRUE(GameStage::IsInGame());
    }
    game.Server().InterceptAnswers({});
}

} // namespace
} // namespace tramvik
