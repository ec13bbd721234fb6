#include "crate/menus/MenuShowcases.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticSpecialItem.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "crate/GameModeDataCrateOpening.h"
#include "crate/menus/CrateRewardCard.h"
#include "crate/menus/CrateRewardCards.h"
#include "crate/menus/MenuShowcaseBase.h"
#include "crate/scene/CrateOpeningManager.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "game/assets/Looks.h"
#include "game/assets/ids/MenuDescriptionId.h"
#include "game/audio/AudioController.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Template.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/dropdowns/DropdownMenus.h"
#include "ui/managers/MenuManagerCrateOpening.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {
namespace {

template <class TMenu> CMenuRegistration RegisterShowcase() {
    return CMenuRegistration(TMenu::Id, Template<TMenu>(EnumName(TMenu::Id), &TMenu::Build));
}

const CMenuRegistration vehicleShowcaseMenu = RegisterShowcase<CMenuShowcaseVehicle>();
const CMenuRegistration screwShowcaseMenu = RegisterShowcase<CMenuShowcaseScrew>();
const CMenuRegistration compensationShowcaseMenu = RegisterShowcase<CMenuShowcaseScrewCompensation>();
const CMenuRegistration specialItemShowcaseMenu = RegisterShowcase<CMenuShowcaseSpecialItem>();

} // namespace

CMenuShowcaseVehicle& CMenuShowcaseVehicle::Build(GameObject& root) {
    auto& menu = root.Add<CMenuShowcaseVehicle>();
    const kit::Node side(menu.BuildParts(380));
    menu.regionName = side.Label("Region", theme::OnScene(theme::Strong));
    menu.screwCanvas = side.Row("OfferScrews", theme::GapSmall);
    menu.buttonInfo = kit::IconButton(side, "CrateInfo", kit::Role::Navigate, Symbol::Info);
    menu.buttonInfo->OnClick.AddListener(Bind(
        &menu, [&menu] { menu.crateOpeningManager->MenuManager->OpenDescription(EMenuDescriptionId::BoostedRarity); }));
    menu.dropDownMenu =
        kit::Node(root).Box("RegionChoice").Hug().At(anchor::TopLeft, {32, -32}).Part<CDropdownMenuRegion>("Regions");
    return menu;
}

CMenuBase& CMenuShowcaseVehicle::Init(CMenuManagerBase& menuManager) {
    dropDownMenu->Init();
    dropDownMenu->OnElementSelected += Bind(crateOpeningManager.Get(), &CCrateOpeningManager::ChangeWheelRegion);
    return CMenuShowcaseBase::Init(menuManager);
}

void CMenuShowcaseVehicle::InitVehicleData(EVehicleId vehicle, ERegion overrideRegion) {
    cards->Clear();
    CCrateRewardCard& card = cards->Add();
    card.SetVehicle(vehicle);
    if (!facade->Vehicles->ContainsVehicle(vehicle) && !requestData->ShowcaseOnly &&
        requestData->DynamicOfferGuid.empty()) {
        card.SetSticker(Tr("CrateOpening.New"));
        PlaySound(EAudioSound::ChestSticker);
        tweens::PunchScale(card.GetTransform(), Vec3(0.12f), 0.6f, 4);
    }
    regionName->SetText(
        NameOf(overrideRegion != ERegion::None ? overrideRegion : facade->Vehicles->GetVehicleRegion(vehicle)));
    buttonInfo->Object().SetActive(CConfigStatic::Vehicles().RequireVehicle(vehicle).IsBoosted);
    InitProduct();
}

void CMenuShowcaseVehicle::InitProduct() {
    for (GameObject* line : screwCanvas->Children()) {
        line->DestroyNow();
    }
    const auto offer =
        requestData->DynamicOfferGuid.empty() ? nullptr : facade->Store->GetDynamicOffer(requestData->DynamicOfferGuid);
    if (!offer) {
        return;
    }
    EnableDropDownMenu(requestData->Region);
    for (const SCurrency& currency : offer->Currencies) {
        const SCurrency scaled =
            CConfigStatic::Regions().GetModifiedCurrency(currency, facade->Progress->HighestUnlockedRegion(), true);
        const auto line = kit::Chip(*screwCanvas).Row(theme::GapSmall);
        line.Icon("Icon", theme::IconMedium, SpriteOf(scaled.Id));
        line.Label("Amount", theme::Strong, kit::Literal(Format("x{0}", scaled.Value)));
    }
}

void CMenuShowcaseVehicle::EnableDropDownMenu(ERegion region) {
    dropDownMenu->Enable(region);
}

void CMenuShowcaseVehicle::PlayRegionAnim() {
    tweens::PunchScale(regionName->GetTransform(), Vec3(0.3f), 0.5f, 4);
}

void CMenuShowcaseVehicle::MenuCloseEnd() {
    dropDownMenu->Release();
    CMenuShowcaseBase::MenuCloseEnd();
}

CMenuShowcaseScrew& CMenuShowcaseScrew::Build(GameObject& root) {
    auto& menu = root.Add<CMenuShowcaseScrew>();
    menu.BuildParts(380);
    return menu;
}

void CMenuShowcaseScrew::InitScrewData(ERarity rarity, int screwCount) {
    cards->Clear();
    cards->Add().SetScrew(rarity, screwCount);
}

CMenuShowcaseScrewCompensation& CMenuShowcaseScrewCompensation::Build(GameObject& root) {
    auto& menu = root.Add<CMenuShowcaseScrewCompensation>();
    menu.BuildParts(320);
    kit::Node(root)
        .Label("Reason", theme::OnScene(theme::Heading), "CrateOpening.AlreadyOwned")
        .At(anchor::Top, {0, -140});
    return menu;
}

void CMenuShowcaseScrewCompensation::InitScrewData(const std::vector<SCurrency>& currencies) {
    cards->Clear();
    for (const SCurrency& currency : currencies) {
        cards->Add().SetScrew(CConfigStaticRewards::GetRarityFromScrew(currency.Id), currency.Value, true);
    }
}

CMenuShowcaseSpecialItem& CMenuShowcaseSpecialItem::Build(GameObject& root) {
    auto& menu = root.Add<CMenuShowcaseSpecialItem>();
    menu.BuildParts(260);
    return menu;
}

void CMenuShowcaseSpecialItem::UpdateSpecialItem(const CSpecialItem& item) {
    cards->SetSpecialItem(item);
}

} // namespace tramvik
