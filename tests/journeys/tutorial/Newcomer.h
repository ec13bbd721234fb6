#pragma once

#include "protocol/ids/TutorialState.h"
#include "support/app/Journey.h"

namespace tramvik {

/// A new player, who does only what the game points at and claims what is offered.
class Newcomer {
public:
    explicit Newcomer(Journey& played) : game(played) {}

    /// One tap or drag, or a short wait when there is nothing to do. Says what it did.
    std::string TakeStep();
    /// Fails when that does not come about. With `pictures`, each new thing to do is shot under that name.
    void PlayUntil(FunctionRef<bool()> isDone, std::string_view description);
    void PlayUntil(ETutorialState state);

    std::string pictures;

private:
    bool FollowSmartArrow();

    Journey& game;
    int picturesTaken = 0;
    std::string lastStep;
};

} // namespace tramvik
