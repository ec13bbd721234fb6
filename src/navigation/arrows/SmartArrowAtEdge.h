#pragma once

#include "art/kit/Icons.h"
#include "navigation/arrows/SmartArrowBase.h"

namespace tramvik {

class CMovement;
class GameObject;
class Image;

/// Stands at the edge of the screen while its target is out of sight, with a picture of it. A tap flies there.
class CSmartArrowAtEdge : public CSmartArrowBase, public InjectedBase<CSmartArrowAtEdge> {
public:
    void Construct(CMovement& cameraMovement);

protected:
    /// For views.
    void BuildArrow(GameObject& root, const Picture& shown);
    bool Follow(const SSmartArrowScreen& screen, Vec3 target) override;

    /// Without its disc it is a large pointer, which lets taps through.
    void ShowDisc(bool shown);

    /// From the middle of the arrow to the tip of its head, and some air.
    static constexpr float Reach = 126;
    /// From the target's own place.
    static constexpr Vec2 MiddleOfItsTag{0, 70};

    Ref<Image> picture;
    Ref<RectTransform> head;

private:
    void button_OnClick();

    Ref<CMovement> movement;
    Ref<GameObject> disc;
};

} // namespace tramvik
