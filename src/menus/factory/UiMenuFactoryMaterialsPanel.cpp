#include "menus/factory/UiMenuFactoryMaterialsPanel.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "engine/pools/ObjectInstantiator.h"
#include "menus/factory/UiMenuFactory.h"
#include "menus/factory/UiMenuFactoryRequiredMaterialsPanel.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/tween/Tweens.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/lists/ViewContentBounds.h"

#include <algorithm>
#include <ranges>

namespace tramvik {

CUiMenuFactoryMaterialsPanel& CUiMenuFactoryMaterialsPanel::Build(GameObject& root) {
    auto& panel = root.Add<CUiMenuFactoryMaterialsPanel>();
    // The first card stands one gap below the top of the list.
    panel.scrollRect = kit::ScrollArea(kit::Node(root).Fill({.top = -ItemsSpacing}).Column(), "List").view;
    return panel;
}

void CUiMenuFactoryMaterialsPanel::Construct(CPlayerDataProgressManager& progress, CHintArrowController& arrows,
                                             Container& container) {
    playerDataProgressManager = progress;
    hintArrowController = arrows;
    materialsPool.emplace(Template<CUiMenuFactoryMaterial>("Recipe", &CUiMenuFactoryMaterial::Build), 2,
                          scrollRect->Content()->Object(), std::make_shared<CInjectingInstantiator>(container));
}

void CUiMenuFactoryMaterialsPanel::OnMenuOpenStart() {
    playerDataProgressManager->OnLevelChanged.AddListener(Bind(this, &CUiMenuFactoryMaterialsPanel::OnLevelChanged));
    DeselectAll();
}

void CUiMenuFactoryMaterialsPanel::DeselectAll() {
    for (CUiMenuFactoryMaterial* card : materialsPool->UsedItems()) {
        if (card->IsSelected()) {
            card->SetActiveConfirmButton(false);
        }
    }
}

void CUiMenuFactoryMaterialsPanel::OnMenuCloseStart() {
    playerDataProgressManager->OnLevelChanged.RemoveListener(Bind(this, &CUiMenuFactoryMaterialsPanel::OnLevelChanged));
}

void CUiMenuFactoryMaterialsPanel::OnFactoryChanged(CPlayerDataFactoryDecorator&, const CFactoryDataPrototype&,
                                                    bool isInitialSet, bool repaintVisuals) {
    if (isInitialSet && repaintVisuals) {
        tweens::Kill(*scrollRect->Content());
        scrollRect->StopMovement();
        scrollRect->SetNormalizedPosition(AxisY, 1);
        RefreshFactory();
        return;
    }
    // There may be room for another order now.
    for (CUiMenuFactoryMaterial* card : materialsPool->UsedItems()) {
        card->RefreshConfirmButtonGraphics();
    }
}

void CUiMenuFactoryMaterialsPanel::RefreshFactory() {
    requiredMaterialsPanel->Disable();
    materialsPool->ReturnAllRunningInstances();

    const auto& table = CConfigStatic::Factories();
    const EFactoryBuildingId factory = factoryMenu->CurrentFactory->BuildingId();
    const int level = playerDataProgressManager->Level();
    float height = 0;
    for (const CConfigStaticFactoryMaterial& recipe : table.GetFactory(factory)->GetAllFactoryMaterials()) {
        if (!CConfigStaticFactories::IsFactoryMaterialAvailable(level, recipe.UnlockLevel())) {
            continue;
        }
        const auto [card, isNew] = materialsPool->Get();
        if (isNew) {
            card.Init(*factoryMenu, *this);
        }
        card.SetData(recipe, table.IsValidMaterialFactoryForLevel(recipe.Id, factory, level));
        card.GetRectTransform().SetAnchoredPosition({0, -height - ItemsSpacing});
        height += CUiMenuFactoryMaterial::Height + ItemsSpacing;
    }
    scrollRect->Content()->SetHeight(height);
}

void CUiMenuFactoryMaterialsPanel::HighlightMaterial(EMaterialId material) {
    // Words stand above and below what is missing.
    constexpr float PastTheBubble = 125;
    requiredMaterialsPanel->Disable();
    for (CUiMenuFactoryMaterial* card : materialsPool->UsedItems()) {
        if (card->MaterialId() == material) {
            card->PlayHighlightAnim();
            OnCellSelected(*card);
            // Over a recipe that cannot be made yet, an arrow would point at a dead button.
            RectTransform* missing = card->IsSelected() ? requiredMaterialsPanel->FirstMissing() : nullptr;
            missing ? hintArrowController->ShowAt(*missing, EArrowDirection::Up, PastTheBubble) : PointAt(*card);
        }
    }
}

void CUiMenuFactoryMaterialsPanel::HighlightAll() {
    const std::vector<CUiMenuFactoryMaterial*> cards = materialsPool->UsedItems();
    if (std::ranges::none_of(cards, &CUiMenuFactoryMaterial::CanBeMade)) {
        // The first shows what it lacks.
        const auto first = std::ranges::find_if(cards, &CUiMenuFactoryMaterial::IsUnlocked);
        return first == cards.end() ? void() : HighlightMaterial((*first)->MaterialId());
    }
    for (CUiMenuFactoryMaterial* card : std::views::reverse(cards)) {
        if (card->CanBeMade()) {
            card->PlayHighlightAnim();
            PointAt(*card);
        }
    }
}

void CUiMenuFactoryMaterialsPanel::PointAt(CUiMenuFactoryMaterial& card) {
    // An arrow is not cut off with the list, so one whose card is scrolled out of sight goes.
    const auto isOutOfSight = [this, &card] {
        return !tweens::IsTweening(*scrollRect->Content()) && !IsInSight(*scrollRect, card.GetRectTransform());
    };
    hintArrowController->ShowAt(card.GetRectTransform(), EArrowDirection::Down, 0, -1, -1, Bind(&card, isOutOfSight));
}

void CUiMenuFactoryMaterialsPanel::OnCellSelected(const CUiMenuFactoryMaterial& cell) {
    RectTransform& content = *scrollRect->Content();
    const float top = -cell.GetRectTransform().AnchoredPosition().y - ItemsSpacing;
    const float leastScroll = top + ItemsSpacing + CUiMenuFactoryMaterial::Height - scrollRect->Viewport().Height();
    tweens::Kill(content);
    tweens::AnchoredMoveY(content, std::min(std::max(content.AnchoredPosition().y, leastScroll), top), 0.1f);
}

RectTransform& CUiMenuFactoryMaterialsPanel::GetFirstFactoryItem() const {
    return materialsPool->UsedItems().at(0)->TutorialButtonRect();
}

} // namespace tramvik
