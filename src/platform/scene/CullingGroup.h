#pragma once

#include "platform/base/Callback.h"
#include "platform/scene/Geometry.h"

#include <vector>

namespace tramvik {

/// Watches spheres and reports, once a frame, those that came into or left a camera's view. Each starts unseen.
class CullingGroup final : public Trackable {
public:
    CullingGroup();

    /// Returns the sphere's index, which stays its own until it is removed.
    int Add(Sphere sphere);
    void Set(int index, Sphere sphere);
    void Remove(int index);
    bool IsVisible(int index) const;

    /// Supplies the camera's view-projection matrix. Without it nothing is reported.
    Callback<Mat4()> viewProjection;
    Action<int, bool> onVisibilityChanged;

    /// Tests every group; the frame loop does this before it draws.
    static void EvaluateAll();

private:
    struct Slot {
        Sphere sphere;
        bool used = false;
        bool visible = false;
    };

    void Evaluate();

    std::vector<Slot> slots;
    std::vector<int> freeSlots;
};

} // namespace tramvik
