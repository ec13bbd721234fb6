/*
 * Checks that audio, video and language choices are saved, come back after a restart, and fall
 * back to defaults when their stored file can't be read.
 */
#include "core/audio/AudioController.h"
#include "core/settings/SettingsData.h"
#include "engine/settings/SaveHandler.h"
#include "platform/os/Files.h"
#include "platform/render/RenderSettings.h"
#include "support/ExpectedErrors.h"
#include "support/app/Journey.h"

namespace tramvik {

namespace {

TEST(StoredSettings, SurviveARestartAndADamagedFileGivesDefaults) {
    Journey game;
    EXPECT_TRUE(CAudioController::Instance().IsMusicPlaying(EAudioSound::MainMusic) ||
                CAudioController::Instance().IsMusicPlaying(EAudioSound::MainMusicChristmas));
    CSettingsData::Instance().Audio.SetVolumeMusic(0.25f);
    CSettingsData::Instance().Video.SetQuality(EQualitySettings::Low);
    CSettingsData::Instance().Others.SetLanguage(ELanguage::De);
    CSettingsData::Instance().Save();

    game.Restart();
    EXPECT_NEAR(CAudioController::Instance().GetMusicVolume(), 0.25f, 0.001f);
    EXPECT_EQ(RenderSettings::Current().qualityLevel, 0);
    EXPECT_EQ(CSettingsData::Instance().Others.Language(), ELanguage::De);

    // Only the audio file is overwritten, so after the restart the volume must be the default of 1
    // instead of the saved 0.25, while the quality stays Low. Damage in the audio part must not
    // cost the player the video choices.
    Files::Write(CSaveHandler::FullFilePath("setting_Audio"), "damaged");
    game.Restart();
    EXPECT_EQ(CSettingsData::Instance().Audio.VolumeMusic(), 1);
    EXPECT_EQ(CSettingsData::Instance().Video.Quality(), EQualitySettings::Low);
}

} // namespace

} // namespace tramvik
