#pragma once

#include "config/ids/BundleId.h"
#include "engine/bundles/BundleManagerBase.h"
#include "engine/singletons/Singleton.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

enum class ECityBuildingId : int;

/// The game's bundles, and which of them a part of the game needs.
class CBundleManager final : public CBundleManagerBase {
public:
    /// What every scene needs.
    static inline const std::vector<int> BaseBundles{ToUnderlying(EBundleId::KalvexEngine),
                                                     ToUnderlying(EBundleId::Scene_CoreContext),
                                                     ToUnderlying(EBundleId::CoreContext)};

    /// The wrapper's, which is made on first use.
    static CBundleManager& Instance();
    static std::vector<int> GetBundleIds(const std::vector<EBundleId>& ids);
    static std::vector<EBundleId> GetBundleEnums(const std::vector<int>& ids);
    /// Each bundle once.
    static std::vector<int> GetAssociatedBundleIds(const std::vector<ERegion>& regions,
                                                   const std::vector<ELiveEvent>& requiredLiveEvents,
                                                   const std::vector<EVehicleId>& additionalVehiclesToLoad = {},
                                                   const std::vector<ECityBuildingId>& additionalBuildingsToLoad = {});

    std::vector<int> FilterBundlesToDownload(std::vector<int> ids) const;
    std::vector<int> FilterBundlesToLoad(std::vector<int> ids) const;
    using CBundleManagerBase::IsBundleLoaded;
    bool IsBundleLoaded(EBundleId id) const { return IsBundleLoaded(ToUnderlying(id)); }
    std::string GetBundleName(int id) const override;

private:
    void DoInit() override;
};

/// Keeps the bundle manager for the whole run.
class CBundleManagerWrapper final : public CSingleton<CBundleManagerWrapper> {
public:
    static constexpr CSingletonAttribute Attribute{.persistant = true};

    Ref<CBundleManager> BundleManager;

private:
    void Init() override;
};

} // namespace tramvik
