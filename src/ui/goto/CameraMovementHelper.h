#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Ref.h"
#include "platform/base/Vector.h"
#include "platform/scene/Routine.h"

namespace tramvik {

class CMovement;

/// The camera moves that navigation and tutorials share. They set the target; the camera glides there by itself.
class CCameraMovementHelper {
public:
    /// Seconds for the menus to get out of the way, and for the camera to arrive.
    static constexpr float MenusCloseTime = 0.2f;
    static constexpr float GlideTime = 0.5f;

    static Routine GoToBuilding(Ref<CMovement> camera, Vec3 position, Action<> onCameraMoved = {});
    static void MoveCamera(CMovement& camera, Vec3 position);
};

} // namespace tramvik
