/*
 * Fills one reusable dialog for information, errors and questions. Both ways of setting it up let
 * the base place the texts and actions first, then put the look back to its defaults. The chained
 * setters change that look afterwards, so they must be called after the setup, or their effect is
 * lost.
 */
#include "ui/dialogs/DialogMenu.h"

#include "art/kit/Faces.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "services/crash/FirebaseCrashlytics.h"
#include "ui/widgets/effects/MultiImage.h"

namespace tramvik {

CMenuBase& CDialogMenu::Init(CMenuManagerBase& menuManager) {
    // Must be read before anything changes the alpha, since Prepare restores this value for each
    // new dialog.
    defaultBgImageAlpha = backgroundImage->Alpha();
    closeButton->OnClick.AddListener(Bind(this, &CDialogMenu::Close));
    return CMenuConfirmDialog::Init(menuManager);
}

void CDialogMenu::DoInitAsOneButton(const Action<>& onConfirm, std::string_view contentLangKey, FormatArgs args) {
    CMenuConfirmDialog::DoInitAsOneButton(onConfirm, contentLangKey, args);
    Prepare(contentLangKey);
}

void CDialogMenu::DoInitAsTwoButtons(const Action<>& onPositive, std::string_view contentLangKey, FormatArgs args) {
    CMenuConfirmDialog::DoInitAsTwoButtons(onPositive, contentLangKey, args);
    Prepare(contentLangKey);
}

// Clears what the previous use may have left behind, such as a danger colour or another icon.
void CDialogMenu::Prepare(std::string_view contentLangKey) {
    CFirebaseCrashlytics::Log(Format("Dialog - {0}", contentLangKey));
    SetBgOverlayAlpha(defaultBgImageAlpha);
    SetType(EDialogType::Info);
    positiveFace->SetRole(kit::Role::Confirm);
}

CDialogMenu& CDialogMenu::SetTextContentRaw(const std::string& text) {
    CFirebaseCrashlytics::Log("Dialog - " + text);
    return CMenuConfirmDialog::SetTextContentRaw(text);
}

CDialogMenu& CDialogMenu::SetType(EDialogType type) {
    // The images start at Info, so Info (1) takes image 0 and MiniEvent (3) image 2. None would
    // give -1 and is raised to 0.
    icon->SetImage(std::max(ToUnderlying(type) - 1, 0));
    return *this;
}

CDialogMenu& CDialogMenu::SetBgOverlayAlpha(float alpha) {
    backgroundImage->SetAlpha(alpha);
    return *this;
}

CDialogMenu& CDialogMenu::WarnOfPositive() {
    positiveFace->SetRole(kit::Role::Danger);
    return *this;
}

void CDialogMenu::LateUpdate() {
    // Asked anew each frame, so the button follows when the dialog's permission to close changes.
    closeButton->Object().SetActive(CanBeClosedByEscape());
}

} // namespace tramvik
