#pragma once

#include "core/assets/ids/ImageSize.h"
#include "engine/bundles/BundleLink.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

/// One size of a picture.
struct CImageData {
    /// The first of that size; null when there is none.
    static SpritePtr GetImageFromBundleLink(const std::vector<CImageData>& images, EImageSize size);

    SBundleLink spriteInBundle;
    EImageSize size = EImageSize::None;
};

/// The linked sprite, kept in the persistent cache. Null for a link that is not assigned.
SpritePtr LoadSprite(const SBundleLink& link);

// For `GetBundleLinks`.
void AddAssignedLinks(std::vector<SBundleLink>& links, const std::vector<SBundleLink>& candidates);
void AddImageLinks(std::vector<SBundleLink>& links, const std::vector<CImageData>& images);

} // namespace tramvik
