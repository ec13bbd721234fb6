/*
 * Runs the factories' production lines and answers the requests to make, speed up and collect
 * materials and to buy queue slots. Nothing ticks in the background: a line stores when its front
 * unit started and completes, and RunLine works out from these what has been finished since.
 * ApplyRecords moves the turn to a record's time, opens the factory, lets the handler change it
 * and runs the line again. Handlers run the line first themselves, so that their checks see the
 * queue as it stood at that time. A unit goes from MaterialsInQueue to MaterialsInFinalState, and
 * leaves when it is collected.
 */
#include "config/TableLookup.h"
#include "config/factories/ConfigStaticFactories.h"
#include "protocol/factories/FactoryHits.h"
#include "sandbox/ads/AdAllowances.h"
#include "sandbox/player/Weekend.h"
#include "sandbox/progress/StoryTasks.h"
#include "sandbox/progress/Tutorials.h"
#include "sandbox/warehouse/Warehouse.h"

namespace tramvik::sandbox {

namespace {

// Stands in both times of a line that produces nothing. It is below any real time, so a comparison
// with the turn's time must rule it out first.
constexpr std::int64_t Standing = -1;
constexpr std::size_t LongestUnitId = 64;

// The level is checked on each call, also for a factory that the player already has. A new one
// starts standing, with the base number of slots. The reference points into the player's list, so
// adding another factory may invalidate it.
CFactoryItemDto& OpenFactory(CTurn& turn, EFactoryBuildingId id) {
    Require(Contains(CConfigStatic::Factories().GetFactoriesUpToLevel(turn.Level()), id), "{0} is locked", id);
    if (CFactoryItemDto* factory = FindBy(turn.state.Factories, &CFactoryItemDto::Factory, id)) {
        return *factory;
    }
    return turn.state.Factories.emplace_back(
        CFactoryItemDto{.Factory = id,
                        .QueueSlots = CConfigStaticFactories::FactoryBaseQueueSlotCount,
                        .StartTime = Standing,
                        .CompletionTime = Standing});
}

const CConfigStaticFactoryMaterial& RecipeOf(const CFactoryItemDto& factory, EMaterialId material) {
    return RequireBy(
        RequireRow(CConfigStatic::Factories().GetFactory(factory.Factory), factory.Factory).FactoryMaterials,
        &CConfigStaticFactoryMaterial::Id, material, "recipe for");
}

// The same limit holds for the waiting units and for the finished ones, counted separately.
int CapacityOf(const CFactoryItemDto& factory) {
    return CConfigStaticFactories::GetLineCapacity(factory.QueueSlots);
}

// The level comes from the unit, which got it when it was queued, so levels gained while it waits
// do not change its time. The weekend bonus is looked up for the moment when production starts.
std::int64_t ProductionTime(const CTurn& turn, const CFactoryItemDto& factory, const CFactoryMaterialDto& unit,
                            std::int64_t start) {
    return RecipeOf(factory, unit.MaterialId)
        .GetProductionTime(unit.MaterialProductionStartLevel,
                           WeekendBonus<float>(turn, CConfigStaticFactories::GetWeekendBonus(factory.Factory), start));
}

// A unit starts only while there is room to put it down. With a capacity of 4 and 4 finished
// units, the line stands even if more are queued, until one is collected or a slot is bought.
void StartNextUnit(const CTurn& turn, CFactoryItemDto& factory, std::int64_t start) {
    const bool runs = !factory.MaterialsInQueue.empty() && CountOf(factory.MaterialsInFinalState) < CapacityOf(factory);
    factory.StartTime = runs ? start : Standing;
    factory.CompletionTime =
        runs ? start + ProductionTime(turn, factory, factory.MaterialsInQueue.front(), start) : Standing;
}

/// Runs the line up to the turn's time, or until the unit `stopAt` is the one in production.
void RunLine(const CTurn& turn, CFactoryItemDto& factory, std::string_view stopAt = {}) {
    // A standing line starts at the turn's time, so the time that it stood is not made up for. An
    // empty queue passes here too, which sets both times to Standing and keeps the loop from
    // reading the front of an empty list.
    if (factory.CompletionTime == Standing || factory.MaterialsInQueue.empty()) {
        StartNextUnit(turn, factory, turn.Time());
    }
    // With units of 60 s, a start at 1000 and a turn at 1130, the first is done at 1060 and the
    // second at 1120, and the third runs until 1180. The loop ends there, as 1180 is still to
    // come.
    while (factory.CompletionTime != Standing && factory.CompletionTime <= turn.Time() &&
           factory.MaterialsInQueue.front().MaterialGuid != stopAt) {
        factory.MaterialsInFinalState.push_back(factory.MaterialsInQueue.front());
        factory.MaterialsInQueue.erase(factory.MaterialsInQueue.begin());
        // The next unit starts when the last one was completed, not now, so production while the
        // player was away has no gaps. The time is passed by value, since the call overwrites the
        // field.
        StartNextUnit(turn, factory, factory.CompletionTime);
    }
}

/// Applies a request's records, each at its own time, and answers with the factories that they touched.
template <class Record, class Response>
void ApplyRecords(CTurn& turn, const std::vector<Record>& records, std::int64_t Record::* time,
                  void (*apply)(CTurn&, CFactoryItemDto&, const Record&), Response& response) {
    for (const Record& record : records) {
        // Comes first, because opening the factory, the handler and RunLine all work with the turn
        // that this sets.
        turn.At(record.*time);
        CFactoryItemDto& factory = OpenFactory(turn, record.Factory);
        apply(turn, factory, record);
        // Puts the handler's change into effect: it starts a unit that was queued on an empty
        // line, moves on one that was sped up, and resumes a line that had no room.
        RunLine(turn, factory);
        // Entries are found by factory, so several records for one factory share an entry that
        // holds the state after the last of them.
        FindOrAdd(response.ModifiedFactories, &CFactoryItemDto::Factory, record.Factory) = factory;
    }
    response.ModifiedData = turn.Changes();
}

/// The tutorial tops the player up for their first order, without a request of its own.
void TopUp(CTurn& turn, SMaterial wanted) {
    // Gives just the difference: if 5 are wanted and 2 are in stock, it gives 3, and the spending
    // that follows uses them up.
    if (const int missing = wanted.Value - turn.Stock(wanted.Id); missing > 0) {
        turn.Give({wanted.Id, missing}, ESpendMaterialSource::FactoryRequirement);
    }
}

void QueueUnit(CTurn& turn, CFactoryItemDto& factory, const CFactoryMakeMaterialRecord& record) {
    // Units that are due leave the queue first, which may free the place that this order needs.
    RunLine(turn, factory);
    const CConfigStaticFactoryMaterial& recipe = RecipeOf(factory, record.MaterialToMake);
    turn.RequireLevel(recipe.UnlockLevel());
    Require(CountOf(factory.MaterialsInQueue) < CapacityOf(factory), "the queue of {0} is full", factory.Factory);
    const std::string& id = record.MaterialGuid;
    // Speeding up and collecting find a unit by this id alone, so it must be unique among the
    // waiting and the finished units. Once the unit is collected, its id may be used again.
    Require(!id.empty() && id.size() <= LongestUnitId &&
                !FindBy(factory.MaterialsInQueue, &CFactoryMaterialDto::MaterialGuid, id) &&
                !FindBy(factory.MaterialsInFinalState, &CFactoryMaterialDto::MaterialGuid, id),
            "the unit's id cannot be used");
    const ETutorialState tutorial = turn.state.Progress.TutorialStates.TutorialStateGlobal;
    // Relies on the order of the enumerators: the window opens with TrainClaimed and closes just
    // before MaterialInProduction.
    const bool isFirstOrder =
        tutorial >= ETutorialState::TrainClaimed && tutorial < ETutorialState::MaterialInProduction;
    for (const auto& part : recipe.RequiredMaterials) {
        if (isFirstOrder) {
            TopUp(turn, {part.Id, part.Amount});
        }
        turn.Spend({part.Id, part.Amount}, ESpendMaterialSource::FactoryRequirement);
    }
    factory.MaterialsInQueue.push_back({id, turn.SeenLevel(), recipe.Id});
    FollowTutorial(turn, ETutorialState::TrainClaimed, ETutorialState::MaterialInProduction);
}

void SpeedUpUnit(CTurn& turn, CFactoryItemDto& factory, const CHitFactorySpeedupRecord& record) {
    // Stops at the requested unit even if its time has run out, so that it is still at the front
    // for the check below. Units before it are finished as usual.
    RunLine(turn, factory, record.MaterialGuid);
    Require(factory.CompletionTime != Standing && factory.MaterialsInQueue.front().MaterialGuid == record.MaterialGuid,
            "that unit is not in production");
    // An ad replaces the price. Without one, hard currency is asked for once the tutorial is done,
    // and until then the speedup is free.
    if (record.IsSpedUpByAd) {
        PayWithAd(turn, EAdType::FactorySpeedup);
    } else if (turn.state.Progress.TutorialStates.TutorialStateGlobal == ETutorialState::Done) {
        turn.SpendHard(CConfigStaticFactories::SpeedupPrice(factory.CompletionTime - turn.Time()),
                       ESpendCurrencySource::FactorySpeedup);
    }
    // The unit is now due, but stays in the queue until ApplyRecords runs the line. The next one
    // then starts at this same moment.
    factory.CompletionTime = turn.Time();
    turn.Count(EChallengeId::UseAnySpeedup);
}

void CollectUnit(CTurn& turn, CFactoryItemDto& factory, const CHitFactoryCollectRecord& record) {
    RunLine(turn, factory);
    std::vector<CFactoryMaterialDto>& finished = factory.MaterialsInFinalState;
    // The material is copied, because the unit itself is erased before the product is given.
    const EMaterialId material =
        RequireBy(finished, &CFactoryMaterialDto::MaterialGuid, record.ProcessGuid, "finished unit").MaterialId;
    const int amount = RecipeOf(factory, material).Amount;
    // The tutorial's unit is exempt, so that a lack of space does not hold up the tutorial.
    if (turn.state.Progress.TutorialStates.TutorialStateGlobal != ETutorialState::MaterialInProduction) {
        RequireSpace(turn, amount);
    }
    std::erase_if(finished, [&](const CFactoryMaterialDto& unit) { return unit.MaterialGuid == record.ProcessGuid; });
    turn.Give({material, amount}, ESpendMaterialSource::FactoryProduct);
    AdvanceStory(turn, EStoryProgressionRequirement::MakeMaterialInFactory, factory.Factory);
    FollowTutorial(turn, ETutorialState::MaterialInProduction, ETutorialState::Done);
}

void BuySlots(CTurn& turn, CFactoryItemDto& factory, const CFactoryUpgradeRecord& record) {
    RunLine(turn, factory);
    // The limit is compared with the slots still to be had. If the maximum were 8 and the factory
    // had 6, a request for 2 would pass and one for 3 would fail.
    Require(record.NumberOfUpgrades > 0 &&
                record.NumberOfUpgrades <= CConfigStaticFactories::FactoryMaxQueueSlotCount - factory.QueueSlots,
            "{0} cannot get {1} more slots", factory.Factory, record.NumberOfUpgrades);
    for (int i = 0; i < record.NumberOfUpgrades; ++i) {
        // The price is looked up by the slots held before this one is added. Two upgrades from 2
        // slots ask for the prices at 2 and at 3.
        turn.SpendHard(CConfigStaticFactories::FactoryUpgradePrice(factory.QueueSlots++),
                       ESpendCurrencySource::FactoryUpgrade);
        AdvanceStory(turn, EStoryProgressionRequirement::UpgradeFactory);
    }
}

void MakeMaterial(CTurn& turn, const CHitFactoryMakeMaterialRequest& request,
                  CHitFactoryMakeMaterialResponse& response) {
    ApplyRecords(turn, request.MakeMaterialRecords, &CFactoryMakeMaterialRecord::StartTime, QueueUnit, response);
}

void SpeedUpFactory(CTurn& turn, const CHitFactorySpeedupRequest& request, CHitFactorySpeedupResponse& response) {
    ApplyRecords(turn, request.FactorySpeedupRecords, &CHitFactorySpeedupRecord::SpeedupClickTime, SpeedUpUnit,
                 response);
    // Must follow ApplyRecords, which fills ModifiedData.
    response.RemainingAdsComplement = response.ModifiedData->AdsComplement;
}

void CollectMaterial(CTurn& turn, const CHitFactoryCollectRequest& request, CHitFactoryCollectResponse& response) {
    ApplyRecords(turn, request.CollectMaterialRecords, &CHitFactoryCollectRecord::ClickTime, CollectUnit, response);
}

void UpgradeFactory(CTurn& turn, const CHitFactoryUpgradeRequest& request, CHitFactoryUpgradeResponse& response) {
    ApplyRecords(turn, request.FactoryUpgradeRecords, &CFactoryUpgradeRecord::ClickTime, BuySlots, response);
}

void ServeFactories(CRouter& router) {
    router.On(MakeMaterial);
    router.On(SpeedUpFactory);
    router.On(CollectMaterial);
    router.On(UpgradeFactory);
}

void CatchUpFactories(CTurn& turn) {
    for (CFactoryItemDto& factory : turn.state.Factories) {
        RunLine(turn, factory);
    }
}

/// Catches up before the calendar's "weekends" turn, since what was made meanwhile had the bonuses of the last one.
const FeatureRegistration
    factories({.name = "factories", .stage = EStage::Calendar, .serve = ServeFactories, .onConnect = CatchUpFactories});

} // namespace

} // namespace tramvik::sandbox
