#pragma once

#include "platform/assets/BundleCache.h"
#include "platform/base/Enum.h"

#include <string>
#include <vector>

namespace tramvik {

struct PackedBundle;

/// Where a bundle comes from. `PlayDelivery` is downloaded like `Remote` unless `AllowBundlePAD` is set.
TRAMVIK_ENUM(EBundleType, int, Local = 0, PlayDelivery = 1, Remote = 2)

/// Where the bundles that ship with the application lie.
class CAssetBundlePaths {
public:
    static constexpr std::string_view PlatformName = "Android";

    static std::string StreamingAssetsBundlePath();
    /// For local copies that lie somewhere else than in the assets folder.
    static void SetStreamingAssetsFolder(std::string folder);
};

/// The description of one bundle.
class CAssetBundleBase {
public:
    virtual ~CAssetBundleBase() = default;

    virtual int Id() const = 0;

    /// Takes the CRC, the hash and the size from the packed file.
    void Describe(const PackedBundle& packed);

    EBundleType DeliveryType() const;
    /// To one decimal place.
    float CachedSizeInMb() const;
    BundleVersion Version() const { return {Filename, Hash128, Crc}; }
    std::string StreamingAssetsPath() const;
    std::string DownloadPath() const;
    /// The bytes of a local copy that the program makes itself, in place of the file at `StreamingAssetsPath`.
    virtual std::optional<std::string> BuiltInCopy() const { return {}; }

    EBundleType AndroidDeliveryType = EBundleType::Local;
    EBundleType IosDeliveryType = EBundleType::Local;
    std::string Filename;
    std::uint32_t Crc = 0;
    std::string Hash128;
    std::int64_t SizeInKb = 0;
    /// Only these are loaded along, not their own dependencies, so list every bundle that is needed.
    std::vector<const CAssetBundleBase*> Dependencies;

protected:
    virtual std::string BundleServerUrl() const = 0;
    virtual std::string GameVersion() const = 0;
};

/// The description of a bundle of scenes.
class CSceneAssetBundleBase : public CAssetBundleBase {
public:
    /// The first scene; throws when there is none.
    const std::string& RootSceneName() const { return ContainingScenes.at(0); }
    bool ContainsScene(std::string_view name) const;

    std::vector<std::string> ContainingScenes;
    /// The ordinary bundle that goes with this one.
    const CAssetBundleBase* LinkedBundle = nullptr;
};

} // namespace tramvik
