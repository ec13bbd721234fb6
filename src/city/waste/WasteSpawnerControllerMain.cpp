/*
 * Rations waste over the city and the continents and has it placed in the scene on show. A change
 * of mode, a reset or reaching the required level leads to OnGameModeChange, which first assigns
 * new waste to destinations as plain counts in spawnData and then lets the shown scene spawners
 * turn those counts into pooled objects. Clicks come in through ProcessClick, and collected waste
 * leaves through the scene spawner that placed it. Initialize has to run before the scenes
 * register, because it fills spawnData, where a scene looks up its counts.
 */
#include "city/waste/WasteSpawnerControllerMain.h"

#include "city/waste/WasteSpawnerControllerSceneBase.h"
#include "config/ConfigStatic.h"
#include "config/game/ConfigStaticContinent.h"
#include "config/waste/ConfigStaticWasteContainer.h"
#include "config/waste/ConfigStaticWasteDump.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "engine/menus/MenuBase.h"
#include "menus/container/ContainerMenu.h"
#include "platform/base/Random.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Template.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/model/PlayerDataTimer.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/waste/PlayerDataWasteContainersManager.h"
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"
#include "protocol/values/MinMax.h"
#include "services/ads/AdProvider.h"
#include "services/ads/AdsManagerZT.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CWasteSpawnerControllerMain::Construct(CGameModeManager& modes, CMenuManagerGlobal& menus,
                                            CPlayerDataManagerFacade& managers) {
    gameModeManager = modes;
    menuManagerGlobal = menus;
    facade = managers;
}

void CWasteSpawnerControllerMain::Initialize() {
    poolOfWasteDumps.emplace(Template<CWasteDumpObject>("WasteDump", &CWasteDumpObject::Build),
                             CConfigStaticWasteDump::MaxActiveWasteDumps, Object());
    poolOfContainers.emplace(Template<CWasteContainerObject>("WasteContainer", &CWasteContainerObject::Build),
                             CConfigStaticWasteContainer::MaxActiveWasteContainers, Object());
    // Has to come before the first distribution, which needs the destinations and the counter that
    // decides when a container is due.
    InitSpawnValues();
    InitMissingObjectsToSpawn();
    RegisterEvents();
}

void CWasteSpawnerControllerMain::InitSpawnValues() {
    // Resumes from the waste already dealt with, so a restart does not begin the container rhythm
    // at 0 again.
    generatedObjectsCounter =
        facade->WasteContainers->ContainersClaimedOrDiscarded + facade->WasteDumps->GetRewardsClaimed();
    const bool hasOldContinents = LatestContinent() != EContinent::Continent1_America;
    // FindSpawnData relies on this order: index 0 is the city, 1 the latest continent and 2 the
    // old one, which is added only if the latest continent is not the first.
    for (const Destination id : {Destination::City, Destination::LatestContinent, Destination::OldContinent}) {
        if (id != Destination::OldContinent || hasOldContinents) {
            spawnData.push_back(std::make_shared<CWasteSpawnData>(id, hasOldContinents));
        }
    }
}

void CWasteSpawnerControllerMain::InitMissingObjectsToSpawn() {
    // One claim of either kind within the last hour is enough to skip this. No scene needs to be
    // registered yet, as the assigned counts wait in spawnData until TrySpawnObjects places them.
    if (!facade->WasteDumps->IsAnyWasteDumpClaimedLastHour() &&
        !facade->WasteContainers->IsAnyContainerClaimedLastHour()) {
        TryDistributeObjects(std::min(facade->WasteDumps->GetRemainingWasteDumpsTimeDependent(),
                                      CConfigStaticWasteDump::WasteDumpsGeneratedFirstTime));
    }
}

void CWasteSpawnerControllerMain::RegisterEvents() {
    // Below the level, only the level listener is added. OnLevelChanged calls this method again
    // once the level is reached, and that pass adds the other three listeners.
    if (!facade->Progress->HasReached(CConfigStaticWasteDump::RequiredPlayerLevel)) {
        facade->Progress->OnLevelChanged += Bind(this, &CWasteSpawnerControllerMain::OnLevelChanged);
        return;
    }
    gameModeManager->OnGameModeChange += Bind(this, &CWasteSpawnerControllerMain::OnGameModeChange);
    facade->RefreshUser->OnNewDataLoaded += Bind(this, &CWasteSpawnerControllerMain::ResetAllObjects);
    menuManagerGlobal->OnMenuCloseStartCallback += Bind(this, &CWasteSpawnerControllerMain::OnMenuCloseStart);
}

void CWasteSpawnerControllerMain::OnLevelChanged(int level) {
    if (level >= CConfigStaticWasteDump::RequiredPlayerLevel) {
        // Dropped first, so that later level-ups do not add the three listeners again.
        facade->Progress->OnLevelChanged.RemoveListener(Bind(this, &CWasteSpawnerControllerMain::OnLevelChanged));
        RegisterEvents();
        // A player who stays where the level was reached would find none until another scene.
        OnGameModeChange(gameModeManager->ActiveGameMode());
    }
}

EContinent CWasteSpawnerControllerMain::LatestContinent() const {
    return CConfigStatic::Continent().GetContinent(facade->Progress->HighestUnlockedRegion());
}

EContinent CWasteSpawnerControllerMain::ContinentOf(Destination destination) const {
    if (destination == Destination::City) {
        return EContinent::None;
    }
    return destination == Destination::LatestContinent ? LatestContinent() : EContinent::Continent1_America;
}

// The latest continent is read afresh on each call, while spawnData stays as it was filled at the
// start. If a second continent opens during play, the first one therefore maps to index 2 of a
// list with two entries, and the result is null.
CWasteSpawnData* CWasteSpawnerControllerMain::FindSpawnData(EGameMode gameMode, EContinent continent) const {
    const bool isOld = continent != EContinent::None && continent != LatestContinent();
    const std::size_t index = gameMode == EGameMode::City ? 0 : isOld ? 2 : 1;
    return index < spawnData.size() ? spawnData[index].get() : nullptr;
}

CWasteSpawnData& CWasteSpawnerControllerMain::RegisterSceneController(CWasteSpawnerControllerSceneBase& controller) {
    // Nothing takes an entry out again, so the loops over controllers test each one before use.
    controllers.emplace_back(controller);
    CWasteSpawnData* data = FindSpawnData(controller.GameMode, controller.Continent);
    if (!data) {
        CDebug::LogError("A scene is not among those where waste appears, so it gets none");
    }
    // The stand-by entry spares the scene a null test: its Remaining stays 0, so TrySpawnObjects
    // places nothing.
    return data ? *data : noSpawnData;
}

// The smaller of the batch size and what the player data still allows: a batch of 5 with 3
// remaining gives 3.
int CWasteSpawnerControllerMain::DumpsLeftToSpawnThisHour() const {
    return std::min(CConfigStaticWasteDump::WasteDumpsToGenerate,
                    facade->WasteDumps->GetRemainingWasteDumpsTimeDependent());
}

void CWasteSpawnerControllerMain::TryDistributeObjects(int objectsToDistribute) {
    constexpr SMinMax pause = CConfigStaticWasteDump::NewWasteDumpTimeRangeInSeconds;
    const bool hasDumps = DumpsLeftToSpawnThisHour() > 0 && !facade->WasteDumps->AllWasteDumpsActiveOrClaimed();
    const bool hasContainers = facade->Progress->HasReached(CConfigStaticWasteDump::RequiredPlayerLevel) &&
                               !facade->WasteContainers->AllContainersActiveOrClaimed();
    // Both kinds share one pause, which restarts even if the limits let nothing through. If 90
    // seconds are drawn at time 1000, calls before 1090 assign nothing. The time starts at 0, so
    // the first call is not held up.
    if ((hasDumps || hasContainers) && nextGenerateTime <= CBaseGameShortcut::EpochTime()) {
        DistributeNewObjectsToSpawn(objectsToDistribute);
        nextGenerateTime = CBaseGameShortcut::EpochTime() + SharedRandom::Range(pause.min, pause.max);
    }
}

// Deals waste out in rounds, with a separate cursor for each kind. With three destinations below
// their limits and the dump cursor at 0, four dumps go to entries 0, 1, 2 and 0.
void CWasteSpawnerControllerMain::DistributeNewObjectsToSpawn(int objectsToGenerate) {
    const bool areDumpsDone = facade->WasteDumps->AllWasteDumpsActiveOrClaimed();
    // A full destination uses up no turn, so the any_of test is what ends the loop once all are
    // full. It also stops an empty spawnData before it is indexed or its size is used as a
    // divisor.
    for (int turns = 0; turns < objectsToGenerate && !IsMaximumReached(areDumpsDone) &&
                        std::ranges::any_of(spawnData, &CWasteSpawnData::IsBelowLimit);) {
        const bool isContainer = CanSpawnAnotherContainer(areDumpsDone);
        std::size_t& cursor = isContainer ? lastAssignedWasteContainerIndex : lastAssignedWasteDumpIndex;
        if (CWasteSpawnData& destination = *spawnData[cursor]; destination.IsBelowLimit()) {
            // Counted even if nothing gets assigned: when the dumps are done and no container is
            // allowed, the loop ends only because the turns run out.
            ++turns;
            if (isContainer || !areDumpsDone) {
                Assign(destination, isContainer);
            }
        }
        // Moves on past a full destination too, so that the next pass tries another one.
        cursor = (cursor + 1) % spawnData.size();
    }
}

// Only books the waste. Assigned rises here and Spawned when a scene places the object, so
// Remaining tells the scene how many it still owes. The player data is told of active waste at
// this point, before any object stands.
void CWasteSpawnerControllerMain::Assign(CWasteSpawnData& destination, bool isContainer) {
    ++destination.Of(!isContainer).Assigned;
    ++generatedObjectsCounter;
    if (isContainer) {
        facade->WasteContainers->AddActiveContainers(1);
    } else {
        facade->WasteDumps->AddActiveWasteDumps(1);
        facade->WasteDumps->OnWasteDumpGenerated(CBaseGameShortcut::EpochTime());
    }
}

// The counter includes containers as well as dumps. With an N of 3, a container is due at counts
// 0, 3 and 6; if one is refused there, a dump takes the turn and the count moves on. Once the
// dumps are done, the rhythm no longer matters.
bool CWasteSpawnerControllerMain::CanSpawnAnotherContainer(bool areDumpsDone) const {
    return facade->WasteContainers->MeetsCriteriaToSpawnContainer() &&
           CConfigStatic::WasteContainer().CanGetContainerReward(facade->Progress->Level()) &&
           (areDumpsDone ||
            generatedObjectsCounter % CConfigStaticWasteContainer::ContainerInsteadOfEveryNthWasteDump == 0);
}

// The dump limit ends the distribution for both kinds, while the container limit counts only when
// no dumps are left to give.
bool CWasteSpawnerControllerMain::IsMaximumReached(bool areDumpsDone) const {
    return facade->WasteDumps->ActiveWasteDumps == CConfigStaticWasteDump::MaxActiveWasteDumps ||
           (areDumpsDone &&
            facade->WasteContainers->ContainersActive == CConfigStaticWasteContainer::MaxActiveWasteContainers);
}

void CWasteSpawnerControllerMain::OnGameModeChange(EGameMode mode) {
    constexpr int mostContainersAtOnce = 2;
    if (mode != EGameMode::City && mode != EGameMode::World) {
        return;
    }
    int objectsToDistribute = DumpsLeftToSpawnThisHour();
    // With the dumps used up, the turns are for containers, at most two per call: 5 left with 2
    // active gives 2, and 1 left with 2 active gives 0.
    if (objectsToDistribute == 0 && facade->WasteDumps->AllWasteDumpsActiveOrClaimed()) {
        objectsToDistribute =
            std::clamp(facade->WasteContainers->ContainersLeft() - facade->WasteContainers->ContainersActive, 0,
                       mostContainersAtOnce);
    }
    // Comes before the spawning below, so that waste assigned now can stand in the scene within
    // the same call.
    TryDistributeObjects(objectsToDistribute);

    // Of the continents, only the one that is shown has an active scene.
    for (const auto& controller : controllers) {
        if (controller && controller->GameMode == mode && controller->Object().IsActiveInHierarchy()) {
            controller->TrySpawnObjects();
        }
    }
    // The spawners have filled generatedObjects through the two Get methods, and the exchange
    // empties it for the next change. The list passed on is a temporary that ends with this
    // statement, so a listener that needs it later must copy it. It may be empty.
    OnObjectsGenerated.Invoke(mode, std::exchange(generatedObjects, {}));
}

void CWasteSpawnerControllerMain::ResetAllObjects() {
    facade->WasteDumps->OnWasteDumpsReset();
    facade->WasteContainers->OnContainersReset();
    generatedObjectsCounter = 0;
    // The scenes clear their objects on OnDailyReset but leave the counts alone, so these are
    // zeroed here. Both have to happen before OnGameModeChange, or the old waste would be counted
    // along with the new.
    for (const auto& destination : spawnData) {
        destination->Clear();
    }
    OnDailyReset.Invoke();
    // Lifts the pause, so that the distribution started below does not have to wait.
    nextGenerateTime = 0;
    lastAssignedWasteDumpIndex = 0;
    OnGameModeChange(gameModeManager->ActiveGameMode());
}

CWasteObjectBase& CWasteSpawnerControllerMain::GetWasteDumpObject() {
    CWasteDumpObject& dump = poolOfWasteDumps->Get().item;
    dump.RegisterTimer(facade->PlayerDataTimer->Timer());
    // Noted for the next OnObjectsGenerated; the object goes back through ReturnToPool.
    return *generatedObjects.emplace_back(&dump);
}

CWasteObjectBase& CWasteSpawnerControllerMain::GetWasteContainerObject() {
    return *generatedObjects.emplace_back(&poolOfContainers->Get().item);
}

void CWasteSpawnerControllerMain::ReturnToPool(CWasteObjectBase& waste) {
    if (waste.IsContainer()) {
        poolOfContainers->Return(static_cast<CWasteContainerObject&>(waste));
    } else {
        poolOfWasteDumps->Return(static_cast<CWasteDumpObject&>(waste));
    }
}

// Every click reaches the listeners, but a search starts only for a dump that is not active yet,
// and a menu opens only for a container that is not being processed.
void CWasteSpawnerControllerMain::ProcessClick(CWasteObjectBase& waste) {
    if (!waste.IsContainer() && !waste.IsActive()) {
        facade->WasteDumps->OnProcessingRewardStart(waste, gameModeManager->ActiveGameMode());
    }
    OnWasteDumpClicked.Invoke(waste);
    if (auto* container = dynamic_cast<CWasteContainerObject*>(&waste); container && !container->IsBeingProcessed()) {
        // Stores the result, so a container whose menu did not open can be clicked again.
        container->SetProcessing(TryOpenContainerMenu(*container));
    }
}

bool CWasteSpawnerControllerMain::TryOpenContainerMenu(CWasteContainerObject& container) {
    if (!CBaseGame::Instance().AdsManager->IsAdReady(EAdUnit::Rewarded)) {
        CUiSimpleTooltip::Shared().ShowLocalized("Ads.NotReady");
        CAudioController::Instance().PlayClipOnFailedButtonClick();
        return false;
    }
    return menuManagerGlobal->OpenContainerMenu(container);
}

void CWasteSpawnerControllerMain::OnMenuCloseStart(CMenuBase& menu) {
    // This is called for menus of every type, and the cast filters out the others. Whether a
    // reward was taken is not asked: closing the menu is enough to collect the container.
    const auto* containerMenu = dynamic_cast<CContainerMenu*>(&menu);
    if (containerMenu && containerMenu->ActiveContainerObject()) {
        OnWasteCollect(*containerMenu->ActiveContainerObject());
    }
}

// Offers the object to the spawners until the one that placed it accepts. That spawner forgets it
// at once, so a second call for the same object finds no owner and changes no counts.
void CWasteSpawnerControllerMain::OnWasteCollect(CWasteObjectBase& waste) {
    for (const auto& controller : controllers) {
        if (controller && controller->TryCollectWaste(waste, *facade->WasteDumps)) {
            if (waste.IsContainer()) {
                // Only containers are booked out here. A dump is reported by TryCollectWaste, once
                // its animation has ended.
                facade->WasteContainers->AddActiveContainers(-1);
            }
            return;
        }
    }
}

std::vector<CWasteObjectBase*> CWasteSpawnerControllerMain::GetActiveObjects(EGameMode gameMode) const {
    std::vector<CWasteObjectBase*> objects;
    for (const auto& controller : controllers) {
        if (controller && controller->GameMode == gameMode) {
            std::ranges::copy(controller->GetActiveWasteObjects(), std::back_inserter(objects));
        }
    }
    return objects;
}

int CWasteSpawnerControllerMain::GetObjects(EGameMode gameMode, EContinent continent, bool wasteDumps) const {
    // A spawner keeps its destination when a newer continent opens.
    for (const auto& controller : controllers) {
        if (controller && controller->GameMode == gameMode &&
            (continent == EContinent::None || controller->Continent == continent)) {
            return controller->GetObjects(wasteDumps);
        }
    }
    // Without a matching spawner, the waste already assigned to the destination is still counted,
    // although none of it stands yet.
    CWasteSpawnData* data = FindSpawnData(gameMode, continent);
    return data ? data->Of(wasteDumps).Assigned : 0;
}

std::optional<CActiveWasteObject>
CWasteSpawnerControllerMain::TryGetActiveWasteObjectPosition(bool wasteDump, bool world,
                                                             EContinent preferredContinent) const {
    const EGameMode mode = world ? EGameMode::World : EGameMode::City;
    std::optional<CActiveWasteObject> active;
    for (const auto& controller : controllers) {
        CWasteObjectBase* waste =
            controller && controller->GameMode == mode ? controller->GetActiveWasteObject(wasteDump) : nullptr;
        // A later find replaces the current one until one on the preferred continent turns up.
        // Without such a find, the last spawner that has waste wins.
        if (waste && (!active || active->Continent != preferredContinent)) {
            active = {mode, controller->Continent, waste};
        }
    }
    for (const auto& data : spawnData) {
        // Waste that is only assigned never displaces an object that stands, even one on another
        // continent. It fills an empty result, or replaces another unplaced entry if it is on the
        // preferred continent.
        const bool isBetter = !active || (!active->WasteObject && ContinentOf(data->Id) == preferredContinent);
        if (isBetter && (data->Id != Destination::City) == world && data->Of(wasteDump).Assigned != 0) {
            active = {mode, ContinentOf(data->Id), nullptr};
        }
    }
    return active;
}

} // namespace tramvik
