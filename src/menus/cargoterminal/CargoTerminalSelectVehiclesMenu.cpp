/*
 * Shows the vehicle slots of one material and keeps them current while the menu is open. Setup
 * picks the material, fills the slots from a pool and starts the opening tweens. MenuOpenStart
 * subscribes to vehicle changes and closing menus, MenuCloseStart unsubscribes, and MenuCloseEnd
 * hands the slots back for the next Setup. A vehicle change repaints one slot and the title, while
 * RefreshView repaints all the slots in use.
 */
#include "menus/cargoterminal/CargoTerminalSelectVehiclesMenu.h"

#include "core/assets/Looks.h"
#include "core/assets/ids/ImageSize.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "engine/menus/MenuPart.h"
#include "engine/pools/ObjectInstantiator.h"
#include "engine/timers/Routines.h"
#include "menus/cargoterminal/CurrencySourceMenus.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalMaterialDecorators.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/HintButton.h"

#include <algorithm>

namespace tramvik {

void CCargoTerminalSelectVehiclesTitleContent::SetTitle(std::string_view titleValue, const SpritePtr& icon) {
    titleText->SetText(titleValue);
    image->SetSprite(icon);
}

void CCargoTerminalSelectVehiclesMenu::Construct(CGameModeManager& modes, CMenuManagerGlobal& globalMenus,
                                                 CHintArrowController& arrows, CPlayerDataManagerFacade& managers,
                                                 Container& container) {
    gameModeManager = modes;
    menuManagerGlobal = globalMenus;
    hintArrowController = arrows;
    facade = managers;
    diContainer = container;
}

CMenuBase& CCargoTerminalSelectVehiclesMenu::Init(CMenuManagerBase& menuManager) {
    constexpr int PreloadedSlots = 6;
    hintButton->AddListener(Bind(this, &CCargoTerminalSelectVehiclesMenu::OpenDescriptionsMenu));
    contentNavigator = {scrollContent, 0.2f};
    // The pool needs the scroll content from Build and the container from Construct, so it can't
    // be made before Init. Until then the optional is empty, and Setup must not run. The injecting
    // instantiator gets the container so that new slots can be given their managers.
    slotsPool.emplace(Template<CCargoTerminalVehicleSlot>("Slot", &CCargoTerminalVehicleSlot::Build), PreloadedSlots,
                      scrollContent->Content()->Object(), std::make_shared<CInjectingInstantiator>(*diContainer));
    return CMenuTramvikBase::Init(menuManager);
}

bool CCargoTerminalSelectVehiclesMenu::CanBeClosedByEscape() const {
    return CMenuTramvikBase::CanBeClosedByEscape() && escapeBlockers.IsUnlocked();
}

void CCargoTerminalSelectVehiclesMenu::Setup(EMaterialId targetMaterial, EVehicleId targetVehicleId) {
    constexpr float FocusDelay = 0.35f;
    // Set before BuildSlots, which looks the material up by this id, as does the title later.
    selectedMaterialId = targetMaterial;
    BuildSlots();
    ShowAnimation();
    if (targetVehicleId != EVehicleId::None) {
        // The handle is kept so that MenuCloseEnd can stop the timer if the menu closes before the
        // delay is over.
        focusVehicleTimer = CTimerExtensionsForComponent::Timer(
            *this, Bind(this, [this, targetVehicleId] { FocusOnSelectedVehicle(targetVehicleId); }), FocusDelay);
    }
}

bool CCargoTerminalSelectVehiclesMenu::HasMaterial() const {
    return facade->CargoTerminal->Decorators->HasDecorator(selectedMaterialId);
}

void CCargoTerminalSelectVehiclesMenu::BuildSlots() {
    if (!HasMaterial()) {
        CDebug::LogError(Format("The cargo terminal has no {0}, so no slots are shown", selectedMaterialId));
        return;
    }
    const CCargoTerminalMaterialDecorator& material =
        facade->CargoTerminal->Decorators->GetDecorator(selectedMaterialId);
    for (int index = 0; index < material.SlotsCount(); ++index) {
        // The pool may hand back a slot from an earlier opening. Its parts are already known to
        // the menu, so they are added only for a new one. Inactive children are included because a
        // slot hides some of its parts depending on its state.
        const auto [slot, isNew] = slotsPool->Get();
        if (isNew) {
            AddMenuParts(slot.Object().FindAllInChildren<IMenuPart>(Inactive::Include));
        }
        // The index is both the slot's number within the material and its place among its
        // siblings, so reused slots end up in the right order.
        slot.Render(material.GetSlot(index), *this, index);
    }
}

CCargoTerminalVehicleSlot& CCargoTerminalSelectVehiclesMenu::GetSlot(int index) const {
    // An index outside the slots in use throws from at() instead of reading past the end.
    return *slotsPool->UsedItems().at(index);
}

// Null when no slot in use holds the vehicle, which is normal for vehicle changes elsewhere in the
// game.
CCargoTerminalVehicleSlot* CCargoTerminalSelectVehiclesMenu::FindSlotOf(EVehicleId vehicleId) const {
    const std::vector<CCargoTerminalVehicleSlot*> slots = slotsPool->UsedItems();
    const auto found = std::ranges::find(slots, vehicleId, &CCargoTerminalVehicleSlot::AssignedVehicleId);
    return found == slots.end() ? nullptr : *found;
}

void CCargoTerminalSelectVehiclesMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    RefreshContentTitle();
    // Each subscription here is undone in MenuCloseStart with the same object and method. Keep the
    // two lists in step, or a closed menu goes on reacting.
    facade->Vehicles->OnVehicleChanged += Bind(this, &CCargoTerminalSelectVehiclesMenu::OnVehicleProgressChanged);
    menuManagerGlobal->OnMenuCloseStartCallback += Bind(this, &CCargoTerminalSelectVehiclesMenu::OnExchangeMenuClose);
    hintButton->SetActive(true);
}

void CCargoTerminalSelectVehiclesMenu::MenuCloseStart() {
    // Finishes the opening tweens first, so that a menu closed early does not start closing while
    // they still change its alpha and scale.
    StopAnimation();
    facade->Vehicles->OnVehicleChanged -= Bind(this, &CCargoTerminalSelectVehiclesMenu::OnVehicleProgressChanged);
    menuManagerGlobal->OnMenuCloseStartCallback -= Bind(this, &CCargoTerminalSelectVehiclesMenu::OnExchangeMenuClose);
    CMenuTramvikBase::MenuCloseStart();
}

void CCargoTerminalSelectVehiclesMenu::MenuCloseEnd() {
    contentNavigator.Rewind();
    // Stopped before the slots go back to the pool, so the timer can't scroll to a slot that is no
    // longer in use. The slots are returned here and not in MenuCloseStart, so they stay on screen
    // while the menu closes.
    StopRoutine(focusVehicleTimer);
    slotsPool->ReturnAllRunningInstances();
    hintButton->SetActive(false);
    CMenuTramvikBase::MenuCloseEnd();
}

void CCargoTerminalSelectVehiclesMenu::RefreshView() {
    RefreshContentTitle();
    for (CCargoTerminalVehicleSlot* slot : slotsPool->UsedItems()) {
        slot->Refresh();
    }
}

void CCargoTerminalSelectVehiclesMenu::RefreshContentTitle() {
    // Outside the city, or with no such material, the previous title stays as it is. The check
    // also comes before GetDecorator, which is asked only for a material known to exist.
    if (gameModeManager->ActiveGameMode() != EGameMode::City || !HasMaterial()) {
        return;
    }
    const int amount = facade->CargoTerminal->Decorators->GetDecorator(selectedMaterialId).MaterialAmountForClaim();
    contentSelectVehiclesTitle->SetTitle(Tr("CargoTerminalMenu.VehiclesContent.Title", NameOf(selectedMaterialId),
                                            CValueFormatter::ToStringIntFormat(amount)),
                                         SpriteOf(selectedMaterialId, EImageSize::L_or_Xl));
}

void CCargoTerminalSelectVehiclesMenu::FocusOnSelectedVehicle(EVehicleId vehicleId) {
    // Looked up when the timer fires and not in Setup, so the vehicle may have left its slot by
    // then. In that case there is no scroll and no arrow.
    const Ref<CCargoTerminalVehicleSlot> slot(FindSlotOf(vehicleId));
    if (!slot) {
        return;
    }
    // Puts the middle of the slot in the middle of the viewport. A slot at 760 with width 364 in a
    // viewport of 1000 gives 760 + (364 - 1000) / 2 = 442, and 442 + 500 is the slot's middle,
    // 942. Near the left edge the result is negative: a slot at 0 gives -318.
    const float centred = slot->PositionX() + (slot->Width() - scrollContent->Viewport().Width()) / 2;
    // The arrow is shown from the scroll's callback, as the slot moves on screen until then. The
    // slot is captured by value because the local is gone when the callback runs.
    contentNavigator.ScrollTo(centred, Bind(this, [this, slot] {
                                  hintArrowController->ShowAt(slot->TargetHintArrow(), EArrowDirection::Down, 0);
                              }));
}

void CCargoTerminalSelectVehiclesMenu::ShowAnimation() {
    Transform& panel = mainCanvasGroup->GetTransform();
    // The start values are set at once and not by the tweens, so the panel stays hidden and small
    // through the delay. With the 0.16 delay the scale ends after 0.46 seconds and the fade after
    // 0.51, so the focus timer at 0.35 fires while both still run.
    mainCanvasGroup->SetAlpha(0);
    panel.SetLocalScale(0.1f);
    fadeTween = tweens::Fade(*mainCanvasGroup, 1, 0.35f).SetEase(Ease::InOutSine).SetDelay(StartAnimationDelay);
    scaleTween = tweens::Scale(panel, 1.0f, 0.3f).SetEase(Ease::OutBack).SetDelay(StartAnimationDelay);
}

void CCargoTerminalSelectVehiclesMenu::StopAnimation() {
    fadeTween.Complete();
    scaleTween.Complete();
}

void CCargoTerminalSelectVehiclesMenu::OnExchangeMenuClose(CMenuBase& closingMenu) {
    // Currency gained in such a menu can change which prices the player can meet, so everything is
    // repainted. Other closing menus are ignored.
    if (IsCurrencySourceMenu(closingMenu)) {
        RefreshView();
    }
}

void CCargoTerminalSelectVehiclesMenu::OnVehicleProgressChanged(CPlayerDataVehicleDecorator& vehicle) {
    if (CCargoTerminalVehicleSlot* slot = FindSlotOf(vehicle.Data->Id)) {
        slot->RefreshVehicleProgress();
    }
    // Refreshed even when the vehicle is in none of these slots.
    RefreshContentTitle();
}

void CCargoTerminalSelectVehiclesMenu::OpenDescriptionsMenu() {
    menuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::CargoTerminal);
}

} // namespace tramvik
