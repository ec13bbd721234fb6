#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"
#include "protocol/ids/Region.h"

namespace tramvik {

class CContinentGraphicsManager;
class CPlayerDataContractsManager;
class CPlayerDataProgressManager;
class CRegionGraphicsBase;
class CRegionGraphicsCloud;

/// Switches a continent's region graphics with the continent.
class CContinentGraphicsManager final : public Component {
public:
    void Construct(CPlayerDataProgressManager& progress, CPlayerDataContractsManager& contracts);
    void Init();

    void Enable();
    void Release();
    CRegionGraphicsCloud* GetCloud(ERegion region) const { return clouds.GetOr(region).Get(); }

    std::vector<Ref<CRegionGraphicsBase>> continentGraphicsData;
    Ref<CPlayerDataProgressManager> ProgressManager;
    Ref<CPlayerDataContractsManager> ContractManager;

private:
    OrderedMap<ERegion, Ref<CRegionGraphicsCloud>> clouds;
};

} // namespace tramvik
