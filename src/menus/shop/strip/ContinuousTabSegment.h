#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

/// One stretch of a `CContinuousTabMenuLayout`.
class IContinuousTabSegment {
public:
    virtual ~IContinuousTabSegment() = default;

    virtual bool SizeAnimationInProgress() const = 0;
    /// Its left edge in the strip.
    virtual float HorizontalPosition() const = 0;
    virtual void Init() = 0;
    /// Whether it takes part in the strip now.
    virtual bool IsValid() const = 0;
    /// Both work out its content and its width again.
    virtual void UpdateSegment() = 0;
    virtual void AnimateUpdateSegment() = 0;
    virtual float GetWidth() const = 0;
    /// The left edges of what stands side by side in it, from its own.
    virtual std::vector<float> TileStarts() const = 0;
    virtual void Place(float position) = 0;
    /// It has come into view, or has left it.
    virtual void SetVisible() = 0;
    virtual void SetInvisible() = 0;
    virtual void CullItems(RectTransform& window) = 0;
};

/// A segment that follows the daily reload of the player's data.
class IShopSegment {
public:
    virtual ~IShopSegment() = default;

    virtual void OnNewDataLoadStart() = 0;
    virtual void OnNewDataLoaded() = 0;
};

class CContinuousTabMenuLayout;

/// The place and the width of a segment that is a child of the strip's content, docked to its left.
class CContinuousTabSegmentBase : public UiComponent, public IContinuousTabSegment {
public:
    bool SizeAnimationInProgress() const final { return sizeTween.IsActive(); }
    float HorizontalPosition() const final;
    bool IsValid() const override { return true; }
    void UpdateSegment() final { UpdateLayout(false); }
    void AnimateUpdateSegment() final { UpdateLayout(true); }
    float GetWidth() const final;
    std::vector<float> TileStarts() const final;
    void Place(float position) final;
    void CullItems(RectTransform&) override {}

protected:
    virtual void UpdateLayout(bool animate) = 0;
    void SetWidth(float width, bool animate);
    CContinuousTabMenuLayout& ParentLayout() const;
    /// `position` is a share of its width.
    void ScrollHere(std::optional<float> position = {}, Action<> onComplete = {}) const;

private:
    Tween sizeTween;
};

} // namespace tramvik
