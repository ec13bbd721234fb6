/*
 * Holds the lookups of the resource managers that need no template, so they are compiled once for
 * all configuration classes. Ids arrive as plain numbers, and the templates cast the results back.
 */
#include "core/assets/ResourceManager.h"

#include "engine/logging/Debug.h"
#include "platform/base/Exception.h"

namespace tramvik {

namespace {

constexpr std::string_view MissingConfigText = "Config with {0} is not present";

} // namespace

const CConfigAsset* CResourceIndex::Find(int id) const {
    return ConfigDb.GetOr(id);
}

void CResourceIndex::LogMissing(const FormatArg& id) {
    CDebug::LogError(Format(MissingConfigText, id));
}

void CResourceIndex::ThrowMissing(const FormatArg& id) {
    throw Exception(Format(MissingConfigText, id));
}

// Searches by the reward, not by the row's own Id. The returned pointer is to the configuration,
// so it outlives the local list.
const CConfigDailyReward* CDailyRewardsResourceManager::GetConfig(ERewardId rewardId) const {
    const auto configs = GetAllConfigs();
    const auto found = std::ranges::find(configs, rewardId, &CConfigDailyReward::rewardId);
    return found == configs.end() ? nullptr : *found;
}

std::vector<const CConfigTrafficEnviro*> CTrafficEnviroResourceManager::GetConfigs(ETrafficVehicleType type) const {
    auto configs = GetAllConfigs();
    std::erase_if(configs, [type](const CConfigTrafficEnviro* config) { return config->trafficType != type; });
    return configs;
}

} // namespace tramvik
