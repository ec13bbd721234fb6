#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/scene/Template.h"
#include "protocol/ids/MaterialId.h"

#include <deque>

namespace tramvik {

class Canvas;
class CanvasGroup;
class CCameraController;
class Image;
class ParticleSystem;

/// Something that flies in a burst of materials.
class CMaterialItem : public Component {
public:
    virtual void Set(Vec3 position, float scale);
    virtual void SetState(bool shown);

protected:
    Ref<CanvasGroup> canvasGroup;
};

/// A flying icon.
class CMaterialGraphics final : public CMaterialItem {
public:
    static CMaterialGraphics& Build(GameObject& root);

    using CMaterialItem::Set;
    void Set(EMaterialId type);
    void SetState(bool shown) override;

private:
    Ref<Image> icon;
    Ref<ParticleSystem> sparks;
};

/// One dot of an icon's trail.
class CMaterialGlow final : public CMaterialItem {
public:
    static CMaterialGlow& Build(GameObject& root);

    void Set(Vec3 position, float scale) override;
};

/// Throws icons of a material in an arc from one point of the scene to another. It lives under a canvas.
class CMaterialAnimator final : public Component, public Initializable {
public:
    static CMaterialAnimator& Build(GameObject& root);

    void Construct(CCameraController& camera);
    void Initialize() override;
    void Spawn(EMaterialId type, Vec3 origin, Vec3 target);

private:
    struct CMaterialAnimation {
        Ref<CMaterialItem> Item;
        Vec3 Origin;
        Vec3 Target;
        float Delay = 0;
        float Time = 0;
    };

    void LateUpdate() override { ProcessAnimations(); }
    void ProcessAnimations();
    /// False once it has landed.
    bool Advance(CMaterialAnimation& animation);
    void Recycle(CMaterialItem& item);
    void TopUpPools(int icons, int glows);

    Ref<CCameraController> cameraController;
    Ref<Canvas> parentCanvas;
    Ref<GameObject> glowHolder;
    Ref<GameObject> iconHolder;
    std::deque<Ref<CMaterialGraphics>> materialPool;
    std::deque<Ref<CMaterialGlow>> glowPool;
    std::vector<CMaterialAnimation> activeAnimations;
};

} // namespace tramvik
