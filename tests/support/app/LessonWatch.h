#pragma once

#include "platform/base/Ref.h"
#include "support/app/Promise.h"

namespace tramvik {

class GameObject;
class Journey;
class RectTransform;

/// What a lesson asks of the player.
enum class ELessonState {
    /// Nothing, or nothing before a dialog in front of it has been answered.
    None,
    /// To tap what it points out.
    Pointing,
    /// Nothing more: its target has been tapped in vain.
    GivenUp,
    /// The same, but whether its target leads on shows only once that can be tapped again.
    OutOfReach,
};

/// Follows the lesson on the screen from move to move.
class LessonWatch {
public:
    explicit LessonWatch(Journey& played) : game(played) {}

    /// After every move.
    ELessonState Look();
    /// For how many moves only its target can be tapped.
    int MovesHeldBack() const { return target ? movesHeldBack : 0; }
    /// The same, since anything was last gained or spent: a lesson may want many upgrades in a row.
    int MovesInVain() const { return target ? movesInVain : 0; }
    /// What a player would tap next. Only while there is a lesson.
    const GameObject& Wanted() const;

private:
    Journey& game;
    /// A lesson that gives up forgets it.
    Ref<RectTransform> target;
    int movesHeldBack = 0;
    int movesInVain = 0;
    Amounts possessions;
};

} // namespace tramvik
