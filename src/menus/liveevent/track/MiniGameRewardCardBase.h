#pragma once

#include "art/kit/Node.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "platform/tween/Tween.h"
#include "ui/widgets/hints/UiMarker.h"

#include <optional>

namespace tramvik {

class Button;
class CGraphicGroupShading;
class CMultiImage;
class CTweener;
class CUiTextValueUnderWrapper;
class Image;

struct SMiniGameRewardIconData {
    static constexpr float UsualScale = 1.1f;

    SpritePtr Sprite;
    std::optional<float> OverrideScale;
};

/// The look that the tiers' cards share with the card of the endless rewards after them.
class CMiniGameRewardCardBase : public UiComponent {
public:
    static constexpr Vec2 Size{280, 286};

    /// What it shows.
    struct SFace {
        SMiniGameRewardIconData icon;
        /// Above 0 an amount of currency, 0 a crate, -1 another reward.
        int value = 0;
        /// Grants a vehicle.
        bool isSpecial = false;
        bool isReached = false;
        /// Shows the marks of what has been claimed.
        bool isTicked = false;
        /// There is nothing left to claim.
        bool isOver = false;
        int claimableCount = 0;
        std::string claimCaption;
    };

    /// Swells once; one that is under way is replaced.
    void PunchScale(float scale);
    void KillPunchTween();

protected:
    /// For views.
    kit::Node BuildCard();

    void Paint(const SFace& face, CUiMarkerManager& markers);
    /// Before its view or its menu goes.
    void StopAnimations();
    virtual void OnClick() = 0;
    RectTransform& IconRect() const;

private:
    void PaintButton(const SFace& face);

    Ref<RectTransform> rootPunchTransform;
    Ref<Image> rewardIcon;
    Ref<CUiTextValueUnderWrapper> rewardValue;
    Ref<CMultiImage> frameIcon;
    Ref<GameObject> progressFrameBg;
    Ref<GameObject> claimedGraphics;
    Ref<CGraphicGroupShading> groupShading;
    Ref<Button> previewArea;
    Ref<Button> button;
    Ref<CTweener> buttonTweener;
    CUiMarkerWrapperPredefined markerWrapper;
    Tween punchTween;
    MaterialPtr waveMaterial;
};

} // namespace tramvik
