/*
 * Fills the bar of raw materials at the bottom of the world view and handles taps on it. Rebuild
 * lists the materials to show, sets their positions and hands them to the pool, at Init and again
 * whenever a world building is unlocked. The pool is active only from the start of an opening to
 * the end of a closing. GoToMaterial and GoToCity lead out of the menu, and share isLoadingCity so
 * that a jump cannot start while the city loads.
 */
#include "menus/materials/MaterialMenu.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/game/ConfigStaticContinent.h"
#include "config/game/Continent.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "core/assets/BundleManager.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigGoods.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/materials/MaterialMenuItem.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/di/Container.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/WorldBuildingId.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToData.h"
#include "ui/guidance/TutorialStateBasedItem.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/MainMenuButtonsLayout.h"
#include "ui/hud/mainmenu/MenuUnderlay.h"
#include "ui/menubase/WorldMenuBase.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/texts/TranslationUnlockAtLevel.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"
#include "world/regions/JumpToWorldController.h"

#include <algorithm>

namespace tramvik {

namespace {

// Needs every image of the material. One without any images counts as loaded.
bool IsPictureLoaded(EMaterialId material) {
    return std::ranges::all_of(CResources::Instance().Materials[material].materialImage, [](const CImageData& image) {
        return CBaseGame::BundleManager().IsBundleLoaded(image.spriteInBundle.BundleId);
    });
}

} // namespace

void CMaterialMenu::Construct(CGameModeManager& modes, CPlayerDataManagerFacade& managers, Container& container,
                              CMainMenu& menu, CPulseController& pulses) {
    gameModeManager = modes;
    facade = managers;
    diContainer = container;
    mainMenu = menu;
    pulseController = pulses;
}

// Relies on what Construct stored. The pool gets its container before Rebuild passes it the first
// items.
CMenuBase& CMaterialMenu::Init(CMenuManagerBase& menuManager) {
    pool->Init(*diContainer);
    Rebuild();
    mainMenu->MenuUnderlay->FadeOutBehindMenus(*buttons);
    for (const auto& item : tutorialStateBasedItems) {
        item->Init(*facade->Progress, *facade->Contracts);
    }
    facade->Materials->OnWorldBuildingUnlocked.AddListener(Bind(this, [this](EWorldBuildingId) { Rebuild(); }));
    // The flag is cleared on the return to the world, not when the city has loaded, so material
    // taps stay blocked in between.
    gameModeManager->OnGameModeChange.AddListener(Bind(this, [this](EGameMode mode) {
        if (mode == EGameMode::World) {
            isLoadingCity = false;
        }
    }));
    return CWorldMenuBase::Init(menuManager);
}

void CMaterialMenu::MenuOpenStart() {
    CWorldMenuBase::MenuOpenStart();
    pool->SetActive(true);
}

// The bottom buttons are hidden while the menu closes, and MenuCloseEnd takes that back.
void CMaterialMenu::MenuCloseStart() {
    CWorldMenuBase::MenuCloseStart();
    mainMenu->HideButtonsAnim(true, *this, EMainMenuButtons::BottomButtons);
}

void CMaterialMenu::MenuCloseEnd() {
    // Before the base's, which may start the next opening.
    pool->SetActive(false);
    CWorldMenuBase::MenuCloseEnd();
    mainMenu->HideButtonsAnim(false, *this);
}

void CMaterialMenu::Rebuild() {
    Pool::Items items = ListMaterials();
    SetPositionsOfMaterials(items);
    pool->SetData(std::move(items));
}

// Walks the materials in order of region. Rows that are not raw are passed over, but the other
// checks end the list, so nothing behind the first material that cannot be shown appears either.
CMaterialMenu::Pool::Items CMaterialMenu::ListMaterials() {
    const ERegion highest = CConfigStatic::Regions().GetPlayerHighestAvailableRegion(facade->Progress->Level());
    Pool::Items items;
    int lockedCount = 0;
    for (const auto* row : CConfigStatic::Materials().GetAllMaterialsByRegion()) {
        if (!row->Raw) {
            continue;
        }
        const auto* building = CConfigStatic::WorldBuildings().GetBuildingByMaterial(row->MaterialId);
        if (row->UnlockLevel > CConfigStaticProfile::MAX_LEVEL || !building || !IsPictureLoaded(row->MaterialId)) {
            break;
        }
        const bool isLockedByStory = facade->Materials->IsWorldBuildingLocked(building->Id);
        // The count rises only for materials locked by the story. With a limit of 2, the third
        // such material ends the list. Those locked by their region alone do not count.
        if (isLockedByStory && ++lockedCount > CConfigStaticMaterials::MaxShownLockedMaterials) {
            break;
        }
        auto& item = *items.emplace_back(std::make_shared<CMaterialMenuItem::CItemData>());
        item.MaterialMenu = *this;
        item.MaterialId = row->MaterialId;
        item.Region = row->Region;
        item.IsUnlocked = row->Region <= highest && !isLockedByStory;
        item.Margin = Vec2(CMaterialMenuItem::MaterialItemWidth);
    }
    // False sorts before true, so unlocked materials come first, and within both groups the order
    // is by id.
    std::ranges::sort(items, {}, [](const auto& item) { return std::pair(!item->IsUnlocked, item->MaterialId); });
    return items;
}

// Lays the items out from left to right, with x as the next free left edge. With a width of 100,
// two items get their centres at 70 and 190 and the content becomes 260 wide, which leaves a gap
// of 20 at either end.
void CMaterialMenu::SetPositionsOfMaterials(const Pool::Items& items) {
    constexpr float Spacing = 20;
    // Dividers are reused between rebuilds, so those of the last layout are hidden first.
    for (const auto& divider : dividers) {
        divider->Object().SetActive(false);
    }
    size_t dividersUsed = 0;
    EContinent continent = CConfigStatic::Continent().GetContinent(ERegion::Region1);
    float x = Spacing;
    for (const auto& item : items) {
        // The continent only ever rises here, so an item of an earlier continent, as among the
        // locked ones at the end, brings no divider. There must be a divider for each rise, or
        // at() throws.
        if (const EContinent own = CConfigStatic::Continent().GetContinent(item->Region); own > continent) {
            continent = own;
            RectTransform& divider = *dividers.at(dividersUsed++);
            divider.Object().SetActive(true);
            divider.SetAnchoredPosition({x, 0});
            x += divider.Width() + Spacing;
        }
        item->SetPosition({x + CMaterialMenuItem::MaterialItemWidth / 2, 0, 0});
        x += CMaterialMenuItem::MaterialItemWidth + Spacing;
    }
    content->SetWidth(x);
    tray->SetPreferred(AxisX, x);
}

// Taps count only in a fully opened menu. The use is reported before the region is checked, so
// taps on locked materials are in the analytics too, while the move is reported only once it goes
// ahead.
void CMaterialMenu::GoToMaterial(EMaterialId material) {
    if (menuState != EMenuState::Opened || isLoadingCity) {
        return;
    }
    CAnalytics::UseWorldBottomMenu(material);
    const EWorldBuildingId building =
        RequireRow(CConfigStatic::WorldBuildings().GetBuildingByMaterial(material), material).Id;
    // Looks at the region alone. A material that the story holds back in an unlocked region goes
    // on to the jump controller.
    if (facade->Progress->HighestUnlockedRegion() <
        RequireRow(CConfigStatic::Materials().GetMaterial(material), material).Region) {
        CTranslationUnlockAtLevel::ShowUnlockWorldBuildingTooltip(building, *facade->Progress);
        CAudioController::Instance().PlayClipOnFailedButtonClick();
        pulseController->Pulse(EPulseTarget::Level);
        return;
    }
    CAnalytics::MovePlayerTo(CGoToSource(EGoToSource::MaterialMenu).GetSource(), Format("{0}", building));
    diContainer->Resolve<CJumpToWorldController>().OnMaterialMenuItemButtonClicked(material);
}

void CMaterialMenu::GoToCity() {
    if (menuState != EMenuState::Opened) {
        return;
    }
    if (!facade->Progress->IsCityOpen()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.TutorialNotComplete");
        return;
    }
    // Set before the load begins, so that GoToMaterial already refuses taps while it runs.
    isLoadingCity = true;
    gameModeManager->LoadGameMode(EGameMode::City);
}

// Gives one screen rectangle per child of the bar, measured at the time of the call, so a result
// kept from earlier does not follow the layout.
std::vector<Rect> CMaterialMenu::Panels() const {
    std::vector<Rect> panels;
    for (GameObject* part : bar->Object().Children()) {
        panels.push_back(RectOf(*part).ScreenRect());
    }
    return panels;
}

} // namespace tramvik
