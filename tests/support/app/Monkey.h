#pragma once

#include "platform/base/DeviceClock.h"
#include "platform/base/Random.h"
#include "platform/base/Vector.h"
#include "support/app/LessonWatch.h"
#include "support/app/Promise.h"
#include "support/app/Reach.h"

#include <deque>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace tramvik {

class GameObject;
class Journey;

/// Ways to play in which much goes unnoticed otherwise.
struct MonkeyHabits {
    /// Connecting again heals what has gone wrong meanwhile.
    bool seldomReconnects = false;
    /// It never watches a video, nor pays in the store.
    bool isThrifty = false;
    /// The server, the store, the adverts and the sign-in answer late or never, or fail.
    bool isKeptWaiting = false;
};

/// Plays at random, with a taste for whatever it has touched least. The same seed on the same game makes the same
/// moves.
class Monkey {
public:
    Monkey(Journey& played, int seed, MonkeyHabits habitsToPlayBy = {})
        : game(played), reach(played), lesson(played), random(seed), habits(habitsToPlayBy) {}

    /// One move. Throws on whatever would fail a journey, on a map that stays deaf, on a screen with no way out, and on
    /// whatever would keep a player from going on.
    void Step();
    /// Quits and starts again with the right clock, whatever state the game is in.
    void Restart();
    /// Until the next move, nobody is kept waiting.
    void AnswerAtOnce();
    /// Ends the play. Whatever was paid for must have arrived by then, or its money must come back.
    void SettlePayments();
    /// The latest moves, a line each.
    std::string Trail() const;
    ReachCounts Counts() const { return reach.Counts(); }
    /// A digest of every move so far, with the time and the random numbers that it took. A replay has the same.
    std::uint64_t Fingerprint() const { return fingerprint; }

private:
    struct Move {
        /// How often it is made, compared with the others; with `seldomReconnects` the second number counts.
        int weight;
        int homebodyWeight;
        void (Monkey::*make)();
    };

    /// What can tell that a tap has done something.
    struct Traces {
        std::uint64_t look = 0;
        int requests = 0;
        int urls = 0;
        Amounts possessions;
        bool isTyping = false;

        bool operator==(const Traces&) const = default;
    };

    struct Acquaintance {
        /// Grows with every touch, and more slowly when touching it leads to requests.
        double wear = 0;
        /// Where it led last time; empty if nowhere.
        std::string leadsTo;
    };

    void Act();
    void MakeAnyMove();
    void TapSomething();
    void TapControl();
    void PlayMiniGame(const std::vector<GameObject*>& controls);
    /// The first gets its turn next.
    std::multimap<double, GameObject*> Rank(const std::vector<GameObject*>& controls);
    void TapThe(const GameObject& control);
    /// Whatever a tap on it leads to may be paid for later.
    void ReadNumbers(const GameObject& control);
    /// What it says, unless the effects of earlier taps may still come.
    void ReadPromise(const GameObject& control);
    /// Now and then twice, and then nothing may be paid for that the first half has brought up.
    void TapAt(Vec2 point);
    /// Fast, and then nothing that costs nothing may stay deaf to it.
    void TapOnAndOn(Vec2 point);
    void TapLandmark();
    /// Random points of the screen would seldom hit the land that the player owns.
    void UseCityTool();
    void TapAnywhere();
    void Drag();
    void Fling();
    void Wheel();
    void GoBack();
    void LeaveMenu();
    /// By the map. Chance would seldom find the way there, and hardly ever stay for a second move.
    void OpenMiniGame();
    void OpenTenCrates();
    /// Like a player who wants one thing done, it comes back to it from the map until it has had enough.
    void TakeUpHobby();
    void PursueHobby();
    /// From the map, tapping one after the other as far as it can. True if it got to the end.
    bool FollowWay(std::span<const std::string_view> buttons);
    /// Gives it a moment to appear. False if it does not.
    bool TapOnceThere(std::string_view button);
    /// Sends goods to a league contract, and sees the season out. Whatever has received goods must still be there.
    void OutstaySeason();
    void Type();
    void Idle();
    void SkipTime();
    void StayAwayForDays();
    /// Opens something shortly before an event, a season, an offer or the day ends, and lets that happen.
    void OutstayAnEnd();
    void Suspend();
    /// For so long that the game loads itself anew, in the middle of whatever a tap has begun.
    void LeaveLyingAround();
    /// As with a finger on the screen now and then, which keeps the game from loading itself anew.
    void SkipAwake(double seconds);
    void SetClockBack();
    /// A day or more ahead, two days back, the year 2000 or a month ahead. Nothing that was held before may be gone
    /// once the clock is right again.
    void StartWithWrongClock();
    /// While the game stays open.
    void SetClockRight();
    /// Before the next frame begins, so that no request is still dated by the old time.
    void StepClock(TimeSpan step);
    void LoseServer();
    void RestartRicher();
    void RestartWithClock(TimeSpan error);

    /// Decides how soon the next answers come.
    void SetPace();
    /// How many seconds it waits for what must come.
    float Patience() const;
    void SkipUntil(std::int64_t time);
    /// Before what must not be cut short by a slow server.
    void SendAll();
    void AwaitRest();
    /// Leaves every menu and crate. False if it did not get there.
    bool ReturnToMap();
    void CheckInput();
    void FollowLesson();
    /// The player can follow it, or leave it.
    void CheckLesson();
    /// Waits for the map to take input and for whatever is due to show.
    void CheckMap();
    /// Every button is marked as it would be after a restart.
    void CheckMarks();
    void CheckDates();
    /// Nothing on the screen may belong to what is over.
    void CheckEndings();

    /// The lower, the sooner a thing of this kind gets its turn.
    double Weariness(const std::string& kind);
    void Touch(const std::string& kind);
    /// The time spent in a place, as a multiple of the mean.
    double Familiarity(const std::string& somePlace) const;
    void LookAround();
    Traces FindTraces() const;
    void JudgeTap();
    /// Whatever was taken and given must be what stood there.
    void JudgePromise();
    bool HasMadeRequest();
    Vec2 Anywhere();
    void Imprint(std::string_view fact);
    void Note(std::string move);

    /// What a button does may wait for a short tween: a card that is claimed shrinks first.
    static constexpr float EffectSeconds = 0.5f;

    Journey& game;
    Reach reach;
    LessonWatch lesson;
    Random random;
    const MonkeyHabits habits;
    const DateTime start = DeviceClock::UtcNow();
    std::map<std::string, Acquaintance> known;
    /// The latest first. The present move has touched something if `hasTouched`.
    std::deque<Acquaintance*> touched;
    bool hasTouched = false;
    /// The last move has had the time to end.
    bool isAtRest = false;
    /// The button of the present move, and what there was before it.
    std::string tapped;
    bool lookedEnabled = false;
    Traces tracesBefore;
    int rewardsBefore = 0;
    /// Of the latest screens, with the last first.
    std::deque<std::set<int>> numbersRead;
    /// Those that stood there when the latest placing of buildings began. A building's price is only on its card, and
    /// finding a place for it may take any number of taps.
    std::deque<std::set<int>> numbersBeforePlacing;
    bool wasPlacing = false;
    /// What the button said, and what the player had before the tap.
    std::optional<Promise> promise;
    Amounts possessionsBefore;
    std::string textsBefore;
    /// Whoever has opened a page in the browser leaves the game for a while.
    int urlsSeen = 0;
    int requestsSeen = 0;
    int connectsSeen = 0;
    int rewardsSeen = 0;
    bool wasSending = false;
    /// The menu on top, with its tab, or else the mode.
    std::string place;
    std::map<std::string, int> stepsByPlace;
    /// The button that leads to it, and for how many moves it still matters.
    std::string_view hobby;
    int hobbyMoves = 0;
    int steps = 0;
    std::deque<std::string> moves;
    int stepsAwayFromMap = 0;
    /// How far the device's clock is ahead.
    TimeSpan clockError;
    std::uint64_t fingerprint = 0;
};

} // namespace tramvik
