#pragma once

#include "engine/events/Event.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CPlayerDataProgressManager;
class CanvasGroup;
class Label;

/// A speech bubble that unfolds from a button to invite a tap, and nudges its text while it is open. It goes after some
/// seconds, and comes back seldom. Nobody is invited during a lesson.
class CNotificationBubble final : public UiComponent {
public:
    /// Adds a closed one beside `button`, on the side that `side` names.
    static CNotificationBubble& AddTo(GameObject& button, Vec2 side, const char* textKey, float unfoldSeconds);

    static constexpr float OpenSeconds = 9;
    /// From one opening to the next.
    static constexpr float SecondsBetweenInvitations = 600;

    void Construct(CPlayerDataProgressManager& progress);
    /// For as long as there is something to invite to.
    void SetInviting(bool state, bool animate = true);
    bool IsOpen() const { return isOpen; }

    /// It now invites, or no longer does.
    CEvent<bool> OnInvitingChanged;

private:
    void Update() override;
    void Refresh(bool animate);
    void OpenForAWhile(bool animate);
    void SetOpen(bool state, bool animate);
    void SetPulsing(bool state);

    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CanvasGroup> notificationHolder;
    Ref<Label> notificationText;
    Tween showTween;
    Tween textPulseTween;
    Tween nextTurn;
    float duration = 0;
    std::optional<float> lastInvitation;
    bool hasReason = false;
    bool isInviting = false;
    bool isOpen = false;
};

} // namespace tramvik
