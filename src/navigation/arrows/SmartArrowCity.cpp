#include "navigation/arrows/SmartArrowCity.h"

#include "art/kit/Icons.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CSmartArrowCity& CSmartArrowCity::Build(GameObject& root, ECitySmartArrowType type) {
    auto& arrow = root.Add<CSmartArrowCity>();
    arrow.arrowType = type;
    arrow.BuildArrow(root, type == ECitySmartArrowType::Hyperloop ? "🚄" : "💰");
    return arrow;
}

void CSmartArrowCity::Construct(CMenuManagerCity& cityMenus) {
    menuManagerCity = cityMenus;
}

bool CSmartArrowCity::ShouldBeVisible() const {
    return CSmartArrowAtEdge::ShouldBeVisible() && !menuManagerCity->IsActive() && !menuManagerGlobal->IsActive();
}

} // namespace tramvik
