/*
 * Spreads a crosshair by moving, scaling and tinting its parts with the values handed in on each
 * refresh. A part works from the pose it had when it woke, so refreshes don't add up.
 */
#include "engine/hud/CrosshairBase.h"

#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Graphic.h"

namespace tramvik {

void CCrosshairPart::Awake() {
    const Transform& transform = GetTransform();
    startPosition = transform.LocalPosition();
    right = transform.LocalRotation() * Vec3(1, 0, 0);
}

void CCrosshairPart::Refresh(float distance, float size, Color color, float alpha) {
    if (updatePos) {
        GetTransform().SetLocalPosition(startPosition + right * distance);
    }
    if (updateScale) {
        GetTransform().SetLocalScale(1 + scaleMod * size);
    }
    for (const Ref<Graphic>& graphic : graphics) {
        graphic->SetColor(color);
    }
    if (canvasGroup) {
        canvasGroup->SetAlpha(alpha);
    }
}

void CCrosshairBase::Refresh(float size, Color color, float alpha) {
    for (const Ref<CCrosshairPart>& part : parts) {
        // With the default modificator of 5, a size of 2 and a minimum spread of 1 (50 units), a
        // part stands 60 units out.
        part->Refresh(min + size * visualSpreadModificator, size, color * defaultColor, alpha);
    }
}

} // namespace tramvik
