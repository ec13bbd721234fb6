#include "menus/dispatch/DispatchMenuAdButton.h"

#include "art/kit/Icons.h"
#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/dispatch/DispatchMenuBase.h"
#include "menus/dispatch/DispatchMenuPoolHandler.h"
#include "menus/dispatchers/NextDispatchers.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/TutorialState.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToData.h"
#include "ui/goto/GoToShop.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/managers/MenuTabIds.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/items/UiPlusIcon.h"

namespace tramvik {

CDispatchMenuAdButton& CDispatchMenuAdButton::Build(GameObject& root) {
    auto& item = root.Add<CDispatchMenuAdButton>();
    const auto goTo = Bind(&item, &CDispatchMenuAdButton::DoGoTo);
    const auto card =
        kit::Card(root).Fill().Column(theme::GapSmall).Pad(12).Tint(theme::Lighter(theme::Sand, 0.4f)).Tappable();
    OnTap(card, goTo);
    item.adText = card.Label("Title", theme::Strong).Height(44);

    const auto art = card.Row("Art", 0).Align(anchor::Center).Grow();
    item.dispatchersGraphics = art.Part<CNextDispatchers>("Dispatchers", 104.f);
    item.vehiclesGraphics = art.Icon("Vehicles", 140, IconRecipe{.emoji = "🚚", .badge = "🎁"});
    const auto material = art.Icon("Material", 128);
    item.adButtonInfoImage = material;
    item.plusIcon = material.Part<CUiPlusIcon>("Plus", 48.f).At(anchor::BottomRight, {16, 0});

    const auto action = kit::SmallButton(card, "Action", kit::Role::Confirm);
    item.button = OnTap(action, goTo);
    item.buttonTweener = action.Add<CTweener>(tweenAssets::WidePulse(), false);
    return item;
}

void CDispatchMenuAdButton::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

void CDispatchMenuAdButton::Init(CDispatchMenuBaseBase& menu, CDispatchMenuPoolHandler& list) {
    parentMenu = menu;
    poolHandler = list;
}

void CDispatchMenuAdButton::OnMenuCloseStart() {
    plusIcon->SetActive(false);
    SetTween(false);
}

void CDispatchMenuAdButton::Refresh(bool forceHideButton) {
    using enum EAdButtonState;
    currentState = forceHideButton ? None : ChooseState();
    Object().SetActive(IsVisible());
    dispatchersGraphics->Object().SetActive(currentState == Dispatcher);
    vehiclesGraphics->SetActive(currentState == Vehicle);
    adButtonInfoImage->Object().SetActive(currentState == Material);
    plusIcon->SetActive(currentState == Material);
    button->SetIcon({});
    button->SetRole(kit::Role::Confirm);
    if (currentState == Dispatcher) {
        RepaintDispatchers();
    } else if (currentState == Vehicle) {
        adText->SetText(Tr("DispatchMenu.GetVehicles"));
        button->SetCaption(Tr("DispatchMenu.OpenShop"));
    } else if (currentState == Material) {
        RepaintMaterial();
    }
}

CDispatchMenuAdButton::EAdButtonState CDispatchMenuAdButton::ChooseState() const {
    if (facade->Progress->TutorialState() < ETutorialState::TrainClaimed) {
        return EAdButtonState::None;
    }
    if (facade->Dispatchers->IsEveryoneBusy() && !facade->Dispatchers->GetNextDispatchers().empty()) {
        return EAdButtonState::Dispatcher;
    }
    if (!poolHandler->IsAnyRelevantVehicleActive && poolHandler->IsAnyUnavailableVehicleActive) {
        return EAdButtonState::Vehicle;
    }
    return MissingMaterialAmount() > 0 ? EAdButtonState::Material : EAdButtonState::None;
}

int CDispatchMenuAdButton::MissingMaterialAmount() const {
    const auto& task = poolHandler->Requirements();
    if (!facade->Contracts->HasContract(task.AssignedContract)) {
        return 0;
    }
    return facade->Contracts->GetMaterialMissingForContract(task.AssignedContract) -
           facade->Materials->GetAmount(task.TransportingMaterial);
}

void CDispatchMenuAdButton::RepaintMaterial() {
    const EMaterialId material = poolHandler->Requirements().TransportingMaterial;
    adButtonInfoImage->SetSprite(SpriteOf(material));
    adText->SetText(NameOf(material));
    button->SetCaption(Tr("Generic.GetMore"));
}

void CDispatchMenuAdButton::RepaintDispatchers() {
    const std::vector<EDispatcher> next = facade->Dispatchers->GetNextDispatchers();
    const bool isAffordable = std::ranges::all_of(next, [this](EDispatcher id) { return CanAfford(id); });
    dispatchersGraphics->Set(next);
    adText->SetText(Tr("DispatchersMenu.MoreDispatchers"));
    button->SetCaption(Tr("DispatchersMenu.Hire"));
    button->SetRole(isAffordable ? kit::Role::Special : kit::Role::Navigate);
    if (isAffordable && Contains(next, EDispatcher::Jacob)) {
        button->SetIcon("🎬");
    }
}

bool CDispatchMenuAdButton::CanAfford(EDispatcher id) const {
    return id == EDispatcher::Jacob ? facade->Ads->AnyAdRemains(EAdType::DispatcherJacob, true)
                                    : CNextDispatchers::CanPayFor(id, *facade->Currency);
}

void CDispatchMenuAdButton::DoPulse() {
    CTweenExtensions::DoSmallPunchScaleXY(RectOf(*button));
}

void CDispatchMenuAdButton::SetTween(bool state) {
    CTweenerExtensions::TweenOrStopCarefully(*buttonTweener, state);
}

void CDispatchMenuAdButton::DoGoTo() {
    CAnalytics::AbtestUxImprovementClick();
    const auto& task = poolHandler->Requirements();
    if (currentState == EAdButtonState::Dispatcher) {
        SendGoTo(*this, std::make_shared<CGoToShop>()->SetGoToDispatchers(facade->Dispatchers->GetNextDispatchers()));
    } else if (currentState == EAdButtonState::Vehicle) {
        // The crates open for the region that was chosen last, and only this one's vehicles help here.
        facade->Progress->SetCrateOpeningRegion(task.Region);
        SendGoTo(*this, std::make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::Vehicles,
                                                                      CGoToShop::ESpecialFlag::ShowAllVehicleBoxes));
    } else if (MissingMaterialAmount() > 0) {
        parentMenu->MenuManagerGlobal->OpenNeedMoreResources(
            task.TransportingMaterial, MissingMaterialAmount(), EGoToSource::GetMore,
            Bind(this, [this] { parentMenu->MenuManagerWorld->CloseAllMenus(); }),
            facade->Contracts->GetMaterialMissingForContract(task.AssignedContract));
    }
}

} // namespace tramvik
