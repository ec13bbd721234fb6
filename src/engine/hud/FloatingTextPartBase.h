#pragma once

#include "engine/math/Math.h"
#include "platform/animation/Curve.h"
#include "platform/canvas/UiComponent.h"

#include <string_view>

namespace tramvik {

class Label;

/// What the flights of a floating text are drawn from.
struct CAnimDataSetup {
    /// From straight up, in degrees.
    RangedFloat angle;
    RangedFloat acceleration;
    /// In seconds.
    RangedFloat animLenght{1, 1};
    RangedFloat initialVelocityMod{1, 1};
    RangedFloat animForce{1, 1};
};

/// One flight. Lengths are in hundreds of canvas units.
struct SAnimData {
    Vec2 velocity{0};
    float acceleration = 0;
    float animLenght = 0;
    float force = 0;
};

/// A text that flies off from a point of the world. Subclass it for each kind.
class CFloatingTextPartBase : public UiComponent {
public:
    virtual int Id() const = 0;

    void Show(std::string_view markup, Vec3 position);
    /// 1 and above once it is over.
    float Progress() const;
    /// From the text's point, `t` seconds after its start.
    static Vec2 GetPosOnParabola(const SAnimData& animData, float t);
    Vec2 CurrentOffset() const;
    void Fade();

    Vec3 WorldPosition() const { return worldPosition; }

    Ref<Label> text;
    Curve alphaAnimCurve;
    CAnimDataSetup animSetup;
    /// The screen's pixels for each pixel of the camera, when that draws at a lower resolution.
    float downsample = 1;

protected:
    void Awake() override;

private:
    SAnimData data;
    Vec3 worldPosition{0};
    float startTime = 0;
};

} // namespace tramvik
