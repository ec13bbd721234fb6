/*
 * Shows one vehicle in detail and lets the player page to its neighbours. ShowVehicle stores the
 * inspected id and fills the front page, pages[0], which the repair and evolve callbacks also
 * address; a page turn swaps the two pages and slides them across the holder. The order of the
 * vehicles and the screw counters come from the vehicles menu, fetched through the global manager.
 * Opening subscribes to vehicle changes and the start of closing ends that subscription, so news
 * reaches the front page in between, and then just for the inspected vehicle.
 */
#include "menus/vehicledetail/VehicleDetailMenu.h"

#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "menus/vehicledetail/VehicleDetailItemTemplate.h"
#include "menus/vehicles/VehiclesMenu.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/RewardId.h"
#include "services/analytics/Analytics.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CVehicleDetailMenu::Construct(CPlayerDataManagerFacade& facade, CGameModeManager& modes, CMainMenu& menu,
                                   CMenuManagerGlobal& globalMenus) {
    PlayerDataFacade = facade;
    gameModeManager = modes;
    MainMenu = menu;
    MenuManagerGlobal = globalMenus;
}

CMenuBase& CVehicleDetailMenu::Init(CMenuManagerBase& menuManager) {
    for (const Ref<CVehicleDetailItemTemplate>& page : pages) {
        page->Init(*this);
    }
    return CMenuTramvikBase::Init(menuManager);
}

bool CVehicleDetailMenu::CanBeClosedByEscape() const {
    // Besides the base rule, Escape has to wait for the vehicle upgrade tutorial and for the
    // Opened state that CanBeClosed asks for, so it does nothing while the menu is still opening
    // or closing.
    return CMenuTramvikBase::CanBeClosedByEscape() && IsTutorialDone() && CanBeClosed();
}

void CVehicleDetailMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    PlayerDataFacade->Vehicles->SubscribeForVehiclesChange(*this);
}

void CVehicleDetailMenu::MenuOpenEnd() {
    VehiclesMenu().OnVehicleDetailOpened();
    CMenuTramvikBase::MenuOpenEnd();
}

void CVehicleDetailMenu::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    VehiclesMenu().OnVehicleDetailClosing();
    // Undoes the subscription made in MenuOpenStart. It comes before the page is deactivated, so
    // that page gets no further news of repairs or evolutions.
    PlayerDataFacade->Vehicles->UnsubscribeFromVehiclesChange(*this);
    ActiveTemplate().OnDeactivate();
}

void CVehicleDetailMenu::MenuCloseEnd() {
    ForceBlendOutEmittingScrews();
    CMenuTramvikBase::MenuCloseEnd();
}

void CVehicleDetailMenu::OnOtherMenuClosed(CMenuBase& closedMenu) {
    CMenuTramvikBase::OnOtherMenuClosed(closedMenu);
    using enum EGlobalMenuId;
    constexpr std::array changesPrices{NewLevel, VehicleRepair,  Warehouse,       VehicleEvolution,
                                       Shop,     MissingDollars, CurrencyExchange};
    // The menus listed above can change what the player can pay for, so the front page refreshes
    // after them. While this menu is not active, their closing is ignored.
    if (IsActive() && std::ranges::any_of(changesPrices, [&](EGlobalMenuId id) { return IsMenu(closedMenu, id); })) {
        ActiveTemplate().OnCertainMenusClosed();
    }
}

void CVehicleDetailMenu::OnVehicleRepaired(EVehicleId id) {
    if (id == inspectedVehicle) {
        ActiveTemplate().OnVehicleRepair();
    }
}

void CVehicleDetailMenu::OnVehicleEvolved(EVehicleId id) {
    if (id == inspectedVehicle) {
        ActiveTemplate().OnVehicleEvolve();
    }
}

void CVehicleDetailMenu::ShowVehicle(EVehicleId id, EDirection direction, bool showWithMovement) {
    // An unfinished slide must go before the pages are swapped. Its completion hides whatever
    // pages[1] holds at that moment, which after the swap would be the page that has just begun to
    // leave.
    slide.Kill();
    inspectedVehicle = id;
    if (showWithMovement) {
        ActiveTemplate().OnDeactivate();
        // The old page is deactivated while it is still in front. After the swap, ActiveTemplate
        // means the entering page, so the calls at the end of this method fill the new one.
        std::swap(pages[0], pages[1]);
        SlidePages(direction);
    } else {
        // With no slide to do it, the front page is put in place by hand, since a killed slide may
        // have left it off centre, and the back page is hidden at once.
        ActiveTemplate().GetRectTransform().SetAnchoredPosition({0, 0});
        pages[1]->ShowTemplate(false);
    }
    ActiveTemplate().ShowTemplate(true);
    ActiveTemplate().SetData(showWithMovement, false);
}

// Expects the pages to be swapped already. With a width of 1000 and Left, the leaving page goes
// from 0 to -1000 and the entering one from 1000 to 0. If that is turned back when they stand at
// -600 and 400, the page at 400 now leaves to the right: 400 * 1000 is positive, so it starts at
// 400 and the other at -600, without a jump. A second Left instead gives 400 * -1000, so the slide
// starts from 0.
void CVehicleDetailMenu::SlidePages(EDirection direction) {
    RectTransform& entering = pages[0]->GetRectTransform();
    RectTransform& leaving = pages[1]->GetRectTransform();
    const float width = templateHolder->Width();
    const float exit = direction == EDirection::Left ? -width : width;

    // A slide that is turned back goes on from where it is. One that is hurried on skips to its end.
    const float start = leaving.AnchoredPosition().x * exit > 0 ? leaving.AnchoredPosition().x : 0;
    leaving.SetAnchoredPosition({start, 0});
    entering.SetAnchoredPosition({start - exit, 0});
    slide = tweens::Sequence(*this)
                .Append(tweens::AnchoredMoveX(entering, 0, AnimationDuration))
                .Join(tweens::AnchoredMoveX(leaving, exit, AnimationDuration))
                .OnComplete(Bind(this, [this] { pages[1]->ShowTemplate(false); }));
}

void CVehicleDetailMenu::ShowPreviousVehicle() {
    TurnPage(VehiclesMenu().GetPreviousVehicle(), EDirection::Right);
}

void CVehicleDetailMenu::ShowNextVehicle() {
    TurnPage(VehiclesMenu().GetNextVehicle(), EDirection::Left);
}

void CVehicleDetailMenu::TurnPage(EVehicleId id, EDirection direction) {
    // None means that there is no vehicle to turn to, and the current page stays as it is.
    if (id != EVehicleId::None) {
        // Must precede ShowVehicle, because it speaks to the front page, which is another one
        // after the turn.
        ForceBlendOutEmittingScrews();
        ShowVehicle(id, direction, true);
    }
}

void CVehicleDetailMenu::GoToVehicleLiveScene() {
    // Until the upgrade tutorial is done the request is dropped silently, so the player cannot
    // leave for the live scene halfway through it.
    if (!IsTutorialDone()) {
        return;
    }
    ForceBlendOutEmittingScrews();
    const ESceneId scene = CResources::Instance().Vehicles[inspectedVehicle].GetVehicleLiveScene();
    CAnalytics::OpenPreview(EPreviewSource::VehicleDetail, ECityBuildingId::None, ERewardId::None, inspectedVehicle);
    gameModeManager->LoadGameMode(EGameMode::VehicleLive,
                                  std::make_shared<CGameModeDataVehicleLive>()->SetVehicleId(inspectedVehicle, scene));
}

void CVehicleDetailMenu::ForceBlendOutEmittingScrews() {
    ActiveTemplate().ForgetFlyingScrews();
    VehiclesMenu().BlendOutEmittingScrews();
}

void CVehicleDetailMenu::PulseEvolveButton() {
    ActiveTemplate().PulseEvolveButton();
}

CPlayerDataVehicleDecorator* CVehicleDetailMenu::InspectedVehicleDecorator() const {
    return PlayerDataFacade->Vehicles->GetVehicle(inspectedVehicle).get();
}

RectTransform& CVehicleDetailMenu::UpgradeButtonTransform() const {
    return ActiveTemplate().UpgradeButtonTransform();
}

RectTransform& CVehicleDetailMenu::GetScrewsTransform(ECurrency screw) const {
    return VehiclesMenu().GetScrewsTransform(screw);
}

CVehiclesMenu& CVehicleDetailMenu::VehiclesMenu() const {
    // Looked up on each call and not stored, so this menu holds no reference of its own to the
    // vehicles menu.
    return *Ref(MenuManagerGlobal->GetMenu<CVehiclesMenu>(EGlobalMenuId::Vehicles));
}

bool CVehicleDetailMenu::IsTutorialDone() const {
    return PlayerDataFacade->Progress->TutorialStateStateVehicleUpgrade() == ETutorialStateVehicleUpgrade::Done;
}

} // namespace tramvik
