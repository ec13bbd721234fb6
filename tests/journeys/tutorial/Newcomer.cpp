#include "journeys/tutorial/Newcomer.h"

#include "core/camera/CameraController.h"
#include "navigation/arrows/TutorialSmartArrow.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/Camera.h"
#include "platform/render/Screen.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "support/app/CityTouch.h"
#include "support/platform/ScreenReader.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/guidance/TutorialTextTooltip.h"

#include <gtest/gtest.h>
#include <iostream>

namespace tramvik {

bool Newcomer::Looks(const std::string& thingToDo) {
    if (pictures.empty() || std::exchange(lastSeen, thingToDo) == thingToDo) {
        return false;
    }
    // Until words are typed out and pointers have come.
    game.Wait(2);
    std::cout << picturesTaken << " " << thingToDo << std::endl;
    game.Shot(Format("{0}-{1:000}", pictures, picturesTaken++));
    return true;
}

void Newcomer::TakeStep() {
    // Seldom enough to choose and confirm in between, since a tap elsewhere takes a choice back.
    if (isRestless && ++steps % 5 == 0 && game.Get<CTutorialHighlight>().IsActive()) {
        game.Press(Key::Escape);
        game.Tap(Vec2(Screen::Size()) * Vec2(0.96f, 0.06f));
        game.Tap(Vec2(Screen::Size()) * Vec2(0.5f, 0.98f));
    }
    for (const std::string advisor : {"CommentatorRight", "CommentatorLeft"}) {
        if (game.CanTap(advisor + "/Continue")) {
            ReadSpeech(advisor);
            if (!Looks(game.Text(advisor + "/Speech/Text"))) {
                game.Tap(advisor + "/Continue");
            }
            return;
        }
    }
    if (game.Get<CTutorialTextTooltipsPool>().IsTutorialHandActive()) {
        if (!Looks("the hand")) {
            FollowTutorialHand(game);
        }
        return;
    }
    for (const CTutorialTextTooltipsPoolBase* pool : std::initializer_list<CTutorialTextTooltipsPoolBase*>{
             &game.Get<CTutorialTextTooltipsPool>(), &game.Get<CTutorialTextTooltipsPoolForDispatchersButton>()}) {
        RectTransform* target = pool->PointedAt();
        if (target && target->Object().IsActiveInHierarchy()) {
            if (!Looks(target->Object().Path())) {
                game.Tap(screen_reader::FlipY(target->ScreenRect().Center()));
            }
            return;
        }
    }
    if (game.Get<CTutorialHighlight>().IsActive()) {
        return;
    }
    if (ownWill) {
        return ownWill();
    }
    // What every player does by themselves.
    const char* const atWheel = game.Balance(ECurrency::SoftKey) > 0 ? "OpenCrate" : "LeaveCrates";
    for (const char* button :
         {"NewLevel/Claim", "SkipShowcase", "ClaimReward", "Claim", "CollectAll", "Collect", "Dispatchers/Close",
          "Description/Close", "VehicleDetail/Close", "VehiclesMenu/Close", "Shop/Close", "ConfirmOpen", atWheel}) {
        if (game.CanTap(button)) {
            if (!Looks(button)) {
                game.Tap(button);
            }
            return;
        }
    }
    if (game.Mode() == EGameMode::World && game.Get<CTutorialSmartArrowWorld>().IsShown()) {
        if (!Looks("the arrow")) {
            FollowSmartArrow();
        }
    } else if (game.Sees("NewMaterial") || game.Managers().Progress->LastSeenLevel() >= LevelOfFreePlay) {
        play.MakeAMove();
    }
}

void Newcomer::ReadSpeech(const std::string& advisor) {
    const GameObject& bubble = game.Find(advisor + "/Speech/Bubble");
    if (bubble.GetTransform().LocalScale() != Vec3(1)) {
        return; // It is still growing.
    }
    const Rect words = screen_reader::BoxOf(bubble);
    const Vec2 screen(Screen::Size());
    EXPECT_TRUE(words.x >= 0 && words.y >= 0 && words.XMax() <= screen.x && words.YMax() <= screen.y)
        << "The screen cuts off \"" << game.Text(advisor + "/Speech/Text") << '"';
    const RectTransform* shown = game.Get<CTutorialHighlight>().Target();
    EXPECT_FALSE(shown && words.Overlaps(screen_reader::BoxOf(shown->Object())))
        << game.Text(advisor + "/Speech/Text") << " covers " << shown->Object().Path();
}

void Newcomer::FollowSmartArrow() {
    if (game.CanTap("TutorialArrow/Arrow")) {
        return game.Tap("TutorialArrow/Arrow");
    }
    const Vec2 screen(Screen::Size());
    const Vec3 place =
        game.Get<CCameraController>().gameCamera->WorldToViewportPoint(game.Get<CTutorialSmartArrowWorld>().Target());
    const Vec2 point = Vec2(place.x, 1 - place.y) * screen;
    const Vec2 middle = screen * Vec2(0.5f, 0.6f);
    const Vec2 way = point - middle;
    if (std::abs(way.x) < screen.x * 0.3f && std::abs(way.y) < screen.y * 0.25f) {
        constexpr float TagHeight = 0.08f;
        game.Tap(point - Vec2(0, screen.y * TagHeight));
    } else {
        game.Drag(middle, middle - way * std::min(1.0f, screen.y * 0.35f / glm::length(way)));
    }
}

bool Newcomer::IsGuided() const {
    return game.Get<CTutorialHighlight>().IsActive() || game.Get<CTutorialTextTooltipsPool>().IsActive() ||
           game.Sees("CommentatorRight") || game.Sees("CommentatorLeft");
}

void Newcomer::PlayWithRestarts(std::initializer_list<Moment> moments) {
    isRestless = true;
    for (const Moment& moment : moments) {
        PlayUntil(moment);
        game.Restart();
    }
    PlayUntil({"the end of the lesson", [this] { return !IsGuided(); }});
    game.Restart();
    game.Wait(5);
    EXPECT_FALSE(IsGuided());
    EXPECT_FALSE(game.Managers().Progress->IsInTutorial());
}

void Newcomer::PlayUntil(const Moment& moment) {
    constexpr int MostSteps = 1000;
    for (int step = 0; !moment.second(); ++step) {
        if (step == MostSteps) {
            throw Exception(Format("Nothing leads to {0}. On screen:\n{1}", moment.first, screen_reader::List()));
        }
        TakeStep();
        game.Wait(1);
    }
}

} // namespace tramvik
