/*
 * Keeps pictures in a map by name and mirrors them as PNG files, so a later run starts with what
 * an earlier one saved. The constructor reads the folder back through the same decoder that
 * downloads use. A new sprite goes into the map first, is then announced through OnSpriteLoaded,
 * and is written to disk last. The name ties both halves together: it is the map key and, with
 * ".png" added, the file name.
 */
#include "core/assets/PersistentSpriteCache.h"

#include "engine/logging/Debug.h"
#include "platform/base/Exception.h"
#include "platform/base/Lists.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/render/Sprite.h"
#include "platform/render/Texture.h"

#include <cctype>

namespace tramvik {

namespace {

// With ".png" added a name reaches at most 204 bytes, which stays under the 255 that common file
// systems allow.
constexpr size_t LongestSpriteName = 200;

// Cuts at the last dot only, so "spring.sale.png" gives "spring.sale". Without a dot, rfind gives
// npos and the whole name stays.
std::string WithoutExtension(std::string_view fileName) {
    return std::string(fileName.substr(0, fileName.rfind('.')));
}

std::string ImageCachePath(std::string_view fileName = {}) {
    const std::string folder = Paths::Data(CPersistentSpriteCache::CacheFolder);
    return fileName.empty() ? folder : Paths::Join(folder, fileName);
}

/// Throws for a name that would lead out of the folder.
std::string PathOfCachedSprite(const std::string& name) {
    const std::string fileName = name + ".png";
    if (!Paths::IsPlainName(fileName)) {
        throw Exception(Format("{0} is not the name of a cached sprite", name));
    }
    return ImageCachePath(fileName);
}

} // namespace

std::string CPersistentSpriteCache::SpriteNameOf(std::string_view address) {
    // Without a slash, rfind gives npos, and adding 1 wraps it to 0, so the whole address is
    // taken.
    std::string name = WithoutExtension(address.substr(address.rfind('/') + 1));
    name.resize(std::min(name.size(), LongestSpriteName));
    // The parameter is unsigned because bytes of 128 and up could be negative as plain char, and
    // would then count as control characters.
    const auto isUnsafe = [](unsigned char c) { return c < ' ' || c == '\\' || c == ':'; };
    std::ranges::replace_if(name, isUnsafe, '_');
    return name;
}

SpritePtr CPersistentSpriteCache::DecodeSprite(std::string_view file, const std::string& name) {
    auto bitmap = Bitmap::Decode({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()});
    if (!bitmap) {
        throw Exception(Format("{0} is not a picture", name));
    }
    // Checked before a texture is made from the bitmap. A side of exactly 4096 passes, 4097 does
    // not.
    if (std::max(bitmap->Width(), bitmap->Height()) > MaxPictureSide) {
        throw Exception(Format("The picture {0} is too large: {1} x {2}", name, bitmap->Width(), bitmap->Height()));
    }
    const SpritePtr sprite = Sprite::Create(Texture::Create(std::move(*bitmap)));
    sprite->name = sprite->texture->name = name;
    return sprite;
}

CPersistentSpriteCache::CPersistentSpriteCache() {
    LoadCache();
}

void CPersistentSpriteCache::LoadCache() {
    for (const std::string& fileName : Files::List(ImageCachePath())) {
        // The try is inside the loop so that one bad file is logged and the rest still load.
        try {
            Add(DecodeSprite(Files::Read(ImageCachePath(fileName)).value_or(""), WithoutExtension(fileName)));
        } catch (const Exception& failure) {
            CDebug::LogError(failure.what());
        }
    }
}

SpritePtr CPersistentSpriteCache::GetSprite(const std::string& name) const {
    const auto found = localDb.find(name);
    return found == localDb.end() ? nullptr : found->second;
}

// The first sprite of a name wins: try_emplace leaves an existing entry alone, and listeners hear
// only of new ones.
bool CPersistentSpriteCache::Add(const SpritePtr& sprite) {
    const bool isNew = localDb.try_emplace(sprite->name, sprite).second;
    if (isNew) {
        OnSpriteLoaded.Invoke(sprite);
    }
    return isNew;
}

void CPersistentSpriteCache::Save(const SpritePtr& sprite) {
    if (!Add(sprite)) {
        return;
    }
    // The sprite is already in the map here, so after a failed write it still serves for this run.
    try {
        Files::WriteBytes(PathOfCachedSprite(sprite->name), sprite->texture->ReadPixels().EncodePng());
    } catch (const Exception& failure) {
        CDebug::LogError(failure.what());
    }
}

void CPersistentSpriteCache::ClearAllExpectFiles(const std::vector<std::string>& namesToKeep) {
    for (const std::string& fileName : Files::List(ImageCachePath())) {
        if (const std::string name = WithoutExtension(fileName); !Contains(namesToKeep, name)) {
            localDb.erase(name);
            Files::Delete(ImageCachePath(fileName));
        }
    }
}

void CPersistentSpriteCache::DeleteFile(const std::string& name) {
    localDb.erase(name);
    Files::Delete(PathOfCachedSprite(name));
}

void CPersistentSpriteCache::ClearAll() {
    // ClearAllExpectFiles finds names by listing files, so sprites whose file was never written
    // have to be dropped here.
    localDb.clear();
    ClearAllExpectFiles({});
}

} // namespace tramvik
