#pragma once

#include "engine/pools/SimplePool.h"
#include "platform/canvas/UiComponent.h"
#include "platform/di/Lifecycles.h"
#include "platform/tween/Tween.h"
#include "ui/guidance/TutorialVoice.h"

namespace tramvik {

class CGradualTextEffect;
class CanvasGroup;
class Image;
class RectTransform;

/// A caption and an arrow, pinned to an element.
class CTutorialTextTooltip final : public UiComponent, public ISimplePoolable {
public:
    /// Offsets run from the middle of the target. An arrow that is not turned points down.
    struct STutorialTooltipData {
        STutorialTooltipData() = default;
        /// Both go to the side of the target that has room for them, and where the arrow covers the least of words and
        /// buttons.
        explicit STutorialTooltipData(std::string captionKey)
            : textContent(std::move(captionKey)), isLocalized(true), useArrow(true), findsPlace(true) {}
        STutorialTooltipData(std::string text, bool isKey, Vec2 captionAt)
            : textContent(std::move(text)), tooltipOffset(captionAt), isLocalized(isKey) {}
        STutorialTooltipData(std::string text, bool isKey, Vec2 captionAt, Vec2 arrowAt, float rotation,
                             ETutorialVoice voice = ETutorialVoice::None)
            : textContent(std::move(text)), voiceId(voice), tooltipOffset(captionAt), arrowOffset(arrowAt),
              arrowRotation(rotation), isLocalized(isKey), useArrow(true) {}
        /// The arrow comes from the side, to an edge at `edge` from the middle: on the left if that is negative.
        static STutorialTooltipData Beside(float edge, std::string captionKey = {}, Vec2 captionAt = Vec2(0));

        /// Empty for the arrow alone.
        std::string textContent;
        ETutorialVoice voiceId = ETutorialVoice::None;
        Vec2 tooltipOffset{0};
        Vec2 arrowOffset{0};
        float arrowRotation = 0;
        bool isLocalized = false;
        bool useArrow = false;
        bool findsPlace = false;
    };

    static CTutorialTextTooltip& Build(GameObject& root);

    void ShowAt(const STutorialTooltipData& data, RectTransform& target, float delay, Callback<bool()> condition);
    RectTransform* Target() const { return targetRect.Get(); }
    /// Its condition holds, and its target is in reach.
    bool IsWanted() const;
    void Enable() override;
    void Disable(Action<> onComplete) override { Disable(std::move(onComplete), true); }
    void Disable(Action<> onComplete, bool doAnimation);

private:
    /// On what the tooltip's place depends, in this object's local space.
    struct SSurroundings {
        bool operator==(const SSurroundings&) const = default;

        Rect target;
        Vec2 screen{0};
    };

    void LateUpdate() override;
    void Reveal();
    void FindPlace();
    /// The other buttons and the lines of text in the target's menu, in this object's local space.
    std::vector<Rect> NeighboursOfTarget() const;
    void RuleLines();
    GameObject& BuildUnderline();

    Ref<CGradualTextEffect> text;
    Ref<RectTransform> textHolderGraphics;
    std::vector<Ref<RectTransform>> underlines;
    Ref<RectTransform> arrow;
    Ref<CanvasGroup> canvasGroup;
    Ref<RectTransform> targetRect;
    STutorialTooltipData lastTooltipData;
    Callback<bool()> shouldBeVisible;
    SSurroundings placedFor;
    SSurroundings lastSeen;
    double nextLook = 0;
    RoutineHandle delayRoutine;
};

class CCameraController;

/// A finger that drags from one point of the scene to another, again and again.
class CTutorialHand final : public UiComponent {
public:
    static constexpr float FadeDuration = 0.4f;
    static constexpr float AnimationDuration = 2;

    static CTutorialHand& Build(GameObject& root);

    void Construct(CCameraController& camera);
    void ShowAt(Vec3 origin, Vec3 target, float delay);
    void Release();
    bool IsActive() const { return isActive; }

private:
    void StartMoving(Vec3 origin, Vec3 target);
    Vec3 ToCanvas(Vec3 scenePoint) const;

    Ref<CCameraController> cameraController;
    Ref<CanvasGroup> canvasGroup;
    Ref<Image> finger;
    Tween movement;
    bool isActive = false;
};

/// The tooltips and the hand that the tutorials share.
class CTutorialTextTooltipsPoolBase : public Component, public Initializable {
public:
    void Initialize() override;

    CTutorialTextTooltip& AddTextTooltip(const CTutorialTextTooltip::STutorialTooltipData& data, RectTransform& target,
                                         float delay, Callback<bool()> shouldBeVisible = {});
    /// An arrow at the target, with a caption if there is one.
    CTutorialTextTooltip& PointAt(RectTransform& target, std::string captionKey = {}, float delay = 0) {
        return AddTextTooltip(CTutorialTextTooltip::STutorialTooltipData(std::move(captionKey)), target, delay);
    }
    void AddHandTooltip(Vec3 origin, Vec3 target, float delay);
    void ClearTooltip(CTutorialTextTooltip& tooltip, bool doAnimation);
    void ClearAllTooltips();

    bool IsActive() const;
    /// One shows, or is about to.
    bool IsPointing() const;
    /// By the latest tooltip; null while there is none.
    RectTransform* PointedAt() const;
    bool IsTutorialHandActive() const { return tutorialHand->IsActive(); }
    void SetActive(bool state);

protected:
    void BuildCanvas(GameObject& root);

private:
    std::optional<CSimplePool<CTutorialTextTooltip>> tutorialTooltips;
    Ref<CTutorialHand> tutorialHand;
};

class CTutorialTextTooltipsPool final : public CTutorialTextTooltipsPoolBase {
public:
    static CTutorialTextTooltipsPool& Build(GameObject& root);
};

class CTutorialTextTooltipsPoolForDispatchersButton final : public CTutorialTextTooltipsPoolBase {
public:
    static CTutorialTextTooltipsPoolForDispatchersButton& Build(GameObject& root);
};

} // namespace tramvik
