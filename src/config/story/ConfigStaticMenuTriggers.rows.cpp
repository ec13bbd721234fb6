/*
 * Registers the contract lists behind each prompt at construction, after which the lookups only
 * read the sets. RateUs goes through the A/B path, the other three triggers through the plain one.
 */
#include "config/story/ConfigStaticMenuTriggers.h"

namespace tramvik {

CConfigStaticMenuTriggers::CConfigStaticMenuTriggers() {
    using enum EStoryContract;
    // A variant missing from this list gets no RateUs pair, so IsReadyToTriggerABVariant returns
    // false for RateUs in variant 3.
    static constexpr int rateUsABTestVariants[] = {0, 1, 2};
    static constexpr EStoryContract rateUs[] = {
        Region1_UndergroundBase,
        Region1_NaturalistOrcinusOrca,
        Region1_GiantCentrifuge,
        Region2_CargoAirport,
        Region2_TopSecret,
        Region2_ThemeStudio,
        Region2_BaseballStadium,
        Region2_OilRigExplosion,
        Region2_GoldenPyramid,
        Region3_LimestoneQuarry,
        Region3_Dam,
        Region3_MountRushmore,
        Region3_Castle,
        Region4_BauxiteQuarry,
        Region4_Spa,
        Region4_Lighthouse,
        Region4_SnowKraken,
        Region5_QuartzQuarry,
        Region5_TarnRevitalisationPart01,
        Region5_Cern,
        Region5_GlassFactory,
        Region6_WheatFarm,
        Region6_CropCircles,
        Region6_Circus,
        Region6_Mill,
        Region7_ClayMine,
        Region7_TajMahal,
        Region7_CharDhamTemple,
        Region7_TextileFactory,
        Region8_LithiumBrineMine,
        Region8_TeaPlantation,
        Region8_GiantBudha,
        Region8_LithiumFactory,
    };
    static constexpr EStoryContract nativeRateUs[] = {
        Region1_GiftFromForeman, Region1_StatueOfLiberty, Region2_CrudeOilField, Region2_NPCCity,
        Region3_DerailedTrain,   Region3_NpcCity,         Region4_RoadTunnel,    Region4_NpcCity,
        Region5_NpcCity,         Region5_Palace,          Region6_NPCCity,       Region6_Vineyard,
        Region7_NPCCity,         Region7_Safari,          Region8_NPCCity,       Region8_TempleOfHeaven,
    };
    // Region1 has no entry here; Region2 to Region8 have three each.
    static constexpr EStoryContract saveProgress[] = {
        Region2_ShoppingCenter, Region2_NFLStadium,       Region2_SmartFieldPart02,  Region3_RailwayViaduct,
        Region3_RailwayHub,     Region3_CafeRestaurant,   Region4_GenericFactory,    Region4_FishMarket,
        Region4_SeedVault,      Region5_LogisticCenter,   Region5_Factory02,         Region5_GolfResort,
        Region6_WholesaleStore, Region6_GenericFactory02, Region6_TidalPowerStation, Region7_CustomerSupportCenter,
        Region7_StatueOfUnity,  Region7_AkshardhamTemple, Region8_ShanghaiMuseum,    Region8_ForbiddenCity,
        Region8_SkyEye,
    };
    // Region2_CargoAirport stands in rateUs as well. The sets hold pairs of contract and trigger,
    // so neither entry displaces the other.
    static constexpr EStoryContract permitNotifications[] = {
        Region1_SpaceXRamp,
        Region1_TunnelExcavation,
        Region2_CargoAirport,
        Region2_Motorsport,
    };

    // The 33 contracts are repeated for three variants, which makes 99 pairs. A variant with
    // contracts of its own would need its own array.
    for (const int variant : rateUsABTestVariants) {
        for (const EStoryContract contract : rateUs) {
            AddTriggerAbTested(contract, EMenuTriggers::RateUs, variant);
        }
    }
    // The plain path suits only triggers that are never A/B tested: once a trigger is,
    // IsReadyToTriggerABVariant no longer looks in the plain set for it.
    for (const EStoryContract contract : nativeRateUs) {
        AddTrigger(contract, EMenuTriggers::NativeRateUs);
    }
    for (const EStoryContract contract : saveProgress) {
        AddTrigger(contract, EMenuTriggers::SaveProgress);
    }
    for (const EStoryContract contract : permitNotifications) {
        AddTrigger(contract, EMenuTriggers::PermitNotifications);
    }
}

} // namespace tramvik
