#pragma once

#include "platform/canvas/UiComponent.h"

#include <vector>

namespace tramvik {

class CPlayerDataVehicleDecorator;
class CTweener;
class Image;

/// The row of a vehicle's evolution stars.
class CVehicleDetailEvolutionStars final : public UiComponent {
public:
    static constexpr int MaxStars = 5;

    static CVehicleDetailEvolutionStars& Build(GameObject& root, float starSize = 32);

    void InitNotForVehicleDetailMenu() { SetActive(false); }
    /// For cards: the earned stars, or nothing until evolution is open to the vehicle. Null is one that is not owned.
    void SetStarsNotInVehicleDetailMenu(const CPlayerDataVehicleDecorator* vehicle);
    /// For the detail page: lights the stars up to that index, which pulses if it is the next one to be earned.
    void SetVehicleDetailStars(int activeStars, const CPlayerDataVehicleDecorator* vehicle);
    void StopPulses() { Show(litCount, std::nullopt); }
    void SetActive(bool state);
    RectTransform& StarAt(int index) const;

private:
    struct SStar {
        Ref<Image> image;
        Ref<CTweener> pulseTweener;
    };

    void Show(int lit, std::optional<int> pulsing);

    std::vector<SStar> stars;
    int litCount = 0;
};

} // namespace tramvik
