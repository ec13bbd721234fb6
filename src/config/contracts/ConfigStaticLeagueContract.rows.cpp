/*
 * Fills the league contract tables: the contract count per region, the tiers by player level and
 * the generation rows by position. Positions that share the same progression are listed together,
 * and a local helper expands each group into one row per position and band. Higher bands ask for
 * larger amounts and, in most steps, harder material classes.
 */
#include "config/contracts/ConfigStaticLeagueContract.h"

namespace tramvik {

CConfigStaticLeagueContract::CConfigStaticLeagueContract() {
    // One entry for each of Region1 to Region9, in that order; inserting a number shifts the
    // counts of all later regions.
    AddMaxContractsCounts({2, 2, 3, 3, 3, 3, 3, 3, 3});
    // Easy is the sole kind in these three tiers, so a tier changes its weight but not the choice
    // of kinds. Neighbouring tiers name the same bound, here 15, and the last one has no upper
    // end.
    AddDifficultyTier({0, 15}, {{EGeneratedContractType::Easy, 1.0f}});
    AddDifficultyTier({15, 50}, {{EGeneratedContractType::Easy, 0.5f}});
    AddDifficultyTier({50, OpenEnd}, {{EGeneratedContractType::Easy, 0.5f}});

    using enum EObtainingDifficultyMaterial;
    using Position = EContractPosition;
    // One step of a progression, without the position, so that several positions can share it.
    struct SBand {
        SMinMax levels;
        EObtainingDifficultyMaterial materials;
        int iterations;
        SMinMax amount;
    };
    // Adds the full cross product: three positions with two bands give six rows. The contract type
    // is written out in full because the plain name Easy means the material class in this
    // function. The single material stays None, since league rows draw from the classes instead.
    const auto addBands = [this](std::initializer_list<Position> positions, std::initializer_list<SBand> bands) {
        for (const Position position : positions) {
            for (const SBand& band : bands) {
                Add({
                    .ContractPosition = position,
                    .Type = EGeneratedContractType::Easy,
                    .LevelRange = band.levels,
                    .DifficultyIterations = band.iterations,
                    .RequiredMaterialRange = band.amount,
                    .RandomMaterialDisbalanc = 0.3f,
                    .Rarity = ESmartRarityType::Classic,
                    .Materials = band.materials,
                });
            }
        }
    };

    // clang-format off
    addBands({
        Position::Region1_CasualTransloading,
        Position::Region1_CasualBusinessPark,
        Position::Region1_CasualGenericFactoryPosition,
    }, {
        // levels, material classes, iterations, amount
        {{0, 5},       Raw,                 4,  {20, 40}},
        {{5, OpenEnd}, Raw | Easy | Medium, 15, {40, 300}},
    });

    // The premium position gets the same bands as the ordinary Region2 positions, although the
    // position lists leave it out.
    addBands({
        Position::Region2_CasualCargoAirport,
        Position::Region2_CasualShoppingCenter,
        Position::Region2_CasualGenFactory,
        Position::Region2_LeaguePremiumPosition,
    }, {
        // levels, material classes, iterations, amount
        {{0, 3},       Raw | Easy,               2,  {40, 60}},
        {{3, 7},       Easy | Medium,            3,  {60, 100}},
        {{7, OpenEnd}, Medium | Hard | VeryHard, 13, {100, 300}},
    });

    // These bands differ from the Region2 ones only in where the last begins: level 6 instead of
    // 7. With 16 positions and three bands, this call adds 48 rows.
    addBands({
        Position::Region3_CasualGenericFactoryPosition,
        Position::Region3_CasualRailwayHubPosition,
        Position::Region3_CasualProductTestingFacilityPosition,
        Position::Region4_CasualGenericFactoryPosition,
        Position::Region4_CasualAuctionPosition,
        Position::Region4_CasualResearchCenterPosition,
        Position::Region5_LogisticCenterPosition,
        Position::Region5_Factory02Position,
        Position::Region6_CasualWholesaleStorePosition,
        Position::Region6_CasualGenericFactory02Position,
        Position::Region7_CasualGenericFactoryPosition,
        Position::Region7_CasualUniversityPosition,
        Position::Region8_CasualShanghaiMuseumPosition,
        Position::Region8_CasualArmyBasePosition,
        Position::Region9_CasualHotSpringPosition,
        Position::Region9_CasualRoboticsResearchFacility,
    }, {
        // levels, material classes, iterations, amount
        {{0, 3},       Raw | Easy,               2,  {40, 60}},
        {{3, 6},       Easy | Medium,            3,  {60, 100}},
        {{6, OpenEnd}, Medium | Hard | VeryHard, 13, {100, 300}},
    });
    // clang-format on
}

} // namespace tramvik
