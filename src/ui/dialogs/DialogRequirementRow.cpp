/*
 * Shows one requirement as an icon, a name and the amount held over the amount needed, with
 * buttons to get the rest. Set stores the requirement and switches the parts for its kind; an
 * overload of Show then fills them and returns both amounts, from which the text and the fulfilled
 * state follow. Refresh repeats this with the stored data, so the amounts held are read again each
 * time. Purchases go through the parent dialog, which refreshes its rows on success. Init has to
 * come before the first material is set, since the price depends on the parent.
 */
#include "ui/dialogs/DialogRequirementRow.h"

#include "art/kit/Icons.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "services/ads/AdsManagerFacade.h"
#include "ui/ads/AdButton.h"
#include "ui/dialogs/DialogWithRequirementsBase.h"
#include "ui/goto/GoToRequests.h"
#include "ui/guidance/GoToButton.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/abtesting/AbTestingAdjustablePayHcButton.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

void CDialogRequirementRow::Construct(CPlayerDataManagerFacade& facade, CMainMenu& menu) {
    playerDataManagerFacade = facade;
    mainMenu = menu;
}

void CDialogRequirementRow::Init(CDialogWithRequirementsBase& parent, EAdType adType) {
    parentMenu = parent;
    // Both buy buttons end in BuyOne and differ only in whether an ad or hard currency pays.
    adButton->Init(adType, CAdsManagerFacade::GetRewardedVideoSourceFromAdType(adType),
                   Bind(this, [this] { BuyOne(true); }));
    abTestingAdjustablePayHcButton->Init(Bind(this, [this] { BuyOne(false); }),
                                         Bind(this, &CDialogRequirementRow::OnBuyMaterialFailed));
    helpButton->AddListener(
        Bind(this, [this] { SendGoTo(*this, std::make_shared<CGoToWarehouseUpgradeDescription>()); }));
}

void CDialogRequirementRow::Set(const CDialogRequirementRowData& requirement, bool animate) {
    data = requirement;
    const bool isMaterial = IsMaterialRequirementRow();
    const bool isPopulation = std::holds_alternative<CDialogRequirementPopulationData>(data);
    materialIconWrapper->SetActive(isMaterial);
    nonMaterialIcon->Object().SetActive(!isMaterial);
    gotoButton->SetActive(!isPopulation);
    adButton->SetActiveObject(isMaterial);
    helpButton->Object().SetActive(isPopulation);
    // A material needs no counterpart here, because its Show overload hands this button a price.
    if (!isMaterial) {
        abTestingAdjustablePayHcButton->DisableButton();
    }

    // The variant picks the matching Show overload, which fills the icon and the name as it reads
    // the amounts.
    const auto [have, need] = std::visit([this](const auto& kind) { return Show(kind); }, data);
    const std::string text = CValueFormatter::ToStringHaveNeed(have, need, !isMaterial);
    // Has to be compared before the label takes the new text. Going from 3 to 4 of 5 counts as a
    // change, while a refresh with equal amounts stays still.
    const bool hasChanged = text != value->Text();
    // Having exactly enough counts, and so does a need of 0.
    fulfilled = have >= need;
    value->SetText(text);
    checkmark->Object().SetActive(fulfilled);
    exclamationMark->Object().SetActive(!fulfilled);
    buttons->SetActive(!fulfilled);
    helpButton->SetActive(isPopulation && !fulfilled);
    if (animate && hasChanged) {
        CTweenExtensions::DoSmallPunchScaleXY(fulfilled ? *checkmark : *exclamationMark);
        CTweenExtensions::DoSmallPunchScaleXY(value->GetTransform());
    }
}

CDialogRequirementRow::SAmounts CDialogRequirementRow::Show(const SCurrency& currency) {
    nonMaterialIcon->SetSprite(SpriteOf(currency.Id));
    name->SetText(NameOf(currency.Id));
    gotoButton->SetGoTo(currency.Id, currency.Value, EGoToSource::DialogWithRequirements);
    return {playerDataManagerFacade->Currency->GetCurrencyAmount(currency.Id), currency.Value};
}

CDialogRequirementRow::SAmounts CDialogRequirementRow::Show(const SMaterial& material) {
    const int stock = playerDataManagerFacade->Materials->GetAmount(material.Id);
    materialIconWrapper->Set(material.Id);
    name->SetText(NameOf(material.Id));
    // Passes the missing part as well as the whole need: 3 in stock of 5 gives 2 and 5. With more
    // in stock than needed the first number is negative, but Set then hides the buttons.
    gotoButton->SetGoTo(material.Id, material.Value - stock, material.Value, EGoToSource::DialogWithRequirements);
    // The price is for a single unit, as BuyOne buys one per tap, however many are missing.
    abTestingAdjustablePayHcButton->SetBuyData(
        playerDataManagerFacade->Materials->GetMissingMaterialPrice(material.Id, 1, parentMenu->IsDirectPurchase()));
    return {stock, material.Value};
}

// Sets no goto target, because Set hides that button for a population and offers the help button
// instead.
CDialogRequirementRow::SAmounts CDialogRequirementRow::Show(const CDialogRequirementPopulationData& population) {
    nonMaterialIcon->SetSprite(IconSprite("👥"));
    name->SetText(Tr("Generic.Population"));
    return {playerDataManagerFacade->City->Population, population.Population};
}

void CDialogRequirementRow::SetVisible(bool state) {
    Object().SetActive(state);
}

bool CDialogRequirementRow::Visible() const {
    return Object().IsActiveSelf();
}

RectTransform& CDialogRequirementRow::WaysRectTransform() const {
    return RectOf(*buttons);
}

RectTransform& CDialogRequirementRow::AdButtonRectTransform() const {
    return adButton->GetRectTransform();
}

// Draws the eye to a row that blocks the confirmation. It pulses whichever icon Set has made
// visible for this kind.
void CDialogRequirementRow::PulseOnCheck() {
    CTweenExtensions::DoSmallPunchScaleXY(IsMaterialRequirementRow() ? materialIconWrapper->GetTransform()
                                                                     : nonMaterialIcon->GetTransform());
    CTweenExtensions::DoSmallPunchScaleXY(value->GetTransform());
}

// Sends the required amount, not the amount held, from the row's icon to the target. A hidden row,
// a population or an amount of zero sends nothing and returns false, so the caller must then do
// itself what the action would have done.
bool CDialogRequirementRow::AnimateFlyingItem(RectTransform& target, Action<> onFirstArrival) {
    if (!Visible()) {
        return false;
    }
    CParticlesManager& particles = *mainMenu->ParticlesManager;
    const auto onArrival = Unowned([onFirstArrival](const SParticleModuleData& arrival) {
        // The callback gets every arrival, and only step 1 passes it on, so the action does not
        // repeat for each particle.
        if (arrival.Step == 1) {
            onFirstArrival();
        }
    });
    if (const auto* material = std::get_if<SMaterial>(&data); material && material->Value > 0) {
        const EParticleModule kind = CParticlesManager::KindOf(material->Id);
        CUiSheetParticleModulePooled& module = particles.TakeModule(kind, material->Id);
        // The module is borrowed for this one flight. The last callback gives it back under the
        // same kind that it was taken with.
        module.Emit(material->Value, 0, materialIconWrapper->IconRectTransform().Position(), &target, onArrival,
                    Bind(&particles, [&particles, &module, kind] { particles.ReturnModule(kind, module); }));
        return true;
    }
    if (const auto* currency = std::get_if<SCurrency>(&data); currency && currency->Value > 0) {
        const EParticleModule kind = CParticlesManager::CurrencyToParticles(currency->Id);
        // Currency uses the shared module of its kind, so nothing is returned. The amount is
        // converted first, because the number of particles need not equal the number of coins.
        Ref(particles.Item(kind))
            ->Emit(CParticleAmounts::Convert(currency->Value, kind), 0, nonMaterialIcon->GetTransform().Position(),
                   &target, onArrival);
        return true;
    }
    return false;
}

// Works only on a material row: std::get throws for any other kind. Set keeps to this by hiding
// the ad button and disabling the pay button on other rows.
void CDialogRequirementRow::BuyOne(bool forAd) {
    RectTransform& source = forAd ? AdButtonRectTransform() : materialIconWrapper->IconRectTransform();
    // An ad costs no currency, so there is no place for spent currency to fly from.
    RectTransform* spent = forAd ? nullptr : &abTestingAdjustablePayHcButton->RectTransformBuyButton();
    parentMenu->RequestBuyMaterial(std::get<SMaterial>(data).Id, 1, &source, forAd, spent);
}

void CDialogRequirementRow::OnBuyMaterialFailed(int price) {
    // Hands on the whole price rather than the shortfall. Once that menu closes, the parent's
    // OnOtherMenuClosed brings the rows up to date.
    mainMenu->MenuManagerGlobal->OpenCurrencyExchangeMenu(ECurrency::HardCurrency, price);
}

} // namespace tramvik
