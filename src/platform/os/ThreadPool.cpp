/*
 * Runs work on a fixed set of threads and posts its completion to the main thread. Normally `Run`
 * starts the work at once; in lockstep it only stores it, and `FinishHeldWork` releases it when
 * somebody waits or sets the mode. `unfinished` counts work that has been handed to the threads.
 * It is raised under the mutex before the work is posted and lowered by the worker at the very
 * end, so zero means that nothing is queued or running there.
 */
#include "platform/os/ThreadPool.h"

#include "platform/base/Log.h"
#include "platform/os/MainThread.h"

#include <atomic>
#include <boost/asio/post.hpp>
#include <boost/asio/thread_pool.hpp>
#include <condition_variable>
#include <mutex>
#include <utility>
#include <vector>

namespace tramvik {
namespace {

/// The work mostly waits for the network, so the count does not follow the number of cores.
constexpr size_t WorkerCount = 12;

struct HeldWork {
    std::function<void()> work;
    Action<> onDone;
};

// The mutex guards `unfinished` and `held`; the lockstep flag is atomic so that it can be read
// without it. `threads` must stay last: members are destroyed in reverse order, so the workers are
// joined while the mutex they use still exists.
struct Workers {
    std::mutex mutex;
    std::condition_variable becameIdle;
    int unfinished = 0;
    std::atomic<bool> isInLockstep = false;
    std::vector<HeldWork> held;
    boost::asio::thread_pool threads{WorkerCount};
};

Workers& SharedWorkers() {
    static Workers workers;
    return workers;
}

// The caller must hold the mutex and have raised `unfinished` already.
void BeginWork(Workers& workers, std::function<void()> work, Action<> onDone) {
    const bool hasCompletion = static_cast<bool>(onDone);
    boost::asio::post(workers.threads,
                      [&workers, hasCompletion, work = std::move(work), onDone = std::move(onDone)]() mutable {
                          RunGuarded(work);
                          // Frees what the work captured before it counts as finished. The
                          // completion is also posted before the count drops, so whoever sees the
                          // pool idle will find it in the main thread's queue.
                          work = nullptr;
                          if (hasCompletion) {
                              MainThread::Post(std::move(onDone));
                          }
                          const std::lock_guard lock(workers.mutex);
                          if (--workers.unfinished == 0) {
                              workers.becameIdle.notify_all();
                          }
                      });
}

// Expects the lock to be held; waiting releases it so that workers can report. Work that calls
// `Run` in lockstep lands in `held` again, hence the outer loop.
void FinishHeldWork(Workers& workers, std::unique_lock<std::mutex>& lock) {
    while (!workers.held.empty()) {
        std::vector<HeldWork> released = std::exchange(workers.held, {});
        for (HeldWork& each : released) {
            ++workers.unfinished;
            BeginWork(workers, std::move(each.work), {});
        }
        workers.becameIdle.wait(lock, [&] { return workers.unfinished == 0; });
        // Completions are posted here and not by the workers, so they follow the order of the
        // `Run`s and not that in which the work finished.
        for (HeldWork& each : released) {
            if (each.onDone) {
                MainThread::Post(std::move(each.onDone));
            }
        }
    }
}

} // namespace

void ThreadPool::Run(std::function<void()> work, Action<> onDone) {
    Workers& workers = SharedWorkers();
    const std::lock_guard lock(workers.mutex);
    if (workers.isInLockstep) {
        workers.held.push_back({std::move(work), std::move(onDone)});
    } else {
        ++workers.unfinished;
        BeginWork(workers, std::move(work), std::move(onDone));
    }
}

bool ThreadPool::IsBusy() {
    Workers& workers = SharedWorkers();
    const std::lock_guard lock(workers.mutex);
    return workers.unfinished > 0 || !workers.held.empty();
}

bool ThreadPool::WaitUntilIdle(double seconds) {
    Workers& workers = SharedWorkers();
    std::unique_lock lock(workers.mutex);
    FinishHeldWork(workers, lock);
    return workers.becameIdle.wait_for(lock, std::chrono::duration<double>(seconds),
                                       [&] { return workers.unfinished == 0; });
}

void ThreadPool::SetLockstep(bool isOn) {
    Workers& workers = SharedWorkers();
    std::unique_lock lock(workers.mutex);
    // Held work is finished before the mode changes, or it would be left behind when lockstep is
    // turned off.
    FinishHeldWork(workers, lock);
    workers.isInLockstep = isOn;
}

bool ThreadPool::IsInLockstep() {
    return SharedWorkers().isInLockstep;
}

} // namespace tramvik
