#pragma once

#include "platform/base/Enum.h"

#include <string>
#include <vector>

namespace tramvik {

/// How long the bundle manager keeps a loaded object. The temporary cache is cleared at each change of game mode.
TRAMVIK_ENUM(EBundleCacheType, int, None = 0, TemporaryCache = 1, Persistent = 2)

/// An asset's name inside its bundle.
struct SBundleObject {
    bool IsAssigned() const { return !FileName.empty(); }
    bool operator==(const SBundleObject&) const = default;

    std::string FileName;
};

/// Names an asset: `SBundleLink(EBundleId::CityCore, "Depot")`.
struct SBundleLink {
    SBundleLink() = default;
    /// `bundle` is a number or a member of the game's enumeration of bundles.
    template <class Id>
    SBundleLink(Id bundle, std::string assetName) : BundleId(static_cast<int>(bundle)), Object{std::move(assetName)} {}

    bool IsAssigned() const { return Object.IsAssigned(); }
    bool operator==(const SBundleLink&) const = default;

    int BundleId = 0;
    SBundleObject Object;
};

/// Something that can list the assets that it needs.
class IIHaveBundleLinks {
public:
    virtual std::vector<SBundleLink> GetBundleLinks() const = 0;

protected:
    virtual ~IIHaveBundleLinks() = default;
};

} // namespace tramvik
