#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CanvasParticles;
class ClipPlayer;

/// The explosion of a bomb over a mini-game's board.
class CMiniGameBombAnimation final : public UiComponent {
public:
    static CMiniGameBombAnimation& Build(GameObject& root);

    /// At a position in the world. An explosion that is not over yet starts again there.
    void Animate(Vec3 position);
    void anim_OnAnimationDone();

private:
    void Hide();

    Ref<ClipPlayer> explosionAnimation;
    Ref<CanvasParticles> explosionParticle;
    RoutineHandle waitTimer;
};

} // namespace tramvik
