/*
 * Plays a new company from its first start to its first home, using the buttons on the screen, and
 * then restarts to see that the progress was kept. The fixture owns the game and a ContractPlay
 * that picks the ordinary moves; between those stretches the test walks through crates, the
 * factory and building by hand. Each stretch ends on the world map, where the next steps find
 * their buttons.
 */
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/factories/ConfigStaticFactories.h"
#include "platform/canvas/Image.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "sandbox/Sandbox.h"
#include "sandbox/player/Player.h"
#include "support/app/ContractPlay.h"
#include "support/app/Journey.h"
#include "support/platform/ScreenReader.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// Plays from a first start by touch alone, doing whatever the screen invites a player to do.
class NewPlayerJourney : public testing::Test {
protected:
    int Level() const { return game.Managers().Progress->LastSeenLevel(); }

    /// Ends on the world map, with no menu open.
    void FillContractsUntil(int level) {
        constexpr int MostMovesALevel = 200;
        // Reaching the level is not enough: the moves go on until the way back to the city can be
        // tapped, so that no menu is left in the way.
        for (int moves = 0; Level() < level || !game.CanTap("BackToCity"); ++moves) {
            if (moves == MostMovesALevel) {
                throw Exception(Format("Nothing leads on from level {0}:\n{1}", Level(), screen_reader::List()));
            }
            const int before = Level();
            MakeAMove();
            game.Wait(1.5f);
            // The limit is for moves without progress, so a new level starts the count again.
            moves = Level() == before ? moves : 0;
        }
    }

    void OpenACrate() {
        game.Tap("KeysHud");
        game.Tap("VehicleBox/Buy");
        game.Tap("OpenCrate");
        game.Shot("new-player-crate");
        game.Tap("ConfirmOpen");
        // The condition also acts: while the showcase can be skipped it taps that and keeps
        // waiting, and it holds only once the reward can be claimed.
        game.WaitUntil([&] { return !play.TapIfOffered("SkipShowcase") && game.CanTap("ClaimReward"); }, "the reward");
        game.Tap("ClaimReward");
        game.Tap("LeaveCrates");
        game.Tap("Shop/Close");
    }

    void MakeSteel() {
        // The parts come from the configuration, so the test follows when the first recipe of the
        // first factory changes.
        for (const auto& part : CConfigStatic::Factories().GetFirst().FactoryMaterials.front().RequiredMaterials) {
            game.Tap(Format("{0}", part.Id));
            while (game.Stock(part.Id) < part.Amount) {
                // All vehicles may be on the road, so each load waits until one can be sent.
                game.WaitUntil([&] { return game.CanTap("Send"); }, "a free vehicle");
                play.FetchALoad();
            }
            game.Tap("Close");
        }
        game.WaitFor("BackToCity");
        EXPECT_FALSE(game.Find("BackToCity/Icon").Get<Image>().GetMaterial()) << "the city is no longer grey";
        game.Tap("BackToCity");
        game.Tap("FactoryTag/Content");
        game.Tap("Recipes/Steel");
        game.Tap("Recipes/Make");
        game.Shot("new-player-factory");
        // Passes the time that the order takes, so that the finished steel can be tapped next.
        game.Skip(120);
        game.Tap("Output/Finished");
        game.Tap("Close");
        game.Tap("WorldHud");
    }

    void BuildAHome() {
        game.Tap("BackToCity");
        game.Tap("BuildHud");
        game.Tap("EconomyTab");
        game.Tap("Economy/ClassicTownhouse/Buy");
        game.Shot("new-player-placement");
        game.Tap("Placement/Accept");
        // Accepting a home does not leave the placement, so Escape is needed to get out of it.
        game.WaitFor("Placement/Hint");
        game.Press(Key::Escape);
        game.Shot("new-player-city");
    }

    // Has to stay above the play helper, which is built from it.
    Journey game{{.popups = true}};

private:
    void MakeAMove() {
        // A new level must not be announced over the crate opening.
        EXPECT_FALSE(game.Mode() == EGameMode::CrateOpening && game.Sees("NewLevel"));
        if (Level() == 1 && game.Sees("NewLevel")) {
            game.Shot("new-player-level-up");
        }
        play.MakeAMove();
    }

    ContractPlay play{game};
};

} // namespace

TEST_F(NewPlayerJourney, TouchAloneLeadsToACrateAFactoryOrderAndAFirstHome) {
    // Returns a fresh copy at each call, so the sizes noted early are not changed by later play.
    const auto saved = [&] { return game.Server().Player().state; };
    const size_t firstFleet = saved().Vehicles.Vehicles.size();
    FillContractsUntil(2);
    OpenACrate();
    EXPECT_GT(saved().Vehicles.Vehicles.size(), firstFleet);

    FillContractsUntil(6);
    MakeSteel();
    EXPECT_GT(game.Stock(EMaterialId::Steel), 0);

    FillContractsUntil(CConfigStaticCityBuildings::BuildingsMenuUnlockLevel);
    const size_t firstBuildings = saved().City.Buildings.size();
    BuildAHome();
    // Lets what was sent to the server finish before the restart, as the checks below read what
    // was kept.
    game.Settle();
    game.Restart();

    EXPECT_EQ(Level(), CConfigStaticCityBuildings::BuildingsMenuUnlockLevel);
    EXPECT_EQ(saved().City.Buildings.size(), firstBuildings + 1);
}

} // namespace tramvik
