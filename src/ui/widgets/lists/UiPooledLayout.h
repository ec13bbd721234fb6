#pragma once

#include "engine/events/Event.h"
#include "platform/base/Lists.h"
#include "platform/canvas/Alignment.h"
#include "platform/canvas/UiComponent.h"
#include "platform/scene/Template.h"

namespace tramvik {

class Container;
class GridLayout;
class RectTransform;
class ScrollRect;

/// The base of the items of a `CUiPooledLayout`.
struct CUiPoolData {
    virtual ~CUiPoolData() = default;

    /// Which of the layout's templates shows it.
    int TemplateTypeIndex = 0;
};

/// What a layout calls on a view besides `Set`. The layout itself shows, hides, sizes and places the view's object.
class IUiPooledView {
public:
    virtual ~IUiPooledView() = default;
    /// Once, after it has been made and injected.
    virtual void Init() {}
    virtual void OnCollect() {}
    virtual void OnRecycle() {}
};

template <class T> class IUiPooledLayoutObject : public IUiPooledView {
public:
    virtual void Set(const std::shared_ptr<T>& data) = 0;
};

/// The part of `CUiPooledLayout` that does not depend on the class of its items.
class CUiPooledLayoutBase : public UiComponent {
public:
    struct CPoolItem {
        bool Available() const { return !parent; }
        template <class View> View& As() const { return PooledObject->Get<View>(); }

        Ref<GameObject> PooledObject;
        int TemplateIndex = 0;
        int ActualIndex = -1;
        Ref<CUiPooledLayoutBase> parent{};
    };
    /// Layouts that are never active together may share one.
    using PoolList = std::shared_ptr<std::vector<CPoolItem>>;

    bool IsActive() const { return isActive; }
    /// Keeps the list at its start, and looking like one that ends there: without a scroll bar, cards cut in half or an
    /// empty end.
    void HoldStill(bool state);
    /// An inactive layout holds no views.
    virtual void SetActive(bool state);
    /// Sizes the content and fills the cells that have come into view. Views that stay are not set again.
    void ForceRefresh();
    /// Sets every view again, after the items have changed.
    void Reload();
    /// The same, but a view that still shows the same place stays on screen, with its animations.
    void Rebind();
    void SetContentSize();
    void PreloadInstances(int maxCount);

    virtual int TotalItems() const = 0;
    /// The view of an item; null while it is out of sight.
    GameObject* ViewAt(int index) const;
    /// The normalised position along the list that puts an item in the middle, as nearly as its ends allow.
    float ScrollPositionOf(int index);
    /// From one item to the next. Along the list, gaps are a little wider than the grid's where its view would
    /// otherwise end in a sliver of the next item.
    Vec2 Stride() const;
    RectTransform* GetFirstElement() const;
    const PoolList& GetPoolList() const { return pool; }
    /// Holds the cell size, spacing, padding and constraint; it never lays anything out itself.
    GridLayout& GridGroup() const;
    ScrollRect& GetScrollRect() const;

    // For the view, which adds the layout to a `kit::ScrollArea` and makes its content a `Grid`.

    /// The first is the default. The root of each has the view.
    std::vector<AnyTemplate> pooledObjectTemplates;
    /// A grid inside the content that the views go under instead.
    Ref<GridLayout> overrideParent;
    /// For a list in which something else goes by the items' spacing.
    bool keepsSpacing = false;
    /// The corner in which the first item stands.
    Vec2 startCorner = anchor::TopLeft;

    CEvent<const CPoolItem&> OnNewSpawned;

protected:
    void InitLayout(Container& container, const PoolList& sharedPool);
    void RecycleAll();

private:
    /// The lines, counted along the list, that have views; `end` is past the last.
    struct SPoolWindow {
        int first = 0;
        int end = 0;
    };

    virtual int TemplateIndexOf(int index) const = 0;
    virtual bool Prefers(int index, const CPoolItem& item) const = 0;
    virtual void BindView(int index, GameObject& view) = 0;

    void OnScrolled();
    Vec2 Gaps() const;
    bool HasCompatibleConstraint() const;
    int CellsAcross() const;
    int LineCount() const;
    float SpareBesideWholeLines() const;
    /// From the top left of the grid.
    Vec2 CellCorner(int index) const;
    bool IsMirrored(Axis axis) const;
    SPoolWindow GenerateNewWindow() const;
    void OnRectMove();
    size_t TakeFromPool(int index);
    size_t SpawnNew(int templateIndex);
    void Insert(int index);
    void Remove(size_t poolIndex);
    void PlaceView(GameObject& view, int index) const;

    Ref<Container> diContainer;
    PoolList pool;
    Axis expandDirection = AxisY;
    bool isActive = false;
    bool isHeldStill = false;
};

/// A grid list that keeps views only for the cells in sight. `T` derives from `CUiPoolData`.
template <class T> class CUiPooledLayout : public CUiPooledLayoutBase {
public:
    using Items = std::vector<std::shared_ptr<T>>;

    /// May be called again, with other items.
    void Init(Container& container, Items items = {}, const PoolList& sharedPool = nullptr) {
        RecycleAll();
        Data = std::move(items);
        InitLayout(container, sharedPool);
    }

    void SetData(Items items) {
        Data = std::move(items);
        Reload();
    }

    /// For new records of what is listed already.
    void UpdateData(Items items) {
        Data = std::move(items);
        Rebind();
    }

    /// Among the free views, one that it accepts is taken first.
    void SetPreferenceFunction(Callback<bool(const T&, const CPoolItem&)> function) {
        isItemPrefered = std::move(function);
    }
    int TotalItems() const override { return CountOf(Data); }

    /// Call `Reload` after changing it.
    Items Data;

private:
    const std::shared_ptr<T>& ItemAt(int index) const { return Data.at(static_cast<size_t>(index)); }
    int TemplateIndexOf(int index) const override { return ItemAt(index)->TemplateTypeIndex; }
    bool Prefers(int index, const CPoolItem& item) const override { return isItemPrefered(*ItemAt(index), item); }
    void BindView(int index, GameObject& view) override {
        view.Get<IUiPooledLayoutObject<T>>().Set(std::shared_ptr(ItemAt(index)));
    }

    Callback<bool(const T&, const CPoolItem&)> isItemPrefered;
};

} // namespace tramvik
