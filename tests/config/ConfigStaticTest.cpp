#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryContract.h"

#include <cstdlib>
#include <gmock/gmock.h>
#include <latch>
#include <thread>

namespace tramvik {
namespace {

/// Exits with 0 when two threads that read different tables at once both see one finished root.
[[noreturn]] void RaceForTheFirstRead() {
    std::latch start(2);
    const void* seen[2] = {};
    std::size_t groupedContracts[2] = {};
    const auto read = [&](int thread, auto readFirst) {
        start.arrive_and_wait();
        readFirst();
        seen[thread] = &CConfigStatic::Materials();
        groupedContracts[thread] = CConfigStatic::StoryContracts().GetContractsFromRegion(ERegion::Region9).size();
    };
    std::thread first(read, 0, [] { CConfigStatic::Validation(); });
    std::thread second(read, 1, [] { CConfigStatic::Regions(); });
    first.join();
    second.join();
    const bool oneRoot = seen[0] == seen[1] && groupedContracts[0] == 23 && groupedContracts[1] == 23;
    std::_Exit(oneRoot && !testing::Test::HasFailure() ? 0 : 1);
}

TEST(ConfigStaticDeathTest, TwoThreadsReadingFirstGetOneRoot) {
    // This style runs the statement in a new process, where nothing has read the root yet.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(RaceForTheFirstRead(), testing::ExitedWithCode(0), "");
}

} // namespace
} // namespace tramvik
