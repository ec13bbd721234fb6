#pragma once

#include "engine/widgets/UiText.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CPlayerDataDispatcherDecorator;
class GameObject;
class Slider;

/// How far a vehicle has come, and the time that is left. It hides itself once the trip is over.
class CDispatchMenuVehicleItemProgressCountdown final : public UiComponent {
public:
    /// On a `kit::ProgressBar`.
    static CDispatchMenuVehicleItemProgressCountdown& Build(GameObject& bar);

    void Show(const CPlayerDataDispatcherDecorator& dispatcher);
    void Hide() { Object().SetActive(false); }

private:
    void Update() override;

    Ref<Slider> timeDurationSlider;
    CUiText timeDurationText;
    std::int64_t startTime = 0;
    std::int64_t completionTime = 0;
};

} // namespace tramvik
