#include "config/ConfigTables.h"

#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/game/ConfigStaticContinent.h"
#include "config/game/ConfigStaticGame.h"
#include "config/game/ConfigStaticValidation.h"
#include "config/store/ConfigStaticRemoteAbTestingValues.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/story/ConfigStaticCustomers.h"
#include "config/story/ConfigStaticMenuTriggers.h"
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
    // TODO(CConfigStaticProfile): create it here.
    // TODO(CConfigStaticCity): create it here.
    // TODO(CConfigStaticCityHall): create it here.
    // TODO(CConfigStaticTransportPass): create it here.
    // TODO(CConfigStaticCityBuildingsLevel): create it here.
    // TODO(CConfigStaticLandForSale): create it here.
    // TODO(CConfigStaticWorldBuildings): create it here.
    // TODO(CConfigStaticMaterials): create it here.
    // TODO(CConfigStaticCityBuildings): create it here.
    // TODO(CConfigStaticRegions): create it here.
    // TODO(CConfigStaticVehicleUpgrades): create it here.
    // TODO(CConfigStaticVehicle): create it here.
    Create<CConfigStaticContractsPositions>();
    // TODO(CConfigStaticStoryContract): create it here.
    // TODO(CConfigStaticFactories): create it here.
    // TODO(CConfigStaticDispatchers): create it here.
    // TODO(CConfigStaticAds): create it here.
    // TODO(CConfigStaticLeaguePass): create it here.
    // TODO(CConfigStaticChallenges): create it here.
    // TODO(CConfigStaticScrew): create it here.
    // TODO(CConfigStaticSpecialItem): create it here.
    // TODO(CConfigStaticCasualContract): create it here.
    // TODO(CConfigStaticDailyRewards): create it here.
    // TODO(CConfigStaticLuckyWheel): create it here.
    // TODO(CConfigStaticVipContract): create it here.
    // TODO(CConfigStaticWasteDump): create it here.
    // TODO(CConfigStaticVehicleReliability): create it here.
    // TODO(CConfigStaticStoryProgression): create it here.
    // TODO(CConfigStaticWasteContainer): create it here.
    Create<CConfigStaticMenuTriggers>();
    // TODO(CConfigStaticDailyBuildings): create it here.
    // TODO(CConfigStaticHyperloop): create it here.
    Create<CConfigStaticValidation>();
    Create<CConfigStaticContinent>();
    // TODO(CConfigStaticHeadquarters): create it here.
    // TODO(CConfigStaticCityPollution): create it here.
    // TODO(CConfigStaticMerging): create it here.
    // TODO(CConfigStaticVehicleEvolution): create it here.
    // TODO(CConfigStaticLeagues): create it here.
    // TODO(CConfigStaticLiveEvents): create it here.
    // TODO(CConfigStaticLeagueContract): create it here.
    // TODO(CConfigStaticBoosters): create it here.
    // TODO(CConfigStaticWeekendMiniEvents): create it here.
    // TODO(CConfigStaticDailyLoginRewards): create it here.
    // TODO(CConfigStaticTradeCenter): create it here.
    // TODO(CConfigStaticCargoTerminal): create it here.
    // TODO(CConfigStaticStandaloneMiniGames): create it here.
}

} // namespace tramvik
