#include "ui/goto/CameraMovementHelper.h"

#include "core/camera/Movement.h"

namespace tramvik {

Routine CCameraMovementHelper::GoToBuilding(Ref<CMovement> camera, Vec3 position, Action<> onCameraMoved) {
    co_await WaitSeconds(MenusCloseTime);
    MoveCamera(*camera, position);
    co_await WaitSeconds(GlideTime);
    onCameraMoved();
}

void CCameraMovementHelper::MoveCamera(CMovement& camera, Vec3 position) {
    camera.MoveToWorldPosition(position);
}

} // namespace tramvik
