#pragma once

#include "platform/base/Color.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// What a live event lays over a scene: its season's colour on all that grows, and a sight on the town's square.
class CEventDressing final : public Component {
public:
    /// For a town whose square is at `square`. A `scale` of 1 suits the world map.
    static void PlaceIn(GameObject& scene, Vec3 square, float scale);
    /// A second sight in the same scene, over which no snow falls.
    static void PlaceSightIn(GameObject& scene, Vec3 position, float scale);

    explicit CEventDressing(Color season) : seasonColor(season) {}

    /// Of the dressing that shows; clear when none does. Its alpha says how much of it there is.
    static Color SeasonColor();

private:
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;

    Color seasonColor;
    bool hasFilter = false;
};

} // namespace tramvik
