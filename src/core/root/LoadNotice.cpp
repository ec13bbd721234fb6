/*
 * Carries one text key through the preferences from Set to the next ShowIfSet, which opens a
 * dialog with it.
 */
#include "core/root/LoadNotice.h"

#include "core/root/BaseGame.h"
#include "platform/os/Preferences.h"
#include "ui/dialogs/DialogMenu.h"

namespace tramvik {

namespace {

constexpr std::string_view NoticeKey = "LoadNotice";

} // namespace

void CLoadNotice::Set(std::string_view textKey) {
    Preferences::SetString(NoticeKey, textKey);
}

void CLoadNotice::ShowIfSet() {
    const std::string text = Preferences::GetString(NoticeKey);
    if (text.empty()) {
        return;
    }
    // Deleted before the dialog opens, so that a notice is shown once.
    Preferences::DeleteKey(NoticeKey);
    CBaseGame::Instance().OpenDialog(Unowned([text](CDialogMenu& dialog) {
        dialog.InitAsOneButton({}, text);
        // Swaps the key's last part: "Save.Restored.Content" gives "Save.Restored.Header".
        dialog.SetHeaderText(text.substr(0, text.rfind('.')) + ".Header").SetType(EDialogType::Info);
    }));
}

} // namespace tramvik
