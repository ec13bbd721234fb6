/*
 * Decides which tabs of the vehicles menu are shown, locked and named, and what number their
 * markers carry. RefreshActiveStatus derives the lock from the player's progress, and the marker's
 * callback reads that lock before it counts. The two kinds of tab differ in their unlock rule,
 * their count and the tooltip for a locked tab.
 */
#include "menus/vehicles/VehiclesMenuTabButton.h"

#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "core/assets/Looks.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/texts/TranslationUnlockAtLevel.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CVehiclesMenuTabButtonBase::Construct(CPlayerDataManagerFacade& facade, CMainMenu& menu) {
    playerDataFacade = facade;
    mainMenu = menu;
}

void CVehiclesMenuTabButtonBase::RefreshMarker() {
    // Passes a function and not a number, so the lock and the count are read when the marker asks.
    // A locked tab reports 0, whatever lies behind it.
    marker.Set(*mainMenu->MarkerManager, Bind(this, [this] { return IsLocked() ? 0 : MarkerNumber(); }),
               EUiMarkerType::Info, EUiMarkerTextType::Number);
}

void CVehiclesMenuTabButton::RefreshActiveStatus() {
    // With the highest unlocked region at 3, region 2 gives -1 and is open, region 4 gives 1 and
    // is shown but locked, and region 5 gives 2 and is hidden.
    const int regionsAhead =
        ToUnderlying(tabButtonRegion) - ToUnderlying(playerDataFacade->Progress->HighestUnlockedRegion());
    Object().SetActive(regionsAhead <= 1);
    SetIsLocked(regionsAhead > 0);
    // Sets the state it already has, because SetState also writes the caption, which depends on
    // progress.
    SetState(IsActive() ? ETabMenuState::Active : ETabMenuState::Inactive);
}

void CVehiclesMenuTabButton::SetState(ETabMenuState state) {
    CTabButton::SetState(state);
    // The bar has room for four names.
    const bool isNamed = IsActive() || playerDataFacade->Progress->HighestUnlockedRegion() <= ERegion::Region3;
    // The number stays in either case. Up to Region3 the next region's locked tab is shown as
    // well, which makes four names; beyond that only the active tab keeps its name.
    tabName->SetText(Format(isNamed ? "{0}. {1}" : "{0}", ToUnderlying(tabButtonRegion), NameOf(tabButtonRegion)));
}

int CVehiclesMenuTabButton::MarkerNumber() const {
    const CPlayerDataVehiclesManager& vehicles = *playerDataFacade->Vehicles;
    // Counts over the owned vehicles, so a missing one never adds to the marker.
    return static_cast<int>(std::ranges::count_if(vehicles.GetAllVehicles(), [&](const auto& vehicle) {
        return vehicle->VehicleRegion() == tabButtonRegion &&
               vehicles.CanShowMarkerForVehicleThatCanBeUpgraded(*vehicle);
    }));
}

void CVehiclesMenuTabButton::ShowTooltipOnTabLocked() {
    CUiSimpleTooltip::Shared().Show(CTranslationUnlockAtLevel::GetLocalizedTextWithDetail(tabButtonRegion));
}

void CBrokenVehiclesMenuTabButton::RefreshActiveStatus() {
    // Only locks the tab and never hides it, unlike the tabs of the regions.
    SetIsLocked(
        !playerDataFacade->Progress->HasReached(CConfigStaticVehicleReliability::VehicleReliabilityUnlockLevel));
}

int CBrokenVehiclesMenuTabButton::MarkerNumber() const {
    return playerDataFacade->Vehicles->GetBrokenVehiclesCount();
}

void CBrokenVehiclesMenuTabButton::ShowTooltipOnTabLocked() {
    CUiSimpleTooltip::Shared().ShowLocalized("Generic.UnlockAt",
                                             CConfigStaticVehicleReliability::VehicleReliabilityUnlockLevel);
}

} // namespace tramvik
