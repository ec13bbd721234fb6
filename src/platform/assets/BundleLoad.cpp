/*
 * Loads bundles on pool threads while the owner polls for the outcome. Each factory makes a
 * BundleLoad and hands a worker its own share of the Job, which the worker fills with contents or
 * an error. The atomic `result` is set last and passes those fields to the polling side. After
 * success, TakeBundle moves the contents into a Bundle, once.
 */
#include "platform/assets/BundleLoad.h"

#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/os/Files.h"
#include "platform/os/Http.h"
#include "platform/os/ThreadPool.h"

namespace tramvik {

/// The worker owns `contents` and `error` until it has set `result`.
struct BundleLoad::Job {
    void Fail(BundleLoadResult failure, std::string reason) {
        error = std::move(reason);
        // Set after `error`, because a poller that sees the result may read `error` at once.
        result = failure;
    }

    template <class Work> void Run(Work work) {
        try {
            work();
        } catch (const std::exception& exception) {
            // Without this a thrown error would leave the load in progress for good. A CRC
            // mismatch or a version that cannot be cached ends here as DataError.
            Fail(BundleLoadResult::DataError, exception.what());
        }
    }

    void Unpack(std::string_view bytes, std::uint32_t crc) {
        contents = UnpackBundle(bytes, crc);
        result = BundleLoadResult::Success;
    }

    void ReadFile(const std::string& path, std::uint32_t crc) {
        if (const auto bytes = Files::Read(path)) {
            Unpack(*bytes, crc);
        } else {
            Fail(BundleLoadResult::ConnectionError, "Cannot read " + path);
        }
    }

    bool TryReadCache(const std::string& path, std::uint32_t crc) {
        const auto bytes = Files::Read(path);
        if (!bytes) {
            return false;
        }
        try {
            Unpack(*bytes, crc);
            return true;
        } catch (const BundleError& damage) {
            Log::Warning(Format("Dropping the cached bundle {0}: {1}", path, damage.what()));
            // Otherwise the same damaged copy would be read again next time. The false result
            // sends FromWeb on to the download.
            Files::Delete(path);
            return false;
        }
    }

    void Download(const std::string& url, const std::string& cachePath, std::uint32_t crc, float stallSeconds) {
        const HttpResponse response = HttpFetch(url, {.stallSeconds = stallSeconds}, &control);
        if (!response.Succeeded()) {
            const bool wasAnswered = response.result == HttpResult::ProtocolError;
            Fail(wasAnswered ? BundleLoadResult::ProtocolError : BundleLoadResult::ConnectionError, response.error);
            return;
        }
        // Unpacked before the write, so bytes that fail the checks never reach the cache. The
        // exception goes to Run.
        contents = UnpackBundle(response.body, crc);
        try {
            Files::Write(cachePath, response.body);
        } catch (const FileError& failure) {
            Log::Warning(Format("A downloaded bundle could not be cached. {0}", failure.what()));
        }
        result = BundleLoadResult::Success;
    }

    HttpControl control;
    BundleContents contents;
    std::string error;
    std::atomic<BundleLoadResult> result = BundleLoadResult::InProgress;
};

BundleLoad::BundleLoad() : job(std::make_shared<Job>()) {}

BundleLoad::~BundleLoad() {
    Abort();
}

std::unique_ptr<BundleLoad> BundleLoad::FromFile(std::string path, std::uint32_t crc) {
    std::unique_ptr<BundleLoad> load(new BundleLoad);
    // The copied pointer keeps the Job alive if the BundleLoad is dropped while the worker runs.
    ThreadPool::Run([job = load->job, path = std::move(path), crc] { job->Run([&] { job->ReadFile(path, crc); }); });
    return load;
}

std::unique_ptr<BundleLoad> BundleLoad::FromMemory(std::string bytes, std::uint32_t crc) {
    std::unique_ptr<BundleLoad> load(new BundleLoad);
    ThreadPool::Run([job = load->job, bytes = std::move(bytes), crc] { job->Run([&] { job->Unpack(bytes, crc); }); });
    return load;
}

std::unique_ptr<BundleLoad> BundleLoad::FromWeb(std::string url, BundleVersion version, float stallSeconds) {
    std::unique_ptr<BundleLoad> load(new BundleLoad);
    ThreadPool::Run([job = load->job, url = std::move(url), version = std::move(version), stallSeconds] {
        job->Run([&] {
            if (const std::string path = BundleCache::PathOf(version); !job->TryReadCache(path, version.crc)) {
                job->Download(url, path, version.crc, stallSeconds);
            }
        });
    });
    return load;
}

BundleLoadResult BundleLoad::Result() const {
    return job->result;
}

std::string BundleLoad::Error() const {
    return IsDone() ? job->error : "";
}

float BundleLoad::Progress() const {
    return IsDone() ? 1.0f : job->control.progress.load();
}

void BundleLoad::Abort() {
    // Only HttpFetch is given `control`; reading a file or unpacking runs to its end.
    job->control.abort = true;
}

BundlePtr BundleLoad::TakeBundle() {
    // The result is tested first, so a call that comes too early does not use up the one take.
    if (Result() != BundleLoadResult::Success || std::exchange(isTaken, true)) {
        return nullptr;
    }
    return std::make_shared<Bundle>(std::move(job->contents));
}

} // namespace tramvik
