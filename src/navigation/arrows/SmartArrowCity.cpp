#include "navigation/arrows/SmartArrowCity.h"

#include "art/pictures/Pictures.h"
#include "city/tags/UiNameTagBuildingState.h"
#include "protocol/ids/Currency.h"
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
    for (const CUiNameTagBase* tag : nameTags->TagsInView()) {
        if (tag->Type() != ENameTagType::BuildingState) {
            names.push_back(&tag->ContentRectTransform());
        }
    }
}

void CSmartArrowCity::AddMarks(std::vector<RectTransform*>& marks) const {
    for (const CUiNameTagBase* tag : nameTags->TagsInView()) {
        const auto* mark = dynamic_cast<const CUiNameTagBuildingState*>(tag);
        if (mark && !mark->IsQuiet()) {
            marks.push_back(&mark->TutorialRectTransform());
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
    arrow.BuildArrow(root, Pictures::Of(ECurrency::SoftCurrency));
    return arrow;
}

} // namespace tramvik
