#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class CMovementContinentData;
class CWasteDumpPositionsManager;
class GameObject;

/// The country round the grid, with its light and its sea. The traffic draws the fixed ways.
class CCityLandscape final : public Component {
public:
    static CCityLandscape& Build(GameObject& root);

    /// Tells the camera where it may go, and where to start.
    void SetUpCamera(CMovementContinentData& limits) const;
    void AddWasteMarkers(CWasteDumpPositionsManager& positions) const;
};

} // namespace tramvik
