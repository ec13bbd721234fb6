#pragma once

#include "city/builder/BuildingBuilderComponent.h"
#include "city/builder/BuildingBuilderTutorial.h"
#include "city/buildings/BuildingParticleSystem.h"
#include "config/buildings/CityBuildingType.h"
#include "engine/events/Event.h"
#include "platform/di/Lifecycles.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/Component.h"
#include "platform/scene/Routine.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/BuildingReward.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/values/Int2.h"
#include <map>
#include <optional>

namespace tramvik {

class CBuildingBuilderComponent;
class CBuildingBuilderTutorial;
class CBuildingParticleSystem;
class CCameraController;
class CCityBuildingBase;
class CCityBuildingBatcher;
class CCityBuildingManager;
class CCityGrid;
class CGameModeControllerCity;
class CInputController;
class CMenuManagerCity;
class CMovement;
class CPlayerDataManagerFacade;
class Container;
class RectTransform;

TRAMVIK_ENUM(EBuilderRequestType, int, None = 0, Build = 1, Move = 2, Stash = 3)

/// What the builder is placing. `Stash` takes a building out of the stash.
struct SBuildingBuilderRequest {
    EBuilderRequestType Type = EBuilderRequestType::None;
    Ref<CCityBuildingBase> Building;
    /// The daily offer that is being claimed, if any.
    std::string OfferGuid;
};

/// What the builder needs of the menu `ECityMenuId::BuildBuilding`.
class IBuildBuildingMenu {
public:
    virtual ~IBuildBuildingMenu() = default;

    virtual void InitData(const SBuildingBuilderRequest& request) = 0;
    virtual void ChangeState(EBuildBuildingState state) = 0;
    virtual void UpdateAcceptButton(bool isValid) = 0;
    virtual void UpdateInfo(EBuildingReward reward, int count, int bonus, ECityBuildingType buildingType) = 0;
    virtual void SetTutorial(EBuildingBuilderTutorialState state) = 0;
    virtual RectTransform& AcceptButtonTransform() const = 0;
};

/// Places new and stashed buildings, moves standing ones, and puts up the stored city.
class CBuildingBuilder final : public Component, public Disposable {
public:
    /// Gives the builder's object its parts and effects.
    void AddParts();

    void Construct(Container& container);
    void Init();
    void Dispose() override;
    /// Ends with the city manager's `FinishCityLoading`.
    Routine BuildBuildingsServer();

    void Build(ECityBuildingId id, std::string offerGuid = {});
    /// From the stash.
    void Build(int uid);
    void Edit(CCityBuildingBase& building);

    /// Does nothing where the building may not stand.
    void AcceptEdit(Action<> onComplete = {});
    void CancelEdit(Action<> onComplete = {});
    void StashEdit(Action<> onComplete = {});
    /// Cancels, and closes the menu.
    void CancelGlobal();
    /// Cancels, if a placement is under way, and leaves the menu to the caller.
    void EndPlacement();
    void ChangeState(EBuildBuildingState state);
    void StartTutorial(Action<> onComplete = {});

    bool IsActive() const { return isActive; }
    EBuildBuildingState ActiveState() const { return activeState; }
    const SBuildingBuilderRequest& ActiveRequest() const { return activeRequest; }
    bool IsBuildingPositionValid() const;
    bool IsBuildingMovementValid(SInt2 position, SInt2 size) const;
    void UpdateAcceptButton();

    void PlayParticleSystem(EBuildingParticleType type, const CCityBuildingBase& target);
    IBuildBuildingMenu& Menu() const;

    /// The carried building's new lowest cell.
    CEvent<SInt2> OnBuildingPositionChange;
    MaterialPtr ConstructionMaterial;
    Ref<CInputController> InputController;
    Ref<CCameraController> CameraController;
    Ref<CMovement> Movement;
    Ref<CBuildingBuilderTutorial> Tutorial;
    Ref<CMenuManagerCity> MenuManager;

private:
    struct SBuildingBuilderCache {
        SInt2 PositionGrid;
        int Rotation = 0;
    };

    struct SPlace {
        SInt2 position;
        bool isTurned = false;
    };

    void Update() override;
    void Build(EBuilderRequestType type, ECityBuildingId id, std::optional<int> uid, std::string offerGuid);
    SPlace FindEmptyPosition(ECityBuildingId id) const;
    void EndPreviousRequest();
    void InitData();
    void Release();
    void Register(CCityBuildingBase& building);
    void RestoreLook(CCityBuildingBase& building);
    bool TryRegisterStored(CCityBuildingBase& building);
    void Desaturate(bool state);
    bool IsTutorialDone() const;

    void SendRequest(CCityBuildingBase& building);
    void SendBuildRequest(CCityBuildingBase& building);

    std::map<EBuildingParticleType, Ref<CBuildingParticleSystem>> particleSystems;
    std::vector<Ref<CBuildingBuilderComponent>> components;
    SBuildingBuilderRequest activeRequest;
    /// Only while a standing building is being moved.
    std::optional<SBuildingBuilderCache> cache;
    EBuildBuildingState activeState = EBuildBuildingState::None;
    bool isActive = false;
    Tween saturation;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CCityGrid> cityGrid;
    Ref<CCityBuildingBatcher> buildingBatcher;
    Ref<CGameModeControllerCity> controllerCity;
    Ref<CCityBuildingManager> buildingManager;
};

} // namespace tramvik
