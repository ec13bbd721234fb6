#pragma once

#include "platform/base/Ref.h"

namespace tramvik {

class Canvas;
class GameObject;
class GraphicRaycaster;

/// Draws a part of a screen and lets it take touches, or neither, while its objects stay active.
class CCanvasRaycasterCombo {
public:
    CCanvasRaycasterCombo() = default;
    /// For views: gives the part a canvas of its own.
    explicit CCanvasRaycasterCombo(GameObject& part);

    void Init() { Enable(false); }
    void Enable(bool enable);
    tramvik::Canvas& Canvas() const { return *canvas; }
    bool IsActive() const;

private:
    Ref<tramvik::Canvas> canvas;
    Ref<GraphicRaycaster> graphicRaycaster;
};

} // namespace tramvik
