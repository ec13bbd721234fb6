/*
 * Builds the upper part of a vehicle's card and fills it for a given vehicle. Build runs once per
 * header, while Set may run again for another vehicle, so it rewrites each look that depends on
 * the row. The veil is separate: Set leaves it as SetVeiled last put it.
 */
#include "menus/dispatch/DispatchVehicleHeader.h"

#include "art/kit/Node.h"
#include "art/theme/Theme.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "menus/vehiclecard/VehicleDetailEvolutionStars.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Shape.h"
#include "platform/canvas/UiMaterials.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"

namespace tramvik {

CDispatchVehicleHeader& CDispatchVehicleHeader::Build(GameObject& root) {
    auto& header = root.Add<CDispatchVehicleHeader>();
    const kit::Node art(root);
    header.backgroundColor =
        art.Paint({.corners = Corners::Top(theme::CardCorner), .bottom = theme::White.WithAlpha(0.3f)});
    header.vehicleImage = art.Icon("Picture", 0).Fill({theme::GapLarge, theme::GapLarge, 40, 0});
    // Made after the picture and before the title row, so that it covers the one and not the
    // other.
    header.veil = art.Box("Veil").Fill().Paint({.corners = Corners::Top(theme::CardCorner)}).Tint(theme::Veil).Hidden();
    const auto top = art.Row("Title", theme::GapSmall).Dock(anchor::Top, 52, Padding::Symmetric(theme::Gap, 0));
    header.vehicleName = top.Label("Name", theme::OnScene(theme::Strong).Left()).Grow();
    header.vehicleIcon = top.Icon("Type", theme::IconSmall);
    header.evolutionStars =
        art.Part<CVehicleDetailEvolutionStars>("Stars", 24.f).At(anchor::TopLeft, {theme::Gap, -48});
    return header;
}

void CDispatchVehicleHeader::Set(const CConfigStaticVehicleItem& row, const CPlayerDataVehicleDecorator* owned) {
    vehicleName->SetText(NameOf(row.VehicleId));
    vehicleImage->SetSprite(SpriteOf(row.VehicleId));
    vehicleIcon->SetSprite(SpriteOf(row.Type));
    backgroundColor->SetColor(CResources::Instance().Rarity[row.Rarity].rarityColor);
    // The shine is created for the first boosted vehicle and kept for later ones.
    if (row.IsBoosted && !boostedMaterial) {
        boostedMaterial = uiMaterials::CreateShine();
    }
    // The default has to be set back explicitly, or a header reused after a boosted vehicle would
    // go on shining.
    backgroundColor->SetMaterial(row.IsBoosted ? boostedMaterial : uiMaterials::Default());
    evolutionStars->SetStarsNotInVehicleDetailMenu(owned);
}

} // namespace tramvik
