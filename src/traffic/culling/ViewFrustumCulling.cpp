/*
 * Maps collider ids to slots of a culling group and back, and passes the group's visibility
 * changes on under the id. The two maps change together, while a released slot stays in the group
 * until UpdateCullingGroup. A change reported for such a slot finds no id and is dropped.
 */
#include "traffic/culling/ViewFrustumCulling.h"

#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/render/Camera.h"

namespace tramvik {

CViewFrustumCulling::CViewFrustumCulling(Camera& camera) {
    constexpr size_t UsualReleases = 100;
    releasedIndices.reserve(UsualReleases);
    cullingGroup.viewProjection = Bind(&camera, &Camera::ViewProjection);
    cullingGroup.onVisibilityChanged = Bind(this, &CViewFrustumCulling::OnStateChanged);
}

void CViewFrustumCulling::SpawnCollider(ColliderId id, Vec3 worldPosition, float radius) {
    // Spawning a known id again replaces its sphere; without this the old slot would stay in
    // activeIndices and keep reporting under the same id.
    ReleaseCollider(id);
    const int slot = cullingGroup.Add({worldPosition, radius});
    colliders.Add(id, slot);
    activeIndices.Add(slot, id);
}

void CViewFrustumCulling::ReplaceCollider(ColliderId id, Vec3 worldPosition, float radius) {
    const int* slot = colliders.Find(id);
    if (!slot) {
        CDebug::LogError(Format("There is no culled object {0} to move", id));
        return;
    }
    // Moving a sphere keeps its slot, so neither map has to change.
    cullingGroup.Set(*slot, {worldPosition, radius});
}

void CViewFrustumCulling::ReleaseCollider(ColliderId id) {
    if (const int* slot = colliders.Find(id)) {
        releasedIndices.push_back(*slot);
        activeIndices.Remove(*slot);
        colliders.Remove(id);
    }
}

void CViewFrustumCulling::UpdateCullingGroup() {
    for (const int slot : releasedIndices) {
        cullingGroup.Remove(slot);
    }
    releasedIndices.clear();
}

bool CViewFrustumCulling::IsVisible(ColliderId id) const {
    const int* slot = colliders.Find(id);
    return slot && cullingGroup.IsVisible(*slot);
}

void CViewFrustumCulling::Release() {
    for (const ColliderId id : colliders.Keys()) {
        ReleaseCollider(id);
    }
    // Frees the slots at once, without waiting for the next frame's update.
    UpdateCullingGroup();
}

void CViewFrustumCulling::Dispose() {
    cullingGroup.viewProjection = {};
    cullingGroup.onVisibilityChanged = {};
}

void CViewFrustumCulling::OnStateChanged(int slot, bool isVisible) {
    if (const ColliderId* id = activeIndices.Find(slot)) {
        OnColliderChanged(*id, isVisible);
    }
}

} // namespace tramvik
