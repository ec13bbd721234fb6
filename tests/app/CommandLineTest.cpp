/*
 * Checks that start options become launch settings or a one-line error, and that one folder cannot
 * be locked twice. The option tests reach SCommandLine::Parse through ParseOptions, while the lock
 * test works on the data folder alone.
 */
#include "app/CommandLine.h"
#include "engine/settings/KLC.h"
#include "platform/os/Files.h"
#include "platform/os/FolderLock.h"
#include "platform/os/Paths.h"

#include <gmock/gmock.h>

namespace tramvik {

namespace {

// Puts a program name in front, so that tests list only the options while Parse gets the usual
// argument layout.
SCommandLine ParseOptions(std::vector<const char*> arguments) {
    arguments.insert(arguments.begin(), "tramvik");
    return SCommandLine::Parse(arguments);
}

TEST(CommandLine, ReadsAServerWithTheKeysOfAnotherInstallation) {
    const std::string r1 = KLC::Instance().R1();
    const std::string keys = KLC::FilePath();

    const SCommandLine line =
        ParseOptions({"--server", "localhost:1100", "--keys", keys.c_str(), "--size", "1440x1080"});

    EXPECT_EQ(line.launch.server->Ip, "127.0.0.1");
    EXPECT_EQ(line.launch.server->Port, 1100);
    EXPECT_EQ(line.launch.keys->r1, r1);
    EXPECT_EQ(line.size, Int2(1440, 1080));
}

TEST(CommandLine, ABadOptionGetsOneLineThatNamesIt) {
    const std::string badKeys = Paths::Data("keys.json");
    // This file exists and parses as JSON, so it is its content that has to be refused.
    Files::Write(badKeys, R"({"r1":"short"})");
    const std::pair<std::vector<const char*>, const char*> cases[] = {
        {{"--colour"}, "--colour"},
        {{"--size", "big"}, "--size"},
        {{"--size", "10x10"}, "--size"},
        {{"--preset", "Tycoon"}, "Tycoon"},
        {{"--event", "9999"}, "9999"},
        {{"--server", "127.0.0.1:1"}, "--keys"},
        {{"--server", "127.0.0.1", "--keys", "x"}, "HOST:PORT"},
        {{"--server", "127.0.0.1:1", "--keys", "missing.json"}, "missing.json"},
        {{"--server", "127.0.0.1:1", "--keys", badKeys.c_str()}, "keys.json"},
    };
    for (const auto& [arguments, named] : cases) {
        using namespace testing;
        // The lambda delays the parse until the matcher is ready to catch its exception.
        EXPECT_THAT([&] { ParseOptions(arguments); },
                    ThrowsMessage<Exception>(AllOf(HasSubstr(named), Not(HasSubstr("\n")))));
    }
}

TEST(FolderLock, OnlyOneHoldsAFolderAtATime) {
    std::optional<FolderLock> first(std::in_place, Paths::Data());
    EXPECT_TRUE(first->IsHeld());
    // The temporary lock is gone at the end of this statement, so the last check depends only on
    // reset() having released the folder.
    EXPECT_FALSE(FolderLock(Paths::Data()).IsHeld());

    first.reset();
    EXPECT_TRUE(FolderLock(Paths::Data()).IsHeld());
}

} // namespace

} // namespace tramvik
