#include "navigation/arrows/SmartArrowCity.h"

#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CSmartArrowCity::Construct(CMenuManagerCity& cityMenus) {
    menuManagerCity = cityMenus;
}

bool CSmartArrowCity::ShouldBeVisible() const {
    return CSmartArrowAtEdge::ShouldBeVisible() && !menuManagerCity->IsActive() && !menuManagerGlobal->IsActive();
}

CSmartArrowHyperLoop& CSmartArrowHyperLoop::Build(GameObject& root) {
    auto& arrow = root.Add<CSmartArrowHyperLoop>();
    arrow.BuildArrow(root, "🚄");
    return arrow;
}

CSmartArrowCityHall& CSmartArrowCityHall::Build(GameObject& root) {
    auto& arrow = root.Add<CSmartArrowCityHall>();
    arrow.BuildArrow(root, "💰");
    return arrow;
}

} // namespace tramvik
