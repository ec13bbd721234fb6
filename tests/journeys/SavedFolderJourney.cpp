#include "core/root/BaseGame.h"
#include "core/settings/SettingsData.h"
#include "engine/localisation/Tr.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/scene/Application.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/account/ConnectHits.h"
#include "sandbox/player/Records.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"

#include <filesystem>
#include <gmock/gmock.h>

namespace tramvik {

namespace {

namespace fs = std::filesystem;

constexpr int SavedCoins = 4321;

enum class EDamage { Cut, Emptied, Garbled, Deleted };

void Damage(const std::string& path, EDamage damage) {
    std::string contents = Files::Read(path).value();
    if (damage == EDamage::Deleted) {
        Files::Delete(path);
        return;
    }
    if (damage == EDamage::Garbled) {
        for (std::size_t at = 0; at < contents.size(); at += 5) {
            contents[at] = static_cast<char>(contents[at] ^ 0x5A);
        }
    }
    const std::size_t length = damage == EDamage::Garbled ? contents.size()
                               : damage == EDamage::Cut   ? contents.size() / 2
                                                          : 0;
    Files::Write(path, contents.substr(0, length));
}

/// What the log may say of it.
std::optional<ExpectedErrors> ErrorsAfter(const std::string& file, EDamage damage) {
    if (file == "Configs/KLC.asset") {
        return std::optional<ExpectedErrors>(std::in_place,
                                             std::initializer_list<std::string_view>{"Failed to load setting_Audio"});
    }
    if (file == "notifications_data.txt" && damage != EDamage::Deleted) {
        return std::optional<ExpectedErrors>(std::in_place, std::initializer_list<std::string_view>{"Invalid JSON"});
    }
    return std::nullopt;
}

/// Where the next journey of this test will look for its files.
std::string NextDataFolder() {
    return Application::IsQuitting() ? Paths::Data("next/data") : Paths::Data();
}

/// Plays twice, so that there is a last good start, and has every file written that a player's folder may hold.
void PlayUntilAllIsSaved() {
    Journey game(
        {.arrange = [](sandbox::SPlayer& player) { Give(player, {ECurrency::SoftCurrency, SavedCoins / 2}); }});
    game.Restart();
    game.Server().Arrange([](sandbox::SPlayer& player) { Give(player, {ECurrency::SoftCurrency, SavedCoins}); });
    CBaseGame::Instance().Settings->Save();
    Files::Write(Paths::Data("sandbox-store.json"), "[]");
    Application::SetFocused(false);
    game.Wait(0.1f);
    Application::SetFocused(true);
}

std::vector<std::string> FilesOfThePlayer(const std::string& folder) {
    std::vector<std::string> files;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.is_regular_file() && entry.path().parent_path().filename() != "reports") {
            files.push_back(fs::relative(entry.path(), folder));
        }
    }
    return files;
}

/// Without its keys and tokens. Add a folder when a release changes what is saved, and never change one.
void TakeSaveOfVersion100() {
    fs::create_directories(Paths::Data());
    fs::copy(Paths::Assets("../tests/journeys/saves/version-1.0.0"), Paths::Data(), fs::copy_options::recursive);
}

} // namespace

class DamagedFolder : public testing::TestWithParam<EDamage> {};

TEST_P(DamagedFolder, HasTheSamePlayerOrSaysWhatIsLost) {
    PlayUntilAllIsSaved();
    const TemporaryFolder saved;
    fs::copy(Paths::Data(), saved.Path(), fs::copy_options::recursive);
    for (const char* writtenLikeTheFirst : {"setting_Video", "setting_Other", "setting_Notifications"}) {
        Files::Delete(saved.Path(writtenLikeTheFirst));
    }

    for (const std::string& file : FilesOfThePlayer(saved.Path())) {
        SCOPED_TRACE(file);
        const auto errors = ErrorsAfter(file, GetParam());
        const std::string folder = NextDataFolder();
        fs::create_directories(folder);
        fs::copy(saved.Path(), folder, fs::copy_options::recursive);
        Damage(Paths::Join(folder, file), GetParam());

        Journey game({.date = {2026, 3, 4, 13}});
        game.Wait(1);
        const bool isTold = game.Sees(Tr("Sandbox.Save.Restored"));
        if (isTold) {
            game.Shot("save-restored");
        }
        EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), isTold ? SavedCoins / 2 : SavedCoins);
        EXPECT_EQ(isTold, file == "sandbox/players.sqlite");
    }
}

TEST(SavedFolder, OfVersion100IsPlayedOn) {
    TakeSaveOfVersion100();
    Journey game({.date = {2026, 4, 20, 12}});

    EXPECT_EQ(game.Managers().Profile->CompanyName(), "Heritage Haulage");
    EXPECT_EQ(game.Managers().Progress->Level(), 30);
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), 15'000);
    EXPECT_EQ(game.Server().Player().state.City.Buildings.size(), 25u);
    EXPECT_EQ(game.Server().Player().state.Vehicles.Vehicles.size(), 39u);
    ReconnectAndCompare(game);
}

/// The game does not load with a player who has that much.
class UnplayableSave : public testing::Test {
protected:
    void RestartWith(int leastCoins, std::string_view expected = "Sandbox.Save.GoBack") {
        game.Server().Arrange(
            [this](sandbox::SPlayer& player) { Give(player, {ECurrency::SoftCurrency, laterCoins}); });
        game.Server().InterceptAnswers([leastCoins](std::shared_ptr<CHitResponseBase>& answer) {
            const auto* connected = dynamic_cast<const CHitConnectResponse*>(answer.get());
            if (connected && connected->UserInfo &&
                sandbox::FindBy(connected->UserInfo->Currencies, &SCurrency::Id, ECurrency::SoftCurrency)->Value >=
                    leastCoins) {
                connected->UserInfo->Progress.HighestUnlockedRegion = ERegion{99'999};
            }
        });
        game.Restart();
        game.WaitUntil([this, expected] { return game.Sees(Tr(expected)); }, "the dialog");
    }

    static bool IsLaterOneKept() { return Files::Exists(Paths::Data("sandbox/players.kept-1.sqlite")); }

    const ExpectedErrors errors{"There is no scene"};
    Journey game{{.preset = ELikeABossPreset::PlayerLevel19, .mayStopAtDialog = true}};
    const int coins = game.Balance(ECurrency::SoftCurrency);
    const int laterCoins = coins + 99;
};

TEST_F(UnplayableSave, GivesWayToTheEarlierOneAndIsKept) {
    RestartWith(laterCoins);
    game.Shot("save-cannot-start");
    game.Tap(Tr("Server.Dialog.Button.TryAgain"));
    game.Wait(1);

    game.Tap(Tr("Sandbox.Save.GoBack"));
    game.WaitUntilInGame();
    game.Shot("save-went-back");
    EXPECT_TRUE(game.Sees(Tr("Sandbox.Save.WentBack")));
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), coins);
    EXPECT_TRUE(IsLaterOneKept());
}

TEST_F(UnplayableSave, IsBackWhenTheEarlierOneDoesNotHelp) {
    RestartWith(0);
    game.Tap(Tr("Sandbox.Save.GoBack"));
    game.WaitUntil([this] { return game.Sees(Tr("Server.Dialog.Content.CannotStart")); }, "the other dialog");
    EXPECT_FALSE(game.Sees(Tr("Sandbox.Save.GoBack")));

    // A newer version of the game, say.
    game.Server().InterceptAnswers({});
    game.Tap(Tr("Server.Dialog.Button.RestartGame"));
    game.WaitUntilInGame();
    EXPECT_FALSE(game.Sees(Tr("Sandbox.Save.WentBack")));
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), laterCoins);
    EXPECT_FALSE(IsLaterOneKept());
}

TEST_F(UnplayableSave, IsToldAlsoWhenTheCopyCannotBeOpened) {
    const ExpectedErrors alsoExpected{"players.copy.sqlite"};
    fs::create_directory(Paths::Data("sandbox/players.copy.sqlite-wal"));
    RestartWith(laterCoins, "Server.Dialog.Content.CannotStart");
    EXPECT_FALSE(game.Sees(Tr("Sandbox.Save.GoBack")));
}

TEST(SavedFolder, IsNotReplacedByAPreset) {
    TakeSaveOfVersion100();
    const auto start = [] { CGameHost({.preset = ELikeABossPreset::PlayerLevel3}); };
    EXPECT_THAT(start, testing::ThrowsMessage<Exception>(testing::HasSubstr("--data")));
}

INSTANTIATE_TEST_SUITE_P(By, DamagedFolder,
                         testing::Values(EDamage::Cut, EDamage::Emptied, EDamage::Garbled, EDamage::Deleted));

} // namespace tramvik
