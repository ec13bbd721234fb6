#include "menus/contracts/ContractsMenuItemFinalReward.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/story/StoryContractItem.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/assets/ids/ImageSize.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/SimpleInfoButton.h"

namespace tramvik {

CContractsMenuItemFinalReward& CContractsMenuItemFinalReward::Build(GameObject& root) {
    auto& panel = root.Add<CContractsMenuItemFinalReward>();
    root.Add<CanvasGroup>();
    const auto column = kit::Node(root).Column(0).Align(anchor::Center);
    panel.picture = column.Icon("Picture", 0).Size(280, 160);

    const auto withVehicle = column.Row("Vehicle", theme::GapSmall).Align(anchor::Center);
    const auto mark = kit::Badge(withVehicle, "Rarity", theme::Disabled);
    panel.vehicleVariant = withVehicle;
    panel.rarityMark = mark;
    panel.rarityName = mark["Text"];
    panel.capacity = kit::Amount(withVehicle, "Capacity", "📦", theme::SmallStrong)["Text"];

    const auto factory = column.Row("Factory", theme::Gap).Align(anchor::Center);
    panel.factoryVariant = factory;
    panel.materialImage = factory.Icon("Material", theme::IconMedium);
    panel.infoButton = factory.Part<CSimpleInfoButton>("Info", "ContractsMenu.Item.FinalReward.Factory");
    return panel;
}

void CContractsMenuItemFinalReward::Set(const CConfigStaticStoryContractFinalReward& reward) {
    const bool isVehicle = reward.VehicleId != EVehicleId::None;
    vehicleVariant->SetActive(isVehicle);
    factoryVariant->SetActive(!isVehicle);
    if (isVehicle) {
        const CConfigStaticVehicle& table = CConfigStatic::Vehicles();
        const CConfigStaticVehicleItem& row = table.RequireVehicle(reward.VehicleId);
        picture->SetSprite(SpriteOf(reward.VehicleId));
        rarityMark->SetColor(CResources::Instance().Rarity[row.Rarity].rarityColor);
        rarityName->SetText(RichText::Capitals(NameOf(row.Rarity)));
        capacity->SetText(
            CValueFormatter::ToStringProgress(table.GetInitialCapacity(row.Rarity), table.GetMaxCapacity(row)));
    } else {
        const EMaterialId generated =
            RequireRow(CConfigStatic::WorldBuildings().GetBuilding(reward.WorldBuilding), reward.WorldBuilding)
                .GeneratedMaterial;
        picture->SetSprite(LoadSprite(CResources::Instance().WorldBuildings[reward.WorldBuilding].finalRewardImage));
        materialImage->SetSprite(SpriteOf(generated, EImageSize::L_or_Xl));
        infoButton->SetOptionalLocalizationParameters({NameOf(generated)});
    }
}

} // namespace tramvik
