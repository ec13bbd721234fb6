#pragma once

#include "config/ids/BundleId.h"
#include "engine/bundles/AssetBundleBase.h"
#include "engine/singletons/AssetSingleton.h"

namespace tramvik {

class CBundleManagerBase;

/// Where this build downloads its bundles from.
struct CConfigContentHost final : CAssetSingleton<CConfigContentHost> {
    std::string BUNDLE_SERVER_CDN_URL = "http://127.0.0.1/bundles";
};

/// What the game adds to either kind of bundle description.
template <class Base> class CGameBundle final : public Base {
public:
    explicit CGameBundle(EBundleId id) : bundleId(id) {}

    int Id() const override { return ToUnderlying(bundleId); }

private:
    std::string BundleServerUrl() const override;
    std::string GameVersion() const override;
    std::optional<std::string> BuiltInCopy() const override;

    EBundleId bundleId;
};

using CAssetBundle = CGameBundle<CAssetBundleBase>;
using CAssetBundleScene = CGameBundle<CSceneAssetBundleBase>;

/// Every bundle of the game: its contents, its dependencies and how it is delivered.
class CBundleDescriptions {
public:
    /// Does ahead what their first use would do. Safe on another thread while nothing else reads the asset catalogue.
    static void PackAll();
    static void AddAllTo(CBundleManagerBase& manager);

    /// From now on, the bundles that do not ship with the game are downloaded from below `url`.
    static void UseContentHost(std::string url);
    /// What a content host answers for a path that ends in a bundle's name. Safe on any thread once the bundle
    /// manager exists.
    static std::optional<std::string> ContentOf(std::string_view path);
};

} // namespace tramvik
