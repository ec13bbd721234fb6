#include "menus/factory/UiMenuFactory.h"

#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "game/assets/Looks.h"
#include "game/audio/AudioController.h"
#include "menus/factory/FactoryMenuItem.h"
#include "menus/factory/UiMenuFactoryCompletedMaterialsQueue.h"
#include "menus/factory/UiMenuFactoryMaterialsPanel.h"
#include "menus/factory/UiMenuFactoryStatusWindow.h"
#include "menus/factory/UiMenuFactoryTicketsQueue.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/TutorialState.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/effects/TweenExtensions.h"
#include "ui/hints/HintArrowController.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/menubase/MenuTramvikBase.h"

#include <utility>

namespace tramvik {

void CUiMenuFactory::Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus,
                               CHintArrowController& arrows) {
    facade = managers;
    menuManagerGlobal = globalMenus;
    hintArrowController = arrows;
}

CMenuBase& CUiMenuFactory::Init(CMenuManagerBase& menuManager) {
    for (CFactoryMenuItem* item : Object().FindAllInChildren<CFactoryMenuItem>(Inactive::Include)) {
        items.emplace_back(*item);
        item->Init(*this, *facade);
    }
    return CMenuTramvikBase::Init(menuManager);
}

void CUiMenuFactory::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    for (const Action<>& action : std::exchange(openEndActions, {})) {
        action();
    }
}

void CUiMenuFactory::MenuCloseEnd() {
    swapTween.Complete();
    StopFollowingFactory();
    CMenuTramvikBase::MenuCloseEnd();
}

void CUiMenuFactory::StopFollowingFactory() {
    if (CurrentFactory) {
        CurrentFactory->OnFactoryChanged.RemoveListener(Bind(this, &CUiMenuFactory::OnFactoryChanged));
    }
}

void CUiMenuFactory::SetFactory(EFactoryBuildingId factoryId, EFactoryOpenSource openSource) {
    StopFollowingFactory();
    CurrentFactory = facade->Factories->GetOrAddFactory(factoryId);
    CurrentFactory->OnFactoryChanged.AddListener(Bind(this, &CUiMenuFactory::OnFactoryChanged));
    factoryName->SetText(NameOf(factoryId));
    factoryIcon->SetSprite(SpriteOf(factoryId));
    const CFactoryDataPrototype snapshot = CurrentFactory->GetPrototype();
    for (const auto& item : items) {
        item->OnFactoryChanged(snapshot, true);
    }
    CAnalytics::OpenFactoryMenu(openSource, factoryId);
}

void CUiMenuFactory::SetFactoryAnimated(EFactoryBuildingId factoryId, EFactoryOpenSource openSource) {
    constexpr float FadeDuration = 0.15f;
    if (factoryId == CurrentFactory->BuildingId()) {
        return;
    }
    CAudioController::Instance().PlayClipOnTabClick();
    swapTween.Complete();
    swapTween = tweens::Sequence(*this)
                    .Append(tweens::Fade(*swapCover, 1, FadeDuration))
                    .AppendCallback(Bind(this, [=, this] { SetFactory(factoryId, openSource); }))
                    .Append(tweens::Fade(*swapCover, 0, FadeDuration));
}

void CUiMenuFactory::OnFactoryChanged(CPlayerDataFactoryDecorator&, const CFactoryDataPrototype& before) {
    for (const auto& item : items) {
        item->OnFactoryChanged(before, false);
    }
}

void CUiMenuFactory::SwapFactory(Vec2 startPos, Vec2 endPos) {
    if (menuState != EMenuState::Opened || menuManagerGlobal->IsActive() ||
        facade->Progress->TutorialState() != ETutorialState::Done || !swipeArea->ContainsScreenPoint(startPos)) {
        return;
    }
    const auto& table = CConfigStatic::Factories();
    const int level = facade->Progress->LastSeenLevel();
    const bool goesBack = endPos.x < startPos.x;
    const auto& neighbour =
        goesBack ? table.GetPrevious(CurrentFactory->BuildingId()) : table.GetNext(CurrentFactory->BuildingId());
    const auto& wrapped = goesBack ? table.GetLast(level) : table.GetFirst();
    SetFactoryAnimated(neighbour.UnlockLevel > level ? wrapped.Id : neighbour.Id, EFactoryOpenSource::Swipe);
}

void CUiMenuFactory::OnceOpen(Action<> action) {
    if (menuState == EMenuState::Opened) {
        action();
    } else {
        openEndActions.push_back(std::move(action));
    }
}

void CUiMenuFactory::PointAt(RectTransform* target) {
    if (target && target->Object().IsActiveInHierarchy()) {
        CTweenExtensions::DoSmallPunchScaleXY(*target);
        hintArrowController->ShowAt(*target, EArrowDirection::Down);
    }
}

void CUiMenuFactory::HighlightMaterial(EMaterialId material) {
    OnceOpen(Bind(this, [this, material] {
        RectTransform* finished = completedMaterials->FindCard(material);
        PointAt(finished ? finished : materialsPanel->Reveal(material));
    }));
}

void CUiMenuFactory::HighlightCompletedOrMaterialsInPanel() {
    HighlightMaterial(EMaterialId::None);
}

void CUiMenuFactory::PulseBuySlot() {
    OnceOpen(Bind(this, [this] { PointAt(&ticketsQueue->BuySlotTicket()); }));
}

void CUiMenuFactory::PointAtSpeedupButtons(EPointAtButtons buttons) {
    OnceOpen(Bind(this, [this, buttons] {
        PointAt(buttons == EPointAtButtons::AdSpeedup ? &statusWindow->AdButtonRect()
                                                      : &statusWindow->SpeedupButtonRect());
    }));
}

} // namespace tramvik
