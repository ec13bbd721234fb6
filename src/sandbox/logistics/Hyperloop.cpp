/*
 * Runs the hyperloop, which stays in the city for a while, takes the materials of its current task
 * for a reward, and comes back after a wait. Two dates hold its state: ExpirationTime ends the
 * stay and is 0 after a claim, and NextAvailableTime ends the wait. Activating starts a stay, and
 * claiming ends it early. The next task is drawn ahead, and moves up when the current one is
 * claimed, skipped or lost.
 */
#include "config/logistics/ConfigStaticHyperloop.h"
#include "protocol/logistics/HyperloopHits.h"
#include "sandbox/player/Draws.h"
#include "sandbox/player/Weekend.h"
#include "sandbox/progress/StoryTasks.h"

namespace tramvik::sandbox {

namespace {

CHyperloopRequirementDto DrawHyperloopTask(const CTurn& turn, std::int64_t order) {
    const CConfigStaticHyperloop& table = CConfigStatic::Hyperloop();
    // Raised to the unlock level, because tasks are also drawn for players who are still below it.
    const int level = std::max(turn.SeenLevel(), CConfigStaticHyperloop::MinHyperloopLevel);
    CHyperloopRequirementDto task{.TaskOrder = order};
    // Depends on the count at the time of drawing. A next task drawn ahead keeps its materials,
    // even if the count rises before its turn comes.
    task.Materials = table.GetTask(turn.state.Hyperloop.CompletedTaskCount).GetRequiredMaterials(level);
    task.Reward.Ensure().Materials = table.GetSpecialItemsReward(level);
    // A single draw decides on the whole list: the task gets each of the bonus rewards or none.
    if (DrawChance(table.BonusReward.ChanceToGenerate)) {
        for (const SCurrencyReward& bonus : table.BonusReward.Rewards) {
            task.Reward->Currencies.push_back(bonus.GetModifiedCurrency(turn.Region(), false));
        }
    }
    task.DebugData.Ensure();
    return task;
}

void PrepareHyperloop(CTurn& turn) {
    CHyperloopDto& hyperloop = turn.state.Hyperloop;
    // The client wants both tasks in every record, even while the hyperloop is locked.
    if (!hyperloop.CurrentRequirement) {
        hyperloop.CurrentRequirement = DrawHyperloopTask(turn, 0);
        hyperloop.NextRequirement = DrawHyperloopTask(turn, 1);
    }
    // A clock that was set back leaves the dates up to a day too late.
    const std::int64_t latestExpiration = turn.now + CConfigStaticHyperloop::HyperloopDurationInSecs;
    // Lowers a date that lies too far ahead, and leaves earlier ones alone, also the 0 that a
    // claim sets.
    hyperloop.ExpirationTime = std::min(hyperloop.ExpirationTime, latestExpiration);
    hyperloop.NextAvailableTime =
        std::min(hyperloop.NextAvailableTime, latestExpiration + CConfigStaticHyperloop::HyperloopCooldownInSecs);
}

void MoveToNextTask(CTurn& turn) {
    CHyperloopDto& hyperloop = turn.state.Hyperloop;
    // The next task must move up before the draw overwrites it. Orders 0 and 1 become 1 and 2.
    hyperloop.CurrentRequirement = hyperloop.NextRequirement;
    hyperloop.NextRequirement = DrawHyperloopTask(turn, hyperloop.CurrentRequirement->TaskOrder + 1);
}

std::int64_t NextArrival(const CTurn& turn, std::int64_t departure) {
    return CConfigStaticHyperloop::GetNextArrival(turn.state.Hyperloop.ExpirationTime, departure,
                                                  WeekendBonus<int>(turn, EWeekendEventBonus::ReducedHyperloop));
}

void ActivateHyperloop(CTurn& turn, const CHitActivateHyperloopRequest& request,
                       CHitActivateHyperloopResponse& response) {
    turn.RequireLevel(CConfigStaticHyperloop::MinHyperloopLevel);
    CHyperloopDto& hyperloop = turn.state.Hyperloop;
    // A claim has set the date to 0, so this holds back a second activation just while a stay is
    // running.
    Require(turn.Time() >= hyperloop.ExpirationTime, "the hyperloop is in the city");
    // Zero or less once the wait is over, and above zero while a speedup still has something to
    // shorten.
    const std::int64_t wait = hyperloop.NextAvailableTime - turn.Time();
    if (request.IsSpeedUpped) {
        turn.SpendHard(CConfigStatic::Hyperloop().GetSpeedupPrice(wait), ESpendCurrencySource::Hyperloop);
    } else {
        Require(wait <= 0, "the hyperloop comes in {0} s", wait);
    }
    // As in the client, a task is lost when it runs out, and the next one when its whole wait has passed.
    if (hyperloop.ExpirationTime > 0 || (hyperloop.NextAvailableTime > 0 && wait <= 0)) {
        MoveToNextTask(turn);
    }
    hyperloop.ExpirationTime = turn.Time() + CConfigStaticHyperloop::HyperloopDurationInSecs;
    // NextArrival also reads ExpirationTime, so this line must follow the one that sets it.
    hyperloop.NextAvailableTime = NextArrival(turn, hyperloop.ExpirationTime);
    response.Data = hyperloop;
    response.ModifiedDataDto = turn.Changes();
}

void DeliverHyperloopTask(CTurn& turn, const CHyperloopRequirementDto& task) {
    // The materials are spent before the rewards are given, so a reward cannot pay for its own
    // task.
    for (const SMaterial& material : task.Materials) {
        turn.Spend(material, ESpendMaterialSource::HyperloopRequirement);
    }
    for (const SMaterial& material : task.Reward->Materials) {
        turn.Give(material, ESpendMaterialSource::HyperloopReward);
    }
    for (const SCurrency& currency : task.Reward->Currencies) {
        turn.Give(currency, ESpendCurrencySource::HyperloopReward);
    }
    // Counted before ClaimHyperloop draws another task, which thus gets the materials for the new
    // count.
    ++turn.state.Hyperloop.CompletedTaskCount;
    AdvanceStory(turn, EStoryProgressionRequirement::DispatchHyperloop);
    turn.Count(EChallengeId::DispatchHyperloop);
}

void ClaimHyperloop(CTurn& turn, const CHitClaimHyperloopRequest& request, CHitClaimHyperloopResponse& response) {
    CHyperloopDto& hyperloop = turn.state.Hyperloop;
    // The last second of the stay still counts. After a claim the date is 0, so the same stay
    // cannot be claimed twice.
    Require(turn.Time() <= hyperloop.ExpirationTime, "the hyperloop is not in the city");
    // Skipping spends and gives nothing and does not raise the count, but ends the stay and moves
    // on like a delivery.
    if (!request.SkipHyperloop) {
        DeliverHyperloopTask(turn, *hyperloop.CurrentRequirement);
    }
    // Worked out while ExpirationTime still holds the end of this stay, which NextArrival reads.
    // The next line clears it.
    hyperloop.NextAvailableTime = NextArrival(turn, turn.Time());
    hyperloop.ExpirationTime = 0;
    MoveToNextTask(turn);
    response.HyperloopData = hyperloop;
    response.ModifiedData = turn.Changes();
}

void ServeHyperloop(CRouter& router) {
    router.On(ActivateHyperloop);
    router.On(ClaimHyperloop);
}

const FeatureRegistration
    hyperloopFeature({.name = "hyperloop", .serve = ServeHyperloop, .onConnect = PrepareHyperloop});

} // namespace

} // namespace tramvik::sandbox
