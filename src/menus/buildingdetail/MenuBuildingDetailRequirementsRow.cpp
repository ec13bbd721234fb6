/*
 * Draws one upgrade requirement, compares what the player has with what is needed, and offers ways
 * to get the rest. Init wires the buttons to the menu, and Repaint then sets the requirement. From
 * there Update polls the player data and redraws the row whenever the numbers move, so a purchase
 * needs no callback to refresh it. The kind of requirement selects the source of the numbers in
 * GetProgress and a Show overload for the icon, name and destination.
 */
#include "menus/buildingdetail/MenuBuildingDetailRequirementsRow.h"

#include "art/kit/Icons.h"
#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigBuildings.h"
#include "core/assets/ids/ImageSize.h"
#include "engine/localisation/Tr.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "platform/canvas/Image.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tween.h"
#include "platform/tween/Tweens.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Currency.h"
#include "services/ads/AdsManagerFacade.h"
#include "ui/ads/AdButton.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/goto/GoToContracts.h"
#include "ui/goto/GoToData.h"
#include "ui/guidance/GoToButton.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/abtesting/AbTestingAdjustablePayHcButton.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CMenuBuildingDetailRequirementsRow::Init(CMenuBuildingDetail& menu) {
    using Row = CMenuBuildingDetailRequirementsRow;
    constexpr EAdType Ad = EAdType::BuySpecialItemBuildingsUpgrade;
    detailMenu = menu;
    facade = menu.PlayerDataFacade;
    adButton->Init(Ad, CAdsManagerFacade::GetRewardedVideoSourceFromAdType(Ad),
                   Bind(this, &Row::OnBuySpecialItemForAd));
    payButton->Init(Bind(this, &Row::OnBuySpecialItemForHc), Bind(this, &Row::OnBuySpecialItemForHcFailed));
}

void CMenuBuildingDetailRequirementsRow::Repaint(const BuildingUpgradeNeed& need) {
    currentRequirement = need;
    RepaintProgress();
}

void CMenuBuildingDetailRequirementsRow::Update() {
    // shown holds the pair last drawn, so an unchanged row costs no redraw.
    if (GetProgress() == shown) {
        return;
    }
    // Read before the repaint, which overwrites the icon's state. Going from 4 of 5 to 5 of 5
    // makes the row bounce once; going on to 6 of 5 only redraws it.
    const bool wasMet = statusIconPositive->IsActiveSelf();
    RepaintProgress();
    if (IsTaskCompletable() && !wasMet) {
        CTweenExtensions::DoSmallPunchScaleXY(statusIconPositive->GetTransform());
        CTweenExtensions::DoSmallPunchScaleXY(label->GetTransform());
    }
}

CMenuBuildingDetailRequirementsRow::Progress CMenuBuildingDetailRequirementsRow::GetProgress() const {
    if (const auto* currency = std::get_if<CCityBuildingUpgradeCurrency>(&currentRequirement)) {
        return {facade->Currency->GetCurrencyAmount(currency->Id), currency->RequiredValue};
    }
    if (const auto* material = std::get_if<SMaterial>(&currentRequirement)) {
        return {facade->Materials->GetAmount(material->Id), material->Value};
    }
    if (const auto* required = std::get_if<CCityBuildingUpgradeCurrencyBuilding>(&currentRequirement)) {
        const auto building = facade->City->GetBuilding(required->RequiredBuilding);
        // A building that the city does not have counts as level 0.
        return {building ? building->Level() : 0, required->RequiredValue};
    }
    // The last alternative is taken without a test, so a new kind in BuildingUpgradeNeed needs its
    // own branch above, or std::get throws.
    return {facade->Progress->Level(),
            std::get<CCityBuildingUpgradeCurrencyProfileLevel>(currentRequirement).RequiredValue};
}

bool CMenuBuildingDetailRequirementsRow::IsTaskCompletable() const {
    // Asks for fresh numbers rather than using shown, so the answer does not depend on Update
    // having run.
    const auto [have, need] = GetProgress();
    return have >= need;
}

void CMenuBuildingDetailRequirementsRow::RepaintProgress() {
    // Has to be set before Show runs, because the material overload works out the shortfall from
    // it.
    shown = GetProgress();
    const bool isMet = IsTaskCompletable();
    const bool isSpecial = SpecialItem() != EMaterialId::None;
    const CGoToSource source(Format("{0}", detailMenu->DataConfig().Id()));
    // The type held by the variant picks the Show overload, so a kind without one fails to
    // compile.
    std::visit([&](const auto& kind) { Show(kind, source); }, currentRequirement);
    tile->SetColor(isSpecial ? theme::Sand : theme::Card);
    label->SetText(CValueFormatter::ToStringHaveNeed(shown.first, shown.second));
    statusIconPositive->SetActive(isMet);
    statusIconNegative->SetActive(!isMet);
    goToButton->SetActive(!isMet);
    adButton->SetActiveObject(!isMet && isSpecial);
    if (!isMet && isSpecial) {
        // The price is for one piece, as is the purchase in OnBuySpecialItemForHc; with 1 of 3
        // owned, the button stays until two more have arrived.
        payButton->SetBuyData(facade->Materials->GetMissingMaterialPrice(SpecialItem(), 1, true));
    } else {
        payButton->DisableButton();
    }
    // The pay button shows itself whenever its menu opens.
    payButton->Object().Parent()->SetActive(!isMet && isSpecial);
}

void CMenuBuildingDetailRequirementsRow::Show(const CCityBuildingUpgradeCurrency& currency, const CGoToSource& source) {
    icon->SetSprite(SpriteOf(currency.Id));
    name->SetText(NameOf(currency.Id));
    goToButton->SetGoTo(currency.Id, currency.RequiredValue, source);
}

void CMenuBuildingDetailRequirementsRow::Show(const SMaterial& material, const CGoToSource& source) {
    icon->SetSprite(SpriteOf(material.Id, EImageSize::L_or_Xl));
    name->SetText(NameOf(material.Id));
    // Passes the shortfall and the full need: with 3 of 10 owned, 7 and 10. Once the need is met
    // the shortfall is zero or negative, but the button is hidden then.
    goToButton->SetGoTo(material.Id, shown.second - shown.first, material.Value, source);
}

void CMenuBuildingDetailRequirementsRow::Show(const CCityBuildingUpgradeCurrencyBuilding& required,
                                              const CGoToSource& source) {
    icon->SetSprite(CResources::Instance().CityBuildings[required.RequiredBuilding].UpgradeRequirementIcon());
    name->SetText(
        Tr("BuildingDetail.Requirements.Building", NameOf(required.RequiredBuilding), required.RequiredValue));
    goToButton->SetGoToPlace(std::make_shared<CGoToBuilding>()->SetGoToBuilding(required.RequiredBuilding), source);
}

void CMenuBuildingDetailRequirementsRow::Show(const CCityBuildingUpgradeCurrencyProfileLevel& level,
                                              const CGoToSource& source) {
    icon->SetSprite(IconSprite("⭐"));
    name->SetText(Tr("BuildingDetail.Requirements.PlayerLevel", level.RequiredValue));
    goToButton->SetGoToPlace(std::make_shared<CGoToContracts>(EContractType::Story), source);
}

EMaterialId CMenuBuildingDetailRequirementsRow::SpecialItem() const {
    const auto* material = std::get_if<SMaterial>(&currentRequirement);
    const bool isSpecial = material && CConfigStatic::Materials().IsMaterialSpecialItemType(material->Id);
    return isSpecial ? material->Id : EMaterialId::None;
}

void CMenuBuildingDetailRequirementsRow::TryPulseIfIsNotCompletable() {
    if (!IsTaskCompletable()) {
        // Finishes a pulse that is still running, so the new one starts from the normal size and
        // not from a half-grown one.
        tweens::Complete(GetTransform());
        // Six yoyo loops are three swells out and three back, so the row ends at the size it began
        // with.
        tweens::Scale(GetTransform(), 1.05f, 0.1f).SetLoops(6, LoopType::Yoyo);
    }
}

bool CMenuBuildingDetailRequirementsRow::TryPointAtGoToButton() {
    // A met requirement has its button hidden, so there is nothing to point at.
    if (IsTaskCompletable()) {
        return false;
    }
    detailMenu->PointAt(RectOf(*goToButton), EArrowDirection::DownLeft);
    return true;
}

bool CMenuBuildingDetailRequirementsRow::TryPointAtAdButtonOfMissingMaterial() {
    // Tests the same conditions under which RepaintProgress hides the ad button.
    if (IsTaskCompletable() || SpecialItem() == EMaterialId::None) {
        return false;
    }
    detailMenu->PointAt(adButton->GetRectTransform(), EArrowDirection::DownLeft);
    return true;
}

void CMenuBuildingDetailRequirementsRow::OnBuySpecialItemForAd() {
    // The callback is set once in Init, while the row may hold any kind of requirement by the time
    // it runs.
    if (SpecialItem() != EMaterialId::None) {
        facade->Materials->TryBuySpecialItemForAd(SpecialItem(), EAdType::BuySpecialItemBuildingsUpgrade,
                                                  &RectOf(*icon));
    }
}

void CMenuBuildingDetailRequirementsRow::OnBuySpecialItemForHc() {
    // The pay slot is hidden unless a special item is short, so a tap here comes with an item to
    // buy.
    facade->Materials->RequestBuyMaterialForHc(SpecialItem(), 1, &RectOf(*icon), false, true,
                                               &payButton->RectTransformBuyButton());
}

void CMenuBuildingDetailRequirementsRow::OnBuySpecialItemForHcFailed(int price) {
    detailMenu->MainMenu->MenuManagerGlobal->OpenCurrencyExchangeMenu(ECurrency::HardCurrency, price);
}

} // namespace tramvik
