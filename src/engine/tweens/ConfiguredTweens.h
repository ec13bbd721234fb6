#pragma once

#include "engine/tweens/TweenBase.h"
#include "platform/base/Color.h"
#include "platform/base/Vector.h"

namespace tramvik {

/// Moves the object between two offsets from where it stood.
class CMoveTween final : public CRangeTween {
public:
    std::shared_ptr<CTween> Clone() const override { return std::make_shared<CMoveTween>(*this); }
    void Reset() override;

    Vec3 startPositionOffset{0};
    Vec3 endPositionOffset{0};
    Ease ease = Ease::Linear;

private:
    tramvik::Tween Begin() override;

    Vec3 originalLocalPosition{0};
};

/// Turns the object the shortest way, from a local rotation to one in the world.
class CRotateTween final : public CRangeTween {
public:
    std::shared_ptr<CTween> Clone() const override { return std::make_shared<CRotateTween>(*this); }
    void Reset() override;

    Vec3 startRotation{0};
    Vec3 endRotation{0};
    Ease ease = Ease::OutQuad;

private:
    tramvik::Tween Begin() override;

    Quat originalLocalRotation{1, 0, 0, 0};
};

/// Spins the object steadily, on scaled time, and leaves it where it stops.
class CRotateTweenOneDimensional final : public SimpleTween {
public:
    std::shared_ptr<CTween> Clone() const override { return std::make_shared<CRotateTweenOneDimensional>(*this); }
    void Reset() override;

    Vec3 startRotation{0};
    /// Degrees in `timeSeconds`.
    Vec3 rotationSpeed{0};

private:
    bool IgnoreTimescale() const override { return false; }
    bool ResetOnEnd() const override { return false; }
    tramvik::Tween Begin() override;

    Quat originalLocalRotation{1, 0, 0, 0};
};

class CScaleTween final : public CRangeTween {
public:
    std::shared_ptr<CTween> Clone() const override { return std::make_shared<CScaleTween>(*this); }
    void Reset() override;

    Vec3 startScale{1};
    Vec3 endScale{1};
    Ease ease = Ease::Linear;

private:
    tramvik::Tween Begin() override;

    Vec3 originalLocalScale{1};
};

/// Changes the colour of the object's image.
class CColorTween : public CRangeTween {
public:
    std::shared_ptr<CTween> Clone() const override { return std::make_shared<CColorTween>(*this); }
    void Reset() override { WriteColor(originalColor); }

    Color startColor;
    Color endColor;
    Ease ease = Ease::Linear;

private:
    virtual Color ReadColor() const;
    virtual void WriteColor(Color color);
    tramvik::Tween Begin() override;

    Color originalColor;
};

/// Changes the tint of the object's mesh renderer, on a material of its own.
class CMaterialColorTween final : public CColorTween {
public:
    static constexpr const char* TintColor = "_TintColor";

    std::shared_ptr<CTween> Clone() const override { return std::make_shared<CMaterialColorTween>(*this); }

private:
    Color ReadColor() const override;
    void WriteColor(Color color) override;
};

} // namespace tramvik
