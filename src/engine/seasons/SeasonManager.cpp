/*
 * Keeps the current season in one variable for the whole process and switches objects by it.
 * `Init` works the season out, and the scene search collects the activators and refreshes them.
 * When the app regains focus the date is checked again, and the known activators are refreshed
 * only if the season has changed.
 */
#include "engine/seasons/SeasonManager.h"

#include "engine/logging/Debug.h"
#include "platform/base/ProcessState.h"
#include "platform/scene/GameObject.h"

#include <algorithm>

namespace tramvik {
namespace {

ESeason activeSeason = ESeason::None;
const ResetHook resetActiveSeason([] { activeSeason = ESeason::None; });

bool IsLeapDay(CSeason::SDate date) {
    return date.Day == 29 && date.Month == 2;
}

} // namespace

void CSeasonActivator::TrySetActive() {
    // An object whose season is `None` shows while no season is running.
    Object().SetActive(season == CSeasonManager::ActiveSeason());
}

ESeason CSeasonManager::ActiveSeason() {
    return activeSeason;
}

void CSeasonManager::Init(std::vector<CSeason> seasons) {
    allSeasons = std::move(seasons);
    activeSeason = SeasonOfToday();
}

void CSeasonManager::FindAndRefreshAllSeasonalObjectsInScene() {
    // Inactive objects have to be included, or those switched off earlier could never be found and
    // switched on again.
    const std::vector<CSeasonActivator*> found = GameObject::FindAllAnywhere<CSeasonActivator>(Inactive::Include);
    allSeasonActivators.assign(found.begin(), found.end());
    RefreshAllSeasonalObjects();
}

void CSeasonManager::RefreshAllSeasonalObjects() {
    for (const Ref<CSeasonActivator>& activator : allSeasonActivators) {
        // Activators may have been destroyed since the search.
        if (activator) {
            activator->TrySetActive();
        }
    }
}

bool CSeasonManager::AreSeasonsValid() const {
    bool valid = true;
    for (const CSeason& season : allSeasons) {
        if (IsLeapDay(season.From) || IsLeapDay(season.To)) {
            CDebug::LogError(Format("The season {0} begins or ends on 29 February, which most years lack", season.Id));
            valid = false;
        }
    }
    return valid;
}

void CSeasonManager::OnAppFocus(bool focused) {
    if (!focused || SeasonOfToday() == activeSeason) {
        return;
    }
    // Must be set before the refresh, because the activators read it.
    activeSeason = SeasonOfToday();
    RefreshAllSeasonalObjects();
}

ESeason CSeasonManager::SeasonOfToday() const {
    // The list is searched in order, which lets the first of two overlapping seasons win.
    const auto found = std::ranges::find_if(allSeasons, &CSeason::IsActive);
    return found != allSeasons.end() ? found->Id : ESeason::None;
}

} // namespace tramvik
