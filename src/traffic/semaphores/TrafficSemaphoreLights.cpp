/*
 * Runs a junction's lights as a cycle of green for one group and a short orange in which all
 * groups are blocked. Requests from vehicles are noted per group with their first and latest
 * frame; LateUpdate reads these to decide when green ends and which group follows. Groups and
 * sequences share their indices, and the block lists are worked out once in Init, so the sequences
 * have to be filled before it. ChangeState restarts the clock and repaints the signals at each
 * step.
 */
#include "traffic/semaphores/TrafficSemaphoreLights.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {

namespace {

/// Green ends this many frames after its last vehicle, or after this long if it had none.
constexpr int StaleFrames = 21;
constexpr float IdleGreenSeconds = 3;
/// Even while its vehicles keep coming: they may be stuck behind one that waits for another group.
constexpr float LongestGreenSeconds = 12;

const MeshPtr& SignalMesh(ETrafficLightState lit) {
    // One mesh per state is built on first use and shared by all lights. References into a
    // std::map stay valid when other entries are added.
    static std::map<ETrafficLightState, MeshPtr> meshes;
    MeshPtr& known = meshes[lit];
    if (!known) {
        MeshBuilder mesh(MeshBuilder::Undersides::Drop);
        mesh.Box({}, {0.14f, 1.8f, 0.14f}, palette::Slate);
        float height = 1.8f;
        for (const auto& [lamp, color] : {std::pair{ETrafficLightState::Green, palette::Lime},
                                          {ETrafficLightState::Orange, palette::Orange},
                                          {ETrafficLightState::Red, palette::Red}}) {
            // The lit lamp is wider as well as glowing, while the other two are plain dark boxes.
            const float width = lamp == lit ? 0.55f : 0.4f;
            mesh.Box({0, height, 0}, {width, 0.4f, width}, lamp == lit ? Paint::Glow(color) : Paint(palette::Charcoal));
            height += 0.4f;
        }
        known = mesh.Build();
    }
    return known;
}

} // namespace

CTrafficLight& CTrafficLight::Build(GameObject& root) {
    auto& light = root.Add<CTrafficLight>();
    light.lamps = root.Add<MeshRenderer>(SignalMesh(ETrafficLightState::Red));
    light.lamps->shadowCasting = ShadowCasting::Off;
    return light;
}

void CTrafficLight::SetState(ETrafficLightState state) {
    lamps->SetMesh(SignalMesh(state));
}

void CTrafficLight::SetVisible(bool visible) {
    Object().SetActive(visible);
}

void CTrafficSemaphoreLights::Init(CTrafficManager& traffic) {
    CTrafficSemaphoreBase::Init(traffic);
    Curves all;
    for (const STrafficSemaphoreSequence& sequence : sequences) {
        all.insert(all.end(), sequence.CurveSegments.begin(), sequence.CurveSegments.end());
    }
    fullCollisions = BlocksOf(all, STrafficCollision::Passable, 1);
    for (const STrafficSemaphoreSequence& sequence : sequences) {
        // Each group starts from the blocks of all curves and drops its own, so a curve listed in
        // several sequences is free in each of them.
        auto& blocks = groups.emplace_back(fullCollisions, std::nullopt).collisions;
        std::erase_if(blocks, [&](const auto& block) { return Holds(sequence.CurveSegments, *block.CurveSegment); });
    }
}

void CTrafficSemaphoreLights::InitData() {
    ChangeState(ETrafficSemaphoreState::Running);
}

void CTrafficSemaphoreLights::Release() {
    state = ETrafficSemaphoreState::None;
    activeSequence = nextSequence = 0;
    for (SGroup& group : groups) {
        group.request.reset();
    }
}

void CTrafficSemaphoreLights::CreateRequest(int, const CCurveSegmentBase& origin, int) {
    for (size_t index = 0; index < groups.size(); ++index) {
        if (Holds(sequences[index].CurveSegments, origin)) {
            auto& request = groups[index].request;
            // The first frame is kept over repeated requests and decides who has waited longest,
            // while the second shows whether anyone is still there. Requests at frames 100 and 130
            // leave 100 and 130.
            request = {request ? request->firstFrame : Time::FrameCount(), Time::FrameCount()};
        }
    }
}

std::span<const STrafficCollision> CTrafficSemaphoreLights::GetActiveCollisions() {
    return state == ETrafficSemaphoreState::Waiting ? fullCollisions : groups.at(activeSequence).collisions;
}

void CTrafficSemaphoreLights::LateUpdate() {
    stateTime += Time::Delta();
    if (state == ETrafficSemaphoreState::Waiting && stateTime > WaitingDuration) {
        activeSequence = nextSequence;
        ChangeState(ETrafficSemaphoreState::Running);
    } else if (state == ETrafficSemaphoreState::Running && ShouldSwitch()) {
        // The old request must go before the choice is made, or the group that just had green
        // could win again with its early first frame.
        groups[activeSequence].request.reset();
        ChooseNextSequence();
        ChangeState(ETrafficSemaphoreState::Waiting);
    }
}

bool CTrafficSemaphoreLights::ShouldSwitch() const {
    const auto& own = groups[activeSequence].request;
    // This ends green even if nobody else is waiting. With a last request at frame 100, green
    // still holds at 120 and ends at 121.
    if (own && Time::FrameCount() - own->refreshFrame >= StaleFrames) {
        return true;
    }
    // Running out of time matters only when another group has asked, so a lone group keeps its
    // green while its vehicles keep coming. The addresses are compared to leave out the group's
    // own request.
    return stateTime > (own ? LongestGreenSeconds : IdleGreenSeconds) &&
           std::ranges::any_of(groups, [&](const SGroup& group) { return group.request && &group.request != &own; });
}

void CTrafficSemaphoreLights::ChooseNextSequence() {
    const auto earliest = std::ranges::min_element(groups, {}, [](const SGroup& group) {
        // Groups without a request sort last, and equal frames go to the lower index.
        return group.request ? group.request->firstFrame : std::numeric_limits<int>::max();
    });
    // With no request at all, the turn passes to group 1 from group 0 and to group 0 from any
    // other.
    nextSequence = earliest->request ? static_cast<size_t>(earliest - groups.begin()) : activeSequence == 0 ? 1 : 0;
}

void CTrafficSemaphoreLights::ChangeState(ETrafficSemaphoreState newState) {
    state = newState;
    stateTime = 0;
    RefreshGraphics();
}

void CTrafficSemaphoreLights::RefreshGraphics() {
    const bool isShown = IsSceneryShown(region);
    const auto inTurn =
        state == ETrafficSemaphoreState::Running ? ETrafficLightState::Green : ETrafficLightState::Orange;
    for (size_t index = 0; index < sequences.size(); ++index) {
        for (const auto& light : sequences[index].TrafficLights) {
            light->SetVisible(isShown);
            // Both indices are equal once LateUpdate starts a new green, so one group is lit.
            // During the change they can differ, and then the outgoing and the incoming group both
            // show orange.
            light->SetState(index == activeSequence || index == nextSequence ? inTurn : ETrafficLightState::Red);
        }
    }
}

} // namespace tramvik
