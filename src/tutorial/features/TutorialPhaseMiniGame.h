#pragma once

#include "tutorial/features/TutorialControllerLiveEvent.h"
#include "tutorial/framework/TutorialPhaseBase.h"

namespace tramvik {

class CMenuLiveEvent;
class CMenuLiveEventMiniGameBase;
enum class EMenuDescriptionId : int;

/// How the mini-games of live events are taught: the first reward of the event's pass gives the tools, the first cells
/// are opened with them, and then comes a look at what there is to win.
class CTutorialPhaseMiniGame : public CTutorialPhaseBase<CTutorialControllerLiveEvent> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;
    virtual ~CTutorialPhaseMiniGame() = default;

    /// For a menu that begins to open.
    void BindToStart();

protected:
    /// The states of both games.
    enum class EStep { None = 0, ClaimTools = 1, UseTools = 2, ShowRewards = 3, Done = 1000000 };

    /// What differs from game to game.
    struct SLesson {
        std::string openGame;
        std::string tools;
        std::string prize;
        std::string rewards;
        EMenuDescriptionId description;
    };

    virtual SLesson Lesson() const = 0;
    virtual EStep Step() const = 0;
    /// Tells the server too.
    virtual void SetStep(EStep step) = 0;
    virtual RectTransform& Tools() const = 0;
    /// What the opened cells bring the player closer to.
    virtual RectTransform& Prize() const = 0;
    virtual bool HasUsedTools() const = 0;
    /// Points at the cells to open, one after the other. Those that are open already are passed over.
    virtual Routine UseTools() = 0;

    CMenuLiveEvent& Menu() const;
    CMenuLiveEventMiniGameBase& Screen() const;

private:
    void Advance(EStep step);
    /// Not yet when the lesson was left in the middle of an earlier event, which took its tools along.
    bool HasClaimedTools() const;
    Routine Teach();
    Routine ShowRewards();
    Routine RunAlongRewards();
};

} // namespace tramvik
