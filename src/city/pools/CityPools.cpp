#include "city/pools/CityPools.h"

#include "art/models/Palette.h"
#include "city/atmosphere/PollutionParticle.h"
#include "city/builder/BuildingHammer.h"
#include "city/builder/BuildingPedestalManager.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/roads/CityRoadManager.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/assets/PoolHolder.h"
#include "core/assets/ids/RoadType.h"
#include "engine/pools/PoolControllerBase.h"
#include "engine/pools/PoolIdBase.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Template.h"

namespace tramvik {

namespace {

template <class Id, class... Building> void AddPool(CPoolControllerBase& group, Id id, Building... build) {
    group.templates.push_back(
        Template<CPoolIdBase>(EnumName(id), build...).WithFacts({.id = ToUnderlying(id), .poolSize = 0}));
}

} // namespace

void AddCityPools(CPoolHolderCity& pools, GameObject& holder) {
    for (const auto id : {EPoolWrapperIdCity::Roads, EPoolWrapperIdCity::CityBuildings, EPoolWrapperIdCity::Others}) {
        CPoolControllerBase& group = pools.AddGroup(id, {}).Controller;
        group.poolHolder = holder.CreateChild(EnumName(id));
        group.logResize = false;
    }
    for (const ERoadType type : EnumValues<ERoadType>()) {
        AddPool(pools.CityRoads(), type, &CCityRoad::Build, type);
    }
    for (const CConfigStaticCityBuildingItem& building : CConfigStatic::CityBuildings().GetAllBuildings()) {
        AddPool(pools.CityBuildings(), building.Id, &CCityBuildingBase::Build, building.Id);
    }
    AddPool(pools.Others(), EPoolOthers::BuildingPedestal, &CBuildingPedestal::Build);
    AddPool(pools.Others(), EPoolOthers::BuildingOutline, &CBuildingOutline::Build, palette::Blue.WithAlpha(0.5f));
    AddPool(pools.Others(), EPoolOthers::HammerOutline, &CBuildingOutline::Build, palette::White.WithAlpha(0.5f));
    AddPool(pools.Others(), EPoolOthers::PollutionParticle, &CPollutionParticle::Build);
    pools.InitPool({});
}

} // namespace tramvik
