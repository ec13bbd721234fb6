/*
 * Turns the counts assigned to one scene into objects on markers and takes them down again. Init
 * fetches the counts shared with CWasteSpawnerControllerMain, AddPositions sorts the markers by
 * whether they may be used yet, and TrySpawnObjects places waste until the counts are met or the
 * markers run out. A marker in use moves from availablePositions to activeSpawns and returns on
 * collection or reset. Construct has to come before Init, which already uses the main controller.
 */
#include "city/waste/WasteSpawnerControllerSceneBase.h"

#include "city/waste/WasteDumpPositionData.h"
#include "city/waste/WasteObjectBase.h"
#include "city/waste/WasteSpawnData.h"
#include "city/waste/WasteSpawnerControllerMain.h"
#include "engine/logging/Debug.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"
#include "platform/scene/GameObject.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"
#include "protocol/ids/StoryContract.h"

namespace tramvik {

void CWasteSpawnerControllerSceneBase::Construct(CWasteSpawnerControllerMain& main) {
    mainSpawnController = main;
}

void CWasteSpawnerControllerSceneBase::Init() {
    sharedSpawnData = mainSpawnController->RegisterSceneController(*this);
    mainSpawnController->OnDailyReset += Bind(this, &CWasteSpawnerControllerSceneBase::ClearActiveObjects);
}

void CWasteSpawnerControllerSceneBase::AddPositions(const std::vector<Ref<CWasteDumpPositionData>>& positions) {
    for (const Marker& marker : positions) {
        (IsPositionAvailable(*marker) ? availablePositions : unavailablePositions).push_back(marker);
    }
}

void CWasteSpawnerControllerSceneBase::TrySpawnObjects() {
    // The exchange empties the list first, because AddPositions puts markers that are still closed
    // back into it while it walks the old ones. Markers already available are not tested again.
    AddPositions(std::exchange(unavailablePositions, {}));
    // Containers go first because they can fall back on an ordinary marker. With one such marker
    // left and one of each kind due, the container takes it and the dump stays in Remaining for a
    // later call.
    for (const bool wasteDump : {false, true}) {
        CWasteSpawnData::SCount& count = sharedSpawnData->Of(wasteDump);
        while (count.Remaining() > 0 && TrySpawn(wasteDump)) {
            ++count.Spawned;
        }
    }
}

bool CWasteSpawnerControllerSceneBase::TrySpawn(bool wasteDump) {
    using Main = CWasteSpawnerControllerMain;
    const Marker marker = GetRandomPos(!wasteDump);
    if (!marker) {
        // A lack of markers is normal when waste already stands here, so only a scene without any
        // is worth a warning.
        if (activeSpawns.empty()) {
            CDebug::LogWarning(Format("There is no place for {0} in {1}, continent {2}",
                                      wasteDump ? "waste dumps" : "containers", GameMode, Continent));
        }
        return false;
    }
    // Taken out so that no second object lands on the marker; activeSpawns keeps it for its
    // return.
    std::erase(availablePositions, marker);
    const bool isInCity = GameMode == EGameMode::City;
    CWasteObjectBase& waste =
        wasteDump ? mainSpawnController->GetWasteDumpObject() : mainSpawnController->GetWasteContainerObject();
    waste.Set(isInCity ? Main::WasteObjectScaleMultiplierCity : Main::WasteObjectScaleMultiplierWorld, marker->Object(),
              isInCity);
    activeSpawns.push_back({waste, marker});
    return true;
}

CWasteSpawnerControllerSceneBase::Marker CWasteSpawnerControllerSceneBase::GetRandomPos(bool forContainer) {
    std::vector<Marker> fitting = availablePositions;
    std::erase_if(fitting, [&](const Marker& marker) { return marker->isPrimarilyForContainers != forContainer; });
    if (!fitting.empty()) {
        return fitting[SharedRandom::Range(0, CountOf(fitting))];
    }
    // Here no marker of the wanted kind is left, so a container takes the first ordinary one. A
    // dump gets null even if container markers are free.
    return forContainer && !availablePositions.empty() ? availablePositions.front() : nullptr;
}

bool CWasteSpawnerControllerSceneBase::TryCollectWaste(CWasteObjectBase& collected,
                                                       CPlayerDataWasteDumpsManager& wasteDumpsManager) {
    const auto spawn =
        std::ranges::find_if(activeSpawns, [&](const SSpawn& placed) { return placed.waste == &collected; });
    if (spawn == activeSpawns.end()) {
        return false;
    }
    // The callback holds its own copy of the waste reference, because the spawn entry is erased
    // below and the animation may end later. Until it does, the object stays out of its pool.
    collected.DoAnimationOnCollect(Bind(this, [this, waste = spawn->waste, dumps = Ref(wasteDumpsManager)] {
        mainSpawnController->ReturnToPool(*waste);
        if (!waste->IsContainer()) {
            dumps->OnWasteDumpCollected(*waste);
        }
    }));
    availablePositions.push_back(spawn->marker);
    activeSpawns.erase(spawn);
    CWasteSpawnData::SCount& count = sharedSpawnData->Of(!collected.IsContainer());
    // Both counts drop together, so Remaining does not change: 3 assigned and 2 spawned become 2
    // and 1, with 1 still to place. Lowering Spawned alone would bring a replacement at once.
    --count.Assigned;
    --count.Spawned;
    return true;
}

CWasteObjectBase* CWasteSpawnerControllerSceneBase::GetActiveWasteObject(bool wasteDump) const {
    // The two flags are opposites, so unequal values mean the wanted kind. The object placed
    // earliest is returned.
    const auto spawn = std::ranges::find_if(
        activeSpawns, [&](const SSpawn& placed) { return placed.waste->IsContainer() != wasteDump; });
    return spawn == activeSpawns.end() ? nullptr : spawn->waste.Get();
}

std::vector<CWasteObjectBase*> CWasteSpawnerControllerSceneBase::GetActiveWasteObjects() const {
    std::vector<CWasteObjectBase*> objects;
    for (const SSpawn& spawn : activeSpawns) {
        objects.push_back(spawn.waste.Get());
    }
    return objects;
}

int CWasteSpawnerControllerSceneBase::GetObjects(bool wasteDumps) const {
    return sharedSpawnData->Of(wasteDumps).Assigned;
}

// Skips the collect animation and leaves the shared counts alone, since ResetAllObjects has zeroed
// them before it raises OnDailyReset.
void CWasteSpawnerControllerSceneBase::ClearActiveObjects() {
    for (; !activeSpawns.empty(); activeSpawns.pop_back()) {
        mainSpawnController->ReturnToPool(*activeSpawns.back().waste);
        availablePositions.push_back(activeSpawns.back().marker);
    }
}

void CWasteSpawnerControllerSceneCity::Construct(CPlayerDataCityManager& city) {
    cityManager = city;
}

// Asked again for refused markers at each TrySpawnObjects, so the other areas join in at the first
// spawn after the city opens.
bool CWasteSpawnerControllerSceneCity::IsPositionAvailable(const CWasteDumpPositionData& position) const {
    return cityManager->IsCityAvailable() || position.area == EWasteDumpArea::CityFactories;
}

void CWasteSpawnerControllerSceneWorld::Construct(CPlayerDataContractsManager& contracts) {
    contractsManager = contracts;
}

// A marker without a contract is open from the start; the others join at the first spawn after
// their contract is finished.
bool CWasteSpawnerControllerSceneWorld::IsPositionAvailable(const CWasteDumpPositionData& position) const {
    return position.storyContractToComplete == EStoryContract::None ||
           contractsManager->IsStoryContractFinished(position.storyContractToComplete);
}

} // namespace tramvik
