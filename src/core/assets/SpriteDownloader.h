#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class CPersistentSpriteCache;

/// Fetches the pictures of offers into the sprite cache.
class CSpriteDownloader final : public Component {
public:
    void Init(CPersistentSpriteCache& cache);
    /// Does nothing for a picture that is cached or on its way.
    void LoadTexture(const std::string& address, const std::string& offerAnalyticsId);

private:
    Routine Download(std::string address, std::string offerAnalyticsId);

    Ref<CPersistentSpriteCache> spriteCache;
    std::set<std::string> runningDownloads;
};

} // namespace tramvik
