#pragma once

#include "platform/assets/Bundle.h"
#include "platform/assets/BundleCache.h"

namespace tramvik {

enum class BundleLoadResult {
    InProgress,
    Success,
    /// The bytes could not be had: no such file, no connection, a stall, a cut-off or an abort.
    ConnectionError,
    /// The server answered with an error status.
    ProtocolError,
    /// The bytes are not the bundle that was asked for.
    DataError,
};

/// Fetches and checks a bundle in the background; poll it. Dropping it aborts it.
class BundleLoad {
public:
    static constexpr float DefaultStallSeconds = 30;

    static std::unique_ptr<BundleLoad> FromFile(std::string path, std::uint32_t crc);
    static std::unique_ptr<BundleLoad> FromMemory(std::string bytes, std::uint32_t crc);
    /// From the cache when a sound copy is there, else downloaded, and cached once it has passed its checks.
    static std::unique_ptr<BundleLoad> FromWeb(std::string url, BundleVersion version,
                                               float stallSeconds = DefaultStallSeconds);

    BundleLoad(const BundleLoad&) = delete;
    BundleLoad& operator=(const BundleLoad&) = delete;
    ~BundleLoad();

    bool IsDone() const { return Result() != BundleLoadResult::InProgress; }
    BundleLoadResult Result() const;
    std::string Error() const;
    float Progress() const;
    void Abort();

    /// Null unless the load has succeeded, and after the first call.
    BundlePtr TakeBundle();

private:
    struct Job;

    BundleLoad();

    std::shared_ptr<Job> job;
    bool isTaken = false;
};

} // namespace tramvik
