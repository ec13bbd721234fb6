/*
 * Describes the game's bundles to the bundle manager and hands out their packed bytes.
 * PackedBundles packs them on first use, and AddAllTo, BuiltInCopy and ContentOf all read that one
 * map. AddAllTo first registers a description for each packed bundle and then links the
 * dependencies between them. UseContentHost changes the address that the descriptions report and
 * ends offline mode.
 */
#include "core/assets/AssetBundle.h"

#include "core/scenes/ConfigScene.h"
#include "engine/bundles/BundleManagerBase.h"
#include "engine/config/ConfigKalvex.h"
#include "engine/config/ConfigVersion.h"
#include "platform/assets/BundleArchive.h"

namespace tramvik {

namespace {

/// Packed once for the process, since the same contents always give the same bytes.
const std::map<EBundleId, PackedBundle>& PackedBundles() {
    // A local static is initialised once even if several threads arrive together; the others wait
    // until the packing is done.
    static const std::map<EBundleId, PackedBundle> packed = [] {
        std::map<EBundleId, PackedBundle> all;
        for (const EBundleId id : EnumValues<EBundleId>()) {
            if (id != EBundleId::None) {
                all.emplace(id, PackBundle(BundleContents::FromCatalog(EnumName(id))));
            }
        }
        return all;
    }();
    return packed;
}

// Both ends count. The order of the enum's values decides, so moving a value can change how a
// bundle ships and what it depends on.
bool IsBundleBetween(EBundleId id, EBundleId first, EBundleId last) {
    return id >= first && id <= last;
}

/// All that a new player needs for the first city; the rest is downloaded.
bool ShipsWithGame(EBundleId id) {
    return IsBundleBetween(id, EBundleId::CoreSingleton, EBundleId::CityCore);
}

/// Every bundle that it needs, directly or not, apart from those that are always loaded.
std::vector<EBundleId> DependenciesOf(EBundleId id) {
    using enum EBundleId;
    if (IsBundleBetween(id, Scene_WorldRegion1, Scene_WorldRegion9)) {
        // The scene, core and environment bundles of the regions must follow the same order and
        // spacing. The scene two values after Scene_WorldRegion1 gives 2, and so the bundles two
        // values after WorldRegion1Core and WorldRegion1Enviroment.
        const int region = ToUnderlying(id) - ToUnderlying(Scene_WorldRegion1);
        return {EBundleId(ToUnderlying(WorldRegion1Core) + region),
                EBundleId(ToUnderlying(WorldRegion1Enviroment) + region)};
    }
    if (id == Scene_VehicleLive || IsBundleBetween(id, Scene_VehicleLiveAir, Scene_VehicleLiveSea)) {
        return {VehicleLiveCore};
    }
    if (IsBundleBetween(id, EventsQ1, EventsQ4)) {
        return {EventsCore};
    }
    if (id == Scene_City) {
        return {CityCore};
    }
    if (id == Scene_CoreContext) {
        return {CoreContext, KalvexEngine};
    }
    return {};
}

std::vector<std::string> ScenesOfBundle(EBundleId id) {
    std::vector<std::string> names;
    for (const CConfigScene& scene : CConfigScene::All()) {
        if (scene.sceneBundle == id) {
            names.emplace_back(scene.sceneName);
        }
    }
    return names;
}

// A bundle that some scene config names becomes a scene bundle, any other a plain one. The
// manager's list keeps it alive once the local pointer is gone.
CAssetBundleBase& AddDescription(CBundleManagerBase& manager, EBundleId id) {
    std::vector<std::string> scenes = ScenesOfBundle(id);
    if (scenes.empty()) {
        const auto bundle = std::make_shared<CAssetBundle>(id);
        manager.bundles.push_back(bundle);
        return *bundle;
    }
    const auto bundle = std::make_shared<CAssetBundleScene>(id);
    bundle->ContainingScenes = std::move(scenes);
    manager.sceneBundles.push_back(bundle);
    return *bundle;
}

} // namespace

template <class Base> std::string CGameBundle<Base>::BundleServerUrl() const {
    return CConfigContentHost::Instance().BUNDLE_SERVER_CDN_URL;
}

template <class Base> std::string CGameBundle<Base>::GameVersion() const {
    return CConfigVersion::Instance().version;
}

template <class Base> std::optional<std::string> CGameBundle<Base>::BuiltInCopy() const {
    // The id must have packed contents: at() throws for one without an entry, such as None.
    return PackedBundles().at(bundleId).bytes;
}

// The members are defined here and not in the header, so both kinds must be instantiated here for
// other files to link.
template class CGameBundle<CAssetBundleBase>;
template class CGameBundle<CSceneAssetBundleBase>;

void CBundleDescriptions::PackAll() {
    PackedBundles();
}

void CBundleDescriptions::AddAllTo(CBundleManagerBase& manager) {
    std::map<EBundleId, CAssetBundleBase*> described;
    for (const auto& [id, packed] : PackedBundles()) {
        CAssetBundleBase& bundle = AddDescription(manager, id);
        bundle.Filename = EnumName(id);
        bundle.AndroidDeliveryType = ShipsWithGame(id) ? EBundleType::Local : EBundleType::Remote;
        bundle.IosDeliveryType = bundle.AndroidDeliveryType;
        bundle.Describe(packed);
        described[id] = &bundle;
    }
    // A bundle may depend on one that comes later in the map, so linking waits until all
    // descriptions exist.
    for (const auto& [id, bundle] : described) {
        for (const EBundleId dependency : DependenciesOf(id)) {
            bundle->Dependencies.push_back(described.at(dependency));
        }
    }
}

void CBundleDescriptions::UseContentHost(std::string url) {
    // BundleServerUrl reads this on each call, so descriptions made earlier report the new address
    // too.
    CConfigContentHost::Instance().BUNDLE_SERVER_CDN_URL = std::move(url);
    CConfigKalvex::Instance().BundleOfflineMode = false;
}

std::optional<std::string> CBundleDescriptions::ContentOf(std::string_view path) {
    // Without a slash, rfind gives npos, and npos + 1 wraps to 0, so the whole path is taken as
    // the name.
    const std::optional<EBundleId> id = ParseEnum<EBundleId>(path.substr(path.rfind('/') + 1));
    // An unknown name becomes None, which is never packed, so the answer is nullopt.
    const auto found = PackedBundles().find(id.value_or(EBundleId::None));
    return found == PackedBundles().end() ? std::nullopt : std::optional(found->second.bytes);
}

} // namespace tramvik
