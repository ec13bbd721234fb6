#include "journeys/tutorial/Newcomer.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(MainTutorial, LeadsFromTheIntroToTheFirstSteel) {
    Journey game({.tutorials = true});
    Newcomer player(game);
    player.pictures = "tutorial";
    player.PlayUntil(ETutorialState::Done);
}

} // namespace tramvik
