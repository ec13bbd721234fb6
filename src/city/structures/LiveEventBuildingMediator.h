#pragma once

#include "city/buildings/SceneNameTag.h"
#include "core/input/CollisionHandler.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "protocol/ids/LiveEvent.h"

namespace tramvik {

class CLiveEventBuildingMediator;
class AnyTemplate;
class CGameModeManager;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CUiNameTagManagerCity;
class Container;
class GameObject;
class Transform;
struct BuildingModel;

/// The hall of a live event, with the event's vehicles in front of it.
class CLiveEventBuilding final : public Component, public ICollisionHandler {
public:
    static CLiveEventBuilding& Build(GameObject& root, const BuildingModel& hall);

    void Init(CLiveEventBuildingMediator& mediator, const AnyTemplate& vehicles);
    void OnPointerClick() override;
    Vec3 NameTagPosition() const;

private:
    Ref<Transform> nameTagTransform;
    Ref<GameObject> vehiclesRoot;
    Ref<CLiveEventBuildingMediator> controller;
};

/// Shows the hall while an event runs.
class CLiveEventBuildingMediator final : public Component, public Initializable {
public:
    void Construct(Container& container);
    void Initialize() override;

    /// False keeps the tag away, whatever the event does meanwhile.
    void UpdateNameTag(bool state);
    void OnBuildingClick();

private:
    void UpdateBuildingState();
    void TrySpawnBuilding(ELiveEvent liveEvent);

    Ref<CLiveEventBuilding> building;
    ELiveEvent shownEvent = ELiveEvent::None;
    CSceneNameTag nameTag;
    bool isNameTagAllowed = true;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CUiNameTagManagerCity> nameTagManager;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
};

} // namespace tramvik
