/*
 * Downloads a picture in a routine, decodes it and hands it to the sprite cache, which stores and
 * announces it. Init must supply the cache before the first LoadTexture. An address stays in
 * runningDownloads from the request until the last attempt is over.
 */
#include "core/assets/SpriteDownloader.h"

#include "core/assets/PersistentSpriteCache.h"
#include "engine/logging/Debug.h"
#include "platform/base/Exception.h"
#include "platform/os/Http.h"

namespace tramvik {

namespace {

constexpr int SpriteDownloadAttempts = 3;
// 16 shifted left by 20 bits is 16777216 bytes, or 16 MiB.
constexpr size_t LargestSpriteFile = size_t{16} << 20;

} // namespace

void CSpriteDownloader::Init(CPersistentSpriteCache& cache) {
    spriteCache = cache;
}

void CSpriteDownloader::LoadTexture(const std::string& address, const std::string& offerAnalyticsId) {
    // The cache is asked by sprite name, the running set by full address. The insert both tests
    // and marks, so a second call during a download starts nothing.
    if (!spriteCache->GetSprite(CPersistentSpriteCache::SpriteNameOf(address)) &&
        runningDownloads.insert(address).second) {
        StartRoutine(Download(address, offerAnalyticsId));
    }
}

// Both strings are copies, since the routine goes on after the caller's have gone.
Routine CSpriteDownloader::Download(std::string address, std::string offerAnalyticsId) {
    SpritePtr result;
    std::optional<std::string> error;
    for (int attempt = 0; !result && attempt < SpriteDownloadAttempts; ++attempt) {
        const HttpRequest request(address, {.maxBytes = LargestSpriteFile});
        co_await WaitFor(&request);
        if (!request.Response().Succeeded()) {
            error = request.Response().error;
            continue;
        }
        try {
            result = CPersistentSpriteCache::DecodeSprite(request.Response().body,
                                                          CPersistentSpriteCache::SpriteNameOf(address));
        } catch (const Exception& failure) {
            error = failure.what();
        }
    }

    runningDownloads.erase(address);
    if (error) {
        CDebug::LogError(
            Format("The picture of offer {0} was not downloaded: {1} ({2})", offerAnalyticsId, *error, address));
    }
    if (result) {
        spriteCache->Save(result);
    } else {
        spriteCache->SaveFailedUrl(address);
    }
}

} // namespace tramvik
