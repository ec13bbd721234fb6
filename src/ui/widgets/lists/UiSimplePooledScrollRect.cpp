/*
 * Shows freely placed items while keeping views only for those in the viewport. A repaint moves
 * the viewport's bounds into the content's space and tests the items against them: one that has
 * gone out of sight gives its view back, one that has come into sight gets a view from the pool.
 * The pool makes a new view only when none is free. An item holds its view together with the
 * action that returns it. Repaints do nothing until the list has been initialised.
 */
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

#include "engine/menus/MenuBase.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/di/Container.h"

#include <utility>

namespace tramvik {

namespace {

GameObject& ObjectOfView(IUiSimplePoolObject& view) {
    return dynamic_cast<Component&>(view).Object();
}

} // namespace

void IUiSimplePoolObject::SetLocalPosition(Vec3 position) {
    ObjectOfView(*this).GetTransform().SetLocalPosition(position);
}

void CUiSimplePoolBase::Init(const AnyTemplate& source, GameObject& viewParent, Container& container,
                             int preloadInstances) {
    viewTemplate = source;
    parent = viewParent;
    diContainer = container;
    for (int i = 0; i < preloadInstances; ++i) {
        InstantiateNew();
    }
}

IUiSimplePoolObject& CUiSimplePoolBase::GetView() {
    if (pool.empty()) {
        InstantiateNew();
    }
    IUiSimplePoolObject& view = *pool.front();
    pool.pop_front();
    ObjectOfView(view).SetActive(true);
    view.OnCollect();
    return view;
}

void CUiSimplePoolBase::Return(IUiSimplePoolObject& view) {
    view.OnRecycle();
    ObjectOfView(view).SetActive(false);
    // A view listed twice would later be handed to two items at once.
    if (!Contains(pool, &view)) {
        pool.emplace_back(view);
    }
}

void CUiSimplePoolBase::InstantiateNew() {
    GameObject& object = viewTemplate.InstantiateObject(parent.Get());
    // On the content's pivot, so that a view stays put when the content grows.
    const Vec2 origin = RectOf(*parent).Pivot();
    RectTransform& rect = RectOf(object);
    for (const Axis axis : {AxisX, AxisY}) {
        Vec2 min = rect.AnchorMin();
        Vec2 max = rect.AnchorMax();
        // An axis whose anchors differ stretches with the content and is left alone. With anchors
        // (0, 1) to (1, 1) and a pivot of (0.5, 0.5), x stays stretched and y becomes 0.5 at both
        // ends.
        if (min[axis] == max[axis]) {
            min[axis] = max[axis] = origin[axis];
            rect.SetAnchors(min, max);
        }
    }
    diContainer->InjectTree(object);
    auto& view = object.Get<IUiSimplePoolObject>();
    view.Init();
    object.SetActive(false);
    pool.emplace_back(view);
}

void CUiSimplePooledScrollRectData::Set(IUiSimplePoolObject* view) {
    ActualObject = view;
    SetPosition(Position);
}

// Touching an edge does not count. At y -100 with a margin of 20 the item reaches from -120 to
// -80, so it is out of sight when min.y is -80 but passes that test at -81.
bool CUiSimplePooledScrollRectData::ShouldBeVisible(Vec3 min, Vec3 max) const {
    return Position.x + Margin.x > min.x && Position.x - Margin.x < max.x && Position.y + Margin.y > min.y &&
           Position.y - Margin.y < max.y;
}

void CUiSimplePooledScrollRectData::SetPosition(Vec3 position) {
    Position = position;
    if (ActualObject) {
        ActualObject->SetLocalPosition(position);
    }
}

void CUiSimplePooledScrollRectData::SetAsUsed(IUiSimplePoolObject* view, Action<IUiSimplePoolObject&> giveBack) {
    returnAction = std::move(giveBack);
    Set(view);
}

void CUiSimplePooledScrollRectData::Destroy() {
    if (const Ref<IUiSimplePoolObject> view = ActualObject) {
        // First, since a view may change the list as it goes, and must not be given back twice.
        const auto giveBack = std::exchange(returnAction, {});
        Set(nullptr);
        giveBack(*view);
    }
}

ScrollRect& CUiSimplePooledScrollRectBase::GetScrollRect() const {
    return Object().Get<ScrollRect>();
}

void CUiSimplePooledScrollRectBase::InitList(Container& container, int preloadInstances) {
    inited = true;
    GetScrollRect().OnValueChanged.AddListener(Bind(this, &CUiSimplePooledScrollRectBase::Repaint));
    pool.Init(viewTemplate, GetScrollRect().Content()->Object(), container, preloadInstances);
}

void CUiSimplePooledScrollRectBase::SetActive(bool state) {
    active = state;
    GetScrollRect().SetEnabled(state);
    // The repaint measures the viewport and the content's position, so pending layout goes first.
    Layout::Flush();
    Repaint();
}

void CUiSimplePooledScrollRectBase::Repaint() {
    if (!inited) {
        return;
    }
    // Subtracting it turns viewport bounds into content bounds: with the viewport's y from -400 to
    // 0 and the content at 150, items are tested against -550 to -150.
    const Vec3 shift = GetScrollRect().Content()->LocalPosition();
    const Rect viewport = GetScrollRect().Viewport().LocalRect();
    // A repaint that starts from inside this one takes over.
    const int turn = ++repaintsBegun;
    // Backwards, so that an item taken out while it gives up its view does not shift those still
    // to come.
    for (int index = ItemCount() - 1; index >= 0 && turn == repaintsBegun; --index) {
        // A shared pointer of its own, so the item outlives its removal from the list during this
        // step.
        const auto item = ItemAt(index);
        if (!active || !item->ShouldBeVisible(Vec3(viewport.Min(), 0) - shift, Vec3(viewport.Max(), 0) - shift)) {
            item->Destroy();
        } else if (!item->ActualObject) {
            IUiSimplePoolObject& view = pool.GetView();
            if (auto* menu = Object().FindInParents<CMenuBase>(Inactive::Include)) {
                menu->AddMenuParts(ObjectOfView(view).FindAllInChildren<IMenuPart>(Inactive::Include));
            }
            item->SetAsUsed(&view, Bind(this, &CUiSimplePooledScrollRectBase::ReturnView));
        }
    }
}

void CUiSimplePooledScrollRectBase::ReturnAllViews() {
    for (int index = ItemCount() - 1; index >= 0; --index) {
        ItemAt(index)->Destroy();
    }
}

void CUiSimplePooledScrollRectBase::ReturnView(IUiSimplePoolObject& view) {
    pool.Return(view);
}

} // namespace tramvik
