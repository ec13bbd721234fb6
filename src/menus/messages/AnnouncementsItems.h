#pragma once

#include "platform/base/Color.h"
#include "platform/render/RenderFwd.h"
#include "playerdata/messages/PlayerDataMessages.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/lists/UiPooledLayout.h"

namespace tramvik {

class Button;
class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataMessagesManager;
class Image;
class Label;
struct CConfigMessageType;

struct CAnnouncementsNewsItemData final : CUiPoolData {
    explicit CAnnouncementsNewsItemData(std::shared_ptr<CPlayerDataMessages::CMessage> message)
        : PlayerDataMessage(std::move(message)) {}

    std::shared_ptr<CPlayerDataMessages::CMessage> PlayerDataMessage;
};

struct CAnnouncementsCommunityItemData final : CUiPoolData {
    explicit CAnnouncementsCommunityItemData(CPlayerDataMessages::CCommunityNews post) : Post(std::move(post)) {}

    CPlayerDataMessages::CCommunityNews Post;
};

/// What the cards of both tabs share: a picture, a date, a header, a button and a marker.
class CAnnouncementsCard : public UiComponent, public InjectedBase<CAnnouncementsCard> {
public:
    static constexpr Vec2 CardSize{340, 470};

    /// "Today", "Yesterday" or the days since, by the device's calendar. Both are Unix seconds.
    static std::string DateText(std::int64_t created, std::int64_t now);

    void Construct(CMenuManagerGlobal& globalMenus, CMainMenu& menu, CPlayerDataMessagesManager& messages);

protected:
    void BuildCard();
    void Show(const SpritePtr& picture, Color color, std::int64_t creationDate, std::string_view title,
              std::string_view buttonText);
    void SetMarker(EUiMarkerType type);
    virtual int MarkerValue() const = 0;
    virtual void OnClick() = 0;
    /// Days go by while the inbox is open.
    void Update() override { ShowDate(); }

    Ref<CMenuManagerGlobal> menuManager;
    Ref<CPlayerDataMessagesManager> messagesManager;
    CUiMarkerWrapper marker;

private:
    void ShowDate();

    Ref<CMainMenu> mainMenu;
    Ref<Button> button;
    Ref<Label> date;
    Ref<Label> header;
    Ref<Image> icon;
    Ref<Image> background;
    std::int64_t created = 0;
};

/// A message in the inbox.
class CAnnouncementsNewsItem final : public CAnnouncementsCard,
                                     public IUiPooledLayoutObject<CAnnouncementsNewsItemData> {
public:
    static CAnnouncementsNewsItem& Build(GameObject& root);
    static const CConfigMessageType& LookOf(EMessageType type);

    void Set(const std::shared_ptr<CAnnouncementsNewsItemData>& item) override;
    void OnRecycle() override { marker.Recycle(); }

private:
    int MarkerValue() const override;
    void OnClick() override;

    std::shared_ptr<CAnnouncementsNewsItemData> data;
};

/// A community post, which counts as seen once its card has been shown.
class CAnnouncementsCommunityItem final : public CAnnouncementsCard,
                                          public IUiPooledLayoutObject<CAnnouncementsCommunityItemData> {
public:
    static CAnnouncementsCommunityItem& Build(GameObject& root);

    void Set(const std::shared_ptr<CAnnouncementsCommunityItemData>& item) override;
    void OnRecycle() override { marker.Recycle(); }

private:
    int MarkerValue() const override;
    void OnClick() override;

    std::shared_ptr<CAnnouncementsCommunityItemData> data;
};

} // namespace tramvik
