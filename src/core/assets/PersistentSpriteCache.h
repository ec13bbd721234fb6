#pragma once

#include "engine/events/Event.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

/// Downloaded pictures by name, in memory and as PNG files that outlast the run.
class CPersistentSpriteCache final : public Trackable {
public:
    static constexpr std::string_view CacheFolder = "ImageCache";
    static constexpr int MaxPictureSide = 4096;

    /// The address's last segment without its extension, as a plain file name whatever the address holds.
    static std::string SpriteNameOf(std::string_view address);
    /// Throws for bytes that are no picture, or too large a one.
    static SpritePtr DecodeSprite(std::string_view file, const std::string& name);

    /// Reads the files.
    CPersistentSpriteCache();

    /// Null when there is none.
    SpritePtr GetSprite(const std::string& name) const;
    /// Does nothing when a sprite of that name is there.
    void Save(const SpritePtr& sprite);

    void SaveFailedUrl(const std::string& address) { failedUrls.insert(address); }
    bool IsUrlBad(const std::string& address) const { return failedUrls.contains(address); }

    void ClearAllExpectFiles(const std::vector<std::string>& namesToKeep);
    void DeleteFile(const std::string& name);
    void ClearAll();

    CEvent<const SpritePtr&> OnSpriteLoaded;

private:
    void LoadCache();
    bool Add(const SpritePtr& sprite);

    std::map<std::string, SpritePtr> localDb;
    std::set<std::string> failedUrls;
};

} // namespace tramvik
