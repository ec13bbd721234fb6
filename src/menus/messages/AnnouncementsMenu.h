#pragma once

#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

class Button;
class CAnnouncementsNewsContent;
class CMainMenu;
class CMenuManagerBase;
class CMenuManagerGlobal;
class CPlayerDataMessagesManager;
class Label;

/// The inbox: messages, community posts, and the ways to reach the makers of the game.
class CAnnouncementsMenu final : public CTabMenuBase, public IUnderlayMenu {
public:
    static CAnnouncementsMenu& Build(GameObject& root);

    void Construct(CPlayerDataMessagesManager& messages, CMainMenu& menu);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;

private:
    /// A tab's count of what is unread or, while nothing is, of everything.
    struct STabCount {
        CUiMarkerWrapper marker;
        Ref<Label> sumNumber;
    };

    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    void SetMarkers();
    void SetCount(STabCount& count, EUiMarkerType type, int unread, int total);
    void OnPromoCode();

    Ref<Button> facebookButton;
    Ref<Button> playStoreButton;
    Ref<Button> promoCodeButton;
    Ref<Label> nextUpdateDate;
    Ref<CAnnouncementsNewsContent> newsContent;
    STabCount newsCount;
    STabCount communityCount;

    Ref<CPlayerDataMessagesManager> messagesManager;
    Ref<CMainMenu> mainMenu;
};

/// The main menu's way to the inbox, with the number of what is unread.
class CAnouncementsMenuButton final : public UiComponent, public IMainMenuButton {
public:
    static CAnouncementsMenuButton& Build(GameObject& root);

    void Construct(CPlayerDataMessagesManager& messages, CMainMenu& menu, CMenuManagerGlobal& globalMenus);
    void Init() override;

private:
    void SetMarker();

    CUiMarkerWrapper marker;
    Ref<CPlayerDataMessagesManager> messagesManager;
    Ref<CMainMenu> mainMenu;
    Ref<CMenuManagerGlobal> menuManager;
};

} // namespace tramvik
