/*
 * Plays through the settings menu by tapping its controls, then compares what the screen shows
 * with what the settings, the clipboard or the profile hold. The tests start a game of their own
 * from a level 10 preset, so none depends on what another has left behind. Some look at a choice
 * the moment it is made, others relaunch, restart or move time on to see what lasts. Account
 * deletion is followed in both directions: taken back during the wait, and final after it.
 */
#include "core/audio/AudioController.h"
#include "core/settings/SettingsData.h"
#include "platform/os/Clipboard.h"
#include "platform/os/UrlOpener.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "services/outside/ServiceSettings.h"
#include "support/app/Journey.h"
#include "support/app/OtherTexts.h"

namespace tramvik {

namespace {

TEST(SettingsMenu, WhatIsChosenHoldsAtOnceAndSurvivesAKill) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    // A pointer, since the instance is fetched again after the relaunch and a reference could not
    // be bound anew.
    CSettingsData* settings = &CSettingsData::Instance();
    game.Tap("SettingsHud");
    game.WaitFor("GamePage/Music");
    game.Shot("settings-game");

    // The tap is expected to put the slider at about half. The value is kept in a variable, so
    // that the check after the relaunch compares with what was really set and not with a rounded
    // 0.5.
    game.Tap("Music/Slider/Track");
    const float music = settings->Audio.VolumeMusic();
    EXPECT_NEAR(music, 0.5f, 0.001f);
    EXPECT_NEAR(CAudioController::Instance().GetMusicVolume(), music, 0.001f);

    game.Tap("Quality/Next");
    EXPECT_EQ(settings->Video.Quality(), EQualitySettings::Low);
    game.Tap("FrameRate/Previous");
    EXPECT_EQ(settings->Video.Fps(), EFpsSettings::FPS45);
    // The battery saver holds the frame rate at 30 and locks its buttons. Turned off, it must give
    // back the 45 chosen before, so that choice has to be remembered while 30 is in force.
    game.Tap("BatterySaver/Switch");
    EXPECT_EQ(settings->Video.Fps(), EFpsSettings::FPS30);
    EXPECT_FALSE(game.CanTap("FrameRate/Previous"));
    game.Shot("settings-battery-saver");
    game.Tap("BatterySaver/Switch");
    EXPECT_EQ(settings->Video.Fps(), EFpsSettings::FPS45);
    game.Tap("FrameCounter/Switch");
    EXPECT_TRUE(game.Sees("SmallPrint/Fps"));

    // Nothing in this test calls Save, so what is found after the relaunch must have been stored
    // as a result of the taps alone.
    game.Relaunch();
    game.Shot("frame-counter");
    settings = &CSettingsData::Instance();
    EXPECT_EQ(settings->Audio.VolumeMusic(), music);
    EXPECT_EQ(settings->Video.Quality(), EQualitySettings::Low);
    EXPECT_EQ(settings->Video.Fps(), EFpsSettings::FPS45);
    EXPECT_TRUE(settings->Others.ShowFPS());
}

TEST(SettingsMenu, OnlyLanguagesWithTextsAreOffered) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    const OtherTexts texts({"en", "cs"}, R"("SettingsMenu.Title":"":"":"Nastavení")");
    game.Tap("SettingsHud");
    game.Tap("Languages/Header");
    // Element2 is absent while Element5 can be tapped: the numbers belong to the languages and do
    // not close up when some are left out.
    EXPECT_FALSE(game.Sees("Languages/Element2"));
    game.Tap("Languages/Element5");
    game.WaitUntil([&] { return game.Text("Settings/Title") == "Nastavení"; }, "the other language");
    game.Tap("Languages/Header");
    game.Tap("Languages/Element1");
    game.WaitUntil([&] { return game.Text("Settings/Title") == "Settings"; }, "English");
}

TEST(SettingsMenu, NotificationsAreChosenWhileThePhonePermitsThem) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    // A reference to the live settings, so the later checks see the changes made by the taps
    // without fetching them again.
    const auto& stored = CSettingsData::Instance().Notifications;
    game.Tap("SettingsHud");
    game.Tap("NotificationsTab");
    EXPECT_EQ(game.Text("All/State"), "Off");
    game.Tap("All/Switch");
    game.Tap("NotificationPermissionNeeded/Ok");
    EXPECT_EQ(game.Text("All/State"), "Off");

    // Leaving asks the phone, which agrees.
    game.Tap("Settings/Close");
    game.Tap("SettingsHud");
    game.Shot("settings-notifications");
    EXPECT_EQ(game.Text("All/State"), "On");
    game.Tap("FirstIdle");
    EXPECT_EQ(stored.DispatcherIsAvailable(), ENotificationsSettings::FirstIdle);
    game.Tap("Production/Switch");
    EXPECT_TRUE(stored.ProductionCompleted());

    // Turning everything off locks the single switches but must not wipe them: once it is on
    // again, FirstIdle is still the choice for the dispatcher.
    game.Tap("All/Switch");
    EXPECT_FALSE(stored.NotificationsEnabled());
    EXPECT_EQ(game.Text("All/State"), "Off");
    EXPECT_FALSE(game.CanTap("Production/Switch"));
    game.Shot("settings-notifications-off");
    game.Tap("All/Switch");
    EXPECT_TRUE(stored.NotificationsEnabled());
    EXPECT_EQ(stored.DispatcherIsAvailable(), ENotificationsSettings::FirstIdle);
}

TEST(SettingsMenu, WithoutABrowserOrAMailProgramTheAddressIsShown) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    UrlOpener::Redirect({});
    // PATH is replaced for the tap alone and put back before the dialog is awaited, so that the
    // screenshot and the rest of the test run in the usual environment. The old value is copied
    // into a string because setenv may invalidate the pointer that getenv returned. The text is
    // read before the confirming tap closes the dialog.
    const auto tapWithoutPrograms = [&](const char* button, const std::string& shot) {
        const std::string programs = getenv("PATH");
        setenv("PATH", "/nowhere", 1);
        game.Tap(button);
        setenv("PATH", programs.c_str(), 1);
        game.WaitFor("Dialog/Content");
        game.Wait(1);
        game.Shot(shot);
        const std::string text = game.Text("Dialog/Content");
        game.Tap("Dialog/Confirm");
        return text;
    };
    game.Tap("SettingsHud");
    game.Tap("AccountTab");
    EXPECT_THAT(tapWithoutPrograms("AccountPage/Privacy", "settings-no-browser"),
                testing::HasSubstr(CServiceSettings::Instance().PrivacyStatementUrl));
    game.Tap("Settings/Close");
    game.Tap("NewsHud");
    EXPECT_THAT(tapWithoutPrograms("Announcements/Support", "settings-no-mail"),
                testing::EndsWith("support@tramvik.example"));
}

TEST(SettingsMenu, TheAccountIsCopiedReadAboutAndDeletedOnlyOnceConfirmed) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Tap("SettingsHud");
    game.Tap("AccountTab");
    game.Shot("settings-account");
    const std::string id = game.Get<CPlayerDataProfileManager>().PlayerId();
    EXPECT_EQ(game.Text("AccountPage/PlayerId"), id);
    game.Tap("AccountPage/Copy");
    EXPECT_EQ(Clipboard::Text(), id);
    game.Tap("AccountPage/Privacy");
    game.Tap("AccountPage/Terms");
    EXPECT_EQ(game.OpenedUrls().size(), 2u);

    game.Tap("AccountPage/DeleteAccount");
    game.Shot("settings-delete-account");
    // The position is taken before the first tap, because the second tap has to land on the same
    // spot whatever lies there by then. It imitates a hurried double tap half a second apart,
    // which must not confirm the deletion but lead back to the Continue button.
    const Vec2 finger = game.MiddleOf("DeleteAccount/Continue");
    game.Tap("DeleteAccount/Continue");
    game.Shot("settings-delete-confirmation");
    game.Wait(0.5f);
    game.Tap(finger);
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("DeleteAccount/Continue")) << "the second tap goes back";
    game.Tap("DeleteAccount/Continue");
    // The first Positive confirms the deletion. The second belongs to the dialog that then
    // appears, and accepting it leads back into the game with the same player id, so the account
    // is kept.
    game.Tap("Dialog/Positive");
    game.WaitFor("Dialog/Positive");
    game.Shot("settings-account-awaits-deletion");
    game.Tap("Dialog/Positive");
    game.WaitUntilInGame();
    EXPECT_EQ(game.Get<CPlayerDataProfileManager>().PlayerId(), id);
}

TEST(SettingsMenu, ADeletedAccountIsGoneOnceTheWaitIsOver) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Enter(EGameMode::City);
    const std::string id = game.Get<CPlayerDataProfileManager>().PlayerId();
    game.Tap("SettingsHud");
    game.Shot("settings-city");
    game.Tap("AccountTab");
    game.Tap("AccountPage/DeleteAccount");
    game.Tap("DeleteAccount/Continue");
    game.Tap("Dialog/Positive");
    game.WaitFor("Dialog/Positive");

    // After 15 days the dialog still offers the account. One more day makes 16, and the next start
    // has to give another player id, so the wait must end between those two points.
    game.Skip(15 * 24 * 3600);
    game.Restart();
    game.WaitFor("Dialog/Positive");
    game.Skip(24 * 3600);
    game.Restart();
    game.WaitUntilInGame();
    EXPECT_NE(game.Get<CPlayerDataProfileManager>().PlayerId(), id);
}

} // namespace

} // namespace tramvik
