#pragma once

#include "engine/pools/SimplePool.h"
#include "engine/pools/SimplePoolable.h"
#include "platform/base/Lists.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "platform/tween/Tween.h"

#include <optional>

namespace tramvik {

class CHyperloopMenu;
class Image;
class Label;
class RectTransform;

/// One slot of the order or of the rewards: an amount, and an icon that changes with a fade.
class CHyperloopMenuMaterialsTemplateBase : public UiComponent, public ISimplePoolable {
public:
    void Enable() override;
    void Disable(Action<> onComplete) override;
    void RegisterParentMenu(CHyperloopMenu& menu);
    /// On the middle of the anchor, which it then follows.
    void SetPosition(RectTransform& place);

protected:
    static constexpr float IconFadeSeconds = 0.5f;

    /// Fades out for `initialDuration`, and back in for the rest of a second.
    void AnimateHideMaterial(bool animate, const SpritePtr& sprite, float initialDuration, float scale = 1);

    Ref<CHyperloopMenu> ParentMenu;
    Ref<Image> materialImage;
    Ref<Label> materialValue;
    SpritePtr questionMarkSprite;

private:
    /// The one that it shows, or is changing to.
    SpritePtr activeSprite;
    Tween iconSwapSequence;
};

/// A few pooled slots T at fixed places.
template <class T> class CHyperloopMenuMaterialsBase : public UiComponent {
public:
    static constexpr int MaxTemplates = 3;

    void Init(CHyperloopMenu& menu) {
        ParentMenu = menu;
        Pool.emplace(Template<T>("Slot", &T::Build), MaxTemplates, Object());
    }

protected:
    std::vector<T*> ActiveTemplates() const { return Pool->UsedItems(); }

    /// Takes slots from the pool, or gives the last ones back, until that many are in use.
    void SetTemplateCount(int count) {
        while (CountOf(ActiveTemplates()) > count) {
            Pool->Return(*ActiveTemplates().back());
        }
        while (CountOf(ActiveTemplates()) < count) {
            const SSimplePoolItem<T> taken = Pool->Get();
            if (taken.isNewItem) {
                taken.item.RegisterParentMenu(*ParentMenu);
            }
        }
    }

    Ref<CHyperloopMenu> ParentMenu;

private:
    std::optional<CSimplePool<T>> Pool;
};

} // namespace tramvik
