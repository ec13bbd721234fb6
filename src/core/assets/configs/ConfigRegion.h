#pragma once

#include "config/game/Continent.h"
#include "config/ids/BundleId.h"
#include "core/assets/configs/ImageData.h"
#include "core/scenes/SceneId.h"
#include "engine/config/Config.h"
#include "platform/base/Color.h"
#include "protocol/ids/Region.h"

namespace tramvik {

class CPostProcessStack;
struct CConfigScene;

/// How the camera looks at a scene. How the scene is loaded is in its `CConfigScene`.
struct CConfigSceneCamera final : CConfig<ESceneId> {
    /// Both are 0 for the default.
    int overrideCameraFov = 0;
    int overrideShadowDistance = 0;
    /// Null for the default.
    std::shared_ptr<CPostProcessStack> overriderPostProcessStack;
};

/// A region's pictures, colours, scene and bundles.
struct CConfigRegion final : CConfig<ERegion>, IIHaveBundleLinks {
    std::string LocalizedName() const;
    SpritePtr RegionImage() const { return LoadSprite(regionImageLink); }
    SpritePtr NameTagBackground() const { return LoadSprite(nameTagBackgroundLink); }
    SpritePtr StoryProgressionImage() const { return LoadSprite(storyProgressionImage); }
    SpritePtr ContinentsMenuImage() const { return LoadSprite(continentsMenuImage); }
    std::vector<SBundleLink> GetBundleLinks() const override;

    SBundleLink regionImageLink;
    SBundleLink nameTagBackgroundLink;
    SBundleLink storyProgressionImage;
    SBundleLink continentsMenuImage;
    EBundleId coreBundle = EBundleId::None;
    EBundleId environmentBundle = EBundleId::None;
    std::vector<EBundleId> requiredBundles;
    ESceneId sceneId = ESceneId::None;
    Color packColor1;
    Color packColor2;
    std::string regionNumber;
};

/// The scenes that make up a continent.
struct CConfigContinent final : CConfig<EContinent>, IIHaveBundleLinks {
    bool HaveRegion(ERegion region) const;
    std::vector<SBundleLink> GetBundleLinks() const override { return {}; }

    const CConfigScene* baseScene = nullptr;
    std::vector<const CConfigRegion*> regions;
};

} // namespace tramvik
