#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "ui/tags/NameTagData.h"

#include <span>

namespace tramvik {

class CPlayerDataManagerFacade;
class CUiNameTagText;
class Canvas;
class CanvasGroup;
class Image;
class CUiNameTagManagerBase;
class CUiNameTagManagerCity;
class CUiNameTagManagerWorld;
class CUiNameTagButton;

namespace kit {
class Node;
}

/// A part of a tag that floats up and down. It must be pinned.
struct CUiNameTagAnimationTween {
    CUiNameTagAnimationTween() = default;
    explicit CUiNameTagAnimationTween(const Ref<RectTransform>& part);

    void Start(float height, float seconds);
    void SetPlaying(bool plays) const { plays ? Tween.Resume() : Tween.Pause(); }
    /// Also puts the part back.
    void Release();

    tramvik::Tween Tween;
    Vec2 Origin{0};
    Ref<RectTransform> Transform;
};

/// A pooled widget that is pinned to a point of the scene. Its root fades as that point leaves the view, and its
/// content as it is hidden or released.
class CUiNameTagBase : public UiComponent {
public:
    static constexpr float FadeDuration = 0.2f;

    virtual ENameTagType Type() const = 0;
    virtual void Init(CUiNameTagManagerBase& owner, int tagIndex);
    /// Every frame while it is in view.
    virtual void UpdateElement();
    virtual void SetActive(bool active);
    virtual void UpdateData(const CNameTagDataBase& data);
    /// Ends with `UpdateData`.
    virtual void OnNameTagSpawned(const CNameTagDataBase& data);
    virtual void OnNameTagReleased();
    virtual void OnButtonClick() {}
    virtual void Hide(bool state, bool force);
    void Cull(bool isInvisible);
    /// Fades it while its middle or a quarter of it is under one of these parts of the screen.
    void AvoidPanels(std::span<const Rect> panels);

    int Index() const { return index; }
    Vec3 WorldPosition() const { return worldPosition; }
    /// To the right, in canvas units, for tags that share a place.
    void SetShift(float distance) { shift = distance; }
    bool IsActive() const { return isActive && !isCulled; }
    /// Neither out of view, nor hidden, nor under a button.
    bool IsVisible() const { return !isCulled && !isHidden && !isCovered; }
    bool IsButtonEnabled() const;
    /// What a hint points at: the middle of the tag, where its own rectangle's pivot is the tip of its tail.
    RectTransform& TutorialRectTransform() const { return *tutorialRectTransform; }
    /// The whole tag, with what hangs over its bubble.
    RectTransform& ContentRectTransform() const;

protected:
    /// For views: makes the tag a column that stands on its point, and returns that.
    kit::Node BuildContent(float gap = 0);
    /// For views: adds a bubble with an empty "Icon" to the content, and makes it the tag's button.
    kit::Node BuildBubble(kit::Node content, float iconSize = 56);

    /// For playing and pausing loops.
    virtual void OnVisibilityChanged(bool /*visible*/) {}
    virtual void OnLanguageChanged() {}

    static void TweenHoverNameTag(CUiNameTagAnimationTween& record) { record.Start(20, 1.5f); }
    static void ReleaseHoverNameTag(CUiNameTagAnimationTween& record) { record.Release(); }

    bool IsContentFading() const { return contentTween.IsActive(); }
    CPlayerDataManagerFacade& Facade() const;
    /// Both throw for a tag of the other mode.
    CUiNameTagManagerCity& CityTags() const;
    CUiNameTagManagerWorld& WorldTags() const;

    Ref<CUiNameTagManagerBase> manager;
    Ref<Image> icon;
    Ref<RectTransform> tutorialRectTransform;

private:
    bool IsContentShown() const { return isActive && !isHidden && !isCovered; }
    void RefreshContent(bool atOnce);

    /// Off while the tag is out of view, which spares the canvas a walk over hundreds of hidden tags every frame.
    Ref<Canvas> ownCanvas;
    Ref<CanvasGroup> canvasGroupRoot;
    Ref<CanvasGroup> canvasGroupContent;
    std::vector<Ref<CUiNameTagButton>> buttons;
    std::vector<Ref<CUiNameTagText>> nameTagTexts;
    Tween cullTween;
    Tween contentTween;
    Vec3 worldPosition{0};
    float shift = 0;
    int index = 0;
    bool isHidden = false;
    bool isCulled = false;
    bool isCovered = false;
    bool isActive = false;
};

/// A tag with a main text.
class CUiNameTagBaseText : public CUiNameTagBase {
public:
    void SetNameTagText(std::string_view text);

protected:
    Ref<CUiNameTagText> nameTagText;
};

} // namespace tramvik
