#include "menus/contracts/ContractsMenuRewardList.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticVipContract.h"
#include "config/materials/SpecialItemType.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "protocol/ids/MaterialId.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/lists/MenuPopupList.h"

namespace tramvik {

CContractsMenuRewardListTemplate& CContractsMenuRewardListTemplate::Build(GameObject& root) {
    auto& item = root.Add<CContractsMenuRewardListTemplate>();
    const auto column = kit::Node(root).Column(theme::GapSmall).Width(440);
    const auto row = column.Row("Row", theme::Gap);
    item.materialGraphics = row.Part<CUiMaterialWrapper>("Material", theme::IconMedium);
    item.materialName = row.Label("Name", theme::Body.Left()).Grow();
    item.dropChance = row.Label("Chance", theme::Strong);
    item.separator = kit::Divider(column);
    return item;
}

void CContractsMenuRewardListTemplate::Enable() {
    Object().SetActive(true);
    Object().SetAsLastSibling();
}

void CContractsMenuRewardListTemplate::Disable(Action<> onComplete) {
    Object().SetActive(false);
    onComplete();
}

void CContractsMenuRewardListTemplate::Repaint(EMaterialId materialId, int dropChanceValue, bool isLastItem) {
    materialGraphics->Set(materialId);
    materialName->SetText(NameOf(materialId));
    dropChance->SetText(Format("{0}%", dropChanceValue));
    separator->SetActive(!isLastItem);
}

CContractsMenuRewardList& CContractsMenuRewardList::Build(GameObject& root) {
    auto& list = root.Add<CContractsMenuRewardList>();
    const kit::Node panel(list.BuildPanel(root));
    list.itemsTypeName = panel.Label("Type", theme::Heading);
    panel.Label("Title", theme::Caption, "ContractsMenu.RewardList.Title");
    return list;
}

void CContractsMenuRewardList::Show(RectTransform& targetPosition, ESpecialItemType itemsType) {
    if (!pool) {
        InitPool(Template<CContractsMenuRewardListTemplate>("Item", &CContractsMenuRewardListTemplate::Build), 4);
    }
    itemsTypeName->SetText(Tr(Format("ContractsMenu.RewardList.SpecialItems.{0}", ToUnderlying(itemsType))));
    pool->ReturnAllRunningInstances();
    const std::vector<EMaterialId> items = CConfigStatic::VipContracts().SpecialItems.GetOr(itemsType);
    for (const EMaterialId& item : items) {
        pool->Get().item.Repaint(item, 100 / CountOf(items), &item == &items.back());
    }
    CMenuPopupListBase::Show(targetPosition);
}

} // namespace tramvik
