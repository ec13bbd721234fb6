#include "city/roads/RoadBuilder.h"

#include "art/city/CityModels.h"
#include "art/sounds/AudioSound.h"
#include "city/GameModeControllerCity.h"
#include "city/grid/CityGrid.h"
#include "city/input/CityCollisionDetection.h"
#include "city/input/CollisionDetectionBase.h"
#include "city/landscape/CityLooks.h"
#include "city/roads/CityRoadManager.h"
#include "city/roads/RoadBuilderStrategy.h"
#include "city/roads/RoadBuilderTutorial.h"
#include "city/roads/RoadBuilderUndo.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "core/camera/Movement.h"
#include "engine/app/LayerMask.h"
#include "engine/input/InputController.h"
#include "platform/di/Container.h"
#include "platform/input/Input.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/Collider.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

CRoadBuilder& CRoadBuilder::Build(GameObject& root) {
    auto& builder = root.Add<CRoadBuilder>();
    builder.RoadBuilderTutorial = root.Add<CRoadBuilderTutorial>();
    builder.RoadBuilderStrategy = root.Add<CRoadBuilderStrategy>();
    builder.RoadBuilderUndo = root.Add<CRoadBuilderUndo>();
    builder.freeGround = cityLooks::AddFlat(root, "FreeGround", nullptr, cityLooks::Overlay());
    builder.freeGround->Object().SetActive(false);
    return builder;
}

void CRoadBuilder::Construct(Container& container) {
    CameraController = container.Resolve<CCameraController>();
    CityGrid = container.Resolve<CCityGrid>();
    Movement = container.Resolve<CMovement>();
    InputController = container.Resolve<CInputController>();
    MenuManager = container.Resolve<CMenuManagerCity>();
    cityManager = container.Resolve<CPlayerDataCityManager>();
    gameModeControllerCity = container.Resolve<CGameModeControllerCity>();
    cityCollisionDetection = container.Resolve<CCityCollisionDetection>();
    cityNameTagManager = container.Resolve<CUiNameTagManagerCity>();
    roadManager = container.Resolve<CCityRoadManager>();
}

void CRoadBuilder::Init() {
    RoadBuilderTutorial->Init(*this);
    RoadBuilderStrategy->Init(*this);
    RoadBuilderUndo->Init(*this);
}

void CRoadBuilder::BuildRoadsServer() {
    // Raised a little, to cover the kerb at the end of the approach.
    Transform& entry = PlaceTile(CCityRoadManager::HighwayPosition(), {ERoadType::Straight, 0}).GetTransform();
    entry.SetPosition(entry.Position() + Vec3(0, 0.03f, 0));
    for (const auto& [cell, isRoad] : cityManager->Roads()) {
        SetDirtyRoad(cell, true, false, false);
    }
    UpdateDirtyRoads();
    roadManager->UpdateHighwayConnectionData();
    roadManager->Combine();
    isLoaded = true;
}

void CRoadBuilder::EnableBuilder() {
    SetBuilderState(ERoadBuilderState::Building);
    Movement->SetState(EMovementState::Building);
    cityCollisionDetection->AddInputLock(inputLock);
    cityNameTagManager->AddInputLock(inputLock);
    gameModeControllerCity->SetNameTagsEnabled(false);
}

void CRoadBuilder::DisableBuilder() {
    RoadBuilderStrategy->Release();
}

void CRoadBuilder::DisableBuilderLate() {
    SetBuilderState(ERoadBuilderState::None);
    ForgetChanges();
    roadManager->Combine();
    EnableMovement();
    Movement->SetState(EMovementState::Standard);
    cityCollisionDetection->RemoveInputLock(inputLock);
    cityNameTagManager->RemoveInputLock(inputLock);
    gameModeControllerCity->SetNameTagsEnabled(true);
    RoadBuilderTutorial->Release();
    RoadBuilderUndo->Release();
}

void CRoadBuilder::SetBuilderState(ERoadBuilderState newState) {
    state = newState;
    RoadBuilderStrategy->Release();
    ShowFreeGround();
}

void CRoadBuilder::StartTutorial(Action<> onComplete) {
    RoadBuilderTutorial->StartTutorial(std::move(onComplete));
}

void CRoadBuilder::OnAcceptButtonClick() {
    if (!createdRoads.IsEmpty() || !removedRoads.IsEmpty()) {
        roadManager->UpdateHighwayConnectionData();
        cityManager->UpdateLocalRoads(ConvertSetToString(createdRoads), ConvertSetToString(removedRoads));
        ForgetChanges();
    }
}

void CRoadBuilder::OnCancelButtonClick() {
    for (const SInt2 cell : removedRoads) {
        SetDirtyRoad(cell, true, false, false);
    }
    for (const SInt2 cell : createdRoads) {
        SetDirtyRoad(cell, false, false, false);
    }
    ForgetChanges();
    UpdateDirtyRoads();
    UpdateHighwayConnection(true);
}

void CRoadBuilder::ForgetChanges() {
    createdRoads.Clear();
    removedRoads.Clear();
}

std::string CRoadBuilder::ConvertSetToString(const OrderedSet<SInt2>& cells) {
    std::string text;
    for (const SInt2 cell : cells) {
        text += Format("{0}{1};{2}", text.empty() ? "" : ";", cell.x, cell.y);
    }
    return text;
}

void CRoadBuilder::Update() {
    if (IsActive()) {
        UpdateBuilder();
        RoadBuilderStrategy->UpdateInput();
        RoadBuilderUndo->UpdateInput();
        UpdateHighwayConnection(false);
    }
}

void CRoadBuilder::UpdateBuilder() {
    const bool isPinch = Input::Touches().size() > 1;
    const bool isOverUi = CameraController->IsPointerOverUi();
    if (isPinch || isOverUi) {
        lastTouchPosition.reset();
    }
    if (isPinch) {
        TakeBackShortStroke();
        // Nor does the finger that stays a moment longer paint.
        touchTime = 0;
    }
    const Vec3 pointer = CameraController->GetPointerForwardIntersection();
    if (isPinch || InputController->IsInputKeyUp(EInputKey::LeftMouseButton)) {
        if (lastTouchPosition) {
            // A quick finger leaves in the middle of its way.
            Erase(pointer);
            UpdateDirtyRoads();
        }
        paintedCells.Clear();
        EnableMovement();
        return;
    }
    if (isOverUi) {
        return;
    }
    UpdateMovement(CellOf(pointer));
    if (!isMoving && state == ERoadBuilderState::Destroying && !lastTouchPosition) {
        lastTouchPosition = pointer;
    }
    // The second finger of a pinch comes a moment after the first.
    const bool mayBecomePinch =
        state == ERoadBuilderState::Destroying && Time::SinceLoad() - touchTime < PinchThreshold;
    if (!isMoving && !mayBecomePinch && InputController->IsInputKeyPressed(EInputKey::LeftMouseButton)) {
        state == ERoadBuilderState::Destroying ? Erase(pointer) : RoadBuilderStrategy->UpdateFlag();
        UpdateDirtyRoads();
    }
}

void CRoadBuilder::UpdateMovement(SInt2 cell) {
    const bool wentDown = InputController->IsInputKeyDown(EInputKey::LeftMouseButton);
    if (wentDown && !IsBuildingCollision()) {
        touchTime = Time::SinceLoad();
    }
    const bool isTouching = wentDown || InputController->IsInputKeyPressed(EInputKey::LeftMouseButton);
    if (isTouching && Time::SinceLoad() - touchTime < TouchThreshold) {
        DisableMovement(cell);
    }
}

void CRoadBuilder::DisableMovement(SInt2 cell) {
    if (state == ERoadBuilderState::Building ? !CityGrid->IsRoadBlocked(cell) : CityGrid->IsRoadOnPosition(cell)) {
        Movement->AddInputLock(inputLock);
        isMoving = false;
    }
}

void CRoadBuilder::EnableMovement() {
    lastTouchPosition.reset();
    if (!std::exchange(isMoving, true)) {
        Movement->RemoveInputLock(inputLock);
    }
}

bool CRoadBuilder::IsBuildingCollision() {
    if (std::exchange(buildingCollisionFrame, Time::FrameCount()) != Time::FrameCount()) {
        isBuildingCollision = Collider::Raycast(CameraController->GetPointerForwardRay(),
                                                CCollisionDetectionBase::RaycastLength, CLayerMask::Building)
                                  .has_value();
    }
    return isBuildingCollision;
}

void CRoadBuilder::Erase(Vec3 pointer) {
    constexpr float SamplesPerCell = 4;
    const Vec3 from = *lastTouchPosition;
    const float samples = std::min(std::ceil(glm::distance(from, pointer) * SamplesPerCell), MaxSamples);
    for (float sample = 0; sample < samples; ++sample) {
        SetDirtyRoad(CellOf(glm::mix(from, pointer, sample / samples)), false, true, true);
    }
    SetDirtyRoad(CellOf(pointer), false, true, true);
    lastTouchPosition = pointer;
    if (!dirtyRoads.IsEmpty()) {
        PlaySound(EAudioSound::DestroyRoad);
    }
}

/// The second finger of a pinch may come late. Whoever has drawn further than that means it.
void CRoadBuilder::TakeBackShortStroke() {
    const bool isShort = paintedCells.Count() == 1 || Time::SinceLoad() - touchTime < TouchThreshold;
    if (!isShort || paintedCells.IsEmpty()) {
        return;
    }
    RoadBuilderStrategy->Release();
    RoadBuilderUndo->ClearCurrent();
    for (const SInt2 cell : paintedCells) {
        SetDirtyRoad(cell, !CityGrid->IsRoadOnPosition(cell), true, false);
    }
    UpdateDirtyRoads();
}

void CRoadBuilder::UpdateHighwayConnection(bool force) {
    time += Time::Delta();
    if (force || (updateHighway && time > HighwayUpdateDelay)) {
        time = 0;
        updateHighway = false;
        roadManager->UpdateHighwayConnectionRealtime();
    }
}

void CRoadBuilder::SetDirtyRoad(SInt2 cell, bool built, bool cache, bool undo) {
    if (!(built ? CityGrid->TryBuildAndSet(cell) : CityGrid->TryRemoveAndSet(cell))) {
        return;
    }
    dirtyRoads.Set(cell, built);
    ProcessNeighbourRoads(cell, 0);
    if (cache) {
        CacheRoad(cell, built);
    }
    if (undo) {
        RoadBuilderUndo->Record(cell, built);
        if (!paintedCells.Remove(cell)) {
            paintedCells.Add(cell);
        }
    }
}

void CRoadBuilder::ProcessNeighbourRoads(SInt2 cell, int depth) {
    for (const SInt2 step : CellSteps) {
        const SInt2 neighbour = cell + step;
        if (CityGrid->IsRoadOnPosition(neighbour) && dirtyRoads.TryAdd(neighbour, true) && depth < 1) {
            ProcessNeighbourRoads(neighbour, depth + 1);
        }
    }
}

void CRoadBuilder::CacheRoad(SInt2 cell, bool built) {
    if (!(built ? removedRoads : createdRoads).Remove(cell)) {
        (built ? createdRoads : removedRoads).Add(cell);
    }
}

bool CRoadBuilder::HasRoad(SInt2 cell) const {
    return CityGrid->IsRoadOnPosition(cell) || cell == CCityRoadManager::HighwayPosition();
}

CRoadBuilder::SRoadData CRoadBuilder::GetRoadConfiguration(SInt2 cell) const {
    using enum ERoadType;
    // By the neighbours that are roads: 1 for +x, 2 for +z, 4 for -x and 8 for -z.
    // clang-format off
    constexpr std::array<SRoadData, 16> roadData{{
        {Single, 0}, {End, 270},     {End, 180},    {Turn, 180},
        {End, 90},   {Straight, 90}, {Turn, 90},    {TShape, 180},
        {End, 0},    {Turn, 270},    {Straight, 0}, {TShape, 270},
        {Turn, 0},   {TShape, 0},    {TShape, 90},  {XShape, 0}}};
    // clang-format on
    std::size_t flag = 0;
    for (std::size_t side = 0; side < CellSteps.size(); ++side) {
        flag |= HasRoad(cell + CellSteps[side]) ? 1u << side : 0;
    }
    SRoadData tile = roadData[flag];
    if (tile.Type == Straight && CityGrid->GetCityRandom(cell) < StraightDrainChance) {
        tile.Type = StraightDrain;
    }
    return tile;
}

CCityRoad& CRoadBuilder::PlaceTile(SInt2 cell, SRoadData tile) {
    if (CCityRoad* standing = roadManager->GetRoad(cell); standing && standing->Type() == tile.Type) {
        standing->SetRotation(tile.Rotation);
        return *standing;
    }
    RemoveTile(cell);
    auto& road = *gameModeControllerCity->PoolHolder.CityRoads().Get<CCityRoad>(ToUnderlying(tile.Type));
    road.Init(cell, tile.Rotation, CityGrid->GetCityRandom(cell));
    roadManager->AddRoad(road);
    return road;
}

void CRoadBuilder::RemoveTile(SInt2 cell) {
    if (const CCityRoad* road = roadManager->GetRoad(cell)) {
        roadManager->RemoveRoad(cell);
        gameModeControllerCity->PoolHolder.CityRoads().Return(road->Object());
    }
}

void CRoadBuilder::UpdateDirtyRoads() {
    if (dirtyRoads.IsEmpty()) {
        return;
    }
    for (const auto& [cell, isRoad] : std::exchange(dirtyRoads, {})) {
        if (isRoad) {
            PlaceTile(cell, GetRoadConfiguration(cell));
        } else {
            RemoveTile(cell);
        }
    }
    updateHighway = true;
    SetZebraRoads();
    ShowFreeGround();
    OnRoadsChange.Invoke();
}

void CRoadBuilder::ShowFreeGround() {
    const bool isBuilding = state == ERoadBuilderState::Building;
    freeGround->Object().SetActive(isBuilding);
    if (!isBuilding) {
        return;
    }
    std::vector<Vec3> free;
    for (int z = 0; z < CCityGrid::CityHeight; ++z) {
        for (int x = 0; x < CCityGrid::CityWidth; ++x) {
            if (const SInt2 cell = CCityGrid::FirstCell + SInt2{x, z}; CityGrid->TryBuild(cell)) {
                free.push_back(CenterOf(cell));
            }
        }
    }
    freeGround->SetMesh(cityModels::Squares(free));
}

void CRoadBuilder::SetZebraRoads() {
    OrderedMap<SInt2, float> crossings;
    for (const ERoadType junction : {ERoadType::TShape, ERoadType::XShape}) {
        for (const auto& [cell, road] : roadManager->GetRoads(junction)) {
            for (const SInt2 step : CellSteps) {
                const CCityRoad* arm = roadManager->GetRoad(cell + step);
                if (arm && (arm->Type() == ERoadType::Straight || arm->Type() == ERoadType::StraightDrain ||
                            arm->Type() == ERoadType::StraightZebra)) {
                    crossings.TryAdd(cell + step, (step.x != 0 ? 90 : 0) + (step.x + step.y > 0 ? 180 : 0));
                }
            }
        }
    }
    for (const auto& [cell, road] : roadManager->GetRoads(ERoadType::StraightZebra)) {
        if (!crossings.Contains(cell)) {
            PlaceTile(cell, {ERoadType::Straight, std::fmod(road->Rotation(), 180.0f)});
        }
    }
    for (const auto& [cell, rotation] : crossings) {
        PlaceTile(cell, {ERoadType::StraightZebra, rotation});
    }
}

} // namespace tramvik
