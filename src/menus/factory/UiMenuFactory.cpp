/*
 * Runs the factory menu: it follows one factory at a time and passes that factory's changes on to
 * the widgets. SetFactory moves the listener to the chosen factory and has the widgets rebuild
 * themselves; after that OnFactoryChanged sends them the differences. SetFactoryAnimated does the
 * same switch behind a fade. Closing stops the listening first and forgets the active id at the
 * end. The highlight calls wait through WhenOpen and then choose the panel that fits.
 */
#include "menus/factory/UiMenuFactory.h"

#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "menus/factory/UiMenuFactoryCompletedMaterialsQueue.h"
#include "menus/factory/UiMenuFactoryFactoryButtons.h"
#include "menus/factory/UiMenuFactoryMaterialsPanel.h"
#include "menus/factory/UiMenuFactoryStatusWindow.h"
#include "menus/factory/UiMenuFactorySwipeController.h"
#include "menus/factory/UiMenuFactoryTicketsQueue.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBridge.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/TutorialState.h"
#include "services/analytics/Analytics.h"
#include "ui/hud/mainmenu/MainMenu.h"

namespace tramvik {

void CUiMenuFactory::Construct(CMainMenu& menu, CPlayerDataManagerFacade& facade) {
    mainMenu = menu;
    playerDataManagerFacade = facade;
}

// The tickets queue receives the status window before that window's own Init has run, so it may
// keep the reference but should not count on the window being ready yet. The base class comes
// last, when the parts are set up.
CMenuBase& CUiMenuFactory::Init(CMenuManagerBase& menuManager) {
    factoryButtons->Init(*this);
    ticketsQueue->Init(*this, *statusWindow);
    materialsPanel->Init(*this);
    materialMakeAnimation->Init(
        CConfigStatic::Factories().GetFactoriesOnLevel(playerDataManagerFacade->Progress->Level()), *this);
    statusWindow->Init(*this);
    swipeController->Init(*this);
    // Inactive children are included, so a widget that is hidden now still hears of changes. The
    // list is gathered once, and a widget added later would not be told.
    for (IFactoryMenuItem* item : Object().FindAllInChildren<IFactoryMenuItem>(Inactive::Include)) {
        factoryMenuItems.emplace_back(*item);
    }
    return CMenuTramvikBase::Init(menuManager);
}

// Until the tutorial is done, escape leaves the menu open whatever the base class says.
bool CUiMenuFactory::CanBeClosedByEscape() const {
    return CMenuTramvikBase::CanBeClosedByEscape() &&
           playerDataManagerFacade->Progress->TutorialState() >= ETutorialState::Done;
}

void CUiMenuFactory::MenuOpenStart() {
    mainMenu->HideButtonsAnim(true, *this, EMainMenuButtons::AllExceptTopButtons);
    CMenuTramvikBase::MenuOpenStart();
}

// Listening ends as soon as closing starts, so changes during the closing animation no longer
// reach the widgets. The buttons hidden by MenuOpenStart are released under the same owner, this
// menu.
void CUiMenuFactory::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    StopFollowingFactory();
    mainMenu->HideButtonsAnim(false, *this);
}

// With the id reset, the next SetFactory counts as a switch even for the same factory, so its
// scene and visuals are set up afresh.
void CUiMenuFactory::MenuCloseEnd() {
    // Before the base's, which may start the next opening.
    currentActiveFactory = EFactoryBuildingId::None;
    CMenuTramvikBase::MenuCloseEnd();
}

// The menu can be destroyed while open, before MenuCloseStart has run; the factory must not keep a
// listener bound to a destroyed menu.
void CUiMenuFactory::OnDestroy() {
    CMenuTramvikBase::OnDestroy();
    StopFollowingFactory();
    OnMaterialButtonStateChanged.RemoveAllListeners();
}

void CUiMenuFactory::SetFactory(EFactoryBuildingId factoryId, EFactoryOpenSource openSource) {
    factoryName->SetText(NameOf(factoryId));
    manufacturerManiaBoostsWrapper->SetActive(
        CPlayerDataFactoriesManager::IsFactoryAllowedForManufacturerMania(factoryId));
    mailManufacturerManiaBoostsWrapper->SetActive(
        CPlayerDataFactoriesManager::IsFactoryAllowedForMailManufacturerMania(factoryId));

    // Must come before SwitchTo, which replaces CurrentFactory; afterwards the listener on the
    // former factory could no longer be reached.
    StopFollowingFactory();
    // Choosing the shown factory again skips SwitchTo, yet the widgets still get an initial set,
    // with repaintVisuals false.
    const bool isAnother = factoryId != currentActiveFactory;
    if (isAnother) {
        SwitchTo(factoryId);
    }
    CurrentFactory->OnFactoryChanged.AddListener(Bind(this, &CUiMenuFactory::OnFactoryChanged));

    // On an initial set there is no earlier state, so the present one stands in for it. One
    // snapshot is shared, so the widgets all start from the same data.
    const CFactoryDataPrototype snapshot = CurrentFactory->GetPrototype();
    for (const auto& item : factoryMenuItems) {
        item->OnFactoryChanged(*CurrentFactory, snapshot, true, isAnother);
    }
    CAnalytics::OpenFactoryMenu(openSource, factoryId);
}

void CUiMenuFactory::SwitchTo(EFactoryBuildingId factoryId) {
    currentActiveFactory = factoryId;
    factoryIcon->SetSprite(SpriteOf(factoryId));
    CurrentFactory = playerDataManagerFacade->Factories->GetOrAddFactory(factoryId);
    materialMakeAnimation->SetActiveFactory(factoryId);
    // The wrapper and start point are asked of the animation, so it has to know the new factory
    // first.
    completedMaterials->UpdatePosition(materialMakeAnimation->GetFinalMaterialsQueueWrapper(),
                                       materialMakeAnimation->GetFinalMaterialsQueueStartPoint());
    // Gets no id, so it comes after the new one has been stored.
    factoryButtons->UpdateSelectedFactory();
}

void CUiMenuFactory::SetFactoryAnimated(EFactoryBuildingId factoryId, EFactoryOpenSource openSource,
                                        Action<> onComplete) {
    constexpr float FadeDuration = 0.15f;
    if (openSource == EFactoryOpenSource::Swipe || openSource == EFactoryOpenSource::BottomPanel) {
        CAudioController::Instance().PlayClipOnTabClick();
    }
    // Copies its arguments, because the fade may call it after this method has returned.
    const auto swap = [=, this] {
        // The menu may have been closed during the fade, and the new scene would run unseen.
        if (IsActive()) {
            SetFactory(factoryId, openSource);
        }
        // Stands outside the check, so the caller is told that the fade is over even when the menu
        // was closed and no factory was set.
        onComplete();
    };
    animationControllerOnFactorySwap->Animate(Bind(this, swap), FadeDuration);
}

// CurrentFactory is null until the first SetFactory and stays set after closing, so this can run
// more than once for the same factory.
void CUiMenuFactory::StopFollowingFactory() {
    if (CurrentFactory) {
        CurrentFactory->OnFactoryChanged.RemoveListener(Bind(this, &CUiMenuFactory::OnFactoryChanged));
    }
}

// Passes isInitialSet as false, so the widgets apply the difference from `before`; the last
// argument has a meaning on an initial set only.
void CUiMenuFactory::OnFactoryChanged(CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype& before) {
    for (const auto& item : factoryMenuItems) {
        item->OnFactoryChanged(factory, before, false, true);
    }
    const bool wasOutputFull = CountOf(before.MaterialsInFinalState) > before.QueueSlots;
    if (wasOutputFull && factory.IsMaterialInProcess()) {
        SetMaterialInProduction(factory.MaterialInProcess()->Guid.LocalValue);
    }
}

// Needs a factory to have been set before, since CurrentFactory is dereferenced without a check.
// The result tells the caller whether the request was refused.
EFactoryErrorState CUiMenuFactory::StartMakeMaterial(EMaterialId material) {
    return playerDataManagerFacade->Factories->RequestFactoryMakeMaterial(*CurrentFactory, material);
}

void CUiMenuFactory::SetMaterialInProduction(const std::string& materialGuid) {
    if (IsActive()) {
        materialMakeAnimation->SetMaterialInProduction(materialGuid, false);
    }
}

// The place of the material is looked up inside the callback, so it reflects the moment the menu
// is open and not the moment of the call. Finished pieces take precedence over the entry in the
// materials panel.
void CUiMenuFactory::HighlightMaterial(EMaterialId material) {
    WhenOpen(Bind(this, [this, material] {
        if (completedMaterials->IsMaterialInCompletedState(material)) {
            completedMaterials->HighlightMaterial(material);
        } else {
            materialsPanel->HighlightMaterial(material);
        }
    }));
}

// Makes the same late choice for the whole menu: with at least one finished material those are
// highlighted, otherwise the panel's.
void CUiMenuFactory::HighlightCompletedOrMaterialsInPanel() {
    WhenOpen(Bind(this, [this] {
        if (completedMaterials->IsAnyMaterialInCompletedState()) {
            completedMaterials->HighlightAllMaterials();
        } else {
            materialsPanel->HighlightAll();
        }
    }));
}

void CUiMenuFactory::PulseBuySlot() {
    WhenOpen(Bind(this, [this] { ticketsQueue->PulseBuySlot(); }));
}

void CUiMenuFactory::PointAtSpeedupButtons(EPointAtButtons buttons) {
    WhenOpen(Bind(this, [this, buttons] { statusWindow->PointAtButtons(buttons); }));
}

RectTransform& CUiMenuFactory::GetFirstFactoryItem() const {
    return materialsPanel->GetFirstFactoryItem();
}

RectTransform& CUiMenuFactory::GetFirstCompletedMaterial() const {
    return completedMaterials->GetTutorialHighlightRect();
}

RectTransform& CUiMenuFactory::SpeedupButtonTransform() const {
    return statusWindow->SpeedupButton();
}

} // namespace tramvik
