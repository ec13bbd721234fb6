#include "platform/base/DeviceClock.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/base/Random.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/os/UrlOpener.h"
#include "support/ExpectedErrors.h"

#include <cstdlib>
#include <gmock/gmock.h>

namespace tramvik {
namespace {

/// Gives every test the same random numbers and date, an empty home folder, and a process that the test before it has
/// left no trace in. Links open nothing.
class CleanProcess final : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        SharedRandom::Seed(1);
        DeviceClock::Freeze(DateTime(2026, 3, 4, 12));
        Paths::SetHome(home.emplace().Path());
        UrlOpener::Redirect([] {});
    }

    void OnTestEnd(const testing::TestInfo&) override { ResetProcessState(); }

    std::optional<TemporaryFolder> home;
};

void FailOnUnexpectedError(const LogEntry& entry) {
    if (entry.level == LogLevel::Error && !ExpectedErrors::Accept(entry.message)) {
        ADD_FAILURE() << "Unexpected error: " << entry.message << "\n" << entry.trace.ToString();
    }
}

} // namespace
} // namespace tramvik

int main(int argc, char** argv) {
    using namespace tramvik;
    testing::InitGoogleMock(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new CleanProcess);
    Log::SetConsoleEnabled(std::getenv("TRAMVIK_TEST_LOG") != nullptr);
    const LogHook errors(FailOnUnexpectedError);
    return RUN_ALL_TESTS();
}
