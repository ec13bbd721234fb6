#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CPlayerDataVehicleDecorator;
class CVehicleDetailEvolutionStars;
class GameObject;
class Image;
class Label;
struct CConfigStaticVehicleItem;

/// The top of a vehicle's card: its name, type, stars and picture on the colour of its rarity.
class CDispatchVehicleHeader final : public UiComponent {
public:
    static CDispatchVehicleHeader& Build(GameObject& root);

    /// `owned` is null for a vehicle that the player lacks.
    void Set(const CConfigStaticVehicleItem& row, const CPlayerDataVehicleDecorator* owned);

private:
    Ref<Image> backgroundColor;
    Ref<Label> vehicleName;
    Ref<Image> vehicleIcon;
    Ref<Image> vehicleImage;
    Ref<CVehicleDetailEvolutionStars> evolutionStars;
    MaterialPtr boostedMaterial;
};

} // namespace tramvik
