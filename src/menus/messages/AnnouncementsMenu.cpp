#include "menus/messages/AnnouncementsMenu.h"

#include "core/root/BaseGameShortcut.h"
#include "engine/app/Platform.h"
#include "menus/messages/AnnouncementsContents.h"
#include "menus/messages/ConfigAnnouncements.h"
#include "platform/canvas/controls/Button.h"
#include "platform/os/UrlOpener.h"
#include "platform/text/Label.h"
#include "playerdata/messages/PlayerDataMessagesManager.h"
#include "services/outside/ServiceSettings.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CAnnouncementsMenu::Construct(CPlayerDataMessagesManager& messages, CMainMenu& menu) {
    messagesManager = messages;
    mainMenu = menu;
}

CMenuBase& CAnnouncementsMenu::Init(CMenuManagerBase& menuManager) {
    facebookButton->OnClick.AddListener([] { UrlOpener::Open(CConfigAnnouncements::Instance().SocialPageUrl); });
    playStoreButton->OnClick.AddListener([] { UrlOpener::Open(CServiceSettings::Instance().StorePageUrl); });
    promoCodeButton->OnClick.AddListener(Bind(this, &CAnnouncementsMenu::OnPromoCode));
    return CTabMenuBase::Init(menuManager);
}

void CAnnouncementsMenu::MenuOpenStart() {
    messagesManager->OnMessagesChanged += Bind(this, &CAnnouncementsMenu::SetMarkers);
    SetMarkers();
    nextUpdateDate->SetText(CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::ComingSoon)->StringValue);
    CTabMenuBase::MenuOpenStart();
}

void CAnnouncementsMenu::MenuCloseEnd() {
    messagesManager->OnMessagesChanged -= Bind(this, &CAnnouncementsMenu::SetMarkers);
    newsCount.marker.Recycle();
    communityCount.marker.Recycle();
    CTabMenuBase::MenuCloseEnd();
}

void CAnnouncementsMenu::OnOtherMenuClosed(CMenuBase& closedMenu) {
    if (IsMenu(closedMenu, EGlobalMenuId::Message) && newsContent->IsActive()) {
        newsContent->RebuildData();
    }
    CTabMenuBase::OnOtherMenuClosed(closedMenu);
}

void CAnnouncementsMenu::SetMarkers() {
    SetCount(newsCount, EUiMarkerType::Critical, messagesManager->GetUnreadMessages(),
             CountOf(messagesManager->Messages()));
    SetCount(communityCount, EUiMarkerType::Info, messagesManager->GetUnreadNews(),
             CountOf(messagesManager->CommunityNews()));
}

void CAnnouncementsMenu::SetCount(STabCount& count, EUiMarkerType type, int unread, int total) {
    count.marker.Recycle();
    count.marker.Set(*mainMenu->MarkerManager, unread, type, EUiMarkerTextType::Number);
    count.sumNumber->SetText(std::to_string(total));
    count.sumNumber->Object().Parent()->SetActive(unread == 0);
}

void CAnnouncementsMenu::OnPromoCode() {
    if (CPlatform::IsIosPlatform) {
        CUiSimpleTooltip::Shared().ShowLocalized("PromoCodes.DisabledOnIOS");
    } else {
        mainMenu->MenuManagerGlobal->OpenPromoCodeInputMenu();
    }
}

void CAnouncementsMenuButton::Construct(CPlayerDataMessagesManager& messages, CMainMenu& menu,
                                        CMenuManagerGlobal& globalMenus) {
    messagesManager = messages;
    mainMenu = menu;
    menuManager = globalMenus;
}

void CAnouncementsMenuButton::Init() {
    SetMarker();
    messagesManager->OnMessagesChanged += Bind(this, &CAnouncementsMenuButton::SetMarker);
    Object().Get<Button>().OnClick.AddListener(Bind(menuManager.Get(), &CMenuManagerGlobal::OpenAnnouncementsMenu));
}

void CAnouncementsMenuButton::SetMarker() {
    const bool hasMessages = messagesManager->GetUnreadMessages() > 0;
    const auto count =
        hasMessages ? &CPlayerDataMessagesManager::GetUnreadMessages : &CPlayerDataMessagesManager::GetUnreadNews;
    marker.Recycle();
    marker.Set(*mainMenu->MarkerManager, Bind(messagesManager.Get(), count),
               hasMessages ? EUiMarkerType::Critical : EUiMarkerType::Info, EUiMarkerTextType::Number);
}

} // namespace tramvik
