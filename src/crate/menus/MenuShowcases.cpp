#include "crate/menus/MenuShowcases.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticSpecialItem.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "core/audio/AudioController.h"
#include "crate/menus/CrateRewardCard.h"
#include "crate/menus/CrateRewardCards.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/menus/MenuShowcaseBase.h"
#include "crate/scene/CrateOpeningManager.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Template.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/dropdowns/DropdownMenus.h"
#include "ui/widgets/tooltips/HintButton.h"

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
    menu.screwCanvas = side.Row("OfferScrews", theme::GapSmall).Align(anchor::Center);
    menu.buttonInfo = side.Part<CHintButton>("CrateInfo", ECustomPlayerData::BoostedRarityHintSeen);
    menu.buttonInfo->AddListener(Bind(
        &menu, [&menu] { menu.crateOpeningManager->MenuManager->OpenDescription(EMenuDescriptionId::BoostedRarity); }));
    // Its table opens upwards.
    menu.dropDownMenu = kit::Node(root)
                            .Box("RegionChoice")
                            .Hug()
                            .At(anchor::BottomLeft, {32, 140})
                            .Part<CDropdownMenuRegion>("Regions");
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
    // Any other vehicle lies in its own region, whichever one the reward names.
    goesAnywhere = CConfigStatic::Vehicles().RequireVehicle(vehicle).IsPremium;
    const ERegion region =
        goesAnywhere && overrideRegion != ERegion::None ? overrideRegion : facade->Vehicles->GetVehicleRegion(vehicle);
    card.SetRegion(region);
    regionName->SetText(NameOf(region));
    headline->SetText(NameOf(vehicle));
    if (!facade->Vehicles->ContainsVehicle(vehicle) && !requestData->ShowcaseOnly &&
        requestData->DynamicOfferGuid.empty()) {
        card.SetSticker(Tr("CrateOpening.New"), theme::Danger);
        card.StampSticker();
        PlaySound(EAudioSound::ChestSticker);
    }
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
    for (const SCurrency& currency : facade->Store->CurrenciesOf(*offer)) {
        const auto line = kit::Chip(*screwCanvas).Row(theme::GapSmall);
        line.Icon("Icon", theme::IconMedium, SpriteOf(currency.Id));
        line.Label("Amount", theme::Strong, kit::Literal(Format("x{0}", currency.Value)));
    }
}

void CMenuShowcaseVehicle::EnableDropDownMenu(ERegion region) {
    if (!goesAnywhere) {
        dropDownMenu->Release();
        return;
    }
    // A region may have been unlocked since the last visit.
    dropDownMenu->Init();
    dropDownMenu->Enable(region);
}

void CMenuShowcaseVehicle::PlayRegionAnim(Action<> onTurned) {
    constexpr float halfTurn = 0.18f;
    Transform& card = cards->GetTransform();
    regionAnim.Kill();
    regionAnim = tweens::Sequence(*this)
                     .Append(tweens::ScaleX(card, 0, halfTurn))
                     .AppendCallback(std::move(onTurned))
                     .Append(tweens::ScaleX(card, 1, halfTurn));
}

void CMenuShowcaseVehicle::MenuOpenStart() {
    CMenuShowcaseBase::MenuOpenStart();
    buttonInfo->SetActive(true);
}

void CMenuShowcaseVehicle::MenuCloseEnd() {
    regionAnim.Kill();
    buttonInfo->SetActive(false);
    dropDownMenu->Release();
    CMenuShowcaseBase::MenuCloseEnd();
}

CMenuShowcaseScrew& CMenuShowcaseScrew::Build(GameObject& root) {
    auto& menu = root.Add<CMenuShowcaseScrew>();
    menu.BuildParts(380, "CrateOpening.YouWon");
    return menu;
}

void CMenuShowcaseScrew::InitScrewData(ERarity rarity, int screwCount) {
    cards->Clear();
    cards->Add().SetScrew(rarity, screwCount);
}

CMenuShowcaseScrewCompensation& CMenuShowcaseScrewCompensation::Build(GameObject& root) {
    auto& menu = root.Add<CMenuShowcaseScrewCompensation>();
    menu.BuildParts(320, "CrateOpening.Duplicate");
    kit::Node(root)
        .Label("Reason", theme::OnScene(theme::Heading), "CrateOpening.AlreadyOwned")
        .At(anchor::Top, {0, -135});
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
    menu.BuildParts(260, "CrateOpening.YouWon");
    return menu;
}

void CMenuShowcaseSpecialItem::UpdateSpecialItem(const CSpecialItem& item) {
    cards->SetSpecialItem(item);
}

} // namespace tramvik
