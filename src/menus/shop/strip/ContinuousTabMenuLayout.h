#pragma once

#include "art/kit/Node.h"
#include "menus/shop/strip/ContinuousTabSegment.h"
#include "platform/base/Lists.h"
#include "platform/base/Signal.h"
#include "platform/scene/Routine.h"

namespace tramvik {

class ScrollRect;

/// Lays segments side by side in a strip that scrolls, and keeps only those in view active.
class CContinuousTabMenuLayout final : public UiComponent {
public:
    using SegmentList = std::vector<Ref<IContinuousTabSegment>>;

    static CContinuousTabMenuLayout& Build(GameObject& root);
    /// For views: builds the next segment.
    template <class T, class... Args> T& AddSegment(std::string name, Args&&... args) {
        return T::Build(AddSegmentRoot(std::move(name)), std::forward<Args>(args)...);
    }

    void Init();
    void Enable();
    void Disable();
    bool IsActive() const { return isActive; }

    void UpdateSegments();
    void AnimateUpdateSegments();
    /// The same, but only while the menu is open.
    void UpdateAndCull();

    /// Animated scrolls go on.
    void LockManualScroll();
    void UnlockManualScroll();
    /// Starts in the next frame, and replaces a scroll that is under way. The position is a share of its width.
    void ScrollToSegment(int index, bool skipAnimation, Action<> onComplete = {},
                         std::optional<float> positionInSegment = {});
    /// The one that it was last scrolled to, until it moves on. Then the one under a point that goes from a quarter of
    /// the view to three quarters as the strip scrolls.
    int GetCurrentSegment() const;
    float ViewportWidth() const;
    /// How much further on a tile goes that would begin here, so that the strip, before it is scrolled, does not end in
    /// a sliver of it.
    float RoomBefore(float tileStart) const;
    Signal<Vec2>& OnMove() const;

    const SegmentList& Segments() const { return segments; }
    /// Null for another class or an index that is out of range.
    template <class T> T* GetSegment(int index) const {
        return index >= 0 && index < CountOf(segments) ? dynamic_cast<T*>(&SegmentAt(index)) : nullptr;
    }

private:
    kit::Node AddSegmentRoot(std::string name);
    IContinuousTabSegment& SegmentAt(int index) const { return *segments.at(static_cast<size_t>(index)); }

    void StartLayout();
    /// Widens the gaps between the segments for a tile that needs room before it.
    void ChooseSpacing();
    Routine AnimateLayout();
    /// Whether a segment is still changing its width.
    bool PlaceSegments();
    /// Keeps what the player looks at in its place when something before it changes its width.
    void FollowSegment(int index, float offset);
    void CullSegments(bool justOpened);
    Routine UpdateInNextFrame(bool justOpened);
    Routine Scroll(int index, bool skipAnimation, Action<> onComplete, std::optional<float> positionInSegment);
    void SetScrollPosition(float position);
    float ScrollRange() const;

    Ref<ScrollRect> scrollRect;
    float segmentSpacing = 0;
    float widerSpacing = 0;
    SegmentList segments;
    SegmentList visibleSegments;
    RoutineHandle layoutRoutine;
    Tween scrollTween;
    int soughtSegment = 0;
    /// Where the strip rests to show it.
    std::optional<float> soughtPosition;
    bool isActive = false;
};

} // namespace tramvik
