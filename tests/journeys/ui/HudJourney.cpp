#include "platform/canvas/RectTransform.h"
#include "platform/input/Input.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "protocol/ids/CityBuildingId.h"
#include "support/app/Journey.h"
#include "ui/hud/mainmenu/MainMenu.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// With every tile that there is.
const JourneyOptions FullHud{
    .preset = ELikeABossPreset::PlayerLevel50, .event = ELiveEvent::Halloween, .date = {2026, 2, 28, 12}};

} // namespace

TEST(Hud, NoButtonLiesOverAnotherOnAnyScreen) {
    Journey game(FullHud);
    for (const Vec2& size : {Vec2(960, 720), Vec2(1280, 720), Vec2(1680, 720), Vec2(1920, 1080)}) {
        game.Resize(Int2(size));
        game.Wait(1);
        const Rect screen{0, 0, size.x, size.y};
        const std::vector<Rect> buttons = game.Get<CMainMenu>().ButtonsLayout->ShownButtons();
        EXPECT_GT(buttons.size(), 20u);
        for (size_t i = 0; i < buttons.size(); ++i) {
            EXPECT_EQ(screen.Intersection(buttons[i]), buttons[i]);
            for (size_t other = 0; other < i; ++other) {
                EXPECT_FALSE(buttons[i].Overlaps(buttons[other])) << size.x << ": " << i << " and " << other;
            }
        }
    }
}

TEST(Hud, NoButtonOfAMapShowsBehindAWindow) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    for (const auto& [map, way] : {std::pair(EGameMode::City, "WorldHud"), {EGameMode::World, "BackToCity"}}) {
        game.Enter(map);
        game.Tap("ContractsHud");
        game.Wait(1);
        EXPECT_FALSE(game.Sees("ContractsHud"));
        EXPECT_FALSE(game.Sees(way));
        EXPECT_TRUE(game.Sees("CoinsHud"));
        game.Press(Key::Escape);
        game.Wait(1);
        EXPECT_TRUE(game.CanTap("ContractsHud"));
        EXPECT_TRUE(game.CanTap(way));
    }
}

TEST(Hud, GrowsMoreSlowlyThanALargeWindow) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const auto width = [&] { return RectOf(game.Find("WorldHud")).ScreenRect().width; };
    const float before = width();
    game.Resize({2560, 1440});
    game.Wait(1);
    EXPECT_GT(width(), 1.2f * before);
    EXPECT_LT(width(), 1.6f * before);
}

TEST(Hud, AGainedBuildingFliesIntoTheTileOrAboveAWindowIntoOneInItsPlace) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    const auto gain = [&game](const char* source) {
        game.Managers().City->OnBuildingAddedToStash.Invoke(ECityBuildingId::ClassicTownhouse,
                                                            &RectOf(game.Find(source)));
        game.Wait(0.3f);
    };
    for (const Int2& size : {Int2{1280, 720}, Int2{1920, 1080}, Int2{2560, 1080}}) {
        game.Resize(size);
        game.Wait(1);
        const Rect place = RectOf(game.Find("BuildHud")).ScreenRect();
        gain("StoryHud");
        game.Shot(Format("hud-gained-building-{0}", size.x));
        EXPECT_FALSE(game.Sees("BuildingsPopUp/Tile")) << "it would cover the number";
        game.Wait(3);

        game.Tap("SettingsHud");
        game.Wait(1);
        gain("Settings/Close");
        const Rect likeness = RectOf(game.Find("BuildingsPopUp/Tile")).ScreenRect();
        game.Shot(Format("hud-gained-building-over-a-window-{0}", size.x));
        EXPECT_NEAR(likeness.x, place.x, 1);
        EXPECT_NEAR(likeness.width, place.width, 1);
        game.Wait(3);
        game.Tap("Settings/Close");
        game.Wait(1);
    }
}

TEST(Hud, TilesHaveCaptionsWhileThereIsRoomAndNamesUnderThePointer) {
    const auto restOn = [](Journey& game, const char* tile) {
        Input::PushMouseMove(RectOf(game.Find(tile)).ScreenRect().Center());
        game.Wait(1);
    };
    {
        Journey game(ELikeABossPreset::PlayerLevel5);
        EXPECT_TRUE(game.Sees("StoryHud/Caption"));
        restOn(game, "StoryHud");
        EXPECT_FALSE(game.Sees("StoryHud/Name"));
    }
    Journey game(FullHud);
    EXPECT_FALSE(game.Sees("StoryHud/Caption"));
    restOn(game, "StoryHud");
    EXPECT_TRUE(game.Sees("StoryHud/Name"));
    restOn(game, "LeagueHud");
    EXPECT_FALSE(game.Sees("StoryHud/Name"));
    EXPECT_TRUE(game.Sees("LeagueHud/Name"));
    game.Shot("hud-full");
}

TEST(Hud, AnInvitationStaysUntilItIsFollowed) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Wait(60);
    game.Shot("hud-invitations");
    for (const char* tile : {"StoryHud", "KeysHud"}) {
        EXPECT_TRUE(game.Sees(Format("{0}/Invitation", tile)));
        game.Tap(tile);
        game.Press(Key::Escape);
        game.Wait(2);
        EXPECT_FALSE(game.Sees(Format("{0}/Invitation", tile)));
    }
}

} // namespace tramvik
