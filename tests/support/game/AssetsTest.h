#pragma once

#include "core/assets/BundleManager.h"
#include "core/assets/Resources.h"
#include "support/SceneTest.h"

namespace tramvik {

/// A scene with what start-up makes before anything else: the core bundle and the resources.
class AssetsTest : public SceneTest {
protected:
    AssetsTest();

    /// False when one of them fails.
    bool LoadBundles(const std::vector<EBundleId>& ids);

    Ref<CResources> resources;
};

} // namespace tramvik
