#pragma once

#include "engine/events/Event.h"
#include "platform/base/OrderedMap.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "protocol/ids/Region.h"
#include "world/regions/ContinentHandler.h"

namespace tramvik {

class CRegionController;

/// Knows the loaded regions, and switches them with their continent.
class CRegionManager final : public Component, public IContinentHandler, public Disposable {
public:
    void Dispose() override { OnWorldRegionLoaded.RemoveAllListeners(); }

    void RegisterController(CRegionController& controller);
    void EnableContinent(EContinent continent) override;
    void DisableContinent() override;

    bool IsRegionInited(ERegion region) const { return regions.Contains(region); }
    bool IsRegionActive(ERegion region) const;

    CEvent<ERegion> OnWorldRegionLoaded;

private:
    OrderedMap<ERegion, Ref<CRegionController>> regions;
};

} // namespace tramvik
