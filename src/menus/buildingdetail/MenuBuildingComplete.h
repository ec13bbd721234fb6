/*
 * Declares the menu for a completed building, whose parts are filled in by Build and animated
 * between opening and closing.
 */
#pragma once

#include "platform/tween/Tween.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class GameObject;
class RectTransform;

/// Celebrates a building's last level for a few seconds.
class CMenuBuildingComplete final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CMenuBuildingComplete& Build(GameObject& root);

private:
    struct SStar {
        Ref<RectTransform> rect;
        // Where the star's flight ends, as an anchored position; it starts from {0, 0}.
        Vec2 endPosition;
    };

    void MenuOpenStart() override;
    void MenuCloseStart() override;

    Ref<RectTransform> raysRoot;
    Ref<RectTransform> text;
    std::vector<SStar> stars;
    // Includes endless tweens, so closing has to kill them.
    std::vector<Tween> animations;
};

} // namespace tramvik
