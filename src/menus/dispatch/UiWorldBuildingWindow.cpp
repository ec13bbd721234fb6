#include "menus/dispatch/UiWorldBuildingWindow.h"

#include "art/kit/Kit.h"
#include "config/game/ConfigStaticGame.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/assets/ids/ImageSize.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Shape.h"
#include "platform/text/Label.h"
#include "protocol/ids/Rarity.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/items/UiRegionIcon.h"
#include "ui/widgets/items/VehicleTransportIconsContent.h"

namespace tramvik {

CUiWorldBuildingWindow& CUiWorldBuildingWindow::Build(GameObject& root) {
    constexpr float Margin = 12;
    auto& window = root.Add<CUiWorldBuildingWindow>();
    const auto card = kit::Card(root).Width(360).Pad(theme::Gap);
    const auto art = card.Box("Art").Height(220).Clip(theme::InsetCorner);
    art.Box("Backdrop").Fill().Paint({.top = theme::Sky, .bottom = theme::Lighter(theme::Mint, 0.3f)});
    window.buildingImage = art.Box("Picture").Fill().Paint(theme::White);
    window.region = art.Part<CUiRegionIcon>("Region", 48.f).At(anchor::BottomLeft, {Margin, Margin});
    const auto flags = art.Row("Rarities", 0).At(anchor::TopRight, {-Margin, 0});
    for (size_t i = 0; i < CConfigStaticGame::AllRaritiesSorted.size(); ++i) {
        window.rarities.push_back(flags.Part<CUiRarityIconWithBg>("Rarity", 44.f));
    }
    window.buildingName = card.Label("Name", theme::Heading);

    const auto inset = kit::Inset(card);
    const auto goods = inset.Row("Material", theme::Gap).Align(anchor::Center);
    window.materialImage = goods.Icon("Icon", theme::IconLarge);
    window.materialName = goods.Label("Text", theme::Strong);

    const auto trip = card.Row("Trip", theme::GapSmall);
    window.transportIconsContent = trip.Part<CVehicleTransportIconsContent>("Transport", 44.f);
    trip.Spacer();
    window.duration = kit::Amount(trip, "Duration", "⏱️")["Text"];
    return window;
}

void CUiWorldBuildingWindow::Set(const CConfigStaticWorldBuildingItem& building) {
    buildingImage->SetSprite(LoadSprite(CResources::Instance().WorldBuildings[building.Id].environmentImage));
    buildingName->SetText(NameOf(building.Id));
    materialImage->SetSprite(SpriteOf(building.GeneratedMaterial, EImageSize::L_or_Xl));
    materialName->SetText(NameOf(building.GeneratedMaterial));
    transportIconsContent->Repaint(building.AcceptedTransport);
    using enum ERarity;
    CUiRarityIconWithBg::ShowEach(rarities, building.Rarity, std::array{Common, Uncommon, Rare, Epic, Legendary});
    region->SetRegionNumber(ToUnderlying(building.Region));
    duration->SetText(CKalvexTimeSpanTramvik::GetDurationNoTrailingZeros(building.TravelTime));
}

} // namespace tramvik
