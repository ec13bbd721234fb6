#pragma once

namespace tramvik {

class Canvas;

/// Makes `root` a canvas that covers the screen, `above` places in front of `order`. It may stand in another canvas.
Canvas& MakeScreenLayer(GameObject& root, ECanvasOrder order, int above = 0);
class GameObject;

} // namespace tramvik
