#include "crate/menus/MenuWheelVehicleGlass.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "core/audio/AudioController.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateStage.h"
#include "crate/wheel/CrateOpeningItemHolder.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/tween/Tweens.h"

namespace tramvik {
namespace {

constexpr float PaneShakeSeconds = 0.5f;
constexpr float PaneFallSeconds = 0.7f;

int BrokenPanes(ECrateOpeningGlassState state) {
    return ToUnderlying(state) - ToUnderlying(ECrateOpeningGlassState::Full);
}

} // namespace

CMenuWheelVehicleGlass& CMenuWheelVehicleGlass::Build(GameObject& root, Vec2 size) {
    auto& glass = root.Add<CMenuWheelVehicleGlass>();
    const auto frame = kit::Node(root).Fill();
    const auto shadow = frame.Box("Shadow").Fill().Paint(
        {.corners = theme::ButtonCorner, .top = theme::White.WithAlpha(0.2f), .bottom = theme::Shadow});
    shadow.Icon("Lock", theme::IconSmall, "🔒").At(anchor::BottomRight, {-10, 10});
    glass.shadow = shadow;

    for (const Vec2& corner : {anchor::TopLeft, anchor::BottomRight, anchor::BottomLeft, anchor::TopRight}) {
        const auto pane =
            frame.Box("Place").Size(size / 2.0f).At(corner).Box("Pane").Size(size / 2.0f).At(anchor::Center);
        pane.Paint({.corners = theme::InsetCorner,
                    .top = theme::White.WithAlpha(0.75f),
                    .bottom = theme::Sky.WithAlpha(0.6f),
                    .borderWidth = 3,
                    .borderColor = theme::White});
        glass.panes.push_back(pane.Add<CanvasGroup>());
    }

    const auto emitter = frame.Box("Splinters").Size(1, 1).At(anchor::Center);
    glass.splinters = crateStage::AddBurst(emitter.Object(), "Burst", theme::Sky, 40, 500);
    glass.splinters->size = {10, 26};
    emitter.Add<CanvasParticles>();
    return glass;
}

void CMenuWheelVehicleGlass::Construct(CCrateOpeningManager& crates) {
    manager = crates;
}

void CMenuWheelVehicleGlass::InitData(ECrateOpeningGlassState state, bool usesShards) {
    StopAllRoutines();
    const bool isCovered = state != ECrateOpeningGlassState::None;
    shadow->SetActive(isCovered && !usesShards);
    for (int index = 0; index < CountOf(panes); ++index) {
        RectTransform& pane = RectOf(panes[index]->Object());
        tweens::Kill(pane);
        tweens::Kill(*panes[index]);
        pane.SetAnchoredPosition({});
        pane.SetLocalRotation({});
        pane.Object().SetActive(isCovered && usesShards && index >= BrokenPanes(state));
        panes[index]->SetAlpha(1);
    }
}

void CMenuWheelVehicleGlass::PlayAnimation(ECrateOpeningGlassState state) {
    if (state != ECrateOpeningGlassState::None) {
        StartRoutine(BreakPane(BrokenPanes(state)));
    }
}

Routine CMenuWheelVehicleGlass::BreakPane(int index) {
    RectTransform& pane = RectOf(panes.at(index)->Object());
    PlaySound(EAudioSound::ShardHit);
    tweens::PunchRotation(pane, {0, 0, 9}, PaneShakeSeconds, 20);
    co_await WaitSeconds(PaneShakeSeconds);

    PlaySound(EAudioSound::ShardExplode);
    splinters->Object().Parent()->GetTransform().SetPosition(pane.Position());
    splinters->Play();
    tweens::Kill(pane);
    tweens::AnchoredMove(pane, {-60, -300}, PaneFallSeconds).SetEase(Ease::InQuad);
    tweens::LocalRotate(pane, {0, 0, 50}, PaneFallSeconds);
    tweens::Fade(*panes[index], 0, PaneFallSeconds).SetEase(Ease::InQuad);
    if (const Ref<CCrateOpeningWheelBase>& wheel = manager->ActiveWheel()) {
        wheel->UpdateItemHolders(
            [this](CCrateOpeningItemHolder& holder) { holder.UpdateGlass(manager->GetRewardId()); });
    }
    OnPaneBroken.Invoke(index + 1);
    co_await WaitSeconds(PaneFallSeconds);
    pane.Object().SetActive(false);
}

} // namespace tramvik
