#pragma once

#include "core/input/InputLock.h"
#include "platform/base/Enum.h"
#include "platform/base/Rect.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CanvasGroup;
class CNotificationBubble;
class GameObject;
class RectTransform;
class CTrayIconBar;

TRAMVIK_FLAGS(EMainMenuButtons, int, None = 0, TopButtons = 1, BottomButtons = 2, LeftButtons = 4, RightButtons = 8, TrayIcons = 16, AllExceptTopButtons = 30, All = 31)

/// Slides the groups of the main menu off the screen and back. Each stays away until its last hider lets go, dies or
/// falls asleep with its map.
class CMainMenuButtonsLayout final : public Component {
public:
    /// A widget inside a group that wants to know.
    class IHidableMenuButton {
    public:
        virtual ~IHidableMenuButton() = default;
        virtual void OnHidden() = 0;
        virtual void OnUnhidden() = 0;
    };

    /// For the view. The element must be pinned.
    void AddGroup(EMainMenuButtons group, GameObject& element, Vec2 hideDirection);

    /// The groups begin on screen, and their widgets learn so here.
    void Init();
    /// `onComplete` replaces that of an earlier request. While a lock is held this only counts: nothing slides until
    /// the last one goes, and `onComplete` is dropped.
    void HideButtonsAnim(bool hide, const Component& hider, EMainMenuButtons groups, Action<> onComplete);
    /// After hiders have died, woken or fallen asleep.
    void Refresh();
    /// Where buttons are, of the groups that are on the screen.
    std::vector<RectTransform*> ShownAreas() const;
    /// Each of those buttons, in pixels of the screen.
    std::vector<Rect> ShownButtons() const;
    /// The invitations that speak from some of them.
    std::vector<RectTransform*> OpenBubbles() const;
    void AddButtonsLock(const CInputLock& lock) { animationLocks.Add(lock); }
    void RemoveButtonsLock(const CInputLock& lock);

    Ref<CTrayIconBar> TrayIconBar;

private:
    struct CButtonsLayoutItem {
        EMainMenuButtons group;
        Ref<CanvasGroup> canvasGroup;
        Vec2 hideDirection;
        std::optional<Vec2> defaultPosition{};
        Tween tween{};
        std::vector<Ref<const Component>> hiders{};
        bool isHidden = false;
    };

    void HideAnim(size_t index, bool hide);
    void OnSlideEnd(size_t index, bool hidden);
    void OnPartialComplete();

    std::vector<CButtonsLayoutItem> items;
    std::vector<Ref<CNotificationBubble>> bubbles;
    CInputLockHelper animationLocks;
    Action<> pendingCompletion;
};

} // namespace tramvik
