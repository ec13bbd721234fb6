#pragma once

#include "core/scenes/CanvasOrder.h"

namespace tramvik {

class GameObject;
class Canvas;

/// Makes `root` a canvas that covers the screen, at one of the `canvasOrder`s. It may stand in another canvas.
Canvas& MakeScreenLayer(GameObject& root, int order);
/// The `canvasOrder` at which the element is drawn.
int ScreenLayerOf(const GameObject& element);

} // namespace tramvik
