#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/MaterialId.h"

#include <vector>

namespace tramvik {

class IAudioSourceHandler;
class Image;
class RectTransform;

/// The recycling machine: material falls into its funnel, and scrap flies out of its side.
class CMenuDestroyMaterialAnimation final : public UiComponent, public IMenuPartOpenStart, public IMenuPartCloseEnd {
public:
    static CMenuDestroyMaterialAnimation& Build(GameObject& root);

    void AnimateDestroy(EMaterialId material, int amount);
    void OnMenuOpenStart() override;
    void OnMenuCloseEnd() override;

private:
    /// Flies after a delay, and is then free again.
    void Launch(const SpritePtr& sprite, Vec2 from, Vec2 to, float delay, float duration);
    void Keep(IAudioSourceHandler& sound);
    void Grind();
    void anim_EjectScrap(int amount);

    Ref<GameObject> particleLayer;
    Ref<RectTransform> machine;
    std::vector<Ref<RectTransform>> gears;
    std::vector<Ref<Image>> particles;
    std::vector<Ref<IAudioSourceHandler>> playingSounds;
};

} // namespace tramvik
