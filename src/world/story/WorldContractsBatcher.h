#pragma once

#include "config/game/Continent.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/Vector.h"
#include "platform/di/Lifecycles.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/Component.h"

#include <span>

namespace tramvik {

class CContinentController;
class CContinentManager;
class CGameModeControllerWorld;
class CPlayerDataProgressManager;
class CRegionManager;
class MeshRenderer;

enum class EGameMode : int;

/// A renderer that takes part in batching, with the mesh that it had before.
struct CMeshToBake {
    explicit CMeshToBake(MeshRenderer& shown);
    void Reset() const;

    Ref<MeshRenderer> renderer;
    MeshPtr OriginalMesh;
};

/// Lists the meshes of one stage of a story site that can be batched.
class CStoryContractTierGraphics final : public Component {
public:
    void Reset() const;

    std::vector<CMeshToBake> ObjectsToBake;
    std::vector<CMeshToBake> Shadows;
    std::vector<CMeshToBake> Roads;
};

/// Merges the story sites' meshes square by square, so that a change redoes only the square that it is in.
class CWorldContractsBatcher final : public Component, public Initializable {
public:
    using Meshes = std::span<const CMeshToBake>;

    static int HashKeyFromPosition(Vec3 position);

    void Construct(CRegionManager& regions, CPlayerDataProgressManager& progress, CGameModeControllerWorld& controller,
                   CContinentManager& continents);
    void Initialize() override;

    void AddObjects(EContinent continent, Meshes objects, Meshes newShadows, Meshes newRoads, Vec3 position);
    void AddShadows(EContinent continent, Meshes objects) { shadows[continent].Add(objects); }
    void AddRoads(EContinent continent, Meshes objects) { roads[continent].Add(objects); }
    bool IsDirty(Vec3 position) { return GetQuadrant(position).ClearNulls(); }

    /// Each does nothing to what has not changed.
    void Bake(EContinent continent, Vec3 position);
    void Bake(EContinent continent);
    void BakeShadows(EContinent continent) { shadows[continent].ResetAndBake(); }
    void BakeRoads(EContinent continent) { roads[continent].ResetAndBake(); }

private:
    struct CQuadrantData {
        void Add(Meshes meshes);
        /// Drops what has been destroyed, and says whether the bucket is dirty.
        bool ClearNulls();
        void Bake();
        void ResetAndBake();

        bool IsDirty = false;
        std::vector<CMeshToBake> Objects;
    };

    CQuadrantData& GetQuadrant(Vec3 position) { return batcherQuadrants[HashKeyFromPosition(position)]; }
    bool AllRegionsAreAvailable() const;
    void OnGameModeEnabled();
    void OnLoadingStart(EGameMode);

    OrderedMap<int, CQuadrantData> batcherQuadrants;
    OrderedMap<EContinent, CQuadrantData> shadows;
    OrderedMap<EContinent, CQuadrantData> roads;
    Ref<CRegionManager> regionManager;
    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<CGameModeControllerWorld> gameModeControllerWorld;
    Ref<CContinentManager> continentManager;
};

/// Puts the road pieces that are there from the start into their continent's batch.
class CInitialRoadsToBake final : public Component {
public:
    explicit CInitialRoadsToBake(MeshRenderer& pieces) : meshToBake(pieces) {}

    void Construct(CWorldContractsBatcher& batcher, CContinentController& continent);

private:
    void Start() override { BakeSelf(); }
    void BakeSelf();

    CMeshToBake meshToBake;
    Ref<CWorldContractsBatcher> worldContractsBatcherManager;
    Ref<CContinentController> continentController;
};

/// The harbour of the premium league contract, which appears with the leagues.
class CPremiumLeagueContractBuilding final : public Component {
public:
    explicit CPremiumLeagueContractBuilding(MeshRenderer& shadow) : shadowMeshRenderer(shadow) {}

    void Construct(CPlayerDataProgressManager& progress, CWorldContractsBatcher& batcher);

private:
    void Start() override;
    void OnLevelChanged(int) { Refresh(false); }
    void Refresh(bool isInitial);

    CMeshToBake shadowMeshRenderer;
    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<CWorldContractsBatcher> worldContractsBatcher;
};

} // namespace tramvik
