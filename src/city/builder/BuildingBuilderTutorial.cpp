#include "city/builder/BuildingBuilderTutorial.h"

#include "art/city/CityModels.h"
#include "art/models/Palette.h"
#include "city/builder/BuildingBuilder.h"
#include "city/landscape/CityLooks.h"
#include "core/camera/Movement.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

CBuildingBuilderTutorial& CBuildingBuilderTutorial::Build(GameObject& root) {
    auto& tutorial = root.Add<CBuildingBuilderTutorial>();
    tutorial.tutorialObject =
        cityLooks::AddFlat(root, "Target", cityModels::Area({3, 3}, palette::Yellow), cityLooks::Overlay()).Object();
    // Just below the house that is carried over it, which hides the mark exactly when it is in place.
    tutorial.tutorialObject->GetTransform().SetPosition(CenterPosition + 0.9f * axis::Up);
    tutorial.tutorialObject->SetActive(false);
    return tutorial;
}

void CBuildingBuilderTutorial::Init(CBuildingBuilder& builder) {
    buildingBuilder = builder;
}

void CBuildingBuilderTutorial::StartTutorial(Action<> onDone) {
    onComplete = std::move(onDone);
    buildingBuilder->OnBuildingPositionChange.AddListener(Bind(this, &CBuildingBuilderTutorial::ProcessTutorial));
    tutorialObject->SetActive(true);
    ChangeState(EBuildingBuilderTutorialState::Moving);
    buildingBuilder->Movement->MoveToWorldPosition(CenterPosition);
    buildingBuilder->Movement->AddInputLock(inputLock);
}

void CBuildingBuilderTutorial::ProcessTutorial(SInt2 position) {
    ChangeState(position == RequiredPosition ? EBuildingBuilderTutorialState::Building
                                             : EBuildingBuilderTutorialState::Moving);
}

void CBuildingBuilderTutorial::Release() {
    if (state == EBuildingBuilderTutorialState::None) {
        return;
    }
    std::exchange(onComplete, {})();
    buildingBuilder->OnBuildingPositionChange.RemoveListener(Bind(this, &CBuildingBuilderTutorial::ProcessTutorial));
    tutorialObject->SetActive(false);
    buildingBuilder->Movement->RemoveInputLock(inputLock);
    ChangeState(EBuildingBuilderTutorialState::None);
}

void CBuildingBuilderTutorial::ChangeState(EBuildingBuilderTutorialState newState) {
    state = newState;
    buildingBuilder->Menu().SetTutorial(state);
}

} // namespace tramvik
