#pragma once

#include "art/kit/Icons.h"
#include "navigation/arrows/SmartArrowBase.h"

namespace tramvik {

class CMovement;
class Image;

/// Stands at the edge of the screen while its target is out of sight, with a picture of it. A tap flies there.
class CSmartArrowAtEdge : public CSmartArrowBase, public InjectedBase<CSmartArrowAtEdge> {
public:
    void Construct(CMovement& cameraMovement);

protected:
    /// For views.
    void BuildArrow(GameObject& root, const Picture& shown);
    bool Follow(const SSmartArrowScreen& screen, Vec3 target) override;

    Ref<Image> picture;

private:
    void button_OnClick();

    Ref<CMovement> movement;
};

} // namespace tramvik
