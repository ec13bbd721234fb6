/*
 * Covers three layers of stored settings: preferences with long values, enciphered save files, and
 * the key file they depend on. The tests write through the normal interface, then drop what is in
 * memory or damage the bytes on disk and read again.
 */
#include "engine/settings/KLC.h"
#include "engine/settings/PlayerPrefsX.h"
#include "engine/settings/SaveHandler.h"
#include "platform/json/Json.h"
#include "platform/os/Files.h"
#include "platform/os/Preferences.h"
#include "support/ExpectedErrors.h"

#include <filesystem>

namespace tramvik {
namespace {

struct STestSettings {
    int volume = 0;
    std::string language;

    TRAMVIK_MEMBERS(volume, language)
};

constexpr std::string_view TestFile = "setting_Test";

std::string SaveTestSettings() {
    CSaveHandler::Save(STestSettings{7, "cs"}, TestFile, 3);
    return Files::Read(CSaveHandler::FullFilePath(TestFile)).value();
}

TEST(Settings, LongPreferencesSurviveARestart) {
    CPlayerPrefsX::SetLong("Negative", -2);
    // The low half has its top bit set and the high half is 1, so joining the halves with a
    // sign-extended low half would give a wrong number. For -2 the high half is -1.
    CPlayerPrefsX::SetLong("Large", 0x1'8000'0001);
    CPlayerPrefsX::SetInt("Two", 2);
    // Closing forces the reads below to come from storage.
    Preferences::Close();

    EXPECT_EQ(CPlayerPrefsX::GetInt("Negative_highBits"), -1);
    EXPECT_EQ(CPlayerPrefsX::GetLong("Negative"), -2);
    EXPECT_EQ(CPlayerPrefsX::GetLong("Large"), 0x1'8000'0001);
    EXPECT_EQ(CPlayerPrefsX::GetLong("Absent", 5'000'000'000), 5'000'000'000);
    // A stored 2 reads as false, and the default of true does not step in because the key exists.
    EXPECT_FALSE(CPlayerPrefsX::GetBool("Two", true));
}

TEST(Settings, AFileIsEncipheredAfreshAndLoadsWithTheStoredKeys) {
    const std::string first = SaveTestSettings();
    EXPECT_NE(SaveTestSettings(), first);
    // Bytes 4 to 7 hold the version, 3, with the lowest byte first. The length is passed because
    // the text contains zero bytes.
    EXPECT_EQ(first.substr(4, 8), std::string("\3\0\0\0\x18\0\0\0", 8));
    EXPECT_EQ(first.find("volume"), first.npos);

    // A fresh object replaces the one in memory, so loading has to work with the keys from the
    // file.
    KLC::Instance() = KLC();
    EXPECT_EQ(CSaveHandler::TryLoad<STestSettings>(TestFile).value().language, "cs");
    EXPECT_EQ(CSaveHandler::GetFileVersion(TestFile), 3);
    using std::filesystem::perms;
    EXPECT_EQ(std::filesystem::status(KLC::FilePath()).permissions(), perms::owner_read | perms::owner_write);
}

TEST(Settings, DamagedFilesDoNotLoad) {
    const std::string good = SaveTestSettings();
    const auto loads = [](const std::string& bytes) {
        Files::Write(CSaveHandler::FullFilePath(TestFile), bytes);
        return CSaveHandler::TryLoad<STestSettings>(TestFile).has_value();
    };
    EXPECT_FALSE(loads(good.substr(0, good.size() - 1)));
    // Seven bytes end inside the version number, so no version can be read either. These two short
    // files are refused without an error; the three below are each reported.
    EXPECT_FALSE(loads(good.substr(0, 7)));
    EXPECT_EQ(CSaveHandler::GetFileVersion(TestFile), std::nullopt);

    const ExpectedErrors errors{"Failed to load setting_Test from file"};
    // The first number, 9, matches the length of these bytes, but they end just after the version.
    EXPECT_FALSE(loads(std::string("\x09\0\0\0\3\0\0\0\0", 9)));
    EXPECT_FALSE(loads(std::string(good).replace(8, 4, "\xFF\xFF\xFF\xFF")));
    EXPECT_FALSE(loads(std::string(good).replace(40, 1, "?")));
    EXPECT_EQ(errors.Count(), 3);
}

TEST(Settings, ADamagedKeyFileIsReplacedAndKept) {
    const std::string good = ToJson(KLC());
    int number = 0;
    // Joined to the start of the good text, this stays readable JSON but holds an r2 of the wrong
    // length.
    const std::string shortVector = R"("r2":"short",)" + good.substr(good.find("\"r3\""));
    for (const std::string& damaged :
         {std::string(), good.substr(0, good.size() / 2), good.substr(0, good.find("\"r2\"")) + shortVector}) {
        Files::Write(KLC::FilePath(), damaged);
        EXPECT_EQ(KLC().R2().size(), 16) << damaged;
        // Two new objects agree, so the replacement keys were written to the file and not just
        // made in memory.
        EXPECT_EQ(KLC().R2(), KLC().R2());
        // Each damaged file is kept under the next number, so an earlier copy is not overwritten.
        EXPECT_EQ(Files::Read(Format("{0}.damaged-{1}", KLC::FilePath(), ++number)), damaged);
    }
}

} // namespace
} // namespace tramvik
