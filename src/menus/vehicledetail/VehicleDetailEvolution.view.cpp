#include "menus/vehicledetail/VehicleDetailEvolution.h"

#include "art/kit/Kit.h"
#include "engine/menus/StockMenuParts.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/vehiclecard/VehicleDetailEvolutionStars.h"
#include "menus/vehicledetail/VehicleDetailBurst.h"
#include "menus/vehicledetail/VehicleDetailUnlockGraphics.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

CVehicleDetailEvolutionRowTemplate& CVehicleDetailEvolutionRowTemplate::Build(GameObject& root, const char* nameKey) {
    auto& stat = root.Add<CVehicleDetailEvolutionRowTemplate>();
    const auto row = kit::Node(root).Row(theme::GapSmall).Height(44).Pad(theme::Gap, 0);
    row.Paint(theme::Panel, theme::InsetCorner);
    row.Label("Name", theme::Body.Left(), nameKey).Grow();
    stat.actualValue = row.Label("Value", theme::Strong);
    stat.bonusValue = row.Box("Slot").Width(120).Label("Bonus", theme::Strong.Colored(theme::Confirm)).Fill();
    return stat;
}

CVehicleDetailEvolution& CVehicleDetailEvolution::Build(GameObject& root) {
    auto& section = root.Add<CVehicleDetailEvolution>();
    const auto content = section.BuildCard("VehicleDetail.Evolution.Title", ECustomPlayerData::EvolutionHintSeen);

    const auto top = content.Box("Levels").Height(theme::SmallButtonHeight);
    section.stars = top.Part<CVehicleDetailEvolutionStars>("Stars", theme::IconMedium);
    const auto addArrow = [&](std::string name, Symbol symbol, Vec2 side, int step) {
        const auto arrow = kit::IconButton(top, std::move(name), kit::Role::Navigate, symbol, theme::SmallButtonHeight);
        arrow.At(side).Add<CUiButtonSound>(true);
        arrow.Get<Button>().OnClick.AddListener(Bind(&section, [&section, step] { section.Browse(step); }));
        return arrow;
    };
    section.leftArrowButton = addArrow("FewerStars", Symbol::Left, anchor::Left, -1);
    section.rightArrowButton = addArrow("MoreStars", Symbol::Right, anchor::Right, 1);

    section.capacityRow = content.Part<CVehicleDetailEvolutionRowTemplate>("CapacityRow", "VehicleMenu.Capacity");
    section.damagePerRideRow =
        content.Part<CVehicleDetailEvolutionRowTemplate>("DamageRow", "VehicleMenu.Reliability.DamagePerRide");

    content.Spacer();
    const auto slot = content.Box("Slot").Height(CVehicleDetailUnlockGraphics::NoticeHeight);
    const auto button = kit::Button(slot, "Evolve", kit::Role::Confirm, "VehicleDetail.Evolution.Evolve");
    button.Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
    button.Width(320).Add<CUiButtonSound>();
    button.Get<Button>().OnClick.AddListener(Bind(&section, &CVehicleDetailEvolution::OpenEvolveMenu));
    section.evolveButton = button;
    section.buttonTweener = slot.Add<CTweener>(tweenAssets::Pulse(), false);
    section.particlePlayer = top.Part<CVehicleDetailBurst>("Burst", 100.f);
    return section;
}

} // namespace tramvik
