#pragma once

#include "engine/pools/ObjectInstantiator.h"
#include "engine/pools/SimplePoolable.h"
#include "platform/scene/Template.h"

#include <deque>

namespace tramvik {

template <class T> struct SSimplePoolItem {
    T& item;
    /// It has never been handed out before.
    bool isNewItem;
};

/// The part of `CSimplePool` that does not depend on the class of its rows.
class CSimplePoolBase : public Trackable {
public:
    CSimplePoolBase(const CSimplePoolBase&) = delete;
    CSimplePoolBase& operator=(const CSimplePoolBase&) = delete;

    /// Hides the used rows, newest first.
    void ReturnAllRunningInstances();
    bool AllInstancesInactive() const { return usedItems.empty(); }

    /// Every `TObject` on the free rows and their children, inactive ones included.
    template <class TObject> std::vector<TObject*> GetAllFree() const {
        std::vector<TObject*> all;
        for (const SRow& free : freeItems) {
            if (free.row) {
                const auto found = free.row->Object().FindAllInChildren<TObject>(Inactive::Include);
                all.insert(all.end(), found.begin(), found.end());
            }
        }
        return all;
    }

protected:
    struct SRow {
        Ref<Component> row;
        bool isNew = false;
    };

    CSimplePoolBase(Component& (*rowOf)(GameObject&), std::shared_ptr<IObjectInstatiator> instantiator);

    void AddSource(const AnyTemplate& source, GameObject& parent);
    void AddSource(GameObject& standIn, GameObject* parent);
    void Fill(int initialPoolSize);
    SRow GetRow();
    void ReturnRow(Component& row);

    std::vector<Ref<Component>> usedItems;

private:
    /// A template, or an object that stands for one.
    struct SSource {
        AnyTemplate source;
        Ref<GameObject> standIn;
        Ref<GameObject> parent;
    };

    Component& MakeRow();
    void Hide(Component& row, bool isNew);

    Component& (*rowOf)(GameObject&);
    std::shared_ptr<IObjectInstatiator> objectInstantiator;
    std::vector<SSource> templates;
    std::deque<SRow> freeItems;
};

/// Reuses rows of class T, a component that is `ISimplePoolable`. Rows are made inactive, each from a random one of
/// the templates. It cannot be moved: hold it in a `std::optional` or a `std::unique_ptr`.
template <class T> class CSimplePool final : public CSimplePoolBase {
public:
    CSimplePool(const std::vector<Template<T>>& sources, int initialPoolSize, GameObject& parent,
                std::shared_ptr<IObjectInstatiator> instantiator = nullptr)
        : CSimplePoolBase(&RowOf, std::move(instantiator)) {
        for (const Template<T>& source : sources) {
            AddSource(source, parent);
        }
        Fill(initialPoolSize);
    }

    CSimplePool(const Template<T>& source, int initialPoolSize, GameObject& parent,
                std::shared_ptr<IObjectInstatiator> instantiator = nullptr)
        : CSimplePool(std::vector<Template<T>>{source}, initialPoolSize, parent, std::move(instantiator)) {}

    /// Copies an object that stands in a tree, and deactivates it. Without a `parent`, rows go beside it.
    CSimplePool(T& standIn, int initialPoolSize, GameObject* parent = nullptr,
                std::shared_ptr<IObjectInstatiator> instantiator = nullptr)
        : CSimplePoolBase(&RowOf, std::move(instantiator)) {
        AddSource(standIn.Object(), parent);
        Fill(initialPoolSize);
    }

    /// The row that has been free longest, or else a new one, enabled.
    SSimplePoolItem<T> Get() {
        const SRow taken = GetRow();
        return {static_cast<T&>(*taken.row), taken.isNew};
    }

    /// The row is free again once it has finished hiding.
    void Return(T& row) { ReturnRow(row); }

    /// In the order in which they were handed out.
    std::vector<T*> UsedItems() const {
        std::vector<T*> rows;
        for (const Ref<Component>& row : usedItems) {
            if (row) {
                rows.push_back(static_cast<T*>(row.Get()));
            }
        }
        return rows;
    }

private:
    static Component& RowOf(GameObject& copy) {
        static_assert(std::is_convertible_v<T*, ISimplePoolable*>);
        return copy.Get<T>();
    }
};

} // namespace tramvik
