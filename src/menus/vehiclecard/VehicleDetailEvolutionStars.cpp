#include "menus/vehiclecard/VehicleDetailEvolutionStars.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Image.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

CVehicleDetailEvolutionStars& CVehicleDetailEvolutionStars::Build(GameObject& root, float starSize) {
    auto& widget = root.Add<CVehicleDetailEvolutionStars>();
    const auto row = kit::Node(root).Row(starSize / 8).Align(anchor::Center).Hug();
    for (int i = 0; i < MaxStars; ++i) {
        const auto star = row.Icon("Star", starSize, "⭐");
        widget.stars.push_back({star, star.Add<CTweener>(tweenAssets::Pulse(), false)});
    }
    return widget;
}

void CVehicleDetailEvolutionStars::SetStarsNotInVehicleDetailMenu(const CPlayerDataVehicleDecorator* vehicle) {
    SetActive(vehicle && vehicle->EvolveUnlocked);
    Show(vehicle ? vehicle->StarsCount() : 0, std::nullopt);
}

void CVehicleDetailEvolutionStars::SetVehicleDetailStars(int activeStars, const CPlayerDataVehicleDecorator* vehicle) {
    if (!vehicle || !vehicle->EvolveUnlocked) {
        Show(0, std::nullopt);
        return;
    }
    const bool isNext = vehicle->CanBeEvolved && activeStars == vehicle->StarsCount();
    Show(activeStars + 1, isNext ? std::optional(activeStars) : std::nullopt);
}

void CVehicleDetailEvolutionStars::Show(int lit, std::optional<int> pulsing) {
    litCount = lit;
    int index = 0;
    for (const SStar& star : stars) {
        star.image->SetSprite(index < lit ? IconSprite("⭐") : IconSprite({.emoji = "⭐", .tint = theme::Disabled}));
        CTweenerExtensions::TweenOrStopCarefully(*star.pulseTweener, index == pulsing);
        ++index;
    }
}

void CVehicleDetailEvolutionStars::SetActive(bool state) {
    Object().SetActive(state);
}

RectTransform& CVehicleDetailEvolutionStars::StarAt(int index) const {
    return stars.at(static_cast<size_t>(index)).image->GetRectTransform();
}

} // namespace tramvik
