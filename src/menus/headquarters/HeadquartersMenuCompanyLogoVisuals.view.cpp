#include "menus/headquarters/HeadquartersMenuCompanyLogoVisuals.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"

namespace tramvik {

CHeadquartersMenuCompanyLogoVisuals& CHeadquartersMenuCompanyLogoVisuals::Build(GameObject& root, float size) {
    auto& logo = root.Add<CHeadquartersMenuCompanyLogoVisuals>();
    const auto box = kit::Node(root).Size(size, size);
    const auto mask = box.Box("Mask").Size(Vec2(size * 0.82f)).At(anchor::Center).Paint(theme::Panel, theme::Round);
    logo.logoImage = mask.Clip(size * 0.41f).Icon("Logo", size * 2 / 3).At(anchor::Center);
    logo.frameImage = box.Icon("Frame", size).At(anchor::Center);
    logo.regionNumber = box.Label("Region", theme::OnScene(theme::Heading)).At(anchor::Center, {0, -size / 5});
    return logo;
}

} // namespace tramvik
