#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

class CPlayerDataVehicleDecorator;
class CVehicleDetailEvolutionStars;
class Image;
class Label;
struct CConfigStaticVehicleItem;

/// The top of a vehicle's card: its name, type, stars and picture on the colour of its rarity.
class CDispatchVehicleHeader final : public UiComponent {
public:
    static CDispatchVehicleHeader& Build(GameObject& root);

    /// `owned` is null for a vehicle that the player lacks.
    void Set(const CConfigStaticVehicleItem& row, const CPlayerDataVehicleDecorator* owned);
    /// Pales the picture, and leaves the name readable.
    void SetVeiled(bool state) { veil->SetActive(state); }

private:
    Ref<Image> backgroundColor;
    Ref<Label> vehicleName;
    Ref<Image> vehicleIcon;
    Ref<Image> vehicleImage;
    Ref<GameObject> veil;
    Ref<CVehicleDetailEvolutionStars> evolutionStars;
    MaterialPtr boostedMaterial;
};

} // namespace tramvik
