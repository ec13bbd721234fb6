#pragma once

#include "crate/scene/CrateOpeningState.h"
#include "engine/events/Event.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CCrateOpeningManager;
class CanvasGroup;
class GameObject;
class ParticleSystem;

/// The glass over the picture of a vehicle that the player lacks. In a crate of shards it has a pane for each one
/// that is missing.
class CMenuWheelVehicleGlass final : public UiComponent {
public:
    static CMenuWheelVehicleGlass& Build(GameObject& root, Vec2 size);

    void Construct(CCrateOpeningManager& crates);
    void InitData(ECrateOpeningGlassState state, bool usesShards);
    /// Breaks the next pane of glass that is in `state`, here and on the wheel's stands.
    void PlayAnimation(ECrateOpeningGlassState state);
    void Release() { StopAllRoutines(); }

    /// With the number of shards that the player then holds.
    CEvent<int> OnPaneBroken;

private:
    Routine BreakPane(int index);

    Ref<CCrateOpeningManager> manager;
    std::vector<Ref<CanvasGroup>> panes;
    Ref<GameObject> shadow;
    Ref<ParticleSystem> splinters;
};

} // namespace tramvik
