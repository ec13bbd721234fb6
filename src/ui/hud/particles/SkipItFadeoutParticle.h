#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CanvasGroup;
class Label;

/// The number that rises from a button when skip-it tokens are spent on it.
class CSkipItFadeoutParticle final : public UiComponent {
public:
    static CSkipItFadeoutParticle& Build(GameObject& root);

    void Run(int amount, const RectTransform& source);

    bool Available = true;

private:
    void OnFaded();

    Ref<Label> text;
    Ref<CanvasGroup> canvasGroup;
};

class CSkipItFadeoutParticlePool {
public:
    void Init(GameObject& particleParent) { parent = particleParent; }
    void Show(int amount, const RectTransform& source);

private:
    Ref<GameObject> parent;
    std::vector<Ref<CSkipItFadeoutParticle>> pool;
};

} // namespace tramvik
