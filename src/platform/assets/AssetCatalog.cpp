/*
 * Builds one catalog of code-made assets from the providers that currently exist. Each provider
 * registers its own address when constructed and leaves when destroyed, and either change drops
 * the cached catalog. Current then runs the provider functions again on its next call. Entries
 * hold maker functions, so building the catalog makes none of the assets added by `make`.
 */
#include "platform/assets/AssetCatalog.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"

#include <optional>

namespace tramvik {
namespace {

struct ProviderRegistry {
    std::vector<const AssetProvider*> providers;
    std::optional<AssetCatalog> catalog;
};

ProviderRegistry& AssetProviders() {
    // A local static exists before the first provider has finished its constructor, whatever order
    // the program's globals are built in, and so it also outlives global providers.
    static ProviderRegistry registry;
    return registry;
}

} // namespace

const AssetCatalog& AssetCatalog::Current() {
    ProviderRegistry& registry = AssetProviders();
    if (!registry.catalog) {
        // Filled aside and stored last, so a provider that throws leaves nothing half built and
        // the next call starts again.
        AssetCatalog catalog;
        for (const AssetProvider* provider : registry.providers) {
            provider->provide(catalog);
        }
        registry.catalog = std::move(catalog);
    }
    return *registry.catalog;
}

void AssetCatalog::Add(std::string_view bundle, std::string name, std::function<Asset()> make) {
    AddWithSubAssets(bundle, std::move(name), [make = std::move(make)] { return AssetList{make()}; });
}

void AssetCatalog::Add(std::string_view bundle, AnyTemplate builder) {
    AddWithSubAssets(bundle, builder.Name(), [builder] { return AssetList{builder}; });
}

void AssetCatalog::AddWithSubAssets(std::string_view bundle, std::string name, Maker make) {
    // `name` is copied rather than moved, since the message needs it. On a duplicate the first
    // entry stays.
    if (!bundles[std::string(bundle)].try_emplace(name, std::move(make)).second) {
        throw Exception(Format("The bundle {0} has two assets named {1}", bundle, name));
    }
}

std::vector<std::string> AssetCatalog::NamesIn(std::string_view bundle) const {
    std::vector<std::string> names;
    if (const auto found = bundles.find(bundle); found != bundles.end()) {
        for (const auto& entry : found->second) {
            names.push_back(entry.first);
        }
    }
    return names;
}

const AssetCatalog::Maker* AssetCatalog::Find(std::string_view bundle, std::string_view name) const {
    const auto makers = bundles.find(bundle);
    if (makers == bundles.end()) {
        return nullptr;
    }
    const auto maker = makers->second.find(name);
    return maker == makers->second.end() ? nullptr : &maker->second;
}

AssetProvider::AssetProvider(void (*provide)(AssetCatalog&)) : provide(provide) {
    AssetProviders().providers.push_back(this);
    AssetProviders().catalog.reset();
}

AssetProvider::~AssetProvider() {
    std::erase(AssetProviders().providers, this);
    AssetProviders().catalog.reset();
}

} // namespace tramvik
