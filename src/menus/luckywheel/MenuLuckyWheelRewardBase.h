#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CMenuLuckyWheel;
class CMenuLuckyWheelText;
class CanvasGroup;
class CanvasParticles;
class GameObject;
class Image;
enum class ELuckyWheelRewardType : int;
struct CConfigLuckyWheelReward;

/// A prize on the lucky wheel. Its root stands in the wheel's middle, and is turned to its segment.
class CMenuLuckyWheelRewardBase : public UiComponent {
public:
    virtual ELuckyWheelRewardType Type() const = 0;
    virtual void Init(CMenuLuckyWheel& owner);
    /// Gives it back to the pool.
    virtual void Release();
    virtual void InitData(const CConfigLuckyWheelReward& reward);
    /// Only currencies grow.
    virtual void BoostReward(int /*multiplier*/, bool /*animate*/) {}

    void InitRotation(float degrees);
    float Rotation() const { return rotation; }
    /// The amount of a currency, or the multiplier of a boost.
    int Value() const { return value; }
    /// Where the claimed currency flies from.
    RectTransform& RewardSource() const;

    /// Lights its segment up while it is under the pointer.
    void SetRewardState(bool active, bool animate);
    void Scale(float scale);
    Tween ScaleAnimation(float target, bool isSpeedUp);
    /// Two pulses.
    Tween PlayAnimation(bool isSpeedUp);
    void PlayBoostParticle();

protected:
    void BuildSegment();

    Ref<CMenuLuckyWheel> menu;
    Ref<Image> icon;
    Ref<CMenuLuckyWheelText> label;
    int value = 0;

private:
    void SetState(bool enabled);

    Ref<CanvasGroup> canvasGroup;
    Ref<CanvasGroup> activeCanvasGroup;
    Ref<RectTransform> scaleTransform;
    Ref<CanvasParticles> lightningParticle;
    Tween highlighting;
    float rotation = 0;
};

/// Multiplies every amount that is on the wheel.
class CMenuLuckyWheelRewardBooster final : public CMenuLuckyWheelRewardBase {
public:
    static CMenuLuckyWheelRewardBooster& Build(GameObject& root);

    ELuckyWheelRewardType Type() const override;
    void InitData(const CConfigLuckyWheelReward& reward) override;
};

class CMenuLuckyWheelRewardCurrency final : public CMenuLuckyWheelRewardBase {
public:
    static CMenuLuckyWheelRewardCurrency& Build(GameObject& root);

    ELuckyWheelRewardType Type() const override;
    void InitData(const CConfigLuckyWheelReward& reward) override;
    void BoostReward(int multiplier, bool animate) override;
};

} // namespace tramvik
