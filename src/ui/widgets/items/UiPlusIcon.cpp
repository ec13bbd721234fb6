#include "ui/widgets/items/UiPlusIcon.h"

#include "art/kit/Node.h"
#include "art/theme/Theme.h"
#include "platform/canvas/Shape.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Routine.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/abtesting/AbTestingAdjustable.h"

namespace tramvik {

namespace {

Shape PlusDisc(Color color) {
    return {.corners = theme::Round, .top = color, .bottom = color, .borderWidth = 3, .borderColor = theme::White};
}

} // namespace

CUiPlusIcon& CUiPlusIcon::Build(GameObject& root, float size) {
    const auto disc = kit::Node(root).Size(size, size).Hidden().Paint(PlusDisc(theme::Confirm));
    disc.Icon("Sign", size / 2, Symbol::Plus).At(anchor::Center);
    return root.Add<CUiPlusIcon>();
}

CAbTestingAdjustableImage& CUiPlusIcon::AddAbTestVariants() {
    return Object().Add<CAbTestingAdjustableImage>(
        ERemoteConfigKey::UxImprovementClickButtons,
        std::vector<CAbTestStateImage>{{"1", MakeSprite(PlusDisc(theme::Navigate))}});
}

void CUiPlusIcon::SetActive(bool isActive, float pulseStartDelay) {
    startDelay = pulseStartDelay;
    Object().SetActive(isActive);
}

void CUiPlusIcon::OnEnable() {
    pulseRoutine = StartRoutine(DoPulseTimer());
}

void CUiPlusIcon::StopPulsing() {
    StopRoutine(pulseRoutine);
    tweens::Complete(GetTransform());
}

Routine CUiPlusIcon::DoPulseTimer() {
    constexpr float Beat = 7;
    co_await WaitSeconds(startDelay);
    co_await WaitSeconds(Beat - std::fmod(static_cast<float>(Time::Now()), Beat));
    while (true) {
        tweens::PunchScale(GetTransform(), {0.25f, 0.25f, 0}, 0.5f, 0, 0).SetLoops(2);
        co_await WaitSeconds(Beat);
    }
}

} // namespace tramvik
