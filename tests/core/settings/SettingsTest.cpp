/*
 * Exercises the settings data, the audio controller and a few helpers against stored files, device
 * overrides and the screen. The fixture spawns an audio controller, initialises the settings and
 * then the controller, so a test starts with both ready. Tests on storage write a file through
 * CSaveHandler and call settings.Init() again to see what loading makes of it. The audio tests
 * reuse the same fixture under another name and look at the sources in the scene.
 */
#include "core/audio/AudioController.h"
#include "core/settings/ChallengesUnlockSeenCache.h"
#include "core/settings/QualityBasedDisabler.h"
#include "core/settings/SettingsData.h"
#include "core/settings/TextValidationTramvik.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "engine/localisation/Translation.h"
#include "engine/settings/SaveHandler.h"
#include "platform/audio/AudioSource.h"
#include "platform/os/Device.h"
#include "platform/render/Screen.h"
#include "platform/scene/Application.h"
#include "support/game/AssetsTest.h"

namespace tramvik {

namespace {

/// A video file as something else might have written it.
struct SStoredVideo {
    // The defaults make a file that loads unchanged, so a test spoils just the fields it names.
    int quality = 3;
    int fps = 60;
    int qualityOldValue = 3;
    int fpsOldValue = 60;

    TRAMVIK_MEMBERS(quality, fps, qualityOldValue, fpsOldValue)
};

class DeviceSettings : public AssetsTest {
protected:
    DeviceSettings() {
        audio = Spawn<CAudioController>();
        settings.Init();
        audio->Init();
    }

    // A source counts as soon as it holds a clip, whether or not it is running. An empty result
    // therefore needs stopped sources to have dropped their clips.
    static std::vector<std::string> SoundsPlaying() {
        std::vector<std::string> names;
        for (const AudioSource* source : GameObject::FindAllAnywhere<AudioSource>()) {
            if (source->clip) {
                names.push_back(source->clip->Name());
            }
        }
        return names;
    }

    Ref<CAudioController> audio;
    CSettingsData settings;
};

TEST_F(DeviceSettings, TheDefaultQualityFollowsTheMemory) {
    using enum EQualitySettings;
    // The upper bounds are inclusive: 3000 MB is still Medium and 3001 is High, 5500 is still High
    // and 5501 is VeryHigh.
    for (const auto& [megabytes, quality] :
         {std::pair{2000, Low}, {3000, Medium}, {3001, High}, {5500, High}, {5501, VeryHigh}}) {
        Device::Overrides().memoryMb = megabytes;
        EXPECT_EQ(CSettingsDataVideo::GetDefaultQuality(), quality) << megabytes;
    }
}

TEST_F(DeviceSettings, StoredValuesThatMakeNoSenseAreReplaced) {
    // The two fields are judged apart: quality 2 is kept as Medium while the frame rate of 50 is
    // replaced by 60.
    CSaveHandler::Save(SStoredVideo{.quality = 2, .fps = 50}, "setting_Video", 3);
    settings.Init();
    EXPECT_EQ(settings.Video.Quality(), EQualitySettings::Medium);
    EXPECT_EQ(Application::TargetFrameRate(), 60);

    CSaveHandler::Save(SStoredVideo{.quality = 9}, "setting_Video", 3);
    settings.Audio.SetVolume(0.5f);
    // The music volume of 1.2 is out of range, and it costs the valid 0.5 beside it too: Volume()
    // is expected to be 1 after loading.
    settings.Audio.SetVolumeMusic(1.2f);
    CSaveHandler::Save(settings.Audio, "setting_Audio", 1);
    settings.Init();
    EXPECT_EQ(settings.Video.Quality(), CSettingsDataVideo::GetDefaultQuality());
    EXPECT_EQ(settings.Audio.Volume(), 1);
}

TEST_F(DeviceSettings, OnlyAnOldFileHasItsDispatcherChoiceReset) {
    for (const auto& [version, loaded] :
         {std::pair{1, ENotificationsSettings::AllIdle}, {2, ENotificationsSettings::None}}) {
        // Set again in each round, because loading the version 1 file has just turned the value
        // into AllIdle.
        settings.Notifications.SetDispatcherIsAvailable(ENotificationsSettings::None);
        CSaveHandler::Save(settings.Notifications, "setting_Notifications", version);
        settings.Init();
        EXPECT_EQ(settings.Notifications.DispatcherIsAvailable(), loaded);
    }
}

TEST_F(DeviceSettings, TheBatterySaverGivesBackWhatWasSetBeforeIt) {
    settings.Video.SetQualityOldValue(EQualitySettings::High);
    settings.Others.SetBatterySaver(true);
    settings.Video.SetQuality(EQualitySettings::Low);
    // Overwrites the old value while the saver is on. High must still come back, so the saver has
    // to restore what it noted when it was switched on, not this field.
    settings.Video.SetQualityOldValue(EQualitySettings::Low);
    settings.Others.SetBatterySaver(false);
    EXPECT_EQ(settings.Video.Quality(), EQualitySettings::High);
}

TEST_F(DeviceSettings, TheQualityCapsThePictureAndSwitchesObjects) {
    GameObject& detail = GameObject::Create("Detail");
    auto& disabler = Spawn<CQualityBasedDisabler>();
    disabler.minimumQualityLevel = EQualitySettings::Medium;
    disabler.objects = {detail};
    Screen::SetSize({1920, 1080});

    settings.Video.SetQuality(EQualitySettings::Low);
    EXPECT_FALSE(detail.IsActiveSelf());
    settings.Video.SetQuality(EQualitySettings::Medium);
    EXPECT_TRUE(detail.IsActiveSelf());
    // The height is capped at 820 and the width keeps the 1920 to 1080 shape: 820 * 1920 / 1080 =
    // 1457.8, rounded to 1458.
    EXPECT_EQ(settings.Video.RawScreenSize(), Int2(1458, 820));
}

TEST_F(DeviceSettings, AJapaneseSettingWaitsForItsFont) {
    settings.Others.SetLanguage(ELanguage::Jp);
    CSaveHandler::Save(settings.Others, "setting_Other", 3);
    // Puts English back in memory, so that the Japanese seen after Init can only have come from
    // the file.
    settings.Others.SetLanguage(ELanguage::En);
    settings.Init();
    auto& validation = Spawn<CTextValidationTramvik>();
    validation.Initialize();
    EXPECT_EQ(CTranslation::Instance().CurrentLanguage(), "en");

    ASSERT_TRUE(LoadBundles({EBundleId::ExtendedFonts}));
    settings.Others.Apply();
    // The English shown while the font was absent must not have replaced the stored choice.
    EXPECT_EQ(settings.Others.Language(), ELanguage::Jp);
}

TEST_F(DeviceSettings, ACompanyNameIsShortAndPlain) {
    auto& validation = Spawn<CTextValidationTramvik>();
    validation.Initialize();
    // The second argument is the position of the new character. Position 34 still yields a 35th
    // character, position 35 is refused, and a refusal is the null character.
    EXPECT_EQ(validation.ParseCompanyName(std::string(34, 'a'), 34, U'é'), U'é');
    EXPECT_EQ(validation.ParseCompanyName(std::string(35, 'a'), 35, U'b'), U'\0');
    EXPECT_EQ(validation.ParseCompanyName("", 0, U'%'), U'\0');
}

TEST_F(DeviceSettings, SeenChallengesLastForOneSeason) {
    CEvent<> onSeen;
    // This cache is a temporary that dies with the statement, so the next one has to find the mark
    // in storage.
    CChallengesUnlockSeenCache(7, onSeen).SetChallengeUnlocked("a");
    EXPECT_TRUE(CChallengesUnlockSeenCache(7, onSeen).IsChallengeUnlockSeen("a"));
    EXPECT_FALSE(CChallengesUnlockSeenCache(8, onSeen).IsChallengeUnlockSeen("a"));
}

using GameAudio = DeviceSettings;

TEST_F(GameAudio, OnlySomeCurrenciesChime) {
    audio->PlayCurrencyGain(ECurrency::LeagueCoin);
    audio->PlayCurrencyGain(ECurrency::RareScrew);
    EXPECT_EQ(SoundsPlaying(), std::vector<std::string>{"Screws"});
}

TEST_F(GameAudio, TheMusicGivesWayToTheFanfareAndStopsAtAReset) {
    // The cast to a reference throws if the controller hands back anything but a real source.
    const auto& music =
        dynamic_cast<CAudioSourceWrapper&>(audio->PlayClip(EAudioSound::MainMusic, EAudioState::Persistent, true));
    const float usual = music.Source().volume;

    audio->PlayClipFanfareShow();
    StepSeconds(0.6f);
    EXPECT_EQ(music.Source().volume, 0);
    EXPECT_TRUE(StepUntil([&] { return music.Source().volume == usual; }));

    // The music was started as Persistent, and a reset has to end it all the same.
    audio->ResetAudio();
    EXPECT_TRUE(SoundsPlaying().empty());
}

} // namespace

} // namespace tramvik
