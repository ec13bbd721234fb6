#pragma once

#include "menus/vehicledetail/VehicleDetailSection.h"
#include "platform/tween/Tween.h"

namespace tramvik {

namespace kit {
class ButtonFace;
}
class CTweener;
class CVehicleDetailBurst;
class CVehicleDetailEvolutionStars;
class Label;

/// A figure of the vehicle, with what the shown stars would add to it.
class CVehicleDetailEvolutionRowTemplate final : public UiComponent {
public:
    static CVehicleDetailEvolutionRowTemplate& Build(GameObject& root, const char* nameKey);

    /// An empty bonus is hidden. With a `slide`, the old bonus first leaves by that much to the side.
    void Set(std::string actual, std::string bonus, float slide);

private:
    Ref<Label> actualValue;
    Ref<Label> bonusValue;
    Tween fadeOutSequence;
};

/// The inspected vehicle's stars: what the next ones bring, and the button that buys one.
class CVehicleDetailEvolution final : public CVehicleDetailSection {
public:
    static CVehicleDetailEvolution& Build(GameObject& root);

    void Init(CVehicleDetailMenu& menu);
    /// Shows the next star. Animated, a lock that has just come off springs open.
    void Set(bool animate);
    /// A burst on the newest star.
    void AnimateOnEvolve();
    void PulseButton();
    void OnDeactivate();

private:
    enum class EButtonState { Deactivated, NotReady, ReadyToEvolve, Hidden, PendingRepair };

    /// At most the last one; 0 for a vehicle that is not owned.
    int NextStar() const;
    void Browse(int step);
    void Repaint(float bonusSlide);
    void SetLock(bool animate);
    void SetRows(float bonusSlide);
    EButtonState ButtonState() const;
    void OpenEvolveMenu();

    Ref<CVehicleDetailEvolutionStars> stars;
    Ref<CVehicleDetailBurst> particlePlayer;
    Ref<CVehicleDetailEvolutionRowTemplate> capacityRow;
    Ref<CVehicleDetailEvolutionRowTemplate> damagePerRideRow;
    Ref<kit::ButtonFace> evolveButton;
    Ref<CTweener> buttonTweener;
    Ref<GameObject> leftArrowButton;
    Ref<GameObject> rightArrowButton;
    int currentStarToEvolve = 0;
};

} // namespace tramvik
