#include "journeys/vehicles/Navigating.h"

#include "navigation/GoToController.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>

namespace tramvik {

void Navigate(Journey& game, const GoToDataPtr& request) {
    SCOPED_TRACE(request->GetGoToName() + ": " + request->GetData());
    game.Get<CGoToController>().DoAction(request, EGoToSource::StoryProgression);
    game.WaitUntil([&] { return !game.Get<CMainMenu>().InputBlocker->InputIsLocked(); }, "free input");
    game.Wait(1.2f);
    EXPECT_FALSE(game.Get<CGoToController>().IsProcessingAction());
}

CGoToBuilding::Ptr ToBuilding(CGoToBuilding::EBuildingFlag flag) {
    return std::make_shared<CGoToBuilding>()->SetGoToSpecial(flag);
}

bool IsShown(Journey& game, SGameMenuId menu) {
    return menu.set == EMenuSet::City ? game.Get<CMenuManagerCity>().IsMenuActive(menu.id)
                                      : game.Get<CMenuManagerGlobal>().IsMenuActive(menu.id);
}

} // namespace tramvik
