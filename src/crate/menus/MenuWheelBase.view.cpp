#include "crate/menus/MenuWheelBase.h"

#include "art/kit/Kit.h"
#include "crate/menus/CrateOpeningConfirm.h"
#include "crate/menus/CrateOpeningCurrencyDisplay.h"
#include "crate/menus/CrateOpeningRarityManager.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/scene/GameObject.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

CMenuWheelBase::SParts CMenuWheelBase::BuildParts(ECustomPlayerData infoSeenFlag) {
    menuOpenSound.openSound = EMenuOpenSound::None;
    const kit::Node page(Object());
    const auto controls = page.Box("Controls").Fill();
    buttonCanvas = controls.Add<CanvasGroup>();

    const auto header = controls.Row("Crate", theme::Gap).At(anchor::Top, {0, -24});
    crateIcon = header.Icon("Icon", 96);
    crateName = header.Label("Name", theme::OnScene(theme::Title));

    const auto wallet = page.Row("Wallet", theme::Gap).At(anchor::TopRight, {-32, -32});
    currencyDisplay = wallet.Part<CCrateOpeningCurrencyDisplay>("Keys");
    hardCurrencyDisplay = wallet.Part<CCrateOpeningCurrencyDisplay>("Cash");

    const auto left = controls.Column("Left", theme::Gap).At(anchor::TopLeft, {32, -32});
    rarityManager = left.Part<CCrateOpeningRarityManager>("Chances");

    const auto right = page.Column("Right", theme::Gap).At(anchor::TopRight, {-32, -120}).Align(anchor::Top);
    const auto item = right.Column("Cards", theme::GapSmall);
    buttonInfo = right.Part<CHintButton>("CrateInfo", infoSeenFlag).Hidden();

    cancelButton = kit::Button(controls, "LeaveCrates", kit::Role::Navigate, "CrateOpening.Back")
                       .Width(220)
                       .At(anchor::BottomLeft, {32, 32});
    const auto footer = controls.Row("Open", theme::GapHuge).At(anchor::Bottom, {0, 32});
    // The bubble lies beside the button, so that it does not pulse with it.
    const auto single = footer.Box("Single").Hug();
    const auto claim = kit::PriceButton(single, "OpenCrate", kit::Role::Confirm).Width(400);
    claimButtonTween = claim.Add<CTweener>(tweenAssets::Pulse(), false);
    claim.Add<DeliberateTaps>();
    const auto multi = kit::PriceButton(footer, "OpenTenCrates", kit::Role::Confirm).Width(400);
    claimButton = claim;
    multiSpinButton = multi;
    classicConfirm = single.Part<CCrateOpeningConfirm>("Confirm");
    multiConfirm = multi.Part<CCrateOpeningConfirm>("Confirm");
    availableLabel = controls.Label("Available", theme::OnScene(theme::Strong)).At(anchor::BottomRight, {-40, 52});
    speedUpButton = kit::Button(page, "SpeedUpSpin", kit::Role::Navigate, "CrateOpening.SpeedUp")
                        .Width(280)
                        .At(anchor::BottomRight, {-32, 32});
    speedUpCanvas = speedUpButton->Object().Add<CanvasGroup>();
    speedUpCanvas->SetAlpha(0);
    return {controls.Object(), left.Object(), item.Object()};
}

} // namespace tramvik
