#include "menus/story/StoryProgressionLastTask.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

CStoryProgressionLastTask& CStoryProgressionLastTask::Build(GameObject& root) {
    auto& panel = root.Add<CStoryProgressionLastTask>();
    const auto card = kit::Node(root).Width(340).Height(Height).Column(theme::Gap).Pad(theme::GapLarge);
    card.Paint(theme::HeaderBottom, theme::CardCorner);
    card.Label("Heading", theme::OnColor(theme::Heading), "StoryProgressionMenu.NewRegion.Title");
    const auto art = card.Box("Art").Grow().Paint(theme::Navigate, theme::InsetCorner).Clip(theme::InsetCorner);
    kit::Rays(art, 620, theme::Sky.WithAlpha(0.6f));
    panel.newRegionImage = art.Icon("Picture", 232);
    panel.title = card.Label("Title", theme::OnColor(theme::Strong).Wrapped());
    panel.onLevelText = card.Label("OnLevel", theme::SmallStrong.Colored(theme::Sand));
    const auto bar = kit::ProgressBar(card, "Level", theme::Spend);
    panel.slider = bar;
    panel.sliderText = bar["Text"];
    return panel;
}

void CStoryProgressionLastTask::Refresh(const CPlayerDataProgressManager& progress) {
    const bool isShown = progress.HighestUnlockedRegion() <= ERegion::Region6;
    Object().SetActive(isShown);
    if (!isShown) {
        return;
    }
    const CConfigStaticRegions& regions = CConfigStatic::Regions();
    const ERegion next = regions.GetNextRegion(progress.HighestUnlockedRegion());
    const int level = regions.RequireRegion(next).RequiredPlayerLevel;

    newRegionImage->SetSprite(CResources::Instance().Regions[next].StoryProgressionImage());
    title->SetText(
        Format("{0} {1} - <nobr>{2}</nobr>", Tr("Generic.Region"), regions.GetRegionIndex(next), NameOf(next)));
    onLevelText->SetText(RichText::Capitals(Tr("StoryProgressionMenu.NewRegion.OnLevel", level)));
    slider->SetValue(static_cast<float>(progress.Level()) / static_cast<float>(level));
    sliderText->SetText(CValueFormatter::ToStringProgress(progress.Level(), level));
}

} // namespace tramvik
