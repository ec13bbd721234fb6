#pragma once

#include "city/builder/BuildingHammer.h"
#include "city/buildings/SceneNameTag.h"
#include "city/grid/Cell.h"
#include "config/buildings/BuildingVisual.h"
#include "core/assets/ids/NameTagBuildingState.h"
#include "core/input/CollisionHandler.h"
#include "engine/pools/PoolIdBase.h"
#include "platform/scene/Component.h"
#include "platform/scene/Layer.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/BuildingRotation.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/CityBuildingVariant.h"
#include "protocol/values/Int2.h"
#include <deque>
#include <map>
#include <optional>

namespace tramvik {

class CCityBuildingManager;
class CCityBuildingScaffoldingManager;
class CCityBuildingVariant;
class CPlayerDataBuildingDecorator;
class CPlayerDataCityBuilding;
class CPlayerDataCityManager;
class GameObject;
class RectTransform;
struct CConfigStaticCityBuildingItem;

TRAMVIK_ENUM(ECityBuildingState, int, None = 0, Loading = 1, Static = 2, Moving = 3)
TRAMVIK_ENUM(ECityBuildingUpgradeState, int, None = 0, Upgrading = 1, Approval = 2)

ECityBuildingUpgradeState UpgradeStateOf(const CPlayerDataBuildingDecorator& building);
/// Whether a building could be upgraded now, could once its price is met, or neither.
ENameTagBuildingState UpgradeHintOf(const CPlayerDataCityManager& city, int uid);

/// One of the player's buildings on the grid. Its pivot is the middle of its footprint.
class CCityBuildingBase : public Component, public ICollisionHandler, public IPoolable {
public:
    static constexpr float TranslationSpeed = 20;
    static constexpr float RotationSpeed = 10;
    static constexpr float VertexMovementSpeed = 10;

    explicit CCityBuildingBase(ECityBuildingId id) : cityBuildingId(id) {}
    /// With the class that the kind of building needs.
    static CCityBuildingBase& Build(GameObject& root, ECityBuildingId id);

    void OnPoolInit() override;
    void OnGetFromPool() override {}
    void OnReturnToPool() override;

    /// `onComplete` runs within the call; `onLoaded` once the first look shows. Variant `None` draws one.
    void Init(CCityBuildingManager& owner, SInt2 position, ECityBuildingVariant variant, std::optional<int> uid,
              Action<> onLoaded, Action<> onComplete, bool async);
    /// On entering and on leaving the city.
    virtual void Activate();
    virtual void Release();
    /// Shows a plain block until the first look has loaded.
    void SetImpostor(int level);

    ECityBuildingId BuildingId() const { return cityBuildingId; }
    /// 0 for a new building.
    int BuildingUid() const { return buildingUid; }
    void SetBuildingUid(int uid) { buildingUid = uid; }
    int Level() const;
    ECityBuildingState State() const { return state; }
    void ChangeState(ECityBuildingState newState);
    ECityBuildingUpgradeState UpgradeState() const { return upgradeState; }
    bool IsConnectedToHighway() const { return isConnectedToHighway; }
    void SetHighwayConnection(bool isConnected) { isConnectedToHighway = isConnected; }
    virtual bool IsMovementAvailable() const { return upgradeState == ECityBuildingUpgradeState::None; }
    /// Null until the first look has loaded.
    CCityBuildingVariant* ActiveVariant() const { return activeVariant.Get(); }
    CCityBuildingManager& Manager() const { return *manager; }
    CBuildingHammerController& HammerController() const { return *hammerController; }
    std::shared_ptr<CPlayerDataCityBuilding> GetBuildingServerData() const;

    SInt2 GridPosition() const { return gridPosition; }
    /// In degrees.
    int Rotation() const { return rotation; }
    EBuildingRotation ServerRotation() const;
    /// As it is turned.
    SInt2 Size() const;
    SInt2 SizeStatic() const { return buildingSize; }
    Vec3 CenterPosition() const;
    Vec3 TargetPosition() const;
    void UpdateBuildingPosition(SInt2 delta) { gridPosition = gridPosition + delta; }
    void RotateBuilding(int degrees);
    void SetBuildingDataFromCache(SInt2 position, int degrees);
    /// Jumps to where it is gliding.
    void RefreshBuildingData();
    void SetLayer(Layer layer);
    /// One frame of gliding.
    void UpdateBuilding();
    /// Lets it sink into place.
    void PlaceBuilding(Action<> onComplete);
    /// Ends that at once, if it is under way.
    void FinishPlacing();

    void UpdateUpgrade(const CPlayerDataBuildingDecorator& building);
    void OnLevelUpClaim();
    /// False unless an upgrade is waiting.
    bool ClaimBuildingUpgrade();

    void OnPointerClick() override;
    void OnPointerHold() override;

    void UpdateNameTag();
    virtual void DisableNameTag();
    Vec3 NameTagPosition() const;
    /// All three are null without such a tag.
    RectTransform* GetStateNameTagTransform() const { return stateNameTag.Rectangle(); }
    RectTransform* GetApprovalNameTagTransform() const { return approvalNameTag.Rectangle(); }
    virtual RectTransform* GetNameTagTransform() const;

protected:
    virtual void OnInit() {}
    virtual bool UseCustomUpgradeNametag() const { return false; }
    virtual void UpdateNameTagInternal();
    /// A tap on a building that has a road.
    virtual void OnConnectedClick();
    /// Whether a tag of the building's own has the place over its roof.
    bool HasRoomForCustomTag() const;
    bool HasStateNameTag() const { return stateNameTag.IsShown(); }
    CPlayerDataCityManager& City() const;

    Ref<CCityBuildingManager> manager;

private:
    struct CLoadBuildingVariantData {
        ECityBuildingVariant Variant;
        EBuildingVisual Visual;
        Action<CCityBuildingVariant&> OnLoadingDone;
        bool UseAsync;
    };

    EBuildingVisual VisualOf(int level) const;
    void LoadBuildingVariant(CLoadBuildingVariantData request);
    void FinishLoading(CCityBuildingVariant& loaded, const Action<CCityBuildingVariant&>& onDone);
    void ChangeBuildingVariant(CCityBuildingVariant& variant, bool bake);
    ECityBuildingVariant GetRandomBuildingVariant() const;
    void BuildScaffolding(bool force);
    void InterpolatePosition();
    void UpdateShaderUniforms();
    ENameTagBuildingState ChooseStateTag() const;

    ECityBuildingId cityBuildingId;
    const CConfigStaticCityBuildingItem* staticConfig = nullptr;
    Ref<CBuildingHammerController> hammerController;
    Ref<CCityBuildingScaffoldingManager> scaffoldingManager;

    std::map<std::pair<ECityBuildingVariant, EBuildingVisual>, Ref<CCityBuildingVariant>> buildingVariants;
    std::deque<CLoadBuildingVariantData> loadingQueue;
    Ref<CCityBuildingVariant> activeVariant;
    Ref<GameObject> impostor;

    SInt2 gridPosition;
    SInt2 buildingSize;
    int rotation = 0;
    Vec3 targetDeltaMovement{0};
    Tween placing;

    int buildingUid = 0;
    bool isConnectedToHighway = false;
    ECityBuildingState state = ECityBuildingState::None;
    ECityBuildingState previousState = ECityBuildingState::None;
    ECityBuildingUpgradeState upgradeState = ECityBuildingUpgradeState::None;
    CSceneNameTag stateNameTag;
    CSceneNameTag approvalNameTag;
};

} // namespace tramvik
