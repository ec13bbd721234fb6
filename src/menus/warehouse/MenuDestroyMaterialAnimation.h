#pragma once

#include "engine/audio/HeldSound.h"
#include "engine/menus/MenuPart.h"
#include "engine/pools/SimplePool.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/MaterialId.h"
#include "ui/widgets/lists/UiPooledWidget.h"

#include <list>
#include <optional>

namespace tramvik {

class Animator;
class CTimer;
class Image;

/// A piece of material or scrap that tumbles along a straight line.
class CMenuDestroyMaterialParticle final : public CUiPooledWidget {
public:
    static CMenuDestroyMaterialParticle& Build(GameObject& root, const char* emoji);

    /// Without a sprite it keeps its own.
    void Execute(const SpritePtr& sprite, Vec2 from, Vec2 to, float duration, Action<> onArrival);

private:
    void Update() override;

    Ref<Image> icon;
    Vec2 startPoint{0};
    Vec2 endPoint{0};
    float travelDuration = 1;
    float travelTime = 0;
    Action<> onComplete;
};

/// The recycling machine: material falls into its funnel, and scrap flies out of its side.
class CMenuDestroyMaterialAnimation final : public UiComponent, public IMenuPartOpenStart, public IMenuPartCloseEnd {
public:
    static CMenuDestroyMaterialAnimation& Build(GameObject& root);

    void AnimateDestroy(EMaterialId material, int amount);
    void OnMenuOpenStart() override;
    void OnMenuCloseEnd() override;

private:
    using Pool = CSimplePool<CMenuDestroyMaterialParticle>;

    /// Calls `emit` that many times, evenly over the duration.
    Routine Stream(int count, float duration, Action<> emit);
    void Launch(Pool& pool, const SpritePtr& sprite, Vec2 from, Vec2 way, float duration);
    void Grind();
    void anim_EjectScrap();

    Ref<Animator> anim;
    Ref<CTimer> timer;
    Vec2 startPointTubeLeft{0};
    Vec2 startPointTubeRight{0};
    Vec2 startPointExitTop{0};
    Vec2 startPointExitBottom{0};
    std::optional<Pool> materialParticles;
    std::optional<Pool> scrapParticles;
    int outputScrapsCount = 0;
    std::list<CHeldSound> playingSounds;
};

} // namespace tramvik
