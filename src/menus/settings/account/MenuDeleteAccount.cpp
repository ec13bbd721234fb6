#include "menus/settings/account/MenuDeleteAccount.h"

#include "core/auth/AuthToken.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "protocol/account/AccountHits.h"
#include "ui/dialogs/DialogMenu.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CUiDeleteAccountButton::Construct(CMenuManagerGlobal& globalMenus) {
    menuManagerGlobal = globalMenus;
}

void CUiDeleteAccountButton::OnDeleteAccount() {
    menuManagerGlobal->OpenMenu(EGlobalMenuId::DeleteAccount);
}

void CUiMenuDeleteAccount::OnContinue() {
    CBaseGame::Instance().OpenDialog(Unowned([](CDialogMenu& dialog) {
        dialog.InitAsTwoButtons(Unowned(&CUiMenuDeleteAccount::DeleteAccount), "Menu.DeleteAccountConfirmation.Content")
            .SetHeaderText("Menu.DeleteAccount.Title", true)
            .SetType(EDialogType::Info)
            .SetBgOverlayAlpha(0)
            .WarnOfPositive()
            .SetButtonText(EConfirmDialogButtonId::Positive, "Menu.DeleteAccountConfirmation.DeleteButton")
            .SetButtonText(EConfirmDialogButtonId::Negative, "Generic.BackButton");
    }));
}

void CUiMenuDeleteAccount::DeleteAccount() {
    CServerHitsExtensions::SendHit(CHitDeleteAccountRequest{}, Unowned([](CHitDeleteAccountResponse&) {
                                       CAuthToken::ClearAuthToken();
                                       CBaseGame::Instance().SceneManager->LoadConnectionScreen();
                                   }),
                                   true);
}

} // namespace tramvik
