/*
 * Decides whether a player may use a company icon or frame: it is either in the player's own list
 * or earned by progress under the conditions of its configuration row. The answer is worked out
 * from the present state on each call, and nothing is stored. Both public functions find the row
 * and leave the conditions to one shared check.
 */
#include "sandbox/account/CompanyGraphics.h"

#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "protocol/league/LeagueDto.h"
#include "sandbox/contracts/ContractBoard.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

// Asks for every listed vehicle of the region and every finished story contract. A list with no
// entries counts as fulfilled.
bool IsRegionComplete(const CTurn& turn, ERegion region) {
    return std::ranges::all_of(CConfigStatic::Vehicles().GetVehicles(region, false),
                               [&](EVehicleId id) { return FindVehicle(turn, id) != nullptr; }) &&
           std::ranges::all_of(CConfigStatic::StoryContracts().GetContractsFromRegion(region),
                               [&](const auto* story) { return IsStoryFinished(turn, story->StoryContract); });
}

// The order of the checks matters: a premium row is not earned by any progress, and a row with a
// league is judged by that alone, whatever its Requirement says.
bool IsEarned(const CTurn& turn, const CConfigStaticIconBase& row, ERegion region) {
    if (row.IsPremium) {
        return false;
    }
    if (row.UnlockLeague != ELeague::None) {
        // A player without league data has not earned it. The highest league reached counts, so
        // falling back later locks nothing.
        return turn.state.League && turn.state.League->HighestAchievedLeague >= row.UnlockLeague;
    }
    const CPlayerDataProgressDto& progress = turn.state.Progress;
    // Reaching the milestone is enough: with a MilestoneValue of 10, a count of 9 fails and 10
    // passes.
    switch (row.Requirement) {
    case ECompanyGraphicSource::UnlockLevel:
        return progress.LastSeenLevel >= row.MilestoneValue;
    case ECompanyGraphicSource::Hyperloop:
        return turn.state.Hyperloop.CompletedTaskCount >= row.MilestoneValue;
    case ECompanyGraphicSource::TransportPass:
        return progress.CompletedTransportPasses >= row.MilestoneValue;
    case ECompanyGraphicSource::TransportPassPremium:
        return progress.CompletedPremiumTransportPasses >= row.MilestoneValue;
    case ECompanyGraphicSource::ClaimedContainers:
        return progress.ClaimedContainersCount >= row.MilestoneValue;
    case ECompanyGraphicSource::FirstPlaceLeague:
        return progress.FirstPlaceLeaguePlacementsCount >= row.MilestoneValue;
    case ECompanyGraphicSource::FirstPlaceLeaderboard:
        return progress.FirstPlaceLeaderboardPlacementsCount >= row.MilestoneValue;
    case ECompanyGraphicSource::TheCompletionist:
        return IsRegionComplete(turn, region);
    // A source without a case above counts as earned, so a new one that has a condition needs its
    // own case, or its rows open to everybody.
    default:
        return true;
    }
}

} // namespace

// An icon in the player's list is unlocked even when the configuration has no row for it; one
// found in neither is locked.
bool IsUnlocked(const CTurn& turn, ECompanyIcon icon) {
    const auto rows = CConfigStatic::Headquarters().GetAllIcons();
    const auto* row = FindBy(rows, &CConfigStaticIcon::Id, icon);
    return FindBy(turn.state.Headquarters.Icons, &SCompanyIconDto::Id, icon) ||
           (row && IsEarned(turn, *row, row->Region));
}

// Works as for icons, but passes no region, which matters only to a row that asks for a complete
// one.
bool IsUnlocked(const CTurn& turn, ECompanyIconFrame frame) {
    const auto rows = CConfigStatic::Headquarters().GetAllFrames();
    const auto* row = FindBy(rows, &CConfigStaticIconFrame::Id, frame);
    return FindBy(turn.state.Headquarters.Frames, &SCompanyFrameDto::Id, frame) ||
           (row && IsEarned(turn, *row, ERegion::None));
}

} // namespace tramvik::sandbox
