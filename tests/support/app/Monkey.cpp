#include "support/app/Monkey.h"

#include "core/modes/GameModeManager.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "engine/menus/MenuBase.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/Lists.h"
#include "platform/base/Log.h"
#include "platform/render/Screen.h"
#include "platform/scene/Application.h"
#include "platform/scene/GameObject.h"
#include "sandbox/player/Player.h"
#include "sandbox/services/AdStandIns.h"
#include "sandbox/services/DeviceStandIns.h"
#include "sandbox/services/StandInServices.h"
#include "sandbox/services/StoreStandIns.h"
#include "services/ads/AdsManagerZT.h"
#include "support/app/Economy.h"
#include "support/app/Endings.h"
#include "support/app/Hindrances.h"
#include "support/app/HudMarks.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"
#include "support/platform/ScreenReader.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

namespace {

/// After this many moves in menus it looks for the way out, and after twice as many there is none.
constexpr int HomesickSteps = 300;
constexpr int StepsBetweenChecks = 10;
/// One move in so many does not wait for the last one's transition to end.
constexpr int StepsBetweenHastyMoves = 6;
/// After this many moves under a lesson it taps what that points out, and after twice as many that has led nowhere.
constexpr int StepsBeforeFollowingLesson = 15;

std::string PlaceOf(const Journey& game) {
    for (const CMenuManagerBase* menus : game.MenuManagers()) {
        if (!menus->OpenedMenus().empty()) {
            const CMenuBase& top = *menus->OpenedMenus().back();
            const auto* tabs = dynamic_cast<const CTabMenuBase*>(&top);
            return top.GetMenuName() + (tabs ? Format(" {0}", tabs->CurrentActiveTab()) : "");
        }
    }
    return GameStage::IsInGame() ? EnumName(game.Mode()) : "Loading";
}

/// The stand-ins whose answers a player can wait for.
std::array<sandbox::CStandIn*, 4> ServicesToWaitFor(const Journey& game) {
    const sandbox::CStandInServices& services = game.Services();
    return {services.store.get(), services.ads.get(), services.gamesSignIn.get(), services.socialSignIn.get()};
}

/// What a player on the map waits for; empty when nothing, or once something else shows.
std::string WhatMapLacks(const Journey& game) {
    if (!IsOnMap(game)) {
        return {};
    }
    const std::string deaf(DeafPartOfMap(game));
    return deaf.empty() ? FindNeglected(game) : deaf + " to take input";
}

} // namespace

void Monkey::Act() {
    if (Application::IsQuitRequested()) {
        return Restart();
    }
    if (steps == 0 && random.Next(2) == 0) {
        return RestartRicher();
    }
    if (habits.isThrifty && IsStandInShowing()) {
        return GoBack();
    }
    if (std::exchange(urlsSeen, CountOf(game.OpenedUrls())) != CountOf(game.OpenedUrls())) {
        return Suspend();
    }
    if (Input::IsTextEntryActive() && random.Next(2) == 0) {
        return Type();
    }
    if (lesson.MovesHeldBack() > StepsBeforeFollowingLesson) {
        return FollowLesson();
    }
    const bool isBored =
        stepsAwayFromMap > HomesickSteps || (stepsAwayFromMap > 0 && hobbyMoves == 0 && Familiarity(place) > 2);
    if (isBored && random.Next(3) == 0) {
        return GoBack();
    }
    MakeAnyMove();
}

void Monkey::Step() {
    game.AwaitOutside();
    SetPace();
    Imprint(Format("{0} {1}", SharedRandom::Bits(), DeviceClock::UtcNow().UnixSeconds()));
    // A mended effect that draws one number more must not change every later step of the replay.
    SharedRandom::Seed(random.Next(1 << 30));
    Act();
    if (Application::IsQuitRequested()) {
        return;
    }
    isAtRest = random.Next(StepsBetweenHastyMoves) > 0;
    if (isAtRest) {
        AwaitRest();
        JudgeTap();
    }
    tapped.clear();
    LookAround();
    if (Application::IsQuitRequested()) {
        return;
    }
    CheckLesson();
    if (std::exchange(connectsSeen, reach.ConnectCount()) != reach.ConnectCount()) {
        // What had kept the player from the map may begin anew.
        stepsAwayFromMap = 0;
        CheckDates();
    }
    if (random.Next(StepsBetweenChecks) == 0) {
        CheckInput();
    }
}

void Monkey::Restart() {
    RestartWithClock({});
}

void Monkey::RestartWithClock(TimeSpan error) {
    Note("restart");
    stepsAwayFromMap = 0;
    touched.clear();
    hasTouched = false;
    DeviceClock::Freeze(DeviceClock::UtcNow() - clockError + error, DeviceClock::UtcOffset());
    clockError = error;
    game.Relaunch();
}

void Monkey::SettlePayments() {
    constexpr int MostLoads = 10;
    const auto isSettled = [this] { return game.Services().store->OpenPayments().empty(); };
    AnswerAtOnce();
    for (int load = 0; load < MostLoads && (load == 0 || !isSettled()); ++load) {
        // Each load settles one. The first also ends whatever waits for a lost server.
        Restart();
        game.Wait(5);
    }
    if (!isSettled()) {
        throw Exception("Money was paid, and nothing has come of it");
    }
}

std::string Monkey::Trail() const {
    return Join("\n", moves);
}

void Monkey::SetPace() {
    if (!habits.isKeptWaiting) {
        return;
    }
    constexpr int LongestDelay = 10;
    // Half of the answers are prompt.
    const auto delay = [this] { return static_cast<float>(std::max(0, random.Next(-LongestDelay, LongestDelay + 1))); };
    for (sandbox::CStandIn* service : ServicesToWaitFor(game)) {
        service->answerSeconds = random.Next(20) == 0 ? sandbox::CStandIn::Never : delay();
        service->fails = random.Next(20) == 0;
    }
    const bool isLost = !habits.seldomReconnects && random.Next(1000) == 0;
    game.ServerPace().answerSeconds = isLost ? SlowServer::Never : delay();
}

void Monkey::AnswerAtOnce() {
    for (sandbox::CStandIn* service : ServicesToWaitFor(game)) {
        service->answerSeconds = 0;
        service->fails = false;
    }
    game.ServerPace().answerSeconds = 0;
}

float Monkey::Patience() const {
    // An advert that never reports is given up after three minutes.
    return habits.isKeptWaiting ? 240 : 30;
}

void Monkey::SendAll() {
    game.ServerPace().Hurry();
    CServerHits::Current().SendBeforeExit();
}

void Monkey::AwaitRest() {
    const auto isMoving = [](const CMenuManagerBase* menus) { return menus->CurrentProcessingMenu() != nullptr; };
    const auto isAtRest = [&] {
        reach.Glimpse();
        return Application::IsQuitRequested() ||
               (game.IsReady() && std::ranges::none_of(game.MenuManagers(), isMoving));
    };
    game.WaitUntil(isAtRest, "loads and transitions to end", Patience());
}

bool Monkey::ReturnToMap() {
    constexpr int DeepestMenu = 12;
    for (int tries = 0; tries < DeepestMenu && !IsOnMap(game) && !Application::IsQuitRequested(); ++tries) {
        LeaveMenu();
        AwaitRest();
    }
    return !Application::IsQuitRequested() && IsOnMap(game);
}

void Monkey::CheckInput() {
    AnswerAtOnce();
    // While an advert plays, no move leads anywhere. A restart ends it, too.
    const auto isAdvertOver = [] {
        return CBaseGame::IsNull() || !CBaseGame::Instance().AdsManager->IsAdProcessingOverlayActive();
    };
    game.WaitUntil(isAdvertOver, "an advert to end", Patience());
    // An advert halts the game's time, and with it whatever has locked the input.
    game.Check(Patience());
    if (stepsAwayFromMap > 2 * HomesickSteps) {
        throw Exception("There is no way back to the map. On screen:\n" + screen_reader::List());
    }
    CheckMap();
}

void Monkey::FollowLesson() {
    const GameObject& wanted = lesson.Wanted();
    Note("follow the lesson to " + wanted.Path());
    ReadNumbers(wanted);
    game.Tap(screen_reader::BoxOf(wanted).Center());
}

void Monkey::CheckLesson() {
    // A vehicle's card wants two taps in a row, and so lets go of whoever taps elsewhere in between.
    constexpr int MostTaps = 2;
    for (int taps = 0; lesson.Look() == ELessonState::GivenUp; ++taps) {
        if (taps == MostTaps) {
            throw Exception("A lesson points at what leads nowhere. On screen:\n" + screen_reader::List());
        }
        FollowLesson();
        AwaitRest();
    }
    if (lesson.MovesInVain() > 2 * StepsBeforeFollowingLesson) {
        throw Exception("A lesson leaves no tap that leads on. On screen:\n" + screen_reader::List());
    }
}

void Monkey::CheckMap() {
    constexpr float Pause = 0.5f;
    std::string lack = WhatMapLacks(game);
    for (float waited = 0; !lack.empty(); waited += Pause) {
        if (waited >= Patience()) {
            throw Exception(Format("The map waits in vain for {0}. On screen:\n{1}", lack, screen_reader::List()));
        }
        game.Wait(Pause);
        lack = WhatMapLacks(game);
    }
    CheckMarks();
}

void Monkey::CheckMarks() {
    // Some follow the clock once a second.
    constexpr int MostLooks = 3;
    std::string stale;
    for (int looks = 0; looks < MostLooks; ++looks) {
        stale = IsOnMap(game) ? FindStaleMarks(game) : std::string();
        if (stale.empty()) {
            return;
        }
        game.Wait(1);
    }
    throw Exception("A restart would change the marks on the map: " + stale);
}

void Monkey::CheckDates() {
    const std::vector<std::string> wrong = FindPastTimesAfter(game.Server().Clock().Now(), game.Server().Player());
    if (!wrong.empty()) {
        throw Exception("After a connect, times of the past lie in the future: " + Join(", ", wrong));
    }
}

void Monkey::CheckEndings() {
    constexpr float Moment = 3;
    game.Wait(Moment);
    AwaitRest();
    const bool isOnAMap = GameStage::IsInGame() && Contains(CGameModeManager::MainGameModes, game.Mode());
    if (!isOnAMap || IsStandInShowing()) {
        return;
    }
    if (const std::vector<std::string> overstayed = FindOverstayed(game); !overstayed.empty()) {
        throw Exception("It is over, but still on the screen: " + Join(", ", overstayed));
    }
}

Monkey::Traces Monkey::FindTraces() const {
    return {.look = screen_reader::Look(),
            .requests = reach.RequestCount(),
            .urls = CountOf(game.OpenedUrls()),
            .possessions = GameStage::IsInGame() ? Possessions(game) : Amounts(),
            .isTyping = Input::IsTextEntryActive()};
}

void Monkey::JudgeTap() {
    if (tapped.empty() || Application::IsQuitRequested()) {
        return;
    }
    JudgePromise();
    if (lookedEnabled) {
        const auto hasLeftTraces = [this] { return FindTraces() != tracesBefore; };
        if (!hasLeftTraces()) {
            game.Wait(EffectSeconds);
        }
        reach.CountTap(tapped, !hasLeftTraces());
    }
}

void Monkey::JudgePromise() {
    // A load brings whatever the server has meanwhile.
    if (!promise || reach.ConnectCount() != connectsSeen) {
        return;
    }
    game.Wait(EffectSeconds);
    const std::string breach =
        GameStage::IsInGame() ? promise->FindBreach(possessionsBefore, Possessions(game)) : std::string();
    if (breach.empty()) {
        return;
    }
    // A purchase, or a return to the map, brings along whatever waits on the server, which hears of it a little later.
    game.Wait(EffectSeconds);
    if (reach.RewardCount() == rewardsBefore) {
        throw Exception(Format("After a tap on \"{0}\", {1}. On screen:\n{2}", tapped, breach, textsBefore));
    }
}

double Monkey::Weariness(const std::string& kind) {
    const Acquaintance& thing = known[kind];
    const double destination = thing.leadsTo.empty() ? 1 : 0.1 + Familiarity(thing.leadsTo);
    return (1 + thing.wear) * destination * (0.2 + random.NextDouble());
}

void Monkey::Touch(const std::string& kind) {
    constexpr std::size_t longestWayToRequest = 5;
    touched.push_front(&known[kind]);
    touched.resize(std::min(touched.size(), longestWayToRequest));
    touched.front()->wear += 1;
    hasTouched = true;
}

double Monkey::Familiarity(const std::string& somePlace) const {
    const auto found = stepsByPlace.find(somePlace);
    return found == stepsByPlace.end() ? 0 : 1.0 * found->second * CountOf(stepsByPlace) / steps;
}

void Monkey::LookAround() {
    game.AwaitOutside();
    const std::string before = std::exchange(place, PlaceOf(game));
    const bool hasMadeRequest = HasMadeRequest();
    if (std::exchange(hasTouched, false)) {
        if (place != before) {
            touched.front()->leadsTo = place;
        }
        if (hasMadeRequest) {
            for (Acquaintance* step : std::exchange(touched, {})) {
                step->wear -= 0.8;
            }
        }
    }
    reach.Observe();
    ++steps;
    ++stepsByPlace[place];
    // Crates that wait one behind another, all on a slow line, keep the player from the map for long.
    const bool hasTakenReward = std::exchange(rewardsSeen, reach.RewardCount()) != reach.RewardCount();
    stepsAwayFromMap = IsOnMap(game) || hasTakenReward ? 0 : stepsAwayFromMap + 1;
}

bool Monkey::HasMadeRequest() {
    const bool isSending = GameStage::IsInGame() && CServerHits::Client().IsBusy();
    const bool wasIdle = !std::exchange(wasSending, isSending);
    const int before = std::exchange(requestsSeen, reach.RequestCount());
    return wasIdle && (isSending || requestsSeen > before);
}

Vec2 Monkey::Anywhere() {
    return Vec2{random.Next(Screen::Width()), random.Next(Screen::Height())};
}

void Monkey::Imprint(std::string_view fact) {
    fingerprint = std::hash<std::string>()(Format("{0} {1}", fingerprint, fact)) % 1'000'000'000;
}

void Monkey::Note(std::string move) {
    constexpr std::size_t remembered = 15;
    Imprint(move);
    Log::Info(Format("Monkey | {0} [{1}]", move, fingerprint));
    moves.push_back(std::move(move));
    if (moves.size() > remembered) {
        moves.pop_front();
    }
}

} // namespace tramvik
