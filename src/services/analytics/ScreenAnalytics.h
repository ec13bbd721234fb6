#pragma once

#include "platform/scene/Component.h"

#include <string>
#include <vector>

namespace tramvik {

class CMainMenu;
class CMenuBase;

/// Reports the screen that the player is looking at: the active scene and the menu opened last.
class CScreenAnalytics final : public Component {
public:
    void Construct(CMainMenu& mainMenu);

private:
    void Update() override;

    void OnMenuOpenStart(CMenuBase& menu);
    void OnMenuCloseEnd(CMenuBase& menu);
    std::string GetScreenName() const;
    void DoRefreshScreen();

    std::vector<Ref<CMenuBase>> openedMenus;
    std::string sceneName;
    std::string currentScreenName;
    bool needsRefresh = true;
};

} // namespace tramvik
