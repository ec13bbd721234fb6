/*
 * Fills the tables behind VIP contracts when the config is constructed. Story contracts open the
 * positions, player-level tiers weight the kinds of contract, and generation rows give the
 * material, amount and rarity pick for each position. The kinds tie the last two together: a row's
 * kind is derived from its material, and the tiers name the same kinds. The special item lists and
 * their amount ranges serve the rewards instead, where GetReward reads them.
 */
#include "config/contracts/ConfigStaticVipContract.h"

namespace tramvik {

namespace {

// Links a row's material to the contract kind that the tiers weight. Mail has no kind of its own
// and falls to the default, so Easy in the VIP tiers stands for plain mail. A new mail material
// needs a case here, or its rows would count as Easy too.
EGeneratedContractType GetMailContractType(EMaterialId material) {
    switch (material) {
    case EMaterialId::MailPackage:
        return EGeneratedContractType::MailPackage;
    case EMaterialId::MailSack:
        return EGeneratedContractType::MailSack;
    default:
        return EGeneratedContractType::Easy;
    }
}

} // namespace

CConfigStaticVipContract::CConfigStaticVipContract() {
    // The counts belong to Region1 to Region9 in order: one in Region1, three in Region2, four in
    // Region3 and five from Region4 on.
    AddMaxContractsCounts({1, 3, 4, 5, 5, 5, 5, 5, 5});
    AddUnlockRequirements();
    AddSpecialItems();
    AddDifficultyTiers();
    AddGenerationRows();
}

// Builds both unlock tables from one list of rows, so that a story contract cannot be entered in
// one and forgotten in the other.
void CConfigStaticVipContract::AddUnlockRequirements() {
    using enum EStoryContract;
    using Position = EContractPosition;
    struct SRow {
        // The key for the per-region table only. It is kept apart from the position because the
        // two can differ: both Region8 positions are listed under Region7.
        ERegion listedUnder;
        EContractPosition position;
        // A single story contract, although the requirement it is turned into can hold several.
        EStoryContract openedBy;
    };
    // clang-format off
    static constexpr SRow rows[] = {
        // listed under, position, opened by
        {ERegion::Region1, Position::Region1_VipPosition01,                    Region1_NuclearPlantAccident},
        {ERegion::Region1, Position::Region1_GiantCentrifugePosition,          Region1_GiantCentrifuge},
        {ERegion::Region2, Position::Region2_VipParcelDepotPosition,           Region2_ParcelDepot},
        {ERegion::Region2, Position::Region2_VipPosition01,                    Region2_NPCCity},
        {ERegion::Region3, Position::Region3_VipPosition01,                    Region3_NpcCity},
        {ERegion::Region3, Position::Region3_VipChalletPosition,               Region3_Challet},
        {ERegion::Region4, Position::Region4_VipPosition01,                    Region4_NpcCity},
        {ERegion::Region4, Position::Region4_VipSpaPosition,                   Region4_Spa},
        {ERegion::Region5, Position::Region5_VipPosition01,                    Region5_NpcCity},
        {ERegion::Region5, Position::Region5_VipHotelPosition,                 Region5_Hotel},
        {ERegion::Region6, Position::Region6_VipPosition01,                    Region6_NPCCity},
        {ERegion::Region6, Position::Region6_VipPostOfficePosition,            Region6_PostOffice},
        {ERegion::Region7, Position::Region7_VipCustomerSupportCenterPosition, Region7_CustomerSupportCenter},
        {ERegion::Region7, Position::Region7_VipPosition01,                    Region7_NPCCity},
        {ERegion::Region7, Position::Region8_VipPosition01,                    Region8_NPCCity},
        {ERegion::Region7, Position::Region8_VipChineseVillagePosition,        Region8_ChineseVillage},
        {ERegion::Region9, Position::Region9_VipPosition01,                    Region9_NPCCity},
        {ERegion::Region9, Position::Region9_VipShirakawaGoVillagePosition,    Region9_ShirakawaGoVillage},
    };
    // clang-format on
    for (const SRow& row : rows) {
        // Each position stands in exactly one row, so each gets a requirement with one story
        // contract. For example, Region5_VipHotelPosition requires Region5_Hotel and nothing else.
        ContractPositionUnlockRequirements.Add(row.position, {.RequiredContracts = {row.openedBy}});
        // The first row of a region creates its list and later rows append to it, so the order of
        // the rows is the order in the list. Region7 ends up with four story contracts, its own
        // two followed by the two of Region8, and each other listed region with two. Code that
        // looks up Region8 must be ready to find no entry.
        ContractsPerRegionUnlockRequirements[row.listedUnder].push_back(row.openedBy);
    }
}

// Sets up the items that VIP rewards draw from and how many of them are paid. A further item type
// needs a list here before GetRandomItems can be asked for it, and ranges below if it should pay
// more than the fallback of one.
void CConfigStaticVipContract::AddSpecialItems() {
    using enum EMaterialId;
    // No amount ranges go with this list: GetReward pays evolution items by the fixed
    // MaxEvolutionItemRewardCount.
    SpecialItems[ESpecialItemType::Evolution] = {PlaneEngine1, TruckWheel1, TrainAxle1, ShipPropeller1};
    // Must keep at least one entry, like the other two lists, because the draw in GetRandomItems
    // indexes into it without checking for emptiness.
    SpecialItems[ESpecialItemType::VehicleRepairItem] = {MotorOil, BenchVise, Wrench};
    SpecialItems[ESpecialItemType::BuildingUpgrade] = {AirConditioning, Boiler, FireHydrant};

    // clang-format off
    static constexpr std::pair<ERegion, SMinMax> amounts[] = {
        {ERegion::Region1, {1, 1}},
        {ERegion::Region2, {1, 1}},
        {ERegion::Region3, {1, 3}},
        {ERegion::Region4, {1, 3}},
        {ERegion::Region5, {1, 4}},
        {ERegion::Region6, {1, 4}},
        {ERegion::Region7, {1, 5}},
        {ERegion::Region8, {1, 5}},
        {ERegion::Region9, {1, 5}},
    };
    // clang-format on
    for (const auto& [region, amount] : amounts) {
        // Both types get the same range, so the choice between them in GetReward changes the item
        // but not the expected amount. In Region5, for example, either one is paid from the range
        // 1 to 4.
        specialItemsRewardRangePerRegion[{ESpecialItemType::VehicleRepairItem, region}] = amount;
        specialItemsRewardRangePerRegion[{ESpecialItemType::BuildingUpgrade, region}] = amount;
    }
}

// Moves the mix of contract kinds from plain mail to packages and then to sacks as the player
// level rises. These tiers carry the level limits for the two later kinds, since the generation
// rows of MailPackage and MailSack are open from level 0 on. Ranges touch at their bounds, so
// moving one bound means changing the neighbouring tier as well.
void CConfigStaticVipContract::AddDifficultyTiers() {
    using enum EGeneratedContractType;
    // Up to level 65 Easy is the only kind listed. The three tiers differ in its weight alone,
    // which falls from 1.0 to 0.8 and 0.7.
    AddDifficultyTier({0, 20}, {{Easy, 1.0f}});
    AddDifficultyTier({20, 50}, {{Easy, 0.8f}});
    AddDifficultyTier({50, 65}, {{Easy, 0.7f}});
    // The first tier with a choice: packages enter with 0.34 beside 0.66 for plain mail, and the
    // next tier makes the two equal.
    AddDifficultyTier({65, 70}, {{Easy, 0.66f}, {MailPackage, 0.34f}});
    AddDifficultyTier({70, 85}, {{Easy, 0.5f}, {MailPackage, 0.5f}});
    AddDifficultyTier({85, 180}, {{Easy, 0.25f}, {MailPackage, 0.7f}});
    // Easy is still listed but has no weight, which leaves MailPackage as the only kind with any.
    AddDifficultyTier({180, 245}, {{Easy, 0.0f}, {MailPackage, 1.0f}});
    // Sacks take the place of plain mail from here on. Their weight grows from 0.2 over 0.3 to
    // 0.5, and the package weight falls so that each pair adds up to 1.
    AddDifficultyTier({245, 260}, {{MailSack, 0.2f}, {MailPackage, 0.8f}});
    AddDifficultyTier({260, 290}, {{MailSack, 0.3f}, {MailPackage, 0.7f}});
    AddDifficultyTier({290, OpenEnd}, {{MailSack, 0.5f}, {MailPackage, 0.5f}});
}

// Lists what can be generated at each VIP position. The two Region1 positions have three rows of
// plain mail each; the other sixteen have those plus one row for packages and one for sacks, which
// makes 86 rows. The mail rows of a position form consecutive bands, where both the levels and the
// amounts of one band start at the upper bound of the band before. A change to one bound therefore
// concerns two rows.
void CConfigStaticVipContract::AddGenerationRows() {
    using enum EMaterialId;
    using Position = EContractPosition;
    // Used for plain mail at one of the two positions in each region. The other position uses top3
    // for its mail, so the pair differs in which vehicles it may demand.
    constexpr auto classic = ESmartRarityType::Classic;
    // Package and sack rows use this pick at every position, including those whose plain mail is
    // classic.
    constexpr auto top3 = ESmartRarityType::Top3;
    struct SRow {
        // Repeated for each row of a position. Every position here also appears in
        // AddUnlockRequirements, and a new one needs an entry in both places to have an unlock
        // requirement as well as rows.
        EContractPosition position;
        // Also decides the contract kind, through GetMailContractType, so the table has no column
        // for it.
        EMaterialId material;
        // Only mail rows divide the levels. At Region2_VipPosition01 they run from 0 to 5, from 5
        // to 15 and from 15 without end, while packages and sacks have a single row from 0 without
        // end.
        SMinMax levels;
        // Grows with the mail bands, or at least never falls, and sacks have more than packages at
        // the same position. For packages it drops from region to region, from 200 in Region2 to
        // 60 in Region9, and for sacks from 300 to 120.
        int iterations;
        // Package and sack rows start at 10 in Region2 and Region3 and at 20 from Region4 on, and
        // end at 80 throughout. The open mail band reaches 100 outside Region1 and 80 within it.
        SMinMax amount;
        // Chosen per row rather than per position, since one position can mix both picks:
        // Region4_VipSpaPosition has classic for mail and top3 for the rest.
        ESmartRarityType rarity;
    };
    // clang-format off
    static constexpr SRow rows[] = {
        // position, material, levels, iterations, amount, rarity pick
        {Position::Region1_VipPosition01,                    Mail,        {0, 5},        5,   {2, 5},    classic},
        {Position::Region1_VipPosition01,                    Mail,        {5, 15},       10,  {5, 20},   classic},
        {Position::Region1_VipPosition01,                    Mail,        {15, OpenEnd}, 50,  {20, 80},  classic},
        {Position::Region1_GiantCentrifugePosition,          Mail,        {0, 3},        3,   {5, 10},   top3},
        {Position::Region1_GiantCentrifugePosition,          Mail,        {3, 10},       7,   {10, 40},  top3},
        {Position::Region1_GiantCentrifugePosition,          Mail,        {10, OpenEnd}, 50,  {40, 80},  top3},
        {Position::Region2_VipParcelDepotPosition,           Mail,        {0, 5},        5,   {5, 10},   classic},
        {Position::Region2_VipParcelDepotPosition,           Mail,        {5, 15},       10,  {10, 20},  classic},
        {Position::Region2_VipParcelDepotPosition,           Mail,        {15, OpenEnd}, 100, {20, 100}, classic},
        {Position::Region2_VipParcelDepotPosition,           MailPackage, {0, OpenEnd},  200, {10, 80},  top3},
        {Position::Region2_VipParcelDepotPosition,           MailSack,    {0, OpenEnd},  300, {10, 80},  top3},
        {Position::Region2_VipPosition01,                    Mail,        {0, 5},        5,   {5, 10},   top3},
        {Position::Region2_VipPosition01,                    Mail,        {5, 15},       10,  {10, 20},  top3},
        {Position::Region2_VipPosition01,                    Mail,        {15, OpenEnd}, 100, {20, 100}, top3},
        {Position::Region2_VipPosition01,                    MailPackage, {0, OpenEnd},  200, {10, 80},  top3},
        {Position::Region2_VipPosition01,                    MailSack,    {0, OpenEnd},  300, {10, 80},  top3},
        {Position::Region3_VipChalletPosition,               Mail,        {0, 5},        5,   {10, 30},  classic},
        {Position::Region3_VipChalletPosition,               Mail,        {5, 15},       10,  {30, 50},  classic},
        {Position::Region3_VipChalletPosition,               Mail,        {15, OpenEnd}, 100, {50, 100}, classic},
        {Position::Region3_VipChalletPosition,               MailPackage, {0, OpenEnd},  150, {10, 80},  top3},
        {Position::Region3_VipChalletPosition,               MailSack,    {0, OpenEnd},  250, {10, 80},  top3},
        {Position::Region3_VipPosition01,                    Mail,        {0, 5},        5,   {10, 30},  top3},
        {Position::Region3_VipPosition01,                    Mail,        {5, 15},       10,  {30, 50},  top3},
        {Position::Region3_VipPosition01,                    Mail,        {15, OpenEnd}, 100, {50, 100}, top3},
        {Position::Region3_VipPosition01,                    MailPackage, {0, OpenEnd},  150, {10, 80},  top3},
        {Position::Region3_VipPosition01,                    MailSack,    {0, OpenEnd},  250, {10, 80},  top3},
        {Position::Region4_VipPosition01,                    Mail,        {0, 5},        5,   {20, 30},  top3},
        {Position::Region4_VipPosition01,                    Mail,        {5, 10},       5,   {30, 50},  top3},
        {Position::Region4_VipPosition01,                    Mail,        {10, OpenEnd}, 80,  {50, 100}, top3},
        {Position::Region4_VipPosition01,                    MailPackage, {0, OpenEnd},  100, {20, 80},  top3},
        {Position::Region4_VipPosition01,                    MailSack,    {0, OpenEnd},  180, {20, 80},  top3},
        {Position::Region4_VipSpaPosition,                   Mail,        {0, 5},        5,   {20, 30},  classic},
        {Position::Region4_VipSpaPosition,                   Mail,        {5, 10},       5,   {30, 50},  classic},
        {Position::Region4_VipSpaPosition,                   Mail,        {10, OpenEnd}, 80,  {50, 100}, classic},
        {Position::Region4_VipSpaPosition,                   MailPackage, {0, OpenEnd},  100, {20, 80},  top3},
        {Position::Region4_VipSpaPosition,                   MailSack,    {0, OpenEnd},  180, {20, 80},  top3},
        {Position::Region5_VipPosition01,                    Mail,        {0, 5},        5,   {20, 30},  top3},
        {Position::Region5_VipPosition01,                    Mail,        {5, 10},       5,   {30, 50},  top3},
        {Position::Region5_VipPosition01,                    Mail,        {10, OpenEnd}, 80,  {50, 100}, top3},
        {Position::Region5_VipPosition01,                    MailPackage, {0, OpenEnd},  80,  {20, 80},  top3},
        {Position::Region5_VipPosition01,                    MailSack,    {0, OpenEnd},  140, {20, 80},  top3},
        {Position::Region5_VipHotelPosition,                 Mail,        {0, 5},        5,   {20, 30},  classic},
        {Position::Region5_VipHotelPosition,                 Mail,        {5, 10},       5,   {30, 50},  classic},
        {Position::Region5_VipHotelPosition,                 Mail,        {10, OpenEnd}, 70,  {50, 100}, classic},
        {Position::Region5_VipHotelPosition,                 MailPackage, {0, OpenEnd},  80,  {20, 80},  top3},
        {Position::Region5_VipHotelPosition,                 MailSack,    {0, OpenEnd},  140, {20, 80},  top3},
        {Position::Region6_VipPosition01,                    Mail,        {0, 5},        5,   {20, 30},  top3},
        {Position::Region6_VipPosition01,                    Mail,        {5, 10},       5,   {30, 50},  top3},
        {Position::Region6_VipPosition01,                    Mail,        {10, OpenEnd}, 60,  {50, 100}, top3},
        {Position::Region6_VipPosition01,                    MailPackage, {0, OpenEnd},  70,  {20, 80},  top3},
        {Position::Region6_VipPosition01,                    MailSack,    {0, OpenEnd},  130, {20, 80},  top3},
        {Position::Region6_VipPostOfficePosition,            Mail,        {0, 5},        5,   {20, 30},  classic},
        {Position::Region6_VipPostOfficePosition,            Mail,        {5, 10},       5,   {30, 50},  classic},
        {Position::Region6_VipPostOfficePosition,            Mail,        {10, OpenEnd}, 60,  {50, 100}, classic},
        {Position::Region6_VipPostOfficePosition,            MailPackage, {0, OpenEnd},  70,  {20, 80},  top3},
        {Position::Region6_VipPostOfficePosition,            MailSack,    {0, OpenEnd},  130, {20, 80},  top3},
        {Position::Region7_VipPosition01,                    Mail,        {0, 5},        5,   {20, 30},  top3},
        {Position::Region7_VipPosition01,                    Mail,        {5, 10},       5,   {30, 50},  top3},
        {Position::Region7_VipPosition01,                    Mail,        {10, OpenEnd}, 60,  {50, 100}, top3},
        {Position::Region7_VipPosition01,                    MailPackage, {0, OpenEnd},  65,  {20, 80},  top3},
        {Position::Region7_VipPosition01,                    MailSack,    {0, OpenEnd},  125, {20, 80},  top3},
        {Position::Region7_VipCustomerSupportCenterPosition, Mail,        {0, 5},        5,   {20, 30},  classic},
        {Position::Region7_VipCustomerSupportCenterPosition, Mail,        {5, 10},       5,   {30, 50},  classic},
        {Position::Region7_VipCustomerSupportCenterPosition, Mail,        {10, OpenEnd}, 60,  {50, 100}, classic},
        {Position::Region7_VipCustomerSupportCenterPosition, MailPackage, {0, OpenEnd},  65,  {20, 80},  top3},
        {Position::Region7_VipCustomerSupportCenterPosition, MailSack,    {0, OpenEnd},  125, {20, 80},  top3},
        {Position::Region8_VipPosition01,                    Mail,        {0, 5},        5,   {20, 30},  top3},
        {Position::Region8_VipPosition01,                    Mail,        {5, 10},       5,   {30, 50},  top3},
        {Position::Region8_VipPosition01,                    Mail,        {10, OpenEnd}, 60,  {50, 100}, top3},
        {Position::Region8_VipPosition01,                    MailPackage, {0, OpenEnd},  62,  {20, 80},  top3},
        {Position::Region8_VipPosition01,                    MailSack,    {0, OpenEnd},  122, {20, 80},  top3},
        {Position::Region8_VipChineseVillagePosition,        Mail,        {0, 5},        5,   {20, 30},  classic},
        {Position::Region8_VipChineseVillagePosition,        Mail,        {5, 10},       5,   {30, 50},  classic},
        {Position::Region8_VipChineseVillagePosition,        Mail,        {10, OpenEnd}, 60,  {50, 100}, classic},
        {Position::Region8_VipChineseVillagePosition,        MailPackage, {0, OpenEnd},  62,  {20, 80},  top3},
        {Position::Region8_VipChineseVillagePosition,        MailSack,    {0, OpenEnd},  122, {20, 80},  top3},
        {Position::Region9_VipShirakawaGoVillagePosition,    Mail,        {0, 5},        5,   {20, 30},  classic},
        {Position::Region9_VipShirakawaGoVillagePosition,    Mail,        {5, 10},       5,   {30, 50},  classic},
        {Position::Region9_VipShirakawaGoVillagePosition,    Mail,        {10, OpenEnd}, 60,  {50, 100}, classic},
        {Position::Region9_VipShirakawaGoVillagePosition,    MailPackage, {0, OpenEnd},  60,  {20, 80},  top3},
        {Position::Region9_VipShirakawaGoVillagePosition,    MailSack,    {0, OpenEnd},  120, {20, 80},  top3},
        {Position::Region9_VipPosition01,                    Mail,        {0, 5},        5,   {20, 30},  top3},
        {Position::Region9_VipPosition01,                    Mail,        {5, 10},       5,   {30, 50},  top3},
        {Position::Region9_VipPosition01,                    Mail,        {10, OpenEnd}, 60,  {50, 100}, top3},
        {Position::Region9_VipPosition01,                    MailPackage, {0, OpenEnd},  60,  {20, 80},  top3},
        {Position::Region9_VipPosition01,                    MailSack,    {0, OpenEnd},  120, {20, 80},  top3},
    };
    // clang-format on
    for (const SRow& row : rows) {
        // Fields that are not named keep their defaults: Materials stays None because the row
        // names its material directly, and RandomMaterialDisbalanc stays 0, unlike the 0.3 of
        // league rows. Deriving the type here keeps it from contradicting the material. The
        // MailSack row of Region9_VipPosition01, for example, becomes a MailSack contract from
        // level 0 without end, with 120 iterations and an amount of 20 to 80. The initializers
        // must follow the order in which the struct declares its fields.
        Add({
            .ContractPosition = row.position,
            .Type = GetMailContractType(row.material),
            .LevelRange = row.levels,
            .DifficultyIterations = row.iterations,
            .RequiredMaterialRange = row.amount,
            .Rarity = row.rarity,
            .Material = row.material,
        });
    }
}

} // namespace tramvik
