#pragma once

#include "art/kit/Icons.h"
#include "core/assets/configs/ImageData.h"
#include "engine/config/ConfigsManager.h"
#include "platform/assets/Asset.h"
#include "platform/base/Format.h"

#include <functional>

namespace tramvik {

class AssetCatalog;
struct CConfigIcons;

/// Writes the configuration rows together with the assets that they link to, so that no link can dangle. The rows are
/// written twice: for `CResources`, and once into the asset catalog. No asset is made before it is loaded.
class CConfigAuthor {
public:
    using Painter = std::function<SpritePtr()>;

    /// Without a catalog, the assets are only named.
    CConfigAuthor(CConfigsManager& rows, AssetCatalog* assets) : configs(rows), catalog(assets) {}

    void WriteAll(CConfigIcons& icons);

    /// Every member but `None`.
    template <class E> static std::vector<E> IdsOf() {
        std::vector<E> ids = EnumValues<E>();
        std::erase(ids, E::None);
        return ids;
    }

    template <class TConfig> TConfig& Add(decltype(TConfig::Id) id) { return configs.Add<TConfig>(id); }

    // A name that was given before links to the same asset.
    SBundleLink Link(std::string name, std::function<Asset()> make);
    SBundleLink Model(std::string name, AnyTemplate::Builder build);
    /// Its native size is that of `size`, whatever it was painted at.
    SBundleLink Image(const std::string& name, EImageSize size, Painter paint);
    std::vector<CImageData> Images(const std::string& name, const Painter& paint);
    SBundleLink Icon(std::string_view emoji, EImageSize size = EImageSize::S_or_M, std::string_view badge = {});
    SBundleLink Backdrop(Color color, Int2 size = {384, 256}, std::string_view emoji = {});

private:
    void WriteSounds();
    void WriteSceneCameras();
    void WriteRegions();
    void WriteCityBuildings();
    void WriteWorldBuildings();
    void WriteFactories();
    void WriteBuildingStates();
    void WriteMaterials();
    void WriteCurrencies(CConfigIcons& icons);
    void WriteCrates();
    void WriteVehicles();
    void WriteRarities();
    void WriteTraffic();
    void WriteTrafficParticles();
    void WritePeople();
    void WriteLiveEvents();
    void WriteRewardTracks();
    void WriteSpecialOffers();
    void WriteTasks();
    void WriteMenuIcons(CConfigIcons& icons);
    void WriteDescriptions();

    CConfigsManager& configs;
    AssetCatalog* catalog;
};

} // namespace tramvik
