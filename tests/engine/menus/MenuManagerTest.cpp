#include "engine/menus/MenuManagerBase.h"
#include "engine/menus/StockMenuParts.h"
#include "engine/menus/transitions/AnimatedStrategies.h"
#include "engine/menus/transitions/MenuStrategyBlend.h"
#include "engine/menus/transitions/MenuStrategyScaleBlend.h"
#include "engine/menus/transitions/MenuStrategySlideIn.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/base/Format.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "support/ExpectedErrors.h"
#include "support/platform/UiTest.h"

namespace tramvik {

namespace {

enum class ETestMenu { Shop = 1, Bank = 2, Instant = 3 };

/// Covers the screen with one button.
class CTestMenu final : public CPopupBase {
public:
    static void Build(GameObject& root, int id, void (*dress)(CTestMenu&)) {
        auto& menu = root.Add<CTestMenu>();
        menu.id = menu.priority = id;
        GameObject& face = RectTransform::Create("Button", root).Stretch().Object();
        face.Add<Image>();
        menu.button = face.Add<Button>();
        menu.button->OnClick.AddListener(Bind(&menu, [&menu] { ++menu.clicks; }));
        dress(menu);
    }

    int GetMenuId() const override { return id; }
    bool CanBeOpened() const override { return !refuses; }
    bool CanBeClosed() const override { return !refuses && CMenuBase::CanBeClosed(); }
    bool CanBeClosedByEscape() const override { return escapes; }

    void MenuOpenEnd() override {
        if (breaksOnceOpen) {
            throw Exception("broken");
        }
        CMenuBase::MenuOpenEnd();
    }

    int id = 0;
    bool breaksOnceOpen = false;
    int clicks = 0;
    bool refuses = false;
    bool escapes = true;
    Ref<Button> button;
};

class CRecordingPart final : public Component,
                             public IMenuPartInit,
                             public IMenuPartOpenStart,
                             public IMenuPartOpenEnd,
                             public IMenuPartCloseStart,
                             public IMenuPartCloseEnd,
                             public IMenuPartAutoEnable {
public:
    void InitMenuPart() override { heard += "i"; }
    void OnMenuOpenStart() override { heard += "("; }
    void OnMenuOpenEnd() override { heard += "["; }
    void OnMenuCloseStart() override { heard += "]"; }
    void OnMenuCloseEnd() override { heard += ")"; }

    std::string heard;
};

class CTestMenuManager final : public CMenuManagerBase {};

void WithPop(CTestMenu& menu) {
    menu.AddStrategy(CMenuStrategyScaleBlend());
}

void WithNothing(CTestMenu&) {}

CMenuReference TestMenu(SMenuId id, void (*dress)(CTestMenu&), bool lazy = false) {
    return {Template<CTestMenu>("Menu", &CTestMenu::Build, id.value, dress).WithFacts({.id = id, .lazy = lazy})};
}

class Menus : public UiTest {
protected:
    Menus() : manager(screen.Add<CTestMenuManager>()) {
        manager.menusTemplates = {TestMenu(ETestMenu::Shop, &WithPop), TestMenu(ETestMenu::Bank, &WithPop, true),
                                  TestMenu(ETestMenu::Instant, &WithNothing)};
        manager.popupTemplates = {TestMenu(10, &WithNothing), TestMenu(20, &WithNothing), TestMenu(30, &WithNothing),
                                  TestMenu(40, &WithNothing)};
        manager.Init();
        manager.OnMenuOpenEndCallback +=
            Unowned([this](CMenuBase& menu) { story += Format("+{0}", menu.GetMenuId()); });
        manager.OnMenuClosedCallback += Unowned([this](CMenuBase& menu) { story += Format("-{0}", menu.GetMenuId()); });
        manager.OnLastMenuCloseEnd += Unowned([this] { story += "."; });
    }

    CTestMenu& Menu(SMenuId id) { return *manager.GetMenu<CTestMenu>(id); }

    /// What has happened, once the queue has run dry.
    std::string Settle() {
        EXPECT_TRUE(StepUntil([this] { return !manager.CurrentProcessingMenu(); }));
        return std::exchange(story, "");
    }

    CTestMenuManager& manager;
    std::string story;
};

} // namespace

TEST_F(Menus, OpenOneAtATimeWithLockedButtonsAndEscapeClosesTheTop) {
    EXPECT_FALSE(manager.MenuExists(ETestMenu::Bank));
    std::optional<EMenuState> stateWhenFilled;
    manager.OpenMenu(ETestMenu::Shop);
    manager.OpenMenu<CTestMenu>(ETestMenu::Bank, Unowned([&](CTestMenu& bank) { stateWhenFilled = bank.MenuState(); }));

    Tap({200, 150});
    EXPECT_EQ(Menu(ETestMenu::Shop).MenuState(), EMenuState::Opening);
    EXPECT_LT(Menu(ETestMenu::Shop).Object().Get<CanvasGroup>().Alpha(), 1);
    EXPECT_FALSE(stateWhenFilled);
    EXPECT_EQ(Settle(), "+1+2");
    EXPECT_EQ(stateWhenFilled, EMenuState::Closed);

    Tap({200, 150});
    EXPECT_TRUE(manager.TryEscapeCurrentMenu());
    EXPECT_FALSE(manager.TryEscapeCurrentMenu());
    Tap({200, 150});
    EXPECT_EQ(Settle(), "-2");
    StepSeconds(0.5f);
    Tap({200, 150});
    EXPECT_EQ(Menu(ETestMenu::Bank).clicks, 1);
    EXPECT_EQ(Menu(ETestMenu::Shop).clicks, 1);

    Menu(ETestMenu::Shop).escapes = false;
    EXPECT_FALSE(manager.TryEscapeCurrentMenu());
}

TEST_F(Menus, WhatWaitsForAMenuRunsOnceWhenItHasOpened) {
    CTestMenu& menu = Menu(ETestMenu::Shop);
    const auto note = [&](char what) {
        menu.WhenOpen(Unowned([this, &menu, what] {
            EXPECT_EQ(menu.MenuState(), EMenuState::Opened);
            story += what;
        }));
    };
    note('a');
    manager.OpenMenu(ETestMenu::Shop);
    note('b');
    EXPECT_EQ(Settle(), "+1ab");
    note('c');
    EXPECT_EQ(Settle(), "c");

    manager.CloseMenu(ETestMenu::Shop);
    manager.OpenMenu(ETestMenu::Shop);
    EXPECT_EQ(Settle(), "-1+1");
}

TEST_F(Menus, RequestsThatMeetAreOrdered) {
    manager.OpenMenu(ETestMenu::Shop);
    manager.OpenMenu(ETestMenu::Shop);
    EXPECT_EQ(Settle(), "+1-1+1");

    manager.OpenMenu(ETestMenu::Bank, {}, {}, true);
    manager.OpenMenu(ETestMenu::Bank);
    EXPECT_EQ(Settle(), "-1+2-2+2");

    manager.CloseMenu(ETestMenu::Shop, Unowned([] { FAIL(); }), Unowned([] { FAIL(); }));
    manager.OpenMenu(ETestMenu::Instant);
    EXPECT_EQ(story, "+3");
    manager.OpenMenu(ETestMenu::Shop);
    manager.CloseAllMenus();
    EXPECT_EQ(Settle(), "+3+1-3-1.-2");

    manager.CloseCurrentMenu();
    EXPECT_FALSE(manager.IsActive());
}

TEST_F(Menus, ARefusalOrAFailureDoesNotStallTheQueue) {
    int failures = 0;
    const Action<> onFail = Unowned([&] { ++failures; });
    Menu(ETestMenu::Shop).refuses = true;
    manager.OpenMenu(ETestMenu::Shop, {}, onFail);
    EXPECT_FALSE(manager.IsActive());

    manager.OpenMenu(ETestMenu::Instant);
    Menu(ETestMenu::Instant).refuses = true;
    manager.CloseMenu(ETestMenu::Instant, {}, onFail);

    const ExpectedErrors errors{"no menu with id 99", "broken"};
    manager.OpenMenu(99, {}, onFail);
    Menu(ETestMenu::Bank).OnMenuOpenStart += [] { throw Exception("broken"); };
    manager.OpenMenu(ETestMenu::Bank);
    EXPECT_EQ(Menu(ETestMenu::Bank).MenuState(), EMenuState::Closed);

    Menu(ETestMenu::Shop).refuses = false;
    Menu(ETestMenu::Shop).breaksOnceOpen = true;
    manager.OpenMenu(ETestMenu::Shop);
    EXPECT_EQ(Settle(), "+3-2+1");
    EXPECT_EQ(failures, 3);
}

TEST_F(Menus, AListenerThatFailsHoldsUpNothing) {
    const ExpectedErrors errors{"broken"};
    const Action<CMenuBase&> fail = [](CMenuBase&) { throw Exception("broken"); };
    for (CEvent<CMenuBase&>* event : {&manager.OnMenuOpenStartCallback, &manager.OnMenuOpenEndCallback,
                                      &manager.OnMenuCloseStartCallback, &manager.OnMenuClosedCallback}) {
        *event += fail;
    }
    manager.OnLastMenuCloseEnd += [] { throw Exception("broken"); };
    manager.OpenMenu(ETestMenu::Shop);
    manager.OpenMenu(ETestMenu::Bank);
    Settle();
    EXPECT_EQ(Menu(ETestMenu::Bank).MenuState(), EMenuState::Opened);
    manager.CloseAllMenus();
    manager.OpenMenu(ETestMenu::Shop);
    Settle();
    EXPECT_EQ(Menu(ETestMenu::Shop).MenuState(), EMenuState::Opened);
    EXPECT_EQ(Menu(ETestMenu::Bank).MenuState(), EMenuState::Closed);
}

TEST_F(Menus, KillingEndsEverythingAtOnce) {
    manager.OpenMenu(ETestMenu::Instant);
    manager.OpenMenu(ETestMenu::Shop);
    manager.OpenMenu(ETestMenu::Bank);
    StepFrames(2);
    manager.KillAllMenus();
    StepSeconds(1);

    EXPECT_EQ(story, "+3-1.-3");
    EXPECT_FALSE(manager.IsActive());
    EXPECT_FALSE(manager.IsMenuActiveOrInQueue(ETestMenu::Bank));
}

TEST_F(Menus, PopupsComeOneAtATimeByPriority) {
    int allClosed = 0;
    manager.OnAllPopupsClosed += Unowned([&] { ++allClosed; });
    static_cast<CTestMenu*>(manager.GetPopupMenu(30))->refuses = true;
    for (const int id : {10, 20, 30, 40}) {
        manager.OpenPopup(id);
    }
    manager.TryEscapeCurrentMenu();
    EXPECT_EQ(story, "+10.-10");
    while (manager.CloseCurrentPopup()) {
        manager.OnPopupClose(*manager.CurrentProcessingPopup()->Popup);
    }
    EXPECT_EQ(story, "+10.-10+40.-40+20.-20");
    EXPECT_EQ(allClosed, 1);

    const ExpectedErrors errors{"There is no popup 5"};
    manager.OpenPopup(5);
    EXPECT_FALSE(manager.IsPopupActive());
}

TEST_F(Menus, PartsHearTheirMenuFromWhenTheyJoin) {
    CTestMenu& menu = Menu(ETestMenu::Shop);
    auto& early = menu.Object().CreateChild("Early").Add<CRecordingPart>();
    auto& late = menu.Object().CreateChild("Late").Add<CRecordingPart>();
    auto& doomed = menu.Object().CreateChild("Doomed").Add<CRecordingPart>();
    menu.AddMenuParts({&early, &early, &doomed});
    doomed.Object().DestroyNow();
    EXPECT_FALSE(early.IsEnabled());

    manager.OpenMenu(ETestMenu::Shop);
    Settle();
    EXPECT_TRUE(early.IsEnabled());
    menu.AddMenuPart(late);
    menu.RemoveMenuPart(late);
    manager.CloseCurrentMenu();
    menu.KillMenu();
    StepSeconds(1);

    EXPECT_EQ(early.heard, "i([])");
    EXPECT_EQ(late.heard, "i([])");
    EXPECT_FALSE(early.IsEnabled());
}

TEST_F(Menus, AMarkedButtonKeepsItsOwnState) {
    manager.menusTemplates.push_back(TestMenu(7, [](CTestMenu& menu) {
        menu.button->Object().Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
        menu.button->SetInteractable(false);
    }));
    manager.OpenMenu(7);
    EXPECT_FALSE(Menu(7).button->IsInteractable());
}

TEST_F(Menus, ATransitionOutlivesTheDeactivationOfItsScene) {
    const auto leaveAndReturn = [this] {
        StepFrames(2);
        manager.Object().SetActive(false);
        StepFrames(2);
        manager.Object().SetActive(true);
    };
    manager.OpenMenu(ETestMenu::Shop);
    leaveAndReturn();
    EXPECT_EQ(Settle(), "+1");

    manager.CloseMenu(ETestMenu::Shop);
    leaveAndReturn();
    Settle();
    EXPECT_EQ(Menu(ETestMenu::Shop).MenuState(), EMenuState::Closed);
}

TEST_F(Menus, EveryTransitionTakesItsTimeAndEndsAtRestEachTime) {
    static const auto grow = [](std::string name, float from, float to) {
        return AnimationClip(std::move(name)).Scale("", {{0, Vec3(from)}, {0.3f, Vec3(to)}});
    };
    void (*const dressings[])(CTestMenu&) = {
        [](CTestMenu& menu) { menu.AddStrategy(CMenuStrategyBlend(4, 0.1f)); },
        [](CTestMenu& menu) {
            menu.useSetActive = true;
            WithPop(menu);
        },
        [](CTestMenu& menu) { menu.AddStrategy(CMenuStrategySlideIn()); },
        [](CTestMenu& menu) {
            menu.Object().Add<ClipPlayer>().Add(grow("Anim", 0, 1));
            menu.AddStrategy(CMenuStrategySimpleAnimation());
        },
        [](CTestMenu& menu) {
            menu.Object().Add<Animator>().AddState(grow("Anim", 0, 1)).SpeedParameter("SpeedMultiplicator");
            menu.AddStrategy(CMenuStrategySimpleAnimator());
        },
        [](CTestMenu& menu) {
            menu.Object().Add<Animator>().AddState(grow("Closing", 1, 0));
            menu.Object().Get<Animator>().AddState(grow("Opening", 0, 1));
            menu.AddStrategy(CMenuStrategyComplexAnimator());
        },
    };
    int id = 100;
    for (const auto dress : dressings) {
        SCOPED_TRACE(++id);
        manager.menusTemplates.push_back(TestMenu(id, dress));
        CTestMenu& menu = Menu(id);
        const auto isAtRest = [&menu] {
            return IsNear(menu.RootTransform().ScreenRect(), {0, 0, 400, 300}) &&
                   CanvasGroup::AlphaOf(menu.Object()) == 1;
        };
        for (int round = 0; round < 2; ++round) {
            manager.OpenMenu(id);
            StepFrames(3);
            EXPECT_FALSE(isAtRest());
            Settle();
            EXPECT_TRUE(isAtRest());
            manager.CloseMenu(id);
            StepFrames(3);
            EXPECT_EQ(menu.MenuState(), EMenuState::Closing);
            EXPECT_FALSE(isAtRest());
            Settle();
            Tap({200, 150});
        }
        EXPECT_EQ(menu.clicks, 0);
    }
}

} // namespace tramvik
