#include "core/root/BaseGame.h"
#include "engine/localisation/Tr.h"
#include "sandbox/web/WebHost.h"
#include "support/ExpectedErrors.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"
#include "ui/dialogs/UiMenuDownloadFont.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(RareScreensJourney, NoIconLeadsToAMissingScreenAndALockedContractLeadsToItsPass) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .popups = true});
    CloseOffers(game);
    EXPECT_FALSE(game.Sees(Tr("Generic.NotInThisVersion")));
    EXPECT_EQ(game.Sees("LuckyWheelTrayIcon"), CMenuRegistration::Exists(EGlobalMenuId::LuckyWheel));

    game.Tap("ContractsHud");
    game.Tap("LeagueTab");
    game.Tap("GetPass");
    game.Wait(2);
    EXPECT_TRUE(IsShown(game, EGlobalMenuId::LeaguePassBuyPremium));
    EXPECT_TRUE(game.Sees(Tr("BuyPassMenu.League.PremiumWithBonus.Info")));
    const Vec2 besideTheWindow{50, 400};
    game.Tap(besideTheWindow);
    game.WaitUntil([&] { return !IsShown(game, EGlobalMenuId::LeaguePassBuyPremium); }, "the pass to close");
}

TEST(RareScreensJourney, AMenuShrinksToFitAnUprightWindow) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Resize({720, 900});
    game.Tap("VehiclesHud");
    game.Shot("upright-window");
    game.Tap("BrokenTab");
    game.Shot("nothing-to-repair");
    game.Tap("Close");
}

TEST(RareScreensJourney, AFailedFontDownloadLeavesOnlyARestart) {
    const ExpectedErrors errors{"undle"};
    // From the second region on, a player has all fonts.
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Server().Web().SetFailing("/bundles/", true);
    game.Get<CMenuManagerGlobal>().OpenMenu(EGlobalMenuId::DownloadFont);
    game.WaitFor(Tr("Dialog.Error.BundleLoadError"));
    game.Press(Key::Escape);
    game.Wait(1);
    game.Server().Web().SetFailing("/bundles/", false);
    game.Tap("Dialog/Confirm");
    game.WaitUntilInGame();
    EXPECT_FALSE(game.Sees("DownloadFont"));
}

TEST(RareScreensJourney, TheTrackingNoticeAndTheFontDownloadRunTheirCourse) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    CBaseGame::Instance().BasicMenuManager->OpenMenu<CMenuBase>(EBasicMenuId::AttPreprompt, {});
    game.Shot("tracking-notice");
    game.Tap("AttPreprompt/Confirm");
    game.WaitUntil([&] { return !game.Sees("AttPreprompt"); }, "the notice to close");

    bool hasFont = false;
    game.Get<CMenuManagerGlobal>().OpenMenu<CUiMenuDownloadFont>(
        EGlobalMenuId::DownloadFont,
        Unowned([&](CUiMenuDownloadFont& menu) { menu.DownloadLanguagePack(Unowned([&] { hasFont = true; })); }));
    game.WaitFor("DownloadFont");
    game.WaitUntil([&] { return hasFont && !game.Sees("DownloadFont"); }, "the download to end");

    // A local download is over within frames, so it is halted for its picture.
    Ref<CUiMenuDownloadFont> dialog;
    game.Get<CMenuManagerGlobal>().OpenMenu<CUiMenuDownloadFont>(
        EGlobalMenuId::DownloadFont, Unowned([&](CUiMenuDownloadFont& menu) { dialog = menu; }));
    game.WaitUntil([&] { return dialog && dialog->MenuState() == EMenuState::Opened; }, "the dialog to open");
    dialog->StopAllRoutines();
    game.Shot("font-download");
    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_TRUE(game.Sees("DownloadFont"));
}

} // namespace tramvik
