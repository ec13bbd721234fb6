/*
 * Records the game's sound and checks its loudness in decibels while scenes are played, left and
 * entered again. The fixture mutes the music, so that the measurements concern the scenes' own
 * sounds. A scene must lie between the two limits while it runs and also in the first moment of
 * leaving it. A separate test checks that a looping sound can be started again after a general
 * stop.
 */
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/audio/AudioController.h"
#include "core/audio/LoopingSound.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeData.h"
#include "core/root/BaseGameShortcut.h"
#include "core/scenes/SceneManager.h"
#include "core/settings/SettingsData.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/LikeABossPreset.h"
#include "support/app/Journey.h"
#include "support/platform/SoundRecorder.h"
#include <gtest/gtest.h>

namespace tramvik {
namespace {

/// Below the music, but not lost beneath it. In decibels below full scale.
constexpr float QuietestScene = -45;
// Decibels below full scale are negative, so a level of -30 passes between the limits, while -50
// is too quiet and -20 too loud.
constexpr float LoudestScene = -26;

class SoundJourney : public testing::Test {
protected:
    // Runs after the game has been built, as the members are initialised before the body.
    SoundJourney() { CAudioController::Instance().MuteAllMusic(true); }

    // The first three seconds let the sounds of entering pass and are thrown away; the level is
    // taken over the three that follow.
    void ExpectSceneIsHeard() {
        game.Wait(3);
        recorder.Clear();
        game.Wait(3);
        EXPECT_GT(recorder.Decibels(), QuietestScene);
        EXPECT_LT(recorder.Decibels(), LoudestScene);
    }

    /// What sounds in the scene that is left neither stops before the screen is covered nor leaps at the ear.
    void LeaveFor(EGameMode mode) {
        // Cleared right before the change, so that the first tenth of a second in the recording is
        // the beginning of leaving. A sound that is cut off falls below the lower limit, and a
        // thump rises above the upper one.
        recorder.Clear();
        game.Enter(mode);
        const float first = recorder.DecibelsOver(0.1f).at(0);
        EXPECT_GT(first, QuietestScene);
        EXPECT_LT(first, LoudestScene);
    }

    Journey game{ELikeABossPreset::PlayerLevel19};
    SoundRecorder recorder;
};

TEST_F(SoundJourney, EachSceneIsHeardAndIsLeftWithoutAThump) {
    ExpectSceneIsHeard();
    LeaveFor(EGameMode::World);
    ExpectSceneIsHeard();
    for (const auto type : {ETransportType::Road, ETransportType::Rail, ETransportType::Sea, ETransportType::Air}) {
        SCOPED_TRACE(EnumName(type));
        const auto& vehicle =
            *std::ranges::find(CConfigStatic::Vehicles().GetAllVehicleItems(), type, &CConfigStaticVehicleItem::Type);
        game.Enter(EGameMode::VehicleLive, std::make_shared<CGameModeDataVehicleLive>()->SetVehicleId(
                                               vehicle.VehicleId, CSceneManager::GetVehicleLiveScene(type)));
        ExpectSceneIsHeard();
        LeaveFor(EGameMode::City);
    }
    game.Enter(EGameMode::BuildingLive, std::make_shared<CGameModeDataBuildingLive>(ECityBuildingId::EiffelTower));
    ExpectSceneIsHeard();
    LeaveFor(EGameMode::City);
    // With the music volume at 0, the crate scene has to reach the lower limit through its own
    // sounds.
    CBaseGameShortcut::Settings().Audio.SetVolumeMusic(0);
    game.Enter(EGameMode::CrateOpening,
               std::make_shared<CGameModeDataCrateOpening>(ERewardId::VehicleBox, ERegion::Region1, SCurrency(),
                                                           Action<ERegion>(), false)
                   ->SetShowcaseOnly(false));
    ExpectSceneIsHeard();
    LeaveFor(EGameMode::City);

    // A new connection must not leave the scene silent, nor spoil the next change.
    game.Reconnect();
    ExpectSceneIsHeard();
    LeaveFor(EGameMode::World);
}

TEST_F(SoundJourney, ALoopIsHeardAgainAfterAGeneralStop) {
    const auto listen = [&] {
        recorder.Clear();
        game.Wait(0.5f);
        return recorder.Decibels();
    };
    // StopAll silences the loop without going through this object. The same call as before must
    // therefore start the sound again, even though the object was already told to play it.
    CLoopingSound loop;
    loop.SetPlaying(EAudioSound::Merge_Loop, true, 0);
    CAudioController::Instance().StopAll(true);
    const float quiet = listen();
    loop.SetPlaying(EAudioSound::Merge_Loop, true, 0);
    // Compared with the level just measured and not with a fixed limit, since other sounds may
    // remain: from -50, the loop has to bring it above -40.
    EXPECT_GT(listen(), quiet + 10);
}

} // namespace
} // namespace tramvik
