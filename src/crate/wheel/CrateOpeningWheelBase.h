#pragma once

#include "crate/scene/CrateOpeningState.h"
#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningQueue.h"
#include "platform/scene/Component.h"
#include "platform/scene/GameObject.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"

namespace tramvik {

class CCrateOpeningAnimatorManager;
class CCrateOpeningItemHolder;
class CCrateOpeningManager;
class CCrateOpeningMovement;
class CCrateOpeningPodiumBase;
class CCrateOpeningPointer;
class CCrateOpeningState;
class GameObject;

/// The carousel on which a crate's items pass the camera, and the state machine that runs an opening.
class CCrateOpeningWheelBase : public Component {
public:
    static constexpr int ItemCount = CCrateOpeningQueue::ActiveItemCount;
    static constexpr float SegmentAngle = 30;

    template <class TWheel, class TPodium> static TWheel& Build(GameObject& root) {
        auto& wheel = root.Add<TWheel>();
        wheel.BuildParts(root.CreateChild("Podium").Add<TPodium>());
        return wheel;
    }

    virtual ECrateOpeningType Type() const = 0;
    /// The model of the reward `id`, about one unit across, standing on its parent.
    virtual GameObject& CreateReward(GameObject& parent, int id) const = 0;
    virtual ERarity RarityOf(int id) const = 0;
    virtual void OpenWheelMenu() = 0;
    virtual void OpenShowcaseMenu() = 0;

    void Init(CCrateOpeningManager& manager);
    void InitData(std::shared_ptr<CGameModeDataCrateOpening> data);
    void PrepareWheel();
    void Release();

    void ChangeState(ECrateOpeningState state);
    /// Runs out onto the reward, or shows it at once when it is not on the strip.
    void StartSpin();
    /// For one frame, at `speed` degrees a second.
    void UpdateRotation(float speed);
    /// By `delta` degrees at once.
    void UpdateRotationSpeedUp(float delta);
    void UpdateItemHolders(FunctionRef<void(CCrateOpeningItemHolder&)> action);

    ECrateOpeningState StateType() const { return stateType; }
    ECrateOpeningState LastState() const { return lastState; }
    const CCrateOpeningItemBase* MiddleItem() const { return queue.MiddleItem(); }
    bool Holds(int id) const { return queue.GetItem(id) != nullptr; }
    float CurrentRotation() const { return currentRotation; }
    float RequiredRotation() const { return requiredRotation; }

    Ref<CCrateOpeningManager> Manager;
    Ref<CCrateOpeningPodiumBase> Podium;
    Ref<CCrateOpeningMovement> Movement;
    Ref<CCrateOpeningAnimatorManager> AnimatorManager;
    std::shared_ptr<CGameModeDataCrateOpening> CrateOpeningData;

protected:
    /// In strip order, without their objects. A short list is repeated.
    virtual std::vector<CCrateOpeningItemBase> GetInitWheelItems() const = 0;
    /// Where in the reward's segment the wheel stops: 0 to 30, 15 being its centre.
    virtual float ComputeVariableRotation(const CCrateOpeningItemBase& rewardItem) const;
    virtual void ShowInMenu(const CCrateOpeningItemBase& middle) = 0;
    static void LogError(std::string_view text);

    CCrateOpeningQueue queue;

private:
    void Update() override;
    void BuildParts(CCrateOpeningPodiumBase& podium);
    /// -1 moves the strip forward, 1 back.
    void UpdateQueue(int step);
    CCrateOpeningItemHolder& Holder(int index) const;
    void OnMiddleItemChange();
    void ComputeSpinTarget();
    void UncoverOwnedVehicles();

    Ref<Transform> wheelRoot;
    Ref<CCrateOpeningPointer> pointer;
    std::vector<Ref<CCrateOpeningItemHolder>> itemHolders;
    std::vector<ICrateOpeningWheelComponent*> wheelComponents;
    /// Shared, since a state may end itself.
    std::shared_ptr<CCrateOpeningState> state;
    ECrateOpeningState stateType = ECrateOpeningState::None;
    ECrateOpeningState lastState = ECrateOpeningState::None;
    float eulerRotation = 0;
    float segmentRotation = SegmentAngle / 2;
    float currentRotation = 0;
    float requiredRotation = 0;
    int queuePushIndex = 0;
};

} // namespace tramvik
