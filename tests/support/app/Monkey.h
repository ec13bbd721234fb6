#pragma once

#include "platform/base/Random.h"

#include <deque>
#include <string>

namespace tramvik {

class Driver;

/// Plays at random. The same seed on the same game makes the same moves.
class Monkey {
public:
    Monkey(Driver& played, int seed) : game(played), random(seed) {}

    /// One move. Throws on whatever would fail a journey, input that stays locked included.
    void Step();
    /// The latest moves, a line each.
    std::string Trail() const;

private:
    void TapSomething();
    void Note(std::string move);

    Driver& game;
    Random random;
    std::deque<std::string> moves;
};

} // namespace tramvik
