/*
 * Moves the listener's holder on every update, using the game mode and the camera's line of sight.
 * Construct has to come before the first update, which uses both references untested.
 */
#include "core/audio/AudioListenerPositionHandler.h"

#include "core/camera/CameraEffectController.h"
#include "core/modes/GameModeManager.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"

namespace tramvik {

void CAudioListenerPositionHandler::Construct(CGameModeManager& modes, CCameraEffectController& effects) {
    gameModeManager = modes;
    cameraEffectController = effects;
}

void CAudioListenerPositionHandler::Update() {
    const bool isOverMap = HasAnyFlag(gameModeManager->ActiveGameMode(), EGameMode::City | EGameMode::World);
    if (!isOverMap || cameraEffectController->IsActive()) {
        // Local zero puts the listener back at its parent's origin.
        listenerHolder->SetLocalPosition(Vec3(0));
        return;
    }
    const Ray view(GetTransform().Position(), GetTransform().Forward());
    // A view that misses the plane leaves the listener where it was.
    if (const std::optional<float> distance = Plane().Raycast(view)) {
        const Vec3 lookedAt = view.PointAt(*distance);
        // A camera at (0, 50, 0) looking at (0, 0, 40) puts it at (0, 50, 40).
        listenerHolder->SetPosition({lookedAt.x, view.origin.y, lookedAt.z});
    }
}

} // namespace tramvik
