/*
 * Loads sprites from bundle links and gathers such links into lists for the configurations.
 */
#include "core/assets/configs/ImageData.h"

#include "core/assets/BundleLinkExtensions.h"
#include "platform/render/Sprite.h"

namespace tramvik {

SpritePtr CImageData::GetImageFromBundleLink(const std::vector<CImageData>& images, EImageSize size) {
    // Only an exact size matches, and the first such entry is taken.
    const auto found = std::ranges::find(images, size, &CImageData::size);
    return found == images.end() ? nullptr : LoadSprite(found->spriteInBundle);
}

SpritePtr LoadSprite(const SBundleLink& link) {
    // The check keeps unassigned links from the bundle loader, so optional pictures come out as
    // null.
    return link.IsAssigned() ? CBundleLinkExtensions::LoadItemFromBundleManager<Sprite>(link) : nullptr;
}

void AddAssignedLinks(std::vector<SBundleLink>& links, const std::vector<SBundleLink>& candidates) {
    std::ranges::copy_if(candidates, std::back_inserter(links), &SBundleLink::IsAssigned);
}

// Unlike AddAssignedLinks, this keeps unassigned links too.
void AddImageLinks(std::vector<SBundleLink>& links, const std::vector<CImageData>& images) {
    std::ranges::transform(images, std::back_inserter(links), &CImageData::spriteInBundle);
}

} // namespace tramvik
