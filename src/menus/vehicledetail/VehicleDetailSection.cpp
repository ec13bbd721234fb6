/*
 * Lays out the card shared by the sections of the detail page and wires its info button. BuildCard
 * runs first, as it creates the button and the lock that InitSection and the derived sections use.
 */
#include "menus/vehicledetail/VehicleDetailSection.h"

#include "art/kit/Kit.h"
#include "menus/vehicledetail/VehicleDetailMenu.h"
#include "menus/vehicledetail/VehicleDetailUnlockGraphics.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

kit::Node CVehicleDetailSection::BuildCard(const char* titleKey, ECustomPlayerData hintFlag) {
    const auto card = kit::Card(Object()).Column(theme::GapSmall).Pad(theme::GapLarge, theme::Gap);
    const auto heading = card.Row("Heading", theme::GapSmall);
    heading.Label("Title", theme::Heading.Left(), titleKey).Grow();
    infoButton = heading.Part<CHintButton>("Info", hintFlag);

    const auto covered = card.Box("Covered").Grow();
    // The lock is added to the same box after the content, so it lies on top of it.
    const auto content = covered.Column("Content", theme::GapSmall);
    unlockGraphics = covered.Part<CVehicleDetailUnlockGraphics>("Lock");
    return content;
}

void CVehicleDetailSection::InitSection(CVehicleDetailMenu& menu, EMenuDescriptionId description) {
    vehicleDetailMenu = menu;
    // Adds a listener on each call, so a section should be initialised once. The menu is reached
    // through the stored reference when the button is pressed.
    infoButton->AddListener(
        Bind(this, [this, description] { vehicleDetailMenu->MenuManagerGlobal->OpenDescriptionMenu(description); }));
}

} // namespace tramvik
