#pragma once

#include "support/app/ContractPlay.h"

namespace tramvik {

/// A new player, who does only what the game points at and claims what is offered.
class Newcomer {
public:
    /// What it is called, and whether it has come.
    using Moment = std::pair<std::string, std::function<bool()>>;

    explicit Newcomer(Journey& played, std::string picturesToTake = {}, std::function<void()> will = {})
        : pictures(std::move(picturesToTake)), ownWill(std::move(will)), game(played) {}

    /// Plays on until that holds, and fails when it does not come about. With `pictures`, each new thing to do is shot
    /// under that name, as the player sees it before the tap.
    void PlayUntil(const Moment& moment);
    /// Plays through the moments, starting anew at each. Then the guidance must have come to its end for good.
    void PlayWithRestarts(std::initializer_list<Moment> moments);
    /// Something is pointed at, or the advisor is there.
    bool IsGuided() const;

    std::string pictures;
    /// Also goes back, and taps beside what is pointed at.
    bool isRestless = false;
    /// What the player does while nothing leads them. Without it, they work on the contracts.
    std::function<void()> ownWill;

private:
    /// Nothing leads through all the contracts from here on.
    static constexpr int LevelOfFreePlay = 3;

    /// One tap or drag, or nothing when there is nothing to do.
    void TakeStep();
    void FollowSmartArrow();
    /// Her words must be on the screen and hide nothing that she points out.
    void ReadSpeech(const std::string& advisor);
    /// Takes the picture of something new, which the next step then does.
    bool Looks(const std::string& thingToDo);

    Journey& game;
    ContractPlay play{game};
    int picturesTaken = 0;
    int steps = 0;
    std::string lastSeen;
};

} // namespace tramvik
