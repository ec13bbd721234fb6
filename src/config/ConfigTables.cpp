/*
 * Creates all configuration tables in a fixed order and serves them by type. Each table type gets
 * a slot number on first use, valid for every set, and a set keeps its tables in an array indexed
 * by slot. The first read builds the shared set. While a build runs, a thread-local pointer sends
 * the building thread's own reads to the unfinished set, so each constructor sees the tables
 * created before it.
 */
#include "config/ConfigTables.h"

#include "config/bonuses/ConfigStaticAds.h"
#include "config/bonuses/ConfigStaticBoosters.h"
#include "config/bonuses/ConfigStaticWeekendMiniEvents.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "config/city/ConfigStaticCity.h"
#include "config/city/ConfigStaticCityHall.h"
#include "config/city/ConfigStaticCityPollution.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "config/contracts/ConfigStaticCasualContract.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/contracts/ConfigStaticLeagueContract.h"
#include "config/contracts/ConfigStaticVipContract.h"
#include "config/daily/ConfigStaticChallenges.h"
#include "config/daily/ConfigStaticDailyLoginRewards.h"
#include "config/daily/ConfigStaticDailyRewards.h"
#include "config/daily/ConfigStaticLuckyWheel.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/game/ConfigStaticContinent.h"
#include "config/game/ConfigStaticGame.h"
#include "config/game/ConfigStaticValidation.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "config/logistics/ConfigStaticHyperloop.h"
#include "config/logistics/ConfigStaticTradeCenter.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/materials/ConfigStaticSpecialItem.h"
#include "config/minigames/ConfigStaticStandaloneMiniGames.h"
#include "config/passes/ConfigStaticBattlePassBonus.h"
#include "config/passes/ConfigStaticLeaguePass.h"
#include "config/passes/ConfigStaticTransportPass.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticRemoteAbTestingValues.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/story/ConfigStaticCustomers.h"
#include "config/story/ConfigStaticMenuTriggers.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/story/ConfigStaticStoryProgression.h"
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

// Set only on the thread that is building a set. Being thread-local, it never shows an unfinished
// set to another thread.
thread_local const CConfigTables* tablesUnderConstruction = nullptr;

// Clears the pointer even when a table's constructor throws; otherwise later reads on this thread
// would go to a destroyed set. It resets to null, not to an earlier value, so one set must not be
// built inside another.
class CConstructionScope {
public:
    explicit CConstructionScope(const CConfigTables& tables) { tablesUnderConstruction = &tables; }
    ~CConstructionScope() { tablesUnderConstruction = nullptr; }
};

} // namespace

CConfigTables::CConfigTables() {
    // Must precede CreateAll and live until it returns, since the table constructors and the story
    // contracts' Initialize may read through the root.
    const CConstructionScope scope(*this);
    CreateAll();
}

const CConfigTables& CConfigTables::Current() {
    // This check must come before the static below. A table constructor that reached the static
    // would re-enter its initialization on the same thread, which is undefined behaviour.
    if (tablesUnderConstruction) {
        return *tablesUnderConstruction;
    }
    // Never destroyed, so that rows stay valid for whatever still runs while the process exits.
    static const CConfigTables& shared = *new CConfigTables();
    // If the build throws, the static stays uninitialized and the next read tries again from the
    // start.
    return shared;
}

// Atomic, because two threads may ask for the slots of different types at the same moment. Numbers
// follow first use and carry no meaning beyond being distinct.
std::size_t CConfigTables::NextSlot() {
    static std::atomic<std::size_t> slotsTaken = 0;
    return slotsTaken++;
}

const void* CConfigTables::Require(std::size_t slot) const {
    // A slot is null until its table is created. The array has 64 slots and CreateAll fills 53; a
    // slot number past the end makes at() throw.
    const void* table = tables.at(slot).get();
    if (!table) {
        throw Exception("A configuration table was read before it was created");
    }
    return table;
}

template <class TTable, class... TArgs> TTable& CConfigTables::Create(const TArgs&... args) {
    // The slot is filled only after the constructor returns, so a table that reads itself while
    // being built gets the exception from Require. Stored as a shared_ptr to const void, the table
    // is still destroyed as its real type.
    const auto table = std::make_shared<TTable>(args...);
    tables.at(SlotOf<TTable>()) = table;
    return *table;
}

// The order is a dependency order: moving a table above one that its constructor reads makes the
// build throw.
void CConfigTables::CreateAll() {
    const auto& abTestingValues = Create<CConfigStaticRemoteAbTestingValues>();
    Create<CConfigStaticBattlePassBonus>();
    Create<CConfigStaticGame>();
    Create<CConfigStaticCustomers>();
    Create<CConfigStaticStoreSortiment>();
    Create<CConfigStaticRewards>();
    Create<CConfigStaticProfile>();
    Create<CConfigStaticCity>();
    Create<CConfigStaticCityHall>();
    Create<CConfigStaticTransportPass>();
    Create<CConfigStaticCityBuildingsLevel>();
    Create<CConfigStaticLandForSale>();
    Create<CConfigStaticWorldBuildings>();
    // Needs the A/B testing values, so those must be created earlier.
    Create<CConfigStaticMaterials>(abTestingValues);
    Create<CConfigStaticCityBuildings>();
    Create<CConfigStaticRegions>();
    Create<CConfigStaticVehicleUpgrades>();
    Create<CConfigStaticVehicle>();
    Create<CConfigStaticContractsPositions>();
    // Kept as a non-const reference for the call at the end; after this function, the set gives
    // out const access only.
    auto& storyContracts = Create<CConfigStaticStoryContract>();
    Create<CConfigStaticFactories>();
    Create<CConfigStaticDispatchers>();
    Create<CConfigStaticAds>();
    Create<CConfigStaticLeaguePass>();
    Create<CConfigStaticChallenges>();
    Create<CConfigStaticScrew>();
    Create<CConfigStaticSpecialItem>();
    Create<CConfigStaticCasualContract>();
    Create<CConfigStaticDailyRewards>();
    Create<CConfigStaticLuckyWheel>();
    Create<CConfigStaticVipContract>();
    Create<CConfigStaticWasteDump>();
    Create<CConfigStaticVehicleReliability>();
    Create<CConfigStaticStoryProgression>();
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
    Create<CConfigStaticLiveEvents>();
    Create<CConfigStaticLeagueContract>();
    Create<CConfigStaticBoosters>();
    Create<CConfigStaticWeekendMiniEvents>();
    Create<CConfigStaticDailyLoginRewards>();
    Create<CConfigStaticTradeCenter>();
    Create<CConfigStaticCargoTerminal>();
    Create<CConfigStaticStandaloneMiniGames>();

    // Runs once every slot is filled, so it may read any table, including those created after the
    // story contracts. The construction scope is still open, so such reads reach this set.
    storyContracts.Initialize();
}

} // namespace tramvik
