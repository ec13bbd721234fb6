#include "world/regions/DynamicPropsMovementController.h"

#include "core/root/BaseGameShortcut.h"
#include "platform/animation/ClipPlayer.h"

namespace tramvik {

std::int64_t CDynamicPropsMovementController::ClipTime(std::int64_t elapsed, float clipLength) {
    const auto wholeSeconds = static_cast<std::int64_t>(clipLength);
    if (wholeSeconds <= 0) {
        return 0;
    }
    const std::int64_t remainder = elapsed % wholeSeconds;
    return remainder == 0 ? elapsed : remainder;
}

void CDynamicPropsMovementController::Init() {
    seenWorldFirstTime = CBaseGameShortcut::EpochTime();
}

void CDynamicPropsMovementController::AddRegionAnimations(const std::vector<Ref<ClipPlayer>>& animations) {
    worldAnimations.insert(worldAnimations.end(), animations.begin(), animations.end());
}

void CDynamicPropsMovementController::CalculateThePositions() {
    const std::int64_t elapsed = CBaseGameShortcut::EpochTime() - seenWorldFirstTime;
    for (const auto& animation : worldAnimations) {
        if (const float length = animation->Length(); length > 0) {
            animation->SetNormalizedTime(static_cast<float>(ClipTime(elapsed, length)) / length);
        }
    }
}

} // namespace tramvik
