/*
 * Makes the random player's moves, through the game's own input and by shifting time, the clock
 * and the server. MakeAnyMove draws a move by weight; taps on controls go through TapThe, which
 * leaves in `tapped`, `promise` and the members about the time before the tap what Step judges
 * once the screen is at rest. Longer moves are built from shorter ones, such as ReturnToMap,
 * TapOnceThere, AwaitRest and SkipAwake, and several check their own outcome. Random draws must
 * keep their number and order, or a seed no longer repeats its play.
 */
#include "support/app/Monkey.h"

#include "art/kit/Faces.h"
#include "city/builder/BuildingBuilder.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/roads/RoadBuilder.h"
#include "core/activity/PlayerActivityChecker.h"
#include "core/camera/Movement.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/menus/MenuBase.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "menus/placement/MenuBuildBuilding.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Selectable.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/canvas/events/EventSystem.h"
#include "platform/scene/Application.h"
#include "platform/scene/Collider.h"
#include "platform/scene/GameObject.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "protocol/values/ServerData.h"
#include "sandbox/player/Player.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/Endings.h"
#include "support/app/Hindrances.h"
#include "support/app/Journey.h"
#include "support/app/Keepsakes.h"
#include "support/app/Steps.h"
#include "support/app/Windfall.h"
#include "support/platform/DoubleTap.h"
#include "support/platform/ScreenReader.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

constexpr int ClosedPort = 1;
// A hold of this length in TapLandmark is meant to pick a building up, while one of 0.6 seconds is
// the short alternative.
constexpr float SecondsToLiftBuilding = 1.5f;
// TapSomething stays with the mini-game's own controls unless it draws 0 out of this many, so 29
// times in 30.
constexpr int MovesPerMiniGame = 30;
// Drawn only after a burst has been ruled out: of 500 taps about 10 are bursts, and of the other
// 490 about 49 are double.
constexpr int TapsPerDoubleTap = 10;
constexpr int TapsPerBurst = 50;

/// What the items of one list have in common: "Shop/Card/Buy" for any offer's button.
std::string KindOf(const GameObject& object) {
    const auto* menu = object.FindInParents<CMenuBase>();
    std::string kind = Format("{0}/{1}/{2}", menu ? menu->GetMenuName() : "", object.Parent()->Name(), object.Name());
    // Without their digits, "Card3/Buy" and "Card12/Buy" are one kind and share their wear, so a
    // long list does not get a turn for each row. The unsigned parameter matters, because
    // std::isdigit is undefined for the negative chars that UTF-8 can yield.
    std::erase_if(kind, [](unsigned char c) { return std::isdigit(c); });
    return kind;
}

// Empty outside the game, so callers must ask whether a currency is there before they look it up
// with at().
std::map<ECurrency, int> Purse(const Journey& game) {
    std::map<ECurrency, int> purse;
    if (GameStage::IsInGame()) {
        for (const ECurrency currency : EnumValues<ECurrency>()) {
            purse[currency] = game.Balance(currency);
        }
    }
    return purse;
}

/// A button that gets something done, and may cost something.
bool IsForActing(const GameObject& control) {
    const auto* face = control.Find<kit::ButtonFace>();
    return face && Contains(std::array{kit::Role::Confirm, kit::Role::Spend, kit::Role::Special}, face->GetRole());
}

/// Neither grey nor dimmed.
bool LooksEnabled(const GameObject& control) {
    constexpr float FaintestAlpha = 0.7f;
    // A control without a face cannot be grey, so its opacity alone decides; an alpha of exactly
    // 0.7 still passes.
    const auto* face = control.Find<kit::ButtonFace>();
    const bool isGrey = face && face->GetRole() == kit::Role::Unavailable;
    return !isGrey && CanvasGroup::AlphaOf(control) >= FaintestAlpha;
}

/// Like a player, it goes for the buttons that get something done.
double Reluctance(const GameObject& control) {
    // Weariness is multiplied by this, and the lowest goes first: a button for acting that has
    // been used until its weariness is 5 draws level with another control at 1.
    return IsForActing(control) ? 0.2 : 1;
}

/// What a tap would reach; null where nothing takes it.
const GameObject* ControlAt(Vec2 point) {
    // Only the graphic that the raycast returns counts. If it belongs to no Selectable the answer
    // is null, even when a control lies behind it.
    const Graphic* hit = EventSystem::Raycast(screen_reader::FlipY(point));
    const auto* control = hit ? hit->Object().FindInParents<Selectable>() : nullptr;
    return control ? &control->Object() : nullptr;
}

/// The kind of button that a tap would reach; empty where it can cost nothing.
std::string KindOfButtonAt(Vec2 point) {
    const GameObject* control = ControlAt(point);
    return control && IsForActing(*control) ? KindOf(*control) : "";
}

/// Roads are being laid, or buildings placed, and no menu or dialog is in front.
bool IsCityToolOpen(const Journey& game) {
    // Whether the game is running must be asked first, since the other conditions look up parts of
    // it.
    return GameStage::IsInGame() && game.Mode() == EGameMode::City && !game.Get<CMenuManagerGlobal>().IsActive() &&
           !CBaseGame::Instance().BasicMenuManager->IsActive() &&
           (game.Get<CRoadBuilder>().IsActive() || game.Get<CBuildingBuilder>().IsActive());
}

// A failure is passed on only if the tool is still open afterwards and the input is free;
// otherwise the move just ends early.
void FollowHand(Journey& game) {
    try {
        FollowTutorialHand(game);
    } catch (const Exception&) {
        // A late answer may have brought a dialog, or a reward that locks the input until it shows.
        if (IsCityToolOpen(game) && !game.Get<CMainMenu>().InputBlocker->InputIsLocked()) {
            throw;
        }
    }
}

/// Those of the league that have received goods, as the server has them.
std::vector<std::string> BegunLeagueContracts(const sandbox::SPlayer& player) {
    std::vector<std::string> begun;
    for (const CContractItemDto& contract : player.state.Contracts.Contracts) {
        // With 100 of 100 still to deliver a contract is untouched and left out; with 60 of 100 it
        // counts as begun.
        if (contract.Type == EContractType::League &&
            contract.RemainingMaterialAmount < contract.InitialMaterialAmount) {
            begun.push_back(contract.Id);
        }
    }
    return begun;
}

bool IsCell(const GameObject& control) {
    const std::string path = control.Path();
    return path.find("/Blocks/") != std::string::npos || path.find("/Boxes/") != std::string::npos;
}

/// Everything that a player can tap on the page of a mini-game. What lies in the dark of a mine is out of reach, and
/// where it is hollow there is nothing to dig.
std::vector<GameObject*> MiniGameControls() {
    std::vector<GameObject*> controls = screen_reader::Controls();
    std::erase_if(controls, [](const GameObject* control) {
        const std::string path = control->Path();
        const bool isInGame =
            path.find("/MiniGamePage/") != std::string::npos || path.find("/GameplayPage/") != std::string::npos;
        const GameObject* shadow = isInGame ? control->FindChild("Shadow") : nullptr;
        // A control without a "Shadow" child is never sorted out here. One that has it is of use
        // only when the shadow is fully transparent and its own image is not.
        const bool isNoUse = shadow && (shadow->Get<Image>().Alpha() > 0 || control->Get<Image>().Alpha() == 0);
        return !isInGame || isNoUse || !screen_reader::WhyUntappable(*control).empty();
    });
    return controls;
}

} // namespace

void Monkey::MakeAnyMove() {
    // clang-format off
    static constexpr Move repertoire[] = {
        {1600, 1600, &Monkey::TapSomething},
        {  50,   50, &Monkey::TapAnywhere},
        {  20,   20, &Monkey::Drag},
        {  60,   60, &Monkey::Fling},
        {  20,   20, &Monkey::Wheel},
        {  70,   70, &Monkey::GoBack},
        {  20,   20, &Monkey::OpenMiniGame},
        {   6,    6, &Monkey::OpenTenCrates},
        {   6,    6, &Monkey::TakeUpHobby},
        {  20,   20, &Monkey::Idle},
        {  40,   40, &Monkey::SkipTime},
        {   3,    3, &Monkey::StayAwayForDays},
        {   6,    6, &Monkey::OutstayAnEnd},
        {   4,    4, &Monkey::OutstaySeason},
        {   4,    4, &Monkey::Suspend},
        {  12,    0, &Monkey::LeaveLyingAround},
        {   2,    0, &Monkey::SetClockBack},
        {   4,    0, &Monkey::StartWithWrongClock},
        {   3,    0, &Monkey::LoseServer},
        {   5,    1, &Monkey::RestartRicher},
    };
    // clang-format on
    if (hobbyMoves > 0 && random.Next(10) > 0) {
        // While a hobby lasts, nine moves in ten go to it, and the tenth is drawn from the table
        // like any other.
        return PursueHobby();
    }
    const auto weight = habits.seldomReconnects ? &Move::homebodyWeight : &Move::weight;
    int total = 0;
    for (const Move& move : repertoire) {
        total += move.*weight;
    }
    int roll = random.Next(total);
    for (const Move& move : repertoire) {
        // Each weight is taken off the roll until it falls below 0. A roll of 1655 becomes 55,
        // then 5, then -15, which means Drag. A weight of 0 cannot push the roll below 0, so such
        // a move is never made.
        roll -= move.*weight;
        if (roll < 0) {
            return (this->*move.make)();
        }
    }
}

void Monkey::TapSomething() {
    if (IsCityToolOpen(game) && random.Next(2) == 0) {
        return UseCityTool();
    }
    // PlaceOf puts a space between a menu's name and its tab, so this matches any tab of these two
    // menus. `place` dates from the end of the last move, and the screen may have changed since;
    // hence the check below for controls that are really there.
    const bool isAtMiniGame = place.starts_with("LiveEvent ") || place.starts_with("StandaloneMiniGame ");
    if (isAtMiniGame && random.Next(MovesPerMiniGame) > 0) {
        if (const std::vector<GameObject*> controls = MiniGameControls(); !controls.empty()) {
            return PlayMiniGame(controls);
        }
    }
    // The scene is tapped in one of three moves, and only on a map that takes input; otherwise a
    // control gets the turn.
    const bool prefersScene = random.Next(3) == 0 && IsOnMap(game) && DeafPartOfMap(game).empty();
    prefersScene ? TapLandmark() : TapControl();
}

// `controls` must not be empty, because the first of the ranking is taken unseen.
void Monkey::PlayMiniGame(const std::vector<GameObject*>& controls) {
    // They are so many of one kind that a turn for each kind would hardly ever dig.
    std::vector<GameObject*> cells = controls;
    std::erase_if(cells, [](const GameObject* control) { return !IsCell(*control); });
    // Two moves in three dig, if there is a cell to dig. The rest go through the ranking, where
    // cells compete with the page's other buttons.
    if (!cells.empty() && random.Next(3) > 0) {
        // The lower of two, since a mine leads down.
        const GameObject& one = *cells[random.Next(CountOf(cells))];
        const GameObject& other = *cells[random.Next(CountOf(cells))];
        // The y of these boxes grows downwards, so the greater one is lower. Both draws may hit
        // the same cell, which is then tapped.
        TapThe(screen_reader::BoxOf(one).y > screen_reader::BoxOf(other).y ? one : other);
    } else {
        TapThe(*Rank(controls).begin()->second);
    }
}

std::multimap<double, GameObject*> Monkey::Rank(const std::vector<GameObject*>& controls) {
    std::multimap<double, GameObject*> ranks;
    for (GameObject* control : controls) {
        // Weariness draws a random number for each control, so two rankings of the same screen
        // differ. An untouched kind that has led nowhere yet gets 0.2 to 1.2, and a button for
        // acting a fifth of that, 0.04 to 0.24. The multimap keeps controls that happen to tie.
        ranks.emplace(Weariness(KindOf(*control)) * Reluctance(*control), control);
    }
    return ranks;
}

void Monkey::TapControl() {
    std::multimap<double, GameObject*> controls = Rank(screen_reader::Controls());
    // The scene takes its turn with them, for laying roads and moving buildings.
    const std::string backdrop = place + "/Backdrop";
    // Null stands for the scene. Halving its weariness brings it up sooner than a control that is
    // just as worn.
    controls.emplace(Weariness(backdrop) / 2, nullptr);
    // From the least wearisome on, the first that can be tapped is taken. The scene is always
    // among them and needs no such test, so the search ends there at the latest.
    for (const auto& [weariness, control] : controls) {
        if (!control) {
            Touch(backdrop);
            return random.Next(2) == 0 ? TapAnywhere() : Fling();
        }
        if (screen_reader::WhyUntappable(*control).empty()) {
            return TapThe(*control);
        }
    }
}

// Order matters here: the state before the tap has to be recorded before TapAt changes it. When a
// move taps several controls in turn, each overwrites the record of the one before, so Step judges
// the last.
void Monkey::TapThe(const GameObject& control) {
    // A list on the move would bring another button under the finger than the one that was read.
    if (isAtRest && IsForActing(control) && !game.AwaitStandstill(control)) {
        // Nothing has been noted yet, so a button that will not stand still gains no wear, and
        // `tapped` stays empty, which leaves JudgeTap with nothing to judge.
        return;
    }
    Touch(KindOf(control));
    Note("tap " + control.Path());
    tapped = KindOf(control);
    // A list on the move takes no taps.
    lookedEnabled = isAtRest && LooksEnabled(control);
    tracesBefore = FindTraces();
    rewardsBefore = reach.RewardCount();
    ReadPromise(control);
    // TapAt withdraws the promise when it taps twice or in a burst. One that existed before and is
    // gone afterwards therefore tells of a hasty hand.
    const bool mayPay = promise.has_value();
    TapAt(screen_reader::BoxOf(control).Center());
    if (mayPay && !promise) {
        // What the later taps of a hasty hand bring must not be taken for the next button's doing.
        game.Wait(EffectSeconds);
    }
}

// Keeps the numbers of the last screens, since a price may have been shown some taps before the
// button that takes it.
void Monkey::ReadNumbers(const GameObject& control) {
    constexpr std::size_t ScreensRemembered = 8;
    if (GameStage::IsInGame() && game.Mode() == EGameMode::City) {
        const bool isPlacing = game.Get<CBuildingBuilder>().IsActive();
        // The exchange stands first so that `wasPlacing` is also updated when placing ends. The
        // condition holds only on the first look after it began, and the copy is made before the
        // present screen is added.
        if (!std::exchange(wasPlacing, isPlacing) && isPlacing) {
            numbersBeforePlacing = numbersRead;
        }
    }
    numbersRead.push_front(NumbersInSightOf(control));
    // The minimum keeps a short list short; a plain resize to 8 would fill it up with empty sets.
    numbersRead.resize(std::min(numbersRead.size(), ScreensRemembered));
}

void Monkey::ReadPromise(const GameObject& control) {
    // Must come before the early return below, or JudgePromise would hold this tap to what an
    // earlier button said.
    promise.reset();
    // Read even if this button promises nothing, because a later one may charge what stands here
    // now.
    ReadNumbers(control);
    // On the map, a button only leads on; what the menu before it still pays is not its doing.
    const bool canPay = control.FindInParents<CMenuBase>() && IsForActing(control);
    if (habits.isKeptWaiting || !canPay || !GameStage::IsInGame()) {
        return;
    }
    // "Collect all" adds up what each card shows.
    const bool addsUp = control.Name().ends_with("All");
    // A building's last upgrade brings a gift, which is a surprise.
    const bool surprises = control.Name() == "Claim" && control.FindInParents<CMenuBuildingDetail>();
    // A gift that is still to be chosen comes once the shop opens over it.
    const bool holdsGift = game.Get<CMenuManagerGlobal>().IsMenuActive(EGlobalMenuId::ContainerReward);
    promise = Promise{.price = PriceOn(control), .isBinding = isAtRest && !addsUp && !surprises && !holdsGift};
    const bool doubles = screen_reader::TextOf(control) == "x2" || control.Name().ends_with("Double");
    // With a factor of 2, a 50 on the screen is entered as 100 and not as 50 as well, so a
    // doubling button that pays out the single amount has no match from that number.
    const int factor = doubles ? 2 : 1;
    // A copy, so that the screens from before the placing are added for this promise alone. At
    // most 8 and 8 make 16.
    std::deque<std::set<int>> screens = numbersRead;
    if (control.FindInParents<CMenuBuildBuilding>()) {
        screens.insert(screens.end(), numbersBeforePlacing.begin(), numbersBeforePlacing.end());
    }
    for (const std::set<int>& numbers : screens) {
        for (const int number : numbers) {
            promise->numbers.insert(factor * number);
        }
    }
    possessionsBefore = Possessions(game);
    textsBefore = Join(" ; ", screen_reader::Texts());
}

void Monkey::TapAt(Vec2 point) {
    // One tap in 50 becomes a burst. A plain single tap is the only way through here that keeps
    // the promise.
    if (random.Next(TapsPerBurst) == 0) {
        return TapOnAndOn(point);
    }
    if (random.Next(TapsPerDoubleTap) > 0) {
        return game.Tap(point);
    }
    Note("  twice");
    // Two taps may pay for two things, which the promise of a single button cannot cover. The
    // purses below take over the check.
    promise.reset();
    const std::string meant = KindOfButtonAt(point);
    const std::map<ECurrency, int> atFirst = Purse(game);
    game.Tap(point);
    // Read between the two taps, as the first may have put another button under the finger. The
    // purse read next separates what each half has paid.
    const std::string found = KindOfButtonAt(point);
    const std::map<ECurrency, int> before = Purse(game);
    // What the first half has ordered may come, and make the button good for more, before the second.
    constexpr std::array Pauses{0.2f, 0.35f, 0.5f};
    const bool hasReached = TapAgain(game, Pauses.at(static_cast<std::size_t>(random.Next(CountOf(Pauses)))));
    // From 5 tickets, 4 may be left; 3 is less than 5 - 1 and throws. The look at `atFirst` guards
    // against a first tap made outside the game, where the purse is empty.
    if (atFirst.contains(ECurrency::SkipItToken) && GameStage::IsInGame() &&
        game.Balance(ECurrency::SkipItToken) < atFirst.at(ECurrency::SkipItToken) - 1) {
        throw Exception(Format("A double tap on \"{0}\" spent two skip tickets", meant));
    }
    const std::map<ECurrency, int> atLast = Purse(game);
    const auto paid = [](const std::map<ECurrency, int>& from, const std::map<ECurrency, int>& to) {
        // Either purse is empty if the game was not running then, and at() would throw on it. Such
        // a half counts as not paid.
        return !from.empty() && !to.empty() && to.at(ECurrency::HardCurrency) < from.at(ECurrency::HardCurrency);
    };
    // Cash must have gone down in both halves. From 100 to 80 and then to 80 is fine, but on to 60
    // is not.
    if (paid(atFirst, before) && paid(before, atLast)) {
        throw Exception(Format("A double tap on \"{0}\" paid cash twice", meant));
    }
    // What follows concerns only a second tap that arrived, on a button for acting of another kind
    // than the first one's.
    if (!hasReached || found.empty() || found == meant) {
        // What the first half has bought may be paid for only now, once the row has shrunk.
        return;
    }
    // Measured from between the taps, so that what the first one paid is not held against the
    // second. Here a fall in any currency counts.
    for (const auto& [currency, amount] : atLast) {
        if (before.contains(currency) && amount < before.at(currency)) {
            throw Exception(Format("A double tap on \"{0}\" went on to \"{1}\" and paid {2} of {3}", meant, found,
                                   before.at(currency) - amount, currency));
        }
    }
}

void Monkey::TapOnAndOn(Vec2 point) {
    constexpr int Taps = 10;
    constexpr float LongestDeaf = 1;
    const float pause = random.Next(2) == 0 ? 0.2f : 0.4f;
    Note("  on and on");
    promise.reset();
    game.Tap(point);
    Ref<const GameObject> control;
    float deafSeconds = 0;
    for (int taps = 0; taps < Taps; ++taps) {
        // Looked up before each tap, because the last one may have replaced the control. Only time
        // on the same control adds up.
        const Ref<const GameObject> before = std::exchange(control, ControlAt(point));
        // A control with an enabled DeliberateTaps may ignore fast taps, and a disabled one may
        // ignore any, so neither counts as deaf.
        const bool isFree = control && control->Get<Selectable>().IsEnabled() &&
                            !(control->Find<DeliberateTaps>() && control->Get<DeliberateTaps>().IsEnabled());
        // The first round has nothing to compare with and stays at 0. At a pause of 0.4 the sum
        // goes 0.4, 0.8, 1.2, so a control that takes nothing fails in the fourth round. A tap
        // that gets through sets it back to 0.
        deafSeconds = isFree && control == before ? deafSeconds + pause : 0;
        if (TapAgain(game, pause)) {
            deafSeconds = 0;
        } else if (deafSeconds > LongestDeaf) {
            throw Exception(Format("\"{0}\" takes no fast taps", KindOf(*control)));
        }
    }
}

void Monkey::TapLandmark() {
    const auto kindOf = [](const Collider& collider) {
        // Dereferenced without a check, so this may be called only for colliders that have a
        // handler, as the loop below makes sure. Through the reference, typeid names the actual
        // class, and all landmarks of one class share their wear.
        const ICollisionHandler& handler = *collider.Object().Find<ICollisionHandler>();
        return TypeName(typeid(handler));
    };
    std::multimap<double, Ref<Collider>> landmarks;
    for (Collider* collider : GameObject::FindAllAnywhere<Collider>()) {
        if (collider->Object().Find<ICollisionHandler>()) {
            landmarks.emplace(Weariness(kindOf(*collider)), collider);
        }
    }
    if (landmarks.empty()) {
        return TapAnywhere();
    }
    const Collider& landmark = *landmarks.begin()->second;
    const Vec3 middle = landmark.WorldBounds().center;
    Touch(kindOf(landmark));
    Note("look at and tap " + landmark.Object().Path());

    game.Get<CMovement>().SetCameraWorldPosition({middle.x, 0, middle.z});
    game.Wait(0.1f);
    // Frames have passed during the wait, and something may have opened over the map. The point is
    // worked out only now, as it depends on where the camera has come to stand.
    if (IsOnMap(game)) {
        const Vec2 point = OnScreen(game, middle);
        // One in five is a hold, short or long by equal chance. The others may still turn into a
        // double tap or a burst.
        random.Next(5) == 0 ? game.Hold(point, random.Next(2) == 0 ? 0.6f : SecondsToLiftBuilding) : TapAt(point);
    }
}

void Monkey::UseCityTool() {
    if (game.Get<CTutorialTextTooltipsPool>().IsTutorialHandActive()) {
        Note("follow the hand");
        // A dialog may be on its way.
        game.Wait(0.5f);
        // Asked again, since the wait may have brought up the very dialog that would cover the
        // hand's target.
        if (IsCityToolOpen(game)) {
            FollowHand(game);
        }
        return;
    }
    const auto buildings = GameObject::FindAllAnywhere<CCityBuildingBase>();
    // A building in hand becomes the centre, so that a drag has a good chance to begin on it and
    // move it; otherwise any of the city's buildings will do.
    const bool isCarrying = game.Get<CBuildingBuilder>().ActiveState() == EBuildBuildingState::Edit;
    const Vec3 middle = isCarrying ? game.Get<CBuildingBuilder>().ActiveRequest().Building->CenterPosition()
                                   : buildings[random.Next(CountOf(buildings))]->CenterPosition();
    const auto near = [&](int cells) {
        // The braces matter: they fix that x is drawn before z. In a call with parentheses the
        // compiler may choose the order, and a replay could part ways with the first play.
        return middle + Vec3{random.Next(-cells, cells + 1), 0, random.Next(-cells, cells + 1)};
    };
    // A road may start up to 4 units away along each axis, but for buildings the start stays
    // within 1 to keep close to the one in the middle.
    const Vec3 from = near(game.Get<CRoadBuilder>().IsActive() ? 4 : 1);
    const Vec3 to = near(4);
    const bool drags = random.Next(3) > 0;
    Note(Format("look at and {0} the ground at {1} {2}", drags ? "drag over" : "tap", from.x, from.z));

    game.Get<CMovement>().SetCameraWorldPosition({middle.x, 0, middle.z});
    game.Wait(0.1f);
    if (IsCityToolOpen(game)) {
        drags ? game.Drag(OnScreen(game, from), OnScreen(game, to)) : game.Tap(OnScreen(game, from));
    }
}

void Monkey::TapAnywhere() {
    const Vec2 point = Anywhere();
    Note(Format("tap {0} {1}", point.x, point.y));
    if (const GameObject* control = ControlAt(point)) {
        // Even a chance tap may open a card or spend something, and later promises need the
        // numbers that stood here. `tapped` is not set, so the tap itself is not judged.
        ReadNumbers(*control);
    }
    game.Tap(point);
}

void Monkey::Drag() {
    const Vec2 from = Anywhere();
    const Vec2 to = Anywhere();
    Note(Format("drag {0} {1} {2} {3}", from.x, from.y, to.x, to.y));
    game.Drag(from, to);
}

void Monkey::Fling() {
    const Vec2 from = Anywhere();
    const Vec2 to = Anywhere();
    Note(Format("fling {0} {1} {2} {3}", from.x, from.y, to.x, to.y));
    game.Fling(from, to);
}

void Monkey::Wheel() {
    // The upper bound is left out of the draw, so this gives -8 to 8, with 0 among them.
    const int notches = random.Next(-8, 9);
    Note(Format("wheel {0}", notches));
    game.Wheel(static_cast<float>(notches));
}

void Monkey::GoBack() {
    // On the map it offers to quit, and starting again takes as long as fifty moves.
    if (IsOnMap(game) && (habits.seldomReconnects || random.Next(10) > 0)) {
        // A player who seldom reconnects never goes back from the map here, since quitting would
        // lead to a restart and thus a new connect.
        return TapSomething();
    }
    LeaveMenu();
}

void Monkey::LeaveMenu() {
    // The key does nothing while a tutorial points at something, nor during a new vehicle's film.
    const GameObject* button = screen_reader::FindTappable("SkipShowcase");
    // Close is tried only half of the time, and without a tappable button the Escape key takes
    // over. ReturnToMap repeats this, so a menu that ignores one way out can still be left by the
    // other.
    if (!button && random.Next(2) == 0) {
        button = screen_reader::FindTappable("Close");
    }
    if (button) {
        Note("tap " + button->Path());
        game.Tap(screen_reader::BoxOf(*button).Center());
    } else {
        Note("key Escape");
        game.Press(Key::Escape);
    }
}

void Monkey::OpenMiniGame() {
    // The live event is listed twice, which gives it two chances in three.
    static constexpr std::string_view Ways[][2] = {{"LiveEventHud", "LiveEvent/Tabs/MiniGame"},
                                                   {"LiveEventHud", "LiveEvent/Tabs/MiniGame"},
                                                   {"MiniGameHud", "StandaloneMiniGame/Tabs/Gameplay"}};
    FollowWay(Ways[random.Next(CountOf(Ways))]);
}

void Monkey::OpenTenCrates() {
    static constexpr std::string_view Way[] = {"ShopHud", "VehiclesTab", "PremiumVehicleBox/Buy", "OpenTenCrates",
                                               "ConfirmOpen"};
    if (!FollowWay(Way)) {
        return;
    }
    // They are revealed one by one, and each new vehicle has its film.
    game.Wait(static_cast<float>(random.Next(20)));
    // Lying around makes the game load itself anew, here in the middle of the reveal. That is a
    // reconnect, so the player who avoids those is left out.
    if (!habits.seldomReconnects && random.Next(3) == 0) {
        LeaveLyingAround();
    }
}

void Monkey::TakeUpHobby() {
    static constexpr std::string_view Hobbies[] = {"LiveEventHud", "LeagueHud",    "PassRewards", "PassChallenges",
                                                   "MiniGameHud",  "ContractsHud", "WeekendHud",  "StoryHud"};
    hobby = Hobbies[random.Next(CountOf(Hobbies))];
    // From 20 to 99 moves, the first of which is made right away.
    hobbyMoves = random.Next(20, 100);
    PursueHobby();
}

void Monkey::PursueHobby() {
    // Counted also for moves inside menus, so a hobby runs out even if the map is not reached
    // again.
    --hobbyMoves;
    if (!IsOnMap(game)) {
        return TapSomething();
    }
    if (!TapOnceThere(hobby)) {
        // Without this, each further move on the map would spend the full wait looking for a
        // button that does not come.
        hobbyMoves = 0;
    }
}

bool Monkey::FollowWay(std::span<const std::string_view> buttons) {
    // Both the way to the map and each button must succeed before the next is tried, so nothing is
    // tapped out of its order.
    return ReturnToMap() && std::ranges::all_of(buttons, [this](std::string_view name) { return TapOnceThere(name); });
}

bool Monkey::TapOnceThere(std::string_view name) {
    constexpr float Pause = 0.5f;
    constexpr float MostSeconds = 3;
    const GameObject* button = screen_reader::FindTappable(name);
    // Looks at once and then after each pause, up to 3 seconds: seven looks in all.
    for (float waited = 0; !button && waited < MostSeconds; waited += Pause) {
        game.Wait(Pause);
        button = screen_reader::FindTappable(name);
    }
    if (button) {
        TapThe(*button);
        // The next button of a way is looked for only after loads and transitions have ended.
        AwaitRest();
    }
    return button != nullptr;
}

void Monkey::Type() {
    static constexpr std::string_view Texts[] = {"tramvik",      "fullhouse", "skyline",  "firstride", "Haulage & Sons",
                                                 "Łódź 大阪 🚂", "<b>bold",   "'; --{0}", " ",         "a"};
    const std::string_view text = Texts[random.Next(CountOf(Texts))];
    // The text is passed as an argument and not as the pattern, because one of the texts contains
    // {0} itself.
    Note(Format("type {0}", text));
    game.Type(text);
    if (random.Next(3) == 0) {
        Note("key Enter");
        game.Press(Key::Enter);
    }
}

void Monkey::Idle() {
    Note("wait 1.5");
    game.Wait(1.5f);
}

void Monkey::SkipTime() {
    // Powers of two from 4 seconds to 131072, about 36 hours. Short and long waits are thus
    // equally likely, while an even draw would hardly ever give a short one.
    const int seconds = 1 << random.Next(2, 18);
    Note(Format("skip {0}", seconds));
    SkipAwake(seconds);
}

void Monkey::StayAwayForDays() {
    constexpr int Days = 2;
    constexpr float Pause = 3;
    if (!ReturnToMap()) {
        return;
    }
    Note(Format("stay away for {0} days", Days));
    // Slow answers would otherwise use up the patience that is meant for the incomes below.
    AnswerAtOnce();
    SkipAwake(Days * CServerData::SecondsPerDay);
    // The city looks after its mail every other second, and the new day waits for a payment or an advert to end.
    std::vector<std::string> dry;
    float waited = 0;
    // Waits first and looks afterwards, returning to the map each time because the new day may
    // have opened something. With a patience of 30 seconds that makes at most ten rounds. If the
    // map cannot be reached, there is no verdict.
    do {
        game.Wait(Pause);
        waited += Pause;
        if (!ReturnToMap()) {
            return;
        }
        dry = FindDryIncomes(game);
    } while (!dry.empty() && waited < Patience());
    if (!dry.empty()) {
        throw Exception(Format("After {0} days away, nothing is free to collect from {1}", Days, Join(", ", dry)));
    }
}

void Monkey::OutstayAnEnd() {
    constexpr int SecondsBefore = 90;
    constexpr int MostTaps = 5;
    if (!ReturnToMap()) {
        return;
    }
    const std::vector<Ending> endings = FindEndingsAhead(game);
    if (endings.empty()) {
        // A new player has only the day, and the next one waits for an advert.
        return;
    }
    const Ending& ending = endings[random.Next(CountOf(endings))];
    Note("go to the end of " + ending.name);
    // Stops 90 seconds short, which leaves time to open something that belongs to what is about to
    // end.
    SkipUntil(ending.time - SecondsBefore);
    AwaitRest();
    for (int taps = random.Next(1, MostTaps + 1); taps > 0 && !Application::IsQuitRequested(); --taps) {
        TapControl();
        AwaitRest();
    }
    if (!GameStage::IsInGame()) {
        return;
    }
    Note("outstay it");
    // Counted from the present clock, however long the taps have taken. If the end has already
    // passed by more than a second, nothing is skipped.
    SkipUntil(ending.time + 1);
    AwaitRest();
    CheckEndings();
}

void Monkey::OutstaySeason() {
    static constexpr std::string_view ToContract[] = {"ContractsHud", "LeagueTab", "LeagueContracts/GoTo", "Send"};
    static constexpr std::string_view ToNextSeason[] = {"LeagueHud", "LeagueExpired/Ok", "LeagueResults/Proceed",
                                                        "LeagueChanged/Claim"};
    if (FollowWay(ToContract)) {
        // The result is ignored, as the goods may go without a confirmation.
        TapOnceThere("ConfirmSend");
    }
    if (!ReturnToMap() || game.Managers().League->CurrentLeague() == ELeague::None) {
        return;
    }
    // What has been sent may wait for more to go with it.
    AnswerAtOnce();
    game.Wait(5);
    if (!GameStage::IsInGame()) {
        // A late answer has loaded the game anew.
        return;
    }
    // Taken from the server once the goods have had time to arrive, and before the season ends.
    // Taken later, a contract that is lost would be missing from the list too, and the check would
    // find nothing.
    const std::vector<std::string> begun = BegunLeagueContracts(game.Server().Player());
    Note(Format("see the season out with {0} begun contracts", CountOf(begun)));
    SkipUntil(game.Managers().League->LeagueEndTime() + 5);
    AwaitRest();
    for (const std::string_view button : ToNextSeason) {
        // Each of these may fail to appear, depending on how the season went, so a missing one
        // does not stop the others.
        TapOnceThere(button);
    }
    if (!ReturnToMap()) {
        return;
    }
    for (const std::string& contract : begun) {
        if (!game.Managers().Contracts->HasContract(contract)) {
            throw Exception(Format("The new season has taken the contract {0} with its goods", contract));
        }
    }
}

void Monkey::SkipUntil(std::int64_t time) {
    // A time that has already passed gives 0 and not a step backwards.
    SkipAwake(static_cast<double>(std::max<std::int64_t>(time - CBaseGameShortcut::EpochTime(), 0)));
}

void Monkey::SkipAwake(double seconds) {
    // What comes with time is not the last button's doing.
    promise.reset();
    if (!GameStage::IsInGame()) {
        return game.Skip(seconds);
    }
    // Held as a Ref because the skip may load the game anew and destroy the checker, which is
    // asked about again afterwards.
    const Ref<CPlayerActivityChecker> checker = game.Get<CPlayerActivityChecker>();
    const bool reloads = checker->IsEnabled();
    checker->SetEnabled(false);
    game.Skip(seconds);
    if (checker) {
        // Has to come before the checker is enabled again. Otherwise it would take the whole skip
        // for inactivity and reload the game after all.
        checker->UpdateCurrentActivityTime();
        // Restores what was found, so a checker that had been off before stays off.
        checker->SetEnabled(reloads);
    }
}

void Monkey::LeaveLyingAround() {
    constexpr int Seconds = static_cast<int>(CPlayerActivityChecker::MaxAllowedInactivityInSecs) + 5;
    if (random.Next(2) == 0) {
        TapControl();
        // Between 0.25 and 1.75 seconds, so the tap's effects are caught at different stages.
        game.Wait(static_cast<float>(random.Next(1, 8)) / 4);
    }
    Note(Format("leave it lying around for {0}", Seconds));
    promise.reset();
    // Skips directly and not through SkipAwake, so that the activity checker stays on and notices
    // the absence.
    game.Skip(Seconds);
}

void Monkey::Suspend() {
    Note("suspend");
    Application::Suspend();
    // Both ways draw from the same range, but SkipTime keeps the activity checker from reloading
    // the game on return, which the direct skip allows.
    if (habits.seldomReconnects) {
        SkipTime();
    } else {
        game.Skip(1 << random.Next(2, 18));
    }
    Application::Resume();
}

void Monkey::SetClockBack() {
    if (!GameStage::IsInGame()) {
        return Restart();
    }
    const TimeSpan played = DeviceClock::UtcNow() - start;
    // Draws 64 seconds to about 48 days, but never goes back further than the play has lasted.
    // After one hour, a draw of 65536 becomes 3600.
    const int seconds = std::min(1 << random.Next(6, 23), static_cast<int>(played.TotalSeconds()));
    // The open game asks for a restart, unless the step is too small to matter, or something must end first.
    const bool mayStayOpen = seconds > CServerData::TimeValidationToleranceInSecs && !habits.isKeptWaiting &&
                             game.Mode() != EGameMode::CrateOpening;
    const bool staysOpen = mayStayOpen && random.Next(2) == 0;
    // An open game gets to settle before the clock jumps. One that will be restarted must first
    // hand over what it has not sent yet.
    staysOpen ? game.Settle() : SendAll();
    Note(Format("set the clock back by {0}", seconds));
    // The step is not entered in `clockError`, so neither this restart nor a later one takes it
    // back.
    StepClock(TimeSpan::FromSeconds(-seconds));
    staysOpen ? game.Wait(1) : Restart();
}

void Monkey::StartWithWrongClock() {
    constexpr int Hour = 3600;
    constexpr int MostTaps = 6;
    const auto endsSoon = [](const Ending& ending) { return ending.time < CBaseGameShortcut::EpochTime() + Hour; };
    if (!GameStage::IsInGame()) {
        return Restart();
    }
    // What has ended since the last start is still held, and would be gone after any other.
    AnswerAtOnce();
    SendAll();
    Restart();
    // Gives up if something ends within the hour, since what goes with it in the meantime would
    // look like a loss caused by the clock.
    if (!ReturnToMap() || std::ranges::any_of(FindEndingsAhead(game), endsSoon) ||
        HasSeasonBeforeItsTime(game.Server().Player())) {
        return;
    }
    const DateTime now = DeviceClock::UtcNow();
    const TimeSpan errors[] = {TimeSpan::FromHours(random.Next(25, 200)), TimeSpan::FromDays(-2),
                               DateTime(2000, 1, 1) - now, TimeSpan::FromDays(30)};
    const TimeSpan error = errors[random.Next(CountOf(errors))];
    // The server's time is captured once, so that all four looks judge the keepsakes by the same
    // moment, whatever the clocks show later.
    const auto keepsakes = [this, time = game.Server().Clock().Now()] {
        return FindKeepsakes(game.Server().Player(), time);
    };
    const std::string playerId = game.Server().Player().state.Profile.PlayerId;
    SendAll();
    const Amounts before = keepsakes();

    Note(Format("start on {0}", (now + error).ToString()));
    RestartWithClock(error);
    // Taken after the wrong start and before the taps. Together with `atLast` it shows what the
    // taps have spent, which must not be blamed on the clock.
    const Amounts atFirst = keepsakes();
    for (int taps = random.Next(MostTaps); taps > 0 && !Application::IsQuitRequested(); --taps) {
        TapSomething();
        AwaitRest();
    }
    if (GameStage::IsInGame() && random.Next(2) == 0) {
        SetClockRight();
    }
    // The keepsakes are read from the server, which has to know of the last taps first.
    SendAll();
    const Amounts atLast = keepsakes();
    Note("start with the right clock");
    // Takes `clockError` back out of the clock; if it has been set right while the game was open,
    // there is nothing left to take.
    Restart();
    const std::string lost = FindLoss(before, keepsakes(), SpentBetween(atFirst, atLast));
    // They may have signed in to another account.
    if (!lost.empty() && game.Server().Player().state.Profile.PlayerId == playerId) {
        throw Exception(Format("A start on {0} has cost {1}", (now + error).ToString(), lost));
    }
}

void Monkey::SetClockRight() {
    AnswerAtOnce();
    game.Settle();
    Note("set the clock right");
    // For a clock that is two days ahead, the step is minus two days. The error is cleared in the
    // same stroke, or the next restart would subtract it again.
    StepClock(TimeSpan() - std::exchange(clockError, {}));
    CheckEndings();
}

void Monkey::StepClock(TimeSpan step) {
    DeviceClock::Freeze(DeviceClock::UtcNow() + step, DeviceClock::UtcOffset());
    CServerHits::Current().ServerTime->Update();
}

void Monkey::LoseServer() {
    if (GameStage::IsInGame()) {
        Note("lose the server until the next connect");
        // Requests now go to a port on the device itself and no longer to the server.
        CServerHits::Client().BuildSettings->SetServersConfig({"127.0.0.1", ClosedPort});
    }
}

void Monkey::RestartRicher() {
    // Three times in four the map is checked first, because the restart would mend what is wrong
    // there before anyone saw it.
    if (random.Next(4) > 0 && ReturnToMap()) {
        CheckMap();
    }
    if (GameStage::IsInGame() && random.Next(4) > 0) {
        // What the game has still to send must reach the server before the player is changed
        // there, so that it applies to the old state.
        SendAll();
        game.Server().Arrange([this](sandbox::SPlayer& player) {
            // Only a play that begins this way has first times restored, each with a chance of one
            // in three.
            if (steps == 0) {
                RestoreFirstTimes(player, [this] { return random.Next(3) == 0; });
            }
            GiveWindfall(player, game.Server().Clock().Now(), random);
        });
    }
    // The gifts were made on the server's side, and the game learns of them by loading anew.
    Restart();
    AwaitRest();
    if (random.Next(2) == 0) {
        OpenMiniGame();
    }
}

} // namespace tramvik
