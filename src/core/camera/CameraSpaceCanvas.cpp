/*
 * Ties the canvas on its own object to the rig's `uiCamera`, which must be set before Initialize
 * runs.
 */
#include "core/camera/CameraSpaceCanvas.h"

#include "core/camera/CameraController.h"
#include "platform/canvas/Canvas.h"
#include "platform/render/Camera.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CCameraSpaceCanvas::Construct(CCameraController& camera) {
    cameraManager = camera;
}

void CCameraSpaceCanvas::Initialize() {
    Object().Get<Canvas>().UseCamera(*cameraManager->uiCamera, 1);
}

} // namespace tramvik
