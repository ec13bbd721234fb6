#pragma once

#include <cstdint>
#include <string>

namespace tramvik {

/// One version of a bundle file.
struct BundleVersion {
    std::string fileName;
    std::string hash;
    /// 0 is not compared.
    std::uint32_t crc = 0;
};

/// Downloaded bundles on disk, as "bundles/NAME/HASH" in the cache folder. A name or hash that is not a plain file
/// name throws `BundleError`.
class BundleCache {
public:
    static bool Contains(const BundleVersion& version);
    static void ClearOtherVersions(const BundleVersion& version);
    static std::string PathOf(const BundleVersion& version);
};

} // namespace tramvik
