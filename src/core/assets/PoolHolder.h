#pragma once

#include "config/ids/BundleId.h"
#include "core/assets/ids/RoadType.h"
#include "engine/bundles/BundleLink.h"
#include "engine/pools/PoolControllerBase.h"
#include "platform/base/Callback.h"
#include "platform/scene/Routine.h"
#include "protocol/ids/CityBuildingId.h"

#include <deque>

namespace tramvik {

/// A scene's groups of pools, filled with the templates of whichever bundles are present. Ids are numbers here.
class CPoolHolderBase : public Trackable, public IIHaveBundleLinks {
public:
    struct CPoolWrapper {
        int Id = 0;
        CPoolControllerBase Controller;
        std::vector<SBundleLink> BundleLinks;
    };

    static std::vector<Template<CPoolIdBase>> GetPoolIdsFromBundle(const std::vector<SBundleLink>& links);

    void InitPool(const std::vector<EBundleId>& bundleIds);
    /// One group a frame.
    Routine InitPoolAsync(std::vector<EBundleId> bundleIds, Action<> onComplete);
    /// Takes every object back.
    void Reset();
    /// Brings every pool back to its template's size.
    void Reinit();
    std::vector<SBundleLink> GetBundleLinks() const override;

protected:
    CPoolWrapper& AddGroup(int id, std::vector<SBundleLink> links);
    CPoolControllerBase* FindController(int id);

private:
    static void InitGroup(CPoolWrapper& group, const std::vector<EBundleId>& bundleIds);

    std::deque<CPoolWrapper> pools;
};

template <class TId> class CPoolHolder : public CPoolHolderBase {
public:
    /// The caller gives the controller its holder object and its instantiator.
    CPoolWrapper& AddGroup(TId id, std::vector<SBundleLink> links) {
        return CPoolHolderBase::AddGroup(static_cast<int>(id), std::move(links));
    }
    /// Null for an id without a group.
    CPoolControllerBase* GetPoolController(TId id) { return FindController(static_cast<int>(id)); }
};

TRAMVIK_ENUM(EPoolWrapperIdCity, int, None = 0, Roads = 1, CityBuildings = 2, Others = 3)
// clang-format off
TRAMVIK_ENUM(EPoolOthers, int,
    None = 0,
    BuildingPedestal = 1,
    BuildingOutline = 2,
    HammerOutline = 3,
    PollutionParticle = 4)
// clang-format on

/// The city's pools. Each accessor throws until its group has been added.
class CPoolHolderCity final : public CPoolHolder<EPoolWrapperIdCity> {
public:
    CPoolControllerBase& CityRoads() { return Require(EPoolWrapperIdCity::Roads); }
    CPoolControllerBase& CityBuildings() { return Require(EPoolWrapperIdCity::CityBuildings); }
    CPoolControllerBase& Others() { return Require(EPoolWrapperIdCity::Others); }

private:
    CPoolControllerBase& Require(EPoolWrapperIdCity id);
};

/// Marks the root of a pooled object, whose template has a `TId` as the id among its facts.
template <class TId> class CPoolId final : public CPoolIdBase {
public:
    TId PoolId() const { return static_cast<TId>(GetId()); }
};

using CPoolIdRoad = CPoolId<ERoadType>;
using CPoolIdBuilding = CPoolId<ECityBuildingId>;
using CPoolIdOthers = CPoolId<EPoolOthers>;

} // namespace tramvik
