#include "city/roads/RoadBuilderUndo.h"

#include "city/grid/CityGrid.h"
#include "city/roads/RoadBuilder.h"
#include "city/roads/RoadBuilderStrategy.h"
#include "engine/input/InputController.h"

namespace tramvik {

void CRoadBuilderUndo::Init(CRoadBuilder& builder) {
    roadBuilder = builder;
}

void CRoadBuilderUndo::UpdateInput() {
    if (current.IsEmpty() || !roadBuilder->InputController->IsInputKeyUp(EInputKey::LeftMouseButton)) {
        return;
    }
    stack.push_front(std::exchange(current, {}));
    if (stack.size() == StackSize) {
        stack.pop_back();
    }
}

void CRoadBuilderUndo::Apply() {
    if (stack.empty()) {
        return;
    }
    roadBuilder->RoadBuilderStrategy->Release();
    if (stack.size() == 1) {
        roadBuilder->OnCancelButtonClick();
        stack.clear();
        return;
    }
    for (bool changed = false; !changed && !stack.empty(); stack.pop_front()) {
        changed = Revert(stack.front());
    }
    roadBuilder->UpdateDirtyRoads();
}

bool CRoadBuilderUndo::Revert(const Stroke& stroke) {
    bool changed = false;
    for (const auto& [cell, built] : stroke) {
        if (built == roadBuilder->CityGrid->IsRoadOnPosition(cell)) {
            roadBuilder->SetDirtyRoad(cell, !built, true, false);
            changed = true;
        }
    }
    return changed;
}

void CRoadBuilderUndo::Release() {
    stack.clear();
    current.Clear();
}

} // namespace tramvik
