#include "config/contracts/ConfigStaticCasualContract.h"

namespace tramvik {

CConfigStaticCasualContract::CConfigStaticCasualContract() {
    AddGenerationChances();
    AddMaxContractsCounts({2, 3, 4, 4, 5, 5, 5, 5, 5});
    AddUnlockRequirements();
    AddDifficultyTier({0, 15}, {{EGeneratedContractType::Easy, 1.0f}});
    AddDifficultyTier({15, 50}, {{EGeneratedContractType::Easy, 0.5f}});
    AddDifficultyTier({50, OpenEnd}, {{EGeneratedContractType::Easy, 0.5f}});
    AddGenerationRows();
}

void CConfigStaticCasualContract::AddGenerationChances() {
    // clang-format off
    const std::pair<ERegion, std::vector<float>> rows[] = {
        // player's region, the shares of Region1, Region2 and so on
        {ERegion::Region1, {1.00f}},
        {ERegion::Region2, {0.50f, 0.50f}},
        {ERegion::Region3, {0.33f, 0.33f, 0.34f}},
        {ERegion::Region4, {0.20f, 0.25f, 0.25f, 0.30f}},
        {ERegion::Region5, {0.10f, 0.15f, 0.20f, 0.25f, 0.30f}},
        {ERegion::Region6, {0.05f, 0.05f, 0.15f, 0.20f, 0.20f, 0.30f}},
        {ERegion::Region7, {0.05f, 0.05f, 0.05f, 0.10f, 0.15f, 0.20f, 0.30f}},
        {ERegion::Region8, {0.05f, 0.05f, 0.05f, 0.10f, 0.10f, 0.10f, 0.20f, 0.30f}},
        {ERegion::Region9, {0.05f, 0.05f, 0.05f, 0.05f, 0.10f, 0.10f, 0.20f, 0.20f, 0.30f}},
    };
    // clang-format on
    for (const auto& [playerRegion, shares] : rows) {
        int region = static_cast<int>(ERegion::Region1);
        for (const float share : shares) {
            chancesToGenerateInRegion[playerRegion].push_back({static_cast<ERegion>(region++), share});
        }
    }
}

void CConfigStaticCasualContract::AddUnlockRequirements() {
    using enum EStoryContract;
    ContractPositionUnlockRequirements[ERegion::Region1].RequiredContracts = {
        Region1_CompletionTransloading, Region1_CompletionBusinessPark, Region1_GenericFactory};
    ContractPositionUnlockRequirements[ERegion::Region2].RequiredContracts = {
        Region2_CargoAirport, Region2_ShoppingCenter, Region2_GenericFactory, Region2_TranshipmentHub};
    ContractPositionUnlockRequirements[ERegion::Region3].RequiredContracts = {
        Region3_Airport, Region3_GenericFactory, Region3_RailwayHub, Region3_ProductTestingFacility};
    ContractPositionUnlockRequirements[ERegion::Region4].RequiredContracts = {
        Region4_GenericFactory, Region4_Shipyard, Region4_AuctionHouse, Region4_ResearchCenter};
    ContractPositionUnlockRequirements[ERegion::Region5].RequiredContracts = {
        Region5_LogisticCenter, Region5_OfficePark, Region5_Factory01, Region5_Factory02};
    ContractPositionUnlockRequirements[ERegion::Region6].RequiredContracts = {
        Region6_WholesaleStore, Region6_HobbyMarket, Region6_GenericFactory01, Region6_GenericFactory02};
    ContractPositionUnlockRequirements[ERegion::Region7].RequiredContracts = {
        Region7_University, Region7_GenericFactory, Region7_Festival, Region7_MovieStudio};
    ContractPositionUnlockRequirements[ERegion::Region8].RequiredContracts = {
        Region8_ShanghaiMuseum, Region8_PandaBreeding, Region8_ArmyBase, Region8_GenericFarm};
    ContractPositionUnlockRequirements[ERegion::Region9].RequiredContracts = {
        Region9_HotSpring, Region9_NuclearPowerPlant, Region9_Akihabara, Region9_RoboticsResearchFacility};
}

void CConfigStaticCasualContract::AddGenerationRows() {
    using enum EObtainingDifficultyMaterial;
    using Position = EContractPosition;
    struct SRow {
        EContractPosition position;
        SMinMax levels;
        EObtainingDifficultyMaterial materials;
        int iterations;
        SMinMax amount;
        float imbalance;
    };
    // clang-format off
    static constexpr SRow rows[] = {
        // position, levels, material classes, iterations, amount, imbalance
        {Position::Region1_CasualTransloading,                   {0, 25},       Raw,        20, {5, 40},   0.3f},
        {Position::Region1_CasualTransloading,                   {25, OpenEnd}, All,        60, {40, 100}, 0.3f},
        {Position::Region1_CasualBusinessPark,                   {0, 25},       Raw,        20, {8, 40},   0.3f},
        {Position::Region1_CasualBusinessPark,                   {25, OpenEnd}, All,        60, {40, 100}, 0.3f},
        {Position::Region1_CasualGenericFactoryPosition,         {0, 25},       Raw,        20, {8, 40},   0.3f},
        {Position::Region1_CasualGenericFactoryPosition,         {25, OpenEnd}, All,        60, {40, 100}, 0.3f},
        {Position::Region2_CasualCargoAirport,                   {0, 8},        Raw | Easy, 8,  {30, 50},  0.2f},
        {Position::Region2_CasualCargoAirport,                   {8, OpenEnd},  All,        25, {50, 100}, 0.2f},
        {Position::Region2_CasualShoppingCenter,                 {0, OpenEnd},  All,        30, {30, 100}, 0.2f},
        {Position::Region2_CasualGenFactory,                     {0, OpenEnd},  All,        30, {40, 100}, 0.2f},
        {Position::Region2_CasualTranshipmentHub,                {0, OpenEnd},  All,        30, {40, 100}, 0.2f},
        {Position::Region3_CasualAirportPosition,                {0, 8},        Raw | Easy, 8,  {30, 50},  0.2f},
        {Position::Region3_CasualAirportPosition,                {8, OpenEnd},  All,        25, {50, 120}, 0.2f},
        {Position::Region3_CasualGenericFactoryPosition,         {0, OpenEnd},  All,        25, {30, 120}, 0.2f},
        {Position::Region3_CasualRailwayHubPosition,             {0, OpenEnd},  All,        25, {40, 120}, 0.2f},
        {Position::Region3_CasualProductTestingFacilityPosition, {0, OpenEnd},  All,        20, {40, 120}, 0.2f},
        {Position::Region4_CasualGenericFactoryPosition,         {0, 8},        Raw | Easy, 8,  {30, 50},  0.2f},
        {Position::Region4_CasualGenericFactoryPosition,         {8, OpenEnd},  All,        20, {50, 120}, 0.2f},
        {Position::Region4_CasualShipyardPosition,               {0, OpenEnd},  All,        20, {30, 120}, 0.2f},
        {Position::Region4_CasualAuctionPosition,                {0, OpenEnd},  All,        20, {40, 120}, 0.2f},
        {Position::Region4_CasualResearchCenterPosition,         {0, OpenEnd},  All,        20, {40, 120}, 0.2f},
        {Position::Region5_LogisticCenterPosition,               {0, 8},        Raw | Easy, 8,  {30, 50},  0.2f},
        {Position::Region5_LogisticCenterPosition,               {8, OpenEnd},  All,        20, {50, 120}, 0.2f},
        {Position::Region5_OfficeParkPosition,                   {0, OpenEnd},  All,        20, {30, 120}, 0.2f},
        {Position::Region5_Factory01Position,                    {0, OpenEnd},  All,        20, {40, 120}, 0.2f},
        {Position::Region5_Factory02Position,                    {0, OpenEnd},  All,        20, {40, 120}, 0.2f},
        {Position::Region6_CasualWholesaleStorePosition,         {0, 8},        Raw | Easy, 8,  {30, 50},  0.2f},
        {Position::Region6_CasualWholesaleStorePosition,         {8, OpenEnd},  All,        20, {60, 130}, 0.2f},
        {Position::Region6_CasualHobbyMarketPosition,            {0, OpenEnd},  All,        20, {30, 120}, 0.2f},
        {Position::Region6_CasualGenericFactory01Position,       {0, OpenEnd},  All,        20, {60, 130}, 0.2f},
        {Position::Region6_CasualGenericFactory02Position,       {0, OpenEnd},  All,        20, {60, 130}, 0.2f},
        {Position::Region7_CasualGenericFactoryPosition,         {0, 8},        Raw | Easy, 8,  {30, 50},  0.2f},
        {Position::Region7_CasualGenericFactoryPosition,         {8, OpenEnd},  All,        20, {60, 130}, 0.2f},
        {Position::Region7_CasualMovieStudioPosition,            {0, OpenEnd},  All,        20, {30, 120}, 0.2f},
        {Position::Region7_CasualFestivalPosition,               {0, OpenEnd},  All,        20, {60, 130}, 0.2f},
        {Position::Region7_CasualUniversityPosition,             {0, OpenEnd},  All,        20, {60, 130}, 0.2f},
        {Position::Region8_CasualShanghaiMuseumPosition,         {0, 8},        Raw | Easy, 8,  {30, 50},  0.2f},
        {Position::Region8_CasualShanghaiMuseumPosition,         {8, OpenEnd},  All,        20, {60, 130}, 0.2f},
        {Position::Region8_CasualPandaBasePosition,              {0, OpenEnd},  All,        20, {30, 120}, 0.2f},
        {Position::Region8_CasualGenericFarmPosition,            {0, OpenEnd},  All,        20, {60, 130}, 0.2f},
        {Position::Region8_CasualArmyBasePosition,               {0, OpenEnd},  All,        20, {60, 130}, 0.2f},
        {Position::Region9_CasualHotSpringPosition,              {0, 8},        Raw | Easy, 8,  {30, 50},  0.2f},
        {Position::Region9_CasualHotSpringPosition,              {8, OpenEnd},  All,        20, {60, 130}, 0.2f},
        {Position::Region9_CasualNuclearPowerPlantPosition,      {0, OpenEnd},  All,        20, {60, 120}, 0.2f},
        {Position::Region9_CasualAkihabaraPosition,              {0, OpenEnd},  All,        20, {60, 130}, 0.2f},
        {Position::Region9_CasualRoboticsResearchFacility,       {0, OpenEnd},  All,        20, {60, 130}, 0.2f},
    };
    // clang-format on
    for (const SRow& row : rows) {
        Add({
            .ContractPosition = row.position,
            .Type = EGeneratedContractType::Easy,
            .LevelRange = row.levels,
            .DifficultyIterations = row.iterations,
            .RequiredMaterialRange = row.amount,
            .RandomMaterialDisbalanc = row.imbalance,
            .Rarity = ESmartRarityType::Classic,
            .Materials = row.materials,
        });
    }
}

} // namespace tramvik
