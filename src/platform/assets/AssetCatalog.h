#pragma once

#include "platform/assets/Asset.h"

#include <functional>
#include <map>
#include <string_view>

namespace tramvik {

/// The assets that are made by code, by bundle and name. An entry can be loaded once a bundle that lists it is.
class AssetCatalog {
public:
    using Maker = std::function<AssetList()>;

    /// Everything that the living `AssetProvider`s add.
    static const AssetCatalog& Current();

    /// `make` runs when the asset is first loaded. A name that the bundle has already throws.
    void Add(std::string_view bundle, std::string name, std::function<Asset()> make);
    /// Under the template's own name.
    void Add(std::string_view bundle, AnyTemplate builder);
    void AddWithSubAssets(std::string_view bundle, std::string name, Maker make);

    /// Sorted.
    std::vector<std::string> NamesIn(std::string_view bundle) const;
    const Maker* Find(std::string_view bundle, std::string_view name) const;

private:
    std::map<std::string, std::map<std::string, Maker, std::less<>>, std::less<>> bundles;
};

/// Adds a feature's assets to the catalog while it exists. The function runs on first use, not at start-up:
/// `const AssetProvider depotAssets([](AssetCatalog& catalog) { catalog.Add("CityCore", DepotTemplate()); });`
class AssetProvider {
public:
    explicit AssetProvider(void (*provide)(AssetCatalog&));
    AssetProvider(const AssetProvider&) = delete;
    AssetProvider& operator=(const AssetProvider&) = delete;
    ~AssetProvider();

private:
    friend class AssetCatalog;

    void (*provide)(AssetCatalog&);
};

} // namespace tramvik
