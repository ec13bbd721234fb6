#pragma once

#include "crate/scene/CrateOpeningState.h"
#include "platform/scene/Component.h"
#include "protocol/ids/Rarity.h"

namespace tramvik {

class CCrateOpeningCrate;
struct CCrateOpeningItemBase;
class CCrateOpeningWheelBase;
class GameObject;
class MeshRenderer;

/// The turntable in the middle of a wheel: it shows the item in front, then the crate, then what was won.
class CCrateOpeningPodiumBase : public Component, public ICrateOpeningWheelComponent {
public:
    void BuildParts();

    void Init(CCrateOpeningWheelBase& owner) override { wheel = owner; }
    void ChangeState(ECrateOpeningState state) override;
    void Release() override;

    void OnMiddleItemChange(const CCrateOpeningItemBase& item);
    void Show(int rewardId);
    /// Puts the current crate in place of the reward.
    void SpawnCrate();
    void ShatterCrate();
    /// For one frame, at `speed` degrees a second.
    void UpdateRotation(float speed);

    int ShownId() const { return reward ? shownId : 0; }
    /// Whose colour the lights have. A closed crate is lit as a legendary.
    ERarity LitRarity() const { return litRarity; }

protected:
    virtual GameObject& CreateReward(int rewardId);
    virtual void ReleaseReward();

    Ref<CCrateOpeningWheelBase> wheel;
    Ref<GameObject> rewardHolder;
    Ref<GameObject> reward;

private:
    void SetRotation(float degrees);
    void LightUp(ERarity rarity);

    Ref<Transform> podiumRoot;
    Ref<CCrateOpeningCrate> crate;
    std::vector<Ref<MeshRenderer>> lights;
    ERarity litRarity = ERarity::None;
    float eulerRotation = 0;
    int shownId = 0;
};

} // namespace tramvik
