/*
 * Lists the sites of the world map: first the player cities, then the sites of raw materials by
 * region, then one factory for each region. A material appears in one row only, which lets
 * GetBuildingByMaterial treat it as a key. A second site for the same material would leave that
 * lookup unable to tell the two apart.
 */
#include "config/regions/ConfigStaticWorldBuildings.h"

namespace tramvik {

// Raw material rows stop after the travel time, so their rarity keeps the default None and sets no
// condition, while factories take Top3. Cities yield nothing and have a travel time of 0. Raw
// sites take 20 seconds in Region1, 60 in Region2 and 240 from Region3 on; factories take 240
// everywhere. Transports are joined with | where a site accepts several. Within each region the
// sites together accept Sea, Rail, Road and Air, so a change to one row can leave a transport
// without a destination there.
CConfigStaticWorldBuildings::CConfigStaticWorldBuildings() {
    using enum ETransportType;
    using Site = EWorldBuildingId;
    using Good = EMaterialId;

    // clang-format off
    worldBuildings = {
        // site, region, accepted transport, material, travel time, rarities
        {Site::PlayerCity_Continent1, ERegion::Region1, All,               Good::None,           0, ERarity::Common},
        {Site::PlayerCity_Continent2, ERegion::Region4, All,               Good::None,           0, ERarity::Common},
        {Site::PlayerCity_Continent3, ERegion::Region7, All,               Good::None,           0, ERarity::Common},
        {Site::CoalMine,              ERegion::Region1, Sea | Rail | Road, Good::Coal,          20},
        {Site::IronOreMine,           ERegion::Region1, Rail | Road,       Good::IronOre,       20},
        {Site::CrudeOilField,         ERegion::Region2, Sea | Air,         Good::CrudeOil,      60},
        {Site::SulfurMine,            ERegion::Region2, Rail | Road,       Good::SulfurOre,     60},
        {Site::LimestoneQuarry,       ERegion::Region3, Air | Road,        Good::Limestone,    240},
        {Site::SawMill,               ERegion::Region3, Rail | Road,       Good::Wood,         240},
        {Site::BauxiteQuarry,         ERegion::Region4, Air | Road,        Good::Bauxite,      240},
        {Site::SeafoodFarm,           ERegion::Region4, Sea | Rail,        Good::Seafood,      240},
        {Site::QuartzQuarry,          ERegion::Region5, Air | Rail,        Good::Quartz,       240},
        {Site::SeedsFarm,             ERegion::Region5, Sea | Road,        Good::Seeds,        240},
        {Site::WheatFarm,             ERegion::Region6, Sea | Rail,        Good::Wheat,        240},
        {Site::LivestockFarm,         ERegion::Region6, Air | Road,        Good::Livestock,    240},
        {Site::ClayMine,              ERegion::Region7, Air | Road,        Good::Clay,         240},
        {Site::CottonFarm,            ERegion::Region7, Sea | Rail,        Good::Cotton,       240},
        {Site::LithiumBrineMine,      ERegion::Region8, Sea | Road,        Good::LithiumBrine, 240},
        {Site::TungstenOreMine,       ERegion::Region9, Air | Rail,        Good::TungstenOre,  240},
        {Site::SteelFactory,          ERegion::Region1, Sea | Air,         Good::Steel,        240, ERarity::Top3},
        {Site::ChemicalFactory,       ERegion::Region2, Air | Rail,        Good::Chemicals,    240, ERarity::Top3},
        {Site::LumberMill,            ERegion::Region3, Sea | Rail,        Good::Lumber,       240, ERarity::Top3},
        {Site::AluminumFactory,       ERegion::Region4, Sea | Air,         Good::Aluminum,     240, ERarity::Top3},
        {Site::GlassFactory,          ERegion::Region5, Sea | Road,        Good::Glass,        240, ERarity::Top3},
        {Site::FlourMill,             ERegion::Region6, Rail | Road,       Good::Flour,        240, ERarity::Top3},
        {Site::TextileFactory,        ERegion::Region7, Air | Rail,        Good::Textile,      240, ERarity::Top3},
        {Site::PureLithiumFactory,    ERegion::Region8, Air | Rail,        Good::PureLithium,  240, ERarity::Top3},
        {Site::TungstenFactory,       ERegion::Region9, Sea | Road,        Good::Tungsten,     240, ERarity::Top3},
    };
    // clang-format on
}

} // namespace tramvik
