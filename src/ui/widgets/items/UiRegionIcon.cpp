#include "ui/widgets/items/UiRegionIcon.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/widgets/UiText.h"

namespace tramvik {

CUiRegionIcon& CUiRegionIcon::Build(GameObject& root, float size) {
    auto& icon = root.Add<CUiRegionIcon>();
    const auto badge = kit::Node(root).Size(size, size);
    badge.Paint({.corners = theme::Round, .top = theme::HeaderTop, .bottom = theme::HeaderBottom, .borderWidth = 3});
    icon.regionNumber =
        CUiText(badge.Label("Number", theme::ButtonText.Sized(std::max(size * 0.55f, theme::SmallestType))));
    return icon;
}

} // namespace tramvik
