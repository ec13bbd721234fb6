#include "menus/vehicledetail/VehicleDetailEffects.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/countdowns/UiLockAnim.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

CVehicleDetailBurst& CVehicleDetailBurst::Build(GameObject& root, float reach) {
    auto& burst = root.Add<CVehicleDetailBurst>();
    kit::Node(root).Size(0, 0).At(anchor::Center);
    burst.particles = root.Add<CanvasParticles>();
    root.CreateChild("Stars").Add<ParticleSystem>(
        ParticleSettings{.duration = 0.1f,
                         .loop = false,
                         .playOnEnable = false,
                         .rateOverTime = 0,
                         .bursts = {{.count = 14}},
                         .shape = {.kind = EmitterShape::Kind::Circle, .radius = reach / 6},
                         .life = {0.5f, 0.8f},
                         .speed = {reach * 1.5f, reach * 3},
                         .size = {20.f, 44.f},
                         .spin = {-180.f, 180.f},
                         .drag = 2.5f,
                         .colorOverLife = Gradient::Fade(0.05f, 0.6f),
                         .sprite = IconSprite("⭐")});
    return burst;
}

void CVehicleDetailBurst::Play(const RectTransform& from) {
    GetTransform().SetPosition(CRectTransformExtensions::WorldSpaceCenterPosition(from));
    particles->Stop();
    particles->Play();
}

void CVehicleDetailBurst::Stop() {
    particles->StopAndClear();
}

CVehicleDetailMenuAnimation& CVehicleDetailMenuAnimation::Build(GameObject& root) {
    auto& animation = root.Add<CVehicleDetailMenuAnimation>();
    const auto node = kit::Node(root).Fill().Hidden();
    animation.sparks = node.Part<CVehicleDetailBurst>("Sparks", 110.f);
    animation.spanner = node.Icon("Spanner", theme::IconHuge, "🔧").At(anchor::Center);
    return animation;
}

void CVehicleDetailMenuAnimation::PlayRepairAnim(Action<> onComplete) {
    constexpr Vec2 workSpots[] = {{-150, 10}, {20, -30}, {160, 20}, {0, 40}};
    ForceStopAnimation();
    Object().SetActive(true);
    repairAnim = tweens::Sequence(*this);
    for (const Vec2& spot : workSpots) {
        repairAnim.Append(tweens::AnchoredMove(*spanner, spot, 0.25f))
            .AppendCallback(Bind(this, [this] { sparks->Play(*spanner); }))
            .Append(tweens::PunchRotation(*spanner, {0, 0, 40}, 0.5f, 6));
    }
    repairAnim.OnComplete(Bind(this, [this, onComplete] {
        sparks->Stop();
        Object().SetActive(false);
        onComplete();
    }));
}

CVehicleDetailUnlockGraphics& CVehicleDetailUnlockGraphics::Build(GameObject& root) {
    auto& graphics = root.Add<CVehicleDetailUnlockGraphics>();
    const auto overlay = kit::Node(root).Fill().Paint(theme::Card.WithAlpha(0.45f)).Solid().Hidden();
    graphics.overlay = overlay.Add<CanvasGroup>();

    const auto notice = overlay.Row("Notice", theme::Gap).Dock(anchor::Bottom, NoticeHeight);
    notice.Pad(theme::Gap, 0).Align(anchor::Center).Paint(theme::Track, theme::InsetCorner);
    graphics.lockGraphics = notice;
    graphics.lockAnim = notice.Box("Slot").Width(theme::IconLarge).Part<CUiLockAnim>("Padlock", theme::IconLarge);
    graphics.unlockAtText = notice.Label("Text", theme::Strong.Left().Wrapped());
    return graphics;
}

void CVehicleDetailUnlockGraphics::Lock(std::string_view reason) {
    fadeOut.Kill();
    isLocked = true;
    Object().SetActive(true);
    overlay->SetShown(true);
    lockGraphics->SetLocalScale(1);
    lockAnim->SetActiveObject(true);
    unlockAtText->SetText(reason);
}

void CVehicleDetailUnlockGraphics::Unlock(bool animate) {
    if (std::exchange(isLocked, false) && animate) {
        lockAnim->PlayUnlockAnim(Bind(this, &CVehicleDetailUnlockGraphics::FadeOut));
    } else {
        OnDeactivate();
    }
}

void CVehicleDetailUnlockGraphics::FadeOut() {
    constexpr float FadeTime = 0.5f;
    fadeOut = tweens::Sequence(*this)
                  .Append(tweens::Fade(*overlay, 0, FadeTime))
                  .Join(tweens::Scale(*lockGraphics, 0, FadeTime))
                  .OnComplete(Bind(this, &CVehicleDetailUnlockGraphics::OnDeactivate));
}

void CVehicleDetailUnlockGraphics::OnDeactivate() {
    fadeOut.Kill();
    Object().SetActive(isLocked);
}

} // namespace tramvik
