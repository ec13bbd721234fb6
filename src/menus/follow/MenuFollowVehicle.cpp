#include "menus/follow/MenuFollowVehicle.h"

#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/camera/CameraController.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeData.h"
#include "core/modes/GameModeManager.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/scenes/SceneId.h"
#include "engine/input/InputController.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "engine/tweens/Tweener.h"
#include "menus/dispatch/DispatchVehicleHeader.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/shop/ShopHits.h"
#include "traffic/manager/TrafficManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CMenuFollowVehicle::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CInputController& input,
                                   CCameraController& camera, CGameModeManager& modes, CMenuManagerGlobal& globalMenus,
                                   CTrafficManager& traffic) {
    trafficManager = traffic;
    facade = managers;
    mainMenu = menu;
    inputController = input;
    cameraController = camera;
    gameModeManager = modes;
    menuManagerGlobal = globalMenus;
}

void CMenuFollowVehicle::UpdateData(EVehicleId id) {
    vehicleId = id;
    assignedVehicle = facade->Vehicles->GetVehicle(id);
    assignedDispatcher = facade->Dispatchers->GetDispatcherAssignedTo(id, true);
    ShowVehicle();
    ShowTrip();
    Update();
    facade->Store->AddFollowedVehicle(id);
}

void CMenuFollowVehicle::ShowVehicle() {
    const CConfigStaticVehicle& table = CConfigStatic::Vehicles();
    const CConfigStaticVehicleItem& row = table.RequireVehicle(vehicleId);
    const int capacity = assignedVehicle ? assignedVehicle->GetCurrentCapacity() : table.GetInitialCapacity(row.Rarity);
    const int maxCapacity = assignedVehicle ? assignedVehicle->GetMaxCapacity() : table.GetMaxCapacity(row);
    header->Set(row, assignedVehicle.get());
    textCapacity->SetText(CValueFormatter::ToStringProgress(capacity, std::max(capacity, maxCapacity)));
    pathMarker->SetSprite(SpriteOf(row.Type));
    premiumOffer->SetActive(!assignedVehicle);
}

void CMenuFollowVehicle::ShowTrip() {
    trip->SetActive(assignedDispatcher != nullptr);
    if (!assignedDispatcher) {
        return;
    }
    const auto contract = facade->Contracts->GetContract(assignedDispatcher->ContractId().value_or(""), true);
    iconCustomer->Object().SetActive(contract != nullptr);
    if (contract) {
        iconCustomer->SetSprite(SpriteOf(contract->Customer()));
    }
    iconMaterial->SetSprite(SpriteOf(assignedDispatcher->MaterialId()));
    textMaterial->SetText(CValueFormatter::ToStringIntFormat(assignedDispatcher->TransportedMaterialAmount()));
}

void CMenuFollowVehicle::Update() {
    if (assignedDispatcher && assignedDispatcher->IsBusy()) {
        UpdatePath();
    } else if (!assignedVehicle) {
        const std::int64_t midnight = CServerHits::Current().ServerTime->DayRefreshTime;
        timeLabel.SetValue(SKalvexTimeSpan(midnight - CBaseGameShortcut::EpochTime()));
    }
}

void CMenuFollowVehicle::UpdatePath() {
    const std::int64_t left = assignedDispatcher->CompletionTime() - CBaseGameShortcut::EpochTime();
    const std::int64_t length =
        std::max<std::int64_t>(assignedDispatcher->CompletionTime() - assignedDispatcher->StartTime(), 1);
    textRemainingTime.SetValue(SKalvexTimeSpan(left, SKalvexTimeSpan::DefaultFormatTwoParts()));
    slider->SetValue(1 - static_cast<float>(left) / static_cast<float>(length));
    const Vec2 place{slider->Value(), 0.5f};
    pathMarker->GetRectTransform().SetAnchors(place, place);
}

void CMenuFollowVehicle::MenuOpenStart() {
    inputController->AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CMenuFollowVehicle::OnPointer));
    mainMenu->HideButtonsAnim(true, *this);
    CMenuTramvikBase::MenuOpenStart();
}

void CMenuFollowVehicle::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    CTweenerExtensions::TryTween(*buttonTween);
}

void CMenuFollowVehicle::MenuCloseStart() {
    trafficManager->ReleaseVehicleFollow(vehicleId, true);
    mainMenu->HideButtonsAnim(false, *this);
    menuManagerGlobal->OpenMaterialMenu();
    inputController->RemoveKeyListener(EInputKey::LeftMouseButton, Bind(this, &CMenuFollowVehicle::OnPointer));
    CMenuTramvikBase::MenuCloseStart();
}

void CMenuFollowVehicle::MenuCloseEnd() {
    buttonTween->Stop();
    vehicleId = EVehicleId::None;
    assignedVehicle = nullptr;
    assignedDispatcher = nullptr;
    CMenuTramvikBase::MenuCloseEnd();
}

void CMenuFollowVehicle::OnPointer(EInputKeyState state) {
    if (state == EInputKeyState::Down && !cameraController->IsPointerOverUi()) {
        QueuCloseThisMenu();
    }
}

const CDataDynamicOffer* CMenuFollowVehicle::FindOffer() const {
    for (const auto& set : facade->Store->DynamicOffers()) {
        for (const auto& offer : set->Offers) {
            if (Contains(offer->Vehicles, vehicleId)) {
                return offer.get();
            }
        }
    }
    return nullptr;
}

void CMenuFollowVehicle::OnButtonInspectClick() {
    if (assignedVehicle) {
        const ESceneId scene = CResources::Instance().Vehicles[vehicleId].GetVehicleLiveScene();
        gameModeManager->LoadGameMode(EGameMode::VehicleLive,
                                      std::make_shared<CGameModeDataVehicleLive>()->SetVehicleId(vehicleId, scene));
    } else {
        const CDataDynamicOffer* offer = FindOffer();
        const auto showcase = std::make_shared<CGameModeDataCrateOpening>(
            vehicleId, facade->Progress->HighestUnlockedRegion(), Action<ERegion>(), true);
        if (!offer) {
            // The offer has ended meanwhile. Without one, the showcase would hand the vehicle over for nothing.
            showcase->SetShowcaseOnly(false);
        } else {
            showcase->SetVehicleForRealMoney(offer->OfferGuid, {});
        }
        gameModeManager->LoadGameMode(EGameMode::CrateOpening, showcase);
    }
    QueuCloseThisMenu();
}

} // namespace tramvik
