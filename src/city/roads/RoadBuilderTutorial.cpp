#include "city/roads/RoadBuilderTutorial.h"

#include "art/city/CityModels.h"
#include "art/models/Palette.h"
#include "city/landscape/CityLooks.h"
#include "city/roads/RoadBuilder.h"
#include "core/camera/Movement.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"

namespace tramvik {

void CRoadBuilderTutorial::Init(CRoadBuilder& builder) {
    roadBuilder = builder;
    tutorialObject =
        cityLooks::AddFlat(Object(), "Row", cityModels::Area({RowLength, 1}, palette::Yellow), cityLooks::Overlay())
            .Object();
    tutorialObject->GetTransform().SetPosition((OriginPosition + TargetPosition) * 0.5f);
    SetState(false);
}

bool CRoadBuilderTutorial::TryBuild(SInt2 cell) {
    const SInt2 offset = cell - CellOf(OriginPosition);
    return offset.y == 0 && offset.x >= 0 && offset.x < RowLength;
}

void CRoadBuilderTutorial::StartTutorial(Action<> onDone) {
    constexpr float zoom = 0.4f;
    roadBuilder->OnRoadsChange.AddListener(Bind(this, &CRoadBuilderTutorial::ProcessTutorial));
    onComplete = std::move(onDone);
    SetState(true);
    ShowStep(EBuilRoadTutorialState::Building);
    CMovement& movement = *roadBuilder->Movement;
    movement.AddInputLock(inputLock);
    movement.MoveToWorldPosition(OriginPosition);
    movement.UpdateRotation(-ToEuler(movement.TargetRotation()).y, 1);
    movement.UpdateZoomInBoundingBox(zoom);
}

void CRoadBuilderTutorial::ProcessTutorial() {
    const auto& laid = roadBuilder->CreatedRoads();
    const bool isComplete = laid.Count() == RowLength && std::ranges::all_of(laid, &TryBuild);
    ShowStep(isComplete ? EBuilRoadTutorialState::Done : EBuilRoadTutorialState::Building);
}

void CRoadBuilderTutorial::Release() {
    if (!isActive) {
        return;
    }
    std::exchange(onComplete, {})();
    SetState(false);
    ShowStep(EBuilRoadTutorialState::None);
    roadBuilder->OnRoadsChange.RemoveListener(Bind(this, &CRoadBuilderTutorial::ProcessTutorial));
    roadBuilder->Movement->RemoveInputLock(inputLock);
}

void CRoadBuilderTutorial::SetState(bool enabled) {
    isActive = enabled;
    tutorialObject->SetActive(enabled);
}

void CRoadBuilderTutorial::ShowStep(EBuilRoadTutorialState step) {
    if (auto* panel = roadBuilder->MenuManager->GetMenu<IBuildRoadMenu>(ECityMenuId::BuildRoads)) {
        panel->SetTutorialState(step);
    }
}

} // namespace tramvik
