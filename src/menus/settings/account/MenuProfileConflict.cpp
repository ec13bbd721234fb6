#include "menus/settings/account/MenuProfileConflict.h"

#include "core/root/BaseGame.h"
#include "platform/text/Label.h"
#include "ui/dialogs/DialogMenu.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CUiMenuProfileConflict::SetData(const SProfileInfo& current, const SProfileInfo& remote,
                                     const Action<bool>& accept, Action<> decline) {
    for (const auto& group : hexasGroups) {
        const bool isCurrent = group->Service() == current.LoginService;
        const bool isRemote = group->Service() == remote.LoginService;
        group->Object().SetActive(isCurrent || isRemote);
        if (isCurrent || isRemote) {
            group->Set(isCurrent ? current : remote, Bind(this, [this, accept, isRemote] {
                           accept(isRemote);
                           QueuCloseThisMenu();
                       }));
        }
    }
    onMigrationDecline = std::move(decline);
}

void CUiMenuProfileConflict::MenuCloseStart() {
    Clear();
    CMenuTramvikBase::MenuCloseStart();
}

void CUiMenuProfileConflict::OnButtonClose() {
    if (onMigrationDecline) {
        onMigrationDecline();
    }
    CMenuTramvikBase::OnButtonClose();
}

void CUiMenuProfileConflict::Clear() {
    for (const auto& group : hexasGroups) {
        group->Clear();
    }
    onMigrationDecline = {};
}

void CUiMenuProfileConflictHexaGroup::Set(const CUiMenuProfileConflict::SProfileInfo& data, Action<> onClick) {
    currentData = data;
    actionOnClick = std::move(onClick);
    softCurrency->SetText(CValueFormatter::ToStringIntFormat(data.SoftCurency));
    hardCurrency->SetText(CValueFormatter::ToStringIntFormat(data.HardCurency));
    level->SetText(Tr("ProfileConflict.Level", data.Level));
}

void CUiMenuProfileConflictHexaGroup::OnClick() {
    const Action<> confirm = Bind(this, [this] {
        if (const Action<> chosen = actionOnClick) {
            chosen();
        }
    });
    CBaseGame::Instance().OpenDialog(Unowned([confirm, level = currentData.Level](CDialogMenu& dialog) {
        dialog.InitAsTwoButtons(confirm, "Dialog.ProfileConflict.Content", level)
            .SetHeaderText("Dialog.ProfileConflict.Header")
            .SetType(EDialogType::Info)
            .SetButtonText(EConfirmDialogButtonId::Positive, "Dialog.Default.Yes")
            .SetButtonText(EConfirmDialogButtonId::Negative, "Dialog.Default.No");
    }));
}

} // namespace tramvik
