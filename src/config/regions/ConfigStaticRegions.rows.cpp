/*
 * Holds the table of the nine regions, from which all regional lookups are answered. The rows must
 * stay in rising order of region and opening level, because the lookups take neighbours by
 * position and use a count of open regions as an index.
 */
#include "config/regions/ConfigStaticRegions.h"

namespace tramvik {

// Values are matched to the fields of CConfigStaticRegionItem by position, so moving a field there
// means moving its column here. Neighbouring multipliers are mostly floats, and a swap would still
// compile. In Region2, for example, 1.5 and 1.8 are soft currency income and spending, and the
// later pair 1.5 and 2.0 is for ordinary and top screw rewards.
CConfigStaticRegions::CConfigStaticRegions() {
    using enum EContractPosition;

    // clang-format off
    regions = {
        // region, opening position, origin position, player level,
        //  soft currency (income, spend, upgrades), screws (upgrades, rewards, top rewards), wear per trip,
        //  material income, special items in offers
        {ERegion::Region1, Region1_Road,                     Region1_PlayerCity,      Region1OpenLevel,
            1.0f, 0.75f,  0.8f,  0.8f, 1.0f, 1.0f, 0.05, 1.0f, 1.0f},
        {ERegion::Region2, Region2_CrudeOilFieldPosition,    Region2_NPCCityPosition, Region2OpenLevel,
            1.5f,  1.8f,  2.5f,  3.0f, 1.5f, 2.0f, 0.06, 1.2f, 1.5f},
        {ERegion::Region3, Region3_LimestoneQuarryPosition,  Region3_NpcCityPosition, Region3OpenLevel,
            2.0f,  3.0f,  5.5f,  8.0f, 2.5f, 2.5f, 0.07, 1.4f, 2.0f},
        {ERegion::Region4, Region4_BauxiteQuarryPosition,    Region4_PlayerCity,      Region4OpenLevel,
            2.5f,  4.5f,  7.0f, 18.0f, 4.0f, 4.0f, 0.08, 1.6f, 3.5f},
        {ERegion::Region5, Region5_QuartzQuarryPosition,     Region5_NpcCityPosition, Region5OpenLevel,
            3.0f,  6.0f, 12.0f, 22.0f, 5.0f, 5.0f, 0.08, 1.8f, 4.0f},
        {ERegion::Region6, Region6_BridgePosition,           Region6_NPCCityPosition, Region6OpenLevel,
            3.5f,  8.0f, 18.0f, 28.0f, 6.0f, 6.0f, 0.08, 2.2f, 5.0f},
        {ERegion::Region7, Region7_ClayMinePosition,         Region7_PlayerCity,      Region7OpenLevel,
            4.0f, 10.0f, 25.0f, 34.0f, 7.0f, 7.0f, 0.08, 2.4f, 6.0f},
        {ERegion::Region8, Region8_LithiumBrineMinePosition, Region8_NPCCityPosition, Region8OpenLevel,
            5.0f, 12.0f, 30.0f, 40.0f, 8.0f, 8.0f, 0.08, 2.5f, 7.0f},
        {ERegion::Region9, Region9_TungstenOreMinePosition,  Region9_NPCCityPosition, Region9OpenLevel,
            5.0f, 12.0f, 30.0f, 40.0f, 8.0f, 8.0f, 0.08, 2.5f, 7.0f},
    };
    // clang-format on
}

} // namespace tramvik
