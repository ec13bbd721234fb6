/*
 * Shows a vehicle's picture on its backdrop, with its name and a sentence beside it. The sentence
 * is fixed when the view is built, while Set changes the vehicle, and ShowNextStar adds the row of
 * stars for dialogs that need it.
 */
#include "menus/vehicledetail/VehicleDialogPortrait.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "menus/vehiclecard/VehicleBackdrop.h"
#include "menus/vehiclecard/VehicleDetailEvolutionStars.h"
#include "platform/canvas/Shape.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"

namespace tramvik {

CVehicleDialogPortrait& CVehicleDialogPortrait::Build(GameObject& root, const char* textKey) {
    auto& portrait = root.Add<CVehicleDialogPortrait>();
    const auto row = kit::Node(root).Row(theme::GapLarge);
    const auto art = row.Box("Art").Size(320, 180).Paint(theme::White);
    portrait.background = art;
    portrait.picture = art.Icon("Picture", 0).Size(290, 164).At(anchor::Center);

    const auto words = row.Column("Words", theme::GapSmall).Grow().Align(anchor::Left);
    portrait.vehicleName = words.Label("Name", theme::Heading.Left());
    // Hidden from the start, so a dialog that never calls ShowNextStar has no stars. Set does not
    // touch them.
    portrait.stars = words.Part<CVehicleDetailEvolutionStars>("Stars", 44.f).Hidden();
    words.Label("Text", theme::Paragraph.Left(), textKey);
    return portrait;
}

void CVehicleDialogPortrait::Set(const CPlayerDataVehicleDecorator& vehicle) {
    const EVehicleId id = vehicle.Data->Id;
    // The backdrop is painted from the vehicle's config entry, so the id has to be one that the
    // config knows.
    PaintVehicleBackdrop(*background, CConfigStatic::Vehicles().RequireVehicle(id), Corners(theme::InsetCorner));
    picture->SetSprite(SpriteOf(id));
    vehicleName->SetText(NameOf(id));
}

void CVehicleDialogPortrait::ShowNextStar(const CPlayerDataVehicleDecorator& vehicle) {
    stars->SetActive(true);
    stars->SetVehicleDetailStars(vehicle.StarsCount(), &vehicle);
}

} // namespace tramvik
