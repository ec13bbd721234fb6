#include "support/app/Monkey.h"

#include "platform/base/Lists.h"
#include "platform/input/Input.h"
#include "platform/render/Screen.h"
#include "platform/scene/Application.h"
#include "platform/scene/GameObject.h"
#include "support/platform/Driver.h"
#include "support/platform/ScreenReader.h"

namespace tramvik {

void Monkey::Step() {
    const auto anywhere = [this] { return Vec2(random.Next(Screen::Width()), random.Next(Screen::Height())); };
    const int roll = random.Next(1000);
    if (roll < 2 || Application::IsQuitting()) {
        Note("restart");
        game.Restart();
    } else if (roll < 20) {
        const int seconds = 1 << random.Next(4, 15);
        Note(Format("skip {0}", seconds));
        game.Skip(seconds);
    } else if (roll < 70) {
        Note("key Escape");
        game.Press(Key::Escape);
    } else if (roll < 130) {
        const Vec2 from = anywhere();
        const Vec2 to = anywhere();
        Note(Format("drag {0} {1} {2} {3}", from.x, from.y, to.x, to.y));
        game.Drag(from, to);
    } else if (roll < 250) {
        const Vec2 point = anywhere();
        Note(Format("tap {0} {1}", point.x, point.y));
        game.Tap(point);
    } else {
        TapSomething();
    }
    if (roll % 25 == 0 && !Application::IsQuitting()) {
        game.Check();
    }
}

std::string Monkey::Trail() const {
    return Join("\n", moves);
}

void Monkey::TapSomething() {
    const std::vector<GameObject*> targets = screen_reader::Tappables();
    if (targets.empty()) {
        game.Wait(0.5f);
        return;
    }
    const GameObject& target = *targets[random.Next(CountOf(targets))];
    Note("tap " + target.Path());
    game.Tap(screen_reader::BoxOf(target).Center());
}

void Monkey::Note(std::string move) {
    constexpr std::size_t remembered = 8;
    moves.push_back(std::move(move));
    if (moves.size() > remembered) {
        moves.pop_front();
    }
}

} // namespace tramvik
