/*
 * Holds the table of materials that the cargo terminal yields and works out the price of skipping
 * a material's cooldown. The constructor builds each row with its own list of vehicle slots, taken
 * from one of three helpers: the usual eight slots for two transport types, a special row for
 * coal, and a single slot for the tungsten materials. After that the table is only read, through
 * lookups by material id, and slots are addressed by their position in the row.
 */
#include "config/logistics/ConfigStaticCargoTerminal.h"

#include "config/TableLookup.h"
#include "config/game/ConfigStaticGame.h"

namespace tramvik {

namespace {

using CargoSlots = std::vector<CConfigStaticCargoTerminalMaterialSlot>;

// A divisor, not a limit: the speed-up price rises by one for each full group of this many
// vehicles.
constexpr int VehiclesPerSpeedupSurcharge = 3;

/// The eight slots of a material that two transport types serve.
CargoSlots FullSlotRow(ETransportType first, ETransportType second, ETransportType rare) {
    // Slots with this mask accept either of the two types, while the others name a single one.
    const ETransportType both = first | second;
    // clang-format off
    return {
        // transport types, rarity, unlock price
        {both,   ERarity::Epic},
        {first,  ERarity::Legendary},
        {second, ERarity::Legendary, {ECurrency::SoftCurrency, 1000}},
        {second, ERarity::Uncommon,  {ECurrency::HardCurrency,   10}},
        {both,   ERarity::Common,    {ECurrency::HardCurrency,   20}},
        {first,  ERarity::All,       {ECurrency::HardCurrency,   50}},
        {both,   ERarity::Legendary, {ECurrency::HardCurrency,   20}},
        {rare,   ERarity::Rare,      {ECurrency::HardCurrency,   20}},
    };
    // clang-format on
}

// Coal is served by three transport types, which FullSlotRow cannot express, so its eight slots
// are written out. Rarities and prices follow the same order as there; only the transport masks
// differ. The order matters: the tutorial puts its vehicle into slot 1 of coal, the second row
// here, which has no price and is therefore open from the start.
CargoSlots CoalSlots() {
    using enum ETransportType;
    // clang-format off
    return {
        // transport types, rarity, unlock price
        {Sea | Rail | Road, ERarity::Epic},
        {Sea | Rail,        ERarity::Legendary},
        {Sea | Road,        ERarity::Legendary, {ECurrency::SoftCurrency, 1000}},
        {Sea | Rail | Road, ERarity::Uncommon,  {ECurrency::HardCurrency,   10}},
        {Sea | Rail | Road, ERarity::Common,    {ECurrency::HardCurrency,   20}},
        {Rail | Road,       ERarity::All,       {ECurrency::HardCurrency,   50}},
        {Sea | Rail | Road, ERarity::Legendary, {ECurrency::HardCurrency,   20}},
        {Rail | Road,       ERarity::Rare,      {ECurrency::HardCurrency,   20}},
    };
    // clang-format on
}

// One slot instead of the full eight, and even that one has a price. Code that walks the slots
// must therefore go by MaxSlots of the material and not by CountSlots.
CargoSlots TungstenSlots() {
    return {{ETransportType::Sea | ETransportType::Road, ERarity::Common, {ECurrency::HardCurrency, 5}}};
}

} // namespace

// The last argument of FullSlotRow sets the type of the rare slot alone. It mostly repeats the
// second type, but Seafood, Glass and Textile repeat the first, so it cannot be derived from the
// other two. Rows are grouped by region, with unlock levels that never fall from one row to the
// next.
CConfigStaticCargoTerminal::CConfigStaticCargoTerminal() {
    using enum ETransportType;
    using Id = EMaterialId;

    // clang-format off
    materials = {
        // material, region, unlock level, cooldown, slots (first type, second type, type of the rare slot)
        {Id::Coal,         ERegion::Region1,  70,  30, CoalSlots()},
        {Id::IronOre,      ERegion::Region1,  70,  30, FullSlotRow(Road, Rail, Rail)},
        {Id::Steel,        ERegion::Region1,  80, 240, FullSlotRow(Sea,  Air,  Air)},
        {Id::CrudeOil,     ERegion::Region2,  90,  60, FullSlotRow(Air,  Sea,  Sea)},
        {Id::SulfurOre,    ERegion::Region2, 100,  60, FullSlotRow(Rail, Road, Road)},
        {Id::Chemicals,    ERegion::Region2, 110, 240, FullSlotRow(Rail, Air,  Air)},
        {Id::Wood,         ERegion::Region3, 120, 240, FullSlotRow(Road, Rail, Rail)},
        {Id::Limestone,    ERegion::Region3, 120, 240, FullSlotRow(Road, Air,  Air)},
        {Id::Lumber,       ERegion::Region3, 130, 240, FullSlotRow(Rail, Sea,  Sea)},
        {Id::Bauxite,      ERegion::Region4, 140, 240, FullSlotRow(Road, Air,  Air)},
        {Id::Seafood,      ERegion::Region4, 150, 240, FullSlotRow(Rail, Sea,  Rail)},
        {Id::Aluminum,     ERegion::Region4, 230, 240, FullSlotRow(Air,  Sea,  Sea)},
        {Id::Quartz,       ERegion::Region5, 240, 240, FullSlotRow(Rail, Air,  Air)},
        {Id::Seeds,        ERegion::Region5, 250, 240, FullSlotRow(Road, Sea,  Sea)},
        {Id::Glass,        ERegion::Region5, 330, 240, FullSlotRow(Road, Sea,  Road)},
        {Id::Wheat,        ERegion::Region6, 340, 240, FullSlotRow(Rail, Sea,  Sea)},
        {Id::Livestock,    ERegion::Region6, 350, 240, FullSlotRow(Road, Air,  Air)},
        {Id::Flour,        ERegion::Region6, 430, 240, FullSlotRow(Road, Rail, Rail)},
        {Id::Clay,         ERegion::Region7, 440, 240, FullSlotRow(Road, Air,  Air)},
        {Id::Cotton,       ERegion::Region7, 450, 240, FullSlotRow(Rail, Sea,  Sea)},
        {Id::Textile,      ERegion::Region7, 530, 240, FullSlotRow(Rail, Air,  Rail)},
        {Id::LithiumBrine, ERegion::Region8, 540, 240, FullSlotRow(Road, Sea,  Sea)},
        {Id::PureLithium,  ERegion::Region8, 550, 240, FullSlotRow(Air,  Rail, Rail)},
        {Id::TungstenOre,  ERegion::Region9, 640, 240, TungstenSlots()},
        {Id::Tungsten,     ERegion::Region9, 650, 240, TungstenSlots()},
    };
    // clang-format on
}

const CConfigStaticCargoTerminalMaterial& CConfigStaticCargoTerminal::GetMaterial(EMaterialId materialId) const {
    // The reference points into the table itself, so it must not outlive this config.
    return RequireRow(materials, &CConfigStaticCargoTerminalMaterial::MaterialId, materialId);
}

SCurrency CConfigStaticCargoTerminal::GetMaterialSpeedupPrice(std::int64_t seconds,
                                                              int vehiclesAssignedToMaterialCount) {
    // Integer division drops the remainder: 0 to 2 vehicles add nothing, 3 to 5 add 1, and 7 add
    // 2. The surcharge does not depend on the seconds left.
    const int surcharge = vehiclesAssignedToMaterialCount / VehiclesPerSpeedupSurcharge;
    return {ECurrency::HardCurrency, CConfigStaticGame::SpeedupPriceSegmentGlobal(seconds) + surcharge};
}

} // namespace tramvik
