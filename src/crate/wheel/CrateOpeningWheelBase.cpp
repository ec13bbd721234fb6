/*
 * Turns a ring of twelve holders and feeds it from a strip that may be longer. Every rotation goes
 * through UpdateRotationSpeedUp, which moves the strip one item for each 30 degrees and swaps the
 * reward of the one holder at the seam. ChangeState replaces the phase object and then tells the
 * parts, the menu and the listeners. The calls must come in the order Init, InitData,
 * PrepareWheel, as each uses what the one before has set.
 */
#include "crate/wheel/CrateOpeningWheelBase.h"

#include "art/sounds/AudioSound.h"
#include "core/audio/AudioController.h"
#include "crate/podium/CrateOpeningAnimatorManager.h"
#include "crate/podium/CrateOpeningPodiumBase.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningItemHolder.h"
#include "crate/wheel/CrateOpeningMovement.h"
#include "crate/wheel/CrateOpeningPointer.h"
#include "crate/wheel/CrateOpeningStates.h"
#include "engine/logging/Logger.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"
#include "platform/base/Ref.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

void CCrateOpeningWheelBase::BuildParts(CCrateOpeningPodiumBase& podium) {
    Podium = podium;
    podium.BuildParts();
    AnimatorManager = CCrateOpeningAnimatorManager::Build(podium.Object());
    Movement = CCrateOpeningMovement::Build(Object().CreateChild("Movement"));
    pointer = CCrateOpeningPointer::Build(Object().CreateChild("Pointer"));
    wheelComponents = {AnimatorManager.Get(), Movement.Get(), Podium.Get(), pointer.Get()};

    // The middle holder points along the ring's own z, and the camera looks the other way.
    GameObject& ring = Object().CreateChild("Ring");
    ring.GetTransform().SetLocalRotation(Euler({0, 180, 0}));
    wheelRoot = ring.CreateChild("WheelRoot").GetTransform();
    for (int i = 0; i < ItemCount; ++i) {
        itemHolders.push_back(CCrateOpeningItemHolder::Build(wheelRoot->Object().CreateChild("Holder"),
                                                             180 + SegmentAngle * static_cast<float>(i)));
    }
}

void CCrateOpeningWheelBase::Init(CCrateOpeningManager& manager) {
    Manager = manager;
    UpdateItemHolders([this](CCrateOpeningItemHolder& holder) { holder.Init(*this); });
    for (ICrateOpeningWheelComponent* component : wheelComponents) {
        component->Init(*this);
    }
}

void CCrateOpeningWheelBase::InitData(std::shared_ptr<CGameModeDataCrateOpening> data) {
    CrateOpeningData = std::move(data);
    wheelRoot->SetLocalRotation({});
    queuePushIndex = 0;
    eulerRotation = 0;
    // The wheel starts in the centre of a segment, 15 degrees from a step either way.
    segmentRotation = SegmentAngle / 2;
    Movement->InitData();
}

// Expects `queuePushIndex` to be 0, as InitData leaves it. With no items the strip stays empty,
// and turning the wheel then changes no rewards.
void CCrateOpeningWheelBase::PrepareWheel() {
    queue.Release();
    const std::vector<CCrateOpeningItemBase> distinct = GetInitWheelItems();
    if (distinct.empty()) {
        return;
    }
    std::vector<CCrateOpeningItemBase> items;
    // Five distinct items become twelve: 0 to 4 twice, then 0 and 1. Each copy gets its own
    // object, since several may be on the wheel together.
    for (std::size_t i = 0; i < std::max<std::size_t>(distinct.size(), ItemCount); ++i) {
        items.push_back(distinct[i % distinct.size()]);
        items.back().Reward = CreateReward(wheelRoot->Object(), items.back().Id);
    }
    queue.AddItems(std::move(items));
    for (int i = 0; i < ItemCount; ++i) {
        // Holders run against the strip: item 5, the middle place, lands on holder 11 - 5 = 6, the
        // one lit below.
        Holder(ItemCount - 1 - i).SetReward(queue.GetItemIndex(i));
    }
    Holder(queuePushIndex + ItemCount / 2).SetRewardState(true);
    OnMiddleItemChange();
}

void CCrateOpeningWheelBase::Release() {
    // Comes first, so that the running phase can clean up while the items and parts are still
    // there.
    ChangeState(ECrateOpeningState::None);
    queue.Release();
    UpdateItemHolders([](CCrateOpeningItemHolder& holder) { holder.Release(); });
    for (ICrateOpeningWheelComponent* component : wheelComponents) {
        component->Release();
    }
}

// Asking for the current state does nothing, so a phase cannot be restarted this way.
void CCrateOpeningWheelBase::ChangeState(ECrateOpeningState newState) {
    if (newState == stateType) {
        return;
    }
    if (state) {
        state->Release();
    }
    // Set before the new phase is made, because its Start may read LastState.
    lastState = std::exchange(stateType, newState);
    state = CCrateOpeningState::Create(newState, *this);
    // The copy keeps the phase alive if its own Start changes the state and so replaces `state`.
    if (const auto starting = state) {
        starting->Start();
    }
    // Start has already moved on to another state. That inner call has told everyone of the newer
    // state, so telling them of this one now would come too late.
    if (stateType != newState) {
        return;
    }
    for (ICrateOpeningWheelComponent* component : wheelComponents) {
        component->ChangeState(newState);
    }
    if (newState == ECrateOpeningState::Spinning) {
        ComputeSpinTarget();
    } else if (newState == ECrateOpeningState::Reset) {
        UncoverOwnedVehicles();
    }
    if (newState == ECrateOpeningState::Reset || newState == ECrateOpeningState::PlayerMovement) {
        OnMiddleItemChange();
    }
    Manager->OnStateChanged.Invoke(newState);
}

void CCrateOpeningWheelBase::StartSpin() {
    // ComputeSpinTarget uses the item it looks up without a test, so an id that is not on the
    // strip must not reach Spinning.
    if (Holds(Manager->GetRewardId())) {
        ChangeState(ECrateOpeningState::Spinning);
    } else {
        LogError(Format("The server drew {0}, which is not on the wheel; the spin is skipped", Manager->GetRewardId()));
        ChangeState(ECrateOpeningState::Transition);
    }
}

void CCrateOpeningWheelBase::UpdateRotation(float speed) {
    float delta = Time::Delta() * speed;
    if (stateType == ECrateOpeningState::Spinning) {
        // A long frame must not carry the wheel past its reward.
        delta = std::min(delta, requiredRotation - currentRotation);
    }
    // At 600 degrees a second, a frame of 0.1 s asks for 60 degrees; with 20 left in a spin, only
    // 20 are applied.
    UpdateRotationSpeedUp(delta);
    UpdateItemHolders([speed](CCrateOpeningItemHolder& holder) { holder.UpdateRotationSpeed(speed); });
}

// `currentRotation` is a running total and does not wrap, while `eulerRotation` stays within one
// turn. `segmentRotation` ends between 0 and 30: from 15, a delta of 40 gives 55, so one step
// forward and 25 left; a delta of -20 gives -5, so one step back and 25 left.
void CCrateOpeningWheelBase::UpdateRotationSpeedUp(float delta) {
    currentRotation += delta;
    eulerRotation = CMath::Repeat(eulerRotation + delta, 360);
    wheelRoot->SetLocalRotation(Euler({0, eulerRotation, 0}));
    for (segmentRotation += delta; segmentRotation > SegmentAngle; segmentRotation -= SegmentAngle) {
        UpdateQueue(-1);
    }
    for (; segmentRotation < 0; segmentRotation += SegmentAngle) {
        UpdateQueue(1);
    }
}

void CCrateOpeningWheelBase::UpdateItemHolders(FunctionRef<void(CCrateOpeningItemHolder&)> action) {
    for (const Ref<CCrateOpeningItemHolder>& holder : itemHolders) {
        action(*holder);
    }
}

float CCrateOpeningWheelBase::ComputeVariableRotation(const CCrateOpeningItemBase&) const {
    const float offCentre = SharedRandom::Range(3.0f, 14.25f);
    // Gives 0.75 to 12 or 18 to 29.25, so the wheel stops visibly off centre but still inside the
    // reward's segment.
    return SegmentAngle / 2 + (SharedRandom::Value() < 0.5f ? offCentre : -offCentre);
}

void CCrateOpeningWheelBase::LogError(std::string_view text) {
    CEngineDebug::LogError(Format("Crate opening: {0}", text));
}

void CCrateOpeningWheelBase::Update() {
    // The copy keeps the phase alive until Tick returns, even if it ends itself there.
    if (const auto running = state) {
        running->Tick();
    }
}

void CCrateOpeningWheelBase::UpdateQueue(int step) {
    // A step of the queue takes a remainder by the item count, which must not be zero.
    if (queue.ItemCount() == 0) {
        return;
    }
    // From 0, a forward step gives 11. Holder 11 carried item 0, which has just left, and now
    // takes item 12. The middle moves from holder 6 to holder 5, which already carries item 6.
    queuePushIndex = (queuePushIndex + step + ItemCount) % ItemCount;
    if (step < 0) {
        Holder(queuePushIndex).SetReward(queue.UpdateLastActiveItem());
    } else {
        Holder(queuePushIndex - 1).SetReward(queue.UpdateFrontActiveItem());
    }
    const int middle = queuePushIndex + ItemCount / 2;
    Holder(middle).SetRewardState(true);
    Holder(middle - step).SetRewardState(false);
    pointer->Flick(step);
    OnMiddleItemChange();

    if (stateType == ECrateOpeningState::PlayerMovement) {
        constexpr std::array clicks{EAudioSound::ChestClick1, EAudioSound::ChestClick2, EAudioSound::ChestClick3};
        PlaySound(clicks.at(SharedRandom::Range(0, CountOf(clicks))));
    }
}

CCrateOpeningItemHolder& CCrateOpeningWheelBase::Holder(int index) const {
    return *itemHolders.at((index + ItemCount) % ItemCount);
}

void CCrateOpeningWheelBase::OnMiddleItemChange() {
    if (const CCrateOpeningItemBase* middle = MiddleItem()) {
        Podium->OnMiddleItemChange(*middle);
        ShowInMenu(*middle);
    }
}

void CCrateOpeningWheelBase::ComputeSpinTarget() {
    const CCrateOpeningItemBase& target = *queue.GetItem(Manager->GetRewardId());
    const int count = queue.ItemCount();
    // With 20 items, 18 in the middle and 3 as target, 5 steps are left, plus whole laps that end
    // on the same item. Adding `count` keeps the difference from going negative.
    const int steps = (target.Index - MiddleItem()->Index + count) % count + count * CCrateOpeningManager::CurveRounds;
    currentRotation = 0;
    // Taking off the present offset makes the wheel end at the chosen place in the segment. For 45
    // steps, a place of 20 and an offset of 12, this is 20 + 1350 - 12 = 1358 degrees.
    requiredRotation = ComputeVariableRotation(target) + static_cast<float>(steps) * SegmentAngle - segmentRotation;
}

void CCrateOpeningWheelBase::UncoverOwnedVehicles() {
    if (Type() != ECrateOpeningType::Vehicle || Manager->UsesShards()) {
        return;
    }
    UpdateItemHolders([this](CCrateOpeningItemHolder& holder) {
        if (Manager->PlayerDataFacade->Vehicles->ContainsVehicle(static_cast<EVehicleId>(holder.RewardId()))) {
            holder.DisableGlass();
        }
    });
}

} // namespace tramvik
