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

/// What a press would reach. A button that comes to pay at a tap counts as another one.
struct PointerTarget {
    /// Empty if that is the scene, or only covers it.
    Ref<GameObject> control;
    bool isOnScene = false;
    bool isDeliberate = false;

    bool operator==(const PointerTarget&) const = default;
};

/// A finger from the moment it goes down.
struct PointerPress {
    PointerEvent event;
    Ref<GameObject> pressed;
    Ref<GameObject> clickable;
    Ref<GameObject> dragged;
    /// Where it was when the last finger went down.
    Vec2 pinchOrigin{0};
    PointerTarget target;
    bool isStray = false;
};

/// The last one that counted, and what has come up there since.
struct PointerTap {
    Vec2 position{0};
    PointerTarget reached;
    /// That of the `RapidTaps` that it reached.
    std::optional<std::string> rapidKind;
    /// It pressed nothing, since that was moving.
    bool isCaught = false;
    bool isSpent = false;
    /// When its frame had ended. Empty until then.
    std::optional<double> time;
    /// The same of the last stray one that followed, or else its own.
    std::optional<double> latestTime;
    /// What lies there now, and since when, if that is not since before the tap.
    PointerTarget there;
    std::optional<double> cameUpAt;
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

GameObject* NearestPressHandler(GameObject* start) {
    GameObject* object = NearestHandler<IPointerDownHandler>(start);
    return object ? object : NearestHandler<IPointerUpHandler>(start);
}

PointerTarget TargetOf(GameObject* hit) {
    GameObject* clickable = NearestHandler<IPointerClickHandler>(hit);
    GameObject* control = clickable ? clickable : NearestPressHandler(hit);
    const DeliberateTaps* deliberate = control ? control->Find<DeliberateTaps>() : nullptr;
    return {.control = control,
            .isOnScene = !hit || hit->FindInParents<PartOfScene>(),
            .isDeliberate = deliberate && deliberate->IsEnabled()};
}

std::optional<std::string> RapidKindOf(const PointerTarget& target) {
    const RapidTaps* rapid = target.control ? target.control->Find<RapidTaps>() : nullptr;
    return rapid ? std::optional(rapid->kind) : std::nullopt;
}

/// Notices what comes up where the last tap was.
void WatchLastTap() {
    std::optional<PointerTap>& last = Pointers().lastTap;
    if (!last) {
        return;
    }
    const double now = Time::UnscaledPrecise();
    last->time = last->time.value_or(now);
    last->latestTime = last->latestTime.value_or(now);
    if (const PointerTarget target = TargetOf(ObjectAt(last->position)); target != last->there) {
        last->there = target;
        last->cameUpAt = now;
    }
}

/// Whether something has come up under the finger since the last tap, too soon to be meant.
bool IsStray(const PointerPress& press) {
    constexpr double DoubleTapSeconds = 0.4;
    constexpr double NoticeSeconds = 0.6;
    constexpr double ThoughtSeconds = 1;
    const std::optional<PointerTap>& last = Pointers().lastTap;
    const int wobble = 2 * Pointers().dragThreshold;
    if (!last || glm::distance(press.event.position, last->position) >= static_cast<float>(wobble)) {
        return false;
    }
    const PointerTarget& target = press.target;
    const std::optional<std::string> rapidKind = RapidKindOf(target);
    const bool isSameKind = rapidKind && rapidKind == last->rapidKind;
    const bool isNew = target != last->reached || (target.isDeliberate && last->cameUpAt);
    if (rapidKind == RapidTaps::Harmless || (!last->isSpent && (isSameKind || !isNew))) {
        return false;
    }
    const double now = Time::UnscaledPrecise();
    const double tapTime = last->time.value_or(now);
    const bool isFast = now - last->latestTime.value_or(now) < DoubleTapSeconds;
    const double thereSince = last->cameUpAt.value_or(tapTime);
    const bool isUnread = isNew && target.isDeliberate && now - tapTime < ThoughtSeconds;
    if (isUnread || now - thereSince < NoticeSeconds) {
        return isFast || target.isDeliberate;
    }
    // Whoever goes on tapping a control that has been there for a while means it, unless that pays. A tap on the scene
    // could close a menu that has only just come in beside the finger.
    return isFast && (target.isDeliberate || !target.control);
}

void BeginPress(PointerPress& press) {
    PointerEvent& event = press.event;
    event.pressPosition = event.position;
    press.target = TargetOf(event.hit.Get());
    press.clickable = NearestHandler<IPointerClickHandler>(event.hit.Get());
    press.dragged = NearestHandler<IDragHandler>(event.hit.Get());
    press.pressed = NearestPressHandler(event.hit.Get());
    press.isStray = IsStray(press);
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
    const bool isTap = completed && !event.dragging && !event.pinching;
    if (isTap && !press.isStray) {
        Pointers().lastTap = {.position = event.position,
                              .reached = press.target,
                              .rapidKind = RapidKindOf(press.target),
                              .isCaught = event.isCaught,
                              .there = press.target};
    } else if (isTap && Pointers().lastTap && !Pointers().lastTap->isCaught) {
        Pointers().lastTap->position = event.position;
        Pointers().lastTap->latestTime.reset();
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
    return (one.target.isOnScene || other.target.isOnScene) && glm::distance(before, now) > wobble;
}

void NoticePinches() {
    std::map<int, PointerPress>& presses = Pointers().presses;
    for (auto& [finger, press] : presses) {
        press.event.pinching |=
            std::ranges::any_of(presses, [&](const auto& other) { return PinchScene(press, other.second); });
    }
}

void ProcessPointers() {
    WatchLastTap();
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
    if (std::optional<PointerTap>& last = Pointers().lastTap) {
        last->isSpent = true;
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
