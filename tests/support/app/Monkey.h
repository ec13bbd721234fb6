#pragma once

#include "platform/base/Random.h"
#include "platform/base/Vector.h"

#include <deque>
#include <map>
#include <string>

namespace tramvik {

class Journey;

/// Plays at random, with a taste for whatever it has touched least. The same seed on the same game makes the same
/// moves.
class Monkey {
public:
    Monkey(Journey& played, int seed) : game(played), random(seed) {}

    /// One move. Throws on whatever would fail a journey, on a map that stays deaf, and on a screen with no way out.
    void Step();
    /// Quits and starts again, whatever state the game is in.
    void Restart();
    /// The latest moves, a line each.
    std::string Trail() const;

private:
    struct Move {
        int weight;
        void (Monkey::*make)();
    };

    struct Acquaintance {
        int touches = 0;
        /// Where it led last time; empty if nowhere.
        std::string leadsTo;
    };

    void MakeAnyMove();
    void TapSomething();
    void TapControl();
    void TapLandmark();
    void TapAnywhere();
    void Drag();
    void Fling();
    void Wheel();
    void GoBack();
    void Idle();
    void SkipTime();
    void Suspend();
    void LoseServer();
    void RestartRicher();

    void AwaitRest();
    void CheckInput();

    /// The lower, the sooner a thing of this kind gets its turn.
    double Weariness(const std::string& kind);
    void Touch(const std::string& kind);
    /// The time spent in a place, as a multiple of the mean.
    double Familiarity(const std::string& somePlace) const;
    void LookAround();
    Vec2 Anywhere();
    void Note(std::string move);

    Journey& game;
    Random random;
    std::map<std::string, Acquaintance> known;
    /// What the present move has touched.
    Acquaintance* touched = nullptr;
    /// The menu on top, or else the mode.
    std::string place;
    std::map<std::string, int> stepsByPlace;
    int steps = 0;
    std::deque<std::string> moves;
    int stepsAwayFromMap = 0;
};

} // namespace tramvik
