#include "platform/canvas/events/EventSystem.h"

#include "platform/base/Lists.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/canvas/events/PartOfScene.h"
#include "platform/canvas/events/PointerEvent.h"
#include "platform/canvas/events/RapidTaps.h"
#include "platform/canvas/events/Raycast.h"
#include "platform/input/Input.h"
#include "platform/scene/FrameLoop.h"
#include "platform/scene/Time.h"

#include <map>

namespace tramvik {

namespace {

/// A finger from the moment it goes down.
struct PointerPress {
    PointerEvent event;
    Ref<GameObject> pressed;
    Ref<GameObject> clickable;
    Ref<GameObject> dragged;
    /// Where it was when the last finger went down.
    Vec2 pinchOrigin{0};
    bool isOnScene = false;
    bool isStray = false;
};

struct PointerTap {
    Vec2 position{0};
    /// When what it has brought up could be seen, and later that of the last stray one that followed fast.
    double time = 0;
    std::optional<double> seenAt;
    /// Empty if it reached none, but the scene or what covers that.
    Ref<GameObject> control;
    bool isOnScene = false;
    /// It pressed nothing, since that was moving.
    bool isCaught = false;
    /// That of its `RapidTaps`.
    std::optional<std::string> rapidKind;
    /// It has `DeliberateTaps`.
    bool isDeliberate = false;
    /// Its second half reaches nothing, not even the same control.
    bool isSpent = false;
};

struct PointerState {
    std::map<int, PointerPress> presses;
    std::optional<PointerTap> lastTap;
    bool isPressStray = false;
    std::vector<Ref<GameObject>> hovered;
    std::optional<Vec2> hoverPosition;
    Ref<GameObject> selected;
    int dragThreshold = 10;
};

PointerState& Pointers() {
    static PointerState state;
    return state;
}

const ResetHook resetPointers([] { Pointers() = {}; });

template <class Handler> Handler* AsLiveHandler(Component& component) {
    return component.IsActiveAndEnabled() ? dynamic_cast<Handler*>(&component) : nullptr;
}

template <class Handler> GameObject* NearestHandler(GameObject* start) {
    for (GameObject* object = start; object; object = object->Parent()) {
        for (int i = 0; i < object->ComponentCount(); ++i) {
            if (AsLiveHandler<Handler>(object->ComponentAt(i))) {
                return object;
            }
        }
    }
    return nullptr;
}

template <class Handler, class... Event>
void Deliver(Ref<GameObject> target, void (Handler::*method)(Event&...), Event&... event) {
    for (int i = 0; target && i < target->ComponentCount(); ++i) {
        if (Handler* handler = AsLiveHandler<Handler>(target->ComponentAt(i))) {
            RunGuarded([&] { (handler->*method)(event...); });
        }
    }
}

GameObject* ObjectAt(Vec2 screenPoint) {
    Graphic* graphic = EventSystem::Raycast(screenPoint);
    return graphic ? &graphic->Object() : nullptr;
}

PointerEvent EventAtMouse() {
    return {.position = Input::MousePosition(), .hit = ObjectAt(Input::MousePosition())};
}

void UpdateHover() {
    PointerState& state = Pointers();
    if (state.hoverPosition == Input::MousePosition() && !Input::WentDown(MouseButton::Left)) {
        return;
    }
    state.hoverPosition = Input::MousePosition();
    PointerEvent event = EventAtMouse();
    std::vector<Ref<GameObject>> now;
    for (GameObject* object = event.hit.Get(); object; object = object->Parent()) {
        now.emplace_back(object);
    }
    const std::vector<Ref<GameObject>> before = std::exchange(state.hovered, now);
    for (const Ref<GameObject>& object : before) {
        if (!Contains(now, object)) {
            Deliver(object, &IPointerHoverHandler::OnPointerExit, event);
        }
    }
    for (const Ref<GameObject>& object : now) {
        if (!Contains(before, object)) {
            Deliver(object, &IPointerHoverHandler::OnPointerEnter, event);
        }
    }
}

PointerTap AsTap(const PointerPress& press) {
    const Ref<GameObject> control = press.clickable ? press.clickable : press.pressed;
    const RapidTaps* rapid = control ? control->Find<RapidTaps>() : nullptr;
    const DeliberateTaps* deliberate = control ? control->Find<DeliberateTaps>() : nullptr;
    return {.position = press.event.position,
            .time = Time::UnscaledPrecise(),
            .control = control,
            .isOnScene = press.isOnScene,
            .isCaught = press.event.isCaught,
            .rapidKind = rapid ? std::optional(rapid->kind) : std::nullopt,
            .isDeliberate = deliberate && deliberate->IsEnabled()};
}

/// The frame of a tap may take long, and the second half of a double tap wait for its end.
void SeeLastTap() {
    std::optional<PointerTap>& last = Pointers().lastTap;
    if (last && !last->seenAt) {
        last->time = Time::UnscaledPrecise();
        last->seenAt = last->time;
    }
}

/// Whether it is the second half of a double tap, and something else has appeared under the finger since the first, or
/// that must not count twice.
bool IsStray(const PointerTap& tap) {
    constexpr double DoubleTapSeconds = 0.4;
    constexpr double ReadingSeconds = 1;
    /// Whoever still taps after that means it.
    constexpr double LongestBurst = 1.5;
    const std::optional<PointerTap>& last = Pointers().lastTap;
    const auto wobble = static_cast<float>(Pointers().dragThreshold);
    const float distance = last ? glm::distance(tap.position, last->position) : 0;
    if (!last || tap.rapidKind == RapidTaps::Harmless || distance >= 2 * wobble) {
        return false;
    }
    const double sinceSeen = tap.time - last->seenAt.value_or(tap.time);
    const bool isDoubleTap = tap.time - last->time < DoubleTapSeconds;
    if (isDoubleTap && last->isSpent && sinceSeen < LongestBurst) {
        return true;
    }
    const bool isSameTarget = tap.control == last->control && tap.isOnScene == last->isOnScene;
    const bool isSameKind = tap.rapidKind && tap.rapidKind == last->rapidKind;
    const bool isTooSoon = isDoubleTap || (tap.isDeliberate && distance < wobble && sinceSeen < ReadingSeconds);
    return isTooSoon && !isSameTarget && !isSameKind;
}

void BeginPress(PointerPress& press) {
    PointerEvent& event = press.event;
    event.pressPosition = event.position;
    press.isOnScene = !event.hit || event.hit->FindInParents<PartOfScene>();
    press.clickable = NearestHandler<IPointerClickHandler>(event.hit.Get());
    press.dragged = NearestHandler<IDragHandler>(event.hit.Get());
    press.pressed = NearestHandler<IPointerDownHandler>(event.hit.Get());
    if (!press.pressed) {
        press.pressed = NearestHandler<IPointerUpHandler>(event.hit.Get());
    }
    press.isStray = IsStray(AsTap(press));
    Deliver(press.dragged, &IDragHandler::OnPotentialDrag, event);
    if (press.isStray) {
        press.clickable.Reset();
    }
    if (press.isStray || event.isCaught) {
        press.pressed.Reset();
    } else {
        EventSystem::SetSelected(NearestHandler<ISelectHandler>(event.hit.Get()));
    }
    Deliver(press.pressed, &IPointerDownHandler::OnPointerDown, event);
}

void MovePress(PointerPress& press) {
    PointerEvent& event = press.event;
    if (!press.dragged) {
        return;
    }
    if (!event.dragging) {
        const auto threshold = static_cast<float>(event.useDragThreshold ? Pointers().dragThreshold : 0);
        if (glm::distance(event.position, event.pressPosition) < threshold) {
            return;
        }
        event.dragging = true;
        if (press.pressed != press.dragged) {
            Deliver(std::exchange(press.pressed, nullptr), &IPointerUpHandler::OnPointerUp, event);
        }
        if (press.clickable != press.dragged) {
            press.clickable.Reset();
        }
        Deliver(press.dragged, &IDragHandler::OnBeginDrag, event);
    }
    Deliver(press.dragged, &IDragHandler::OnDrag, event);
}

void EndPress(PointerPress& press, bool completed) {
    PointerEvent& event = press.event;
    if (completed && !event.dragging && !event.pinching && !press.isStray) {
        Pointers().lastTap = AsTap(press);
    } else if (press.isStray && Pointers().lastTap && !Pointers().lastTap->isCaught) {
        // Whoever goes on tapping that fast means none of what comes up meanwhile.
        Pointers().lastTap->time = Time::UnscaledPrecise();
    }
    Deliver(press.pressed, &IPointerUpHandler::OnPointerUp, event);
    if (completed && !event.pinching && !event.isCaught && press.clickable &&
        press.clickable == NearestHandler<IPointerClickHandler>(event.hit.Get())) {
        Deliver(press.clickable, &IPointerClickHandler::OnPointerClick, event);
    }
    if (event.dragging) {
        Deliver(press.dragged, &IDragHandler::OnEndDrag, event);
    }
}

void UpdatePress(PointerPress& press, const Touch& touch) {
    press.event.pointerId = touch.fingerId;
    press.event.position = touch.position;
    press.event.delta = touch.delta;
    press.event.hit = ObjectAt(touch.position);

    if (touch.phase == TouchPhase::Began) {
        BeginPress(press);
    } else if (touch.delta != Vec2(0)) {
        MovePress(press);
    }
    if (!touch.IsDown()) {
        EndPress(press, touch.phase == TouchPhase::Ended);
    }
}

void ProcessTouch(const Touch& touch) {
    std::map<int, PointerPress>& presses = Pointers().presses;
    if (touch.phase == TouchPhase::Began) {
        presses[touch.fingerId] = {};
    }
    const auto found = presses.find(touch.fingerId);
    if (found == presses.end()) {
        return;
    }
    PointerPress& press = found->second;
    if (touch.phase != TouchPhase::Stationary) {
        UpdatePress(press, touch);
    }
    Pointers().isPressStray |= press.isStray;
    if (touch.phase == TouchPhase::Began) {
        for (auto& [finger, down] : presses) {
            down.pinchOrigin = down.event.position;
        }
    }
    if (!touch.IsDown()) {
        presses.erase(found);
    }
}

/// Apart, together or around each other.
bool PinchScene(const PointerPress& one, const PointerPress& other) {
    // A hand that rests on the screen moves a little, too.
    const float wobble = static_cast<float>(Pointers().dragThreshold) / 3;
    const Vec2 before = other.pinchOrigin - one.pinchOrigin;
    const Vec2 now = other.event.position - one.event.position;
    return (one.isOnScene || other.isOnScene) && glm::distance(before, now) > wobble;
}

void NoticePinches() {
    std::map<int, PointerPress>& presses = Pointers().presses;
    for (auto& [finger, press] : presses) {
        press.event.pinching |=
            std::ranges::any_of(presses, [&](const auto& other) { return PinchScene(press, other.second); });
    }
}

void ProcessPointers() {
    SeeLastTap();
    UpdateHover();
    NoticePinches();
    Pointers().isPressStray = false;
    for (const Touch& touch : Input::Touches()) {
        if (!touch.emulated) {
            ProcessTouch(touch);
        }
    }
    if (Input::WheelDelta() != 0 || Input::SidewaysWheelDelta() != 0) {
        PointerEvent event = EventAtMouse();
        event.scroll = Input::WheelDelta();
        event.sidewaysScroll = Input::SidewaysWheelDelta();
        Deliver(NearestHandler<IScrollHandler>(event.hit.Get()), &IScrollHandler::OnScroll, event);
    }
}

const FrameHook processPointers(FramePhase::Pointer, &ProcessPointers);

} // namespace

std::vector<Graphic*> EventSystem::RaycastAll(Vec2 screenPoint) {
    std::vector<Graphic*> hits;
    VisitGraphicsAt(screenPoint, [&hits](Graphic& graphic) {
        hits.push_back(&graphic);
        return true;
    });
    return hits;
}

Graphic* EventSystem::Raycast(Vec2 screenPoint) {
    Graphic* topmost = nullptr;
    VisitGraphicsAt(screenPoint, [&topmost](Graphic& graphic) {
        topmost = &graphic;
        return false;
    });
    return topmost;
}

bool EventSystem::IsPointerOverUi() {
    return Raycast(Input::MousePosition()) != nullptr;
}

bool EventSystem::IsPressStray() {
    return Pointers().isPressStray;
}

void EventSystem::SpendTap() {
    if (Pointers().lastTap) {
        Pointers().lastTap->isSpent = true;
    }
}

void EventSystem::ForgetTapOn(const GameObject& control) {
    if (Pointers().lastTap && Pointers().lastTap->control == &control) {
        Pointers().lastTap->control.Reset();
    }
}

int EventSystem::DragThreshold() {
    return Pointers().dragThreshold;
}

void EventSystem::SetDragThreshold(int pixels) {
    Pointers().dragThreshold = pixels;
}

GameObject* EventSystem::Selected() {
    return Pointers().selected.Get();
}

void EventSystem::SetSelected(GameObject* object) {
    if (Selected() == object) {
        return;
    }
    const Ref<GameObject> wanted = object;
    Deliver(std::exchange(Pointers().selected, wanted), &ISelectHandler::OnDeselect);
    if (Pointers().selected == wanted) {
        Deliver(wanted, &ISelectHandler::OnSelect);
    }
}

} // namespace tramvik
