#include "playerdata/city/PlayerDataOwnedLandForSaleManager.h"

#include <algorithm>

#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "core/audio/AudioController.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "playerdata/city/PlayerDataOwnedLandForSale.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"

namespace tramvik {

void CPlayerDataOwnedLandForSaleManager::Construct(CPlayerDataMaterialsManager& materials) {
    materialsManager = materials;
}

int CPlayerDataOwnedLandForSaleManager::LandsCount() const {
    return data->Lands.Count();
}

ELandForSale CPlayerDataOwnedLandForSaleManager::GetLandAt(int index) const {
    return data->Lands.Collection.at(index);
}

bool CPlayerDataOwnedLandForSaleManager::ContainsLand(ELandForSale id) const {
    return Contains(data->Lands.Collection, id);
}

bool CPlayerDataOwnedLandForSaleManager::HaveAllMaterialsToExpand() const {
    const auto* price = CConfigStatic::LandForSale().GetPrice(LandsCount());
    return price && std::ranges::all_of(price->Materials,
                                        [&](SMaterial material) { return materialsManager->HaveMaterial(material); });
}

void CPlayerDataOwnedLandForSaleManager::AddLand(ELandForSale id) {
    if (ContainsLand(id)) {
        CDebug::LogError(Format("Land {0} already owned", id));
        return;
    }
    PlaySound(EAudioSound::NewLand);
    data->Lands.Collection.push_back(id);
}

void CPlayerDataOwnedLandForSaleManager::Sync(int serverCount) {
    data->Lands.ServerItemsCount = serverCount;
}

} // namespace tramvik
