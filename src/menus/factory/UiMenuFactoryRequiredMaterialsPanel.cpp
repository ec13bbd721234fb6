#include "menus/factory/UiMenuFactoryRequiredMaterialsPanel.h"

#include "config/factories/ConfigStaticFactories.h"
#include "engine/localisation/Tr.h"
#include "game/assets/Looks.h"
#include "platform/base/Rect.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "tutorial/goto/GoToData.h"
#include "ui/effects/TweenExtensions.h"
#include "ui/items/UiPlusIcon.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/prices/ValueFormatter.h"

#include <algorithm>

namespace tramvik {

void CUiMenuFactoryRequiredMaterialsPanel::Construct(CPlayerDataMaterialsManager& materialsManager,
                                                     CMenuManagerGlobal& globalMenus) {
    materials = materialsManager;
    menuManagerGlobal = globalMenus;
    materials->OnMaterialChanged.AddListener(
        Bind(this, [this](const CPlayerDataMaterialsManager::CMaterialChangeData&) { Repaint(); }));
}

void CUiMenuFactoryRequiredMaterialsPanel::Show(const CConfigStaticFactoryMaterial& shown, RectTransform& card) {
    recipe = &shown;
    parentMaterial = card;
    catcher->SetActive(true);
    Repaint();
    windowWrapper->SetLocalScale(0);
    tweens::Scale(*windowWrapper, 1.f, 0.1f);
}

void CUiMenuFactoryRequiredMaterialsPanel::Disable() {
    recipe = nullptr;
    catcher->SetActive(false);
}

void CUiMenuFactoryRequiredMaterialsPanel::LateUpdate() {
    if (recipe) {
        const Rect card = parentMaterial->RectIn(GetRectTransform());
        const float reach = std::max(0.f, (GetRectTransform().Height() - windowWrapper->Height()) / 2);
        windowWrapper->SetAnchoredPosition({0, std::clamp(card.y + card.height / 2, -reach, reach)});
    }
}

int CUiMenuFactoryRequiredMaterialsPanel::MissingAt(size_t index) const {
    const auto& required = recipe->RequiredMaterials.at(index);
    return required.Amount - materials->GetAmount(required.Id);
}

void CUiMenuFactoryRequiredMaterialsPanel::Repaint() {
    if (!recipe) {
        return;
    }
    productName->SetText(NameOf(recipe->Id));
    inWarehouseText->SetText(Tr("Generic.InWarehouse", materials->GetAmount(recipe->Id)));
    for (size_t i = 0; i < cells.size(); ++i) {
        const bool isUsed = i < recipe->RequiredMaterials.size();
        cells[i].Rect->Object().SetActive(isUsed);
        if (isUsed) {
            const auto& required = recipe->RequiredMaterials[i];
            cells[i].Icon->SetSprite(SpriteOf(required.Id));
            cells[i].Amount->SetText(
                CValueFormatter::ToStringHaveNeed(materials->GetAmount(required.Id), required.Amount));
            cells[i].Plus->SetActive(MissingAt(i) > 0);
        }
    }
}

void CUiMenuFactoryRequiredMaterialsPanel::PulseMissing() {
    for (size_t i = 0; i < recipe->RequiredMaterials.size(); ++i) {
        if (MissingAt(i) > 0) {
            CTweenExtensions::DoSmallPunchScaleXY(*cells.at(i).Rect);
        }
    }
}

void CUiMenuFactoryRequiredMaterialsPanel::button_BuyMaterial(size_t index) {
    if (const int missing = MissingAt(index); missing > 0) {
        const auto& required = recipe->RequiredMaterials[index];
        menuManagerGlobal->OpenNeedMoreResources(required.Id, missing, CGoToSource(EGoToSource::Factory), {},
                                                 required.Amount);
        CAnalytics::AbtestUxImprovementClick();
    }
}

} // namespace tramvik
