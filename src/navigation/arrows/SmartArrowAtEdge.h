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

    /// True once for each target, when the arrow has led there for a moment.
    bool HasJustSettled();
    /// Moves the camera until that place of the screen has come out from behind the buttons and away from the edge.
    void BringOut(const SSmartArrowScreen& screen, Vec3 place);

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
    std::optional<Vec3> settledOn;
};

} // namespace tramvik
