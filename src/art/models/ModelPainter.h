#pragma once

#include "platform/render/Bitmap.h"
#include "platform/render/Mesh.h"

namespace tramvik {

/// From where a model's picture is taken, in degrees: at yaw 0 the camera looks along z; a positive pitch looks down.
struct ModelView {
    float yaw = -35;
    float pitch = 28;
};

/// A lit, smoothed picture of a mesh that just fills the frame, on a clear ground.
/// It is drawn without the GPU, so it is there at once, with or without a window.
Bitmap PaintModel(const Mesh& mesh, int width, int height, ModelView view = {});

} // namespace tramvik
