#include "menus/dispatchers/DispatchersMenu.h"

#include "core/root/BaseGameShortcut.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/dispatchers/DispatchersMenuItem.h"
#include "menus/dispatchers/DispatchersMenuMoreOffer.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "playerdata/dispatchers/DispatcherErrorState.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchers.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/TutorialState.h"
#include "ui/goto/GoToData.h"
#include "ui/goto/GoToShop.h"
#include "ui/guidance/TutorialStateBasedItem.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

constexpr float DispatcherRowGap = 10;
constexpr float DispatcherRowPitch = CDispatchersMenuItem::Size.y + DispatcherRowGap;

} // namespace

void CDispatchersMenu::CDispatcherItemData::Set(IUiSimplePoolObject* view) {
    CUiSimplePooledScrollRectData::Set(view);
    if (View()) {
        View()->Set(Dispatcher);
    }
}

CDispatchersMenuItem* CDispatchersMenu::CDispatcherItemData::View() const {
    return dynamic_cast<CDispatchersMenuItem*>(ActualObject.Get());
}

void CDispatchersMenu::CDispatcherItemData::UpdateData(std::shared_ptr<CPlayerDataDispatcherDecorator> dispatcher,
                                                       Vec3 position, bool animate) {
    Dispatcher = std::move(dispatcher);
    Margin = CDispatchersMenuItem::Size / 2.f;
    if (View()) {
        View()->Set(Dispatcher);
    }
    tweens::Kill(*this);
    if (animate) {
        tweens::Value(*this, Position, position, 0.3f, Bind(this, [this](Vec3 step) { SetPosition(step); }));
    } else {
        SetPosition(position);
    }
}

bool CDispatchersMenu::CDispatcherItemData::IsForCollect(const CPlayerDataMaterialsManager& materials) const {
    return !(View() && View()->ClaimingInProgress()) && Dispatcher->IsGoingForMaterial() &&
           Dispatcher->CompletionTime() <= CBaseGameShortcut::EpochTime() &&
           Dispatcher->TransportedMaterialAmount() <= materials.GetWarehouseSpaceLeft();
}

void CDispatchersMenu::Construct(CPlayerDataManagerFacade& managers, Container& container) {
    facade = managers;
    diContainer = container;
}

CMenuBase& CDispatchersMenu::Init(CMenuManagerBase& menuManager) {
    pool->Init(*diContainer, MaxVisibleDispatchers + 1);
    for (const auto& element : tutorialElements) {
        element->Init(*facade->Progress, *facade->Contracts);
    }
    return CMenuTramvikBase::Init(menuManager);
}

bool CDispatchersMenu::CanBeClosedByEscape() const {
    return CMenuTramvikBase::CanBeClosedByEscape() &&
           facade->Progress->TutorialState() > ETutorialState::DispatcherIsGoingForMaterial;
}

void CDispatchersMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    repaintOnSpeedup = false;
    itemsToCollect = 0;
    moreOffer->SetActive(true);
    Set();
    facade->Dispatchers->OnChange.AddListener(Bind(this, &CDispatchersMenu::OnDispatcherChanged));
}

void CDispatchersMenu::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    moreOffer->Refresh();
    std::exchange(actionOnOpened, {})();
}

void CDispatchersMenu::OnOtherMenuClosed(CMenuBase& closedMenu) {
    moreOffer->Refresh();
    Set();
    CMenuTramvikBase::OnOtherMenuClosed(closedMenu);
}

void CDispatchersMenu::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    facade->Dispatchers->OnChange.RemoveListener(Bind(this, &CDispatchersMenu::OnDispatcherChanged));
}

void CDispatchersMenu::MenuCloseEnd() {
    pool->SetActive(false);
    moreOffer->SetActive(false);
    CMenuTramvikBase::MenuCloseEnd();
}

void CDispatchersMenu::OnDispatcherChanged(CPlayerDataDispatcherDecorator& dispatcher,
                                           const CDispatcherItemPrototype&) {
    repaintOnSpeedup = dispatcher.IsAfterSpeedup;
    Set();
}

void CDispatchersMenu::Set() {
    SetData();
    noActiveItems->SetActive(pool->Data.empty());
    SetSize(MenuState() == EMenuState::Opened);
    ScrollRect& scroll = pool->GetScrollRect();
    scroll.vertical = CountOf(pool->Data) > MaxVisibleDispatchers;
    if (!scroll.vertical) {
        scroll.Content()->SetAnchoredPosition({0, 0});
    }
    pool->SetActive(MenuState() != EMenuState::Closed);
    TryAutoClose();
}

void CDispatchersMenu::SetData() {
    auto active = facade->Dispatchers->GetBusyDispatchers();
    std::ranges::copy(facade->Dispatchers->GetDispatchersWaitingToCollectMaterial(), std::back_inserter(active));
    std::ranges::stable_sort(active, {}, &CPlayerDataDispatcherDecorator::CompletionTime);

    CDispatchersMenuPool::Items expired = std::exchange(pool->Data, {});
    float y = -CDispatchersMenuItem::Size.y / 2;
    for (const auto& dispatcher : active) {
        const auto known =
            std::ranges::find(expired, dispatcher->Id(), [](const auto& row) { return row->Dispatcher->Id(); });
        const bool isNew = known == expired.end();
        pool->Data.push_back(isNew ? std::make_shared<CDispatcherItemData>() : *known);
        if (!isNew) {
            expired.erase(known);
        }
        pool->Data.back()->UpdateData(dispatcher, {0, y, 0}, !isNew && MenuState() == EMenuState::Opened);
        y -= DispatcherRowPitch;
    }
    for (const auto& row : expired) {
        row->Destroy();
    }
}

int CDispatchersMenu::CollectableCount() const {
    return static_cast<int>(
        std::ranges::count_if(pool->Data, [this](const auto& row) { return row->IsForCollect(*facade->Materials); }));
}

void CDispatchersMenu::SetSize(bool animate) {
    const auto rows = static_cast<float>(pool->Data.size());
    const bool canCollectAll = CollectableCount() >= 2;
    const float top = moreOffer->IsNone() ? 20 : 180;
    const float height = DispatcherRowGap + top +
                         std::clamp(rows, 1.f, MaxVisibleDispatchers + 0.1f) * DispatcherRowPitch +
                         (canCollectAll ? 85.f : 0);
    const Vec3 measures{height, top, canCollectAll ? 95 : 20};
    pool->GetScrollRect().Content()->SetHeight(std::max(rows * DispatcherRowPitch - DispatcherRowGap, 0.f));
    sizeTween.Kill();
    if (!animate || !canCollectAll) {
        collectAllButton->SetActive(canCollectAll);
    }
    if (animate) {
        sizeTween = tweens::Value(*this, shownMeasures, measures, 0.5f, Bind(this, &CDispatchersMenu::ApplySize))
                        .OnComplete(Bind(this, [this, canCollectAll] { collectAllButton->SetActive(canCollectAll); }));
    } else {
        ApplySize(measures);
    }
}

void CDispatchersMenu::ApplySize(Vec3 measures) {
    shownMeasures = measures;
    panel->SetHeight(measures.x);
    pool->GetRectTransform().Stretch({.top = measures.y, .bottom = measures.z});
    pool->Repaint();
}

void CDispatchersMenu::TryAutoClose() {
    const int collectable = CollectableCount();
    if (pool->Data.empty() && (repaintOnSpeedup || itemsToCollect > 0)) {
        QueuCloseThisMenu();
    }
    // Rows that are being claimed still count, so that the last of them closes the menu.
    const bool isClaiming = std::ranges::any_of(pool->GetAllActive(), &CDispatchersMenuItem::ClaimingInProgress);
    itemsToCollect = isClaiming ? std::max(itemsToCollect, 1) : collectable;
}

void CDispatchersMenu::OnGetMore() {
    SendGoTo(*this, std::make_shared<CGoToShop>()->SetGoToDispatchers(facade->Dispatchers->GetNextDispatchers()));
}

void CDispatchersMenu::OnCollectAll() {
    for (const auto& row : CDispatchersMenuPool::Items(pool->Data)) {
        if (!row->IsForCollect(*facade->Materials)) {
            continue;
        }
        if (CDispatchersMenuItem* view = row->View()) {
            view->Collect(false);
        } else if (facade->Dispatchers->CollectMaterial(*row->Dispatcher) == EDispatcherErrorState::WarehouseFull) {
            CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
        }
    }
}

bool CDispatchersMenu::IsRectWithinVisibleContent(const RectTransform& rect) const {
    const RectTransform& view = pool->GetRectTransform();
    const Rect inside = rect.RectIn(view);
    return inside.y >= view.LocalRect().y && inside.YMax() <= view.LocalRect().YMax();
}

void CDispatchersMenu::ScrollToSpeedupable(Action<> onComplete) {
    const auto& rows = pool->Data;
    std::optional<float> target;
    for (size_t i = 0; i < rows.size(); ++i) {
        const bool isAtEdge =
            i == 0 || i + 1 == rows.size() || !rows[i - 1]->View() || !rows[i]->View() || !rows[i + 1]->View();
        if (isAtEdge && rows[i]->Dispatcher->CompletionTime() > CBaseGameShortcut::EpochTime()) {
            target = rows.size() == 1 ? 1 : 1 - static_cast<float>(i) / static_cast<float>(rows.size() - 1);
        }
    }
    if (target) {
        tweens::ScrollY(pool->GetScrollRect(), *target, 0.3f).OnComplete(std::move(onComplete));
    } else {
        onComplete();
    }
}

void CDispatchersMenu::ScrollToFirstMaterial(EMaterialId materialId, Action<> onComplete) {
    if (MenuState() != EMenuState::Opened) {
        actionOnOpened = Bind(this, [this, materialId, onComplete] { ScrollToFirstMaterial(materialId, onComplete); });
        return;
    }
    const int count = CountOf(pool->Data);
    if (count <= MaxVisibleDispatchers) {
        onComplete();
        return;
    }
    const auto index = static_cast<int>(
        std::ranges::find(pool->Data, materialId, [](const auto& row) { return row->Dispatcher->MaterialId(); }) -
        pool->Data.begin());
    const int rowsAbove = index == 0 ? 0 : std::min(index + 1, count);
    tweens::ScrollY(pool->GetScrollRect(), 1 - static_cast<float>(rowsAbove) / static_cast<float>(count), 0.5f)
        .OnComplete(std::move(onComplete));
}

} // namespace tramvik
