#pragma once

#include "platform/assets/Asset.h"
#include "platform/assets/BundleArchive.h"
#include "platform/base/Callback.h"

namespace tramvik {

/// A bundle in memory. Dropping it unloads it; what was loaded from it lasts while somebody holds it.
class Bundle final : public Trackable {
public:
    explicit Bundle(BundleContents contents) : contents(std::move(contents)) {}

    const std::string& Name() const { return contents.name; }

    /// The asset with its sub-assets, the same objects each time; none for an unknown name. A file gives a `DataFile`,
    /// and a PNG file a `Sprite`, its `Texture` and the `DataFile`. An asset that cannot be made is logged.
    AssetList Load(std::string_view name);
    /// The same in a later frame, a few assets to a frame. If the bundle is unloaded first, it gives none.
    void LoadAsync(std::string name, Action<const AssetList&> onLoaded);

    /// Forgets the assets that nobody else holds. They are made again when asked for.
    void ReleaseUnused();

private:
    AssetList Make(std::string_view name) const;

    BundleContents contents;
    std::map<std::string, AssetList, std::less<>> loaded;
};

using BundlePtr = std::shared_ptr<Bundle>;

} // namespace tramvik
