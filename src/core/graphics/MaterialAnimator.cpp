#include "core/graphics/MaterialAnimator.h"

#include "config/contracts/ConfigStaticContracts.h"
#include "core/assets/Looks.h"
#include "core/camera/CameraController.h"
#include "platform/base/Lists.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/Image.h"
#include "platform/scene/Time.h"

namespace tramvik {

namespace {

constexpr int GlowsInTrail = 20;
constexpr float SecondsBetweenIcons = 0.2f;
constexpr float SecondsBetweenGlows = 0.009f;

/// A throw at 70 degrees that lands on its target.
class CBallisticArc {
public:
    CBallisticArc(Vec3 from, Vec3 to) : origin(from), way(to - from) {
        const float run = glm::length(Vec2(way.x, way.z));
        // Nothing thrown at that angle reaches a target that is steeper above.
        const float drop = std::max(0.0f, run * std::tan(LaunchAngle) - way.y);
        flightTime = std::sqrt(2 * drop / Gravity);
    }

    float Seconds() const { return flightTime / CConfigStaticContracts::MaterialAnimationSpeed; }

    Vec3 PointAt(float progress) const {
        const float arch = Gravity / 2 * flightTime * flightTime * progress * (1 - progress);
        return origin + way * progress + axis::Up * arch;
    }

private:
    static constexpr float LaunchAngle = 1.2217305f;
    static constexpr float Gravity = 10;

    Vec3 origin;
    Vec3 way;
    float flightTime = 0;
};

template <class Item> void FillPool(std::deque<Ref<Item>>& pool, int count, const char* name, GameObject& holder) {
    const Template<Item> source(name, &Item::Build);
    while (CountOf(pool) < count) {
        pool.emplace_back(source.Instantiate(holder))->SetState(false);
    }
}

template <class Item> Item& TakeFrom(std::deque<Ref<Item>>& pool) {
    Item& item = *pool.front();
    pool.pop_front();
    return item;
}

} // namespace

void CFlyingItem::Set(Vec3 position, float scale) {
    GetTransform().SetLocalPosition(position);
    GetTransform().SetLocalScale(scale);
}

void CFlyingItem::SetState(bool shown) {
    Object().SetActive(shown);
}

void CMaterialGraphics::Set(EMaterialId type) {
    icon->SetSprite(SpriteOf(type));
    icon->SetNativeSize();
}

void CMaterialGlow::Set(Vec3 position, float scale) {
    CFlyingItem::Set(position, std::clamp(3 * scale, 0.3f, 0.6f));
}

void CMaterialAnimator::Construct(CCameraController& camera) {
    cameraController = camera;
}

void CMaterialAnimator::Spawn(EMaterialId type, Vec3 origin, Vec3 target) {
    FillPool(materialPool, CConfigStaticContracts::MaterialAnimationItemCount, "Material", *iconHolder);
    FillPool(glowPool, CConfigStaticContracts::MaterialAnimationItemCount * GlowsInTrail, "Glow", *glowHolder);
    for (int i = 0; i < CConfigStaticContracts::MaterialAnimationItemCount; ++i) {
        const float delay = SecondsBetweenIcons * static_cast<float>(i);
        CMaterialGraphics& icon = TakeFrom(materialPool);
        icon.Set(type);
        activeAnimations.push_back({icon, origin, target, delay});
        for (int j = 0; j < GlowsInTrail; ++j) {
            activeAnimations.push_back(
                {TakeFrom(glowPool), origin, target, delay + SecondsBetweenGlows * static_cast<float>(j)});
        }
    }
}

void CMaterialAnimator::ProcessAnimations() {
    if (activeAnimations.empty()) {
        return;
    }
    const Canvas& canvas = *Object().FindInParents<Canvas>();
    for (CMaterialAnimation& animation : activeAnimations) {
        Advance(animation, canvas);
    }
    std::erase_if(activeAnimations, [](const CMaterialAnimation& animation) { return !animation.Item; });
}

void CMaterialAnimator::Advance(CMaterialAnimation& animation, const Canvas& canvas) {
    const float elapsed = animation.Time - animation.Delay;
    animation.Time += Time::Delta();
    if (elapsed < 0) {
        return;
    }
    const CBallisticArc arc(animation.Origin, animation.Target);
    if (elapsed >= arc.Seconds()) {
        Recycle(*std::exchange(animation.Item, {}));
        return;
    }
    const float progress = elapsed / arc.Seconds();
    animation.Item->SetState(true);
    animation.Item->Set(cameraController->ConvertWorldToScreenLocal(arc.PointAt(progress), canvas),
                        4 * progress * (1 - progress));
}

void CMaterialAnimator::Recycle(CFlyingItem& item) {
    item.SetState(false);
    if (auto* icon = dynamic_cast<CMaterialGraphics*>(&item)) {
        materialPool.emplace_back(icon);
    } else {
        glowPool.emplace_back(static_cast<CMaterialGlow&>(item));
    }
}

} // namespace tramvik
