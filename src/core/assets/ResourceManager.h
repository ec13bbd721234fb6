#pragma once

#include "core/assets/configs/ConfigEvents.h"
#include "core/assets/configs/ConfigTraffic.h"
#include "engine/config/ConfigsManager.h"
#include "platform/base/Format.h"
#include "platform/base/OrderedMap.h"

namespace tramvik {

/// What the resource managers share, with ids as numbers.
class CResourceIndex {
protected:
    const CConfigAsset* Find(int id) const;
    static void LogMissing(const FormatArg& id);
    [[noreturn]] static void ThrowMissing(const FormatArg& id);

    OrderedMap<int, const CConfigAsset*> ConfigDb;
};

/// The configurations of one class, by id.
template <class TConfig> class CResourceManagerBase : protected CResourceIndex {
public:
    using Id = decltype(TConfig::Id);

    /// Throws when two have the same id.
    void Init(const CConfigsManager& source) {
        ConfigDb = {};
        for (const TConfig* config : source.GetConfigs<TConfig>()) {
            ConfigDb.Add(static_cast<int>(config->Id), config);
        }
    }

    /// Null for an id without one.
    const TConfig* GetConfig(Id id, bool log = true) const {
        const CConfigAsset* config = Find(static_cast<int>(id));
        if (!config && log) {
            LogMissing(id);
        }
        return static_cast<const TConfig*>(config);
    }

    /// Throws for an id without one.
    const TConfig& operator[](Id id) const {
        const TConfig* config = GetConfig(id, false);
        if (!config) {
            ThrowMissing(id);
        }
        return *config;
    }

    std::vector<const TConfig*> GetAllConfigs() const {
        std::vector<const TConfig*> configs;
        for (const auto& [id, config] : ConfigDb) {
            configs.push_back(static_cast<const TConfig*>(config));
        }
        return configs;
    }
};

class CDailyRewardsResourceManager final : public CResourceManagerBase<CConfigDailyReward> {
public:
    using CResourceManagerBase::GetConfig;
    /// Null, and no error, for a reward that has no background of its own.
    const CConfigDailyReward* GetConfig(ERewardId rewardId) const;
};

class CTrafficEnviroResourceManager final : public CResourceManagerBase<CConfigTrafficEnviro> {
public:
    std::vector<const CConfigTrafficEnviro*> GetConfigs(ETrafficVehicleType type) const;
};

} // namespace tramvik
