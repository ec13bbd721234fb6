#include "navigation/arrows/SmartArrowCity.h"

#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

void CSmartArrowCity::Construct(CMenuManagerCity& cityMenus, CUiNameTagManagerCity& tags) {
    menuManagerCity = cityMenus;
    nameTags = tags;
}

bool CSmartArrowCity::ShouldBeVisible() const {
    return CSmartArrowAtEdge::ShouldBeVisible() && !menuManagerCity->IsActive() && !menuManagerGlobal->IsActive();
}

void CSmartArrowCity::AddNames(std::vector<RectTransform*>& names) const {
    using enum ENameTagType;
    AddTags(*nameTags,
            {Headquarters, LiveEvent, Factory, TradeCenter, CargoTerminal, Garbage, BuildingApproval, VehicleBuilding,
             Workshop, DronePort, CityPromo, Hyperloop},
            names);
    // The coin of the taxes hangs over the city hall's name, and belongs to it when the arrow leads there.
    for (const ENameTagType type : {CityHall, Coin}) {
        for (const CUiNameTagBase* tag : nameTags->TagsInView(type)) {
            names.push_back(&tag->ContentRectTransform());
        }
    }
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
