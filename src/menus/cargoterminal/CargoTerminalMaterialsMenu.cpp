/*
 * Runs the page that lists the cargo materials as a row of pooled cards. Init sorts the materials
 * and fills the pool's data once; opening subscribes to material changes and menu closings, marks
 * materials seen and starts the staggered reveal, and closing undoes this in two steps. Data items
 * exist for the whole list, but an item has a card just while it is in sight, so code here looks
 * cards up afresh and allows for null. Scrolling goes through contentNavigator, and delayed work
 * runs in two routines whose handles are kept so that they can be stopped.
 */
#include "menus/cargoterminal/CargoTerminalMaterialsMenu.h"

#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "engine/timers/Routines.h"
#include "menus/cargoterminal/CargoTerminalMaterialCard.h"
#include "menus/cargoterminal/CargoTerminalMaterialsPoolManager.h"
#include "menus/cargoterminal/CurrencySourceMenus.h"
#include "platform/base/Lists.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalMaterialDecorators.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalSeenMaterials.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/tooltips/HintButton.h"

#include <algorithm>

namespace tramvik {

void CCargoTerminalMaterialsMenu::Construct(CPlayerDataManagerFacade& managers, CHintArrowController& arrows,
                                            CMenuManagerGlobal& globalMenus, Container& container) {
    facade = managers;
    hintArrowController = arrows;
    menuManagerGlobal = globalMenus;
    diContainer = container;
}

CMenuBase& CCargoTerminalMaterialsMenu::Init(CMenuManagerBase& menuManager) {
    hintButton->AddListener(Bind(this, &CCargoTerminalMaterialsMenu::OpenDescriptionsMenu));
    // Made here because it needs the pool's scroll rect; the focus and scroll methods depend on
    // it.
    contentNavigator = {materialsPoolManager->GetScrollRect(), 0.5f};
    InitMaterialsPoolManager();
    return CMenuTramvikBase::Init(menuManager);
}

bool CCargoTerminalMaterialsMenu::CanBeClosedByEscape() const {
    // Both must agree: a lock added through AddEscapeBlocker holds the menu open even when the
    // base class would let it close.
    return CMenuTramvikBase::CanBeClosedByEscape() && escapeBlockers.IsUnlocked();
}

void CCargoTerminalMaterialsMenu::InitMaterialsPoolManager() {
    constexpr int PreloadedCards = 5;
    auto materials = facade->CargoTerminal->Decorators->GetDecorators();
    // False sorts before true, so unlocked materials lead and each group runs by unlock level: an
    // unlocked one of level 12 comes before a locked one of level 5. Stable sorting keeps
    // materials with equal keys in the order they came in.
    std::ranges::stable_sort(materials, {}, [](const std::shared_ptr<CCargoTerminalMaterialDecorator>& material) {
        return std::pair(!material->IsUnlocked(), material->ServerCfg().UnlockLevel);
    });
    auto& items = materialsPoolManager->Data;
    for (const auto& material : materials) {
        // The count is taken before the push, so the items get order indices 0, 1, 2 and so on.
        // GetMaterialCardPosition relies on this index matching the place in the list.
        items.push_back(std::make_shared<CCargoTerminalMaterialData>(material->MaterialId(), CountOf(items)));
    }
    materialsPoolManager->Init(*diContainer, PreloadedCards);
    // The left edge of the card after the last one, were there one, is where the content ends.
    // With 5 items, at indices 0 to 4, that is LeftEdgeOf(5).
    materialsPoolManager->GetScrollRect().Content()->SetWidth(CCargoTerminalMaterialData::LeftEdgeOf(CountOf(items)));
}

void CCargoTerminalMaterialsMenu::MarkMaterialsSeen() {
    for (const auto& material : facade->CargoTerminal->Decorators->GetDecorators()) {
        // A locked material stays unmarked, so opening the page does not use up its first showing
        // before the player can have it.
        if (material->IsUnlocked()) {
            facade->CargoTerminal->SeenMaterials->SetPlayerSeen(material->MaterialId());
        }
    }
}

void CCargoTerminalMaterialsMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    // These three subscriptions are paired with the removals in MenuCloseStart. Change them
    // together, or handlers would stay on after closing and run twice once the page is opened
    // again.
    facade->Materials->OnMaterialChanged += Bind(this, &CCargoTerminalMaterialsMenu::OnMaterialsAmountChanged);
    menuManagerGlobal->OnMenuCloseStartCallback += Bind(this, &CCargoTerminalMaterialsMenu::RefreshMaterialCards);
    manager->OnMenuCloseStartCallback += Bind(this, &CCargoTerminalMaterialsMenu::RefreshMaterialCards);
    MarkMaterialsSeen();
    // The pool must be on before the routine starts, since that walks the active cards.
    materialsPoolManager->SetActive(true);
    animationCardsRoutine = StartRoutine(ShowAnimationCards());
    TryFocusToTutorialMaterial();
    hintButton->SetActive(true);
}

void CCargoTerminalMaterialsMenu::MenuCloseStart() {
    facade->Materials->OnMaterialChanged -= Bind(this, &CCargoTerminalMaterialsMenu::OnMaterialsAmountChanged);
    menuManagerGlobal->OnMenuCloseStartCallback -= Bind(this, &CCargoTerminalMaterialsMenu::RefreshMaterialCards);
    manager->OnMenuCloseStartCallback -= Bind(this, &CCargoTerminalMaterialsMenu::RefreshMaterialCards);
    // Drops a focus request that is still waiting out its delay, so it does not scroll a page that
    // is closing.
    StopRoutine(focusMaterialRoutine);
    hintButton->SetActive(false);
    CMenuTramvikBase::MenuCloseStart();
}

void CCargoTerminalMaterialsMenu::MenuCloseEnd() {
    // The reveal and the cards are left running through the closing and stopped here, at its end,
    // so the page does not go empty while it is still in view.
    StopRoutine(animationCardsRoutine);
    materialsPoolManager->SetActive(false);
    contentNavigator.Rewind();
    CMenuTramvikBase::MenuCloseEnd();
}

Routine CCargoTerminalMaterialsMenu::ShowAnimationCards() {
    // Hides the active cards in one pass before the first wait; otherwise the later ones would
    // stand in full view until their turn came.
    for (CCargoTerminalMaterialCard* card : materialsPoolManager->GetAllActive()) {
        card->ResetAnimationState();
    }
    // Walks the data and not the active cards, so the reveal follows the list order. An item
    // without a card is skipped with no wait, so a long list does not slow the reveal. The card is
    // asked for at its turn because scrolling during the waits may have changed it.
    for (const auto& item : materialsPoolManager->Data) {
        if (CCargoTerminalMaterialCard* card = item->Card()) {
            card->ShowAnimation();
            co_await CWaitForSeconds::Wait01;
        }
    }
}

CCargoTerminalMaterialCard* CCargoTerminalMaterialsMenu::GetMaterialCard(EMaterialId materialId) const {
    const CCargoTerminalMaterialData* item = materialsPoolManager->FindItem(materialId);
    // Null has two causes: no item has this id, or its item has no card at the moment.
    return item ? item->Card() : nullptr;
}

void CCargoTerminalMaterialsMenu::SetEnableScrollContent(bool isEnable) {
    materialsPoolManager->GetScrollRect().SetEnabled(isEnable);
}

// Gives the content offset that brings a card to the middle or to the right edge of the view. Say
// the width is 300, the spacing 20, the view 800 and the card's left edge 640: centred gives 640 +
// (300 - 800) / 2 = 390, and right-aligned gives 640 + 300 + 20 - 800 = 160, which keeps the
// spacing in view too. The result is not clamped here: a card at left edge 0 gives -250 when
// centred.
float CCargoTerminalMaterialsMenu::GetMaterialCardPosition(int orderIndex, bool targetCenterView) const {
    using Item = CCargoTerminalMaterialData;
    const float left = Item::LeftEdgeOf(orderIndex);
    const float view = materialsPoolManager->GetScrollRect().Viewport().Width();
    return targetCenterView ? left + (Item::Width - view) / 2 : left + Item::Width + Item::Spacing - view;
}

void CCargoTerminalMaterialsMenu::SetFocusOnMaterial(EMaterialId materialId, float scrollDuration,
                                                     bool targetCenterView, bool useRoutineDelay, bool useHintArrow) {
    // A new request replaces one that is still waiting, so two of them do not pull the list to
    // different cards.
    StopRoutine(focusMaterialRoutine);
    focusMaterialRoutine =
        StartRoutine(FocusOnMaterial(materialId, scrollDuration, targetCenterView, useRoutineDelay, useHintArrow));
}

Routine CCargoTerminalMaterialsMenu::FocusOnMaterial(EMaterialId materialId, float scrollDuration,
                                                     bool targetCenterView, bool useRoutineDelay, bool useHintArrow) {
    if (useRoutineDelay) {
        co_await CWaitForSeconds::Wait05;
    }
    // Looked up after the delay, so no item pointer is held across the wait. An id without an item
    // ends the routine quietly, with no scroll and no arrow.
    const CCargoTerminalMaterialData* item = materialsPoolManager->FindItem(materialId);
    if (!item) {
        co_return;
    }
    // Runs once the scroll is done. It captures the id and not a card, because the target may have
    // had no card when the scroll began; the pool is repainted first and then asked for the card.
    // If there is still none, no arrow is shown.
    const auto onArrived = [this, materialId, useHintArrow] {
        materialsPoolManager->Repaint();
        if (const auto* card = GetMaterialCard(materialId); card && useHintArrow) {
            hintArrowController->ShowAt(card->HintArrowRectTransform(), EArrowDirection::Down, 0);
        }
    };
    contentNavigator.ScrollTo(GetMaterialCardPosition(item->OrderIndex, targetCenterView), Bind(this, onArrived),
                              scrollDuration);
}

void CCargoTerminalMaterialsMenu::TryFocusToTutorialMaterial() {
    if (facade->Progress->IsCargoTerminalTutorialInProgress()) {
        // Duration 0 with no delay brings the card to the right edge without a visible scroll, and
        // no arrow is asked for.
        SetFocusOnMaterial(EMaterialId::Lumber, 0, false, false, false);
    }
}

void CCargoTerminalMaterialsMenu::ScrollToFirstMaterialCard(float delay, float duration, const Action<>& onComplete) {
    // Captures onComplete by value: the parameter is a reference, and the caller's object may be
    // gone when the timer fires.
    const auto scroll = [this, duration, onComplete] { contentNavigator.ScrollTo(0, onComplete, duration); };
    CTimerExtensionsForComponent::Timer(*this, Bind(this, scroll), delay);
}

void CCargoTerminalMaterialsMenu::RefreshMaterialCards(CMenuBase& closingMenu) {
    // The event comes for other menus too, so this lets through just those whose closing bears on
    // the cards: the currency sources and the vehicle selection.
    if (IsCurrencySourceMenu(closingMenu) || IsMenu(closingMenu, ECityMenuId::CargoTerminalSelectVehicles)) {
        materialsPoolManager->Refresh();
    }
}

void CCargoTerminalMaterialsMenu::OnMaterialsAmountChanged(
    const CPlayerDataMaterialsManager::CMaterialChangeData& change) {
    // The stock label is redrawn just on the card of the changed material, but the footer on every
    // active card, since a claim button also depends on the room left in the warehouse. Cards out
    // of sight are not touched.
    for (CCargoTerminalMaterialCard* card : materialsPoolManager->GetAllActive()) {
        if (card->MaterialId() == change.Id) {
            card->TryShowCountWarehouseItems();
        }
        card->UpdateFooterContent();
    }
}

void CCargoTerminalMaterialsMenu::OpenDescriptionsMenu() {
    menuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::CargoTerminal);
}

} // namespace tramvik
