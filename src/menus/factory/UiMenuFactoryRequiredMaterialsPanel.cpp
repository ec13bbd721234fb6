#include "menus/factory/UiMenuFactoryRequiredMaterialsPanel.h"

#include "art/theme/Theme.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "engine/pools/ObjectInstantiator.h"
#include "menus/factory/UiMenuFactory.h"
#include "menus/factory/UiMenuFactoryMaterial.h"
#include "menus/factory/UiMenuFactoryMaterialsPanel.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "services/analytics/Analytics.h"
#include "ui/goto/GoToData.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/items/UiPlusIcon.h"
#include "ui/widgets/prices/ValueFormatter.h"

#include <algorithm>
#include <utility>

namespace tramvik {

void CUiMenuFactoryRequiredMaterial::Construct(CPlayerDataMaterialsManager& materials,
                                               CMenuManagerGlobal& globalMenus) {
    playerDataMaterialsManager = materials;
    menuManagerGlobal = globalMenus;
    materials.OnMaterialChanged.AddListener(Bind(this, &CUiMenuFactoryRequiredMaterial::OnMaterialsChanged));
}

void CUiMenuFactoryRequiredMaterial::Disable(Action<> onComplete) {
    plusIcon->SetActive(false);
    CUiPooledWidget::Disable(std::move(onComplete));
}

void CUiMenuFactoryRequiredMaterial::SetData(const CConfigStaticFactoryMaterial::CRequiredMaterial& requiredMaterial) {
    currentMaterial = requiredMaterial;
    Object().SetName(Format("{0}", currentMaterial.Id));
    Object().SetAsFirstSibling();
    Repaint();
}

int CUiMenuFactoryRequiredMaterial::Stock() const {
    return playerDataMaterialsManager->GetAmount(currentMaterial.Id);
}

void CUiMenuFactoryRequiredMaterial::OnMaterialsChanged(const CPlayerDataMaterialsManager::CMaterialChangeData&) {
    if (Object().IsActiveSelf()) {
        Repaint();
    }
}

void CUiMenuFactoryRequiredMaterial::Repaint() {
    const bool have = HaveMaterial();
    const Color stockColor = have ? theme::Ink : CValueFormatter::InsufficientColor();
    icon->SetSprite(SpriteOf(currentMaterial.Id));
    amount->SetText(Format("<color={0}>{1}</color>/{2}", stockColor.ToString(),
                           CValueFormatter::ToStringIntFormat(Stock()),
                           CValueFormatter::ToStringIntFormat(currentMaterial.Amount)));
    background->SetColor(theme::Lighter(have ? theme::Mint : theme::Rose, 0.5f));
    plusIcon->SetActive(!have);
    buyMaterialButton->SetInteractable(!have);
}

void CUiMenuFactoryRequiredMaterial::DoPulseIfDontMeetRequirements() {
    if (!HaveMaterial()) {
        CTweenExtensions::DoSmallPunchScaleXY(GetRectTransform());
    }
}

void CUiMenuFactoryRequiredMaterial::button_BuyMaterial() {
    if (const int missing = currentMaterial.Amount - Stock(); missing > 0) {
        menuManagerGlobal->OpenNeedMoreResources(currentMaterial.Id, missing, CGoToSource(EGoToSource::Factory), {},
                                                 currentMaterial.Amount);
    }
    CAnalytics::AbtestUxImprovementClick();
}

void CUiMenuFactoryRequiredMaterialsPanel::Construct(CPlayerDataMaterialsManager& materials, Container& container) {
    playerDataMaterialsManager = materials;
    materialsPool.emplace(Template<CUiMenuFactoryRequiredMaterial>("Need", &CUiMenuFactoryRequiredMaterial::Build), 2,
                          *cells, std::make_shared<CInjectingInstantiator>(container));
    materials.OnMaterialChanged.AddListener(
        Bind(this, [this](const CPlayerDataMaterialsManager::CMaterialChangeData&) { ShowStock(); }));
}

void CUiMenuFactoryRequiredMaterialsPanel::Repaint(const CConfigStaticFactoryMaterial& recipe,
                                                   CUiMenuFactoryMaterial& parentMaterial) {
    materialsPool->ReturnAllRunningInstances();
    for (const auto& required : recipe.RequiredMaterials) {
        materialsPool->Get().item.SetData(required);
    }
    parentMaterialButton = parentMaterial;
    const float width = static_cast<float>(recipe.RequiredMaterials.size()) * CellPanelWidth;
    windowWrapper->Object().Get<LayoutElement>().SetMin(AxisX, std::max(MinWindowPanelWidth, width));
    productName->SetText(Format("{0} x{1}", NameOf(recipe.Id), recipe.Amount));
    product = recipe.Id;
    ShowStock();
    SetActive(true);
    UpdatePosition();
}

void CUiMenuFactoryRequiredMaterialsPanel::ShowStock() {
    const int stock = playerDataMaterialsManager->GetAmount(product);
    inWarehouseText->SetText(Tr("Generic.InWarehouse", CValueFormatter::ToStringIntFormat(stock)));
}

void CUiMenuFactoryRequiredMaterialsPanel::Disable() {
    SetActive(false);
    if (const auto card = std::exchange(parentMaterialButton, {})) {
        card->MaterialsPanel().DeselectAll();
    }
    materialsPool->ReturnAllRunningInstances();
}

void CUiMenuFactoryRequiredMaterialsPanel::DoPulseIfDontMeetRequirements() {
    for (CUiMenuFactoryRequiredMaterial* cell : materialsPool->UsedItems()) {
        cell->DoPulseIfDontMeetRequirements();
    }
}

RectTransform* CUiMenuFactoryRequiredMaterialsPanel::FirstMissing() const {
    // The last that was added stands first.
    const auto cells = materialsPool->UsedItems();
    const auto missing =
        std::ranges::find_if(cells.rbegin(), cells.rend(), [](const auto* cell) { return !cell->HaveMaterial(); });
    return missing == cells.rend() ? nullptr : &(*missing)->GetRectTransform();
}

void CUiMenuFactoryRequiredMaterialsPanel::SetActive(bool state) {
    constexpr float PopDuration = 0.1f;
    SetEnabled(state);
    canvasGroup->SetBlocksRaycasts(state);
    tweens::Kill(*windowWrapper);
    if (state) {
        canvasGroup->SetAlpha(1);
    }
    tweens::Scale(*windowWrapper, state ? 1.f : 0.f, PopDuration * (state ? 1 : windowWrapper->LocalScale().x))
        .OnComplete(Bind(this, [this, state] { canvasGroup->SetShown(state); }));
}

void CUiMenuFactoryRequiredMaterialsPanel::UpdatePosition() {
    if (!parentMaterialButton) {
        return;
    }
    const RectTransform& area = GetRectTransform();
    const Vec2 point = parentMaterialButton->MaterialsPanelPoint().RectIn(area).Center() - area.LocalRect().Center();
    const float reach = (area.Height() - windowWrapper->Height()) / 2 - theme::Gap;
    const float y = std::max(std::min(point.y, reach - theme::HeaderHeight), -reach);
    windowWrapper->SetAnchoredPosition({point.x, y});

    const float pinReach = std::max(0.f, windowWrapper->Height() / 2 - 2 * theme::CardCorner);
    windowPin->SetAnchoredPosition({windowPin->AnchoredPosition().x, std::clamp(point.y - y, -pinReach, pinReach)});
}

bool CUiMenuFactoryRequiredMaterialsPanel::IsRaycastLocationValid(Vec2 screenPoint) {
    return parentMaterialButton && !closeMenuButton->ContainsScreenPoint(screenPoint) &&
           !parentMaterialButton->GetRectTransform().ContainsScreenPoint(screenPoint);
}

} // namespace tramvik
