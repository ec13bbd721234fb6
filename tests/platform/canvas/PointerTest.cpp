#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Mask.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/controls/Scrollbar.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/canvas/events/EventSystem.h"
#include "platform/canvas/events/RapidTaps.h"
#include "platform/input/Input.h"
#include "platform/render/Camera.h"
#include "platform/tween/Tweens.h"
#include "support/platform/UiTest.h"

namespace tramvik {

namespace {

class RefusingFilter final : public Component, public IRaycastFilter {
    bool IsRaycastLocationValid(Vec2) override { return false; }
};

class Pointer : public UiTest {
protected:
    Button& CountingButton(GameObject& parent, const Rect& area) {
        auto& button = Panel(parent, area).Object().Add<Button>();
        button.OnClick.AddListener(Unowned([this] { ++clicks; }));
        return button;
    }

    /// A view of 100 by 100 over a list 500 high.
    ScrollRect& List() {
        GameObject& view = Panel(screen, {0, 100, 100, 100}).Object();
        view.Add<RectMask>();
        auto& scroll = view.Add<ScrollRect>();
        scroll.horizontal = false;
        scroll.SetContent(RectTransform::Create("Content", view).Dock(anchor::Top, 500));
        StepFrames();
        return scroll;
    }

    int clicks = 0;
};

} // namespace

TEST_F(Pointer, ATapReachesAButtonOnlyIfNothingStandsInTheWay) {
    struct Case {
        const char* name;
        bool reaches;
        void (*arrange)(GameObject& holder, Button& button);
    };
    const Case cases[] = {
        {"plain", true, [](GameObject&, Button&) {}},
        {"through its child", true, [](GameObject&, Button& b) { Panel(b.Object(), {0, 0, 40, 40}); }},
        {"covered", false, [](GameObject& h, Button&) { Panel(h, {0, 0, 200, 200}); }},
        {"under a decoration", true, [](GameObject& h, Button&) { Panel(h, {0, 0, 200, 200}).raycastTarget = false; }},
        {"not interactable", false, [](GameObject&, Button& b) { b.SetInteractable(false); }},
        {"disabled", false, [](GameObject&, Button& b) { b.SetEnabled(false); }},
        {"scaled to nothing", false, [](GameObject& h, Button&) { h.GetTransform().SetLocalScale(0); }},
        {"outside a rectangle mask", false, [](GameObject& h, Button&) { h.Add<RectMask>(); }},
        {"outside a sprite mask", false, [](GameObject& h, Button&) { h.Add<Image>().Object().Add<Mask>(); }},
        {"not maskable", true,
         [](GameObject& h, Button& b) {
             h.Add<RectMask>();
             b.GetImage()->maskable = false;
         }},
        {"transparent group", true, [](GameObject& h, Button&) { h.Add<CanvasGroup>().SetAlpha(0); }},
        {"locked group", false, [](GameObject& h, Button&) { h.Add<CanvasGroup>().SetInteractable(false); }},
        {"passing group", false, [](GameObject& h, Button&) { h.Add<CanvasGroup>().SetBlocksRaycasts(false); }},
        {"ignoring its parents", true,
         [](GameObject& h, Button& b) {
             h.Add<CanvasGroup>().SetShown(false);
             b.Object().Add<CanvasGroup>().ignoreParentGroups = true;
         }},
        {"nested canvas off", false, [](GameObject& h, Button&) { h.Add<Canvas>().SetEnabled(false); }},
        {"raycaster off", false, [](GameObject& h, Button&) { h.Add<GraphicRaycaster>().SetEnabled(false); }},
        {"sorted above its cover", true,
         [](GameObject& h, Button& b) {
             Panel(h, {0, 0, 200, 200});
             b.Object().Add<Canvas>().SetSortingOrder(1);
         }},
        {"filtered", false, [](GameObject& h, Button&) { h.Add<RefusingFilter>(); }},
    };
    for (const Case& c : cases) {
        clicks = 0;
        GameObject& holder = Node(screen, {0, 0, 50, 50});
        c.arrange(holder, CountingButton(holder, {100, 100, 40, 40}));
        Tap({120, 120});
        EXPECT_EQ(clicks, c.reaches ? 1 : 0) << c.name;
        holder.DestroyNow();
        StepSeconds(0.5f);
    }
}

TEST_F(Pointer, HitsComeTopmostFirstAcrossCanvases) {
    Canvas& filling = Canvas::Create("Filling");
    filling.UseCamera(Spawn<Camera>());
    Canvas& behind = Canvas::Create("Behind", nullptr, -1);
    const std::vector<Graphic*> expected = {&Panel(screen, {0, 0, 400, 300}), &behind.Object().Add<Image>(),
                                            &filling.Object().Add<Image>()};
    EXPECT_EQ(EventSystem::RaycastAll({200, 150}), expected);
}

TEST_F(Pointer, APressThatEndsElsewhereOrIsCancelledIsNoClick) {
    const Button& button = CountingButton(screen, {0, 0, 50, 50});
    Press({10, 10});
    EXPECT_EQ(button.State(), ControlState::Pressed);
    MoveTo({100, 100});
    Release();
    Press({10, 10});
    Input::PushReleaseAll();
    StepFrames(2);
    EXPECT_NE(button.State(), ControlState::Pressed);
    EXPECT_EQ(clicks, 0);
}

TEST_F(Pointer, AFingerOnAButtonIsNoClickWhileAnotherPinchesTheScene) {
    CountingButton(screen, {0, 0, 50, 50});
    const auto clicksBeside = [this](Vec2 from, Vec2 to) {
        clicks = 0;
        Input::PushTouch(0, TouchPhase::Began, {20, 20});
        Input::PushTouch(1, TouchPhase::Began, from);
        StepFrames(2);
        Input::PushTouch(1, TouchPhase::Moved, to);
        StepFrames(2);
        Input::PushTouch(1, TouchPhase::Ended, to);
        Input::PushTouch(0, TouchPhase::Ended, {20, 20});
        StepSeconds(0.5f);
        return clicks;
    };
    EXPECT_EQ(clicksBeside({200, 20}, {150, 20}), 0);
    EXPECT_EQ(clicksBeside({120, 20}, {20, 120}), 0) << "a turn";
    EXPECT_EQ(clicksBeside({200, 20}, {203, 20}), 1) << "a hand that rests there";
    Panel(screen, {100, 0, 200, 50});
    EXPECT_EQ(clicksBeside({200, 20}, {150, 20}), 1) << "a finger on another control";
}

TEST_F(Pointer, AButtonClicksAtOnceAfterAPinchAlsoBesideAFingerThatStays) {
    CountingButton(screen, {0, 0, 50, 50});
    const auto tapButton = [] {
        Input::PushTouch(1, TouchPhase::Began, {45, 20});
        Input::PushTouch(1, TouchPhase::Ended, {45, 20});
        StepFrames(3);
    };
    Input::PushTouch(0, TouchPhase::Began, {300, 20});
    Input::PushTouch(1, TouchPhase::Began, {150, 20});
    StepFrames(2);
    Input::PushTouch(0, TouchPhase::Moved, {200, 20});
    Input::PushTouch(1, TouchPhase::Moved, {55, 20});
    StepFrames(2);
    Input::PushTouch(1, TouchPhase::Ended, {55, 20});
    StepFrames(2);

    tapButton();
    EXPECT_EQ(clicks, 1) << "beside the other finger of the pinch";
    Input::PushTouch(0, TouchPhase::Ended, {200, 20});
    StepFrames(2);
    tapButton();
    EXPECT_EQ(clicks, 2);
}

TEST_F(Pointer, AButtonMayDestroyItsCanvasFromItsClick) {
    CountingButton(screen, {0, 0, 50, 50}).OnClick.AddListener(Unowned([this] { screen.DestroyNow(); }));
    Tap({10, 10});
    Tap({10, 10});
    EXPECT_EQ(clicks, 1);
    EXPECT_FALSE(EventSystem::IsPointerOverUi());
}

TEST_F(Pointer, TheSecondHalfOfADoubleTapReachesOnlyWhatTheFirstReached) {
    enum class EThen {
        SameButton,
        SameButtonPays,
        ButtonAppears,
        RapidButtonAppears,
        OtherRapidButtonAppears,
        HarmlessButtonAppears,
        DeliberateButtonAppears,
        ButtonGoes
    };
    struct Case {
        const char* name;
        EThen then;
        float pause;
        Vec2 second;
        int secondClicks;
        bool isStray;
    };
    constexpr Vec2 spot{20, 20};
    const Case cases[] = {
        {"the same button", EThen::SameButton, 0.2f, spot, 1, false},
        {"the same button, which has come to pay", EThen::SameButtonPays, 0.8f, spot, 0, true},
        {"another button", EThen::ButtonAppears, 0.2f, {25, 20}, 0, true},
        {"another button, after a look", EThen::ButtonAppears, 0.5f, spot, 1, false},
        {"another button elsewhere", EThen::ButtonAppears, 0.2f, {45, 45}, 1, false},
        {"the next of those that are tapped fast", EThen::RapidButtonAppears, 0.2f, spot, 1, false},
        {"another kind that is tapped fast", EThen::OtherRapidButtonAppears, 0.2f, spot, 0, true},
        {"what costs nothing", EThen::HarmlessButtonAppears, 0.2f, spot, 1, false},
        {"what pays, before it can be read", EThen::DeliberateButtonAppears, 0.8f, spot, 0, true},
        {"what pays, after that", EThen::DeliberateButtonAppears, 1.1f, spot, 1, false},
        {"the scene behind a button that has gone", EThen::ButtonGoes, 0.2f, spot, 0, true},
    };
    for (const Case& c : cases) {
        GameObject& holder = Node(screen, {0, 0, 50, 50});
        Button& first = CountingButton(holder, {0, 0, 50, 50});
        if (c.then == EThen::RapidButtonAppears || c.then == EThen::OtherRapidButtonAppears) {
            first.Object().Add<RapidTaps>("Dig");
        }
        auto& deliberate = first.Object().Add<DeliberateTaps>();
        deliberate.SetEnabled(false);
        Tap(spot);
        if (c.then == EThen::ButtonGoes) {
            first.Object().Destroy();
        } else if (c.then == EThen::SameButtonPays) {
            deliberate.SetEnabled(true);
        } else if (c.then != EThen::SameButton) {
            GameObject& next = CountingButton(holder, {0, 0, 50, 50}).Object();
            if (c.then == EThen::RapidButtonAppears) {
                next.Add<RapidTaps>("Dig");
            } else if (c.then == EThen::OtherRapidButtonAppears) {
                next.Add<RapidTaps>("Other");
            } else if (c.then == EThen::HarmlessButtonAppears) {
                next.Add<RapidTaps>(RapidTaps::Harmless);
            } else if (c.then == EThen::DeliberateButtonAppears) {
                next.Add<DeliberateTaps>();
            }
        }
        StepSeconds(c.pause);
        clicks = 0;
        Press(c.second);
        EXPECT_EQ(EventSystem::IsPressStray(), c.isStray) << c.name;
        Release();
        EXPECT_EQ(clicks, c.secondClicks) << c.name;
        holder.DestroyNow();
        StepSeconds(2);
        EXPECT_FALSE(EventSystem::IsPressStray());
    }
}

TEST_F(Pointer, WhatComesUpUnderFastTapsIsReachedOnlyAfterALook) {
    CountingButton(screen, {0, 0, 50, 50}).Object().Add<RapidTaps>("Dig");
    Tap({20, 20});
    CountingButton(screen, {0, 0, 50, 50});
    clicks = 0;
    const auto tapFast = [&](int taps) {
        while (taps-- > 0) {
            StepSeconds(0.2f);
            Tap({20, 20});
        }
        return clicks;
    };
    EXPECT_EQ(tapFast(2), 0);
    EXPECT_GT(tapFast(3), 0) << "whoever goes on for that long means it";
}

TEST_F(Pointer, WhatPaysAndComesBackUnderFastTapsTakesNone) {
    GameObject& button = CountingButton(screen, {0, 0, 50, 50}).Object();
    button.Add<DeliberateTaps>();
    Tap({20, 20});
    button.SetActive(false);
    StepFrames();
    button.SetActive(true);
    for (int taps = 0; taps < 6; ++taps) {
        StepSeconds(0.25f);
        Tap({20, 20});
    }
    EXPECT_EQ(clicks, 1);
    StepSeconds(0.5f);
    Tap({20, 20});
    EXPECT_EQ(clicks, 2);
}

TEST_F(Pointer, WhatPaysIsHeldBackBesideTheLastTapToo) {
    CountingButton(screen, {0, 0, 100, 50});
    Tap({45, 20});
    StepSeconds(1.5f);
    CountingButton(screen, {0, 0, 50, 50});
    CountingButton(screen, {50, 0, 50, 50}).Object().Add<DeliberateTaps>();
    StepSeconds(0.1f);
    clicks = 0;
    Tap({55, 20});
    EXPECT_EQ(clicks, 0);
}

TEST_F(Pointer, ADragInBetweenForgetsNoTap) {
    List();
    Button& cover = CountingButton(screen, {0, 100, 100, 100});
    Tap({50, 110});
    cover.Object().Destroy();
    StepSeconds(0.1f);
    Press({50, 110});
    MoveTo({50, 180}, 4);
    Release();
    Press({50, 110});
    EXPECT_TRUE(EventSystem::IsPressStray());
}

TEST_F(Pointer, FastTapsOnWhatCoversTheSceneDoNotGoOnToTheScene) {
    Image& cover = Panel(screen, {0, 0, 400, 300});
    Tap({20, 20});
    cover.Object().Destroy();
    StepSeconds(0.2f);
    Press({20, 20});
    EXPECT_TRUE(EventSystem::IsPressStray());
}

TEST_F(Pointer, ATapThatHasPaidHasNoSecondHalf) {
    for (const bool isDeliberate : {false, true}) {
        Button& button = CountingButton(screen, {0, 0, 50, 50});
        button.OnClick.AddListener(&EventSystem::SpendTap);
        button.Object().Add<DeliberateTaps>().SetEnabled(isDeliberate);
        StepSeconds(2);
        clicks = 0;
        Tap({20, 20});
        StepSeconds(0.2f);
        Tap({20, 20});
        EXPECT_EQ(clicks, 1);
        StepSeconds(0.5f);
        Tap({20, 20});
        EXPECT_EQ(clicks, 2);
        for (int taps = 0; taps < 5; ++taps) {
            StepSeconds(0.25f);
            Tap({20, 20});
        }
        EXPECT_EQ(clicks, isDeliberate ? 2 : 3) << "whoever goes on for that long means it, unless that pays";
    }
}

TEST_F(Pointer, ADoubleTapThatWaitsForASlowFrameIsStillOne) {
    CountingButton(screen, {0, 0, 50, 50});
    Tap({20, 20});
    CountingButton(screen, {0, 0, 50, 50});
    Input::PushMouseButton(MouseButton::Left, true);
    StepFrames(1, 0.8f);
    EXPECT_TRUE(EventSystem::IsPressStray());
    Release();
    EXPECT_EQ(clicks, 1);
}

TEST_F(Pointer, DraggingAListTakesThePressFromItsButton) {
    ScrollRect& scroll = List();
    const Button& button = CountingButton(scroll.Content()->Object(), {0, 0, 100, 500});
    Press({50, 120});
    MoveTo({50, 125});
    Release();
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(scroll.NormalizedPosition().y, 1);

    Press({50, 120});
    MoveTo({50, 180}, 6);
    EXPECT_NE(button.State(), ControlState::Pressed);
    EXPECT_NEAR(scroll.Content()->AnchoredPosition().y, 50, 0.01f);
    Release();
    EXPECT_EQ(clicks, 1);

    ASSERT_TRUE(StepUntil([&] { return scroll.Velocity() == Vec2(0); }));
    EXPECT_GT(scroll.Content()->AnchoredPosition().y, 100);
}

TEST_F(Pointer, ATapOnAListThatPassesByPressesNothingInIt) {
    ScrollRect& scroll = List();
    CountingButton(scroll.Content()->Object(), {0, 0, 100, 500});
    Press({50, 110});
    MoveTo({50, 190}, 4);
    Release();
    ASSERT_GT(scroll.Velocity().y, 200);
    Tap({50, 150});
    EXPECT_EQ(clicks, 0) << "it only stops the list";
    EXPECT_EQ(scroll.Velocity(), Vec2(0));
    StepSeconds(0.1f);
    Tap({50, 150});
    EXPECT_EQ(clicks, 1) << "what it has stopped at is meant, however soon the next tap comes";

    const auto tapWhileItMoves = [&](float target) {
        const Tween guide = tweens::ScrollY(scroll, target, 0.5f);
        StepSeconds(0.25f);
        clicks = 0;
        Tap({50, 150});
        guide.Complete();
        StepSeconds(0.5f);
        return clicks;
    };
    EXPECT_EQ(tapWhileItMoves(0), 0);
    EXPECT_EQ(tapWhileItMoves(0.1f), 1) << "it hardly moves";
    scroll.vertical = false;
    EXPECT_EQ(tapWhileItMoves(1), 1) << "a board";
}

TEST_F(Pointer, AListResistsAPullPastItsEndAndSpringsBack) {
    ScrollRect& scroll = List();
    Press({50, 190});
    MoveTo({50, 10}, 10);
    EXPECT_LT(scroll.Content()->AnchoredPosition().y, -10);
    EXPECT_GT(scroll.Content()->AnchoredPosition().y, -100);
    Release();
    StepSeconds(1.5f);
    EXPECT_NEAR(scroll.NormalizedPosition().y, 1, 1e-4f);
}

TEST_F(Pointer, TheWheelAndTheScrollbarMoveAListWithinItsEnds) {
    ScrollRect& scroll = List();
    GameObject& track = Panel(screen, {200, 0, 10, 100}).Object();
    RectTransform& handle = RectTransform::Create("Handle", track);
    track.Add<Scrollbar>().Follow(scroll, AxisY, handle);
    Vec2 reported(-1);
    scroll.OnValueChanged.AddListener(Unowned([&](Vec2 position) { reported = position; }));

    MoveTo({50, 150});
    Input::PushWheel(-1);
    StepFrames();
    EXPECT_NEAR(reported.y, 0.7f, 1e-4f);
    Input::PushWheel(-10);
    StepSeconds(0.5f);
    EXPECT_TRUE(IsNear(handle.ScreenRect(), {200, 0, 10, 20}));

    Press({205, 10});
    MoveTo({205, 50}, 2);
    EXPECT_NEAR(reported.y, 0.5f, 1e-4f);
}

TEST_F(Pointer, AListThatWasMovedWhileHiddenReportsIt) {
    ScrollRect& scroll = List();
    StepFrames();
    int reports = 0;
    scroll.OnValueChanged.AddListener(Unowned([&] { ++reports; }));
    for (const bool isMoved : {false, true}) {
        scroll.Object().SetActive(false);
        scroll.SetNormalizedPosition(AxisY, isMoved ? 0 : 1);
        scroll.Object().SetActive(true);
        scroll.SetNormalizedPosition(AxisY, 1);
        StepFrames(2);
        EXPECT_EQ(reports, isMoved ? 1 : 0);
    }
}

TEST_F(Pointer, EitherWheelMovesARow) {
    ScrollRect& scroll = List();
    scroll.horizontal = true;
    scroll.vertical = false;
    scroll.SetContent(RectTransform::Create("Row", scroll.Object()).Dock(anchor::Left, 500));
    MoveTo({50, 150});
    const auto moved = [&](float notches, float sideways) {
        const float before = scroll.Content()->AnchoredPosition().x;
        Input::PushWheel(notches, sideways);
        StepFrames();
        return scroll.Content()->AnchoredPosition().x - before;
    };
    const float forward = moved(-1, 0);
    EXPECT_LT(forward, -10);
    EXPECT_FLOAT_EQ(moved(0, 1), forward);
    EXPECT_FLOAT_EQ(moved(0, -1), -forward);
}

TEST_F(Pointer, AToggleGroupKeepsOneOn) {
    auto& group = screen.Add<ToggleGroup>();
    auto& first = Panel(screen, {0, 0, 50, 50}).Object().Add<Toggle>();
    auto& second = Panel(screen, {50, 0, 50, 50}).Object().Add<Toggle>();
    first.SetGroup(&group);
    second.SetGroup(&group);
    std::vector<bool> changes;
    first.OnValueChanged.AddListener(Unowned([&](bool on) { changes.push_back(on); }));

    first.SetOnWithoutNotify(true);
    Tap(first);
    EXPECT_EQ(group.ActiveToggle(), &first);
    Tap(second);
    EXPECT_EQ(group.ActiveToggle(), &second);
    EXPECT_EQ(changes, std::vector{false});
    group.allowSwitchOff = true;
    Tap(second);
    EXPECT_EQ(group.ActiveToggle(), nullptr);
}

TEST_F(Pointer, ASliderFollowsTheFingerWithinItsRange) {
    GameObject& track = Panel(screen, {100, 0, 200, 20}).Object();
    auto& slider = track.Add<Slider>();
    RectTransform& fill = RectTransform::Create("Fill", track).Stretch();
    slider.SetFill(&fill);
    std::vector<float> values;
    slider.OnValueChanged.AddListener(Unowned([&](float value) { values.push_back(value); }));

    Press({150, 10});
    MoveTo({390, 200});
    Release();
    slider.SetValueWithoutNotify(0.5f);
    slider.SetInteractable(false);
    Tap({110, 10});

    EXPECT_EQ(values, (std::vector<float>{0.25f, 1}));
    EXPECT_EQ(fill.Width(), 100);
}

} // namespace tramvik
