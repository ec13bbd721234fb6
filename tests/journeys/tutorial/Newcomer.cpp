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

#include <iostream>

namespace tramvik {

std::string Newcomer::TakeStep() {
    // Not each time, since a tap elsewhere takes the choice of a vehicle back.
    if (isRestless && ++steps % 3 == 0 && game.Get<CTutorialHighlight>().IsActive()) {
        game.Press(Key::Escape);
        game.Tap(Vec2(Screen::Size()) * Vec2(0.96f, 0.06f));
        game.Tap(Vec2(Screen::Size()) * Vec2(0.5f, 0.98f));
    }
    if (game.CanTap("CommentatorRight/Continue")) {
        const std::string words = game.Text("Speech/Text");
        game.Tap("CommentatorRight/Continue");
        return words;
    }
    if (game.Get<CTutorialTextTooltipsPool>().IsTutorialHandActive()) {
        FollowTutorialHand(game);
        return "the hand";
    }
    for (const CTutorialTextTooltipsPoolBase* pool : std::initializer_list<CTutorialTextTooltipsPoolBase*>{
             &game.Get<CTutorialTextTooltipsPool>(), &game.Get<CTutorialTextTooltipsPoolForDispatchersButton>()}) {
        RectTransform* target = pool->PointedAt();
        if (target && target->Object().IsActiveInHierarchy()) {
            const Vec2 middle = screen_reader::FlipY(target->ScreenRect().Center());
            game.Tap(middle);
            return target->Object().Path();
        }
    }
    if (game.Get<CTutorialHighlight>().IsActive()) {
        return {};
    }
    // What every player does by themselves.
    for (const char* button : {"NewLevel/Claim", "SkipShowcase", "ClaimReward", "Claim", "CollectAll", "Collect",
                               "Dispatchers/Close", "Description/Close", "VehicleDetail/Close", "VehiclesMenu/Close"}) {
        if (play.TapIfOffered(button)) {
            return button;
        }
    }
    if (FollowSmartArrow()) {
        return "the arrow";
    }
    if (game.Sees("NewMaterial") || game.Managers().Progress->LastSeenLevel() >= LevelOfFreePlay) {
        play.MakeAMove();
        return "a contract";
    }
    return {};
}

bool Newcomer::FollowSmartArrow() {
    if (game.Mode() != EGameMode::World || !game.Get<CTutorialSmartArrowWorld>().IsShown()) {
        return false;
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
    return true;
}

bool Newcomer::IsGuided() const {
    return game.Get<CTutorialHighlight>().IsActive() || game.Get<CTutorialTextTooltipsPool>().IsActive() ||
           game.Sees("CommentatorRight");
}

void Newcomer::PlayUntil(const Moment& moment) {
    constexpr int MostSteps = 1000;
    for (int step = 0; !moment.second(); ++step) {
        if (step == MostSteps) {
            throw Exception(Format("Nothing leads to {0}. On screen:\n{1}", moment.first, screen_reader::List()));
        }
        const std::string done = TakeStep();
        game.Wait(1);
        if (!pictures.empty() && !done.empty() && std::exchange(lastStep, done) != done) {
            std::cout << picturesTaken << " " << done << std::endl;
            game.Shot(Format("{0}-{1:000}", pictures, picturesTaken++));
        }
    }
}

} // namespace tramvik
