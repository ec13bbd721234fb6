/*
 * Tests file access, preferences and the device id in the data folder, and the check that keeps
 * relative paths inside a folder. Preferences are held in memory until Close, so the tests close
 * them before looking at the file or forcing a fresh read.
 */
#include "platform/os/Files.h"

#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/os/Device.h"
#include "platform/os/Paths.h"
#include "platform/os/Preferences.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

TEST(DataFolder, WritingMakesFoldersReplacesAndLeavesNothingAside) {
    const std::string path = Paths::Data("saves/one");
    // The explicit length keeps the zero byte, at which a plain literal would end.
    const std::string binary("a\0b", 3);

    Files::Write(path, "a longer first version");
    Files::Write(path, binary);

    EXPECT_EQ(Files::Read(path), binary);
    // The listing shows that the folder was made on demand and that no helper file stayed behind.
    EXPECT_EQ(Files::List(Paths::Data("saves")), std::vector<std::string>{"one"});
    EXPECT_TRUE(Files::Delete(path));
    EXPECT_EQ(Files::Read(path), std::nullopt);
}

TEST(DataFolder, FailedWriteThrowsAndCleansUp) {
    Files::Write(Paths::Data("folder/inner"), "kept");

    EXPECT_THROW(Files::Write(Paths::Data("folder"), "x"), FileError);
    // Here a plain file stands where a folder is needed; above, a folder stands where the file
    // should go.
    EXPECT_THROW(Files::Write(Paths::Data("folder/inner/below"), "x"), FileError);

    EXPECT_EQ(Files::List(Paths::Data()), std::vector<std::string>{"folder"});
    EXPECT_EQ(Files::Read(Paths::Data("folder")), std::nullopt);
}

TEST(DataFolder, PreferencesSurviveARestartInAnOwnerOnlyFile) {
    // Line breaks, spaces, digits and a colon would confuse a format that relied on separators;
    // the same text serves as key and value.
    const std::string awkward = "two\nlines 3:end\n";
    Preferences::SetString(awkward, awkward);
    Preferences::SetInt("level", -19);
    Preferences::SetInt("gone", 1);
    Preferences::DeleteKey("gone");
    Preferences::Close();

    EXPECT_EQ(Preferences::GetString(awkward), awkward);
    EXPECT_EQ(Preferences::GetInt("level"), -19);
    // A value of another type counts as missing and yields the default.
    EXPECT_EQ(Preferences::GetString("level", "other type"), "other type");
    EXPECT_FALSE(Preferences::HasKey("gone"));
    using std::filesystem::perms;
    EXPECT_EQ(std::filesystem::status(Preferences::FilePath()).permissions(), perms::owner_read | perms::owner_write);
}

TEST(DataFolder, PreferencesCutOffAnywhereGiveDefaultsAndAWarningAndAreKept) {
    Preferences::SetInt("level", 19);
    Preferences::SetString("name", "Ada");
    Preferences::Close();
    const std::string whole = *Files::Read(Preferences::FilePath());
    size_t warnings = 0;
    const LogHook hook([&](const LogEntry& entry) { warnings += entry.level == LogLevel::Warning; });

    // Tries each proper prefix, from the empty file to one lacking its last byte. A partly read
    // file must not leak the 19, so the default 7 is expected throughout.
    for (size_t length = 0; length < whole.size(); ++length) {
        Files::Write(Preferences::FilePath(), whole.substr(0, length));
        EXPECT_EQ(Preferences::GetInt("level", 7), 7) << length;
        Preferences::Close();
    }

    // One warning for each damaged file.
    EXPECT_EQ(warnings, whole.size());
    // Damaged files are set aside under rising numbers starting at 1, so the last, one byte short,
    // carries the number whole.size().
    EXPECT_EQ(Files::Read(Format("{0}.damaged-{1}", Preferences::FilePath(), whole.size())),
              whole.substr(0, whole.size() - 1));
}

TEST(DataFolder, DeviceIdBelongsToTheDataFolder) {
    EXPECT_GT(Device::FreeDiskBytes(), 0) << "the folder does not exist yet";
    const std::string id = Device::UniqueId();
    // The id must outlive the deletion of the preferences.
    Preferences::DeleteAll();
    Preferences::Close();
    EXPECT_EQ(Device::UniqueId(), id);

    Paths::SetHome(Paths::Cache("other"));
    EXPECT_NE(Device::UniqueId(), id);
}

TEST(Paths, KnowsWhatStaysInsideAFolder) {
    // Dots are harmless as part of a longer name; only a segment of exactly two dots climbs.
    for (const char* safe : {"a", "a/b.png", "..a/b.."}) {
        EXPECT_TRUE(Paths::StaysInside(safe)) << safe;
    }
    // "a/.." is refused although it ends at the folder itself, and a backslash counts as a
    // separator.
    for (const char* unsafe : {"", "/a", "../a", "a/../../b", "a/..", "a//b", "..\\a"}) {
        EXPECT_FALSE(Paths::StaysInside(unsafe)) << unsafe;
    }
}

} // namespace
} // namespace tramvik
