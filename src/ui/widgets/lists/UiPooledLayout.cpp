#include "ui/widgets/lists/UiPooledLayout.h"

#include "engine/logging/Debug.h"
#include "engine/menus/MenuBase.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/controls/Scrollbar.h"
#include "platform/canvas/layout/Fitters.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/di/Container.h"

#include <algorithm>

namespace tramvik {

namespace {

Axis OtherAxis(Axis axis) {
    return axis == AxisX ? AxisY : AxisX;
}

} // namespace

GridLayout& CUiPooledLayoutBase::GridGroup() const {
    return overrideParent ? *overrideParent : GetScrollRect().Content()->Object().Get<GridLayout>();
}

ScrollRect& CUiPooledLayoutBase::GetScrollRect() const {
    return Object().Get<ScrollRect>();
}

void CUiPooledLayoutBase::InitLayout(Container& container, const PoolList& sharedPool) {
    if (pool && sharedPool && sharedPool != pool) {
        throw Exception("The list already has a shared pool");
    }
    if (!pool) {
        if (!overrideParent && !GetScrollRect().Content()->Object().Find<GridLayout>()) {
            CDebug::LogError("The list has no GridLayout to fill, so it stays empty");
            return;
        }
        pool = sharedPool ? sharedPool : std::make_shared<std::vector<CPoolItem>>();
        expandDirection = GetScrollRect().vertical ? AxisY : AxisX;
        GridGroup().SetEnabled(false);
        if (auto* fitter = GetScrollRect().Content()->Object().Find<SizeFitter>()) {
            fitter->SetEnabled(false);
        }
        GetScrollRect().OnValueChanged.AddListener(Bind(this, &CUiPooledLayoutBase::OnScrolled));
    }
    diContainer = container;
    ForceRefresh();
}

void CUiPooledLayoutBase::HoldStill(bool state) {
    ScrollRect& scroll = GetScrollRect();
    if (state) {
        scroll.SetNormalizedPosition(expandDirection, expandDirection == AxisX ? 0.f : 1.f);
    }
    (expandDirection == AxisX ? scroll.horizontal : scroll.vertical) = !state;
    if (auto* bar = scroll.Object().FindInChildren<Scrollbar>(Inactive::Include)) {
        bar->Object().SetActive(!state);
    }
    if (std::exchange(isHeldStill, state) != state && isActive) {
        ForceRefresh();
    }
}

void CUiPooledLayoutBase::SetActive(bool state) {
    GetScrollRect().SetEnabled(state);
    if (std::exchange(isActive, state) != state) {
        Reload();
    }
}

void CUiPooledLayoutBase::Reload() {
    RecycleAll();
    ForceRefresh();
}

void CUiPooledLayoutBase::Rebind() {
    for (size_t i = 0; pool && i < pool->size(); ++i) {
        const CPoolItem item = (*pool)[i];
        if (item.parent != this) {
            continue;
        }
        if (item.ActualIndex < TotalItems() && TemplateIndexOf(item.ActualIndex) == item.TemplateIndex) {
            BindView(item.ActualIndex, *item.PooledObject);
        } else {
            Remove(i);
        }
    }
    ForceRefresh();
}

void CUiPooledLayoutBase::ForceRefresh() {
    Layout::Flush();
    OnScrolled();
}

void CUiPooledLayoutBase::OnScrolled() {
    if (pool && HasCompatibleConstraint()) {
        SetContentSize();
        OnRectMove();
    }
}

Vec2 CUiPooledLayoutBase::Stride() const {
    constexpr float leastShare = 0.3f;
    // The next item's shadow begins before the item does.
    constexpr float shadow = 8;
    const GridLayout& grid = GridGroup();
    const Axis along = expandDirection;
    Vec2 stride = glm::max(grid.CellSize() + grid.Spacing(), Vec2(1));
    const float view = GetScrollRect().Viewport().Size()[along];
    const float length =
        grid.GetPadding().Total(along) + static_cast<float>(LineCount()) * stride[along] - grid.Spacing()[along];
    if (!keepsSpacing && length > view) {
        const float room = view - grid.GetPadding().Start(along);
        const float whole = std::floor(room / stride[along]);
        const float sliver = room - whole * stride[along];
        if (whole > 0 && sliver < leastShare * grid.CellSize()[along]) {
            stride[along] += (sliver + shadow) / whole;
        }
    }
    return stride;
}

Vec2 CUiPooledLayoutBase::Gaps() const {
    return Stride() - GridGroup().CellSize();
}

bool CUiPooledLayoutBase::HasCompatibleConstraint() const {
    const GridConstraint constraint = GridGroup().Constraint();
    if (constraint != (expandDirection == AxisY ? GridConstraint::FixedRowCount : GridConstraint::FixedColumnCount)) {
        return true;
    }
    CDebug::LogError(Format("CUiPooledLayout: constraint {0} is not compatible with {1} expand direction", constraint,
                            expandDirection == AxisY ? "vertical" : "horizontal"));
    return false;
}

int CUiPooledLayoutBase::CellsAcross() const {
    const GridLayout& grid = GridGroup();
    if (grid.Constraint() != GridConstraint::Flexible) {
        return std::max(grid.ConstraintCount(), 1);
    }
    const Axis across = OtherAxis(expandDirection);
    const float gap = grid.Spacing()[across];
    const float room = grid.GetRectTransform().Size()[across] - grid.GetPadding().Total(across) + gap;
    return std::max(static_cast<int>(room / std::max(grid.CellSize()[across] + gap, 1.f) + 1e-4f), 1);
}

bool CUiPooledLayoutBase::IsMirrored(Axis axis) const {
    return startCorner[axis] != anchor::TopLeft[axis];
}

int CUiPooledLayoutBase::LineCount() const {
    return (TotalItems() + CellsAcross() - 1) / CellsAcross();
}

void CUiPooledLayoutBase::SetContentSize() {
    const Axis along = expandDirection;
    const float length =
        GridGroup().GetPadding().Total(along) + static_cast<float>(LineCount()) * Stride()[along] - Gaps()[along];
    GetScrollRect().Content()->SetSize(along, std::max(length, 0.f));
}

Vec2 CUiPooledLayoutBase::CellCorner(int index) const {
    const GridLayout& grid = GridGroup();
    const Axis along = expandDirection;
    const Axis across = OtherAxis(along);
    const int cells = CellsAcross();
    const int line = IsMirrored(along) ? LineCount() - 1 - index / cells : index / cells;
    const int place = IsMirrored(across) ? cells - 1 - index % cells : index % cells;

    const float used = static_cast<float>(cells) * Stride()[across] - grid.Spacing()[across];
    const float spare = std::max(grid.GetRectTransform().Size()[across] - grid.GetPadding().Total(across) - used, 0.f);
    Vec2 corner;
    corner[along] = grid.GetPadding().Start(along) + static_cast<float>(line) * Stride()[along];
    // A list that is shorter than its viewport gathers where the grid's alignment says.
    const float room = GetScrollRect().Viewport().Size()[along] - GetScrollRect().Content()->Size()[along];
    corner[along] += std::max(room, 0.f) * (along == AxisX ? grid.Alignment().x : 1 - grid.Alignment().y);
    if (isHeldStill && room < 0) {
        corner[along] += SpareBesideWholeLines() / 2;
    }
    corner[across] = grid.GetPadding().Start(across) + static_cast<float>(place) * Stride()[across] +
                     spare * (across == AxisX ? grid.Alignment().x : 1 - grid.Alignment().y);
    return corner;
}

float CUiPooledLayoutBase::SpareBesideWholeLines() const {
    const Axis along = expandDirection;
    const float view = GetScrollRect().Viewport().Size()[along] - GridGroup().GetPadding().Total(along);
    const float lines = std::floor((view + Gaps()[along]) / Stride()[along]);
    return std::max(view + Gaps()[along] - lines * Stride()[along], 0.f);
}

CUiPooledLayoutBase::SPoolWindow CUiPooledLayoutBase::GenerateNewWindow() const {
    const Axis along = expandDirection;
    const GridLayout& grid = GridGroup();
    const Rect area = grid.GetRectTransform().LocalRect();
    const RectTransform& viewport = GetScrollRect().Viewport();
    // From anchored positions rather than world ones, which mean nothing while a menu is scaled to nothing.
    const Vec2 shift = Vec2(grid.GetRectTransform().LocalPosition()) +
                       (overrideParent ? Vec2(GetScrollRect().Content()->LocalPosition()) : Vec2(0));
    const float offset = along == AxisX ? viewport.LocalRect().x - (shift.x + area.x)
                                        : shift.y + area.YMax() - viewport.LocalRect().YMax();

    const float start = offset - grid.GetPadding().Start(along) + Gaps()[along];
    const int lines = LineCount();
    const int first = std::clamp(static_cast<int>(std::floor(start / Stride()[along])), 0, lines);
    const int wholeLines = static_cast<int>(std::floor((start + viewport.Size()[along]) / Stride()[along]));
    const int end = std::clamp(isHeldStill ? wholeLines : wholeLines + 1, 0, lines);
    return IsMirrored(along) ? SPoolWindow{lines - end, lines - first} : SPoolWindow{first, end};
}

void CUiPooledLayoutBase::OnRectMove() {
    if (!isActive) {
        return;
    }
    const SPoolWindow window = GenerateNewWindow();
    const int minIndex = window.first * CellsAcross();
    const int maxIndex = std::min(window.end * CellsAcross(), TotalItems());
    for (size_t i = 0; i < pool->size(); ++i) {
        const CPoolItem& item = (*pool)[i];
        if (item.parent == this && (item.ActualIndex < minIndex || item.ActualIndex >= maxIndex)) {
            Remove(i);
        }
    }
    for (int index = minIndex; index < std::min(maxIndex, TotalItems()); ++index) {
        if (!ViewAt(index)) {
            Insert(index);
        }
        GameObject* view = ViewAt(index);
        if (view) {
            PlaceView(*view, index);
            if (view->SiblingIndex() != index - minIndex) {
                view->SetSiblingIndex(index - minIndex);
            }
        }
    }
}

void CUiPooledLayoutBase::PlaceView(GameObject& view, int index) const {
    for (const Axis axis : {AxisX, AxisY}) {
        RectOf(view).DrivePlace(axis, CellCorner(index)[axis], GridGroup().CellSize()[axis]);
    }
}

GameObject* CUiPooledLayoutBase::ViewAt(int index) const {
    if (!pool) {
        return nullptr;
    }
    const auto found = std::ranges::find_if(
        *pool, [&](const CPoolItem& item) { return item.parent == this && item.ActualIndex == index; });
    return found == pool->end() ? nullptr : found->PooledObject.Get();
}

float CUiPooledLayoutBase::ScrollPositionOf(int index) {
    Layout::Flush();
    SetContentSize();
    const Axis along = expandDirection;
    const float view = GetScrollRect().Viewport().Size()[along];
    const float range = GetScrollRect().Content()->Size()[along] - view;
    const float wanted = CellCorner(index)[along] + (GridGroup().CellSize()[along] - view) / 2;
    const float share = range > 0 ? std::clamp(wanted / range, 0.f, 1.f) : 0;
    return along == AxisX ? share : 1 - share;
}

RectTransform* CUiPooledLayoutBase::GetFirstElement() const {
    return pool && !pool->empty() ? &RectOf(*pool->front().PooledObject) : nullptr;
}

void CUiPooledLayoutBase::PreloadInstances(int maxCount) {
    const int lines = static_cast<int>(GetScrollRect().Viewport().Size()[expandDirection] / Stride()[expandDirection]);
    while (CountOf(*pool) < std::min(maxCount, lines * CellsAcross())) {
        SpawnNew(0);
    }
    for (int templateIndex = 1; templateIndex < CountOf(pooledObjectTemplates); ++templateIndex) {
        SpawnNew(templateIndex);
    }
}

size_t CUiPooledLayoutBase::TakeFromPool(int index) {
    const int templateIndex = TemplateIndexOf(index);
    std::optional<size_t> firstFree;
    for (size_t i = 0; i < pool->size(); ++i) {
        const CPoolItem& item = (*pool)[i];
        if (item.Available() && item.TemplateIndex == templateIndex) {
            if (Prefers(index, item)) {
                return i;
            }
            firstFree = firstFree.value_or(i);
        }
    }
    return firstFree ? *firstFree : SpawnNew(templateIndex);
}

size_t CUiPooledLayoutBase::SpawnNew(int templateIndex) {
    GameObject& view =
        pooledObjectTemplates.at(static_cast<size_t>(templateIndex)).InstantiateObject(&GridGroup().Object());
    diContainer->InjectTree(view);
    const CPoolItem item{view, templateIndex};
    pool->push_back(item);
    const size_t place = pool->size() - 1;
    view.Get<IUiPooledView>().Init();
    view.SetActive(false);
    OnNewSpawned.Invoke(item);
    return place;
}

void CUiPooledLayoutBase::Insert(int index) {
    CPoolItem& item = (*pool)[TakeFromPool(index)];
    item.parent = this;
    item.ActualIndex = index;
    GameObject& view = *item.PooledObject;
    if (view.Parent() != &GridGroup().Object()) {
        view.SetParent(GridGroup().Object(), KeepPose::Local);
    }
    PlaceView(view, index);
    view.SetActive(true);
    if (auto* menu = Object().FindInParents<CMenuBase>(Inactive::Include)) {
        menu->AddMenuParts(view.FindAllInChildren<IMenuPart>(Inactive::Include));
    }
    view.Get<IUiPooledView>().OnCollect();
    BindView(index, view);
}

void CUiPooledLayoutBase::Remove(size_t poolIndex) {
    CPoolItem& item = (*pool)[poolIndex];
    item.parent.Reset();
    item.ActualIndex = -1;
    GameObject& view = *item.PooledObject;
    view.Get<IUiPooledView>().OnRecycle();
    if (auto* menu = Object().FindInParents<CMenuBase>(Inactive::Include)) {
        menu->RemoveMenuParts(view.FindAllInChildren<IMenuPart>(Inactive::Include));
    }
    view.SetActive(false);
}

void CUiPooledLayoutBase::RecycleAll() {
    for (size_t i = 0; pool && i < pool->size(); ++i) {
        if ((*pool)[i].parent == this) {
            Remove(i);
        }
    }
}

} // namespace tramvik
