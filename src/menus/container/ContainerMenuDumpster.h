#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CanvasParticles;
class GameObject;
class RectTransform;

/// The container as its menu draws it, with its flies, its smell and the cloud from which the boxes jump.
class CContainerMenuDumpster final : public UiComponent {
public:
    static CContainerMenuDumpster& Build(GameObject& root);

    void StartReeking();
    void Erupt();
    void Stop();

private:
    Ref<RectTransform> body;
    Ref<CanvasParticles> smell;
    std::vector<Ref<CanvasParticles>> smokeWithTrash;
    Tween jolt;
};

} // namespace tramvik
