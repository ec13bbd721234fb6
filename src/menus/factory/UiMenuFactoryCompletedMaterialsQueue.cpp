#include "menus/factory/UiMenuFactoryCompletedMaterialsQueue.h"

#include "art/kit/Kit.h"
#include "engine/pools/ObjectInstantiator.h"
#include "platform/scene/Time.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "ui/widgets/hints/HintArrowController.h"

#include <algorithm>

namespace tramvik {

CUiMenuFactoryCompletedMaterialsQueue& CUiMenuFactoryCompletedMaterialsQueue::Build(GameObject& root) {
    kit::Node(root).Size(CUiMenuFactoryCompletedMaterial::Size).At(anchor::Center);
    return root.Add<CUiMenuFactoryCompletedMaterialsQueue>();
}

void CUiMenuFactoryCompletedMaterialsQueue::Construct(CHintArrowController& arrows, Container& container) {
    hintArrowController = arrows;
    completedMaterialsPool.emplace(
        Template<CUiMenuFactoryCompletedMaterial>("Finished", &CUiMenuFactoryCompletedMaterial::Build), 2, Object(),
        std::make_shared<CInjectingInstantiator>(container));
}

void CUiMenuFactoryCompletedMaterialsQueue::UpdatePosition(RectTransform& wrapper, RectTransform& startPoint) {
    animationStartPoint = startPoint;
    Object().SetParent(wrapper.Object(), KeepPose::Local);
    GetRectTransform().SetAnchoredPosition({0, 0});
}

void CUiMenuFactoryCompletedMaterialsQueue::OnFactoryChanged(CPlayerDataFactoryDecorator& factory,
                                                             const CFactoryDataPrototype& before, bool isInitialSet,
                                                             bool) {
    if (isInitialSet) {
        completedMaterialsPool->ReturnAllRunningInstances();
        records.clear();
    }
    const std::vector<SFactoryMaterial> finished = factory.GetPrototype().MaterialsInFinalState;
    for (CFinalMaterialRecord& record : records) {
        if (!record.IsCollected && !Contains(finished, record.MaterialObject->Batch())) {
            record.IsCollected = true;
            record.MaterialObject->AnimateOut();
        }
    }
    for (const SFactoryMaterial& batch : finished) {
        if (isInitialSet || !Contains(before.MaterialsInFinalState, batch)) {
            Add(factory, batch, !isInitialSet);
        }
    }
    RepaintMaterialsPositions();
}

void CUiMenuFactoryCompletedMaterialsQueue::Add(const CPlayerDataFactoryDecorator& factory,
                                                const SFactoryMaterial& batch, bool animateIn) {
    CUiMenuFactoryCompletedMaterial& card = completedMaterialsPool->Get().item;
    card.SetData(factory, batch);
    card.Object().SetAsFirstSibling();
    records.push_front({card, animateIn ? 0 : CUiMenuFactoryCompletedMaterial::Size.x});
    if (animateIn) {
        card.AnimateIn(animationStartPoint->Position());
    }
}

void CUiMenuFactoryCompletedMaterialsQueue::Update() {
    constexpr float FullWidth = CUiMenuFactoryCompletedMaterial::Size.x;
    constexpr float GapDuration = 0.1f;
    const float step = FullWidth * Time::Delta() / GapDuration;
    for (auto record = records.begin(); record != records.end();) {
        record->Width = std::clamp(record->Width + (record->IsCollected ? -step : step), 0.f, FullWidth);
        if (record->IsCollected && record->Width == 0) {
            completedMaterialsPool->Return(*record->MaterialObject);
            record = records.erase(record);
        } else {
            ++record;
        }
    }
    RepaintMaterialsPositions();
}

void CUiMenuFactoryCompletedMaterialsQueue::RepaintMaterialsPositions() {
    float x = 0;
    for (const CFinalMaterialRecord& record : records) {
        record.MaterialObject->GetRectTransform().SetAnchoredPosition({-x, 0});
        x += record.Width;
    }
}

CUiMenuFactoryCompletedMaterial* CUiMenuFactoryCompletedMaterialsQueue::FindCard(EMaterialId material) const {
    const auto found = std::ranges::find_if(records, [material](const CFinalMaterialRecord& record) {
        return !record.IsCollected && record.MaterialObject->Batch().Id == material;
    });
    return found == records.end() ? nullptr : found->MaterialObject.Get();
}

bool CUiMenuFactoryCompletedMaterialsQueue::IsMaterialInCompletedState(EMaterialId material) const {
    return FindCard(material) != nullptr;
}

void CUiMenuFactoryCompletedMaterialsQueue::HighlightMaterial(EMaterialId material) {
    if (CUiMenuFactoryCompletedMaterial* card = FindCard(material)) {
        Highlight(*card);
    }
}

void CUiMenuFactoryCompletedMaterialsQueue::HighlightAllMaterials() {
    for (const CFinalMaterialRecord& record : records) {
        Highlight(*record.MaterialObject);
    }
}

void CUiMenuFactoryCompletedMaterialsQueue::Highlight(CUiMenuFactoryCompletedMaterial& card) {
    card.PlayHighlightAnim();
    hintArrowController->ShowAt(card.TutorialHighlightRect(), EArrowDirection::Down, 0);
}

RectTransform& CUiMenuFactoryCompletedMaterialsQueue::GetTutorialHighlightRect() const {
    return completedMaterialsPool->UsedItems().at(0)->TutorialHighlightRect();
}

} // namespace tramvik
