/*
 * Shows one building at a time and passes requests between its tab pages and the player data.
 * Construct and Init must run before Set, which swaps the building, follows its upgrade events and
 * repaints the frame; ActivateTab then decides which page is visible. Upgrade requests from the
 * pages go to the city manager, and the ones that succeed close the menu. Closing drops the
 * upgrade listener but keeps the building and the remembered tabs, so Set has to run again before
 * events are followed.
 */
#include "menus/buildingdetail/MenuBuildingDetail.h"

#include "art/kit/Faces.h"
#include "art/sounds/AudioSound.h"
#include "config/buildings/CityBuildingType.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigBuildings.h"
#include "core/audio/AudioController.h"
#include "core/camera/Movement.h"
#include "engine/localisation/Tr.h"
#include "engine/localisation/Translation.h"
#include "engine/logging/Debug.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/buildingdetail/MenuBuildingDetailTab.h"
#include "menus/buildingdetail/MenuBuildingDetailTabUpgrade.h"
#include "menus/workshop/WorkshopMenu.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionManager.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/Currency.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <algorithm>
#include <utility>

namespace tramvik {

void CMenuBuildingDetail::Construct(CPlayerDataManagerFacade& managers, CMovement& camera, CPulseController& pulses,
                                    CMainMenu& menu, CHintArrowController& arrows, CMenuManagerCity& menus) {
    PlayerDataFacade = managers;
    movement = camera;
    pulseController = pulses;
    MainMenu = menu;
    hintArrowController = arrows;
    MenuManagerCity = menus;
}

// Construct has to come first, because the base Init of a tab copies PlayerDataFacade out of this
// menu. It also hides the tab, so no page shows until ActivateTab.
CMenuBase& CMenuBuildingDetail::Init(CMenuManagerBase& menuManager) {
    for (const auto& tab : tabs) {
        tab->Init(*this);
    }
    CTranslation::Instance().OnLanguageChanged += Bind(this, &CMenuBuildingDetail::RepaintName);
    return CMenuTramvikBase::Init(menuManager);
}

// buildingGuid must name a building that the city has, as the result is dereferenced at once. With
// activatePreviouslySelectedTab false, the visible page and activeTab stay as they were until
// ActivateTab is called.
void CMenuBuildingDetail::Set(int buildingGuid, bool activatePreviouslySelectedTab) {
    // Must come before building is replaced: afterwards the old building would go on reporting its
    // upgrades to this menu.
    StopFollowingBuilding();
    building = PlayerDataFacade->City->GetBuilding(buildingGuid)->shared_from_this();
    building->OnUpgradeStatusChanged.AddListener(Bind(this, &CMenuBuildingDetail::OnUpgradeStatusChanged));
    RepaintName();
    RepaintTabButtons();
    RepaintArrows();
    SetActiveSound(building->IsUpgradeRunning());
    if (activatePreviouslySelectedTab) {
        // The first visit to a building finds no entry and opens the default tab from its asset
        // config.
        const auto last = lastSelectedBuildingTabs.find(buildingGuid);
        ActivateTab(last != lastSelectedBuildingTabs.end()
                        ? last->second
                        : CResources::Instance().CityBuildings[building->Id()].defaultDetailTab);
    }
}

void CMenuBuildingDetail::StopFollowingBuilding() {
    if (building) {
        building->OnUpgradeStatusChanged.RemoveListener(Bind(this, &CMenuBuildingDetail::OnUpgradeStatusChanged));
    }
}

void CMenuBuildingDetail::ActivateTab(EBuildingDetailTabId tabId) {
    // A locked tab falls back to Upgrade, and the next line remembers that fallback, not the tab
    // that was asked for.
    activeTab = IsTabLocked(tabId) ? EBuildingDetailTabId::Upgrade : tabId;
    lastSelectedBuildingTabs[building->Uid()] = activeTab;
    RepaintTabButtons();
    for (const auto& tab : tabs) {
        tab->SetActive(tab->TabId() == activeTab);
    }
}

void CMenuBuildingDetail::RepaintTab(EBuildingDetailTabId tabId) {
    RepaintName();
    for (const auto& tab : tabs) {
        // A hidden page can be skipped, because SetActive repaints it when it is next shown.
        if (tab->TabId() == tabId && tab->IsShown()) {
            tab->Repaint();
        }
    }
}

GameObject* CMenuBuildingDetail::GetButton(EBuildingDetailTabId tabId) const {
    const auto found = tabButtons.find(tabId);
    if (found == tabButtons.end()) {
        CDebug::LogError(Format("The building menu has no tab {0} to point at", tabId));
        return nullptr;
    }
    return found->second.button.Get();
}

void CMenuBuildingDetail::RepaintName() {
    // The language can change before the first Set, when there is no building yet.
    if (building) {
        buildingName->SetText(NameOf(building->Id()));
        levelText.SetValue(building->Level());
    }
}

// Polls the level, as the upgrade event refreshes it only when the status changes.
void CMenuBuildingDetail::Update() {
    if (building) {
        levelText.SetValue(building->Level());
    }
}

// The headers are shared by all buildings, and the ones missing from this building's
// buildingMenuTabs are hidden here. The bar disappears altogether when there is no choice of tabs.
// Needs a building, unlike RepaintName.
void CMenuBuildingDetail::RepaintTabButtons() {
    const auto& ownTabs = CResources::Instance().CityBuildings[building->Id()].buildingMenuTabs;
    tabBar->SetActive(ownTabs.size() > 1);
    for (const auto& [id, tab] : tabButtons) {
        const bool isLocked = IsTabLocked(id);
        const kit::TabState idle = isLocked ? kit::TabState::Locked : kit::TabState::Normal;
        tab.button->SetActive(std::ranges::count(ownTabs, id) > 0);
        tab.button->Get<kit::TabFace>().SetState(id == activeTab ? kit::TabState::Selected : idle);
        tab.lockLabel->SetActive(isLocked);
        tab.lockLabelText->SetText(Tr("BuildingDetail.Tab.Upgrade.LevelMax", CConfigStaticHeadquarters::UnlockLevel));
    }
}

// Only Headquarters can be locked. It goes by the last seen level, not the current one that the
// requirement rows use; with an UnlockLevel of 5, say, a last seen level of 4 locks it and 5 opens
// it.
bool CMenuBuildingDetail::IsTabLocked(EBuildingDetailTabId tabId) const {
    return tabId == EBuildingDetailTabId::Headquarters &&
           PlayerDataFacade->Progress->LastSeenLevel() < CConfigStaticHeadquarters::UnlockLevel;
}

// The lock is tested first, so a tap on a locked header gives a hint instead of letting
// ActivateTab divert to Upgrade. A tap on the tab already active does nothing, not even a sound.
void CMenuBuildingDetail::SelectTab(EBuildingDetailTabId tabId) {
    if (IsTabLocked(tabId)) {
        pulseController->Pulse(EPulseTarget::Level);
        CUiSimpleTooltip::Shared().ShowLocalized("BuildingDetail.TabTooltip.LockedByLevel",
                                                 CConfigStaticHeadquarters::UnlockLevel);
    } else if (tabId != activeTab) {
        CAudioController::Instance().PlayClipOnTabClick();
        ActivateTab(tabId);
    }
}

Nullable<CPlayerDataBuildingDecorator> CMenuBuildingDetail::Neighbour(bool next) const {
    using enum ECityBuildingId;
    const ECityBuildingType type = building->Type();
    const ECityBuildingId id = building->Id();
    const bool hasArrows = type == ECityBuildingType::Economy || type == ECityBuildingType::Support ||
                           type == ECityBuildingType::Vehicle || id == RecyclingCenter || id == Workshop ||
                           id == RecyclingCenterPremium;
    if (!hasArrows) {
        return nullptr;
    }
    const CPlayerDataCityManager& city = *PlayerDataFacade->City;
    const auto other = next ? city.GetNextBuilding(building->Uid()) : city.GetPreviousBuilding(building->Uid());
    // If the city answers with the building already shown, that counts as no neighbour, so the
    // arrow is hidden rather than leading back to itself.
    return other && other->Uid() != building->Uid() ? other : nullptr;
}

void CMenuBuildingDetail::RepaintArrows() {
    moveNextBuildingButton->SetActive(Neighbour(true) != nullptr);
    movePreviousBuildingButton->SetActive(Neighbour(false) != nullptr);
}

void CMenuBuildingDetail::SelectNeighbour(bool next) {
    if (const auto other = Neighbour(next)) {
        Set(other->Uid(), true);
        movement->MoveToWorldPosition(other->CenteredPos());
    }
}

void CMenuBuildingDetail::OnUpgradeStatusChanged(CPlayerDataBuildingDecorator& changed) {
    RepaintTab(EBuildingDetailTabId::Upgrade);
    SetActiveSound(changed.IsUpgradeRunning());
}

void CMenuBuildingDetail::SetActiveSound(bool state) {
    upgradeSound.SetPlaying(EAudioSound::ConstractionLoop, state, 0.3f);
}

bool CMenuBuildingDetail::IsMaxBuilderLimitReached() const {
    // A building whose own upgrade is running is not reported as blocked by the limit.
    return PlayerDataFacade->City->IsMaxBuilderLimitReached() && !building->IsUpgradeRunning();
}

bool CMenuBuildingDetail::IsMergeRunning() const {
    return building->Id() == ECityBuildingId::Workshop && PlayerDataFacade->Evolution->IsMergeRunning(building->Uid());
}

bool CMenuBuildingDetail::CanBeBuildingUpgraded(bool isSpeedup) const {
    return PlayerDataFacade->City->CanUpgradeBuilding(building->Uid(), isSpeedup);
}

void CMenuBuildingDetail::UpgradeBuilding(bool isQuickUpgrade, RectTransform& spendMoneyPosition) {
    if (PlayerDataFacade->City->UpgradeBuilding(building->Uid(), isQuickUpgrade, &spendMoneyPosition)) {
        CloseMenu();
    }
}

void CMenuBuildingDetail::SpeedupUpgradeBuilding(RectTransform& spendMoneyPosition) {
    // With 1 second or less left nothing is bought and the menu stays open; from 2 seconds on the
    // purchase is tried.
    if (building->BuildingUpgradeSecondsLeft() > 1 &&
        PlayerDataFacade->City->SpeedupUpgradeBuilding(building->Uid(), &spendMoneyPosition)) {
        CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::HardCurrency);
        CloseMenu();
    }
}

void CMenuBuildingDetail::PointAt(RectTransform& target, EArrowDirection direction) {
    if (MenuState() == EMenuState::Opened) {
        hintArrowController->ShowAt(target, direction);
    } else {
        waitingArrows.emplace_back(target, direction);
    }
}

// When the building can neither be upgraded nor is upgrading, nothing is highlighted.
void CMenuBuildingDetail::HighlightBuildingUpgradeButtons() {
    if (activeTab != EBuildingDetailTabId::Upgrade) {
        return;
    }
    if (building->CanBeUpgraded()) {
        GetTab<CMenuBuildingDetailTabUpgrade>()->HighlightUpgradeButtons();
    } else if (building->IsUpgradeRunning()) {
        GetTab<CMenuBuildingDetailTabUpgrade>()->HighlightSpeedUpButton();
    }
}

void CMenuBuildingDetail::DoPointAtAdButtonOfMissingMaterial() {
    if (activeTab == EBuildingDetailTabId::Upgrade) {
        GetTab<CMenuBuildingDetailTabUpgrade>()->PointAtAdButtonOfMissingMaterial();
    }
}

void CMenuBuildingDetail::SetSelectedItemInWorkshop(EMaterialId item) {
    GetTab<CWorkshopMenu>()->SelectItem(item);
}

// selectItem and doInterval matter only for a single item; a list of two or more goes to
// HighlightItems without them.
void CMenuBuildingDetail::DoHighlightItemsToMergeInWorkshop(const std::vector<EMaterialId>& evolutionItems,
                                                            bool selectItem, bool doInterval) {
    if (activeTab != EBuildingDetailTabId::Workshop || evolutionItems.empty()) {
        return;
    }
    if (evolutionItems.size() == 1) {
        GetTab<CWorkshopMenu>()->HighlightItem(evolutionItems.front(), selectItem, doInterval);
    } else {
        GetTab<CWorkshopMenu>()->HighlightItems(evolutionItems);
    }
}

void CMenuBuildingDetail::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    // Empties waitingArrows before the loop starts, so each arrow is shown for one opening only
    // and a PointAt made meanwhile cannot disturb the iteration.
    for (const auto& [target, direction] : std::exchange(waitingArrows, {})) {
        hintArrowController->ShowAt(*target, direction);
    }
}

void CMenuBuildingDetail::MenuCloseStart() {
    // The listener goes before the sound stops, so that a late status change cannot start the loop
    // again.
    StopFollowingBuilding();
    SetActiveSound(false);
    CMenuTramvikBase::MenuCloseStart();
}

void CMenuBuildingDetail::MenuCloseEnd() {
    // The pages stay visible during the closing and are hidden only at its end. activeTab is kept,
    // but IsShown turns false, so RepaintTab leaves the pages alone.
    for (const auto& tab : tabs) {
        tab->SetActive(false);
    }
    CMenuTramvikBase::MenuCloseEnd();
}

} // namespace tramvik
