#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CPlayerDataVehicleDecorator;
class CVehicleDetailEvolutionStars;
class Image;
class Label;

/// The vehicle that a dialog is about, beside a sentence on what paying brings.
class CVehicleDialogPortrait final : public UiComponent {
public:
    static constexpr float DialogWidth = 1100;

    static CVehicleDialogPortrait& Build(GameObject& root, const char* textKey);

    void Set(const CPlayerDataVehicleDecorator& vehicle);
    /// After `Set`: adds its stars, with the one that is being bought pulsing.
    void ShowNextStar(const CPlayerDataVehicleDecorator& vehicle);

private:
    Ref<Image> background;
    Ref<Image> picture;
    Ref<Label> vehicleName;
    Ref<CVehicleDetailEvolutionStars> stars;
};

} // namespace tramvik
