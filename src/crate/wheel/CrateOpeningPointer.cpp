/*
 * Builds a small arrow and drives it each frame from two values, its size and its tilt. State
 * changes only decide whether it should be seen, and a flick sets the tilt. Update eases both
 * towards rest and writes them to the transform.
 */
#include "crate/wheel/CrateOpeningPointer.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "crate/scene/CrateStage.h"
#include "engine/math/Math.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {
namespace {

constexpr float PointerFlickAngle = 32;
/// Per second.
constexpr float PointerSettleRate = 9;
constexpr float PointerGrowthRate = 5;

} // namespace

CCrateOpeningPointer& CCrateOpeningPointer::Build(GameObject& root) {
    MeshBuilder mesh;
    mesh.Taper({0, -0.55f, 0}, {0.02f, 0.6f, 0.08f}, {0.56f, 0.08f}, Paint::Glow(palette::White));
    mesh.Taper({0, -0.42f, 0}, {0.02f, 0.42f, 0.12f}, {0.4f, 0.12f}, Paint::Glow(palette::Red));
    MeshRenderer& arrow = crateStage::AddMesh(root, "Arrow", mesh.Build());
    arrow.properties.SetFloat("_EmissiveIntensity", 0.3f);
    arrow.shadowCasting = ShadowCasting::Off;
    root.GetTransform().SetLocalPosition({0, 2.6f, -6.1f});
    // Matches the initial `size` of 0, so the arrow does not flash at full scale before its first
    // Update.
    root.GetTransform().SetLocalScale(0);
    return root.Add<CCrateOpeningPointer>();
}

void CCrateOpeningPointer::ChangeState(ECrateOpeningState state) {
    using enum ECrateOpeningState;
    isShown = state == PlayerMovement || state == WaitingForServer || state == Spinning;
}

void CCrateOpeningPointer::Release() {
    size = 0;
    tilt = 0;
}

void CCrateOpeningPointer::Flick(int side) {
    // Set, not added, so quick flicks in a row cannot push the arrow past 32 degrees.
    tilt = PointerFlickAngle * static_cast<float>(side);
}

void CCrateOpeningPointer::Update() {
    size = CMath::MoveTowards(size, isShown ? 1 : 0, Time::Delta() * PointerGrowthRate);
    // Exponential decay does not depend on the frame rate: 32 degrees falls to about 13 after 0.1
    // s, in one frame or ten.
    tilt *= std::exp(-Time::Delta() * PointerSettleRate);
    GetTransform().SetLocalScale(size);
    GetTransform().SetLocalRotation(Euler({0, 0, tilt}));
}

} // namespace tramvik
