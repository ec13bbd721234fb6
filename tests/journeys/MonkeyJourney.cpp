#include "support/app/Journey.h"
#include "support/app/Monkey.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(MonkeyJourney, RandomPlayBreaksNothing) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .popups = true, .lockstep = true});
    Monkey monkey(game, 1);
    for (int step = 0; step < 150 && !HasFailure(); ++step) {
        EXPECT_NO_THROW(monkey.Step()) << monkey.Trail();
    }
}

} // namespace tramvik
