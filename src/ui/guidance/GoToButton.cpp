#include "ui/guidance/GoToButton.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/controls/Button.h"
#include "ui/goto/GoToContracts.h"
#include "ui/goto/GoToRequests.h"
#include "ui/goto/GoToShop.h"
#include "ui/widgets/abtesting/AbTestingAdjustable.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

CGoToButton& CGoToButton::Build(GameObject& root) {
    auto& goTo = root.Add<CGoToButton>();
    kit::MakeButton(root, kit::Role::Navigate, {}, theme::SmallButtonHeight).MinWidth(150);
    root.Get<Button>().OnClick.AddListener(Bind(&goTo, &CGoToButton::GoTo));
    root.Add<CUiButtonSound>();
    goTo.abTestingAdjustableButton = CAbTestingAdjustableButton::AddToGoToButton(root);
    goTo.SetButtonVariant(false);
    return goTo;
}

void CGoToButton::SetGoTo(ECurrency currency, int currencyAmount, const CGoToSource& source) {
    goToData = std::make_shared<CGoToShop>()->SetGoToCurrencyExchange(currency, currencyAmount);
    goToSource = source;
    SetButtonVariant(false);
}

void CGoToButton::SetGoTo(EMaterialId material, int amount, int totalAmount, const CGoToSource& source) {
    goToData = std::make_shared<CGotoMissingMaterial>(material, amount, totalAmount, source);
    SetButtonVariant(false);
}

void CGoToButton::SetGoTo(EChallengeId challengeId, EGoToSource source) {
    SetGoToPlace(std::make_shared<CGoToChallenges>(source, challengeId), goToSource);
}

void CGoToButton::SetGoTo(EVehicleId vehicle) {
    goToData = std::make_shared<CGoToVehicle>(vehicle, CGoToVehicle::ESpecialFlag::RepairVehicle);
    SetButtonVariant(false);
    Object().Get<kit::ButtonFace>().SetCaption(Tr("VehicleMenu.Repair"));
}

void CGoToButton::SetGoTo(ECityBuildingId building, const CGoToSource& source, CGoToBuilding::EBuildingFlag flag) {
    SetGoToPlace(std::make_shared<CGoToBuilding>()->SetGoToBuilding(building)->SetGoToSpecial(flag), source);
}

void CGoToButton::SetGoToContracts(EContractType contractType, const CGoToSource& source) {
    SetGoToPlace(std::make_shared<CGoToContracts>(contractType), source);
}

void CGoToButton::SetGoToPlace(GoToDataPtr request, const std::optional<CGoToSource>& source) {
    goToData = std::move(request);
    goToSource = source;
    SetButtonVariant(true);
    abTestingAdjustableButton->TrySetVariant();
}

void CGoToButton::SetButtonVariant(bool isFind) {
    auto& face = Object().Get<kit::ButtonFace>();
    face.SetIcon(isFind ? Picture("🔍") : Picture());
    face.SetCaption(Tr(isFind ? "GoTo.Find" : "GoTo.Get"));
    SetBgImage(isFind ? 0 : 1);
}

void CGoToButton::SetBgImage(int index) {
    Object().Get<kit::ButtonFace>().SetRole(index == 2 ? kit::Role::Confirm : kit::Role::Navigate);
}

void CGoToButton::SetActive(bool state) {
    Object().SetActive(state);
}

void CGoToButton::GoTo() {
    if (goToData) {
        SendGoTo(*this, goToData, goToSource);
    }
}

} // namespace tramvik
