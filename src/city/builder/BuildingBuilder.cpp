#include "city/builder/BuildingBuilder.h"

#include "art/sounds/AudioSound.h"
#include "city/GameModeControllerCity.h"
#include "city/builder/BuildingArrowManager.h"
#include "city/builder/BuildingBuilderMovement.h"
#include "city/builder/BuildingPedestalManager.h"
#include "city/builder/BuildingRangeManager.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingBatchBase.h"
#include "city/buildings/CityBuildingBatcher.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/grid/Cell.h"
#include "city/grid/CityGrid.h"
#include "city/landscape/CityLooks.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "core/camera/Movement.h"
#include "engine/input/InputController.h"
#include "engine/logging/Debug.h"
#include "engine/timers/Routines.h"
#include "platform/animation/Ease.h"
#include "platform/canvas/RectTransform.h"
#include "platform/di/Container.h"
#include "platform/render/Graphics.h"
#include "platform/render/Material.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"
#include "platform/tween/Tweens.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/CityBuildingVariant.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "protocol/values/ServerData.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"

namespace tramvik {

void CBuildingBuilder::AddParts() {
    GameObject& root = Object();
    components = {root.CreateChild("Movement").Add<CBuildingBuilderMovement>(),
                  root.CreateChild("Pedestals").Add<CBuildingPedestalManager>(),
                  CBuildingArrowManager::Build(root.CreateChild("Arrows")),
                  CBuildingRangeManager::Build(root.CreateChild("Ranges"))};
    Tutorial = CBuildingBuilderTutorial::Build(root.CreateChild("Tutorial"));
    for (const EBuildingParticleType type : EnumValues<EBuildingParticleType>()) {
        if (type != EBuildingParticleType::None) {
            particleSystems[type] = CBuildingParticleSystem::Build(root.CreateChild(EnumName(type)), type);
        }
    }
}

void CBuildingBuilder::Construct(Container& container) {
    facade = container.Resolve<CPlayerDataManagerFacade>();
    CameraController = container.Resolve<CCameraController>();
    cityGrid = container.Resolve<CCityGrid>();
    buildingBatcher = container.Resolve<CCityBuildingBatcher>();
    controllerCity = container.Resolve<CGameModeControllerCity>();
    buildingManager = container.Resolve<CCityBuildingManager>();
    MenuManager = container.Resolve<CMenuManagerCity>();
    Movement = container.Resolve<CMovement>();
    InputController = container.Resolve<CInputController>();
}

void CBuildingBuilder::Init() {
    for (const auto& component : components) {
        component->Init(*this);
    }
    Tutorial->Init(*this);
    ConstructionMaterial = cityLooks::MakeConstruction();
    graphics::WarmUp(*ConstructionMaterial);
    graphics::WarmUp(*cityLooks::Overlay());
}

void CBuildingBuilder::Dispose() {
    saturation.Kill();
    cityLooks::BuildingMaterial()->SetFloat("_DesaturationAmount", 0);
    OnBuildingPositionChange.RemoveAllListeners();
    activeRequest = {};
}

Routine CBuildingBuilder::BuildBuildingsServer() {
    const auto batches = std::make_shared<std::vector<Ref<CCityBuildingBatchBase>>>();
    std::size_t expected = 0;
    for (const auto& data : facade->City->BuildingsList) {
        if (data->IsInStash() || data->Type() == ECityBuildingType::Vehicle) {
            continue;
        }
        ++expected;
        const CPlayerDataCityBuilding& stored = *data->Building;
        const Ref<CCityBuildingBase> building =
            controllerCity->PoolHolder.CityBuildings().Get<CCityBuildingBase>(ToUnderlying(data->Id()));
        const auto onLoaded = [this, building, batches] {
            batches->push_back(TryRegisterStored(*building) ? building->ActiveVariant()->BatchBase : nullptr);
        };
        const auto turn = [building, degrees = ToUnderlying(stored.RotationY.LocalValue)] {
            building->SetBuildingDataFromCache(building->GridPosition(), degrees);
        };
        building->SetImpostor(data->Level());
        building->Init(*buildingManager, stored.Position2D.LocalValue, stored.CityBuildingVariantId, data->Uid(),
                       Bind(this, onLoaded), Bind(this, turn), true);
    }
    do {
        co_await CWaitForSeconds::Wait01;
    } while (batches->size() < expected);
    buildingBatcher->AddBuildings(*batches);
    facade->City->FinishCityLoading();
}

bool CBuildingBuilder::TryRegisterStored(CCityBuildingBase& building) {
    if (cityGrid->IsFootprintFree(building.GridPosition(), building.Size())) {
        Register(building);
        return true;
    }
    CDebug::LogError(Format("Building {0} does not fit on {1}", building.BuildingId(), building.GridPosition()));
    controllerCity->PoolHolder.CityBuildings().Return(building.Object(), true);
    return false;
}

void CBuildingBuilder::Register(CCityBuildingBase& building) {
    cityGrid->SetOccupiedFields(building.GridPosition(), building.Size(), &building);
    buildingManager->AddBuilding(building);
}

void CBuildingBuilder::RestoreLook(CCityBuildingBase& building) {
    CCityBuildingBatchBase& batch = *building.ActiveVariant()->BatchBase;
    batch.SetStaticMaterial(nullptr);
    buildingBatcher->AddBuilding(batch, true);
    activeRequest = {};
}

bool CBuildingBuilder::IsTutorialDone() const {
    return facade->Progress->TutorialStateCityBuilding() == ETutorialStateCityBuilding::Done;
}

IBuildBuildingMenu& CBuildingBuilder::Menu() const {
    return *Ref<IBuildBuildingMenu>(MenuManager->GetMenu<IBuildBuildingMenu>(ECityMenuId::BuildBuilding));
}

void CBuildingBuilder::Build(ECityBuildingId id, std::string offerGuid) {
    Build(EBuilderRequestType::Build, id, std::nullopt, std::move(offerGuid));
}

void CBuildingBuilder::Build(int uid) {
    Build(EBuilderRequestType::Stash, facade->City->GetBuilding(uid)->Id(), uid, {});
}

void CBuildingBuilder::Build(EBuilderRequestType type, ECityBuildingId id, std::optional<int> uid,
                             std::string offerGuid) {
    constexpr SInt2 tutorialStart{3, -5};
    EndPreviousRequest();
    SPlace place = FindEmptyPosition(id);
    ECityBuildingVariant variant = ECityBuildingVariant::None;
    if (!IsTutorialDone()) {
        place.position = tutorialStart;
        variant = ECityBuildingVariant::A;
    }
    if (uid) {
        variant = facade->City->GetBuilding(*uid)->Building->CityBuildingVariantId;
    }

    activeRequest = {type, controllerCity->PoolHolder.CityBuildings().Get<CCityBuildingBase>(ToUnderlying(id)),
                     std::move(offerGuid)};
    const auto onLoaded = [this, place] {
        CCityBuildingBase& building = *activeRequest.Building;
        building.ChangeState(ECityBuildingState::Moving);
        building.SetBuildingDataFromCache(place.position, place.isTurned ? 270 : 180);
        PlaySound(EAudioSound::CameraBuildWhoosh);
        InitData();
        buildingManager->UpdateBuildingHighwayConnectionRealtime(building);
    };
    activeRequest.Building->Init(*buildingManager, place.position, variant, uid, Bind(this, onLoaded), {}, false);
}

CBuildingBuilder::SPlace CBuildingBuilder::FindEmptyPosition(ECityBuildingId id) const {
    const SInt2 size = CConfigStatic::CityBuildings().RequireBuilding(id).Size;
    const SInt2 target = CellOf(CameraController->GetCameraForwardIntersection()) + SInt2{size.x / 2, size.y / 2};
    const CCityGrid::FreeRuns runs = cityGrid->ComputeCumulativeGrid();
    if (const auto byRoad = cityGrid->FindBuildingPosition(target, size, runs, true)) {
        return {*byRoad};
    }
    if (const auto turned = cityGrid->FindBuildingPosition(target, {size.y, size.x}, runs, false)) {
        return {*turned, true};
    }
    return {cityGrid->FindBuildingPosition(target, size, runs, false).value_or(SInt2{1, 1} - size)};
}

void CBuildingBuilder::EndPreviousRequest() {
    if (activeRequest.Building) {
        activeRequest.Building->FinishPlacing();
    }
    if (activeRequest.Building) {
        CancelEdit();
        ChangeState(EBuildBuildingState::View);
    }
}

void CBuildingBuilder::Edit(CCityBuildingBase& building) {
    if (activeState == EBuildBuildingState::Edit) {
        return;
    }
    EndPreviousRequest();
    buildingBatcher->RemoveBuilding(*building.ActiveVariant()->BatchBase);
    building.ChangeState(ECityBuildingState::Moving);
    building.DisableNameTag();
    cityGrid->SetOccupiedFields(building.GridPosition(), building.Size(), nullptr);
    buildingManager->RemoveBuilding(building);
    cache = {building.GridPosition(), building.Rotation()};
    activeRequest = {EBuilderRequestType::Move, building, {}};
    InitData();
    PlaySound(EAudioSound::BuildLift);
}

void CBuildingBuilder::InitData() {
    constexpr float roomForTheMenu = 3;
    CCityBuildingBase& building = *activeRequest.Building;
    isActive = true;
    for (const auto& component : components) {
        component->InitData();
    }
    Menu().InitData(activeRequest);
    MenuManager->OpenBuildBuildingMenu();
    Desaturate(true);
    building.ActiveVariant()->BatchBase->SetStaticMaterial(ConstructionMaterial);
    buildingManager->UpdateAllNameTags();
    building.SetLayer(Layer::ActiveBuilding);
    Movement->SetState(EMovementState::Building);
    if (IsTutorialDone()) {
        const Vec3 ahead = ProjectOnPlane(CameraController->CameraTransform->Forward(), axis::Up);
        Movement->MoveToWorldPosition(building.CenterPosition() - ClampLength(ahead * 1000.0f, roomForTheMenu));
    }
    ChangeState(EBuildBuildingState::Edit);
}

void CBuildingBuilder::Update() {
    if (!isActive) {
        return;
    }
    for (const auto& component : components) {
        component->UpdateComponent();
    }
    if (activeRequest.Building && activeRequest.Building->State() == ECityBuildingState::Moving) {
        activeRequest.Building->UpdateBuilding();
    }
}

void CBuildingBuilder::ChangeState(EBuildBuildingState state) {
    activeState = state;
    for (const auto& component : components) {
        component->ChangeState(state);
    }
    Menu().ChangeState(state);
}

bool CBuildingBuilder::IsBuildingPositionValid() const {
    const CCityBuildingBase* building = activeRequest.Building.Get();
    return building && cityGrid->IsBuildingPositionValid(building->GridPosition(), building->Size());
}

bool CBuildingBuilder::IsBuildingMovementValid(SInt2 position, SInt2 size) const {
    return cityGrid->IsBuildingMovementValid(position, size);
}

void CBuildingBuilder::UpdateAcceptButton() {
    Menu().UpdateAcceptButton(IsBuildingPositionValid());
}

void CBuildingBuilder::AcceptEdit(Action<> onComplete) {
    if (!IsBuildingPositionValid()) {
        return;
    }
    const Ref<CCityBuildingBase> building = activeRequest.Building;
    buildingManager->UpdateBuildingHighwayConnectionRealtime(*building);
    SendRequest(*building);
    cache.reset();
    Desaturate(false);
    building->SetLayer(Layer::Building);
    Register(*building);
    building->ChangeState(ECityBuildingState::Static);
    building->PlaceBuilding(Bind(this, [this, building] { RestoreLook(*building); }));
    PlayParticleSystem(EBuildingParticleType::Drop, *building);
    PlaySound(EAudioSound::PlaceBuilding);
    onComplete();
}

void CBuildingBuilder::CancelEdit(Action<> onComplete) {
    const Ref<CCityBuildingBase> building = activeRequest.Building;
    if (!building || building->State() != ECityBuildingState::Moving) {
        return;
    }
    Desaturate(false);
    building->SetLayer(Layer::Building);
    if (const auto before = std::exchange(cache, std::nullopt)) {
        building->ChangeState(ECityBuildingState::Static);
        building->SetBuildingDataFromCache(before->PositionGrid, before->Rotation);
        Register(*building);
        building->UpdateNameTag();
        RestoreLook(*building);
    } else {
        controllerCity->PoolHolder.CityBuildings().Return(building->Object(), true);
        activeRequest = {};
    }
    onComplete();
}

void CBuildingBuilder::StashEdit(Action<> onComplete) {
    if (std::exchange(cache, std::nullopt)) {
        facade->City->AddBuildingToStash(activeRequest.Building->BuildingUid());
    }
    CancelEdit(std::move(onComplete));
}

void CBuildingBuilder::CancelGlobal() {
    EndPlacement();
    MenuManager->CloseMenu(ECityMenuId::BuildBuilding);
}

void CBuildingBuilder::EndPlacement() {
    if (isActive) {
        CancelEdit();
        Release();
    }
}

void CBuildingBuilder::Release() {
    isActive = false;
    for (const auto& component : components) {
        component->Release();
    }
    buildingManager->UpdateAllNameTags();
    Tutorial->Release();
    Movement->SetState(EMovementState::Standard);
    ChangeState(EBuildBuildingState::None);
}

void CBuildingBuilder::StartTutorial(Action<> onComplete) {
    Tutorial->StartTutorial(std::move(onComplete));
}

void CBuildingBuilder::SendRequest(CCityBuildingBase& building) {
    CPlayerDataCityManager& city = *facade->City;
    const SInt2 position = building.GridPosition();
    if (activeRequest.Type == EBuilderRequestType::Build) {
        SendBuildRequest(building);
    } else if (activeRequest.Type == EBuilderRequestType::Stash) {
        city.MoveBuildingFromStash(building.BuildingUid(), position, building.ServerRotation(),
                                   building.IsConnectedToHighway());
    } else if (cache->PositionGrid != position || cache->Rotation != building.Rotation()) {
        city.MoveBuilding(building.BuildingUid(), position, building.ServerRotation(), building.IsConnectedToHighway());
    }
}

void CBuildingBuilder::SendBuildRequest(CCityBuildingBase& building) {
    building.SetBuildingUid(CServerData::GetNewGuidInt());
    facade->City->RequestBuild(building.GetBuildingServerData(), activeRequest.OfferGuid,
                               &Menu().AcceptButtonTransform());
}

void CBuildingBuilder::Desaturate(bool state) {
    constexpr float seconds = 0.4f;
    Material* shared = cityLooks::BuildingMaterial().get();
    saturation.Kill();
    saturation = tweens::Value(*this, state ? 0.0f : 1.0f, state ? 1.0f : 0.0f, seconds,
                               Bind(this, [shared](float amount) { shared->SetFloat("_DesaturationAmount", amount); }));
    saturation.SetEase(Ease::Linear);
}

void CBuildingBuilder::PlayParticleSystem(EBuildingParticleType type, const CCityBuildingBase& target) {
    if (const auto found = particleSystems.find(type); found != particleSystems.end()) {
        found->second->SetParticleData(type == EBuildingParticleType::Fireworks ? target.NameTagPosition()
                                                                                : target.CenterPosition(),
                                       target.Size());
        found->second->Replay();
    }
}

} // namespace tramvik
