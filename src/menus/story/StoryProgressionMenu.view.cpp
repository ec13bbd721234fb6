#include "menus/story/StoryProgressionMenu.h"

#include "art/kit/Kit.h"
#include "menus/story/StoryProgressionLastTask.h"
#include "platform/canvas/layout/GridLayout.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/texts/UiTextEmptySpace.h"

namespace tramvik {

namespace {

const CMenuRegistration storyMenuRegistration(EGlobalMenuId::StoryProgression,
                                              Template<CStoryProgressionMenu>("StoryMenu",
                                                                              &CStoryProgressionMenu::Build));

} // namespace

CStoryProgressionMenu& CStoryProgressionMenu::Build(GameObject& root) {
    constexpr Vec2 CardSize{380, CStoryProgressionLastTask::Height};
    auto& menu = root.Add<CStoryProgressionMenu>();
    const auto window = kit::Window(root, "StoryProgressionMenu.Title");
    menu.UseWindow(window);

    const auto row = window.body.Row("Chain", theme::GapLarge).Grow();
    const auto list = kit::ScrollArea(row, "Tasks", AxisX);
    list.content.Grid(CardSize, theme::GapHuge).Align(anchor::Left).Pad(theme::GapSmall, 0);
    list.content.Get<GridLayout>().SetConstraint(GridConstraint::FixedRowCount, 1);
    menu.pool = list.view.Add<CStoryProgressionMenuPool>();
    menu.pool->keepsSpacing = true;
    menu.pool->pooledObjectTemplates = {Template<CStoryProgressionMenuItem>("Task", &CStoryProgressionMenuItem::Build)};
    menu.allDoneText = list.view.Part<CUiTextEmptySpace>("AllDone", "🏆", "StoryProgressionMenu.AllDone");
    menu.lastTask = row.Part<CStoryProgressionLastTask>("NextRegion");
    return menu;
}

} // namespace tramvik
