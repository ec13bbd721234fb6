#pragma once

#include "engine/menus/MenuBase.h"
#include "tutorial/framework/TutorialCommentator.h"
#include "tutorial/framework/TutorialControllerBase.h"
#include "ui/managers/MenuIds.h"

namespace tramvik {

class RectTransform;
enum class ETutorialState : int;
enum class ETutorialStateVehicleUpgrade : int;

/// One stretch of guidance, written as a routine: each step shows something, waits for what the player does with it,
/// and goes on. What holds the player back meanwhile, the highlight and `CTapsHeld`, lets go by itself when nothing
/// comes of it.
class CTutorialPhase : public Trackable {
public:
    static constexpr auto OnTheRight = EGlobalMenuId::TutorialCommentatorRight;
    static constexpr auto OnTheLeft = EGlobalMenuId::TutorialCommentatorLeft;

    explicit CTutorialPhase(CTutorialControllerBase& owner) : host(owner) {}

protected:
    /// While it lives, nothing can be tapped, since something moves by itself. Something that never ends does not keep
    /// the player waiting for ever.
    class CTapsHeld final {
    public:
        CTapsHeld(const CTutorialPhase& phase, std::string name);

    private:
        CInputLock lock;
    };

    /// Runs the steps on the controller, in place of this phase's earlier ones.
    void Guide(Routine steps);
    void StopGuiding();
    bool IsGuiding() const { return guidance.IsRunning(); }

    /// Until no menu, pop-up, loading screen or other tutorial is in the way.
    Routine ScreenIsFree();
    /// The advisor comes if she is away, and says it. Ends when the player has tapped it away; she stays.
    Routine Say(std::string langKey, ETutorialBubblePosition bubble = ETutorialBubblePosition::Top,
                EGlobalMenuId commentator = OnTheRight);
    /// She says it while the player goes through the steps, and leaves at their end.
    Routine Remark(std::string langKey, Routine steps);
    void CloseCommentator(EGlobalMenuId commentator = OnTheRight);

    /// Darkens all but the target, which alone can be tapped from then on. Takes away whatever pointed before.
    void ShowTutorialHighlight(RectTransform& target, float delay = 0);
    void HideTutorialHighlight(float blendTime = 0.1f);
    /// The same with an arrow, and a caption if there is one.
    void PointOut(RectTransform& target, std::string_view captionKey = {}, float delay = 0);

    /// `Closed` for one that has not been built yet.
    EMenuState StateOf(SGameMenuId id) const;
    /// For `co_await`: until the menu begins to open, and until it stands open.
    auto Opening(SGameMenuId id) const {
        return WaitWhile(
            [this, id] { return StateOf(id) == EMenuState::Closed || StateOf(id) == EMenuState::Closing; });
    }
    auto Opened(SGameMenuId id) const {
        return WaitUntil([this, id] { return StateOf(id) == EMenuState::Opened; });
    }
    /// Until it begins to close, and until it is gone.
    auto Closing(SGameMenuId id) const {
        return WaitUntil(
            [this, id] { return StateOf(id) == EMenuState::Closed || StateOf(id) == EMenuState::Closing; });
    }
    auto Closed(SGameMenuId id) const {
        return WaitUntil([this, id] { return StateOf(id) == EMenuState::Closed; });
    }

    /// Runs the steps in a menu that is open or opening. If it closes before their end, they stop, and all that they
    /// showed goes.
    Routine WhileOpen(SGameMenuId id, Routine steps);

    // For a global menu of tabs that is open or opening.

    /// Points at the tab until it shows, if it does not already.
    Routine PointOutTab(EGlobalMenuId id, int tab, std::string captionKey);
    /// The same with the first free reward on that tab's pass, until it is claimed.
    Routine ClaimFirstReward(EGlobalMenuId id, int passTab);

    /// In the open shop, points at the vehicle crate that keys buy, until that takes the player to its scene.
    Routine BuyVehicleCrate();

    void SetTutorialState(ETutorialState state);
    void SetTutorialState(ETutorialStateVehicleUpgrade state);
    bool IsAnyDispatcherDone() const;

private:
    Routine BringIn(EGlobalMenuId commentator, ETutorialBubblePosition bubble);
    /// On either side.
    bool IsAdvisorThere() const;

    Ref<CTutorialControllerBase> host;
    RoutineHandle guidance;
};

/// A phase that reaches its own controller's services.
template <class T> class CTutorialPhaseBase : public CTutorialPhase {
public:
    explicit CTutorialPhaseBase(T& owner) : CTutorialPhase(owner), controller(owner) {}

protected:
    Ref<T> controller;
};

} // namespace tramvik
