/*
 * Slides groups of menu buttons off the screen and back, depending on who currently wants them
 * away. `HideButtonsAnim` only edits the lists of hiders; `Refresh` compares the state that the
 * awake ones ask for with `isHidden` and starts a slide where the two differ. Each slide ends in
 * `OnSlideEnd`, and once no slide is left running the completion of the latest request is called.
 * Groups must be added before `Init`, which gathers the bubbles inside them and tells their
 * widgets that they are shown.
 */
#include "ui/hud/mainmenu/MainMenuButtonsLayout.h"

#include "engine/rendering/Screen.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/hints/NotificationBubble.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr float GroupSlideSeconds = 0.5f;
constexpr float GroupSlideDistance = 200;

void ReportShown(GameObject& group) {
    for (auto* button : group.FindAllInChildren<CMainMenuButtonsLayout::IHidableMenuButton>(Inactive::Include)) {
        button->OnUnhidden();
    }
}

// Goes down the tree and stops at the first `Button` on each branch, so a button nested in another
// is not listed on its own. An inactive part, or one that an enabled group makes fully
// transparent, is left out with everything under it.
void AddButtons(const RectTransform& part, std::vector<Rect>& buttons) {
    const CanvasGroup* group = IfEnabled(part.slots.group);
    if (!part.Object().IsActiveSelf() || (group && group->Alpha() == 0)) {
        return;
    }
    if (part.Object().Find<Button>()) {
        buttons.push_back(part.ScreenRect());
        return;
    }
    for (GameObject* child : part.Object().Children()) {
        AddButtons(RectOf(*child), buttons);
    }
}

} // namespace

void CMainMenuButtonsLayout::AddGroup(EMainMenuButtons group, GameObject& element, Vec2 hideDirection) {
    items.push_back({group, element.GetOrAdd<CanvasGroup>(), hideDirection});
}

void CMainMenuButtonsLayout::Init() {
    for (const CButtonsLayoutItem& item : items) {
        GameObject& group = item.canvasGroup->Object();
        for (CNotificationBubble* bubble : group.FindAllInChildren<CNotificationBubble>(Inactive::Include)) {
            bubbles.emplace_back(bubble);
        }
        ReportShown(group);
    }
}

void CMainMenuButtonsLayout::HideButtonsAnim(bool hide, const Component& hider, EMainMenuButtons groups,
                                             Action<> onComplete) {
    for (CButtonsLayoutItem& item : items) {
        if (!HasFlag(groups, item.group)) {
            continue;
        }
        // A menu may open anew before it has told of its closing.
        if (hide) {
            // Each call to hide adds an entry and each release takes away one, so a hider that has
            // hidden twice must let go twice. A release without an entry changes nothing.
            item.hiders.emplace_back(hider);
        } else if (const auto own = std::find(item.hiders.begin(), item.hiders.end(), &hider);
                   own != item.hiders.end()) {
            item.hiders.erase(own);
        }
    }
    if (!animationLocks.IsLocked()) {
        // Slides that this request cuts short must not count as its end.
        pendingCompletion = {};
        Refresh();
        pendingCompletion = std::move(onComplete);
        // If the refresh has started no slide and none is running, this calls `onComplete` at
        // once; otherwise the end of the last slide does.
        OnPartialComplete();
    }
}

void CMainMenuButtonsLayout::RemoveButtonsLock(const CInputLock& lock) {
    animationLocks.Remove(lock);
    Refresh();
}

void CMainMenuButtonsLayout::Refresh() {
    // A hider that is asleep stays in the list but does not count, so the next `Refresh` after it
    // wakes hides the group again.
    const auto isAwake = [](const Ref<const Component>& hider) {
        return hider && hider->Object().IsActiveInHierarchy();
    };
    // The lock is tested before every group, because widgets called from `HideAnim` may take one.
    // The groups that are then left over catch up in `RemoveButtonsLock`.
    for (size_t index = 0; index < items.size() && !animationLocks.IsLocked(); ++index) {
        if (const bool hide = std::ranges::any_of(items[index].hiders, isAwake); hide != items[index].isHidden) {
            HideAnim(index, hide);
        }
    }
}

std::vector<RectTransform*> CMainMenuButtonsLayout::ShownAreas() const {
    std::vector<RectTransform*> areas;
    for (const CButtonsLayoutItem& item : items) {
        for (GameObject* area : item.canvasGroup->Object().Children()) {
            if (!item.isHidden && area->IsActiveSelf()) {
                areas.push_back(&RectOf(*area));
            }
        }
    }
    return areas;
}

std::vector<Rect> CMainMenuButtonsLayout::ShownButtons() const {
    std::vector<Rect> buttons;
    for (const CButtonsLayoutItem& item : items) {
        if (!item.isHidden) {
            AddButtons(item.canvasGroup->GetRectTransform(), buttons);
        }
    }
    return buttons;
}

std::vector<RectTransform*> CMainMenuButtonsLayout::OpenBubbles() const {
    std::vector<RectTransform*> open;
    for (const Ref<CNotificationBubble>& bubble : bubbles) {
        if (bubble->IsOpen()) {
            open.push_back(&bubble->GetRectTransform());
        }
    }
    return open;
}

void CMainMenuButtonsLayout::HideAnim(size_t index, bool hide) {
    CButtonsLayoutItem& item = items[index];
    item.isHidden = hide;
    RectTransform& rect = item.canvasGroup->GetRectTransform();
    // Remembered once, before the first slide moves the group. Read again in the middle of a
    // slide, it would make the group come to rest a little further off each time.
    item.defaultPosition = item.defaultPosition.value_or(rect.AnchoredPosition());
    // Ends a running slide first, whose `OnSlideEnd` still applies the old direction. The calls
    // below must come after it: if a hide is cut short, its end puts the group out of sight and
    // `SetShown(true)` brings it back.
    item.tween.Complete();
    if (hide) {
        for (auto* button : rect.Object().FindAllInChildren<IHidableMenuButton>(Inactive::Include)) {
            button->OnHidden();
        }
    } else {
        item.canvasGroup->SetShown(true);
    }
    item.canvasGroup->SetInteractable(false);

    // With a direction of (-1, 0) and a safe area that begins at x = 40, hiding moves the group by
    // -240 from its resting place. Showing uses a shift of 0, which is the resting place itself.
    const Vec2 shift = item.hideDirection * (hide ? CScreen::SafeArea().x + GroupSlideDistance : 0);
    // The callback keeps the index and not a reference, since `items` may move its elements when
    // it grows.
    item.tween = tweens::AnchoredMove(rect, *item.defaultPosition + shift, GroupSlideSeconds)
                     .SetEase(Ease::InOutSine)
                     .OnComplete(Bind(this, [this, index, hide] { OnSlideEnd(index, hide); }));
}

void CMainMenuButtonsLayout::OnSlideEnd(size_t index, bool hidden) {
    CanvasGroup& group = *items[index].canvasGroup;
    group.SetShown(!hidden);
    // Widgets hear of hiding when the slide begins but of showing only here, when the group has
    // arrived.
    if (!hidden) {
        ReportShown(group.Object());
    }
    OnPartialComplete();
}

void CMainMenuButtonsLayout::OnPartialComplete() {
    if (std::ranges::none_of(items, [](const CButtonsLayoutItem& item) { return item.tween.IsActive(); })) {
        // The completion is taken out before it is called, so it runs once, and a new request made
        // from inside it can store its own.
        std::exchange(pendingCompletion, {})();
    }
}

} // namespace tramvik
