#pragma once

#include "platform/base/Lists.h"
#include "platform/canvas/UiComponent.h"
#include "platform/scene/Template.h"

#include <deque>

namespace tramvik {

class Container;
class ScrollRect;

/// A view of a `CUiSimplePool`, which shows and hides its object.
class IUiSimplePoolObject {
public:
    virtual ~IUiSimplePoolObject() = default;
    /// Once, after it has been made and injected.
    virtual void Init() {}
    virtual void OnCollect() {}
    virtual void OnRecycle() {}
    virtual void SetLocalPosition(Vec3 position);
};

/// The part of `CUiSimplePool` that does not depend on the class of its views.
class CUiSimplePoolBase {
public:
    void Init(const AnyTemplate& source, GameObject& viewParent, Container& container, int preloadInstances);
    IUiSimplePoolObject& GetView();
    void Return(IUiSimplePoolObject& view);

private:
    void InstantiateNew();

    AnyTemplate viewTemplate;
    Ref<GameObject> parent;
    Ref<Container> diContainer;
    std::deque<Ref<IUiSimplePoolObject>> pool;
};

/// Reuses injected views, the longest free first.
template <class T> class CUiSimplePool : public CUiSimplePoolBase {
public:
    T& Get() { return dynamic_cast<T&>(GetView()); }
};

/// An item of a `CUiSimplePooledScrollRect`. A class below it overrides `Set` to fill the view.
class CUiSimplePooledScrollRectData {
public:
    virtual ~CUiSimplePooledScrollRectData() = default;

    /// With null when the item loses its view.
    virtual void Set(IUiSimplePoolObject* view);
    /// The bounds are the viewport's, in the content's space.
    virtual bool ShouldBeVisible(Vec3 min, Vec3 max) const;

    void SetPosition(Vec3 position);
    void SetAsUsed(IUiSimplePoolObject* view, Action<IUiSimplePoolObject&> giveBack);
    /// Gives its view back; for an item that is taken out of its list.
    void Destroy();

    Ref<IUiSimplePoolObject> ActualObject;
    /// In the content's local space, where y runs upwards.
    Vec3 Position{0};
    /// How far the view reaches from its position.
    Vec2 Margin{0};

private:
    Action<IUiSimplePoolObject&> returnAction;
};

/// The part of `CUiSimplePooledScrollRect` that does not depend on its classes.
class CUiSimplePooledScrollRectBase : public UiComponent {
public:
    /// An inactive list holds no views.
    void SetActive(bool state);
    void Repaint();
    ScrollRect& GetScrollRect() const;

    /// For the view, which adds the list to a `kit::ScrollArea`. Its root says how large it is.
    AnyTemplate viewTemplate;

protected:
    void InitList(Container& container, int preloadInstances);
    void ReturnAllViews();

private:
    virtual int ItemCount() const = 0;
    virtual std::shared_ptr<CUiSimplePooledScrollRectData> ItemAt(int index) const = 0;
    void ReturnView(IUiSimplePoolObject& view);

    CUiSimplePoolBase pool;
    int repaintsBegun = 0;
    bool inited = false;
    bool active = false;
};

/// A list of freely placed items `D`, of which only those in sight have a view `T`. Its owner sizes the content.
template <class T, class D> class CUiSimplePooledScrollRect : public CUiSimplePooledScrollRectBase {
public:
    using Items = std::vector<std::shared_ptr<D>>;

    void Init(Container& container, int preloadInstances = 0) { InitList(container, preloadInstances); }

    /// Takes the views from the old items and repaints.
    void SetData(Items items) {
        ReturnAllViews();
        Data = std::move(items);
        Repaint();
    }

    std::vector<T*> GetAllActive() const {
        std::vector<T*> views;
        for (const std::shared_ptr<D>& item : Data) {
            if (item->ActualObject) {
                views.push_back(dynamic_cast<T*>(item->ActualObject.Get()));
            }
        }
        return views;
    }

    T* GetFirstActive() const {
        const std::vector<T*> views = GetAllActive();
        return views.empty() ? nullptr : views.front();
    }

    /// `Destroy` an item before taking it out, and `Repaint` after any change.
    Items Data;

private:
    int ItemCount() const override { return CountOf(Data); }
    std::shared_ptr<CUiSimplePooledScrollRectData> ItemAt(int index) const override {
        return Data.at(static_cast<size_t>(index));
    }
};

} // namespace tramvik
