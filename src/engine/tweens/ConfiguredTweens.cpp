/*
 * Animates an object's position, rotation, scale or colour. Each Begin stores the current value,
 * applies the start value and returns the platform tween that leads to the end value;
 * SimpleTween::Tween calls it and attaches the completion. Reset writes the stored value back, so
 * it depends on an earlier Begin.
 */
#include "engine/tweens/ConfiguredTweens.h"

#include "platform/canvas/Image.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/Shader.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

Tween CMoveTween::Begin() {
    Transform& node = Target().GetTransform();
    originalLocalPosition = node.LocalPosition();
    // From x = 10 with offsets -5 and 5, the object jumps to 5, travels to 15, and Reset returns
    // it to 10.
    node.SetLocalPosition(originalLocalPosition + startPositionOffset);
    return Repeated(tweens::LocalMove(node, originalLocalPosition + endPositionOffset, timeSeconds).SetEase(ease));
}

void CMoveTween::Reset() {
    Target().GetTransform().SetLocalPosition(originalLocalPosition);
}

Tween CRotateTween::Begin() {
    Transform& node = Target().GetTransform();
    originalLocalRotation = node.LocalRotation();
    node.SetLocalEulerAngles(startRotation);
    return Repeated(tweens::Rotate(node, endRotation, timeSeconds).SetEase(ease));
}

void CRotateTween::Reset() {
    Target().GetTransform().SetLocalRotation(originalLocalRotation);
}

Tween CRotateTweenOneDimensional::Begin() {
    Transform& node = Target().GetTransform();
    originalLocalRotation = node.LocalRotation();
    node.SetLocalEulerAngles(startRotation);
    // The rotation is added to the start rotation, and Beyond360 keeps a full turn such as -360
    // from being shortened to no movement.
    return tweens::LocalRotate(node, rotationSpeed, timeSeconds, RotateMode::Beyond360)
        .SetRelative()
        .SetEase(Ease::Linear)
        .SetLoops(repeatCount < 0 ? tramvik::Tween::Forever : repeatCount);
}

void CRotateTweenOneDimensional::Reset() {
    Target().GetTransform().SetLocalRotation(originalLocalRotation);
}

Tween CScaleTween::Begin() {
    Transform& node = Target().GetTransform();
    originalLocalScale = node.LocalScale();
    node.SetLocalScale(startScale);
    return Repeated(tweens::Scale(node, endScale, timeSeconds).SetEase(ease));
}

void CScaleTween::Reset() {
    Target().GetTransform().SetLocalScale(originalLocalScale);
}

Tween CColorTween::Begin() {
    originalColor = ReadColor();
    WriteColor(startColor);
    // WriteColor is virtual, so the material variant reuses this method and differs only in where
    // the colour is read and written.
    return Repeated(
        tweens::Value(Target(), startColor, endColor, timeSeconds, Bind(this, &CColorTween::WriteColor)).SetEase(ease));
}

Color CColorTween::ReadColor() const {
    return Target().Get<Image>().GetColor();
}

void CColorTween::WriteColor(Color color) {
    Target().Get<Image>().SetColor(color);
}

Color CMaterialColorTween::ReadColor() const {
    const Material& material = Target().Get<MeshRenderer>().OwnMaterial();
    // A material with no tint of its own yields the shader's default, which Reset then writes into
    // the material.
    return material.Find(TintColor) ? material.GetColor(TintColor)
                                    : material.GetShader().Defaults().GetColor(TintColor);
}

void CMaterialColorTween::WriteColor(Color color) {
    Target().Get<MeshRenderer>().OwnMaterial().SetColor(TintColor, color);
}

} // namespace tramvik
