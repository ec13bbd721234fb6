/*
 * Supplies the recipe table that the factories' constructor stores. Recipes form chains, since
 * many inputs are themselves products, often of another factory: Steel from the SmeltFactory
 * becomes Fasteners in the ForgeFactory, and both go into the ExcavatorBucket. A change to one
 * product's amount or time is therefore felt by the recipes that consume it. Some chains reach
 * into factories that open much later: the CircularSaw of the ConstructionFactory (40) needs an
 * ElectricMotor from the HighTechFactory (250).
 */
#include "config/factories/ConfigStaticFactories.h"

namespace tramvik {

// Runs while the constructor is still initializing its members, so it is static and relies on no
// object state. The mail recipes are written once and copied into both mail factories, which keeps
// the clone equal to its original; editing them changes both. Mail shrinks on its way: a
// MailPackage takes 4 Mail per unit (160 for 40) and a MailSack takes 6 (240 for 40).
std::vector<CConfigStaticFactoryItem> CConfigStaticFactories::MakeRows() {
    using enum EMaterialId;
    using Factory = EFactoryBuildingId;

    // clang-format off
    const std::vector<CConfigStaticFactoryMaterial> mailRecipes{
        {MailPackage,  600, 40, {{Mail, 160}}},
        {MailSack,    1200, 40, {{Mail, 240}}},
    };
    // Values are positional and must follow the member order of the structs. Outside the mail
    // recipes, the amount made equals the sum of the inputs: a Sofa takes 130 + 100 + 80 and
    // yields 310. An input may need several runs of its own recipe, as the 100 Lumber of a Table
    // take two runs of 50. Row order matters where two factories share a product, because
    // GetFactoryThatCanMake returns the earlier one, so MailFactory has to stay ahead of
    // MailFactory2.
    return {
        // factory, unlock level, recipes (product, seconds, amount made, inputs)
        {Factory::SmeltFactory, 5, {
            {Steel,        180,  40, {{IronOre, 20}, {Coal, 20}}},
            {Sulfur,       300,  50, {{SulfurOre, 50}}},
            {Aluminum,     900,  80, {{Bauxite, 50}, {Coal, 30}}},
            {Glass,        600, 100, {{Quartz, 50}, {Limestone, 50}}},
            {Bottle,      2100, 180, {{Glass, 100}, {Aluminum, 80}}},
            {PureLithium,  600, 120, {{LithiumBrine, 120}}},
            {Tungsten,    1200, 160, {{TungstenOre, 80}, {Coal, 80}}},
        }},
        {Factory::ForgeFactory, 7, {
            {Fasteners,        240,  40, {{Steel, 40}}},
            {Bearings,         360,  60, {{Steel, 40}, {IronOre, 20}}},
            {ExcavatorBucket,  900,  80, {{Steel, 40}, {Fasteners, 40}}},
            {ConcreteMixer,   3600, 100, {{Bearings, 60}, {Steel, 40}}},
            {Can,              600, 110, {{Aluminum, 80}, {Bauxite, 30}}},
        }},
        {Factory::ChemicalFactory, 20, {
            {Chemicals,   600,  70, {{CrudeOil, 40}, {SulfurOre, 30}}},
            {Tnt,         900, 120, {{Chemicals, 70}, {Sulfur, 50}}},
            {Plastics,   1800,  80, {{CrudeOil, 50}, {Coal, 30}}},
            {Paint,      3600, 130, {{IronOre, 60}, {Chemicals, 70}}},
            {Glue,       2700, 180, {{Chemicals, 70}, {Can, 110}}},
            {Fertilizer,  600, 100, {{Sulfur, 50}, {Seafood, 50}}},
            {Biofuel,    3600, 230, {{FruitsAndVegetables, 130}, {Wheat, 100}}},
            {Battery,    1200, 170, {{PureLithium, 120}, {Sulfur, 50}}},
        }},
        {Factory::ConstructionFactory, 40, {
            {FilterCartridge, 1200, 120, {{Plastics, 80}, {Fasteners, 40}}},
            {Tools,           1500, 120, {{Steel, 40}, {Plastics, 80}}},
            {Insulation,      3600, 170, {{Chemicals, 70}, {Paper, 100}}},
            {Window,          2700, 180, {{Glass, 100}, {Aluminum, 80}}},
            {Cement,          1200, 200, {{Clay, 100}, {Limestone, 100}}},
            {SoundProofPanel, 2100, 280, {{Cotton, 100}, {Glue, 180}}},
            {CircularSaw,     1200, 460, {{Tungsten, 160}, {Plastics, 80}, {ElectricMotor, 220}}},
        }},
        {Factory::WoodFactory, 60, {
            {Lumber,    1200,  50, {{Wood, 50}}},
            {Wardrobe,  3300, 220, {{Lumber, 100}, {Tools, 120}}},
            {Paper,     1500, 100, {{Wood, 50}, {Limestone, 50}}},
            {Wallpaper, 3000, 230, {{Paper, 100}, {Paint, 130}}},
            {Table,     3600, 140, {{Fasteners, 40}, {Lumber, 100}}},
            {Sofa,      3000, 310, {{Textile, 130}, {Lumber, 100}, {Fasteners, 80}}},
        }},
        {Factory::MailFactory, UnlockMailFactory, mailRecipes},
        {Factory::MailFactory2, UnlockMailFactory2, mailRecipes},
        {Factory::FoodFactory, 130, {
            {Salmon,               600,  80, {{Seafood, 80}}},
            {CannedSalmon,        1200, 190, {{Salmon, 80}, {Can, 110}}},
            {FruitsAndVegetables, 1200, 130, {{Seeds, 50}, {Fertilizer, 80}}},
            {SalmonSalad,         2400, 210, {{Salmon, 80}, {FruitsAndVegetables, 130}}},
            {Flour,                900, 100, {{Wheat, 50}, {Seeds, 50}}},
            {Milk,                2400, 150, {{Paper, 100}, {Livestock, 50}}},
        }},
        {Factory::HighTechFactory, 250, {
            {ElectricParts,         600, 100, {{Quartz, 50}, {Bauxite, 50}}},
            {LedBulb,              2400, 200, {{Glass, 100}, {ElectricParts, 100}}},
            {ElectricMotor,        1800, 220, {{Aluminum, 160}, {Bearings, 60}}},
            {RoboticVacuumCleaner, 1200, 220, {{ElectricParts, 100}, {FilterCartridge, 120}}},
            {Smartphone,           2400, 350, {{Aluminum, 80}, {Battery, 170}, {ElectricParts, 100}}},
            {RoboticArm,           3600, 380, {{Tungsten, 160}, {ElectricParts, 100}, {Bearings, 120}}},
        }},
        {Factory::TextileFactory, 320, {
            {Wool,               1800, 120, {{Livestock, 50}, {Chemicals, 70}}},
            {Carpet,             2700, 300, {{Wool, 120}, {Glue, 180}}},
            {Textile,             600, 130, {{Plastics, 80}, {Cotton, 50}}},
            {ProtectiveCoverall, 1200, 260, {{Textile, 130}, {Paint, 130}}},
            {ProtectiveGloves,   2100, 250, {{Textile, 130}, {Livestock, 120}}},
        }},
    };
    // clang-format on
}

} // namespace tramvik
