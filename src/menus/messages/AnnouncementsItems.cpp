#include "menus/messages/AnnouncementsItems.h"

#include "art/kit/Faces.h"
#include "core/assets/Resources.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "platform/base/DeviceClock.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/os/UrlOpener.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "playerdata/messages/PlayerDataMessagesManager.h"
#include "protocol/values/ServerData.h"
#include "services/analytics/Analytics.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

/// That of `None` for a type that has none of its own: a newer server may know more types than this game.
template <class Configs, class Type> const auto& LookOfPostType(const Configs& configs, Type type) {
    const auto* look = configs.GetConfig(type, false);
    return look ? *look : configs[Type::None];
}

} // namespace

std::string CAnnouncementsCard::DateText(std::int64_t created, std::int64_t now) {
    const auto localDate = [](std::int64_t time) {
        return (DateTime::FromUnixSeconds(time) + DeviceClock::UtcOffset()).Date();
    };
    const int calendarDays = (localDate(now) - localDate(created)).Days();
    if (calendarDays <= 1) {
        return Tr(calendarDays == 1 ? "Generic.Yesterday" : "Generic.Today");
    }
    return Tr("Generic.DaysAgo", std::max<std::int64_t>((now - created) / CServerData::SecondsPerDay, 2));
}

void CAnnouncementsCard::Construct(CMenuManagerGlobal& globalMenus, CMainMenu& menu,
                                   CPlayerDataMessagesManager& messages) {
    menuManager = globalMenus;
    mainMenu = menu;
    messagesManager = messages;
    button->OnClick.AddListener(Bind(this, &CAnnouncementsCard::OnClick));
    Object().Get<Button>().OnClick.AddListener(Bind(this, &CAnnouncementsCard::OnClick));
}

void CAnnouncementsCard::Show(const SpritePtr& picture, Color color, std::int64_t creationDate, std::string_view title,
                              std::string_view buttonText) {
    icon->SetSprite(picture);
    background->SetColor(color);
    created = creationDate;
    ShowDate();
    header->SetText(RichText::Capitals(RichText::Escape(title)));
    button->Object().Get<kit::ButtonFace>().SetCaption(buttonText);
}

void CAnnouncementsCard::ShowDate() {
    date->SetText(DateText(created, CBaseGameShortcut::EpochTime()));
}

void CAnnouncementsCard::SetMarker(EUiMarkerType type) {
    marker.Set(*mainMenu->MarkerManager, Bind(this, &CAnnouncementsCard::MarkerValue), type,
               EUiMarkerTextType::ExclamationMark);
}

const CConfigMessageType& CAnnouncementsNewsItem::LookOf(EMessageType type) {
    return LookOfPostType(CResources::Instance().MessageTypes, type);
}

void CAnnouncementsNewsItem::Set(const std::shared_ptr<CAnnouncementsNewsItemData>& item) {
    data = item;
    const CPlayerDataMessages::CMessage& message = *data->PlayerDataMessage;
    const CConfigMessageType& look = LookOf(message.Type);
    Show(look.Icon(), look.backgroundColor, message.CreationDate, message.Header, Tr("AnnouncementsMenu.News.Read"));
    SetMarker(EUiMarkerType::Critical);
}

int CAnnouncementsNewsItem::MarkerValue() const {
    const auto message = messagesManager->GetMessage(data->PlayerDataMessage->Guid);
    return message && !message->IsClaimed ? 1 : 0;
}

void CAnnouncementsNewsItem::OnClick() {
    const std::string guid = data->PlayerDataMessage->Guid;
    menuManager->OpenMessageMenu(guid);
    CAnalytics::AnnouncementsMessageSeen(guid);
}

void CAnnouncementsCommunityItem::Set(const std::shared_ptr<CAnnouncementsCommunityItemData>& item) {
    data = item;
    const CPlayerDataMessages::CCommunityNews& post = data->Post;
    const CConfigCommunityBannerType& look = LookOfPostType(CResources::Instance().CommunityBannerTypes, post.Type);
    Show(look.Icon(), look.backgroundColor, post.CreationDate, post.Header,
         Tr(Format("AnnouncementsMenu.Community.MessageType.{0}.ButtonText", ToUnderlying(look.Id))));
    if (MarkerValue() > 0) {
        messagesManager->ClaimCommunityNews(post.Guid);
    }
    SetMarker(EUiMarkerType::Info);
}

int CAnnouncementsCommunityItem::MarkerValue() const {
    return messagesManager->GetNews(data->Post.Guid) && !messagesManager->IsNewsClaimed(data->Post.Guid) ? 1 : 0;
}

void CAnnouncementsCommunityItem::OnClick() {
    UrlOpener::Open(data->Post.Content);
    CAnalytics::AnnouncementsMessageSeen(data->Post.Guid);
}

} // namespace tramvik
