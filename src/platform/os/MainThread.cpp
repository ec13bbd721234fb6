/*
 * Collects callbacks from any thread under a mutex and runs them in the frame loop's `MainThread`
 * phase.
 */
#include "platform/os/MainThread.h"

#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/scene/FrameLoop.h"

#include <mutex>
#include <unistd.h>
#include <utility>
#include <vector>

namespace tramvik {
namespace {

std::mutex postedMutex;
std::vector<Action<>> postedWork;

std::vector<Action<>> TakePostedWork() {
    const std::lock_guard lock(postedMutex);
    // Emptying the queue in one step lets the callbacks run without the lock, so they may post
    // more; that work waits for the next `RunPosted`.
    return std::exchange(postedWork, {});
}

const FrameHook runPostedWork(FramePhase::MainThread, &MainThread::RunPosted);
const ResetHook resetPostedWork([] { TakePostedWork(); });

} // namespace

bool MainThread::IsCurrent() {
    // On Linux the main thread's id equals the process id.
    thread_local const bool isMain = gettid() == getpid();
    return isMain;
}

void MainThread::Post(Action<> work) {
    const std::lock_guard lock(postedMutex);
    postedWork.push_back(std::move(work));
}

void MainThread::RunPosted() {
    for (const auto& work : TakePostedWork()) {
        RunGuarded(work);
    }
}

} // namespace tramvik
