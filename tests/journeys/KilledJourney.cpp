/*
 * Kills the game at chosen moments and checks what the next start makes of the files it left. The
 * first part of each test plays in a child process inside ASSERT_EXIT, which dies by SIGKILL from
 * a timer, a watching thread or a limit on file size. The parent then starts a Journey on the same
 * home folder, which the fixture hands over in an environment variable. What the server confirmed
 * crosses over in a small file, since nothing in the child's memory survives.
 */
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/settings/SettingsData.h"
#include "engine/localisation/Tr.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/os/Preferences.h"
#include "protocol/materials/MaterialHits.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"

#include <csignal>
#include <filesystem>
#include <gmock/gmock.h>
#include <sys/resource.h>
#include <thread>

namespace tramvik {

namespace {

constexpr int CoalAtFirst = 900;

// SIGKILL cannot be caught, so no destructor runs and no buffer is flushed. The unused number lets
// the function serve as a signal handler as well.
void DieNow(int = 0) {
    std::raise(SIGKILL);
}

/// The first write that would take any file past this size is cut short there, and the process is killed.
void DieWritingPast(rlim_t bytes) {
    const rlimit limit{bytes, bytes};
    // Without the handler the process would end by SIGXFSZ, which is not the signal that the tests
    // expect.
    std::signal(SIGXFSZ, &DieNow);
    // The limit holds for each file by itself, not for their sum, and stays for the rest of the
    // process.
    setrlimit(RLIMIT_FSIZE, &limit);
}

/// The test runs twice, on one home folder: in a process of its own until that is killed, and here afterwards.
class Killed : public testing::Test {
protected:
    // In the "threadsafe" style the child starts the test program anew, so this constructor runs
    // in both processes. The parent finds no variable and sets it to its own home; the child finds
    // it, drops the folder it was just given and moves into the parent's.
    Killed() {
        GTEST_FLAG_SET(death_test_style, "threadsafe");
        const std::string ownHome = std::filesystem::path(Paths::Data()).parent_path();
        if (const char* sharedHome = std::getenv(HomeVariable)) {
            Files::DeleteFolder(ownHome);
            Paths::SetHome(sharedHome);
        } else {
            setenv(HomeVariable, ownHome.c_str(), 1);
        }
    }
    // Otherwise the next test in this process would take the home of this one for its own.
    ~Killed() override { unsetenv(HomeVariable); }

    static JourneyOptions FirstRun() {
        return {.preset = ELikeABossPreset::PlayerLevel19,
                .arrange = [](sandbox::SPlayer& player) { Give(player, {EMaterialId::Coal, CoalAtFirst}); }};
    }
    static JourneyOptions NextRun() { return {.preset = ELikeABossPreset::PlayerLevel19, .date = {2026, 3, 4, 13}}; }

    /// Notes in a file how many the server has confirmed.
    static void DestroyCoalOneByOne(Journey& game, int from, int to) {
        // Each coal is sent and settled before the next, so at most one hit is unanswered at any
        // time. The note holds the running count, not a sum, which is why a second call has to go
        // on where the first stopped.
        for (int count = from; count <= to; ++count) {
            CServerHitsExtensions::SendHit(CHitDestroyMaterialRequest({EMaterialId::Coal, 1}), Unowned([count] {
                                               Files::Write(Paths::Data("confirmed"), ToString(count));
                                           }));
            CServerHits::Current().TryExecuteMultiHit();
            game.Settle();
        }
    }

    static void ExpectAllThatWasConfirmed(Journey& game) {
        // A missing note reads as 0 and fails the next check. With 7 confirmed, the stock has to
        // be 893 or 892.
        const int confirmed = std::stoi(Files::Read(Paths::Data("confirmed")).value_or("0"));
        EXPECT_GT(confirmed, 0);
        // One more may have been stored while its answer never arrived.
        EXPECT_THAT(CoalAtFirst - game.Stock(EMaterialId::Coal), testing::AnyOf(confirmed, confirmed + 1));
    }

    static inline const testing::KilledBySignal killed{SIGKILL};

private:
    static constexpr const char* HomeVariable = "TRAMVIK_KILLED_HOME";
};

class KilledAtAMoment : public Killed, public testing::WithParamInterface<int> {};

TEST_P(KilledAtAMoment, KeepsAllThatTheServerConfirmed) {
    const auto play = [] {
        Journey game(FirstRun());
        // One coal is confirmed before the clock starts, so even the shortest delay leaves a note
        // to compare with.
        DestroyCoalOneByOne(game, 1, 1);
        // Should the coal run out first, the thread is still joined at the end of the block, so
        // the kill comes either way.
        const std::jthread killer([] {
            std::this_thread::sleep_for(std::chrono::milliseconds(GetParam()));
            DieNow();
        });
        DestroyCoalOneByOne(game, 2, CoalAtFirst);
    };
    ASSERT_EXIT(play(), killed, "");

    Journey game(NextRun());
    ExpectAllThatWasConfirmed(game);
}

INSTANTIATE_TEST_SUITE_P(Milliseconds, KilledAtAMoment, testing::Values(5, 60, 300));

TEST_F(Killed, HalfWayThroughStoringThePlayer) {
    const auto play = [] {
        Journey game(FirstRun());
        DestroyCoalOneByOne(game, 1, 3);
        // Measured after three coals are stored, this leaves the log 5000 more bytes, so that
        // storing the fourth breaks off part of the way. The half-written change has to vanish,
        // hence exactly three missing below.
        DieWritingPast(std::filesystem::file_size(Paths::Data("sandbox/players.sqlite-wal")) + 5000);
        DestroyCoalOneByOne(game, 4, 4);
    };
    ASSERT_EXIT(play(), killed, "");

    Journey game(NextRun());
    EXPECT_EQ(game.Stock(EMaterialId::Coal), CoalAtFirst - 3);
}

class KilledSavingFiles : public Killed, public testing::WithParamInterface<bool> {};

TEST_P(KilledSavingFiles, KeepsTheOldOnesAndLeavesNothingForLong) {
    const auto play = [] {
        Journey game(FirstRun());
        CSettingsData& settings = *CBaseGame::Instance().Settings;
        settings.Audio.SetVolume(0.25f);
        settings.Save();
        Preferences::SetInt("Saves", 1);
        DestroyCoalOneByOne(game, 1, 3);

        // From here on the new values may reach the disk only through the save that is cut short,
        // so the next run has to find 0.25 and 1 again.
        settings.Audio.SetVolume(0.75f);
        Preferences::SetInt("Saves", 2);
        DieWritingPast(20);
        // True breaks off the settings, false the preferences.
        GetParam() ? settings.Save() : Preferences::Close();
    };
    ASSERT_EXIT(play(), killed, "");
    const auto countFiles = [] {
        const std::filesystem::recursive_directory_iterator all(Paths::Data());
        return std::distance(begin(all), end(all));
    };
    // Counted before the next game adds files of its own. The broken save must have left exactly
    // one unfinished file, and the clean-up must remove that one alone.
    const auto left = countFiles();
    Files::DeleteUnfinished(Paths::Data());
    EXPECT_EQ(countFiles(), left - 1);

    Journey game(NextRun());
    ExpectAllThatWasConfirmed(game);
    EXPECT_EQ(CBaseGame::Instance().Settings->Audio.Volume(), 0.25f);
    EXPECT_EQ(Preferences::GetInt("Saves", 0), 1);
}

INSTANTIATE_TEST_SUITE_P(Each, KilledSavingFiles, testing::Bool(),
                         [](const auto& info) { return info.param ? "Settings" : "Preferences"; });

class KilledAtTheFirstStart : public Killed, public testing::WithParamInterface<int> {};

TEST_P(KilledAtTheFirstStart, StartsTheNextTime) {
    const auto play = [] {
        // The limit comes before the game, so it is the very first start that breaks off.
        DieWritingPast(GetParam());
        Journey game(FirstRun());
    };
    ASSERT_EXIT(play(), killed, "");

    Journey game(NextRun());
    EXPECT_EQ(game.Mode(), EGameMode::City);
}

TEST_F(Killed, InTwoStartsOffersTheLatestCopy) {
    const auto dieInTheNextStart = [] {
        const auto readNote = [] { return Files::Read(Paths::Data("sandbox/players.dead-starts")); };
        // The note is read for comparison before the thread exists, so a change cannot happen
        // unseen while the thread is starting up.
        return std::jthread([readNote, before = readNote()] {
            while (readNote() == before) {
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
            }
            DieNow();
        });
    };
    // The first start succeeds and its restart dies; the second child then dies in its only start.
    // That makes two dead starts in a row.
    const auto playAndStartAgain = [&] {
        Journey game(FirstRun());
        const std::jthread killer = dieInTheNextStart();
        game.Restart();
    };
    const auto startAgain = [&] {
        // The watcher has to run before the game is built, because the constructor itself is what
        // it interrupts.
        const std::jthread killer = dieInTheNextStart();
        Journey game(NextRun());
    };
    ASSERT_EXIT(playAndStartAgain(), killed, "");
    ASSERT_EXIT(startAgain(), killed, "");

    const ExpectedErrors errors{"Server error"};
    JourneyOptions options = NextRun();
    // The third start is meant to stop at a dialog, from which the player goes back to an earlier
    // copy.
    options.mayStopAtDialog = true;
    Journey game(options);
    game.Shot("save-killed-the-game");
    game.Tap(Tr("Sandbox.Save.GoBack"));
    game.WaitUntilInGame();
    EXPECT_TRUE(game.Sees(Tr("Sandbox.Save.WentBack")));
}

// In the key file, in the database's first page, in its tables, and in the new player.
INSTANTIATE_TEST_SUITE_P(Bytes, KilledAtTheFirstStart, testing::Values(20, 2000, 40'000, 90'000));

} // namespace

} // namespace tramvik
