#include "platform/os/ThreadPool.h"

#include "platform/base/Log.h"
#include "platform/os/MainThread.h"

#include <boost/asio/post.hpp>
#include <boost/asio/thread_pool.hpp>
#include <condition_variable>
#include <mutex>

namespace tramvik {
namespace {

/// The work mostly waits for the network, so the count does not follow the number of cores.
constexpr size_t WorkerCount = 12;

struct Workers {
    std::mutex mutex;
    std::condition_variable becameIdle;
    int unfinished = 0;
    boost::asio::thread_pool threads{WorkerCount};
};

Workers& SharedWorkers() {
    static Workers workers;
    return workers;
}

} // namespace

void ThreadPool::Run(std::function<void()> work, Action<> onDone) {
    Workers& workers = SharedWorkers();
    {
        const std::lock_guard lock(workers.mutex);
        ++workers.unfinished;
    }
    const bool hasCompletion = static_cast<bool>(onDone);
    boost::asio::post(workers.threads,
                      [&workers, hasCompletion, work = std::move(work), onDone = std::move(onDone)]() mutable {
                          RunGuarded(work);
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

bool ThreadPool::IsBusy() {
    Workers& workers = SharedWorkers();
    const std::lock_guard lock(workers.mutex);
    return workers.unfinished > 0;
}

bool ThreadPool::WaitUntilIdle(double seconds) {
    Workers& workers = SharedWorkers();
    std::unique_lock lock(workers.mutex);
    return workers.becameIdle.wait_for(lock, std::chrono::duration<double>(seconds),
                                       [&] { return workers.unfinished == 0; });
}

} // namespace tramvik
