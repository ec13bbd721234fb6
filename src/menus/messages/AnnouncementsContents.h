#pragma once

#include "menus/messages/AnnouncementsItems.h"
#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

class CPlayerDataMessagesManager;
class Container;

using CAnnouncementsPooledLayout = CUiPooledLayout<CAnnouncementsNewsItemData>;
using CAnnouncementsCommunityPooledLayout = CUiPooledLayout<CAnnouncementsCommunityItemData>;

/// The inbox's tab of messages, newest first.
class CAnnouncementsNewsContent final : public CTabContent {
public:
    static CAnnouncementsNewsContent& Build(GameObject& root);

    void Construct(Container& container, CPlayerDataMessagesManager& messages);
    void SetActive(bool state) override;
    void RebuildData();

private:
    Ref<CAnnouncementsPooledLayout> pool;
    Ref<GameObject> noNewsText;
    Ref<Container> diContainer;
    Ref<CPlayerDataMessagesManager> messagesManager;
};

/// The inbox's tab of community posts, newest first.
class CAnnouncementsCommunityContent final : public CTabContent {
public:
    static CAnnouncementsCommunityContent& Build(GameObject& root);

    void Construct(Container& container, CPlayerDataMessagesManager& messages);
    void SetActive(bool state) override;

private:
    Ref<CAnnouncementsCommunityPooledLayout> pool;
    Ref<GameObject> noPostsText;
    Ref<Container> diContainer;
    Ref<CPlayerDataMessagesManager> messagesManager;
};

} // namespace tramvik
