#include "menus/warehouse/WarehouseItem.h"

#include "art/theme/Theme.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "core/assets/Looks.h"
#include "menus/warehouse/MenuDestroyMaterial.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToData.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/abtesting/AbTestingAdjustable.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/items/UiPlusIcon.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CWarehouseItem::CItemData::Set(IUiSimplePoolObject* view) {
    CUiSimplePooledScrollRectData::Set(view);
    if (auto* card = dynamic_cast<CWarehouseItem*>(view)) {
        card->Set(*this);
    }
}

void CWarehouseItem::Construct(CMenuManagerGlobal& menus, CPlayerDataProgressManager& progress,
                               CHintArrowController& arrows) {
    menuManager = menus;
    playerDataProgressManager = progress;
    hintArrowController = arrows;
}

void CWarehouseItem::Set(const CItemData& data) {
    material = data.Id;
    amount = data.Amount;
    Object().SetName(Format("{0}", material));
    materialWrapper->Set(material);
    nameText->SetText(NameOf(material));
    amountText->SetText(CValueFormatter::ToStringIntFormat(amount));

    const bool offersMore = playerDataProgressManager->LastSeenLevel() >= CConfigStaticMaterials::WarehouseGoToMinLevel;
    btn->SetEnabled(offersMore);
    const bool looksInert = !offersMore && data.SpecialType == ESpecialItemType::None;
    btn->GetImage()->SetColor(looksInert ? theme::Lighter(theme::Panel, 0.5f) : theme::Card);
    plus->SetActive(offersMore);
    plusIconAdjustable->TrySetVariant();
    // From when the mines are open, a warehouse full of one material could keep out what every contract asks for.
    trashcan->Object().SetActive(playerDataProgressManager->CanOpenMaterialMenuInTutorial());
}

void CWarehouseItem::PulseDestroyButton() {
    tweens::Complete(*trashcan);
    tweens::PunchScale(*trashcan, CTweenExtensions::SmallPunchScaleXY, 0.4f, 0, 0).SetLoops(2);
    hintArrowController->ShowAt(*trashcan, EArrowDirection::UpLeft, 0);
}

void CWarehouseItem::button_AddMaterial() {
    menuManager->OpenNeedMoreResources(material, 0, EGoToSource::Warehouse, {}, amount);
}

void CWarehouseItem::button_DeleteMaterial() {
    menuManager->OpenMenu<CMenuDestroyMaterial>(
        EGlobalMenuId::DestroyMaterial, Unowned([id = material](CMenuDestroyMaterial& menu) { menu.InitOpening(id); }),
        {}, false);
}

} // namespace tramvik
