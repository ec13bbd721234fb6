#pragma once

#include "engine/config/Config.h"
#include "platform/scene/TypeKey.h"

#include <memory>
#include <string>
#include <vector>

namespace tramvik {

/// Owns every client-side configuration record and hands them out by class.
class CConfigsManager {
public:
    explicit CConfigsManager(std::string name) : name(std::move(name)) {}

    /// A new record, for the caller to fill in.
    template <class TConfig> TConfig& Add(decltype(TConfig::Id) id) {
        auto record = std::make_shared<TConfig>();
        record->Id = id;
        assetObjects.push_back(record);
        return *record;
    }

    /// Lets a class have no records without that being an error.
    template <class TConfig> void AddKey() { keys.push_back(&KeyOf<TConfig>()); }

    /// The records of that class and of those derived from it, in the order added. An unknown class is logged.
    template <class TConfig> std::vector<const TConfig*> GetConfigs() const {
        std::vector<const TConfig*> configs;
        for (const auto& asset : assetObjects) {
            if (const auto* config = dynamic_cast<const TConfig*>(asset.get())) {
                configs.push_back(config);
            }
        }
        if (configs.empty()) {
            CheckKey(KeyOf<TConfig>());
        }
        return configs;
    }

private:
    void CheckKey(const TypeKey& key) const;

    std::string name;
    std::vector<std::shared_ptr<const CConfigAsset>> assetObjects;
    std::vector<const TypeKey*> keys;
};

} // namespace tramvik
