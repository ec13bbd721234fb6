/*
 * Hands out rows and takes them back, moving them between usedItems and freeItems. Hiding may take
 * time, and a row being hidden is in neither list: it becomes free only when the callback given to
 * Disable runs. A request in the meantime gets another free row or a new one.
 */
#include "engine/pools/SimplePool.h"

#include "platform/base/Lists.h"
#include "platform/base/Random.h"

#include <algorithm>

namespace tramvik {

CSimplePoolBase::CSimplePoolBase(Component& (*rowOf)(GameObject&), std::shared_ptr<IObjectInstatiator> instantiator)
    : rowOf(rowOf), objectInstantiator(std::move(instantiator)) {}

void CSimplePoolBase::AddSource(const AnyTemplate& source, GameObject& parent) {
    templates.push_back({.source = source, .parent = parent});
}

void CSimplePoolBase::AddSource(GameObject& standIn, GameObject* parent) {
    standIn.SetActive(false);
    templates.push_back({.standIn = standIn, .parent = parent ? parent : standIn.Parent()});
}

void CSimplePoolBase::Fill(int initialPoolSize) {
    for (int i = 0; i < initialPoolSize; ++i) {
        Hide(MakeRow(), true);
    }
}

CSimplePoolBase::SRow CSimplePoolBase::GetRow() {
    SRow taken;
    // Rows destroyed while free come out as null and are skipped.
    while (!taken.row && !freeItems.empty()) {
        taken = freeItems.front();
        freeItems.pop_front();
    }
    if (!taken.row) {
        taken = {MakeRow(), true};
    }
    dynamic_cast<ISimplePoolable&>(*taken.row).Enable();
    usedItems.push_back(taken.row);
    return taken;
}

void CSimplePoolBase::ReturnRow(Component& row) {
    // The row must leave usedItems before Hide, because Disable may call back at once and the
    // callback does not free a row that is still listed as used.
    RemoveFirst(usedItems, &row);
    Hide(row, false);
}

void CSimplePoolBase::ReturnAllRunningInstances() {
    // Emptying usedItems first lets callbacks that run at once free their rows, and keeps the loop
    // clear of changes they cause to the list.
    const auto rows = std::exchange(usedItems, {});
    for (auto row = rows.rbegin(); row != rows.rend(); ++row) {
        if (*row) {
            Hide(**row, false);
        }
    }
}

Component& CSimplePoolBase::MakeRow() {
    const SSource& from = templates.at(templates.size() == 1 ? 0 : SharedRandom::Range(0, CountOf(templates)));
    GameObject* parent = from.parent.Get();
    Component& row = rowOf(from.source ? from.source.PlaceObject(parent) : Instantiate(*from.standIn, parent));
    if (objectInstantiator) {
        // The instantiator runs before PoolInit, so a row can already use what it was given.
        objectInstantiator->OnInstantiated(row);
    }
    if (auto* initable = dynamic_cast<ISimplePoolInitable*>(&row)) {
        initable->PoolInit();
    }
    return row;
}

void CSimplePoolBase::Hide(Component& row, bool isNew) {
    // The isNew flag travels with the row: rows from Fill carry true until they are first handed
    // out, and returned rows carry false.
    dynamic_cast<ISimplePoolable&>(row).Disable(Bind(this, [this, hidden = SRow{row, isNew}] {
        // A row that was returned twice must still be handed out only once.
        if (!Contains(usedItems, hidden.row) && std::ranges::count(freeItems, hidden.row, &SRow::row) == 0) {
            freeItems.push_back(hidden);
        }
    }));
}

} // namespace tramvik
