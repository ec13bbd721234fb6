#include "menus/container/ContainerMenuDumpster.h"

#include "platform/canvas/RectTransform.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CContainerMenuDumpster::StartReeking() {
    smell->Play();
}

void CContainerMenuDumpster::Erupt() {
    jolt.Complete();
    jolt = tweens::PunchScale(*body, {-0.08f, 0.14f, 0}, 0.9f, 6, 0.6f);
    for (const auto& effect : smokeWithTrash) {
        effect->Play();
    }
}

void CContainerMenuDumpster::Stop() {
    jolt.Complete();
    smell->StopAndClear();
    for (const auto& effect : smokeWithTrash) {
        effect->StopAndClear();
    }
}

} // namespace tramvik
