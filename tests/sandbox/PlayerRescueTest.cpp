/*
 * Damages, locks or outdates the player database in a temporary folder, then checks which players
 * the server loads and which files it sets aside. The first tests work on the files directly. The
 * others share a fixture that rebuilds its server on the same folder, so whatever one server
 * passes to the next goes through those files. Each connect opens a start that ConfirmStart
 * settles. Without it, ReportFailedStart tells whether an earlier copy can be offered, and GoBack
 * switches to that copy.
 */
#include "sandbox/server/PlayerRescue.h"
#include "platform/os/Files.h"
#include "sandbox/server/Database.h"
#include "sandbox/server/Refusal.h"
#include "support/ExpectedErrors.h"
#include "support/sandbox/WireClient.h"

#include <gmock/gmock.h>
#include <sys/fsuid.h>
#include <unistd.h>

namespace tramvik::sandbox {
namespace {

TEST(PlayerRescue, WhatIsLeftOfDamagedPlayersIsKept) {
    const TemporaryFolder folder;
    // Neither text is a database, so both the main file and its copy are unusable. Connect must
    // succeed all the same, and the old texts must turn up under numbered names, the main file's
    // first.
    for (const char* file : {"players.sqlite", "players.copy.sqlite"}) {
        Files::Write(folder.Path(file), Format("the rest of {0}", file));
    }
    CSandbox server({.dataFolder = folder.Path()});
    WireClient(server).Connect();
    EXPECT_EQ(Files::Read(folder.Path("players.kept-1.sqlite")), "the rest of players.sqlite");
    EXPECT_EQ(Files::Read(folder.Path("players.kept-2.sqlite")), "the rest of players.copy.sqlite");
    EXPECT_TRUE(Files::Exists(folder.Path("players.copy.sqlite")));
}

/// Root, as whom the tests may run, could write everywhere.
class AnyUser {
public:
    // Ownership changes before setfsuid, because a root process that gives up its file system user
    // also loses the right to chown. Only that user changes and only for the calling thread, so
    // the effective user stays root and the destructor can return to it.
    explicit AnyUser(const std::filesystem::path& folder) {
        if (geteuid() == 0) {
            constexpr uid_t Nobody = 65'534;
            for (const std::string& name : Files::List(folder)) {
                EXPECT_EQ(chown((folder / name).c_str(), Nobody, Nobody), 0);
            }
            EXPECT_EQ(chown(folder.c_str(), Nobody, Nobody), 0);
            setfsuid(Nobody);
        }
    }
    ~AnyUser() { setfsuid(geteuid()); }
};

TEST(PlayerRescue, PlayersFromAReadOnlyDiskArePlayedOnWhereTheyCanBeWritten) {
    const TemporaryFolder disk;
    // This stays open while its folder is copied, so any files that SQLite keeps beside the
    // database at that moment are copied too.
    CDatabase running(disk.Path("players.sqlite"), false);
    running.Run("CREATE TABLE players (id TEXT)");
    const TemporaryFolder folder;
    for (const std::string& name : Files::List(disk.Path())) {
        std::filesystem::copy_file(disk.Path(name), folder.Path(name));
        std::filesystem::permissions(folder.Path(name), std::filesystem::perms::owner_read);
    }
    const std::string file = folder.Path("players.sqlite");
    const AnyUser user(folder.Path());

    // The file is read-only but its folder is not, and that must be enough to make it writable.
    // The insert also proves that the table came along.
    CDatabase(file, false).Run("INSERT INTO players VALUES ('one')");

    // Without write permission on the folder nothing can be created in it, so opening has to fail,
    // with the file's path in the message.
    std::filesystem::permissions(folder.Path(),
                                 std::filesystem::perms::owner_read | std::filesystem::perms::owner_exec);
    EXPECT_THAT([&] { CDatabase(file, false); }, testing::ThrowsMessage<Exception>(testing::HasSubstr(file)));
    std::filesystem::permissions(folder.Path(), std::filesystem::perms::owner_all);
}

/// The game's own server, which can be started anew on the same folder.
class PrivateServer : public testing::Test {
protected:
    PrivateServer() { Start(); }

    // The old server is gone before the new one opens the folder, since a second server on a
    // folder in use throws.
    void Start() {
        server.reset();
        server.emplace(SSandboxOptions{.dataFolder = folder.Path(), .isPrivate = true});
    }
    std::string NameOfPlayer() { return server->Player().state.Profile.Name; }
    void Rename(std::string_view name) {
        server->Arrange([name](SPlayer& player) { player.state.Profile.Name = name; });
    }
    int CountKept() const {
        return static_cast<int>(std::ranges::count_if(
            Files::List(folder.Path()), [](const std::string& name) { return name.starts_with("players.kept"); }));
    }

    // Declared before the server, so it outlives the server that works in it.
    const TemporaryFolder folder;
    std::optional<CSandbox> server;
};

TEST_F(PrivateServer, DoesNotReplaceWhatANewerVersionSaved) {
    WireClient(*server).Connect();
    server->ConfirmStart();
    server->Arrange([](SPlayer& player) { player.account.version = "1.10.0"; });
    WireClient(*server).Connect();
    WireClient(*server).Connect();
    // Two connects met the newer version, yet its players were kept a single time.
    EXPECT_EQ(CountKept(), 1);

    server.reset();
    // The database itself stays readable, but Currencies is now a string that cannot be parsed.
    // Start therefore restores nothing, and the failure shows only on connecting.
    CDatabase(folder.Path("players.sqlite"), false)
        .Run("UPDATE players SET data = '{\"state\":{\"Currencies\":\"in a new way\"}}'");
    Start();
    EXPECT_FALSE(server->IsRestored());
    const ExpectedErrors errors{"JSON member"};
    EXPECT_EQ(WireClient(*server).TryConnect()->Error, EErrorState::InternalServerError);
    EXPECT_TRUE(server->ReportFailedStart());
    EXPECT_EQ(CountKept(), 1);

    const CPlayerRescue rescue(folder.Path());
    rescue.KeepForGood("players with whom each connect fails");
    // Repeating the call adds no further file: the count goes from 1 to 2, not to 3.
    rescue.KeepForGood("players with whom each connect fails");
    EXPECT_EQ(CountKept(), 2);
}

TEST_F(PrivateServer, LosesHalfAnHourAtMostWithItsDatabase) {
    {
        // The block ends the client before the server it talks to is destroyed.
        WireClient client(*server);
        client.Connect();
        server->ConfirmStart();
        for (const std::string_view name : {"An hour ago", "Just now"}) {
            Rename(name);
            // Each name gets an hour of play. A copy made only in the first hour would bring back
            // "An hour ago" below.
            client.Wait(3600);
        }
    }
    server.reset();
    Files::Write(folder.Path("players.sqlite"), "what a failing disk leaves");
    Start();
    EXPECT_TRUE(server->IsRestored());
    EXPECT_EQ(NameOfPlayer(), "Just now");
}

TEST_F(PrivateServer, TakesBackAnEarlierStartThatWasNeverConfirmed) {
    WireClient(*server).Connect();
    Rename("Earlier");
    WireClient(*server).Connect();
    server->ConfirmStart();
    Rename("Later");
    WireClient(*server).Connect();
    EXPECT_TRUE(server->ReportFailedStart());
    server->GoBack();
    EXPECT_EQ(NameOfPlayer(), "Earlier");
    // No start on the copy was confirmed, so a restart returns to the later players.
    Start();
    EXPECT_EQ(NameOfPlayer(), "Later");

    WireClient(*server).Connect();
    EXPECT_TRUE(server->ReportFailedStart());
    server->GoBack();
    WireClient(*server).Connect();
    // Now the start on the copy is confirmed. That settles the step back: no other copy is
    // offered, and a restart stays with "Earlier".
    EXPECT_TRUE(server->ConfirmStart());
    EXPECT_FALSE(server->ReportFailedStart()) << "the game was under way";
    Start();
    EXPECT_EQ(NameOfPlayer(), "Earlier");
    EXPECT_EQ(CountKept(), 2);
    EXPECT_THROW(CSandbox({.dataFolder = folder.Path()}), Exception);
}

TEST_F(PrivateServer, TakesASaveThatItRefusesForABrokenOne) {
    // Nobody has connected yet, so the throw surfaces only in the connect below, as an internal
    // error and not as an ordinary refusal.
    server->Arrange([](SPlayer&) { throw CRefusal("the player has no city hall"); });
    EXPECT_EQ(WireClient(*server).TryConnect()->Error, EErrorState::InternalServerError);
}

TEST_F(PrivateServer, OffersEachCopyAfterStartsThatKilledTheGame) {
    {
        WireClient client(*server);
        client.Connect();
        server->ConfirmStart();
        client.Wait(3600);
    }
    const std::string note = folder.Path("players.dead-starts");
    const auto dieStarting = [&] {
        WireClient(*server).Connect();
        // The note is read while the start is unconfirmed and written back after the server's
        // orderly end, which leaves the folder as a killed process would.
        const std::string left = Files::Read(note).value();
        server.reset();
        Files::Write(note, left);
        Start();
    };
    dieStarting();
    dieStarting();
    // Two dead starts precede the first refusal. After each step back a single one is enough for
    // the next, until both copies have been tried and connecting works again.
    for (int copy = 0; copy < 2; ++copy) {
        EXPECT_EQ(WireClient(*server).TryConnect()->Error, EErrorState::InternalServerError);
        EXPECT_TRUE(server->ReportFailedStart());
        server->GoBack();
        dieStarting();
    }
    WireClient(*server).Connect();
    EXPECT_FALSE(server->ReportFailedStart()) << "none is left";
    server->ConfirmStart();
    Start();
    WireClient(*server).Connect();
}

TEST_F(PrivateServer, GoesBackToEachCopyInTurnAndKeepsTheLatestPlayers) {
    WireClient client(*server);
    client.Connect();
    Rename("At the start");
    client.Connect();
    server->ConfirmStart();
    Rename("Under way");
    client.Wait(3600);
    Rename("Latest");

    client.Connect();
    EXPECT_TRUE(server->ReportFailedStart());
    for (const std::string_view copy : {"Under way", "At the start"}) {
        server->GoBack();
        server->GoBack(); // Two failed requests open two dialogs.
        EXPECT_EQ(NameOfPlayer(), copy);
        client.Connect();
        // After "Under way" one more copy is left to offer, after "At the start" none. Either way
        // the report puts the latest players back, so trying a copy loses nothing.
        EXPECT_EQ(server->ReportFailedStart().has_value(), copy == "Under way");
        EXPECT_EQ(NameOfPlayer(), "Latest");
    }

    client.Connect();
    server->ConfirmStart();
    client.Connect();
    EXPECT_TRUE(server->ReportFailedStart()) << "there is a new copy";
}

} // namespace
} // namespace tramvik::sandbox
