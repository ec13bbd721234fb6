/*
 * Decides whether a company icon or frame is still locked, by comparing the player's progress with
 * the condition in its config row. The decorator's IsLocked picks the overload for its id type,
 * which looks up the row and passes it on to one shared check. Nothing is cached: each call reads
 * the managers behind the facade again, so an answer can change as the player progresses.
 */
#include "playerdata/profile/PlayerDataCompanyVisual.h"

#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"

namespace tramvik {

namespace {

// Goes by the highest league ever achieved, so dropping to a lower one does not lock a visual
// again.
ELeague HighestLeagueOf(const CPlayerDataManagerFacade& facade) {
    return facade.League->HighestAchievedLeague();
}

// True while the condition is unmet. The region matters only to the completionist condition.
bool IsVisualLocked(const CConfigStaticIconBase& row, ERegion region, const CPlayerDataManagerFacade& facade) {
    // A league on the row takes precedence: its requirement and milestone are then not looked at.
    if (row.UnlockLeague != ELeague::None) {
        return HighestLeagueOf(facade) < row.UnlockLeague;
    }
    const CPlayerDataProgressManager& progress = *facade.Progress;
    // The milestone itself is enough: with a MilestoneValue of 5, a count of 4 is locked and 5 is
    // not.
    switch (row.Requirement) {
    case ECompanyGraphicSource::UnlockLevel:
        return progress.LastSeenLevel() < row.MilestoneValue;
    case ECompanyGraphicSource::Hyperloop:
        return facade.Hyperloop->CompletedHyperloops() < row.MilestoneValue;
    case ECompanyGraphicSource::TransportPass:
        return progress.CompletedTransportPasses() < row.MilestoneValue;
    case ECompanyGraphicSource::TransportPassPremium:
        return progress.CompletedPremiumTransportPasses() < row.MilestoneValue;
    case ECompanyGraphicSource::ClaimedContainers:
        return progress.ClaimedContainersCount() < row.MilestoneValue;
    case ECompanyGraphicSource::FirstPlaceLeague:
        return progress.FirstPlaceLeaguePlacementsCount() < row.MilestoneValue;
    case ECompanyGraphicSource::FirstPlaceLeaderboard:
        return progress.FirstPlaceLeaderboardPlacementsCount() < row.MilestoneValue;
    case ECompanyGraphicSource::HighestAchievedLeague:
        return !CConfigStatic::Leagues().IsLeagueHigherOrEqualThan(HighestLeagueOf(facade), row.UnlockLeague);
    case ECompanyGraphicSource::TheCompletionist:
        // Needs both parts: no vehicle left to get in the region, and its story complete. One of
        // them missing keeps it locked.
        return facade.Vehicles->GetRemainingVehiclesInRegion(region) > 0 ||
               !facade.Contracts->RegionCompleteness.IsRegionStoryComplete(region);
    // A source without a condition here never locks.
    default:
        return false;
    }
}

bool IsVisualLocked(ECompanyIcon icon, const CPlayerDataManagerFacade& facade) {
    const CConfigStaticIcon* row = CConfigStatic::Headquarters().GetConfig(icon);
    // An id without a config row counts as locked, and the check also keeps the null row from
    // being dereferenced.
    return !row || IsVisualLocked(*row, row->Region, facade);
}

bool IsVisualLocked(ECompanyIconFrame frame, const CPlayerDataManagerFacade& facade) {
    const CConfigStaticIconFrame* row = CConfigStatic::Headquarters().GetFrame(frame);
    return !row || IsVisualLocked(*row, ERegion::None, facade);
}

} // namespace

template <class T> bool CPlayerDataCompanyVisualDecorator<T>::IsLocked() const {
    // An owned visual was built with the flag off, so it skips the config lookup and stays
    // unlocked whatever its row demands.
    return isLocked && IsVisualLocked(PlayerData->Icon, *facade);
}

// The template's body is in this source file, so both uses must be instantiated here or other
// files would fail to link.
template class CPlayerDataCompanyVisualDecorator<CPlayerDataCompanyIcon>;
template class CPlayerDataCompanyVisualDecorator<CPlayerDataCompanyFrame>;

} // namespace tramvik
