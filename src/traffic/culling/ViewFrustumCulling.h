#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/scene/CullingGroup.h"
#include <cstdint>

namespace tramvik {

class Camera;

/// Keeps a sphere for each of its owner's colliders, and reports those that enter or leave a camera's view.
class CViewFrustumCulling : public Trackable {
public:
    using ColliderId = std::int64_t;

    explicit CViewFrustumCulling(Camera& camera);

    /// It counts as unseen until the end of the frame.
    void SpawnCollider(ColliderId id, Vec3 worldPosition, float radius);
    void ReplaceCollider(ColliderId id, Vec3 worldPosition, float radius);
    void ReleaseCollider(ColliderId id);
    /// Frees the slots of the released colliders; once a frame.
    void UpdateCullingGroup();
    bool IsVisible(ColliderId id) const;

    /// Forgets every collider.
    virtual void Release();
    /// Nothing is reported afterwards.
    void Dispose();

protected:
    virtual void OnColliderChanged(ColliderId id, bool isVisible) = 0;

private:
    void OnStateChanged(int slot, bool isVisible);

    OrderedMap<ColliderId, int> colliders;
    OrderedMap<int, ColliderId> activeIndices;
    std::vector<int> releasedIndices;
    CullingGroup cullingGroup;
};

} // namespace tramvik
