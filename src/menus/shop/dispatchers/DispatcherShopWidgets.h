#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/Dispatcher.h"

namespace tramvik {

class CPlayerDataDispatchersManager;
class CUiCountdown;
class CanvasGroup;
class Label;

/// The time that a temporary dispatcher has left. It shows only while they work.
class CDispatcherShopCountdown final : public UiComponent {
public:
    /// On a chip with a "Text".
    static CDispatcherShopCountdown& Build(GameObject& root);

    void Construct(CPlayerDataDispatchersManager& dispatchers);
    void Init(EDispatcher dispatcher);
    /// Returns 1 when it has stopped since the last call, -1 when it has started, and otherwise 0.
    int Set(bool animate);
    void SetActive(bool state);
    void AnimateBounce();
    /// As of the last `Set`.
    bool IsRunning() const { return isRunning; }

private:
    void Pop();
    void OnZeroReached();

    Ref<CPlayerDataDispatchersManager> dispatchersManager;
    Ref<CUiCountdown> timeText;
    Ref<CanvasGroup> canvasGroup;
    EDispatcher dispatcherId = EDispatcher::None;
    bool isRunning = false;
};

/// The bubble over a button that says how long a dispatcher is hired for.
class CDispatcherDurationBubble final : public UiComponent {
public:
    static CDispatcherDurationBubble& Build(GameObject& root);

    void SetText(std::string_view duration);
    void ShowDuration(bool shown);
    /// 1 pops it in and -1 out.
    void AnimatePopout(int direction);
    /// Pops out, runs `midway` and pops in again.
    void AnimateChange(Action<> midway);

private:
    void StartSequence(Vec3 scale);
    void InsertShrinking(float time);
    void InsertGrowing(float time);

    Ref<Label> text;
    Tween sequence;
};

} // namespace tramvik
