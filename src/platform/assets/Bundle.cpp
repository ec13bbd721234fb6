/*
 * Turns names into assets, from the bundle's own files or from the catalog, and remembers the
 * results so that later loads give the same objects. Async requests wait in one queue shared by
 * all bundles, which a frame hook drains in order through the same Load. The queue holds a Ref to
 * the bundle, and a request whose bundle is gone gets an empty list.
 */
#include "platform/assets/Bundle.h"

#include "platform/assets/AssetCatalog.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/render/Sprite.h"
#include "platform/render/Texture.h"
#include "platform/scene/FrameLoop.h"

#include <algorithm>
#include <deque>

namespace tramvik {
namespace {

/// A count rather than a time, so that a stepped run is the same on every machine.
constexpr size_t AsyncLoadsPerFrame = 16;

struct QueuedAssetLoad {
    Ref<Bundle> bundle;
    std::string name;
    Action<const AssetList&> onLoaded;
};

std::deque<QueuedAssetLoad> queuedAssetLoads;

void RunQueuedAssetLoads() {
    // The count is fixed before the first callback, so requests that callbacks add wait for a
    // later turn. With 20 queued, 16 run now and 4 next time.
    for (size_t left = std::min(queuedAssetLoads.size(), AsyncLoadsPerFrame); left > 0; --left) {
        const QueuedAssetLoad load = std::move(queuedAssetLoads.front());
        queuedAssetLoads.pop_front();
        RunGuarded([&] { load.onLoaded(load.bundle ? load.bundle->Load(load.name) : AssetList()); });
    }
}

const FrameHook loadQueuedAssets(FramePhase::MainThread, &RunQueuedAssetLoads);
const ResetHook resetQueuedAssets([] { queuedAssetLoads.clear(); });

AssetList AssetsOfFile(const std::string& name, const std::string& bytes) {
    const auto file = std::make_shared<DataFile>(name, bytes);
    if (!name.ends_with(".png")) {
        return {file};
    }
    auto bitmap = Bitmap::Decode({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()});
    if (!bitmap) {
        throw BundleError("The picture " + name + " is damaged");
    }
    const TexturePtr texture = Texture::Create(std::move(*bitmap));
    const SpritePtr sprite = Sprite::Create(texture);
    sprite->name = texture->name = name;
    return {sprite, texture, file};
}

} // namespace

AssetList Bundle::Load(std::string_view name) {
    if (const auto found = loaded.find(name); found != loaded.end()) {
        return found->second;
    }
    AssetList assets;
    RunGuarded([&] { assets = Make(name); });
    // A failure is not remembered, so the next call tries again.
    if (!assets.empty()) {
        loaded.emplace(name, assets);
    }
    return assets;
}

void Bundle::LoadAsync(std::string name, Action<const AssetList&> onLoaded) {
    queuedAssetLoads.push_back({this, std::move(name), std::move(onLoaded)});
}

void Bundle::ReleaseUnused() {
    // An entry goes as a whole or not at all. A template has no shared object, so it does not hold
    // its entry back.
    std::erase_if(loaded, [](const auto& entry) { return std::ranges::none_of(entry.second, &Asset::IsShared); });
}

AssetList Bundle::Make(std::string_view name) const {
    // Files come first, so a file hides a catalog asset of the same name. The catalog is asked
    // only for names that the bundle lists as provided.
    if (const auto file = contents.files.find(name); file != contents.files.end()) {
        return AssetsOfFile(file->first, file->second);
    }
    const AssetCatalog::Maker* make =
        contents.provided.contains(name) ? AssetCatalog::Current().Find(Name(), name) : nullptr;
    return make ? (*make)() : AssetList();
}

} // namespace tramvik
