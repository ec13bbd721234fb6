/*
 * Links owners to the slots of a platform culling group. `Init` supplies the camera's matrix and
 * the callback; registering then stores each owner in two maps, one from owner to slot and one
 * from slot to owner. The callback arrives with a slot and needs the second, while queries by
 * owner need the first. Both maps must change together, which is why every removal goes through
 * `Forget`.
 */
#include "engine/sceneeffects/CullingGroupApi.h"

#include "engine/logging/Debug.h"
#include "platform/render/Camera.h"

namespace tramvik {

void CCullingGroupApi::Init(Camera& cam) {
    cullingGroup.viewProjection = Bind(&cam, &Camera::ViewProjection);
    cullingGroup.onVisibilityChanged = Bind(this, &CCullingGroupApi::OnVisibilityChanged);
}

void CCullingGroupApi::RegisterCullingGroup(IIHaveCullingGroup& owner) {
    if (db.Contains(owner)) {
        return;
    }
    // The 501st owner gets no slot, so `IsVisible` answers false for it.
    if (db.Count() >= MAX_SPHERES_COUNT) {
        CDebug::LogError(
            Format("More than {0} objects ask to be culled; the next one counts as out of sight", MAX_SPHERES_COUNT));
        return;
    }
    const Sphere sphere{owner.Position(), owner.Radius()};
    const int index = cullingGroup.Add(sphere);
    db.Add(owner, index);
    dbByIndexes.Add(index, {sphere, index, owner});
}

void CCullingGroupApi::UnregisterCullingGroup(IIHaveCullingGroup& owner) {
    if (const int* index = db.Find(owner)) {
        Forget(*index);
    }
}

bool CCullingGroupApi::IsVisible(IIHaveCullingGroup& group) const {
    const int* index = db.Find(group);
    return index && cullingGroup.IsVisible(*index);
}

void CCullingGroupApi::LateUpdate() {
    for (auto& [index, record] : dbByIndexes) {
        if (!record.group) {
            Forget(index);
        } else if (record.group->UpdatePosition()) {
            // Only the centre is read again; the radius stays as it was at registration.
            record.boundingSphere.center = record.group->Position();
            cullingGroup.Set(index, record.boundingSphere);
        }
    }
}

void CCullingGroupApi::OnVisibilityChanged(int index, bool visible) {
    // The owner may be gone before `LateUpdate` has cleared its slot.
    if (IIHaveCullingGroup* owner = dbByIndexes.At(index).group.Get()) {
        owner->OnStateChange(visible);
    }
}

void CCullingGroupApi::Forget(int index) {
    cullingGroup.Remove(index);
    // The owner's key is read from the record, so the record has to go last.
    db.Remove(dbByIndexes.At(index).group);
    dbByIndexes.Remove(index);
}

} // namespace tramvik
