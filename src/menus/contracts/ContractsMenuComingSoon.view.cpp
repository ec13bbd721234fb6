#include "menus/contracts/ContractsMenuComingSoon.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"

namespace tramvik {

CContractsMenuComingSoon& CContractsMenuComingSoon::Build(GameObject& root) {
    auto& panel = root.Add<CContractsMenuComingSoon>();
    const auto goTo = Bind(&panel, &CContractsMenuComingSoon::GoToContract);
    const auto card = kit::Node(root).Hidden().Column("Holder", theme::GapLarge).Fill().Pad(theme::GapLarge);
    card.Align(anchor::Center).Paint(theme::Track.WithAlpha(0.6f), theme::CardCorner).Tappable();
    card.Get<Button>().OnClick.AddListener(goTo);
    panel.holder = card.Add<CanvasGroup>();
    card.Label("Title", theme::Heading.Colored(theme::SoftInk).Wrapped(), "ContractsMenu.Item.ComingSoon.Title");

    const auto story = card.Column("Story", theme::GapLarge);
    panel.storyContracts = story;
    story.Icon("Icon", theme::IconHuge, "📖");
    story.Label("Text", theme::Paragraph, "ContractsMenu.Item.ComingSoon.StoryContract");
    const auto button = kit::Button(story, "ShowStory", kit::Role::Navigate, "ContractsMenu.Item.ComingSoon.Show");
    button.Get<Button>().OnClick.AddListener(goTo);
    panel.goToButton = button;

    const auto region = card.Column("Region", theme::GapLarge);
    panel.newRegion = region;
    const auto picture = region.Icon("Picture", 184);
    panel.regionPicture = picture;
    const auto emblem = picture.Icon("Emblem", 64).At(anchor::BottomLeft, {-theme::Gap, -theme::GapSmall});
    panel.regionImage = emblem;
    panel.regionNumber = emblem.Label("Number", theme::OnScene(theme::Heading)).Fill();
    panel.infoText = region.Label("Text", theme::Paragraph);
    const auto level = kit::Chip(region, "Level", theme::Card);
    level.Icon("Icon", theme::IconSmall, "🔒");
    panel.regionUnlockLevel = level.Label("Text", theme::Strong);
    return panel;
}

} // namespace tramvik
