#pragma once

#include "platform/base/Enum.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "platform/scene/Geometry.h"

namespace tramvik {

class CMovement;
class CPlayerDataProgressManager;

TRAMVIK_ENUM(EMovementPosition, int, None = 0, Default = 1, IndustrialZone = 2)

/// Where the camera may go in the city or on one continent, and where it was when the player left.
class CMovementContinentData final : public Component, public Initializable {
public:
    void Construct(CPlayerDataProgressManager& progress);
    void Initialize() override;

    /// The origin when there is no such marker.
    Vec3 GetPosition(EMovementPosition position) const;
    void SetPosition(Vec3 position) { CachedPosition = {position.x, 0, position.z}; }
    void CacheMovement(const CMovement& movement);

    std::map<EMovementPosition, Ref<Transform>> positions;
    /// Holds the point that is looked at. Its range in y, which lies above the ground, is that of the camera's height.
    Bounds MovementBounds;
    Vec3 CachedPosition{0};
    Quat CachedRotation{1, 0, 0, 0};

private:
    Ref<CPlayerDataProgressManager> progressManager;
};

} // namespace tramvik
