#pragma once

#include "platform/scene/Template.h"
#include "protocol/ids/MaterialId.h"

#include <deque>

namespace tramvik {

class Canvas;
class CCameraController;
class Image;

/// Something that flies in a burst of materials.
class CFlyingItem : public Component {
public:
    virtual void Set(Vec3 position, float scale);
    void SetState(bool shown);
};

/// A flying icon.
class CMaterialGraphics final : public CFlyingItem {
public:
    static CMaterialGraphics& Build(GameObject& root);

    using CFlyingItem::Set;
    void Set(EMaterialId type);

private:
    Ref<Image> icon;
};

/// One dot of an icon's trail.
class CMaterialGlow final : public CFlyingItem {
public:
    static CMaterialGlow& Build(GameObject& root);

    void Set(Vec3 position, float scale) override;
};

/// Throws icons of a material in an arc from one point of the scene to another. It lives under a canvas.
class CMaterialAnimator final : public Component {
public:
    static CMaterialAnimator& Build(GameObject& root);

    void Construct(CCameraController& camera);
    void Spawn(EMaterialId type, Vec3 origin, Vec3 target);

private:
    struct CMaterialAnimation {
        Ref<CFlyingItem> Item;
        Vec3 Origin;
        Vec3 Target;
        float Delay = 0;
        float Time = 0;
    };

    void LateUpdate() override { ProcessAnimations(); }
    void ProcessAnimations();
    /// Empties its item once it has landed.
    void Advance(CMaterialAnimation& animation, const Canvas& canvas);
    void Recycle(CFlyingItem& item);

    Ref<CCameraController> cameraController;
    Ref<GameObject> glowHolder;
    Ref<GameObject> iconHolder;
    std::deque<Ref<CMaterialGraphics>> materialPool;
    std::deque<Ref<CMaterialGlow>> glowPool;
    std::vector<CMaterialAnimation> activeAnimations;
};

} // namespace tramvik
