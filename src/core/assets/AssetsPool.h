#pragma once

#include "platform/scene/Template.h"

#include <deque>

namespace tramvik {

/// The idle instances of one asset.
struct CAssetPoolResource {
    std::deque<Ref<GameObject>> items;
    AnyTemplate source;
    float LastUseTime = 0;
};

/// Instances of loaded templates, kept for reuse under their asset's name. One for each connection.
class CAssetsPool final : public Trackable {
public:
    static constexpr float UnusedSecondsBeforeClearing = 300;

    /// The oldest idle instance or a new one; null when the name has no pool.
    GameObject* Get(const std::string& assetPath);
    /// The instance is neither hidden nor moved.
    void Return(const std::string& assetPath, GameObject& asset);
    /// A pool that exists keeps its template.
    void AddNewPool(const std::string& assetPath, AnyTemplate source);
    /// Forgets the idle instances of assets that have not been used for a while.
    void TryClearOldAssets();

private:
    std::map<std::string, CAssetPoolResource> pool;
};

} // namespace tramvik
