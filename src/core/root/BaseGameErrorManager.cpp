/*
 * Turns errors and system events into dialogs on the game root. Most go through SSystemNotice and
 * ShowNotice, which make a dialog with one button; those with two buttons set up the dialog
 * themselves. An error state passes through ShowError, which reports it, checks the disk, logs it
 * and then picks between the offer of an earlier save and the notice from NoticeFor. Most buttons
 * end in RestartGame, which goes back to the connection screen. CBaseGame::Instance() must be
 * there before any dialog is asked for.
 */
#include "core/root/BaseGameErrorManager.h"

#include "core/root/BaseGame.h"
#include "core/root/EarlierSave.h"
#include "core/scenes/SceneManager.h"
#include "engine/logging/Debug.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "platform/base/Lists.h"
#include "platform/base/Log.h"
#include "platform/base/Utf8.h"
#include "platform/text/RichText.h"
#include "services/analytics/Analytics.h"
#include "services/update/InAppUpdate.h"
#include "ui/dialogs/DialogMenu.h"
#include "ui/managers/MenuManagerBasic.h"

namespace tramvik {

namespace {

// The limit counts UTF-16 units, not bytes, and applies before escaping, so the escaped text may
// be longer.
constexpr int MaxRawErrorLength = 450;
/// With less, the server on this device cannot store what the player does.
constexpr int MegabytesToPlay = 10;

/// The network's doing, not ours.
constexpr EErrorState ErrorsWithDisabledLogs[] = {EErrorState::None, EErrorState::ConnectionRejected,
                                                  EErrorState::ConnectionTimeout, EErrorState::ConnectionResetByPeer,
                                                  EErrorState::UnexpectedEndOfReadStream};

// This list picks the dialog, the one above decides on logging, and they overlap only in part.
// ConnectionRejected is in both: offline dialog, no log. DataTransferError is only here: offline
// dialog, but logged.
constexpr EErrorState OfflineErrors[] = {
    EErrorState::ConnectionRejected, EErrorState::DataTransferError, EErrorState::UnexpectedEndOfReadStream,
    EErrorState::WriteMessageFailed, EErrorState::InvalidPrefix,     EErrorState::ClientOffline};

/// A dialog with one button. Its texts are keys, but for the content.
struct SSystemNotice {
    // The order of the fields matters: several callers fill them by position as header, content,
    // button, action, type. A new field in between would shift their values.
    std::string header = "Server.Dialog.Header.Error";
    std::string content;
    /// Empty for the dialog's default.
    std::string button = "Server.Dialog.Button.RestartGame";
    Action<> action = &CBaseGameErrorManager::RestartGame;
    EDialogType type = EDialogType::Error;
};

// The content arrives already translated and is put into the text "Server.Dialog.Content.Plain" as
// its argument, while header and button are passed on as keys. The notice is captured by value, so
// the set-up does not depend on the caller's object still being alive.
void ShowNotice(const SSystemNotice& notice) {
    CBaseGame::Instance().OpenDialog(Unowned([notice](CDialogMenu& dialog) {
        dialog.InitAsOneButton(notice.action, "Server.Dialog.Content.Plain", notice.content);
        dialog.SetHeaderText(notice.header).SetType(notice.type).SetCanBeCloseByEscape(false);
        if (!notice.button.empty()) {
            dialog.SetButtonText(EConfirmDialogButtonId::Confirm, notice.button);
        }
    }));
}

// The first two states return early and so ignore `ownAction`: their button always restarts the
// game. For every other state a non-empty `ownAction` replaces the restart.
SSystemNotice NoticeFor(EErrorState state, const Action<>& ownAction) {
    if (state == EErrorState::InvalidCommunicationToken) {
        return {.content = Tr("Server.Dialog.InvalidCommunicationToken.Content"),
                .button = "Server.Dialog.InvalidCommunicationToken.Button"};
    }
    if (state == EErrorState::PlannedMaintenance) {
        return {"Server.Dialog.PlannedMaintenance.Title", Tr("Server.Dialog.PlannedMaintenance.Content"),
                "Server.Dialog.Button.TryAgain"};
    }

    SSystemNotice notice{"Server.Dialog.UnkownError.Title", Tr("Server.Dialog.UnkownError.Content", state)};
    // This replaces the whole notice, action included, so `ownAction` must be applied after it.
    // The offline text is given the state as a number, the unknown-error text the state itself.
    if (Contains(OfflineErrors, state)) {
        notice = {"Server.Dialog.ClientOffline.Title",
                  Tr("Server.Dialog.ClientOffline.Content", static_cast<int>(state)), "Server.Dialog.Button.TryAgain"};
    }
    if (ownAction) {
        notice.action = ownAction;
    }
    return notice;
}

/// How many seconds old the save is that may help a start that has failed.
std::optional<std::int64_t> AgeOfEarlierSave() {
    // Stays empty when no server has set OnStartFailed, when the call fails, or when it finds no
    // save that may help. Callers then fall back to a plain dialog.
    std::optional<std::int64_t> age;
    if (const auto& onStartFailed = SEarlierSave::Current().OnStartFailed) {
        // On a full disk, say. There must be a dialog all the same.
        RunGuarded([&] { age = onStartFailed(); });
    }
    return age;
}

// Runs from the button of OfferEarlierSave. Without enough disk space neither the switch of saves
// nor the restart happens here.
void GoBack() {
    if (CBaseGame::Instance().CheckDiskSpace(MegabytesToPlay, &CBaseGameErrorManager::RestartGame)) {
        // Should it fail, the next start ends in the same dialog.
        RunGuarded(SEarlierSave::Current().GoBack);
        // Outside the guard, so that the game connects again even if going back has failed.
        CBaseGameErrorManager::RestartGame();
    }
}

// The positive button only connects again and leaves the saves as they are; the negative one goes
// back to the earlier save. The age in seconds becomes a time text with two parts. Escape is off,
// so the player has to pick one of the two.
void OfferEarlierSave(std::int64_t age) {
    CBaseGame::Instance().OpenDialog(Unowned([age](CDialogMenu& dialog) {
        dialog
            .InitAsTwoButtons(&CBaseGameErrorManager::RestartGame, "Sandbox.Save.CannotStart",
                              SKalvexTimeSpan(age, SKalvexTimeSpan::DefaultFormatTwoParts()).GetTime())
            .SetHeaderText("Server.Dialog.Header.Error")
            .SetType(EDialogType::Error)
            .SetButtonText(EConfirmDialogButtonId::Positive, "Server.Dialog.Button.TryAgain")
            .SetButtonText(EConfirmDialogButtonId::Negative, "Sandbox.Save.GoBack")
            .SetAction(EConfirmDialogButtonId::Negative, &GoBack)
            .SetCanBeCloseByEscape(false);
    }));
}

} // namespace

// The report to analytics comes first, so an error is counted even when the disk check ends the
// method.
void CBaseGameErrorManager::ShowError(EErrorState state, Action<> ownAction) {
    CAnalytics::LogErrorShowDialog(state);
    // A full disk can be the cause of an internal error of a server on this device, so it is ruled
    // out before the error is logged or an earlier save is looked for.
    if (state == EErrorState::InternalServerError &&
        !CBaseGame::Instance().CheckDiskSpace(MegabytesToPlay, &RestartGame)) {
        return;
    }
    if (!Contains(ErrorsWithDisabledLogs, state)) {
        CDebug::LogError(Format("Server error: {0}", state));
    }
    // Only an internal server error asks for an earlier save. If there is one, its dialog is shown
    // and `ownAction` goes unused. The test is whether there is an age, so a save that is 0
    // seconds old is offered too.
    const auto age = state == EErrorState::InternalServerError ? AgeOfEarlierSave() : std::nullopt;
    if (age) {
        OfferEarlierSave(*age);
    } else {
        ShowNotice(NoticeFor(state, ownAction));
    }
}

void CBaseGameErrorManager::ShowError(const std::string& rawText) {
    // Cut first, then escape: the other way round, the cut could fall inside an escape sequence
    // and leave broken markup.
    ShowNotice({.content = RichText::Escape(TruncateUtf16(rawText, MaxRawErrorLength))});
}

void CBaseGameErrorManager::ShowErrorLocalized(const std::string& key) {
    ShowNotice({.content = Tr(key)});
}

void CBaseGameErrorManager::ShowLoadGameError() {
    ShowErrorLocalized("Server.Dialog.Content.ErrorLoading");
}

// Makes the same choice as ShowError does for an internal server error, but with no error state to
// report or log, and no disk check before the offer.
void CBaseGameErrorManager::ShowStartError() {
    if (const auto age = AgeOfEarlierSave()) {
        OfferEarlierSave(*age);
    } else {
        ShowErrorLocalized("Server.Dialog.Content.CannotStart");
    }
}

void CBaseGameErrorManager::ShowAccountDeletionDialog(Action<> onRestore, Action<> onCancel, std::int64_t secondsLeft,
                                                      bool showBackground) {
    CBaseGame::Instance().OpenDialog(Unowned([=](CDialogMenu& dialog) {
        dialog.InitAsTwoButtons(onRestore, "Dialog.AccountDeletion.Content", SKalvexTimeSpan(secondsLeft).GetTime())
            .SetHeaderText("Dialog.AccountDeletion.Header")
            .SetButtonText(EConfirmDialogButtonId::Positive, "Dialog.AccountDeletion.PositiveButton")
            .SetButtonText(EConfirmDialogButtonId::Negative, "Dialog.AccountDeletion.NegativeButton")
            .SetAction(EConfirmDialogButtonId::Negative, onCancel)
            .SetCanBeCloseByEscape(false);
        // Alpha 0 makes the overlay behind the dialog fully transparent, so what lies under it
        // stays visible.
        if (!showBackground) {
            dialog.SetBgOverlayAlpha(0);
        }
    }));
}

void CBaseGameErrorManager::ShowBanDialog() {
    // The one notice whose button leaves the app instead of connecting again. The empty button
    // text keeps the dialog's default label.
    ShowNotice({"Dialog.Ban.Header", Tr("Dialog.Ban.Content"), "", &CBaseGame::ExitApp});
}

void CBaseGameErrorManager::ShowBadGameVersionDialog(std::int64_t serverStartTime, std::int64_t serverCurrentTime) {
    // The menu is the fallback: it opens only when the callback reports that no in-app update has
    // started.
    CBaseGame::Instance().StartInAppUpdate(false, Unowned([=](bool started) {
                                               if (!started) {
                                                   CBaseGame::Instance().BasicMenuManager->OpenNewUpdateMenu(
                                                       serverStartTime, serverCurrentTime);
                                               }
                                           }));
}

void CBaseGameErrorManager::ShowInactivityDialog() {
    ShowNotice({"Dialog.Inactivity.Header", Tr("Dialog.Inactivity.Content"), "", &RestartGame, EDialogType::Info});
}

void CBaseGameErrorManager::ShowFlexibleUpdateDialog() {
    // Both answers are reported to analytics, but only this one goes on to finish the update.
    // Unlike the error dialogs, this one does not switch off closing by Escape.
    const auto install = [] {
        CAnalytics::FlexibleInAppUpdateDialogDecision(true);
        CBaseGame::Instance().InAppUpdate->TryFinishFlexibleUpdate();
    };
    CBaseGame::Instance().OpenDialog(Unowned([install](CDialogMenu& dialog) {
        dialog.InitAsTwoButtons(install, "Dialog.FlexibleUpdate.Content")
            .SetHeaderText("Dialog.FlexibleUpdate.Header")
            .SetType(EDialogType::Info)
            .SetButtonText(EConfirmDialogButtonId::Positive, "Dialog.FlexibleUpdate.Button.Positive")
            .SetButtonText(EConfirmDialogButtonId::Negative, "Dialog.FlexibleUpdate.Button.Negative")
            .SetAction(EConfirmDialogButtonId::Negative, [] { CAnalytics::FlexibleInAppUpdateDialogDecision(false); });
    }));
}

void CBaseGameErrorManager::ShowLowDiskSpaceDialog(int missingMegabytes, Action<> onRetry) {
    ShowNotice(
        {"Dialog.LowDiskSpace.Header", Tr("Dialog.LowDiskSpace.Content", missingMegabytes), "", std::move(onRetry)});
}

// The app keeps running; only the connection screen is loaded. Being static, the method can be
// used directly as a button's action.
void CBaseGameErrorManager::RestartGame() {
    CBaseGame::Instance().SceneManager->LoadConnectionScreen();
}

} // namespace tramvik
