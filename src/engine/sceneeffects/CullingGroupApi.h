#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"
#include "platform/scene/CullingGroup.h"

namespace tramvik {

class Camera;

/// Something that wants to hear when a sphere around it comes into view or leaves it.
class IIHaveCullingGroup {
public:
    virtual ~IIHaveCullingGroup() = default;

    virtual Vec3 Position() const = 0;
    virtual float Radius() const = 0;
    /// Whether it moves, so that its position has to be read in every frame.
    virtual bool UpdatePosition() const = 0;
    virtual void OnStateChange(bool state) = 0;
};

struct CCullingGroup {
    Sphere boundingSphere;
    int index = 0;
    Ref<IIHaveCullingGroup> group;
};

/// Tells registered owners whether one camera sees them. An owner that is destroyed gives up its slot by itself.
class CCullingGroupApi final : public Component {
public:
    static constexpr int MAX_SPHERES_COUNT = 500;

    void Init(Camera& cam);
    void RegisterCullingGroup(IIHaveCullingGroup& owner);
    void UnregisterCullingGroup(IIHaveCullingGroup& owner);
    bool IsVisible(IIHaveCullingGroup& group) const;

private:
    void LateUpdate() override;
    void OnVisibilityChanged(int index, bool visible);
    void Forget(int index);

    CullingGroup cullingGroup;
    /// Each owner's slot.
    OrderedMap<Ref<IIHaveCullingGroup>, int> db;
    OrderedMap<int, CCullingGroup> dbByIndexes;
};

} // namespace tramvik
