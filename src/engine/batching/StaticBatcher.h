#pragma once

#include "platform/scene/Component.h"

#include <span>
#include <string_view>
#include <vector>

namespace tramvik {

class MeshRenderer;

/// Merges scenery into few draw calls when its scene starts. The scene's builder fills it beforehand.
class CStaticBatcherBase : public Component {
public:
    /// The tag of objects that no batcher takes.
    static constexpr std::string_view TAG = "SkipStaticBatcher";
    static constexpr int C_VERTSCOUNT_LIMIT = 64000;

    /// Initialises every batcher on an active object of the loaded scenes.
    static void InitAll();

    virtual void Init() { Bake(); }
    virtual void Bake() = 0;
    virtual bool IsMeshForBake(const MeshRenderer& filter) const;

protected:
    /// The meshes to bake on this object and below it.
    std::vector<MeshRenderer*> FindMeshes(bool includeInactive) const;
    static void Combine(std::span<const Ref<GameObject>> objects);
};

/// One batch of chosen objects.
class CStaticBatcher : public CStaticBatcherBase {
public:
    void Bake() override;

    virtual void AddObjects(std::span<GameObject* const> newObjects);
    /// Replaces the objects by those on and below the batcher's own.
    void CollectChildren();
    /// Drops destroyed objects; true if there were any.
    bool ClearNulls();

    /// Whether `CollectChildren` leaves inactive objects out.
    bool ignoreDeactivateObject = false;

private:
    std::vector<Ref<GameObject>> objects;
};

/// Bakes a scene's batchers together, once the scene is ready.
class CStaticBatcherScene final : public Component {
public:
    void Init();
    /// Reports empty entries and bakes nothing.
    void Validate() const;

    std::vector<Ref<CStaticBatcherBase>> staticBatchers;

private:
    void ReportEmptyEntry() const;
};

} // namespace tramvik
