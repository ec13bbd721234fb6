/*
 * Maps a bundle version to a path in the cache, one folder for each bundle file and one file for
 * each hash, and deletes the versions that are no longer wanted.
 */
#include "platform/assets/BundleCache.h"

#include "platform/assets/BundleArchive.h"
#include "platform/base/Format.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"

namespace tramvik {
namespace {

std::string CacheFolderOf(const BundleVersion& version) {
    // Both become parts of a path that is read, written or deleted, so they are checked before the
    // path is built. All three public functions come through here.
    if (!Paths::IsPlainName(version.fileName) || !Paths::IsPlainName(version.hash)) {
        throw BundleError(Format("Version '{0}' of bundle '{1}' cannot be cached", version.hash, version.fileName));
    }
    return Paths::Cache("bundles/" + version.fileName);
}

} // namespace

bool BundleCache::Contains(const BundleVersion& version) {
    return Files::Exists(PathOf(version));
}

void BundleCache::ClearOtherVersions(const BundleVersion& version) {
    const std::string folder = CacheFolderOf(version);
    for (const std::string& name : Files::List(folder)) {
        // By prefix, to spare the file that a running download is writing aside.
        if (!name.starts_with(version.hash)) {
            Files::Delete(Paths::Join(folder, name));
        }
    }
}

std::string BundleCache::PathOf(const BundleVersion& version) {
    return Paths::Join(CacheFolderOf(version), version.hash);
}

} // namespace tramvik
