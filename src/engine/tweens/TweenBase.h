#pragma once

#include "platform/base/Ref.h"
#include "platform/tween/Tween.h"

#include <memory>

namespace tramvik {

class CTweener;
class GameObject;

/// A described animation. Tweeners share the description, and each plays a copy of its own.
class CTween : public Trackable {
public:
    virtual std::shared_ptr<CTween> Clone() const = 0;

    bool IsTweening() const { return isTweening; }
    bool IsPaused() const { return isPaused; }
    GameObject& Target() const;

    virtual void Init(CTweener& player);
    virtual void Tween(const Action<>& completed);
    virtual void SetPause(bool status);
    virtual void Complete();
    virtual void Stop();
    virtual void Destroy() { onComplete = {}; }
    /// Puts back the value that the target had when the tween started.
    virtual void Reset() {}

protected:
    bool isTweening = false;
    bool isPaused = false;

private:
    Ref<CTweener> tweener;
    Action<> onComplete;
};

using TweenAsset = std::shared_ptr<const CTween>;

/// A `CTween` that is one tween of the platform.
class SimpleTween : public CTween {
public:
    void Tween(const Action<>& completed) override;
    void SetPause(bool status) override;
    void Complete() override;
    void Stop() override;

    float timeSeconds = 0.6f;
    /// Negative for ever.
    int repeatCount = tramvik::Tween::Forever;

protected:
    virtual bool IgnoreTimescale() const { return true; }
    virtual bool ResetOnEnd() const { return true; }
    /// Remembers the target's value, sets the start value, and starts the way to the end value.
    virtual tramvik::Tween Begin() = 0;

private:
    tramvik::Tween handle;
};

/// A `SimpleTween` between two values.
class CRangeTween : public SimpleTween {
public:
    /// Each repeat goes there and back.
    bool pingPong = false;
    bool resetOnEnd = true;

protected:
    bool ResetOnEnd() const override { return resetOnEnd; }
    tramvik::Tween Repeated(tramvik::Tween leg) const;
};

} // namespace tramvik
