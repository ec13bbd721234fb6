/*
 * Checks that work runs on a pool thread while its completion waits for the main thread.
 * Completions arrive through the same queue as MainThread::Post, so nothing runs there until
 * RunPosted is called.
 */
#include "platform/os/ThreadPool.h"

#include "platform/base/Exception.h"
#include "platform/os/MainThread.h"
#include "support/ExpectedErrors.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

TEST(ThreadPool, CompletionRunsOnTheMainThreadUnlessItsOwnerDied) {
    Trackable owner;
    auto doomed = std::make_unique<Trackable>();
    std::vector<bool> onMain;
    const auto note = [&] { onMain.push_back(MainThread::IsCurrent()); };

    ThreadPool::Run(note, Bind(&owner, note));
    ThreadPool::Run([] {}, Bind(doomed.get(), note));
    // The owner dies before RunPosted, so its completion is dropped; otherwise a second true would
    // be recorded.
    doomed.reset();
    ASSERT_TRUE(ThreadPool::WaitUntilIdle());
    EXPECT_EQ(onMain, std::vector{false});

    MainThread::RunPosted();
    EXPECT_EQ(onMain, (std::vector{false, true}));
}

TEST(ThreadPool, ExceptionsAreLoggedAndTheQueueGoesOn) {
    const ExpectedErrors errors{"worker broke", "completion broke"};
    int ran = 0;

    ThreadPool::Run([] { throw Exception("worker broke"); }, [] { throw Exception("completion broke"); });
    ASSERT_TRUE(ThreadPool::WaitUntilIdle());
    MainThread::Post(Unowned([&] { MainThread::Post(Unowned([&] { ++ran; })); }));

    // Runs the throwing completion first and then the outer post, which must survive that
    // exception.
    MainThread::RunPosted();
    EXPECT_EQ(ran, 0) << "what is posted meanwhile waits for the next frame";
    MainThread::RunPosted();
    EXPECT_EQ(ran, 1);
}

} // namespace
} // namespace tramvik
