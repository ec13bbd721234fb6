/*
 * Merges evolution items in the city's workshops, where several items of one tier become an item
 * of the next. StartMerge takes the payment and the lower items and stores a running merge with
 * its completion time; ClaimMerge removes that merge and gives the product, once the time is up or
 * for hard currency before it. A merge belongs to its workshop by the building id, and the list
 * holds at most one for each workshop.
 */
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/vehicles/VehicleHits.h"
#include "sandbox/progress/StoryTasks.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

using Merge = CPlayerDataEvolutionItemMergeDto;

void StartMerge(CTurn& turn, const CHitStartEvolutionItemMergeRequest& request,
                CHitStartEvolutionItemMergeResponse& response) {
    turn.RequireLevel(CConfigStaticVehicleEvolution::MinEvolutionLevel);
    const auto& workshop =
        RequireBy(turn.state.City.Buildings, &CPlayerDataBuildingDto::BuildingId, request.BuildingId, "building");
    std::vector<Merge>& merges = turn.state.EvolutionMerge.RunningMerges;
    // A finished merge stays in the list until it is claimed, so it too keeps the workshop busy.
    Require(workshop.CityBuildingId == ECityBuildingId::Workshop && !workshop.IsInStash &&
                !FindBy(merges, &Merge::WorkshopGuid, workshop.BuildingId),
            "building {0} is no free workshop", workshop.BuildingId);

    const CConfigStaticMerging& table = CConfigStatic::Merging();
    const auto& product =
        RequireBy(table.Materials(), &CConfigStaticEvolutionMaterial::MaterialId, request.MaterialToMerge, "item");
    // The tier of the items that go in. A product with 3 stars is priced and timed as 2, and a
    // product with 1 star gives 0 and is refused, since there is no lower tier to merge.
    const int stars = product.StarsCount - 1;
    Require(stars > 0, "{0} is not merged from anything", product.MaterialId);
    turn.Spend({ECurrency::SoftCurrency, table.GetRequiredSoftCurrency(stars)},
               ESpendCurrencySource::EvolutionItemMerge);
    turn.Spend({table.GetEvolutionItemOneTierLower(product.MaterialId), CConfigStaticMerging::ItemsRequiredToMerge},
               ESpendMaterialSource::EvolutionItemMerge);

    // A faster workshop divides the time: 3600 s at a multiplier of 1.5 takes 2400 s. The end is
    // fixed here, so a later change of the workshop's level does not alter a merge that is under
    // way.
    const double speed = table.GetMergingSpeedMultiplier(workshop.Level);
    const std::int64_t duration = ToLong(static_cast<double>(table.GetMergingDuration(stars)) / speed);
    merges.push_back({turn.Time() + duration, workshop.BuildingId, product.MaterialId});
    response.RunningMerges = turn.state.EvolutionMerge;
    response.ModifiedData = turn.Changes();
}

void ClaimMerge(CTurn& turn, const CHitClaimEvolutionItemMergeRequest& request,
                CHitClaimEvolutionItemMergeResponse& response) {
    std::vector<Merge>& merges = turn.state.EvolutionMerge.RunningMerges;
    // A copy and not a reference, because the row is erased below while its workshop id and
    // material are still needed.
    const Merge merge = RequireBy(merges, &Merge::WorkshopGuid, request.BuildingId, "merge in workshop");
    const std::int64_t secondsLeft = merge.CompletionTime - turn.Time();
    if (request.IsSpeedup) {
        turn.SpendHard(CConfigStatic::Merging().GetSpeedupPrice(secondsLeft), ESpendCurrencySource::EvolutionSpeedup);
    } else {
        // Claimable from the very second of completion. For a merge that ends at 1000, a claim at
        // 940 is told that 60 s are left.
        Require(secondsLeft <= 0, "the merge takes {0} s more", secondsLeft);
    }
    std::erase_if(merges, [&](const Merge& each) { return each.WorkshopGuid == merge.WorkshopGuid; });
    turn.Give({merge.MaterialId, CConfigStaticMerging::FinalAmountOfItemsAfterMerge},
              ESpendMaterialSource::EvolutionItemMerge);
    turn.Count(EChallengeId::MergeEvolutionItem);
    AdvanceStory(turn, EStoryProgressionRequirement::MergeEvolutionItem);
    // Copied after the erase, so the client no longer sees the claimed merge.
    response.RunningMerges = turn.state.EvolutionMerge;
    response.ModifiedData = turn.Changes();
}

void ServeWorkshops(CRouter& router) {
    router.On(StartMerge);
    router.On(ClaimMerge);
}

const FeatureRegistration workshops({.name = "workshops", .serve = ServeWorkshops});

} // namespace

} // namespace tramvik::sandbox
