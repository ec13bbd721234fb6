#include "world/regions/ContinentGraphicsManager.h"

#include "platform/scene/GameObject.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "world/regions/RegionGraphics.h"

namespace tramvik {

void CContinentGraphicsManager::Construct(CPlayerDataProgressManager& progress,
                                          CPlayerDataContractsManager& contracts) {
    ProgressManager = progress;
    ContractManager = contracts;
}

void CContinentGraphicsManager::Init() {
    std::erase_if(continentGraphicsData, [](const auto& graphics) { return !graphics; });
    for (const auto& graphics : continentGraphicsData) {
        graphics->Init(*this);
        if (graphics->Type() == ERegionGraphicsType::Cloud) {
            clouds.Add(graphics->Region(), static_cast<CRegionGraphicsCloud&>(*graphics));
        }
    }
}

void CContinentGraphicsManager::Enable() {
    for (const auto& graphics : continentGraphicsData) {
        graphics->ProcessState();
    }
}

void CContinentGraphicsManager::Release() {
    for (const auto& graphics : continentGraphicsData) {
        graphics->Release();
    }
}

} // namespace tramvik
