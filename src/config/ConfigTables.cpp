#include "config/ConfigTables.h"

#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "config/city/ConfigStaticCity.h"
#include "config/city/ConfigStaticCityHall.h"
#include "config/city/ConfigStaticCityPollution.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/game/ConfigStaticContinent.h"
#include "config/game/ConfigStaticGame.h"
#include "config/game/ConfigStaticValidation.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "config/logistics/ConfigStaticHyperloop.h"
#include "config/logistics/ConfigStaticTradeCenter.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/materials/ConfigStaticSpecialItem.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/store/ConfigStaticRemoteAbTestingValues.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/story/ConfigStaticCustomers.h"
#include "config/story/ConfigStaticMenuTriggers.h"
#include "config/vehicles/ConfigStaticScrew.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "config/vehicles/ConfigStaticVehicleUpgrades.h"
#include "config/waste/ConfigStaticWasteContainer.h"
#include "config/waste/ConfigStaticWasteDump.h"
#include "platform/base/Exception.h"

#include <atomic>

namespace tramvik {

namespace {

thread_local const CConfigTables* tablesUnderConstruction = nullptr;

class CConstructionScope {
public:
    explicit CConstructionScope(const CConfigTables& tables) { tablesUnderConstruction = &tables; }
    ~CConstructionScope() { tablesUnderConstruction = nullptr; }
};

} // namespace

CConfigTables::CConfigTables() {
    const CConstructionScope scope(*this);
    CreateAll();
}

const CConfigTables& CConfigTables::Current() {
    if (tablesUnderConstruction) {
        return *tablesUnderConstruction;
    }
    // Never destroyed, so that rows stay valid for whatever still runs while the process exits.
    static const CConfigTables& shared = *new CConfigTables();
    return shared;
}

std::size_t CConfigTables::NextSlot() {
    static std::atomic<std::size_t> slotsTaken = 0;
    return slotsTaken++;
}

const void* CConfigTables::Require(std::size_t slot) const {
    const void* table = tables.at(slot).get();
    if (!table) {
        throw Exception("A configuration table was read before it was created");
    }
    return table;
}

template <class TTable, class... TArgs> TTable& CConfigTables::Create(const TArgs&... args) {
    const auto table = std::make_shared<TTable>(args...);
    tables.at(SlotOf<TTable>()) = table;
    return *table;
}

void CConfigTables::CreateAll() {
    Create<CConfigStaticRemoteAbTestingValues>();
    // TODO(CConfigStaticBattlePassBonus): create it here.
    Create<CConfigStaticGame>();
    Create<CConfigStaticCustomers>();
    Create<CConfigStaticStoreSortiment>();
    // TODO(CConfigStaticRewards): create it here.
    Create<CConfigStaticProfile>();
    Create<CConfigStaticCity>();
    Create<CConfigStaticCityHall>();
    // TODO(CConfigStaticTransportPass): create it here.
    Create<CConfigStaticCityBuildingsLevel>();
    Create<CConfigStaticLandForSale>();
    Create<CConfigStaticWorldBuildings>();
    Create<CConfigStaticMaterials>(Read<CConfigStaticRemoteAbTestingValues>());
    Create<CConfigStaticCityBuildings>();
    Create<CConfigStaticRegions>();
    Create<CConfigStaticVehicleUpgrades>();
    Create<CConfigStaticVehicle>();
    Create<CConfigStaticContractsPositions>();
    // TODO(CConfigStaticStoryContract): create it here.
    Create<CConfigStaticFactories>();
    Create<CConfigStaticDispatchers>();
    // TODO(CConfigStaticAds): create it here.
    // TODO(CConfigStaticLeaguePass): create it here.
    // TODO(CConfigStaticChallenges): create it here.
    Create<CConfigStaticScrew>();
    Create<CConfigStaticSpecialItem>();
    // TODO(CConfigStaticCasualContract): create it here.
    // TODO(CConfigStaticDailyRewards): create it here.
    // TODO(CConfigStaticLuckyWheel): create it here.
    // TODO(CConfigStaticVipContract): create it here.
    Create<CConfigStaticWasteDump>();
    Create<CConfigStaticVehicleReliability>();
    // TODO(CConfigStaticStoryProgression): create it here.
    Create<CConfigStaticWasteContainer>();
    Create<CConfigStaticMenuTriggers>();
    Create<CConfigStaticDailyBuildings>();
    Create<CConfigStaticHyperloop>();
    Create<CConfigStaticValidation>();
    Create<CConfigStaticContinent>();
    Create<CConfigStaticHeadquarters>();
    Create<CConfigStaticCityPollution>();
    Create<CConfigStaticMerging>();
    Create<CConfigStaticVehicleEvolution>();
    Create<CConfigStaticLeagues>();
    // TODO(CConfigStaticLiveEvents): create it here.
    // TODO(CConfigStaticLeagueContract): create it here.
    // TODO(CConfigStaticBoosters): create it here.
    // TODO(CConfigStaticWeekendMiniEvents): create it here.
    // TODO(CConfigStaticDailyLoginRewards): create it here.
    Create<CConfigStaticTradeCenter>();
    Create<CConfigStaticCargoTerminal>();
    // TODO(CConfigStaticStandaloneMiniGames): create it here.
}

} // namespace tramvik
