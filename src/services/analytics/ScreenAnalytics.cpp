/*
 * Tracks open menus through the main menu's signals and reports a screen name when it changes. The
 * signals only raise a flag; Update does the work on a later frame or when the active scene
 * changes, so several menu changes in between give one report.
 */
#include "services/analytics/ScreenAnalytics.h"

#include "engine/menus/MenuBase.h"
#include "platform/base/Lists.h"
#include "platform/scene/Scenes.h"
#include "services/analytics/Analytics.h"
#include "ui/hud/mainmenu/MainMenu.h"

#include <algorithm>
#include <utility>

namespace tramvik {

void CScreenAnalytics::Construct(CMainMenu& mainMenu) {
    mainMenu.OnMenuOpenStart += Bind(this, &CScreenAnalytics::OnMenuOpenStart);
    mainMenu.OnMenuCloseEnd += Bind(this, &CScreenAnalytics::OnMenuCloseEnd);
}

void CScreenAnalytics::OnMenuOpenStart(CMenuBase& menu) {
    openedMenus.emplace_back(menu);
    needsRefresh = true;
}

void CScreenAnalytics::OnMenuCloseEnd(CMenuBase& menu) {
    RemoveFirst(openedMenus, Ref<CMenuBase>(menu));
    needsRefresh = true;
}

void CScreenAnalytics::Update() {
    // The exchange comes first so that the flag is cleared whenever it was set.
    if (std::exchange(needsRefresh, false) || sceneName != Scenes::Active().Name()) {
        DoRefreshScreen();
    }
}

std::string CScreenAnalytics::GetScreenName() const {
    // The other map's menus stay open while it is not shown.
    const auto isShown = [](const Ref<CMenuBase>& menu) { return menu->Object().IsActiveInHierarchy(); };
    // Searches from the newest menu back. Scene S with shown menu M gives S_M, and with no shown
    // menu just S.
    const auto top = std::ranges::find_if(openedMenus.rbegin(), openedMenus.rend(), isShown);
    return top == openedMenus.rend() ? sceneName : sceneName + "_" + (*top)->GetMenuName();
}

void CScreenAnalytics::DoRefreshScreen() {
    // A menu that is unloaded with its scene never reports that it has closed.
    std::erase_if(openedMenus, [](const Ref<CMenuBase>& menu) { return !menu; });
    // Dead references are gone by now and the scene name must be fresh, because GetScreenName uses
    // both.
    sceneName = Scenes::Active().Name();
    const std::string screenName = GetScreenName();
    // Stores the new name and compares it with the old one in one step, so an unchanged screen is
    // not reported again.
    if (std::exchange(currentScreenName, screenName) != screenName) {
        CAnalytics::ScreenView(screenName);
        CAnalytics::SetUserProperty("ScreenView", screenName);
    }
}

} // namespace tramvik
