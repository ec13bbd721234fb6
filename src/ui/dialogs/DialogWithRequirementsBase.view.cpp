#include "ui/dialogs/DialogWithRequirementsBase.h"

#include "art/kit/Kit.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "ui/ads/AdButton.h"
#include "ui/guidance/GoToButton.h"
#include "ui/widgets/abtesting/AbTestingAdjustablePayHcButton.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

CDialogRequirementRow& CDialogRequirementRow::Build(GameObject& root) {
    constexpr float TileSize = 88;
    auto& row = root.Add<CDialogRequirementRow>();
    const auto line = kit::Card(root, "Line").Row(theme::Gap).Pad({12, theme::GapLarge, 12, 12});

    const auto picture = line.Box("Picture").Size(TileSize, TileSize);
    row.nonMaterialIcon = picture.Icon("Icon", 72);
    row.materialIconWrapper = picture.Part<CUiMaterialWrapper>("Material", TileSize);
    const auto alert =
        picture.Box("Missing").Size(32, 32).At(anchor::TopRight, {6, 6}).Paint(theme::Danger, theme::Round);
    alert.Icon("Sign", 22, Symbol::Alert);
    row.exclamationMark = alert;

    const auto words = line.Column("Words", 0).Align(anchor::Left).Grow();
    row.name = words.Label("Name", theme::Caption.Left());
    row.value = words.Box("Amount", kit::Stretch::None).Label("Value", theme::Heading);

    const auto buttons = line.Row("Ways", theme::Gap);
    row.buttons = buttons;
    row.helpButton = buttons.Part<CHintButton>("Help", ECustomPlayerData::WarehouseIncreaseHintSeen);
    row.adButton = buttons.Part<CAdButton>("Ad", theme::SmallButtonHeight);
    row.abTestingAdjustablePayHcButton = buttons.Part<CAbTestingAdjustablePayHcButton>("BuyOne");
    row.gotoButton = buttons.Part<CGoToButton>("GoTo");

    const auto check = line.Box("Met").Size(56, 56).Paint(theme::Confirm, theme::Round);
    check.Icon("Sign", 32, Symbol::Check);
    row.checkmark = check;
    return row;
}

void CDialogWithRequirementsBase::UseRequirements(const kit::DialogParts& dialog, int rowCount,
                                                  const kit::Words& confirmCaption, EAdType offeredAd) {
    UseDialog(dialog);
    adType = offeredAd;
    const auto list = dialog.body.Column("Requirements", 12);
    for (int i = 1; i <= rowCount; ++i) {
        rows.push_back(list.Part<CDialogRequirementRow>(Format("Requirement{0}", i)).Hidden());
    }
    const auto confirm = kit::Button(dialog.buttons, "Confirm", kit::Role::Confirm, confirmCaption).Width(420);
    confirm.Add<DeliberateTaps>();
    confirmButton = confirm;
    confirmButton->OnClick.AddListener(Bind(this, &CDialogWithRequirementsBase::OnButtonConfirm));
}

} // namespace tramvik
