#pragma once

#include "core/input/CollisionHandler.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/LandForSale.h"

namespace tramvik {

class CCityGrid;
class CMenuManagerCity;
class CPlayerDataLiveEventsManager;
class GameObject;
class Transform;

/// A plot that the player does not own: wild, and with a sign once it can be bought.
class CLandForSaleField final : public Component, public ICollisionHandler {
public:
    static constexpr int TemplateCount = 6;

    static CLandForSaleField& Build(GameObject& root, int look);

    void Construct(CMenuManagerCity& menus, CCityGrid& grid, CPlayerDataLiveEventsManager& liveEvents);
    void Init(ELandForSale land);
    void Set(bool isForSale, bool isOwned);
    void LockInput() { inputLocked = true; }
    void OnPointerClick() override;

    ELandForSale Id() const { return id; }
    // What never moves, and can be batched.
    GameObject& Trees() const { return *trees; }
    GameObject& Enviro() const { return *enviro; }
    GameObject& CenterPiece() const { return *centerPiece; }

private:
    void ApplyLiveEventGraphics();

    Ref<GameObject> trees;
    Ref<GameObject> enviro;
    Ref<GameObject> saleSign;
    Ref<Transform> rotatingBilboard;
    Ref<GameObject> centerPiece;
    Ref<GameObject> outline;
    Tween rotationTween;
    ELandForSale id{};
    bool owned = false;
    bool forSale = true;
    bool inputLocked = false;

    Ref<CMenuManagerCity> menuManagerCity;
    Ref<CCityGrid> cityGrid;
    Ref<CPlayerDataLiveEventsManager> liveEventsManager;
};

} // namespace tramvik
