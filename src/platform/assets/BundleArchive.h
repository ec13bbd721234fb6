#pragma once

#include "platform/base/Exception.h"

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <string_view>

namespace tramvik {

/// A bundle's bytes are damaged, cut off or not what was asked for.
class BundleError : public Exception {
public:
    using Exception::Exception;
};

/// What a bundle holds.
struct BundleContents {
    /// With every asset that the catalog has under that name.
    static BundleContents FromCatalog(std::string name);

    std::string name;
    /// The catalog's assets that it provides.
    std::set<std::string, std::less<>> provided;
    /// Bytes by relative path.
    std::map<std::string, std::string, std::less<>> files;
};

/// A bundle as a zip file, with the two values that its description needs.
struct PackedBundle {
    std::string bytes;
    std::uint32_t crc = 0;
    /// Names this version: 32 hexadecimal digits.
    std::string hash;
};

/// The same contents always give the same bytes. Throws `BundleError`. Safe on any thread, as is unpacking.
PackedBundle PackBundle(const BundleContents& contents);
/// Reads the archive into memory; nothing is extracted to disk. A `crc` of 0 is not compared. Throws `BundleError`.
BundleContents UnpackBundle(std::string_view bytes, std::uint32_t crc = 0);

} // namespace tramvik
