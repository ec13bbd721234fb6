#pragma once

#include "city/buildings/SceneNameTag.h"
#include "core/input/CollisionHandler.h"
#include "core/modes/GameMode.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/Component.h"
#include "platform/scene/Injection.h"
#include "ui/tags/NameTagData.h"

namespace tramvik {

class CCityBuildingBatchBase;
class CCityBuildingBatcher;
class CGameModeManager;
class CMenuManagerCity;
class CNameTagDataBase;
class CPlayerDataManagerFacade;
class CPulseController;
class CUiNameTagManagerCity;
class Container;
class GameObject;
class RectTransform;

/// A fixed structure that opens a feature: a batched model that can be tapped, with a tag while the city is shown.
class CCityStructure : public Component, public InjectedBase<CCityStructure>, public ICollisionHandler {
public:
    void Construct(Container& container);

    Vec3 BuildingPosition() const;
    Vec3 NameTagPosition() const { return BuildingPosition() + Vec3(0, nameTagHeight, 0); }
    /// Null without a tag.
    RectTransform* GetTransformOfNameTag() const { return nameTag.Rectangle(); }

protected:
    /// Replaces the model, and returns the new one's object.
    GameObject& ShowModel(const MeshPtr& mesh, Vec2 footprint, float tagHeight);
    void HideModel();
    void ShowConstructionSite(Vec2 footprint, int look);
    /// Shows the tag while `isWanted` and the city is the active mode, and releases it otherwise.
    CUiNameTagBase* SetNameTag(bool isWanted, ENameTagType type, CNameTagDataBase&& data);
    bool IsCityShown() const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerCity> menuManagerCity;
    Ref<CGameModeManager> gameModeManager;
    Ref<CPulseController> pulseController;

private:
    CSceneNameTag nameTag;
    float nameTagHeight = 0;
    Ref<CCityBuildingBatchBase> activeStructure;
    Ref<CUiNameTagManagerCity> nameTagManager;
    Ref<CCityBuildingBatcher> buildingBatcher;
};

} // namespace tramvik
