#pragma once

#include "platform/canvas/Graphic.h"

namespace tramvik {

class ParticleSystem;

/// Draws the emitters on its object and below it as part of the canvas, so that they are ordered, masked and faded
/// like any image. Their sizes and speeds are in canvas units.
class CanvasParticles final : public Graphic {
public:
    CanvasParticles();

    void Play();
    void Stop();
    void StopAndClear();
    bool IsAlive() const;

protected:
    void FillMesh(UiMesh& mesh) override;
    void OnEnable() override;
    void Start() override { AdoptEmitters(); }
    void OnChildrenChanged() override { AdoptEmitters(); }

private:
    void LateUpdate() override;
    void AdoptEmitters();
    void ForEachEmitter(FunctionRef<void(ParticleSystem&)> order);
    void AddParticles(UiMesh& mesh, const ParticleSystem& emitter) const;

    std::vector<Ref<ParticleSystem>> emitters;
    bool showsParticles = false;
};

} // namespace tramvik
