#include "crate/menus/MenuWheelBase.h"

#include "art/kit/Kit.h"
#include "crate/menus/CrateOpeningConfirm.h"
#include "crate/menus/CrateOpeningCurrencyDisplay.h"
#include "crate/menus/CrateOpeningRarityManager.h"
#include "crate/menus/CrateRewardCards.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/GameObject.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

CMenuWheelBase::SParts CMenuWheelBase::BuildParts(float cardWidth) {
    menuOpenSound.openSound = EMenuOpenSound::None;
    const kit::Node page(Object());
    const auto controls = page.Box("Controls").Fill();
    buttonCanvases = {controls.Add<CanvasGroup>()};

    const auto header = controls.Row("Crate", theme::Gap).At(anchor::Top, {0, -24});
    crateIcon = header.Icon("Icon", 96);
    crateName = header.Label("Name", theme::OnScene(theme::Title));

    const auto wallet = page.Row("Wallet", theme::Gap).At(anchor::TopRight, {-32, -32});
    currencyDisplay = wallet.Part<CCrateOpeningCurrencyDisplay>("Keys");
    hardCurrencyDisplay = wallet.Part<CCrateOpeningCurrencyDisplay>("Cash");

    const auto left = controls.Column("Left", theme::Gap).At(anchor::TopLeft, {32, -140});
    rarityManager = left.Part<CCrateOpeningRarityManager>("Chances");

    const auto right = page.Column("Right", theme::Gap).At(anchor::TopRight, {-32, -140}).Align(anchor::Top);
    cards = right.Column("Cards", theme::GapSmall).Add<CCrateRewardCards>(cardWidth);
    buttonInfo = kit::IconButton(right, "CrateInfo", kit::Role::Navigate, Symbol::Info).Hidden();

    cancelButton = kit::Button(controls, "LeaveCrates", kit::Role::Navigate, "CrateOpening.Back")
                       .Width(220)
                       .At(anchor::BottomLeft, {32, 32});
    const auto footer = controls.Row("Open", theme::GapLarge).At(anchor::Bottom, {0, 32});
    const auto claim = kit::PriceButton(footer, "OpenCrate", kit::Role::Confirm).Width(400);
    const auto multi = kit::PriceButton(footer, "OpenTenCrates", kit::Role::Confirm).Width(400);
    claimButton = claim;
    multiSpinButton = multi;
    classicConfirm = claim.Part<CCrateOpeningConfirm>("Confirm");
    multiConfirm = multi.Part<CCrateOpeningConfirm>("Confirm");
    availableLabel = controls.Label("Available", theme::OnScene(theme::Strong)).At(anchor::BottomRight, {-40, 52});
    speedUpButton = kit::Button(page, "SpeedUpSpin", kit::Role::Navigate, "CrateOpening.SpeedUp")
                        .Width(280)
                        .At(anchor::BottomRight, {-32, 32})
                        .Hidden();
    return {left.Object(), right.Object()};
}

} // namespace tramvik
