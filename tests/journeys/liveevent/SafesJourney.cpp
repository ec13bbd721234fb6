/*
 * Plays the safes mini game of a live event from start to end, by taps on the screen, and checks
 * the outcome in the player data and in what the page shows. A test first arranges the player:
 * tools go in when the journey is made, and SkipToSafe or Rearrange then changes the state before
 * the page is opened. Boxes are tapped by names built from their cell, and the progress is read
 * back through SafesOf. Several tests end with a reconnect and a comparison, or restart the game,
 * to prove that the progress was kept.
 */
#include "config/minigames/safes/MenuSafeGridGenerator.h"
#include "config/minigames/safes/SafeGridGeometry.h"
#include "engine/localisation/Tr.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"
#include "sandbox/player/Player.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "ui/managers/MenuIds.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

using SafeCell = CSafesMiniGameCellDataDto;

// The list is moved into the arrange step, so the step owns its tools and can run after this call
// has returned.
JourneyOptions WithTools(std::vector<SCurrency> tools) {
    return {.preset = ELikeABossPreset::PlayerLevel50,
            .event = ELiveEvent::Halloween,
            .arrange = [tools = std::move(tools)](sandbox::SPlayer& player) {
                for (const SCurrency& tool : tools) {
                    Give(player, tool);
                }
            }};
}

// The tests ask for this anew at each use, also after a restart, instead of keeping the reference.
CPlayerDataLiveEventsManagerSafes& SafesOf(Journey& game) {
    return *game.Managers().LiveEvents->MiniGameMediator.Safes;
}

/// Opens every safe before this one, and lays the given cells open in it.
void SkipToSafe(Journey& game, int tier, const std::vector<SafeCell>& cells = {}, std::optional<int> seed = {}) {
    Rearrange(game, [&](sandbox::SPlayer& player) {
        for (CSafesMiniGameTierDto& safe : player.state.LiveEvents.SafesMiniGame->Tiers) {
            // Writes both flags in both directions: for tier 4, safes 1 to 3 become open and
            // claimed, while 4 and later become closed even if they were open before.
            safe.IsCompleted = safe.IsClaimed = safe.TierId < tier;
            if (safe.TierId == tier) {
                // Replaces whatever was open in this safe. With no cells given, it starts
                // untouched.
                safe.Cells = cells;
                safe.Seed = seed.value_or(safe.Seed);
            }
        }
    });
}

// Starts from the HUD, so a live event page that is already open must be closed first.
void OpenSafes(Journey& game) {
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/MiniGame");
    game.Wait(1);
}

// Column first, then row: the cell {3, 1} gives "Box 3 1", the name the tests also write out by
// hand.
std::string BoxAt(SInt2 cell) {
    return Format("Box {0}", cell);
}

// Looks at the active safe alone, so the count starts again when the next safe takes over. A
// reinforced box that is merely cracked does not count.
int CountBroken(Journey& game) {
    const auto& cells = SafesOf(game).ActiveTier->Cells();
    return static_cast<int>(
        std::ranges::count_if(cells, [](const auto& cell) { return safes::IsDestroyed(cell->SafeBox); }));
}

/// Those of the kind that nobody has hit.
std::vector<SInt2> BoxesOf(Journey& game, EMiniGameSafeBoxType type) {
    const auto& safe = SafesOf(game).ActiveTier;
    const CConfigStaticSafe& config = SafesOf(game).GetServerConfig()->GetSafe(safe->Tier);
    // The player data holds no box types for untouched cells, so the grid is built again from the
    // same config and seed as the safe's own.
    CMenuSafeGridGenerator generator;
    generator.Generate(config, static_cast<std::uint32_t>(safe->Seed));
    const SInt2 size = CSafeGridExtensions::ToInt2(config.Size);
    std::vector<SInt2> boxes;
    for (int i = 0; i < size.x * size.y; ++i) {
        // Walks row by row: in a grid 7 wide, i = 9 is column 2 of row 1.
        const SInt2 cell{i % size.x, i / size.x};
        if (generator.BoxTypeAt(cell) == type && !safe->GetCell(cell)) {
            boxes.push_back(cell);
        }
    }
    return boxes;
}

/// Hits one box after the other until the safe is open or the hammers have run out.
void Hammer(Journey& game) {
    // Remembered before the first hit, because the active safe changes once this one opens. The
    // size and the broken cells are then still those of the safe that was begun.
    const int tier = SafesOf(game).ActiveTier->Tier;
    const SInt2 size = CSafeGridExtensions::ToInt2(SafesOf(game).GetServerConfig()->GetSafe(tier).Size);
    for (int i = 0; i < size.x * size.y; ++i) {
        const SInt2 cell{i % size.x, i / size.x};
        // A box may need more than one hit, so the same cell is tapped until it is destroyed.
        // Cells that are already open are passed over without spending a hammer.
        while (!SafesOf(game).GetSafe(tier)->IsCellDestroyed(cell)) {
            // Checked before each tap, so no tap lands on the next safe or is made without a
            // hammer.
            if (SafesOf(game).ActiveTier->Tier != tier || !SafesOf(game).HaveHammerCurrency()) {
                return;
            }
            game.Tap(BoxAt(cell));
        }
    }
}

} // namespace

TEST(Safes, APlayerCracksTheFirstSafeWithHammersFromThePassAndTheShop) {
    Journey game(WithTools({}));
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Rewards");
    game.Wait(1);
    game.Tap("RewardsPage/Claim");
    game.Settle();
    ASSERT_EQ(game.Balance(ECurrency::MiniGameSafesHammer), 10);
    game.Tap("LiveEvent/Tabs/MiniGame");
    game.Wait(1);
    game.Shot("safes-first");

    Hammer(game);
    EXPECT_EQ(game.Balance(ECurrency::MiniGameSafesHammer), 0);
    EXPECT_TRUE(game.Sees(Tr("LiveEvent.MiniGame.Safes.NoHammers")));
    EXPECT_TRUE(ArrowPointsAt(game, "Hammer/More"));
    // Hammer works from the top row down, so a box in the bottom row is still standing. Without
    // hammers a tap on it must change nothing.
    const int broken = CountBroken(game);
    game.Tap("Box 2 3");
    EXPECT_EQ(CountBroken(game), broken);
    game.Shot("safes-no-hammers");

    game.Tap("Foot/Drill");
    game.Wait(1);
    EXPECT_TRUE(game.Sees(Tr("LiveEvent.MiniGame.Safes.NoDrills")));
    PayInStore(game, "MiniGameBoosters/Offer#1/Buy");
    game.Settle();
    game.Tap("MiniGameBoosters/Close");
    game.Wait(1);
    EXPECT_GT(game.Balance(ECurrency::MiniGameSafesHammer), 0);
    Hammer(game);
    // Column 3 belongs to the second safe, so this box shows that the first one has opened and
    // given way.
    game.WaitFor("Box 3 3");
    game.Wait(3);
    game.Shot("safes-second");

    game.Tap("MiniGamePage/Rewards");
    game.Wait(1);
    game.Shot("safes-track");
    // Read just before the claim, so that the difference of 10 comes from this reward alone.
    const int cash = game.Balance(ECurrency::HardCurrency);
    // The track makes its views from the right, and the fourth reward has a preview.
    game.Tap(game.MiddleOf("MiniGameRewards/Claim#2"));
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash + 10);
    game.Shot("safes-claimed");
    ReconnectAndCompare(game);
    // Shows that the reward tapped on the track was that of the first safe, and that the claim
    // outlived the reconnect.
    EXPECT_TRUE(SafesOf(game).GetSafe(1)->IsClaimed);
}

TEST(Safes, AnOpenSafeTakesNoTapsAndTheNextOneComesWhateverThePlayerDoes) {
    // With this many hammers, Hammer stops because the safe has opened and not because the tools
    // ran out.
    Journey game(WithTools({{ECurrency::MiniGameSafesHammer, 88'888}, {ECurrency::MiniGameSafesDrill, 2}}));
    OpenSafes(game);
    // Everything but the last part of the wheel.
    for (const SInt2& cell : {SInt2{0, 0}, {1, 0}, {2, 0}, {0, 1}, {1, 1}, {2, 1}, {0, 2}, {1, 2}, {2, 2}, {0, 3}}) {
        game.Tap(BoxAt(cell));
    }
    game.Wait(3);
    game.Tap("Foot/Drill");
    game.Wait(1);
    // The place is taken while the box still stands. The second tap then hits the same point, even
    // though the drill has just opened the safe.
    const Vec2 neighbour = game.MiddleOf("Box 2 3");
    game.Tap("Box 1 3");
    game.Tap(neighbour);
    ASSERT_TRUE(SafesOf(game).GetSafe(1)->IsCompleted);
    // Ten boxes by hammer and one by drill make 11. A twelfth would mean that the tap on the
    // neighbour had counted.
    EXPECT_EQ(SafesOf(game).GetSafe(1)->Cells().size(), 11u);
    // The late tap must not fall through to the next safe either.
    EXPECT_TRUE(SafesOf(game).ActiveTier->Cells().empty());

    // The wheel is on its way.
    game.Wait(1);
    // Leaves the page while the change of safes is still running. On return the second safe must
    // be ready at once.
    game.Tap("LiveEvent/Tabs/Challenges");
    game.Wait(1);
    game.Tap("LiveEvent/Tabs/MiniGame");
    game.Wait(1);
    game.Shot("safes-second-at-once");
    EXPECT_TRUE(game.CanTap("Box 3 3"));

    Hammer(game);
    game.Wait(3);
    game.Tap("LiveEvent/Close");
    OpenSafes(game);
    EXPECT_TRUE(game.CanTap("Box 4 3"));
    const int hammers = game.Balance(ECurrency::MiniGameSafesHammer);
    // Again a place and not a name, since the tap comes while the page is closing. It must not
    // cost a hammer.
    const Vec2 box = game.MiddleOf("Box 4 3");
    game.Press(Key::Escape);
    game.Tap(box);
    EXPECT_EQ(game.Balance(ECurrency::MiniGameSafesHammer), hammers);
    game.Wait(1);
    OpenSafes(game);
    game.Tap("MiniGamePage/Help");
    game.WaitFor(Tr("MenuDescription.MiniGame_Safes.2"));
    game.Press(Key::Escape);
    ReconnectAndCompare(game);
}

TEST(Safes, EachBoosterClearsItsCells) {
    Journey game(WithTools({{ECurrency::MiniGameSafesHammer, 20},
                            {ECurrency::MiniGameSafesBomb, 1},
                            {ECurrency::MiniGameSafesDrill, 1},
                            {ECurrency::MiniGameSafesLightning, 1}}));
    SkipToSafe(game, 10);
    OpenSafes(game);
    game.Tap("Foot/Bomb");
    game.Wait(1);
    game.Shot("safes-bomb-selected");
    // A tap on the explanation drops the chosen bomb without using it up.
    game.Tap(game.MiddleOf("LiveEvent/Explanation"));
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("Foot/Drill"));
    EXPECT_EQ(game.Balance(ECurrency::MiniGameSafesBomb), 1);

    game.Tap("Foot/Bomb");
    game.Wait(1);
    // Escape drops the choice but leaves the page open, so the drill can still be tapped.
    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("Foot/Drill"));

    game.Tap("Foot/Bomb");
    game.Tap("Box 3 1");
    // The counts run on from one booster to the next: 5 from the bomb, 4 more from the drill make
    // 9, and 5 more from the lightning make 14.
    EXPECT_EQ(CountBroken(game), 5);
    game.Wait(1);
    game.Tap("Foot/Drill");
    game.Tap("Box 6 2");
    EXPECT_EQ(CountBroken(game), 9);
    game.Wait(1);
    game.Tap("Foot/Lightning");
    game.Tap("Box 0 0");
    EXPECT_EQ(CountBroken(game), 14);
    game.Wait(2);
    game.Shot("safes-after-boosters");

    // Asked for after the boosters, so that a box they have already hit is not picked. If none
    // were left, at(0) would throw and fail the test.
    const SInt2 reinforced = BoxesOf(game, EMiniGameSafeBoxType::Reinforced).at(0);
    game.Tap(BoxAt(reinforced));
    // The first hit on a reinforced box cracks it and the count stays at 14. The second breaks it
    // and makes 15.
    EXPECT_EQ(CountBroken(game), 14);
    game.Shot("safes-cracked-box");
    game.Tap(BoxAt(reinforced));
    for (const auto tool :
         {ECurrency::MiniGameSafesBomb, ECurrency::MiniGameSafesDrill, ECurrency::MiniGameSafesLightning}) {
        EXPECT_EQ(game.Balance(tool), 0);
    }
    ReconnectAndCompare(game);
    EXPECT_EQ(CountBroken(game), 15);
}

TEST(Safes, SpecialItemsActOnceForAVideoOrAToken) {
    // Makes a cell in row 1 of safe 5 whose box is already broken, so its item lies open and waits
    // to be used.
    const auto special = [](int x, EMiniGameSafeItem item, ERewardId reward) {
        return SafeCell{.Tier = 5,
                        .PosX = x,
                        .PosY = 1,
                        .Item = item,
                        .Part = EMiniGameSafeItemPart::Part1,
                        .RewardId = reward,
                        .SafeBox = {EMiniGameSafeBoxType::Wooden, EMiniGameSafeBoxDurability::Destroyed}};
    };
    // Without tokens the items are offered for a video. The tokens that change this are handed out
    // further down.
    Journey game(WithTools({{ECurrency::SkipItToken, 0}}));
    SkipToSafe(game, 5,
               {special(1, EMiniGameSafeItem::Bomb, ERewardId::None),
                special(4, EMiniGameSafeItem::Reward, ERewardId::MiniGameSafesHammerBigRewarded),
                special(7, EMiniGameSafeItem::Reward, ERewardId::MiniGameSafesHardCurrency)});
    OpenSafes(game);
    game.Shot("safes-special-items");
    DeclineVideo(game, "Bomb 1 1/Face");
    // Just the three cells laid open above: a declined video sets nothing off.
    EXPECT_EQ(CountBroken(game), 3);
    WatchVideo(game, "Bomb 1 1/Face");
    // The bomb's own box was open already, so it adds four boxes to the three.
    EXPECT_EQ(CountBroken(game), 7);
    WatchVideo(game, "Reward 4 1/Face");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::MiniGameSafesHammer), 2);
    game.Wait(1);
    EXPECT_FALSE(game.CanTap("Reward 4 1/Face"));

    // The page is closed while the tokens are added and then opened anew, so that it shows the
    // items with their new price.
    game.Tap("LiveEvent/Close");
    game.Wait(1);
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, {ECurrency::SkipItToken, 3}); });
    OpenSafes(game);
    game.Shot("safes-special-item-for-token");
    const int cash = game.Balance(ECurrency::HardCurrency);
    game.Tap("Reward 7 1/Face");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash + 4);
    // One of the three tokens paid for the reward, and no video was watched.
    EXPECT_EQ(game.Balance(ECurrency::SkipItToken), 2);
    ReconnectAndCompare(game);
}

TEST(Safes, AFindBesideALyingKeyStaysUpright) {
    constexpr int SeedWithScrewsInTheKeysSector = 11;
    const SafeCell key{.Tier = 4,
                       .Rotation = EMiniGameSafeItemRotation::Horizontal,
                       .Item = EMiniGameSafeItem::SmallKeyBronze,
                       .Part = EMiniGameSafeItemPart::Part1,
                       .SafeBox = {EMiniGameSafeBoxType::Wooden, EMiniGameSafeBoxDurability::Destroyed}};
    Journey game(WithTools({{ECurrency::MiniGameSafesHammer, 2}}));
    // The seed decides what lies behind the boxes. The checks below look for a reward in column 4
    // by name, so they depend on this one.
    SkipToSafe(game, 4, {key}, SeedWithScrewsInTheKeysSector);
    OpenSafes(game);
    game.Tap(BoxAt({4, 0}));
    game.Wait(1);
    game.Shot("safes-beside-a-lying-key");
    // In an upright reward the price sits to the right of the middle. Had the reward turned with
    // the key, the price would have moved from there.
    EXPECT_GT(game.MiddleOf("Reward 4 0/Face/Price").x, game.MiddleOf("Reward 4 0/Face").x);
}

TEST(Safes, AKeyIsFinishedAfterARestart) {
    Journey game(WithTools({{ECurrency::MiniGameSafesHammer, 60}}));
    SkipToSafe(game, 4);
    OpenSafes(game);
    // A key takes up two cells, so an odd number of key cells means that one half is still hidden:
    // 1 or 3 is half a key, 2 is a whole one.
    const auto hasHalfAKey = [&] {
        const auto& cells = SafesOf(game).ActiveTier->Cells();
        return std::ranges::count_if(cells, [](const auto& cell) { return safes::IsKey(cell->Item); }) % 2 == 1;
    };
    // Stops at the first half found, since one more tap could uncover the other half and leave
    // nothing to test.
    for (int x = 0; x < 7 && !hasHalfAKey(); ++x) {
        game.Tap(BoxAt({x, 0}));
    }
    game.Shot("safes-half-a-key");
    const int broken = CountBroken(game);
    game.Restart();
    OpenSafes(game);
    game.Shot("safes-half-a-key-again");
    EXPECT_EQ(CountBroken(game), broken);
    // Opening the safe needs its keys whole, so this also proves that the half found before the
    // restart can still be completed.
    Hammer(game);
    game.WaitFor("Box 8 0");
    EXPECT_EQ(SafesOf(game).ActiveTier->Tier, 5);
    ReconnectAndCompare(game);
}

TEST(Safes, TheLastSafeScrollsAndEndsTheGame) {
    // One drill for each of the 14 columns. The hammer and the bomb stay unused, so the page still
    // has tools when the game is over.
    Journey game(WithTools(
        {{ECurrency::MiniGameSafesDrill, 14}, {ECurrency::MiniGameSafesHammer, 1}, {ECurrency::MiniGameSafesBomb, 1}}));
    SkipToSafe(game, 20);
    OpenSafes(game);
    game.Shot("safes-last");
    EXPECT_TRUE(game.Sees("MoreBoxes"));
    EXPECT_TRUE(game.Sees("Safes/View/Scrollbar/Handle"));
    const auto scroll = [&](std::string_view from, float way) {
        const Vec2 start = game.MiddleOf(from);
        game.Drag(start, start + Vec2(way, 0));
        game.Wait(1);
    };
    scroll("Box 8 1", -450);
    game.Shot("safes-last-scrolled");
    // Goes from the right, where the view now stands, to the left, and stops early if the safe
    // opens before the last column.
    for (int x = 13; x >= 0 && !SafesOf(game).IsMiniGameComplete(); --x) {
        // The columns further left are out of view by now, so the grid is dragged back by the same
        // distance.
        if (x == 6) {
            scroll("Box 6 1", 450);
        }
        game.Tap("Foot/Drill");
        game.Wait(0.6f);
        game.Tap(BoxAt({x, 3}));
        game.Wait(1);
    }
    EXPECT_TRUE(SafesOf(game).IsMiniGameComplete());
    game.WaitFor("MiniGamePage/Complete");
    game.Wait(5);
    game.Shot("safes-complete");
    EXPECT_FALSE(game.Sees("MoreBoxes"));
    EXPECT_FALSE(game.Sees("Safes/View/Scrollbar/Handle"));
    // Screen coordinates, so that the edges of the grid and of its view can be compared.
    const auto rightEdgeOf = [&](std::string_view name) { return RectOf(game.Find(name)).ScreenRect().Max().x; };
    EXPECT_LT(rightEdgeOf("Safes/View/Grid"), rightEdgeOf("Safes/View"));
    game.Tap("Hammer/More");
    game.Wait(1);
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::MiniGameBoosters));
    // A bomb is still there, so a lack of bombs cannot be why its description stays away. The
    // finished game no longer lets it be chosen.
    game.Tap("Foot/Bomb");
    game.Wait(1);
    EXPECT_FALSE(game.Sees(Tr("LiveEvent.MiniGame.Safes.Bomb.Description")));
    game.Restart();
    OpenSafes(game);
    game.Shot("safes-complete-again");
    EXPECT_TRUE(game.Sees(Tr("LiveEvent.MiniGame.Safes.Complete")));
}

TEST(Safes, TheHammerThatOpensTheLastSafeAsksForNoMore) {
    constexpr int last = 20;
    Journey game(WithTools({}));
    SkipToSafe(game, last);
    const CConfigStaticSafe& config = SafesOf(game).GetServerConfig()->GetSafe(last);
    // A second step, because the number of hammers comes from the config, which can be read only
    // once the journey exists. They are exactly enough, so the last hit both empties the balance
    // and opens the safe.
    Rearrange(game, [&](sandbox::SPlayer& player) {
        Give(player, {ECurrency::MiniGameSafesHammer, config.KeyPartsCount()});
        Give(player, {ECurrency::MiniGameSafesDrill, 1});
    });
    OpenSafes(game);
    EXPECT_TRUE(game.Sees("Foot/Drill/Marker"));
    // Wooden boxes, which break at one hit, so that each hammer yields one key part.
    const std::vector<SInt2> boxes = BoxesOf(game, EMiniGameSafeBoxType::Wooden);
    for (int i = 0; i < config.KeyPartsCount(); ++i) {
        // Sent straight to the manager instead of by tap, so the test itself names the item found.
        // Each hit uncovers a key part, wherever the seed has hidden the real ones.
        SafesOf(game).RequestUseHammer({.Position = boxes.at(i),
                                        .Item = EMiniGameSafeItem::SmallKeyBronze,
                                        .ItemPart = EMiniGameSafeItemPart::Part1,
                                        .BoxState = {EMiniGameSafeBoxType::Wooden}});
    }
    ASSERT_TRUE(SafesOf(game).IsMiniGameComplete());
    game.Wait(0.5f);
    game.Shot("safes-last-hammer");
    // The balance is empty here just as in the first test, but with no safe left to open neither
    // the arrow nor the message may appear.
    EXPECT_FALSE(ArrowPointsAt(game, "Hammer/More"));
    EXPECT_FALSE(game.Sees(Tr("LiveEvent.MiniGame.Safes.NoHammers")));
}

} // namespace tramvik
