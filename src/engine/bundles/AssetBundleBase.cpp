/*
 * Works out where a bundle lies on the device and on the server, and records the size and
 * checksums of a packed one. Both places include the platform name and the filename; the server's
 * also has the game version.
 */
#include "engine/bundles/AssetBundleBase.h"

#include "engine/app/Platform.h"
#include "platform/assets/BundleArchive.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "platform/base/Numeric.h"
#include "platform/base/ProcessState.h"
#include "platform/os/Paths.h"

namespace tramvik {
namespace {

// Shared by all bundles. While it is empty, Paths::Assets() is used.
std::string streamingAssetsFolder;

const ResetHook resetStreamingAssetsFolder([] { streamingAssetsFolder.clear(); });

} // namespace

std::string CAssetBundlePaths::StreamingAssetsBundlePath() {
    const std::string folder = streamingAssetsFolder.empty() ? Paths::Assets() : streamingAssetsFolder;
    return Format("{0}/AssetBundles/{1}", folder, PlatformName);
}

// Paths are built anew on each call, so this affects only those asked for later.
void CAssetBundlePaths::SetStreamingAssetsFolder(std::string folder) {
    streamingAssetsFolder = std::move(folder);
}

void CAssetBundleBase::Describe(const PackedBundle& packed) {
    Crc = packed.crc;
    Hash128 = packed.hash;
    // Rounds up to whole thousands of bytes: 1000 bytes give 1, and 1001 give 2.
    SizeInKb = (std::ssize(packed.bytes) + 999) / 1000;
}

EBundleType CAssetBundleBase::DeliveryType() const {
    // Where the platform is not Android, the iOS type applies.
    return CPlatform::IsAndroidPlatform ? AndroidDeliveryType : IosDeliveryType;
}

float CAssetBundleBase::CachedSizeInMb() const {
    // Rounded to one decimal: 1260 gives 1.3.
    return RoundHalfEven(static_cast<float>(SizeInKb) / 1000, 1);
}

std::string CAssetBundleBase::StreamingAssetsPath() const {
    return Paths::Join(CAssetBundlePaths::StreamingAssetsBundlePath(), Filename);
}

std::string CAssetBundleBase::DownloadPath() const {
    return Format("{0}/{1}/{2}/{3}", BundleServerUrl(), GameVersion(), CAssetBundlePaths::PlatformName, Filename);
}

bool CSceneAssetBundleBase::ContainsScene(std::string_view name) const {
    return Contains(ContainingScenes, name);
}

} // namespace tramvik
